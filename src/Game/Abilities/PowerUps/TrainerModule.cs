using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>Teaches one power-up, or heals.</summary>
internal sealed class TrainerModule : BaseModule
{
    public int HealPercentOfMax { get; set; } = 30;

    public List<PowerUpID> GetPowerupIDs() => [];

    public void SetSlot(int slot, List<PowerUpID> powerUps) { }
}
