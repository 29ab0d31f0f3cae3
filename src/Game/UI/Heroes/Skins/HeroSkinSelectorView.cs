/*
 * Connects the list widget with the controller of a hero's skins: skins and selection flow to the
 * list, and a chosen index flows back through SelectSkinCommand.
 */
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

internal sealed class HeroSkinSelectorView : BaseView
{
    internal required ListController _listController;

    [Controller(localTransform: true)] internal HeroSkinSelectorController _controller = null!;

    protected override void Initialize()
    {
        // Both commands are in place before the skins are bound, so the list has them when its
        // items arrive.
        _listController.ListItemInitializeCommand = item => item.Object.Get<HeroSkinListItemController>()!.SetSkin(SkinOf(item));
        _listController.OnItemSelectedCommand = _controller.SelectSkinCommand;
        Bind(_controller.Skins, UpdateSkins);
        Bind(_controller.SelectedIndex, _listController.SelectedIndex.SetValueLaudly);
    }

    /// <summary>
    /// Valid only while an item's index counts hidden skins too.
    /// </summary>
    private HeroSkin SkinOf(ListItemController item) => _controller.Skins.Value[item.Index];

    private void UpdateSkins(List<HeroSkin> skins)
    {
        _listController.Items.Value = skins;
        _listController.ApplyFilter(item => SkinOf(item).VisibleInUI);
    }
}
