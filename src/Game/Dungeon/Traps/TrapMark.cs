namespace Quendal.Dungeon;

/// <summary>Stands beside the mark of a trap. Both are active from the warning to the end of the harm.</summary>
internal sealed class TrapMark : Component
{
    /// <summary>Lanes strike whoever stands beside them a little farther away.</summary>
    private const float Aside = 0.2f;

    /// <summary>All that are seen now.</summary>
    public static List<TrapMark> Shown { get; } = [];

    /// <summary>When it was shown.</summary>
    public float Since { get; private set; }

    /// <summary>Whether the trap would strike a body of that radius there. One that is put away shrinks first, and strikes nobody.</summary>
    public bool Covers(Vector3 place, float body)
    {
        if (Object.Parent is { } trap && trap.LocalScale != Vector3.One)
            return false;
        if (Object.Get<Polyline>() is { } lane)
            return lane.Covers(place, body + Aside);
        if (Object.Get<GroundMark>() is not { } mark)
            return false;
        var way = Vector3.Abs((place - Object.Position) with { Y = 0 });
        return (mark.Shape == EffectShape.Solid ? Math.Max(way.X, way.Z) : way.Length()) < mark.Radius + body;
    }

    protected override void WhenActive()
    {
        Since = Clock.Time;
        Shown.Add(this);
    }

    protected override void WhenInactive() => Shown.Remove(this);
}
