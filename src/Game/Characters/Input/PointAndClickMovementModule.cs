using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// Walks to where the mouse points: all the way after a click, and only as long as the button is held after that. A press on a creature asks for no more than
/// to come within reach of it, and one on an altar to open it; a walk that leads on goes past both. Between rounds it takes no orders: a click into the dark
/// would send him off when the next room begins.
/// </summary>
internal sealed class PointAndClickMovementModule : MovementInputModule
{
    /// <summary>How far off walkable ground a click may be: one on a chest leads beside it, and one on the sign over a door leads through.</summary>
    private const float Tolerance = 12;

    /// <summary>Seconds for <see cref="Walk.Step"/>. Whoever needs longer is held up.</summary>
    private const float LeastPace = 0.5f;

    /// <summary>Whoever lets go sooner has clicked.</summary>
    private const float Click = 0.25f;

    /// <summary>Whoever presses this near to a chest or an altar means it.</summary>
    private const float Reach = 1.2f;

    /// <summary>The hero's radius.</summary>
    private const float Body = 0.4f;

    /// <summary>
    /// The share of a creature's body that counts for a press: in a crowd there is little floor beside them. While a blow is announced where he stands, or the
    /// button stays down, only its middle does: then he rather means to get away.
    /// </summary>
    private const float Skin = 1, Heart = 0.5f;

    /// <summary>Whoever points so near to the middle of an open door wants to go through, and not to stand in its light.</summary>
    private const float Doorway = 1.4f;

    /// <summary>The share of his health below which he should not pass by an altar that heals.</summary>
    private const float Wounded = 0.5f;

    /// <summary>A click so soon after a window has closed was still meant for it, in real seconds.</summary>
    private const float Afterwards = 0.5f;

    /// <summary>In pixels, what no hand holds still.</summary>
    private const float Tremble = 12;

    [Inject] internal MapDataModule? _map;

    private readonly UnseenGifts _gifts = new();
    private Walk _walk = null!;
    private UsableMapObject? _chest;
    private AltarRegion? _altar;
    private SceneObject? _gift;
    private EnemyCharacter? _prey;
    private bool _isSure;
    private PlayerRangedWeaponCombatModule? _bow;
    private BaseEnemyModule? _eyes;
    private UserModule? _hands;
    private List<EndPortal> _doors = [];
    private AttributesModule? _life;
    private double _pressed, _behindWindow = double.NegativeInfinity;
    private Vector2 _pressedAt;
    private bool _takesOrders;

    /// <summary>The press asked for no walk.</summary>
    private bool _remains;

    /// <summary>A wounded hero whom a press leads past the healing altar asks about that once in a room, and goes at the next press.</summary>
    private bool _hasAsked;

    /// <summary>He walks by himself after a click, and was there at that time.</summary>
    private bool _isOnWay;
    private Vector3 _passed;
    private float _passedAt;

    /// <summary>
    /// The press was for something on the screen, which it may have closed, or came while the game stood still behind a window. Only in a fight one on his face
    /// or on what he has found is meant for the floor behind it.
    /// </summary>
    private bool _isForScreen;

    /// <summary>The creature that he presses on; null for none.</summary>
    public EnemyCharacter? Prey => _prey.OrNull();

    /// <summary>Whether he is on his way to somewhere farther from that place than so many metres.</summary>
    public bool LeadsPast(Vector3 place, float reach) => _walk.Goal is { } goal && ((goal - place) with { Y = 0 }).Length() > reach;

    public override void Initialize()
    {
        base.Initialize();
        _walk = new Walk(Controller.Object, _movement);
        _hands = Controller.GetModule<UserModule>();
        _life = Controller.GetModule<AttributesModule>();
        (_bow, _eyes) = (Controller.GetModule<PlayerRangedWeaponCombatModule>(), Controller.GetModule<BaseEnemyModule>());
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _doors = World.All<EndPortal>();
        Forget(); // the doors of most rooms stand in the same place, what lies before them does not
        (_takesOrders, _hasAsked) = (true, false);
        _gifts.Find(_map?.CurrentRoom);
    }

    public override void RoundEnded()
    {
        base.RoundEnded();
        _takesOrders = false;
        Forget();
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _takesOrders = false;
    }

    protected override void EachFrame()
    {
        var isPaused = PauseController.IsCreated && PauseController.Instance.IsPaused;
        if (isPaused)
            _behindWindow = Clock.RealTime;
        if (Pointer.WentDown)
            _isForScreen = isPaused || CanvasInput.PointerOverCanvas
                || (CanvasInput.PointerOverDisplay && !World.All<EnemyCharacter>().Exists(one => one.IsAlive));
        if (!_takesOrders)
            return;
        if (_doors is [{ IsOpen: true }, ..])
            _gifts.Pass(Controller.Object.Position);
        if (Pointer.SecondaryWentDown || (Pointer.WentUp && Clock.TotalTime - _pressed > Click))
        {
            Forget();
            _movement?.Stay();
        }
        else if (Pointer.IsHeld && !_isForScreen && !CanvasInput.PointerOverCanvas && Clock.RealTime - _behindWindow > Afterwards
            && Camera.Main?.FloorAt(Pointer.Position, Controller.Object.Position.Y) is { } place && Ground.Nearest(place, Tolerance, out var ground))
        {
            Follow(place, ground);
        }
        else if (Devices.KeysHeld)
            Forget();
        else if (IsHeldUp())
        {
            Forget();
            _movement?.Stay();
        }
        else if (_prey is not null)
            Hunt();
        else
            _walk.GoOn();
    }

    /// <summary>Creatures stand in the way of a walk that a click began: nobody wants him to push on then, he is to fight.</summary>
    private bool IsHeldUp()
    {
        if (Pointer.WentUp || Vector3.Distance(Controller.Object.Position, _passed) > Walk.Step || _movement?.CanMove() != true)
            (_passed, _passedAt, _isOnWay) = (Controller.Object.Position, Clock.Time, _isOnWay || Pointer.WentUp);
        return _isOnWay && Clock.Time - _passedAt > LeastPace && _eyes?.Enemy is not null;
    }

    /// <summary>The camera moves with him, and a chest from under the mouse: it stays his goal until he has opened it, the mouse moves, or lets go.</summary>
    private void Follow(Vector3 place, Vector3 ground)
    {
        if (Pointer.WentDown)
        {
            (_pressed, _pressedAt) = (Clock.TotalTime, Pointer.Position);
            var isFleeing = Warnings.Cover(Controller.Object.Position, Body);
            _chest = isFleeing ? null : World.All<UsableMapObject>().Find(chest => Vector3.Distance(chest.Object.Position, place) < Reach);
            var creatures = World.All<EnemyCharacter>();
            var middle = UnderPointer.Creature(Pointer.Position, creatures, Heart);
            (_prey, _isSure) = (middle ?? (isFleeing ? null : UnderPointer.Creature(Pointer.Position, creatures, Skin)), middle is not null);
            var altars = World.All<AltarRegion>().FindAll(altar => altar.IsInviting);
            _altar = UnderPointer.Altar(Pointer.Position, altars) ?? altars.Find(altar => Vector3.Distance(altar.Object.Position, place) < Reach);
            _remains = _prey is null && _altar?.TryOpen() == true;
        }

        var door = _doors.Find(IsDoorMeant);
        if (Pointer.WentDown)
            _gift = door is null ? null : TakeGiftBefore(door);
        var isStill = Vector2.Distance(Pointer.Position, _pressedAt) < Tremble;
        _chest = isStill && _chest.OrNull() is { } meant && _hands is { } hands && meant.CanBeUsed(hands) ? _chest : null;
        (_prey, _altar, _gift) = isStill ? (_prey, _altar, _gift) : (null, null, null);
        if (!_isSure && Clock.TotalTime - _pressed > Click)
            _prey = null;
        if (_remains)
            _movement?.Stay();
        else if (_prey is not null)
            Hunt();
        else if ((_chest?.Object ?? _altar?.Object ?? _gift)?.Position is { } thing
            && Ground.Nearest(thing + Turn.Unit(Controller.Object.Position - thing), Tolerance, out var beside))
            _walk.To(beside);
        else
            Leave(door, ground);

        bool IsDoorMeant(EndPortal door) =>
            door.IsOpen && (Vector3.Distance(door.Object.Position, place) < Doorway || (door.FarSign.Contains(Pointer.Position) && !IsAltarThere()));

        // the sign may hang right over a well
        bool IsAltarThere() => World.All<AltarRegion>().Exists(altar => Vector3.Distance(altar.Object.Position, place) < 2 * Reach);
    }

    /// <summary>The first press on a door leads to what the room still has for him.</summary>
    private SceneObject? TakeGiftBefore(EndPortal door)
    {
        if (_gifts.TakeNext(Controller.Object.Position, door) is not var (place, promise))
            return null;
        ShowWord(promise);
        return place;
    }

    private void Leave(EndPortal? door, Vector3 ground)
    {
        _remains = Pointer.WentDown && door is not null && AsksToHeal();
        if (_remains)
            _movement?.Stay();
        else
            _walk.To(door?.Object.Position ?? ground);
    }

    private bool AsksToHeal()
    {
        if (_hasAsked || _life is not { Hits.Progress: < Wounded } || !World.All<AltarRegion>().Exists(altar => altar.CanStillHeal))
            return false;
        _hasAsked = true;
        ShowWord("combat/heal_first");
        return true;
    }

    private void ShowWord(string key) => RunScreens.Get<InjuriesController>()?.ShowWord(Controller.GetModule<InjuryModule>()!.Anchor, key);

    /// <summary>
    /// He stops as soon as he can strike it, and does so by himself. After a click that was all: one that flies off does not draw him through the room.
    /// </summary>
    private void Hunt()
    {
        if (_prey is not { IsAlive: true } prey)
        {
            _prey = null;
            return;
        }

        if (_eyes?.Enemy is null || _bow?.IsInAttackRange(prey.Object.Position) != true)
        {
            _walk.To(prey.Object.Position);
            return;
        }

        _movement?.Stay();
        if (!Pointer.IsHeld)
            _prey = null;
    }

    private void Forget()
    {
        (_prey, _isOnWay) = (null, false);
        _walk.Forget();
    }
}
