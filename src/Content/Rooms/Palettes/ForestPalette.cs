/*
 * Keeps the colours, lights and boss of the rooms in the wood, and chooses the Land that is built
 * from them. Lanternwood is the root: Glade copies it, Place builds on Glade, and the palettes
 * written out in full still take their Masonry from it. OldRoad is a second root, for RoadCherries
 * and RoadGraves. Static properties are set from top to bottom, so both roots have to stand above
 * whatever reads them, or setting up the type would throw. Lay passes the palette itself to the
 * land, which therefore sees the colours of the copy it was called on.
 */
namespace Quendal.Content;

/// <summary>The grass is darker and greyer than anything that walks on it; the greens belong to the hedges.</summary>
internal sealed record ForestPalette : Palette
{
    /// <summary>
    /// A change here spreads far. Whatever Glade and Place do not replace comes from this one, such
    /// as Boss, OtherLight, LastLight and the whole Masonry. The palettes that write out their own
    /// colours replace only parts of that Masonry, so its Pillar, Cloth, Flame and MossShare, and
    /// the Ground, RimColour and DarkRange of its Lighting, reach every palette of this type. Its
    /// own Ends are unset, and so are itself.
    /// </summary>
    public static ForestPalette Lanternwood { get; } = new()
    {
        GrassDark = "#31463f",
        GrassLight = "#435747",
        Path = "#625a4c",
        Bush = "#3d744a",
        Fern = "#668a4a",
        CrownDark = "#1f5048",
        CrownLight = "#38704a",
        Boss = () => CreatureModels.HollowKeeper,
        OtherLight = new()
        {
            KeyColour = new Vector3(0.74f, 1.12f, 1.2f),
            Sky = new Vector3(0.3f, 0.52f, 0.66f),
            Ground = new Vector3(0.12f, 0.24f, 0.24f),
            RimColour = new Vector3(0.4f, 0.85f, 0.95f),
            Fog = "#1c444c",
        },
        LastLight = new()
        {
            KeyColour = new Vector3(0.5f, 0.72f, 1.16f),
            Sky = new Vector3(0.22f, 0.32f, 0.68f),
            Ground = new Vector3(0.1f, 0.14f, 0.24f),
            RimColour = new Vector3(0.3f, 0.55f, 0.95f),
            Fog = "#081030",
        },
        Masonry = new RoomTheme
        {
            Wall = "#606c68",
            Cap = "#6c7c60",
            Pillar = "#6a746c",
            Moss = "#6f9a4c",
            MossShare = 0.38f,
            Cloth = "#d98a2c",
            Flame = "#ffa844",
            Lighting = FromTheLeft with
            {
                KeyColour = new Vector3(1.2f, 1.04f, 0.84f),
                Sky = new Vector3(0.28f, 0.4f, 0.62f),
                Ground = new Vector3(0.16f, 0.2f, 0.15f),
                RimColour = new Vector3(0.28f, 0.55f, 0.6f),
                Fog = "#0e2430",
                DarkBelow = -0.6f,
                DarkRange = 12,
            },
        },
    };

    /// <summary>One for each ground of a run: every glade has its own trees, grass and air.</summary>
    public static ForestPalette[] Glades { get; } =
    [
        Lanternwood,
        Glade("#2c4450", "#3e5a62", "#2f6a78", "#5c9ca0", "#223c64", "#3a668a", "#a8d0f0", "#4890d0"),
        Glade("#3c4640", "#525c4c", "#5c7448", "#90a060", "#6c3a60", "#b06c94", "#f0b4d0", "#c080b0"),
        Glade("#30463e", "#465e50", "#3c8470", "#80bc98", "#1c4854", "#3c8890", "#b0f0e0", "#58a8b0"),
        Glade("#34384c", "#4a4e64", "#585088", "#8c80b8", "#38285c", "#6c549c", "#c8b0f0", "#9070d0"),
        Glade("#2c4838", "#3e6048", "#2c8058", "#60b880", "#145040", "#2c8064", "#a0f0c0", "#40b080"),
        Glade("#464a48", "#5e6460", "#688078", "#a0b8ac", "#48605c", "#88a49c", "#e0f0e8", "#a0c0c0"),
    ];

    /// <summary>Leaves as wide as floors on a dark lake, and pink lights.</summary>
    public static ForestPalette Lilies { get; } = Place(
        "#28423e", "#3e5a4e", "#5a4c68", "#2c6a58", "#7a9c68", "#123c48", "#2c6c64", "#50b0a8", (plan, palette, seed) => new LilyLand(plan, palette, seed));

    /// <summary>Silver boards high over blue crowns.</summary>
    public static ForestPalette Canopy { get; } = Place(
        "#403c40", "#5c534f", "#7c6250", "#3c7450", "#6c9054", "#143c4c", "#3c8064", "#5088b0", (plan, palette, seed) => new CanopyLand(plan, palette, seed));

    /// <summary>Old pale wood, lit by what grows on it.</summary>
    public static ForestPalette Hollow { get; } = Place(
        "#493f38", "#655743", "#84644a", "#5c7454", "#8ca070", "#3c3030", "#7c5c44", "#b08c5c", (plan, palette, seed) => new TrunkLand(plan, palette, seed));

    /// <summary>Blue cobbles between yellow windows.</summary>
    public static ForestPalette Village { get; } = Place(
        "#444e5c", "#666e78", "#443e42", "#34604c", "#8c9494", "#1c3c40", "#3c6c54", "#6080a8", (plan, palette, seed) => new VillageLand(plan, palette, seed));

    /// <summary>Raked gravel between grey stones. Beyond the fence grows grey grass, as far as the mist lets one see.</summary>
    public static ForestPalette Graves { get; } = Place(
        "#3a4856", "#546472", "#6a645c", "#7c8894", "#88949c", "#5c7088", "#90a8c0", "#90a8c8", (plan, palette, seed) => new GraveLand(plan, palette, seed));

    /// <summary>Those whom nobody visits any more lie in long grass.</summary>
    public static ForestPalette OldGraves { get; } = Place(
        "#40465a", "#5c607c", "#4c5c3e", "#807c94", "#909880", "#5c5c88", "#a0a0c8", "#a8b088",
        (plan, palette, seed) => new GraveLand(plan, palette, seed, isWild: true));

    /// <summary>Golden trees over mown grass.</summary>
    public static ForestPalette Orchard { get; } = Place(
        "#33432f", "#445639", "#747470", "#4c7044", "#8c9858", "#5c5428", "#a48c40", "#7c9468", (plan, palette, seed) => new OrchardLand(plan, palette, seed));

    /// <summary>An old paved road between golden larches, at sundown.</summary>
    public static ForestPalette OldRoad { get; } = new()
    {
        HasLarches = true,
        Paving = "#85786c",
        GrassDark = "#46483a",
        GrassLight = "#5c6044",
        Path = "#5c5046",
        Bush = "#587038",
        Fern = "#808848",
        CrownDark = "#705428",
        CrownLight = "#b8923c",
        Boss = () => CreatureModels.Gatepost,
        OtherLight = new()
        {
            KeyColour = new Vector3(0.94f, 1.08f, 1.24f),
            Sky = new Vector3(0.34f, 0.44f, 0.72f),
            Ground = new Vector3(0.16f, 0.2f, 0.24f),
            RimColour = new Vector3(0.5f, 0.65f, 1),
            Fog = "#1c2a4c",
        },
        LastLight = new()
        {
            KeyColour = new Vector3(0.88f, 0.66f, 0.78f),
            Sky = new Vector3(0.32f, 0.3f, 0.66f),
            Ground = new Vector3(0.16f, 0.13f, 0.2f),
            RimColour = new Vector3(0.5f, 0.45f, 0.8f),
            Fog = "#1c1236",
        },
        Grade = new ColourTable(new Vector3(0.016f, 0.002f, 0.012f), new Vector3(1.05f, 1, 0.94f), 1.04f),
        Masonry = Lanternwood.Masonry with
        {
            Wall = "#746c70",
            Lighting = Lanternwood.Masonry.Lighting with
            {
                KeyColour = new Vector3(1.34f, 1, 0.72f),
                Sky = new Vector3(0.42f, 0.34f, 0.54f),
                Fog = "#3a2034",
            },
        },
    };

    /// <summary>Where that road leads through wild cherries,</summary>
    public static ForestPalette RoadCherries { get; } = OldRoad with
    {
        HasLarches = false,
        GrassDark = "#2f4a44",
        GrassLight = "#44645a",
        Bush = "#3c7466",
        Fern = "#64a088",
        CrownDark = "#84406c",
        CrownLight = "#d084ac",
        Leaf = "#f0b4d0",
        Haze = "#7ca0d0",
    };

    /// <summary>and over those who have built it.</summary>
    public static ForestPalette RoadGraves { get; } = OldRoad with
    {
        GrassDark = "#40465a",
        GrassLight = "#5c607c",
        Path = "#4c5c3e",
        Bush = "#807c94",
        Fern = "#909880",
        Haze = "#a8b088",
        Kind = (plan, palette, seed) => new GraveLand(plan, palette, seed, isWild: true),
    };

    /// <summary>The old road once more, on the morning after the first snow. It lies grey rather than white: what is marked on it has to be seen.</summary>
    public static ForestPalette FirstSnow { get; } = new()
    {
        HasLarches = true,
        Paving = "#747c8c",
        Dust = ("#e4f0ff40", 0),
        GrassDark = "#6c7c94",
        GrassLight = "#8494a8",
        Path = "#5c6070",
        Bush = "#8ca0b4",
        Fern = "#a4b8c8",
        CrownDark = "#7488a4",
        CrownLight = "#c0d0e0",
        Leaf = "#e8f4ff",
        Pads = "#a8c8dc",
        Snow = "#f0f8ff",
        Boss = () => CreatureModels.Gatepost,
        OtherLight = new()
        {
            KeyColour = new Vector3(1.16f, 0.9f, 0.86f),
            Sky = new Vector3(0.4f, 0.36f, 0.6f),
            Ground = new Vector3(0.2f, 0.16f, 0.24f),
            RimColour = new Vector3(0.9f, 0.6f, 0.7f),
            Fog = "#3c2c4c",
        },
        LastLight = new()
        {
            KeyColour = new Vector3(0.6f, 0.74f, 1.06f),
            Sky = new Vector3(0.26f, 0.32f, 0.62f),
            Ground = new Vector3(0.12f, 0.15f, 0.26f),
            RimColour = new Vector3(0.4f, 0.6f, 1),
            Fog = "#10183c",
        },
        Masonry = Lanternwood.Masonry with
        {
            Wall = "#7c8494",
            Cap = "#c8d8e8",
            Moss = "#c8d8e8",
            Lighting = Lanternwood.Masonry.Lighting with
            {
                KeyColour = new Vector3(1.02f, 0.98f, 0.94f),
                Sky = new Vector3(0.34f, 0.42f, 0.62f),
                Fog = "#2c3c58",
            },
        },
    };

    /// <summary>
    /// Made with "new" and not as a copy, so it takes nothing from Lanternwood but the Masonry;
    /// Boss, OtherLight and LastLight stay as the base has them. In its key light blue outweighs
    /// red, 1.12 to 0.9, where Lanternwood has 0.84 to 1.2. HeroLight is warm against that. Without
    /// a Kind it is laid as a ForestLand.
    /// </summary>
    public static ForestPalette LongNight { get; } = new()
    {
        GrassDark = "#2c3846",
        GrassLight = "#3b4c52",
        Path = "#52525e",
        Bush = "#345c68",
        Fern = "#587c84",
        CrownDark = "#222e54",
        CrownLight = "#344c6c",
        Grade = new ColourTable(new Vector3(0, 0.004f, 0.02f), new Vector3(0.95f, 0.99f, 1.05f), 0.88f),
        HeroLight = "#ffd2a0",
        Masonry = Lanternwood.Masonry with
        {
            Lighting = Lanternwood.Masonry.Lighting with { KeyColour = new Vector3(0.9f, 0.98f, 1.12f), Fog = "#0c1028" },
        },
    };

    /// <summary>In blossom, at noon.</summary>
    public static ForestPalette Garden { get; } = new()
    {
        GrassDark = "#35503c",
        GrassLight = "#4a6446",
        Path = "#74706c",
        Bush = "#48804c",
        Fern = "#6c9a50",
        CrownDark = "#7c3c60",
        CrownLight = "#c87ca0",
        Leaf = "#f0b4d0",
        Masonry = Lanternwood.Masonry with
        {
            Wall = "#7c7884",
            Lighting = Lanternwood.Masonry.Lighting with { KeyColour = new Vector3(1.24f, 1.12f, 1), Sky = new Vector3(0.36f, 0.38f, 0.58f), Fog = "#2c1c34" },
        },
    };

    /// <summary>The place whose grass a glade takes on at both ends, where it joins others.</summary>
    public ForestPalette Ends { get => field ?? this; init; }

    /// <summary>
    /// It is grass in a glade, but the floor of whatever else is laid: Place puts its floorDark
    /// here, so for Canopy this is the darker tone of the boards.
    /// </summary>
    public required string GrassDark { get; init; }

    public required string GrassLight { get; init; }

    /// <summary>
    /// Glade does not set it, so all entries of Glades have the path of Lanternwood, "#625a4c".
    /// Place does, as each of its lands brings its own.
    /// </summary>
    public required string Path { get; init; }

    public required string Bush { get; init; }

    /// <summary>
    /// OldGraves and RoadGraves have the same value here, and the same grasses, Path, Bush and
    /// Haze. They are written down twice because one comes from Lanternwood and the other from
    /// OldRoad, so a change to one does not reach the other.
    /// </summary>
    public required string Fern { get; init; }

    public required string CrownDark { get; init; }

    /// <summary>
    /// In all that Place makes, this is the colour of Leaf as well; a later "with" that changes one
    /// leaves the other as it was.
    /// </summary>
    public required string CrownLight { get; init; }

    /// <summary>The slabs of a road; null where there is only a trodden path.</summary>
    public string? Paving { get; init; }

    /// <summary>Whether its trees are pointed, and bear needles.</summary>
    public bool HasLarches { get; init; }

    /// <summary>What floats on the water: leaves, or ice.</summary>
    public string Pads { get; init; } = "#5fa052";

    /// <summary>What the wind carries.</summary>
    public Color Leaf { get; init; } = "#b4c88c";

    /// <summary>What else than a glade it is; null for one.</summary>
    public Func<Plan, ForestPalette, int, WoodLand>? Kind { get; init; }

    /// <summary>
    /// Never null here, as Leaf has a default: Lanternwood, which sets none, gets "#b4c88c".
    /// </summary>
    public override Color? Leaves => Leaf;

    /// <summary>
    /// The name on the right means the type and not this property. C# allows both where a property
    /// is called like its type, so this does not call itself.
    /// </summary>
    public override Arrival Arrival => Arrival.Roots;

    public override Figure FireStand => PropModels.StumpBowl;

    /// <summary>
    /// Fixed for the whole wood. Unlike the castle and the deep, there is no IsRounded that a
    /// single palette could set.
    /// </summary>
    public override bool IsRound => true;

    /// <summary>
    /// It does not look at Kind, and neither do FireStand and Air: a village or a graveyard has the
    /// same ones as a glade.
    /// </summary>
    public override Breakable[] Breakables => Breakable.Forest;

    public override SoundClip Air => Sounds.AirForest;

    /// <summary>
    /// Without a Kind the call yields null and a ForestLand is laid, as for Lanternwood and all
    /// Glades. RoadGraves has one and becomes a GraveLand, which is handed a palette that still has
    /// the Paving and larches of OldRoad. The cast gives both sides of the operator a common type,
    /// as Kind returns a WoodLand.
    /// </summary>
    public override Land Lay(Plan plan, int seed) => Kind?.Invoke(plan, this, seed) ?? (Land)new ForestLand(plan, this, seed);

    /// <summary>
    /// Goes through Glade, and so gets Lanternwood for its Ends, then adds what Glade knows nothing
    /// of. The path comes third here and has no place in the call to Glade, so the two lists do not
    /// line up. For Lilies, "#5a4c68" is the Path, "#2c6a58" the Bush, and "#2c6c64" goes in twice,
    /// as CrownLight and as Leaf: the wind carries what falls from the crowns.
    /// </summary>
    private static ForestPalette Place(
        string floorDark, string floorLight, string path, string bush, string fern, string crownDark, string crownLight, Color haze,
        Func<Plan, ForestPalette, int, WoodLand> kind) => Glade(floorDark, floorLight, bush, fern, crownDark, crownLight, crownLight, haze) with
        {
            Path = path,
            Kind = kind,
        };

    /// <summary>
    /// Ends has to be named, although the copy starts from Lanternwood: there it is unset, the copy
    /// would take over that null, and each glade would then be its own Ends and not meet its
    /// neighbours in a common grass. The colours go by position, so two swapped strings still
    /// compile. For Glades[1], "#2c4450" is GrassDark, "#a8d0f0" the Leaf and "#4890d0" the Haze.
    /// </summary>
    private static ForestPalette Glade(
        string grassDark, string grassLight, string bush, string fern, string crownDark, string crownLight, Color leaf, Color haze) => Lanternwood with
        {
            Ends = Lanternwood,
            GrassDark = grassDark,
            GrassLight = grassLight,
            Bush = bush,
            Fern = fern,
            CrownDark = crownDark,
            CrownLight = crownLight,
            Leaf = leaf,
            Haze = haze,
        };
}
