/*
 * Fills a room and times the engine in it against BareRoom, which does the same work over arrays.
 * Run builds the scene, lets BareRoom measure it, and compares messages and frame times; then it
 * asks for rays, overlaps and ways over the ground, and ends with a chase. Listeners count the
 * engine's messages in the static _told, the counterpart of BareRoom's Told. The order matters:
 * BareRoom needs the finished scene, and the questions need _places.
 */
namespace Bench;

/// <summary>
/// The heaviest room a run can hold: 20 x 90 metres with 150 walls and things, 80 creatures, 300 shots in flight and 120 regions that watch, beside
/// a double loop over arrays that moves the same things and finds the same touches.
/// </summary>
internal sealed class Collision : Bench
{
    private const int Things = 150, Creatures = 80, Shots = 300, Regions = 120;
    private const float Width = 20, Depth = 90;

    /// <summary>
    /// Shared by all listeners and never reset, so Run prints the difference between two readings.
    /// </summary>
    private static int _told;

    private readonly Dice _dice = new();
    private readonly List<GroundAgent> _creatures = [];
    private readonly Vector3[] _places = new Vector3[1000];

    public override string Name => "collision";

    public override void Run()
    {
        using var host = new TestHost();
        Build();
        var bare = new BareRoom();
        // One step on each side before the count begins, so that touches that exist from the start
        // are not among the messages of the 500 steps.
        host.Step();
        bare.Step();

        var (engineBefore, bareBefore) = (_told, bare.Told);
        for (var i = 0; i < 500; i++)
        {
            host.Step();
            bare.Step();
        }
        Print("Messages in 500 steps, engine and by hand", $"{_told - engineBefore} {bare.Told - bareBefore}");
        Print("A frame with one physics step", Best(() => host.Step(), 2000), Best(bare.Step, 500));
        Print("Bytes allocated in it", $"{BytesPerRun(() => host.Step(), 500)}");

        // Chosen once, so that the engine and BareRoom answer the same thousand questions.
        for (var i = 0; i < _places.Length; i++)
            Ground.Nearest(Somewhere(), 10, out _places[i]);
        AskColliders(bare);
        AskGround();
        Chase(host);
    }

    /// <summary>
    /// The room is centred on the origin: X runs from -10 to 10 and Z from -45 to 45.
    /// </summary>
    private Vector3 Somewhere(float height = 0) => new(_dice.Float(-Width / 2, Width / 2), height, _dice.Float(-Depth / 2, Depth / 2));

    private void Build()
    {
        World.Add(new SceneObject { Components = { new Surface { Size = new Vector2(Width, Depth) } } });
        for (var i = 0; i < Things; i++)
            World.Add(new SceneObject
            {
                Position = Somewhere(1),
                Rotation = Turn.ByYaw(_dice.Int(0, 8) * 45),
                Components = { new BoxCollider { Size = new Vector3(_dice.Float(0.3f, 3), 2, _dice.Float(0.2f, 0.8f)) }, new Obstacle() },
            });
        // Must come after the obstacles and before the creatures, whose places are looked up on
        // this ground.
        Ground.Rebuild();
        for (var i = 0; i < Creatures; i++)
        {
            Ground.Nearest(Somewhere(), 10, out var place);
            _creatures.Add(World.Add(new SceneObject
            {
                Position = place,
                Components = { new CharacterCapsule { Radius = 0.4f, Height = 1.8f }, new GroundAgent() },
                Children = { Region(i) },
            }).Get<GroundAgent>()!);
        }
        // The first 80 regions are children of the creatures and move with them; these last 40
        // stay where they are put, which makes 120.
        for (var i = Creatures; i < Regions; i++)
            World.Add(Region(i)).Position = Somewhere(1);
        // Shots fly level at height 1, because Y is taken out of the direction before it is
        // brought to unit length.
        for (var i = 0; i < Shots; i++)
            World.Add(new SceneObject
            {
                Position = Somewhere(1),
                Components =
                {
                    new SphereCollider { IsTrigger = true, Swept = true, Radius = 0.15f },
                    new Flight { Velocity = Turn.Unit(_dice.InSphere() with { Y = 0 }) * _dice.Float(12, 20) },
                    new Listener(),
                },
            });
    }

    /// <summary>
    /// The radius runs from 1 to 12 and then starts over: number 11 gives 12, and number 12 gives 1
    /// again.
    /// </summary>
    private static SceneObject Region(int number) =>
        new() { Components = { new SphereCollider { IsTrigger = true, Radius = 1 + number % 12 }, new Listener() } };

    private void AskColliders(BareRoom bare)
    {
        var found = new List<Collider>();
        // Each place looks towards its mirror from the end of the array: 0 towards 999, 1 towards
        // 998. As the array's length is even, no place is paired with itself.
        Print("1,000 rays of 30 m", Thousand(i => Physics.Ray(_places[i] + Vector3.UnitY, _places[^(i + 1)] - _places[i], 30, Layers.All, out _)),
            Thousand(i => bare.Ray(_places[i] + Vector3.UnitY, Turn.Unit(_places[^(i + 1)] - _places[i]), 30)));
        Print("1,000 times who is within 6 m", Thousand(i => Physics.Overlap(_places[i], 6, Layers.All, found)), Thousand(i => bare.Overlap(_places[i], 6)));
    }

    private void AskGround()
    {
        Print("Ground of the whole room, made anew", $"{Best(Ground.Rebuild):N1} us");
        // Fetched after the rebuilds above, so that the open nodes listed next belong to the
        // ground as it now stands.
        var grid = Ground.Grid!;
        var open = Enumerable.Range(0, grid.NodeCount).Where(grid.IsOpen).ToArray();
        var field = new WayField();
        Print("Distances to one goal from everywhere", $"{Best(() => { field.Begin(grid, open[0]); field.Reaches(open[^1], out _); }):N1} us");
        var goal = Ground.Level(_places[0]);
        Print("1,000 next corners", $"{Thousand(i => Ways.NextCorner(grid, Ground.Level(_places[i]), goal, out _)):N1} us");
        // 0.04 m along both axes makes 0.04 x 1.414, or about 0.057 m, the 6 cm of the label.
        Print("1,000 steps of 6 cm", $"{Thousand(i => grid.Move(Ground.Level(_places[i]), new Vector2(0.04f))):N1} us");
        Print("1,000 times the nearest ground", $"{Thousand(i => Ground.Nearest(_places[i] + new Vector3(0.2f, 0, 0), 1, out _)):N1} us");
    }

    private void Chase(TestHost host)
    {
        var time = 0;
        // The sines keep the hero within 8 m of the middle across and 40 m along, inside the
        // room's 10 and 45. Setting the destinations is part of the measured time.
        Print("A frame with 80 creatures chasing a hero who runs", $"{Best(() =>
        {
            time++;
            var hero = new Vector3(MathF.Sin(time * 0.01f) * 8, 0, MathF.Sin(time * 0.0023f) * 40);
            foreach (var creature in _creatures)
                creature.Destination = hero;
            host.Step();
        }, 2000):N1} us");
    }

    /// <summary>The time of a thousand calls, warmed up for longer than the compiler takes to do its best.</summary>
    private static double Thousand(Action<int> call) => Best(() =>
    {
        // Best returns microseconds for the whole thousand, so a figure also reads as nanoseconds
        // per call: 250 us means 250 ns each.
        for (var i = 0; i < 1000; i++)
            call(i);
    }, warmUp: 1000);

    /// <summary>Flies straight and comes in again on the far side.</summary>
    internal sealed class Flight : Component
    {
        public Vector3 Velocity { get; init; }

        public static Vector3 Next(Vector3 at, Vector3 velocity, float seconds)
        {
            at += velocity * seconds;
            // Sets a shot that has left the room back by 0.8 s of its flight: at 20 m/s along X,
            // 10.1 becomes 10.1 - 16 = -5.9. BareRoom moves its shots through this same method, so
            // both sides follow one rule.
            return MathF.Abs(at.X) > Width / 2 || MathF.Abs(at.Z) > Depth / 2 ? at - velocity * 0.8f : at;
        }

        protected override void EachPhysicsStep(float step) => Object.Position = Next(Object.Position, Velocity, step);
    }

    private sealed class Listener : Component
    {
        protected override void WhenEntered(Collider collider) => _told++;

        protected override void WhenLeft(Collider collider) => _told++;
    }
}
