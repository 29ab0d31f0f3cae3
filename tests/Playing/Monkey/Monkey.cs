/*
 * Plays the game by seeded chance and fails with the story of its last moves. The constructor
 * saves a past and starts the game; Play then repeats three stages: random moves, FindWayOut,
 * which must reach a calm place and settles the ledger, and Travel, which may send the hero
 * elsewhere. The class advances its frames through Step, which also feeds the ledger and the
 * reach, looks for windows that nobody sees, and restarts a game that has ended. All stages share
 * the same dice, so an extra roll anywhere changes what a seed does afterwards.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Playing;

/// <summary>
/// Does anything at all to the real game, as its seed says. After each spell of moves a sensible player takes over, and must get to a quiet town or to
/// the next room. A logged error, a dead end, and whatever the <see cref="Ledger"/> finds are thrown together with the last moves.
/// </summary>
internal sealed class Monkey : IDisposable
{
    private const int MovesTold = 14;

    /// <summary>Seconds. His frames are those of a slow machine, so that more happens in fewer of them.</summary>
    private const float Frame = 0.05f;

    /// <summary>Frames for which a focused window may stay unseen, and that the sensible player has for a room or for the town.</summary>
    private const int LongestUnseen = 100, LongestInRoom = 5000, LongestInTown = 900;

    private static readonly Past Newcomer = new() { KnowsTheTown = false, More = services => services.Get<HintService>()!.VisitedHints.Clear() };

    /// <summary>
    /// Chosen by seed % 6. The null at index 0 saves nothing, so seeds 0, 6 and 12 start without a
    /// prepared past.
    /// </summary>
    private static readonly Past?[] Pasts = [null, Past.Beginner, Past.Veteran, Past.Hoarder, Past.Veteran with { Gems = 20, Coins = 300 }, Newcomer];

    private static readonly Vector2[] Sizes = [new(1920, 1080), new(1280, 720), new(720, 1280), new(1000, 1000), new(3440, 1440), new(480, 360)];

    /// <summary>
    /// Negative hours set the clock back. 24 stands twice, so it is drawn 2 times in 12.
    /// </summary>
    private static readonly double[] Hours = [0.02, 0.5, 5, 14, 24, 24, 24 * 8, 24 * 40, -0.02, -3, -24, -24 * 40];

    private static readonly string[] BonusRooms = ["Well", "Cleansing altar", "Cleansing altar", "Trainer", "Roulette", "Treasure", "Treasure", "Altar",
        "Relic altar", "Grindstone"];

    private static readonly Outing[] Outings =
    [
        new(1, Room: Outing.Arena), new(2, Room: Outing.Arena), new(3, Room: 3), new(4, Room: 5), new(5, Room: 1), new(6, Room: Outing.Arena),
        new(1001), new(1001), new(1002),
    ];

    /// <summary>Windows that a server, another machine or another platform brings up.</summary>
    private static readonly string[] FromOutside =
        [MainMenuWindows.News, MainMenuWindows.AppUpdate, CloudSaveConflictDialog.WindowID, MainMenuWindows.SubscribeNotifications];

    /// <summary>Windows that lie too many clicks deep for chance.</summary>
    private static readonly string[] Shortcuts =
    [
        MainMenuWindows.Alchemy, MainMenuWindows.Cooking, MainMenuWindows.CraftItems, MainMenuWindows.FuseItems, MainMenuWindows.DismantleItems,
        MainMenuWindows.Heroes, MainMenuWindows.Heroes, MainMenuWindows.Season, MainMenuWindows.Quests, Windows.GetMoreHeroCoupons,
    ];

    private readonly Dice _dice = new();
    private readonly Ledger _ledger = new();
    private readonly List<string> _story = [];
    private readonly TestHost _host;
    private readonly Reach _reach;
    private readonly Paws _paws;
    private readonly (int, Func<string>)[] _moves;
    private readonly bool _hasCloud, _hasNotices;

    private int _unseen;

    public Monkey(int seed, Reach reach)
    {
        _dice.Seed(seed);
        (_host, _reach) = (new TestHost(seed), reach);
        // Dividing by the 6 pasts first gives whole blocks of seeds a cloud, such as 6 to 11 and
        // 24 to 29, so each past is played with and without one.
        _hasCloud = seed / Pasts.Length % 3 == 1;
        // As 6 is even, the parity of the seed alone would tie each past to one answer. Adding the
        // block's number breaks that: seeds 0 and 6 share a past, but only 0 has notices.
        _hasNotices = (seed + seed / Pasts.Length) % 2 == 0;
        // The paws get Step, so that frames they spend within a move are watched like the others.
        _paws = new Paws(_dice, Step);
        // The weights add up to 1019, so a click comes in about 43 % of the draws and a kill in
        // about 0.5 %. ByWeight walks them in order, so moving an entry changes what a seed does.
        _moves =
        [
            (440, _paws.Click), (90, _paws.DoubleClick), (25, _paws.ClickAndBack), (40, _paws.BlindClick), (25, _paws.Drag), (40, _paws.Scroll),
            (50, _paws.Back), (110, _paws.PressKey), (6, _paws.HoldKey), (40, _paws.Tilt), (10, _paws.Type),
            (14, LoseFocus), (12, Resize), (14, ChangeClock), (5, Kill), (3, Close), (8, SpoilServices), (40, LetPlay), (12, HearFromOutside),
            (35, TakeShortcut),
        ];
        // This must come before Start, which first lets the ledger read the save on the disk.
        Pasts[seed % Pasts.Length]?.Save(_host);
        Start(wasClosed: false);
    }

    /// <summary>The command's monkeys share one.</summary>
    public static Reach AllReached { get; } = new();

    public int MovesASpell { get; init; } = 60;

    /// <summary>Runs after each frame; tests plant their faults here.</summary>
    public Action? EachFrame { get; init; }

    private static bool IsReady => !Host.HasEnded && Workflow.IsCreated && Workflow.Instance.State == WorkflowState.Done;

    /// <summary>
    /// Null means either that no window has the focus or that the game is not ready, so IsTownQuiet
    /// tests IsReady as well.
    /// </summary>
    private static WindowView? Focused => IsReady ? Session.Get<WindowManager>()?.FocusedWindow : null;

    private static bool IsTownQuiet => IsReady && Session.IsInTown && Focused is null && Session.Get<TutorialService>().CurrentPart is null;

    /// <summary>By the game or by the store. Any answer has to do.</summary>
    private static bool IsAsked => Focused?.ID is WindowManager.DialogViewID or Windows.ConfirmPayment or CloudSaveConflictDialog.WindowID
        || IsReady && Session.Get<ShopService>() is { ShowIAPLoadingScreen.Value: true };

    /// <summary>Null outside a room that is ready.</summary>
    private static (long Room, int Wave)? Place => IsReady && Scenes.Active == GameScenes.Run && MapEventsModule.IsRoomPrepared && ScreenFader.LoadingDone
        ? (Session.Get<MapDataModule>().CurrentRoomID, Standing.ClockedWaves?.WaveIndex ?? 0)
        : null;

    public static string Run(int seed)
    {
        using var monkey = new Monkey(seed, AllReached);
        return monkey.Play(spells: 10);
    }

    public string Play(int spells)
    {
        try
        {
            for (var spell = 0; spell < spells; spell++)
            {
                for (var move = 0; move < MovesASpell; move++)
                    Move();
                FindWayOut();
                Travel();
            }

            return $"{_story.Count} moves";
        }
        catch (Exception failure)
        {
            // For these two kinds, which the checks throw, the message is enough; any other
            // exception keeps its type and stack trace in the text.
            var text = failure is InvalidOperationException or TimeoutException ? failure.Message : failure.ToString();
            throw new InvalidOperationException($"{text}\n    in {Where()}, after\n    {string.Join("\n    ", _story.TakeLast(MovesTold))}", failure);
        }
    }

    public void Dispose() => _host.Dispose();

    private static string Where() => !IsReady ? $"{Scenes.Active} (not ready)"
        : $"{Scenes.Active} [{string.Join(" over ", Session.Get<WindowManager>()?.OpenedWindows.Select(window => window.ID) ?? [])}]";

    /// <summary>Half of the moves come at once, while windows still move. The worst happens more often while goods are handed out.</summary>
    private void Move()
    {
        // Written before the move runs, so if the move throws, the story ends with the place
        // alone. The words of the move are appended to the last entry, so a move must not add
        // entries of its own.
        _story.Add($"{Where()}: ");
        var isHandingOut = Focused?.ID is MainMenuWindows.Rewards or Windows.LevelUp or Windows.GameResult;
        // While goods are handed out, 1 draw in 6 picks evenly among these four, which gives each
        // 1 in 24 on top of its weight in the other draws.
        var move = isHandingOut && _dice.Int(0, 6) == 0 ? _dice.OneOf<Func<string>>([Kill, Close, ChangeClock, LoseFocus])() : _dice.ByWeight(_moves)();
        _story[^1] += move;
        // Of 10 draws, 3 wait for no frame, 2 for 1, 4 for 7 (0.35 s) and 1 for 18 (0.9 s).
        Step(_dice.ByWeight<int>([(3, 0), (2, 1), (4, 7), (1, 18)]));
        if (!IsReady || !ScreenFader.LoadingDone)
            Step(_dice.Int(0, 30));
        else
            Glance.Check();
    }

    private void Step(int frames)
    {
        // If the game ends midway, it is restarted here and the frames left over run in the new
        // one.
        for (var i = 0; i < frames; i++)
        {
            // EachFrame comes between the frame and the ledger, so a planted fault is judged in
            // the frame that it belongs to.
            _host.Step(seconds: Frame);
            EachFrame?.Invoke();
            _ledger.Watch();
            if (Host.HasEnded)
                ComeBack();
            else if (IsReady)
                _reach.Watch(Focused);
            // Only frames in a row count: one with a visible view, or without a focused window,
            // sets this back to 0. The 101st unseen frame throws, after about 5 s of game time.
            _unseen = Focused is { } window && !window.Views.Exists(view => view.IsShowed) ? _unseen + 1 : 0;
            if (_unseen > LongestUnseen)
                throw new InvalidOperationException("Dead end: nobody sees the focused window");
        }
    }

    private void Start(bool wasClosed)
    {
        // The ledger reads the disk before the game starts, because a running game may write a new
        // save.
        _ledger.Reopen(wasClosed);
        if (_hasCloud)
            _host.Set("CloudFolder", Path.Combine(Files.UserFolder, "Cloud"));
        if (!_hasNotices)
            GuildNotices.MakeOptional();
        Past.StartGame();
    }

    private void ComeBack()
    {
        // Half of the returns also shift the clock. The game ended by itself, so the ledger then
        // throws if the save lacks anything that the player owned.
        _host.Restart();
        if (_dice.Int(0, 2) == 0)
            _host.Sleep(TimeSpan.FromHours(_dice.OneOf(Hours)));
        Start(wasClosed: true);
    }

    private void FindWayOut()
    {
        _story.Add($"{Where()}: a sensible player takes over");
        Paws.LetGo();
        // Where he starts outside a room, the first place he reaches becomes the one to leave, so
        // he has to get one room or wave further, or to a quiet town.
        var (player, from, quiet, limit) = (new Player { ClingsToLife = false }, Place, 0, LongestInTown);
        for (var frame = 0; quiet < 16 || !CanSetOut(); frame++)
        {
            if (Place is { } place && place != (from ??= place) && Focused is null)
                break;
            // Once he has been in a run, the longer limit stays, even if he comes back to the
            // town. The frames already spent still count.
            if (Scenes.Active == GameScenes.Run)
                limit = LongestInRoom;
            if (frame > limit)
                throw new InvalidOperationException($"Dead end: {Obstacles()}");
            // The town must stay quiet for 16 frames in a row, since a window may open a moment
            // after the last one closed.
            quiet = IsTownQuiet ? quiet + 1 : 0;
            if (IsReady && ScreenFader.LoadingDone && frame % 5 == 0)
                Glance.Check();
            // the back key is silent during a tutorial
            player.Device = IsReady && Session.Get<TutorialService>()?.CurrentPart is not null ? InputDevice.Mouse : InputDevice.None;
            if (IsAsked)
                _paws.Click();
            else
                player.Turn();
            Step(1);
        }

        // Both ways out of the loop require that no window has the focus, which Settle needs: it
        // takes all rewards as shown by now.
        Paws.LetGo();
        _ledger.Settle();

        // A town without windows is not enough: input must be free and a play button must be
        // there.
        static bool CanSetOut() => IsTownQuiet && !Input.IsBlocked(InputScope.Interface) && Hands.ButtonsFor("ui/play").Any();
    }

    private static string Obstacles() => !IsReady ? "the scene does not load"
        : $"curtain {(ScreenFader.LoadingDone ? "open" : "closed")}, input {(Input.IsBlocked(InputScope.All) ? "blocked" : "free")}, speed {Clock.Scale}, "
            + $"tutorial {Session.Get<TutorialService>().CurrentPart?.GetType().Name ?? "none"} at {Player.Pointed?.Node.Path ?? "nothing"}, "
            + $"in front {CanvasInput.HitsAt(Screen.Size / 2).FirstOrDefault()?.Path ?? "nothing"}, dungeon {Session.Get<AdventureService>().Data?.DungeonID}, "
            + $"room {Place}, hero at {World.First<PlayerCharacter>()?.Object.Position:N1}, "
            + $"{World.All<EnemyCharacter>().Count} creatures";

    /// <summary>By himself he would seldom come to a bonus room or a boss, and seldom home again.</summary>
    private void Travel()
    {
        if (!Session.Get<TutorialService>().Tutorial.ForestTutorialPart.Done)
            return;
        // From a room he is sent home 2 times in 3; otherwise the roll below has only one outcome,
        // 0, so he is sent on. Without a place he is sent on 1 time in 4.
        if (Place is not null && _dice.Int(0, 3) > 0)
        {
            _story.Add("is sent home");
            Session.Get<AdventureService>().ClearAdventure();
            Scenes.Load(GameScenes.MainMenu);
        }
        else if (_dice.Int(0, Place is null ? 4 : 1) == 0)
            Send(_dice.Int(0, 2) == 0 ? Outing.To(_dice.OneOf(BonusRooms)) : _dice.OneOf(Outings));
    }

    /// <summary>A player brings him as far as the first window there.</summary>
    private void Send(Outing outing)
    {
        _story.Add($"is sent on {outing}");
        outing.Begin();
        if (outing.Piece is not null && _dice.Int(0, 3) > 0)
            Outing.MakeNeedy();
        // This has to come before the next Step, where the ledger would judge changes made by the
        // script as if the game had made them.
        _ledger.Forgive();
        Step(2);
        // Running out of frames throws nothing here: LetPlay then returns at once, and the next
        // FindWayOut judges whether the game is stuck.
        for (var frame = 0; Place is null && frame < LongestInTown; frame++)
            Step(1);
        if (outing.Piece == "Treasure")
            Outing.PlaceChest(drop: 0, lockValue: 0);
        LetPlay(frames: 600);
    }

    /// <summary>A player who gets on with the game, up to the next window that opens.</summary>
    private string LetPlay() => LetPlay(_dice.Int(20, 300));

    private string LetPlay(int frames)
    {
        Paws.LetGo();
        if (Place is null)
            return "lets go";
        var (player, window) = (new Player { IsTiredOfLife = _dice.Int(0, 4) == 0 }, Focused);
        // A window open at the start may be dealt with. As the variable follows the focus, it
        // turns null when that window closes, and the next one to open ends the loop.
        for (; frames > 0 && (Focused is null || Focused == window) && Place is not null; frames--)
        {
            window = Focused;
            player.Turn();
            Step(1);
        }

        Paws.LetGo();
        return "a player plays";
    }

    private string LoseFocus()
    {
        var minimises = _dice.Int(0, 2) == 0;
        (Host.Focused, Host.Minimised) = (false, minimises);
        // 1 to 11 frames pass without focus, and it is given back before the move ends.
        Step(_dice.Int(1, 12));
        (Host.Focused, Host.Minimised) = (true, false);
        return minimises ? "minimise" : "lose focus";
    }

    private string Resize() => $"resize to {Screen.Size = _dice.OneOf(Sizes)}";

    private string ChangeClock()
    {
        var hours = _dice.OneOf(Hours);
        _host.Sleep(TimeSpan.FromHours(hours));
        // One frame lets the game and the ledger meet the new time before the next move.
        Step(1);
        return $"clock {hours:+0.##;-0.##} h";
    }

    private string Kill()
    {
        _host.Kill();
        // Goods not yet saved may be lost in a kill, so the ledger is told not to miss them.
        Start(wasClosed: false);
        return "kill";
    }

    private string Close()
    {
        Paws.LetGo();
        // These frames let the released input arrive before the game quits. Starting it again is
        // left to Step, which sees that it has ended.
        Step(2);
        Host.Quit();
        Step(1);
        return "close the game";
    }

    private string SpoilServices()
    {
        // Each service fails 1 time in 3, independently of the other.
        var (advertsFail, storeFails) = (_dice.Int(0, 3) == 0, _dice.Int(0, 3) == 0);
        (_host.AdvertsFail, _host.StoreFails) = (advertsFail, storeFails);
        return $"adverts {(advertsFail ? "fail" : "work")}, the store {(storeFails ? "fails" : "works")}";
    }

    /// <summary>In a run he gets what only long play would bring.</summary>
    private string TakeShortcut()
    {
        if (IsTownQuiet)
        {
            var window = _dice.OneOf(Shortcuts);
            Session.Get<WindowManager>().OpenWithouthCloseFocussed(window);
            return $"shortcut to {window}";
        }

        // The dice come last, so they are rolled only for a living hero in a ready room without a
        // focused window; then 1 time in 3 goes on to a level or a curse.
        if (Place is null || Focused is not null || World.First<PlayerCharacter>() is not { IsAlive: true } || _dice.Int(0, 3) > 0)
            return LetPlay();
        if (Standing.ClockedWaves is null || Session.Get<PlayerLevelUpModule>().LevelSystem is not { } levels)
            return Curse();
        // This lands one point past the threshold: with 40 of 100 points he gets 61 and has 101.
        levels.AddExperiences(levels.NextLevelExperiences + 1 - levels.Experiences);
        return "gains a level";
    }

    private static string Curse()
    {
        var curses = Session.Get<CurseModule>();
        curses.TryCorrupt(curses.Corruption.MaxValue);
        return "is cursed";
    }

    private string HearFromOutside()
    {
        if (!IsTownQuiet)
            return "waits";
        var (window, windows) = (_dice.OneOf(FromOutside), Session.Get<WindowManager>());
        // The conflict is opened through its own method, because it needs an answer callback and
        // two descriptions of saves. The callback only closes it, whatever the answer.
        if (window == CloudSaveConflictDialog.WindowID && World.First<CloudSaveConflictDialog>() is { } conflict)
            conflict.Open(_ => conflict.Close(), new CloudSaveMetaData(), new CloudSaveMetaData());
        else
        {
            // Windows with an entry in this table get it invoked before they open; the others are
            // just opened.
            WindowOpenings.All.GetValueOrDefault(window)?.Invoke();
            windows.OpenWithouthCloseFocussed(window);
        }

        return $"{window} comes from outside";
    }
}
