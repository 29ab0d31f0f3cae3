using Quendal.Abilities;

namespace Quendal.Dungeon;

/// <summary>A place in a room where a chest may stand.</summary>
internal sealed class TreasureChestSpawner : BaseSpawner
{
    internal required TreasureChestsData _chestsData;

    public void Spawn(int difficulty, float dropValue, BonusesModule? bonuses)
    {
        if (_chestsData.Difficulties.ElementAtOrDefault(difficulty) is not { } chests || SpawnChance.Choose(chests, dropValue, bonuses) is not { } chosen)
            return;
        Template = chosen.Template;
        Spawn(chest =>
        {
            if (chest.Get<MapObject>()?.Controller?.GetModule<LootModule>() is { } loot)
                (loot.Seed, loot.LootProductPackID) = (Seed, chosen.LootProductPackID);
        });
    }
}
