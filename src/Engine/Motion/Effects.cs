using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// Moves from one place to another. Objects give places in the world, vectors places relative to the parent; without either it is where it stands.
/// </summary>
public sealed class MoveEffect : Effect
{
    private Vector3 _from, _to;

    public required SceneObject Target { get; set; }

    public SceneObject? Start { get; set; }

    public SceneObject? Destination { get; set; }

    public Vector3? From { get; set; }

    public Vector3? To { get; set; }

    protected override void Begin()
    {
        _from = Place(Start, From);
        _to = Place(Destination, To);
    }

    protected override void Apply(float share) => Target.Position = Vector3.Lerp(_from, _to, share);

    private Vector3 Place(SceneObject? at, Vector3? beside) =>
        at?.Position ?? (beside is { } local ? Target.Parent?.ToWorld(local) ?? local : Target.Position);
}

/// <summary>
/// Moves a node of the interface by its anchor, so that it stays in place however large the window is. Without a beginning it starts where it is.
/// </summary>
public sealed class SlideEffect : Effect
{
    private Vector2 _from;

    public required Node Target { get; set; }

    public Vector2? From { get; set; }

    public Vector2 To { get; set; }

    protected override void Begin() => _from = From ?? Target.Offset;

    protected override void Apply(float share) => Target.Offset = Vector2.Lerp(_from, To, share);
}

public sealed class FadeEffect : Effect
{
    private float _from;

    public required FadeGroup Target { get; set; }

    public float? From { get; set; }

    public float To { get; set; } = 1;

    protected override void Begin() => _from = From ?? Target.Opacity;

    protected override void Apply(float share) => Target.Opacity = float.Lerp(_from, To, share);
}

/// <summary>A curve that goes beyond 1 gives a bounce.</summary>
public sealed class ScaleEffect : Effect
{
    private Vector3 _from;

    public required SceneObject Target { get; set; }

    public Vector3? From { get; set; }

    public Vector3 To { get; set; } = Vector3.One;

    protected override void Begin() => _from = From ?? Target.LocalScale;

    protected override void Apply(float share) => Target.LocalScale = Vector3.Lerp(_from, To, share);
}

/// <summary>Turns by as many degrees about each axis, also more than once round.</summary>
public sealed class TurnEffect : Effect
{
    private Quaternion _from;

    public required SceneObject Target { get; set; }

    public Vector3 By { get; set; }

    protected override void Begin() => _from = Target.LocalRotation;

    protected override void Apply(float share)
    {
        var turn = By * (share * MathF.PI / 180);
        Target.LocalRotation = _from * Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
    }
}

/// <summary>Animates a number and hands it to a callback: a volume, an amount of light.</summary>
public sealed class NumberEffect : Effect
{
    public float From { get; set; }

    public float To { get; set; } = 1;

    public required Action<float> Set { get; set; }

    protected override void Apply(float share) => Set(float.Lerp(From, To, share));
}

public sealed class ColorEffect : Effect
{
    public Color From { get; set; } = Color.White;

    public Color To { get; set; } = Color.White;

    public required Action<Color> Set { get; set; }

    protected override void Apply(float share) => Set(Mix.Between(From, To, share));
}

/// <summary>Shows or hides an object.</summary>
public sealed class SwitchEffect : Effect
{
    public required SceneObject Target { get; set; }

    public bool On { get; set; } = true;

    protected override void Begin() => Target.Active = On;
}

/// <summary>Trembles about where it stands, less and less, and ends exactly there.</summary>
public sealed class ShakeEffect : Effect
{
    private Vector3 _offset;

    public required SceneObject Target { get; set; }

    /// <summary>The largest offset to each side.</summary>
    public Vector3 By { get; set; }

    protected override void Begin() => _offset = default;

    protected override void Apply(float share) => MoveTo(By * (Dice.Looks.InSphere() * (1 - share)));

    protected override void Cancel() => MoveTo(default);

    private void MoveTo(Vector3 next)
    {
        Target.LocalPosition += next - _offset;
        _offset = next;
    }
}

/// <summary>Calls an action: a sound, a haptic pattern, a rule.</summary>
public sealed class CallEffect : Effect
{
    public required Action Call { get; set; }

    protected override void Begin() => Call();
}

/// <summary>Puts an animator into a state. A timeline's <see cref="Track"/> may be bound to another animator each time.</summary>
public sealed class AnimatorEffect : Effect
{
    public string Track { get; set; } = "";

    public Animator? Animator { get; set; }

    public required string State { get; set; }

    protected override void Begin() => Animator.OrNull()?.Play(State);
}
