using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>Everything stands still for a moment: so a great blow is felt.</summary>
internal static class Stillness
{
    /// <param name="seconds">Real ones.</param>
    public static void Begin(float seconds)
    {
        var modifier = new TimeScaleModifier();
        var pause = new SceneObject { Name = "Stillness", Components = { modifier } };
        World.Add(pause);
        modifier.DelayedAction(seconds, End, useUnscaledDeltaTime: true);

        void End()
        {
            pause.Active = false;
            pause.Destroy();
        }
    }
}
