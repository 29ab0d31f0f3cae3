using System.Numerics;

namespace Quendal.Engine;

/// <summary>A pointer that a pad moves and presses with. Each of its actions may be null, and then does nothing.</summary>
public sealed class VirtualMouse : Component
{
    private Vector2 _last;

    /// <summary>In pixels from the window's lower left corner.</summary>
    public Vector2 Position { get; set; }

    /// <summary>Pixels a second with the stick at its rim, whatever the game's own speed.</summary>
    public float Speed { get; set; } = 900;

    /// <summary>Called when <see cref="Left"/> goes down, before that counts: the last moment to put the mouse elsewhere.</summary>
    public Action? Pressing { get; set; }

    public InputAction? Stick { get; set; }

    public new InputAction? Left { get; set; }

    public InputAction? Right { get; set; }

    public InputAction? Wheel { get; set; }

    /// <summary>Moves with the stick; true when it stands elsewhere than a frame ago, whoever moved it.</summary>
    internal bool Follow()
    {
        var before = Position;
        if (Left is { PressedNow: true })
            Pressing?.Invoke();
        Position += (Stick?.Vector ?? default) * Speed * Clock.RealDelta;
        var moved = Position != before || before != _last;
        _last = Position;
        return moved;
    }

    protected override void WhenActive()
    {
        _last = Position;
        Pointer.Join(this);
    }

    protected override void WhenInactive() => Pointer.Leave(this);
}
