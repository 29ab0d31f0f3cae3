using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Content;

internal static partial class Kit
{
    public static LooseNode Loose(Sprite? picture, float side, string count = "", ItemRarity rarity = ItemRarity.Common) =>
        new(picture, side) { Rarity = rarity, Amount = { Count = { Text = count } } };

    /// <summary>Where an item of that kind belongs.</summary>
    public static PlateNode EmptySlot(Sprite kind) =>
        Plate(Tones.Sunk, MathF.Round(Sizes.Tile * 0.22f)).Sized(Sizes.Tile, Sizes.Tile).Holding(Picture(kind, Sizes.Tile * 0.56f, grey: true));

    /// <summary>A badge that no controller sets, on its parent's upper right corner; <see cref="Widgets.Badge"/> is the one that follows a rule.</summary>
    public static BadgeNode Mark(ShowState state) => new BadgeNode { State = state }.Free().At(Anchor.TopRight, 12, 12);

    /// <inheritdoc cref="StatNode.Show"/>
    public static StatNode Stat(Sprite? icon = null, string text = "", string gain = "", string locked = "")
    {
        var stat = new StatNode();
        stat.Show(icon, text, gain, locked);
        return stat;
    }

    public static TraitNode Trait(Sprite icon, string value = "", string gain = "")
    {
        var picture = Picture(icon, 60);
        var number = Text(value, Fonts.Steady(38), Color.White);
        var more = Text(gain, Fonts.Steady(28), Tones.Gain);
        return new TraitNode
        {
            Name = icon.Name,
            Icon = picture.Image,
            Value = number,
            Gain = more,
            Components = { new ClickArea(), PillLayers(64), new RowLayout { Gap = 10, Padding = new Margins(10, 0, 18, 0), Align = Align.Center } },
            Children = { picture, number, more },
        }.Sized(0, 64);
    }

    /// <param name="tile">An item tile of 96.</param>
    public static NeedNode Need(Node tile, string title = "") => new(tile) { Title = { Text = title } };

    /// <param name="ground">Its colour while it is locked.</param>
    public static RewardNode Reward(ClaimState state = ClaimState.Locked, Tone? ground = null) => new(ground ?? Tones.Raised) { State = state };

    /// <param name="price">Stretched over the foot, which is 84 high.</param>
    /// <param name="amount">Null for an offer that has none.</param>
    /// <param name="side">The side length of the picture.</param>
    public static OfferNode Offer(string title, Sprite? picture, Tone tone, Node price, string? amount = null, float side = 230)
    {
        var offer = new OfferNode(side, amount is not null) { Tone = tone };
        (offer.Title.Text, offer.Picture.Sprite, offer.Amount.Text) = (title, picture, amount ?? "");
        offer.Foot.Children.Add(price.Over());
        return offer;
    }

    public static QuestNode Quest() => new();

    /// <summary>An empty pedestal with its camera; <see cref="Widgets.Figure"/> is the one with a hero on it.</summary>
    public static FigureNode Figure(float side) => new FigureNode().Sized(side, side);
}
