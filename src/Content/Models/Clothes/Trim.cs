using Quendal.Data;

namespace Quendal.Content;

/// <summary>
/// How rare a piece is can be seen on its bands and studs: brass on the plain ones, then gold, then the rarity's own colour, which begins to shine.
/// </summary>
internal readonly record struct Trim(ItemRarity Rarity)
{
    private const string Brass = "#b98a4e";

    /// <summary>From Rare on.</summary>
    public bool IsFine => Rarity >= ItemRarity.Rare;

    /// <summary>Buckles and rivets.</summary>
    public string Metal => Rarity == ItemRarity.Common ? Brass : Paints.Gold;

    private float Glow => Rarity switch
    {
        ItemRarity.Common or ItemRarity.Uncommon => 0,
        ItemRarity.Rare => 0.1f,
        ItemRarity.Epic => 0.2f,
        ItemRarity.Legendary => 0.3f,
        _ => 0.4f,
    };

    /// <summary>A band, a hem, a plume: <paramref name="plain"/> until the piece is rare.</summary>
    public void Band(MeshBuilder b, string plain)
    {
        if (IsFine)
            b.Paint(Vector3.Lerp(Tones.Of(Rarity).Lower.Rgb, Tones.Of(Rarity).Upper.Rgb, 0.6f), 0.6f, Glow);
        else
            b.Paint(plain, 0.2f);
    }
}
