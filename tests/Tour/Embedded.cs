/*
 * Starts the town with a beginner's save, lays a sheet of item frames and price labels over it and
 * takes a picture. Then it clicks the chest on that sheet and takes a second picture of what
 * opens. Item and Price build the widgets and leave the filling to a Late component, which runs
 * once the widget has started.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Tour;

/// <summary>Items in their frames and prices in all their looks, fed with what a new player has.</summary>
internal sealed class Embedded : Stop
{
    private const int SeasonChest = 1102, Potion = ProductID.HealPotion;

    public override void Visit(Guide guide)
    {
        guide.Town(Past.Beginner);
        var services = Workflow.Instance.DIContainer;
        // OfType also drops slots that hold null, so empty slots get no frame.
        var worn = services.Get<EquipService>()!.Slots.Values.OfType<EquipItem>();
        var axe = services.Get<InventoryService>()!.Equipments.Value[0];
        var sheet = World.Add(new Node
        {
            Components = { new Canvas { Order = 9 }, Kit.Layer(null, ("#4a3a6c", "#2c2048")), new ColumnLayout { Gap = 40, Align = Align.Center } },
            Children =
            {
                Row([.. worn.Append(axe).Select(item => Item(thumbnail => thumbnail.SetData(item))),
                    Item(thumbnail => thumbnail.SetStack(new ProductStack(ProductID.Gems, 30))),
                    Item(thumbnail => thumbnail.SetStack(new RawProductStack(SeasonChest, 2, 5, ItemRarity.Rare, 0))),
                    Item(thumbnail => thumbnail.SetStack(new ProductStack(Potion, 3, ItemRarity.Epic)))]),
                Row([Price(new PaymentData(PaymentType.Free)), Price(new PaymentData(PaymentType.Ad)), Price(new PaymentData(PaymentType.IAP, null, "2.99 €"))]),
                Row([Price(new PaymentData(PaymentType.Product, new ProductStack(ProductID.Gems, 20))), Price(new PaymentData(PaymentType.Product, new ProductStack(ProductID.Coins, 900))),
                    Price(new PaymentData(PaymentType.Product, new ProductStack(1012, 3)))]),
            },
        }.Translated());
        guide.Run(0.4f);
        guide.Picture("", 1280, 720);

        // The click goes through the view's own handler, as a player's would. First throws if no
        // frame holds a chest, so the row above must keep one.
        sheet.GetBelow<ItemThumbnailView>().First(item => item._controller.Item is { IsChest: true }).UI_Click();
        // The sheet goes after the click, since the clicked frame is part of it, and before the
        // second picture, which it would otherwise cover.
        sheet.Destroy();
        guide.Until(() => ScreenFader.LoadingDone);
        guide.Run(0.6f);
        guide.Picture("chest", 1280, 720);
    }

    private static Node Row(IEnumerable<Node> nodes) => new() { Components = { new RowLayout { Gap = 24 } }, Children = { nodes } };

    /// <summary>
    /// The controller is looked up inside the delegate, when the component starts, and not while
    /// the node is still being put together.
    /// </summary>
    private static Node Item(Action<ItemThumbnailController> fill)
    {
        var item = Widgets.Thumbnail(150);
        item.Components.Add(new Late { Do = () => fill(item.Get<ItemThumbnailController>()!) });
        return item;
    }

    private static Node Price(PaymentData payment)
    {
        var price = Widgets.Price(_ => { });
        price.Components.Add(new Late { Do = () => price.Get<PaymentPriceController>()!.SetPayment(payment) });
        return price;
    }

    /// <summary>
    /// Runs an action when its node starts, for content that can't be given while the tree is being
    /// built.
    /// </summary>
    private sealed class Late : Component
    {
        public required Action Do { get; init; }

        protected override void WhenStarted() => Do();
    }
}
