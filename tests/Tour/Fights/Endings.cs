using Playing;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Tour;

/// <summary>The result of a run that is won, with sixteen finds, and of one that is lost after the offer to get up again.</summary>
internal sealed class Endings : OutingStop
{
    private static List<ProductStack> Finds => Session.Get<DungeonInventory>().GetAll()
        .FindAll(stack => stack.ProductID is not (ProductID.Coins or ProductID.Gems or ProductID.XPDungeon or ProductID.Skull));

    public override void Visit(Guide guide)
    {
        Begin(guide, new Outing(2, Hero: 2, Room: Outing.Arena));
        Play(guide, 2);
        Health(Living[0]).Value = 0;
        guide.Until(() => Finds.Count > 0);
        guide.Pass(0.4f);
        FillBag(finds: 16);
        guide.Until(() => World.First<EndPortal>()!.IsOpen);
        Hero.Object.Position = World.First<EndPortal>()!.Object.Position;
        ShowResult(guide, "won");

        Begin(guide, new Outing(4, GameDifficulty.Hard, Hero: 3, Room: 3));
        Play(guide, 6);
        FillBag(finds: 5);
        LetGo();
        Health(Hero).Value = 0;
        guide.Until(() => Session.Get<WindowManager>().IsFocusedWindow(Windows.GameDeath));
        guide.Pass(0.8f);
        guide.TallAndWide("fallen");
        guide.Pass(3); // whoever goes home at once is asked whether he means it
        World.First<GameDeathView>()!.UI_OnCancelButtonClicked();
        ShowResult(guide, "lost");
    }

    /// <summary>Adds to what the hero has found, until there are so many finds.</summary>
    private static void FillBag(int finds)
    {
        var bag = Session.Get<DungeonInventory>();
        bag.Put(ProductID.Coins, 85 * finds, ItemRarity.Common, ignoreAnalytics: true);
        var found = Finds;
        foreach (var item in Session.Get<GameDesignDatabase>().EquipItems.Keys.Except(found.Select(stack => stack.ProductID)).Take(finds - found.Count))
            bag.Put(item, 1, (ItemRarity)(item % 5), ignoreAnalytics: true);
    }

    private static void ShowResult(Guide guide, string name)
    {
        guide.Until(() => Session.Get<WindowManager>().IsFocusedWindow(Windows.GameResult));
        guide.Pass(5);
        guide.Picture(name, 1280, 720);
        guide.Picture(name, 720, 1280);
        guide.Resize(1280, 720);
    }
}
