using System.Collections;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A timed hint stands at the edge while the game goes on; any other one pauses it in the centre until it is closed.</summary>
internal sealed class HintView : BaseHintView, IPauseContextProvider, IFocusable
{
    internal required SceneObject _topParent;
    internal required SceneObject _centerParent;
    internal required LocalizeText _aside;

    /// <summary>The picture that goes with each set of keys; the present hint's is shown.</summary>
    internal required Dictionary<HintKeys, SceneObject> _pictures;

    /// <summary>Open while the hint pauses the game, so that keys and pad serve its button and not the hero.</summary>
    internal required WindowView _window;

    /// <summary>Called when the hint begins to fade in.</summary>
    internal Action? _appearing;

    [Inject] internal HintService _hintService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal MapEnemiesModule? _enemies;
    [Controller(localTransform: true)] internal HintController _controller = null!;

    private double _seenSince;

    public PauseContext PauseContext { get; } = new();

    /// <summary>Real seconds since the hint has come into sight.</summary>
    public float SeenFor => IsShowed ? (float)(Clock.RealTime - _seenSince) : 0;

    public void LostFocus() => Close();

    protected override void Initialize()
    {
        BindFaces(_controller);
        Bind(_controller.Aside, ShowAside);
        Bind(_controller.Keys, ShowPicture);
        Listen(ShowHint, h => _hintService.OnShow += h, h => _hintService.OnShow -= h);
        Listen(HandleWindowClosed, h => _windowManager.OnClosed += h, h => _windowManager.OnClosed -= h);
        if (PauseController.IsCreated)
            PauseController.Instance.RegisterPauseContext(this);
    }

    protected override void Deinitialize()
    {
        if (PauseController.IsCreated)
            PauseController.Instance.UnregisterPauseContext(this);
    }

    protected override void Showed()
    {
        base.Showed();
        Unpause();
        _topParent.Active = _controller.Duration > 0;
        _centerParent.Active = !_topParent.Active;
        Play(IE_Show());
    }

    protected override void Hiden()
    {
        base.Hiden();
        Unpause();
    }

    protected override void EachFrame()
    {
        if (!IsShowed)
            return;

        var hasPad = Devices.LastUsed == InputDevice.Pad;
        var hasMouse = !hasPad && Devices.LastPressed == InputDevice.Mouse && _controller.TextForMouse != "";
        Say(hasMouse ? _controller.TextForMouse : _controller.Text.Value);

        // beside the keys it is about the mouse
        _aside.Object.Active = _controller.Aside.Value != "" && !hasMouse && !(hasPad && _controller.Keys.Value != HintKeys.None);
    }

    private void Say(string text)
    {
        foreach (var face in _faces)
            if (face.Text.LocID != text)
                face.Text.LocID = text;
    }

    private void ShowHint(HintData hint)
    {
        _controller.SetHint(hint);
        Show();
    }

    private IEnumerator IE_Show()
    {
        (_canvasGroup.Opacity, _seenSince) = (0, double.PositiveInfinity);
        if (_controller.Delay > 0)
            yield return After.RealSeconds(_controller.Delay);
        while (_controller.WaitsForWindows && _windowManager.FocusedWindow is not null)
            yield return null;

        // no fight stops for it, and behind the curtain nobody could close it: its pause would keep the next room from coming
        while (_controller.Duration <= 0 && (_enemies is { RemainingEnemyCount: > 0 } || Input.IsBlocked(InputScope.Interface)))
            yield return null;
        _seenSince = Clock.RealTime;
        _appearing?.Invoke();
        if (_controller.Duration > 0)
        {
            yield return IE_ShowFor(_controller.Duration);
            yield break;
        }

        Pause();
        yield return IE_FadeIn();
    }

    private void Pause()
    {
        PauseContext.Paused.Value = true;
        _windowManager.OpenWithouthCloseFocussed(_window);
        FocusManager.Enter(this);
    }

    private void Unpause()
    {
        if (!PauseContext.Paused.Value)
            return;
        PauseContext.Paused.Value = false;
        FocusManager.Leave(this);
        _windowManager.Close(_window);
    }

    /// <summary>Called when another window has taken the hint's place, or the hero has just reached the door.</summary>
    private void HandleWindowClosed(WindowView window)
    {
        if (window == _window && PauseContext.Paused.Value)
            Hide();
    }

    private void ShowAside(string key)
    {
        if (key != "")
            _aside.LocID = key;
    }

    private void ShowPicture(HintKeys shown)
    {
        foreach (var (keys, picture) in _pictures)
            picture.Active = keys == shown;
    }
}
