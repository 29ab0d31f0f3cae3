using Quendal.UI;

namespace Quendal.Content;

/// <summary>The workshop and its five benches.</summary>
internal static class CraftingWindows
{
    public static Node[] Build() =>
    [
        WorkshopWindow.Build(),
        BenchWindow.Build(Trade.Fuse, new FuseItemCraftingView()),
        BenchWindow.Dismantling(),
        BenchWindow.Build(Trade.Forge, new CraftItemCraftingView()),
        BenchWindow.Build(Trade.Alchemy, new AlchemyCraftingView()),
        BenchWindow.Build(Trade.Cooking, new CookingCraftingView()),
    ];

    /// <summary>For a button that leads to the workshop.</summary>
    public static CraftSystemsBadgeController NewBadge() => new() { _dismantle = true, _fuse = true, _craftEquip = true, _onlyWithinReach = true };
}
