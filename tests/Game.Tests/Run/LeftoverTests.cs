using System.Runtime.CompilerServices;
using Playing;
using Quendal.Data;

namespace Game.Tests.Run;

/// <summary>Whoever plays all evening changes scenes a hundred times, and each holds a room's meshes and a screen's pictures.</summary>
public sealed class LeftoverTests : RealOuting
{
    [Fact]
    public void Neither_a_run_nor_the_town_stays_in_memory_once_it_is_left()
    {
        Begin(new Outing(1));
        CallAllKinds();
        var run = Present();
        LoseRun();
        Assert.Equal("", Left(run));
        var town = Present();
        GoOn(new Outing(2));
        Assert.Equal("", Left(town));
    }

    /// <summary>Each kind of creature knows others, and some know the hero.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void CallAllKinds()
    {
        foreach (var (i, kind) in Get<GameDesignDatabase>().Creatures.Values.Where(static kind => !kind.Boss).Index())
            Outing.Summon(kind.ID, Hero.Object.Position + new Vector3(i % 6 - 2.5f, 0, 3 + i / 6));
    }

    /// <summary>With the buttons that lead back to town. Nobody remembers the player afterwards, who has seen it all.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private void LoseRun()
    {
        var player = new Player { IsTiredOfLife = true, ClingsToLife = false };
        Host.Until(() =>
        {
            player.Turn();
            return Session.IsInTown;
        }, limit: 300);
        Wait(1);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static List<WeakReference> Present() => World.All<Component>(inactiveToo: true).ConvertAll(part => new WeakReference(part));

    /// <summary>What is gone from the game, but not from memory.</summary>
    private static string Left(List<WeakReference> scene)
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        var left = scene.Select(part => part.Target).OfType<Component>().Where(part => !part.Exists());
        return string.Join(", ", left.Select(part => part.GetType().Name).Distinct());
    }
}
