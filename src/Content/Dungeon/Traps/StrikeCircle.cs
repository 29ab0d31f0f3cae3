namespace Quendal.Content;

/// <summary>A striped circle in which a ring grows; when it is full, the trap strikes whoever is inside.</summary>
internal sealed class StrikeCircle
{
    /// <summary>The trigger is this much smaller than the mark, so that it meets the hero's body only when his feet are inside.</summary>
    private const float Body = 0.4f;

    private readonly float _radius;
    private readonly SphereCollider _trigger;
    private readonly GroundMark _ring = new() { Shape = EffectShape.Ring, Color = "#ffffffc0", Add = 0.3f, Order = 2 };
    private readonly SceneObject _warning;

    public StrikeCircle(float radius)
    {
        _radius = radius;
        _trigger = new SphereCollider { IsTrigger = true, Enabled = false, Radius = radius - Body, Centre = new Vector3(0, 0.5f, 0) };
        _warning = TrapParts.Mark(new GroundMark { Color = TrapParts.Danger, Radius = radius, Add = 0.12f, Order = 1 }, _ring);
        Parts = [_warning, TrapParts.Edge(_trigger)];
    }

    public SceneObject[] Parts { get; }

    /// <summary>One activation, with what is seen and heard while the trap gathers, and when it strikes.</summary>
    public Timeline Strike(float warning, Action gather, float harm, Action strike)
    {
        var activation = TrapParts.Strike(gather + (() => _warning.Active = true), warning, strike + (() => _trigger.Enabled = true), harm, Rest);
        activation.Effects.Add(new NumberEffect { To = _radius, Length = warning, Curve = Curve.Straight, Set = radius => _ring.Radius = radius });
        return activation;
    }

    private void Rest() => _warning.Active = _trigger.Enabled = false;
}
