using Quendal.Data;

namespace Quendal.Sheets;

/// <summary>What a run brings home, from its creatures, chests and boss by their loot packs.</summary>
internal readonly record struct Income(float Coins, float Experience, float Shards, float Insignia)
{
    /// <summary>The common chest's pack on Easy and Medium; those of Hard and the Nightmares follow.</summary>
    private const int CommonChest = 200, Prize = 600;

    /// <summary>How many chests hold a purse in place of a better piece.</summary>
    private const float Purses = .8f;

    /// <summary>Coins of minions, elites, leaders, pocketers and the wheel, for each fight at level 0 and each difficulty; as measured in play.</summary>
    private static readonly float[] Windfalls = [24, 22, 18, 20, 20];

    /// <summary>What perks and rings add to the coins with each level, and at most. On the few coins of a plain creature it is rounded away.</summary>
    private const float BonusPerLevel = .0068f, MostBonus = .6f;

    /// <summary>What perks and amulets add to the experience with each level.</summary>
    private const float ExperienceBonusPerLevel = .0022f;

    public static Income Of(GameDesignDatabase data, int dungeon, GameDifficulty difficulty, int level)
    {
        var run = RunContent.Of(data, dungeon, difficulty, level);
        var settings = data.Dungeons[dungeon].Difficulties![(int)difficulty];
        var boss = data.CreaturePacks[40 + dungeon].Entries[0].Creature.GetLevelData(settings.LevelMax);
        var bossLoot = data.ProductPacks[boss.LootProductPackID];
        var creatureLoot = data.ProductPacks[data.Creatures[102].GetLevelData(level).LootProductPackID];
        var band = Math.Clamp(difficulty - GameDifficulty.Medium, 0, 2);
        var chest = data.ProductPacks[CommonChest + band];
        var inChest = Mean(chest, ProductID.CoinsByRoomLevel) + Purses * Mean(data.ProductPacks[Prize + band], ProductID.CoinsByRoomLevel);
        var finds = (run.Chests * inChest + run.Fights * Windfalls[(int)difficulty]) * data.CoinsMultiplierOnLevel[level]
            + Mean(bossLoot, ProductID.CoinsByRoomLevel) * data.CoinsMultiplierOnLevel[settings.LevelMax];
        return new(
            run.Coins + (RunContent.CoinsOf(boss) + finds) * (1 + MathF.Min(MostBonus, BonusPerLevel * level)),
            (run.Experience + boss.Exp) * settings.XPMultiplier * (1 + ExperienceBonusPerLevel * level),
            (run.Creatures * Mean(creatureLoot, ProductID.HeroSoulShardByRoomLevel) + run.Chests * Mean(chest, ProductID.HeroSoulShardByRoomLevel)
                + Mean(bossLoot, ProductID.HeroSoulShardByRoomLevel)) * data.HeroShardMultiplierOnLevel[level]
                + Mean(bossLoot, ProductID.HeroSoulShard) * settings.SoulShardMultiplier,
            run.Chests * Mean(chest, ProductID.RandomInsignia) + Mean(bossLoot, ProductID.RandomInsignia)
                + run.Creatures * Mean(creatureLoot, ProductID.RandomInsigniaByDifficulty) * settings.InsigniaMultiplier);
    }

    private static float Mean(ProductPackData pack, int product) =>
        pack.Content.Where(entry => entry.Product.ID == product).Sum(entry => Rate(entry.DropChance) * (entry.Minimum + entry.Maximum) / 2);

    /// <summary>Below one in ten a miss uses up a part of a counter, and an empty counter wins: such drops come more often than their chance says.</summary>
    private static float Rate(float chance)
    {
        if (chance >= .1f)
            return chance;
        var rolls = 0f;
        var (unlucky, left) = (1f, 1f);
        for (; left > 1e-6f; left -= chance, unlucky *= 1 - chance)
            rolls += unlucky;
        return 1 / rolls;
    }
}
