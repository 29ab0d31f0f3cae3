/*
 * Enters a run from the town's world page and photographs its windows one after another, with a
 * fixed offer and invented finds. Windows are mostly opened directly through the WindowManager,
 * after their controllers have been given their data. The order counts: GiveFinds fills the run
 * before the altar and the pause window are shown, each window is closed before the next subject,
 * and the hero's death comes last because it leads through the result back to the town.
 */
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

/// <summary>All windows that open within a run, from the first gift to the way home.</summary>
internal sealed class RunWindows : Stop
{
    private static readonly PowerUpID[] Offer = [new(1000, 0), new(2004, 1), new(3007, 0)];

    public override string Name => "windows";

    public override void Visit(Guide guide)
    {
        guide.Town(Past.Beginner);
        World.First<WorldPageView>()!.UI_PlayClick();
        // The scene is active before it can be seen, so the fader has to be done as well.
        guide.Until(() => Scenes.Active == GameScenes.Run && ScreenFader.LoadingDone);
        guide.Run(1);

        // The spread hands over a copy, here and at the altar, so the shared Offer stays whole
        // whatever a controller does with its list.
        Screen<PowerUpSelectionController>().SetData([.. Offer], 1, Localization.Get("ui/choose_powerup"));
        Open(guide, Windows.PowerUpSelection);
        guide.Picture("gift");

        GiveFinds();
        Screen<AltarController>(Windows.AttributeAltar).SetPowerups([.. Offer]);
        Open(guide, Windows.AttributeAltar);
        guide.Picture("altar");

        // The lesson needs both this object in the world and a tutorial part that is not done.
        // Both are put back after the picture, so that the lesson does not turn up in later
        // windows.
        var lesson = World.Add(new SceneObject { Components = { new AltarTutorialData { PowerupSlot = 0, PayInSkulls = true } } });
        var firstRun = Session.Get<TutorialService>().Tutorial.ForestTutorialPart;
        firstRun.Done = false;
        Open(guide, Windows.AttributeAltar);
        guide.Picture("lesson", 1280, 720);
        firstRun.Done = true;
        lesson.Destroy();

        Open(guide, "Pause");
        guide.Picture("pause");
        World.First<GamePauseView>()!._powerupsListController.OnItemSelect(2);
        guide.Run(0.8f);
        guide.Picture("detail", 1280, 720);
        // Closes only the detail; the pause window beneath it has the settings button that is
        // clicked next.
        Guide.CloseWindow();
        guide.Run(0.5f);
        Hand.Click(guide, (Node)World.ByName("ui/settings")!);
        guide.Run(0.8f);
        guide.Picture("settings", 1280, 720);
        Guide.CloseWindow();
        guide.Run(0.5f);
        World.First<GamePauseView>()!.UI_ExitClick();
        guide.Run(0.5f);
        guide.Picture("leave", 1280, 720);
        // Two windows are open here, the question about leaving and the pause window under it,
        // hence two calls.
        Guide.CloseWindow();
        Guide.CloseWindow();

        Session.Get<PowerUpModule>().AddPowerUp(Offer[1], ignoreAnalytics: true);
        guide.Run(0.6f);
        guide.TallAndWide("gained");

        // Without hits the hero dies by the game's own rules, which open the death window;
        // declining there leads on to the result.
        Session.Get<AttributesModule>(DIConstants.Player).Hits.Value = 0;
        guide.Until(() => Manager.IsFocusedWindow(Windows.GameDeath));
        guide.Run(0.8f);
        guide.Picture("death");
        World.First<GameDeathView>()!.UI_OnCancelButtonClicked();
        guide.Run(4);
        guide.Picture("result");
        World.First<GameResultView>()!.UI_OnClaimButtonClicked();
        guide.Until(() => Scenes.Active == GameScenes.MainMenu && ScreenFader.LoadingDone);
    }

    private static WindowManager Manager => Session.Get<WindowManager>();

    /// <summary>As much as a good run brings.</summary>
    private static void GiveFinds()
    {
        var (powerUps, bag) = (Session.Get<PowerUpModule>().ActivePowerUps, Session.Get<DungeonInventory>());
        // The numbers go round three thousands while i keeps them distinct: 1000, 2001, 3002,
        // 1003, 2004 and so on up to 3008. The second part of each ID goes round 0, 1, 2 in step.
        for (var i = 0; i < 9; i++)
            powerUps.Add(new PowerUp(new PowerUpID(i % 3 * 1000 + 1000 + i, i % 3), [], Session.Get<BonusesModule>(DIConstants.Player)));
        foreach (var curse in Session.Get<GameDesignDatabase>().Curses.Keys.Take(2))
            Session.Get<CurseModule>().Curses.Add(new Burden { ID = curse });
        bag.Put(ProductID.Coins, 340, ItemRarity.Common, ignoreAnalytics: true);
        bag.Put(ProductID.Skull, 310, ItemRarity.Common, ignoreAnalytics: true);
        bag.Put(ProductID.XPDungeon, 900, ItemRarity.Common, ignoreAnalytics: true);
        // The remainder by 5 spreads the rarities over the items: number 1003001 gets the rarity
        // with value 1, number 1003003 the one with value 3.
        foreach (var item in Session.Get<GameDesignDatabase>().EquipItems.Keys.Take(14))
            bag.Put(item, 1, (ItemRarity)(item % 5), ignoreAnalytics: true);
    }

    /// <summary>
    /// The run after opening gives the window time to appear, so callers can take their picture at
    /// once.
    /// </summary>
    private static void Open(Guide guide, string window)
    {
        Manager.Open(window);
        guide.Run(0.8f);
    }

    private static T Screen<T>(string id = "") where T : class => RunScreens.Get<T>(id)!;

    /// <summary>
    /// Bears the ID of a real curse but does nothing, so it can stand in the list of curses without
    /// changing the run.
    /// </summary>
    private sealed class Burden : BaseCurse
    {
        public override void Activate() { }

        public override void Deactivate() { }
    }
}
