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

    private readonly Dictionary<BonusType, float> _promised = [];

    public override void InitializeDependencies()
    {
        base.InitializeDependencies();
        if (_dungeonInventory is not { } bag)
            return;
        foreach (var (promise, _) in BySkulls)
            _promised[promise] = _bonuses.GetBonusValue(promise);
        Apply(bag.CommonProductCount(ProductID.Skull));
        Listen(HandleCountChanged, h => bag.OnChanged += h, h => bag.OnChanged -= h);
        Listen(HandleBonusChanged, h => _bonuses.OnBonusChanged += h, h => _bonuses.OnBonusChanged -= h);
    }

    private void HandleCountChanged(int productID, int count)
    {
        if (productID == ProductID.Skull)
            Apply(count);
    }

    private void HandleBonusChanged(BonusType bonus, float change)
    {
        if (!_promised.ContainsKey(bonus))
            return;
        _promised[bonus] += change;
        Apply(_dungeonInventory!.CommonProductCount(ProductID.Skull));
    }

    private void Apply(int skulls)
    {
        foreach (var (promise, gives) in BySkulls)
            _bonuses.AddMod($"{promise}", gives, skulls / Step * _promised[promise], adventureOnly: true);
    }
}
