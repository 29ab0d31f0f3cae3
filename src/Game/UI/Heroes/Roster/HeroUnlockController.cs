using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Calls a locked hero for his cards. He is not selected by that.</summary>
internal sealed class HeroUnlockController : BaseController
{
    internal required PaymentPriceController _priceController;

    [Inject] internal HeroService _heroService = null!;
    [Inject] internal ProductService _productService = null!;
    [Inject] internal GameDesignDatabase _gdd = null!;

    private Hero? _hero;

    public ObservableProperty<bool> ClaimIsAvailable { get; } = new();

    /// <summary>The name of the dungeon where a quest pays with the hero's cards; empty for none, and when he has them all.</summary>
    public ObservableProperty<string> Way { get; } = new() { Value = "" };

    public Action OnUnlockCommand => Unlock;

    public void SetHero(Hero hero)
    {
        _hero = hero;
        Way.Value = _heroService.CanUnlock(hero.HeroID) ? "" : FindWay(_heroService.GetUnlockCosts(hero.HeroID)[0].ProductID);
        Refresh(hero.HeroID);
    }

    private string FindWay(int card)
    {
        return _gdd.Dungeons.Values.FirstOrDefault(dungeon => dungeon.DungeonQuests?.Exists(PaysWithCard) == true)?.Name ?? "";

        bool PaysWithCard(QuestData quest) => quest.Rewards?.GetRawProducts().Exists(reward => reward.ProductID == card) == true;
    }

    /// <summary>The price button checks by itself whether the player has enough cards.</summary>
    private void Refresh(int heroID)
    {
        ClaimIsAvailable.Value = _heroService.UnlockIsAvailable(heroID);
        _priceController.SetProductPayment(_heroService.GetUnlockCosts(heroID)[0]);
        _priceController.IsPaymentAvailable = ClaimIsAvailable.Value;
    }

    private void Unlock()
    {
        if (_hero is not { HeroID: var id } || !_heroService.UnlockIsAvailable(id) || !_productService.TryPay(_heroService.GetUnlockCosts(id)))
            return;
        _heroService.Unlock(id);
        SaveSystem.Save();
        Refresh(id);
    }
}
