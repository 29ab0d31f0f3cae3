using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Telemetry;

/// <summary>Where the player stands right now, for the parameters of events. What does not exist at the moment reads -1.</summary>
internal sealed class AnalyticsStateVariables(DIContainer services)
{
    private readonly UserProfileService _profile = services.Get<UserProfileService>()!;
    private readonly HeroService _heroes = services.Get<HeroService>()!;
    private readonly DungeonService _dungeons = services.Get<DungeonService>()!;
    private readonly DailyQuestChestsSystem _chests = services.Get<DailyQuestChestsSystem>()!;
    private readonly AdventureService _runs = services.Get<AdventureService>()!;

    public int UserXP => _profile.LevelSystem.Experiences;

    public int UserLevel => _profile.LevelSystem.CurrentLevel;

    public int HeroID => _heroes.SelectedHeroID;

    public int HeroLevel => _heroes.GetHeroLevel(HeroID);

    /// <summary>The value of the current run, or outside a run the selected one.</summary>
    public int Difficulty => _runs.Data?.Difficulty ?? _dungeons.CurrentDifficulty.Value;

    /// <inheritdoc cref="Difficulty"/>
    public int DungeonID => _runs.Data?.DungeonID ?? _dungeons.CurrentDungeon.Value?.ID ?? -1;

    public int DungeonFinishedBefore => _dungeons.GetDungeonFinishedCount(DungeonID, Difficulty);

    public long RoomID => Workflow.CurrentServices.Get<MapDataModule>()?.CurrentRoomID ?? _runs.Data?.RoomID ?? -1;

    public static long RoomIndex => Workflow.CurrentServices.Get<MapDataModule>()?.CurrentRoomIndex ?? -1;

    public static int CurrentHP =>
        Workflow.CurrentServices.Get<AttributesModule>(DIConstants.Player) is { } hero ? (int)MathF.Round(hero.Hits.Value) : -1;

    public int DailyQuestChestsPoints => _chests.Points.Value;
}
