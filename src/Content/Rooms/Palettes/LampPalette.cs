/*
 * Gives the halls of the lamps their colours and lays the land that goes with them. LowestLamp is
 * the one palette written out whole; the others in Halls are copies of it, made by Hall for marble
 * and by Place for another kind of land, so whatever a copy does not set stays as in LowestLamp.
 * Lay then builds the land and hands it the palette. Static initialisers run from top to bottom,
 * so LowestLamp has to stand above Halls: further down it would still be null when the copies are
 * made.
 */
namespace Quendal.Content;

/// <summary>
/// Required members are demanded only where a palette is made with new. A copy made by with may
/// leave them out without an error and silently keeps the colour of its source.
/// </summary>
internal sealed record LampPalette : Palette
{
    /// <summary>Black marble and old gold over a violet deep.</summary>
    public static LampPalette LowestLamp { get; } = new()
    {
        Dust = ("#e0a84860", 3),
        TileDark = "#262430",
        TileLight = "#383444",
        Joint = "#1a1824",
        Gold = "#b08848",
        Glass = "#9c5cf0",
        Wax = "#a0968a",
        Murk = "#4a2480",
        DarkMurk = "#150a2e",
        Boss = () => CreatureModels.LastLamp,
        OtherLight = new()
        {
            KeyColour = new Vector3(0.74f, 0.96f, 1.3f),
            Sky = new Vector3(0.24f, 0.36f, 0.76f),
            Ground = new Vector3(0.12f, 0.22f, 0.56f),
            RimColour = new Vector3(0.4f, 0.7f, 1),
            Fog = "#08103a",
        },
        LastLight = new()
        {
            KeyColour = new Vector3(0.78f, 0.56f, 1.08f),
            Sky = new Vector3(0.28f, 0.2f, 0.62f),
            Ground = new Vector3(0.34f, 0.12f, 0.42f),
            RimColour = new Vector3(0.85f, 0.35f, 0.95f),
            Fog = "#0c0420",
        },
        Grade = new ColourTable(new Vector3(0.012f, 0, 0.03f), new Vector3(1.03f, 0.99f, 1.02f), 1.06f),
        Masonry = new RoomTheme
        {
            Wall = "#4a4058",
            Cap = "#665c68",
            Pillar = "#4c465c",
            Moss = "#382c54",
            Cloth = "#3c2460",
            Flame = "#ffb45c",
            Lighting = FromTheLeft with
            {
                KeyColour = new Vector3(1.12f, 1.02f, 0.92f),
                Sky = new Vector3(0.34f, 0.3f, 0.56f),
                Ground = new Vector3(0.26f, 0.16f, 0.4f),
                RimColour = new Vector3(0.55f, 0.4f, 0.95f),
                Fog = "#140a2a",
                DarkBelow = -0.6f,
                DarkRange = 14,
            },
        },
    };

    /// <summary>
    /// One for each fight of a run: terraces of marble over a violet deep, and between them what else has gathered about the lamp, each with a ground, an edge
    /// and a sky of its own.
    /// </summary>
    public static LampPalette[] Halls { get; } =
    [
        LowestLamp,
        Place((plan, palette, seed) => new ShipLand(plan, palette, seed), "#4c4250", "#6c5c60", "#2a2430", "#ffd070", "#f0a060", "#a84c70", "#e09078") with
        {
            Gold = "#d8a450",
            Wax = "#ffe4c0",
            Masonry = Lit("#7c6c78", "#ffc870"),
        },
        Place((plan, palette, seed) => new GardenLand(plan, palette, seed), "#1c3c30", "#386048", "#3c5058", "#90f0d0", "#1c7c88", "#082c4c", "#48c8a0") with
        {
            IsRounded = true,
            Gold = "#c8a860",
            Wax = "#fff4c8",
            Masonry = Lit("#4c7464", "#d0ffc8"),
        },
        Place((plan, palette, seed) => new DialLand(plan, palette, seed), "#2e383a", "#48524f", "#20282c", "#ffd880", "#5c9880", "#143038", "#8cc0a4") with
        {
            IsRounded = true,
            Gold = "#c08c40",
            Wax = "#d8d0c0",
            Masonry = Lit("#5c6c60", "#ffc060"),
        },
        Hall(LampFloor.Slabs, "#232b3a", "#333f52", "#4c6c84", "#3ca8f0", "#1c5c9c", "#4898e8") with { Masonry = Lit("#4c5c78", "#c4e0ff") },
        Place((plan, palette, seed) => new TideLand(plan, palette, seed), "#2a3239", "#3c464b", "#56707a", "#7cdce0", "#0c3c60", "#041828", "#58a8c8") with
        {
            IsRounded = true,
            Wax = "#c8f0ec",
            Masonry = Lit("#5c8c9c", "#e0ffff"),
        },
        Place((plan, palette, seed) => new MirrorLand(plan, palette, seed), "#2c3a3c", "#48585a", "#182224", "#c8e8f0", "#3c3480", "#120c30", "#8088c8") with
        {
            Gold = "#c8c0d8",
            Wax = "#fff0ff",
            Masonry = Lit("#60707c", "#e8f0ff"),
        },
        Hall(LampFloor.Stars, "#2c3038", "#424854", "#8c8064", "#ffd060", "#6c4c9c", "#d8b060"),
        Place((plan, palette, seed) => new OrbitLand(plan, palette, seed), "#2c3650", "#46526e", "#8c98b8", "#90b8ff", "#1a1c5c", "#04061a", "#5078e0") with
        {
            Gold = "#e0b050",
            Wax = "#fff0b8",
            Masonry = Lit("#4c5c90", "#ffe0a0"),
        },
    ];

    public required string TileDark { get; init; }

    public required string TileLight { get; init; }

    /// <summary>
    /// Scales where nothing is set, as that is the first value of the enum: LowestLamp has them
    /// without naming them.
    /// </summary>
    public LampFloor Floor { get; init; }

    /// <summary>The thin lines between the tiles. Round scales have dark ones: bright, each would look like the mark of a blow.</summary>
    public required string Joint { get; init; }

    public required string Gold { get; init; }

    /// <summary>It shines by itself.</summary>
    public required string Glass { get; init; }

    public required string Wax { get; init; }

    /// <summary>What moves far below; this and the next shine a little.</summary>
    public required string Murk { get; init; }

    /// <summary>
    /// Place sets this and Hall does not, so the halls of slabs and of stars keep the "#150a2e" of
    /// LowestLamp.
    /// </summary>
    public required string DarkMurk { get; init; }

    /// <summary>What it is among the lamps: a terrace of marble, or something else.</summary>
    public Func<Plan, LampPalette, int, LampLand>? Kind { get; init; }

    /// <summary>The colours of the pieces before and behind it; null where they have its own.</summary>
    public LampPalette? Beside { get; init; }

    /// <summary>Whether its outline has grown and was not built.</summary>
    public bool IsRounded { get; init; }

    /// <summary>
    /// Marble keeps its own colours here and borrows LowestLamp only for the pieces before and
    /// behind. A palette with a Kind gives way to LowestLamp altogether, whose Kind is null, so Lay
    /// makes a plain LampLand there.
    /// </summary>
    public override Palette BetweenOthers => Kind is null ? this with { Beside = LowestLamp } : LowestLamp;

    public override AssetRef<Template>? Background => FarLamps.Background;

    public override (Color Foot, Color Tip) Tendrils => (Murk, Glass);

    public override Figure FireStand => PropModels.StarBowl;

    /// <summary>
    /// HasRails in Palette is the opposite of this, so setting IsRounded also takes away the rails.
    /// </summary>
    public override bool IsRound => IsRounded;

    public override Breakable[] Breakables => Breakable.Lamp;

    public override SoundClip Air => Sounds.AirCastle;

    /// <summary>
    /// The halls of slabs and of stars have no Kind and share the type of the record as their
    /// style, in spite of their floors. Two places made from different lambdas have different
    /// styles.
    /// </summary>
    public override object Style => Kind ?? base.Style;

    /// <summary>
    /// Passes the palette that Lay is called on, so a copy that shares its Kind with another still
    /// paints the land in its own colours.
    /// </summary>
    public override Land Lay(Plan plan, int seed) => Kind?.Invoke(plan, this, seed) ?? new LampLand(plan, this, seed);

    /// <summary>
    /// Gold, Wax, DarkMurk, the lights, the grading and the masonry stay those of LowestLamp unless
    /// the caller adds a with of its own, as the hall of slabs does for Masonry.
    /// </summary>
    private static LampPalette Hall(LampFloor floor, string dark, string light, string joint, string glass, string murk, Color haze) => LowestLamp with
    {
        Floor = floor,
        TileDark = dark,
        TileLight = light,
        Joint = joint,
        Glass = glass,
        Murk = murk,
        Haze = haze,
    };

    /// <summary>
    /// Hall has no parameter for darkMurk, so it is set afterwards. Mind the order of the colours:
    /// text is accepted for haze too, and the compiler would not notice two of them swapped.
    /// </summary>
    private static LampPalette Place(
        Func<Plan, LampPalette, int, LampLand> kind, string dark, string light, string joint, string glass, string murk, string darkMurk, Color haze) =>
        Hall(LampFloor.Scales, dark, light, joint, glass, murk, haze) with { Kind = kind, DarkMurk = darkMurk };

    /// <summary>
    /// Starts from the masonry of LowestLamp, not from that of the palette it is put into: Cap,
    /// Pillar, Moss, Cloth and the lighting are the same in each place that uses it.
    /// </summary>
    private static RoomTheme Lit(string stone, Color flame) => LowestLamp.Masonry with { Wall = stone, Flame = flame };
}
