/*
 * Handles the two presses a dungeon card offers: entering and opening the shop. Entering runs from
 * the first checks through a question for hasty players and an advert where the dungeon asks for
 * one, and ends in Enter, which checks again before it starts the run. The shop opens only if the
 * service allows it and finds one for the dungeon.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>The page of the challenge dungeons: leads into them, and to their shops.</summary>
internal sealed class EventsPageController : BaseController
{
    [Inject] internal ChallengeDungeonService _challengeDungeonService = null!;
    [Inject] internal WindowManager _windowManager = null!;
    [Controller] internal DungeonShopController _dungeonShopController = null!;
    [Controller] internal WorldPageController _worldPageController = null!;

    /// <summary>Whether the player may have pressed a card's button without having chosen it; what is counted is then used only after a question.</summary>
    internal Func<bool>? _isHasty;

    private readonly RewardedAdvert _advert = new();

    public ObservableProperty<List<ChallengeDungeonData>> Dungeons => _challengeDungeonService.ActiveDungeons;

    public Action<ChallengeDungeonData> EnterChallengeDungeonCommand => TryEnterChallengeDungeon;
    public Action<ChallengeDungeonData> OpenShopChallengeDungeonCommand => OpenShopChallengeDungeon;

    private void TryEnterChallengeDungeon(ChallengeDungeonData dungeon)
    {
        // When AskForUnfinishedRun returns true the press ends here, before any question, advert
        // or entry.
        if (_worldPageController.AskForUnfinishedRun() || !CanEnter(dungeon))
            return;
        // A dungeon with both numbers at 0 is entered without the question; a limit of 0 with 2
        // free entries still brings it up for a hasty player. Without an _isHasty callback nobody
        // is asked.
        if (dungeon is not { EntriesLimit: 0, FreeEntries: 0 } && _isHasty?.Invoke() == true)
        {
            _windowManager.OpenDialog(
                Localization.Get("ui/event_counted"), Dialog.ResultType.YesOrNo, Pay, null, Localization.Get("ui/play"), Localization.Get("ui/back"),
                loses: Dialog.ButtonType.Positive);
        }
        else
            Pay();

        void Pay()
        {
            // The advert hands its result to Enter as earned; a dungeon without AdsEntries passes
            // true at once.
            if (dungeon.AdsEntries)
                _advert.Claim(AdPlacement.EnterDungeon(dungeon.ID), Enter);
            else
                Enter(true);
        }

        void Enter(bool earned)
        {
            // The question and the advert take time, in which the entries or the leave to start
            // may have changed, so CanEnter is asked a second time before the service is told of
            // the entry.
            if (!earned || !CanEnter(dungeon))
                return;
            _challengeDungeonService.EnterDungeon(dungeon, enterPaymet: true);
            _worldPageController.StartRun(dungeon, dungeon.MinDifficulty);
        }
    }

    private bool CanEnter(ChallengeDungeonData dungeon) => _worldPageController.CanStart && _challengeDungeonService.CanEnter(dungeon);

    private void OpenShopChallengeDungeon(ChallengeDungeonData dungeon)
    {
        if (_challengeDungeonService.CanOpenShop(dungeon) && _challengeDungeonService.TryGetShopService(dungeon.ShopID, out var shop))
            _dungeonShopController.Open(shop);
    }
}
