using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class PerkDetailView : BaseView
{
    internal required PerkThumbnailController _thumbnail;
    internal required LocalizeText _title;

    /// <summary>With the parameters "current" and "max".</summary>
    internal required LocalizeText _rank;

    internal required SceneObject _propertiesParent;
    internal required List<PerkPropertyController> _properties;
    internal required SceneObject _buttonsParent;
    internal required PaymentPriceController _paymentPriceController;

    /// <summary>Stands in the place of the buttons and says why no rank is on sale.</summary>
    internal required LocalizeText _notOnSale;

    /// <summary>The button that leads to another perk which can be raised.</summary>
    internal required SceneObject _next;

    /// <summary>Called with each perk that the window shows.</summary>
    internal Action<Perk>? _presented;

    /// <summary>For a window that is as high as its lines; null for one that scrolls them.</summary>
    internal ContentSizeFitterEx? _sizeFitter;

    [Controller(localTransform: true)] internal PerkDetailController _controller = null!;

    public void UI_UpgradeClick() => _controller.UpgradeCommand();

    protected override void Initialize()
    {
        Bind(_controller.Perk, UpdateThumbnail);
        Bind(_controller.Title, key => _title.LocID = key);
        Bind(_controller.CurrentRank, rank => _rank.SetParam("current", TextFormat.Number(rank + 1)));
        Bind(_controller.MaxRank, rank => _rank.SetParam("max", TextFormat.Number(rank + 1)));
        Bind(_controller.Bonuses, UpdateBonuses);
        Bind(_controller.UpgradeIsAvailable, UpdateUpgradeIsAvailable);
        Bind(_controller.UpgradePrice, _paymentPriceController.SetPayment);
        Bind(_controller.Next, perk => _next.Active = perk is not null);
    }

    private void UpdateThumbnail(Perk? perk)
    {
        _thumbnail.SetData(perk);
        if (perk is not null)
            _presented?.Invoke(perk);
    }

    private void UpdateBonuses(List<PerkPropertyData> lines)
    {
        _propertiesParent.Active = lines.Count > 0;
        _properties.Fill(lines, (widget, line) => widget.SetData(line));
        if (_sizeFitter is not null && Object.ActiveInScene)
            this.DelayedAction(0.02f, UpdateHeight); // wait until the lines have laid out their new texts
    }

    private void UpdateHeight() => _sizeFitter?.Rebuild();

    private void UpdateUpgradeIsAvailable(bool isAvailable)
    {
        _buttonsParent.Active = isAvailable;
        _notOnSale.Object.Active = !isAvailable;
        if (_controller.Perk.Value is not { } perk)
            return;
        var isBegun = perk.CurrentLevel.Value >= 0;
        _notOnSale.LocID = perk.CurrentLevel.Value >= perk.MaxLevel ? "ui/max_rank" : isBegun ? "ui/next_rank_level" : "ui/required_level";
        _notOnSale.SetParam("level", TextFormat.Number(perk.GetNextLevelData().RequiredLevel));
    }
}
