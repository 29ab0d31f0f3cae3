/*
 * Shows thumbnails, rewards and prices over a beginner's town, then opens a chest from one of
 * them. Visit takes worn and stored items from the running services, lays everything out on a
 * canvas of its own and photographs it. Filled joins each widget to a Late component, which gives
 * the controller its data when it starts. At the end the chest's thumbnail is clicked, the sheet
 * goes, and the second picture shows what the click led to.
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
        // Fetched after guide.Town, since the container belongs to the workflow of the loaded
        // town.
        var services = Workflow.Instance.DIContainer;
        var worn = services.Get<EquipService>()!.Slots.Values.OfType<EquipItem>();
        // Needs at least one piece of equipment in the inventory; the index throws on an empty
        // one.
        var axe = services.Get<InventoryService>()!.Equipments.Value[0];
        var sheet = World.Add(new Node
        {
            Components = { new Canvas { Order = 9 }, Kit.Layer(null, Tones.Window), new ColumnLayout { Gap = 50, Align = Align.Center } },
            Children =
            {
                Kit.Row(24,
                [
                    .. worn.Append(axe).Select(item => Filled(Widgets.Thumbnail(), thumbnail => thumbnail.SetData(item))),
                    Filled(Widgets.Thumbnail(), thumbnail => thumbnail.SetStack(new ProductStack(ProductID.Gems, 30))),
                    Filled(Widgets.Thumbnail(), thumbnail => thumbnail.SetStack(new RawProductStack(SeasonChest, 2, 5, ItemRarity.Rare, 0))),
                    Filled(Widgets.Thumbnail(), thumbnail => thumbnail.SetStack(new ProductStack(Potion, 3, ItemRarity.Epic))),
                ]),
                Kit.Row(40,
                    Filled(Widgets.Reward(), cell => cell.SetStack(new ProductStack(ProductID.Coins, 156))),
                    Filled(Widgets.TileRow(), row => row.SetData([new(ProductID.Gems, 15), new(Potion, 104, ItemRarity.Rare)])),
                    Widgets.Countdown(new DailyResetCountdownController(), "ui/daily_quests_reset"),
                    Widgets.Counter(ProductID.Gems, Tones.Gems)),
                Kit.Row(24, Price(new(PaymentType.Free)), Price(new(PaymentType.Ad)), Price(new(PaymentType.IAP, null, "2.99 €"))),
                Kit.Row(24, Price(Cost(ProductID.Gems, 20)), Price(Cost(ProductID.Coins, 9000)), Price(Cost(1012, 3))),
                Kit.Row(24, ((float[])[440, 346]).Select(width =>
                    Filled(Widgets.Pay("ui/upgrade", _ => { }, width), price => price.SetPayment(Cost(ProductID.Gems, 30))))),
            },
        }.Translated());
        guide.Run(0.4f);
        guide.Picture("", 1280, 720);

        // Thumbnails get their items only on starting, so the search needs the run above. It also
        // has to come before Destroy, because the clicked thumbnail belongs to the sheet.
        sheet.GetBelow<ItemThumbnailView>().First(item => item._controller.Item is { IsChest: true }).UI_Click();
        sheet.Destroy();
        guide.Until(() => ScreenFader.LoadingDone);
        guide.Run(0.6f);
        guide.Picture("chest", 1280, 720);
    }

    /// <summary>
    /// Only for prices paid in a product; the free, advert and store payments above carry no stack
    /// and are made directly.
    /// </summary>
    private static PaymentData Cost(int product, int count) => new(PaymentType.Product, new ProductStack(product, count));

    private static Node Price(PaymentData payment) => Filled(Widgets.Price(_ => { }), price => price.SetPayment(payment));

    /// <summary>
    /// Controller is read when Late starts, not while the node is being built. The type parameter T
    /// lets each caller use its controller's own methods, such as SetStack or SetPayment, without a
    /// cast.
    /// </summary>
    private static Node Filled<T, TLook>(Widget<T, TLook> widget, Action<T> fill) where T : Component where TLook : Node =>
        widget.With(new Late { Do = () => fill(widget.Controller) });

    private sealed class Late : Component
    {
        public required Action Do { get; init; }

        protected override void WhenStarted() => Do();
    }
}
