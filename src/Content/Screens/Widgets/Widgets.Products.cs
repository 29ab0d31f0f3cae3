using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>What many screens embed: products, prices, badges and countdowns.</summary>
internal static partial class Widgets
{
    /// <summary>An item's tile with all its marks; a press opens what there is to know about it.</summary>
    /// <param name="side">96, 132 or 200.</param>
    public static Widget<ItemThumbnailController, ItemNode> Thumbnail(float side = Sizes.Tile)
    {
        var tile = new ItemNode(side);
        var badge = Badge(new ItemBadgeController());
        var view = ViewOf(tile.Slot.Picture, tile.Amount);
        view._rarity = rarity => tile.Rarity = rarity;
        view._typeIcon = tile.KindIcon;
        view._itemTypeParent = side < 118 ? null : tile.Kind;
        view._level = tile.Level.Label;
        view._levelParent = tile.Level;
        view._levelUpParent = tile.CanRise;
        view._equipedParent = tile.Worn;
        view._checkParent = tile.Placed;
        view._invalidParent = tile.Unfit;
        view._badge = badge.Get<ItemBadgeController>();
        tile.Slot.Holding(badge).With(new PlayUISound()).Control.Clicked = view.UI_Click;
        return new("Item", NewThumbnail(), tile, view);
    }

    /// <summary>A product without a frame, inside a card or a row.</summary>
    /// <param name="opensDetail">False where the card that it lies on takes the press.</param>
    public static Widget<ItemThumbnailController, LooseNode> Loose(float side, bool opensDetail = true)
    {
        var product = new LooseNode(null, side);
        var view = ViewOf(product);
        if (opensDetail)
            product.Touchable(view.UI_Click);
        return new("Product", NewThumbnail(), product, view);
    }

    /// <summary>A product as a large number beside its picture.</summary>
    public static Widget<ItemThumbnailController, PlateNode> Earning()
    {
        var (picture, count) = (Kit.Picture(null, 100), Kit.Words("", Fonts.Number with { Size = 60, LineHeight = 70 }, Color.White));
        var plate = Kit.Plate(Tones.Sunk).Sized(300, 120).Holding(picture.At(Anchor.Left, 14), count.Over(new Margins(118, 0, 16, 0)));
        return new("Earning", NewThumbnail(), plate, new ItemThumbnailView { _icon = picture.Image, _count = count.Label });
    }

    /// <summary>
    /// A cell of a track. Its owner sets <c>Look.State</c>; a press opens the product's detail unless the owner replaces <c>Look.Control.Clicked</c>.
    /// </summary>
    public static Widget<ItemThumbnailController, RewardNode> Reward(Tone? ground = null)
    {
        var cell = Kit.Reward(ground: ground);
        var view = ViewOf(cell.Product);
        cell.Control!.Clicked = view.UI_Click;
        return new("Reward", NewThumbnail(), cell, view);
    }

    /// <summary>A few tiles side by side.</summary>
    public static Widget<ProductStacksController, Node> TileRow(float side = Sizes.Tile, float gap = 14)
    {
        var row = Kit.Row(gap);
        return Stacks(row, row, () => Thumbnail(side));
    }

    /// <summary>Products in any arrangement.</summary>
    /// <param name="entries">The node with a layout, <paramref name="look"/> itself or one inside it.</param>
    /// <param name="entry">Makes a node with an <see cref="ItemThumbnailController"/>.</param>
    public static Widget<ProductStacksController, Node> Stacks(Node look, Node entries, Func<Node> entry)
    {
        var list = new ListController();
        var template = Parts.Entry("Product", () => entry().With(new ListItemController(), new ListItemView()));
        return new("Products", new ProductStacksController(), look,
            list, new ListView { _listItem = template, _itemsParent = entries }, new ProductStacksView { _listController = list });
    }

    /// <summary>How many the player has of a product; it rolls to each new count. A press opens the product's detail.</summary>
    /// <param name="width">At least; it grows with long numbers.</param>
    /// <param name="more">If given, there is a green plus that calls it.</param>
    public static Widget<ProductCountController, CounterNode> Counter(
        int product, Color? color = null, float width = 196, Action<ProductCountController>? more = null)
    {
        var controller = new ProductCountController { _productID = product, _productIcons = SheetIcons.Products };
        var counter = Kit.Counter(Icons.Question, "0", color, 0, 56, more is null ? null : () => more(controller));
        var sparkle = Kit.Halo(color ?? Tones.Text, 130).At(Anchor.Left, -38).Hidden();
        counter.Holding(sparkle).With(new LayoutSize { MinWidth = width }, new Button { Clicked = controller.ShowItemDetail });
        sparkle.Index = 0;
        counter.Plus?.Tip("ui/get_more");
        return new("Counter", controller, counter, new ProductCountView
        {
            _icon = counter.Icon,
            _count = counter.Value,
            _particleSystem = sparkle,
            _delayedUpdated = true,
            _updateDelay = 0.3f,
            _updateDuration = 0.8f,
        });
    }

    private static ItemThumbnailController NewThumbnail() => new() { _productIcons = SheetIcons.Products, _itemTypeIcons = SheetIcons.ItemTypes };

    private static ItemThumbnailView ViewOf(LooseNode product)
    {
        var view = ViewOf(product.Picture, product.Amount);
        view._rarity = rarity => product.Rarity = rarity;
        return view;
    }

    private static ItemThumbnailView ViewOf(Image picture, AmountNode amount) =>
        new() { _icon = picture, _count = amount.Count, _maxCount = amount.Most, _maxCountParents = [amount.UpTo], _countParent = amount };
}
