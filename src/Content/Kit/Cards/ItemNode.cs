using Quendal.Data;

namespace Quendal.Content;

/// <summary>An item in its frame, with all the marks it can carry. They are switched off at first.</summary>
internal sealed class ItemNode : Node
{
    private readonly Image _kindPlate = Kit.Layer(Shapes.Box(10), default, 4);

    public ItemNode(float side)
    {
        Name = "Item";
        Size = new Vector2(side);
        Slot = new SlotNode(side);
        Amount = new AmountNode(Fonts.Outlined(Math.Clamp(side * 0.23f, 24, 52)));
        Level = Kit.Tag("", default, side < 180 ? 38 : 52);
        var kindSide = side < 180 ? 40 : 54;
        var kindIcon = Kit.Picture(null, kindSide * 0.8f);
        KindIcon = kindIcon.Image;
        Kind = Kit.Paint(Kit.Layer(Shapes.Box(14), Tones.Edge), _kindPlate).Sized(kindSide, kindSide).Holding(kindIcon);
        Placed = Veil(0.45f).Holding(Kit.Icon(Icons.Tick, side * 0.56f));
        Unfit = Veil(0.66f);
        Slot.Holding(
            Kind.At(Anchor.TopLeft, -2, 2),
            Kit.Column(0, Align.BottomRight, Kit.Box(Amount.Over(new Margins(0, 0, side * 0.1f, side * 0.05f))), Level).At(Anchor.BottomRight, 2, -2),
            Placed,
            Unfit,
            Worn.At(Anchor.BottomLeft, -10, -10),
            CanRise.At(Anchor.TopRight, 12, 12));
        Children.Add(Slot);
        foreach (var mark in (Node[])[Kind, Amount, Level, Placed, Unfit, Worn, CanRise])
            mark.Active = false;
        Rarity = ItemRarity.Common;

        Node Veil(float dark) => Kit.Paint(Kit.Layer(Shapes.Box(side * 0.22f), Tones.Edge.Fade(dark))).Over(-2);
    }

    /// <summary>The frame, with the picture, the ring of the chosen one and the control.</summary>
    public SlotNode Slot { get; }

    /// <summary>The plate with <see cref="KindIcon"/>: what equipment is worn as.</summary>
    public Node Kind { get; }

    public Image KindIcon { get; }

    public AmountNode Amount { get; }

    public TagNode Level { get; }

    public Node Worn { get; } = Kit.Disc(Tones.Main, Icons.Hero);

    /// <summary>The mark of an item whose next level can be paid. A green arrow would say that it is better than what is worn.</summary>
    public Node CanRise { get; } = Kit.Disc(Tones.Other, Icons.Plus);

    /// <summary>The mark of an item that lies on a workbench.</summary>
    public Node Placed { get; }

    /// <summary>The mark of an item that the open workbench cannot use.</summary>
    public Node Unfit { get; }

    public ItemRarity Rarity
    {
        set
        {
            var tone = Tones.Of(value);
            Slot.Tone = tone;
            Level.Tone = tone.Dim(0.86f);
            _kindPlate.Tint(tone.Dim(0.86f));
        }
    }
}
