/*
 * Maps a rarity to one of the colours set at construction, and derives the hex text from that same
 * lookup, so the two forms agree. All colours are required, so a palette cannot be built with one
 * left out. A rarity without its own arm falls back to white in both.
 */
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>The colour that tells how rare an item is, wherever it is shown.</summary>
internal sealed record ItemRarityColor
{
    public required Color Common { get; init; }
    public required Color Uncommon { get; init; }
    public required Color Rare { get; init; }
    public required Color Epic { get; init; }
    public required Color Legendary { get; init; }
    public required Color Artifact { get; init; }
    public required Color Mythical { get; init; }
    public required Color Set { get; init; }

    public Color GetColor(ItemRarity rarity) => rarity switch
    {
        ItemRarity.Common => Common,
        ItemRarity.Uncommon => Uncommon,
        ItemRarity.Rare => Rare,
        ItemRarity.Epic => Epic,
        ItemRarity.Legendary => Legendary,
        ItemRarity.Artifact => Artifact,
        ItemRarity.Mythical => Mythical,
        ItemRarity.Set => Set,
        _ => Color.White,
    };

    /// <summary>For colour marks within texts: RRGGBB.</summary>
    public string GetHexaCode(ItemRarity rarity)
    {
        var color = GetColor(rarity);
        return $"{Digits(color.R)}{Digits(color.G)}{Digits(color.B)}";

        // Clamping keeps a part within two digits, and X2 pads small values: 0.5 gives 127.5,
        // rounds to 128 and becomes 80; 0.02 becomes 05.
        static string Digits(float part) => ((int)MathF.Round(Math.Clamp(part, 0, 1) * 255)).ToString("X2");
    }
}
