namespace Quendal.Meta;

/// <summary>What the player reads below a hero: damage per second with blade and bow, and health, of which armour is told apart.</summary>
internal readonly record struct HeroNumbers(int Melee, int Ranged, int Health, int Armor)
{
    public int HealthAndArmor => Health + Armor;

    /// <summary>Grows by the same share with each of the three.</summary>
    public double Strength => (double)Melee * Ranged * HealthAndArmor;

    /// <summary>The geometric mean of the three: one number of their size.</summary>
    public float Mean => (float)Math.Cbrt(Strength);

    /// <summary>None of the three is less.</summary>
    public bool IsNowhereBelow(HeroNumbers other) =>
        Melee >= other.Melee && Ranged >= other.Ranged && HealthAndArmor >= other.HealthAndArmor;

    public bool IsBetterThan(HeroNumbers other) => IsNowhereBelow(other) && !other.IsNowhereBelow(this);
}
