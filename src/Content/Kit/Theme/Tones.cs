using Quendal.Abilities;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>All colours of the interface.</summary>
internal static class Tones
{
    public static readonly Color Edge = "#1a1230", Line = "#6d5792", Text = "#fff1d6", Quiet = "#cdbbd6", Bad = "#ffb0a8", Coins = "#ffc640", Gems = "#8fe4ff",
        Shadow = "#0d051a", Dark = "#0f081f";

    public static readonly Tone Panel = ("#43335f", "#2c2046"), Window = ("#4d3a72", "#2b1e48"), Inset = ("#3a2a55", "#4c3a6c"),
        Ribbon = ("#e25a9a", "#a02868");

    /// <summary>Buttons, by what they do: the page's main one, yes and buy, another choice, a neutral way out, danger.</summary>
    public static readonly Tone Main = ("#ffd95a", "#f28a1c"), Yes = ("#7ddb45", "#3aa33a"), Other = ("#63bdf7", "#2b6fd6"), Neutral = ("#9a86c4", "#5f4b90"),
        Danger = ("#ff7a6a", "#cf2f46"), Locked = ("#8d829c", "#5f5570");

    public static readonly Tone Health = ("#ff7468", "#cf2444"), Armour = ("#b8dcff", "#4c84cf"), Experience = ("#9df27a", "#2fae4a"),
        Corruption = ("#e08cff", "#7a22c8"), Boss = ("#ffb03a", "#e0601c"), Loss = ("#ffe9c0", "#ffe9c0"),
        Knob = ("#fff6e4", "#cdbbd6"), Gold = ("#ffe08a", "#f0982a");

    /// <summary>Plates: as they usually are, taken or not owned, to be taken now.</summary>
    public static readonly Tone Raised = ("#5d4a8a", "#453466"), Sunk = ("#2c2049", "#281c42"), Lit = ("#b57a26", "#7a4426");

    /// <summary>The showcases of heroes and of workbenches.</summary>
    public static readonly Tone Teal = ("#35c9b8", "#17707e"), Ember = ("#ff9a4a", "#9a3a2c");

    /// <summary>Texts: what is gained or enough; what is locked or over.</summary>
    public static readonly Color Gain = "#9df27a", Faint = "#9f92b4";

    /// <summary>For texts on dark ground; the pale ones are for texts on a showcase of the same rarity.</summary>
    public static readonly ItemRarityColor Rarities = RarityColors(0), PaleRarities = RarityColors(0.4f);

    public static Tone Of(ItemRarity rarity) => rarity switch
    {
        ItemRarity.Uncommon => ("#7be04e", "#2f9a3f"),
        ItemRarity.Rare => ("#4fb4ff", "#2365d6"),
        ItemRarity.Epic => ("#c879ff", "#7a2fd0"),
        ItemRarity.Legendary => ("#ffb52e", "#e06a12"),
        ItemRarity.Mythical => ("#ff5c7c", "#c01f52"),
        ItemRarity.Artifact => ("#fff0b0", "#d9a441"),
        ItemRarity.Set => ("#4ff0cf", "#149a8c"),
        _ => ("#cfc6bd", "#8d8390"),
    };

    /// <summary>Common power-ups change how shots and blows behave: they are as bright as a trainer's lesson, not grey like common things.</summary>
    public static Tone Of(PowerUpRarity rarity) => rarity == PowerUpRarity.Common ? Teal : Of((ItemRarity)rarity);

    private static ItemRarityColor RarityColors(float white) => new()
    {
        Common = Of(ItemRarity.Common).Upper.Mix(Color.White, white),
        Uncommon = Of(ItemRarity.Uncommon).Upper.Mix(Color.White, white),
        Rare = Of(ItemRarity.Rare).Upper.Mix(Color.White, white),
        Epic = Of(ItemRarity.Epic).Upper.Mix(Color.White, white),
        Legendary = Of(ItemRarity.Legendary).Upper.Mix(Color.White, white),
        Mythical = Of(ItemRarity.Mythical).Upper.Mix(Color.White, white),
        Artifact = Of(ItemRarity.Artifact).Upper.Mix(Color.White, white),
        Set = Of(ItemRarity.Set).Upper.Mix(Color.White, white),
    };
}
