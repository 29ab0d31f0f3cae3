using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>The power-ups of the run.</summary>
internal sealed class PowerUpModule : BaseModule
{
    static PowerUpModule() => Statics.OnReset(() => AnalyticsOnPlayerPowerUpAdded = null);

    public static event Action<IPowerUp>? AnalyticsOnPlayerPowerUpAdded;

    public event Action<PowerUpID>? OnPowerupAdded;

    /// <summary>What a continued run had.</summary>
    public List<PowerUpID>? StartupPowerups { get; set; }

    public int RerollUseCount { get; set; }
    public List<IPowerUp> ActivePowerUps { get; } = [];

    /// <summary>Of the next altar's offer.</summary>
    public int Seed { get; set; }

    public void AddPowerUp(PowerUpID powerUpID, bool ignoreAnalytics) { }

    public void RemovePowerUp(PowerUpID powerUpID) { }

    public void TriggerDrawNewPowerUp(int selectionCount) { }
}
