using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>
/// On the body of a boss whose light hangs on something on the floor when he changes: it is broken there by the hero's feet, and no shot is good for that. Or
/// it is something that his own deed is broken by.
/// </summary>
internal sealed class FloorLight : Component
{
    /// <summary>Metres at which the hero is there.</summary>
    public const float Radius = 0.9f;

    /// <summary>From one place to the next, in metres.</summary>
    private const float Step = 2.3f;

    /// <summary>Metres that the hero has to run at most.</summary>
    private const float Farthest = 6;

    /// <summary>Degrees by which a place goes aside whose floor is taken.</summary>
    private const float Aside = 25;

    /// <summary>What is said about it.</summary>
    public required string Words { get; init; }

    /// <summary>What the hero sees there.</summary>
    public required Template Look { get; init; }

    public required FloorLightOrder Order { get; init; }

    /// <summary>Seconds for which the hero has to stand there; 0 if he may run on.</summary>
    public float Stay { get; init; }

    /// <summary>Whether he gets health back if it is left to him.</summary>
    public bool Heals { get; init; } = true;

    /// <summary>The hero's feet alone do nothing there: what the boss does meanwhile decides.</summary>
    public bool IsForDeed { get; init; }

    /// <summary>How he is seen meanwhile.</summary>
    public TurnLook Seen { get; init; }

    /// <summary>Always near enough to be reached while the light lasts. None where there is no floor for them.</summary>
    /// <param name="farther">Metres more from the hero for what lies beside him.</param>
    public List<Vector3> Lay(Vector3 boss, Vector3 hero, float farther = 0)
    {
        const float past = 75, beyond = 3.4f, away = 3, nearest = 3.2f;
        var toHero = (hero - boss) with { Y = 0 };
        var way = Turn.Unit(toHero);
        return Order switch
        {
            FloorLightOrder.BehindBoss => [.. Find(boss, Turned(-way, past), beyond, hero)],
            FloorLightOrder.BesideHero => [.. Find(hero, Vector3.UnitX * (toHero.X > 0 ? -1 : 1), away + farther, hero)],
            _ => new[] { Bow(1), Bow(-1) }.MaxBy(static bow => bow.Count)!,
        };

        // round him, on the side that has more floor
        List<Vector3> Bow(int side)
        {
            const int most = 3;
            var radius = Math.Clamp(toHero.Length(), nearest, Farthest);
            var places = Enumerable.Range(1, most).Select(i => boss + Turned(way, side * i * float.RadiansToDegrees(Step / radius)) * radius);
            return [.. places.TakeWhile(place => IsFree(place, hero))];
        }
    }

    private static IEnumerable<Vector3> Find(Vector3 middle, Vector3 way, float far, Vector3 hero)
    {
        for (var aside = 0f; aside <= 180; aside += Aside)
            foreach (var side in (ReadOnlySpan<float>)[aside, -aside])
            {
                var run = (middle + Turned(way, side) * far - hero) with { Y = 0 };
                var place = hero + Turn.Unit(run) * Math.Min(run.Length(), Farthest);
                if (IsFree(place, hero))
                    return [place];
            }

        return [];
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
