using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>
/// Whom the hero may rush at. Where nobody asks him to, it must not cost the player anything: he only goes on where he was led, as far as the nearest creature
/// there and no farther, not into a crowd, and not where something is about to strike. Whoever presses the button means it.
/// </summary>
internal sealed class HeroRush(PlayerCharacter hero)
{
    /// <summary>So many metres farther he runs for whoever presses the button: the player sees somebody before him, and no tape measure.</summary>
    public const float Lunge = 2;

    private const float Body = 0.4f;

    /// <summary>Whoever touches him already gets a nudge.</summary>
    private const float Shortest = 0.3f;

    /// <summary>Degrees to either side of the way on which he was led: keys know only eight.</summary>
    private const float Aside = 50;

    /// <summary>So many creatures are a crowd.</summary>
    private const int Crowd = 4;

    /// <summary>How near they stand then, how near the way of a shot may pass, and how far ahead of it he looks.</summary>
    private const float Near = 2.4f, ShotWidth = 0.8f, ShotAhead = 5;

    private readonly List<Character> _around = [];
    private Character? _prey;

    /// <summary>Whom he has chosen.</summary>
    public Character? Prey => _prey.OrNull() is { IsAlive: true } prey ? prey : null;

    private BaseEnemyModule? Eyes => hero.Controller.GetModule<BaseEnemyModule>();

    private bool IsPushed => hero.Controller.Modules.OfType<PushedModule>().Any(push => push.IsPushed);

    /// <summary>Metres until he touches the creature.</summary>
    public float WayTo(Character enemy) =>
        Math.Max(Shortest, ((enemy.Object.Position - hero.Object.Position) with { Y = 0 }).Length() - enemy.HitableRadius - Body);

    /// <summary>Looks for somebody to rush at.</summary>
    /// <param name="walk">The way on which the player has led him until now; zero for none.</param>
    public bool Choose(Vector3 walk, float distance)
    {
        _prey = walk == default || IsPushed ? null : FindNearest(distance, walk, Aside);
        return _prey is not null && GoalAt(_prey) is var goal && !IsCrowded(goal) && !IsStruck(hero.Object.Position, goal);
    }

    /// <summary>The player asks for it: whoever is ahead, or else whoever is nearest.</summary>
    public bool Obey(Vector3 walk, float distance)
    {
        _prey = IsPushed ? null : FindNearest(distance, walk, Aside) ?? FindNearest(distance, walk);
        return _prey is not null;
    }

    /// <summary>Whether he could run at anybody.</summary>
    public bool Reaches(float distance) => FindNearest(distance, hero.Object.Forward) is not null;

    public bool Reaches(Character one, float distance) =>
        WayTo(one) <= distance && hero.Object.Get<GroundAgent>()?.CanRunTo(GoalAt(one), near: 0) == true;

    private Character? FindNearest(float distance, Vector3 walk, float aside = 180)
    {
        var (nearest, least) = (default(Character), 2 * distance);
        Eyes?.FindEnemiesInArea(_around, hero.Object.Position, walk, distance + Near, 360);
        foreach (var one in _around)
            if (one.IsAlive && Turn.Angle(walk, (one.Object.Position - hero.Object.Position) with { Y = 0 }) <= aside
                && WayTo(one) is var way && (Immunity.ToAll(one) ? way + distance : way) is var felt && felt <= least && Reaches(one, distance))
                (nearest, least) = (one, felt);
        return nearest;
    }

    private Vector3 GoalAt(Character enemy) =>
        hero.Object.Position + Turn.Unit((enemy.Object.Position - hero.Object.Position) with { Y = 0 }) * WayTo(enemy);

    private bool IsCrowded(Vector3 place)
    {
        Eyes?.FindEnemiesInArea(_around, place, Vector3.UnitZ, Near, 360);
        return _around.Count(one => one.IsAlive) >= Crowd;
    }

    private static bool IsStruck(Vector3 from, Vector3 to)
    {
        var middle = (from + to) / 2;
        return Warnings.Cover(middle, Body) || Warnings.Cover(to, Body)
            || World.All<BaseProjectile>().Exists(shot => IsHostile(shot) && (Meets(shot, from) || Meets(shot, middle) || Meets(shot, to)));
    }

    /// <summary>What comes down from above has its mark on the floor.</summary>
    private static bool IsHostile(BaseProjectile shot) => shot is { Owner: not PlayerCharacter, IsDestroyed: false } and not LandingProjectile;

    private static bool Meets(BaseProjectile shot, Vector3 place)
    {
        var (ahead, way) = (Turn.Unit(shot.Object.Forward with { Y = 0 }), (place - shot.Object.Position) with { Y = 0 });
        return (way - ahead * Math.Clamp(Vector3.Dot(way, ahead), 0, ShotAhead)).Length() < ShotWidth;
    }
}
