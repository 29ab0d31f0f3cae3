namespace Quendal.Content;

/// <summary>The colours of what a <see cref="RoomBuilder"/> builds, and the light that it stands in.</summary>
internal sealed record RoomTheme
{
    /// <summary>Slabs drift between this tone and <see cref="FloorLight"/> in slow waves.</summary>
    public string FloorDark { get; init; } = "#66586b";

    public string FloorLight { get; init; } = "#83706f";

    public string Joint { get; init; } = "#33283f";

    public string Wall { get; init; } = "#85758a";

    /// <summary>Cap stones draw the outline of a wall from above.</summary>
    public string Cap { get; init; } = "#9c8a84";

    public string Pillar { get; init; } = "#978aa2";

    /// <summary>The colour that some bricks and slabs are tinted towards.</summary>
    public string Moss { get; init; } = "#7f9a6c";

    public float MossShare { get; init; } = 0.1f;

    public string GrassDark { get; init; } = "#6faa4a";

    public string GrassLight { get; init; } = "#8cc256";

    public string Cloth { get; init; } = "#c23a52";

    public Color Flame { get; init; } = "#ff8a2e";

    public Lighting Lighting { get; init; } = Lighting.Dungeon;
}
