using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Lets every place for a vein decide whether there is one.</summary>
internal sealed class MapVeinsModule : BaseModule
{
    [Inject] internal MapDataModule _mapDataModule = null!;

    public void SpawnVeins()
    {
        var bonuses = Workflow.Instance.DIContainer.Get<BonusesModule>(DIConstants.Player);
        foreach (var spawner in World.All<VeinSpawner>())
            spawner.Spawn(_mapDataModule.CurrentDifficulty, Dice.Rules.Unit(), bonuses);
    }
}
