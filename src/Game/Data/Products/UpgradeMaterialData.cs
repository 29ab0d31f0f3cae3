using Quendal.Meta;

namespace Quendal.Data;

/// <summary>A material that an upgrade needs, as screens list it: the item's own count is what the player has.</summary>
internal sealed record UpgradeMaterialData(MaterialItem Item, int RequiredCount);
