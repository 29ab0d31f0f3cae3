using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

// unfinished
internal sealed class KnockbackModule : BaseModule, IKnockbackable
{
    public bool CanBeKnockbacked(IKnockbacker? knockbacker) => true;

    public void Knockback(IKnockbacker? knockbacker, float duration, IDamageSource? damageSource) { }

    /// <summary>The direction may have any length.</summary>
    public void Knockback(Vector3 direction, float distance, float duration) { }
}
