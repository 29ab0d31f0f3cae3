/*
 * Runs small behaviour trees frame by frame and compares the order in which their tasks begin and
 * end. Probe tasks return scripted answers and write into the shared _log, so that one string
 * tells the whole course of a tree. The tree is a component of an object in the World, and
 * host.Step moves it on by one update.
 */
namespace Engine.Tests;

public class BehaviourTreeTests
{
    private readonly List<string> _log = [];

    /// <summary>Returns scripted results, one sign for each update: + success, - failure, . running; the last one repeats.</summary>
    private sealed class Probe(string name, string answers, List<string> log) : BehaviourTask
    {
        /// <summary>
        /// Goes on counting when the task begins again, so one script spans several runs: "++-" for
        /// the condition of a While is one sign for each check.
        /// </summary>
        private int _updates;

        protected override void WhenBegun() => log.Add($"{name}(");

        protected override void WhenEnded() => log.Add($"{name})");

        protected override BehaviourStatus Update() => answers[Math.Min(_updates++, answers.Length - 1)] switch
        {
            '+' => BehaviourStatus.Success,
            '-' => BehaviourStatus.Failure,
            _ => BehaviourStatus.Running,
        };
    }

    private Probe Task(string name, string answers) => new(name, answers, _log);

    /// <summary>
    /// In "while" the condition is asked anew in each frame: it succeeds twice while b runs, then
    /// fails in the third frame, which ends b and fails the tree. In "nested" Not turns b's success
    /// into a failure, so the Selector goes on to c, whose failure Try turns into success.
    /// </summary>
    private BehaviourTask Tree(string kind) => kind switch
    {
        "sequence" => new Sequence { Task("a", "+"), Task("b", "..+"), Task("c", "-"), Task("d", "+") },
        "selector" => new Selector { Task("a", "-"), Task("b", "..-"), Task("c", "+"), Task("d", "+") },
        "nested" => new Selector { new Sequence { Task("a", "+"), new Not(Task("b", "+")) }, new Try(Task("c", ".-")) },
        "while" => new While(Task("a", "++-"), Task("b", ".")),
        _ => throw new ArgumentException(kind),
    };

    [Theory]
    [InlineData("sequence", 3, BehaviourStatus.Failure, "a( a) b( b) c( c)")]
    [InlineData("selector", 3, BehaviourStatus.Success, "a( a) b( b) c( c)")]
    [InlineData("nested", 2, BehaviourStatus.Success, "a( a) b( b) c( c)")]
    [InlineData("while", 3, BehaviourStatus.Failure, "a( a) b( a( a) a( a) b)")]
    public void A_tree_goes_its_way(string kind, int frames, BehaviourStatus end, string expected)
    {
        using var host = new TestHost();
        var tree = new BehaviourTree { Root = Tree(kind) };
        World.Add(new SceneObject { Components = { tree } });

        host.Step(frames - 1);
        Assert.Equal(frames > 1 ? BehaviourStatus.Running : BehaviourStatus.Inactive, tree.Status);
        host.Step();
        Assert.Equal((end, expected), (tree.Status, string.Join(' ', _log)));
    }

    [Fact]
    public void Switched_off_a_tree_breaks_off_and_begins_from_the_start_when_it_returns()
    {
        using var host = new TestHost();
        var tree = new BehaviourTree { Root = new Sequence { Task("aim", "+"), Task("shoot", ".") }, Enabled = false };
        World.Add(new SceneObject { Components = { tree } });

        host.Step(2);
        Assert.Empty(_log);
        tree.Enabled = true;
        host.Step(2);
        // Ends the running task at once, without a step, and the sequence forgets that aim had
        // succeeded.
        tree.Enabled = false;
        Assert.Equal(["aim(", "aim)", "shoot(", "shoot)"], _log);
        tree.Enabled = true;
        host.Step();
        Assert.Equal(["aim(", "aim)", "shoot("], _log[4..]);
    }

    [Fact]
    public void A_shared_variable_is_empty_once_its_object_is_gone()
    {
        using var host = new TestHost();
        var enemy = World.Add(new SceneObject());
        SharedVariable<SceneObject> target = enemy;

        enemy.Destroy();
        // Destroy takes effect with the next step; until then the variable still gives the object.
        Assert.Same(enemy, target.Value);
        host.Step();
        Assert.Null(target.Value);
    }
}
