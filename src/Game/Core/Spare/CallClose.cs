using System.Collections;

namespace Quendal.Core;

/// <summary>Lets a control trigger the back action, as a rule once for each time it is shown.</summary>
internal sealed class CallClose : Component
{
    internal float _delay;
    internal bool _repeatable;

    private bool _used;

    public void Close()
    {
        if (_used && !_repeatable)
            return;
        FocusManager.Close();
        _used = true;
    }

    /// <summary>Triggers the back action after a delay of real time.</summary>
    public void DelayedClose()
    {
        Run(Wait());

        IEnumerator Wait()
        {
            yield return After.RealSeconds(_delay);
            Close();
        }
    }

    protected override void WhenActive() => _used = false;
}
