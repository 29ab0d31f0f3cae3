namespace Quendal.Data;

/// <summary>A booster taken into a run.</summary>
internal sealed class AdventureBoosterSaveData
{
    public int BoosterID { get; set; }
    public int BoosterLevel { get; set; }
}
