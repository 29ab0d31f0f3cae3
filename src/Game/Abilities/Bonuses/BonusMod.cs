using System.Text;

namespace Quendal.Abilities;

/// <summary>
/// A named set of bonuses in a <see cref="BonusesModule"/>. It keeps a reference to the dictionary that it was given, so changing that changes the bonuses.
/// </summary>
internal sealed class BonusMod(string id, Dictionary<BonusType, float> mods, float duration = 0)
{
    public string ID { get; } = id;

    public Dictionary<BonusType, float> Mods { get; } = mods;

    /// <summary>In seconds of game time; 0 for ever.</summary>
    public float Duration { get; } = duration;

    public float Added { get; init; }

    public bool Cleansable { get; init; }

    /// <summary>Won in this run, and removed when the run ends.</summary>
    public bool AdventureOnly { get; init; }

    public bool IsElapsed => Duration != 0 && Clock.Time > Added + Duration;

    public override string ToString()
    {
        var mods = new StringBuilder();
        foreach (var (type, value) in Mods)
            mods.Append($"{type} {value} ");
        return $"BonusMod ID:{ID} {mods} Duration:{Duration} Added:{Added} AdventureOnly:{AdventureOnly}";
    }
}
