namespace Quendal.Data;

/// <summary>The products that rules name; all others are known to the sheets alone.</summary>
internal static class ProductID
{
    public const int
        Coins = 1,
        Gems = 2,
        XPDungeon = 3,
        XPAccount = 4,
        HeroSoulShard = 5,
        KeyChestCommon = 6,
        KeyChestEpic = 7,
        SkinCoins = 8,
        XPQuest = 9;

    /// <summary>Placeholders for an amount that grows with the account's level.</summary>
    public const int
        CoinsByLevel = 10,
        XPAccountByLevel = 11,
        HeroSoulShardByLevel = 12,
        RandomInsigniaByLevel = 13,
        RingInsigniaByLevel = 14,
        AmuletInsigniaByLevel = 15,
        ArmorInsigniaByLevel = 16,
        BootsInsigniaByLevel = 17,
        HelmetInsigniaByLevel = 18,
        MeleeWeaponInsigniaByLevel = 19,
        RangedWeaponInsigniaByLevel = 20;

    /// <summary>Placeholders for an amount that grows with the level of the room; the last one grows with the difficulty.</summary>
    public const int
        CoinsByRoomLevel = 21,
        HeroSoulShardByRoomLevel = 22,
        RandomInsigniaByRoomLevel = 23,
        RingInsigniaByRoomLevel = 24,
        AmuletInsigniaByRoomLevel = 25,
        ArmorInsigniaByRoomLevel = 26,
        BootsInsigniaByRoomLevel = 27,
        HelmetInsigniaByRoomLevel = 28,
        MeleeWeaponInsigniaByRoomLevel = 29,
        RangedWeaponInsigniaByRoomLevel = 30,
        RandomInsigniaByDifficulty = 31;

    /// <summary>What a day pays: it grows with the account's level and with the difficulties that are open.</summary>
    public const int CoinsOfTheDay = 32;

    public const int
        MiningPerkCurrency = 50,
        LumberjackingPerkCurrency = 51,
        TreasureHuntingPerkCurrency = 52,
        SkinningPerkCurrency = 53,
        RespecItemCurrency = 55,
        RespecHeroCurrency = 56,
        SurvivorPerkCurrency = 60;

    /// <summary>Products that exist only in the inventory of a run.</summary>
    public const int
        HealPotion = 100,
        Skull = 101,
        Corruption = 102,
        Blood = 103,
        XPSurvivor = 200;

    public const int
        RandomHeroCard = 1000,
        RandomEquipItem = 1001,
        RandomInsignia = 1002,
        RandomRangedWeaponCommon = 1005,
        RandomMeleeWeaponCommon = 1006,
        RandomRingCommon = 1007,
        RandomAmuletCommon = 1008,
        RandomArmorCommon = 1009,
        RandomBootCommon = 1010,
        RandomHelmetCommon = 1011,
        RandomCraftMaterialCommon = 1012,
        RandomWeaponCommon = 1013,
        RandomAccessoryCommon = 1014,
        RandomAllArmorCommon = 1015,
        SeasonChestSmall = 1100,
        SeasonChestMedium = 1101,
        SeasonChestLarge = 1102,
        SeasonChestExtra = 1103,
        SeasonChestRepeatable = 1112;

    public const int
        RingInsignia = 900000,
        AmuletInsignia = 900001,
        ArmorInsignia = 900002,
        BootsInsignia = 900003,
        HelmetInsignia = 900004,
        MeleeWeaponInsignia = 900005,
        RangedWeaponInsignia = 900006;

    public static bool IsInsignia(int id) =>
        id is >= RandomInsigniaByLevel and <= RangedWeaponInsigniaByLevel
            or >= RandomInsigniaByRoomLevel and <= RandomInsigniaByDifficulty
            or RandomInsignia
            or >= RingInsignia and <= RangedWeaponInsignia;

    public static bool IsSoulshard(int id) => id is HeroSoulShard or HeroSoulShardByLevel or HeroSoulShardByRoomLevel;
}
