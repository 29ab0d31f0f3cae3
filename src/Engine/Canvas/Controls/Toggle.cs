namespace Quendal.Engine;

/// <summary>A button that stays on or off.</summary>
public class Toggle : Button
{
    private bool isOn;

    /// <summary>Raised also when code sets another value; for what only the player's own press may do, take <see cref="Button.Clicked"/>.</summary>
    public Action<bool>? Changed { get; set; }

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            isOn = value;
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
            mark.Active = isOn;
    }
}
