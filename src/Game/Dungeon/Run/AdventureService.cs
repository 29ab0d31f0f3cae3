using Quendal.Data;

namespace Quendal.Dungeon;

// unfinished
/// <summary>The record of the run in progress.</summary>
internal sealed class AdventureService(AdventureData? data, RandomizeService randomizeService)
{
    internal RandomizeService RandomizeService => randomizeService;

    public AdventureData? Data { get; set; } = data;

    public bool ExistAdventure => Data is not null;

    public void UpdateHealth(float value) { }

    public void UpdateArmor(float value) { }

    public void UpdateHolyShield(float value) { }

    /// <summary>Notes which revives are used up, and how the hero stands now.</summary>
    public void CheckRevive() { }
}
