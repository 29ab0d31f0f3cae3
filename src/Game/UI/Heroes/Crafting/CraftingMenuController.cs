/*
 * Opens the window of the chosen workbench, and answers for trades that have none. A category from
 * the view is turned into a window by HandleCategoryClick, and the window manager opens it without
 * closing the workshop.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The workshop: each workbench opens on top of it.</summary>
internal sealed class CraftingMenuController : BaseController
{
    /// <summary>Counted from 1, as shown to players.</summary>
    private const int LevelOfUnbuiltTrades = 60;

    [Inject] internal WindowManager _windowManager = null!;
    [Controller] internal InfoMessageController _infoMessageController = null!;

    public enum Categories { Dismantle, Fuse, Craft, Alchemy, Cooking }

    public Action<Categories> MenuCategoriesClickedCommand => HandleCategoryClick;

    /// <summary>For the button of a trade that has no workbench yet.</summary>
    public void ShowDevelopmentInfo()
    {
        // The stored level counts from 0. At 58 the player sees 59 and is told the required level;
        // at 59 he sees 60 and reads that the trade is under development.
        var level = Workflow.DIContainer.Get<LevelSystem>(DIConstants.Player)!.CurrentLevel + 1;
        _infoMessageController.ShowMessage(level < LevelOfUnbuiltTrades
            ? BonusText.Fill("ui/required_level", TextFormat.Number(LevelOfUnbuiltTrades), "level")
            : Localization.Get("ui/under_development"));
    }

    private void HandleCategoryClick(Categories category)
    {
        // A new category needs its own arm here, or pressing it opens nothing.
        var window = category switch
        {
            Categories.Dismantle => MainMenuWindows.DismantleItems,
            Categories.Fuse => MainMenuWindows.FuseItems,
            Categories.Craft => MainMenuWindows.CraftItems,
            Categories.Alchemy => MainMenuWindows.Alchemy,
            Categories.Cooking => MainMenuWindows.Cooking,
            _ => null,
        };
        if (window is not null)
            _windowManager.OpenWithouthCloseFocussed(window);
    }
}
