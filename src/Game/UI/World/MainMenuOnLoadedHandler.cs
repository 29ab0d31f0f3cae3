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
    [Controller] internal LateDeliveryController _lateDeliveries = null!;

    /// <summary>What was offered in this visit already.</summary>
    private readonly HashSet<string> _shown = [];

    private Routine? _cycle;

    static MainMenuOnLoadedHandler() => Statics.OnReset(() => OnContinueOffered = OnContinueAccepted = OnContinueCancelled = null);

    public static event Action? OnContinueOffered, OnContinueAccepted, OnContinueCancelled;

    /// <summary>True once the town has no more window or lesson with which to greet the player.</summary>
    public bool LoadCycleDone { get; private set; }

    /// <summary>Something was bought in the store while the player was still being greeted, so asking for a rating had to wait.</summary>
    public bool IAPOfferBoughtDuringLoadCycle { get; set; }

    public void Handle() => Run(IE_Handle());

    public void HandleCycle()
    {
        _cycle?.Stop();
        _cycle = Run(IE_Cycle());
    }

    protected override void Deinitialize() => StopRoutines();

    /// <summary>One thing at a time: the next one comes when no window is left of the last.</summary>
    private IEnumerator IE_Cycle()
    {
        LoadCycleDone = false;
        while (Next() is { } greet)
        {
            while (_windowManager.FocusedWindow is not null)
                yield return null;
            greet();
            while (_windowManager.FocusedWindow is not null)
                yield return null;
        }

        while (_windowManager.FocusedWindow is not null)
            yield return null;
        LoadCycleDone = _tutorialService.CurrentPart is null && !HandleTutorials();
    }

    private Action? Next() => _lateDeliveries.Next ?? HandleAppUpdate() ?? HandleLevelSystem() ?? HandleDailyLoginRewardOrMagicChest()
        ?? HandlePromoteShopOffers() ?? HandleAdventure() ?? HandleRateApp();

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

    private Action? HandleAppUpdate()
    {
        if (_remoteConfig is not { IsFetched: true } remote || !Version.TryParse(remote.Version.Value, out var newest)
            || newest <= QuendalApp.Instance.AppVersion)
            return null;
        return Once(MainMenuWindows.AppUpdate, () => _appUpdateController.Set(newest, () => { }));
    }

    private Action? HandleLevelSystem() => _userProfileService.LevelSystem is { LevelUpIsAvailable: true } levels ? levels.CheckLevelUp : null;

    /// <summary>Offers only one of the two in a visit. The daily gift waits until the player has been in the second dungeon.</summary>
    private Action? HandleDailyLoginRewardOrMagicChest()
    {
        if (_shown.Contains(MainMenuWindows.DailyLogin) || _shown.Contains(MainMenuWindows.MagicChest))
            return null;
        if (_dailyLoginService.CanClaim && _dungeonService.IsVisited(DungeonService.SecondDungeonID, 0))
            return Once(MainMenuWindows.DailyLogin);
        return _magicChestService.IsFull ? Once(MainMenuWindows.MagicChest) : null;
    }

    private Action? HandlePromoteShopOffers() => _promoteShopOfferService.AnyOfferToPromotion ? Once(MainMenuWindows.PromoteShopOffers) : null;

    /// <summary>Asks whether to continue an unfinished run or give it up.</summary>
    private Action? HandleAdventure() => _adventureService.ExistAdventure ? AskToContinue : null;

    private void AskToContinue()
    {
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
    }

    private void Continue()
    {
        _cycle?.Stop();
        _loadGameScene.Load();
        OnContinueAccepted?.Invoke();
    }

    private void GiveUp()
    {
        _adventureService.ClearAdventure();
        OnContinueCancelled?.Invoke();
    }

    /// <summary>Asks for a rating after a purchase or a won run.</summary>
    private Action? HandleRateApp()
    {
        var afterPurchase = IAPOfferBoughtDuringLoadCycle && _rateAppService.CanOfferRateApp(afterInteraction: true);
        var afterVictory = !_shown.Contains(MainMenuWindows.MagicChest) && !_shown.Contains(MainMenuWindows.RateUs)
            && _rateAppService.CanOfferRateApp(afterInteraction: false) && _rateAppService.GoodTimeToOffer();
        return afterPurchase || afterVictory ? OfferRating : null;
    }

    private void OfferRating()
    {
        _rateAppService.Offer();
        _shown.Add(MainMenuWindows.RateUs);
        if (_rateAppService.CanShowCustomDialog())
            _windowManager.Open(MainMenuWindows.RateUs);
        else
            _rateAppService.RateWithouhCustomDialog();
    }

    /// <summary>Starts at most one tutorial part in a visit.</summary>
    private bool HandleTutorials()
    {
        var tutorial = _tutorialService.Tutorial;
        return HandleTutorial(tutorial.EquipTutorialPart) || HandleTutorial(tutorial.MainStoryTutorialPart) || HandleTutorial(tutorial.PerksTutorialPart);
    }

    private bool HandleTutorial(BaseTutorialPart part)
    {
        if (!part.IsAvailable() || part.IsDone())
            return false;
        _tutorialService.StartPart(part);
        return true;
    }

    private Action? Once(string window, Action? prepare = null) => _shown.Contains(window) ? null : () =>
    {
        _shown.Add(window);
        prepare?.Invoke();
        _windowManager.Open(window);
    };
}
