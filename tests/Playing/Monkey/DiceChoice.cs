namespace Playing;

internal static class DiceChoice
{
    public static T OneOf<T>(this Dice dice, IReadOnlyList<T> choices) => choices[dice.Int(0, choices.Count)];

    /// <summary>Each with a chance in proportion to its weight.</summary>
    public static T ByWeight<T>(this Dice dice, IReadOnlyList<(int Weight, T Choice)> choices)
    {
        var roll = dice.Int(0, choices.Sum(choice => choice.Weight));
        return choices.First(choice => (roll -= choice.Weight) < 0).Choice;
    }
}
