using Playing;
using Quendal.Core;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Tour;

/// <summary>The states that windows have only with a cloud and a server, a ladder half climbed, and the screens below a banner.</summary>
internal sealed class Connected : Stop
{
    private static WindowManager Manager => Session.Get<WindowManager>();

    public override void Visit(Guide guide)
    {
        guide.Town(Past.Veteran);
        Host.Set("CloudFolder", Path.Combine(Files.UserFolder, "cloud"));
        Host.Set("Server", "http://127.0.0.1:9");
        Quendal.Data.QuendalApp.ReloadApp();
        guide.Pass(0.2f);
        guide.Until(() => Session.IsInTown);
        guide.CloseWindows();

        Show(guide, Windows.CloudSave, () => World.First<CloudSaveView>()!.UI_Synchronize());
        Show(guide, MainMenuWindows.Redeem, () => World.First<TextField>()!.Text = "LAMP-OIL-25");
        Show(guide, Windows.AdsStack, Climb);

        ShowBanner(guide, "banner-town");
        FirstDungeon.Enter(guide, dungeon: 1);
        guide.Run(1);
        ShowBanner(guide, "banner-run");
        Manager.Open(Manager.CloseWindow);
        guide.Run(0.5f);
        Pictures(guide, "banner-pause");
    }

    private static void ShowBanner(Guide guide, string name)
    {
        Advertisement.Instance.LoadBannerAd();
        Advertisement.Instance.ShowBanner();
        guide.Run(0.5f);
        Pictures(guide, name);
    }

    private static void Climb()
    {
        Session.Get<NoAdsService>().SetActiveState(true);
        Session.Get<AdsStackService>().Claim(3, (_, _) => { });
        Session.Get<NoAdsService>().SetActiveState(false);
    }

    private static void Show(Guide guide, string window, Action use)
    {
        Manager.OpenWithouthCloseFocussed(window);
        use();
        guide.Run(0.7f);
        Pictures(guide, window);
        guide.CloseWindows();
    }

    private static void Pictures(Guide guide, string name)
    {
        guide.Picture(name, 720, 1280);
        guide.Picture(name, 1280, 720);
    }
}
