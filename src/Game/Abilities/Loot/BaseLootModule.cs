using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Abilities;

/// <summary>
/// Rolls a list of products by its seed when its carrier dies, and hands them out one after the other: into the bag of the run, or as things that fly
/// out and land around the body.
/// </summary>
internal abstract class BaseLootModule : BaseModule
{
    private const float Reach = 5;

    [Inject] internal GameDesignDatabase? _gdd;
    [Inject] internal CollectibleMapObjectFactory? _collectiblesFactory;
    [Inject] internal DropBoostService? _dropBoostService;
    [Inject] internal GearAdviser? _adviser;
    [Inject] internal MapDataModule? _mapDataModule;
    [Inject] internal DungeonInventory? _inventory;
    [Inject(DIConstants.Player)] internal BonusesModule? _playerBonuses;

    /// <summary>Seconds before the first product.</summary>
    internal float _delay;

    private MovementModule? _movement;
    private Routine? _dropRoutine;

    public float Delay => _delay;
    public float MinDropRange { get; set; }
    public float MaxDropRange { get; set; } = 1.5f;
    public int Seed { get; set; }

    /// <summary>What is still to be handed out.</summary>
    public LootList LootList { get; } = new();

    protected bool InSurvivorDungeon => _mapDataModule?.CurrentDungeon is { Survivor: true };

    /// <summary>Loot flies out at chest height.</summary>
    protected Vector3 DropFrom => Place + Vector3.UnitY;

    private Vector3 Place => (_movement?.Object ?? Object).Position;

    public override void Initialize()
    {
        base.Initialize();
        _movement = Controller.GetModule<MovementModule>();
        if (Controller.GetModule<AttributesModule>() is not { } attributes)
            return;
        if (Controller.GetModule<ReviveModule>() is { } revive)
            Listen(revive, DropLoot, (it, h) => it.OnNotRevived += h, (it, h) => it.OnNotRevived -= h);
        else
            Listen(attributes, DropLoot, (it, h) => it.OnDeath += h, (it, h) => it.OnDeath -= h);
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        StopDroppingLoot();
    }

    public abstract void DropLoot();

    /// <summary>The same seed, bonuses and chances give the same products.</summary>
    public abstract LootList PrepareLootList(LootList lootList);

    /// <summary>What was not handed out yet stays in the list.</summary>
    public void StopDroppingLoot()
    {
        if (_dropRoutine is null)
            return;
        _dropRoutine.Stop();
        Finish();
    }

    /// <summary>
    /// Experience, and nearly everything in survivor mode, goes straight into the inventory. What helps in the fight does not: it would be lost there.
    /// </summary>
    protected bool PutToInventory(ProductStack stack) =>
        stack.ProductID == ProductID.XPDungeon || (InSurvivorDungeon && stack.ProductID is not (ProductID.XPSurvivor or ProductID.HealPotion));

    protected void StartDropping()
    {
        var routine = Run(IE_Drop(DropFrom));
        _dropRoutine = routine.IsRunning ? routine : null;
    }

    protected float Bonus(BonusType type) => _playerBonuses?.GetBonusValue(type) ?? 0;

    /// <param name="isPrize">Its pieces fit the hero.</param>
    protected void Roll(int packID, LootList loot, float? lerpValue, bool isPrize = false)
    {
        if (_gdd?.ProductPacks.GetValueOrDefault(packID) is not { } pack)
            return;
        var context = isPrize ? LootContext.Current with { Adviser = _adviser, IsPrize = true } : null;
        // a new player's luck has a chance of its own, less than the certain one of a prize
        foreach (var stack in pack.GenerateDrop(lerpValue, isPrize ? null : _dropBoostService, context: context))
            loot.Add(stack, _gdd.Products[stack.ProductID].IsStackable);
    }

    protected virtual bool CanDrop(ProductStack stack) => true;

    /// <summary>Takes the stack out of the list and lets it fall, in one piece or several.</summary>
    protected virtual IEnumerator HandOut(Vector3 from, ProductStack stack, LootList loot)
    {
        loot.Remove(stack);
        Drop<InventoryItemMapObject>(from)?.SetStack(stack);
        yield return ShortWait();
    }

    protected abstract void RaiseFinished();

    protected T? Drop<T>(Vector3 from) where T : CollectibleMapObject
    {
        var pickup = _collectiblesFactory?.Create<T>(LandingPoint());
        pickup?.Drop(from);
        return pickup;
    }

    protected static After ShortWait() => After.Seconds(Dice.Rules.Float(0.02f, 0.1f));

    private IEnumerator IE_Drop(Vector3 from)
    {
        if (_delay > 0)
            yield return After.Seconds(_delay);
        while (LootList.GetNext() is { } next)
        {
            if (next.Count <= 0 || !CanDrop(next))
            {
                LootList.Remove(next);
            }
            else if (PutToInventory(next))
            {
                LootList.Remove(next);
                _inventory?.Put(next, ignoreAnalytics: true);
            }
            else
            {
                yield return HandOut(from, next, LootList);
            }
        }

        Finish();
    }

    private void Finish()
    {
        _dropRoutine = null;
        RaiseFinished();
    }

    private Vector3 LandingPoint()
    {
        var aside = Dice.Rules.InDisc() * Dice.Rules.Float(MinDropRange, MaxDropRange);
        var wished = Place + new Vector3(aside.X, 0, aside.Y);
        return Ground.Nearest(wished, Reach, out var free) ? free : wished;
    }
}
