/*
 * Fills the details panel of one item from the observable properties of ItemDetailController.
 * Initialize ties each property to a text, an object or an Update method, and from then on data
 * runs one way, from the controller to the widgets. Bonuses, set bonuses and materials go into
 * fixed rows of child controllers through Fill, which hides the spare ones.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using static Quendal.UI.ItemDetailController;

namespace Quendal.UI;

internal sealed class ItemDetailView : BaseView
{
    internal required ItemThumbnailController _thumbnail;
    internal required ItemRarityColor _itemRarityColor;
    internal required LocalizeText _title;
    internal required LocalizeText _description;
    internal required LocalizeText _rarity;
    internal required LocalizeText _weaponType;

    /// <summary>With the parameters "current" and "max".</summary>
    internal required LocalizeText _level;

    /// <summary>With the parameter "value".</summary>
    internal required LocalizeText _levelNonupgradable;

    internal required SceneObject _levelParent;
    internal required SceneObject _levelNonupgradableParent;

    /// <summary>With the parameters "current" and "max".</summary>
    internal required LocalizeText _setPiecesCount;

    internal required SceneObject _propertiesParent;
    internal required ItemPropertyController[] _properties;
    internal required SceneObject _setPropertiesParent;
    internal required ItemPropertyController[] _setProperties;
    internal required SceneObject _upgradesParent;
    internal required UpgradeMaterialController[] _upgrades;

    /// <summary>One for each reason why an item cannot be upgraded.</summary>
    internal required Dictionary<UpgradeInfoType, SceneObject> _notes;

    /// <summary>Gives what holds the panel the colour of the rarity.</summary>
    internal Action<ItemRarity>? _tint;

    [Controller(localTransform: true)] internal ItemDetailController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Item, UpdateThumbnail);
        Bind(_controller.Title, key => _title.LocID = key);
        Bind(_controller.Description, key => _description.LocID = key);
        Bind(_controller.Rarity, UpdateRarity);
        Bind(_controller.WeaponType, UpdateWeaponType);
        Bind(_controller.CurrentLevel, UpdateLevel);
        // Levels count from 0 in the data and from 1 on the screen: a highest level of 24 is shown
        // as 25. UpdateLevel adds the same 1.
        Bind(_controller.MaxLevel, level => _level.SetParam("max", TextFormat.Number(level + 1)));
        // ShowLevel drives two objects, of which at most one is seen: CurrentMax shows the pair of
        // numbers, Current the single one, and any other state hides both.
        Bind(_controller.ShowLevel, state => _levelParent.Active = state == ShowLevelState.CurrentMax);
        Bind(_controller.ShowLevel, state => _levelNonupgradableParent.Active = state == ShowLevelState.Current);
        Bind(_controller.SetPiecesCurrentCount, count => _setPiecesCount.SetParam("current", TextFormat.Number(count)));
        Bind(_controller.SetPiecesMaxCount, count => _setPiecesCount.SetParam("max", TextFormat.Number(count)));
        Bind(_controller.Bonuses, lines => UpdateLines(_propertiesParent, _properties, lines));
        Bind(_controller.SetBonuses, lines => UpdateLines(_setPropertiesParent, _setProperties, lines));
        Bind(_controller.Materials, UpdateMaterials);
        Bind(_controller.UpgradeInfo, UpdateNotes);
    }

    /// <summary>
    /// An empty list hides the parent with all that stands in it. The row does not grow: of 8 lines
    /// for 6 widgets, the last 2 are not shown.
    /// </summary>
    private static void UpdateLines(SceneObject parent, ItemPropertyController[] widgets, List<ItemProperty> lines)
    {
        parent.Active = lines.Count > 0;
        widgets.Fill(lines, (widget, line) => widget.SetData(line));
    }

    private void UpdateThumbnail(BaseItem? item)
    {
        // Without an item the thumbnail keeps what it showed before.
        if (item is null)
            return;
        // The stack is read here and not bound, so it must be set before Item changes; a later
        // change of the stack alone does not reach the thumbnail.
        if (_controller.Stack is { } stack)
            _thumbnail.SetStack(stack);
        else
            _thumbnail.SetData(item);
    }

    private void UpdateRarity(ItemRarity rarity)
    {
        // The key holds the name of the enum member, so Epic gives "rarities/Epic". Renaming a
        // member changes the key that is looked up.
        _rarity.LocID = $"rarities/{rarity}";
        _rarity.Text?.Color = _itemRarityColor.GetColor(rarity);
        _tint?.Invoke(rarity);
    }

    private void UpdateWeaponType(WeaponType type)
    {
        // None hides the text and leaves its old key in place, so no key is ever built from None.
        _weaponType.Object.Active = type != WeaponType.None;
        if (type != WeaponType.None)
            _weaponType.LocID = $"items/{type.ToString().ToLowerInvariant()}";
    }

    private void UpdateLevel(int level)
    {
        // Both texts get the number, whichever is seen, so ShowLevel can switch between them
        // without the level being set again.
        _level.SetParam("current", TextFormat.Number(level + 1));
        _levelNonupgradable.SetParam("value", TextFormat.Number(level + 1));
    }

    private void UpdateMaterials(List<UpgradeMaterialData> materials)
    {
        _upgradesParent.Active = materials.Count > 0;
        _upgrades.Fill(materials, (widget, material) => widget.SetData(material.Item, material.RequiredCount));
    }

    private void UpdateNotes(UpgradeInfoType shown)
    {
        // Shows the note whose key equals the value and hides the others; a value that has no note
        // hides them all.
        foreach (var (type, note) in _notes)
            note.Active = type == shown;
    }
}
