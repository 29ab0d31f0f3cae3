using Quendal.Data;

namespace Quendal.Meta;

/// <summary>Products with a raised drop chance for a number of drops. Of two boosts for a product the last counts.</summary>
internal sealed class DropBoostService(IEnumerable<DropBoost> boosts)
{
    private readonly Dictionary<int, DropBoost> _boosts = boosts.GroupBy(boost => boost.ProductID).ToDictionary(same => same.Key, same => same.Last());

    public bool Contains(int productID) => _boosts.ContainsKey(productID);

    public void Add(int productID, float chance, int count) =>
        _boosts[productID] = new DropBoost { ProductID = productID, DropChance = chance, SuccessfulRollCount = count };

    public float GetChance(int productID) => _boosts[productID].DropChance;

    /// <summary>Counts a drop; the last one ends the boost.</summary>
    public void Use(int productID)
    {
        if (--_boosts[productID].SuccessfulRollCount <= 0)
            _boosts.Remove(productID);
    }

    public List<DropBoost> GetAllDropBoosts() => [.. _boosts.Values];
}
