using System.Collections;

namespace Quendal.Core;

internal static class ComponentExtension
{
    /// <summary>From the last to the first.</summary>
    public static void DestroyChildren(this SceneObject parent)
    {
        while (parent.Children.Count > 0)
            parent.Children[^1].Destroy();
    }

    /// <summary>
    /// Calls the action after <paramref name="delay"/> seconds of game time, or of real time, if the component is still switched on and its object was not
    /// switched off in between.
    /// </summary>
    public static void DelayedAction(this Component component, float delay, Action? action, bool useUnscaledDeltaTime = false) =>
        component.DelayedAction(useUnscaledDeltaTime ? After.RealSeconds(delay) : After.Seconds(delay), action);

    /// <summary>Calls the action after any wait; stopping the returned routine cancels it.</summary>
    public static Routine? DelayedAction(this Component component, After wait, Action? action)
    {
        return component.Run(Wait());

        IEnumerator Wait()
        {
            yield return wait;
            if (component.Enabled)
                action?.Invoke();
        }
    }
}
