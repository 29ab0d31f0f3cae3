using Quendal.Abilities;

namespace Quendal.Dungeon;

/// <summary>A place in a room where a chest may stand.</summary>
internal sealed class TreasureChestSpawner : BaseSpawner
{
    internal required TreasureChestsData _chestsData;

    public void Spawn(int difficulty, float dropValue, float lockValue, BonusesModule? bonuses)
    {
        if (_chestsData.Difficulties.ElementAtOrDefault(difficulty) is not { } chests || SpawnChance.Choose(chests, dropValue, bonuses) is not { } chosen)
            return;
        Template = chosen.Template;
        Spawn(chest =>
        {
            var modules = chest.Get<MapObject>()?.Controller;
            if (modules?.GetModule<LootModule>() is { } loot)
                (loot.Seed, loot.LootProductPackID) = (Seed, chosen.LootProductPackID);
            modules?.GetModule<LockModule>()?.IsLocked = GuaranteedRandom.RollValue(chosen.LockGuaranteedRandomID, lockValue, chosen.LockedChance);
        });
    }
}
