using Quendal.Core;

namespace Quendal.UI;

internal sealed class DoorsCounterView : BaseView
{
    /// <summary>With the parameters "current" and "max".</summary>
    internal LocalizeText? _text;

    /// <summary>Draws the way to the last room.</summary>
    internal Action<int, int>? _track;

    [Controller(localTransform: true)] internal DoorsCounterController _controller = null!;

    protected override void Initialize()
    {
        Bind(_controller.Current, current => Write("current", current));
        Bind(_controller.Max, max => Write("max", max));
    }

    private void Write(string parameter, int value)
    {
        _text?.SetParam(parameter, TextFormat.Number(value));
        _track?.Invoke(_controller.Current.Value, _controller.Max.Value);
    }
}
