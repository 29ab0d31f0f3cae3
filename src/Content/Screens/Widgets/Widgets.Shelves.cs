using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

internal static partial class Widgets
{
    private const int ShelfColumns = 6;

    /// <summary>
    /// A headed group of item tiles for a <see cref="Kit.Scroll"/>, 892 wide. It opens as fast with hundreds of items as with a few: only the tiles in sight
    /// exist. Each entry has an <see cref="ItemThumbnailController"/> on its object; switching the list's object off takes the heading along.
    /// </summary>
    /// <param name="begins">Whether keys and pad begin on that tile.</param>
    public static Node Shelf(Node heading, ListController list, Func<ItemThumbnailController, bool>? begins = null)
    {
        var tiles = Kit.Box().Named("Tiles");
        var view = new ShelfView
        {
            _listItem = Parts.Entry("Item", () => Tile().With(new ListItemController())),
            _itemsParent = tiles,
            _columns = ShelfColumns,
            _cell = Sizes.Tile,
            _gap = Sizes.Gap,
        };
        return Kit.Column(0, Kit.Column(14, heading, Kit.Row(0, tiles)).Named("Content")).Named("Shelf").With(list, view);

        Widget<ItemThumbnailController, ItemNode> Tile()
        {
            var tile = Thumbnail().Introduced();
            var isMain = new ObservableProperty<bool>();
            tile.Controller.Badge.OnValueChanged += _ => Judge();
            tile.Controller.Rarity.OnValueChanged += _ => Judge();
            Judge();
            return tile.AsMain(isMain);

            void Judge() => isMain.Value = begins?.Invoke(tile.Controller) == true;
        }
    }

    /// <summary>Whoever rests the pointer on the tile reads what it shows.</summary>
    public static Widget<ItemThumbnailController, ItemNode> Introduced(this Widget<ItemThumbnailController, ItemNode> tile)
    {
        tile.Look.Slot.With(new ItemTip.Of(tile.Controller));
        return tile;
    }
}
