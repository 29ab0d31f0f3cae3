using System.Collections;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>A hint that fades in and out on real time, so also while the game is paused.</summary>
internal abstract class BaseHintView : BaseView
{
    /// <summary>The change of opacity in a second, however long a fade is.</summary>
    private const float Slope = 2;

    internal required FadeGroup _canvasGroup;
    internal required HintFace[] _faces;

    /// <summary>Seconds of a fade.</summary>
    internal float _effectDuration = 0.5f;

    private bool _isLeaving;

    /// <summary>Fades out from wherever the hint is, also one that has not come in yet.</summary>
    public void Close()
    {
        if (IsShowed && !_isLeaving)
            Play(IE_FadeOut());
    }

    protected void BindFaces(BaseHintController hint)
    {
        foreach (var face in _faces)
        {
            Bind(hint.Icon, icon => face.Icon.Sprite = icon);
            Bind(hint.Title, key => face.Title.LocID = key);
            Bind(hint.Text, key => face.Text.LocID = key);
        }
    }

    /// <summary>Replaces whatever the hint was doing.</summary>
    protected void Play(IEnumerator steps)
    {
        StopRoutines();
        _isLeaving = false;
        Run(steps);
    }

    protected IEnumerator IE_ShowFor(float duration)
    {
        yield return IE_FadeIn();
        yield return After.RealSeconds(duration - 2 * _effectDuration);
        yield return IE_FadeOut();
    }

    protected IEnumerator IE_FadeIn() => IE_Fade(from: 0, to: 1);

    protected override void Hiden() => StopRoutines();

    private IEnumerator IE_FadeOut()
    {
        _isLeaving = true;
        yield return IE_Fade(_canvasGroup.Opacity, to: 0);
        Hide();
    }

    private IEnumerator IE_Fade(float from, float to)
    {
        for (var start = Clock.RealTime; Clock.RealTime - start < _effectDuration;)
        {
            _canvasGroup.Opacity = float.Lerp(from, to, MathF.Min(1, Slope * (float)(Clock.RealTime - start)));
            yield return null;
        }

        _canvasGroup.Opacity = to;
    }
}
