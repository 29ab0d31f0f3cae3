/*
 * Brings up the store's question, an advert, a banner and the failure screen over a fight, one
 * after the other, with a picture of each. The steps share one scene, so their order matters.
 */
using Quendal.Content;
using Quendal.Core;

namespace Tour;

/// <summary>What comes from outside the game: the store's question, an advert, a start that failed.</summary>
internal sealed class Interruptions : Stop
{
    public override void Visit(Guide guide)
    {
        var lines = File.ReadLines(Path.Combine("assets", "Spreadsheets", "Texts.tsv")).Select(line => line.Split('\t'));
        // The first column is the key and the second serves as English. A repeated key or a line
        // without a tab throws here.
        var texts = lines.ToDictionary(cells => cells[0], cells => cells[1]);
        Localization.AddLanguage("en", texts);
        Localization.SetLanguage("en");
        (Outside.Overlay.ShowsFrameRate, Outside.Overlay.ShowsMemory) = (true, true);
        guide.Open(() => [.. Room.Fight(new SceneObject()), OutsideScreens.Build()]);
        Room.Aim(false);
        Outside.Store.Start([new StoreProduct("Gems_0", StoreProductType.Consumable, "gems", 1.99f)]);
        guide.Run(0.4f);
        // Find can only return what Start has announced, so the product's name has to match.
        Outside.Store.Buy(Outside.Store.Find("Gems_0")!);
        guide.Run(0.5f);
        guide.Picture("store", 720, 1280);
        // Ends the store's question before the advert is loaded and shown.
        Hand.Click(guide, World.First<StoreDialog>()!.Cancel);
        Outside.Adverts.Load(AdvertKind.Rewarded);
        guide.Run(0.1f);
        Outside.Adverts.Show(AdvertKind.Rewarded);
        guide.Run(2);
        guide.Picture("advert", 1280, 720);
        guide.Run(4);
        Outside.Adverts.LoadBanner(BannerPosition.Top);
        Outside.Adverts.ShowBanner();
        guide.Run(0.2f);
        guide.Picture("banner", 720, 1280);
        World.Add(FailureScreen.Build("The design data cannot be used. Products, line 44: \"Currencies\" is no ProductType.", () => { }));
        guide.Run(0.1f);
        guide.Picture("failure", 1280, 720);
    }
}
