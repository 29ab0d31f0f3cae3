namespace Quendal.Content;

/// <summary>The colours of a place under the ground: its floor, its rock, and the dark between them.</summary>
internal abstract record RockPalette : Palette
{
    public required string FloorDark { get; init; }

    public required string FloorLight { get; init; }

    public override Arrival Arrival => Arrival.Rubble;

    public required string Rock { get; init; }

    public required string DarkRock { get; init; }

    /// <summary>What the floor fades to at the foot of the rock.</summary>
    public required string Shadow { get; init; }

    /// <summary>The same place in rock of another colour.</summary>
    protected static T In<T>(T place, string floorDark, string floorLight, string rock, string darkRock, Color haze) where T : RockPalette => place with
    {
        FloorDark = floorDark,
        FloorLight = floorLight,
        Rock = rock,
        DarkRock = darkRock,
        Haze = haze,
    };

    /// <summary>The same with walls of that rock, for what was built in square cells.</summary>
    protected static T Built<T>(T place, string shadow, Lighting? light = null) where T : RockPalette => place with
    {
        Shadow = shadow,
        Masonry = place.Masonry with
        {
            Wall = place.DarkRock,
            Cap = place.Rock,
            Pillar = place.Rock,
            Cloth = "#34506c",
            MossShare = 0,
            Lighting = light ?? place.Masonry.Lighting,
        },
    };
}
