/*
 * Checks how an Animator picks its state from switches and triggers, using a recording Body in
 * place of a model. The constructor builds four states and puts the animator on a creature; tests
 * then set switches or fire triggers, step the host and read State, the clips Played and the count
 * of attack effects.
 */
namespace Engine.Tests;

public sealed class AnimatorTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly Body _body = new();
    private readonly Animator _animator;
    private readonly SceneObject _creature;
    /// <summary>
    /// Counts how often the effect inside the attack has run.
    /// </summary>
    private int _steps;

    public AnimatorTests()
    {
        _animator = new Animator
        {
            Body = _body,
            States =
            [
                new AnimatorState("idle"),
                new AnimatorState("run") { While = "IsRunning", SpeedBy = "SpeedMultiplier" },
                new AnimatorState("attack") { On = "MeleeAttack", Seconds = 0.2f, Effects = { new CallEffect { At = 0.1f, Call = () => _steps++ } } },
                new AnimatorState("death") { On = "Death", Until = "Revive" },
            ],
        };
        _creature = World.Add(new SceneObject { Components = { _animator } });
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void It_runs_while_the_switch_is_set_and_a_blow_lies_over_it()
    {
        _animator.Set("IsRunning", true);
        _animator.Set("SpeedMultiplier", 0.5f);
        _host.Step();
        Assert.Equal(("run", 0.5f), (_animator.State, _body.Speed));

        _animator.Fire("MeleeAttack");
        // At 0.02 s a step, four steps reach 0.08 s, short of the effect at 0.1 s; two more reach
        // 0.12 s. State stays at run meanwhile, as the attack lies over it.
        _host.Step(4);
        Assert.Equal(("run", 0), (_animator.State, _steps));
        _host.Step(2);
        Assert.Equal(1, _steps);

        _animator.Set("IsRunning", false);
        _host.Step();
        Assert.Equal(["idle", "run", "attack", "idle"], _body.Played);
        Assert.Equal(1, _body.Speed);
    }

    [Fact]
    public void The_dead_do_nothing_until_they_are_revived_or_taken_from_the_pool_again()
    {
        _animator.Set("IsRunning", true);
        _animator.Fire("Death");
        // Fired in the same frame as the death, the blow is dropped rather than kept for later.
        _animator.Fire("MeleeAttack");
        _host.Step();
        Assert.Equal("death", _animator.State);

        _animator.Fire("Revive");
        // The running switch is still set, so revival leads straight to run.
        _host.Step();
        Assert.Equal("run", _animator.State);

        _animator.Fire("Death");
        _creature.Active = false;
        // Coming back from inactive resets the state at once, with no Revive and no step.
        _creature.Active = true;
        Assert.Equal("idle", _animator.State);
        Assert.DoesNotContain("attack", _body.Played);
    }

    [Fact]
    public void Unknown_names_do_nothing()
    {
        _animator.Set("Casting", true);
        _animator.Fire("Wave");
        _animator.Play("dance");
        _host.Step();

        // Revive counts as known although it is named only as the end of the death state.
        Assert.Equal((false, true, "idle"), (_animator.Has("Casting"), _animator.Has("Revive"), _animator.State));
    }

    private sealed class Body : IPosable
    {
        public List<string> Played { get; } = [];

        public float Speed { get; set; }

        public bool Has(string clip) => true;

        public void Play(string clip, float seconds = 0) => Played.Add(clip);

        /// <summary>
        /// Does nothing, so the attack's timing comes from the animator alone.
        /// </summary>
        public void Advance(float seconds) { }
    }
}
