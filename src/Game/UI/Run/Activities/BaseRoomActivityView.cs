using Quendal.Core;

namespace Quendal.UI;

/// <summary>Follows the activity that is the current one when it is shown, until it is hidden. Its own object is inactive in between.</summary>
internal abstract class BaseRoomActivityView : BaseView
{
    private readonly Subscriptions _followed = new();

    /// <summary>Calls <see cref="Follow"/> for each value.</summary>
    protected abstract void FollowActivity();

    /// <param name="source">Null before the first activity.</param>
    protected void Follow<T>(ObservableProperty<T>? source, Action<T> show)
    {
        if (source is null)
            return;
        show(source.Value);
        _followed.Add(source, show);
    }

    protected override void Showed()
    {
        base.Showed();
        _followed.End();
        FollowActivity();
    }

    protected override void Hiden() => _followed.End();

    protected override void Deinitialize() => _followed.End();
}
