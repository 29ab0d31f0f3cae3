/*
 * Closes the generic crafting views over their controllers: three trades use the view that also
 * offers the profession, while dismantling and fusing use the plain one.
 */
namespace Quendal.UI;

internal sealed class CraftItemCraftingView : ProfessionCraftingView<CraftItemCraftingController>;

internal sealed class AlchemyCraftingView : ProfessionCraftingView<AlchemyCraftingController>;

internal sealed class CookingCraftingView : ProfessionCraftingView<CookingCraftingController>;

internal sealed class DismantleItemCraftingView : BaseCraftingView<DismantleItemCraftingController>;

internal sealed class FuseItemCraftingView : BaseCraftingView<FuseItemCraftingController>;
