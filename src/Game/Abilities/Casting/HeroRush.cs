using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>
/// Where the hero may rush to. Nobody asks him to, so it must not cost the player anything: he goes as far as the nearest creature and no farther, not while a
/// shot is aimed, not into a crowd, and not where something is about to strike.
/// </summary>
internal sealed class HeroRush(PlayerCharacter hero)
{
    private const float Body = 0.4f;

    /// <summary>Whoever touches him already gets a nudge.</summary>
    private const float Shortest = 0.3f;

    /// <summary>So many creatures are a crowd.</summary>
    private const int Crowd = 4;

    /// <summary>How near they stand then, how near the way of a shot may pass, and how far ahead of it he looks.</summary>
    private const float Near = 2, ShotWidth = 0.8f, ShotAhead = 5;

    private readonly List<Character> _around = [];

    private BaseEnemyModule? Eyes => hero.Controller.GetModule<BaseEnemyModule>();

    /// <summary>Metres until he touches the creature.</summary>
    public float WayTo(Character enemy) =>
        Math.Max(Shortest, ((enemy.Object.Position - hero.Object.Position) with { Y = 0 }).Length() - enemy.HitableRadius - Body);

    public bool MayRushAt(Character enemy)
    {
        if (hero.Controller.GetModule<ChargeAttackModule>() is { IsAiming: true }
            || hero.Controller.Modules.OfType<PushedModule>().Any(push => push.IsPushed))
            return false;
        var here = hero.Object.Position;
        var goal = here + Turn.Unit((enemy.Object.Position - here) with { Y = 0 }) * WayTo(enemy);
        return !IsCrowded(goal) && !IsStruck(here, goal);
    }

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
