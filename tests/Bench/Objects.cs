/*
 * Times two workloads on one test host, each next to a hand-written loop that does the same
 * arithmetic. The first updates a standing crowd of objects, the second makes and destroys
 * short-lived ones, and both print the engine's figure beside that of the loop. The first takes
 * its objects away before the second begins.
 */
namespace Bench;

/// <summary>Scene objects beside the plainest loop that does the same work.</summary>
internal sealed class Objects : Bench
{
    public override string Name => "objects";

    public override void Run()
    {
        using var host = new TestHost();
        UpdateTenThousand(host);
        CreateAndDestroyAThousand(host);
    }

    private static void UpdateTenThousand(TestHost host)
    {
        var root = World.Add(new SceneObject());
        for (var i = 0; i < 10_000; i++)
            root.Children.Add(new Walker());
        // A step before the timing keeps the first frame of the new objects out of the figures.
        host.Step();
        var frame = Best(() => host.Step());
        Print("Bytes allocated in a frame when nothing new happens", $"{BytesPerRun(() => host.Step())}");

        var walkers = new PlainWalker[10_000];
        for (var i = 0; i < walkers.Length; i++)
            walkers[i] = new PlainWalker();
        var byHand = Best(() =>
        {
            foreach (var walker in walkers)
                walker.Update();
        });
        Print("A frame of 10,000 objects, one updating component each", frame, byHand);
        // The host is shared with the next measurement, which would otherwise update these objects
        // too in each of its steps.
        root.Destroy();
        host.Step();
    }

    private static void CreateAndDestroyAThousand(TestHost host)
    {
        var shot = new Template<Walker>("Shot", () => new SceneObject { Components = { new Walker() }, Children = { new SceneObject { Name = "Glow" } } });
        var made = new SceneObject[1000];
        var engine = Best(() =>
        {
            for (var i = 0; i < made.Length; i++)
                made[i] = shot.Create(at: Vector3.One).Object;
            // Each pass destroys what it made, so no pass starts with more objects than the one
            // before.
            foreach (var one in made)
                one.Destroy();
            host.Step();
        });
        List<PlainWalker> alive = [];
        var byHand = Best(() =>
        {
            for (var i = 0; i < made.Length; i++)
                alive.Add(new PlainWalker { Glow = new PlainWalker() });
            // Clearing keeps the list's capacity, so only the first pass pays for its growth.
            alive.Clear();
        });
        Print("Creating and destroying 1,000 objects from a template", engine, byHand);
    }

    private sealed class Walker : Component
    {
        private float _way;

        protected override void EachFrame() => _way += Clock.Delta;
    }

    private class PlainWalker
    {
        private float _way;

        public PlainWalker? Glow { get; set; }

        public virtual void Update() => _way += Clock.Delta;
    }
}
