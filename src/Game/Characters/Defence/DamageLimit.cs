/*
 * Remembers what it let through and when, so that a call grants only what the recent ones have
 * left.
 */
namespace Quendal.Characters;

/// <summary>Lets through only so much damage within any stretch of time.</summary>
internal sealed class DamageLimit(float seconds)
{
    private readonly Queue<(float Time, float Damage)> _taken = [];

    public float Take(float damage, float most)
    {
        while (_taken.TryPeek(out var oldest) && Clock.Time - oldest.Time > seconds)
            _taken.Dequeue();
        foreach (var blow in _taken)
            most -= blow.Damage;
        // With 10 allowed and 7 already taken, 3 of a blow of 5 get through.
        damage = Math.Clamp(most, 0, damage);
        if (damage > 0)
            _taken.Enqueue((Clock.Time, damage));
        return damage;
    }
}
