using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Playing;

/// <summary>The whole game without a window, on a folder of its own, and somebody who plays it.</summary>
internal sealed class Session : IDisposable
{
    private const float Frame = 0.02f;

    private readonly Func<Player> _newPlayer;

    /// <param name="past">Null for the very first start.</param>
    /// <param name="player">Makes the player anew at each start of the game.</param>
    public Session(int seed, Past? past = null, Func<Player>? player = null) : this(new TestHost(seed), past, player) { }

    /// <summary>On a host whose folder may hold a save already.</summary>
    public Session(TestHost host, Past? past = null, Func<Player>? player = null)
    {
        Host = host;
        _newPlayer = player ?? (() => new Player());
        past?.Save(Host);
        Start();
    }

    public TestHost Host { get; }

    public Player Player { get; private set; } = new();

    public static bool IsInTown => Scenes.Active == GameScenes.MainMenu && Workflow.Instance.State == WorkflowState.Done && ScreenFader.LoadingDone;

    /// <summary>The town's pages, which the tabs turn.</summary>
    public static PageScroller Pages => World.First<HorizontalScrollSnapValidator>()!._scrollSnap;

    public static T Get<T>(string id = "") where T : class => Workflow.Instance.DIContainer.Get<T>(id)!;

    /// <summary>The program is gone from one frame to the next, and is started again.</summary>
    public void Kill()
    {
        Host.Kill();
        Start();
    }

    /// <summary>The player closes the window and comes back another time.</summary>
    public void Close(TimeSpan later = default)
    {
        Host.CloseWindow();
        Host.Restart();
        if (later != default)
            Host.Sleep(later);
        Start();
    }

    /// <summary>Plays on until something has happened.</summary>
    /// <param name="limit">Seconds on the player's clock.</param>
    public void Until(Func<bool> happened, float limit = 900)
    {
        for (var passed = 0f; !happened(); passed += Frame)
        {
            if (passed > limit)
                throw new TimeoutException($"Stuck: {Where()}");
            Player.Turn();
            Host.Step();
        }
    }

    public void Dispose() => Host.Dispose();

    private string Where()
    {
        if (!Workflow.IsCreated)
            return Scenes.Active;
        var (window, hero) = (Get<WindowManager>().FocusedWindow?.ID, World.First<PlayerCharacter>()?.Object.Position);
        var creatures = World.All<EnemyCharacter>().Select(creature => $"{creature.ID} at {creature.Object.Position:N1}{(creature.IsAlive ? "" : ", dead")}");
        return $"{Scenes.Active}, room {Get<MapDataModule>()?.CurrentRoomIndex}, window {window ?? "none"}, " +
            $"hero at {hero:N1} making for {Player.Aim}, creatures: {string.Join("; ", creatures)}";
    }

    private void Start()
    {
        Player = _newPlayer();
        if (!Player.WatchesAdverts)
            GuildNotices.MakeOptional();
        Past.StartGame();
    }
}
