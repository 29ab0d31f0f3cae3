/*
 * Checks how routines started on a component wait, end, stop and fail, and how they depend on
 * their object and on the clocks. Tests start iterators with Run, step the host and read the
 * shared log, whose order shows when each piece of code went on. A step without a length advances
 * time by a fiftieth of a second, which is what the waits are measured against. Say is the usual
 * routine for this: it waits once and then logs a word.
 */
using System.Collections;

namespace Engine.Tests;

public class RoutineTests
{
    private readonly List<string> _log = [];

    /// <summary>
    /// A Counter serves as the component, so that some tests can cast the runner back and read its
    /// frames.
    /// </summary>
    private static Component NewRunner() => World.Add(new SceneObject { Name = "Runner" }).Add<Counter>();

    [Fact]
    public void A_routine_runs_to_its_first_wait_inside_the_call()
    {
        using var host = new TestHost();
        var runner = NewRunner();

        var waits = runner.Run(Steps());
        Assert.True(waits.IsRunning);
        Assert.Equal(["before"], _log);
        // Without a wait the routine is over before Run returns.
        Assert.False(runner.Run(Quick()).IsRunning);

        host.Step();
        Assert.False(waits.IsRunning);
        Assert.Equal(["before", "quick", "after"], _log);

        IEnumerator Steps()
        {
            _log.Add("before");
            yield return null;
            _log.Add("after");
        }

        IEnumerator Quick()
        {
            _log.Add("quick");
            yield break;
        }
    }

    [Fact]
    public void Nested_lists_without_waits_cost_no_frame_and_a_zero_wait_costs_one()
    {
        using var host = new TestHost();
        var runner = NewRunner();
        // The nested list and the routine that is already over both let the outer one go on at
        // once, so two entries are there before any step. Only the wait of zero seconds holds it
        // until the next frame.
        var done = runner.Run(Outer());
        Assert.Equal(["inner", "inner"], _log);
        host.Step();
        Assert.Equal(["inner", "inner", "end"], _log);
        Assert.False(done.IsRunning);

        IEnumerator Outer()
        {
            yield return Inner();
            yield return runner.Run(Inner());
            yield return After.Seconds(0);
            _log.Add("end");
        }

        IEnumerator Inner()
        {
            _log.Add("inner");
            yield break;
        }
    }

    [Fact]
    public void A_routine_that_stops_itself_finishes_its_step_and_then_its_finally()
    {
        using var host = new TestHost();
        var runner = NewRunner();
        Routine? self = null;
        self = runner.Run(Steps());
        host.Step(3);
        Assert.Equal(["step goes on", "inner finally", "finally"], _log);

        IEnumerator Steps()
        {
            try
            {
                // This wait lets Run return first, so that self is set by the time the inner list
                // uses it; without it self would still be null.
                yield return null;
                yield return Inner();
                _log.Add("never");
            }
            finally
            {
                _log.Add("finally");
            }
        }

        IEnumerator Inner()
        {
            try
            {
                // Stopping does not interrupt the running code. It goes on to the next wait, and
                // from there the finally blocks run from the inside out instead of the lines after
                // the wait.
                self!.Stop();
                _log.Add("step goes on");
                yield return null;
                _log.Add("never");
            }
            finally
            {
                _log.Add("inner finally");
            }
        }
    }

    [Fact]
    public void A_throwing_routine_is_logged_once_and_ends_its_waiters_while_the_next_one_still_runs()
    {
        using var host = new TestHost();
        host.ExpectError("/Runner (Counter, routine)");
        var runner = NewRunner();
        var broken = runner.Run(Broken());
        // Waits for the broken routine and so ends with it, without writing its word. The next one
        // waits for nothing but a frame and must still get its turn.
        var waiter = runner.Run(Wait(broken));
        var other = runner.Run(Wait(null));

        host.Step(3);

        Assert.False(broken.IsRunning || waiter.IsRunning || other.IsRunning);
        Assert.Equal(["waited"], _log);
        // The waiter ends without a log line of its own.
        Assert.Single(host.Lines);

        static IEnumerator Broken()
        {
            yield return null;
            throw new InvalidOperationException("broken");
        }

        IEnumerator Wait(Routine? on)
        {
            yield return on;
            _log.Add("waited");
        }
    }

    [Fact]
    public void Waiting_for_a_stopped_routine_goes_on()
    {
        using var host = new TestHost();
        var runner = NewRunner();
        var endless = runner.Run(Endless());
        runner.Run(Wait());
        host.Step();
        // Unlike a routine that threw, a stopped one releases its waiter, which goes on in the
        // following step.
        endless.Stop();
        host.Step();
        Assert.Equal(["went on"], _log);

        static IEnumerator Endless()
        {
            while (true)
                yield return null;
        }

        IEnumerator Wait()
        {
            yield return endless;
            _log.Add("went on");
        }
    }

    [Fact]
    public void A_switched_off_component_keeps_its_routine_and_a_deactivated_object_loses_it_for_good()
    {
        using var host = new TestHost();
        var runner = NewRunner();
        var routine = runner.Run(Wait());
        var counter = (Counter)runner;
        host.Step();
        var frames = counter.Frames;

        runner.Enabled = false;
        host.Step();
        // Switched off, the component gets no frames, while its routine stays alive.
        Assert.Equal((frames, true), (counter.Frames, routine.IsRunning));

        runner.Object.Active = false;
        runner.Object.Active = true;
        // Ten steps are 0.2 seconds, twice the wait, so a routine that had come back with its
        // object would have written its word by now.
        host.Step(10);
        Assert.False(routine.IsRunning);
        Assert.Empty(_log);

        runner.Object.Active = false;
        // Run on an inactive object gives back a routine that is not running, and leaves a line in
        // the log.
        Assert.False(runner.Run(Wait()).IsRunning);
        Assert.Contains(host.Lines, line => line.Contains("inactive object"));

        IEnumerator Wait()
        {
            yield return After.Seconds(0.1f);
            _log.Add("over");
        }
    }

    [Fact]
    public void While_the_game_stands_still_only_game_waits_do()
    {
        using var host = new TestHost();
        var runner = NewRunner();
        host.Step();
        Clock.Scale = 0;
        host.Step();
        runner.Run(Say("game", After.Seconds(0.1f)));
        runner.Run(Say("real", After.RealSeconds(0.1f)));
        runner.Run(Say("frame", null));

        // Ten steps bring 0.2 seconds of real time but no game time. The plain frame wait ends
        // first, then the real one, and the game wait has not moved.
        host.Step(10);
        Assert.Equal(["frame", "real"], _log);

        Clock.Scale = 1;
        // Five steps of a fiftieth make up the 0.1 seconds of game time that were still missing.
        host.Step(5);
        Assert.Equal(["frame", "real", "game"], _log);
    }

    [Fact]
    public void Ten_steps_of_a_fiftieth_end_a_wait_of_a_fifth_exactly()
    {
        using var host = new TestHost();
        var runner = NewRunner();
        runner.Run(Say("game", After.Seconds(0.2f)));
        runner.Run(Say("real", After.RealSeconds(0.2f)));
        // Nine steps reach 0.18. The tenth must reach 0.2 in spite of rounding, since a sum of
        // fiftieths in floating point can fall a hair short and cost an extra frame.
        host.Step(9);
        Assert.Empty(_log);
        host.Step();
        Assert.Equal(["game", "real"], _log);
    }

    [Fact]
    public void A_loading_frame_counts_a_tenth_of_a_second_for_every_wait()
    {
        using var host = new TestHost();
        var runner = NewRunner();
        runner.Run(Say("real", After.RealSeconds(0.15f)));
        // A frame of three seconds counts as 0.1 for the wait, which is less than 0.15; the second
        // brings it to 0.2. The real clock itself still moves by the full six seconds.
        host.Step(seconds: 3);
        Assert.Empty(_log);
        host.Step(seconds: 3);
        Assert.Equal(["real"], _log);
        Assert.Equal(6, Clock.RealTime);
    }

    [Fact]
    public void A_moment_of_the_calendar_is_over_once_the_clock_is_past_it()
    {
        using var host = new TestHost();
        NewRunner().Run(Say("reset", After.Utc(host.UtcNow.AddSeconds(0.04))));
        // Two steps bring the clock right up to the moment, which is not yet past it; the third
        // is.
        host.Step(2);
        Assert.Empty(_log);
        host.Step();
        Assert.Equal(["reset"], _log);
    }

    [Fact]
    public void A_delayed_call_outlives_deactivation_but_not_destruction()
    {
        using var host = new TestHost();
        var (sleeping, dead) = (NewRunner(), NewRunner());
        sleeping.CallLater(0.1f, () => _log.Add("sleeping"));
        dead.CallLater(0.1f, () => _log.Add("dead"));
        // A routine would be lost here, but a delayed call lives on with its component and ends
        // only when the object is destroyed.
        sleeping.Object.Active = false;
        dead.Object.Destroy();
        // Six steps make 0.12 seconds, just beyond the delay.
        host.Step(6);
        Assert.Equal(["sleeping"], _log);
    }

    [Fact]
    public void Two_physics_steps_in_one_frame_read_times_a_fiftieth_apart()
    {
        using var host = new TestHost();
        var counter = (Counter)NewRunner();
        // One frame of 0.04 seconds holds two physics steps, and the clock must show each its own
        // time rather than the frame's.
        host.Step(seconds: 0.04f);
        Assert.Equal([100.02f, 100.04f], counter.StepTimes);
    }

    private IEnumerator Say(string word, After? wait)
    {
        // Null waits for the next frame.
        yield return wait;
        _log.Add(word);
    }
}
