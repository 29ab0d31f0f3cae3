using Quendal.Abilities;

namespace Quendal.Characters;

internal sealed class KnockbackModule : PushedModule, IKnockbackable
{
    /// <summary>A boss who has just come to see stars drops where he stands: whoever has earned them can reach him.</summary>
    public bool CanBeKnockbacked(IKnockbacker? knockbacker) => Controller.GetModule<DazeModule>() is not { SeesStars: true };

    public void Knockback(IKnockbacker? knockbacker, float duration, IDamageSource? damageSource)
    {
        if (knockbacker.Exists())
            Knockback(WayOf(damageSource, knockbacker.KnockbackDirection), knockbacker.KnockbackDistance, duration);
    }

    /// <summary>The direction may have any length.</summary>
    public void Knockback(Vector3 direction, float distance, float duration) => Push(direction, distance, duration);
}
