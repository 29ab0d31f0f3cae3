using Quendal.Core;

namespace Quendal.UI;

internal static class EntryPool
{
    /// <summary>
    /// Entries made ahead. They are ready at once, controllers before views: the pool is filled while the scene's views are still being set up, when
    /// entries do not yet prepare themselves.
    /// </summary>
    /// <param name="limbo">Inactive, which hides the parked ones.</param>
    public static ComponentPool<T> Create<T>(ITemplate<T> template, SceneObject limbo, int count) where T : BaseController
    {
        var pool = new ComponentPool<T>(template, limbo)
        {
            InstantiateAction = entry =>
            {
                foreach (var controller in entry.Object.GetBelow<BaseController>(inactiveToo: true))
                    controller.Preinitialize();
                foreach (var view in entry.Object.GetBelow<BaseView>(inactiveToo: true))
                    view.Preinitialize();
            },

            // the pool keeps an entry where its limbo is; it belongs where its parent begins
            GetAction = entry => ((Node)entry.Object).Offset = Vector2.Zero,
        };
        pool.Preinstantiate(count);
        return pool;
    }
}
