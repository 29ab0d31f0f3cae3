using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The place of a perk's card; it knows whether the next rank can be bought.</summary>
internal sealed class PerkSlotController : BaseController
{
    [Inject] internal PlayerPerksService _service = null!;

    public ObservableProperty<Perk?> Perk { get; } = new();
    public ObservableProperty<bool> LevelUpShowed { get; } = new();

    /// <summary>Of the next rank; null while it is not on sale.</summary>
    public ObservableProperty<ProductStack?> Price { get; } = new();

    /// <param name="levelBonus">Has no effect on the card.</param>
    public void SetData(Perk? perk, int levelBonus = 0)
    {
        Preinitialize();
        Perk.Value = perk;
        Refresh();
    }

    protected override void Initialize() => Listen(Refresh, h => _service.OnChanged += h, h => _service.OnChanged -= h);

    private void Refresh()
    {
        var onSale = Perk.Value is { } perk && _service.UpgradeIsAvailable(perk) ? perk : null;
        Price.Value = _service.GetUpgradeCosts(onSale).FirstOrDefault();
        LevelUpShowed.Value = onSale is not null && _service.CanUpgrade(onSale);
    }
}
