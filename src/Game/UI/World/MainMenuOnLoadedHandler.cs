using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Starts the main menu, then offers what waits for the player, one thing at a time.</summary>
internal sealed class MainMenuOnLoadedHandler : BaseController
{
    internal required LoadScene _loadGameScene;
    internal required PlayAmbientMusic _playAmbientMusic;
    internal required ScreenFader _fader;

    /// <summary>Begins what there is to see before any greeting; returns null when there is nothing.</summary>
    internal Func<Routine?>? _firstSight;

    /// <summary>Gifts come in one window on a new day. Later ones wait where they lie, and no other window opens with any on arrival.</summary>
    internal bool _isQuiet;

    [Inject] internal AdventureService _adventureService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Inject] internal UserProfileService _userProfileService = null!;
    [Inject] internal ShopService _shopService = null!;
    [Inject] internal DailyShopService _dailyShopService = null!;
    [Inject] internal PromoteShopOfferService _promoteShopOfferService = null!;
    [Inject] internal DungeonService _dungeonService = null!;
    [Inject] internal DungeonQuestService _dungeonQuestService = null!;
    [Inject] internal DailyLoginService _dailyLoginService = null!;
    [Inject] internal MagicChestService _magicChestService = null!;
    [Inject] internal NewsService _newsService = null!;
    [Inject] internal RateAppService _rateAppService = null!;
    [Inject] internal TutorialService _tutorialService = null!;
    [Inject] internal TownPlaces _townPlaces = null!;
    [Inject] internal StoryTeller _storyTeller = null!;
    [Inject] internal QuendalRemoteConfig? _remoteConfig;
    [Controller] internal HeroPageController _heroPageController = null!;
    [Controller] internal AppUpdateInfoController _appUpdateController = null!;
    [Controller] internal LateDeliveryController _lateDeliveries = null!;
    [Controller] internal MorningController _morning = null!;
    [Controller] internal RewardsController _rewardsController = null!;
    [Controller] internal TaleController _tales = null!;

    private bool _isRunPutOff, _hasGreeted;
    private bool _appUpdateShowed, _dailyLoginShowed, _magicChestShowed, _promoteShopOffersShowed, _rateUsShowed;

    static MainMenuOnLoadedHandler() => Statics.OnReset(() => OnContinueOffered = OnContinueAccepted = OnContinueCancelled = null);

    public static event Action? OnContinueOffered, OnContinueAccepted, OnContinueCancelled;

    /// <summary>From the first moment of a visit until everybody has said what waited for the player.</summary>
    public bool IsGreeting { get; private set; } = true;

    /// <summary>True once the town has no more window or lesson with which to greet the player.</summary>
    public bool LoadCycleDone { get; private set; }

    /// <summary>Something was bought in the store while the player was still being greeted, so asking for a rating had to wait.</summary>
    public bool IAPOfferBoughtDuringLoadCycle { get; set; }

    /// <summary>The player has left open whether he goes on with it.</summary>
    private bool IsRunWaiting => _isRunPutOff && _adventureService.ExistAdventure;

    public void Handle() => Run(IE_Handle());

    /// <summary>Greets the player with all that waits for him now.</summary>
    public void HandleCycle()
    {
        StopRoutines();
        LoadCycleDone = false;
        Run(IE_HandleCycle());
    }

    public bool HandleAppUpdate()
    {
        if (_appUpdateShowed || _remoteConfig is not { IsFetched: true } remote)
            return false;
        if (!Version.TryParse(remote.Version.Value, out var newest) || newest <= QuendalApp.Instance.AppVersion)
            return false;
        _appUpdateController.Set(newest);
        return Greet(MainMenuWindows.AppUpdate, ref _appUpdateShowed);
    }

    /// <summary>What the last run has brought to light is told before anything is paid for it. A run that still goes on is not spoken of.</summary>
    public bool HandleStory() => !_adventureService.ExistAdventure && Tell(_storyTeller.TakeLatest());

    /// <summary>Whoever has brought the whole story to its end is handed what it has for him, and all else that he has not fetched yet.</summary>
    public bool HandleStoryEnd()
    {
        if (_dungeonQuestService.RewardedEnd is null)
            return false;
        _rewardsController.ClaimQuests(_dungeonQuestService.QuestSystem.GetWaitingForRewardQuests(includeCurrentDungeon: true));
        return true;
    }

    /// <summary>The popup opens by itself, and again for each further level.</summary>
    public bool HandleLevelSystem()
    {
        var levels = _userProfileService.LevelSystem;
        if (!levels.LevelUpIsAvailable)
            return false;
        levels.CheckLevelUp();
        return true;
    }

    /// <summary>In a quiet town one window hands out everything that a new day brings.</summary>
    public bool HandleMorning() => _isQuiet && _morning.HandOut();

    /// <summary>Offers only one of the two in a visit.</summary>
    public bool HandleDailyLoginRewardOrMagicChest() =>
        !_isQuiet && !_dailyLoginShowed && !_magicChestShowed && (HandleDailyLoginReward() || HandleMagicChest());

    /// <summary>The daily gift waits until the player has been in the second dungeon.</summary>
    public bool HandleDailyLoginReward() => _dailyLoginService.CanClaim && _dungeonService.IsVisited(DungeonService.SecondDungeonID, 0)
        && Greet(MainMenuWindows.DailyLogin, ref _dailyLoginShowed);

    public bool HandleMagicChest() => _magicChestService.IsFull && _townPlaces.IsOpen(TownPlace.MagicChest)
        && Greet(MainMenuWindows.MagicChest, ref _magicChestShowed);

    /// <summary>Not behind another gift: two in a row would be in the way.</summary>
    public bool HandlePromoteShopOffers() =>
        !_isQuiet && !_dailyLoginShowed && !_magicChestShowed && !_promoteShopOffersShowed && _promoteShopOfferService.CanGreet
        && Greet(MainMenuWindows.PromoteShopOffers, ref _promoteShopOffersShowed);

    /// <summary>Asks whether to continue an unfinished run or give it up. Whoever leaves that open is asked again when he wants to play.</summary>
    public bool HandleAdventure() => !_isRunPutOff && AskForRun();

    /// <summary>Returns whether there is a run to answer for.</summary>
    public bool AskForRun()
    {
        if (!_adventureService.ExistAdventure)
            return false;
        if (_windowManager.IsOpen(WindowManager.DialogViewID))
            return true;
        OnContinueOffered?.Invoke();
        _windowManager.OpenDialog(
            Localization.Get("ui/continue_to_adventure"),
            Dialog.ResultType.YesOrNo,
            Continue,
            AskToGiveUp,
            Localization.Get("ui/yes"),
            Localization.Get("ui/give_up_run"),
            Localization.Get("ui/continue_to_adventure_title"),
            loses: Dialog.ButtonType.Negative,
            later: () => _isRunPutOff = true);
        return true;
    }

    /// <summary>Asks for a rating after a purchase or a won run.</summary>
    public bool HandleRateApp()
    {
        var afterPurchase = IAPOfferBoughtDuringLoadCycle && _rateAppService.CanOfferRateApp(afterInteraction: true);
        var afterVictory = !_magicChestShowed && !_rateUsShowed
            && _rateAppService.CanOfferRateApp(afterInteraction: false) && _rateAppService.GoodTimeToOffer();
        if (!afterPurchase && !afterVictory)
            return false;
        _rateAppService.Offer();
        if (_rateAppService.CanShowCustomDialog())
            return Greet(MainMenuWindows.RateUs, ref _rateUsShowed);
        _rateAppService.RateWithouhCustomDialog();

        // the store's dialog is no window of the game's, so nobody could tell when it closes
        StopRoutines();
        EndGreetings();
        return true;
    }

    /// <summary>
    /// Somebody introduces what is new in the town, unless the hand is about to lead there. Whoever hears of a chest that fills by itself finds it full, and
    /// parcels come with the word about them.
    /// </summary>
    public bool HandleGrowth()
    {
        var word = _townPlaces.Grow();
        if (word is not null && _townPlaces.News.Contains(TownPlace.MagicChest))
            _magicChestService.Full();
        if (word is not null && _townPlaces.News.Contains(TownPlace.Parcels))
            _shopService.BundlesProvider.UpdateBundles();
        return !IsHandLeadingToNews() && Tell(word);
    }

    /// <summary>Starts at most one tutorial part in a visit: its end does not run the chain again.</summary>
    public bool HandleTutorials()
    {
        var tutorial = _tutorialService.Tutorial;
        if (IsRunWaiting)
            return false; // a hand that points at Play would point at the question
        return _tutorialService.CurrentPart is not null
            || HandleTutorial(tutorial.EquipTutorialPart)
            || HandleTutorial(tutorial.MainStoryTutorialPart)
            || (_townPlaces.IsOpen(TownPlace.Perks) && HandleTutorial(tutorial.PerksTutorialPart));
    }

    public bool HandleTutorial(BaseTutorialPart part)
    {
        if (!IsDue(part))
            return false;
        _tutorialService.StartPart(part);
        return true;
    }

    protected override void Deinitialize() => StopRoutines();

    private static bool IsDue(BaseTutorialPart part) => part.IsAvailable() && !part.IsDone();

    private bool IsHandLeadingToNews()
    {
        var tutorial = _tutorialService.Tutorial;
        if (IsRunWaiting)
            return false;
        return IsDue(tutorial.MainStoryTutorialPart)
            ? _townPlaces.News.Contains(TownPlace.Quests)
            : _townPlaces.News.Contains(TownPlace.Perks) && IsDue(tutorial.PerksTutorialPart);
    }

    private IEnumerator IE_Handle()
    {
        _playAmbientMusic.Play();
        _heroPageController.HandleLockedContent();
        _shopService.BundlesProvider.UpdateBundles();
        _dailyShopService.TryUpdateOffers();
        _promoteShopOfferService.Refresh();
        _newsService.Synchronize();
        yield return After.Seconds(0.5f);
        var firstSight = _firstSight?.Invoke();
        _fader.Open();

        // greetings are to be seen and heard from their first moment; until then the curtain takes every press
        while (_fader.Opacity > 0 || firstSight is { IsRunning: true })
            yield return null;
        HandleCycle();
    }

    /// <summary>
    /// The next greeting comes in the very frame in which the last window has closed: in between a second press would reach what lies behind them. Windows that
    /// the player has opened are waited for too.
    /// </summary>
    private IEnumerator IE_HandleCycle()
    {
        while (_windowManager.FocusedWindow is not null)
            yield return null;

        _hasGreeted = false;
        while (_lateDeliveries.HandOutNext() || HandleAppUpdate() || HandleMorning() || HandleStory() || HandleStoryEnd() || HandleLevelSystem()
            || HandleDailyLoginRewardOrMagicChest() || HandlePromoteShopOffers() || HandleAdventure() || HandleRateApp() || HandleGrowth())
        {
            do
                yield return null;
            while (_windowManager.FocusedWindow is not null);
            _hasGreeted = true;
        }

        GoOn();
        EndGreetings();
        LoadCycleDone = !HandleTutorials();
    }

    private void EndGreetings()
    {
        IsGreeting = false;
        if (_hasGreeted)
            World.First<InputManager>()?.HandleLastGreeting();
    }

    /// <summary>
    /// After the last dungeon the next one is the first of the next difficulty. The quests of this one are paid only here, so whoever has some to fetch stays.
    /// </summary>
    private void GoOn()
    {
        var (difficulty, last) = (_dungeonService.CurrentDifficulty.Value, _dungeonService.GetDungeonsInMenu().MaxBy(dungeon => dungeon.Order));
        if (_dungeonService.CurrentDungeon.Value == last
            && _dungeonService.IsFinishedAllDungeonsOnDifficulty(difficulty)
            && _dungeonService.IsDifficultyAvailable(difficulty + 1, _userProfileService.LevelSystem.CurrentLevel)
            && !_dungeonService.IsVisited(DungeonService.FirstDungeonID, difficulty + 1)
            && !_dungeonQuestService.QuestSystem.IsAvalableUnclaimedRewards)
            _dungeonService.SelectDifficulty(difficulty + 1);
    }

    /// <summary>Once told is enough, also when the game ends right afterwards.</summary>
    private bool Tell(TownTale? tale)
    {
        if (tale is null)
            return false;
        SaveSystem.Save();
        _tales.Tell(tale);
        return true;
    }

    private bool Greet(string window, ref bool showed)
    {
        showed = true;
        _windowManager.Open(window);
        return true;
    }

    private void Continue()
    {
        StopRoutines();
        _loadGameScene.Load();
        OnContinueAccepted?.Invoke();
    }

    /// <summary>One wrong press must not cost what was found in many rooms.</summary>
    private void AskToGiveUp() => _windowManager.OpenDialog(
        Localization.Get("ui/game_pause_exit"),
        Dialog.ResultType.YesOrNo,
        GiveUp,
        () => AskForRun(),
        Localization.Get("ui/give_up_run"),
        Localization.Get("ui/no"),
        Localization.Get("ui/game_pause_exit_title"),
        loses: Dialog.ButtonType.Positive);

    private void GiveUp()
    {
        _adventureService.GiveUp();
        OnContinueCancelled?.Invoke();
        if (LoadCycleDone)
            HandleCycle();
    }
}
