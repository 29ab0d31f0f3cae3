/*
 * Lays out one crafting bench and wires its product list, its slot list and its information text
 * to one WorkbenchController and WorkbenchView. The constructor makes the rows first, because each
 * ListView needs the row that its entries go into, and then hands the list controllers and the
 * information view to WorkbenchView. Product and Slot are the factories from which the two lists
 * make their entries. Dismantling is the one trade whose products go into a heap that rearranges
 * itself; the others get a plain row. Controller, Slots and SlotScroller are open to whoever puts
 * the bench into a window.
 */
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>The products above the trade's prop, the slots below it; without a recipe, what the bench is for.</summary>
internal sealed class WorkbenchNode : Node
{
    /// <summary>
    /// Shared by the caption and the advice, so that both wrap at the same width.
    /// </summary>
    private const float TextWidth = 736;

    /// <param name="advice">The key of what to do first; it stands below the bench, where the buttons will be.</param>
    public WorkbenchNode(Trade trade, string advice)
    {
        var info = new SimpleView();
        var products = new ListController();
        var slots = new ListController();
        var slotRow = Kit.Row(28);
        var slotStrip = Strip(slotRow);
        // This one flag decides the container, the size and trimmings of the product tiles and the
        // caption, so these have to change together.
        var givesSeveral = trade == Trade.Dismantle;
        var result = (givesSeveral ? Heap(products) : Kit.Row(0)).At(Anchor.Center, 0, 198);
        // The entries go into the inner row and not into the strip around it, which only clips and
        // scrolls that row.
        Slots = new ListView { _listItem = Parts.Entry("Slot", Slot), _itemsParent = slotRow };
        SlotScroller = slotStrip.Get<Scroller>()!;
        var productList = new ListView { _listItem = Parts.Entry("Product", () => Product(givesSeveral)), _itemsParent = result };

        Name = "Workbench";
        Components.Add([Controller, new WorkbenchView { _productsController = products, _slotsController = slots, _infoView = info }]);
        Children.Add(Kit.Showcase(Tones.Ember).Named("Content").Over().Holding(
            Kit.Halo("#ffb45a", 600).At(Anchor.Top, 0, -20),
            Kit.Icon(trade.Prop, 290).At(Anchor.Top, 0, -270),
            Parts.Part("Products", [products, productList], result, Caption(givesSeveral ? "ui/you_get" : "").At(Anchor.Top, 0, -24)).Over(),
            Kit.Plate(Tones.Sunk).Sized(-48, 216).At(Anchor.BottomEdge, 0, 24).Holding(Parts.Part("Slots", [slots, Slots], slotStrip).Over()),
            Parts.Part("Information", [info],
                Kit.Words(trade.Text, Fonts.Outlined(42), Color.White).Sized(680, 170).At(Anchor.Top, 0, -40),
                Kit.Row(28, Enumerable.Range(0, 3).Select(_ => Kit.EmptySlot(Icons.Question))).At(Anchor.Bottom, 0, 66),
                Kit.Words(advice, Fonts.CardName, Tones.Quiet).Sized(TextWidth, 60).At(Anchor.Bottom, 0, -108)).Over()));
    }

    public WorkbenchController Controller { get; } = new();

    public ListView Slots { get; }

    public Scroller SlotScroller { get; }

    private static TextNode Caption(string key) => Kit.Words(key, Fonts.Outlined(42), Color.White).Sized(TextWidth, 56);

    /// <summary>All that dismantling gives is in sight at once: a few products large, many in two rows.</summary>
    private static Node Heap(ListController products)
    {
        const int mostInARow = 7;
        const int mostLarge = 5;
        var grid = new GridLayout { Cell = new Vector2(96), Gap = 10 };
        var heap = Kit.Box().With(grid);
        // The heap has no fixed shape: each change of the list sets the columns and the scale
        // anew. A null list counts as empty.
        products.Items.OnValueChanged += items =>
        {
            var count = items?.Count ?? 0;
            // Up to seven stay in one row. Beyond that the half is rounded up, so that two rows
            // always do: 8 give 4 columns, 9 give 5 and so rows of 5 and 4.
            grid.Columns = count > mostInARow ? (count + 1) / 2 : count;
            // The cells stay 96 wide, and the whole heap is scaled instead: up to five products
            // appear as large as Sizes.Tile, six or more at 96.
            heap.LocalScale = new Vector3(count > mostLarge ? 1 : Sizes.Tile / 96f);
        };
        return heap;
    }

    /// <summary>Centred while the row fits, and scrolling sideways when it does not.</summary>
    private static Node Strip(Node row)
    {
        const float height = 208;
        var least = new LayoutSize();
        row.Get<RowLayout>()!.Padding = new Margins(24, 0);
        var content = Kit.Row(0, row.With(least)).Sized(0, height).At(Anchor.Left);
        var strip = Kit.Box(content).With(new ClickArea(), new Mask { Softness = 12 }, new Scroller { Content = content, Vertical = false, Horizontal = true });
        return strip.Shaped(isWide =>
        {
            // The row's least width is also the strip's width. A short row therefore fills the
            // strip exactly and has nothing to scroll, while a longer one outgrows it and can be
            // moved.
            least.MinWidth = isWide ? 736 : 892;
            strip.Sized(least.MinWidth, height);
        });
    }

    /// <summary>A press on it takes a material off the bench again.</summary>
    private static Node Product(bool isOneOfSeveral)
    {
        // 96 is also the cell of the grid in Heap; the two have to stay equal, or tiles overlap or
        // leave gaps.
        var tile = Widgets.Thumbnail(isOneOfSeveral ? 96 : 200);
        var entry = new ListItemView();
        tile.Look.Slot.Control.Clicked = entry.UI_Click;
        tile.With(new ListItemController(), entry);
        if (isOneOfSeveral)
            return tile.Introduced();
        // A single product has room for its name. A press on the tile itself already belongs to
        // the list entry, so the details need a button of their own.
        var title = Caption("");
        tile.Get<ItemThumbnailView>()!._title = title.Label.Localized();
        tile.Look.Holding(
            title.At(Anchor.Top, 0, 68),
            Kit.IconButton(Icons.Info, Tones.Neutral, tile.Get<ItemThumbnailView>()!.UI_Click, 64).Tip("shop/details").At(Anchor.Right, 92));
        return tile;
    }

    private static Node Slot()
    {
        // The required item and the one laid in have a tile each in the same place, and both pass
        // a press to the same entry, so it does not matter which of them is showing.
        var entry = new ListItemView();
        var content = PlainTile(entry.UI_Click);
        var required = PlainTile(entry.UI_Click);
        var counter = Kit.Words("", Fonts.Steady(32)).Sized(Sizes.Tile + 24, 40);
        required.Get<ItemThumbnailView>()!._levelParent = null;
        required.Look.Unfit.Active = true;
        var view = new WorkbenchSlotView
        {
            _contentThumbnail = content.Controller,
            _requiredThumbnail = required.Controller,
            _counter = counter.Label.Localized("ui/current_max"),
            _fullColor = Tones.Gain,
            _missingColor = Tones.Bad,
        };
        return Parts.Part("Slot", [new ListItemController(), entry, new WorkbenchSlotController(), view],
            required.At(Anchor.Top), content.At(Anchor.Top), counter.At(Anchor.Bottom)).Sized(Sizes.Tile, 176);
    }

    /// <summary>An item tile without count and marks: the counter below it shows the amount.</summary>
    private static Widget<ItemThumbnailController, ItemNode> PlainTile(Action clicked)
    {
        var tile = Widgets.Thumbnail().Introduced();
        // Set after Introduced, so that the entry's click is the one that remains.
        tile.Look.Slot.Control.Clicked = clicked;
        var view = tile.Get<ItemThumbnailView>()!;
        view._countParent = view._checkParent = view._invalidParent = view._levelUpParent = null;
        return tile;
    }
}
