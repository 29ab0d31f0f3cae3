using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>
/// Teaches how to fight and how doors open, one thing at a time, in whatever run a player first meets them: to step aside and strike, then what his sparks
/// are for, once he has them all or tries the button, and nobody comes at him. A lesson goes once he does what it tells, and comes again to whoever stands
/// about in the first room. In later fights each thing is told in one line.
/// </summary>
internal sealed class LessonsController : BaseController
{
    /// <summary>Real seconds that a lesson can be read, whatever he does meanwhile.</summary>
    private const float ReadingTime = 3;

    /// <summary>Seconds between a lesson and whatever else is to be read in a fight: nobody fights and reads two things.</summary>
    private const float Breath = 1;

    /// <summary>Seconds of walking that are no accident.</summary>
    private const float Walk = 0.5f;

    /// <summary>Seconds for which he may stand about in the first room, with creatures left that he does not strike.</summary>
    private const float Patience = 10;

    /// <summary>What may be explained in the first room of all.</summary>
    public static readonly HintType[] First =
        [HintType.MovementAndAttack, HintType.Charge, HintType.Sparks, HintType.Doors, HintType.AltarSkulls, HintType.AltarCorruption];

    /// <summary>What each hero's abilities do is told when he is first played.</summary>
    private static readonly Dictionary<int, HintType> Deeds =
        new() { [1] = HintType.Abilities, [2] = HintType.DelverAbilities, [3] = HintType.BellringerAbilities };

    [Inject] internal HintService? _hintService;
    [Inject] internal HeroService? _heroes;
    [Inject] internal WindowManager? _windows;
    [Inject] internal MapDataModule? _map;
    [Inject] internal MapEnemiesModule? _enemies;
    [Inject] internal PlayerCharacter? _hero;
    [Controller] internal CaptionController? _captions;

    private HintType? _lesson;
    private float _walked, _idle;
    private bool _hasStruck, _hasDodged, _hasShot, _triesToCharge, _forgetsSparks;
    private bool _isFirst, _owesDodge;
    private MovementModule? _feet;
    private BaseEnemyModule? _senses;
    private SparksModule? _sparks;
    private PlayerAbilitiesModule? _abilities;
    private PlayerChargeRangedWeaponCombatModule? _charged;

    private static HintView? View => Workflow.Instance.ViewLocator.Get<HintView>();

    /// <summary>Another hint still waits for the player to close it, perhaps since before the curtain.</summary>
    private static bool IsBusy => View is { IsShowed: true, _controller.Duration: <= 0 };

    private HintType? Deed => Deeds.TryGetValue(_heroes?.SelectedHeroID ?? 0, out var deed) ? deed : null;

    private bool IsFollowed => _lesson switch
    {
        HintType.MovementAndAttack => _walked > Walk && _hasStruck && (_hasDodged || (!HasLearnt(HintType.Charge) && _sparks is { AreFull: true })),
        HintType.Charge => _hasShot,
        _ => false,
    };

    protected override void Initialize()
    {
        // the Long Night has no doors, and no quiet moment to read in
        if (_map is { CurrentDungeon.Survivor: true })
            return;
        Listen(TeachFighting, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
        Listen(TeachWayOn, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
        Listen(Forget, h => _hintService?.OnShow += h, h => _hintService?.OnShow -= h);
        Listen(Dodge, h => StrikingAbility.OnMissed += h, h => StrikingAbility.OnMissed -= h);
        var hero = _hero?.Controller;
        (_feet, _sparks, _abilities) = (hero?.GetModule<MovementModule>(), hero?.GetModule<SparksModule>(), hero?.GetModule<PlayerAbilitiesModule>());
        (_charged, _senses) = (hero?.GetModule<PlayerChargeRangedWeaponCombatModule>(), hero?.GetModule<BaseEnemyModule>());
        Listen(hero?.GetModule<ChargeAttackModule>(), TryToCharge, (it, h) => it.OnChargingStopped += h, (it, h) => it.OnChargingStopped -= h);
        Listen(_abilities, KnowButtons, (it, h) => it.OnPressed += h, (it, h) => it.OnPressed -= h);
        Listen(hero?.GetBow(), Strike, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        Listen(hero?.GetModule<PlayerMeleeWeaponCombatModule>(), Strike, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
        Listen(_charged, Shoot, (it, h) => it.OnAttack += h, (it, h) => it.OnAttack -= h);
    }

    protected override void EachFrame()
    {
        if (_feet is { InMovement: true })
            _walked += Clock.Delta;
        if (View is not { } view)
            return;
        if (view.IsShowed)
        {
            // once it could be read, it makes room for what is urgent
            if (view.SeenFor < 0)
                return;
            if (view.SeenFor <= ReadingTime)
                _captions?.KeepQuiet(Breath);
            else if (IsFollowed || _captions is { Now: not null })
                view.Close();
            else
                _captions?.HoldBack(Breath);
            return;
        }

        if (_windows?.FocusedWindow is not null || Warnings.AreTense || !MapEventsModule.IsRoomPrepared)
            return;

        // he has got through the first lesson by taking the blows
        var isFight = _enemies is { RemainingEnemyCount: > 0 };
        if (_owesDodge && isFight)
        {
            _owesDodge = false;
            Teach(HintType.MovementAndAttack, again: true);
            return;
        }

        if (!_isFirst && isFight && _abilities is { Slots.Count: > 0 } && Deed is { } deed)
            Teach(deed);
        var hasAll = isFight && _sparks is { AreFull: true };
        if (hasAll && (_forgetsSparks || !_isFirst))
            Teach(HintType.Sparks);
        else if (_isFirst && (hasAll || _triesToCharge) && IsQuiet())
            Teach(HintType.Charge);
        _triesToCharge = false;
        _idle = _isFirst && isFight && _feet is { InMovement: false } && _senses is { Enemy: null } ? _idle + Clock.Delta : 0;
        if (_idle > Patience)
            Teach(hasAll ? HintType.Charge : HintType.MovementAndAttack, again: true);
    }

    /// <summary>Whoever came at him has fallen, and the others sleep: now he can read.</summary>
    private static bool IsQuiet() =>
        World.All<EnemyCharacter>().TrueForAll(static one => !one.IsAlive || one.Controller.GetModule<RestModule>() is { IsResting: true });

    protected override void Deinitialize() => _hintService?.Lessons = null;

    private void TeachFighting()
    {
        // who comes back to that room on another difficulty has left it before
        var isNew = !HasLearnt(HintType.Doors) && !HasLearnt(HintType.AltarSkulls);
        (_isFirst, _hasDodged, _owesDodge) = (isNew && World.First<AbilitiesRest>() is not null, false, false);
        _hintService?.Lessons = _isFirst ? First : null;

        // whoever has read about them in an earlier room and never used them all is told once more
        _forgetsSparks = HasLearnt(HintType.Charge);
        if (!HasLearnt(HintType.MovementAndAttack))
            Teach(HintType.MovementAndAttack);
    }

    /// <summary>What altars are for is told before the first of them is passed.</summary>
    private void TeachWayOn() => Teach(World.First<AltarTutorialData>() is null ? HintType.Doors : HintType.AltarSkulls);

    private bool HasLearnt(HintType lesson) => _hintService?.HasSeen(lesson) == true;

    /// <summary>Whoever has pressed one knows that they are buttons.</summary>
    private void KnowButtons()
    {
        if (Deed is { } deed)
            _hintService?.Skip(deed);
    }

    private void Teach(HintType lesson, bool again = false)
    {
        if (IsBusy || (HasLearnt(lesson) && !again))
            return;
        _hintService?.Show(lesson, ignoreIfVisited: !again);
        _lesson = lesson;
    }

    private void Forget(HintData hint) => (_lesson, _walked, _idle, _hasStruck, _hasShot) = (null, 0, 0, false, false);

    private void TryToCharge() => _triesToCharge = true;

    private void Strike() => _hasStruck = true;

    private void Dodge() => (_hasDodged, _owesDodge) = (true, false);

    private void Shoot()
    {
        if (_charged is not { Sparks: SparksModule.Most })
            return;
        _hasShot = true;
        _owesDodge = _isFirst && !_hasDodged;
        if (!_isFirst || IsQuiet()) // else he has had no time to see what it does
            _hintService?.Skip(HintType.Charge);

        // now he has seen what they do; the first room has more to teach
        if (!_isFirst)
            Teach(HintType.Sparks);
    }
}
