/*
 * Assembles the window of a bench from a trade and its view. The public ways in all end in the
 * private Build, which fills the view's fields, lays out bench, buttons and shelf, and creates the
 * controller around the bench's own. They differ in the profession row, the prompt on the bench
 * and one extra button. What exists only later, such as the view's controller, is read by lambdas
 * at the press.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>What all five trades share: the workbench, the buttons below it, and beside it the shelf to take from.</summary>
internal static class BenchWindow
{
    /// <summary>
    /// A view declared as ProfessionCraftingView lands here, because this parameter is the more
    /// specific one. Passed as a plain BaseCraftingView it would go to the overload below and get
    /// no profession row.
    /// </summary>
    public static Node Build<T>(Trade trade, ProfessionCraftingView<T> view) where T : ProfessionCraftingController, new()
    {
        var profession = Profession();
        view._professionInfoParent = profession;
        view._unlockProfessionController = profession.Controller;
        return Build(trade, view, new WorkbenchNode(trade, "ui/choose_recipe"), profession);
    }

    public static Node Build<T>(Trade trade, BaseCraftingView<T> view) where T : BaseCraftingController, new() =>
        Build(trade, view, new WorkbenchNode(trade, "ui/choose_item"), profession: null);

    /// <summary>One press fetches all that the hero will hardly miss; it can be looked at, and taken back, before it is taken apart.</summary>
    public static Node Dismantling()
    {
        var view = new DismantleItemCraftingView();
        // The lambda reads _controller only when pressed; at this point the view has just been
        // made, and the controller is created inside Build.
        var weak = Kit.Button("ui/add_weak", Tones.Other, () => view._controller.AddWeakCommand(), 400, 68).Hidden();
        var window = Build(Trade.Dismantle, view, new WorkbenchNode(Trade.Dismantle, "ui/choose_item"), profession: null, weak);
        // The button starts hidden and follows each change from here on. The controller can be
        // fetched only now, after Build has put it into the window.
        window.Get<DismantleItemCraftingController>()!.HasWeak.OnValueChanged += hasWeak => weak.Active = hasWeak;
        return window;
    }

    private static Node Build<T>(Trade trade, BaseCraftingView<T> view, WorkbenchNode bench, Node? profession, Node? tool = null)
        where T : BaseCraftingController, new()
    {
        var create = Widgets.Pay(trade.Deed, _ => view.UI_CreateButtonClick(), 500);
        create.Controller.HandleInvalidPayment = true;
        // what costs nothing here still uses things up
        create.Get<PaymentPriceView>()!.UseFreeScheme = _ => create.Look.Control.Tone = trade.DeedTone;
        if (!trade.Destroys)
            create.AsMain(create.Controller.IsValid, Priority.New); // what lies ready is made, not taken off again
        var cancel = Kit.Button("ui/cancel", Tones.Neutral, view.UI_CancelButtonClick, 260).AsMain();
        // The buttons take 260 + 500 = 760 of the 800 in the wide layout, so 40 are left between
        // them.
        var deeds = Kit.Box(cancel.At(Anchor.Left), create.At(Anchor.Right));
        // An empty box that marks a place: BenchEffects lets the used things fly to it and draws
        // the ring there. It hangs on the frame, not on the bench, and so is centred on the whole
        // window.
        var middle = Kit.Box().Sized(260, 260).At(Anchor.Center);
        var nothing = new SimpleView();
        // The three lists must be set before the shelf is built, since its sections take them from
        // the view at once.
        view._recipesController = new ListController();
        view._equipmentController = new ListController();
        view._materialsController = new ListController();
        var shelf = Kit.Scroll(
            Recipes(view._recipesController),
            Widgets.Shelf(Kit.Heading("ui/inventory_equipment", tool), view._equipmentController, begins: tile => !trade.WouldWaste(tile.Rarity.Value)),
            Widgets.Shelf(Kit.Heading("ui/inventory_materials"), view._materialsController, begins: _ => true),
            Kit.Column(0, Kit.Row(0, Kit.Empty(Icons.Chest, "ui/no_resources", "ui/no_resources_text")).Named("Content")).With(nothing));
        shelf.Items.Holding(profession);
        // Added after the lists, the row would stand below them; index 0 brings it to the top.
        // Benches without a profession skip this.
        profession?.Index = 0;

        view._shelfScroller = shelf.Scroller;
        view._noResourcesInfoView = nothing;
        // The box with both buttons, so whatever the view does to it affects cancel too.
        view._createButton = deeds;
        view._createPriceProductStack = create.Controller;
        // With AsksForMore, Chosen leaves the cursor where it is instead of leading it to one of
        // the buttons.
        view._effects = new BenchEffects(bench, middle, create.Look, cancel, profession) { AsksForMore = trade.Destroys };
        // Each part has a rectangle for the wide and one for the tall layout. Wide, the shelf
        // stands beside the bench at 800 + 24 = 824; tall, it follows the buttons, which end at
        // 796 + 118 = 914, after a gap of 16.
        var frame = Kit.Hall(trade.Title,
            bench.Put((0, 0, 800, 780), (0, 0, 956, 780)),
            deeds.Put((0, 802, 800, 118), (0, 796, 956, 118)),
            Kit.Well(0, 0, 32).Put((824, 0, 972, 926), (0, 930, 956, 680)).Holding(shelf.Over(new Margins(32, 4))));
        return Parts.Window(trade.Window, frame.Holding(middle), new T { _workbenchController = bench.Controller }, view);
    }

    private static Node Recipes(ListController list)
    {
        var rows = Kit.Column(14);
        var none = Kit.Row(0, Kit.Empty(Pictures.Anvil, "ui/no_recipes", "ui/no_recipes_text"));
        var heading = Kit.Heading("ui/recipes");
        list.Items.OnValueChanged += recipes =>
        {
            // A null list counts as empty, so after every change either the heading or the notice
            // shows, not both.
            heading.Active = recipes is { Count: > 0 };
            none.Active = !heading.Active;
        };
        return Kit.Column(0, Kit.Column(8, heading, rows, none).Named("Content"))
            .With(list, new ListView { _listItem = Parts.Entry("Recipe", Recipe), _itemsParent = rows });
    }

    private static Node Recipe()
    {
        var tile = Widgets.Thumbnail(96);
        // The tile's own view also fills the labels of the row and answers its click, so a press
        // anywhere on the plate counts as one on the tile.
        var view = tile.Get<ItemThumbnailView>()!;
        var title = Kit.Words("", Fonts.Label, Color.White, Align.Left);
        var description = Kit.Words("", Fonts.Plain(26), Tones.Quiet, Align.TopLeft);
        view._title = title.Label.Localized();
        view._description = description.Label.Localized();
        view._countParent = null;
        var row = Kit.Plate(Tones.Raised).Pressable(view.UI_Click).AsMain().With(new ListItemController()).Holding(
            tile.At(Anchor.Left, 14),
            title.Put(142, 10, 720, 44),
            description.Over(new Margins(142, 52, 16, 6)));
        return row.InSmall(isSmall => row.Sized(0, isSmall ? 142 : 122));
    }

    private static Widget<UnlockProfessionController, PlateNode> Profession()
    {
        var controller = new UnlockProfessionController();
        var medal = Widgets.Perk(132, Tones.Gold, isForSale: false);
        var title = Kit.Words("", Fonts.Outlined(39), Color.White, Align.Left);
        var description = Kit.Words("", Fonts.Small, Tones.Text, Align.TopLeft);
        var price = Widgets.Price(_ => controller.AskCommand(), 250);
        price.Look.Name = "ui/unlock";
        // The price must hold the last KeyButton in this row, because BenchEffects.Refused leads
        // the cursor to the last one it finds here.
        var row = Kit.Plate(Tones.Lit).Sized(0, 200).Holding(
            medal.At(Anchor.Left, 22, 4),
            title.Put(180, 16, 420, 50),
            description.Put(180, 66, 420, 122),
            Kit.Words("ui/unlock", Fonts.Outlined(30), Color.White).Sized(250, 44).At(Anchor.TopRight, -22, -24),
            price.At(Anchor.BottomRight, -22, 28));
        return new("Profession", controller, row, new UnlockProfessionView
        {
            _thumbnail = medal.Controller,
            _title = title.Label.Localized(),
            _description = description.Label.Localized(),
            _price = price.Controller,
        });
    }
}
