namespace Quendal.Abilities;

/// <summary>It leads the caster along a line that is marked before he runs, and strikes whoever stands there.</summary>
internal abstract class RushingAbility : StrikingAbility
{
    /// <summary>Degrees a second with which he turns to his way, also if he has just come from there.</summary>
    private const float Turns = 540;

    private int? _line;

    public float Width { get; set; }

    /// <summary>The marker that shows his way; 0 for the plain one.</summary>
    public int Look { get; set; }

    protected float MarkedWidth => Width + 2 * Rim.Width;

    protected bool IsWayMarked => _line is not null;

    protected void MarkWay(ReadOnlySpan<Vector3> way)
    {
        Caster.Object.Rotation = Turn.Towards(Caster.Object.Rotation, Turn.Along(DamageDirection), Turns * Clock.Delta);
        if (_line is { } line)
            _attackAreaModule?.UpdateLine(line, way, MarkedWidth);
        else
            _attackAreaModule?.ShowLine(way, MarkedWidth, TargetDuration, id => _line = id, IsGreat, Look, DamageMultiplier);
    }

    protected void UnmarkWay()
    {
        if (_line is { } line)
            _attackAreaModule?.HideLine(line);
        _line = null;
    }
}
