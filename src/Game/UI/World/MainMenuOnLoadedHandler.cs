using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Starts the main menu, then offers what waits for the player, one thing at a time: closing one offer runs this chain of checks again.</summary>
internal sealed class MainMenuOnLoadedHandler : BaseController
{
    internal required LoadScene _loadGameScene;
    internal required PlayAmbientMusic _playAmbientMusic;
    internal required ScreenFader _fader;

    [Inject] internal AdventureService _adventureService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal UserProfileService _userProfileService = null!;
    [Inject] internal ShopService _shopService = null!;
    [Inject] internal DailyShopService _dailyShopService = null!;
    [Inject] internal PromoteShopOfferService _promoteShopOfferService = null!;
    [Inject] internal DungeonService _dungeonService = null!;
    [Inject] internal DailyLoginService _dailyLoginService = null!;
    [Inject] internal MagicChestService _magicChestService = null!;
    [Inject] internal NewsService _newsService = null!;
    [Inject] internal RateAppService _rateAppService = null!;
    [Inject] internal TutorialService _tutorialService = null!;
    [Inject] internal QuendalRemoteConfig? _remoteConfig;
    [Controller] internal HeroPageController _heroPageController = null!;
    [Controller] internal AppUpdateInfoController _appUpdateController = null!;
    [Controller] internal RateUsController _rateUsController = null!;
    [Controller] internal LevelUpController _levelUpController = null!;
    [Controller] internal DailyLoginController _dailyLoginController = null!;
    [Controller] internal MagicChestController _magicChestController = null!;

    private bool _appUpdateShowed, _dailyLoginShowed, _magicChestShowed, _promoteShopOffersShowed, _rateUsShowed;

    static MainMenuOnLoadedHandler() => Statics.OnReset(() => OnContinueOffered = OnContinueAccepted = OnContinueCancelled = null);

    public static event Action? OnContinueOffered, OnContinueAccepted, OnContinueCancelled;

    /// <summary>Nothing more waits for the player.</summary>
    public bool LoadCycleDone { get; private set; }

    /// <summary>Something was bought in the store while the player was still being greeted, so asking for a rating had to wait.</summary>
    public bool IAPOfferBoughtDuringLoadCycle { get; set; }

    public void Handle() => Run(IE_Handle());

    public void HandleCycle() => LoadCycleDone = !(
        HandleAppUpdate()
        || HandleLevelSystem()
        || HandleDailyLoginRewardOrMagicChest()
        || HandlePromoteShopOffers()
        || HandleAdventure()
        || HandleRateApp()
        || HandleTutorials());

    protected override void Deinitialize() => StopRoutines();

    private IEnumerator IE_Handle()
    {
        _playAmbientMusic.Play();
        _heroPageController.HandleLockedContent();
        _shopService.BundlesProvider.UpdateBundles();
        _dailyShopService.TryUpdateOffers();
        _promoteShopOfferService.Refresh();
        _newsService.Synchronize();
        yield return After.Seconds(0.5f);
        _fader.Open();
        HandleCycle();
    }

    private bool HandleAppUpdate()
    {
        if (_appUpdateShowed || _remoteConfig is not { IsFetched: true } remote)
            return false;
        if (!Version.TryParse(remote.Version.Value, out var newest) || newest <= QuendalApp.Instance.AppVersion)
            return false;
        _appUpdateShowed = true;
        this.DelayedAction(1, () =>
        {
            _appUpdateController.Set(newest, HandleCycle);
            _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.AppUpdate);
        });
        return true;
    }

    private bool HandleLevelSystem()
    {
        var levels = _userProfileService.LevelSystem;
        if (!levels.LevelUpIsAvailable)
            return false;
        this.DelayedAction(1, () =>
        {
            var claim = _levelUpController.ClaimCommand;
            _levelUpController.ClaimCommand = () =>
            {
                levels.LevelUp();
                if (levels.LevelUpIsAvailable)
                    return;
                _levelUpController.ClaimCommand = claim;
                HandleCycle();
            };
            levels.CheckLevelUp();
        });
        return true;
    }

    /// <summary>Offers only one of the two in a visit.</summary>
    private bool HandleDailyLoginRewardOrMagicChest() => !_dailyLoginShowed && !_magicChestShowed && (HandleDailyLoginReward() || HandleMagicChest());

    /// <summary>The daily gift waits until the player has been in the second dungeon.</summary>
    private bool HandleDailyLoginReward()
    {
        if (!_dailyLoginService.CanClaim || !_dungeonService.IsVisited(DungeonService.SecondDungeonID, 0))
            return false;
        OfferGift(_dailyLoginController, MainMenuWindows.DailyLogin, ref _dailyLoginShowed);
        return true;
    }

    private bool HandleMagicChest()
    {
        if (!_magicChestService.IsFull)
            return false;
        OfferGift(_magicChestController, MainMenuWindows.MagicChest, ref _magicChestShowed);
        return true;
    }

    /// <summary>Nothing is offered over a window that the player has opened; the chain stops there.</summary>
    private void OfferGift(GiftController gift, string window, ref bool showed)
    {
        if (_windowManager.FocusedWindow is not null)
            return;
        var before = gift.CloseOrClaimCommand;
        gift.CloseOrClaimCommand = () =>
        {
            gift.CloseOrClaimCommand = before;
            HandleCycle();
        };
        showed = true;
        _windowManager.Open(window);
    }

    private bool HandlePromoteShopOffers()
    {
        if (_promoteShopOffersShowed || !_promoteShopOfferService.AnyOfferToPromotion)
            return false;
        _promoteShopOffersShowed = true;
        Run(IE_PromoteShopOffers());
        return true;
    }

    /// <summary>The popup keeps its own close action, which marks its offers as seen. The chain also waits for the rewards of what is bought there.</summary>
    private IEnumerator IE_PromoteShopOffers()
    {
        yield return After.Seconds(0.5f);
        _windowManager.OpenWithouthCloseFocussed(MainMenuWindows.PromoteShopOffers);
        while (_windowManager.FocusedWindow is not null)
            yield return null;
        HandleCycle();
    }

    /// <summary>Asks whether to continue an unfinished run or give it up.</summary>
    private bool HandleAdventure()
    {
        if (!_adventureService.ExistAdventure)
            return false;
        OnContinueOffered?.Invoke();
        _windowManager.OpenDialog(
            Localization.Get("ui/continue_to_adventure"),
            Dialog.ResultType.YesOrNo,
            Continue,
            GiveUp,
            Localization.Get("ui/yes"),
            Localization.Get("ui/give_up_run"),
            Localization.Get("ui/continue_to_adventure_title"),
            loses: Dialog.ButtonType.Negative);
        return true;
    }

    private void Continue()
    {
        _loadGameScene.Load();
        OnContinueAccepted?.Invoke();
    }

    private void GiveUp()
    {
        _adventureService.ClearAdventure();
        OnContinueCancelled?.Invoke();
        HandleCycle();
    }

    /// <summary>Asks for a rating after a purchase or a won run, and never on top of another window.</summary>
    private bool HandleRateApp()
    {
        var afterPurchase = IAPOfferBoughtDuringLoadCycle && _rateAppService.CanOfferRateApp(afterInteraction: true);
        var afterVictory = !_magicChestShowed && !_rateUsShowed
            && _rateAppService.CanOfferRateApp(afterInteraction: false) && _rateAppService.GoodTimeToOffer();
        if (!afterPurchase && !afterVictory)
            return false;
        if (_windowManager.FocusedWindow is not null)
            return true;
        _rateAppService.Offer();
        _rateUsShowed = true;
        if (_rateAppService.CanShowCustomDialog())
        {
            _rateUsController.ClosedCommand = HandleCycle;
            _windowManager.Open(MainMenuWindows.RateUs);
        }
        else
            _rateAppService.RateWithouhCustomDialog();
        return true;
    }

    /// <summary>Starts at most one tutorial part in a visit: its end does not run the chain again.</summary>
    private bool HandleTutorials()
    {
        var tutorial = _tutorialService.Tutorial;
        return _tutorialService.CurrentPart is not null
            || HandleTutorial(tutorial.EquipTutorialPart)
            || HandleTutorial(tutorial.MainStoryTutorialPart)
            || HandleTutorial(tutorial.PerksTutorialPart);
    }

    private bool HandleTutorial(BaseTutorialPart part)
    {
        if (!part.IsAvailable() || part.IsDone())
            return false;
        if (_windowManager.FocusedWindow is null)
            _tutorialService.StartPart(part);
        else
            Run(IE_HandleTutorialsAfterWindows());
        return true;
    }

    /// <summary>A tutorial silences the back key, and its hand would point at something under the window.</summary>
    private IEnumerator IE_HandleTutorialsAfterWindows()
    {
        while (_windowManager.FocusedWindow is not null)
            yield return null;
        LoadCycleDone = !HandleTutorials();
    }
}
