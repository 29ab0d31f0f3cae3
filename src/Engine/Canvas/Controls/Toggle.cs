namespace Quendal.Engine;

/// <summary>A button that stays on or off.</summary>
public class Toggle : Button
{
    private bool _isOn;

    /// <summary>Raised also when code sets another value; for what only the player's own press may do, take <see cref="Button.Clicked"/>.</summary>
    public Action<bool>? Changed { get; set; }

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            _isOn = value;
            ShowMark();
            Changed?.Invoke(value);
        }
    }

    /// <summary>Shown only while it is on.</summary>
    public SceneObject? Mark
    {
        get;
        set
        {
            field = value;
            ShowMark();
        }
    }

    public override void Click()
    {
        if (!Interactable)
            return;
        IsOn = !IsOn;
        base.Click();
    }

    private void ShowMark()
    {
        if (Mark is { } mark)
            mark.Active = _isOn;
    }
}
