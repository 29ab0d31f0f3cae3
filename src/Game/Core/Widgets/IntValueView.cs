using System.Collections;

namespace Quendal.Core;

/// <summary>Shows a number, and rolls to a new one within a second of game time when its controller asks for it.</summary>
internal sealed class IntValueView : BaseView
{
    internal required Label _value;

    [Controller(localTransform: true)] internal IntValueController _controller = null!;

    private int _valueNum;
    private Routine? _counting;

    public void UpdateValue(int value)
    {
        _counting?.Stop();
        var rolls = _controller.UseTransition && Object.ActiveInScene; // in a closed window nobody would see it
        _controller.UseTransition = false;
        if (rolls)
        {
            _counting = Run(Count(value));
            return;
        }

        _valueNum = value;
        Write(value);
    }

    protected override void Initialize() => Bind(_controller.Value, UpdateValue);

    protected override void Deinitialize() => StopRoutines();

    private IEnumerator Count(int target)
    {
        var (started, from) = (Clock.Time, _valueNum);
        for (var elapsed = 0f; elapsed < 1;)
        {
            elapsed = Clock.Time - started;
            Write((int)(from + (target - from) * Math.Clamp(elapsed, 0, 1)));
            yield return null;
        }

        _valueNum = target;
        Write(target);
    }

    private void Write(int value) => _value.Text = TextFormat.Number(value);
}
