using Quendal.Abilities;

namespace Quendal.Characters;

internal sealed class KnockbackModule : PushedModule, IKnockbackable
{
    /// <summary>
    /// Nobody pushes a boss who sees stars, since whoever has earned them can reach him, or who has announced a blow, since it comes from where its mark lies.
    /// Whoever has a place of his own is never pushed: he would see his stars behind what stands in his hall.
    /// </summary>
    private bool StandsFirm => Controller.Object.Get<Character>() is EnemyCharacter { Boss: true }
        && (Controller.GetModule<BossStarsModule>() is { SeesStars: true } || Controller.GetModule<DazeModule>() is { Threatens: true }
            || Controller.GetModule<HomeModule>() is { HasPlace: true });

    public bool CanBeKnockbacked(IKnockbacker? knockbacker) => !StandsFirm;

    public void Knockback(IKnockbacker? knockbacker, float duration, IDamageSource? damageSource)
    {
        if (knockbacker.Exists())
            Knockback(WayOf(damageSource, knockbacker.KnockbackDirection), knockbacker.KnockbackDistance, duration);
    }

    /// <summary>Throws the character, unless it stands firm. The direction may have any length.</summary>
    public void Knockback(Vector3 direction, float distance, float duration)
    {
        if (!StandsFirm)
            Push(direction, distance, duration);
    }

    /// <summary>
    /// The character jumps by itself, or is carried to where something else befalls it: nothing that makes it stand firm prevents that, and it does not fall.
    /// </summary>
    public void Leap(Vector3 way, float duration) => Push(way, way.Length(), duration, isThrown: false);
}
