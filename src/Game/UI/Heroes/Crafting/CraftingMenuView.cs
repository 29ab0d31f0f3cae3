/*
 * Turns each button press of the workshop into a category and passes it to the controller, which
 * alone knows the window behind it.
 */
using Quendal.Core;
using static Quendal.UI.CraftingMenuController;

namespace Quendal.UI;

internal sealed class CraftingMenuView : BaseView
{
    [Controller(localTransform: true)] internal CraftingMenuController _controller = null!;

    public void UI_DismantleClick() => UI_Click(Categories.Dismantle);

    public void UI_FuseClick() => UI_Click(Categories.Fuse);

    public void UI_CraftClick() => UI_Click(Categories.Craft);

    public void UI_AlchemyClick() => UI_Click(Categories.Alchemy);

    public void UI_CookingClick() => UI_Click(Categories.Cooking);

    private void UI_Click(Categories category) => _controller.MenuCategoriesClickedCommand(category);
}
