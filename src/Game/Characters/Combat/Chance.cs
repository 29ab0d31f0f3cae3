namespace Quendal.Characters;

internal static class Chance
{
    /// <summary>Whether a chance comes true: never at 0 or below, always from 1 on.</summary>
    public static bool Roll(float chance) => chance > 0 && chance >= Dice.Rules.Unit();
}
