/*
 * Checks what remains of an object between Destroy, the end of the frame and afterwards. Destroy
 * takes it out of searches and child lists at once, while its hooks and the change in Exists wait
 * for the next host step. The C# objects themselves live on, so tests keep references and read
 * them after the end. Witness components record the hooks in _log.
 */
namespace Engine.Tests;

public class DestructionTests
{
    private readonly List<string> _log = [];

    [Fact]
    public void A_destroyed_object_leaves_every_search_at_once_and_exists_until_the_frame_ends()
    {
        using var host = new TestHost();
        var room = World.Add(new SceneObject { Name = "Room", Tag = "Room", Children = { new Witness("chest", _log) } });
        // The witness given among the children sits on a child object of its own, which is what
        // this fetches.
        var chest = room.Children[0];
        // Held through an interface, to check that Exists and OrNull also work where the static
        // type is not a component.
        INamed named = new Named();
        chest.Components.Add((Component)named);
        _log.Clear();

        room.Destroy();

        Assert.Null(World.First<Witness>());
        Assert.Null(World.ByTag("Room"));
        Assert.Null(World.ByPath("/Room"));
        Assert.True(room.Exists() && chest.Exists() && named.Exists());
        Assert.Empty(_log);

        host.Step();
        Assert.Equal(["chest inactive", "chest destroyed"], _log);
        Assert.False(room.Exists() || chest.Exists() || named.Exists());
        // OrNull turns a destroyed component into a real null, which the ?. operator can then
        // skip; the plain reference below is not null and still answers.
        Assert.Null(named.OrNull()?.Word);
        Assert.Equal("still here", named.Word);
    }

    [Fact]
    public void What_is_gone_keeps_its_pose_and_fields_and_dies_only_once()
    {
        using var host = new TestHost();
        var archer = World.Add(new SceneObject { LocalPosition = new Vector3(1, 0, 0) });
        var bow = new SceneObject { LocalPosition = new Vector3(0, 2, 0), Components = { new Witness("bow", _log) } };
        archer.Children.Add(bow);
        var witness = bow.Get<Witness>()!;

        archer.Destroy();
        host.Step();
        // Both are already gone, the bow with its parent, so these calls must not run the
        // destroyed hook again.
        archer.Destroy();
        bow.Destroy();
        host.Step();

        // The pose is still put together from parent and child: (1, 0, 0) + (0, 2, 0).
        Assert.Equal(new Vector3(1, 2, 0), bow.Position);
        Assert.Equal("bow", witness.Name);
        Assert.Single(_log, "bow destroyed");
    }

    [Fact]
    public void A_room_destroyed_and_built_in_one_frame_is_found_as_the_new_one()
    {
        using var host = new TestHost();
        var old = World.Add(new SceneObject { Tag = "Room" });
        var list = World.Add(new SceneObject { Children = { new SceneObject { Name = "row" } } });

        // No step runs before the assertions, so the old room still exists and must be passed over
        // by the tag search.
        old.Destroy();
        list.Children[0].Destroy();
        var rebuilt = World.Add(new SceneObject { Tag = "Room" });

        Assert.Same(rebuilt, World.ByTag("Room"));
        Assert.Empty(list.Children);
    }

    [Fact]
    public void No_frame_hook_starts_on_what_was_destroyed_in_this_frame()
    {
        using var host = new TestHost();
        var victim = new SceneObject { Components = { new Counter() } };
        // Added before the victim, so its frame hook runs first in the same frame; the counter's
        // turn would come after and must be skipped.
        World.Add(new SceneObject { Components = { new Assassin(victim) } });
        World.Add(victim);
        var counter = victim.Get<Counter>()!;

        host.Step(2);

        Assert.Equal(0, counter.Frames);
    }

    /// <summary>A shot of a destroyed shooter: his code still runs, and attaches the shot to him.</summary>
    [Fact]
    public void What_is_attached_to_something_gone_goes_too()
    {
        using var host = new TestHost();
        var archer = World.Add(new SceneObject());
        var arrow = World.Add(new SceneObject { Components = { new Witness("arrow", _log) } });
        // The step completes the destruction, so the archer is already gone when things are
        // attached to him.
        archer.Destroy();
        host.Step();
        _log.Clear();

        arrow.AttachTo(archer);
        // The glow and the bow join an object that is already gone, so they get no hook at all.
        // The arrow was active before, so it gets its inactive and destroyed hooks at the end of
        // the frame.
        var late = new Template("Glow", () => new SceneObject { Components = { new Witness("glow", _log) } }).Create(archer);
        archer.Components.Add(new Witness("bow", _log));
        Assert.True(arrow.Exists());
        host.Step();

        Assert.Equal(["arrow inactive", "arrow destroyed"], _log);
        Assert.False(arrow.Exists() || late.Exists() || archer.Get<Witness>().Exists() || archer.ActiveInScene);
    }

    private sealed class Assassin(SceneObject victim) : Component
    {
        /// <summary>
        /// Runs in each step, so from the second one on it destroys what is already gone.
        /// </summary>
        protected override void EachFrame() => victim.Destroy();
    }

    private interface INamed
    {
        string Word { get; }
    }

    private sealed class Named : Component, INamed
    {
        public string Word => "still here";
    }
}
