/*
 * Shows one talent in detail: its picture, title and rank, what its ranks give, and a foot where
 * the next rank is sold. Values come from TalentDetailController through the bindings; a click
 * goes back through UpgradeCommand, and its results return by the same bindings. What the foot
 * shows depends on both UpgradeIsAvailable and RequiredSkin, so a change of either runs
 * UpdateFoot, which reads the two afresh.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class TalentDetailView : BaseView
{
    internal required TalentThumbnailController _thumbnail;
    internal required LocalizeText _title;

    /// <summary>With the parameters "current" and "max".</summary>
    internal required LocalizeText _rank;

    internal required SceneObject _allHeroesParent;
    internal required SceneObject _propertiesParent;
    internal required List<HeroTalentPropertyController> _properties;
    internal required SceneObject _upgradeParent;
    internal required List<UpgradeMaterialController> _upgrades;
    internal required SceneObject _buttonsParent;
    internal required PaymentPriceController _paymentPriceController;
    internal required SceneObject _requiredSkinParent;
    internal required HeroSkinListItemController _requiredHeroSkin;

    /// <summary>Stands in the place of the buttons and says why no rank is on sale, unless a skin is the reason.</summary>
    internal required LocalizeText _notOnSale;

    /// <summary>The button that leads to another talent which can grow.</summary>
    internal required SceneObject _next;

    [Controller(localTransform: true)] internal TalentDetailController _controller = null!;

    public void UI_UpgradeClick() => _controller.UpgradeCommand();

    protected override void Initialize()
    {
        Bind(_controller.Talent, _thumbnail.SetData);
        Bind(_controller.Title, key => _title.LocID = key);
        // Ranks count from 0, with -1 for a talent not learnt: such a talent with a MaxLevel of 4
        // reads 0 of 5.
        Bind(_controller.CurrentRank, rank => _rank.SetParam("current", TextFormat.Number(rank + 1)));
        Bind(_controller.MaxRank, rank => _rank.SetParam("max", TextFormat.Number(rank + 1)));
        Bind(_controller.AllHeroesBonus, isShared => _allHeroesParent.Active = isShared);
        Bind(_controller.Bonuses, UpdateBonuses);
        // The controller empties and refills the same list and then calls NotifyChange, so the
        // list should not be kept here as a snapshot.
        Bind(_controller.UpgradeMaterials, UpdateUpgradeMaterials);
        // This marks only the price. The buttons follow UpgradeIsAvailable, so a click without
        // enough resources still reaches the controller, which answers with a message.
        Bind(_controller.ShowCanUpgrade, canUpgrade => _paymentPriceController.IsPaymentAvailable = canUpgrade);
        Bind(_controller.UpgradeIsAvailable, _ => UpdateFoot());
        Bind(_controller.UpgradePrice, _paymentPriceController.SetPayment);
        Bind(_controller.RequiredSkin, _ => UpdateFoot());
        Bind(_controller.Next, talent => _next.Active = talent is not null);
    }

    private void UpdateBonuses(List<HeroTalentPropertyData> lines)
    {
        _propertiesParent.Active = lines.Count > 0;
        _properties.Fill(lines, (widget, line) => widget.SetData(line));
    }

    private void UpdateUpgradeMaterials(List<UpgradeMaterialData> materials)
    {
        _upgradeParent.Active = materials.Count > 0;
        _upgrades.Fill(materials, (widget, material) => widget.SetData(material.Item, material.RequiredCount));
    }

    private void UpdateFoot()
    {
        var (isOnSale, skin) = (_controller.UpgradeIsAvailable.Value, _controller.RequiredSkin.Value);
        _buttonsParent.Active = isOnSale;
        _requiredSkinParent.Active = skin is not null;
        _notOnSale.Object.Active = !isOnSale && skin is null;
        if (skin is not null)
            _requiredHeroSkin.SetSkin(skin);
        // The parts above are switched even without a talent; only the text below needs one.
        if (_controller.Talent.Value is not { } talent)
            return;
        // Below the highest rank the text is about the hero's level, at the highest it says so.
        // RequiredLevel counts from 0, so 9 is written as 10.
        _notOnSale.LocID = talent.CurrentLevel.Value < talent.MaxLevel ? "ui/hero_required_level" : "ui/max_rank";
        _notOnSale.SetParam("level", TextFormat.Number(talent.RequiredLevel + 1));
    }
}
