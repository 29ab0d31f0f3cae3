using Quendal.Characters;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>The marks on the floor that tell the hero where something is about to strike.</summary>
internal static class Warnings
{
    /// <summary>Metres round the hero in which bars and signs would hide what strikes him.</summary>
    private const float ArmsLength = 2.4f;

    /// <summary>Metres from a mark in which the hero is into it with his next steps.</summary>
    public const float Nearby = 2.5f;

    /// <summary>Seconds for which whoever has struck the hero hard is seen to have done it.</summary>
    private const float Blamed = 1;

    /// <summary>A creature whose blow comes within so many seconds is to be found at a glance.</summary>
    private const float Soon = 1;

    /// <summary>Metres round a sign in which it hides what is on the floor or over it.</summary>
    private const float BehindSign = 1.5f;

    /// <summary>Seconds that the hero has for himself after a trap has struck him.</summary>
    private const float AfterTrap = 0.8f;

    private static readonly List<EnemyCharacter> Creatures = [];

    private static readonly WeakReference<Character?> Culprit = new(null);
    private static float _blamedUntil;
    private static double _trappedUntil;

    static Warnings() => Statics.OnReset(() => (StruckAt, AreTense, _blamedUntil, _trappedUntil) = (null, false, 0, 0));

    /// <summary>Whether somebody right beside the hero aims at him, whose shot will not be seen to fly.</summary>
    public static bool IsPointBlank => BaseTarget.Shown.Exists(static mark => mark is ProjectileTarget { IsPointBlank: true });

    /// <summary>Whether a trap is about to strike the hero where he stands, or has just done so.</summary>
    public static bool IsTrapsTurn => Clock.TotalTime < _trappedUntil || IsTrap(HerosWay.Here, 0);

    /// <summary>Where the hero stands while something is going to strike him there; null while he is safe.</summary>
    public static Vector3? StruckAt { get; set; }

    /// <summary>Whether a creature is about to strike the hero where he stands: the others step back to the eye.</summary>
    public static bool AreTense { get; private set; }

    /// <summary>A boss or leader has marked the floor beside the hero, and not where he stands: there he is right.</summary>
    public static bool SpareHero
    {
        get
        {
            var isBeside = false;
            foreach (var mark in BaseTarget.Shown)
            {
                if (mark is not { IsShowed: true, Striker: EnemyCharacter { IsMaster: true } })
                    continue;
                if (mark.Covers(HerosWay.Here, -Rim.Width) || mark.ComesTo(HerosWay.Here))
                    return false;
                isBeside |= mark.Covers(HerosWay.Here, Nearby);
            }

            return isBeside;
        }
    }

    /// <summary>He has just struck the hero hard, and the player shall see who it was.</summary>
    public static void Blame(Character? striker)
    {
        Culprit.SetTarget(striker);
        _blamedUntil = Clock.Time + Blamed;
    }

    /// <summary>A trap has struck the hero.</summary>
    public static void NoteTrap() => _trappedUntil = Clock.TotalTime + AfterTrap;

    public static bool IsBlamed(Character striker) => Clock.Time < _blamedUntil && Culprit.TryGetTarget(out var culprit) && culprit == striker;

    /// <summary>
    /// Whether what only informs has to make room over a head there, for the player to see the hero, and where a blow comes from that is about to strike him.
    /// </summary>
    public static bool NeedRoom(Vector3 place) =>
        LiesOnHero(place) || StruckAt is { } hero && Vector2.DistanceSquared(new(place.X, place.Z), new(hero.X, hero.Z)) < ArmsLength * ArmsLength;

    /// <summary>Whether a sign over that place would cover any of them, or whoever is about to strike.</summary>
    public static bool LieBehind(Vector3 sign)
    {
        if (AskingAbility.Current is not null || NeedRoom(sign) || Cover(sign, BehindSign))
            return true;
        World.FindAll(Creatures);
        var isBehind = false;
        foreach (var one in Creatures)
            isBehind |= one.IsAlive
                && Vector2.DistanceSquared(new(sign.X, sign.Z), new(one.Object.Position.X, one.Object.Position.Z)) < BehindSign * BehindSign
                && one.Controller.GetModule<DazeModule>() is { Threatens: true };
        Creatures.Clear(); // or they would keep a room in memory that the hero has left
        return isBehind;
    }

    /// <summary>Whether one of them means a body of that radius there.</summary>
    public static bool Cover(Vector3 place, float body)
    {
        foreach (var mark in BaseTarget.Shown)
            if (mark.IsShowed && mark.Covers(place, body) && !mark.IsHeros)
                return true;
        return IsTrap(place, body);
    }

    /// <summary>Whether a trap is about to strike a body of that radius there, or does.</summary>
    /// <param name="warnedFor">So many seconds ago it has begun to warn.</param>
    public static bool IsTrap(Vector3 place, float body, float warnedFor = 0)
    {
        foreach (var mark in TrapMark.Shown)
            if (Clock.Time - mark.Since >= warnedFor && mark.Covers(place, body))
                return true;
        return false;
    }

    /// <summary>How many metres he can go that way until something strikes him there that would not where he stands.</summary>
    /// <param name="butBy">Whose blow he does not mind. What that one has thrown he does.</param>
    public static float FreeWay(Character hero, Vector3 way, float most, Character? butBy)
    {
        const float stride = 0.1f;
        var ahead = Turn.Unit(way with { Y = 0 });
        for (var far = stride; far < most + stride; far += stride)
            if (IsWorse(hero, hero.Object.Position + ahead * Math.Min(far, most), butBy))
                return far - stride;
        return most;
    }

    /// <summary>
    /// Picks the mark whose turn it is of all that strike the hero there, or else of those beside him. Shots meet his body, all others only his feet, and
    /// not on their rims: whoever is warned is struck.
    /// </summary>
    /// <returns>Seconds until a blow strikes there; <see cref="float.MaxValue"/> if none does. What only flies that way by then does not count.</returns>
    public static float PickForemost(Vector3 place, float body)
    {
        const float beside = 0.8f;
        var (here, near, blow) = (float.MaxValue, float.MaxValue, float.MaxValue);
        foreach (var mark in BaseTarget.Shown)
        {
            mark.MeansHero = Means(mark, place, mark.OnlyAnnounces ? body : -Rim.Width);
            mark.CrossesHero = HerosWay.Crosses(mark);
            if (mark.MeansHero && !mark.OnlyAnnounces)
                blow = Math.Min(blow, mark.Remaining);
            if (mark.MeansHero)
                here = Math.Min(here, mark.Turn);
            else if (Means(mark, place, body + beside))
                near = Math.Min(near, mark.Turn);
        }

        var isStruck = here < float.MaxValue;
        AreTense = false;
        foreach (var mark in BaseTarget.Shown)
        {
            mark.IsForemost = mark.IsDueBy(isStruck ? here : near) && (isStruck ? mark.MeansHero : Means(mark, place, body + beside));
            AreTense |= IsDue(mark);
        }

        return blow;
    }

    /// <summary>His mark, if it is the foremost one.</summary>
    public static BaseTarget? ForemostOf(Character striker)
    {
        foreach (var mark in BaseTarget.Shown)
            if (mark.IsForemost && mark.Striker == striker)
                return mark;
        return null;
    }

    /// <summary>Whether it is the foremost one, strikes the hero where he stands, and does so in a moment.</summary>
    public static bool IsDue(BaseTarget mark) => mark is { IsForemost: true, MeansHero: true, Remaining: < Soon, Striker: EnemyCharacter };

    /// <summary>Something that he has begun is going to strike the hero, and not in the next moment.</summary>
    public static bool Means(Character striker, Character hero)
    {
        const float moment = 0.5f;
        foreach (var mark in BaseTarget.Shown)
            if (mark.Striker == striker && mark.Remaining > moment && Means(mark, hero.Object.Position, hero.HitableRadius))
                return true;
        return false;
    }

    /// <summary>He has announced something that is to be feared.</summary>
    public static bool IsGreat(Character striker)
    {
        foreach (var mark in BaseTarget.Shown)
            if (mark.IsShowed && mark.IsGreat && mark.Striker == striker)
                return true;
        return false;
    }

    /// <summary>When another creature than that one has marked something last that is still seen.</summary>
    public static double LastAnnounced(Character? butBy)
    {
        var last = double.NegativeInfinity;
        foreach (var mark in BaseTarget.Shown)
            if (mark is { IsShowed: true, Striker: EnemyCharacter { Boss: false } striker } && striker != butBy)
                last = Math.Max(last, mark.ShownAt);
        return last;
    }

    /// <summary>Whether something is seen that he has marked since then.</summary>
    public static bool HasAnnounced(Character striker, double since)
    {
        foreach (var mark in BaseTarget.Shown)
            if (mark.ShownAt >= since && mark.Striker == striker)
                return true;
        return false;
    }

    /// <summary>False once the hero has left all that he has marked. Of whoever has marked nothing one cannot tell.</summary>
    public static bool MayReach(Character striker, Vector3 place, float body)
    {
        var hasMarked = false;
        foreach (var mark in BaseTarget.Shown)
        {
            if (!mark.IsShowed || mark.Striker != striker)
                continue;
            if (mark.Covers(place, mark.OnlyAnnounces ? body : 0))
                return true;
            hasMarked = true;
        }

        return !hasMarked;
    }

    /// <summary>Seconds until something strikes there that he has marked; <see cref="float.MaxValue"/> if nothing does.</summary>
    public static float SecondsUntil(Character striker, Vector3 place, float body)
    {
        var least = float.MaxValue;
        foreach (var mark in BaseTarget.Shown)
            if (mark.IsShowed && mark.Striker == striker && mark.Covers(place, mark.OnlyAnnounces ? body : 0))
                least = Math.Min(least, mark.Remaining);
        return least;
    }

    /// <summary>Seconds for which what he announces can still be kept from striking there: a shot cannot be taken back once it has left.</summary>
    public static float SecondsLeft(Character striker, Vector3 place) => striker.Controller.GetModule<DazeModule>() is not { Threatens: true } daze ? 0
        : daze.Raised?.Remaining ?? SecondsUntil(striker, place, BodySize.Common);

    /// <summary>Adds all creatures that have marked something near the hero, or where he walks to. All that one of them marks is one attack.</summary>
    public static void FindStrikers(List<EnemyCharacter> strikers)
    {
        foreach (var mark in BaseTarget.Shown)
            if (mark is { IsShowed: true, Striker: EnemyCharacter striker } && (mark.CrossesHero || mark.Covers(HerosWay.Here, Nearby))
                && !strikers.Contains(striker))
                strikers.Add(striker);
    }

    /// <summary>Two creatures have marked something near the hero, or where he walks to: the room does not join in.</summary>
    public static bool AreMany
    {
        get
        {
            Actor? first = null;
            foreach (var mark in BaseTarget.Shown)
                if (mark is { IsShowed: true, Striker: EnemyCharacter striker } && (mark.CrossesHero || mark.Covers(HerosWay.Here, Nearby))
                    && (first ??= striker) != striker)
                    return true;
            return false;
        }
    }

    /// <summary>How many marks of creatures lie under him.</summary>
    public static int CountBelow(Character hero) => CountAround(hero.Object.Position, hero.HitableRadius);

    /// <summary>One of them is that of a blow by hand: it lies under two bodies, and a second one there could not be told from it.</summary>
    public static bool IsStruckByHand(Character hero)
    {
        foreach (var mark in BaseTarget.Shown)
            if (Means(mark, hero.Object.Position, hero.HitableRadius) && mark.Striker is EnemyCharacter striker
                && striker.Controller.GetModule<MeleeWeaponCombatModule>() is { Threatens: true })
                return true;
        return false;
    }

    /// <summary>Whether the hero can step out of all that is marked around him: two thirds of the steps that he could take lead to free floor.</summary>
    public static bool LeaveWayOut(Character hero)
    {
        const int steps = 8;
        const float stride = 2.4f, room = 0.4f;
        var (free, all) = (0, 0);
        for (var i = 0; i < steps; i++)
        {
            var place = hero.Object.Position + Vector3.Transform(Vector3.UnitZ * stride, Turn.ByYaw(360f * i / steps));
            if (Ground.RoomAt(place) < room)
                continue;
            all++;
            free += CountAround(place, 0) == 0 ? 1 : 0;
        }

        return 3 * free >= 2 * all;
    }

    /// <summary>
    /// Where another circle leaves a way between itself and those that are marked already: as near to that place as can be, and rather on the side to which
    /// the hero has gone than among others. That place itself if there is no other.
    /// </summary>
    public static Vector3 PlaceBesideCircles(Vector3 place, float radius, Vector3 thrower)
    {
        const float way = 1.2f, step = 0.5f, farthest = 6, turn = 30;
        if (LeavesWay(place))
            return place;
        Vector3? amongOthers = null;
        var (gone, away) = ((HerosWay.Here - place) with { Y = 0 }, (place - thrower) with { Y = 0 });
        var ahead = Turn.Unit(gone.Length() > step ? gone : away);
        for (var far = step; far <= farthest; far += step)
            for (var yaw = 0f; yaw <= 180; yaw += turn)
                foreach (var side in (ReadOnlySpan<float>)[yaw, -yaw])
                {
                    var there = place + Vector3.Transform(ahead * far, Turn.ByYaw(side));
                    if (Ground.RoomAt(there) <= 0 || !LeavesWay(there))
                        continue;
                    if (!Everybody.Here.Exists(one => one is EnemyCharacter && Vector3.Distance(one.Object.Position, there) < radius))
                        return there;
                    amongOthers ??= there;
                }

        return amongOthers ?? place;

        bool LeavesWay(Vector3 there)
        {
            foreach (var mark in BaseTarget.Shown)
                if (mark is BaseAreaTarget { IsShowed: true, IsHeros: false, Angle: 0 or >= 360 } circle
                    && Vector3.Distance(there with { Y = 0 }, circle.Object.Position with { Y = 0 }) < radius + circle.Range + way)
                    return false;
            return true;
        }
    }

    /// <summary>How many marks of creatures touch that circle.</summary>
    public static int CountAround(Vector3 place, float radius)
    {
        var count = 0;
        foreach (var mark in BaseTarget.Shown)
            if (Means(mark, place, radius))
                count++;
        return count;
    }

    private static bool IsWorse(Character hero, Vector3 there, Character? butBy)
    {
        var here = hero.Object.Position;
        foreach (var mark in BaseTarget.Shown)
        {
            var (body, rim) = mark.OnlyAnnounces ? (hero.HitableRadius, hero.HitableRadius) : (0, -Rim.Width);
            if (Means(mark, there, body) && !mark.Covers(here, rim) && (butBy is null || mark.Object.GetAbove<Character>() != butBy))
                return true;
        }

        return IsTrap(there, 0) && !IsTrap(here, 0);
    }

    /// <summary>As the player sees it: a bar or a sign stands a little above that place.</summary>
    private static bool LiesOnHero(Vector3 place)
    {
        const float middle = 0.3f, width = 0.9f, height = 0.9f;
        if (Camera.Main?.Object is not { } eye)
            return false;
        var way = Vector3.Transform(place - HerosWay.Here - middle * Vector3.UnitY, Quaternion.Conjugate(eye.Rotation));
        return MathF.Abs(way.X) < width && MathF.Abs(way.Y) < height;
    }

    private static bool Means(BaseTarget mark, Vector3 place, float radius) =>
        mark.IsShowed && mark.Covers(place, radius) && !mark.IsHeros;
}
