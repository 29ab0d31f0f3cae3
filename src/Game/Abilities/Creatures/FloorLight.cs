namespace Quendal.Abilities;

/// <summary>
/// On the body of a boss whose light hangs on something on the floor when he changes: it is broken there by the hero's feet, and no shot is good for that. Or
/// it is something that his own deed is broken by.
/// </summary>
internal sealed class FloorLight : Component
{
    /// <summary>Metres at which the hero is there.</summary>
    public const float Radius = 0.9f;

    /// <summary>How many lie in a bow, and the metres from one to the next, or to one before that.</summary>
    private const int Most = 3;

    private const float Step = 2.5f, Apart = 2;

    /// <summary>Metres from the middle of a boss within which nobody gets to it.</summary>
    private const float Covered = 2.4f;

    /// <summary>So many metres behind what a boss is to run into the hero is safe from his blow.</summary>
    private const float Shelter = 3.2f;

    /// <summary>Metres that the hero has to run at most.</summary>
    private const float Farthest = 6;

    /// <summary>Degrees by which a place goes aside whose floor is taken.</summary>
    private const float Aside = 25;

    /// <summary>What is said about it.</summary>
    public required string Way { get; init; }

    /// <summary>What is said once the hero has done it, and if he has not. Null for what is always said of a light that is broken.</summary>
    public string? Found { get; init; }

    public required string Over { get; init; }

    /// <summary>Seconds that the hero has for it, from the boss's cry on. For his own deed it is over when that is.</summary>
    public float Seconds { get; init; }

    /// <summary>What the hero sees there, and what stays once he has been there.</summary>
    public required Template Look { get; init; }

    public Template? Done { get; init; }

    public required FloorLightOrder Order { get; init; }

    /// <summary>Whether he gets health back if it is left to him.</summary>
    public bool Heals { get; init; } = true;

    /// <summary>The hero's feet alone do nothing there: what the boss does meanwhile decides.</summary>
    public bool IsForDeed { get; init; }

    /// <summary>His own deed comes again until the hero has turned it against him.</summary>
    public bool ComesAgain { get; init; }

    /// <summary>How he is seen meanwhile.</summary>
    public TurnLook Seen { get; init; }

    /// <summary>Always near enough to be reached while the light lasts. None where there is no floor for them.</summary>
    /// <param name="farther">Metres more from the hero for what lies beside him.</param>
    public List<Vector3> Lay(Vector3 boss, Vector3 hero, float farther = 0)
    {
        const float past = 75, beyond = 3.4f, away = 3;
        var toHero = (hero - boss) with { Y = 0 };
        var way = Turn.Unit(toHero);
        return Order switch
        {
            FloorLightOrder.BehindBoss => [.. Find(boss, Turned(-way, past), beyond, hero).Take(1)],
            FloorLightOrder.AcrossRoom => [.. FindFar(boss, hero)],
            FloorLightOrder.BesideHero =>
                [.. Find(hero, Vector3.UnitX * (toHero.X > 0 ? -1 : 1), away + farther, hero).OrderBy(place => IsBarred(place, hero, boss)).Take(1)],
            _ => new[] { Bow(1), Bow(-1) }.MaxBy(static bow => bow.Count)!,
        };

        // round him, on the side that has more floor
        List<Vector3> Bow(int side)
        {
            List<Vector3> places = [];
            for (var from = hero; places.Count < Most && Next(from) is { } next; from = next)
                places.Add(next);
            return places;

            Vector3? Next(Vector3 from)
            {
                var off = (from - boss) with { Y = 0 };
                var round = Turned(off == default ? Vector3.UnitZ : Turn.Unit(off), side * 90);
                for (var aside = 0f; aside <= 180; aside += Aside)
                    foreach (var yaw in (ReadOnlySpan<float>)[aside, -aside])
                        if (from + Turned(round, yaw) * Step is var place && IsSeen(place) && IsFree(place, from))
                            return place;
                return null;
            }

            bool IsSeen(Vector3 place) => Vector3.Distance(place, boss) > Covered && !Berth.Hides(boss, place)
                && places.TrueForAll(other => Vector3.Distance(other, place) > Apart);
        }
    }

    /// <summary>Where the hero is to stand for a boss to run into it who sets out from there; the place itself if there is no floor behind it.</summary>
    public static Vector3 Behind(Vector3 place, Vector3 boss)
    {
        var way = Turn.Unit((place - boss) with { Y = 0 });
        foreach (var far in (ReadOnlySpan<float>)[Shelter, Shelter - 0.6f])
            foreach (var aside in (ReadOnlySpan<float>)[0, 12, -12, 24, -24, 36, -36])
                if (place + Turned(way, aside) * far is var goal && IsFree(goal, place))
                    return goal;
        return place;
    }

    /// <summary>Whether he stands on it.</summary>
    public static bool IsCovered(Vector3 place, Vector3 boss) => ((boss - place) with { Y = 0 }).Length() < Covered;

    /// <summary>
    /// So far that he has to lead her there, and never where she would break it by herself; in the open, if possible, where he has room behind it.
    /// </summary>
    private static IEnumerable<Vector3> FindFar(Vector3 boss, Vector3 hero)
    {
        const float fromBoss = 5.5f, fromHero = 3.5f;
        var away = hero == boss ? -Vector3.UnitZ : Turn.Unit((hero - boss) with { Y = 0 });
        List<Vector3> places = [];
        foreach (var far in (ReadOnlySpan<float>)[5, 6, 7, 4, 8, 3, 9, 2, 10, 1])
            for (var aside = -180f; aside < 180; aside += Aside)
                if (hero + Turned(away, aside) * far is var place && ((place - boss) with { Y = 0 }).Length() >= fromBoss && IsFree(place, hero))
                    places.Add(place);
        places = [.. places.OrderByDescending(place => Vector3.Distance(place, hero) > fromHero).ThenByDescending(static place => Ground.RoomAt(place))];
        return places.Where(place => Behind(place, boss) != place).Concat(places).Take(1);
    }

    private static IEnumerable<Vector3> Find(Vector3 middle, Vector3 way, float far, Vector3 hero)
    {
        for (var aside = 0f; aside <= 180; aside += Aside)
            foreach (var side in (float[])[aside, -aside])
            {
                var run = (middle + Turned(way, side) * far - hero) with { Y = 0 };
                var place = hero + Turn.Unit(run) * Math.Min(run.Length(), Farthest);
                if (IsFree(place, hero))
                    yield return place;
            }
    }

    /// <summary>Whether the boss stands there, or in the hero's way.</summary>
    private static bool IsBarred(Vector3 place, Vector3 hero, Vector3 boss)
    {
        var (way, toBoss) = ((place - hero) with { Y = 0 }, (boss - hero) with { Y = 0 });
        var share = Vector3.Dot(toBoss, way) / way.LengthSquared();
        return share > 0 && Vector3.Distance(toBoss, way * Math.Min(share, 1)) < Covered;
    }

    /// <summary>There is no time to go round a pond, and nobody is sent into a trap.</summary>
    private static bool IsFree(Vector3 place, Vector3 hero)
    {
        const float tolerance = 0.1f, room = 0.5f;
        return Ground.Nearest(place, tolerance, out var floor) && Ground.RoomAt(floor) >= room
            && Ground.NextCorner(hero, place, out var corner) && ((corner - place) with { Y = 0 }).Length() < tolerance
            && !World.All<Hazard>().Exists(trap => ((trap.Object.Position - place) with { Y = 0 }).Length() < trap.Radius);
    }

    private static Vector3 Turned(Vector3 way, float degrees) => Vector3.Transform(way, Turn.ByYaw(degrees));
}
