namespace Quendal.Data;

internal class AbilityData
{
    private List<AbilityLevelData> _levels = [];

    public int ID { get; set; }
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public int IconID { get; set; }

    /// <summary>The player aims and casts it; all others are cast by themselves.</summary>
    public bool Targetable { get; set; }

    public void SetLevelsData(List<AbilityLevelData> levels) => _levels = levels;

    public AbilityLevelData GetLevelData(int level)
    {
        var (lower, upper, share) = KeyRows.Around(_levels, level);
        return lower.Lerp(upper, share);
    }
}
