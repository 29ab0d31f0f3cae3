using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// A tap on the charge button, or a charge given up, is a blow with the blade at whoever stands close enough for one: at the nearest, but whoever winds up for
/// a blow of his own comes first, the heaviest before others, and is struck from farther away. If nobody is near, a tap lets the hero swing it, and meets
/// whoever comes close a moment later.
/// </summary>
internal sealed class BladeInputModule : BaseModule
{
    /// <summary>Up to that share of a charge a press was meant as a tap.</summary>
    public const float Tap = 0.15f;

    /// <summary>Seconds for which a tap waits for somebody.</summary>
    private const float Patience = 0.25f;

    /// <summary>Whoever has been in reach is still struck so many metres farther away: what a tap does would change all the time else.</summary>
    private const float Slack = 0.5f;

    /// <summary>Whoever winds up often reaches farther than the hero: so many metres more are a leap. Not to a boss, whose blow comes all the same.</summary>
    private const float Leap = 1.3f;

    /// <summary>For so many seconds after a blow that a tap would have stopped one is told that it comes too late; and then not for a while.</summary>
    private const float Regret = 0.5f, Silence = 4;

    /// <summary>Seconds for which it still counts as pressing: between two lines of one volley nobody is safe.</summary>
    private const float Doubt = 0.15f;

    /// <summary>Seconds from one invitation to the next: what is said all the time nobody hears.</summary>
    private const float Between = 5;

    private readonly List<Character> _near = [];
    private PlayerMeleeWeaponCombatModule? _blade;
    private BaseEnemyModule? _enemyModule;
    private PlayerChargeRangedWeaponCombatModule? _bow;
    private Character? _lastOpen;
    private bool _hasAsked;
    private float _waitsUntil, _wasOpenUntil, _regretsUntil, _silentUntil, _pressesUntil, _invitesAgain;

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

    public override void Initialize()
    {
        base.Initialize();
        _blade = Controller.GetModule<PlayerMeleeWeaponCombatModule>();
        _enemyModule = Controller.GetModule<BaseEnemyModule>();
        _bow = Controller.GetModule<PlayerChargeRangedWeaponCombatModule>();
        Listen(Controller.GetModule<ChargeAttackModule>(), Ask, (it, h) => it.OnReleasedInVain += h, (it, h) => it.OnReleasedInVain -= h);
        Listen(Controller.GetModule<HitableModule>(), Regrets, (it, h) => it.OnAnyHit += h, (it, h) => it.OnAnyHit -= h);
    }

    protected override void EachFrame()
    {
        Choose();
        Invite();
        if (CanStrike)
        {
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

    private void Ask(float charge)
    {
        if (Clock.Time < _regretsUntil && Clock.Time >= _silentUntil && !StopsSomebody)
        {
            _silentUntil = Clock.Time + Silence;
            RunScreens.Get<InjuriesController>()?.ShowWord(Controller.GetModule<InjuryModule>()!.Anchor, "combat/too_late");
        }

        if (CanStrike)
        {
            Strike();
            return;
        }

        // a second tap that comes too late leaves the first one to be taken back
        if (charge > Tap)
            return;
        _waitsUntil = Clock.Time + Patience;
        if (_enemyModule?.Enemy is not null)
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
        var slack = CanStrike ? Slack : 0;
        (Target, Open) = (null, null);
        if (_blade is null || _enemyModule is not { RoundIsActive: true })
            return;
        var (least, most) = (float.MaxValue, 0);
        _enemyModule.FindEnemiesInArea(_near, Controller.Object.Position, Vector3.UnitZ, _blade.Reach + slack + Leap, 360);
        foreach (var one in _near)
        {
            var isOpen = one.Controller.GetModule<GuardModule>() is { IsOpen: true };
            var leap = isOpen && one is EnemyCharacter { Boss: false } ? Leap : 0;
            var distance = Vector3.Distance(one.Object.Position, Controller.Object.Position) - one.HitableRadius;
            var rank = !isOpen ? 0 : one == Invited ? 3 : IsFeared(one) ? 2 : 1;
            if (rank < most || (distance >= least && rank == most) || !_blade.Reaches(one, slack + leap))
                continue;
            (Target, Open, least, most) = (one, isOpen ? one : null, distance, rank);
        }

        if (Open is null)
            return;
        (_lastOpen, _wasOpenUntil) = (Open, Clock.Time + Regret);
        if (Warnings.MayReach(Open, Controller.Object.Position, BodySize.Common))
            _pressesUntil = Clock.Time + Doubt;
    }

    private void Invite()
    {
        var isPressing = Open is not null && Clock.Time < _pressesUntil;
        if (Invited is not null && !(isPressing && Open == Invited))
            (Invited, _invitesAgain) = (null, Clock.Time + Between);
        if (isPressing && Clock.Time >= _invitesAgain && IsFeared(Open!))
            Invited = Open as EnemyCharacter;
    }

    private bool IsFeared(Character one) => one is EnemyCharacter creature
        && (creature.Quality >= CreatureQuality.Elite || (!creature.IsSmall && Warnings.IsGreat(one)))
        && creature.Controller.GetModule<AttributesModule>()?.Hits.Value > (_bow?.Foresee(0) ?? 0);

    private void Regrets(Hit hit)
    {
        if (Clock.Time < _wasOpenUntil && (hit.hitter as IOwnable)?.Owner is { } owner && owner == _lastOpen)
            _regretsUntil = Clock.Time + Regret;
    }
}
