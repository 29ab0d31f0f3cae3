using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>
/// The front of what rolls through a room. It strikes a boss as soon as it runs into the body that everybody sees, once each time it rolls: what shots strike
/// is much narrower, and his tall body covers what passes behind his feet.
/// </summary>
internal sealed class RollingTriggerModule : TrapTriggerModule
{
    /// <summary>
    /// For each metre of his height a boss hides so much of the floor behind him, and what rolls before him so much of his feet: whoever sees them run into
    /// each other in the picture is right.
    /// </summary>
    private const float Hides = 0.5f, IsHidden = 0.5f;

    internal required BoxCollider _front;

    private EnemyCharacter? _boss;
    private bool _rolls;

    /// <summary>
    /// Whether it would run over a boss on the next so many metres without the hero, who is not on them: he has led nobody there. To be asked before it rolls.
    /// </summary>
    public bool WouldMeetOnlyBoss(float ahead) =>
        World.All<EnemyCharacter>().Find(one => one.Boss) is { IsAlive: true } boss && Meets(boss, ahead)
        && !(World.First<PlayerCharacter>() is { } hero && Meets(hero.Object.Position, hero.HitableRadius, hero.HitableRadius, ahead));

    protected override void WhenEntered(Collider collider)
    {
        if (collider.Object.Get<EnemyCharacter>() is not { Boss: true })
            base.WhenEntered(collider);
    }

    protected override void EachFrame()
    {
        if (_front.Enabled != _rolls)
        {
            _rolls = _front.Enabled;
            _boss = _rolls ? World.All<EnemyCharacter>().Find(one => one.Boss) : null;
        }

        if (_boss.OrNull() is not { IsAlive: true } boss || !Meets(boss))
            return;
        _boss = null;
        HandleTarget(boss);
    }

    private bool Meets(EnemyCharacter boss, float ahead = 0)
    {
        var height = boss.Controller.GetModule<EnemyGraphicsModule>()?.Body?.Get<BodySize>()?.Height ?? 0;
        var feet = boss.Object.Position;
        var seen = feet with { Z = Math.Clamp(Object.Position.Z, feet.Z - IsHidden, feet.Z + Hides * height) };
        return Meets(seen, boss.Object.Get<GroundAgent>()?.Radius ?? boss.HitableRadius, boss.HitableRadius, ahead);
    }

    private bool Meets(Vector3 body, float halfWidth, float halfDepth, float ahead)
    {
        var place = Object.ToLocal(body);
        return MathF.Abs(place.X) < _front.Size.X / 2 + halfWidth
            && MathF.Abs(place.Z - Math.Clamp(place.Z, 0, ahead)) < _front.Size.Z / 2 + halfDepth;
    }
}
