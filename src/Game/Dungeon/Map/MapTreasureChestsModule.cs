/*
 * Rolls a drop value and a lock value for each treasure chest spawner and passes them on with the
 * current difficulty and the player's bonuses.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Lets every place for a chest decide whether one stands there.</summary>
internal sealed class MapTreasureChestsModule : BaseModule
{
    [Inject] internal MapDataModule _mapDataModule = null!;

    public void SpawnChests()
    {
        var bonuses = Workflow.Instance.DIContainer.Get<BonusesModule>(DIConstants.Player);
        // The drop roll is drawn before the lock roll.
        foreach (var spawner in World.All<TreasureChestSpawner>())
            spawner.Spawn(_mapDataModule.CurrentDifficulty, dropValue: Dice.Rules.Unit(), lockValue: Dice.Rules.Unit(), bonuses);
    }
}
