using System.Collections;

namespace Quendal.Core;

/// <summary>Fades on real time, so that a message goes away while the game is paused too.</summary>
internal sealed class InfoMessageView : BaseView
{
    internal required FadeGroup _canvasGroup;
    internal required Label _text;

    /// <summary>Brings the message to what it speaks of.</summary>
    internal Action<SceneObject?>? _place;

    /// <summary>Opacity over the share of the time that has passed.</summary>
    internal Curve _alphaCurve = new((0, 0), (0.1f, 1), (0.8f, 1), (1, 0));
    internal float _textDuration = 2;

    [Controller] internal InfoMessageController _controller = null!;

    private Routine? _fading;

    public void ShowMessage(string message)
    {
        _text.Text = message;
        _place?.Invoke(_controller.About);
        _fading?.Stop();
        _fading = Run(Fade(_textDuration));
    }

    protected override void Initialize() => Bind(_controller.Message, ShowMessage);

    private IEnumerator Fade(float duration)
    {
        var started = Clock.RealTime;
        for (var passed = 0f; passed < duration; passed = (float)(Clock.RealTime - started))
        {
            _canvasGroup.Opacity = _alphaCurve.At(passed / duration);
            yield return null;
        }

        _canvasGroup.Opacity = 0;
        Hide();
    }
}
