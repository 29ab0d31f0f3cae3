/*
 * Gives the season and challenge tests their shared shortcuts on top of RealShop. Lookups end in
 * Single, so they fail at once when a window is closed or a cell or card appears twice. Actions
 * such as GoToEvents and Enter click the way a player would and then wait for the page or the run.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

/// <summary>The real town, and what a player does on the season's track and on the cards of the challenge dungeons.</summary>
public abstract class RealSeason : RealShop
{
    private protected const int LevelPoints = 130, Rows = 30, Vault = 1000, LongNight = 1001, ProvingFloor = 1002, BackDoor = 1003;

    private protected RealSeason(Past past, DateTime? utc = null) : base(past, utc: utc) { }

    private protected static SeasonService Season => Get<SeasonService>();

    private protected static ChallengeDungeonService Challenges => Get<ChallengeDungeonService>();

    private protected static IEnumerable<Button> ButtonsFor(string key) => Playing.Hands.ButtonsFor(key);

    /// <summary>
    /// Cells without data are skipped by the null check; the season window has to be open for the
    /// others to be found.
    /// </summary>
    private protected static Node Cell(int row, RewardsCellType type) =>
        (Node)World.All<SeasonRewardsCellController>().Single(cell => cell.Data?.Row == row && cell.Data.Type == type).Object;

    private protected static ChallengeDungeonController Card(int dungeon) =>
        World.All<ChallengeDungeonController>().Single(card => card.DungeonData.Value!.ID == dungeon);

    /// <summary>
    /// Inactive prices count too, so a card's price can be read even while it is hidden.
    /// </summary>
    private protected static PaymentPriceController EntryPrice(int dungeon) =>
        Card(dungeon).Object.GetBelow<PaymentPriceController>(inactiveToo: true).Single();

    private protected static ShowState Badge<T>() where T : BaseBadgeController => SceneScreens.All<T>().Single().State.Value;

    private protected void GoToEvents()
    {
        Click("ui/page_events");
        // Gives the page time to scroll into place before anything on it is clicked.
        Wait(0.4f);
    }

    private protected void Enter(int dungeon)
    {
        GoToEvents();
        Click(EntryPrice(dungeon));
        WaitFor(GameScenes.Run);
    }

    /// <summary>Gives the run up by the quickest way, and starts the game again.</summary>
    private protected void Return()
    {
        // The run is cleared first, or the restart would still find an adventure to resume.
        Runs.ClearAdventure();
        ComeBack();
    }
}
