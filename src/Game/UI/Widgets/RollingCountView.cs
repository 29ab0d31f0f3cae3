using System.Collections;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>A number that rolls to each new value; a gain first lets its sparkle fly.</summary>
internal abstract class RollingCountView : BaseView
{
    internal required Label _count;

    /// <summary>Shown while a gain is counted up.</summary>
    internal SceneObject? _particleSystem;

    internal bool _delayedUpdated;

    /// <summary>Game seconds until a gain begins to count, and how long it takes.</summary>
    internal float _updateDelay, _updateDuration;

    /// <summary>Called with the gain, before the counting starts.</summary>
    internal Action<int>? _gained;

    private int _previousValue;
    private Routine? _counting;

    protected abstract ObservableProperty<int> Count { get; }

    public override void Hide()
    {
        base.Hide();
        StopCounting();
    }

    protected override void Initialize()
    {
        Listen(Count, count =>
        {
            if (IsShowed)
                UpdateCount(count);
        });
    }

    protected override void Showed()
    {
        base.Showed();
        StopCounting();
        Write(_previousValue = Count.Value);
    }

    private void UpdateCount(int value)
    {
        // an older animation must not overwrite the new value
        StopCounting();
        if (_delayedUpdated && Object.ActiveInScene)
            _counting = Run(IE_Count(_previousValue, value));
        else
            Write(value);
        _previousValue = value;
    }

    private IEnumerator IE_Count(int from, int to)
    {
        if (from < to)
        {
            _particleSystem?.Active = true;
            _gained?.Invoke(to - from);
            yield return After.Seconds(_updateDelay);
        }

        var started = Clock.Time;
        for (var elapsed = 0f; elapsed < _updateDuration;)
        {
            elapsed = Clock.Time - started;
            Write((int)MathF.Round(from + (to - from) * Math.Clamp(elapsed / _updateDuration, 0, 1)));
            yield return null;
        }

        Write(to);
        _particleSystem?.Active = false;
    }

    private void StopCounting()
    {
        _counting?.Stop();
        _particleSystem?.Active = false;
    }

    private void Write(int count) => _count.Text = TextFormat.Number(count);
}
