using Quendal.Characters;
using Quendal.Dungeon;

namespace Playing;

/// <summary>Counts the living creatures, frame by frame, and sees how they come. Pocketers don't fight, and a room without creatures is no fight.</summary>
internal sealed class Crowd
{
    /// <summary>Whoever comes within so many seconds of another has come with him.</summary>
    private const float Together = 1.2f;

    /// <summary>Metres to both sides of a shot at which it still strikes somebody.</summary>
    private const float Lane = 0.9f;

    /// <summary>Metres from the hero to the nearest creature where a fight is close.</summary>
    private const float Close = 3;

    /// <summary>More than so many creatures within so many metres of the hero are a knot.</summary>
    private const int Few = 2;
    private const float ArmsLength = 2;

    private readonly List<EnemyCharacter> _all = [], _pack = [];
    private readonly HashSet<EnemyCharacter> _met = [], _striking = [], _acted = [];
    private readonly List<float> _apart = [], _inLane = [], _quarters = [];
    private readonly List<Silhouette> _picture = [];
    private float _sum, _seconds, _cameAt, _hidden, _covered, _close, _heroHidden, _heroCovered;
    private float _fight, _heroLost, _merged, _knotted, _heaped;
    private int _blows;

    public float Average => _seconds > 0 ? _sum / _seconds : 0;

    public int Most { get; private set; }

    /// <summary>Seconds in which creatures were awake, and none of them in the hero's reach.</summary>
    public float Idle { get; private set; }

    /// <summary>Metres between those who come together, on average.</summary>
    public float Apart => _apart.DefaultIfEmpty().Average();

    /// <summary>From how many quarters, as the hero sees it, those come who come together.</summary>
    public float Quarters => _quarters.DefaultIfEmpty().Average();

    /// <summary>The share of those around the hero, where there are four or more, who stand in one lane for a charged shot.</summary>
    public float InLane => _inLane.DefaultIfEmpty().Average();

    /// <summary>The share of their time in which others, or the hero, cover more than half of a creature on the picture.</summary>
    public float Hidden => _sum > 0 ? _hidden / _sum : 0;

    /// <summary>How much of a creature others cover, on average.</summary>
    public float Covered => _sum > 0 ? _covered / _sum : 0;

    /// <summary>The same of the hero in a close fight: how long he is half hidden, and how much of him others cover.</summary>
    public (float Hidden, float Covered) OfHero => _close > 0 ? (_heroHidden / _close, _heroCovered / _close) : default;

    /// <summary>
    /// The shares of the time of fights in which a body covers more than a third of the hero, one creature more than half of another one, more than two
    /// creatures stand at arm's length from him, and three or more stand in one heap.
    /// </summary>
    public (float HeroLost, float Merged, float Knotted, float Heaped) Unclear =>
        _fight > 0 ? (_heroLost / _fight, _merged / _fight, _knotted / _fight, _heaped / _fight) : default;

    /// <summary>How many blows and shots he has to answer in a minute.</summary>
    public float Blows => _fight > 0 ? 60 * _blows / _fight : 0;

    /// <summary>How many ordinary creatures came to him, and how many of them struck, threw or leapt before they fell.</summary>
    public (int Acted, int Came) Turns => (_acted.Count, _met.Count(IsOrdinary));

    public void Count()
    {
        World.FindAll(_all);
        _all.RemoveAll(static creature => creature is not { IsAlive: true, IsTreasureGoblin: false });
        Most = Math.Max(Most, _all.Count);
        _sum += _all.Count * Clock.Delta;
        _seconds += _all.Count > 0 ? Clock.Delta : 0;
        if (!MapEventsModule.IsRoomPrepared || World.First<PlayerCharacter>() is not { IsAlive: true } hero)
            return;
        _acted.UnionWith(_all.Where(static one => IsOrdinary(one) && one.Controller.GetModule<FirstTurnModule>() is { HasActed: true }));
        Look(hero);
        var here = hero.Object.Position;
        var reach = hero.Controller.GetModule<BaseEnemyModule>()!.Reach;
        var near = _all.FindAll(one => Vector3.Distance(one.Object.Position, here) < reach);
        if (near.Count == 0 && _all.Exists(static one => one.Controller.GetModule<RestModule>() is not { Dozes: true }))
            Idle += Clock.Delta;
        if (near.Count > 3)
            _inLane.Add(near.Max(one => near.Count(other => IsInLane(one.Object.Position - here, other.Object.Position - here))) / (float)near.Count);
        Meet(here);
    }

    private void Look(PlayerCharacter hero)
    {
        _picture.Clear();
        _picture.AddRange(_all.Select(Silhouette.Of));
        _picture.Add(Silhouette.Of(hero));
        for (var i = 0; i < _all.Count; i++)
        {
            var covered = _picture[i].HiddenBy(_picture);
            _covered += covered * Clock.Delta;
            _hidden += covered > 0.5f ? Clock.Delta : 0;
        }

        var ofHero = _picture[^1].HiddenBy(_picture);
        CountUnclear(hero.Object.Position, ofHero);
        if (!_all.Exists(one => Vector3.Distance(one.Object.Position, hero.Object.Position) < Close))
            return;
        _close += Clock.Delta;
        _heroCovered += ofHero * Clock.Delta;
        _heroHidden += ofHero > 0.5f ? Clock.Delta : 0;
    }

    private void CountUnclear(Vector3 hero, float ofHero)
    {
        if (!_all.Exists(static one => one.Controller.GetModule<RestModule>() is not { Dozes: true }))
            return;
        _fight += Clock.Delta;
        _heroLost += ofHero > 1 / 3f ? Clock.Delta : 0;
        var creatures = _picture.SkipLast(1).ToList();
        _merged += creatures.Exists(one => creatures.Exists(other => one.HiddenBy([other]) > 0.5f)) ? Clock.Delta : 0;
        _knotted += _all.Count(one => Vector3.Distance(one.Object.Position, hero) < ArmsLength) > Few ? Clock.Delta : 0;
        _heaped += IsHeap() ? Clock.Delta : 0;
        foreach (var one in _all)
            if (!one.Controller.Modules.Any(static module => module is WeaponCombatModule { IsAttacking: true }))
                _striking.Remove(one);
            else if (_striking.Add(one))
                _blows++;
    }

    /// <summary>Whether three or more hang together on the picture, each before or behind the next. Nobody could tell who is about to strike.</summary>
    private bool IsHeap()
    {
        for (var i = 0; i < _picture.Count; i++)
            if (_picture.Where((other, j) => j != i && _picture[i].Touches(other)).Skip(1).Any())
                return true;
        return false;
    }

    /// <summary>Whose only deed is its end had it in any case.</summary>
    private static bool IsOrdinary(EnemyCharacter one) => one.Quality < CreatureQuality.Elite && one.ID != Creatures.PowderKeg;

    private static bool IsInLane(Vector3 aim, Vector3 other)
    {
        var way = Turn.Unit(aim);
        var along = Vector3.Dot(other, way);
        return along > 0 && (other - along * way).Length() < Lane;
    }

    private void Meet(Vector3 hero)
    {
        foreach (var one in _all)
            if (_met.Add(one))
            {
                _pack.Add(one);
                _cameAt = Clock.Time;
            }

        if (_pack.Count == 0 || Clock.Time - _cameAt < Together)
            return;
        var places = _pack.FindAll(static one => one.Exists()).ConvertAll(static one => one.Object.Position);
        _pack.Clear();
        if (places.Count < 3)
            return;
        _apart.Add(places.SelectMany((one, i) => places.Take(i).Select(other => Vector3.Distance(one, other))).Average());
        _quarters.Add(places.Select(one => (one.X - hero.X > one.Z - hero.Z, one.X - hero.X > hero.Z - one.Z)).Distinct().Count());
    }

    public override string ToString() =>
        $"{Apart:0.0} m apart from {Quarters:0.0} sides, {InLane:0%} in one lane, {Hidden:0.0%} hidden and {Covered:0.0%} covered, " +
        $"of the hero {OfHero.Hidden:0.0%} and {OfHero.Covered:0.0%}, {Idle:0} s out of reach, " +
        $"unclear: hero {Unclear.HeroLost:0.0%}, creatures {Unclear.Merged:0.0%}, knot {Unclear.Knotted:0.0%}, " +
        $"heap {Unclear.Heaped:0.0%}, {Blows:0} blows a minute, {Turns.Acted} of {Turns.Came} had a turn";
}
