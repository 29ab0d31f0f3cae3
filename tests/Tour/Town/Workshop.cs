/*
 * Photographs the crafting benches with chosen items on them, first for a beginner and then with a
 * full bag. Bench opens a window, clicks the items that its picks function selects from the
 * controller, takes the pictures and closes the window. Give fills the bag between benches, so the
 * order of the calls decides which recipes can be made. Fusing films one craft instead.
 */
using Playing;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Tour;

/// <summary>The benches at work: empty, with a recipe that can be made and one that cannot, and with the fullest bag.</summary>
internal sealed class Workshop : Stop
{
    private const int Axe = 1001001;
    private const int Mace = 1001003;
    private const int Herb = 900131;

    public override void Visit(Guide guide)
    {
        guide.Town(Past.Beginner with { Coins = 900 });
        Bench<CraftItemCraftingController>(guide, MainMenuWindows.CraftItems, "forge-empty", _ => []);
        // Comes before Give, so the recipe is laid out while the herbs are still missing.
        Bench<CookingCraftingController>(guide, MainMenuWindows.Cooking, "kitchen-bare", kitchen => kitchen.Recipes.Value.Take(1));
        // Stocks the bag for the next two benches: herbs for the still and equipment to fuse.
        Give(new(Herb, 5), new(Axe, 2, ItemRarity.Uncommon, level: 11), new(Mace, 1, ItemRarity.Epic));
        Bench<AlchemyCraftingController>(guide, MainMenuWindows.Alchemy, "still-short", still => still.Recipes.Value.Take(1));
        Bench<FuseItemCraftingController>(guide, MainMenuWindows.FuseItems, "fuse", fuse => fuse.Equipment.Value.Take(1));

        guide.Town(Past.Hoarder);
        guide.SpeakAtLength();
        Session.Get<PlayerPerksService>().Perks.ForEach(perk => perk.CurrentLevel.Value = 0);
        Bench<CraftItemCraftingController>(guide, MainMenuWindows.CraftItems, "forge", forge => forge.Recipes.Value.Take(1));
        Bench<DismantleItemCraftingController>(guide, MainMenuWindows.DismantleItems, "dismantle-full", Some);
        Fusing(guide);
    }

    private static void Fusing(Guide guide)
    {
        var fuse = Open<FuseItemCraftingController>(MainMenuWindows.FuseItems);
        // An item must lie on the bench before CreateCommand is called.
        fuse.HandleItemClickCommand(fuse.Equipment.Value[0]);
        guide.Resize(640, 360);
        guide.Pass(0.6f);
        // Filming starts right after the command, without a wait, so that the six moments show the
        // fusing from its beginning.
        fuse.CreateCommand();
        using var film = new Film(3, 640, 360);
        guide.Shoot(film, moments: 6, interval: 0.13f);
        film.Save("workshop-fusing");
    }

    private static T Open<T>(string window) where T : BaseCraftingController
    {
        // The window is opened before its controller is handed out, so callers work with a bench
        // that is already open.
        Session.Get<WindowManager>().OpenWithouthCloseFocussed(window);
        return Workflow.Instance.ControllerLocator.Get<T>()!;
    }

    /// <summary>
    /// Every 23rd item from the first on: a bag of 50 gives those at 0, 23 and 46. An empty bag
    /// gives none.
    /// </summary>
    private static IEnumerable<BaseItem> Some(BaseCraftingController bench) => bench.Equipment.Value.Where((_, index) => index % 23 == 0);

    private static void Give(params ProductStack[] stacks) => Array.ForEach(stacks, Session.Get<InventoryService>().Grant);

    private static void Bench<T>(Guide guide, string window, string name, Func<T, IEnumerable<BaseItem>> picks) where T : BaseCraftingController
    {
        var bench = Open<T>(window);
        // The picks are copied into a list before the first click, because a click may change the
        // collection they are read from. An empty choice leaves the bench bare.
        picks(bench).ToList().ForEach(bench.HandleItemClickCommand);
        guide.Pass(0.6f);
        guide.TallAndWide(name);
        guide.CloseWindows();
    }
}
