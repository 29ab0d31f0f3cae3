/*
 * Shows a single item with its facts and the buttons that act on it, in a frame that is laid out
 * anew for each item and screen shape. The constructor makes the buttons and pieces, gives them to
 * the view and joins them to the item panel. When the view has filled itself it calls Filled,
 * which decides what to emphasise and then calls Arrange; a change of shape calls Arrange
 * directly. Arrange lets one of two layouts place the pieces and report a size, to which it adds
 * the foot. The button handlers let the view act first and then play sound and motion from the
 * result.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>One item, its facts and what can be done with it. The window is smaller for what cannot be worn, and has no foot without buttons.</summary>
internal sealed class ItemDetailWindow
{
    /// <summary>
    /// Added to the frame's height by Arrange while at least one of the deeds is active.
    /// </summary>
    private const float Foot = 150;

    /// <summary>How much higher a window's frame is than the room inside it.</summary>
    private const float Frame = 110;

    private readonly InventoryItemDetailController _controller = new();
    private readonly InventoryItemDetailView _view;
    private readonly ItemPanel _panel = new(raritySize: 44);
    private readonly Widget<ItemThumbnailController, LooseNode> _picture = Widgets.Loose(320, opensDetail: false);
    private readonly PlateNode _showcase = Kit.Showcase(Tones.Neutral);
    private readonly HaloNode _halo;
    private readonly ListNode _lines;
    private readonly Node _wells;
    private readonly Node _textWell = Kit.Well(0, 0);
    private readonly Node _deeds;
    private readonly ButtonNode _next;
    /// <summary>
    /// Null outside the town; uses go through a null check, and the layout then keeps no room for
    /// it.
    /// </summary>
    private readonly SpendingWays? _ways;
    /// <summary>
    /// Recomputed by Filled for the item shown. They tell the equip button, the upgrade button and
    /// the comparing well whether they are the main thing to do.
    /// </summary>
    private readonly ObservableProperty<bool> _isForWearing = new(), _isForUpgrade = new(), _isForComparing = new();
    private readonly WindowNode _frame = Kit.Window("", (1520, 920), 1500);

    private ItemDetailWindow(bool inTown)
    {
        _ways = inTown ? new SpendingWays() : null;
        var equip = Deed("ui/equip", Tones.Other, Equip, 280).With(new HoverTip { Text = "ui/wear_quickly", IsForMouse = true });
        var unequip = Deed("ui/unequip", Tones.Other, Unequip, 280);
        var upgrade = Widgets.Pay("ui/upgrade", _ => Upgrade(), 420);
        // The lambdas read _view when they are clicked and not now, so the buttons can be made
        // before the view that takes them.
        _next = Widgets.Next("ui/next_piece", () => _view!.UI_NextClick(), _picture, upgrade);
        var fuse = Deed("ui/fuse", Tones.Main, () => _view!.UI_FuseClick(), 420);
        var consume = Deed("ui/consume", Tones.Yes, Consume, 420);
        var respec = Kit.Button("ui/take_apart", Tones.Neutral, () => _view!.UI_RespecClick(), 224);
        Widget<ItemThumbnailController, ItemNode>[] worn = [Widgets.Thumbnail(96), Widgets.Thumbnail(96)];
        var compare = Compare(worn).AsMain(_isForComparing, Priority.AfterGold);
        _view = new InventoryItemDetailView
        {
            _itemDetail = _panel.Controller,
            _equipButton = equip,
            _unequipButton = unequip,
            _upgradeButton = upgrade,
            _fuseButton = fuse,
            _consumeButton = consume,
            _respecButton = respec,
            _nextButton = _next,
            _upgradePrice = upgrade.Controller,
            _comparationSlots = [.. worn.Select(tile => tile.Controller)],
            _comparationParent = compare,
            _filled = Filled,
        };
        upgrade.Controller.HandleInvalidPayment = true;
        // The level is read afresh at each call, and no item counts as level 0.
        upgrade.Look.GoesOn(() => _controller.Item?.Level ?? 0);

        _halo = Kit.Halo(Color.Clear, 490, _picture);
        _lines = Kit.Scroll(_panel.Bonuses, _panel.SetBonuses);
        _wells = Kit.Row(Sizes.Gap, _panel.Upgrade.Growing(), compare.Growing());

        // what is put on and taken off stays in the corner, whatever else can be done with it
        _deeds = Kit.Row(16, upgrade.AsMain(_isForUpgrade), fuse, consume.AsMain(), equip.AsMain(_isForWearing), unequip);
        var facts = Kit.Box(
            _showcase.Holding(_halo, _panel.Kind.At(Anchor.Top, 0, -24), _panel.Level.At(Anchor.Bottom, 0, 26)),
            _textWell,
            _panel.Description,
            _lines,
            _wells,
            _ways?.Look);
        _frame.Body.Holding(
            _panel.Join(facts, _picture.Controller, _frame.Title, Tint).Over(),
            respec.At(Anchor.BottomLeft, 0, 10),
            _deeds.At(Anchor.BottomRight),
            _next);
        // Needed beside the call in Filled: this one answers a new shape with the same item, that
        // one a new item in the same shape.
        _frame.Panel.Shaped(Arrange);
    }

    /// <param name="inTown">Goods lead to where they are spent.</param>
    public static Node Build(bool inTown)
    {
        var window = new ItemDetailWindow(inTown);
        return Parts.Window(MainMenuWindows.ItemDetail, window._frame, window._controller, window._view);
    }

    private static ButtonNode Deed(string verb, Tone tone, Action clicked, float width) => Kit.Button(verb, tone, clicked, width, Sizes.LargeButton);

    /// <summary>A press anywhere on the well compares with the first worn item; a second ring has its own tile.</summary>
    private Node Compare(Widget<ItemThumbnailController, ItemNode>[] worn)
    {
        foreach (var (slot, tile) in worn.Index())
        {
            // Each tile captures its own slot number, 0 or 1, so the second ring is not compared
            // as the first.
            tile.Introduced().Controller.ClickCommand = () => _view.UI_ShowCompareSlot(slot);
            tile.Get<ItemThumbnailView>()!._levelUpParent = null; // it may be about to be taken off
        }

        var name = Kit.Words("", Fonts.Text, align: Align.Left);
        worn[0].Get<ItemThumbnailView>()!._title = name.Label.Localized();
        // The name belongs to the first tile. With two worn rings it is switched off, since it
        // would name just one of them.
        _controller.ItemsToComparation.OnValueChanged += items => name.Label.Enabled = items.Count == 1;
        return Kit.Plate(Tones.Raised, 24).Named("ui/compare").Pressable(() => _view.UI_ShowCompareSlot(0)).Sized(300, 190).Holding(
            ItemPanel.Captioned("ui/compare", Kit.Row(18, Align.Left, [.. worn, name.Sized(10, 96).Growing(), Kit.Icon(Icons.Next, 40)])));
    }

    private void Tint(Tone tone)
    {
        _showcase.Showcase(tone);
        _halo.Light = tone.Upper;
        _frame.Ribbon!.Tone = tone;
    }

    private void Filled()
    {
        _lines.Scroller.VerticalPosition = 1;

        // nobody puts on what is worse by pressing once more: he is shown what he wears instead
        var (isBetter, isRivalled) = (_controller.Item?.Badge.Value == ShowState.Upgrade, _controller.ItemsToComparation.Value.Count > 0);
        // Wearing and comparing are never both emphasised. A better piece asks to be worn; one
        // that is not better asks for it only if nothing is worn in its place. A weaker sword
        // beside a worn one gives false here and true for comparing.
        _isForWearing.Value = isBetter || (_controller.ShowEquipButton.Value && !isRivalled);
        _isForComparing.Value = _controller.ShowEquipButton.Value && !isBetter && isRivalled;
        // The unequip button stands for a worn piece, so an upgrade is urged for what the hero
        // wears and can pay for.
        _isForUpgrade.Value = _controller.ShowUnequipButton.Value && _view._upgradePrice.IsValid.Value;
        Arrange(ByShape.IsWide);
    }

    private void Arrange(bool isWide)
    {
        var isEquipment = _controller.Item is EquipItem;
        var size = isEquipment ? ArrangeEquipment(isWide) : ArrangeGoods(isWide);
        _lines.Active = _panel.Lines.Any();
        _wells.Active = isEquipment;
        // Without an item the comparison with null is false, so the kind is hidden.
        _panel.Kind.Active = isEquipment || _controller.Item?.Rarity > ItemRarity.Common; // nobody has heard of common coins
        _textWell.Active = !isEquipment;
        _panel.Description.Label.Color = isEquipment ? Tones.Quiet : Tones.Text;
        // The layouts return a height without the foot. Wide equipment gives 660 + 110 = 770, and
        // with a button shown 920, the height the frame starts with.
        _frame.Panel.Sized(size.X, size.Y + (_deeds.Children.Any(deed => deed.Active) ? Foot : 0));
    }

    /// <summary>A note that stands alone leaves more room for the lines: set pieces have many.</summary>
    private Vector2 ArrangeEquipment(bool isWide)
    {
        // The sum is compared with 0, so one material or one worn rival is enough for 190. In the
        // wide layout the lines then get 660 - 190 = 470, and with 96 they get 564.
        var wellsHeight = _panel.Controller.Materials.Value.Count + _controller.ItemsToComparation.Value.Count > 0 ? 190 : 96;
        var (x, y, width, height) = isWide ? (534, 0, 926, 660) : (0, 596, 956, 660);
        _showcase.Put(0, 0, isWide ? 510 : 956, isWide ? 660 : 580);
        _halo.At(Anchor.Center, 0, isWide ? 50 : 44);
        _panel.Description.Put(30, isWide ? 470 : 400, isWide ? 450 : 896, 108);
        _panel.Upgrade.Sized(300, wellsHeight);
        _ways?.Look.Active = false;
        // In the wide foot the button starts at 240, which leaves 16 beside the 224 wide
        // take-apart button. In the tall layout it sits at 640 and ends 16 before the right edge.
        if (isWide)
            _next.Sized(340, Sizes.Button).At(Anchor.BottomLeft, 240, 10);
        else
            _next.Put(width - 316, 496, 300, 68); // beside the level: the foot is full
        _lines.Put(x, y - 12, width, height - wellsHeight);
        _wells.Put(x, y + height - wellsHeight, width, wellsHeight);
        return new Vector2(isWide ? 1520 : Sizes.Window, y + height + Frame);
    }

    /// <summary>The description has a well of its own, as large as the lines leave it.</summary>
    private Vector2 ArrangeGoods(bool isWide)
    {
        var linesHeight = _panel.Lines.Count() * 56;
        // Show is asked for every arrangement, and its answer decides whether room is kept for the
        // ways. A missing _ways gives 0 as well.
        var waysHeight = _ways?.Show(_controller.Item) is true ? SpendingWays.Height + 20 : 0;
        // In the wide layout the lines take their height from the well, so the window stays
        // equally high: two lines give 510 - 112 = 398, and 398 + 112 + 110 = 620. In the tall
        // layout lines and ways make the window grow instead.
        var (x, y, width, height) = isWide ? (534, 0, 726, 510 - linesHeight) : (0, 530, 956, 180 + waysHeight);
        _showcase.Put(0, 0, isWide ? 510 : 956, 510);
        _halo.At(Anchor.Center, 0, -6);
        _textWell.Put(x, y, width, height);
        _ways?.Look.Put(x + 20, y + height - waysHeight, width - 40, SpendingWays.Height);
        _panel.Description.Put(x + 40, y + 16, width - 80, height - waysHeight - 32);
        _lines.Put(x, y + height - 4, width, linesHeight + 20);
        return new Vector2(isWide ? 1320 : Sizes.Window, y + height + linesHeight + Frame);
    }

    private void Equip()
    {
        World.First<CursorHome>()?.ForgetWayBack();
        _view.UI_EquipClick();
        if (CursorHome.KeysInUse)
            World.First<InventoryView>()?.RevealImprovement();
        Foreground.Play(_controller.Item is EquipItem piece && Garments.Of(piece.Data.EquipPrefabID) is { } garment ? garment.Sound : Sounds.Item);
        // Looked up after the equip click, when the slot holds the item; of two ring slots this
        // finds the one that took it. If no slot has it, nothing flies.
        if (World.All<EquipSlotController>().Find(slot => slot.Item.Value == _controller.Item)?.Object is Node place)
            Motions.Fly(_picture.Controller.Icon.Value, _picture, place, landed: () => Motions.Swell(place, 1.12f));
    }

    private void Unequip()
    {
        _view.UI_UnequipClick();
        Foreground.Play(Sounds.Item);
    }

    private void Consume()
    {
        _view.UI_ConsumeClick();
        Foreground.Play(Sounds.Heal);
        Motions.Ring(_picture, Tones.Gain);
    }

    private void Upgrade()
    {
        var level = _controller.Item?.Level;
        // The texts are copied before the click, because the upgrade rewrites the same line nodes.
        var before = _panel.Lines.ToDictionary(line => line, line => line.Label.Text);
        _view.UI_UpgradeClick();
        // An unchanged level means nothing was upgraded, so there is neither sound nor motion.
        if (_controller.Item?.Level == level)
            return;
        Foreground.Play(Sounds.Pay);
        Motions.Upgrade(_picture);
        Motions.Swell(_panel.Level, 1.15f);
        // Lines is evaluated again here. A line that was not in use before has no old text, so it
        // counts as changed and flashes too.
        Motions.Flash(_panel.Lines.Where(line => before.GetValueOrDefault(line) != line.Label.Text));
    }
}
