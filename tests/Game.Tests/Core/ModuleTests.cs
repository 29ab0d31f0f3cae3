/*
 * Covers the life of modules that belong to one entity under a ModulesController: discovery,
 * injection, set-up in phases, lookup and taking down. Creature builds the usual entity, and
 * Initialize with a container loads and connects its modules before Play starts them. The Told
 * classes write each phase to a log, which makes the order visible, while Bell and Ear show what
 * happens to subscriptions at the end. Expected errors are announced to the host before the call
 * that raises them.
 */
using Quendal.Core;

namespace Game.Tests.Core;

public class ModuleTests
{
    [Fact]
    public void Modules_of_an_entity_find_each_other_and_no_strangers()
    {
        using var host = new TestHost();
        var scene = new DIContainer();
        var (first, firstHealth, firstArmour) = Creature();
        var (second, secondHealth, secondArmour) = Creature();
        // Each entity gets its own copy of the scene's container. That keeps the two Health
        // modules apart and out of the scene, although both are registered under the same type.
        first.Initialize(new DIContainer(scene));
        second.Initialize(new DIContainer(scene));
        var hero = new Health();
        // Set only after both entities were initialized, yet they must find it: what the scene
        // gains later under an identifier stays visible to them.
        scene.Set(hero, "Player");

        Assert.Same(firstHealth, firstArmour._health);
        Assert.Same(secondHealth, secondArmour._health);
        // The Asleep module sits on an inactive object, so it is not collected and its injected
        // field ends up null.
        Assert.Null(firstArmour._asleep);
        Assert.Same(firstArmour, first.GetModule<Armour>());
        Assert.Same(hero, secondArmour.DIContainer.Get<Health>("Player"));
        Assert.Null(scene.Get<Health>());
    }

    [Fact]
    public void Set_up_runs_phase_by_phase_in_hierarchy_order()
    {
        using var host = new TestHost();
        List<string> log = [];
        var (creature, health, armour) = Creature();
        // One shared list, as each module otherwise has its own and the order between the two
        // would be lost.
        health.Log = armour.Log = log;
        // Play before Initialize leaves no trace in the log; only the later call runs the Play
        // phase. Every module finishes a phase before any module enters the next.
        creature.Play();
        creature.Initialize(new DIContainer());
        creature.Play();
        Assert.Equal(
            ["Health Load", "Armour Load", "Health Initialize", "Armour Initialize", "Health Connect", "Armour Connect", "Health Play", "Armour Play"], log);

        creature.RoundStarted();
        Assert.Equal(Clock.Time, health.RoundStartedTime);
        creature.RoundEnded();
        // The largest float stands for no running round, so a comparison such as time >=
        // RoundStartedTime is false between rounds.
        Assert.Equal(float.MaxValue, health.RoundStartedTime);
    }

    [Fact]
    public void Of_two_alike_the_first_is_found_and_both_live()
    {
        using var host = new TestHost();
        host.ExpectError("has two Health");
        var (creature, health, _) = Creature();
        // Adds a second Health to the same object. The clash is reported, but both are kept, which
        // makes three modules with the Armour.
        health.Object.Add<Health>();
        creature.Initialize(new DIContainer());
        Assert.Same(health, creature.GetModule<Health>());
        Assert.Equal(3, creature.Modules.Count);
    }

    [Fact]
    public void It_is_an_error_to_ask_for_what_may_be_either_of_two()
    {
        using var host = new TestHost();
        host.ExpectError("was asked for its Told, which may be Health or Armour");
        var (creature, health, _) = Creature();
        creature.Initialize(new DIContainer());
        // Health and Armour both derive from Told, so the question is ambiguous. The error is
        // logged rather than thrown, and the first in the hierarchy is still returned.
        Assert.Same(health, creature.GetModule<Told>());
    }

    [Fact]
    public void A_module_that_joins_later_is_found_by_whoever_asked_in_vain_before()
    {
        using var host = new TestHost();
        var controller = new ModulesController();
        World.Add(new SceneObject { Components = { controller } });
        controller.FindModules();
        // A failed lookup must not be remembered as final, or the Health added below would never
        // be found under Told.
        Assert.Null(controller.GetModule<Told>());
        var health = controller.Object.Add<Health>();
        controller.Add(health);
        Assert.Same(health, controller.GetModule<Told>());
    }

    [Fact]
    public void No_module_hears_how_the_others_are_taken_down()
    {
        using var host = new TestHost();
        var (controller, bell, ear) = (new ModulesController(), new Bell(), new Ear());
        World.Add(new SceneObject { Components = { controller, bell, ear } });
        controller.Initialize(new DIContainer());
        bell.Ring();
        // Bell stands before Ear and rings once more from its own Deinitialize. The count stays at
        // 1 only if the subscriptions are dropped before any module is taken down.
        controller.Deinitialize();
        Assert.Equal(1, ear.Heard);
    }

    /// <summary>
    /// Health shares the root with the controller, Armour is on an active child and Asleep on an
    /// inactive one, so lookups have to search the hierarchy and skip what is off.
    /// </summary>
    private static (ModulesController, Health, Armour) Creature()
    {
        var (controller, health, armour) = (new ModulesController(), new Health(), new Armour());
        World.Add(new SceneObject
        {
            Components = { controller, health },
            Children = { armour, new SceneObject { Active = false, Components = { new Asleep() } } },
        });
        return (controller, health, armour);
    }

    private abstract class Told : BaseModule
    {
        public List<string> Log { get; set; } = [];

        public override void Load() => Log.Add($"{GetType().Name} Load");

        public override void Initialize() => Log.Add($"{GetType().Name} Initialize");

        public override void InitializeDependencies() => Log.Add($"{GetType().Name} Connect");

        public override void Play() => Log.Add($"{GetType().Name} Play");
    }

    private sealed class Health : Told;

    private sealed class Asleep : Told;

    private sealed class Bell : BaseModule
    {
        public event Action? Rang;

        public override void Deinitialize() => Ring();

        public void Ring() => Rang?.Invoke();
    }

    private sealed class Ear : BaseModule
    {
        [Inject] internal Bell _bell = null!;

        public int Heard { get; private set; }

        /// <summary>
        /// Listen is given both the way to subscribe and the way to unsubscribe, so Ear needs no
        /// Deinitialize of its own.
        /// </summary>
        public override void Initialize() => Listen(() => { Heard++; }, h => _bell.Rang += h, h => _bell.Rang -= h);
    }

    private sealed class Armour : Told
    {
        [Inject] internal Health _health = null!;
        [Inject] internal Asleep? _asleep = null;
    }
}
