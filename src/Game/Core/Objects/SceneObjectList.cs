namespace Quendal.Core;

/// <summary>Templates by their position, loaded when they are needed, with a placeholder for positions that the list lacks.</summary>
internal sealed class SceneObjectList
{
    public List<AssetRef<Template>> Items { get; init; } = [];

    public AssetRef<Template> MissingObject { get; init; }

    /// <summary>Not valid outside the list, unless the placeholder is wanted.</summary>
    public AssetRef<Template> Get(int index, bool useMissingObject) =>
        (uint)index < Items.Count ? Items[index] : useMissingObject ? MissingObject : default;
}
