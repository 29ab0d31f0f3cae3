using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// A shape that rays, queries and triggers notice. It never pushes anything. Colliders stand upright: of their object's turn only the yaw counts.
/// </summary>
public abstract class Collider : Component
{
    private Vector3 _centre;
    private bool _isTrigger;
    private Shape _shape;
    private Trigger? _trigger;

    /// <summary>Its middle, seen from the object.</summary>
    public Vector3 Centre
    {
        get => _centre;
        set
        {
            _centre = value;
            Refresh();
        }
    }

    /// <summary>A trigger hears of solid colliders and is itself seen by nobody.</summary>
    public bool IsTrigger
    {
        get => _isTrigger;
        set
        {
            if (_isTrigger == value)
                return;
            var on = On;
            if (on)
                Left();
            _isTrigger = value;
            if (on)
                Joined();
        }
    }

    /// <summary>The layers that a trigger hears of. A wide one that looks for few is much cheaper when it names them.</summary>
    public Layers Hears { get; init; } = Layers.All;

    /// <summary>For round triggers that fly: they also hear, in order, of what lies between two physics steps.</summary>
    public bool Swept { get; set; }

    public Box Bounds => Current.Bounds;

    internal bool On { get; private set; }

    /// <summary>Counts how often it was switched on, so that triggers treat a collider that was switched off and on as a new one.</summary>
    internal int Arrivals { get; private set; }

    /// <summary>Counts changes of its pose, even back to where it was.</summary>
    internal int Moves { get; private set; }

    /// <summary>Its row in the table of solid colliders, from its first activation to its end.</summary>
    internal int Row { get; set; } = -1;

    internal ref readonly Shape Shape => ref _shape;

    internal override bool FollowsPose => true;

    private Shape Current => On ? _shape : Measure();

    /// <summary>Asks this collider alone, trigger or not. A ray that starts inside passes.</summary>
    public bool Ray(Vector3 from, Vector3 direction, float length, out RayHit hit)
    {
        hit = default;
        direction = Turn.Unit(direction);
        if (direction == Vector3.Zero || !(length > 0))
            return false;
        var distance = Current.Cast(from, direction, length, out var normal);
        if (!(distance >= 0 && distance <= length))
            return false;
        hit = new RayHit(this, from + direction * distance, normal, distance);
        return true;
    }

    internal override void Joined()
    {
        On = true;
        Arrivals++;
        if (_isTrigger)
            Physics.Add(_trigger ??= new Trigger(this));
        else if (Row < 0)
            Row = Physics.Solids.Add(this);
        Refresh();
    }

    internal override void Left()
    {
        if (!On)
            return;
        On = false;
        if (_isTrigger)
            _trigger!.Forget();
        else
            Physics.Solids.Hide(Row);
    }

    internal override void PoseChanged()
    {
        Moves++;
        Refresh();
    }

    internal override void LayerChanged() => Refresh();

    /// <summary>The shape as it is now, whether on or off.</summary>
    internal abstract Shape Measure();

    private protected void Refresh()
    {
        if (!On)
            return;
        _shape = Measure();
        if (!_isTrigger)
            Physics.Solids.Write(Row, _shape, Object.Layer);
    }
}
