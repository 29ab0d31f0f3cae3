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
/// Plays as people do: keys and mouse, and what can be seen on the screen. Give him a turn before each frame; he takes whatever the game puts before him,
/// from the main menu through the run and back.
/// </summary>
internal sealed class Player
{
    /// <summary>Seconds between two decisions in a fight, by skill, and elsewhere; and how long he tries to reach something before he gives it up.</summary>
    private static readonly float[] Reactions = [Reaction, 0.33f, 0.25f];
    private const float Reaction = 0.1f, Patience = 10;

    /// <summary>Decisions after which he closes a window whose offer he may take or leave.</summary>
    private const int Hesitation = 6;

    /// <summary>Turns that it may take to bring the cursor to a card by keys, and to press it.</summary>
    private const int KeysToACard = 20, ClicksOnACard = 4;

    private readonly Hands _hands = new();
    private readonly Sight _sight = new();
    private readonly Fighter _fighter;
    private readonly HashSet<SceneObject> _seen = [];

    private double _next, _since;
    private SceneObject? _goal;
    private EndPortal? _door;
    private GrateWalker? _grate;
    private WindowView? _window;
    private Workflow? _scene;
    private int _tries;

    public Player() => _fighter = new Fighter(_hands, _sight);

    /// <summary>He lets himself be killed: runs into every blow and strikes nobody.</summary>
    public bool IsTiredOfLife { get; set; }

    /// <summary>He accepts revives, for gems or for an advert.</summary>
    public bool ClingsToLife { get; set; } = true;

    /// <summary>If false, he revives only for gems, and spins the wheel only for free.</summary>
    public bool WatchesAdverts { get; init; } = true;

    /// <summary>Leaves it to somebody else to press Play.</summary>
    public bool StaysInTown { get; init; }

    /// <summary>If false, he takes the left one.</summary>
    public bool ChoosesDoorsByChance { get; set; }

    public Skill Skill
    {
        get;
        init => _sight.IsNovice = (field = value) == Skill.Novice;
    }

    /// <summary>The one device that he touches; with none he takes what is handiest.</summary>
    public InputDevice Device
    {
        get => _hands.Only;
        set => _hands.Only = value;
    }

    /// <summary>Claims the daily gift and the magic chest when they greet him; otherwise he closes them.</summary>
    public bool TakesGifts { get; set; }

    /// <summary>What he walks to in a quiet room, for the message when he is stuck.</summary>
    public string Aim => (_goal ?? _door.OrNull()?.Object) is { } aim ? $"{aim.Path} at {aim.Position:N1}" : "nothing";

    /// <summary>What the tutorial's hand is seen to point at; null for nothing.</summary>
    public static Button? Pointed => World.First<TutorialHandView>() is { _root.Active: true } hand
        ? hand._controller.Target.Value!.GetBelow<Button>(inactiveToo: false).First()
        : null;

    public void LetGo() => _hands.LetGo();

    public void Turn()
    {
        _hands.Move();
        _grate = _grate is { IsDone: false } ? _grate : null;
        if (_window is null)
            _grate?.Turn();
        if (_hands.AreBusy || Clock.RealTime < _next || !Workflow.IsCreated || Workflow.Instance.State != WorkflowState.Done)
            return;

        // the loader has no curtain, and may ask which of two saves counts
        if (!ScreenFader.LoadingDone && Scenes.Active != GameScenes.Loader)
            return;
        if (Session.Get<Advertisement>() is { IsRewardedAdDisplayed: true })
            return;
        _next = Clock.RealTime + (_sight.Creatures.Count > 0 ? Reactions[(int)Skill] : Reaction);

        // a window that has just opened by itself takes no press yet
        if (Input.PointerIsGuarded)
        {
            _hands.LetGo();
            return;
        }

        var window = Workflow.Instance.DIContainer.Get<WindowManager>()?.FocusedWindow;
        _tries = window == _window && Workflow.Instance == _scene ? _tries + 1 : 0;
        (_window, _scene) = (window, Workflow.Instance);
        if (Pointed is { } pointed)
            _hands.Press(pointed);
        else if (window is not null)
            Answer(window);
        else if (World.First<PlayerCharacter>() is { IsAlive: true } hero)
            Play(Sight.Flat(hero.Object.Position));
        else if (Scenes.Active == GameScenes.MainMenu)
            SetOut();
        else
            _hands.LetGo();
    }

    /// <summary>He lets the town say what it has to say first.</summary>
    private void SetOut()
    {
        const int turnsOfQuiet = 15;
        if (StaysInTown || _tries < turnsOfQuiet || Session.Get<TutorialService>().CurrentPart is not null)
            return;
        if (!_hands.Press("ui/play"))
            _hands.Press("ui/page_world");
    }

    private void Answer(WindowView window)
    {
        switch (window.ID)
        {
            case Windows.GameDeath:
                // for skulls, which are asked for before gems, or not at all
                if (!_hands.Press(AnswerToDeath()) && !_hands.Press("ui/get_up"))
                    _hands.Press("ui/give_up");
                break;
            case Windows.Hint:
                _hands.Press("ui/continue");
                break;
            case Windows.GameResult:
                _hands.Press("ui/back_to_town");
                break;
            case Windows.PowerUpSelection:
                _hands.Press("ui/take");
                break;
            case Windows.AttributeAltar or Windows.RelicAltar or Windows.WeaponUpgradeAltar
                when Wares.ElementAtOrDefault(_tries / (Device == InputDevice.Keyboard ? KeysToACard : ClicksOnACard)) is { } ware:
                _hands.Press(ware);
                break;
            case Windows.OpenLockpicking:
                _hands.Press("ui/lockpicking");
                break;
            case Windows.Lockpicking:
                if (World.First<UserInteractionController>() is { Value.Value: > 0.4f and < 0.6f })
                    _hands.Press("ui/now");
                break;
            case Windows.Trainer:
                _hands.Press("ui/take");
                break;
            case Windows.HealingAltar when _tries < Hesitation && World.First<HealAltarController>() is { CanPay.Value: true }:
                _hands.Press("ui/heal");
                break;
            case Windows.CleanseCurse or Windows.CleanseCorruption:
                _hands.Press("ui/cleanse");
                break;
            case Windows.DungeonRoulette when _tries < Hesitation || World.First<DungeonRouletteController>() is { IsSpinning: true }:
                if (WatchesAdverts || World.First<DungeonRouletteController>() is { SpinIndex.Value: 0 })
                    _hands.Press("ui/roulette_spin");
                break;
            case WindowManager.DialogViewID:
                if (!_hands.Press("ui/yes"))
                    _hands.Press("ui/ok");
                break;
            case CloudSaveConflictDialog.WindowID:
                _hands.Press("ui/cloud_side_local");
                break;
            case MainMenuWindows.Rewards:
                if (!_hands.Press("ui/continue"))
                    _hands.Press("ui/press_to_continue");
                break;
            case MainMenuWindows.DailyLogin or MainMenuWindows.MagicChest when TakesGifts:
                if (!_hands.Press("ui/claim"))
                    _hands.CloseWindow();
                break;
            default:
                _hands.CloseWindow();
                break;
        }
    }

    private string AnswerToDeath()
    {
        var price = RunScreens.Get<GameDeathController>()!.RevivePrice.PriceAsStack!;
        var isFree = Session.Get<NoAdsService>().IsActive.Value;
        if (ClingsToLife && !isFree && Session.Get<ProductService>().CanPay(price))
            return GuildNotices.BringClocks ? $"{price.Count}" : "ui/light_lamp";
        return ClingsToLife && (isFree || WatchesAdverts) ? "ui/get_up" : "ui/give_up";
    }

    /// <summary>The buttons of an altar's cards, the most wanted first.</summary>
    private static IEnumerable<Button> Wares =>
        World.All<PowerUpController>().Where(card => card.CanBeTaken.Value).OrderByDescending(Appeal)
            .Select(card => card.Object.GetBelow<Button>(inactiveToo: false).Last());

    /// <summary>How much he wants a card: the rarer the better; corruption puts him off, the more so the more curses he bears.</summary>
    private static float Appeal(PowerUpController card) =>
        (int)card.Rarity.Value - (card.ShowCurse.Value ? 1.5f + Session.Get<CurseModule>().OpenedCurseSlots : 0);

    private void Play(Vector2 here)
    {
        _sight.Look();
        if (_sight.Creatures.Count > 0)
        {
            _fighter.Fight(here, IsTiredOfLife);
            _since = Clock.RealTime; // a fight on the way does not make him forget where he was going
        }
        else if (World.First<MapRoomActivityController>() is { } activity && !activity.IsFinished)
            TakePart(here, activity);
        else
            Explore(here);
    }

    /// <summary>Waits for the start; then to the goal if there is one, else from crate to crate.</summary>
    private void TakePart(Vector2 here, MapRoomActivityController activity)
    {
        _hands.Charge(false);
        var crate = World.All<DestructibleMapObject>().Where(thing => thing.CanBeHit(null)).Select(thing => (Vector2?)Sight.Flat(thing.Object.Position))
            .MinBy(place => Vector2.Distance(place!.Value, here));
        if (activity.SafePoint is not null && !IsTiredOfLife && Device != InputDevice.Mouse)
            _grate ??= new GrateWalker();
        else if (!activity.IsRunning || IsTiredOfLife)
            _hands.Walk(default);
        else if ((activity.SafePoint ?? World.First<FillingLamp>()?.Object) is { } goal)
            _hands.Walk(_fighter.PastTraps(here, Paths.WayTo(here, Sight.Flat(goal.Position))));
        else
            _hands.Walk(crate is { } place && Vector2.Distance(here, place) > 1.7f ? Paths.WayTo(here, place) : default);
    }

    /// <summary>Urns, shrines, chests and veins first, then the door.</summary>
    private void Explore(Vector2 here)
    {
        _hands.Charge(false);
        if (_goal is { } goal && (!goal.Exists() || Clock.RealTime - _since > Patience || IsDone(here, goal)))
            _goal = null;
        if (_goal is null)
        {
            _goal = Sights().FirstOrDefault(_seen.Add);
            _since = Clock.RealTime;
        }

        if (_goal is { } near && IsBeside(here, near))
            _hands.Walk(default);
        else if (_goal is { } sight)
            Approach(here, Sight.Flat(sight.Position));
        else if ((_door = _door.OrNull() ?? ChooseDoor()) is { } door)
            Leave(here, door);
    }

    private EndPortal? ChooseDoor()
    {
        var doors = World.All<EndPortal>().FindAll(door => !door.IsBlocked);
        return doors.ElementAtOrDefault(ChoosesDoorsByChance ? Dice.Looks.Int(0, doors.Count) : 0);
    }

    /// <summary>Most shrines open their window as he comes; a chest, an urn or a vein wants him to stand before it.</summary>
    private static bool IsDone(Vector2 here, SceneObject goal)
    {
        if (goal.Get<UsableMapObject>() is { } chest)
            return !chest.CanBeUsed(World.First<UserModule>()!)
                && chest.Controller?.GetModule<LockModule>() is not { IsLocked: true, CanBePicked: false }; // nobody picks a lock before the room is quiet
        if (goal.Get<AltarRegion>() is { IsTaken: false, IsSeen: false })
            return false; // it opens for who stops there, as soon as the room is quiet
        if (goal.Get<OpenWindowRegion>() is { } trainer)
            return trainer.IsTaken; // he speaks to who stops there
        return goal.Get<DestructibleMapObject>() is not null ? goal.Get<AttributesModule>()!.Hits.Value <= 0 : IsBeside(here, goal);
    }

    private static bool IsWorthBreaking(DestructibleMapObject thing) => thing.Object.Get<VeinModule>() is { } vein
        ? Session.Get<PlayerPerksService>().GetPerkByID(vein._perk)!.CurrentLevel.Value >= 0
        : thing.Object.Get<LootModule>()?.LootProductPackID == Breakables.SkullUrnPack;

    /// <summary>A trainer is as near as he gets to him a little farther off.</summary>
    private static bool IsBeside(Vector2 here, SceneObject goal) =>
        Vector2.Distance(here, Sight.Flat(goal.Position)) < (goal.Get<OpenWindowRegion>() is null ? 1.6f : 2);

    private static IEnumerable<SceneObject> Sights() =>
    [
        .. World.All<DestructibleMapObject>().Where(IsWorthBreaking).Select(thing => thing.Object),
        .. World.All<AltarRegion>().Select(altar => altar.Object),
        .. World.All<OpenRouletteRegion>().Select(wheel => wheel.Object),
        .. World.All<OpenWindowRegion>().Select(trainer => trainer.Object),
        .. World.All<UsableMapObject>().Select(thing => thing.Object).Where(thing => thing.Tag == Tags.Usable),
    ];

    private void Leave(Vector2 here, EndPortal door)
    {
        var place = Sight.Flat(door.Object.Position);
        if (Vector2.Distance(here, place) >= 2)
            Approach(here, place);
        else if (door.WaitsForChest)
            _seen.Clear(); // somebody has closed the prompt of its lock, which comes again with him
        else
            _hands.Walk(Vector2.Normalize(place - here));
    }

    /// <summary>Whatever bars the way is broken: the hero does it himself as soon as he stands before it.</summary>
    private void Approach(Vector2 here, Vector2 goal)
    {
        if (Paths.WayTo(here, goal) is var way && way != default)
            _hands.Walk(way);
        else if (World.All<DestructibleMapObject>().MinBy(thing => Vector2.Distance(Sight.Flat(thing.Object.Position), goal)) is { } crate)
            _hands.Walk(Vector2.Distance(here, Sight.Flat(crate.Object.Position)) < 1.6f ? default : Paths.WayTo(here, Sight.Flat(crate.Object.Position)));
        else
            _hands.Walk(default);
    }
}
