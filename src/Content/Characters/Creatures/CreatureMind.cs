using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Characters.Tasks;

namespace Quendal.Content;

/// <summary>
/// A creature's behaviour trees. They decide anew in each frame: only attacks, casts, flights and patrols last longer, and each is left as soon as it no
/// longer makes sense.
/// </summary>
internal sealed class CreatureMind
{
    /// <summary>The metres that whoever shoots likes to have before him: many volleys of bosses want so much.</summary>
    private const float Room = 3.5f;

    private static readonly BehaviourTask[] NoTasks = [];

    private readonly SharedVariable<Character> _enemy = new();
    private readonly SharedVariable<Vector3> _position = new();

    public required BaseEnemyModule Eyes { get; init; }
    public required MovementModule Movement { get; init; }
    public required PatrolModule Patrol { get; init; }
    public required EnemyFleeModule Flee { get; init; }
    public required BaseAbilitiesModule Abilities { get; init; }
    public required DazeModule Daze { get; init; }
    public required FlankModule Flank { get; init; }
    public required FormationModule Formation { get; init; }
    public required HurryModule Hurry { get; init; }

    /// <summary>What keeps it from the hero, the first one first.</summary>
    public required Occupation[] Occupations { get; init; }

    private GetEnemy Look => new() { _enemyModule = Eyes, _enemy = _enemy };

    private SharedCharacterIsNull NobodyThere => new() { variable = _enemy };

    private MoveToEnemy Approach => new() { _movementModule = Movement, _enemy = _enemy, _flank = Flank, _formation = Formation };

    private MoveToEnemy GoStraight => new() { _movementModule = Movement, _enemy = _enemy };

    private StepBackFromFallen StepBack => new() { _movementModule = Movement, _enemyModule = Eyes };

    private Patrol Wander => new() { _patrolModule = Patrol };

    /// <param name="hand">Of whoever throws or shoots: who stands at arm's length would not see the line of the shot.</param>
    public BehaviourTree Hunt(WeaponCombatModule weapon, MeleeWeaponCombatModule? hand = null) => Tree(
    [
        FinishAttack(weapon),
        .. hand is null ? NoTasks : [FinishAttack(hand)],
        new Flee { _fleeModule = Flee, _enemy = _enemy },
        WaitForSomebody(),
        ComeIntoReach(),
        ComeOverFloor(),
        new Sequence { new Not(new IsCasting { abilitiesModule = Abilities }), new IsRushing { _hurry = Hurry }, GoStraight },
        ComeToIdleHero(),
        CastAbility(),
        new Sequence { new CanPatrol { _patrolModule = Patrol }, Wander },
        new Sequence { new HoldsBack { _formation = Formation }, Approach },
        new LeaveLine { _movementModule = Movement, _enemy = _enemy, _flank = Flank },
        ComeRound(weapon),
        KeepOff(weapon),
        .. hand is null ? NoTasks : [StrikeByHand(hand, weapon)],
        Engage(weapon),
        Approach,
    ]);

    /// <summary>Turns and strikes, but leaves its place only once the fight has begun, or when the hero has nobody else.</summary>
    public BehaviourTree Guard(WeaponCombatModule weapon, MeleeWeaponCombatModule? hand = null) => Tree(
    [
        FinishAttack(weapon),
        .. hand is null ? NoTasks : [FinishAttack(hand)],
        NobodyThere,
        ComeToIdleHero(),
        CastAbility(),
        .. hand is null ? NoTasks : [StrikeByHand(hand, weapon)],
        Engage(weapon),
        new Sequence { new IsAlarmed { _enemyModule = Eyes }, Approach },
    ]);

    /// <summary>The tree of creatures that never fight.</summary>
    public BehaviourTree Roam() => new() { Enabled = false, Root = Wander };

    private BehaviourTree Tree(Selector choice) => new()
    {
        Enabled = false,
        Root = new While(new Not(new IsDazed { _daze = Daze }), new Sequence { Look, new While(new Not(StepBack), Occupied(choice)) }),
    };

    private Selector Occupied(Selector choice) => [.. Occupations.Select(one => new IsOccupied { _occupation = one }), choice];

    /// <summary>Lets an attack finish in place, even if the target steps out of reach meanwhile.</summary>
    private Sequence FinishAttack(WeaponCombatModule weapon) =>
        [new IsAttacking { combatModule = weapon }, new Try(new Stay { _movementModule = Movement }), Strike(weapon, DeedOf(weapon))];

    private Sequence WaitForSomebody() => [NobodyThere, new Try(new While(new Sequence { Look, NobodyThere }, Wander))];

    /// <summary>Walks up to an enemy who is too far away, unless it has begun to cast.</summary>
    private Sequence ComeIntoReach() => [new Not(new IsCasting { abilitiesModule = Abilities }), new IsTooFar { _enemy = _enemy }, Approach];

    private Sequence ComeToIdleHero() =>
        [new Not(new IsCasting { abilitiesModule = Abilities }), new LeavesHeroIdle { _enemy = _enemy, _hurry = Hurry }, Approach];

    /// <summary>Whoever has wings wanders on, or comes nearer, until there is floor below it.</summary>
    private Sequence ComeOverFloor() =>
    [
        new Not(new IsCasting { abilitiesModule = Abilities }),
        new IsOverDeep(),
        new Selector { new Sequence { new CanPatrol { _patrolModule = Patrol }, Wander }, Approach },
    ];

    private Sequence CastAbility() => [new Cast { _abilitiesModule = Abilities }, new WaitUntilEndOfCast { _abilitiesModule = Abilities }];

    /// <summary>
    /// Between two shots a boss walks round the water that he shoots across, nobody keeps a bridge to himself, and whoever cannot be answered comes nearer.
    /// </summary>
    private Sequence ComeRound(WeaponCombatModule weapon) =>
    [
        new Not(new CanAttack { combatModule = weapon }),
        new Selector
        {
            new IsBossCutOff { _enemy = _enemy, _room = Room },
            new IsInTheWay { _enemy = _enemy, _room = Room },
            new IsBeyondReach { _enemy = _enemy },
        },
        Approach,
    ];

    /// <summary>In reach it faces the enemy, also while its weapon is not ready. Nobody stands still meanwhile.</summary>
    private Sequence Engage(WeaponCombatModule weapon) =>
    [
        new GetCharacterPosition { _character = _enemy, _position = _position },
        new IsInAttackRange { _combatModule = weapon, _position = _position },
        new Stay { _movementModule = Movement },
        new LookToCharacter { character = _enemy, movementModule = Movement },
        new Try(new Selector
        {
            TakeTurn(weapon),
            new MakeRoom { _movementModule = Movement, _enemy = _enemy },
            Wait(weapon is RangedWeaponCombatModule ? Room : 0),
        }),
    ];

    /// <summary>The blow takes the place of a shot. A boss who may not strike now draws back: nobody fears a body that only stands there.</summary>
    private Sequence StrikeByHand(MeleeWeaponCombatModule hand, WeaponCombatModule weapon) =>
    [
        new GetCharacterPosition { _character = _enemy, _position = _position },
        new IsInAttackRange { _combatModule = hand, _position = _position },
        new Stay { _movementModule = Movement },
        new LookToCharacter { character = _enemy, movementModule = Movement },
        new Try(new Selector
        {
            new Sequence { new CanAttack { combatModule = weapon }, TakeTurn(hand), new LoseTurn { _weapon = weapon } },
            new Sidle { _movementModule = Movement, _enemy = _enemy, _room = Room, _isForBosses = true },
        }),
    ];

    private KeepOff KeepOff(WeaponCombatModule weapon) => new() { _movementModule = Movement, _enemy = _enemy, _weapon = weapon };

    private Sidle Wait(float room) => new() { _movementModule = Movement, _enemy = _enemy, _room = room };

    private Sequence TakeTurn(WeaponCombatModule weapon) =>
    [
        new CanAttack { combatModule = weapon },
        new IsTurn { _deed = DeedOf(weapon) },
        Strike(weapon),
    ];

    private static IsTurn.Deed DeedOf(WeaponCombatModule weapon) => weapon is RangedWeaponCombatModule ? IsTurn.Deed.Shot : IsTurn.Deed.Blow;

    private Attack Strike(WeaponCombatModule weapon, IsTurn.Deed? next = null) =>
        new() { combatModule = weapon, movementModule = Movement, enemy = _enemy, _abilities = Abilities, _next = next };
}
