/*
 * Builds the asset database from the sprite storage it is given.
 */
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Data;

internal sealed class PrepareGameAssetDatabase : PrepareService<GameAssetDatabase>
{
    internal required SpriteStorage _gameSprites;

    protected override GameAssetDatabase Create() => new(_gameSprites);
}
