namespace Quendal.Meta;

/// <summary>
/// How bonuses raise a hero's damage, health or armour, in the two stages of a run: first equipment, perks and talents, then boosters on top of the result.
/// </summary>
/// <param name="Percent">A factor, as <paramref name="BoosterPercent"/> is: 1 changes nothing.</param>
internal readonly record struct StatFormula(float Increment, float Percent, float BoosterIncrement, float BoosterPercent)
{
    public static readonly StatFormula Plain = new(0, 1, 0, 1);

    public int Total(float baseValue) => (int)MathF.Ceiling((Percent * (Increment + baseValue) + BoosterIncrement) * BoosterPercent);

    /// <summary>How much the shown result grows when the base value does.</summary>
    public int Gain(float from, float to) => Total(to) - Total(from);
}
