/*
 * Builds the stage behind the menu in two parts. All that keeps still, from the ground to the
 * hills, goes through one RoomBuilder into a single piece, which can be made ahead through Scenery
 * and is then kept for later visits. Build places that piece and adds what must be new for each
 * scene: air, hero, lights and fires. The viewer looks along positive z with x to the right, the
 * hero stands at the origin and the gate at z 14.5.
 */
namespace Quendal.Content;

/// <summary>What lies behind the main menu: the hero's place before the gate, at dusk. It is only ever seen from the front.</summary>
internal static class TownGate
{
    /// <summary>The scale of the gate's model, and how far behind the hero it stands.</summary>
    private const float Scale = 0.74f, Away = 14.5f;

    /// <summary>
    /// Dusk hands out the lighting set here, so a change to it reaches both the scenery's theme and
    /// whoever starts from the dark town.
    /// </summary>
    private static readonly RoomTheme Theme = new()
    {
        FloorDark = "#7d6a7c",
        FloorLight = "#8d7888",
        Wall = "#7d6d86",
        Cap = "#94828e",
        Pillar = "#978aa2",
        MossShare = 0.04f,
        Lighting = new Lighting
        {
            Key = new Vector3(-0.55f, 0.85f, -0.75f),
            KeyColour = new Vector3(1.12f, 0.93f, 0.82f),
            Sky = new Vector3(0.31f, 0.33f, 0.6f),
            Ground = new Vector3(0.24f, 0.16f, 0.2f),
            Rim = new Vector3(0.35f, 0.45f, 0.9f),
            RimColour = new Vector3(1.25f, 0.62f, 0.3f),
            Fog = "#573f78",
            FogStart = 9,
            FogRange = 34,
            DarkBelow = -50,
            Vignette = 0.35f,
        },
    };

    /// <summary>The light while all lamps are dark.</summary>
    public static Lighting Dusk => Theme.Lighting;

    /// <summary>
    /// Static initialisers run from top to bottom, and BuildScenery reads Theme. Keep this below
    /// Theme, so that the colours exist however early the building starts.
    /// </summary>
    public static HeadStart<RoomPiece> Scenery { get; } = new(BuildScenery);

    /// <summary>It stays in memory, under two megabytes: whoever comes back from a run does not wait for it again.</summary>
    private static RoomPiece Built => field ??= Scenery.Take();

    /// <summary>Builds ahead what moves or changes before the gate.</summary>
    public static void PrepareModels()
    {
        // A figure that is missing here is still built, but only when it is first needed, while
        // the player may be looking.
        Figure[] models =
        [
            TownspeopleModels.OldLamplighter, TownspeopleModels.Smith, TownspeopleModels.Trader, TownspeopleModels.Child, TownspeopleModels.Cat,
            TownspeopleModels.Miner, TownspeopleModels.Baker, TownBuildings.LitHouse, TownBuildings.DarkHouse, TownBuildings.FullChest,
            TownBuildings.ClosedChest, PropModels.LitGreatLamp, PropModels.DeadGreatLamp, TownBuildings.Garland,
        ];
        // The bounds are thrown away; reading them is what makes the figure get built.
        foreach (var model in models)
            _ = model.Bounds;
    }

    /// <summary>
    /// An iterator: nothing happens until the caller walks through it, and the first step may have
    /// to finish the scenery. Walk through it once per scene, because a second pass would put the
    /// same hero component into another object.
    /// </summary>
    public static IEnumerable<SceneObject> Build(StandingHero hero)
    {
        yield return Built.Place("Gate");
        yield return new SceneObject { Name = "Air", Components = { new SoundSource { Clip = Sounds.AirTown, Loop = true, PlaysWhenActive = true } } };
        yield return Hero(hero);
        // The first light hangs in front of the hero, about 4 metres from his feet and so within
        // its range of 5. The second glows orange just before the gate.
        yield return Lamp(new Vector3(-1.3f, 2.3f, -3.1f), 5, new Color(1, 0.86f, 0.72f), 1.1f);
        yield return Lamp(new Vector3(0, 1.6f, 12.6f), 9, new Color(1, 0.45f, 0.14f), 5);
        yield return new SceneObject { Name = "Hearth", Position = new Vector3(4.8f, 1.5f, 6.5f), Components = { new Fire { Size = 0.7f } } };
        yield return new SceneObject { Name = "Embers", Position = new Vector3(0, 1.2f, 13.6f), Components = { new Fire { Size = 2.4f, Color = "#ff7a20" } } };
    }

    private static RoomPiece BuildScenery()
    {
        // The gate is modelled with z towards the viewer, so it is turned by 180 degrees. That
        // alone would also swap left and right, which the mirroring undoes.
        var place = new RoomBuilder(Theme, 21) { View = StillView.Ground }
            .Floor(-1.6f, -5.6f, 1.6f, 14.4f)
            .Form(Pedestal)
            .Form(stones => stones.Group(0, 0, Away, 0, 180, 0, Scale, gate => gate.Mirrored(Gate)))
            .Form(Hills)
            .Form(Market);
        foreach (var side in (float[])[-1, 1])
        {
            // The towers stand at x 3 in the gate's own measure, and 3 * 0.74 is 2.22. The banner
            // hangs 1.04 before their middle, just clear of the widest course, (1.28 + 0.04) *
            // 0.74 = 0.98.
            place.Banner(side * 2.22f, 2.26f, Away - 1.04f, 180, Scale);
            place.Put(PropModels.Brazier, side * 1.42f, 12.6f, 180, 1.25f, 0.3f);
            // Shares x and z with the brazier above; move both together.
            place.Flame(new Vector3(side * 1.42f, 1.38f, 12.6f), 1);
        }
        // Opposite angles swing the two leaves apart, so the gate stands open on the glow inside.
        place.Put(PropModels.Door, 0, Away - 0.26f, 180, 1.11f, pose: "leafR y-112; leafL y112");
        new TownGround(place).Build();
        Trees(place);
        Things(place);
        return place.Build();
    }

    /// <summary>
    /// A yaw of 180 would face the viewer squarely; 171 turns him slightly aside.
    /// </summary>
    private static SceneObject Hero(StandingHero hero) => new()
    {
        Name = "Hero",
        Position = new Vector3(0, 0.16f, 0),
        Rotation = Turn.ByYaw(171),
        LocalScale = new Vector3(0.92f),
        Components = { hero, new GroundMark { Shape = EffectShape.Blob, Color = "#12081f80", Radius = 0.55f, KeepsDown = false } },
    };

    private static SceneObject Lamp(Vector3 at, float range, Color color, float intensity) =>
        new() { Name = "Lamp", Position = at, Components = { new Light { Range = range, Color = color, Intensity = intensity } } };

    /// <summary>Where the hero stands.</summary>
    private static void Pedestal(MeshBuilder stones)
    {
        // The rings overlap in height, so that no gap shows: this base ends at 0.2 - 0.06 = 0.14,
        // while the disc starts at 0.13 and the gold band between their edges at 0.135.
        stones.Paint("#6f6078").At(0, -0.06f).Lathe(26, (1.55f, 0), (1.6f, 0.06f), (1.56f, 0.16f), (1.45f, 0.2f));
        stones.Paint("#8d7a86").At().Lathe(26, (1.28f, 0.13f), (1.28f, 0.165f), (1.22f, 0.18f));
        stones.Paint(Paints.Gold, 0.6f).At().Lathe(26, (1.36f, 0.135f), (1.36f, 0.15f), (1.3f, 0.155f));
    }

    /// <summary>Built as seen from the front: x to the right, z towards the viewer.</summary>
    private static void Gate(MeshBuilder stones)
    {
        stones.Both(Tower);
        // At 4.2 wide it reaches x 2.1 on either side and ends inside the towers, whose inner edge
        // is near 1.9 at this height.
        stones.Paint("#6f6078").At(0, 4.75f, -0.3f).Box(4.2f, 1.5f, 1.2f, 0.06f);
        for (var i = -2; i <= 2; i++)
            stones.Paint("#94828e").At(i * 0.82f, 5.68f, -0.2f).Box(0.5f, 0.5f, 1.3f, 0.05f);
        Embers(stones);
        // Each step is 0.12 higher and 0.22 farther back than the last, less than its own 0.14 and
        // 0.3, so they overlap without a slit.
        for (var i = 0; i < 5; i++)
            stones.Paint("#5a3a4a").At(0, i * 0.12f, 0.2f - i * 0.22f).Box(2.4f, 0.14f, 0.3f, 0.02f);
        Skull(stones);
    }

    /// <summary>
    /// Written for the tower at positive x only; Both makes the other one from it, the wall
    /// included.
    /// </summary>
    private static void Tower(MeshBuilder stones)
    {
        const float X = 3;
        for (var i = 0; i < 7; i++)
        {
            // Seven courses, 0.72 apart, narrow from 1.28 to 1.1. Each is only 0.7 high, which
            // leaves a thin groove: the first ends at 0.79 and the second begins at 0.81.
            var radius = 1.28f - i * 0.03f;
            stones.Paint(Color.Hex("#7d6d86").Rgb * (i % 2 == 0 ? 1 : 0.92f)).At(X, 0.45f + i * 0.72f, 0, 0, i * 2 - 5)
                .Lathe(9, (radius, -0.36f), (radius + 0.04f, -0.3f), (radius + 0.02f, 0.3f), (radius - 0.02f, 0.34f));
        }
        stones.Paint("#94828e").At(X, 5.1f).Lathe(9, (1.2f, 0), (1.52f, 0.28f), (1.52f, 0.62f), (1.1f, 0.62f));
        for (var i = 0; i < 9; i++)
        {
            // Nine blocks, 40 degrees apart, each turned along with its place on the circle. They
            // reach down to 5.7 and so sink slightly into the rim, which ends at 5.72.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9);
            stones.Paint(i % 2 == 0 ? "#a3909a" : "#94828e").At(X + cos * 1.32f, 5.95f, sin * 1.32f, 0, -i * 40).Box(0.38f, 0.5f, 0.5f, 0.05f);
        }
        stones.Paint("#b8423c").At(X, 6.2f).Lathe(9, (1.28f, 0), (0.75f, 0.95f), (0, 2.3f));
        // The glowing pane ends at z 1.2 and the frame behind it at 1.16, so the light is not
        // swallowed and a dark edge remains around it.
        stones.Paint("#ffb04a", 0, 1).At(X, 4.15f, 1.14f).Box(0.28f, 0.62f, 0.12f, 0.04f);
        stones.Paint("#5d4f65").At(X, 4.15f, 1.1f).Box(0.46f, 0.82f, 0.12f, 0.05f);
        // the wall bends away and then runs on, beyond the edge of the widest window
        for (var i = 0; i < 22; i++)
        {
            // The bend grows over the first pieces and stays at 4 from the fifth on. Pieces are
            // 1.36 wide but 1.3 apart; as they overlap, every other one is set back by 0.06 to
            // keep their faces from falling together.
            var (x, bend) = (4.7f + i * 1.3f, Math.Min(i, 4));
            var (z, yaw) = (-0.5f - bend * 0.25f - i % 2 * 0.06f, i < 5 ? 8 : 0);
            stones.Paint(Color.Hex("#776880").Rgb * (1 - bend * 0.05f - i % 2 * 0.02f)).At(x, 1.6f - bend * 0.1f, z, 0, yaw).Box(1.36f, 3.6f, 1.2f, 0.07f);
            stones.Paint("#8b7a86").At(x, 3.55f - bend * 0.1f, z, 0, yaw).Box(0.75f, 0.55f, 1.25f, 0.06f);
        }
    }

    /// <summary>The glow inside the gate, from dark above to bright below.</summary>
    private static void Embers(MeshBuilder stones)
    {
        const float Height = 3.9f;
        Vector3[] heat = [.. ((string[])["#2a1024", "#3a1424", "#7a2a1c", "#c85a1c", "#ffb23c"]).Select(hex => Color.Hex(hex).Rgb)];
        // Remembers where the cloth's points begin, so that only they are recoloured, and the
        // grain, which has to be put back for the stones built afterwards.
        var (first, grain) = (stones.Count, stones.Grain);
        stones.Grain = 0;
        stones.Paint("#ffffff", 0, 0.6f).At().Cloth(1, 12, (u, v) => new Vector3((u - 0.5f) * 3.2f, Height - v * Height, -0.95f));
        stones.Grain = grain;
        stones.Recolour((at, _) =>
        {
            // The points arrive already scaled by the gate's group, hence Height * Scale, about
            // 2.89. The top gives 0, half the height gives 2, the third colour. At the bottom the
            // limit of 0.999 gives 3.996, so that the index after it is still the last of the five
            // colours.
            var step = Math.Clamp(1 - at.Y / (Height * Scale), 0, 0.999f) * 4;
            return Vector3.Lerp(heat[(int)step], heat[(int)step + 1], step % 1);
        }, first);
    }

    private static void Skull(MeshBuilder stones)
    {
        stones.Paint("#fff0d0").At(0, 5.02f, 0.34f, 0, 0, 0, 2).Ball(0.235f, 0.215f, 0.12f, 9, 6);
        stones.At(0, 4.73f, 0.35f, 0, 0, 0, 2).Box(0.27f, 0.14f, 0.2f, 0.045f, 1.15f);
        stones.Both(eye =>
        {
            // Only the eye at positive x is written; Both adds its mirror image. The glow ends at
            // z 0.69, in front of the socket's 0.66, or it would be hidden in it.
            eye.Paint("#3a1a30").At(0.19f, 4.97f, 0.56f).Ball(0.16f, 0.17f, 0.1f, 7, 4);
            eye.Paint("#ff7a2c", 0, 1).At(0.19f, 4.97f, 0.65f).Ball(0.065f, 0.075f, 0.04f, 6, 3);
        });
    }

    /// <summary>Raised, so that whoever works there is seen above the buttons.</summary>
    private static void Market(MeshBuilder stones)
    {
        stones.Paint("#7d6d86").At(6.6f, 0.25f, 6.7f).Box(7.6f, 0.5f, 3.6f, 0.05f);
        // This slab ends at 0.51 + 0.04 = 0.55, the height at which Things sets down smithy, anvil
        // and stall. Raise all of them together.
        stones.Paint("#94828e").At(6.6f, 0.51f, 6.7f).Box(7.7f, 0.08f, 3.7f, 0.03f);
        for (var i = 0; i < 3; i++)
            stones.Paint("#8b7a86").At(2.68f - i * 0.24f, 0.2f - i * 0.08f, 6.2f).Box(0.3f, 0.4f - i * 0.14f, 1.5f, 0.03f);
    }

    private static void Hills(MeshBuilder stones)
    {
        for (var i = 0; i < 15; i++)
        {
            // Three rows at z 27, 31 and 35, the farther ones nearer to the second colour. The
            // remainders vary the peaks without chance: the first is 8.5 + 74 % 5 = 12.5 high,
            // counted from one metre below the ground.
            stones.Paint(Vector3.Lerp(Color.Hex("#4d3f74").Rgb, Color.Hex("#6a4f80").Rgb, i % 3 / 2f)).At(-38.2f + i * 5.4f, -1, 27 + i % 3 * 4, 0, i * 40)
                .Lathe(6, (5.2f, 0), (3.4f, 3.5f + (i + 1) % 4), (0, 8.5f + (i + 2) * 37 % 5));
        }
    }

    private static void Trees(RoomBuilder place)
    {
        (float X, float Z, float Height, string Light, string Dark)[] trees =
        [
            (-4.4f, 4.6f, 1.3f, "#2f7a6a", "#25645c"), (-6.2f, 6.6f, 1.7f, "#2a6a66", "#215656"), (-6.6f, 1.6f, 1.5f, "#2f7a6a", "#25645c"),
            (-9.2f, 5, 1.9f, "#2a6a66", "#215656"), (-12, 9, 2.2f, "#2a5a66", "#214c56"), (9.4f, 1.6f, 1.5f, "#2f7a6a", "#25645c"),
            (12.4f, 5.6f, 2, "#2a6a66", "#215656"), (14.6f, 9.4f, 2.1f, "#2a5a66", "#214c56"), (2.9f, 11.6f, 1.2f, "#2a5a66", "#214c56"),
        ];
        foreach (var (x, z, height, light, dark) in trees)
            place.Form(stones => Pine(stones, x, z, height, light, dark));
    }

    private static void Pine(MeshBuilder stones, float x, float z, float height, string light, string dark)
    {
        // The height is a factor, not metres: the uppermost tier ends at 2.69 times it, so 1.3
        // gives a tree of about 3.5 metres.
        stones.Paint("#5d3f34").At(x, 0, z).Lathe(6, (0.16f * height, 0), (0.1f * height, 0.8f * height));
        for (var i = 0; i < 4; i++)
        {
            // Four tiers, each 0.17 narrower. They start 0.48 apart but are 0.8 tall, so each one
            // covers the tip of the tier below.
            var radius = 0.78f - i * 0.17f;
            stones.Paint(i % 2 == 0 ? light : dark).At(x, (0.45f + i * 0.48f) * height, z, 0, i * 25)
                .Lathe(7, (radius * height, 0), ((radius - 0.08f) * height, 0.08f * height), (0.05f, 0.8f * height));
        }
    }

    private static void Things(RoomBuilder place)
    {
        for (var i = 0; i < 110; i++)
        {
            var side = i % 2 == 0 ? -1 : 1;
            // Remainders scatter the tufts the same way each time, by turns left and right. For i
            // = 10, x is -(1.9 + 7.3 % 6.4) = -2.8 and z is -3.4 + 18.7 % 13.5 = 1.8.
            Vector2 at = new(side * (1.9f + i * 0.73f % 6.4f), -3.4f + i * 1.87f % 13.5f);
            // Keeps the path and a strip beside it bare; a tuft that falls there is dropped, not
            // moved.
            if (TownGround.FromPath(at) > 1.3f)
                place.Grass(at.X, at.Y, 0.8f);
            // Eleven is odd, so the ten heaps of pebbles also change sides, whether or not grass
            // grew at this turn.
            if (i % 11 == 0)
                place.Pebbles(side * 2, -1.2f + i * 0.08f, 2);
        }
        place.Put(PropModels.Crate, 2.55f, 1.6f, 156, 0.95f, 0.4f)
            .Put(PropModels.Barrel, 2.75f, 0.65f, 180, 0.95f, 0.35f)
            .Put(PickupModels.SkullPick, 1.12f, 1.5f, 202, 0.5f)
            .Put(PropModels.Vein, 3.2f, -0.5f, 140, 0.6f, 0.25f)
            .Put(TownBuildings.Smithy, 4.2f, 7, 180, 1, y: 0.55f)
            .Put(TownBuildings.Anvil, 4.35f, 5.45f, 200, 0.62f, y: 0.55f)
            .Put(TownBuildings.Stall, 6.6f, 6.5f, 186, 1, y: 0.55f);
    }
}
