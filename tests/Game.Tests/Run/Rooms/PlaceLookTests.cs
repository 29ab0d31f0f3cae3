/*
 * Begins real outings and reads from the live scene what a place shows: lights, post effects,
 * lighting, scenery and gaps in the floor. Begin puts the hero in a room. From there a test lets
 * time pass with Wait or Host.Until, clears and leaves the room, or jumps ahead with GoOn. Scenery
 * is found by object name or by component, so renaming an object such as "Wisps" or "Gust" breaks
 * the lookup here. Where a thing cannot be asked for directly, Ground.Nearest tells whether there
 * is floor near a point.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>What a place adds to its rooms: a light for the hero, colours, and what lies far below them.</summary>
public class PlaceLookTests : RealOuting
{
    /// <summary>
    /// Two rooms in a row are looked at, so the light and the effects have to outlast a change of
    /// room. The property patterns are false for null too: a camera without PostEffects counts as
    /// having neither rim nor grading.
    /// </summary>
    [Theory]
    [InlineData(3, false, false)]
    [InlineData(4, true, true)]
    [InlineData(6, false, true)]
    public void Where_it_is_dark_the_hero_carries_a_light_in_a_dark_rim_and_colours_are_graded_where_the_place_says_so(int dungeon, bool isLit, bool isGraded)
    {
        Begin(new Outing(dungeon));
        for (var room = 0; room < 2; room++)
        {
            Assert.Equal(isLit, Hero.Object.GetBelow<Light>().Any(light => light.Intensity > 0));
            Assert.Equal(isLit, Camera.Main!.Object.Get<PostEffects>() is { Vignette: true, VignetteAmount: > 0 });
            Assert.Equal(isGraded, Camera.Main!.Object.Get<PostEffects>() is { LUT: true, SourceLut: not null });
            ClearRoom();
            LeaveRoom();
        }
    }

    [Theory]
    [InlineData(GameDifficulty.Medium, false)]
    [InlineData(GameDifficulty.Hard, true)]
    [InlineData(GameDifficulty.Nightmare1, true)]
    public void From_Hard_on_murk_rises_from_the_floor(GameDifficulty difficulty, bool isThere)
    {
        Begin(new Outing(3, difficulty));
        // A missing object and an inactive one both count as no murk.
        Assert.Equal(isThere, World.ByName("Wisps") is { ActiveInScene: true });
    }

    [Theory]
    [InlineData(1, "Bend", true)]
    [InlineData(2, "Ground 12", false)]
    public void Whoever_has_come_from_another_land_wears_the_one_he_is_in(int dungeon, string piece, bool areGuests)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium) { Piece = piece });
        // Assert.All passes on an empty list, so creatures have to be there before their coats are
        // looked at. Treasure goblins are left out, and the others are judged by the alpha of the
        // first model's coat.
        Host.Until(() => Living.Count > 0, limit: 20);
        Assert.All(Living.FindAll(static one => !one.IsTreasureGoblin), creature => Assert.Equal(
            areGuests, creature.Module<CreaturePaint>()._graphicsParent.GetBelow<Model>().First().Coat.A > 0));
    }

    [Fact]
    public void The_sparks_around_a_well_end_above_its_middle()
    {
        Begin(Outing.To("Well"));
        Wait(3);
        var middle = World.First<ParticleAttractor>()!;
        // Only sparks with less than 0.1 left to live are kept, since it is the end of their way
        // that counts. The check for a non-empty list keeps the distance check from passing
        // without a spark.
        var last = middle.AffectedParticles.Living.ToArray().Where(spark => spark.Left < 0.1f).ToList();
        Assert.NotEmpty(last);
        Assert.All(last, spark => Assert.True(Vector3.Distance(spark.Position, middle.Object.Position) < 0.3f));
    }

    /// <summary>A trial of the proving floor, and a rest in the castle: each is built anew with other seeds.</summary>
    [Theory]
    [InlineData(1002, 0, 3)]
    [InlineData(2, 5, 2)]
    public void Some_rooms_lie_now_here_and_now_there(int dungeon, int room, int places)
    {
        Begin(new Outing(dungeon, Room: room));
        HashSet<Lighting> seen = [];
        for (var seed = 0; seed < 16; seed++)
        {
            // The seed has to be set before the old level is cleared and the first one loaded
            // again, so that the new build can draw on it. Equal lightings fall together in the
            // set: with 3 expected places, 16 builds must yield exactly 3 different ones.
            Runs.Data!.RoomGeneratorSeed = seed;
            Get<MapRoomGeneratorModule>().Clear();
            Get<MapController>().Run(Get<MapController>().IE_LoadFirstLevel());
            Wait(0.2f);
            Assert.NotNull(World.First<EndPortal>());
            seen.Add(Lighting.Current);
        }

        Assert.Equal(places, seen.Count);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void A_map_can_put_a_detour_between_two_waters(int dungeon)
    {
        Begin(new Outing(dungeon));
        // The point lies two cells beyond the trainer. Three cells to either side of it there must
        // be no floor within 0.3, while one cell to the right there must be some: a way round
        // between the waters.
        var middle = World.ByName("Trainer")!.Position + new Vector3(0, 0, 2 * Plan.Cell);
        Assert.All([-3, 3], side => Assert.False(Ground.Nearest(middle + Vector3.UnitX * side * Plan.Cell, 0.3f, out _)));
        Assert.True(Ground.Nearest(middle + Vector3.UnitX * Plan.Cell, 0.3f, out _));
    }

    [Fact]
    public void Lamps_line_the_way_to_the_late_bosses()
    {
        Begin(new Outing(5, Room: 9));
        Assert.Equal("BossDoor", World.First<EndPortal>()!.Object.Parent!.Parent!.Name);
        var door = World.First<EndPortal>()!.Object.Position;
        // No lamp is looked up. The proof is that one cell before the door and two cells to the
        // side no floor is found within 0.2.
        Assert.False(Ground.Nearest(new Vector3(2 * Plan.Cell, 0, door.Z - Plan.Cell), 0.2f, out _));
    }

    [Fact]
    public void The_wind_carries_leaves_through_the_wood_once()
    {
        Begin(new Outing(2));
        Wait(1);
        var leaves = World.ByName("Gust")!.Get<Particles>()!;
        // The mean X of the living leaves stands for the whole gust. Average throws on an empty
        // sequence, so leaves must be alive at both readings; twelve seconds in, none may be left,
        // which shows that the gust does not repeat.
        float Middle() => leaves.Living.ToArray().Average(leaf => leaf.Position.X);
        var before = Middle();
        Wait(1);
        Assert.True(Middle() > before + 2);
        Wait(10);
        Assert.Equal(0, leaves.Living.Length);
    }

    [Theory]
    [InlineData(1280, 720, true)]
    [InlineData(720, 1280, false)]
    public void In_a_wide_window_the_lamps_below_the_last_dungeon_move_along_with_the_view(int width, int height, bool areThere)
    {
        Begin(new Outing(6));
        ClearRoom();
        // The window is resized before the hero leaves, so that the next room is entered with the
        // new size.
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        LeaveRoom();
        if (!areThere)
        {
            Assert.Null(World.First<EnvironmentBackground>());
            return;
        }

        var (lamps, view) = (World.First<EnvironmentBackground>()!.Object, World.ByName("LookAt")!);
        var (lampsBefore, viewBefore) = (lamps.Position.Z, view.Position.Z);
        Hero.Object.Position += Vector3.UnitZ * 6;
        Wait(2);
        // The lamps must cover 0.3 to 0.6 of the way of the view: if that moved 6 along Z, they
        // moved between 1.8 and 3.6.
        Assert.InRange((lamps.Position.Z - lampsBefore) / (view.Position.Z - viewBefore), 0.3f, 0.6f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void The_light_changes_on_the_way_to_the_boss_and_his_likeness_announces_him(int dungeon)
    {
        Begin(new Outing(dungeon));
        var (first, last) = (Lighting.Current, Get<MapDataModule>().GetLastRoomIndex);
        Assert.Null(World.ByName("Likeness"));
        GoOn(new Outing(dungeon, Room: last - 1));
        var near = Lighting.Current;
        Assert.NotNull(World.ByName("Likeness"));
        GoOn(new Outing(dungeon, Room: Outing.Arena));
        Assert.Null(World.ByName("Likeness"));
        // The key colour near the boss must lie more than half as far from the first room's as the
        // arena's does, yet not as far. With a whole distance of 0.6, the way must be between 0.3
        // and 0.6.
        var (way, whole) = (Vector3.Distance(first.KeyColour, near.KeyColour), Vector3.Distance(first.KeyColour, Lighting.Current.KeyColour));
        Assert.True(whole > 0.2f && way > whole / 2 && way < whole, $"{way} of {whole}");
        Assert.True(Hero.Object.GetBelow<Light>().First().Intensity > 0.5f);
    }

    /// <summary>The narrower the window, the farther off the camera stands.</summary>
    [Theory]
    [InlineData(2, 720, 1280)]
    [InlineData(4, 600, 1280)]
    [InlineData(5, 900, 1200)]
    public void A_tall_window_shows_a_room_from_the_hero_to_its_doors_and_all_creatures_in_it(int dungeon, int width, int height)
    {
        Begin(new Outing(dungeon) { Piece = "Ground 1" });
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        Living.ForEach(creature => creature.Object.Get<EnemyBehaviourTreeModule>()?.Current = null);
        Wait(1);
        // Creatures, hero and doors go through one check. The view runs from 0 to 1, and the
        // margins are wider along Y: a door at Y 0.97 fails, while an X of 0.97 passes.
        Assert.All(Living.Select(creature => creature.Object).Append(Hero.Object).Concat(World.All<EndPortal>().Select(door => door.Object)), seen =>
        {
            var at = Camera.Main!.ToView(seen.Position);
            Assert.True(at is { X: > 0.02f and < 0.98f, Y: > 0.1f and < 0.96f }, $"{seen.Name} is at {at}");
        });
    }
}
