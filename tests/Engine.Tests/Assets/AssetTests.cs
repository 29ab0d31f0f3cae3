/*
 * Checks the life of an asset handle: when it is done, when it tells its listeners, what releasing
 * it does, and how a coroutine waits for it. Each test gets a fresh host, whose steps deliver the
 * completions and whose hold on assets plays the part of slow loading. Failures and missing texts
 * are covered as well.
 */
using System.Collections;

namespace Engine.Tests;

public sealed class AssetTests : IDisposable
{
    private static readonly Template Banner = new("Banner", () => new SceneObject());

    private readonly TestHost _host = new();
    private int _completed;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_handle_is_done_at_once_and_tells_so_a_frame_later()
    {
        var handle = Assets.Create(Banner);
        // Subscribing to a handle that is done already still works, because the event is raised
        // only in the next step.
        handle.Completed += () => _completed++;

        Assert.Equal((true, true, 0), (handle.IsDone, handle.Succeeded, _completed));
        Assert.Same(World.ByName("Banner"), handle.Result);
        _host.Step();
        Assert.Equal(1, _completed);
    }

    [Fact]
    public void Released_it_takes_its_object_along_and_never_tells()
    {
        var handle = Assets.Create(Banner);
        handle.Completed += () => _completed++;

        handle.Release();
        // A second release must do no harm.
        handle.Release();
        _host.Step();

        Assert.Equal((0, false), (_completed, handle.IsValid));
        Assert.Null(World.ByName("Banner"));

        var other = Assets.Create(Banner);
        other.Result!.Destroy();
        _host.Step();
        // The object was destroyed by other hands before, and the release has to cope with that
        // without throwing.
        other.Release();
    }

    [Fact]
    public void Whoever_waits_for_a_slow_asset_goes_on_when_it_is_there()
    {
        _host.HoldAssets = true;
        var handle = Assets.Create(Banner);
        var dropped = Assets.Create(Banner);
        // The witness is there only to run the coroutine, which needs a component in the world.
        var waiting = new Witness("waiting", []);
        World.Add(new SceneObject { Components = { waiting } });
        var routine = waiting.Run(Wait());
        // Released while still held back, so there is no object yet to take along.
        dropped.Release();
        _host.Step(3);
        Assert.Equal((false, true), (handle.IsDone, routine.IsRunning));

        _host.HoldAssets = false;
        _host.Step();

        // Once the hold ends, a single step finishes the handle and the coroutine waiting for it.
        // The dropped handle stays without a result.
        Assert.Equal((true, false, null), (handle.IsDone, routine.IsRunning, dropped.Result));

        IEnumerator Wait()
        {
            yield return handle;
        }
    }

    [Fact]
    public void What_fails_is_done_without_a_result()
    {
        // The failure is reported as an error of the host, and the caller gets a handle instead of
        // an exception.
        _host.ExpectError("Broken");
        var broken = Assets.Create(new Template("Broken", () => throw new InvalidOperationException("no model")));
        var unset = Assets.Load(default(AssetRef<Curve>));

        Assert.Equal((true, false, true, false), (broken.IsDone, broken.Succeeded, unset.IsDone, unset.Succeeded));
        // An unset reference is allowed and merely fails to load, but turning null into a
        // reference throws at once.
        Assert.Throws<ArgumentNullException>(() => (AssetRef<Curve>)null!);
    }

    [Fact]
    public void Shipped_texts_are_found_without_their_extension()
    {
        Assert.Contains("\"Gameplay\"", Assets.Text("Input/GameControllerInputActions"));
        // The beginning of a shipped name is not enough, and what is not found gives null.
        Assert.Null(Assets.Text("Input/GameController"));
        Assert.Null(Assets.Text("Nowhere/Text"));
    }
}
