using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Characters;

/// <summary>
/// Chooses, while the hero charges, where his shot will go, and meets whoever walks. A shot charged with the mouse flies where that points, and is helped by
/// no more than a few degrees to whoever is under it or right beside its line. By keys and pads it begins with a tough one in reach, or else with the line
/// near him that does the most harm, and stays with the one whom it is meant for until he falls or hides for good, whoever else comes to bite him and wherever
/// the hero walks. Only a tapped way turns it, to the next one on that side, or somebody who attacks, away from one who sleeps or stands behind a railing. What
/// it shows as he lets go is settled; but no such shot is wasted on somebody who has fallen, or on a stone that he has gone behind, while another one stands in
/// the open.
/// </summary>
internal sealed class ChargeAimModule : BaseModule
{
    /// <summary>How far a charged shot is aimed, and how far its line is shown, in metres.</summary>
    public const float Farthest = 20, Near = 12;

    private const float Interval = 0.1f;

    /// <summary>
    /// A mouse that has not been moved for so many seconds before the charge, nor since, is forgotten while somebody presses him, or if it lies on nobody.
    /// </summary>
    private const float AtRest = 1;

    /// <summary>How much of a body counts under the mouse, from its middle: the stars over a boss belong to him, too.</summary>
    private const float WithStars = 1.6f;

    /// <summary>How near to the point on the floor the edge of a thing or a creature must be that he points at, in metres.</summary>
    private const float UnderTheMouse = 0.5f;

    /// <summary>Degrees to either side of the chosen line in which it follows those it is meant for.</summary>
    private const float Bunch = 20;

    /// <summary>From that share of a charge on the mouse keeps its say.</summary>
    private const float Settled = 0.6f;

    /// <summary>Whoever has let go so many full charges needs no lesson in it.</summary>
    private const int Practice = 12;

    private const string Shots = "charged shots", HowToAim = "combat/tap_to_aim";

    /// <summary>Seconds for which it waits for somebody who has gone behind a stone, or has raised his shield.</summary>
    private const float Patience = 0.7f;

    /// <summary>So near to its goal a shot strikes it.</summary>
    private const float Body = 0.6f;

    /// <summary>So many times as much the line is worth to the one it is meant for: it stays with him.</summary>
    private const float Faithful = 100;

    /// <summary>How quickly the line follows whoever walks another way: not each of his steps.</summary>
    private const float Calm = 12;

    /// <summary>Degrees a second: one sees it turn to somebody else.</summary>
    private const float Swing = 720;

    /// <summary>The most degrees by which the line leaves the mouse for somebody's sake, and how many a second.</summary>
    private const float Help = 6, HelpPace = 45;

    /// <summary>
    /// How near to the edge of a body a shot still strikes it, in metres; and how far from its middle, as a share of its radius, the line leads to one that he
    /// points at: it is struck even if it takes half a step.
    /// </summary>
    private const float Graze = 0.2f, Core = 0.4f;

    /// <summary>Degrees beside the way that he taps in which the next one may stand, seen from the one who was meant; half of them from himself.</summary>
    private const float Sideways = 65;

    /// <summary>
    /// Degrees to either side of the last line, or of the mouse, in which the next target is found, the first that hold one. A mouse is exact: who aims ahead
    /// of a runner must not be drawn back to it.
    /// </summary>
    private static readonly float[] AsideOfLine = [25, 50], AsideOfMouse = [8, 25, 60];

    internal required LineOfSight _sight;

    private readonly List<Character> _around = [];
    private readonly List<Collider> _things = [];
    private readonly AimingHand _hand = new();
    private readonly TappedWay _tap = new();
    private ShotForecast _forecast = null!;
    private BaseEnemyModule? _eyes;
    private ChargeAttackModule? _charge;
    private DirectionMovementInputModule? _steering;
    private ShotLine _line;
    private Vector3 _walk, _ahead, _meant, _pointed;
    private Vector3? _shown;
    private MapObject? _thing;
    private ChargeControllerModule? _button;
    private Character? _tapped;
    private bool _isLetGo, _turns, _hasPicked;
    private bool _isMouseForgotten, _isCharging, _isAsked, _isByMouse, _isUnderMouse;
    private float _next, _began, _help, _seenAt;

    /// <summary>Null when there is nobody to shoot at. Somebody behind a wall is chosen only if all are.</summary>
    public Character? Target => Thing is null && _line.Target.OrNull() is { IsAlive: true } target ? target : null;

    /// <summary>
    /// Where the line leads that is shown, and the shot with it; null when there is nothing to shoot at. A shot that is about to leave keeps the way it was
    /// shown.
    /// </summary>
    public Vector3? Goal => Controller.Object.Position + _shown;

    /// <summary>Where he points with the mouse, seen from the hero; zero for whoever aims by his steps.</summary>
    public Vector3 PointedWay => _hand.Points ? _hand.WayFrom(Controller.Object.Position) : default;

    /// <summary>The line is still on its way to those whom the shot is meant for: if he lets go now, it leaves once it is there.</summary>
    public bool TurnsBack => _isCharging && !_isByMouse && (_turns || IsLost);

    /// <summary>
    /// If something stops the line, it stays so: he points there himself, or nobody can be struck. Else it turns in a moment to somebody in the open.
    /// </summary>
    public bool IsFirm => _isByMouse || _line.Worth <= 0;

    /// <summary>The line still leads to whoever has just fallen, or has gone behind a stone.</summary>
    private bool IsLost => !IsFirm && (HasFallen || (_shown is { } way && IsStopped(way, out _)));

    private bool HasFallen => _thing is null && _line.Target is not null && Target is null;

    /// <summary>He points with the mouse, and means it.</summary>
    private bool Points => _hand.Points && !_isMouseForgotten;

    private bool IsSettled => _charge is { Progress.Value: >= Settled } or { IsChargeAttackRequested: true };

    /// <summary>A barrel or a crate under his mouse, which comes before everybody.</summary>
    private MapObject? Thing => IsTarget(_thing.OrNull()) ? _thing : null;

    public override void Initialize()
    {
        base.Initialize();
        _eyes = Controller.GetModule<BaseEnemyModule>();
        _charge = Controller.GetModule<ChargeAttackModule>();
        _button = Controller.GetModule<ChargeControllerModule>();
        _steering = Controller.GetModule<DirectionMovementInputModule>();
        _forecast = new ShotForecast(
            Controller.Object, _sight, Controller.GetModule<PlayerChargeRangedWeaponCombatModule>(), Controller.GetModule<SparksModule>());
    }

    /// <summary>How many metres the shot flies that way before it is spent on those it strikes.</summary>
    public float Flight(Vector3 ahead, out bool comesBack) => _forecast.Flight(ahead, out comesBack);

    /// <summary>Whether a shot that way ends at something before it strikes anybody.</summary>
    /// <param name="free">Metres up to there.</param>
    public bool IsStopped(Vector3 way, out float free)
    {
        var ahead = Turn.Unit(way);
        free = _sight.FreeWay(ahead, Near);
        return free < Math.Min(way.Length(), Near) - Body && !_forecast.Strikes(ahead, free);
    }

    protected override void EachFrame()
    {
        var steering = _steering?.Direction ?? default;
        _isAsked |= _hand.HasTurned(steering);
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
            LookAround();
            _began = wasCharging ? _began : Clock.Time;
            _isMouseForgotten = !_isByMouse && _hand.HasRestedSince(_began - AtRest)
                && ((_isMouseForgotten && wasCharging)
                    || (!IsSettled && (_forecast.IsPressed || UnderPointer.Creature(_hand.Place, _around, WithStars) is null)));

            // whoever walks under a mouse at rest is not meant
            var rests = wasCharging && !_isByMouse && !_isAsked && Target is not null;
            var (pointed, before) = (FindPointed(UnderPointer.Whole), _line.Target);
            pointed = rests && pointed != before ? null : pointed;
            _thing = pointed is null && !rests ? FindThing() : null;
            pointed ??= rests ? null : FindPointed(WithStars);
            if (!_isByMouse && pointed is not null && !_forecast.Reaches(pointed))
                pointed = null;
            _isUnderMouse = pointed is not null || _thing is not null;
            _line = pointed is not null ? new ShotLine(pointed, 0, 1) : Choose(wasCharging);
            _isAsked = false;
            Teach(hasPicked: wasCharging && ((_isUnderMouse && _line.Target != before) || _tapped is not null));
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
            _line = Choose(hasChosen: true);
            _shown = FindWay() ?? _shown;
        }

        if (!isLeaving)
            _shown = !_isCharging ? null : _isByMouse ? HelpMouse(FindWay(), wasCharging) : FindWay() is { } way ? TurnTo(way) : null;
        _eyes?.Aimed = _isCharging || isLeaving ? Target : null;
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

    private Character? FindPointed(float part) => Points ? UnderPointer.Creature(_hand.Place, _around, part) : null;

    private static bool IsTarget(MapObject? thing) => thing is IHitable target && target.CanBeHit(null);

    private MapObject? FindThing()
    {
        if (!Points)
            return null;
        Physics.Overlap(Controller.Object.Position + PointedWay, UnderTheMouse, Layers.All, _things);
        foreach (var collider in _things)
            if (collider.Object.Get<MapObject>() is { } thing && IsTarget(thing) && !_sight.StopsShots(thing.Object.Position))
                return thing;
        return null;
    }

    private void LookAround()
    {
        _around.Clear();
        if (_eyes is { RoundIsActive: true } eyes)
            eyes.FindEnemiesInArea(_around, Controller.Object.Position, Vector3.UnitZ, Farthest, 360);
        _forecast.Look(_around);
    }

    private ShotLine Choose(bool hasChosen)
    {
        if (_isByMouse)
            return _forecast.Best(PointedWay, AsideOfMouse[0], Target, UnderTheMouse);
        var line = Points ? ChooseByMouse(hasChosen) : ChooseBySteps(hasChosen);
        return line.Target is null ? new ShotLine(_forecast.Nearest(), 0, 0) : line;
    }

    /// <summary>He charges by key and points with the mouse.</summary>
    private ShotLine ChooseByMouse(bool hasChosen)
    {
        if (hasChosen && !_isAsked && Kept() is { Worth: > 0 } kept)
            return kept;
        foreach (var degrees in AsideOfMouse)
            if (_forecast.Best(PointedWay, degrees, Target) is { Worth: > 0 } found)
                return found;
        return BestOfAll();
    }

    /// <summary>It stays with the one it was meant for, and then goes to a tough one or to whoever was beside him.</summary>
    private ShotLine ChooseBySteps(bool hasChosen)
    {
        if (!hasChosen || _line.Target is not { } target)
            return BestOfAll();
        if (_tap.Way != default && NextOn(_tap.Way) is { Worth: > 0 } next)
        {
            _tapped = next.Target;
            return next;
        }

        if (target != _tapped && _forecast.Yields(target))
            return BestOfAll();
        var line = Kept();
        if (line.Worth > 0 && line.Target == target)
            return line;
        return _forecast.ToTough(_eyes?.Reach ?? 0) is { Worth: > 0 } tough ? tough : line.Worth > 0 ? line : Beside();
    }

    /// <summary>Whoever has somebody to choose is told how while he charges, until he has done it.</summary>
    private void Teach(bool hasPicked)
    {
        if (_hasPicked || _isByMouse || RunScreens.Get<CaptionController>() is not { } captions)
            return;
        _hasPicked = hasPicked || GuaranteedRandom.TimesTaught(Shots) >= Practice;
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
    private ShotLine NextOn(Vector3 side)
    {
        var here = Controller.Object.Position;
        var there = Target?.Object.Position ?? here;
        var next = Target is null || Turn.Angle(side, there - here) > Sideways / 2 ? NearestOn(side, here, Sideways / 2) : null;
        next ??= NearestOn(side, there, Sideways);
        return next is null ? default : _forecast.Best(next.Object.Position - here, Bunch, next, custom: Faithful);
    }

    /// <summary>A captain on that side whom others cover says so: nobody thinks that the tap was not heard.</summary>
    private Character? NearestOn(Vector3 side, Vector3 from, float degrees)
    {
        var (nearest, least) = (default(Character), float.MaxValue);
        foreach (var one in _around)
        {
            var way = (one.Object.Position - from) with { Y = 0 };
            if (one == Target || Turn.Angle(side, way) > degrees)
                continue;
            if (!_forecast.Reaches(one))
                one.Controller.GetModule<CrownModule>()?.TellCover();
            else if (way.Length() < least)
                (nearest, least) = (one, way.Length());
        }

        return nearest;
    }

    /// <summary>Those he aimed at are dead, hidden or shielded: the nearest line that strikes somebody.</summary>
    private ShotLine Beside()
    {
        foreach (var degrees in AsideOfLine)
            if (_forecast.Best(_ahead, degrees, Target) is { Worth: > 0 } found)
                return found;
        return BestOfAll();
    }

    private ShotLine BestOfAll() => _forecast.Begin(_eyes?.Reach ?? 0, Controller.Object.Forward, Target);

    /// <summary>The best line through those that the last one was meant for, also for a moment in which nothing can strike them.</summary>
    private ShotLine Kept()
    {
        if (Target is { } target)
            _ahead = (target.Object.Position - Controller.Object.Position) with { Y = 0 };
        var kept = _forecast.Best(_ahead, Bunch, Target, custom: Faithful);
        if (kept.Target == Target && kept.Worth > 0)
            _seenAt = Clock.Time;
        var isHidden = Target is not null && kept.Target != Target;
        return isHidden && !_isLetGo && Clock.Time < _seenAt + Patience ? _line : kept;
    }
}
