namespace Quendal.Core;

/// <summary>Assets by their position, loaded when they are needed, with a placeholder for positions that the list lacks.</summary>
internal abstract class BaseAssetList<T> where T : class
{
    public List<AssetRef<T>> Items { get; init; } = [];

    public AssetRef<T> MissingObject { get; init; }

    /// <summary>For an index outside the list: the placeholder if <paramref name="useMissingObject"/>, or else an invalid reference.</summary>
    public AssetRef<T> Get(int index, bool useMissingObject) => (uint)index < Items.Count ? Items[index] : useMissingObject ? MissingObject : default;
}

internal sealed class SceneObjectList : BaseAssetList<Template>;
