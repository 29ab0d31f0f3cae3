using Quendal.Core;

namespace Quendal.UI;

/// <summary>Takes the stick off the screen while a window is open, except beside those that the hero may walk away from.</summary>
internal sealed class JoystickVisibleStateController : BaseController
{
    [Inject] internal WindowManager _windowManager = null!;

    /// <summary>Only where the game is played by touch.</summary>
    internal ScreenStick? _joystick;

    protected override void Initialize()
    {
        _windowManager.OnOpened += Windowmanager_OnOpened;
        _windowManager.OnClosed += Windowmanager_OnClosed;
    }

    protected override void Deinitialize()
    {
        _windowManager.OnOpened -= Windowmanager_OnOpened;
        _windowManager.OnClosed -= Windowmanager_OnClosed;
    }

    private void Windowmanager_OnOpened(WindowView window)
    {
        if (window.ID is Windows.HealingAltar or Windows.OpenLockpicking || _joystick is not { Object.Active: true } stick)
            return;
        stick.Release();
        stick.Object.Active = false;
    }

    private void Windowmanager_OnClosed(WindowView window) => _joystick?.Object.Active = true;
}
