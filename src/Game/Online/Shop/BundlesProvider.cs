/*
 * Narrows the given list of offers down to those shown now. UpdateBundles puts each offer through
 * KeepOrCreate, which keeps a running one or, if CanCreate agrees, starts it; the sorted result
 * then replaces Bundles. The same pass runs again after a purchase under this ProviderID, a season
 * change, a level-up, or the end of a shown offer's time limit. The constructor only subscribes,
 * so the first pass has to be asked for from outside.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Online;

/// <summary>Which of the special offers are shown now, and in which order. There are none before the first <see cref="UpdateBundles"/>.</summary>
internal sealed class BundlesProvider : IDisposable
{
    private readonly ShopService _shopService;
    private readonly TimeService _timeService;
    private readonly ISeasonOffers? _seasonService;
    private readonly List<ShopOffer> _offers;
    private LevelSystem? _levelSystem;

    public BundlesProvider(int id, ShopService shopService, TimeService timeService, ISeasonOffers? seasonService, List<ShopOffer> offers)
    {
        (ProviderID, _shopService, _timeService, _seasonService, _offers) = (id, shopService, timeService, seasonService, offers);
        shopService.OnPurchased += Purchased;
        seasonService?.OnSeasonChanged += UpdateBundles;
    }

    public event Action? OnChanged;

    public ObservableProperty<List<ShopOffer>> Bundles { get; } = new() { Value = [] };

    public int ProviderID { get; }

    public bool IsAvailableBundle => Bundles.Value.Count > 0;

    private static DIContainer Services => Workflow.Instance.DIContainer;

    /// <summary>Null while it is not shown.</summary>
    public ShopOffer? GetBundle(string id) => Bundles.Value.Find(offer => offer.ID == id);

    public void UpdateBundles()
    {
        // Fetched anew on each pass, so that level-ups are heard from the player's current
        // LevelSystem even if the container holds another one by now.
        Follow(Services.Get<LevelSystem>(DIConstants.Player));
        List<ShopOffer> shown = [];
        foreach (var offer in _offers)
        {
            var interaction = _shopService.GetMainInteraction(offer);
            if (!KeepOrCreate(offer, interaction))
                continue;
            shown.Add(offer);
            if (offer.IsTimeLimitedOffer)
                _timeService.InvokeAt(_shopService.ExpireAt(offer, interaction), UpdateBundles);
        }
        // True sorts above false, so time-limited offers lead whatever their priority. The sort is
        // stable: offers equal in both keys keep their order from _offers.
        Bundles.Value = [.. shown.OrderByDescending(offer => offer.IsTimeLimitedOffer).ThenByDescending(offer => offer.Priority)];
        OnChanged?.Invoke();
    }

    public void Dispose()
    {
        Follow(null);
        _shopService.OnPurchased -= Purchased;
        _seasonService?.OnSeasonChanged -= UpdateBundles;
    }

    /// <summary>Whether the offer is shown. An offer that comes up just now starts its time limit.</summary>
    private bool KeepOrCreate(ShopOffer offer, ShopOfferInteraction interaction)
    {
        if (offer.IAP is { IsAvailable: true, IAPID: not "" } && !_shopService.TakesMoney)
            return false;
        if ((interaction.TotalPurchasesCount > 0 && !IsForSaleAgain(offer)) || (offer.IsSeasonOffer && _seasonService?.IsOpen(offer) != true))
            return false;
        // Comes before CanCreate on purpose: a running offer stays until it expires, even if the
        // player has since outgrown the level at which it could start.
        if (interaction.IsCreated && !_shopService.IsExpired(offer, interaction))
            return true;
        if (!CanCreate(offer, interaction))
            return false;
        interaction.Create(_timeService.GetCurrentTime());
        return true;
    }

    /// <summary>
    /// The first match decides, so the vetoes on top outrank the kinds below. Levels are compared
    /// less one: an AccountLevel of 10 is met from a CurrentLevel of 9. Without a level system both
    /// level comparisons are false, so the upper limit does not apply and level-up offers do not
    /// start. Event offers are not started here, only kept if already created.
    /// </summary>
    private bool CanCreate(ShopOffer offer, ShopOfferInteraction interaction) => offer switch
    {
        { Consumable: false } when _shopService.IsExpired(offer, interaction) => false,
        _ when _levelSystem?.CurrentLevel >= offer.BelowAccountLevel - 1 => false,
        { OpenDungeonID: > 0 } when !IsOpen(offer.OpenDungeonID) || Services.Get<TownPlaces>()?.IsOpen(TownPlace.Parcels) == false => false,
        { IsDungeonOffer: true } => IsOpen(offer.DungeonID, offer.DungeonDifficulty),
        { IsAnotherPurchasedOffer: true } => offer.AnotherPurchasedOffer is { } other && _shopService.GetMainInteraction(other).TotalPurchasesCount > 0,
        { IsLevelUpOffer: true } => _levelSystem?.CurrentLevel >= offer.AccountLevel - 1,
        { IsEventOffer: true } => false,
        _ => true,
    };

    /// <summary>A repeatable bundle is away while its limit is used up.</summary>
    private bool IsForSaleAgain(ShopOffer offer) => offer.Consumable && _shopService.IsAvailablePurchase(offer, offer.GetPayTypeWithHightPriority());

    /// <summary>
    /// Without a DungeonService the comparison with null is false, so the dungeon counts as closed.
    /// </summary>
    private static bool IsOpen(int dungeonID, int difficulty = 0) => Services.Get<DungeonService>()?.IsLocked(dungeonID, difficulty) == false;

    private void Follow(LevelSystem? levelSystem)
    {
        // Leaving the old system first keeps this to one subscription, even when the same system
        // is passed again.
        _levelSystem?.OnLevelUp -= LeveledUp;
        _levelSystem = levelSystem;
        levelSystem?.OnLevelUp += LeveledUp;
    }

    private void LeveledUp(int level, List<ProductStack> rewards) => UpdateBundles();

    private void Purchased(ShopOffer offer, PayType payType)
    {
        if (offer.Provider == ProviderID)
            UpdateBundles();
    }
}
