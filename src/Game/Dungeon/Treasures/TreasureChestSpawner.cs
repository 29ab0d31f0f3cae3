/*
 * Rolls for one chest by difficulty, then decides its lock once the object exists.
 */
using Quendal.Abilities;

namespace Quendal.Dungeon;

/// <summary>A place in a room where a chest may stand.</summary>
internal sealed class TreasureChestSpawner : TreasureSpawner
{
    internal required TreasureChestsData _chestsData;

    public void Spawn(int difficulty, float dropValue, float lockValue, BonusesModule? bonuses)
    {
        if (_chestsData.Difficulties.ElementAtOrDefault(difficulty) is not { } chests || SpawnChance.Choose(chests, dropValue, bonuses) is not { } chosen)
            return;
        // Runs when the chest has been spawned; if any link up to LockModule is null, the right
        // side, and so the roll, is skipped.
        Spawn(chosen, chest => chest.Get<MapObject>()?.Controller?.GetModule<LockModule>()?.IsLocked =
            GuaranteedRandom.RollValue(chosen.LockGuaranteedRandomID, lockValue, chosen.LockedChance));
    }
}
