using System.Collections;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>The banner that fades in, says what the room asks for, and fades out.</summary>
internal sealed class RoomActivityInfoView : BaseView
{
    internal float _showEffectDuration = 0.5f;
    internal float _hideEffectDuration = 0.5f;
    internal Image? _icon;
    internal LocalizeText? _description;

    /// <summary>Its key is what stands before "_description" in that of the description.</summary>
    internal LocalizeText? _title;

    internal required FadeGroup _canvasGroup;

    [Controller(localTransform: true)] internal RoomActivityInfoController _controller = null!;

    private Routine? _banner;

    /// <param name="duration">Seconds of game time, both fades included.</param>
    public void Show(float duration)
    {
        _banner?.Stop();
        _banner = Run(IE_Show(duration));
    }

    protected override void Initialize()
    {
        Bind(_controller.Icon, icon => _icon?.Sprite = icon);
        Bind(_controller.Description, key =>
        {
            _description?.LocID = key;
            _title?.LocID = key.Split("_description")[0];
        });
    }

    private IEnumerator IE_Show(float duration)
    {
        Show();
        var start = Clock.Time;
        for (var elapsed = 0f; elapsed < duration; elapsed = Clock.Time - start)
        {
            _canvasGroup.Opacity = Math.Min(1, Math.Min(elapsed / _showEffectDuration, (duration - elapsed) / _hideEffectDuration));
            yield return null;
        }

        Hide();
    }
}
