using System.Collections;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Meta;

/// <summary>Loads the models of equipment.</summary>
internal sealed class ItemGraphicsFactory(Component routineHolder, SceneObjectList models)
{
    public void CreateAsync(EquipItemData data, Action<SceneObject?> completed, Action<AssetHandle<SceneObject>>? handleInitialized = null) =>
        routineHolder.Run(IE_CreateRender(data, completed, handleInitialized));

    /// <summary>Calls back with null when there is no model or the load was cancelled, and not at all when it failed.</summary>
    public IEnumerator IE_CreateRender(EquipItemData data, Action<SceneObject?> completed, Action<AssetHandle<SceneObject>>? handleInitialized = null)
    {
        var model = models.Get(data.EquipPrefabID, useMissingObject: true);
        if (!model.IsValid)
        {
            completed(null);
            yield break;
        }

        var handle = Assets.Create(model);
        handleInitialized?.Invoke(handle);
        while (handle is { IsValid: true, IsDone: false })
            yield return null;

        if (!handle.IsValid || handle.Succeeded)
            completed(handle.IsValid ? handle.Result : null);
        else
            handle.Release();
    }

    public static void Cancel(AssetHandle<SceneObject> handle) => handle.Release();
}
