using Quendal.Characters;

namespace Quendal.Abilities;

/// <summary>What a volley needs besides its projectile: who shoots, where to and how it spreads.</summary>
internal sealed record VolleyOrder
{
    public required IHitter Hitter { get; init; }
    public required Action<BaseProjectile, IHitable> OnHit { get; init; }
    public required Vector3 From { get; init; }
    public required Vector3 To { get; init; }
    public int Count { get; init; } = 1;
    public float Angle { get; init; }
    public float AngleOffset { get; init; }
    public float RandomAngleOffset { get; init; }

    /// <summary>How far from their point ground shots may come down.</summary>
    public float TargetOffset { get; init; }

    /// <summary>The same seed gives the same scatter.</summary>
    public int? ChannelingSeed { get; init; }

    public SceneObject? BoomerangReturnPoint { get; init; }

    /// <summary>The distance at which a boomerang turns round.</summary>
    public float AttackRange { get; init; }

    /// <summary>For so many seconds a boomerang spins there, and whom it then meets of its thrower's friends; null if it spares them.</summary>
    public float Spins { get; init; }
    public Action<EnemyCharacter>? MeetsFriend { get; init; }

    /// <summary>For so many metres no railing stops it.</summary>
    public float FliesOverRailings { get; init; }

    public int Bounces { get; init; }
    public int HitsToDestroy { get; init; } = 1;
    public List<int>? IgnoredLayers { get; init; }
    public List<int>? IgnoredLayersForBomb { get; init; }
    public Action<BaseProjectile>? CreateAOEData { get; init; }
    public Actor? Owner { get; init; }
    public DamageType? DamageType { get; init; }

    /// <summary>What a meteor follows.</summary>
    public SceneObject? Target { get; init; }

    public IProjectilePuller? Puller { get; init; }
}
