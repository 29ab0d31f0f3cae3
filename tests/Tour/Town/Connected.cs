/*
 * Reloads the game with a cloud folder and a local server address, then photographs windows, a
 * rewarded advert, the banner and a purchase. Visit is one chain in which later steps build on
 * earlier ones: first the town, then a dungeon run, which BuyInRun ends by taking the player's
 * last hits. Show closes its window again, while ShowBanner leaves the banner up for the steps
 * that follow.
 */
using Playing;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Tour;

/// <summary>The states that windows have only with a cloud and a server, a notice board half read, the screens below a banner, and buying in a run.</summary>
internal sealed class Connected : Stop
{
    private static WindowManager Manager => Session.Get<WindowManager>();

    public override void Visit(Guide guide)
    {
        guide.Town(Past.Veteran);
        // Both settings are written before ReloadApp, so that the reloaded game starts with them.
        // The windows are closed only once the town is back.
        Host.Set("CloudFolder", Path.Combine(Files.UserFolder, "cloud"));
        Host.Set("Server", "http://127.0.0.1:9");
        QuendalApp.ReloadApp();
        guide.Pass(0.2f);
        guide.Until(() => Session.IsInTown);
        guide.CloseWindows();

        Show(guide, Windows.CloudSave, () => World.First<CloudSaveView>()!.UI_Synchronize());
        Show(guide, MainMenuWindows.Redeem, () => World.First<TextField>()!.Text = "LAMP-OIL-25");
        Show(guide, Windows.AdsStack, Climb);
        // The key is held down until the advert is ready and the cursor counts the keys as in use,
        // so the notice is pictured for a player on the keyboard.
        Devices.Of(Key.F1).IsPressed = true;
        guide.Until(() => Advertisement.Instance.IsRewardedAdsReady && CursorHome.KeysInUse);
        Devices.Of(Key.F1).IsPressed = false;
        Advertisement.Instance.ShowRewardedAds(null, null, null, AdPlacement.AdsStack);
        guide.Run(0.7f);
        guide.TallAndWide("notice");
        guide.Until(() => !Advertisement.Instance.IsRewardedAdDisplayed);

        ShowBanner(guide, "banner-town");
        FirstDungeon.Enter(guide, dungeon: 1);
        guide.Run(1);
        ShowBanner(guide, "banner-run");
        // The banner from the run is still up, so it is seen together with the pause window; it is
        // hidden only after this picture.
        Manager.Open(Manager.CloseWindow);
        guide.Run(0.5f);
        guide.TallAndWide("banner-pause");
        Advertisement.Instance.HideBanner();
        guide.CloseWindows();
        BuyInRun(guide);
    }

    /// <summary>The store is kept busy, so that the blocker is seen without the store's dialog in front.</summary>
    private static void BuyInRun(Guide guide)
    {
        // No hits left brings up the death window, and the wait makes sure it has the focus before
        // the gems window is opened over it.
        Session.Get<AttributesModule>(DIConstants.Player).Hits.Value = 0;
        guide.Until(() => Manager.IsFocusedWindow(Windows.GameDeath));
        GetMoreCurrencyController.Find(Workflow.Instance, ProductID.Gems)!.SetRequiredCurrencyCount(9999);
        Manager.OpenWithouthCloseFocussed(Windows.GetMoreGems);
        guide.Run(0.7f);
        guide.TallAndWide("gems-in-run");
        Session.Get<ShopService>().ShowIAPLoadingScreen.Value = true;
        guide.TallAndWide("store-busy");
    }

    private static void ShowBanner(Guide guide, string name)
    {
        Advertisement.Instance.LoadBannerAd();
        Advertisement.Instance.ShowBanner();
        guide.Run(0.5f);
        guide.TallAndWide(name);
    }

    private static void Climb()
    {
        // The flag is on only while the claim is made, and off again before Visit shows the
        // rewarded advert and the banners.
        Session.Get<NoAdsService>().SetActiveState(true);
        Session.Get<AdsStackService>().Claim(3, (_, _) => { });
        Session.Get<NoAdsService>().SetActiveState(false);
    }

    private static void Show(Guide guide, string window, Action use)
    {
        // The window must be open before use runs, because the callers look for its view or text
        // field in the world.
        Manager.OpenWithouthCloseFocussed(window);
        use();
        guide.Run(0.7f);
        guide.TallAndWide(window);
        guide.CloseWindows();
    }
}
