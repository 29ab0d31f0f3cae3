namespace Quendal.UI;

/// <summary>One instance of an asset at a time, spread over its parent. A load that is released before it ends leaves nothing behind.</summary>
internal sealed class LoadedTemplate
{
    private AssetHandle<SceneObject>? _handle;

    /// <summary>Shows nothing for a reference that is not valid, or without a parent.</summary>
    public void Show(AssetRef<Template> asset, SceneObject? parent)
    {
        Release();
        if (!asset.IsValid || parent is null)
            return;
        var handle = _handle = Assets.Create(asset, parent);
        handle.Completed += () => (handle.Result as Node)?.Fill();
    }

    public void Release()
    {
        _handle?.Release();
        _handle = null;
    }
}
