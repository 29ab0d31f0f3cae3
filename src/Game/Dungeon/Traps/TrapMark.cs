using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>
/// Stands beside the mark of a trap. Both are active from the warning to the end of the harm, but the mark is seen only where it is the hero's business: what
/// blinks in the corners of a fight would be taken for an attack.
/// </summary>
internal sealed class TrapMark : Component
{
    /// <summary>Lanes strike whoever stands beside them a little farther away.</summary>
    private const float Aside = 0.2f;

    /// <summary>So near the hero is warned, and by so much farther away he must be for the mark to go out again, in metres.</summary>
    private const float Near = 3, Leaving = 1;

    /// <summary>How much is left of a lane that cannot meet him: it leads through the whole picture, and would be the loudest mark in it.</summary>
    private const float Calm = 0.5f;

    private readonly List<SceneEffect> _looks = [];
    private Polyline? _lane;
    private bool _isSeen;

    /// <summary>All that are seen now.</summary>
    public static List<TrapMark> Shown { get; } = [];

    /// <summary>When it was shown.</summary>
    public float Since { get; private set; }

    /// <summary>For marks among which he has to find his way, and of great blows.</summary>
    public bool IsSeenFromAfar { get; set; }

    /// <summary>Whether the trap would strike a body of that radius there. One that is put away shrinks first, and strikes nobody.</summary>
    public bool Covers(Vector3 place, float body)
    {
        if (Object.Parent is { } trap && trap.LocalScale != Vector3.One)
            return false;
        if (Object.Get<Polyline>() is { } lane)
            return lane.Covers(place, body + Aside);
        if (Object.Get<GroundMark>() is not { } mark)
            return false;
        var off = (place - Object.Position) with { Y = 0 };
        if (mark.Angle < 360 && Vector3.Dot(Object.Forward, off) < -body)
            return false; // half of a disc
        var way = Vector3.Abs(off);
        return (mark.Shape == EffectShape.Solid ? Math.Max(way.X, way.Z) : way.Length()) < mark.Radius + body;
    }

    protected override void WhenActive()
    {
        Since = Clock.Time;
        Shown.Add(this);
        if (_looks.Count == 0)
        {
            _looks.AddRange(Object.Components.OfType<SceneEffect>());
            _lane = Object.Get<Polyline>();

            // no creature hides the edge of a place that is about to strike
            foreach (var edge in _looks.OfType<GroundMark>())
                edge.OverBodies |= edge is { IsStriped: true, Shape: EffectShape.Zone };
        }

        See(IsNearHero(Near));
        _lane?.Strength = Calm;
    }

    protected override void EachFrame()
    {
        if (IsNearHero(_isSeen ? Near + Leaving : Near) != _isSeen)
            See(!_isSeen);
        _lane?.Strength = HerosWay.Fade(_lane.Strength, HerosWay.Crosses(_lane), Calm);
    }

    protected override void WhenInactive() => Shown.Remove(this);

    private bool IsNearHero(float distance) =>
        IsSeenFromAfar || Object.Get<Polyline>() is { IsGreat: true } || !Workflow.IsCreated
            || Workflow.Instance.DIContainer.Get<PlayerCharacter>().OrNull() is not { } hero || Covers(hero.Object.Position, distance);

    private void See(bool isSeen)
    {
        _isSeen = isSeen;
        foreach (var look in _looks)
            look.Enabled = isSeen;
    }
}
