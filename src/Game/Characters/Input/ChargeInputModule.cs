using Quendal.Core;

namespace Quendal.Characters;

/// <summary>One of the buttons that charge an attack.</summary>
internal abstract class ChargeInputModule : BaseModule
{
    private ChargeControllerModule? _chargeControllerModule;
    private bool _wasHeld;

    protected abstract bool IsHeld { get; }

    /// <summary>The button itself is down, whoever listens to it: a window that opens meanwhile takes no charge from him.</summary>
    protected virtual bool IsDown => false;

    public override void Initialize()
    {
        base.Initialize();
        _chargeControllerModule = Controller.GetModule<ChargeControllerModule>();
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _chargeControllerModule = null;
    }

    protected override void EachFrame()
    {
        if (_chargeControllerModule is null)
            return;
        _wasHeld = IsHeld || (_wasHeld && IsDown);
        if (_wasHeld)
            _chargeControllerModule.StartCharging(this);
        else
            _chargeControllerModule.StopCharging(this);
    }
}

/// <summary>The button on the screen.</summary>
internal sealed class VirtualButtonChargeModule : ChargeInputModule
{
    public const string Axis = "Charge";

    protected override bool IsHeld => Input.Axis(Axis) > 0;
}

/// <summary>The "Charge" action of keys and pads. Beside an open window the same keys press its buttons.</summary>
internal sealed class JoystickButtonChargeModule : ChargeInputModule
{
    protected override bool IsHeld => InputManager.InputActions is { GUI.Enabled: false, Gameplay.Charge.IsPressed: true };

    protected override bool IsDown => InputManager.InputActions.Gameplay.Charge.Controls.Any(static control => control.IsPressed);
}

/// <summary>The pad's button for the shot alone: whoever lets go too early did not mean the blade.</summary>
internal sealed class ShotButtonChargeModule : ChargeInputModule
{
    protected override bool IsHeld => InputManager.InputActions is { GUI.Enabled: false, Gameplay.ChargedShot.IsPressed: true };

    protected override bool IsDown => InputManager.InputActions.Gameplay.ChargedShot.Controls.Any(static control => control.IsPressed);
}

/// <summary>The pad's button for the blade alone: a tap, however long it is held.</summary>
internal sealed class BladeButtonChargeModule : ChargeInputModule
{
    protected override bool IsHeld => InputManager.InputActions is { GUI.Enabled: false, Gameplay.Blade.PressedNow: true };
}

/// <summary>The mouse's other button: the first one is busy with walking.</summary>
internal sealed class MouseChargeModule : ChargeInputModule
{
    protected override bool IsHeld => IsDown && InputManager.InputActions is { GUI.Enabled: false, Gameplay.Enabled: true };

    protected override bool IsDown => Input.SecondaryHeld;
}
