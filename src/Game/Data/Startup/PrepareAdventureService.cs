using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Data;

/// <summary>A saved run may come from an older version: what the game no longer has must not stop it.</summary>
internal sealed class PrepareAdventureService : PrepareService<AdventureService>
{
    protected override AdventureService Create()
    {
        var run = Saved?.Adventure is { } saved && CanGoOn(saved) ? saved : null;
        if (run is not null)
            LeaveOutUnknown(run, Need<GameDesignDatabase>());
        return new AdventureService(run, Need<RandomizeService>());
    }

    /// <summary>False when the run's dungeon or difficulty no longer exists.</summary>
    private bool CanGoOn(AdventureData run) =>
        run.DungeonID > 0 && Need<GameDesignDatabase>().Dungeons.GetValueOrDefault(run.DungeonID)?.Difficulties?.ElementAtOrDefault(run.Difficulty) is not null;

    private static void LeaveOutUnknown(AdventureData run, GameDesignDatabase data)
    {
        // a power-up may have fewer levels than it had
        run.PowerUps = [.. run.PowerUps.Where(powerUp => data.AltarPowerUps.ContainsKey(powerUp.ID))
            .Select(powerUp => powerUp with { Level = Math.Min(powerUp.Level, data.AltarPowerUps[powerUp.ID].MaxLevel) })];
        run.Curses.RemoveAll(curse => !data.Curses.ContainsKey(curse));
        run.Inventory.RemoveAll(stack => !data.Products.ContainsKey(stack.ProductID));
    }
}
