using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>
/// Chooses, while the hero charges, where his shot will go. Whose body lies under the mouse is meant, wherever the feet are. Else a shot charged with the
/// mouse flies where that points, or at somebody right beside that line. Keys and pads tell no more than a side: of the lines near the way he walks, or looks
/// while he stands, it takes the one that strikes the most, those close by first, and stays with it as long as somebody there can be struck. Only if nobody is
/// on that side it is the best of all.
/// </summary>
internal sealed class ChargeAimModule : BaseModule
{
    /// <summary>How far a charged shot is aimed, and how near whoever stands on its way must be to count, in metres.</summary>
    public const float Farthest = 20, Near = 12;

    /// <summary>Half the width of the shot.</summary>
    private const float ShotRadius = 0.2f;

    /// <summary>What of its worth a creature has lost that stands as far away as counts: two close by come before three in the distance.</summary>
    private const float LostAfar = 0.8f;

    private const float Interval = 0.1f;

    /// <summary>How much of a body counts under the mouse, from its middle: the stars over a boss belong to him, too.</summary>
    private const float WithStars = 1.6f;

    /// <summary>How near to the point on the floor the edge of a thing or a creature must be that he points at, in metres.</summary>
    private const float UnderTheMouse = 0.5f;

    /// <summary>
    /// Degrees to either side of the player's way in which he finds his target, the first that hold one. Keys know only eight ways, a mouse is exact: who aims
    /// ahead of a runner must not be drawn back to it.
    /// </summary>
    private static readonly float[] AsideOfSteps = [30, 60, 90], AsideOfMouse = [8, 25, 60];

    internal required LineOfSight _sight;

    private readonly List<Character> _around = [];
    private readonly List<Collider> _things = [];
    private readonly AimingHand _hand = new();
    private BaseEnemyModule? _eyes;
    private ChargeAttackModule? _charge;
    private DirectionMovementInputModule? _steering;
    private Character? _target;
    private DestructibleMapObject? _thing;
    private bool _isCharging, _isAsked, _isByMouse;
    private float _next;

    /// <summary>Null when there is nobody to shoot at. Somebody behind a wall is chosen only if all are.</summary>
    public Character? Target => Thing is null && _target.OrNull() is { IsAlive: true } target ? target : null;

    /// <summary>The place that the shot is meant for; null when there is nothing to shoot at.</summary>
    public Vector3? Goal => (Thing?.Object ?? Target?.Object)?.Position ?? (_isByMouse ? Controller.Object.Position + PointedWay : null);

    /// <summary>Where he points with the mouse, seen from the hero; zero for whoever aims by his steps.</summary>
    public Vector3 PointedWay => _hand.Points ? _hand.WayFrom(Controller.Object.Position) : default;

    /// <summary>A barrel or a crate under his mouse, which comes before everybody.</summary>
    private DestructibleMapObject? Thing => _thing.OrNull() is { } thing && thing.CanBeHit(null) ? thing : null;

    public override void Initialize()
    {
        base.Initialize();
        _eyes = Controller.GetModule<BaseEnemyModule>();
        _charge = Controller.GetModule<ChargeAttackModule>();
        _steering = Controller.GetModule<DirectionMovementInputModule>();
    }

    protected override void EachFrame()
    {
        _isAsked |= _hand.HasTurned(_steering?.Direction ?? default);
        var wasCharging = _isCharging;
        _isCharging = _charge is { Progress.Value: > 0 };
        if (_isCharging && (!wasCharging || Clock.Time >= _next))
        {
            _next = Clock.Time + Interval;
            _isByMouse = Input.SecondaryHeld;
            LookAround();
            var pointed = FindPointed(UnderPointer.Whole);
            _thing = pointed is null ? FindThing() : null;
            _target = pointed ?? FindPointed(WithStars) ?? Choose(wasCharging && IsInSight(Target) ? Target : null);
            _isAsked = false;
        }

        _eyes?.Aimed = _isCharging || _charge is { IsChargeAttackRequested: true } ? Target : null;
    }

    private Character? FindPointed(float part) => _hand.Points ? UnderPointer.Creature(_hand.Place, _around, part) : null;

    private DestructibleMapObject? FindThing()
    {
        if (!_hand.Points)
            return null;
        Physics.Overlap(Controller.Object.Position + PointedWay, UnderTheMouse, Layers.All, _things);
        foreach (var collider in _things)
            if (collider.Object.Get<DestructibleMapObject>() is { } thing && thing.CanBeHit(null) && !_sight.StopsShots(thing.Object.Position))
                return thing;
        return null;
    }

    private void LookAround()
    {
        _around.Clear();
        if (_eyes is { RoundIsActive: true } eyes)
            eyes.FindEnemiesInArea(_around, Controller.Object.Position, Vector3.UnitZ, Farthest, 360);
    }

    private Character? Choose(Character? current)
    {
        var steered = _steering?.Direction ?? default;
        var way = _hand.Points ? PointedWay : steered != default ? steered : Controller.Object.Forward;
        if (_isByMouse)
            return Best(one => IsInSight(one) && (IsWithin(AsideOfMouse[0], one) || (WayTo(one) - way).Length() < one.HitableRadius + UnderTheMouse));

        var aside = _hand.Points ? AsideOfMouse : AsideOfSteps;
        var hasWay = _hand.Points || steered != default;
        if (current is not null && !_isAsked && (!hasWay || IsWithin(aside[0], current)))
            return current;
        foreach (var degrees in aside)
        {
            if (Best(one => IsInSight(one) && IsWithin(degrees, one)) is { } found)
                return found;
            if (current is not null && !_isAsked)
                return current;
        }

        return current ?? Best(_ => true);

        bool IsWithin(float degrees, Character one) => way != default && Turn.Angle(way, WayTo(one)) < degrees;
    }

    private Character? Best(Predicate<Character> isWanted)
    {
        var (chosen, best) = (default(Character), float.NegativeInfinity);
        foreach (var one in _around)
            if (one.IsAlive && isWanted(one) && Rate(one) is var worth && worth > best)
                (chosen, best) = (one, worth);
        return chosen;
    }

    /// <summary>Sight comes first, then how many are struck and how near they are. It does not jump between equals.</summary>
    private float Rate(Character target)
    {
        var way = WayTo(target);
        var worth = -way.Length() / Farthest;
        if (_sight.StopsShots(target.Object.Position))
            return worth;
        worth += 1000 + (target == _target ? 0.1f : 0);
        var ahead = Turn.Unit(way);
        foreach (var one in _around)
            if (one.IsAlive && IsOnLine(one, ahead))
                worth += 1 - LostAfar * WayTo(one).Length() / Near;
        return worth;
    }

    private bool IsInSight(Character? one) => one is not null && WayTo(one).Length() < Near && !_sight.StopsShots(one.Object.Position);

    private bool IsOnLine(Character one, Vector3 ahead)
    {
        var way = WayTo(one);
        var along = Vector3.Dot(way, ahead);
        return along is > 0 and < Near && (way - ahead * along).Length() < one.HitableRadius + ShotRadius && !_sight.AnyObstacle(one.Object.Position);
    }

    private Vector3 WayTo(Character one) => (one.Object.Position - Controller.Object.Position) with { Y = 0 };
}
