using Quendal.Characters;

namespace Quendal.Content;

/// <summary>Stands in the light of a room, which is there before its pieces, and tells what the land does to creatures.</summary>
internal sealed class PresentLand(Palette palette) : Component
{
    /// <summary>How they come out of its floor.</summary>
    public static Arrival Arrival => World.First<PresentLand>()?.Palette.Arrival ?? Arrival.Flames;

    /// <summary>What flags are made of there.</summary>
    public static string Cloth => (World.First<PresentLand>()?.Palette.Masonry ?? new()).Cloth;

    public static (Color Foot, Color Tip)? Tendrils => World.First<PresentLand>()?.Palette.Tendrils;

    private Palette Palette => palette;

    /// <summary>Snow, ore dust, soot of a thousand lamps: what lies there on creatures from elsewhere, so that they are seen to be there.</summary>
    public static Color DustOn(EnemyCharacter creature) =>
        creature is { Boss: false, IsTreasureGoblin: false } && World.First<PresentLand>()?.Palette.Dust is var (colour, natives)
        && creature.ID / 100 != natives ? colour : Color.Clear;
}
