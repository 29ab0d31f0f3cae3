/*
 * Plays 400 seeded rounds of random changes against the scene system, so that a failure can be
 * repeated from the seed in its message. Under a seed, eight objects go into the world, then
 * Meddle makes 60 random changes with a frame step after about one in four. A component's hook may
 * call Meddle again, using the same dice and lists, so changes also strike in the midst of the
 * engine's own work. Components write their hooks down as letters, and after a round the letters
 * must fit the pattern in IsRight.
 */
using System.Text.RegularExpressions;

namespace Engine.Tests;

/// <summary>Hooks that switch, move, make and destroy whatever they like, scenes included: every component still gets its own hooks in their order.</summary>
public class HookStormTests
{
    private readonly List<SceneObject> _things = [];
    private readonly List<Restless> _restless = [];
    private readonly Dice _dice = new();
    /// <summary>
    /// Calls of Meddle now open inside hooks. Had starts no further one at three, which keeps hooks
    /// that set off hooks from recursing without end.
    /// </summary>
    private int _depth;

    [Fact]
    public void Whatever_hooks_do_each_component_is_created_once_switched_in_turn_and_destroyed_last()
    {
        for (var seed = 0; seed < 400; seed++)
        {
            _depth = 0;
            _things.Clear();
            _restless.Clear();
            _dice.Seed(seed);
            using var host = new TestHost();
            // Objects built by a scene load go through Make too, so they join the lists and are
            // checked like the others.
            Scenes.Define("Next", 1, () => [Make(), Make(), Make()]);
            for (var i = 0; i < 8; i++)
                World.Add(Make());
            for (var round = 0; round < 60; round++)
            {
                Meddle();
                if (_dice.Int(0, 4) == 0)
                    host.Step();
                foreach (var one in _restless)
                    Assert.True(one.IsRight, $"seed {seed}, round {round}: {one} after \"{one.Hooks}\"");
            }
        }
    }

    private SceneObject Make()
    {
        var made = new SceneObject { Name = $"{_things.Count}", Active = _dice.Int(0, 4) != 0, Components = { New(), New() }, Children = { New() } };
        // Destroyed objects stay in the list until the next seed, so later changes also fall on
        // things that are already gone.
        _things.AddRange([made, made.Children[0]]);
        return made;
    }

    private Restless New()
    {
        var made = _dice.Int(0, 4) == 0 ? new Early(this) : new Restless(this);
        made.Enabled = _dice.Int(0, 4) != 0;
        _restless.Add(made);
        return made;
    }

    private void Meddle()
    {
        var (one, other) = (Any(_things), Any(_things));
        switch (_dice.Int(0, 12))
        {
            case 0 or 1: one.Active = !one.Active; break;
            case 2: one.Active = true; break;
            // IsBelow also holds when both picks are the same object, so this guard rules out
            // loops in the tree. When a guard fails, no other case matches and nothing changes.
            case 3 or 4 when !IsBelow(other, one): one.AttachTo(other); break;
            case 5: one.AttachTo(null); break;
            case 6 or 7: Any(_restless).Enabled ^= true; break;
            case 8: one.Components.Add(New()); break;
            // Make adds two objects, so from the 16 at the start this case stops at 40; only scene
            // loads go beyond.
            case 9 when _things.Count < 40: World.Add(Make()); break;
            case 10 when _dice.Int(0, 3) == 0: one.Destroy(); break;
            case 11 when _dice.Int(0, 3) == 0: Scenes.Load("Next"); break;
        }
    }

    private T Any<T>(List<T> list) => list[_dice.Int(0, list.Count)];

    private static bool IsBelow(SceneObject? at, SceneObject above)
    {
        while (at is not null && at != above)
            at = at.Parent;
        return at is not null;
    }

    private class Restless(HookStormTests storm) : Component
    {
        /// <summary>One letter for each hook it had.</summary>
        public string Hooks { get; private set; } = "";

        /// <summary>Created, then on and off in turn, started once while on, destroyed while off; and now as its switches say.</summary>
        public bool IsRight => Regex.IsMatch(Hooks, "^(c(as?i)*(as?|d)?)?$") && Hooks.IndexOf('s') == Hooks.LastIndexOf('s')
            && (this.Exists() ? Object.Dying || Hooks.TrimEnd('s').EndsWith('a') == (Enabled && Object.ActiveInScene) : Hooks == "" || Hooks[^1] == 'd');

        protected override void WhenCreated() => Had('c');

        protected override void WhenActive() => Had('a');

        protected override void WhenStarted() => Had('s');

        protected override void WhenInactive() => Had('i');

        protected override void WhenDestroyed() => Had('d');

        private void Had(char hook)
        {
            // The letter is written before anything else happens, so hooks that Meddle sets off on
            // this same component come after it. Created, active, started, inactive, destroyed
            // gives "casid", which fits; "cad" would not, as the inactive hook is missing.
            Hooks += hook;
            if (storm._depth > 2 || storm._dice.Int(0, 6) != 0)
                return;
            storm._depth++;
            storm.Meddle();
            storm._depth--;
        }
    }

    [ExecutionOrder(-5)]
    private sealed class Early(HookStormTests storm) : Restless(storm);
}
