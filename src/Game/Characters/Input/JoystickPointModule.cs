/*
 * Eases a mark towards a target: the stick's direction times its intensity and the attack range.
 * InitializeDependencies hangs the mark on the hero's graphics and follows the player's setting,
 * which Show stores. EachFrame moves it only while that is on.
 */
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>A mark before the hero shows where the stick points, if the player wants it.</summary>
internal sealed class JoystickPointModule : BaseModule
{
    /// <summary>The mark's speed, in melee ranges a second.</summary>
    private const float Pace = 8;

    internal required SceneObject _point;

    private DirectionMovementInputModule? _inputModule;
    private MeleeWeaponCombatModule? _meleeWeaponCombatModule;
    private bool _show;

    public SceneObject Point => _point;

    public override void InitializeDependencies()
    {
        base.InitializeDependencies();
        _inputModule = Controller.GetModule<DirectionMovementInputModule>();
        _meleeWeaponCombatModule = Controller.GetModule<MeleeWeaponCombatModule>();
        _point.AttachTo(Controller.GetModule<PlayerGraphicsModule>()?.FollowedGraphicsParent, Keep.Reset);
        // Without settings _show stays false, and EachFrame leaves the mark alone.
        if (!AppSettings.IsCreated)
            return;
        Listen(AppSettings.Instance.JoystickPoint, Show);
        Show(AppSettings.Instance.JoystickPoint.Value);
    }

    protected override void EachFrame()
    {
        if (!_show || _inputModule is not { } input || _meleeWeaponCombatModule is not { } blade || !_point.Exists())
            return;
        // With the stick at rest the mark is hidden, yet the lines below still draw it back to the
        // middle.
        _point.Active = input.Intensity > 0;
        var way = input.Direction * (input.Intensity * blade.AttackRange) - _point.LocalPosition;
        // The step is capped at the distance left, so the mark does not overshoot.
        _point.LocalPosition += Turn.Unit(way) * Math.Min(way.Length(), blade.GetAttackRange * Pace * Clock.Delta);
    }

    private void Show(bool show)
    {
        _show = show;
        _point.Active = show;
    }
}
