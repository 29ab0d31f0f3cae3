/*
 * Fixes the asset type of BaseAssetStorage to Texture, adding nothing else.
 */
namespace Quendal.Core;

internal sealed class TextureStorage : BaseAssetStorage<Texture>;
