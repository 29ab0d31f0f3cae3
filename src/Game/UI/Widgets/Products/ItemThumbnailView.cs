/*
 * Draws what the thumbnail controller publishes: each property is bound once in Initialize to an
 * optional widget, so a layout may leave out what it does not need. Texts and pictures are written
 * directly, while most of the Show flags switch a parent object on or off. The two workbench flags
 * are combined first, because one overrides the other. Clicks go back through the controller's
 * command.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class ItemThumbnailView : BaseView
{
    internal Image? _icon, _typeIcon;

    /// <summary>Colours the frame.</summary>
    internal Action<ItemRarity>? _rarity;

    internal LocalizeText? _title, _description;
    internal Label? _level, _count, _maxCount;

    /// <summary>Shown only for a range: what surrounds its upper end.</summary>
    internal List<SceneObject> _maxCountParents = [];

    internal SceneObject? _countParent, _levelParent, _itemTypeParent, _levelUpParent, _equipedParent, _checkParent, _invalidParent;

    internal ItemBadgeController? _badge;

    [Controller(localTransform: true)] internal ItemThumbnailController _controller = null!;

    /// <summary>
    /// Reads the command at the click, so one assigned after Initialize still takes effect.
    /// </summary>
    public void UI_Click() => _controller.ClickCommand?.Invoke();

    protected override void Initialize()
    {
        Bind(_controller.Icon, picture => _icon?.Sprite = picture);
        Bind(_controller.TypeIcon, picture => _typeIcon?.Sprite = picture);
        Bind(_controller.Title, key => _title?.LocID = key);
        Bind(_controller.Description, key => _description?.LocID = key);
        // Levels count from 0: a stored 4 is shown as 5.
        Bind(_controller.Level, level => _level?.Text = TextFormat.Number(level + 1));
        Bind(_controller.Count, count => _count?.Text = TextFormat.Number(count));
        Bind(_controller.MaxCount, count => _maxCount?.Text = TextFormat.Number(count));
        Bind(_controller.Rarity, rarity => _rarity?.Invoke(rarity));
        // Off when both ends are equal: a count of 3 to 3 shows one number, 3 to 8 shows both.
        Bind(_controller.ShowMaxCount, show => _maxCountParents.ForEach(part => part.Active = show));
        Bind(_controller.Badge, state => _badge?.State.Value = state);
        Switch(_controller.ShowCount, _countParent);
        Switch(_controller.ShowLevel, _levelParent);
        Switch(_controller.ShowItemType, _itemTypeParent);
        Switch(_controller.ShowLevelUp, _levelUpParent);
        Switch(_controller.ShowEquiped, _equipedParent);
        // Both flags lead to the same method, as a change of either can alter the invalid mark.
        Bind(_controller.ShowCheck, _ => UpdateWorkbenchMarks());
        Bind(_controller.ShowInvalid, _ => UpdateWorkbenchMarks());
    }

    /// <summary>An item on the workbench cannot be added again, but must not be greyed like an unsuitable one.</summary>
    private void UpdateWorkbenchMarks()
    {
        _checkParent?.Active = _controller.ShowCheck.Value;
        // With both flags true only the check shows; the invalid mark returns once the check goes.
        _invalidParent?.Active = _controller.ShowInvalid.Value && !_controller.ShowCheck.Value;
    }

    private void Switch(ObservableProperty<bool> show, SceneObject? part)
    {
        // A part that the layout lacks gets no binding at all.
        if (part is not null)
            Bind(show, on => part.Active = on);
    }
}
