namespace Quendal.Abilities;

/// <summary>Whatever a blow can land on. It may have been destroyed: check with <c>Exists</c>.</summary>
internal interface IHitable
{
    /// <summary>What attackers aim at.</summary>
    SceneObject HitableTransform { get; }

    float HitableRadius { get; }

    bool CanBeHit(IHitter? hitter);

    /// <summary>False when the blow was refused; a blow that is taken may still do no injury.</summary>
    bool GetHit(Hit hit, out float injury);

    void MarkTargeted(IHitter? hitter, bool isTargeted);
}

internal interface IInjurable
{
    bool CanBeInjured(IHitter? hitter);

    /// <summary>Takes health without dodge, reduction or any other effect of a blow, and returns how much.</summary>
    float Injure(Hit hit);
}

/// <summary>A layer in front of the health.</summary>
internal interface IHitableModuleAddon
{
    /// <summary>The layer with the highest priority takes the blow first.</summary>
    int Priority { get; }

    bool CanGetHit(Hit hit);

    /// <summary>Takes its share out of the blow's damage.</summary>
    void GetHit(Hit hit, out float injury);
}

internal interface IKnockbackable
{
    bool CanBeKnockbacked(IKnockbacker? knockbacker);

    void Knockback(IKnockbacker? knockbacker, float duration, IDamageSource? damageSource);

    void Knockback(Vector3 direction, float distance, float duration);
}

internal interface IPullable
{
    bool CanBePulled(IPuller? puller);

    void Pull(IPuller? puller, float duration, IDamageSource? damageSource);

    void Pull(IPuller? puller, Vector3 direction, float distance, float duration);

    /// <summary>False when the target is that close already.</summary>
    bool PullToDistance(IPuller? puller, Vector3 center, float toDistance, float duration);
}

internal interface ISlowndownable
{
    bool CanBeSlowdown(ISlowdowner? slowdowner);

    /// <summary>A later slowdown with the same <paramref name="id"/> replaces the earlier one.</summary>
    void Slowdown(string id, ISlowdowner slowdowner);

    void Slowdown(string id, float ratio, float duration);
}

internal interface IHeadshotable
{
    bool CanGetHeadshot { get; }
}

internal interface ILifestealable
{
    bool LifeCanBeStealed { get; }
}

/// <summary>A shot that a shield may stop.</summary>
internal interface IBlockable
{
    bool CanBeBlocked(IBlocker blocker);

    SceneObject CachedTransform { get; }
}

internal interface IBlocker
{
    bool CanBlock(IBlockable? blockable);

    /// <summary>Told once a shot has been stopped.</summary>
    void HandleBlock(IBlockable blockable);
}

internal interface IDodging
{
    bool TryDodge(Hit hit);
}

internal interface IReflectDamage
{
    bool TryReflectDamage(Hit hit);
}
