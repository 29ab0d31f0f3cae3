/*
 * Gives the places of the mine their colours and lays the land that goes with them. NearWorkings
 * is written out whole. Seam recolours it for the other workings, and Hewn goes on from Seam to
 * places with square walls and a Kind, the delegate that makes their land; a few palettes are
 * copies of such a place in other colours. Static initialisers run from top to bottom, so
 * NearWorkings has to come first and each place before its copies, as Bath before MilkBath: a with
 * on a palette that is still null throws.
 */
namespace Quendal.Content;

/// <summary>
/// Kind divides these palettes in two. Where it is null, the outline is round, there are no rails
/// and Lay makes a MineLand; where it is set, the outline is square, rails stand along the walls
/// and the delegate makes the land.
/// </summary>
internal sealed record MinePalette : RockPalette
{
    /// <summary>Dull ochre earth, grey rock, amber ore.</summary>
    public static MinePalette NearWorkings { get; } = new()
    {
        Dust = ("#a8804c60", 2),
        FloorDark = "#473e3e",
        FloorLight = "#5e5249",
        Ballast = "#343036",
        Rock = "#585868",
        DarkRock = "#403e52",
        Shadow = "#26222e",
        Ore = "#ff9c24",
        Boss = () => CreatureModels.Weighbridge,
        OtherLight = new()
        {
            KeyColour = new Vector3(1.3f, 0.76f, 0.56f),
            Sky = new Vector3(0.38f, 0.25f, 0.42f),
            Ground = new Vector3(0.4f, 0.16f, 0.08f),
            RimColour = new Vector3(1, 0.5f, 0.3f),
            Fog = "#220c10",
        },
        LastLight = new()
        {
            KeyColour = new Vector3(0.54f, 0.68f, 0.98f),
            Sky = new Vector3(0.2f, 0.28f, 0.54f),
            Ground = new Vector3(0.24f, 0.12f, 0.1f),
            RimColour = new Vector3(0.95f, 0.5f, 0.25f),
            Fog = "#060818",
        },
        Masonry = new RoomTheme
        {
            Flame = "#ffb456",
            Lighting = FromTheLeft with
            {
                KeyColour = new Vector3(1.08f, 1, 0.9f),
                Sky = new Vector3(0.28f, 0.33f, 0.52f),
                Ground = new Vector3(0.26f, 0.15f, 0.12f),
                Fog = "#100a18",
                DarkRange = 4.6f,
            },
        },
    };

    /// <summary>One for each ground of a run: every seam has its own earth and ore.</summary>
    public static MinePalette[] Workings { get; } =
    [
        NearWorkings,
        Seam("#34444a", "#4a5e62", "#4c6874", "#344c5c", "#24d0b4", "#50b0a8"),
        Seam("#44363c", "#5c4a52", "#685464", "#4a3c4c", "#ff5878", "#c06890"),
        Seam("#504630", "#6c5e40", "#706448", "#504838", "#ffe048", "#c8a850"),
        Seam("#363a54", "#4c5070", "#545c88", "#3c4068", "#6c90ff", "#6078d0"),
        Seam("#3a4834", "#526248", "#586c54", "#3e5044", "#90e848", "#80b060"),
        Seam("#4c4c50", "#68686c", "#84848c", "#585864", "#f0e8ff", "#a8a0c0"),
    ];

    /// <summary>Steps of golden stone on a hillside, in the low sun of the evening: what it does not reach is blue.</summary>
    public static MinePalette Quarry { get; } = Hewn(
        "#484a54", "#6c6660", "#c49c68", "#6c5c60", "#2c2e3a", "#ffd890", "#a8c8e0", (plan, palette, seed) => new QuarryLand(plan, palette, seed),
        NearWorkings.Masonry.Lighting with { KeyColour = new Vector3(1.5f, 1.14f, 0.74f), Sky = new Vector3(0.24f, 0.34f, 0.6f) });

    /// <summary>Boards over a lake that glows.</summary>
    public static MinePalette Lake { get; } = Hewn(
        "#4c4048", "#64544c", "#4c6478", "#1c3448", "#16202c", "#40d8d0", "#3890a8", (plan, palette, seed) => new StageLand(plan, palette, seed));

    /// <summary>White pillars on grey salt.</summary>
    public static MinePalette Salt { get; } = Hewn(
        "#4a4658", "#605c74", "#a8a4bc", "#5c5874", "#2c2840", "#ff98b8", "#a890c8", (plan, palette, seed) => new SaltLand(plan, palette, seed));

    /// <summary>Worn flagstones under a fallen roof.</summary>
    public static MinePalette Chapel { get; } = Hewn(
        "#54484a", "#70605a", "#847470", "#4c4048", "#2a2228", "#ffcf70", "#c89868", (plan, palette, seed) => new ChapelLand(plan, palette, seed));

    /// <summary>Grey tiles between warm pools.</summary>
    public static MinePalette Bath { get; } = Hewn(
        "#36444c", "#4e5c64", "#8ca49c", "#1c6878", "#26343c", "#58c8c0", "#88b8c0", (plan, palette, seed) => new BathLand(plan, palette, seed));

    /// <summary>This spring comes through chalk and amethyst, and is as white as milk.</summary>
    public static MinePalette MilkBath { get; } = Bath with
    {
        FloorDark = "#4c4a54",
        FloorLight = "#6a6670",
        Rock = "#b89c94",
        DarkRock = "#6468a0",
        Ore = "#b8b4dc",
        Haze = "#aca4b4",
    };

    /// <summary>Red brick on green water.</summary>
    public static MinePalette Canal { get; } = Hewn(
        "#4e4648", "#70645e", "#94604c", "#5c4040", "#10242c", "#2c6c74", "#8898a8", (plan, palette, seed) => new CanalLand(plan, palette, seed));

    /// <summary>Blue brick, and lamplight on the water.</summary>
    public static MinePalette NightCanal { get; } = Canal with
    {
        FloorDark = "#464a56",
        FloorLight = "#646874",
        Rock = "#60749c",
        DarkRock = "#3c4460",
        Shadow = "#141c38",
        Ore = "#38509c",
        Haze = "#7080c8",
    };

    /// <summary>Dark boards, so that all light is that of the lamps.</summary>
    public static MinePalette Store { get; } = Hewn(
        "#403e52", "#5c566a", "#70687c", "#3c3848", "#1c1a28", "#ffc85c", "#7078b8", (plan, palette, seed) => new StoreLand(plan, palette, seed));

    /// <summary>
    /// Takes the Kind of Store along with its rock and ore, so both have the same Style and differ
    /// in colour only.
    /// </summary>
    public static MinePalette OldStore { get; } = Store with { FloorDark = "#36443e", FloorLight = "#4e6058", Shadow = "#1c2420", Haze = "#b09878" };

    /// <summary>Straw, dark soil and pale caps.</summary>
    public static MinePalette Beds { get; } = Hewn(
        "#4c4438", "#6c5e48", "#787068", "#443e44", "#1c1820", "#58d0b0", "#80a890", (plan, palette, seed) => new BedLand(plan, palette, seed));

    /// <summary>
    /// Shadow, rock and masonry stay those of Beds. The new Ore also changes the foot of the
    /// Tendrils, which is read from it.
    /// </summary>
    public static MinePalette VioletBeds { get; } = Beds with { FloorDark = "#48424a", FloorLight = "#686064", Ore = "#c48cf0", Haze = "#a898b0" };

    /// <summary>
    /// Gives no lighting, so the light is that of NearWorkings. Its walls take the dark rock,
    /// "#4c4044", and their caps and pillars the rock, "#7c7068".
    /// </summary>
    public static MinePalette Camp { get; } = Hewn(
        "#39454a", "#4e5c5e", "#7c7068", "#4c4044", "#282028", "#ffb860", "#c89870", (plan, palette, seed) => new CampLand(plan, palette, seed));

    public static MinePalette Cellar { get; } = Hewn(
        "#3a4250", "#525c6c", "#84746c", "#4c3e40", "#221c22", "#ffc068", "#b08c70", (plan, palette, seed) => new CellarLand(plan, palette, seed));

    /// <summary>The bed of the rails.</summary>
    public required string Ballast { get; init; }

    /// <summary>
    /// Seam sets this itself, after In, which knows only what a RockPalette has.
    /// </summary>
    public required string Ore { get; init; }

    /// <summary>
    /// Only the foot follows the palette, as with "#ff98b8" in Salt; the tip is the same throughout
    /// the mine.
    /// </summary>
    public override (Color Foot, Color Tip) Tendrils => (Ore, "#fff4d8");

    public override Figure FireStand => PropModels.MinersBasket;

    /// <summary>What the miners have made of the place; null where it is a part of their workings.</summary>
    public Func<Plan, MinePalette, int, HewnLand>? Kind { get; init; }

    /// <summary>
    /// HasRails in Palette is the opposite of this, so the workings have none and the hewn places
    /// have them.
    /// </summary>
    public override bool IsRound => Kind is null;

    public override Breakable[] Breakables => Breakable.Mine;

    public override SoundClip Air => Sounds.AirMine;

    /// <summary>
    /// Copies made by with keep the delegate, so NightCanal has the style of Canal. The workings
    /// have no Kind and share the type of the record.
    /// </summary>
    public override object Style => Kind ?? base.Style;

    /// <summary>
    /// The cast gives both sides of ?? a common type, as one makes a HewnLand and the other a
    /// MineLand. The delegate gets the palette that Lay is called on, so NightCanal lays a
    /// CanalLand in its own blue.
    /// </summary>
    public override Land Lay(Plan plan, int seed) => Kind?.Invoke(plan, this, seed) ?? (Land)new MineLand(plan, this, seed);

    /// <summary>
    /// Seam has to come before Built, which reads Rock and DarkRock at once to colour the masonry;
    /// the other way round, the walls would have the rock of NearWorkings. A null lighting keeps
    /// the light that is there. OtherLight and LastLight are not touched, even where a lighting is
    /// given.
    /// </summary>
    private static MinePalette Hewn(
        string dark, string light, string rock, string darkRock, string shadow, string ore, Color haze,
        Func<Plan, MinePalette, int, HewnLand> kind, Lighting? lighting = null) =>
        Built(Seam(dark, light, rock, darkRock, ore, haze), shadow, lighting) with { Kind = kind };

    /// <summary>
    /// Shadow, Ballast, Boss, Dust, the lights and the masonry stay those of NearWorkings. The
    /// first seam, for one, has "#34444a" for its dark floor but still "#26222e" for its shadow. In
    /// returns the type it was given, which is why Ore can be set on the result.
    /// </summary>
    private static MinePalette Seam(string dark, string light, string rock, string darkRock, string ore, Color haze) =>
        In(NearWorkings, dark, light, rock, darkRock, haze) with { Ore = ore };
}
