using System.Numerics;
using System.Text.Json.Serialization;

namespace Quendal.Engine;

[JsonConverter(typeof(JsonStringEnumConverter<InputKind>))]
public enum InputKind { Button, Axis, Stick }

/// <summary>Something the player can do, whatever device he does it with. While its map is off or silent it reads released and zero.</summary>
public sealed class InputAction
{
    private readonly InputMap _map;
    private readonly InputKind _kind;
    private readonly InputBinding[] _bindings;
    private Vector2 _state;
    private bool _pressed, _pressedNow, _performedNow;

    internal InputAction(InputMap map, string name, InputKind kind, IEnumerable<string> paths)
    {
        _map = map;
        _kind = kind;
        Name = name;
        _bindings = [.. paths.Select(InputBinding.For).OfType<InputBinding>()];
    }

    public string Name { get; }

    /// <summary>Went down in this frame.</summary>
    public bool PressedNow => _map.Listens && _pressedNow;

    /// <summary>A button went down in this frame, a stick or axis moved while out of its middle.</summary>
    public bool PerformedNow => _map.Listens && _performedNow;

    public bool IsPressed => _map.Listens && _pressed;

    /// <summary>True from the first touch on, also of a trigger not yet pressed.</summary>
    public bool InProgress => _map.Listens && _state != default;

    /// <summary>How far a button is pressed; where an axis stands; how far a stick is out of its middle.</summary>
    public float Value => !_map.Listens ? 0 : _kind == InputKind.Stick ? _state.Length() : _state.X;

    public Vector2 Vector => _map.Listens ? _state : default;

    /// <summary>Whatever drives the action, also as one direction of a stick.</summary>
    public IEnumerable<DeviceControl> Controls => _bindings.Select(binding => binding.Control);

    /// <summary>The first control that drives the action by itself, not as one direction of a stick; null without one.</summary>
    internal DeviceControl? FirstControl => _bindings.FirstOrDefault(binding => binding.IsWhole)?.Control;

    /// <summary>For buttons that stand for a stick, as the keys for walking do.</summary>
    internal bool CountsWhenHeld { get; init; }

    /// <summary>
    /// Called when the map is switched on: a stick that is already held counts at once; a button needs a fresh press, unless it <see cref="CountsWhenHeld"/>.
    /// </summary>
    internal void Begin()
    {
        if (_kind == InputKind.Button && !CountsWhenHeld)
        {
            foreach (var binding in _bindings)
                binding.WaitForRelease();
        }
        Update();
    }

    internal void End()
    {
        _state = default;
        _pressed = _pressedNow = _performedNow = false;
    }

    /// <summary>Of several controls the one furthest out of its middle counts.</summary>
    internal void Update()
    {
        Vector2 strongest = default;
        foreach (var binding in _bindings)
        {
            var now = binding.Read(_map.Scope);
            if (now.LengthSquared() > strongest.LengthSquared())
                strongest = now;
        }
        var isPressed = strongest.Length() >= DeviceControl.PressPoint;
        _pressedNow = isPressed && !_pressed;
        _performedNow = _kind == InputKind.Button ? _pressedNow : strongest != default && strongest != _state;
        _pressed = isPressed;
        _state = strongest;
    }
}
