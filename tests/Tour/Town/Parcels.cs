/*
 * Photographs the parcels as they greet the player, after some are taken, and as thumbnails in the
 * town. Arrive enters a town with the daily gift already claimed and keeps the greeting open, and
 * Take collects one parcel from it. The thumbnails are used only after the greeting has been
 * closed.
 */
using Playing;
using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Tour;

/// <summary>The guild's parcels as they greet the player after his gift of the day, stand beside the gate and are taken.</summary>
internal sealed class Parcels : Stop
{
    public override void Visit(Guide guide)
    {
        Arrive(guide, Past.Beginner with { Dungeons = 2 });
        guide.TallAndWide("first");

        Arrive(guide, Past.Veteran);
        guide.TallAndWide("greeting");

        Take(guide);
        Take(guide);
        guide.TallAndWide("two-left");
        guide.CloseWindows();
        guide.TallAndWide("gate");

        World.First<PromotedShopOfferThumbnailsController>()!.ShowOfferCommand(0);
        guide.Run(1);
        guide.TallAndWide("detail");
        guide.CloseWindows();
        World.First<PromotedShopOfferThumbnailsController>()!.ShowOfferCommand(2);
        guide.Run(1);
        guide.TallAndWide("bargain");
    }

    private static void Arrive(Guide guide, Past past)
    {
        // The daily gift is claimed beforehand, so its window does not come first. With dismiss
        // false the greeting stays, and the wait below ends once it has the focus.
        guide.Town(past with { More = services => services.Get<DailyLoginService>()!.Claim() }, dismiss: false);
        guide.Until(() => Session.Get<WindowManager>().FocusedWindow is not null);
        guide.Run(1.2f);
    }

    private static void Take(Guide guide)
    {
        // Takes the first active price in the view, looked up anew on each call. The rewards
        // window is closed afterwards, so that the next call or picture has the parcels in front.
        World.First<PromoteShopOffersView>()!.Object.GetBelow<PaymentPriceController>(inactiveToo: false).First().InvokePayment();
        guide.Run(0.6f);
        Session.Get<WindowManager>().Close(MainMenuWindows.Rewards);
        guide.Run(0.6f);
    }
}
