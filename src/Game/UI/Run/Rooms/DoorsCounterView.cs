using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

internal sealed class DoorsCounterView : BaseView
{
    /// <summary>With the parameters "current" and "max".</summary>
    internal LocalizeText? _text;

    /// <summary>Draws the way to the last room.</summary>
    internal Action<int, int>? _track;

    /// <summary>Called when the room is cleared.</summary>
    internal Action? _cleared;

    [Controller(localTransform: true)] internal DoorsCounterController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Current, current => Write("current", current));
        Bind(_controller.Max, max => Write("max", max));
        Listen(() => _cleared?.Invoke(), handler => MapEventsModule.OnRoomCleared += handler, handler => MapEventsModule.OnRoomCleared -= handler);
    }

    private void Write(string parameter, int value)
    {
        _text?.SetParam(parameter, TextFormat.Number(value));
        _track?.Invoke(_controller.Current.Value, _controller.Max.Value);
    }
}
