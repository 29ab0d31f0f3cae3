/*
 * Feeds one roster card with a hero's portrait, lock, selection and count of unlock cards. SetHero
 * may be called again with another hero, so what hangs on the hero is kept in its own
 * subscriptions and replaced each time. Listeners on the services are set up in Initialize and
 * work on whichever hero the card holds at that moment.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>A hero's card in the roster.</summary>
internal sealed class HeroListItemController : BaseController
{
    internal required SpriteStorage _portraits;
    internal required HeroCommonInfoController _commonInfoController;
    internal required HeroBadgeController _heroBadgeController;

    [Inject] internal HeroService _heroService = null!;
    [Inject] internal ProductService _productService = null!;

    private readonly Subscriptions _heroSubscriptions = new();
    private Hero? _hero;

    public ObservableProperty<Sprite?> Portrait { get; } = new();
    public ObservableProperty<bool> Locked { get; } = new();

    /// <summary>Whether this hero goes into the next run.</summary>
    public ObservableProperty<bool> Selected { get; } = new();

    public ObservableProperty<bool> ReadyToUnlock { get; } = new();
    public ObservableProperty<int> CardsOwned { get; } = new();
    public ObservableProperty<int> CardsToUnlock { get; } = new();

    public void SetHero(Hero hero)
    {
        Preinitialize();
        // Without this a card given to another hero would still react to the former one's lock and
        // skin.
        _heroSubscriptions.End();
        _hero = hero;
        // The subscriptions follow later changes; the present values are read directly further
        // down.
        _heroSubscriptions.Add(hero.Locked, isLocked => Locked.Value = isLocked);
        _heroSubscriptions.Add(ShowSkin, h => hero.OnSkinChanged += h, h => hero.OnSkinChanged -= h);
        _commonInfoController.SetHero(hero);
        _heroBadgeController.SetHero(hero);
        Locked.Value = hero.Locked.Value;
        Selected.Value = hero == _heroService.SelectedHero.Value;
        // Must come before CountCards, which compares against it; otherwise readiness would be
        // measured by the former hero's number.
        CardsToUnlock.Value = hero.HeroData.UnlockHeroProductCount;
        ShowSkin(hero.CurrentSkin);
        CountCards();
    }

    protected override void Initialize()
    {
        // Each card compares the newly selected hero with its own, so the old card loses its mark
        // and the new one gains it.
        Listen(_heroService.SelectedHero, selected => Selected.Value = selected == _hero);
        // A change of any product leads to a recount; the arguments are not looked at.
        Listen((ProductCountChangeArgs _) => CountCards(), h => _productService.OnProductCountChanged += h, h => _productService.OnProductCountChanged -= h);
    }

    protected override void Deinitialize() => _heroSubscriptions.End();

    private void ShowSkin(HeroSkin skin) => Portrait.Value = _portraits.Get(skin.SkinData.PortraitID);

    private void CountCards()
    {
        // A product's count may change before the card has been given a hero.
        if (_hero is null)
            return;
        CardsOwned.Value = _productService.GetProductCount(_hero.HeroData.UnlockHeroProductID);
        // Having exactly enough counts as ready: 10 of 10 is, 9 of 10 is not. The lock plays no
        // part in this.
        ReadyToUnlock.Value = CardsOwned.Value >= CardsToUnlock.Value;
    }
}
