using System.Collections;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>Lists quests. A claimed row stays where it is for a moment, so that its tick is seen; then all rows take their new places.</summary>
internal abstract class QuestPanelView : BaseView
{
    private const float Linger = 0.7f;

    /// <summary>Called once for all changes that come together, before the rows are reordered.</summary>
    internal Action? _changed;

    private Routine? _lingering;

    protected abstract void ShowLists();

    /// <summary>Has the controller make its lists anew.</summary>
    protected abstract void Refresh();

    protected override void Showing()
    {
        Refresh();
        _lingering?.Stop();
        ShowLists();
    }

    protected override void Hiden() => _lingering?.Stop();

    /// <summary>For <see cref="BaseView.Initialize"/>: follows the changes of a list of quests.</summary>
    protected void Follow<T>(ObservableProperty<T> list) => Listen(list, _ =>
    {
        if (!IsShowed || !Object.ActiveInScene)
            return;
        _lingering?.Stop();
        _lingering = Run(IE_Linger());
    });

    private IEnumerator IE_Linger()
    {
        yield return null;
        _changed?.Invoke();
        yield return After.RealSeconds(Linger);
        ShowLists();
    }
}
