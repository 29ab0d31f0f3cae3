using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Data;

/// <summary>A saved run may come from an older version, or be damaged: neither what the game no longer has nor a count below zero must stop it.</summary>
internal sealed class PrepareAdventureService : PrepareService<AdventureService>
{
    protected override AdventureService Create()
    {
        var run = Saved?.Adventure is { } saved && CanGoOn(saved) ? saved : null;
        if (run is not null)
            Mend(run, Need<GameDesignDatabase>());
        return new AdventureService(run, Need<RandomizeService>());
    }

    /// <summary>False when the run's dungeon or difficulty no longer exists.</summary>
    private bool CanGoOn(AdventureData run) =>
        run.DungeonID > 0 && Need<GameDesignDatabase>().Dungeons.GetValueOrDefault(run.DungeonID)?.Difficulties?.ElementAtOrDefault(run.Difficulty) is not null;

    private static void Mend(AdventureData run, GameDesignDatabase data)
    {
        (run.Level, run.WaveID) = (Math.Max(run.Level, 0), Math.Max(run.WaveID, 0));

        // a power-up may have fewer levels than it had
        run.PowerUps = [.. run.PowerUps.Where(powerUp => data.AltarPowerUps.ContainsKey(powerUp.ID))
            .Select(powerUp => powerUp with { Level = Math.Clamp(powerUp.Level, 0, data.AltarPowerUps[powerUp.ID].MaxLevel) })];
        run.Curses.RemoveAll(curse => !data.Curses.ContainsKey(curse));
        run.Inventory.RemoveAll(stack => !data.Products.ContainsKey(stack.ProductID));
    }
}
