using Quendal.Abilities;
using Quendal.Data;

namespace Quendal.Characters;

/// <summary>
/// Foresees what a charged shot will do: where everybody walks while it flies, whom a line through them strikes, and how much health it takes of each. A boss
/// counts before his servants.
/// </summary>
internal sealed class ShotForecast(SceneObject hero, LineOfSight sight, PlayerChargeRangedWeaponCombatModule? bow, SparksModule? sparks)
{
    /// <summary>So much more the line is worth that he sees already: it does not jump between equals.</summary>
    private const float Custom = 1.15f;

    /// <summary>Half the width in which a shot strikes for certain.</summary>
    private const float ShotRadius = 0.3f;

    /// <summary>Half the width of its light, in which it may strike as well, without sparks and for each of them.</summary>
    private const float Light = 0.375f, LightOfSpark = 0.1f;

    /// <summary>What of its worth whoever stands at <see cref="ChargeAimModule.Near"/> has lost: two close by come before three far off.</summary>
    private const float LostAfar = 0.5f;

    /// <summary>Nobody's way is foreseen for more seconds or metres. The shot leaves a moment after the button is let go.</summary>
    private const float MostAhead = 0.7f, Farthest = 3, Moment = 0.05f;

    /// <summary>Aimed at is the hind part of whoever walks, by that share of his radius: so he is struck as well if he stops.</summary>
    private const float Lag = 0.7f;

    /// <summary>Nobody walks faster, in metres a second.</summary>
    private const float Fastest = 6;

    /// <summary>The cosine of the way to the hero from which on somebody comes for him, and how far from it he certainly does not.</summary>
    private const float Coming = 0.85f, Doubt = 0.5f;

    /// <summary>So far before its middle a shot meets a body.</summary>
    private const float Skin = 0.6f;

    /// <summary>Metres from which on a creature presses the hero: one that only bites, and one that is about to strike.</summary>
    private const float Upon = 1.6f, Reach = 4.5f;

    /// <summary>Those so near to each other, in metres, are a heap. Each counts for a share more for every other one.</summary>
    private const float Heap = 2, ShareOfOther = 0.2f;

    /// <summary>What is left of the worth of whoever leaves the hero alone while somebody nearer does not.</summary>
    private const float Spared = 0.05f;

    /// <summary>Whoever walks up to the hero stops there.</summary>
    private const float Arm = 1;

    /// <summary>Whoever stands so many metres farther off than the nearest is still near the hero.</summary>
    private const float Span = 3;

    /// <summary>How many times as much a line to sleepers is worth whom the hero faces, and within how many degrees he does.</summary>
    private const float Faced = 1.5f, BeforeHim = 35;

    /// <summary>He comes before all others.</summary>
    private const int Boss = 4;

    /// <summary>Nearer than so many times its radius a body is struck in its middle only: at its edge one step would be enough to be missed.</summary>
    private const float Broad = 4;

    /// <summary>Also past the middle of a body a shot may strike, and one more behind it: so far aside, as a share of its radius.</summary>
    private static readonly float[] Asides = [0, -0.9f, 0.9f];

    private static readonly Predicate<Body> IsWorthIt = static body => body.Worth > 0, IsUnguarded = static body => !Immunity.ToAll(body.One);

    private readonly List<Body> _bodies = [];
    private float _strength, _light, _around, _attacked;
    private int _hits;

    /// <summary>Those around him that can be shot at, as they stand and walk now.</summary>
    public void Look(List<Character> around)
    {
        var lit = sparks?.Lit.Value ?? 0;
        (_strength, _hits, _light) = (bow?.Foresee(lit) ?? 1, bow?.MostHits(lit) ?? 1, Light + LightOfSpark * lit);
        _around = bow is { Kind: ChargedShotKind.Toll } ? PlayerChargeRangedWeaponCombatModule.TollRange - Skin : 0;
        _bodies.Clear();
        foreach (var one in around)
            if (one.IsAlive)
            {
                var (now, then) = (WayNow(one), WayTo(one, VelocityOf(one)));
                _bodies.Add(new Body(one, now, then, WorthOf(one, then)));
            }

        if (_hits == 1)
            CountHeaps();
        _bodies.Sort(static (one, other) => one.Then.LengthSquared().CompareTo(other.Then.LengthSquared()));
        _attacked = float.PositiveInfinity;
        foreach (var body in _bodies)
            if (body.Now.Length() < _attacked && Attacks(body.One) && IsInSight(body))
                _attacked = body.Now.Length();
        for (var i = 0; i < _bodies.Count; i++)
            if (Yields(_bodies[i].One))
                _bodies[i] = _bodies[i] with { Worth = _bodies[i].Worth * Spared };
    }

    /// <summary>He sleeps or stands behind a railing, and somebody nearer comes for the hero: any player would mean that one.</summary>
    public bool Yields(Character one) =>
        one is not EnemyCharacter { Boss: true } && WayNow(one).Length() > _attacked && !Attacks(one);

    /// <summary>None for whoever is flung: he is no longer on that way by then.</summary>
    public static Vector3 VelocityOf(Character one) => IsFlung(one) ? default : PaceOf(one);

    /// <summary>Also of whoever is flung: a line that goes with him has to lead ahead of him.</summary>
    public static Vector3 PaceOf(Character one) => one.Controller.GetModule<MovementModule>()?.Velocity ?? default;

    /// <summary>Whoever is thrown, leaps or rushes.</summary>
    public static bool IsFlung(Character one) => PaceOf(one).Length() > Fastest;

    /// <summary>From the hero to where a charged shot that is let go now will meet whoever walks like that.</summary>
    public Vector3 WayTo(Character one, Vector3 velocity) => WayTo(hero.Position, one, velocity, bow?.ProjectileSpeed ?? 0);

    /// <summary>The same for any shot from there that flies as fast.</summary>
    public static Vector3 WayTo(Vector3 from, Character one, Vector3 velocity, float speed)
    {
        var way = (one.Object.Position - from) with { Y = 0 };
        if (speed <= 0)
            return way;
        var (then, walk) = (way, velocity with { Y = 0 });

        // whoever comes for the hero, who now stands, walks along the line
        walk *= Math.Clamp((Coming + Vector3.Dot(Turn.Unit(walk), Turn.Unit(way))) / Doubt, 0, 1);
        for (var i = 0; i < 2; i++)
        {
            var walked = walk * Math.Min(Moment + then.Length() / speed, MostAhead);
            then = way + Turn.Unit(walked) * Math.Clamp(walked.Length() - Lag * one.HitableRadius, 0, Farthest);
        }

        return then.Length() < Arm || Vector3.Dot(then, way) <= 0 ? way : then;
    }

    /// <summary>
    /// The line that a charge begins with: to a tough one, or else the best one. If no shot hurts anybody, it leads to the nearest whom others do not guard.
    /// </summary>
    /// <param name="last">Whom the last one was meant for.</param>
    public ShotLine Begin(float reach, Vector3 facing, Character? last)
    {
        var line = ToTough(reach);
        if (line.Target is null)
            line = ToOthers(reach, facing, last);
        if (line.Target is null && _bodies.Count > 0)
            line = new ShotLine(_bodies[Math.Max(0, _bodies.FindIndex(IsUnguarded))].One, 0, 0);
        return line;
    }

    /// <summary>The line that does the most harm.</summary>
    /// <param name="way">Only at those who stand there now, give or take so many degrees.</param>
    /// <param name="current">Whom the line is meant for now.</param>
    /// <param name="beside">Or so near to the end of <paramref name="way"/>.</param>
    /// <param name="farthest">Nobody is meant who stands so many metres off.</param>
    public ShotLine Best(
        Vector3 way, float degrees, Character? current, float beside = float.NegativeInfinity, float farthest = float.PositiveInfinity)
    {
        var best = default(ShotLine);
        foreach (var body in _bodies)
        {
            if (body.Worth <= 0 || body.Now.Length() > farthest)
                continue;
            if (degrees < 180 && Turn.Angle(way, body.Now) >= degrees && (body.Now - way).Length() >= body.One.HitableRadius + beside)
                continue;
            foreach (var aside in Asides)
            {
                if (aside != 0 && body.Then.Length() < Broad * body.One.HitableRadius)
                    continue;
                var ahead = Turn.Unit(body.Then + Aside(body.One, body.Then, aside));
                var share = (body.One == current ? Custom : 1) * (aside == 0 ? Custom : 1);
                if (Worth(ahead, float.PositiveInfinity) * share <= best.Worth)
                    continue;

                // walls are looked for last, since that takes longest
                var free = sight.FreeWay(ahead, ChargeAimModule.Farthest) + Skin;
                if (Vector3.Dot(body.Then, ahead) <= free && Worth(ahead, free) * share is var worth && worth > best.Worth)
                    best = new ShotLine(body.One, aside, worth);
            }
        }

        return best;
    }

    /// <summary>To that very one. It is worth nothing if he is not hurt.</summary>
    /// <param name="aside">How far beside his middle it may pass, if he is not too near for that.</param>
    public ShotLine LineTo(Character one, float aside = 0)
    {
        var way = WayTo(one, VelocityOf(one));
        if (way.Length() < Broad * one.HitableRadius)
            aside = 0;
        var ahead = Turn.Unit(way + Aside(one, way, aside));
        var free = sight.FreeWay(ahead, ChargeAimModule.Farthest) + Skin;
        return new ShotLine(one, aside, Immunity.ToChargedShots(one, way) || way.Length() > free ? 0 : Worth(ahead, free));
    }

    /// <summary>Whether no wall stands between them.</summary>
    public bool IsInTheOpen(Character one)
    {
        var way = WayTo(one, VelocityOf(one));
        return way.Length() <= sight.FreeWay(Turn.Unit(way), ChargeAimModule.Farthest) + Skin;
    }

    /// <summary>Whether there are several whom a shot would hurt.</summary>
    public bool HasChoice => _bodies.FindIndex(IsWorthIt) is >= 0 and var first && _bodies.FindIndex(first + 1, IsWorthIt) > 0;

    public static Vector3 Aside(Character one, Vector3 way, float share) => Turn.Unit(new Vector3(way.Z, 0, -way.X)) * (one.HitableRadius * share);

    /// <summary>How many metres a shot flies that way up to the last one whom it strikes.</summary>
    /// <param name="comesBack">A mirror ends its way, and sends it to the hero.</param>
    public float Flight(Vector3 ahead, out bool comesBack)
    {
        var last = LastOn(ahead, float.PositiveInfinity);
        comesBack = last.One?.Controller.GetModule<ShotsTurnedBack>()?.SendsBack(ahead) == true;
        return last.One is null ? float.PositiveInfinity : Vector3.Dot(last.Then, ahead);
    }

    /// <summary>
    /// Whether it ends, up to there, at somebody whom it can't hurt, or in the shield of one who stands before its goal. A mirror does not stop it, but sends
    /// it back.
    /// </summary>
    public bool IsWasted(Vector3 way) => LastOn(Turn.Unit(way), way.Length() + Skin) is { One: { } last } body
        && (Immunity.ToChargedShots(last, way) || body.Then.Length() < way.Length() - Skin && Immunity.StopsChargedShots(last, way))
        && last.Controller.GetModule<ShotsTurnedBack>() is null;

    /// <summary>Whether it strikes somebody that way within so many metres.</summary>
    public bool Strikes(Vector3 ahead, float free) => Worth(ahead, free + Skin) > 0;

    /// <summary>
    /// To a boss, or to a tough one who is awake: in reach whoever stands before him, and as far as a line is seen if nobody does. First comes whom the player
    /// is told to strike, then the leader of the room, then the nearest.
    /// </summary>
    private ShotLine ToTough(float reach)
    {
        var (tough, most) = (default(ShotLine), 0);
        foreach (var body in _bodies)
            if (RankOf(body.One) is var rank && rank > most && (rank == Boss || body.Now.Length() <= (IsInSight(body) ? ChargeAimModule.Near : reach))
                && LineTo(body.One) is { Worth: > 0 } line)
                (tough, most) = (line, rank);
        return tough;
    }

    private static int RankOf(Character one) =>
        one is not EnemyCharacter creature || !IsTough(one) || Sleeps(one) ? 0 : creature.Boss ? Boss : IsOpen(one) ? 3 : creature.LeadsTheRoom ? 2 : 1;

    /// <summary>
    /// The best line near the hero, and never one across the room past somebody who stands close. Where all sleep those are meant whom he faces, unless the
    /// surprise strikes many more elsewhere.
    /// </summary>
    private ShotLine ToOthers(float reach, Vector3 facing, Character? last)
    {
        var (nearest, isAnyAsleep) = (default(Body), false);
        foreach (var body in _bodies)
        {
            if (!IsInSight(body))
                continue;
            if (Sleeps(body.One))
                isAnyAsleep = true;
            else if (nearest.One is null)
                nearest = body;
        }

        if (nearest.One is not null && (!isAnyAsleep || nearest.Now.Length() <= reach))
            return Best(default, 180, last, farthest: nearest.Now.Length() + Span);
        var (faced, most) = (isAnyAsleep ? Best(facing, BeforeHim, last) : default, Best(default, 180, last));
        return faced.Worth * Faced > most.Worth ? faced : most;
    }

    /// <summary>He is awake, and on his way to the hero or about to strike him.</summary>
    private bool Attacks(Character one) =>
        !Sleeps(one) && (Presses(one, WayNow(one).Length())
            || one is not EnemyCharacter creature || hero.Get<Character>() is not { } prey || creature.CanRunTo(prey));

    private Vector3 WayNow(Character one) => (one.Object.Position - hero.Position) with { Y = 0 };

    private static bool Sleeps(Character one) => one.Controller.GetModule<RestModule>() is { IsResting: true };

    /// <summary>A shot that ends in the first one is meant for the thick of them.</summary>
    private void CountHeaps()
    {
        for (var i = 0; i < _bodies.Count; i++)
        {
            var others = -1;
            foreach (var body in _bodies)
                others += Vector3.Distance(body.Now, _bodies[i].Now) < Heap ? 1 : 0;
            _bodies[i] = _bodies[i] with { Worth = _bodies[i].Worth * (1 + ShareOfOther * others) };
        }
    }

    /// <summary>
    /// A shot at his middle hurts him: neither a wall nor a shield stops it, and it is not spent on those before him, unless it strikes all around them.
    /// </summary>
    private bool IsInSight(Body one)
    {
        if (one.Worth <= 0)
            return false;
        var (ahead, hits) = (Turn.Unit(one.Then), 0);
        foreach (var body in _bodies)
        {
            if (!IsMet(body, ahead))
                continue;
            if (Immunity.StopsChargedShots(body.One, ahead))
                return false;
            if (body.One == one.One)
                return one.Then.Length() <= sight.FreeWay(ahead, ChargeAimModule.Farthest) + Skin;
            if (++hits == _hits)
                return Vector3.Distance(body.Then, one.Then) < _around;
        }

        return false;
    }

    /// <summary>Whom a charged shot is worth most at. Some send it back.</summary>
    private static bool IsTough(Character one) => one is EnemyCharacter { Quality: >= CreatureQuality.Elite, IsTreasureGoblin: false }
        && one.Controller.GetModule<ShotsTurnedBack>() is null;

    /// <summary>The last one whom it strikes that way within so many metres.</summary>
    private Body LastOn(Vector3 ahead, float free)
    {
        var (last, hits) = (default(Body), 0);
        foreach (var body in _bodies)
        {
            if (!IsOn(body, ahead, _light) || Vector3.Dot(body.Then, ahead) > free)
                continue;
            last = body;
            if (++hits == _hits || Immunity.StopsChargedShots(body.One, ahead))
                break;
        }

        return last;
    }

    private float Worth(Vector3 ahead, float free)
    {
        var (worth, hits) = (0f, 0);
        foreach (var body in _bodies)
        {
            if (!IsMet(body, ahead) || Vector3.Dot(body.Then, ahead) > free)
                continue;
            if (Immunity.StopsChargedShots(body.One, ahead))
                break;
            worth += body.Worth;
            if (++hits == _hits)
                break;
        }

        return worth;
    }

    /// <summary>A shield ends it also at the edge of its light.</summary>
    private bool IsMet(Body body, Vector3 ahead) => IsOn(body, ahead, Immunity.StopsChargedShots(body.One, ahead) ? _light : ShotRadius);

    private static bool IsOn(Body body, Vector3 ahead, float radius) => IsOn(body.One, body.Then, ahead, radius);

    /// <summary>Whether a shot of that radius that flies ahead meets whoever stands there, seen from the hero.</summary>
    public static bool IsOn(Character one, Vector3 there, Vector3 ahead, float radius)
    {
        var along = Vector3.Dot(there, ahead);
        return along > 0 && (there - ahead * along).Length() < one.HitableRadius + radius;
    }

    private static bool Presses(Character one, float distance) =>
        distance < Upon || (distance < Reach && one.Controller.GetModule<ReactionModule>() is { WindsUp: true });

    /// <summary>
    /// Whoever is dizzy, winds up for a blow or has let his shield hang waits for the shot. So does one at whom plain shots do little, or who keeps away and
    /// calls others: the player is told to strike him.
    /// </summary>
    private static bool IsOpen(Character one) => DazeModule.SeesStars(one) || one.Controller.GetModule<RunawayModule>() is { Calls: true }
        || one.Controller.GetModule<CrownModule>() is { NeedsCharge: true }
        || one.Controller.GetModule<GuardModule>() is { IsOpen: true } || one.Controller.GetModule<FinaleModule>() is { IsOpen: true };

    /// <summary>
    /// It is worth the health that it takes, and nothing beyond the last of it. One that presses him counts for more, but not for more than two others.
    /// </summary>
    private float WorthOf(Character one, Vector3 way)
    {
        const float boss = 8, elite = 1.25f, urgent = 1.5f, leastAfar = 0.05f, leastHarm = 0.5f;
        if (Immunity.ToChargedShots(one, way))
            return 0;
        var harm = Math.Clamp((one.Controller.GetModule<AttributesModule>()?.Hits.Value ?? 0) / _strength, leastHarm, 1);
        var rank = one is EnemyCharacter { Quality: var quality } ? quality switch { CreatureQuality.Boss => boss, CreatureQuality.Elite => elite, _ => 1 } : 1;
        var distance = way.Length();
        return harm * rank * (Presses(one, distance) ? urgent : 1) * Math.Max(1 - LostAfar * distance / ChargeAimModule.Near, leastAfar);
    }

    /// <param name="Now">From the hero to where it stands.</param>
    /// <param name="Then">And to where the shot will meet it.</param>
    private readonly record struct Body(Character One, Vector3 Now, Vector3 Then, float Worth);
}
