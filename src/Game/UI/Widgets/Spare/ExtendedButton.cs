namespace Quendal.UI;

/// <summary>A button that tells when its look should change.</summary>
internal sealed class ExtendedButton : Button
{
    private ControlState _prevState;

    /// <summary>Passes whether the button can be pressed. Raised at every change of its state, also on hover.</summary>
    public event Action<bool>? InteractableChanged;

    protected override void StateChanged(ControlState state)
    {
        if (state != _prevState)
            InteractableChanged?.Invoke(Interactable);
        _prevState = state;
    }
}
