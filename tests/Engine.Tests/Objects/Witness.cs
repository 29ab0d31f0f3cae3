/*
 * Two kinds of test component that record what the engine calls on them. Witness writes to a list
 * owned by the test, so several witnesses can share one and show their order among each other;
 * Counter keeps its own figures.
 */
namespace Engine.Tests;

/// <summary>Writes each of its hooks into a list: "name created".</summary>
internal class Witness(string name, List<string> log) : Component
{
    /// <summary>Something to do inside a hook.</summary>
    public Dictionary<string, Action> Then { get; } = [];

    public string Name => name;

    protected override void WhenCreated() => Note("created");

    protected override void WhenActive() => Note("active");

    protected override void WhenStarted() => Note("started");

    protected override void WhenInactive() => Note("inactive");

    protected override void WhenDestroyed() => Note("destroyed");

    private void Note(string hook)
    {
        log.Add($"{name} {hook}");
        // Looked up by the bare hook word, such as "started". The action runs after the entry is
        // written, so whatever it causes is logged behind it.
        if (Then.TryGetValue(hook, out var action))
            action();
    }
}

[ExecutionOrder(-150)]
internal class EarlyWitness(string name, List<string> log) : Witness(name, log);

/// <summary>Counts its frames and physics steps.</summary>
internal sealed class Counter : Component
{
    public int Frames { get; private set; }

    public List<float> StepTimes { get; } = [];

    protected override void EachFrame() => Frames++;

    protected override void EachPhysicsStep(float step) => StepTimes.Add(Clock.Time);
}
