/*
 * Checks the pieces that rooms are made of: that their floor can be walked, that it does not
 * promise ways that are none, that plans differ enough, and that warnings and door signs can be
 * seen. Tests that walk open a host, take chunks from PlacesOf and let Build lay them end to end
 * and rebuild Ground, which Reached, AreNear, IsGap and IsSlit then search on a grid. The others
 * compare plans or read vertices. Ground and World are shared, so loops that search them destroy a
 * room and step the host before building the next.
 */
using System.Reflection;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

/// <summary>Every ground that a map can name, between its start and its doors.</summary>
public class GroundTests
{
    /// <summary>
    /// The mesh width of all searches, in metres. As a power of two it adds up without rounding for
    /// points on the grid, so the hash sets recognise a place that is reached by two ways.
    /// </summary>
    private const float Step = 0.25f;

    /// <summary>So near to its middle whoever appears would be struck at once.</summary>
    private const float InTrap = 1.3f;

    /// <summary>
    /// X goes with the columns of a plan and Z with its rows; PitEdges relies on that when it turns
    /// a side into a step between cells.
    /// </summary>
    private static readonly Vector3[] Sides = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ];

    /// <summary>Where rooms have ground to fight on.</summary>
    public static TheoryData<EnvironmentType> Lands =>
    [
        EnvironmentType.Tutorial, EnvironmentType.Pier, EnvironmentType.Forest, EnvironmentType.Mine, EnvironmentType.Stronghold, EnvironmentType.Castle,
        EnvironmentType.Pyramid, EnvironmentType.WavesEvent,
    ];

    /// <summary>
    /// Finds plans by reflection, so a new public static Plan field is tested without being listed.
    /// A plan that is only an element of an array is not found that way, which is why the bonus
    /// plans are added by hand and named by their index.
    /// </summary>
    private static IEnumerable<(string Name, Plan Plan)> Plans => typeof(Plan).Assembly.GetTypes()
        .SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.Static))
        .Where(one => one.FieldType == typeof(Plan)).Select(one => (one.Name, (Plan)one.GetValue(null)!))
        .Concat(BonusPieces.Plans.Select((plan, i) => ($"Bonus {i}", plan)));

    /// <summary>
    /// Literal fields are the constants. The cast to char throws if one of them has another type,
    /// so Signs may hold char constants only.
    /// </summary>
    [Fact]
    public void Each_sign_of_a_plan_means_one_thing() =>
        Assert.Distinct(typeof(Signs).GetFields().Where(field => field.IsLiteral).Select(field => (char)field.GetRawConstantValue()!));

    /// <summary>Both faces of each ground, between the start and the doors that suit it. They are built once for all that is asked of a room.</summary>
    [Theory]
    [MemberData(nameof(Lands))]
    [InlineData(EnvironmentType.GoblinVault)]
    [InlineData(EnvironmentType.Challenges)]
    public void Nothing_holds_the_hero_on_his_way_to_any_creature_or_find_and_no_shot_gets_out(EnvironmentType type)
    {
        // Has to come before PlacesOf, which adds objects to the world.
        using var host = new TestHost();
        var places = PlacesOf(type);
        // Main chunks and grounds come in lists of faces, hence the flattening. Trials and the
        // lamp rooms are added, and Distinct keeps a chunk that several places share from being
        // built again.
        var grounds = places.SelectMany(place => place.MainChunks.Concat(place.Grounds).SelectMany(faces => faces))
            .Concat(places[0].ChallengeChunks.Values.SelectMany(list => list).Select(chunk => chunk.Chunk)).Concat(places[0].ChallengeCustomChunks)
            .Concat(new CommonPieces(type, ForestPalette.Garden).Activities.Lamps.Select(face => (AssetRef<Template>)face)).Distinct();
        // Only these are held to the rule that nobody may appear inside a trap.
        var fights = places.SelectMany(place => place.Grounds).SelectMany(faces => faces).ToHashSet();
        var islets = places[0].BonusCustomChunks.Values.Select(list => list[0]);
        List<string> gaps = [];
        // Pairs each piece with an end. Grounds get two doors; the first ground is tried once more
        // before every way to the doors, with and without an altar; islets get the custom doors,
        // and bonus plans a single one.
        foreach (var (ground, end) in grounds.Select(ground => (ground, places[0].TwoDoorsChunks[0]))
            .Concat(((bool[])[false, true]).SelectMany(hasAltar => CommonPieces.WaysToDoors(ForestPalette.Garden, hasAltar))
                .Select(end => (grounds.First(), end)))
            .Concat(islets.Select(islet => (islet, places[0].CustomDoorChunks[0])))
            .Concat(BonusPieces.Plans.Select(plan => ((AssetRef<Template>)new PlannedChunk("Bonus", plan, ForestPalette.Garden, 1),
                places[0].OneDoorChunks[0]))))
        {
            var room = Build(places[0].StartChunks[0], ground, end);
            // Filled once from the start; every check of this room looks things up in it. It
            // depends on the ground that Build has just rebuilt.
            var reached = Reached(World.ByTag(Tags.Spawnpoint)!.Position);
            Check(room.GetBelow<EnemySpawner>().Select(place => place.Object), Step);
            // Several spawners may share one spot, so equal positions are merged first. After that
            // each spot finds only itself within a metre, which is the count of 1.
            Vector3[] spawns = [.. room.GetBelow<EnemySpawner>().Select(place => place.Object.Position).Distinct()];
            Assert.All(spawns, at => Assert.True(spawns.Count(other => Vector3.Distance(at, other) < 1) == 1, $"{ground.Asset!.Name} is crowded at {at}"));
            if (fights.Contains(ground))
                Assert.All(room.GetBelow<Lure>().Select(trap => trap.Object.Position), trap => Assert.True(
                    spawns.All(at => Vector3.Distance(at, trap) > InTrap), $"Somebody appears in the trap of {ground.Asset!.Name} at {trap}"));
            Check(room.GetBelow<TreasureChestSpawner>().Select(place => place.Object), Step);
            Check(room.GetBelow<VeinSpawner>().Select(place => place.Object), Step);
            // The last number is how near he has to get: a quarter of a metre to places where
            // something appears, 1.5 m to things that stand there, 2 m to doors.
            Check(room.GetBelow<MapObject>().Select(thing => thing.Object), 1.5f);
            Check(room.GetBelow<EndPortal>().Select(door => door.Object), 2);
            // Shoots 360 rays from one point, a metre above the floor. Starting at half a degree
            // keeps each of them off the exact axes. Every ray must hit something within 30 m.
            for (var yaw = 0.5f; yaw < 360; yaw++)
                Assert.True(Physics.Ray(new Vector3(0, 1, 7), Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(yaw)), 30, Layers.All, out _),
                    $"A shot at {yaw}° never ends");

            // between the crates of a task one is held until he breaks them: that is the task
            if (room.GetBelow<DestructibleMapObject>().Any(thing => thing.Object.Name == "Material crate"))
                foreach (var thing in room.GetBelow<DestructibleMapObject>().ToList())
                    thing.Object.Active = false;
            // Child 1 is the ground, as Build adds the pieces in order. Taking its start away
            // gives the gap's place within that piece, where it can be looked up in the plan.
            var start = room.Children[1].Position.Z;
            gaps.AddRange(Gaps(room.GetBelow<EndPortal>().Max(door => door.Object.Position.Z))
                .Select(gap => $"{ground.Asset!.Name} before {end.Asset!.Name} at {gap.X}, {gap.Z - start}"));
            // The next room is built at the same origin and brings its own spawnpoint, so this one
            // must be gone from the world before ByTag looks again.
            room.Destroy();
            host.Step();

            void Check(IEnumerable<SceneObject> things, float within) =>
                Assert.All(things, thing => Assert.True(reached.Any(at => Vector3.Distance(at, thing.Position) < within), $"{thing.Path} at {thing.Position}"));
        }

        // Gaps are gathered over all rooms and reported together, so one run of the test shows
        // every place to mend.
        Assert.True(gaps.Count == 0, string.Join('\n', gaps));
    }

    /// <summary>
    /// Stones are slimmer than what they take from his feet, and two things whose outlines touch still leave floor between them: he would walk up there in a
    /// fight, and stand. So he would at a kerb that looks like more floor, where his feet have stopped, and before a wall that nobody sees.
    /// </summary>
    [Theory]
    [MemberData(nameof(Lands))]
    public void Where_floor_is_seen_to_lead_on_between_two_things_the_hero_gets_through_or_soon_round_and_at_a_pit_it_ends(EnvironmentType type)
    {
        // The share of a pit's edge that may look like floor. With 50 places along it, 10 may, and
        // the eleventh reports the room.
        const float fallenStones = 0.2f;
        using var host = new TestHost();
        List<string> gaps = [];
        foreach (var ground in PlacesOf(type).SelectMany(place => place.MainChunks.Concat(place.Grounds).SelectMany(faces => faces)).Distinct())
        {
            // Built alone, the piece begins at zero, so places in the world and in its plan are
            // the same.
            var (room, design) = (Build(ground), ((PlannedTemplate)ground.Asset!).Design);
            // Holds what the eye takes for floor, while Ground knows where feet can go. The test
            // looks for places where the two disagree.
            var floor = new SeenFloor(design);
            // One cell is left out at each end, where the neighbouring piece would go on.
            gaps.AddRange(Places(Plan.Cell, design.Length - Plan.Cell).Where(at => IsSlit(floor, at)).Select(at => $"{design.Name} at {at.X}, {at.Z}"));
            gaps.AddRange(floor.BareWalls(design.Plan).Select(wall => $"{design.Name} seems to go on at {wall}, where a wall is"));
            var edges = PitEdges(design.Plan).ToList();
            if (edges.Count(at => floor.RoomAt(at) > 0) > fallenStones * edges.Count)
                gaps.Add($"{design.Name} seems to go on at {string.Join(", ", edges.Where(at => floor.RoomAt(at) > 0))}");
            room.Destroy();
            host.Step();
        }

        Assert.True(gaps.Count == 0, string.Join('\n', gaps));
    }

    [Fact]
    public void No_two_dungeons_share_a_ground_and_no_run_shows_two_that_are_alike()
    {
        // The order within each array matters, because a run meets either the even or the odd
        // grounds.
        Plan[][] dungeons = [ForestPlans.Grounds, MinePlans.Grounds, DeepPlans.Grounds, CastlePlans.Grounds, LampPlans.Grounds];
        var grounds = dungeons.SelectMany((plans, dungeon) => plans.Select((plan, i) => (Plan: plan, Dungeon: dungeon, Half: i % 2))).ToList();
        // TakeWhile stops at the ground itself, so each pair comes once. Two grounds of one
        // dungeon are compared only if both are even or both odd: 0 with 2, but not 0 with 1,
        // which no run shows together.
        var pairs = from one in grounds
                    from other in grounds.TakeWhile(other => other != one)
                    where one.Dungeon != other.Dungeon || one.Half == other.Half
                    select (one: one.Plan, other: other.Plan);
        // The mirrored plan counts as well, or a ground could be used again by turning left into
        // right.
        Assert.All(pairs, pair => Assert.InRange(Math.Max(Likeness(pair.one, pair.other), Likeness(pair.one.Mirrored(), pair.other)), 0, 0.6f));
    }

    [Fact]
    public void No_two_landmarks_half_way_stand_in_rooms_that_are_alike()
    {
        // Keeps one room for each landmark, by the name of its figure. Landmarks[0] throws for a
        // room that has none, so every room in this second slot needs one.
        var plans = CampaignPlaces.All.SelectMany(place => place.Chunks.MainChunks[1]).Select(face => ((PlannedTemplate)face.Asset!).Design)
            .DistinctBy(room => room.Plan.Landmarks[0].Figure().Name).Select(room => room.Plan).ToList();
        // Pins the number, since two rooms with the same landmark would have been merged above and
        // never compared.
        Assert.Equal(12, plans.Count);
        foreach (var one in plans)
            foreach (var other in plans.Where(other => other != one))
                Assert.InRange(Math.Max(Likeness(one, other), Likeness(one.Mirrored(), other)), 0, 0.6f);
    }

    /// <summary>Whoever has won a trial finds another floor for it in the next dungeon.</summary>
    [Fact]
    public void No_two_dungeons_play_a_trial_on_the_same_ground()
    {
        const int Fewest = 8;
        // Groups the plans by the name of the trial, so each group holds the grounds on which
        // different places play the same trial.
        var trials = CampaignPlaces.All.SelectMany(place => place.Chunks.ChallengeChunks.Values).SelectMany(kind => kind)
            .Select(trial => ((PlannedTemplate)trial.Chunk.Asset!).Design).GroupBy(trial => trial.Name, trial => trial.Plan).ToList();
        Assert.Equal(7, trials.Count);
        // Compares each plan with those before it in its group, as it is and mirrored. The lesser
        // difference decides, so a mirrored copy with few changes fails.
        foreach (var trial in trials)
            foreach (var (one, other) in trial.SelectMany(one => trial.TakeWhile(other => other != one), (one, other) => (one, other)))
                Assert.True(Math.Min(Differences(one, other), Differences(one.Mirrored(), other)) >= Fewest, $"{trial.Key}: two dungeons share its ground");

        // Counts each cell whose sign differs, be it a lamp or a wall. Likeness, in contrast,
        // looks only at what bars the way.
        static int Differences(Plan one, Plan other) => one.Cells(Plan.Side).Count(cell => one[cell.Column, cell.Row] != other[cell.Column, cell.Row]);
    }

    /// <summary>No piece knows the lamps of the next one, so each has to be lit at its ends without them.</summary>
    [Fact]
    public void No_dark_stripe_lies_where_two_pieces_of_a_room_meet()
    {
        // The depth in metres of the strip at either end that is held against the rest of the
        // floor.
        const float Strip = 0.4f;
        var plan = new Plan("""
            ##.......##
            #.L.....L.#
            #.........#
            ##.......##
            """);
        Palette[] places = [ForestPalette.Glades[0], MinePalette.Workings[0], DeepPalette.Works[0], CastlePalette.Halls[0], LampPalette.Halls[0]];
        Assert.All(places, place =>
        {
            // Takes the corners that lie at height zero, face up and are within three metres of
            // the middle, and parts them into the two end strips (true) and all between (false).
            var floor = place.Lay(plan, 1).Build().Meshes.SelectMany(mesh => mesh.Vertices.ToArray())
                .Where(corner => MathF.Abs(corner.Position.Y) < 0.01f && MathF.Abs(corner.Position.X) < 3 && corner.Normal.Y > 0.9f)
                .ToLookup(corner => corner.Position.Z < Strip || corner.Position.Z > plan.Length - Strip, corner => corner.Colour.LengthSquared());
            // Average throws on an empty group, so a palette that puts no floor corners into the
            // strips fails too. The lengths are squared: 0.6 here means about 0.77 of the
            // brightness.
            var (joins, rest) = (floor[true].Average(), floor[false].Average());
            Assert.True(joins > 0.6f * rest, $"{joins} of {rest} in {place.GetType().Name}");
        });
    }

    /// <summary>What no camera sees is not drawn, so that must be true wherever the camera of a run stands.</summary>
    [Fact]
    public void Nothing_that_the_camera_looks_at_is_left_out_of_the_picture()
    {
        // Enough for a sample; the limit below allows one in a hundred of them, and 250 / 100 is 2
        // in whole numbers.
        const int Looks = 250;
        var plan = new Plan("""
            ##.......##
            #.L..x..L.#
            #...~~....#
            #...~~..x.#
            #.x.......#
            ##.......##
            """);
        Palette[] places = [ForestPalette.Glades[0], MinePalette.Workings[0], DeepPalette.Works[0], CastlePalette.Halls[0], LampPalette.Halls[0]];
        Assert.All(places, place =>
        {
            var (piece, dice, missed) = (place.Lay(plan, 1).Build(), new Dice(), 0);
            // A fixed seed gives the same looks for every palette and every run, so a failure can
            // be repeated.
            dice.Seed(5);
            for (var look = 0; look < Looks; look++)
            {
                // Picks a point on the floor and an eye 20.6 m above it, between 7.2 and 26.8 m
                // nearer to the start, which covers steep and flat views.
                var floor = new Vector3(dice.Float(-9, 9), 0, dice.Float(0.5f, plan.Length - 0.5f));
                var eye = new Vector3(dice.Float(-1.6f, 1.6f), 20.6f, floor.Z - 20.6f * dice.Float(0.35f, 1.3f));
                // A miss is a look that would meet an undrawn face before any drawn one. The small
                // margin keeps faces that lie on each other from counting.
                if (Nearest([piece.Unseen], eye, floor - eye) < Nearest(piece.Meshes, eye, floor - eye) - 0.001f)
                    missed++;
            }
            Assert.True(missed <= Looks / 100, $"{missed} of {Looks} looks at {place.GetType().Name} meet what is not drawn");
        });

        static float Nearest(IEnumerable<MeshData> meshes, Vector3 eye, Vector3 way)
        {
            // Distances are shares of the way, with the floor point at 1. A look that meets
            // nothing stays at 2 for both lists, and 2 is not less than 2 - 0.001, so it is no
            // miss.
            var nearest = 2f;
            foreach (var mesh in meshes)
                for (var i = 0; i < mesh.Indices.Length; i += 3)
                    nearest = Math.Min(nearest, Meet(mesh, i, eye, way));
            return nearest;
        }

        // the share of the way at which it meets the front of that face
        static float Meet(MeshData mesh, int face, Vector3 eye, Vector3 way)
        {
            var corner = mesh.Vertices[mesh.Indices[face]].Position;
            Vector3 one = mesh.Vertices[mesh.Indices[face + 1]].Position - corner, other = mesh.Vertices[mesh.Indices[face + 2]].Position - corner;
            // Solves for the point where the line crosses the triangle's plane, with u and v as
            // its place along the two edges.
            var (normal, turned) = (Vector3.Cross(one, other), Vector3.Cross(eye - corner, way));
            var facing = -Vector3.Dot(way, normal);
            var (u, v) = (Vector3.Dot(other, turned) / facing, -Vector3.Dot(one, turned) / facing);
            // Only faces turned towards the eye count. A line along the face makes facing zero and
            // the divisions infinite or undefined, which floats allow, and the first condition
            // then rejects it.
            return facing > 0 && u >= 0 && v >= 0 && u + v <= 1 ? Vector3.Dot(eye - corner, normal) / facing : float.MaxValue;
        }
    }

    /// <summary>Red marks say where to leave, so no floor may be red or orange itself. Each is measured in the light of its lamps, on an empty piece.</summary>
    [Fact]
    public void A_warning_stands_out_from_every_floor()
    {
        const float least = 35;
        // A plan with walls at its sides and nothing else, so that only the palette decides the
        // colour of the floor.
        var (warning, plan) = (Seen(new Vector3(1, 0.29f, 0.19f)), new Plan("#.........#\n#.........#\n#.........#\n#.........#"));
        // Each ground names its palette in Looks[1]; many share one, and Distinct measures it
        // once. Its tone is the mean over the corners of the floor, leaving out the sides and
        // whatever rises above 3.5 cm.
        var floors = CampaignPlaces.All.SelectMany(place => place.Chunks.Grounds).SelectMany(static faces => faces)
            .Select(static ground => (Palette)((PlannedTemplate)ground.Asset!).Design.Looks[1]).Distinct()
            .Select(palette => (Name: $"{palette.Haze} in {palette.GetType().Name}", Tone: palette.Lay(plan, 1).Build().Meshes
                .SelectMany(static mesh => mesh.Vertices.ToArray())
                .Where(static corner => corner.Position is { X: > -6 and < 6, Y: > -0.005f and < 0.035f } && corner.Normal.Y > 0.9f)
                .Select(static corner => Seen(corner.Colour)).Aggregate((Sum: Vector3.Zero, Count: 0), static (all, one) => (all.Sum + one, all.Count + 1))))
            .Select(floor => (floor.Name, Difference: Vector3.Distance(warning, floor.Tone.Sum / floor.Tone.Count))).ToList();
        // Guards the test itself: were the palettes found no longer, an empty list would pass the
        // next check.
        Assert.InRange(floors.Count, 40, 100);
        // On failure it names the nine floors nearest to the warning, the worst first.
        Assert.True(floors.TrueForAll(static floor => floor.Difference > least), string.Join('\n', floors.OrderBy(static floor => floor.Difference).Take(9)));

        // lightness counts fully, and how red or green and how yellow or blue it is by half
        static Vector3 Seen(Vector3 colour)
        {
            // Undoes the gamma, so that the weights below apply to linear light.
            var (r, g, b) = (MathF.Pow(colour.X, 2.2f), MathF.Pow(colour.Y, 2.2f), MathF.Pow(colour.Z, 2.2f));
            var (x, y, z) = (
                MathF.Cbrt((0.4124f * r + 0.3576f * g + 0.1805f * b) / 0.9505f), MathF.Cbrt(0.2126f * r + 0.7152f * g + 0.0722f * b),
                MathF.Cbrt((0.0193f * r + 0.1192f * g + 0.9505f * b) / 1.089f));
            // This is CIELAB with both colour axes halved, 250 and 100 for the usual 500 and 200.
            // White gives about (100, 0, 0). The straight part near black is left out, so black
            // gives -16 instead of 0.
            return new Vector3(116 * y - 16, 250 * (x - y), 100 * (y - z));
        }
    }

    /// <summary>Each place has built, grown or hung something else round its doors, and the way is chosen by their signs.</summary>
    [Fact]
    public void Nothing_stands_between_the_camera_and_the_sign_over_a_door()
    {
        const float reach = 0.6f, high = 12;
        // The direction to the camera climbs at 54 degrees and points back to the start. The two
        // vectors stand at right angles, so up runs along the picture's height.
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(54));
        Vector3 up = new(0, cos, sin), towardsCamera = new(0, sin, -cos);
        HashSet<string> hidden = [];
        var palettes = CampaignPlaces.All.SelectMany(static place => place.Chunks.Grounds).SelectMany(static faces => faces)
            .Select(static ground => (Palette)((PlannedTemplate)ground.Asset!).Design.Looks[1]).Distinct().ToList();
        foreach (var palette in palettes)
        {
            // Palettes take turns with the two kinds of end, so each is tried with one of them,
            // according to its place in the list.
            var plan = new Plan("#.........#\n#.........#\n###.....###", far: palettes.IndexOf(palette) % 2 == 0 ? RoomEnd.TwoDoors : RoomEnd.DoorsApart);
            var meshes = palette.Lay(plan, 1).Build().Meshes;
            // Inactive objects are searched too, as a plaque need not be showing in a door that
            // was just made.
            var signs = Doors.In(plan.Far, plan.Length, palette.Door).SelectMany(static door => door.GetBelow<WorldSprite>(inactiveToo: true))
                .Where(static sprite => sprite.Sprite == DoorSigns.WayOutPlaque).ToList();
            // Without this, doors whose plaques were not found would pass unchecked.
            Assert.Equal(2, signs.Count);
            foreach (var sign in signs)
            {
                // A sign is drawn nearer to the camera than its object stands, so the rays begin
                // there and not at the door.
                var at = sign.Object.Position + towardsCamera * sign.Nearer;
                // Five points stand for the whole sign: its middle and 0.6 m up, down, right and
                // left. One hidden point is enough to report it.
                foreach (var point in (Vector3[])[at, at + reach * up, at - reach * up, at + reach * Vector3.UnitX, at - reach * Vector3.UnitX])
                    if (meshes.Any(mesh => IsHit(mesh, point, towardsCamera * high)))
                        hidden.Add($"{palette.Haze} in {palette.GetType().Name}, {plan.Far}: {point - sign.Object.Position}");
            }
        }

        Assert.True(hidden.Count == 0, string.Join('\n', hidden));

        static bool IsHit(MeshData mesh, Vector3 from, Vector3 way)
        {
            for (var i = 0; i < mesh.Indices.Length; i += 3)
            {
                var (a, b, c) = (At(i), At(i + 1), At(i + 2));
                // A quick way out for most triangles. It holds because the ray has no X of its own
                // and only climbs: what lies wholly to one side of it, or below its start, cannot
                // be met. Rays in other directions would need this line changed.
                if (Vector3.Min(a, Vector3.Min(b, c)).X > from.X || Vector3.Max(a, Vector3.Max(b, c)) is var most && (most.X < from.X || most.Y < from.Y))
                    continue;
                var (one, other) = (b - a, c - a);
                var side = Vector3.Cross(way, other);
                var area = Vector3.Dot(one, side);
                // The ray runs along the triangle, and dividing by so small a number would give
                // nonsense.
                if (MathF.Abs(area) < 1e-6f)
                    continue;
                var u = Vector3.Dot(from - a, side) / area;
                var across = Vector3.Cross(from - a, one);
                var v = Vector3.Dot(way, across) / area;
                // Inside the triangle and between the start and the end of the ray. Both sides of
                // a face count here, unlike in Meet.
                if (u >= 0 && v >= 0 && u + v <= 1 && Vector3.Dot(other, across) / area is >= 0 and <= 1)
                    return true;
            }

            return false;

            Vector3 At(int index) => mesh.Vertices[mesh.Indices[index]].Position;
        }
    }

    [Fact]
    public void Each_dungeon_has_two_things_of_its_own_to_break()
    {
        using var host = new TestHost();
        List<string> all = [];
        foreach (var place in CampaignPlaces.All)
        {
            // Looks at one ground for each place, the third, in its first face.
            var ground = Build(place.Chunks.Grounds[2][0]);
            // Two things are of the same kind if the first model below each has the same figure.
            var kinds = ground.GetBelow<DestructibleMapObject>().Select(thing => thing.Object.GetBelow<Model>().First().Figure!.Name).Distinct().ToList();
            Assert.Equal(2, kinds.Count);
            all.AddRange(kinds);
            ground.Destroy();
        }

        // Nothing may be shared between places either, and the plain crate, which would be
        // nobody's own, is ruled out by name.
        Assert.Distinct(all);
        Assert.DoesNotContain("Crate", all);
    }

    /// <summary>A run meets the grounds with even numbers, or those with odd ones.</summary>
    [Fact]
    public void Beside_each_ground_of_a_run_stands_something_else()
    {
        // Splits each dungeon's grounds by even and odd index, which are the two sets a run can
        // meet. A landmark may therefore return in the other half. Assert.Single also demands
        // exactly one landmark on every ground.
        foreach (var half in ((Plan[][])[ForestPlans.Grounds, MinePlans.Grounds, DeepPlans.Grounds, CastlePlans.Grounds, LampPlans.Grounds])
            .SelectMany(plans => plans.Index().GroupBy(ground => ground.Index % 2, ground => ground.Item)))
            Assert.Distinct(half.Select(plan => Assert.Single(plan.Landmarks).Figure().Name));
    }

    /// <summary>The way through it leads on past the upper edge of the picture, whichever half of the grounds a run meets.</summary>
    [Fact]
    public void Each_run_can_show_a_room_longer_than_the_picture()
    {
        const float seen = 14;
        // One long ground in each half is enough, but all its faces have to be long, as a run may
        // show any of them.
        foreach (var place in CampaignPlaces.All)
            foreach (var half in place.Chunks.Grounds.Index().GroupBy(ground => ground.Index % 2, ground => ground.Item))
                Assert.Contains(half, faces => faces.All(face => ((PlannedTemplate)face.Asset!).Design.Length > seen + Plan.Cell));
    }

    /// <summary>Past the corner of a pit the floor is seen to go on. Where it is of no use to the hero, a wall or a railing on both sides says so.</summary>
    [Fact]
    public void No_way_round_a_pit_ends_at_its_corner()
    {
        // Looks from each floor cell to the floor cell diagonally ahead. From column 4, row 2,
        // with side 1, that is column 5, row 3, and the corner is made of 5, 2 and 4, 3. If these
        // are two pits, or a pit and a wall, the floor seems to lead on where he cannot pass. Two
        // walls are allowed, as they show that it is closed.
        var ways = from entry in Plans
                   from cell in entry.Plan.Floor
                   from side in new[] { -1, 1 }
                   where cell.Row + 1 < entry.Plan.Rows && Plan.IsFloor(entry.Plan[cell.Column + side, cell.Row + 1])
                   let corner = (entry.Plan[cell.Column + side, cell.Row], entry.Plan[cell.Column, cell.Row + 1])
                   where corner is (Signs.Wall or Signs.Pit, Signs.Pit) or (Signs.Pit, Signs.Wall)
                   select $"{entry.Name} {cell}";
        Assert.Empty(ways);
    }

    [Fact]
    public void Whoever_walks_straight_on_gets_over_every_bridge()
    {
        using var host = new TestHost();
        var bridges = 0;
        foreach (var (name, plan) in Plans.Where(entry => entry.Plan.Find(Signs.Bridge).Any()))
        {
            var room = Build(new PlannedChunk(name, plan, ForestPalette.Lanternwood, 1));
            foreach (var bridge in plan.Find(Signs.Bridge))
            {
                bridges++;
                // Goes from a cell before the bridge to a cell behind it in quarter metres. The
                // tiny radius means that the very point must be walkable, not just some floor
                // nearby.
                for (var step = -Plan.Cell; step <= Plan.Cell; step += Step)
                    Assert.True(Ground.Nearest(new Vector3(bridge.X, 0, bridge.Y + step), 0.01f, out _), $"{name}: stuck {step} m from the middle of {bridge}");
            }

            room.Destroy();
            host.Step();
        }

        // Without a single bridge the loops above would prove nothing.
        Assert.True(bridges > 0);
    }

    /// <summary>Of all cells that bar the way in one of the two, the share that does so in both.</summary>
    private static float Likeness(Plan one, Plan other)
    {
        // The first and last rows are left out, and so are cells open in both plans, which would
        // make any two roomy plans look alike. The same sign must stand in both: a wall against a
        // pit counts as different. Of 10 cells barred in either, 4 equal ones give 0.4.
        var barred = one.Cells(Plan.Side).Where(cell => cell.Row > 0 && cell.Row < one.Rows - 1)
            .Select(cell => (One: Bar(one[cell.Column, cell.Row]), Other: Bar(other[cell.Column, cell.Row])))
            .Where(cell => cell is not (null, null)).ToList();
        return (float)barred.Count(cell => cell.One == cell.Other) / barred.Count;

        static char? Bar(char sign) => sign is Signs.Wall or Signs.Pit or Signs.Bridge or Signs.Cover or Signs.Table ? sign : null;
    }

    /// <summary>
    /// Where the floor goes on between two things, the hero does too: a gap too narrow for him would hold him in the midst of a fight.
    /// </summary>
    private static IEnumerable<Vector3> Gaps(float length) => Places(0, length).Where(IsGap);

    /// <summary>
    /// Every quarter metre from -9 to 9 across, and from near up to the last step before far: 0 and
    /// 24 give 0 to 23.75.
    /// </summary>
    private static IEnumerable<Vector3> Places(float near, float far) =>
        from x in Enumerable.Range(-36, 73)
        from z in Enumerable.Range((int)(near / Step), (int)((far - near) / Step))
        select new Vector3(x, 0, z) * Step;

    /// <summary>Floor that is too narrow to stand on, with ground on both sides that is far from each other on foot.</summary>
    private static bool IsGap(Vector3 at)
    {
        const float visible = 0.2f, across = 1, detour = 3.5f;
        // With less room than this no floor shows; with more he can stand there, and there is no
        // gap.
        if (Ground.RoomAt(at) is < visible or >= 0.39f)
            return false;
        // Four directions with their opposites cover all eight. A gap needs a foothold on both
        // sides and no short way round between them, here 3.5 m.
        for (var yaw = 0; yaw < 180; yaw += 45)
            if (Foothold(at, yaw) is { } one && Foothold(at, yaw + 180) is { } other && !AreNear(one, other, detour))
                return true;
        return false;

        static Vector3? Foothold(Vector3 from, float yaw)
        {
            // Goes outwards for a metre at most. The first place with room to stand is the
            // foothold; if the floor ends before that, there is none on this side. Its 0.4 lies
            // above the 0.39 of AreNear, so a foothold always counts as walkable there.
            for (var far = Step; far <= across; far += Step)
                if (from + Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(yaw)) * far is var place && Ground.RoomAt(place) is var room and not < visible)
                {
                    if (room >= 0.4f)
                        return place;
                }
                else
                    return null;
            return null;
        }
    }

    /// <summary>A short step beyond the floor, wherever it ends at a pit in which nothing stands.</summary>
    private static IEnumerable<Vector3> PitEdges(Plan plan)
    {
        const float step = 0.3f, stand = 3.2f;
        // The point lies 0.3 m past the border of the paved cell, on the pit's side. Pits within
        // 3.2 m of a landmark are passed over, since what stands there may rightly be seen.
        return from cell in plan.Paved
               from side in Sides
               let pit = (Column: cell.Column + (int)side.X, Row: cell.Row + (int)side.Z)
               where plan[pit.Column, pit.Row] == Signs.Pit
                   && plan.Landmarks.All(landmark => Vector2.Distance(landmark.At, Plan.Middle(pit.Column, pit.Row)) > stand)
               let middle = Plan.Middle(cell.Column, cell.Row)
               select new Vector3(middle.X, 0, middle.Y) + side * (Plan.Cell / 2 + step);
    }

    /// <summary>Floor that is seen to lead from one place to another, and is too narrow to walk there, while the way round is long.</summary>
    private static bool IsSlit(SeenFloor floor, Vector3 at)
    {
        const float reach = 1.6f, narrowest = 0.15f, between = -0.3f, detour = 10, longest = 40;
        // He can stand here, or no floor is seen here: either way nothing misleads him.
        if (Ground.RoomAt(at) >= 0.39f || floor.RoomAt(at) < narrowest)
            return false;
        List<Vector3> ends = [];
        HashSet<Vector3> seen = [at];
        Stack<Vector3> open = new([at]);
        // Spreads in half steps over floor that is seen but too narrow, no farther than 1.6 m, and
        // does not go on from a place where he can stand. Those places are the ends of the slit.
        // Room may be negative, down to -0.3, because the outlines of two stones may overlap while
        // floor still shows between them.
        while (open.TryPop(out var place))
            if (Ground.RoomAt(place) >= 0.39f)
                ends.Add(place);
            else
                foreach (var way in Sides)
                    if (place + way * (Step / 2) is var next && Vector3.Distance(at, next) < reach && Ground.RoomAt(next) > between
                        && floor.RoomAt(next) >= narrowest && seen.Add(next))
                        open.Push(next);
        // It is a slit if some end is more than 10 m on foot from the first, yet within 40 m. An
        // end he cannot reach at all is no promise broken here. With no ends, Exists is false and
        // ends[0] is never read.
        return ends.Exists(end => !AreNear(ends[0], end, detour) && AreNear(ends[0], end, longest));
    }

    /// <summary>Whether so many metres along the squares of the floor lead from one to the other.</summary>
    private static bool AreNear(Vector3 from, Vector3 to, float metres)
    {
        // Searches in rings, so the first arrival is by the shortest way. Steps go along the axes
        // only: a metre across and a metre on count as two. Anything within a quarter of a metre
        // of the goal has arrived.
        HashSet<Vector3> reached = [from];
        Queue<(Vector3 At, float Gone)> open = new([(from, 0)]);
        while (open.TryDequeue(out var next))
        {
            if (Vector3.Distance(next.At, to) <= Step)
                return true;
            // The limit is checked before a step is taken, and a place is noted as reached when it
            // is queued, so none is queued twice.
            foreach (var way in Sides)
                if (next.At + way * Step is var step && next.Gone < metres && Ground.RoomAt(step) >= 0.39f && reached.Add(step))
                    open.Enqueue((step, next.Gone + Step));
        }

        return false;
    }

    [Fact]
    public void Water_stops_feet_but_not_shots_and_cover_stops_both()
    {
        using var host = new TestHost();
        // Column 0 is the middle one, so the water is at -1 and the cover at 1, both in the middle
        // row.
        Build(new PlannedChunk("Ground", new Plan("###.....###\n###.~.o.###\n###.....###"), ForestPalette.Lanternwood, 1));
        Assert.Equal((false, true), Passes(-1));
        Assert.Equal((false, false), Passes(1));

        // Feet ask whether there is floor within 10 cm of the spot itself; shots ask whether a ray
        // 0.3 m above the floor gets through the whole piece.
        static (bool Feet, bool Shots) Passes(int column) => (
            Ground.Nearest(new Vector3(column * Plan.Cell, 0, 2.4f), 0.1f, out _),
            !Physics.Ray(new Vector3(column * Plan.Cell, 0.3f, 0.5f), Vector3.UnitZ, 4, Layers.All, out _));
    }

    /// <summary>All that have this look, in a scene with what their pieces ask for.</summary>
    /// <summary>Feet go round the water, and both go round a wall.</summary>
    [Fact]
    public void Wings_carry_straight_over_water_but_not_over_walls()
    {
        using var host = new TestHost();
        var place = PlacesOf(EnvironmentType.Castle)[0];
        AssetRef<Template> ground = new PlannedChunk("Water and wall", new Plan("""
            ...........
            ...........
            .#######...
            ...........
            ...........
            .~~~~~~~~..
            ...........
            ...........
            """), CastlePalette.SunkCourt, 1);
        // Child 1 is the ground, and its position is where its first row begins.
        var at = Build(place.StartChunks[0], ground, place.OneDoorChunks[0]).Children[1].Position;
        // The last line of a plan is its nearest row, so water lies in row 2 and the wall in row
        // 5. From 1.5 to 4.5 cells only water is in between: wings need one corner, the goal
        // itself, and feet need more.
        Assert.Equal((1, true), (Corners(flies: true, 1.5f, 4.5f), Corners(flies: false, 1.5f, 4.5f) > 1));
        // From 4.5 to 7 cells the wall is in between, and wings have to go round it as well.
        Assert.True(Corners(flies: true, 4.5f, 7) > 1);

        int Corners(bool flies, float from, float to)
        {
            // The agent joins the world before it gets its goal, and its corners are read at once,
            // without a step of the host.
            var agent = new GroundAgent { Flies = flies };
            World.Add(new SceneObject { Position = at + new Vector3(-1, 0, from * Plan.Cell), Components = { agent } });
            agent.Destination = at + new Vector3(-1, 0, to * Plan.Cell);
            return agent.Corners.Count;
        }
    }

    /// <summary>A trap that lies aside is a stain on the floor. Here each lies where many of those come along who want to get at the hero.</summary>
    [Theory]
    [InlineData(EnvironmentType.Mine)]
    [InlineData(EnvironmentType.Castle)]
    public void Creatures_come_along_the_traps_on_their_way_to_the_hero(EnvironmentType type)
    {
        // A way comes along a trap if it passes within 2.2 m, and a fifth of the ways must: with
        // 10 places to appear, 2 of them.
        const float Near = 2.2f, Least = 0.2f;
        using var host = new TestHost();
        var place = PlacesOf(type)[0];
        List<string> idle = [];
        foreach (var face in place.Grounds.Select(faces => faces[0]))
        {
            var room = Build(place.StartChunks[0], face, place.OneDoorChunks[0]);
            var traps = room.GetBelow<Lure>().Select(trap => trap.Object.Position).ToList();
            var start = World.ByTag(Tags.Spawnpoint)!.Position;
            // One way for each spot, however many spawners share it. The hero is taken to stand
            // where he enters.
            var ways = room.GetBelow<EnemySpawner>().Select(spawner => spawner.Object.Position).Distinct().Select(from => Way(from, start)).ToList();
            var come = ways.Count(way => traps.Exists(trap => way.Exists(step => Vector3.Distance(step, trap) < Near)));
            // Grounds without traps have nothing to prove and pass.
            if (traps.Count > 0 && come < Least * ways.Count)
                idle.Add($"{face.Asset!.Name}: {come} of {ways.Count} come along {string.Join(", ", traps)}");
            room.Destroy();
            host.Step();
        }

        Assert.True(idle.Count == 0, string.Join('\n', idle));

        static List<Vector3> Way(Vector3 from, Vector3 to)
        {
            List<Vector3> steps = [from];
            // Follows the corners in steps of half a metre, never past a corner. It ends within a
            // metre of the goal, when no next corner is found, or after 200 points, so a way that
            // makes no progress ends too.
            while (steps.Count < 200 && Vector3.Distance(steps[^1], to) > 1 && Ground.NextCorner(steps[^1], to, out var corner))
                steps.Add(steps[^1] + Turn.Unit(corner - steps[^1]) * Math.Min(0.5f, Vector3.Distance(corner, steps[^1])));
            return steps;
        }
    }

    private static List<EnvironmentChunks> PlacesOf(EnvironmentType type)
    {
        // The workflow must be in the world, and its container must hold a database, before the
        // environments are asked for. The caller has to have a TestHost open. A type that no
        // environment has gives an empty list, and callers that take the first place then throw.
        World.Add(new SceneObject { Components = { new Workflow() } });
        Workflow.Instance.DIContainer.Set(new GameDesignDatabase());
        return RunMap.Environments.Environments.Where(place => place.Type == type).Select(place => place.Chunks).ToList();
    }

    private static SceneObject Build(params AssetRef<Template>[] pieces)
    {
        var (room, at) = (World.Add(new SceneObject()), Vector3.Zero);
        // A start is fitted to the piece that follows it. This writes into the array, which is the
        // call's own when the pieces are passed one by one. A single piece is built as it is.
        if (pieces.Length > 1)
            pieces[0] = Doorstep.Before(pieces[1].Asset!, pieces[0].Asset!);
        // Each piece begins where the one before says the next should, and becomes the next child
        // of the room, which callers rely on when they take child 1.
        foreach (var piece in pieces)
            at = piece.Asset!.Create(room, at).Get<MapChunk>()!.NextChunkSpawnPoint.Position;

        // it bars the way on purpose, until the hero breaks it
        World.ByName("Tutorial crate")?.Active = false;
        // Comes last, after all pieces stand and the crate is switched off, as every question
        // about floor is answered from what is built here.
        Ground.Rebuild();
        return room;
    }

    private static HashSet<Vector3> Reached(Vector3 from)
    {
        // Fills the floor from the start in quarter metres and ends where the walkable ground
        // does; there is no other limit. The start itself is taken without a test. Since the order
        // of the search does not matter, a stack will do.
        HashSet<Vector3> reached = [from];
        Stack<Vector3> open = new([from]);
        while (open.TryPop(out var at))
            foreach (var next in Sides.Select(way => at + way * Step))
                if (Ground.Nearest(next, 0.01f, out _) && reached.Add(next))
                    open.Push(next);
        return reached;
    }
}
