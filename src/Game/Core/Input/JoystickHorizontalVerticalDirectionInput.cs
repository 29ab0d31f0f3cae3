namespace Quendal.Core;

/// <summary>Steering by stick and keys together.</summary>
internal sealed class JoystickHorizontalVerticalDirectionInput : BaseModule, IDirectionInput
{
    private GameplayActions? _actions;

    public event Action? OnInputChanged;

    public Vector2 Direction { get; private set; }

    public float Intensity { get; private set; }

    public override void Initialize() => _actions = InputManager.InputActions.Gameplay;

    public override void Deinitialize() => _actions = null;

    protected override void EachFrame()
    {
        if (_actions is not { } actions)
            return;
        var keys = new Vector2(actions.MovementRight.Value - actions.MovementLeft.Value, actions.MovementUp.Value - actions.MovementDown.Value);
        var input = actions.Movement.Vector + keys;
        var length = input.Length();
        var before = Intensity;
        Direction = length > 0.00001f ? input / length : default;
        Intensity = MathF.Min(length, 1);
        if (Intensity > 0 || before > 0)
            OnInputChanged?.Invoke();
    }
}
