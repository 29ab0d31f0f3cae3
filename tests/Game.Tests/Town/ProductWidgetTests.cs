/*
 * Tests small widgets for prices, counts and item thumbnails without the whole town. An Account
 * takes the nodes that hold the widgets and supplies the products and inventory they follow. The
 * tests change these services and read the widgets' values, with steps of the host where a display
 * takes time.
 */
using Game.Tests.Core;
using Game.Tests.Meta;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Town;

public class ProductWidgetTests
{
    private const int Coins = ProductID.Coins, Axe = 1001001, WoodenChest = 1021;

    [Fact]
    public void A_price_can_be_paid_as_soon_as_the_player_has_enough()
    {
        List<PayType> paid = [];
        var price = new PaymentPriceController { OnPaymentInvoked = paid.Add };
        using var account = new Account(null, new Node { Components = { price } }, new Node { Components = { new WindowView { _id = Windows.GetMoreCoins } } });

        // The account starts with 1000 coins, so this price is one coin too high. The attempt must
        // be refused and reported as a missing product.
        price.SetPayment(new PaymentData(PaymentType.Product, new ProductStack(Coins, 1001)));
        price.InvokePayment();
        Assert.Equal((false, true, 0), (price.IsValid.Value, price.MissingProduct, paid.Count));

        account.Products.AddProduct(Coins, 1);
        Assert.True(price.IsValid.Value);
        // Even a price that can be met is not paid while payment is switched off, so this attempt
        // leaves no entry in the list.
        price.IsPaymentAvailable = false;
        price.InvokePayment();
        price.IsPaymentAvailable = true;
        price.InvokePayment();
        foreach (var kind in (PaymentType[])[PaymentType.Free, PaymentType.Ad, PaymentType.IAP])
        {
            price.SetPayment(new PaymentData(kind));
            price.InvokePayment();
        }

        // Four entries in order: one for the coins, then one for each kind in the loop. The two
        // refused attempts are absent.
        Assert.Equal([PayType.PrimaryProduct, PayType.Gift, PayType.Ads, PayType.IAP], paid);
    }

    [Fact]
    public void A_counter_always_ends_on_what_the_player_has()
    {
        var (label, sparkle) = (Kit.Text(), new Node { Active = false });
        var view = new ProductCountView { _count = label, _particleSystem = sparkle, _delayedUpdated = true, _updateDelay = 0.5f, _updateDuration = 1 };
        var counter = new Node
        {
            Components = { new ProductCountController { _productID = Coins }, view },
            Children = { Kit.Content(new Node { Components = { label } }) },
        };
        using var account = new Account(null, counter, sparkle);

        account.Products.AddProduct(Coins, 50);
        // The gain still waits out its delay of half a second, so the label shows the old 1000
        // while the sparkle is already on.
        account.Host.Step(10);
        Assert.Equal(("1000", true), (label.Text, sparkle.Active));

        // spent while the gain still waits
        account.Products.RemoveProduct(Coins, 700);
        account.Host.Step(20);
        Assert.False(sparkle.Active);
        // The bounds leave out both 350 and 1050, so the label must be caught while it is
        // counting. It then ends on 1000 + 50 - 700 = 350.
        Assert.InRange(int.Parse(label.Text), 351, 1049);
        account.Host.Step(100);
        Assert.Equal("350", label.Text);
    }

    [Fact]
    public void A_thumbnail_follows_its_item_until_it_shows_another()
    {
        var thumbnail = new ItemThumbnailController();
        using var account = new Account(null, new Node { Components = { thumbnail } });
        var axe = account.Inventory.Equipments.Value.Single(item => item.ID == Axe);
        thumbnail.SetData(axe);
        axe.Level = 9;
        Assert.Equal((9, true, false, false), (thumbnail.Level.Value, thumbnail.ShowLevel.Value, thumbnail.ShowCount.Value, thumbnail.ShowLevelUp.Value));

        // The level-up mark depends on the products too: it stays off until the costs of the
        // upgrade are owned.
        axe.Level = 0;
        axe.IsEquiped.Value = true;
        Assert.False(thumbnail.ShowLevelUp.Value);
        foreach (var cost in account.Get<ItemService>().GetUpgradeCosts(axe))
            account.Products.AddProduct(cost);
        Assert.True(thumbnail.ShowLevelUp.Value);

        thumbnail.SetStack(new RawProductStack(WoodenChest, 2, 5, ItemRarity.Common, 0));
        // The thumbnail now shows the chests, so the axe's new level must not reach it and its
        // level stays 0.
        axe.Level = 20;
        Assert.Equal(
            (0, 2, 5, true, true),
            (thumbnail.Level.Value, thumbnail.Count.Value, thumbnail.MaxCount.Value, thumbnail.ShowCount.Value, thumbnail.ShowMaxCount.Value));
    }
}
