using Quendal.Abilities;

namespace Quendal.Characters;

internal sealed class KnockbackModule : PushedModule, IKnockbackable
{
    public bool CanBeKnockbacked(IKnockbacker? knockbacker) => true;

    public void Knockback(IKnockbacker? knockbacker, float duration, IDamageSource? damageSource)
    {
        if (knockbacker.Exists())
            Knockback(WayOf(damageSource, knockbacker.KnockbackDirection), knockbacker.KnockbackDistance, duration);
    }

    /// <summary>The direction may have any length.</summary>
    public void Knockback(Vector3 direction, float distance, float duration) => Push(direction, distance, duration);
}
