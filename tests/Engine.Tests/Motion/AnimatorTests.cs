namespace Engine.Tests;

public sealed class AnimatorTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly Body body = new();
    private readonly Animator animator;
    private readonly SceneObject creature;
    private int steps;

    public AnimatorTests()
    {
        animator = new Animator
        {
            Body = body,
            States =
            [
                new AnimatorState("idle"),
                new AnimatorState("run") { While = "IsRunning", SpeedBy = "SpeedMultiplier" },
                new AnimatorState("attack") { On = "MeleeAttack", Seconds = 0.2f, Effects = { new CallEffect { At = 0.1f, Call = () => steps++ } } },
                new AnimatorState("death") { On = "Death", Until = "Revive" },
            ],
        };
        creature = World.Add(new SceneObject { Components = { animator } });
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void It_runs_while_the_switch_is_set_and_a_blow_lies_over_it()
    {
        animator.Set("IsRunning", true);
        animator.Set("SpeedMultiplier", 0.5f);
        host.Step();
        Assert.Equal(("run", 0.5f), (animator.State, body.Speed));

        animator.Fire("MeleeAttack");
        host.Step(4);
        Assert.Equal(("run", 0), (animator.State, steps));
        host.Step(2);
        Assert.Equal(1, steps);

        animator.Set("IsRunning", false);
        host.Step();
        Assert.Equal(["idle", "run", "attack", "idle"], body.Played);
        Assert.Equal(1, body.Speed);
    }

    [Fact]
    public void The_dead_do_nothing_until_they_are_revived_or_taken_from_the_pool_again()
    {
        animator.Set("IsRunning", true);
        animator.Fire("Death");
        animator.Fire("MeleeAttack");
        host.Step();
        Assert.Equal("death", animator.State);

        animator.Fire("Revive");
        host.Step();
        Assert.Equal("run", animator.State);

        animator.Fire("Death");
        creature.Active = false;
        creature.Active = true;
        Assert.Equal("idle", animator.State);
        Assert.DoesNotContain("attack", body.Played);
    }

    [Fact]
    public void Unknown_names_do_nothing()
    {
        animator.Set("Casting", true);
        animator.Fire("Wave");
        animator.Play("dance");
        host.Step();

        Assert.Equal((false, true, "idle"), (animator.Has("Casting"), animator.Has("Revive"), animator.State));
    }

    private sealed class Body : IPosable
    {
        public List<string> Played { get; } = [];

        public float Speed { get; set; }

        public bool Has(string clip) => true;

        public void Play(string clip, float seconds = 0) => Played.Add(clip);

        public void Advance(float seconds) { }
    }
}
