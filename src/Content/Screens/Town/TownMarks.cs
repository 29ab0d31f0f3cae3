using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// Keeps the town calm: of all that waits there the player sees the few marks that are worth most when he comes, and whatever is new after that.
/// </summary>
internal sealed class TownMarks : Component
{
    private const int Most = 3;

    private MainMenuOnLoadedHandler? _greeter;
    private TownMark[]? _marks;

    protected override void EachFrameLate()
    {
        _greeter ??= World.First<MainMenuOnLoadedHandler>();
        if (_greeter is { IsGreeting: true })
            return; // what he is handed now need not be pointed at
        _marks ??= [.. Object.GetBelow<TownMark>(inactiveToo: true).OrderBy(mark => mark.Worth)];
        var seen = 0;
        foreach (var mark in _marks)
            if (mark.Show(hasRoom: seen < Most))
                seen++;
    }
}
