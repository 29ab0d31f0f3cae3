using Quendal.Core;

namespace Quendal.Meta;

/// <summary>One chest on the track of a day's quest points.</summary>
/// <param name="points">What it takes to open it.</param>
/// <param name="chest">The item that stands for it on screens.</param>
internal sealed class DailyQuestChest(int index, int points, BaseItem chest)
{
    public int Index => index;

    public int Points => points;

    public BaseItem Chest => chest;

    public ObservableProperty<bool> ReadyToOpen { get; } = new();

    public ObservableProperty<bool> Opened { get; } = new();
}
