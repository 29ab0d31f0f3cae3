/*
 * Turns a per-hundred promise bonus into a real one according to the skull count. It is
 * recalculated from two sides: Follow reports changes of the promise, and the bag reports changes
 * of the count.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Abilities;

/// <summary>Bonuses that grow with every full hundred of skulls in the bag.</summary>
internal sealed class BonusesBasedOnProductCountModule : BaseModule
{
    private const int Step = 100;

    /// <summary>Pairs of the bonus that holds the gain for each hundred and the bonus that it raises.</summary>
    private static readonly (BonusType Promise, BonusType Gives)[] BySkulls =
    [
        (BonusType.DamagePercentBasedOnCurrentSkullsCount, BonusType.DamagePercent),
        (BonusType.DamageReductionPerSkullsCount, BonusType.DamageReduction),
    ];

    [Inject] internal DungeonInventory? _dungeonInventory;
    [Inject] internal BonusesModule _bonuses = null!;

    public override void InitializeDependencies()
    {
        base.InitializeDependencies();
        if (_dungeonInventory is not { } bag)
            return;
        // The follower ignores the change it is passed and sums anew. Apply must not alter the
        // promise itself, or Follow would call it again without end.
        foreach (var (promise, gives) in BySkulls)
            _bonuses.Follow(promise, _ => Apply(promise, gives, bag.CommonProductCount(ProductID.Skull)));
        Listen(bag, HandleCountChanged, (it, h) => it.OnChanged += h, (it, h) => it.OnChanged -= h);
    }

    private void HandleCountChanged(int productID, int count)
    {
        if (productID != ProductID.Skull)
            return;
        foreach (var (promise, gives) in BySkulls)
            if (_bonuses.GetBonusValue(promise) != 0)
                Apply(promise, gives, count);
    }

    /// <summary>
    /// Integer division drops the rest: 250 skulls with a promise of 0.05 give 2 * 0.05 = 0.1, and
    /// 99 give 0.
    /// </summary>
    private void Apply(BonusType promise, BonusType gives, int skulls) =>
        _bonuses.AddMod($"{promise}", gives, skulls / Step * _bonuses.GetBonusValue(promise), adventureOnly: true);
}
