/*
 * Builds the node trees for items, product lists and prices, and joins each to its view and
 * controller. Thumbnail is the base: Entry makes a list item of it, and Stacks lays such entries
 * out in a grid. Price puts every way of showing a price into one button, with Stack and Row as
 * its building blocks. The number labels start out empty; what the player reads arrives later
 * through the controllers. Views are built from finished nodes, so a press is tied to its view
 * only after both exist.
 */
using Quendal.Core;
using Quendal.Online;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>What many screens embed: items in their frames, and prices. Screens fill them through their controllers.</summary>
internal static class Widgets
{
    /// <summary>
    /// The side of 150 is also the cell size in Stacks, so the two must change together or the
    /// tiles no longer match their cells.
    /// </summary>
    private static readonly Template<ListItemController> Entry = new("Product", () =>
    {
        var item = Thumbnail(150);
        // These go on the same object as the thumbnail's own controller and view, so one node
        // serves both as a list entry and as an item tile.
        item.Components.Add([new ListItemController(), new ListItemView()]);
        return item;
    });

    /// <summary>Filled through its <see cref="ItemThumbnailController"/>; a press opens what there is to know.</summary>
    public static Node Thumbnail(float side = 118)
    {
        var slot = new SlotNode(side);
        // Digits are 19 % of the side but at least 24: the default side of 118 would give about
        // 22.4 and gets 24, while a side of 150 gets 28.5.
        var small = Fonts.Outlined(MathF.Max(side * 0.19f, 24));
        var (count, most, level) = (Kit.Text("", small), Kit.Text("", small), Kit.Text("", small, Tones.Coins));
        // The dash and the maximum share a node, so that they come and go together. It hangs in
        // the amount row below and vanishes with that row too.
        var upTo = new Node { Name = "Up to", Components = { new RowLayout() }, Children = { Kit.Text("–", small), most } };
        var (amount, rank) = (Row("Amount", count), Row("Level", level));
        amount.Children.Add(upTo);
        var (better, worn) = (Kit.Icon(Icons.Up, side * 0.34f), Kit.Icon(Icons.Check, side * 0.3f));
        var (placed, unfit) = (Kit.Icon(Icons.Check, side * 0.6f), Kit.Icon(Icons.Close, side * 0.6f));
        // The parents handed over are whole rows and icons, not labels, so that hiding one also
        // takes away the space and signs that belong to it.
        var view = new ItemThumbnailView
        {
            _icon = slot.Picture,
            _rarity = rarity => slot.Tone = Tones.Of(rarity),
            _count = count,
            _maxCount = most,
            _level = level,
            _maxCountParents = [upTo],
            _countParent = amount,
            _levelParent = rank,
            _levelUpParent = better,
            _equipedParent = worn,
            _checkParent = placed,
            _invalidParent = unfit,
        };
        // The view needs the slot's picture and the slot needs the view's method, so this link has
        // to come last.
        slot.Control.Clicked = view.UI_Click;
        // Offsets are shares of the side, which keeps the marks in place at any size: on a side of
        // 100 the count sits 9 in from the right and 7 up, while the level-up arrow sticks out 6
        // beyond its corner.
        return Parts.Part("Item", [new ItemThumbnailController { _productIcons = SheetIcons.Products }, view],
            slot, amount.At(Anchor.BottomRight, -side * 0.09f, side * 0.07f), rank.At(Anchor.TopLeft, side * 0.1f, -side * 0.05f),
            better.At(Anchor.TopRight, side * 0.06f, side * 0.06f), worn.At(Anchor.BottomLeft, side * 0.03f, side * 0.03f),
            placed.At(Anchor.Center), unfit.At(Anchor.Center)).Sized(side, side);
    }

    /// <summary>Products side by side, as many in a row as fit. Filled through its <see cref="ProductStacksController"/>.</summary>
    public static Node Stacks(float width, float height)
    {
        const float Side = 150;
        // The cast drops the fraction, and each column is counted with a gap, the last one too.
        // With a gap of 10, a width of 800 gives 5 columns. The width must hold at least one cell
        // and its gap, or the count is 0.
        var entries = Kit.Grid(width, height, (int)(width / (Side + Sizes.Gap)), new Vector2(Side));
        var list = new ListController();
        // The list controller on this node is the same one that the stacks view gets, so what the
        // view puts into it appears among the grid's items.
        return Parts.Part("Products", [list, new ListView { _listItem = Entry, _itemsParent = entries.Items }, new ProductStacksController(), new ProductStacksView { _listController = list }],
            entries.At(Anchor.Center)).Sized(width, height);
    }

    /// <summary>
    /// Green, blue when it costs nothing, grey while it cannot be paid; even then a press leads to where the missing currency is.
    /// The screen sets the price through its <see cref="PaymentPriceController"/>.
    /// </summary>
    public static Node Price(Action<PayType> paid, float width = 300, float height = Sizes.Button)
    {
        // Half the height, up to 42: a height of 60 gives 30, and from 84 on it stays at 42.
        var font = Fonts.Outlined(MathF.Min(height / 2, 42));
        var button = Kit.Button("", Tones.Yes, null, width, height);
        var free = Kit.Text("ui/free", font);
        var advert = new Node { Name = "Advert", Components = { new RowLayout { Gap = 10 } }, Children = { Kit.Icon(Icons.Play, height * 0.6f), Kit.Text("ui/free", font) } };
        // The price in currency and the price in material have a controller each, since only the
        // latter also shows how many the player owns.
        var (price, cost) = (new ProductStackController { _productIcons = SheetIcons.Products }, new CostsProductStackController { _productIcons = SheetIcons.Products });
        var (currency, material, owned) = (Stack(price, font, height), Stack(cost, font, height), Kit.Text("", font, Tones.Quiet));
        material.Components.Add(new CostsProductStackView { _availableCount = owned });
        // Child 0 is the content row that Stack makes. Appending here makes it read picture,
        // price, slash, owned; another first child in Stack would break this.
        material.Children[0].Children.Add(Kit.Text("/", font, Tones.Quiet));
        material.Children[0].Children.Add(owned);
        var store = new LocalizeText { _text = Kit.Text("", font), _locID = "{text}" };
        var (freely, money) = (Row("Free", free), Row("Store", store.Text!));
        money.Components.Add(store);
        // All the forms of the price lie in the button at once, and the view gets each one's
        // parent to switch.
        button.Content.Children.Add([freely, advert, currency, material, money]);
        var view = new PaymentPriceView
        {
            _freeParent = freely,
            _adParent = advert,
            _currencyParent = currency,
            _productParent = material,
            _IAPParent = money,
            _currencyStackController = price,
            _productStackController = cost,
            _IAPPrice = store,
            _payButton = button.Control,
            UseFreeScheme = isFree => button.Control.Tone = isFree ? Tones.Other : Tones.Yes,
        };
        button.Control.Clicked = view.UI_Pay;
        // Clicked serves the enabled button and this component the disabled one. Both call the
        // same method, so the view has to tell the cases apart.
        button.Components.Add(new DisabledButtonClick { OnDisabledButtonClick = view.UI_Pay });
        return Parts.Part("Price", [new PaymentPriceController { OnPaymentInvoked = paid }, view], button).Sized(width, height);
    }

    /// <summary>
    /// The caller makes the controller and keeps it, because the price view needs the same instance
    /// that sits on this node.
    /// </summary>
    private static Node Stack(ProductStackController controller, Font font, float height)
    {
        var (picture, count) = (Kit.Icon(Icons.Question, height * 0.66f), Kit.Text("", font));
        var content = Row("Content", count);
        content.Children.Add(picture);
        // The row already holds the label, so the picture is added behind it and then moved to the
        // front.
        picture.Index = 0;
        return new Node
        {
            Name = "Stack",
            Components = { controller, new ProductStackView { _icon = picture.Get<Image>(), _count = count }, new RowLayout() },
            Children = { content },
        };
    }

    /// <summary>
    /// Wraps a label in a named node, which can be switched as a whole and can take further
    /// children beside the text.
    /// </summary>
    private static Node Row(string name, Label text) => new() { Name = name, Components = { new RowLayout { Gap = 8, Align = Align.Center } }, Children = { text } };
}
