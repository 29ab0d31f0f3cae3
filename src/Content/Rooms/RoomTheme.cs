namespace Quendal.Content;

/// <summary>What lies around the walls, so that a wide window never shows emptiness.</summary>
internal enum Surroundings { Rocks, Forest, Roofs, Gold }

/// <summary>The colours of a place; the same code builds all rooms.</summary>
internal sealed record RoomTheme
{
    /// <summary>The floor drifts between two tones in slow waves.</summary>
    public required string FloorDark, FloorLight;

    public string Joint { get; init; } = "#33283f";

    public required string Wall;

    /// <summary>Cap stones draw the outline of the room from above.</summary>
    public required string Cap;

    public required string Pillar;

    /// <summary>Some bricks and slabs lean towards it.</summary>
    public string Moss { get; init; } = "#7f9a6c";

    public float MossShare { get; init; } = 0.1f;

    public string OutsideDark { get; init; } = "#3a2e52";

    public string OutsideLight { get; init; } = "#54425f";

    public Surroundings Outside { get; init; }

    public Ornament Ornament { get; init; }

    public string GrassDark { get; init; } = "#6faa4a";

    public string GrassLight { get; init; } = "#8cc256";

    /// <summary>Tufts for each metre of wall.</summary>
    public float Grass { get; init; } = 1.2f;

    public string Cloth { get; init; } = "#c23a52";

    public Color Flame { get; init; } = "#ff8a2e";

    public Lighting Lighting { get; init; } = Lighting.Dungeon;
}
