using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Content;

/// <summary>
/// A ring closes in on a shot that is about to strike the hero, wherever it flies: slow ones come through a crowd, and are forgotten there.
/// </summary>
internal sealed class ClosingRing : Component
{
    /// <summary>Seconds before it strikes, and how near to his middle its way must lead: it may sway about that.</summary>
    private const float Last = 0.5f, Beside = 0.9f;

    internal required Bead _bead;

    private BaseProjectile? _shot;
    private PlayerCharacter? _hero;

    /// <summary>All that are about to strike him.</summary>
    public static List<ClosingRing> Shown { get; } = [];

    protected override void EachFrame()
    {
        _shot ??= Object.Get<BaseProjectile>();
        _hero = _hero.OrNull() ?? World.First<PlayerCharacter>();
        var wasShown = _bead.Closing > 0;
        _bead.Closing = _shot is { IsDestroyed: false, Speed: > 0 } shot && _hero is { IsAlive: true } hero ? Share(hero.Object.Position, shot.Speed) : 0;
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

    private float Share(Vector3 hero, float speed)
    {
        var (way, ahead) = ((hero - Object.Position) with { Y = 0 }, Object.Forward);
        var distance = Vector3.Dot(way, ahead);
        var seconds = distance / speed;
        return seconds is > 0 and < Last && (way - ahead * distance).Length() < Beside ? 1 - seconds / Last : 0;
    }
}
