using Quendal.Core;
using Quendal.Data;
using Quendal.Online;

namespace Game.Tests.Online;

/// <summary>A season that only keeps what the shop tells it.</summary>
internal sealed class FakeSeason : ISeasonOffers
{
    private readonly List<string> _purchased = [];

    public event Action? OnSeasonChanged;

    public ObservableProperty<bool> IsActiveSeason { get; } = new();

    public void Begin()
    {
        _purchased.Clear();
        IsActiveSeason.Value = true;
        OnSeasonChanged?.Invoke();
    }

    public bool IsPurchased(string offerID) => _purchased.Contains(offerID);

    public void Purchase(ShopOffer offer) => _purchased.Add(offer.ID);

    public List<ProductStack> GetRawSeasonPassRewards() => [];

    public List<ProductStack> GetSeasonPassRewards() => [];

    public void SeasonPassRewardsClaimed() { }
}
