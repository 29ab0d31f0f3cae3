using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Playing;

/// <summary>How a run stands, as the player would tell it.</summary>
/// <param name="Wave">The wave of <see cref="ClockedWaves"/>; other rooms begin anew as a whole.</param>
/// <param name="Room">Null while the screen is dark between two rooms.</param>
internal sealed record Standing(long RoomID, int Wave, float Health, string Growth, string Bag, string Murk, string? Room)
{
    /// <summary>Waves that are checkpoints. Those of a challenge are counted on the screen too, but begin anew with their room.</summary>
    public static WaveEnemySpawner? ClockedWaves => Get<MapEnemiesModule>()?.WaveEnemySpawner is { _saveBetweenWaveSpawns: true } waves ? waves : null;

    /// <summary>Null before the hero is there.</summary>
    public static Standing? Now()
    {
        if (!Workflow.IsCreated || Scenes.Active != GameScenes.Run || Get<PowerUpModule>() is not { } powerUps
            || Get<AttributesModule>(DIConstants.Player) is not { } health)
            return null;
        var (levels, curses) = (Get<PlayerLevelUpModule>()!, Get<CurseModule>()!);
        return new Standing(
            Get<MapDataModule>()!.CurrentRoomID,
            ClockedWaves?.WaveIndex ?? 0,
            health.Hits.Value,
            $"level {levels.Level}, {levels.XP} points, {List(powerUps.ActivePowerUps.Select(powerUp => powerUp.PowerUpID))}",
            List(Get<DungeonInventory>()!.GetAll().Select(stack => (stack.ProductID, stack.Count, stack.Rarity))),
            $"{curses.Corruption.Value} in {curses.OpenedCurseSlots}, {List(curses.Curses.Select(curse => curse.ID))}",
            MapEventsModule.IsRoomPrepared ? Look() : null);
    }

    /// <summary>Its pieces and what stands about in them.</summary>
    private static string Look() => List(World.All<MapChunk>().Select(piece => (piece.Object.Name, piece.Object.Position, piece.Object.Children.Count)));

    private static T? Get<T>(string id = "") where T : class => Workflow.Instance.DIContainer.Get<T>(id);

    private static string List<T>(IEnumerable<T> things) => string.Join(' ', things);
}
