using Quendal.Characters;
using Quendal.Characters.Tasks;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The hero's behaviour tree. He fights by himself as soon as he stands still: nearby enemies first, then whatever can be used or broken.</summary>
internal sealed class HeroMind
{
    private readonly SharedVariable<Character> _enemy = new();
    private readonly SharedVariable<MapObject> _thing = new();
    private readonly SharedVariable<Vector3> _position = new();

    public required BaseEnemyModule Eyes { get; init; }
    public required BaseMapObjectModule Things { get; init; }
    public required MovementModule Movement { get; init; }
    public required UserModule Hands { get; init; }
    public required WeaponCombatModule Blade { get; init; }
    public required WeaponCombatModule Bow { get; init; }
    public required ChargeAttackModule Charge { get; init; }
    public required ChargeAimModule Aim { get; init; }

    public BehaviourTree Tree() => new()
    {
        Enabled = false,
        Root = new While(new Not(new IsRunning { movementModule = Movement }), new Sequence
        {
            new GetEnemy { _enemyModule = Eyes, _enemy = _enemy },
            new GetMapObject { _mapObjectModule = Things, _mapObject = _thing },
            new Selector { LooseCharge(), Fight(), UseThing() },
        }),
    };

    /// <summary>It flies where it was aimed, whoever stands there or nearer, and he does nothing else before.</summary>
    private Sequence LooseCharge() =>
    [
        new AimCharge { _charge = Charge, _aim = Aim, _position = _position },
        new LookToPosition { _position = _position, _movementModule = Movement, _instantRotation = true },
        new Try(new Attack { combatModule = Bow }),
    ];

    /// <summary>
    /// Shots leave where the hero looks, so he turns until he has the target before him, and snaps to it: to follow whoever runs round him would cost shots.
    /// </summary>
    private Sequence Fight() =>
    [
        new LookToCharacter { character = _enemy, movementModule = Movement, _weapon = Bow, _facing = 0 },
        new LookToCharacter { character = _enemy, movementModule = Movement, instantRotation = true, _weapon = Bow },
        new Try(new Selector
        {
            new Attack { combatModule = Blade, movementModule = Movement, enemy = _enemy },
            new Attack { combatModule = Bow, movementModule = Movement, enemy = _enemy },
        }),
    ];

    private Sequence UseThing() =>
    [
        new GetMapObjectPosition { _mapObject = _thing, _position = _position },
        new LookToPosition { _position = _position, _movementModule = Movement, _instantRotation = true },
        new Selector
        {
            new UseMapObject { userModule = Hands, mapObject = _thing },
            new Attack { combatModule = Blade, mapObject = _thing },
            new Attack { combatModule = Bow, mapObject = _thing },
        },
    ];
}
