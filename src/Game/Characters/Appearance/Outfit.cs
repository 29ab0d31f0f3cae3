using Quendal.Abilities;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.Characters;

/// <summary>What is seen on a hero besides his weapons; null where he wears nothing but the clothes of his skin.</summary>
internal sealed record Outfit(
    WornPiece? Helmet = null, WornPiece? Armor = null, WornPiece? Boots = null, WornPiece? Amulet = null, WornPiece? RingLeft = null,
    WornPiece? RingRight = null)
{
    public static readonly Outfit None = new();

    /// <param name="worn">The item on a layer; null for none.</param>
    public static Outfit Of(Func<EquipLayer, EquipItem?> worn)
    {
        return new Outfit(
            Piece(EquipLayer.Helmet), Piece(EquipLayer.Armor), Piece(EquipLayer.Boots), Piece(EquipLayer.Amulet), Piece(EquipLayer.RingLeft),
            Piece(EquipLayer.RingRight));

        WornPiece? Piece(EquipLayer layer) => worn(layer) is { } item ? new WornPiece(item.Data.EquipPrefabID, item.Rarity) : null;
    }
}

/// <param name="Model">Its number in the item sheet.</param>
internal readonly record struct WornPiece(int Model, ItemRarity Rarity);
