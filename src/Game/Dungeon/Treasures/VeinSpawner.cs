using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>A place in a room where ore or wood may be found, once the first dungeon is behind the player.</summary>
internal sealed class VeinSpawner : TreasureSpawner
{
    internal required VeinsData _veinsData;

    public void Spawn(int difficulty, float dropValue, BonusesModule? bonuses)
    {
        if (Workflow.Instance.DIContainer.Get<DungeonService>() is not { } dungeons || !dungeons.IsFinished(DungeonService.FirstDungeonID, 0))
            return;
        if (_veinsData.Difficulties.ElementAtOrDefault(difficulty) is not { } veins || SpawnChance.Choose(veins, dropValue, bonuses) is not { } chosen)
            return;
        Spawn(chosen, vein => vein.Rotation = Turn.ByYaw(Dice.Rules.Float(0, 360)));
    }
}
