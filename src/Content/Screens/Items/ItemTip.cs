using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// The card beside an item on which the pointer rests: what it gives, and how much more or less than what is worn in its place. A scene has one.
/// </summary>
internal sealed class ItemTip : Component
{
    private readonly ItemPanel _panel = new(raritySize: 30, isBrief: true);
    private readonly HoverCard _card;

    /// <summary>What the mouse's other button does with the piece.</summary>
    private readonly TextNode _shortcut = Kit.Chip(Icons.MouseHoldRight, "", Tones.Quiet);

    private ItemTip(out Node node)
    {
        var tile = Widgets.Thumbnail(112);
        var title = Kit.Words("", Fonts.Outlined(38), Color.White, Align.Left).Sized(0, 52);
        _card = new HoverCard("Item card", 700).Holding(
            Kit.Row(20, tile, Kit.Column(4, title, Kit.Row(0, Align.Left, _panel.Kind)).Growing()),
            _panel.Bonuses,
            _panel.SetBonuses,
            _panel.Description.Sized(0, 84),
            Kit.Row(0, Align.Left, _shortcut));
        node = _panel.Join(Kit.Box(_card), tile.Controller, title.Label, _ => { }).Over();
    }

    public static Node Build()
    {
        var tip = new ItemTip(out var card);
        return HoverCard.Above("Item tip", tip, card);
    }

    private HoverCard Show(ItemThumbnailController item, Node beside)
    {
        _panel.Controller.ShowInPlace(item.Item, item.Stack);
        var piece = item.Item as EquipItem;
        _shortcut.Parent!.Active = piece is not null && beside.GetAbove<WearByRightClick>() is not null && !CursorHome.KeysInUse;
        _shortcut.Label.Text = Core.Localization.Get(piece is { IsEquiped.Value: true } ? "ui/unequip" : "ui/equip");
        _card.ShowBeside(beside);
        return _card;
    }

    internal sealed class Of(ItemThumbnailController item) : CardPointer
    {
        protected override object? Subject => item.Item;

        protected override HoverCard? ShowCard() => item.Item is null ? null : World.First<ItemTip>()?.Show(item, (Node)Object);
    }
}
