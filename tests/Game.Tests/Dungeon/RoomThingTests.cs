/*
 * Tries out the things in a room one by one: crates, usable objects, chests, pickups, regions and
 * particles. The tests put them into the shared World, move time on with _host.Step and then look
 * at positions, events or counters. Several expected numbers depend on a step lasting 0.02
 * seconds. Listener and Region do nothing but record which of their methods were called.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

/// <summary>What stands and lies about in a room.</summary>
public sealed class RoomThingTests : IDisposable
{
    private readonly TestHost _host = new();

    /// <summary>
    /// The field above is set before this body runs, so the host exists when the finished workflow
    /// is added. xUnit makes a new instance for each test, which gives each its own host.
    /// </summary>
    public RoomThingTests() => World.Add(new SceneObject { Components = { new Workflow { State = WorkflowState.Done } } });

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_crate_breaks_out_of_the_way()
    {
        List<DestructibleMapObject> broken = [];
        DestructibleMapObject.OnMapObjectDestroyed += broken.Add;
        World.Add(new SceneObject { Components = { new Surface { Size = new Vector2(20) } } });
        var crate = World.Add(Breakables.Crate(2, 3)).Get<DestructibleMapObject>()!;
        // The ground is built after both floor and crate are in the world, so that the crate
        // leaves a gap in it. Once broken, the crate frees its place without another call here.
        Ground.Rebuild();
        var place = new Vector3(2, 0, 3);
        Assert.False(Ground.Nearest(place, 0.1f, out _));
        Assert.True(crate.CanBeHit(null));

        crate.GetHit(new Hit(null, Vector3.Zero, Vector3.UnitY, 5), out var injury);
        _host.Step(15);
        Assert.Equal((5, false), (injury, crate.CanBeHit(null)));
        Assert.Equal([crate], broken);
        Assert.True(Ground.Nearest(place, 0.1f, out _));
    }

    [Fact]
    public void The_modules_of_a_thing_stop_with_it_and_only_once()
    {
        var module = new Listener();
        var thing = World.Add(new SceneObject { Components = { new UsableMapObject(), new ModulesController(), module } });
        thing.Active = false;
        thing.Active = true;
        // Switching the thing off and on neither ends the module nor begins it a second time; only
        // destroying it does, as seen after the next step.
        Assert.Equal((1, 0), (module.Begun, module.Ended));
        thing.Destroy();
        _host.Step();
        Assert.Equal((1, 1), (module.Begun, module.Ended));
    }

    [Theory]
    [InlineData(0.5f, 0, "Epic")]
    [InlineData(0.5f, 1, "Common")]
    [InlineData(0.99f, 0, null)]
    public void The_best_chest_that_luck_allows_is_the_one(float roll, int tried, string? expected)
    {
        // Chances are percentages, each held against the roll by itself: 0.5 is within Epic's 60;
        // with Epic at 0 it falls to Common's 90; 0.99 is beyond both, so there is no chest.
        TreasureChestData[] chests = [Chest(Rarity.Epic, tried == 0 ? 60 : 0), Chest(Rarity.Common, 90)];
        Assert.Equal(expected, SpawnChance.Choose(chests, roll, null)?.Rarity.ToString());

        static TreasureChestData Chest(Rarity rarity, float chance) =>
            new() { Rarity = rarity, Template = new Template("Chest", () => new SceneObject()), MinChanceToSpawn = chance, MaxChanceToSpawn = chance };
    }

    [Fact]
    public void A_pickup_flies_lies_is_drawn_in_and_used_again()
    {
        var template = new Template<CollectibleMapObject>("Coins", () =>
            new SceneObject { Components = { new CoinsMapObject { _attractDelay = 0.2f, _maxAttractTimeout = 0 } } });
        List<string> happened = [];
        CollectibleMapObject.OnCreated += _ => happened.Add("there");
        CollectibleMapObject.OnDestroyed += _ => happened.Add("gone");
        var parent = World.Add(new SceneObject());
        var factory = new CollectibleMapObjectFactory([template], parent);
        // Making the factory must not announce a pickup; only Create does.
        Assert.Empty(happened);

        var coins = factory.Create<CoinsMapObject>(new Vector3(3, 0, 0))!;
        coins.Drop(Vector3.UnitY);
        var collector = new EnemyCharacter();
        _ = new SceneObject { Components = { collector, new ModulesController() } };
        _host.Step(15);
        // After 15 steps the coins are still in the air and can't be collected; after 30 they lie
        // exactly where they were created.
        Assert.True(coins.Object.Position.Y > 1.5f);
        Assert.False(coins.CanCollect(collector));

        _host.Step(15);
        Assert.True(coins.CanCollect(collector));
        Assert.Equal(new Vector3(3, 0, 0), coins.Object.Position);
        // The delay of 0.2 seconds uses up ten of the 30 steps. The other 20 cover 20 × 0.02 × 5 =
        // 2, which takes the coins from 3 to about 1.
        for (var i = 0; i < 30; i++)
        {
            coins.AttractTo(parent, speed: 5, ignoreAttractTimeout: false);
            _host.Step();
        }

        // ten frames go by before anything can draw it
        Assert.InRange(coins.Object.Position.X, 0.9f, 1.2f);
        coins.Collect(collector);
        Assert.Equal(["there", "gone"], happened);

        // The factory was given no template for gems, so it returns null instead of throwing.
        Assert.Null(factory.Create<GemsMapObject>(default));
    }

    [Fact]
    public void A_region_is_blind_at_first_and_reports_those_who_stay_at_its_pace()
    {
        List<string> told = [];
        var region = new Region(told)
        {
            _validDetectedTags = [Tags.Player],
            _detectStayState = true,
            _detectStayStateInterval = 0.5f,
            _ignoreDetectionTime = 1,
        };
        World.Add(new SceneObject { Components = { new SphereCollider { IsTrigger = true, Radius = 1 }, region } });
        var hero = World.Add(new SceneObject { Tag = Tags.Player, Components = { new CharacterCapsule() } });
        new MapEventsModule().InvokeRoomPrepared();
        // These 60 steps last 1.2 seconds, longer than the blind time of 1. The hero stood inside
        // from the start, so his arrival is dropped and his staying isn't reported either, but his
        // leaving below is.
        _host.Step(60);
        Assert.Empty(told);

        Go(5);
        Go(0);
        // With the two steps in Go this makes 54 steps, or 1.08 seconds: room for three reports
        // half a second apart if the first comes at once.
        _host.Step(52);
        Go(5);
        Assert.Equal(["left", "came", "stays", "stays", "stays", "left"], told);

        void Go(float x)
        {
            hero.Position = new Vector3(x, 0, 0);
            _host.Step(2);
        }
    }

    [Theory]
    [InlineData(0.5f, 3)]
    [InlineData(1, 4)]
    [InlineData(0, 1.75f)]
    public void Particles_are_drawn_in_with_age(float threshold, float expected)
    {
        // A single particle without speed or pull is moved by the attractor alone, and with a life
        // of 1 its age is also the share of life spent.
        var particles = new Particles { PlaysAtOnce = false, Burst = 1, Speed = (0, 0), Pull = default, Life = (1, 1) };
        var attractor = new ParticleAttractor { AffectedParticles = particles, ActivationTreshold = threshold };
        World.Add(new SceneObject { Components = { particles, attractor } });
        // The step raises the age to 0.75. With threshold 0.5 that is half of the remaining life;
        // squared it gives 0.25, so 4 shrinks by a quarter to 3. With 0 it is 0.75 squared,
        // 0.5625, which leaves 1.75; with 1 the particle is too young to move.
        particles.Play();
        (particles.Living[0].Position, particles.Living[0].Age) = (new Vector3(4, 0, 0), 0.73f);
        _host.Step();
        Assert.Equal(expected, particles.Living[0].Position.X, 0.001f);
    }

    private sealed class Listener : BaseModule
    {
        public int Begun, Ended;

        public override void Initialize() => Begun++;

        public override void Deinitialize() => Ended++;
    }

    /// <summary>
    /// All three methods write to the one list handed in, so the test can check their order as well
    /// as their number.
    /// </summary>
    private sealed class Region(List<string> told) : BaseRegion
    {
        protected override void OnEnter(Collider collider) => told.Add("came");

        protected override void OnExit(Collider collider) => told.Add("left");

        protected override void OnStay(Collider collider) => told.Add("stays");
    }
}
