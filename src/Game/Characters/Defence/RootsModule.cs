using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// From Medium on whoever stays on one spot for long takes root there: all creatures aim at him in peace, so that their blows are harder, and they come at
/// once, rest less, and see coming what he does by himself. Nobody pays for that at once: the first blow in each room costs what it always does. Whoever still
/// stays is struck by the roots themselves: else he would have the best place of a room at its door, with nobody behind him.
/// </summary>
internal sealed class RootsModule : BaseModule
{
    /// <summary>The share of the time after which he is told to go: what is seen in each fight warns nobody.</summary>
    public const float Begins = 0.65f;

    /// <summary>Metres from there to the sides of a square round him: whoever has left it is free at once.</summary>
    public const float Square = 1.05f;

    private const string Words = "combat/rooted";

    /// <summary>
    /// Seconds that he has to step away, and those after the first bite, which many only look up at: until then nothing bites him, and no other blow is harder,
    /// either.
    /// </summary>
    private const float Notice = 1.2f, Respite = 2.1f;

    /// <summary>Whoever falls with roots has so many seconds to step out of them once he is up again.</summary>
    private const float Loose = 1;

    /// <summary>
    /// Seconds from one later bite to the next, or from a blow to a bite; the share of what his bar can hold now that the first one takes, and how much more
    /// each takes than the last.
    /// </summary>
    private const float BetweenBites = 0.9f, FirstBite = 0.08f, Tighter = 0.04f;

    /// <summary>Seconds that whoever was told to leave his spot has for it until he may be told to stand still.</summary>
    private const float Going = 1;

    /// <summary>Seconds for which he stands where he should after the marks beside him have struck: the next may follow.</summary>
    private const float BetweenRounds = 0.5f;

    /// <summary>Seconds without harm after the first bite, and after each later one: no blow adds to it.</summary>
    private const float Breath = 0.7f, Moment = 0.4f;

    /// <summary>
    /// Seconds for which nobody minds once a boss has become another, or for as long as it is read what he does from now on: it may be to stand between. More
    /// than that share of the time is not over then.
    /// </summary>
    private const float Reading = 4, MostWhileReading = 0.375f;

    /// <summary>So many times as long he may stay on Easy before anybody minds.</summary>
    private const float Easier = 2;

    /// <summary>How many times as much a blow costs him then.</summary>
    internal required float _harder;

    /// <summary>The share that one bite takes at most.</summary>
    internal required float _hardestBite;

    /// <summary>After so many seconds on one spot he has taken root.</summary>
    internal required float _long;

    [Inject] internal AdventureService? _adventureService;

    private AttributesModule? _life;
    private MovementModule? _feet;
    private ChargeAttackModule? _charge;
    private BaseEnemyModule? _eyes;
    private float _stayed, _bitesFrom, _readsUntil, _sentUntil, _standsUntil;
    private float? _paysFrom;
    private int _bites;

    /// <summary>The next blow will be harder.</summary>
    public event Action? OnWarned;

    /// <summary>Staying in a boss's room takes so much of his health.</summary>
    public event Action<float>? OnBitten;

    /// <summary>He has stayed on one spot for long, from Medium on, and is not charging a shot. Away from there it is forgotten.</summary>
    public bool HasTakenRoot => IsStrict && Stays;

    /// <summary>
    /// 0 to 1: how much of that time is over. Nobody sends whoever lies there, is alone, is asked for something else, or stands where he was told to.
    /// </summary>
    public float Share => IsStrict && IsUp && _eyes is { Enemy: not null } && !IsAskedForMore && !SeatsAbility.IsLaid && !StandsRight
        ? Math.Min(_stayed / _long, 1) : 0;

    /// <summary>He is told to leave his spot, or was a moment ago.</summary>
    public bool SendsAway => Clock.Time < _sentUntil;

    /// <summary>0 to 1: how near the next bite is.</summary>
    public float Closeness => _bites > 0 ? Math.Clamp(1 - (_bitesFrom - Clock.Time) / Notice, 0, 1) : 0;

    /// <summary>Somebody wants something else of him, or he has to stand where shots fly past him.</summary>
    private static bool IsAskedForMore => AskingAbility.Current is not null || MultishotAbility.FliesAllRound;

    private bool StandsRight => Clock.Time < _standsUntil;

    private bool Stays => !IsAskedForMore && _stayed >= (IsStrict ? 1 : Easier) * _long && _charge is not { IsAiming: true };

    /// <summary>Whoever rushes has his mark behind him already.</summary>
    private bool IsAboutToBeStruck => Warnings.AreTense || _eyes?.Enemy?.Controller.GetModule<ChargeModule>() is { IsRushing: true };

    private bool IsUp => _life is not { IsAlive: false };

    /// <summary>There is nobody, or he strikes somebody who cannot answer. Nobody calls that standing about.</summary>
    private bool IsBusy => _eyes?.Enemy is not { } enemy || DazeModule.SeesStars(enemy);

    /// <summary>It does not count before he has had the time to read it.</summary>
    private bool IsBeingWarned => Clock.Time < _paysFrom || RunScreens.Get<CaptionController>()?.HasRead(Words) == false;

    private bool IsStrict => Difficulty >= GameDifficulty.Medium;

    private GameDifficulty Difficulty => (GameDifficulty)(_adventureService?.Data?.Difficulty ?? 0);

    public override void Initialize()
    {
        base.Initialize();
        _feet = Controller.GetModule<MovementModule>();
        _charge = Controller.GetModule<ChargeAttackModule>();
        _eyes = Controller.GetModule<BaseEnemyModule>();
        _life = Controller.GetModule<AttributesModule>();
        Listen(LetRead, h => CreatureAbilitiesModule.OnRoused += h, h => CreatureAbilitiesModule.OnRoused -= h);
        Listen(Forget, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _paysFrom = null;
    }

    public static bool Hold(Character? hero) => hero?.Controller.GetModule<RootsModule>() is { HasTakenRoot: true };

    /// <summary>A boss minds that on Easy, too.</summary>
    public static bool Waits(Character? hero) => hero?.Controller.GetModule<RootsModule>() is { Stays: true };

    /// <summary>He has fallen and is up again, or somebody asks him for something: his roots hold him no longer, but soon will if he stays.</summary>
    public void Loosen()
    {
        _stayed = Math.Min(_stayed, _long - Loose);
        RunScreens.Get<CaptionController>()?.TakeBack(Words);
    }

    /// <summary>How many times as much this blow costs him. What clings to him finds him wherever he is, and a floor that burns is no blow.</summary>
    public float Weigh(Hit hit)
    {
        if (!HasTakenRoot || hit.damage <= 0 || hit.IsOfFloor || hit.hitter is null or ClingingAbility)
            return 1;
        if (_paysFrom is null)
            Warn();
        _bitesFrom = Math.Max(_bitesFrom, Clock.Time + BetweenBites);
        if (IsBeingWarned)
            return 1;
        hit.IsTimely = true;
        return _harder;
    }

    /// <summary>
    /// Neither what somebody asks him for, nor whoever sees stars, nor the time until somebody comes or for which he lies there counts against him, and only
    /// half of that in which he takes small steps. A charge that he holds does count: shot after shot from one spot is to win no fight.
    /// </summary>
    protected override void EachFrame()
    {
        var before = Share;
        if (Warnings.SpareHero)
            _standsUntil = Clock.Time + BetweenRounds;
        if (IsUp && !IsBusy && !IsAskedForMore && !BossStarsModule.IsHerosTurn)
            _stayed += _feet is { InMovement: true } ? Clock.Delta / 2 : Clock.Delta;

        _stayed = Math.Min(_stayed, _feet?.StaysFor ?? 0);
        if (Clock.Time < _readsUntil || RunScreens.Get<CaptionController>()?.Now is { Weight: CaptionWeight.Boss })
            _stayed = Math.Min(_stayed, MostWhileReading * _long);
        if (Share >= Begins)
            _sentUntil = Clock.Time + Going;
        if (before < Begins && Share >= Begins)
            _feet!.CentreSpot(Square);
        if (Share >= Begins && IsUp && _charge is not { IsAiming: true } && _eyes is { Enemy: not null })
            TellToMove();
        else if (SendsAway && Share < Begins)
            RunScreens.Get<CaptionController>()?.TakeBack(Words);
        Bite();
    }

    private void LetRead(CreatureAbilitiesModule boss) => _readsUntil = Clock.Time + Reading;

    private void Forget() => _stayed = 0;

    /// <summary>While nothing hurts a boss, the way to end that is what he has to read.</summary>
    private void TellToMove()
    {
        if (TurningPointModule.Wastes(_eyes!.Enemy))
            RunScreens.Get<CaptionController>()?.TakeBack(Words);
        else
            RunScreens.Get<CaptionController>()?.Tell(Words, CaptionWeight.Danger);
    }

    private void Bite()
    {
        if (!HasTakenRoot || !IsUp || _eyes is not { Enemy: not null })
        {
            _bites = 0;
            return;
        }

        if (_paysFrom is null)
            Warn();
        if (_bites == 0)
            (_bites, _bitesFrom) = (1, Clock.Time + Notice);
        if (StandsRight || Clock.Time < _bitesFrom || _hardestBite <= 0 || _life is not { IsSafe: false } life)
            return;

        // one slip is paid once: a blow that is about to strike him takes the place of the first bite, and is no harder than usual
        var isFirst = _bites == 1;
        if (isFirst && IsBeingWarned)
            return;
        if (isFirst && IsAboutToBeStruck)
        {
            _paysFrom = Clock.Time + Notice;
            return;
        }

        var taken = Math.Min(FirstBite + Tighter * (_bites - 1), _hardestBite) * life.Hits.MaxValue;
        if (taken >= life.Hits.Value && _feet is { InMovement: true })
            return; // whoever is on his way does not fall to it
        (_bites, _bitesFrom) = (_bites + 1, Clock.Time + (isFirst ? Respite : BetweenBites));
        if (isFirst)
            _paysFrom = _bitesFrom;
        OnBitten?.Invoke(taken);
        life.Injure(taken);
        life.Spare(isFirst ? Breath : Moment);
    }

    private void Warn()
    {
        _paysFrom = Clock.Time + Notice;
        OnWarned?.Invoke();
    }
}
