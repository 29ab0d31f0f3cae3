/*
 * Joins the list of heroes with the preview, the description and the select button. A click on a
 * card goes to the controller, which sets the previewed hero, his index and his lock, and the
 * bindings bring these back to the widgets. Looking at a hero therefore changes only this window,
 * while the select button sends a separate command.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class HeroesView : BaseView
{
    internal required ListController _listController;
    internal HeroPreviewController? _preview;
    internal HeroDescriptionController? _description;
    internal List<SceneObject> _lockedTargets = [];
    internal List<SceneObject> _unlockedTargets = [];
    internal Button? _selectButton;

    /// <summary>The words on the select button.</summary>
    internal LocalizeText? _selectText;

    [Controller(localTransform: true)] internal HeroesController _controller = null!;

    public void UI_SelectClick() => _controller.OnSelectCommand();

    public void UI_UpgradeClick() => _controller.OnUpgradeCommand();

    protected override void Initialize()
    {
        // Set before the items, since the list needs it to fill its cards. An item's index is also
        // the hero's index, because the list gets Heroes itself, and each card's object must carry
        // a HeroListItemController.
        _listController.ListItemInitializeCommand = item => item.Object.Get<HeroListItemController>()!.SetHero(_controller.Heroes.Value[item.Index]);
        _listController.OnItemSelectedCommand = _controller.OnHeroSelectedCommand;
        Bind(_controller.Heroes, heroes => _listController.Items.Value = heroes);
        Bind(_controller.SelectedIndex, _listController.SelectedIndex.SetValueLaudly);
        Bind(_controller.Hero, UpdateHero);
        Bind(_controller.Locked, UpdateLocked);
        Bind(_controller.CanSelect, UpdateCanSelect);
    }

    private void UpdateHero(Hero? hero)
    {
        // The preview takes null and keeps its last hero; the description reads the hero's data at
        // once, so it is called only with one.
        _preview?.SetHero(hero);
        if (hero is not null)
            _description?.SetHero(hero);
    }

    /// <summary>
    /// The two groups always get opposite states; either may be empty.
    /// </summary>
    private void UpdateLocked(bool isLocked)
    {
        _lockedTargets.ForEach(target => target.Active = isLocked);
        _unlockedTargets.ForEach(target => target.Active = !isLocked);
    }

    /// <summary>
    /// The controller works this out again when the selected hero, the previewed hero or his lock
    /// changes, so the button needs no check of its own.
    /// </summary>
    private void UpdateCanSelect(bool canSelect)
    {
        _selectButton?.Interactable = canSelect;
        _selectText?.LocID = canSelect ? "ui/select" : "ui/selected";
    }
}
