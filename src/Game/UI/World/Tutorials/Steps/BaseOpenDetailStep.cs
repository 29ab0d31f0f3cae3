using Quendal.Core;

namespace Quendal.UI;

/// <summary>Points at a tile of a list, and waits for the window of an item.</summary>
internal abstract class BaseOpenDetailStep : BaseTutorialStep
{
    internal IListView? _listView;

    /// <summary>The tile's index in the list; -1 for none.</summary>
    protected abstract int Position { get; }

    public override void Activate()
    {
        PointAtEntry(_listView, Position);
        base.Activate();
        WindowManager.OnOpened += HandleOpened;
    }

    public override void Deactivate()
    {
        base.Deactivate();
        WindowManager.OnOpened -= HandleOpened;
    }

    protected virtual void DetailOpened() => Complete();

    private void HandleOpened(WindowView window)
    {
        if (window.ID == MainMenuWindows.ItemDetail)
            DetailOpened();
    }
}
