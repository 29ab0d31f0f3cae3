using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>
/// Pulls collectibles to the hero: in a fight only skulls and what is of use there and near, when the room is cleared all but the healing that nobody needs.
/// What he has fought for is his: it comes to him also when he falls, and when he leaves he gets what is left, with the loot that creatures had not dropped
/// yet.
/// </summary>
internal sealed class CollectItemsModule : BaseModule
{
    [Inject] internal DungeonInventory? _inventory;
    [Inject] internal BonusesModule? _bonusModule;
    [Inject] internal MapEnemiesModule? _mapEnemiesModule;

    /// <summary>Units a second.</summary>
    internal float _translationSpeed = 14;

    internal float _collectRadius = 0.5f, _attractRadius = 2;

    private readonly List<CollectibleMapObject> _collectibles = [];
    private readonly List<LootModule> _lootModules = [];
    private Character _character = null!;
    private AttributesModule? _attributes;
    private bool _collectingPhaseInitiated, _onItemsCollectedInvoked;

    static CollectItemsModule() => Statics.OnReset(() => OnItemsCollected = null);

    /// <summary>Raised once a room, when it is cleared and everything is collected.</summary>
    public static event Action? OnItemsCollected;

    /// <summary>Nothing that he could use lies about or is still being dropped.</summary>
    public bool HasAll => _lootModules.Count == 0 && _collectibles.TrueForAll(find => find.IsCollected || !find.IsOfUseTo(_character));

    public float GetAttractRadius => _attractRadius + (_bonusModule?.GetBonusValue(BonusType.CollectItemRadiusIncrement) ?? 0);

    public override void Initialize()
    {
        base.Initialize();
        _character = Controller.Object.Get<Character>()!;
        _attributes = Controller.GetModule<AttributesModule>();
        Listen(HandleRoomCleared, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
        Listen(HandleRoomFinished, h => MapEventsModule.OnRoomFinished += h, h => MapEventsModule.OnRoomFinished -= h);
        Listen(_collectibles.Add, h => CollectibleMapObject.OnCreated += h, h => CollectibleMapObject.OnCreated -= h);
        Listen(Forget, h => CollectibleMapObject.OnDestroyed += h, h => CollectibleMapObject.OnDestroyed -= h);
        Listen(_lootModules.Add, h => LootModule.OnDropStarted += h, h => LootModule.OnDropStarted -= h);
        Listen(HandleDropFinished, h => LootModule.OnDropFinished += h, h => LootModule.OnDropFinished -= h);
    }

    /// <summary>The run ends here: whatever belongs into the bag is in it now.</summary>
    public void CollectTreasure() => CollectNow(find => find.IsTreasure);

    protected override void EachFrame()
    {
        if (_collectingPhaseInitiated && !_collectibles.Exists(find => find.IsOfUseTo(_character)) && !_onItemsCollectedInvoked)
        {
            _onItemsCollectedInvoked = true;
            OnItemsCollected?.Invoke();
        }

        // backwards: collected ones leave the list meanwhile
        for (var i = _collectibles.Count - 1; i >= 0; i--)
        {
            var find = _collectibles[i];
            find.IsInFight = !_collectingPhaseInitiated;
            find.IsAside = find.IsInFight && (find.IsTreasure || !find.IsOfUseTo(_character));
            if (AttractedFrom(find) is { } radius)
                CollectOrAttract(find, radius, ignoreTimeout: !_collectingPhaseInitiated);
            else if (find is HealingPotionMapObject { IsInFight: true } && _attributes is { Hits.IsFull: false } && IsNear(find))
                RunScreens.Get<CaptionController>()?.Tell("combat/potion_waits", CaptionWeight.Aside);
        }
    }

    /// <summary>How near it must be to come to him now; null if it stays where it is.</summary>
    private float? AttractedFrom(CollectibleMapObject find)
    {
        if (!find.IsOfUseTo(_character))
            return null;
        if (_collectingPhaseInitiated || (find.IsTreasure && (find._comesByItself || _attributes is { IsAlive: false })))
            return float.MaxValue;
        if (!find.CollectImmediatelly)
            return null;
        return _mapEnemiesModule?.WaveEnemySpawner is { IsResting: true } && find is not HealingPotionMapObject ? float.MaxValue : GetAttractRadius;
    }

    private bool IsNear(CollectibleMapObject find) => Vector3.Distance(find.Object.Position, _character.Object.Position) < _attractRadius;

    private void CollectOrAttract(CollectibleMapObject find, float radius, bool ignoreTimeout)
    {
        var distance = Vector3.Distance(find.Object.Position, _character.Object.Position);
        if (distance >= _collectRadius)
        {
            if (distance < radius)
                find.AttractTo(_character.Object, _translationSpeed, ignoreTimeout);
        }
        else if (find.CanCollect(_character))
        {
            find.Collect(_character);
        }
    }

    private void HandleRoomCleared() => (_collectingPhaseInitiated, _onItemsCollectedInvoked) = (true, false);

    private void HandleRoomFinished()
    {
        _collectingPhaseInitiated = _onItemsCollectedInvoked = false;
        CollectNow(_ => true);
    }

    private void CollectNow(Predicate<CollectibleMapObject> isMeant)
    {
        // whoever falls with a boss does not see his chest open
        foreach (var prize in World.All<LootModule>().Where(loot => loot is { IsPrize: true, IsTaken: false }))
            prize.DropLoot();
        for (var i = _collectibles.Count - 1; i >= 0; i--)
        {
            var find = _collectibles[i];
            if (!isMeant(find) || (find.IsDropped && !find.CanCollect(_character)))
                continue;
            if (find.IsOfUseTo(_character))
                find.Collect(_character, skipEffects: true);
            else
                find.ReturnToPoolAction?.Invoke();
        }

        foreach (var loot in _lootModules.ToArray())
            loot.StopDroppingLoot();
        _lootModules.Clear();
    }

    private void HandleDropFinished(LootModule loot)
    {
        _lootModules.Remove(loot);
        // a chest may still be dropping loot when the scene ends and the inventory is gone
        if (!loot.LootList.AnyLoot || !Workflow.IsCreated)
            return;
        _inventory?.Put(loot.LootList.GetAll(), ignoreAnalytics: false);
        loot.LootList.Clear();
    }

    private void Forget(CollectibleMapObject find) => _collectibles.Remove(find);
}
