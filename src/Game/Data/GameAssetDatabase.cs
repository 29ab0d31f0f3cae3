using Quendal.Core;

namespace Quendal.Data;

/// <summary>The pictures that the design data names by an "IconAssetID".</summary>
internal sealed class GameAssetDatabase(SpriteStorage gameSprites)
{
    /// <summary>The table's placeholder for an unknown number.</summary>
    public Sprite? GetSprite(int id) => gameSprites.Get(id);
}
