using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// The key that answers whoever winds up, over his head: that of the blade, or that of an ability. A word goes with it until the player has done so. Once
/// he has done it often, or has won on Easy, the ring at that one's feet tells enough: he sees the moment himself. Whoever has let all rings of a fight go by
/// is told after it what they are for.
/// </summary>
internal sealed class OpeningView : BaseView
{
    /// <summary>So often he has struck with the blade, or with an ability, until he needs no key any more.</summary>
    private const int Enough = 4;

    /// <summary>Under these names it is counted.</summary>
    internal const string ByBlade = "Opening", ByAbility = "Retort";

    /// <summary>What is said of the ring.</summary>
    private const string GoldenRing = "hints/openings";

    /// <summary>Units above his life.</summary>
    private const float Above = 44;

    /// <summary>That of the blade, and those of the abilities.</summary>
    internal required (Node Card, Node Word, Feedback Pop)[] _signs;

    [Inject(DIConstants.Player)] internal ChargeAttackModule? _charge;
    [Inject] internal HintService? _hints;
    [Inject] internal MapDataModule? _map;
    [Controller] internal InjuriesController? _numbers;
    [Controller] internal CaptionController? _captions;

    private WorldFollower _follower = null!;
    private BladeInputModule? _blade;
    private RetortModule? _retorts;

    protected override void Initialize()
    {
        _follower = new WorldFollower(WorldFollower.RootOf(this));
        foreach (var (card, _, _) in _signs)
        {
            card.Active = false;
            _numbers?.Signs.Add(card);
        }

        var hero = _charge?.Controller;
        (_blade, _retorts) = (hero?.GetModule<BladeInputModule>(), hero?.GetModule<RetortModule>());
        Listen(hero?.GetModule<PlayerMeleeWeaponCombatModule>(), Count, (it, h) => it.OnCaught += h, (it, h) => it.OnCaught -= h);
        Listen(_retorts, Learn, (it, h) => it.OnFeat += h, (it, h) => it.OnFeat -= h);
    }

    protected override void EachFrameLate()
    {
        // whoever holds the key of the blade already sees nothing
        var open = _charge is { IsAiming: false } ? _blade?.Invited : null;
        var shown = open is not null ? 0 : _retorts is { Invited: not null } ? 1 + _retorts.Slot : -1;
        open ??= _retorts?.Invited;
        if (shown >= 0 && _hints is { Lessons: null } && !_hints.HasSeen(HintType.Openings))
            _captions?.Tell(GoldenRing, CaptionWeight.Aside);
        if (shown >= 0 && (_map is { IsTeaching: false }
            || GuaranteedRandom.TimesTaught(shown == 0 ? ByBlade : ByAbility) >= Enough))
            shown = -1;
        for (var i = 0; i < _signs.Length; i++)
        {
            var (card, word, pop) = _signs[i];
            var isNew = i == shown && !card.Active;
            card.Active = i == shown;
            if (!isNew)
                continue;
            word.Active = _hints?.HasSeen(i == 0 ? HintType.OpeningsUsed : HintType.RetortsUsed) != true;
            pop.Play();
        }

        if (open is null)
            return;
        var head = open.Controller.GetModule<HPBarModule>()?._hpBarPositionParent ?? open.Object;
        _follower.PlaceWhole((Node)Object, head.Position);
        ((Node)Object).Offset += Vector2.UnitY * Above;
    }

    private void Count()
    {
        ForgetRing();
        GuaranteedRandom.Teach(ByBlade);
        if (GuaranteedRandom.TimesTaught(ByBlade) >= CaptionController.Lessons)
            _hints?.Skip(HintType.OpeningsUsed);
    }

    private void Learn(Character struck)
    {
        ForgetRing();
        GuaranteedRandom.Teach(ByAbility);
        _hints?.Skip(HintType.RetortsUsed);
    }

    /// <summary>Whoever has done it unasked need not read about it.</summary>
    private void ForgetRing() => _hints?.Skip(HintType.Openings);
}
