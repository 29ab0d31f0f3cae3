using System.Collections;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Slides in from the right and fades.</summary>
internal sealed class CollectedItemView : BaseView
{
    internal required ItemThumbnailController _itemThumbnailController;
    internal required FadeGroup _fade;
    internal required Node _offset;

    /// <summary>Seen beside a piece that is better than what the hero wears: nobody dresses in the middle of a run.</summary>
    internal Node? _forHome;

    /// <summary>Both run over the share of the showing time, 0 to 1.</summary>
    internal required Curve _alphaCurve, _offsetCurve;

    /// <summary>Seconds of game time.</summary>
    internal float _showDuration = 3;

    internal float _offsetLength = 180;

    [Controller(localTransform: true)] internal CollectedItemController _controller = null!;

    private Routine? _showRoutine;

    protected override void Initialize() => _controller.ShowCommand = Show;

    /// <summary>Called twice for each showing: when the entry leaves the pool, and by its command.</summary>
    protected override void Showed()
    {
        base.Showed();
        if (_controller.Stack is not { } stack)
            return;
        _itemThumbnailController.SetStack(stack);
        _forHome?.Active = _itemThumbnailController.Badge.Value == ShowState.Upgrade;
        if (!Object.ActiveInScene)
            return;
        _showRoutine?.Stop();
        _showRoutine = Run(IE_Show());
    }

    private IEnumerator IE_Show()
    {
        var started = Clock.Time;
        for (var elapsed = 0f; elapsed <= _showDuration;)
        {
            elapsed = Clock.Time - started;
            var share = Math.Clamp(elapsed / _showDuration, 0, 1);
            _offset.Offset = new Vector2(-_offsetLength * _offsetCurve.At(share), 0);
            _fade.Opacity = _alphaCurve.At(share);
            yield return null;
        }

        _controller.OnHiddenCommand?.Invoke();
    }
}
