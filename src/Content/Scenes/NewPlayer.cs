using Quendal.Data;

namespace Quendal.Content;

/// <summary>What somebody has who has never played.</summary>
internal static class NewPlayer
{
    public const int HeroID = 1;

    private const int Lamplighter = 3001, WorkClothes = 3101;

    public static List<ProductStack> Products => [new(Lamplighter, 1), new(WorkClothes, 1), new(ProductID.Coins, 100), new(ProductID.Gems, 20)];
}
