namespace Quendal.Core;

/// <summary>Starts any effect, which calls <see cref="InvokeCallback"/> when it ends; without an effect the views change at once.</summary>
internal sealed class SimpleWindowViewTransition : BaseWindowViewTransition
{
    private Action? _callback;

    public Action? StartEffect { get; set; }

    public override void HandleEffect(Action callback)
    {
        _callback = callback;
        if (StartEffect is { } start)
            start();
        else
            InvokeCallback();
    }

    public void InvokeCallback() => _callback?.Invoke();
}
