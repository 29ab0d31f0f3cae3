namespace Quendal.Core;

/// <summary>An element that a click selects and the next click deselects.</summary>
internal sealed class SelectableController : BaseController
{
    /// <summary>Makes the element follow and drive the selection of its list entry.</summary>
    internal ListItemController? _listItemController;

    public ObservableProperty<bool> Selected { get; private set; } = new();

    /// <summary>The owner's number for the element.</summary>
    public new int ID { get; set; }

    /// <summary>May refuse a new state.</summary>
    public Func<int, bool, bool>? SelectionValidator { get; set; }

    public Action<int, bool>? SelectedCommand { get; set; }

    public void SetSelected(bool state) => Selected.Value = state;

    /// <summary>Toggles the selection, as a click does.</summary>
    public void Turn()
    {
        var state = !Selected.Value;
        if (SelectionValidator?.Invoke(ID, state) == false)
            return;
        Selected.Value = state;
        SelectedCommand?.Invoke(ID, state);
    }

    protected override void Initialize() => Selected = _listItemController?.Selected ?? Selected;
}
