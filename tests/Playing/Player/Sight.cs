using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Playing;

/// <summary>What a player sees of a fight, and where in it he would not like to stand.</summary>
internal sealed class Sight
{
    /// <summary>Seconds that he needs to notice a shot, a novice to notice a shot and a warning, and that he follows a flight ahead.</summary>
    private const float Notice = 0.25f, LateNotice = 0.3f, LateWarning = 0.4f, Foresight = 0.9f;

    /// <summary>Seconds that each warning takes of a novice's attention: of many at once he sees the last ones late.</summary>
    private const float Glance = 0.15f;

    /// <summary>Thinner lines only aim, in metres.</summary>
    private const float Beam = 0.6f;

    /// <summary>How near a shot may pass, and how fast he believes himself to be.</summary>
    private const float ShotWidth = 0.85f, Pace = 4.5f;

    /// <summary>Nearer than this a creature strikes, and a boss's whole fan of shots.</summary>
    private const float ArmsLength = 2.6f, BossLength = 5;

    /// <summary>A novice needs so many seconds to understand what clings to him.</summary>
    private const float Puzzled = 0.9f;

    private readonly List<(Vector2 Place, float Reach)> _blows = [];
    private readonly List<(Vector2 Place, Vector2 Speed, float Width)> _shots = [];
    private readonly List<BaseAreaTarget> _areas = [];
    private readonly List<ProjectileTarget> _lines = [];
    private readonly List<(ProjectileTarget Mark, Vector3 Middle, float Degrees)> _beams = [];
    private List<TrapMark> _traps = [];
    private Dictionary<ProjectileTarget, float> _yaws = [];
    private Dictionary<BaseProjectile, (Vector2 Place, double Since)> _flying = [];
    private Dictionary<object, double> _warnings = [];
    private double _looked, _attentive, _bidden;
    private BiddingAbility? _bidding;
    private int _timesBidden;
    private bool _misreads;
    private ClingingEffect? _clinging;
    private double _clingsSince;
    private Vector2 _caughtAt;
    private bool _isPuzzled;

    public bool IsNovice { get; set; }

    public List<EnemyCharacter> Creatures { get; private set; } = [];

    /// <summary>
    /// Who bids him to do something else than to step aside, once he has noticed. A novice needs longer, and takes it for something else at first: every second
    /// time, and more seldom the more often he has met it.
    /// </summary>
    public BiddingAbility? Bidding =>
        !_misreads && Clock.TotalTime - _bidden > (IsNovice ? LateWarning + Glance : Notice) ? _bidding : null;

    public void Look()
    {
        if (BiddingAbility.Now != _bidding)
        {
            (_bidding, _bidden) = (BiddingAbility.Now, Clock.TotalTime);
            if (_bidding is not null)
                _misreads = Misreads();
        }

        // one walk through the scene serves all questions: a walk for each took a fifth of a campaign's time
        var all = World.All<Component>().FindAll(
            thing => thing is EnemyCharacter or BaseProjectile or BaseAreaTarget or ProjectileTarget or TrapMark or ClingingEffect);
        Creatures = [.. all.OfType<EnemyCharacter>().Where(creature => creature.IsAlive)];
        _blows.Clear();
        foreach (var creature in Creatures)
            if (creature.Controller.GetModule<MeleeWeaponCombatModule>() is { IsAttacking: true } blade)
                _blows.Add((Flat(creature.Object.Position), blade.AttackRange + 0.4f));
        FollowShots(all.OfType<BaseProjectile>());
        _areas.Clear();
        _areas.AddRange(all.OfType<BaseAreaTarget>().Where(mark => mark is { IsShowed: true, IsHeros: false }));
        _lines.Clear();
        _lines.AddRange(all.OfType<ProjectileTarget>().Where(mark => mark.IsShowed));
        FollowBeams();
        _traps = [.. all.OfType<TrapMark>()];
        Feel(all.OfType<ClingingEffect>().FirstOrDefault(thing => thing is Chain { Held: not null } or Parcel { Carrier: PlayerCharacter, Since: < 0 }));
        if (IsNovice)
            OverlookNewWarnings();
    }

    /// <summary>How many stand too near, and how much.</summary>
    public float Crowd(Vector2 place) =>
        Creatures.Sum(creature => Math.Max(0, Room(creature) - Vector2.Distance(Flat(creature.Object.Position), place)));

    /// <summary>What is about to strike there, shots aside.</summary>
    public float Danger(Vector2 place)
    {
        var danger = 0f;
        foreach (var (from, reach) in _blows)
            if (Vector2.Distance(from, place) < reach)
                danger += 3;
        foreach (var mark in _areas)
            if (mark.Covers(Floor(place), 0.5f))
                danger += 5;
        foreach (var mark in _lines)
            if (mark.Covers(Floor(place), 0.6f))
                danger += 4;
        foreach (var (mark, middle, degrees) in _beams)
            if (mark.Covers(middle + Vector3.Transform(Floor(place) - middle, Turn.ByYaw(-degrees)), 0.6f))
                danger += 3;
        danger += Clinging(place);
        return IsTrapped(place) ? danger + 4 : danger;
    }

    /// <summary>
    /// What clings to him is no better one step aside: only where something stands between him and whoever holds him, or far away from that one, and with a
    /// parcel only beside a creature.
    /// </summary>
    private float Clinging(Vector2 place)
    {
        const float least = 2, farAway = 5, aside = 0.6f, height = 0.8f;
        if (_clinging is null || Creatures.Count == 0 || (IsNovice && (_isPuzzled || Clock.Time - _clingsSince < Puzzled)))
            return 0;
        if (_clinging is Parcel)
        {
            var missing = Creatures.Min(one => Vector2.Distance(Flat(one.Object.Position), place) - one.HitableRadius) - Parcel.Touch + aside;
            return missing <= 0 ? 0 : least + 2 * missing;
        }

        var from = ((Chain)_clinging).From with { Y = height };
        var way = Floor(place) with { Y = height } - from;
        var left = farAway - way.Length() + Vector2.Distance(Flat(from), _caughtAt);
        return left <= 0 || Physics.Ray(from, Vector3.Normalize(way), way.Length(), GameLayers.Walls, out _) ? 0 : least + 2 * left;
    }

    private bool Misreads() => IsNovice && Dice.Looks.Unit() < 1f / (2 + _timesBidden++);

    private void Feel(ClingingEffect? clinging)
    {
        if (clinging != _clinging && clinging is not null)
            (_clingsSince, _caughtAt, _isPuzzled) = (Clock.Time, Flat(World.First<PlayerCharacter>()!.Object.Position), Misreads());
        _clinging = clinging;
    }

    /// <summary>The danger from the shots that would meet him if he walked to the place now and stayed there.</summary>
    public float Shots(Vector2 here, Vector2 place)
    {
        const float moment = 0.04f, graze = 0.3f;
        var (danger, walk) = (0f, Math.Max(Vector2.Distance(here, place) / Pace, moment));
        foreach (var (from, speed, width) in _shots)
        {
            var nearest = width;
            for (var time = moment; time <= Foresight; time += moment)
                nearest = Math.Min(nearest, Vector2.Distance(from + speed * time, Vector2.Lerp(here, place, Math.Min(time / walk, 1))));
            var depth = Math.Min((width - nearest) / graze, 1);
            danger += 5 * depth * depth;
        }

        return danger;
    }

    /// <summary>Whether a trap warns of that place, or strikes it.</summary>
    public bool IsTrapped(Vector2 place) => _traps.Exists(mark => mark.Covers(Floor(place), 0.3f));

    public static Vector2 Flat(Vector3 point) => new(point.X, point.Z);

    private static Vector3 Floor(Vector2 place) => new(place.X, 0, place.Y);

    private float Room(EnemyCharacter creature) => creature.Boss && !IsNovice ? BossLength : ArmsLength;

    /// <summary>What turns is soon where it is not yet.</summary>
    private void FollowBeams()
    {
        var (before, passed) = (_yaws, (float)(Clock.Time - _looked));
        _yaws = [];
        _beams.Clear();
        foreach (var mark in _lines.Where(mark => mark._lineRenderer.Width > Beam))
        {
            var points = mark._lineRenderer.Points;
            var way = points[1] - points[0];
            var yaw = _yaws[mark] = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
            var turned = MathF.IEEERemainder(yaw - before.GetValueOrDefault(mark, yaw), 360);
            if (passed > 0 && Math.Abs(turned) is > 0.01f and < 10)
                foreach (var ahead in (ReadOnlySpan<float>)[0.3f, 0.6f, 0.9f])
                    _beams.Add((mark, points[0] with { Y = 0 }, turned / passed * ahead));
        }
    }

    private void OverlookNewWarnings()
    {
        _warnings = _areas.Cast<object>().Concat(_lines).Concat(_traps)
            .ToDictionary(mark => mark, mark => _warnings.TryGetValue(mark, out var at) ? at : Take());
        _areas.RemoveAll(IsNew);
        _lines.RemoveAll(IsNew);
        _traps.RemoveAll(IsNew);

        double Take() => (_attentive = Math.Max(Clock.Time, _attentive) + Glance) - Glance + LateWarning;

        bool IsNew(object mark) => Clock.Time < _warnings[mark];
    }

    /// <summary>He judges a shot by how it has just moved, and gives one that sways more room. What falls from above has its mark on the floor.</summary>
    private void FollowShots(IEnumerable<BaseProjectile> shots)
    {
        var (before, passed) = (_flying, (float)(Clock.Time - _looked));
        (_flying, _looked) = ([], Clock.Time);
        _shots.Clear();
        foreach (var shot in shots.Where(shot => shot is { Owner: not PlayerCharacter } and not LandingProjectile))
        {
            var place = Flat(shot.Object.Position);
            var (last, since) = before.GetValueOrDefault(shot, (place, Clock.Time));
            _flying[shot] = (place, since);
            if (place == last || Clock.Time - since + passed < (IsNovice ? LateNotice : Notice))
                continue;
            var (speed, ahead) = ((place - last) / passed, Flat(shot.Object.Forward));
            _shots.Add(shot is ZigZagProjectile ? (place, ahead * Vector2.Dot(speed, ahead), ShotWidth + 0.4f) : (place, speed, ShotWidth));
        }
    }
}
