namespace Quendal.Dungeon;

/// <summary>What one run has earned, as the <see cref="Report"/> lists it.</summary>
internal sealed record Adventure
{
    public int DungeonID { get; set; }

    public int Difficulty { get; set; }

    public int XP { get; set; }

    public int Coins { get; set; }

    /// <summary>All kinds of insignia together.</summary>
    public int Insignia { get; set; }

    public int HeroShards { get; set; }
}
