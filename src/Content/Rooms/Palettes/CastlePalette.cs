/*
 * Keeps the colours, lights and boss of the castle's rooms, and chooses the Land that is built
 * from them. SunkCourt is written out in full and the rest borrow from it: Hall and ProvingFloor
 * copy it with changes, and Hoard takes over its Masonry. Static properties are set from top to
 * bottom, so SunkCourt has to stay above the others; further down it would still be null when they
 * read it, and setting up the type would throw. Lay turns a palette into a room and passes the
 * palette itself along, so a changed copy builds in its own colours.
 */
namespace Quendal.Content;

internal sealed record CastlePalette : Palette
{
    /// <summary>Grey chequer by moonlight. The carpet is blue, or red warnings would be lost on it.</summary>
    public static CastlePalette SunkCourt { get; } = new()
    {
        TileDark = "#424552",
        TileLight = "#565862",
        Joint = "#383a46",
        DeepWater = "#0a2238",
        ShallowWater = "#164860",
        Lily = "#3f8460",
        Window = "#9fd4ff",
        Boss = () => CreatureModels.Steward,
        OtherLight = new()
        {
            KeyColour = new Vector3(0.7f, 1.12f, 1),
            Sky = new Vector3(0.18f, 0.46f, 0.52f),
            Ground = new Vector3(0.08f, 0.26f, 0.26f),
            RimColour = new Vector3(0.3f, 0.95f, 0.85f),
            Fog = "#0a3234",
        },
        LastLight = new()
        {
            KeyColour = new Vector3(1.16f, 0.84f, 0.68f),
            Sky = new Vector3(0.33f, 0.27f, 0.54f),
            Ground = new Vector3(0.22f, 0.13f, 0.2f),
            RimColour = new Vector3(0.95f, 0.5f, 0.4f),
            Fog = "#26102a",
        },
        Masonry = new RoomTheme
        {
            Wall = "#4c5874",
            Cap = "#80889a",
            Pillar = "#6c7890",
            Moss = "#34605c",
            Cloth = "#2b3052",
            Flame = "#ffb45c",
            Lighting = FromTheLeft with
            {
                KeyColour = new Vector3(1.02f, 1.04f, 1.02f),
                Sky = new Vector3(0.3f, 0.37f, 0.6f),
                Ground = new Vector3(0.16f, 0.16f, 0.26f),
                RimColour = new Vector3(0.4f, 0.55f, 0.95f),
                Fog = "#121a3e",
            },
        },
    };

    /// <summary>One for each ground of a run: great halls, and where the court read, cooked, danced, took the air and was buried.</summary>
    public static CastlePalette[] Halls { get; } =
    [
        SunkCourt,
        Hall(CastleFloor.Squares, "#303735", "#444d49", "#262c2c", "#7ce8b8", "#0a2420", "#1c4c40", "#58a888", "#24443c", "#4c5854") with
        {
            Kind = (plan, palette, seed) => new CryptLand(plan, palette, seed),
        },
        Hall(CastleFloor.Squares, "#3a3650", "#56506e", "#2c2840", "#b48cff", "#1c1440", "#3c2c70", "#9878e0", "#46285c", "#585078"),
        Hall(CastleFloor.Lozenges, "#34364e", "#585a74", "#24263a", "#ffd8a0", "#101a44", "#2c4480", "#8c90d0", "#283a70", "#64607c") with
        {
            Kind = (plan, palette, seed) => new BallroomLand(plan, palette, seed),
            IsRounded = true,
        },
        Hall(CastleFloor.Parquet, "#2c2824", "#3e3632", "#262020", "#ffc878", "#10302c", "#285c4c", "#a89068", "#24443c", "#5c443c") with
        {
            Kind = (plan, palette, seed) => new LibraryLand(plan, palette, seed),
        },
        Hall(CastleFloor.Lozenges, "#463844", "#62505c", "#342a34", "#ff9cc8", "#30142c", "#6c3458", "#d080a8", "#542c4c", "#74586c"),
        Hall(CastleFloor.Squares, "#36464c", "#414f54", "#2c3a40", "#ffb060", "#142838", "#305868", "#8c7c74", "#48566c", "#5c4e4c") with
        {
            Kind = (plan, palette, seed) => new KitchenLand(plan, palette, seed),
        },
        Hall(CastleFloor.Squares, "#3c4a5c", "#5c6c7c", "#2c3848", "#b8dcff", "#14304c", "#3c6c8c", "#7ca0c8", "#2c3c58", "#6c7c8c") with
        {
            Kind = (plan, palette, seed) => new TerraceLand(plan, palette, seed),
            IsRounded = true,
        },
    ];

    /// <summary>The pocketers' vault.</summary>
    public static CastlePalette Hoard { get; } = new()
    {
        TileDark = "#42343e",
        TileLight = "#584a50",
        Joint = "#362c34",
        DeepWater = "#4c2c14",
        ShallowWater = "#7c541c",
        Lily = "#c89830",
        Window = "#ffdc8c",
        IsFullOfGold = true,
        Masonry = SunkCourt.Masonry with
        {
            Wall = "#644850",
            Cap = "#8c7468",
            Pillar = "#786064",
            Moss = "#5c4040",
            Cloth = "#20483c",
            Lighting = SunkCourt.Masonry.Lighting with { KeyColour = new Vector3(1.2f, 1.04f, 0.86f), Fog = "#26122a" },
        },
    };

    /// <summary>The guild's own hall: sandstone, and clean water.</summary>
    public static CastlePalette ProvingFloor { get; } = SunkCourt with
    {
        TileDark = "#504844",
        TileLight = "#655e52",
        Masonry = SunkCourt.Masonry with { Wall = "#6c6058", Cap = "#94886c", Pillar = "#847860", Moss = "#6c5c48", Cloth = "#2c3864" },
    };

    /// <summary>The place whose floor, carpet and water a hall takes on at both ends, where it joins others.</summary>
    public CastlePalette Ends { get => field ?? this; init; }

    /// <summary>
    /// SunkCourt, Hoard and ProvingFloor leave this unset and so get Lozenges, the first value of
    /// the enum. Another value put first there would change their floors too.
    /// </summary>
    public CastleFloor Floor { get; init; }

    public required string TileDark { get; init; }

    public required string TileLight { get; init; }

    public required string Joint { get; init; }

    public required string DeepWater { get; init; }

    public required string ShallowWater { get; init; }

    /// <summary>
    /// Hall does not set it, so every entry of Halls keeps the green of SunkCourt, whatever its
    /// water looks like. Hoard has a colour of its own.
    /// </summary>
    public required string Lily { get; init; }

    public required string Window { get; init; }

    /// <summary>Heaps of coins lie where the other halls have water, on a floor in the water's colours.</summary>
    public bool IsFullOfGold { get; init; }

    /// <summary>What the hall was for; null where it is one of the great halls, with their carpet.</summary>
    public Func<Plan, CastlePalette, int, CastleLand>? Kind { get; init; }

    /// <summary>Whether its floor has a flowing outline.</summary>
    public bool IsRounded { get; init; }

    /// <summary>
    /// A great hall keeps its colours and gets a copy whose Ends are SunkCourt, so that its floor,
    /// carpet and water meet those of its neighbours. A hall with a Kind gives way to SunkCourt
    /// altogether: Halls[2] stays violet in the middle, while Halls[1], the crypt, is not laid
    /// between others at all.
    /// </summary>
    public override Palette BetweenOthers => Kind is null ? this with { Ends = SunkCourt } : SunkCourt;

    /// <summary>
    /// The foot is the same in all Halls, since they share Lily; the tip differs with each Window.
    /// </summary>
    public override (Color Foot, Color Tip) Tendrils => (Lily, Window);

    public override Figure FireStand => PropModels.CandleStand;

    public override bool IsRound => IsRounded;

    public override bool HasRails => true;

    public override Breakable[] Breakables => Breakable.Castle;

    public override SoundClip Air => Sounds.AirCastle;

    /// <summary>
    /// The delegate itself stands for the style. Copies made by "with" carry the same delegate and
    /// so share a style, while a hall without a Kind falls back to the style of the base.
    /// </summary>
    public override object Style => Kind ?? base.Style;

    /// <summary>
    /// Halls[1] has a Kind and becomes a CryptLand; Halls[2] has none, so the call yields null and
    /// a CastleLand is laid.
    /// </summary>
    public override Land Lay(Plan plan, int seed) => Kind?.Invoke(plan, this, seed) ?? new CastleLand(plan, this, seed);

    /// <summary>
    /// The colours follow each other by position, and most are plain strings, so two that are
    /// swapped still compile. For Halls[1], "#303735" becomes TileDark, "#24443c" the Cloth and the
    /// last, "#4c5854", the Wall. Cloth and Wall sit in Masonry, which needs a "with" of its own;
    /// Cap, Pillar, Moss, Flame and Lighting stay those of SunkCourt, and so do Lily, Boss,
    /// OtherLight and LastLight.
    /// </summary>
    private static CastlePalette Hall(
        CastleFloor floor, string dark, string light, string joint, string window, string deep, string shallow, Color haze, string cloth, string stone) =>
        SunkCourt with
        {
            Floor = floor,
            TileDark = dark,
            TileLight = light,
            Joint = joint,
            Window = window,
            DeepWater = deep,
            ShallowWater = shallow,
            Haze = haze,
            Masonry = SunkCourt.Masonry with { Cloth = cloth, Wall = stone },
        };
}
