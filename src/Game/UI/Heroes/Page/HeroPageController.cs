using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The town's page of the selected hero, with the ways to the other heroes, to his upgrades and to the workshop.</summary>
internal sealed class HeroPageController : BaseController
{
    /// <summary>The page's tab.</summary>
    internal FooterMenuButton? _footerButton;

    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal HeroService _heroService = null!;
    [Inject(DIConstants.Player)] internal LevelSystem _levelSystem = null!;
    [Controller] internal HeroesController _heroesController = null!;
    [Controller] internal HeroDetailController _heroDetailController = null!;

    public ObservableProperty<Hero?> Hero => _heroService.SelectedHero;

    /// <summary>The hero can be upgraded at once.</summary>
    public ObservableProperty<bool> CanUpgrade => _heroService.CanUpgradeSelectedHero;

    /// <summary>Another hero can be taken on.</summary>
    public ObservableProperty<bool> IsHeroWaiting => _heroService.IsHeroWaiting;

    public Action OnChangeHeroCommand => ChangeHero;

    public Action OnUpgradeHeroCommand => UpgradeHero;

    public Action OnCraftingCommand => () => _windowManager.Open(MainMenuWindows.CraftingMenu);

    /// <summary>The page is open to players of every level.</summary>
    public void HandleLockedContent()
    {
        _footerButton?.HandleLock(false);
        Workflow.ViewLocator.Get<HeroPageView>()?.SetShowState(true);
    }

    protected override void Initialize() => Listen(LevelSystem_OnLevelUp, h => _levelSystem.OnLevelUp += h, h => _levelSystem.OnLevelUp -= h);

    private void LevelSystem_OnLevelUp(int level, List<ProductStack> rewards) => HandleLockedContent();

    private void ChangeHero()
    {
        _heroesController.SetHeroForDetail(_heroService.WaitingHero ?? Hero.Value!);
        _windowManager.Open(MainMenuWindows.Heroes);
    }

    private void UpgradeHero()
    {
        _heroDetailController.SetHero(Hero.Value);
        _windowManager.Open(MainMenuWindows.HeroDetail);
    }
}
