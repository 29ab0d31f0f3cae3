/*
 * Lays out the level-up window: the hero's preview and talents, the cost of his next level, or the
 * reason why there is none to buy. The controller works out every state, and the bindings only
 * carry it to the widgets. A click runs the controller's upgrade, whose refresh comes back through
 * the same bindings.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class HeroDetailView : BaseView
{
    internal required HeroPreviewController _preview;
    internal required SceneObject _levelUpSection;

    /// <summary>Stands in the section's place at the highest level.</summary>
    internal required SceneObject _maxLevelReached;

    internal required SceneObject _materialsParent;
    internal required List<UpgradeMaterialController> _materials;

    /// <summary>Shown while other heroes wait for the same material.</summary>
    internal required SceneObject _othersNeedThem;

    internal required PaymentPriceController _paymentPriceController;

    /// <summary>With the parameter "level".</summary>
    internal required LocalizeText _requiredLevel;

    internal required SceneObject _requiredLevelParent;
    internal required TalentTreeController _talentTree;

    [Controller(localTransform: true)] internal HeroDetailController _controller = null!;

    public void UI_UpgradeClick() => _controller.UpgradeCommand();

    protected override void Initialize()
    {
        Bind(_controller.Hero, _preview.SetHero);
        // The controller clears and refills one list object and then announces it, so the list
        // must not be kept here as a snapshot.
        Bind(_controller.Materials, UpdateUpgradeMaterials);
        Bind(_controller.OthersNeedThem, areNeeded => _othersNeedThem.Active = areNeeded);
        // True says nothing about the coins: a click can still end in the controller's message
        // about missing resources.
        Bind(_controller.ShowCanUpgrade, canUpgrade => _paymentPriceController.IsPaymentAvailable = canUpgrade);
        Bind(_controller.UpgradePrice, _paymentPriceController.SetProductPayment);
        // The price is hidden while the hero has caught up with the account; the required level is
        // shown instead, as the two flags are opposites.
        Bind(_controller.UpgradeIsAvailable, isAvailable => _paymentPriceController.Object.Active = isAvailable);
        // With a highest hero level of 4, counted from 0, the controller gives 5 and the text says
        // 6.
        Bind(_controller.RequiredLevel, level => _requiredLevel.SetParam("level", TextFormat.Number(level + 1)));
        Bind(_controller.ShowRequiredLevel, show => _requiredLevelParent.Active = show);
        Bind(_controller.TalentTree, _talentTree.SetData);
        // Both are set from one flag, so the section and its replacement are not shown together.
        Bind(_controller.ShowLevelUpSection, show => (_levelUpSection.Active, _maxLevelReached.Active) = (show, !show));
    }

    private void UpdateUpgradeMaterials(List<UpgradeMaterialData> materials)
    {
        // The parent goes too when a level costs nothing but its price, so no empty frame remains.
        _materialsParent.Active = materials.Count > 0;
        _materials.Fill(materials, (widget, material) => widget.SetData(material.Item, material.RequiredCount));
    }
}
