namespace Quendal.Core;

/// <summary>
/// What is seen while a window opens or closes. As a rule the game stands still meanwhile, so transitions run on real time.
/// </summary>
internal abstract class BaseWindowViewTransition : Component
{
    /// <summary>The window's views are shown or hidden by <paramref name="callback"/>.</summary>
    public abstract void HandleEffect(Action callback);
}
