using Quendal.Characters;

namespace Quendal.Content;

/// <summary>Snow, ore dust, soot of a thousand lamps: what a land lays on creatures from elsewhere, so that they are seen to be there.</summary>
internal sealed class LandDust : Component
{
    internal required Color _colour;

    /// <summary>With which hundred the numbers of those begin who are at home there; 0 where nobody is.</summary>
    internal required int _natives;

    /// <summary>What lies on that creature in the present room.</summary>
    public static Color On(EnemyCharacter creature) =>
        creature is { Boss: false, IsTreasureGoblin: false } && World.First<LandDust>() is { } dust && creature.ID / 100 != dust._natives
            ? dust._colour : Color.Clear;
}
