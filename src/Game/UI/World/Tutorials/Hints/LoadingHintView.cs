using Quendal.Core;

namespace Quendal.UI;

/// <summary>Something to read on the curtain. A click or any key sends it away early.</summary>
internal sealed class LoadingHintView : BaseHintView
{
    [Controller(localTransform: true)] internal LoadingHintController _controller = null!;

    private bool _wasPressed = true;

    public LoadingHintView() => _effectDuration = 0.25f;

    protected override void Initialize() => BindFaces(_controller);

    protected override void Showed()
    {
        base.Showed();
        Play(IE_ShowFor(_controller.Duration));
    }

    protected override void Hiden()
    {
        base.Hiden();
        _controller.OnCompletedCommand?.Invoke();
    }

    /// <summary>Reads the devices directly, because the curtain blocks all input to buttons.</summary>
    protected override void EachFrame()
    {
        var isPressed = Devices.KeysHeld || Input.MouseWentDown;
        if (isPressed && !_wasPressed)
            Close();
        _wasPressed = isPressed;
    }
}
