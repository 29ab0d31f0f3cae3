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
        Listen(Windowmanager_OnOpened, h => _windowManager.OnOpened += h, h => _windowManager.OnOpened -= h);
        Listen(Windowmanager_OnClosed, h => _windowManager.OnClosed += h, h => _windowManager.OnClosed -= h);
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
