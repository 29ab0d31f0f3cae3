using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Content;

/// <summary>
/// A ring closes in on a shot that is about to strike the hero, wherever it flies: slow ones come through a crowd, and are forgotten there. One that cannot
/// meet him is a little fainter, but never so faint that it would be taken for a spent one.
/// </summary>
internal sealed class ClosingRing : Component
{
    /// <summary>Seconds before it strikes, how near to his middle its way must lead, and the seconds between two places that are looked at on it.</summary>
    private const float Last = 0.5f, Beside = 0.9f, Step = 0.01f;

    /// <summary>How much is seen of one that cannot meet him.</summary>
    private const float Aside = 0.7f;

    internal required Bead _bead;
    internal required Trail _trail;

    private BaseProjectile? _shot;
    private PlayerCharacter? _hero;
    private Color _streak;

    /// <summary>All that are about to strike him.</summary>
    public static List<ClosingRing> Shown { get; } = [];

    protected override void WhenCreated() => _streak = _trail.Color;

    protected override void EachFrame()
    {
        _shot ??= Object.Get<BaseProjectile>();
        _hero = _hero.OrNull() ?? World.First<PlayerCharacter>();
        var (wasShown, crosses) = (_bead.Closing > 0, _shot is { IsDestroyed: false, Speed: > 0 } && HerosWay.Crosses(_shot));
        _bead.Strength = HerosWay.Fade(_bead.Strength, crosses, Aside);
        _trail.Color = _streak.Fade(_bead.Strength);
        _bead.Closing = crosses && _hero is { IsAlive: true } hero ? Share(hero.Object.Position, _shot!) : 0;
        if (_bead.Closing > 0 == wasShown)
            return;
        if (wasShown)
            Shown.Remove(this);
        else
            Shown.Add(this);
    }

    protected override void WhenInactive()
    {
        _bead.Closing = 0;
        Shown.Remove(this);
    }

    /// <summary>A shot that weaves may fly past him on one side, and comes back to strike him: what counts is whether it comes nearer once more.</summary>
    private static float Share(Vector3 hero, BaseProjectile shot)
    {
        var (last, comes) = (float.PositiveInfinity, false);
        for (var seconds = 0f; seconds < Last; seconds += Step)
        {
            var distance = ((shot.PlaceIn(seconds) - hero) with { Y = 0 }).Length();
            if (comes && distance > last && last < Beside)
                return 1 - seconds / Last;
            (last, comes) = (distance, seconds > 0 && distance < last);
        }

        return 0;
    }
}
