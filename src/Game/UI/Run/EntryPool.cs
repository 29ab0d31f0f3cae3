using Quendal.Core;

namespace Quendal.UI;

internal static class EntryPool
{
    /// <summary>
    /// A pool with <paramref name="count"/> entries made in advance. It initialises them itself, controllers before views, because entries do not do so while
    /// the scene's views are still being set up.
    /// </summary>
    /// <param name="limbo">Inactive, which hides the parked ones.</param>
    public static ComponentPool<T> Create<T>(ITemplate<T> template, SceneObject limbo, int count) where T : BaseController
    {
        var pool = new ComponentPool<T>(template, limbo)
        {
            // keeping the place on the screen would take a new layout of all entries for each that comes or goes
            Keep = Keep.Local,
            InstantiateAction = entry =>
            {
                foreach (var controller in entry.Object.GetBelow<BaseController>(inactiveToo: true))
                    controller.Preinitialize();
                foreach (var view in entry.Object.GetBelow<BaseView>(inactiveToo: true))
                    view.Preinitialize();
            },

            GetAction = entry => ((Node)entry.Object).Offset = Vector2.Zero,
        };
        pool.Preinstantiate(count);
        return pool;
    }
}
