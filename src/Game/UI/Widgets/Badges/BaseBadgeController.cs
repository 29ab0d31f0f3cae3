using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The mark on a button, tab or tile that says something waits there. Each kind of badge derives from it and has a rule for its state.</summary>
internal abstract class BaseBadgeController : BaseController
{
    /// <summary>Shown in the state <see cref="ShowState.Count"/>.</summary>
    public ObservableProperty<int> Count { get; } = new();

    public ObservableProperty<ShowState> State { get; } = new();

    /// <summary>Shows the number, or nothing for 0 and less.</summary>
    public void ShowCount(int count)
    {
        Count.Value = count;
        State.Value = count > 0 ? ShowState.Count : ShowState.None;
    }

    /// <summary>Shows the mark while something waits, and nothing otherwise.</summary>
    public void ShowMark(bool waits, ShowState mark = ShowState.ExcalationMark) => State.Value = waits ? mark : ShowState.None;
}
