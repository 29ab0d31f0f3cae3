/*
 * Puts its own methods into the static hooks of InventoryItemMapObject and passes each request on
 * as an event, which ItemTitlesView answers. A request that comes while nobody listens is lost.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>Receives the requests to show the names of things on the floor.</summary>
internal sealed class ItemTitlesController : BaseController
{
    public event Action<SceneObject, ProductStack>? OnShow;

    public event Action<SceneObject>? OnHide;

    public void Show(SceneObject target, ProductStack stack) => OnShow?.Invoke(target, stack);

    public void Hide(SceneObject target) => OnHide?.Invoke(target);

    protected override void Initialize() => (InventoryItemMapObject.ShowTitle, InventoryItemMapObject.HideTitle) = (Show, Hide);

    /// <summary>
    /// The hooks are static, so they would otherwise keep this controller reachable after its end.
    /// </summary>
    protected override void Deinitialize() => (InventoryItemMapObject.ShowTitle, InventoryItemMapObject.HideTitle) = (null, null);
}
