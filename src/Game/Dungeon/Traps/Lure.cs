using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>
/// A trap that lies still until the hero steps on it, or a creature comes along on its way to him. So he leads them there: if he runs on, he is gone before it
/// strikes his hunters. Those whom it has struck go round it from then on.
/// </summary>
internal sealed class Lure : Component
{
    /// <summary>Seconds in which it strikes a creature: the long warning is for the hero, and begins if he is within so many metres of it.</summary>
    private const float Snap = 0.25f, Beside = 0.5f;

    /// <summary>The share of its radius within which its blow meets a creature's body.</summary>
    private const float Middle = 0.6f;

    /// <summary>All in the room. Whoever is to appear asks them for each place.</summary>
    private static readonly List<Lure> Here = [];

    private readonly List<EnemyCharacter> _creatures = [];

    static Lure() => Statics.OnReset(Here.Clear);

    public required Hazard Hazard { get; init; }

    /// <summary>Seconds from its warning to its blow.</summary>
    public required float Warning { get; init; }

    /// <summary>What it does, from the warning on.</summary>
    public required Timeline Strike { get; init; }

    /// <summary>Whether somebody is there for whom it goes off.</summary>
    public bool IsTaken
    {
        get
        {
            if (World.First<PlayerCharacter>() is { IsAlive: true } hero && IsOnIt(hero.Object.Position, Hazard.Radius))
                return true;
            World.FindAll(_creatures);
            foreach (var creature in _creatures) // every trap asks in each frame, so without a delegate
                if (IsComing(creature))
                    return true;
            return false;
        }
    }

    /// <summary>It has just gone off, and need not warn the hero.</summary>
    public void Hasten()
    {
        if (World.First<PlayerCharacter>() is { IsAlive: true } hero
            && (IsOnIt(hero.Object.Position, Hazard.Radius) || IsOnIt(Soon(hero, Snap), Hazard.Radius + Beside)))
            return;
        Strike.Skip(Warning - Snap);
    }

    /// <summary>Whether one lies on the straight way from there to the hero.</summary>
    public static bool IsOnWay(Vector3 from, Vector3 hero)
    {
        foreach (var trap in Here)
            if (trap.IsBetween(from, hero))
                return true;
        return false;
    }

    protected override void WhenActive() => Here.Add(this);

    protected override void WhenInactive() => Here.Remove(this);

    private bool IsComing(EnemyCharacter creature) =>
        creature is { IsAlive: true, Boss: false } && creature.Object.Get<GroundAgent>() is not { IsWary: true }
        && creature.Controller.GetModule<BaseEnemyModule>() is { Enemy: not null }
        && IsOnIt(Soon(creature, Snap), Middle * Hazard.Radius);

    private static Vector3 Soon(Character one, float seconds) =>
        one.Object.Position + (one.Controller.GetModule<MovementModule>()?.Velocity ?? default) * seconds;

    private bool IsOnIt(Vector3 place, float radius) => ((place - Object.Position) with { Y = 0 }).Length() < radius;

    private bool IsBetween(Vector3 from, Vector3 to)
    {
        const float NearEnds = 1;
        var (way, there) = ((to - from) with { Y = 0 }, (Object.Position - from) with { Y = 0 });
        var gone = Vector3.Dot(there, Turn.Unit(way));
        return gone > NearEnds && gone < way.Length() - NearEnds && (there - Turn.Unit(way) * gone).Length() < Middle * Hazard.Radius;
    }
}
