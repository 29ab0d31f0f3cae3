using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// The key that strikes first, over whoever is to be struck: a word goes with it until the player has done so twice. Whoever holds that key already sees
/// nothing.
/// </summary>
internal sealed class OpeningView : BaseView
{
    /// <summary>Units above his life.</summary>
    private const float Above = 44;

    internal required Node _card, _word;
    internal required Feedback _pop;

    [Inject(DIConstants.Player)] internal ChargeAttackModule? _charge;
    [Inject] internal HintService? _hints;
    [Controller] internal InjuriesController? _numbers;

    /// <summary>It outlives the run.</summary>
    private static int _caught;

    private WorldFollower _follower = null!;
    private BladeInputModule? _blade;

    static OpeningView() => Statics.OnReset(() => _caught = 0);

    protected override void Initialize()
    {
        _follower = new WorldFollower(WorldFollower.RootOf(this));
        _card.Active = false;
        _numbers?.Signs.Add(_card);
        var hero = _charge?.Controller;
        _blade = hero?.GetModule<BladeInputModule>();
        Listen(hero?.GetModule<PlayerMeleeWeaponCombatModule>(), Count, (it, h) => it.OnCaught += h, (it, h) => it.OnCaught -= h);
    }

    protected override void EachFrameLate()
    {
        var open = _charge is { IsAiming: false } && _blade is { Invited: { } one } ? one : null;
        var isNew = open is not null && !_card.Active;
        _card.Active = open is not null;
        if (open is null)
            return;
        var head = open.Controller.GetModule<HPBarModule>()?._hpBarPositionParent ?? open.Object;
        _follower.PlaceWhole((Node)Object, head.Position);
        ((Node)Object).Offset += Vector2.UnitY * Above;
        if (!isNew)
            return;
        _word.Active = _hints?.HasSeen(HintType.OpeningsUsed) != true;
        _pop.Play();
    }

    private void Count()
    {
        if (++_caught >= CaptionController.Lessons)
            _hints?.Skip(HintType.OpeningsUsed);
    }
}
