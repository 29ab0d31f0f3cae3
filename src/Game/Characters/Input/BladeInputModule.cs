using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// A tap on the charge button, or a charge given up before its half, is a blow with the blade at somebody who stands close enough for one. Whom it hurts
/// comes first; of those whoever is under the mouse, then whoever stands where the player leads the hero, then whose blow would meet him, then whom he has
/// just struck, then the nearest. Only who is told to strike somebody first strikes that one, and as soon as he presses: until he let go the blow would
/// have come down. If nobody is near, a tap lets the hero swing it, and meets whoever comes close a moment later.
/// </summary>
internal sealed class BladeInputModule : BaseModule
{
    /// <summary>Up to that share of a charge a press was meant as a tap.</summary>
    public const float Tap = 0.15f;

    /// <summary>
    /// Whoever presses so many seconds after somebody stood close enough means him, even if he has just fallen, unless he holds on for that share of a charge.
    /// </summary>
    private const float Afterwards = 0.5f, LongTap = 0.5f;

    /// <summary>Seconds for which a tap waits for somebody.</summary>
    private const float Patience = 0.25f;

    /// <summary>
    /// So many metres more are a leap: to whoever has just been in reach, since what a tap does would change all the time else, and to whoever winds up, who
    /// often reaches farther than the hero. Not to a boss, whose blow comes all the same.
    /// </summary>
    private const float Leap = 1.3f;

    /// <summary>Whoever is no farther away looks as if any blade reached him, and is struck by a step towards him if it does not.</summary>
    private const float Beside = 2.8f;

    /// <summary>Degrees from the way on which the player leads the hero to what lies beside it, and again to what lies behind him.</summary>
    private const float Aside = 90;

    /// <summary>
    /// For so many seconds after a blow that he was told to stop with a tap one hears that it comes too late, and then not for a while. While a shot can still
    /// be met the word would seem to be about that.
    /// </summary>
    private const float Regret = 0.5f, Silence = 4;

    /// <summary>Seconds for which it still counts as pressing: between two lines of one volley nobody is safe.</summary>
    private const float Doubt = 0.15f;

    /// <summary>Seconds from one invitation to the next: what is said all the time nobody hears.</summary>
    private const float Between = 5;

    /// <summary>So many seconds before his blow the invitation ends, and for so many after that a press still counts as the answer to it.</summary>
    private const float Margin = 0.12f, Grace = 0.25f;

    private readonly List<Character> _near = [];
    private PlayerMeleeWeaponCombatModule? _blade;
    private BaseEnemyModule? _enemyModule;
    private PlayerChargeRangedWeaponCombatModule? _bow;
    private ChargeControllerModule? _button;
    private DirectionMovementInputModule? _steering;
    private ChargeAimModule? _aim;
    private EnemyCharacter? _told;
    private bool _hasAsked, _hasAnswered, _meansBlade;
    private float _couldStrikeUntil, _toldUntil, _waitsUntil, _regrettableUntil, _regretsUntil, _silentUntil, _pressesUntil, _invitesAgain;

    /// <summary>Whom a tap strikes now.</summary>
    public Character? Target { get; private set; }

    /// <summary>Whether somebody stands close enough for a blow.</summary>
    public bool CanStrike => Target is not null;

    /// <summary>The same, if he has no guard now.</summary>
    public Character? Open { get; private set; }

    /// <summary>Whom the hero is told to strike first: one at a time, whose heavy blow would meet him, and who outlives the next shot.</summary>
    public EnemyCharacter? Invited { get; private set; }

    /// <summary>He is told so when the blow lands, and nothing else: fire, or another creature, may have hurt him during the wind-up.</summary>
    private bool StopsSomebody => Open is not null || Target?.Controller.GetModule<DazeModule>() is { Threatens: true };

    private bool IsForShotOnly => _button is { IsForShotOnly: true };

    public override void Initialize()
    {
        base.Initialize();
        _blade = Controller.GetModule<PlayerMeleeWeaponCombatModule>();
        _enemyModule = Controller.GetModule<BaseEnemyModule>();
        _bow = Controller.GetModule<PlayerChargeRangedWeaponCombatModule>();
        _button = Controller.GetModule<ChargeControllerModule>();
        (_steering, _aim) = (Controller.GetModule<DirectionMovementInputModule>(), Controller.GetModule<ChargeAimModule>());
        Listen(_button, Press, (it, h) => it.OnChargeStateChanged += h, (it, h) => it.OnChargeStateChanged -= h);
        Listen(Controller.GetModule<ChargeAttackModule>(), Ask, (it, h) => it.OnReleasedInVain += h, (it, h) => it.OnReleasedInVain -= h);
        Listen(Controller.GetModule<HitableModule>(), Regrets, (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
    }

    /// <summary>Whether the press that ends with so much of a charge was meant for the blade.</summary>
    public bool IsTap(float charge) => !IsForShotOnly && (charge <= Tap || ((CanStrike || _meansBlade) && charge < LongTap));

    protected override void EachFrame()
    {
        Choose();
        if (CanStrike)
        {
            _meansBlade = true;
            _couldStrikeUntil = Clock.Time + Afterwards;
            if (Clock.Time < _waitsUntil)
                Strike();
            else if (_hasAsked)
                _blade!.Answer(Target!);
        }
        else if (_hasAsked)
        {
            // for a blow at nobody he would not shoot either
            _hasAsked = false;
            _blade?.ForgetInput();
        }
    }

    private void Press(bool isPressed)
    {
        if (!isPressed)
            return;
        _meansBlade = Clock.Time < _couldStrikeUntil;
        _hasAnswered = !IsForShotOnly && Open is not null && Open == _told && Clock.Time < _toldUntil;
        if (_hasAnswered)
            Strike();
    }

    private void Ask(float charge)
    {
        if (_hasAnswered || IsForShotOnly)
            return;
        if (Clock.Time < _regretsUntil && Clock.Time >= _silentUntil && !StopsSomebody
            && Controller.GetModule<ParryModule>() is not { HasShotToMeet: true })
        {
            _silentUntil = Clock.Time + Silence;
            RunScreens.Get<InjuriesController>()?.ShowWord(Controller.GetModule<InjuryModule>()!.Anchor, "combat/too_late");
        }

        if (CanStrike && IsTap(charge))
        {
            Strike();
            return;
        }

        // a second tap that comes too late leaves the first one to be taken back
        if (!IsTap(charge))
            return;
        _waitsUntil = Clock.Time + Patience;
        if (_meansBlade || _enemyModule?.Enemy is not null)
            _blade?.Flourish();
    }

    private void Strike()
    {
        (_hasAsked, _waitsUntil) = (true, 0);
        _blade!.HandleInput();
        _blade.Answer(Target!);
    }

    private void Choose()
    {
        var (last, feared, first) = (Target, default(EnemyCharacter), default((bool, bool, float, bool, bool, float)));
        (Target, Open) = (null, null);
        _near.Clear();
        if (_blade is not null && _enemyModule is { RoundIsActive: true } eyes)
            eyes.FindEnemiesInArea(_near, Controller.Object.Position, Vector3.UnitZ, _blade.Reach + Leap, 360);
        var pointed = _aim?.PointedWay is { } aim && aim != default ? UnderPointer.Creature(Input.MousePosition, _near, UnderPointer.Whole) : null;
        foreach (var one in _near)
        {
            var isOpen = IsOpen(one);
            if (!_blade!.Reaches(one, one == last || (isOpen && one is EnemyCharacter { Boss: false }) ? Leap : Math.Max(0, Beside - _blade.Reach)))
                continue;
            var sendsBack = one.Controller.GetModule<RebuffModule>() is { Warns: true };

            // the tap is for the shot, or the last of some for whoever has just fallen
            if (sendsBack && (Controller.GetModule<ParryModule>() is { HasShotToMeet: true }
                || one != pointed && _blade.JustMeant is { } struck && struck != one))
                continue;
            if (isOpen && one is EnemyCharacter creature && IsToBeStruckFirst(creature))
                feared = creature;
            var way = (one.Object.Position - Controller.Object.Position) with { Y = 0 };
            var rank = (sendsBack || Immunity.ToBlade(one), one != pointed, SideOf(way),
                !(isOpen && Warnings.MayReach(one, Controller.Object.Position, BodySize.Common)), _blade.JustMeant != one, way.Length() - one.HitableRadius);
            if (Target is null || rank.CompareTo(first) < 0)
                (Target, first) = (one, rank);
        }

        Target = feared ?? Target;
        if (Target is not null && IsOpen(Target))
            Open = Target;
        if (Invited is not null && feared is null)
            _invitesAgain = Clock.Time + Between;
        Invited = feared;
        if (Invited is not null)
            (_told, _toldUntil, _regrettableUntil) = (Invited, Clock.Time + Grace, Clock.Time + Regret);
    }

    /// <summary>0 for whoever stands where the player leads the hero, 1 beside that way, and 2 behind him. Without a way all are alike.</summary>
    private float SideOf(Vector3 way) => _steering?.Meant is { } led && led != default ? MathF.Round(Turn.Angle(led, way) / Aside) : 0;

    private static bool IsOpen(Character one) => one.Controller.GetModule<GuardModule>() is { IsOpen: true };

    /// <summary>One at a time, and as long as that keeps his blow from the hero.</summary>
    private bool IsToBeStruckFirst(EnemyCharacter one)
    {
        if ((one != Invited && (Invited is not null || Clock.Time < _invitesAgain)) || !IsFeared(one)
            || Warnings.SecondsLeft(one, Controller.Object.Position) <= Margin)
            return false;
        if (Warnings.MayReach(one, Controller.Object.Position, BodySize.Common))
            _pressesUntil = Clock.Time + Doubt;
        return Clock.Time < _pressesUntil;
    }

    private bool IsFeared(EnemyCharacter one) => !one.Boss
        && (one.Quality >= CreatureQuality.Elite || (!one.IsSmall && Warnings.IsGreat(one)))
        && one.Controller.GetModule<AttributesModule>()?.Hits.Value > (_bow?.Foresee(0) ?? 0);

    private void Regrets(Hit hit)
    {
        if (Clock.Time < _regrettableUntil && (hit.hitter as IOwnable)?.Owner is { } owner && owner == _told)
            _regretsUntil = Clock.Time + Regret;
    }
}
