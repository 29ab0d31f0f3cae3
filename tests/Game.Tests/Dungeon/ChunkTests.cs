/*
 * Checks the pieces that rooms are built of, partly by walking through them and partly by reading
 * their plans. The walking tests place pieces in an empty world, call Ground.Rebuild once they
 * stand, and then let GroundAgents find their way. Others compare the places and names of traps,
 * or ask which pieces a place offers for a kind of room and a difficulty. Where a comparison could
 * pass because nothing was found, a further check demands that there was something to compare.
 */
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

/// <summary>The pieces that real rooms are built of.</summary>
public class ChunkTests
{
    /// <summary>
    /// `Ways` hands out indexes into this list, and the walking test makes an exception for the
    /// first ground of index 0, so the order matters.
    /// </summary>
    private static readonly List<DungeonEnvironmentData> Places = [OldGate.Environment, CampaignPlaces.All[0]];

    /// <summary>The grounds of the gate and some of the forest, half of them through the right door.</summary>
    public static IEnumerable<object[]> Ways =>
        Places.SelectMany((place, i) => Enumerable.Range(0, place.Chunks.GetMainChunks().Count).Select(main => new object[] { i, main, main % 2 == 0 }));

    [Theory, MemberData(nameof(Ways))]
    public void Whoever_breaks_what_is_in_his_way_walks_from_the_entrance_through_the_open_door(int place, int main, bool left)
    {
        using var host = new TestHost();
        World.Add(new SceneObject { Components = { new Workflow() } });
        var chunks = Places[place].Chunks;
        var at = Vector3.Zero;
        var ground = chunks.GetMainChunks()[main].Chunk;
        // Each piece is set where the one before it ends, so the order here is that of the walk:
        // doorstep, ground, then the piece with the two doors.
        foreach (var piece in new[] { Doorstep.Before(ground.Asset!, chunks.StartChunks[main % 3].Asset!), ground, chunks.TwoDoorsChunks[0] })
            at = piece.Asset!.Create(null, at).Get<MapChunk>()!.NextChunkSpawnPoint.Position;
        // The agents need the ground of the finished room, so this comes after the last piece and
        // before anybody walks.
        Ground.Rebuild();
        var hero = World.Add(new SceneObject
        {
            Tag = Tags.Player,
            Position = World.ByTag(Tags.Spawnpoint)!.Position,
            Components = { new CharacterCapsule(), new GroundAgent { Speed = 8 } },
        });
        EndPortal? reached = null;
        EndPortal.OnEndPortalReached += door => reached = door;
        var exit = World.All<EndPortal>().Find(door => door.LeftDoor == left)!;
        host.Step();
        Walk();
        // The hero has had time to get there, but a door counts only once the room is cleared.
        Assert.Null(reached);
        new MapEventsModule().InvokeRoomCleared();

        // the skulls for the first altar lie in a crate that nobody gets past
        Walk();
        // Only the first ground of the gate still holds him up. Elsewhere the door must be reached
        // with the crates standing, so a crate that blocks another way fails here.
        Assert.Equal((place, main) == (0, 0), reached is null);
        foreach (var crate in World.All<DestructibleMapObject>())
            crate.Object.Destroy();
        Walk();
        // The handler keeps the last door reached, so a hero who ended up in the other one fails.
        Assert.Same(exit, reached);

        // The destination is set again for each walk, and the hero goes on from where the last one
        // left him.
        void Walk()
        {
            hero.Get<GroundAgent>()!.Destination = exit.Object.Position;
            host.Step(200);
        }
    }

    /// <summary>Whoever stopped before a trap would wait there to be shot.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Whoever_goes_round_traps_still_gets_to_the_entrance(int place)
    {
        const int mirrored = 2;
        var chunks = CampaignPlaces.All[place].Chunks;
        foreach (var main in chunks.GetMainChunks().Concat(chunks.GetMainChunks(mirrored)))
        {
            // Every ground gets its own host, so walkers and traps of the last one cannot get in
            // the way.
            using var host = new TestHost();
            World.Add(new SceneObject { Components = { new Workflow() } });
            Workflow.Instance.DIContainer.Set(new GameDesignDatabase());
            var ground = main.Chunk.Asset!.Create(null, Vector3.Zero);
            Ground.Rebuild();
            // Only melee creatures that leave their post have to reach the entrance. A wary agent
            // of the same speed stands in for each, at its spawner's place.
            var walkers = ground.GetBelow<EnemySpawner>().Where(spawner => spawner is { CreatureType: CreatureType.Melee, StayOnPosition: false })
                .Select(spawner => World.Add(new SceneObject
                {
                    Position = spawner.Object.Position,
                    Components = { new GroundAgent { Speed = 4, IsWary = true } },
                }).Get<GroundAgent>()!).ToList();
            host.Step();
            walkers.ForEach(walker => walker.Destination = new Vector3(0, 0, 1.5f));

            // whoever is there makes room, or the last ones would wait behind the others
            for (var frame = 0; frame < 900 && walkers.Count > 0; frame++)
            {
                host.Step();
                // Having arrived means a Z below 5, although the goal is at 1.5. Destroying comes
                // first, because a walker already taken off the list could not be found any more.
                walkers.FindAll(walker => walker.Object.Position.Z < 5).ForEach(walker => walker.Object.Destroy());
                walkers.RemoveAll(walker => walker.Object.Position.Z < 5);
            }

            // Passes when the list is empty. Whoever is left after 900 frames fails with the
            // ground's name and the place where he is stuck.
            Assert.All(walkers, walker => Assert.Fail($"{main.Chunk.Asset!.Name}: stuck at {walker.Object.Position}"));
        }
    }

    /// <summary>Whoever knows a ground by heart still has to look where he treads.</summary>
    [Fact]
    public void When_a_ground_comes_again_its_traps_are_where_there_were_none()
    {
        char[] traps =
        [
            Signs.Thorns, Signs.LooseRoof, Signs.SteamVent, Signs.Spikes, Signs.Blade, Signs.Trunk, Signs.Cart, Signs.SteamPipe, Signs.SpikeRow, Signs.Darts,
        ];
        var changed = 0;
        // Within each list, pieces that share an asset name are the same ground in several forms.
        // Grounds that occur once have nothing to be compared with and drop out.
        foreach (var faces in CampaignPlaces.All.SelectMany(place => place.Chunks.MainChunks.Skip(1).Concat(place.Chunks.Grounds))
            .SelectMany(faces => faces.GroupBy(face => face.Asset!.Name)).Where(faces => faces.Count() > 1))
        {
            var plans = faces.Select(face => ((PlannedTemplate)face.Asset!).Design.Plan).ToList();
            // The second plan is mirrored first, so that both are compared the same way round.
            // Places are gathered over all signs, so thorns where the other has a blade count as
            // the same place.
            var (first, second) = (traps.SelectMany(plans[0].Find).ToList(), traps.SelectMany(plans[1].Mirrored().Find).ToList());
            // Two empty sets share no place either, so a ground may lack traps only if its other
            // form lacks them too.
            Assert.Equal(first.Count > 0, second.Count > 0);
            Assert.True(!first.Intersect(second).Any(), $"{faces.Key} has a trap in the same place");
            changed += second.Count;
        }

        // Guards the loop above, which would pass without checking anything if no ground came
        // twice or the signs were no longer found.
        Assert.True(changed > 100);
    }

    /// <summary>Rooms may turn into any kind, by chance or by a curse.</summary>
    [Fact]
    public void Every_place_of_the_campaign_has_pieces_for_every_kind_of_room()
    {
        foreach (var place in CampaignPlaces.All.Append(OldGate.Environment))
        {
            // Random is not asked for, and Challenge needs a kind of its own, so the loop below
            // asks for it once per kind.
            foreach (var type in Enum.GetValues<BonusChunkType>().Where(type => type is not (BonusChunkType.Random or BonusChunkType.Challenge)))
                Assert.True(place.Chunks.AnyChunk(type, ChallengeRoomType.None, false, GameDifficulty.Easy), $"{place.Type} {type}");
            foreach (var challenge in new[] { ChallengeRoomType.Fight, ChallengeRoomType.Traps, ChallengeRoomType.CraftResources })
                Assert.True(place.Chunks.AnyChunk(BonusChunkType.Challenge, challenge, false, GameDifficulty.Easy), $"{place.Type} {challenge}");
        }
    }

    /// <summary>
    /// Medium adds Blades to the crates and Hard adds Finale to the fights. The names are joined,
    /// so their order counts as well.
    /// </summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, "Hold the lamp, Hold out, Wave after wave", "Quick hands")]
    [InlineData(GameDifficulty.Medium, "Hold the lamp, Hold out, Wave after wave", "Quick hands, Blades")]
    [InlineData(GameDifficulty.Hard, "Hold the lamp, Hold out, Wave after wave, Finale", "Quick hands, Blades")]
    public void Harder_runs_have_harder_challenges_too(GameDifficulty difficulty, string fights, string crates)
    {
        Assert.All(CampaignPlaces.All, place => Assert.Equal(
            (fights, crates), (NamesOf(place, ChallengeRoomType.Fight), NamesOf(place, ChallengeRoomType.CraftResources))));

        string NamesOf(DungeonEnvironmentData place, ChallengeRoomType type) =>
            string.Join(", ", place.Chunks.GetChallengeChunks(type, custom: false, difficulty)!.Select(chunk => chunk.Chunk.Asset!.Name));
    }

    /// <summary>
    /// The area kept free reaches less than 2.5 cells to either side of the middle and less than 3
    /// cells into the room. A trap exactly on its edge is allowed.
    /// </summary>
    [Fact]
    public void In_the_near_workings_no_stone_falls_where_a_newcomer_arrives() =>
        Assert.DoesNotContain(
            MinePlans.Grounds.SelectMany(plan => new[] { Signs.SteamVent, Signs.Blade, Signs.Spikes }.SelectMany(plan.Find)),
            trap => Math.Abs(trap.X) < 2.5f * Plan.Cell && trap.Y < 3 * Plan.Cell);

    /// <summary>Whoever opens the door with the hourglass in one dungeon does not find the room of another behind it.</summary>
    [Theory]
    [InlineData("Hold out")]
    [InlineData("Finale")]
    public void A_challenge_has_other_traps_in_each_dungeon(string name)
    {
        using var host = new TestHost();
        World.Add(new SceneObject { Components = { new Workflow() } });
        Workflow.Instance.DIContainer.Set(new GameDesignDatabase());
        var floors = CampaignPlaces.All.ConvertAll(place =>
        {
            // Asked for at Hard, because Finale is not offered below that.
            var pieces = place.Chunks.GetChallengeChunks(ChallengeRoomType.Fight, custom: false, GameDifficulty.Hard)!;
            var room = pieces.Find(piece => piece.Chunk.Asset!.Name == name)!.Chunk.Asset!.Create(null, Vector3.Zero);
            // Traps that are not active yet count too. A set keeps a name once, so several traps
            // of a kind in one room do not look like a repeat.
            return room.GetBelow<Trap>(inactiveToo: true).Select(trap => trap.Object.Name).ToHashSet();
        });
        // Rooms without traps would make the next check pass by having no names at all.
        Assert.All(floors, Assert.NotEmpty);
        Assert.Distinct(floors.SelectMany(traps => traps));
    }

    [Fact]
    public void No_two_dungeons_share_a_trap()
    {
        using var host = new TestHost();
        World.Add(new SceneObject { Components = { new Workflow() } });
        Workflow.Instance.DIContainer.Set(new GameDesignDatabase());
        // Places of the same type count as one dungeon and may share traps. The inner sequences
        // are lazy, so both uses below build the rooms again, and TrapsOf has to clear each one
        // away.
        var traps = CampaignPlaces.All.GroupBy(place => place.Type, place => place.Chunks.GetMainChunks().SelectMany(chunk => TrapsOf(chunk.Chunk))).ToList();
        Assert.All(traps, place => Assert.True(place.SelectMany(names => names).Distinct().Count() >= 2, $"{place.Key} has too few traps"));
        var names = traps.SelectMany(place => place.SelectMany(names => names).Distinct()).ToList();
        // Repeats within a dungeon are already gone, so a name can come twice only from two
        // dungeons: a, b and b, c give a, b, b, c, which differs from a, b, c.
        Assert.Equal(names.Distinct(), names);

        static List<string> TrapsOf(AssetRef<Template> ground)
        {
            var room = ground.Asset!.Create(null, Vector3.Zero);
            // The names are copied into a list before the room is destroyed, so nothing is read
            // from it afterwards.
            List<string> names = [.. room.GetBelow<Trap>().Select(trap => trap.Object.Name)];
            room.Destroy();
            return names;
        }
    }
}
