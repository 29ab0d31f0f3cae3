using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>One item, its facts and what can be done with it. The window is smaller for what cannot be worn, and has no foot without buttons.</summary>
internal sealed class ItemDetailWindow
{
    private const float Foot = 150;

    /// <summary>How much higher a window's frame is than the room inside it.</summary>
    private const float Frame = 110;

    private readonly InventoryItemDetailController controller = new();
    private readonly InventoryItemDetailView view;
    private readonly ItemPanel panel = new(raritySize: 44);
    private readonly Widget<ItemThumbnailController, LooseNode> picture = Widgets.Loose(320, opensDetail: false);
    private readonly PlateNode showcase = Kit.Showcase(Tones.Neutral);
    private readonly HaloNode halo;
    private readonly ListNode lines;
    private readonly Node wells;
    private readonly Node textWell = Kit.Well(0, 0);
    private readonly Node deeds;
    private readonly WindowNode frame = Kit.Window("", (1520, 920), 1500);

    private ItemDetailWindow()
    {
        var equip = Deed("ui/equip", Tones.Other, Equip, 280);
        var unequip = Deed("ui/unequip", Tones.Other, Unequip, 280);
        var upgrade = Widgets.Pay("ui/upgrade", _ => Upgrade(), 420);
        var fuse = Deed("ui/fuse", Tones.Main, () => view!.UI_FuseClick(), 420);
        var consume = Deed("ui/consume", Tones.Yes, Consume, 420);
        var respec = Kit.Button("ui/take_apart", Tones.Neutral, () => view!.UI_RespecClick(), 224);
        Widget<ItemThumbnailController, ItemNode>[] worn = [Widgets.Thumbnail(96), Widgets.Thumbnail(96)];
        var compare = Compare(worn);
        view = new InventoryItemDetailView
        {
            _itemDetail = panel.Controller,
            _equipButton = equip,
            _unequipButton = unequip,
            _upgradeButton = upgrade,
            _fuseButton = fuse,
            _consumeButton = consume,
            _respecButton = respec,
            _upgradePrice = upgrade.Controller,
            _comparationSlots = [.. worn.Select(tile => tile.Controller)],
            _comparationParent = compare,
            _filled = Filled,
        };
        upgrade.Controller.HandleInvalidPayment = true;

        halo = Kit.Halo(Color.Clear, 490, picture);
        lines = Kit.Scroll(panel.Bonuses, panel.SetBonuses);
        wells = Kit.Row(Sizes.Gap, panel.Upgrade.Growing(), compare.Growing());
        deeds = Kit.Row(16, equip, unequip, upgrade, fuse, consume);
        var facts = Kit.Box(
            showcase.Holding(halo, panel.Kind.At(Anchor.Top, 0, -24), panel.Level.At(Anchor.Bottom, 0, 26)),
            textWell,
            panel.Description,
            lines,
            wells);
        frame.Body.Holding(
            panel.Join(facts, picture.Controller, frame.Title, Tint).Over(),
            respec.At(Anchor.BottomLeft, 0, 10),
            deeds.At(Anchor.BottomRight));
        frame.Panel.Shaped(Arrange);
    }

    public static Node Build()
    {
        var window = new ItemDetailWindow();
        return Parts.Window(MainMenuWindows.ItemDetail, window.frame, window.controller, window.view);
    }

    private static ButtonNode Deed(string verb, Tone tone, Action clicked, float width) => Kit.Button(verb, tone, clicked, width, Sizes.LargeButton);

    /// <summary>A press anywhere on the well compares with the first worn item; a second ring has its own tile.</summary>
    private Node Compare(Widget<ItemThumbnailController, ItemNode>[] worn)
    {
        foreach (var (slot, tile) in worn.Index())
            tile.Introduced().Controller.ClickCommand = () => view.UI_ShowCompareSlot(slot);
        var name = Kit.Words("", Fonts.Text, align: Align.Left);
        worn[0].Get<ItemThumbnailView>()!._title = name.Label.Localized();
        controller.ItemsToComparation.OnValueChanged += items => name.Label.Enabled = items.Count == 1;
        return Kit.Plate(Tones.Raised, 24).Named("ui/compare").Pressable(() => view.UI_ShowCompareSlot(0)).Sized(300, 190).Holding(
            ItemPanel.Captioned("ui/compare", Kit.Row(18, Align.Left, [.. worn, name.Sized(10, 96).Growing(), Kit.Icon(Icons.Next, 40)])));
    }

    private void Tint(Tone tone)
    {
        showcase.Showcase(tone);
        halo.Light = tone.Upper;
        frame.Ribbon!.Tone = tone;
    }

    private void Filled()
    {
        lines.Scroller.VerticalPosition = 1;
        Arrange(ByShape.IsWide);
    }

    private void Arrange(bool isWide)
    {
        var isEquipment = controller.Item is EquipItem;
        var size = isEquipment ? ArrangeEquipment(isWide) : ArrangeGoods(isWide);
        lines.Active = panel.Lines.Any();
        wells.Active = isEquipment;
        textWell.Active = !isEquipment;
        frame.Panel.Sized(size.X, size.Y + (deeds.Children.Any(deed => deed.Active) ? Foot : 0));
    }

    /// <summary>A note that stands alone leaves more room for the lines: set pieces have many.</summary>
    private Vector2 ArrangeEquipment(bool isWide)
    {
        var wellsHeight = panel.Controller.Materials.Value.Count + controller.ItemsToComparation.Value.Count > 0 ? 190 : 96;
        var (x, y, width, height) = isWide ? (534, 0, 926, 660) : (0, 596, 956, 660);
        showcase.Put(0, 0, isWide ? 510 : 956, isWide ? 660 : 580);
        halo.At(Anchor.Center, 0, isWide ? 50 : 44);
        panel.Description.Put(30, isWide ? 470 : 400, isWide ? 450 : 896, 108);
        panel.Upgrade.Sized(300, wellsHeight);
        lines.Put(x, y - 12, width, height - wellsHeight);
        wells.Put(x, y + height - wellsHeight, width, wellsHeight);
        return new Vector2(isWide ? 1520 : Sizes.Window, y + height + Frame);
    }

    /// <summary>The description has a well of its own, as large as the lines leave it.</summary>
    private Vector2 ArrangeGoods(bool isWide)
    {
        var linesHeight = panel.Lines.Count() * 56;
        var (x, y, width, height) = isWide ? (534, 0, 726, 510 - linesHeight) : (0, 530, 956, 180);
        showcase.Put(0, 0, isWide ? 510 : 956, 510);
        halo.At(Anchor.Center, 0, -6);
        textWell.Put(x, y, width, height);
        panel.Description.Put(x + 40, y + 16, width - 80, height - 32);
        lines.Put(x, y + height - 4, width, linesHeight + 20);
        return new Vector2(isWide ? 1320 : Sizes.Window, y + height + linesHeight + Frame);
    }

    private void Equip()
    {
        view.UI_EquipClick();
        Foreground.Play(Sounds.Item);
        if (World.All<EquipSlotController>().Find(slot => slot.Item.Value == controller.Item)?.Object is Node place)
            Motions.Fly(picture.Controller.Icon.Value, picture, place, landed: () => Motions.Swell(place, 1.12f));
    }

    private void Unequip()
    {
        view.UI_UnequipClick();
        Foreground.Play(Sounds.Item);
    }

    private void Consume()
    {
        view.UI_ConsumeClick();
        Foreground.Play(Sounds.Heal);
        Motions.Ring(picture, Tones.Gain);
    }

    private void Upgrade()
    {
        var level = controller.Item?.Level;
        var before = panel.Lines.ToDictionary(line => line, line => line.Label.Text);
        view.UI_UpgradeClick();
        if (controller.Item?.Level == level)
            return;
        Foreground.Play(Sounds.Pay);
        Motions.Upgrade(picture);
        Motions.Swell(panel.Level, 1.15f);
        Motions.Flash(panel.Lines.Where(line => before.GetValueOrDefault(line) != line.Label.Text));
    }
}
