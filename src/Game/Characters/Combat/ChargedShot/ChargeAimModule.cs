using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// Whom a charged shot is meant for: the captain, unless the player points at somebody else or taps his way. Where no tough one is awake in the open it begins
/// with the line near the hero that does the most harm. It stays with the one it has until he falls; only from somebody whom the player has not chosen it turns
/// away if nothing can strike him any more. Whoever charges with the mouse aims freely, and is helped by no more than a few degrees.
/// </summary>
internal sealed class ChargeAimModule : BaseModule
{
    /// <summary>How far a charged shot is aimed, and how far its line is shown, in metres.</summary>
    public const float Farthest = 20, Near = 12;

    private const float Interval = 0.1f;

    /// <summary>How much of a body counts under the mouse, from its middle: the stars over a boss belong to him, too.</summary>
    private const float WithStars = 1.6f;

    /// <summary>How near to the point on the floor the edge of a thing or a creature must be that he points at, in metres.</summary>
    private const float UnderTheMouse = 0.5f;

    /// <summary>How near to the edge of a body he must point to mean it, in metres: nobody takes aim in a fight.</summary>
    private const float Roughly = 2;

    /// <summary>Whoever has let go so many full charges needs no lesson in it.</summary>
    private const int Practice = 12;

    private const string Shots = "charged shots";

    /// <summary>Seconds for which it waits for somebody who has gone behind a stone, or has raised his shield.</summary>
    private const float Patience = 0.7f;

    /// <summary>So near to its goal a shot strikes it.</summary>
    private const float Body = 0.6f;

    /// <summary>How quickly the line follows whoever walks another way: not each of his steps.</summary>
    private const float Calm = 12;

    /// <summary>Degrees a second: one sees it turn to somebody else.</summary>
    private const float Swing = 720;

    /// <summary>The most degrees by which the line leaves the mouse for somebody's sake, and how many a second.</summary>
    private const float Help = 6, HelpPace = 45;

    /// <summary>Degrees to either side of a mouse that charges in which somebody is found.</summary>
    private const float BesideMouse = 8;

    /// <summary>
    /// How near to the edge of a body a shot still strikes it, in metres; and how far from its middle, as a share of its radius, the line leads to one that he
    /// points at: it is struck even if it takes half a step.
    /// </summary>
    private const float Graze = 0.2f, Core = 0.4f;

    /// <summary>Degrees beside the way that he taps in which the next one may stand, seen from the one who was meant; half of them from himself.</summary>
    private const float Sideways = 65;

    internal required LineOfSight _sight;

    private List<Character> _around = [], _before = [];
    private readonly List<Collider> _things = [];
    private readonly AimingHand _hand = new();
    private readonly TappedWay _tap = new();
    private ShotForecast _forecast = null!;
    private BaseEnemyModule? _eyes;
    private ChargeAttackModule? _charge;
    private DirectionMovementInputModule? _steering;
    private PointingStickModule? _stick;
    private ShotLine _line;
    private Vector3 _walk, _meant, _pointed;
    private Vector3? _shown;
    private MapObject? _thing;
    private Character? _held;
    private ChargeControllerModule? _button;
    private bool _isLetGo, _turns, _hasPicked;
    private bool _isCharging, _hasPointed, _isChosen, _isByMouse, _isUnderMouse;
    private float _next, _help, _seenAt;

    private static string HowToAim => Devices.LastPressed == InputDevice.Pad ? "combat/stick_to_aim" : "combat/tap_to_aim";

    public static bool IsPractised => GuaranteedRandom.TimesTaught(Shots) >= Practice;

    /// <summary>Null when there is nobody to shoot at. Somebody behind a wall is meant only if all are, or if the player has chosen him.</summary>
    public Character? Target => Thing is null && _line.Target.OrNull() is { IsAlive: true } target ? target : null;

    /// <summary>
    /// Where the line leads that is shown, and the shot with it; null when there is nothing to shoot at. A shot that is about to leave keeps the way it was
    /// shown.
    /// </summary>
    public Vector3? Goal => Controller.Object.Position + _shown;

    /// <summary>Where he points with the mouse, seen from the hero; zero for whoever aims by his steps.</summary>
    public Vector3 PointedWay => _hand.Points ? _hand.WayFrom(Controller.Object.Position) : default;

    /// <summary>
    /// Whom he has pointed at with the mouse. He stays meant wherever he walks, until the mouse moves again or the hand has left it, or he falls.
    /// </summary>
    public Character? Pointed => _hand.Points && _held.OrNull() is { IsAlive: true } held ? held : null;

    /// <summary>The line is still on its way to those whom the shot is meant for: if he lets go now, it leaves once it is there.</summary>
    public bool TurnsBack => _isCharging && !_isByMouse && (_turns || IsLost);

    /// <summary>If something stops the line, it stays so: he has chosen that one himself, or nobody can be struck. Else it turns in a moment.</summary>
    public bool IsFirm => _isByMouse || (!HasFallen && (_isChosen || _line.Worth <= 0));

    /// <summary>The line still leads to whoever has just fallen, or has gone behind a stone.</summary>
    private bool IsLost => !IsFirm && (HasFallen || (_shown is { } way && IsStopped(way, out _)));

    private bool HasFallen => _thing is null && _line.Target is not null && Target is null;

    /// <summary>A barrel or a crate that he has pointed at.</summary>
    private MapObject? Thing => IsTarget(_thing.OrNull()) ? _thing : null;

    public override void Initialize()
    {
        base.Initialize();
        _eyes = Controller.GetModule<BaseEnemyModule>();
        _charge = Controller.GetModule<ChargeAttackModule>();
        _button = Controller.GetModule<ChargeControllerModule>();
        _steering = Controller.GetModule<DirectionMovementInputModule>();
        _stick = Controller.GetModule<PointingStickModule>();
        _forecast = new ShotForecast(
            Controller.Object, _sight, Controller.GetModule<PlayerChargeRangedWeaponCombatModule>(), Controller.GetModule<SparksModule>());
    }

    /// <summary>How many metres the shot flies that way before it is spent on those it strikes.</summary>
    public float Flight(Vector3 ahead, out bool comesBack) => _forecast.Flight(ahead, out comesBack);

    /// <summary>Whether a shot that way would hurt nobody: it ends at something before, or at somebody whom others or a shield cover.</summary>
    /// <param name="free">Metres up to where something solid stands.</param>
    public bool IsStopped(Vector3 way, out float free)
    {
        var ahead = Turn.Unit(way);
        free = _sight.FreeWay(ahead, Near);
        return (free < Math.Min(way.Length(), Near) - Body || _forecast.IsWasted(way)) && !_forecast.Strikes(ahead, free);
    }

    protected override void EachFrame()
    {
        var steering = _steering?.Direction ?? default;
        if (_hand.HasPointed(steering))
            (_hasPointed, _held) = (true, FindHeld());
        _tap.Follow(steering, _isCharging);
        var wasCharging = _isCharging;
        _isCharging = _charge is { Progress.Value: > 0 };
        _isLetGo = _isCharging && _button is { ChargeControllerState: false };
        var isSettled = _isLetGo && wasCharging && !IsLost;
        if (!isSettled)
            _pointed = PointedWay;
        if (_isCharging && !isSettled && (!wasCharging || Clock.Time >= _next || _tap.Way != default))
        {
            _next = Clock.Time + Interval;
            _isByMouse = Input.SecondaryHeld || (wasCharging && _isByMouse);
            var before = _line.Target;
            LookAround();
            Choose(wasCharging);
            _hasPointed = false;
            if (_line.Target is { } target && (target != before || !wasCharging))
                _walk = ShotForecast.VelocityOf(target);
        }

        _turns = false;
        var isLeaving = _charge is { IsChargeAttackRequested: true };
        if (isLeaving && wasCharging && !_isCharging && _charge is { IsFull: true })
            Practise();
        if (isLeaving && HasFallen && !IsFirm)
        {
            LookAround();
            ChooseAnew();
            _shown = FindWay() ?? _shown;
        }

        if (!isLeaving)
            _shown = !_isCharging ? null : _isByMouse ? HelpMouse(FindWay(), wasCharging) : FindWay() is { } way ? TurnTo(way) : null;
        _eyes?.Aimed = _isCharging || isLeaving ? Target : Pointed;
    }

    /// <summary>From the hero to where the shot will meet whom or what it is meant for.</summary>
    private Vector3? FindWay()
    {
        if (Thing is { } thing)
            _meant = (thing.Object.Position - Controller.Object.Position) with { Y = 0 };
        if (_thing is not null)
            return _meant;
        if (Target is not { } target)
            return _line.Target is not null ? _meant : null;
        _walk = Vector3.Lerp(_walk, ShotForecast.VelocityOf(target), Math.Min(Calm * Clock.Delta, 1));
        var way = _forecast.WayTo(target, ShotForecast.IsFlung(target) ? ShotForecast.PaceOf(target) : _walk);
        return _meant = way + ShotForecast.Aside(target, way, _line.Aside);
    }

    private Vector3 TurnTo(Vector3 way)
    {
        if (_shown is not { } shown)
            return way;
        var most = Swing * Clock.Delta;
        _turns = Turn.Angle(shown, way) > most;
        return Vector3.Transform(Vector3.UnitZ, Turn.Towards(Turn.Along(shown), Turn.Along(way), most)) * way.Length();
    }

    /// <summary>The line lies where he points, but for a few degrees. Only who points at a body itself strikes it in any case.</summary>
    private Vector3 HelpMouse(Vector3? meant, bool wasCharging)
    {
        var (pointed, help) = (_pointed, 0f);
        if (meant is { } way)
        {
            var aside = float.RadiansToDegrees(MathF.Atan2(Vector3.Cross(pointed, way).Y, Vector3.Dot(pointed, way)));
            var radius = Thing is null ? Target?.HitableRadius ?? 0 : UnderTheMouse;
            var body = _isUnderMouse ? radius * Core : radius + Graze;
            var missed = MathF.Abs(aside) - float.RadiansToDegrees(MathF.Asin(Math.Min(body / way.Length(), 1)));
            if (_isUnderMouse || missed < Help)
                help = Math.Clamp(aside, -Math.Max(missed, Help), Math.Max(missed, Help));
            pointed = Turn.Unit(pointed) * way.Length();
        }

        _help = wasCharging ? _help + Math.Clamp(help - _help, -HelpPace * Clock.Delta, HelpPace * Clock.Delta) : help;
        return Vector3.Transform(pointed, Turn.ByYaw(_help));
    }

    /// <summary>
    /// What his mouse lies on comes first as he begins and whenever he moves it, and whoever appears there: one who only walks under it is not meant. So does
    /// whoever the pad's stick points at.
    /// </summary>
    private void Choose(bool hasBegun)
    {
        var points = _hand.Points && (_isByMouse || _hasPointed || !hasBegun);
        var chosen = !_isByMouse && _stick is { Prey: { } prey } stick && (stick.IsHeld || !hasBegun) ? prey
            : _tap.Way != default && !_isByMouse ? NextOn(_tap.Way)
            : !points ? null : _isByMouse ? FindPointed(UnderPointer.Whole) : Pointed ?? (_held = FindHeld());
        var thing = chosen is null && points ? FindThing() : null;
        chosen ??= thing is null && _hand.Points && FindPointed(WithStars) is { } one && (points || !_before.Contains(one)) ? one : null;
        _isUnderMouse = points && (chosen is not null || thing is not null);
        if (chosen is not null || thing is not null)
        {
            Teach(hasPicked: (hasBegun && chosen != Target) || (chosen is not null && chosen == Pointed));
            (_isChosen, _thing, _line) = (true, thing, chosen is null ? default : _forecast.LineTo(chosen));
            return;
        }

        Teach(hasPicked: false);
        if (_isByMouse)
            (_thing, _line) = (null, _forecast.Best(PointedWay, BesideMouse, Target, UnderTheMouse));
        else if (!hasBegun || !StaysWithTarget())
            ChooseAnew();
    }

    private void ChooseAnew() => (_isChosen, _thing, _line) = (false, null, _forecast.Begin(_eyes?.Reach ?? 0, Controller.Object.Forward, Target));

    private bool StaysWithTarget()
    {
        if (Target is not { } target)
            return Thing is not null;
        if (!_isChosen && _forecast.Yields(target))
            return false;
        var line = _forecast.LineTo(target, _line.Aside);
        if (line.Worth > 0)
            _seenAt = Clock.Time;
        if (line.Worth > 0 || _isChosen)
            _line = line;
        return line.Worth > 0 || _isChosen || (!_isLetGo && Clock.Time < _seenAt + Patience);
    }

    private Character? FindPointed(float part) => UnderPointer.Creature(_hand.Place, _around, part);

    /// <summary>Whoever is under the mouse, or else the nearest beside it whom a shot can strike, unless it lies on some thing.</summary>
    private Character? FindHeld()
    {
        if (_eyes is not { RoundIsActive: true } || Camera.Main is not { } camera)
            return null;
        if (UnderPointer.Creature(_hand.Place, Everybody.Here, UnderPointer.Whole) is { } body)
            return body;
        var (nearest, least) = (default(Character), Roughly);
        foreach (var one in Everybody.Here)
            if (one is EnemyCharacter { IsAlive: true } && one.HitableTransform.Position is var middle
                && camera.FloorAt(_hand.Place, middle.Y) is { } place && Vector3.Distance(place, middle) - one.HitableRadius is var beside && beside < least
                && !_sight.StopsChargedShots(middle))
                (nearest, least) = (one, beside);
        return nearest is null || FindThing() is not null ? null : nearest;
    }

    private static bool IsTarget(MapObject? thing) => thing is IHitable target && target.CanBeHit(null);

    private MapObject? FindThing()
    {
        Physics.Overlap(Controller.Object.Position + PointedWay, UnderTheMouse, Layers.All, _things);
        foreach (var collider in _things)
            if (collider.Object.Get<MapObject>() is { } thing && IsTarget(thing) && !_sight.StopsShots(thing.Object.Position))
                return thing;
        return null;
    }

    private void LookAround()
    {
        (_around, _before) = (_before, _around);
        _around.Clear();
        if (_eyes is { RoundIsActive: true } eyes)
            eyes.FindEnemiesInArea(_around, Controller.Object.Position, Vector3.UnitZ, Farthest, 360);
        _forecast.Look(_around);
    }

    /// <summary>Whoever has somebody to choose is told how while he charges, until he has done it.</summary>
    private void Teach(bool hasPicked)
    {
        if (_hasPicked || _isByMouse || RunScreens.Get<CaptionController>() is not { } captions)
            return;
        _hasPicked = hasPicked || IsPractised;
        if (hasPicked)
            captions.TakeBack(HowToAim);
        else if (!_hasPicked && _forecast.HasChoice && _charge is { Whirls: false })
            captions.Tell(HowToAim, CaptionWeight.Advice);
    }

    /// <summary>A full charge has been let go: nothing more is said about that one.</summary>
    private static void Practise()
    {
        GuaranteedRandom.Teach(Shots);
        RunScreens.Get<CaptionController>()?.TakeBack(HowToAim);
    }

    /// <summary>Whoever stands there seen from the hero; if that is the one who is meant already, or nobody, the nearest one on that side of him.</summary>
    private Character? NextOn(Vector3 side)
    {
        var here = Controller.Object.Position;
        var there = Target?.Object.Position ?? here;
        var next = Target is null || Turn.Angle(side, there - here) > Sideways / 2 ? NearestOn(side, here, Sideways / 2) : null;
        return next ?? NearestOn(side, there, Sideways);
    }

    private Character? NearestOn(Vector3 side, Vector3 from, float degrees)
    {
        var (nearest, least) = (default(Character), float.MaxValue);
        foreach (var one in _around)
            if ((one.Object.Position - from) with { Y = 0 } is var way && way.Length() < least && one != Target && one.IsAlive
                && Turn.Angle(side, way) <= degrees && _forecast.IsInTheOpen(one))
                (nearest, least) = (one, way.Length());
        return nearest;
    }
}
