using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>
/// Walks to where the mouse points: all the way after a click, and only as long as the button is held after that. Between rounds it takes no orders: a click
/// into the dark would send him off when the next room begins.
/// </summary>
internal sealed class PointAndClickMovementModule : MovementInputModule
{
    /// <summary>How far off walkable ground a click may be: one on a chest leads beside it, and one on the sign over a door leads through.</summary>
    private const float Tolerance = 12;

    private const float Near = 0.1f;

    /// <summary>Whoever lets go sooner has clicked.</summary>
    private const float Click = 0.25f;

    /// <summary>Whoever presses this near to a chest or a crate means it.</summary>
    private const float Reach = 1.2f;

    private GroundAgent? _agent;
    private MapObject? _thing;
    private double _pressed;
    private bool _takesOrders;

    public override void Initialize()
    {
        base.Initialize();
        _agent = Controller.Object.Get<GroundAgent>();
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _takesOrders = true;
    }

    public override void RoundEnded()
    {
        base.RoundEnded();
        _takesOrders = false;
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        _takesOrders = false;
    }

    protected override void EachFrame()
    {
        if (!_takesOrders)
            return;
        if (Pointer.SecondaryWentDown || (Pointer.WentUp && Clock.TotalTime - _pressed > Click))
            _movement?.Stay();
        else if (Pointer.IsHeld && !CanvasInput.PointerOverCanvas && Camera.Main is { } camera && FindPlace(camera) is { } place
            && Ground.Nearest(place, Tolerance, out var ground))
        {
            Follow(place, ground);
        }
    }

    /// <summary>The camera moves with him, and what he was sent to moves from under the mouse: it stays his goal until the button is let go.</summary>
    private void Follow(Vector3 place, Vector3 ground)
    {
        if (Pointer.WentDown)
        {
            _pressed = Clock.TotalTime;
            _thing = World.All<MapObject>().Find(thing => thing is not CollectibleMapObject && Vector3.Distance(thing.Object.Position, place) < Reach);
        }

        WalkTo(_thing.OrNull()?.Object.Position is { } thing && Ground.Nearest(thing + Turn.Unit(Controller.Object.Position - thing), Tolerance, out var beside)
            ? beside
            : ground);
    }

    /// <summary>Where something shuts the way he goes straight up to it, as he does by keys.</summary>
    private void WalkTo(Vector3 ground)
    {
        _movement?.MoveTo(ground);
        var way = (ground - Controller.Object.Position) with { Y = 0 };
        if (_agent!.HasPath || way.Length() < Near)
            return;
        _movement?.LookDirection(Turn.Unit(way));
        _movement?.Move(Turn.Unit(way));
    }

    /// <summary>The point under the mouse, at the character's height.</summary>
    private Vector3? FindPlace(Camera camera)
    {
        var (from, direction) = camera.RayAt(Pointer.Position);
        var distance = (Controller.Object.Position.Y - from.Y) / direction.Y;
        return distance > 0 ? from + direction * distance : null;
    }
}
