namespace Quendal.Content;

/// <summary>The town's large pictures, for showcases and banners. This part: what the shop sells.</summary>
internal static partial class Pictures
{
    /// <summary>More with every step: a handful, a bag, a box, a cart, a hoard.</summary>
    public static readonly IReadOnlyList<Sprite> Gems = Riches(PickupModels.Gem), Coins = Riches(PickupModels.Coin);

    public static readonly Sprite Treasure = StillLife.Of("Treasure", 22, b => b.Filled(TownChest.Gilded, PickupModels.Coin));

    public static readonly Sprite StarterPack = StillLife.Of("Starter pack", 20, b => b
        .Stand(HeroModels.Delver, 0.42f, -0.1f, -32)
        .Filled(TownChest.Iron, PickupModels.Gem, -0.42f, 0.3f, 0, 0.85f)
        .Heap(PickupModels.Gem, 0.1f, 0.75f, 4, 0.36f));

    private static Sprite[] Riches(Figure piece)
    {
        return
        [
            Of("handful", b => b.Heap(piece, 0, -0.1f, 1, 0.62f, 0.08f).Heap(piece, -0.2f, 0.08f, 1, 0.45f).Heap(piece, 0.16f, 0.16f, 1, 0.4f)),
            Of("bag", b => b.Stand(PickupModels.Bundle, -0.1f, -0.1f, 0, 1.9f).Heap(piece, 0.25f, 0.35f, 4, 0.42f)),
            Of("box", b => b.Filled(TownChest.Wooden, piece)),
            Of("cart", b => b.Stand(PropModels.Cart, 0, 0, 90).Heap(piece, -0.22f, 0.08f, 10, 0.55f, 0.68f).Heap(piece, 0.25f, 0.1f, 10, 0.55f, 0.68f)),
            Of("hoard", b => b.Filled(TownChest.Royal, piece).Heap(piece, -0.5f, 0.45f, 8, 0.42f).Heap(piece, 0.5f, 0.5f, 11, 0.42f)),
        ];

        Sprite Of(string amount, Action<MeshBuilder> build) => StillLife.Of($"{piece.Name} {amount}", 20, build, StillLife.PropInk);
    }
}
