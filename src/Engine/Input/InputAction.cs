using System.Numerics;
using System.Text.Json.Serialization;

namespace Quendal.Engine;

[JsonConverter(typeof(JsonStringEnumConverter<InputKind>))]
public enum InputKind { Button, Axis, Stick }

/// <summary>Something the player can do, whatever device he does it with. While its map is off or silent it reads released and zero.</summary>
public sealed class InputAction
{
    private readonly InputMap map;
    private readonly InputKind kind;
    private readonly InputBinding[] bindings;
    private Vector2 state;
    private bool pressed, pressedNow, performedNow;

    internal InputAction(InputMap map, string name, InputKind kind, IEnumerable<string> paths)
    {
        this.map = map;
        this.kind = kind;
        Name = name;
        bindings = [.. paths.Select(InputBinding.For).OfType<InputBinding>()];
    }

    public string Name { get; }

    /// <summary>Went down in this frame.</summary>
    public bool PressedNow => map.Listens && pressedNow;

    /// <summary>A button went down in this frame, a stick or axis moved while out of its middle.</summary>
    public bool PerformedNow => map.Listens && performedNow;

    public bool IsPressed => map.Listens && pressed;

    /// <summary>True from the first touch on, also of a trigger not yet pressed.</summary>
    public bool InProgress => map.Listens && state != default;

    /// <summary>How far a button is pressed; where an axis stands; how far a stick is out of its middle.</summary>
    public float Value => !map.Listens ? 0 : kind == InputKind.Stick ? state.Length() : state.X;

    public Vector2 Vector => map.Listens ? state : default;

    /// <summary>The first control that drives the action by itself, not as one direction of a stick; null without one.</summary>
    internal DeviceControl? FirstControl => bindings.FirstOrDefault(binding => binding.IsWhole)?.Control;

    /// <summary>For buttons that stand for a stick, as the keys for walking do.</summary>
    internal bool CountsWhenHeld { get; init; }

    /// <summary>
    /// Called when the map is switched on: a stick that is already held counts at once; a button needs a fresh press, unless it <see cref="CountsWhenHeld"/>.
    /// </summary>
    internal void Begin()
    {
        if (kind == InputKind.Button && !CountsWhenHeld)
        {
            foreach (var binding in bindings)
                binding.WaitForRelease();
        }
        Update();
    }

    internal void End()
    {
        state = default;
        pressed = pressedNow = performedNow = false;
    }

    /// <summary>Of several controls the one furthest out of its middle counts.</summary>
    internal void Update()
    {
        Vector2 strongest = default;
        foreach (var binding in bindings)
        {
            var now = binding.Read(map.Scope);
            if (now.LengthSquared() > strongest.LengthSquared())
                strongest = now;
        }
        var isPressed = strongest.Length() >= DeviceControl.PressPoint;
        pressedNow = isPressed && !pressed;
        performedNow = kind == InputKind.Button ? pressedNow : strongest != default && strongest != state;
        pressed = isPressed;
        state = strongest;
    }
}
