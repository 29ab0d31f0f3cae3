namespace Quendal.UI;

/// <summary>A button that tells when its look should change.</summary>
internal sealed class ExtendedButton : Button
{
    private ControlState _prevState;

    /// <summary>With whether it can be pressed. Comes with every change of its state, also when the pointer only passes.</summary>
    public event Action<bool>? InteractableChanged;

    protected override void StateChanged(ControlState state)
    {
        if (state != _prevState)
            InteractableChanged?.Invoke(Interactable);
        _prevState = state;
    }
}
