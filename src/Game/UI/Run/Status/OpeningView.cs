using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>
/// Tells the hero above his head to strike now, and by which key, whenever he would stop somebody's blow by it: until he has done so a few times. Whoever
/// holds that key already, or has just let a charged shot go, hears nothing.
/// </summary>
internal sealed class OpeningView : BaseView
{
    /// <summary>Metres above his feet: over his health, and clear of whoever stands behind him.</summary>
    private const float Height = 5.2f;

    /// <summary>Whoever has found so many in the middle of their blows knows what the ring is for.</summary>
    private const int Lessons = 3;

    internal required FadeGroup _fade;
    internal required Feedback _pop;

    [Inject(DIConstants.Player)] internal ChargeAttackModule? _charge;

    /// <summary>It outlives the run.</summary>
    private static int _caught;

    private WorldFollower _follower = null!;
    private BladeInputModule? _blade;
    private bool _isShown;

    static OpeningView() => Statics.OnReset(() => _caught = 0);

    protected override void Initialize()
    {
        _follower = new WorldFollower(WorldFollower.RootOf(this));
        _fade.Opacity = 0;
        var hero = _charge?.Controller;
        _blade = hero?.GetModule<BladeInputModule>();
        Listen(hero?.GetModule<PlayerMeleeWeaponCombatModule>(), Count, (it, h) => it.OnCaught += h, (it, h) => it.OnCaught -= h);
    }

    protected override void EachFrameLate()
    {
        var isOpen = _caught < Lessons && _charge is { IsAiming: false } && _blade is { Open: EnemyCharacter { Boss: false }, IsPressing: true };
        if (isOpen != _isShown)
        {
            (_isShown, _fade.Opacity) = (isOpen, isOpen ? 1 : 0);
            if (isOpen)
                _pop.Play();
        }

        if (isOpen)
            _follower.Place((Node)Object, _blade!.Controller.Object.Position + Vector3.UnitY * Height);
    }

    private static void Count() => _caught++;
}
