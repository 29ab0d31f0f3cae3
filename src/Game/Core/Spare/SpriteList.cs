/*
 * Fixes the asset type of BaseAssetList to Sprite, adding nothing else.
 */
namespace Quendal.Core;

internal sealed class SpriteList : BaseAssetList<Sprite>;
