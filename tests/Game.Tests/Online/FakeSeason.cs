/*
 * Remembers purchased offers by ID: none is open before Begin, and a purchase closes its offer
 * until Begin is called again. Begin clears the list before it raises the event, so handlers
 * already see the new season.
 */
using Quendal.Data;
using Quendal.Online;

namespace Game.Tests.Online;

/// <summary>A season that only keeps what the shop tells it.</summary>
internal sealed class FakeSeason : ISeasonOffers
{
    private readonly List<string> _purchased = [];
    private bool _hasBegun;

    public event Action? OnSeasonChanged;

    public void Begin()
    {
        _purchased.Clear();
        _hasBegun = true;
        OnSeasonChanged?.Invoke();
    }

    public bool IsOpen(ShopOffer offer) => _hasBegun && !_purchased.Contains(offer.ID);

    public void Purchase(ShopOffer offer) => _purchased.Add(offer.ID);

    public List<ProductStack> GetRawSeasonPassRewards() => [];

    public List<ProductStack> GetSeasonPassRewards() => [];

    public void SeasonPassRewardsClaimed() { }
}
