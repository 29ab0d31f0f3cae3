using Quendal.Data;

namespace Playing;

/// <summary>The next level of something that the player wants.</summary>
/// <param name="Worth">To him, in levels of his hero.</param>
internal sealed record Purchase(Errand Errand, List<ProductStack> Costs, float Worth)
{
    public float CoinsPerWorth => Costs.Where(cost => cost.ProductID == ProductID.Coins).Sum(cost => cost.Count) / Worth;
}
