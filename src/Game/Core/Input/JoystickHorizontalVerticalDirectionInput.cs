/*
 * Each frame the stick's vector and the movement keys are summed, passed through the tap filter
 * and then the steering, whose result decides whether listeners are told.
 */
namespace Quendal.Core;

/// <summary>Steering by stick and keys together.</summary>
internal sealed class JoystickHorizontalVerticalDirectionInput : BaseModule, IDirectionInput
{
    private GameplayActions? _actions;
    private Steering _steering;
    private TapFilter _taps;

    public event Action? OnInputChanged;

    public Vector2 Direction => _steering.Direction;

    public float Intensity => _steering.Intensity;

    public override void Initialize() => _actions = InputManager.InputActions.Gameplay;

    public override void Deinitialize() => _actions = null;

    protected override void EachFrame()
    {
        // Outside Initialize and Deinitialize nothing is followed, so Direction and Intensity keep
        // their last values.
        if (_actions is not { } actions)
            return;
        // Opposite keys held equally cancel out: right 1 and left 1 give x = 0.
        var keys = new Vector2(actions.MovementRight.Value - actions.MovementLeft.Value, actions.MovementUp.Value - actions.MovementDown.Value);
        // The sum is not clamped here: stick (1, 0) plus right key 1 passes (2, 0) on.
        if (_steering.Follow(_taps.Follow(actions.Movement.Vector + keys, hasButtonsBeside: InputManager.InputActions.GUI.Enabled)))
            OnInputChanged?.Invoke();
    }
}
