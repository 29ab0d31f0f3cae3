using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>Strikes whoever comes into the trigger on its own object, until the room is cleared.</summary>
internal class TrapTriggerModule : BaseTrapModule
{
    internal List<string> _targetTags = [];

    /// <summary>Creatures that do not know of the hero yet are left alone, or those that wait beside a trap would be gone before he comes.</summary>
    internal bool _sparesUnaware;

    /// <summary>It has met the hero while nothing could hurt him. If he is still there after that, it does.</summary>
    private PlayerCharacter? _spared;

    private BaseCombatModule? _combatModule;
    private bool _canTrigger = true;

    public override void Initialize()
    {
        base.Initialize();
        _combatModule = Controller.GetModule<BaseCombatModule>();
    }

    public void HandleTarget(IHitable target)
    {
        if (_canTrigger && _combatModule is { } combat && combat.CanAttack(target))
            combat.Attack(target);
    }

    protected override void HandleRoomCleared() => _canTrigger = false;

    protected override void WhenEntered(Collider collider)
    {
        if (!_targetTags.Contains(collider.Object.Tag) || collider.Object.Get<IHitable>() is not { } target || (_sparesUnaware && IsUnaware(target)))
            return;
        if (target is PlayerCharacter hero && IsSpared(hero))
            _spared = hero;
        else
            HandleTarget(target);
    }

    protected override void WhileInside(Collider collider)
    {
        if (_spared is not { } hero || collider.Object != hero.Object || IsSpared(hero))
            return;
        _spared = null;
        HandleTarget(hero);
    }

    protected override void WhenLeft(Collider collider)
    {
        if (collider.Object == _spared?.Object)
            _spared = null;
    }

    private static bool IsSpared(PlayerCharacter hero) => hero.Controller.GetModule<AttributesModule>() is { IsSpared: true };

    private static bool IsUnaware(IHitable target) =>
        target is EnemyCharacter creature && creature.Controller.GetModule<BaseEnemyModule>() is { Enemy: null };
}
