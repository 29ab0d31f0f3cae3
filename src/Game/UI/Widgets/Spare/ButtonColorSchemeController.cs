namespace Quendal.UI;

/// <summary>Colours a plain button by whether it can be pressed and whether it is free. The kit's buttons paint themselves and need none.</summary>
internal sealed class ButtonColorSchemeController : Component
{
    internal required ExtendedButton _button;
    internal required ButtonColorScheme _normal;
    internal required ButtonColorScheme _free;

    /// <summary>Null for a button that keeps its colours while it cannot be pressed.</summary>
    internal ButtonColorScheme? _disabled;
    internal List<Label?> _texts = [];

    /// <summary>Takes effect with the next <see cref="Apply"/>.</summary>
    public bool UseFreeScheme { get; set; }

    public void Apply() => ApplyColorScheme(!_button.Interactable && _disabled is { } disabled ? disabled : UseFreeScheme ? _free : _normal);

    public void ApplyColorScheme(ButtonColorScheme scheme) => scheme.ApplyTo(_button.Graphic, _texts);

    protected override void WhenCreated()
    {
        _button.InteractableChanged += Button_InteractableChanged;
        Apply();
    }

    protected override void WhenDestroyed() => _button.InteractableChanged -= Button_InteractableChanged;

    private void Button_InteractableChanged(bool isInteractable) => Apply();
}
