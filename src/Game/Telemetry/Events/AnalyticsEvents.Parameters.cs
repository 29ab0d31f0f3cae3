/*
 * Defines which figures accompany an event and where each comes from. The arrays build on one
 * another, from the player's progress up to the results of room and run, and the event methods
 * pick one by name. GenerateParameters turns it into named numbers: NameOf supplies the name, and
 * ValueOf reads the counters or the current state. A new parameter therefore needs an enum member,
 * an arm in ValueOf and a place in at least one array.
 */
using static Quendal.Telemetry.AnalyticsEvents.ParamType;

namespace Quendal.Telemetry;

/// <summary>The parameters that events share. Their names and order are what the receiving end knows them by.</summary>
internal sealed partial class AnalyticsEvents
{
    /// <summary>
    /// These come from the installation's totals, not from the session or the run. Static fields
    /// are initialized in the order they are written, so an array has to stand above those that
    /// spread it; below them it would still be null and the type would fail to initialize.
    /// </summary>
    private static readonly ParamType[] Progress =
        [DaysPlayed, SessionsPlayed, TotalPlayTime, TotalMenuTime, PerksBought, PerkUpgradesBought, HeroesBought, HeroUpgradesBought];

    private static readonly ParamType[] RoomResults = [RoomPlayTime, RoomHPBalance, RoomCoinsEarned, RoomGemsEarned, RoomLivesLost, RoomPowerUpsAdded];
    private static readonly ParamType[] RunResults = [DungeonHPBalance, DungeonCoinsEarned, DungeonGemsEarned, DungeonLivesLost, DungeonPowerUpsAdded];

    private static readonly ParamType[] OfAccount = [UserLevel, .. Progress];
    private static readonly ParamType[] OfDay = [.. OfAccount, DailyQuestsChestsPoints];
    private static readonly ParamType[] OfHero = [UserLevel, HeroID, HeroLevel, .. Progress];
    private static readonly ParamType[] OfSavedRun = [.. OfHero, Difficulty, DungeonID, DungeonRoomsFinished, DungeonFinishedBefore];
    private static readonly ParamType[] OfRunStart = [.. OfSavedRun, RoomId, CurrentHP];
    /// <summary>
    /// Repeats the entries of OfSavedRun instead of spreading it, because DungeonPlayTime comes in
    /// between and the order has to hold.
    /// </summary>
    private static readonly ParamType[] InRoom = [.. OfHero, Difficulty, DungeonID, DungeonPlayTime, DungeonRoomsFinished, DungeonFinishedBefore, RoomId];
    private static readonly ParamType[] OfRoomStart = [.. InRoom, CurrentHP];
    private static readonly ParamType[] OfRevive = [.. InRoom, RoomPlayTime];
    private static readonly ParamType[] OfRunEnd = [.. InRoom, CurrentHP, .. RunResults];
    /// <summary>
    /// CurrentHP follows the results here but precedes them in OfRunEnd, so neither can be built
    /// from the other.
    /// </summary>
    private static readonly ParamType[] OfRoomEnd = [.. InRoom, .. RoomResults, CurrentHP];
    private static readonly ParamType[] OfRoomAndRun = [.. InRoom, .. RoomResults, .. RunResults];

    private static readonly ParamType[] OfPowerUp =
    [
        .. OfHero, Difficulty, DungeonID, DungeonPlayTime, DungeonLivesLost, DungeonPowerUpsAdded, DungeonRoomsFinished, DungeonFinishedBefore,
        RoomId, RoomLivesLost, RoomPowerUpsAdded, CurrentHP,
    ];

    /// <summary>
    /// The member names are sent as parameter names unless NameOf replaces them, so renaming one
    /// changes what is reported.
    /// </summary>
    public enum ParamType
    {
        UserLevel, HeroID, HeroLevel,
        DaysPlayed, SessionsPlayed, TotalPlayTime, TotalMenuTime, PerksBought, PerkUpgradesBought, HeroesBought, HeroUpgradesBought,
        DungeonID, DungeonPlayTime, DungeonHPBalance, DungeonCoinsEarned, DungeonGemsEarned, DungeonLivesLost, DungeonPowerUpsAdded,
        DungeonRoomsFinished, DungeonFinishedBefore,
        RoomId, RoomPlayTime, RoomHPBalance, RoomCoinsEarned, RoomGemsEarned, RoomLivesLost, RoomPowerUpsAdded,
        CurrentHP, DailyQuestsChestsPoints, Difficulty,
    }

    /// <summary>
    /// Lazy: values are read when the sequence is enumerated, not when this is called. It has to be
    /// consumed before the counters move on, as ExitDungeon resets the run's counts right after
    /// sending.
    /// </summary>
    private IEnumerable<AnalyticsParameter> GenerateParameters(ParamType[] types) => types.Select(type => Number(NameOf(type), ValueOf(type)));

    /// <summary>
    /// Three names are spelled differently from their members; the rest go out as written, such as
    /// "HeroID".
    /// </summary>
    private static string NameOf(ParamType type) => type switch
    {
        DungeonPlayTime => "DungeonPlaytime",
        RoomPlayTime => "RoomPlaytime",
        RoomId => "RoomID",
        _ => type.ToString(),
    };

    /// <summary>
    /// An enum member without an arm throws once an event that uses it is enumerated. The prefix
    /// tells the scope: DungeonCoinsEarned reads DungeonCounts, RoomCoinsEarned reads RoomCounts.
    /// </summary>
    private long ValueOf(ParamType type) => type switch
    {
        UserLevel => state.UserLevel,
        HeroID => state.HeroID,
        HeroLevel => state.HeroLevel,
        DaysPlayed => counters.TotalCounts.DaysPlayed,
        SessionsPlayed => counters.TotalCounts.SessionsPlayed,
        TotalPlayTime => counters.TotalCounts.PlayTime,
        TotalMenuTime => counters.TotalCounts.MenuTime,
        PerksBought => counters.TotalCounts.PerksBought,
        PerkUpgradesBought => counters.TotalCounts.PerkUpgradesBought,
        HeroesBought => counters.TotalCounts.HeroesBought,
        HeroUpgradesBought => counters.TotalCounts.HeroUpgradesBought,
        DungeonID => state.DungeonID,
        DungeonPlayTime => counters.DungeonCounts.PlayTime,
        DungeonHPBalance => counters.DungeonCounts.HPBalance,
        DungeonCoinsEarned => counters.DungeonCounts.CoinsEarned,
        DungeonGemsEarned => counters.DungeonCounts.GemsEarned,
        DungeonLivesLost => counters.DungeonCounts.LivesLost,
        DungeonPowerUpsAdded => counters.DungeonCounts.PowerUpsAdded,
        DungeonRoomsFinished => counters.DungeonCounts.RoomsFinished,
        DungeonFinishedBefore => state.DungeonFinishedBefore,
        RoomId => state.RoomID,
        RoomPlayTime => counters.RoomCounts.PlayTime,
        RoomHPBalance => counters.RoomCounts.HPBalance,
        RoomCoinsEarned => counters.RoomCounts.CoinsEarned,
        RoomGemsEarned => counters.RoomCounts.GemsEarned,
        RoomLivesLost => counters.RoomCounts.LivesLost,
        RoomPowerUpsAdded => counters.RoomCounts.PowerUpsAdded,
        CurrentHP => AnalyticsStateVariables.CurrentHP,
        DailyQuestsChestsPoints => state.DailyQuestChestsPoints,
        Difficulty => state.Difficulty,
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };
}
