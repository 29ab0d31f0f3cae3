using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>
/// The golden bar runs out without a blow. Once in a run it says so, when that is first seen; but not before a boss, whose bar would lie over it and who has
/// to tell more.
/// </summary>
internal sealed class ShieldSign(InjuriesController? numbers, SceneObject bar)
{
    public const string Fades = "combat/shield_fades";

    /// <summary>Seconds in which a sentence is read.</summary>
    private const float Telling = 2.5f;

    /// <summary>The share that is left by then: the room is light, and the player has looked round.</summary>
    private const float Seen = 0.85f;

    private float _until;

    public void Follow(Vital shield)
    {
        if (shield.Share is <= 0 or > Seen)
            return;
        if (World.First<EnemyCharacter>() is { Boss: true })
            return;
        if (GuaranteedRandom.IsNews(Fades))
            _until = Clock.Time + Telling;
        if (Clock.Time < _until)
            numbers?.ShowWord(bar, Fades);
    }
}
