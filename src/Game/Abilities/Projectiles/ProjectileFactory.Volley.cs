/*
 * Turns one design record and one order into a volley. Create chooses the random source, and
 * Launch prepares one release step for all shots and picks the path: lobbed types come down on
 * ground points, the others leave in a fan. Both paths make their projectiles with the Create
 * methods of this class, set what their kind needs and only then call the release step, because it
 * ends by starting the flight.
 */
using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Abilities;

internal sealed partial class ProjectileFactory
{
    /// <summary>Whether it comes down on a marked place, and does not fly straight on.</summary>
    public static bool IsLobbed(ProjectileType type) => type is ProjectileType.Grenade or ProjectileType.Bomb or ProjectileType.Meteor;

    /// <summary>Fires several projectiles of one design record; they are flying when the call returns.</summary>
    public void Create(ProjectileData data, VolleyOrder order)
    {
        if (order.ChannelingSeed is not { } seed)
        {
            Launch(data, order);
            return;
        }

        // The scatter is drawn inside Launch, so the whole launch has to run before these dice are
        // disposed. Zero is a seed like any other; only null takes the path above.
        using (new SeededDice(seed))
            Launch(data, order);
    }

    private void Launch(ProjectileData data, VolleyOrder order)
    {
        // Built once and shared by every projectile of the volley; null if the record has no area.
        var area = data.AOE ? AreaOf(data, order.DamageType) : null;
        if (IsLobbed(data.ProjectileType))
            LaunchToGround(data, order, Release);
        else
            LaunchAhead(data, order, Release);

        void Release(BaseProjectile projectile)
        {
            // Meteors are not registered with the puller, even if the order has one.
            if (projectile is not MeteorProjectile)
                order.Puller?.RegisterProjectile(projectile);
            (projectile.HitEffectID, projectile.FliesOverRailings) = (data.HitEffectID, order.FliesOverRailings);
            // A callback in the order replaces the shared area altogether, so it has to set the
            // area itself.
            if (order.CreateAOEData is { } create)
                create(projectile);
            else
                projectile.AOEOnDestroyData = area;
            // Comes last, so that the projectile has its hit effect, railing distance and area
            // before it flies.
            projectile.Release(data.Speed);
        }
    }

    private void LaunchToGround(ProjectileData data, VolleyOrder order, Action<LandingProjectile> release)
    {
        // Only grenades use IgnoredLayers here; bombs and meteors take the list for bombs.
        var (id, ignored) = (data.ProjectileGraphicsID, data.ProjectileType == ProjectileType.Grenade ? order.IgnoredLayers : order.IgnoredLayersForBomb);
        // The complete list of points is drawn before the first projectile is made, so nothing
        // done while making one can shift the scatter of the next.
        foreach (var point in Volley.GetGroundPositions(
            order.From, order.To, order.TargetOffset, order.Count, order.Angle, order.AngleOffset, order.RandomAngleOffset))
        {
            // A meteor gets the point as both position and target, so it starts 10 above it and
            // falls straight down unless the order has a target to follow.
            if (data.ProjectileType == ProjectileType.Meteor)
                CreateMeteorProjectile(id, point, point, ignored, order.Hitter, order.OnHit, null, Mark, order.Owner, order.DamageType, order.Target);
            else
                CreateThrowableProjectile(id, order.From, point, ignored, order.Hitter, order.OnHit, null, Mark, order.Owner, order.DamageType);
        }

        void Mark(LandingProjectile projectile)
        {
            (projectile.TargetAreaRange, projectile.TargetAreaGraphicsID) = (data.TargetAreaRange, data.TargetAreaGraphicsID);
            release(projectile);
        }
    }

    private void LaunchAhead(ProjectileData data, VolleyOrder order, Action<BaseProjectile> release)
    {
        // The height difference is dropped, so the shots leave level even if the aim is higher or
        // lower.
        var ahead = Turn.Along((order.To - order.From) with { Y = 0 });
        // An enemy's shots start this far ahead of From, each in its own direction; those of other
        // owners start at From itself.
        var skin = (order.Owner as EnemyCharacter)?.Skin ?? 0;
        for (var i = 0; i < order.Count; i++)
        {
            // The fan is centred on the aim: three shots at an angle of 20 without offset or
            // scatter turn by -20, 0 and 20 degrees.
            var turn = Turn.ByYaw(Volley.Yaw(i, order.Count, order.Angle, order.AngleOffset, order.RandomAngleOffset)) * ahead;
            switch (data.ProjectileType)
            {
                case ProjectileType.Shot:
                    Shoot<Projectile>(turn, release);
                    break;
                case ProjectileType.ZigZag:
                    Shoot<ZigZagProjectile>(turn, release);
                    break;
                case ProjectileType.Boomerang:
                    Shoot<BoomerangProjectile>(turn, Throw);
                    break;
            }
        }

        // The range becomes a time: at range 9 and speed 6 the boomerang turns after 1.5 seconds.
        // This has to be set before the release.
        void Throw(BoomerangProjectile boomerang)
        {
            (boomerang.ReturnPoint, boomerang.ReturnDelay) = (order.BoomerangReturnPoint, order.AttackRange / data.Speed);
            (boomerang.Spins, boomerang.MeetsFriend) = (order.Spins, order.MeetsFriend);
            release(boomerang);
        }

        void Shoot<T>(Quaternion turn, Action<T> fly) where T : BaseProjectile, new() => CreateAsync(
            data.ProjectileGraphicsID, order.From + Vector3.Transform(Vector3.UnitZ, turn) * skin, turn, order.IgnoredLayers, order.Hitter, order.OnHit, null,
            order.HitsToDestroy, order.Bounces, 0, fly, order.Owner, order.DamageType);
    }

    private static AOEData AreaOf(ProjectileData data, DamageType? type) => new()
    {
        EffectID = data.AOEEffectID,
        Range = data.AOERange,
        ChannellingTime = data.AOEChannellingTime,
        GetDamageCoeff = () => data.AOEDamageCoeficient,
        GetDamageType = type is { } given ? () => given : null,
    };
}
