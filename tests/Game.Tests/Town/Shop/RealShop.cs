using Playing;
using Quendal.Core;
using Quendal.Data;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>The real town, and what a player does at its shop with the mouse. He scrolls without a wheel.</summary>
public abstract class RealShop : RealTown
{
    private protected RealShop(Past past, bool dismiss = true, DateTime? utc = null) : base(past, dismiss, utc) { }

    private protected static ShopService Shop => Get<ShopService>();

    private protected static List<ShopSlotView> Slots => [.. InFront.GetBelow<ShopSlotView>(inactiveToo: false)];

    /// <summary>The focused window, or else the shop's page.</summary>
    private static SceneObject InFront => Manager.FocusedWindow?.Object ?? World.First<ShopPageView>()!.Object;

    /// <summary>Null when the offer does not stand in front.</summary>
    private protected static PaymentPriceController? PriceOf(ShopOffer offer) => InFront
        .GetBelow<ShopOfferController>(inactiveToo: false)
        .FirstOrDefault(widget => widget.Offer == offer)?.Object.GetBelow<PaymentPriceController>(inactiveToo: true).Single();

    private protected static SaveBinaryData OnDisk()
    {
        Assert.True(new BinaryStorage(SaveGameStorage.Folder).TryLoad<SaveBinaryData>(SaveGameStorage.FileName, out var save, out _));
        return save;
    }

    private protected void GoToShop()
    {
        Click("ui/page_shop");
        Wait(0.4f);
    }

    private protected void Press(Component price)
    {
        ScrollTo((Node)price.Object);
        Click(price);
    }

    private protected void ScrollTo(Node node)
    {
        for (var position = 1f; !NextSelectable.IsInFront(node); position -= 0.1f)
        {
            Assert.True(position > -0.05f, $"{node.Path} cannot be reached");
            node.GetAbove<Scroller>()?.VerticalPosition = MathF.Max(0, position);
            Host.Step();
        }
    }

    /// <summary>Presses the price and says yes to whatever follows: the question, the store's dialog, the advert.</summary>
    private protected void Pay(Component price)
    {
        Press(price);
        if (Focused == Windows.ConfirmPayment || Shop.ShowIAPLoadingScreen.Value)
            Click("ui/buy");
        Host.Until(() => Host.Adverts.Showing is null);
        Wait(0.3f);
    }

    /// <summary>Pays and closes the rewards.</summary>
    private protected void Buy(Component price)
    {
        Pay(price);
        Assert.Equal(MainMenuWindows.Rewards, Focused);
        Manager.Close(MainMenuWindows.Rewards);
        Wait(0.3f);
    }

    /// <summary>What the guild gives for nothing.</summary>
    private protected static void TakeParcels()
    {
        foreach (var parcel in Shop.BundlesProvider.Bundles.Value.FindAll(offer => Shop.IsAvailablePurchase(offer, PayType.Gift)))
            Shop.PurchaseOffer(parcel, PayType.Gift);
    }

    /// <summary>The game stays open meanwhile.</summary>
    private protected void Sleep(TimeSpan time)
    {
        Host.Sleep(time);
        Wait(0.6f);
    }
}
