/*
 * Lays out rooms of models in a grid of stands and takes two pictures of each room, from the front
 * and from above. Visit makes a room's figures once and passes them to Show, which opens the scene
 * that Shelves builds. Shelves works out the grid and the camera from the number and size of the
 * figures, so a room can grow without other changes. Outfits uses Show and the two pitches as
 * well.
 */
using Quendal.Content;

namespace Tour;

/// <summary>All models on their stands, as one meets them and as the camera of a run sees them.</summary>
internal sealed class Gallery : Stop
{
    /// <summary>How far the camera looks down: as one meets them, and as in a run.</summary>
    internal const float Front = 22, Above = 54;

    /// <summary>
    /// The entries are functions, so no figure is asked for before its room is visited. A room's
    /// name becomes the picture's name, and Visit compares it with the names that are shown equally
    /// large, so a renamed room must be renamed there too.
    /// </summary>
    private static readonly (string Name, Func<Figure>[] Figures)[] Rooms =
    [
        ("heroes",
        [
            () => HeroModels.Lamplighter, () => HeroModels.Delver, () => HeroModels.Bellringer, () => HeroModels.Ranger,
            () => HeroModels.LamplighterInSoot, () => HeroModels.DelverInMoss, () => HeroModels.BellringerInRust,
            () => HeroModels.LamplighterInWhite, () => HeroModels.DelverInStars, () => HeroModels.BellringerInIvory,
        ]),
        ("wild",
        [
            () => CreatureModels.Thornling, () => CreatureModels.Rootboar, () => CreatureModels.SporeJar, () => CreatureModels.Stumpwarden,
            () => CreatureModels.Lampmoth, () => CreatureModels.Puffcap, () => CreatureModels.Sporeling, () => CreatureModels.Lampfrog,
            () => CreatureModels.LanternStag, () => CreatureModels.Thornbell, () => CreatureModels.Gatepost, () => CreatureModels.HollowKeeper,
        ]),
        ("deep",
        [
            () => CreatureModels.Grit, () => CreatureModels.Picker, () => CreatureModels.Fusekeeper, () => CreatureModels.DoorBearer,
            () => CreatureModels.Gloomwing, () => CreatureModels.Glint, () => CreatureModels.PowderKeg, () => CreatureModels.Overseer,
            () => CreatureModels.Drillet, () => CreatureModels.Bonewhelp,
            () => CreatureModels.Weighbridge, () => CreatureModels.MotherDrill,
        ]),
        ("court",
        [
            () => CreatureModels.DustPage, () => CreatureModels.Footman, () => CreatureModels.Cantor, () => CreatureModels.Halberd,
            () => CreatureModels.Draught, () => CreatureModels.Mirror, () => CreatureModels.CourtCarp, () => CreatureModels.Snuffer,
            () => CreatureModels.Taper, () => CreatureModels.Dishwarden, () => CreatureModels.Torchbearer, () => CreatureModels.Lampglass,
            () => CreatureModels.Steward, () => CreatureModels.LastLamp,
        ]),
        ("others",
        [
            () => CreatureModels.Pocketer, () => CreatureModels.PurseRunner, () => CreatureModels.BagCarrier, () => CreatureModels.Hoarder,
            () => CreatureModels.Slime,
        ]),
        ("town",
        [
            () => TownspeopleModels.OldLamplighter, () => TownspeopleModels.Smith, () => TownspeopleModels.Trader, () => TownspeopleModels.Child,
            () => TownspeopleModels.Baker, () => TownspeopleModels.Miner, () => TownspeopleModels.Cat,
            () => TownBuildings.Smithy, () => TownBuildings.Stall, () => TownBuildings.LitHouse, () => TownBuildings.DarkHouse,
        ]),
        ("weapons",
        [
            () => WeaponModels.LampStaff, () => WeaponModels.FirstLamp, () => WeaponModels.ThornBow, () => WeaponModels.Sword,
            () => WeaponModels.Axe, () => WeaponModels.BellMace, () => WeaponModels.ChoirMace, () => WeaponModels.Halberd,
            () => WeaponModels.Pick, () => WeaponModels.Dagger, () => WeaponModels.PeelKnife, () => WeaponModels.Hatchet,
        ]),
        ("finds",
        [
            () => PropModels.CommonChest, () => PropModels.RareChest, () => PropModels.EpicChest, () => PropModels.Chest, () => PropModels.Crate,
            () => PropModels.MaterialCrate, () => PropModels.Urn, () => PropModels.Barrel, () => PropModels.Vein, () => PropModels.RareVein,
            () => PropModels.EpicVein, () => PropModels.Log, () => PropModels.RareLog, () => PropModels.EpicLog, () => PickupModels.Coin,
            () => PickupModels.Gem, () => PickupModels.SkullPick, () => PickupModels.Potion, () => PickupModels.Murk,
            () => PickupModels.Bundle,
        ]),
        ("places",
        [
            () => PropModels.Altar, () => PropModels.CleansingAltar, () => PropModels.Well, () => PropModels.Roulette, () => PropModels.Trainer,
            () => PropModels.Portal, () => PropModels.LampPost, () => PropModels.Brazier, () => PropModels.Door,
        ]),
        ("traps",
        [
            () => PropModels.Thorns, () => PropModels.Brambles, () => PropModels.RollingTrunk, () => PropModels.Tar, () => PropModels.ChalkRing,
            () => PropModels.FallenStones, () => PropModels.RunawayCart, () => PropModels.SteamVent, () => PropModels.SteamPipe, () => PropModels.Spikes,
            () => PropModels.SwingingBlade, () => PropModels.DartTurret,
        ]),
        ("shots",
        [
            () => ShotModels.LampBolt, () => ShotModels.ChargedBolt, () => ShotModels.Cinder, () => ShotModels.FrostMeteor, () => ShotModels.LightningMeteor,
            () => ShotModels.Arrow, () => ShotModels.PeelKnife, () => ShotModels.Hatchet,
        ]),
    ];

    public override void Visit(Guide guide)
    {
        foreach (var (name, makers) in Rooms)
        {
            var figures = makers.Select(make => make()).ToArray();
            var fit = name is "weapons" or "finds" or "shots";
            Show(guide, name, figures, Front, fit);
            Show(guide, name + "-above", figures, Above, fit);
        }
    }

    /// <param name="fit">All are shown equally large.</param>
    internal static void Show(Guide guide, string name, Figure[] figures, float pitch, bool fit = false)
    {
        // Shelves is an iterator: its body, with the change of Lighting.Current, runs when the
        // result is gone through.
        guide.Open(() => Shelves(figures, pitch, fit));
        guide.Run(0.4f);
        guide.Picture(name, 1280, 720);
    }

    /// <summary>
    /// Yields the camera, then a stand and a model for every figure. Needs at least one figure: on
    /// an empty array Max throws, and with fit the division for the rows does.
    /// </summary>
    private static IEnumerable<SceneObject> Shelves(Figure[] figures, float pitch, bool fit)
    {
        const float Aspect = 16 / 9f;
        Lighting.Current = new Lighting { FogStart = 200, DarkBelow = -9, Vignette = 0.25f, ShadowReach = 16, RimColour = new Vector3(0.42f, 0.5f, 0.85f) };
        // The side of a cell. With fit it is 1 and the models are scaled to it; otherwise they
        // keep their proportions and the largest, plus a quarter, sets it.
        var size = fit ? 1 : figures.Max(Size) * 1.25f;
        // For 12 figures the root of 21.3 is 4.6, so 5 columns, and (12 + 4) / 5 gives 3 rows.
        var columns = (int)MathF.Ceiling(MathF.Sqrt(figures.Length * Aspect));
        var rows = (figures.Length + columns - 1) / columns;
        var sin = MathF.Sin(float.DegreesToRadians(pitch));
        // Half the height that the camera must see, with 6% to spare. The larger need wins: 3 rows
        // of 5 at size 1 need 1.59 for the height and 1.49 for the width.
        var half = Math.Max(rows * size * 0.53f, columns * size / Aspect * 0.53f);
        var turn = Turn.ByPitch(pitch);
        // Backs off 60 along the line of sight. An orthographic camera shows things no smaller for
        // that, but they must stay nearer than Far; the fog starts beyond it.
        yield return new SceneObject
        {
            Position = Vector3.Transform(new Vector3(0, 0, -60), turn) + new Vector3(0, size * 0.36f, 0),
            Rotation = turn,
            Components = { new Camera { OrthographicSize = half, Background = "#4a3a66", Far = 150 } },
        };
        var stand = Figure.Solid("Stand", b =>
        {
            b.Grain = 0.01f;
            b.Paint("#8a7a9c").At(0, -0.08f).Lathe(32, (0.98f, 0), (1, 0.02f), (1, 0.06f), (0.97f, 0.08f));
        }, 1, 1);
        for (var i = 0; i < figures.Length; i++)
        {
            // Ground depth looks shortened by the sine of the pitch, so rows stand size / sin
            // apart: 2.67 sizes at 22 degrees, 1.24 at 54. The first row is the farthest. Of 12
            // figures in 5 columns, index 7 falls in column 2 and row 1, the very middle.
            var at = new Vector3((i % columns - (columns - 1) / 2f) * size, 0, ((rows - 1) / 2f - i / columns) * size / sin);
            yield return new SceneObject { Position = at, LocalScale = new Vector3(size * 0.4f, 1, size * 0.4f), Components = { new Model(stand) } };
            var scale = fit ? 0.8f / Size(figures[i]) : 1;
            // A model that reaches below zero is lifted until its lowest point is 0.01 above the
            // stand: -0.5 at scale 0.8 gives a lift of 0.41. One that starts above zero keeps its
            // height but for that 0.01.
            yield return new SceneObject
            {
                Name = figures[i].Name,
                Position = at - new Vector3(0, Math.Min(0, figures[i].Bounds.Min.Y) * scale - 0.01f, 0),
                Rotation = Turn.ByYaw(180 - 25),
                LocalScale = new Vector3(scale),
                Components = { new Model(figures[i]) },
            };
        }
    }

    /// <summary>
    /// The height, or 0.8 of the wider ground side if that is more: 1 high and 2 wide gives 1.6,
    /// which fit scales by 0.5.
    /// </summary>
    private static float Size(Figure figure)
    {
        var size = figure.Bounds.Size;
        return Math.Max(size.Y, Math.Max(size.X, size.Z) * 0.8f);
    }
}
