using System.Collections;
using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// The card beside an item on which the pointer rests: what it gives, and how much more or less than what is worn in its place. A scene has one.
/// </summary>
internal sealed class ItemTip : Component
{
    private const float Width = 700, Gap = 16;

    private readonly ItemPanel _panel = new(raritySize: 30);
    private readonly Node _card;

    private ItemTip(out Node node)
    {
        var tile = Widgets.Thumbnail(112);
        var title = Kit.Words("", Fonts.Outlined(38), Color.White, Align.Left).Sized(0, 52);
        _card = new Node
        {
            Name = "Item card",
            Active = false,
            Components =
            {
                Kit.Drop(30, 18),
                Kit.Layer(Shapes.Box(30), Tones.Edge),
                Kit.Layer(Shapes.Box(26), Tones.Sunk.Lower, 4),
                new ColumnLayout { Gap = 12, Stretch = true, Padding = new Margins(26, 24) },
                new FadeGroup { TakesInput = false },
            },
        }.Holding(
            Kit.Row(20, tile, Kit.Column(4, title, Kit.Row(0, Align.Left, _panel.Kind)).Growing()),
            _panel.Bonuses,
            _panel.SetBonuses,
            _panel.Description.Sized(0, 84)).Sized(Width, 0);
        node = _panel.Join(Kit.Box(_card), tile.Controller, title.Label, _ => { }).Over();
    }

    public static Node Build()
    {
        var tip = new ItemTip(out var card);
        return new Node { Name = "Item tip", Components = { new Canvas { Order = 1500 }, tip }, Children = { card } };
    }

    public void Show(ItemThumbnailController item, Node beside)
    {
        _panel.Controller.ShowInPlace(item.Item, item.Stack);
        _card.Active = true;

        // towards the middle of the window, and never over its edge
        var place = beside.Corners;
        var half = new Vector2(_card.Rect.Width, _card.Rect.Height) / 2 * Screen.Unit;
        var gap = Gap * Screen.Unit;
        var x = place.Center.X > Screen.Size.X / 2 ? place.LowerLeft.X - gap - half.X : place.UpperRight.X + gap + half.X;
        Foreground.Move(_card, new Vector2(x, Math.Clamp(place.Center.Y, half.Y + gap, Math.Max(half.Y + gap, Screen.Size.Y - half.Y - gap))));
        Motions.Appear(_card);
    }

    public void Hide() => _card.Active = false;

    internal sealed class Of(ItemThumbnailController item) : RestingPointer
    {
        private ItemTip? _tip;

        protected override IEnumerator Explain()
        {
            if (item.Item is null)
                yield break;
            _tip = World.First<ItemTip>();
            _tip?.Show(item, (Node)Object);
        }

        protected override void Vanish()
        {
            _tip?.Hide();
            _tip = null;
        }
    }
}
