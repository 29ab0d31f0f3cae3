/*
 * Photographs the popups for rewards, a level-up and a new hero, after a key press has put the
 * game on keyboard control. The rewards are shown twice: as chest content, revealed with Enter and
 * then skipped to the end, and as a long list with quest titles. Windows are closed before each
 * new popup, so that none covers the next.
 */
using Playing;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Tour;

/// <summary>The rewards popup from the chest's lid to the whole list, a level-up and a new hero. The player has his hand on the keys.</summary>
internal sealed class Moments : Stop
{
    private static readonly List<ProductStack> Found =
        [new(1006001, 1, ItemRarity.Legendary), new(1001003, 1, ItemRarity.Rare), new(3012, 6), new(900006, 15), new(ProductID.Coins, 1040)];

    /// <summary>
    /// Up to 18 materials, in counts of 1, 2, 3 and so on. Those in Found are left out, so that no
    /// product appears twice when Visit joins the lists to 23 stacks. It is worked out on use,
    /// because it needs a running session.
    /// </summary>
    private static IEnumerable<ProductStack> Materials =>
        Session.Get<GameDesignDatabase>().MaterialItems.Keys.Except([.. Found.Select(stack => stack.ProductID)]).Take(18)
            .Select((id, i) => new ProductStack(id, i + 1));

    public override void Visit(Guide guide)
    {
        guide.Resize(1280, 720);
        guide.Town(Past.Beginner);
        Tap(guide, Key.LeftArrow);
        guide.Picture("keys", 1280, 720);

        var rewards = Workflow.Instance.ControllerLocator.Get<RewardsController>()!;
        rewards.Show(Found, null, isChestContent: true);
        guide.Pass(1.3f);
        // With the waits in Tap, the reveal is pictured 2.4 after the popup was shown: 1.3 here,
        // 0.1 held and 1 after.
        Tap(guide, Key.Enter);
        guide.TallAndWide("reveal");
        Skip(guide);
        guide.TallAndWide("rewards");

        guide.CloseWindows();
        rewards.Show([.. Materials, .. Found], deeds: [.. Session.Get<DungeonQuestService>().QuestSystem.GetQuests().Take(6).Select(quest => quest.Title)]);
        guide.Pass(2.5f);
        guide.TallAndWide("many");

        guide.CloseWindows();
        Session.Get<ProductService>().AddProduct(ProductID.XPAccount, 120);
        guide.Pass(1.2f);
        guide.TallAndWide("level");

        guide.CloseWindows();
        Session.Get<HeroService>().Unlock(2);
        guide.Pass(1.2f);
        guide.TallAndWide("hero");
    }

    private static void Skip(Guide guide)
    {
        World.First<RewardsAnimatedView>()!.UI_Skip();
        guide.Pass(1.4f);
    }

    private static void Tap(Guide guide, Key key)
    {
        // The key is held for a moment before it is released, so that the game can notice the
        // press.
        Devices.Of(key).IsPressed = true;
        guide.Pass(0.1f);
        Devices.Of(key).IsPressed = false;
        guide.Pass(1);
    }
}
