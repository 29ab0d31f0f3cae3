using Quendal.Abilities;
using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>Strikes whoever comes into the trigger on its own object, until the room is cleared.</summary>
internal class TrapTriggerModule : BaseTrapModule
{
    internal List<string> _targetTags = [];

    /// <summary>Creatures that do not know of the hero yet are left alone, or those that wait beside a trap would be gone before he comes.</summary>
    internal bool _sparesUnaware;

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
        if (_targetTags.Contains(collider.Object.Tag) && collider.Object.Get<IHitable>() is { } target && !(_sparesUnaware && IsUnaware(target)))
            HandleTarget(target);
    }

    private static bool IsUnaware(IHitable target) =>
        target is EnemyCharacter creature && creature.Controller.GetModule<BaseEnemyModule>() is { Enemy: null };
}
