using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Tour;

/// <summary>The result of a run that is won and of one that is lost, the first with sixteen finds.</summary>
internal sealed class Endings : OutingStop
{
    public override void Visit(Guide guide)
    {
        Begin(guide, new Outing(2, Hero: 2, Room: Outing.Arena));
        Play(guide, 2);
        var boss = Living[0];
        Health(boss).Value = 0;
        guide.Until(() => World.First<GreatLamp>()!.IsLit);
        guide.Pass(2);
        FillBag(finds: 16);
        ShowResult(guide, "won");

        Begin(guide, new Outing(4, GameDifficulty.Hard, Hero: 3, Room: 3));
        Play(guide, 6);
        FillBag(finds: 5);
        LetGo();
        Health(Hero).Value = 0;
        guide.Until(() => Session.Get<WindowManager>().IsFocusedWindow(Windows.GameDeath));
        guide.Pass(0.8f);
        World.First<GameDeathView>()!.UI_OnCancelButtonClicked();
        ShowResult(guide, "lost");
    }

    private static void FillBag(int finds)
    {
        var bag = Session.Get<DungeonInventory>();
        bag.Put(ProductID.Coins, 85 * finds, ItemRarity.Common, ignoreAnalytics: true);
        foreach (var item in Session.Get<GameDesignDatabase>().EquipItems.Keys.Take(finds))
            bag.Put(item, 1, (ItemRarity)(item % 5), ignoreAnalytics: true);
    }

    private static void ShowResult(Guide guide, string name)
    {
        guide.Until(() => Session.Get<WindowManager>().IsFocusedWindow(Windows.GameResult));
        guide.Pass(5);
        guide.TallAndWide(name);
    }
}
