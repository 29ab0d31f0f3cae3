namespace Quendal.Online;

/// <summary>Where a platform wants the player asked about tracking. The desktop does not, so it completes at once.</summary>
internal sealed class AppTrackingTransparencyController : Component
{
    internal Action? _completed;

    public void TryHandleATT() => _completed?.Invoke();
}

/// <summary>Marks a button that an edition without shop and adverts switches off. This edition has both.</summary>
internal sealed class ButtonDisabledWhenNoMonetization : Component
{
    internal Button? _button;
}

/// <summary>Marks an object that belongs only to editions with shop and adverts, like this one, or only to those without.</summary>
internal sealed class HideWhenNoMonetization : Component
{
    internal HideType _hideType;

    public enum HideType { HideWhenNoMonetization, ShowOnlyWhenNoMonetization }

    protected override void WhenCreated()
    {
        if (_hideType == HideType.ShowOnlyWhenNoMonetization)
            Object.Active = false;
    }
}
