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
    /// <summary>Seconds between two decisions, and how long he tries to reach something before he gives it up.</summary>
    private const float Reaction = 0.1f, Patience = 10;

    /// <summary>Decisions after which he closes a window whose offer he may take or leave.</summary>
    private const int Hesitation = 6;

    /// <summary>Turns that it may take to bring the cursor to a card by keys, and to press it.</summary>
    private const int KeysToACard = 20;

    private const float Step = 1.3f, ShootingDistance = 4.5f, FarthestShot = 6.5f;

    private static readonly Vector2[] Ways8 =
        [.. Enumerable.Range(0, 8).Select(i => Vector2.Transform(Vector2.UnitY, Matrix3x2.CreateRotation(i * MathF.PI / 4)))];

    private readonly Hands _hands = new();
    private readonly Sight _sight = new();
    private readonly HashSet<SceneObject> _seen = [];

    private double _next, _lastCharge, _hurt, _ran, _since;
    private SceneObject? _goal;
    private EndPortal? _door;
    private WindowView? _window;
    private Workflow? _scene;
    private int _tries;
    private float _health;

    /// <summary>Runs into every blade and strikes nobody.</summary>
    public bool IsTiredOfLife { get; set; }

    /// <summary>Gets up again, for gems or for an advert.</summary>
    public bool ClingsToLife { get; set; } = true;

    /// <summary>Otherwise he takes the left one.</summary>
    public bool ChoosesDoorsByChance { get; set; }

    /// <summary>The one device that he touches; with none he takes what is handiest.</summary>
    public InputDevice Device
    {
        get => _hands.Only;
        set => _hands.Only = value;
    }

    /// <summary>Claims the daily gift and the magic chest when they greet him; otherwise he closes them.</summary>
    public bool TakesGifts { get; set; }

    /// <summary>What the tutorial's hand is seen to point at; null for nothing.</summary>
    public static Button? Pointed => World.First<TutorialHandView>() is { _root.Active: true } hand
        ? hand._controller.Target.Value!.GetBelow<Button>(inactiveToo: false).First()
        : null;

    /// <summary>Nobody shoots meanwhile, so it is the time to get away.</summary>
    private static bool IsCharging => Devices.Of(Key.Space).IsPressed;

    private static GroundGrid? Floor => Ground.Grid;

    public void LetGo() => _hands.LetGo();

    public void Turn()
    {
        _hands.Move();
        if (_hands.AreBusy || Clock.RealTime < _next || !Workflow.IsCreated || Workflow.Instance.State != WorkflowState.Done || !ScreenFader.LoadingDone)
            return;
        if (Session.Get<Advertisement>() is { IsRewardedAdDisplayed: true })
            return;
        _next = Clock.RealTime + Reaction;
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
        if (_tries < turnsOfQuiet || Session.Get<TutorialService>().CurrentPart is not null)
            return;
        if (!_hands.Press("ui/play"))
            _hands.Press("ui/page_world");
    }

    private void Answer(WindowView window)
    {
        switch (window.ID)
        {
            case Windows.GameDeath:
                _hands.Press(!ClingsToLife ? "ui/give_up" : _tries == 0 ? "30" : "ui/free");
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
            case Windows.AttributeAltar when Wares.ElementAtOrDefault(_tries / (Device == InputDevice.Keyboard ? KeysToACard : 1)) is { } ware:
                _hands.Press(ware);
                break;
            case Windows.OpenLockpicking:
                _hands.Press("ui/lockpicking");
                break;
            case Windows.Lockpicking:
                if (World.First<UserInteractionController>() is { Value.Value: > 0.4f and < 0.6f })
                    _hands.Press("ui/lockpicking_now");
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
                _hands.Press("ui/roulette_spin");
                break;
            case WindowManager.DialogViewID:
                if (!_hands.Press("ui/yes"))
                    _hands.Press("ui/ok");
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

    private static IEnumerable<Button> Wares => World.All<PowerUpController>().Select(card => card.Object.GetBelow<Button>(inactiveToo: false).Last());

    private void Play(Vector2 here)
    {
        _sight.Look();
        if (_sight.Creatures.Count > 0)
            Fight(here, _sight.Creatures.MinBy(creature => Vector2.Distance(Sight.Flat(creature.Object.Position), here))!);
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
        if (!activity.IsRunning || IsTiredOfLife)
            _hands.Walk(default);
        else if (activity.SafePoint is { } goal)
            _hands.Walk(PastTraps(here, WayTo(here, Sight.Flat(goal.Position))));
        else
            _hands.Walk(crate is { } place && Vector2.Distance(here, place) > 1.7f ? WayTo(here, place) : default);
    }

    /// <summary>Of the ways that lead into no trap, or out of one, the nearest to the wished one. Waiting is better than going back.</summary>
    private Vector2 PastTraps(Vector2 here, Vector2 wished)
    {
        if (!_sight.IsTrapped(here) && !_sight.IsTrapped(here + wished * Step / 2))
            return wished;
        return Ways8.Where(way => Floor!.Sight(here, here + way * Step / 2)).Append(default).MinBy(way =>
            (_sight.IsTrapped(here + way * Step / 2) ? 4 : 0) + (_sight.IsTrapped(here + way * Step) ? 2 : 0) - Vector2.Dot(way, wished));
    }

    private void Fight(Vector2 here, EnemyCharacter creature)
    {
        var there = Sight.Flat(creature.Object.Position);
        var distance = Vector2.Distance(here, there);
        if (IsTiredOfLife)
            _hands.Walk(distance > 0.8f ? WayTo(here, there) : Ways8[Dice.Looks.Int(0, 8)]);
        else if (!IsImpatient() && (IsCharging || _sight.Danger(here) > 0 || (_sight.Crowd(here) > 0.4f && HasBreath())))
            _hands.Walk(SafestWay(here, there));
        else if (distance > FarthestShot || !HasShot(here, there))
            _hands.Walk(IsImpatient() ? WayTo(here, there) : PastTraps(here, WayTo(here, there)));
        else
            _hands.Walk(default);
        Charge(distance);
    }

    /// <summary>Shots fly over water and chasms. When they have long done nothing, he wants a way for his feet as well.</summary>
    private bool HasShot(Vector2 here, Vector2 there) =>
        Floor?.Sight(here, there) != false
        || (!IsImpatient() && !Physics.Ray(new(here.X, 1, here.Y), Vector3.Normalize(new(there.X - here.X, 0, there.Y - here.Y)),
            Vector2.Distance(here, there), FighterParts.Walls, out _));

    /// <summary>When nobody was hurt for long, he goes for them, whatever it costs.</summary>
    private bool IsImpatient()
    {
        const float patience = 15, anger = 5;
        var health = _sight.Creatures.Sum(creature => creature.Controller.GetModule<AttributesModule>()!.Hits.Value);
        if (health != _health || Clock.RealTime - _hurt > patience + anger)
            (_health, _hurt) = (health, Clock.RealTime);
        return Clock.RealTime - _hurt > patience;
    }

    /// <summary>Nobody runs for ever: he steps back for a moment, and then he strikes.</summary>
    private bool HasBreath()
    {
        const float run = 1, stand = 1.5f;
        if (Clock.RealTime - _ran > run + stand)
            _ran = Clock.RealTime;
        return Clock.RealTime - _ran < run;
    }

    /// <summary>Now and then, while nobody is near; the ring around the hero's feet tells when to let go. A whirlwind empties it: he tires of that.</summary>
    private void Charge(float distance)
    {
        const float pause = 5;
        if (_lastCharge == 0)
            _lastCharge = Clock.RealTime;
        var charge = World.First<ChargeAttackModule>();
        var isFull = charge is { Progress.Value: >= 1 };
        var isOver = Clock.RealTime - _lastCharge > pause;
        if (IsCharging ? isFull || isOver : distance > 3.5f && isOver)
        {
            _hands.Charge(!IsCharging);
            _lastCharge = Clock.RealTime;
        }
    }

    private Vector2 SafestWay(Vector2 here, Vector2 enemy)
    {
        var (best, least) = (default(Vector2), Cost(here) + 0.2f);
        foreach (var way in Ways8)
            for (var steps = 1; steps <= 2; steps++)
            {
                var place = here + way * (steps * Step);
                if (Floor?.Sight(here, place) != true)
                    break;
                var cost = Cost(place) + 0.3f * steps + 0.3f * _sight.Danger(here + way * Step / 2);
                if (cost < least)
                    (best, least) = (way, cost);
            }

        return best;

        float Cost(Vector2 place) => _sight.Danger(place) + _sight.Crowd(place) + 0.15f * MathF.Abs(Vector2.Distance(place, enemy) - ShootingDistance);
    }

    /// <summary>Shrines and chests first, then the door.</summary>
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
            Leave(here, Sight.Flat(door.Object.Position));
    }

    private EndPortal? ChooseDoor()
    {
        var doors = World.All<EndPortal>().FindAll(door => !door.IsBlocked);
        return doors.ElementAtOrDefault(ChoosesDoorsByChance ? Dice.Looks.Int(0, doors.Count) : 0);
    }

    /// <summary>A shrine opens its window as he comes; a chest wants him to stand before it.</summary>
    private static bool IsDone(Vector2 here, SceneObject goal) =>
        goal.Get<UsableMapObject>() is { } chest ? !chest.CanBeUsed(World.First<UserModule>()!) : IsBeside(here, goal);

    private static bool IsBeside(Vector2 here, SceneObject goal) => Vector2.Distance(here, Sight.Flat(goal.Position)) < 1.6f;

    private static IEnumerable<SceneObject> Sights() =>
    [
        .. World.All<AltarRegion>().Select(altar => altar.Object),
        .. World.All<OpenRouletteRegion>().Select(wheel => wheel.Object),
        .. World.All<OpenWindowRegion>().Select(trainer => trainer.Object),
        .. World.All<UsableMapObject>().Select(thing => thing.Object).Where(thing => thing.Tag == Tags.Usable),
    ];

    private void Leave(Vector2 here, Vector2 door)
    {
        if (Vector2.Distance(here, door) < 2)
            _hands.Walk(Vector2.Normalize(door - here));
        else
            Approach(here, door);
    }

    /// <summary>Whatever bars the way is broken: the hero does it himself as soon as he stands before it.</summary>
    private void Approach(Vector2 here, Vector2 goal)
    {
        if (WayTo(here, goal) is var way && way != default)
            _hands.Walk(way);
        else if (World.All<DestructibleMapObject>().MinBy(thing => Vector2.Distance(Sight.Flat(thing.Object.Position), goal)) is { } crate)
            _hands.Walk(Vector2.Distance(here, Sight.Flat(crate.Object.Position)) < 1.6f ? default : WayTo(here, Sight.Flat(crate.Object.Position)));
        else
            _hands.Walk(default);
    }

    /// <summary>None when there is no way, or he is there.</summary>
    private static Vector2 WayTo(Vector2 here, Vector2 goal)
    {
        const float besideIt = 1.2f;
        if (Floor is not { } floor)
            return default;
        if (Ways.NextCorner(floor, here, goal, out var corner))
            return Towards(corner);
        foreach (var way in Ways8)
            if (floor.Holds(goal + way * besideIt) && Ways.NextCorner(floor, here, goal + way * besideIt, out corner))
                return Towards(corner);
        return default;

        // a corner right at his feet is walked to like any other: only beside the goal is he there
        Vector2 Towards(Vector2 place) =>
            Vector2.Distance(place, here) < (Vector2.Distance(place, goal) <= besideIt + 0.01f ? 0.1f : 0.0001f) ? default : Vector2.Normalize(place - here);
    }
}
