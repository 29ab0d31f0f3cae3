namespace Quendal.Dungeon;

internal interface IFrequency
{
    int GetFrequency();
}

internal static class ChooseItemByFrequency
{
    /// <summary>Draws by weight. The first item's weight counts one more, the last item's one less.</summary>
    public static T? ChooseFrom<T>(IReadOnlyList<T>? items)
        where T : class, IFrequency
    {
        if (items is null)
            return null;
        var draw = Dice.Rules.Int(0, items.Sum(item => item.GetFrequency()));
        var sum = 0;
        return items.FirstOrDefault(item => (sum += item.GetFrequency()) >= draw);
    }
}
