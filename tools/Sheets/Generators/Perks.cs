using static Quendal.Sheets.Curves;

namespace Quendal.Sheets;

/// <summary>
/// Perks of the account: each rank opens at an account level and costs a share of a usual run there. The first ranks change how one plays; what only
/// adds to a number comes later, in few and large steps. They are shown in the order in which they open. Trades are paid in coins once, then in the marks
/// of their work.
/// </summary>
internal static class Perks
{
    private const int Coins = 1, MiningMark = 50, WoodMark = 51, SkinningMark = 53, SurvivorMark = 60;

    private static readonly Perk[] All =
    [
        new(0, "strong_arm", "Combat", 6, 0, 18, 1.5f, "DamagePercent", .09f) { Opens = new("DamageReflect", .4f), FirstPrice = 60, IsExplained = true },
        new(1, "sound_sleep", "Combat", 6, 2, 18, 1.5f, "HealthPercent", .09f) { Opens = new("HealPotion", 12), FirstPrice = 250 },
        new(2, "thick_lining", "Combat", 6, 6, 18, 1.5f, "ArmorPercent", .09f) { Opens = new("StandingDamageReduction", .1f), FirstPrice = 400 },
        new(3, "good_eyes", "Combat", 6, 8, 18, 1.5f, "CriticalHitChance", .03f) { Opens = new("Headshot", .02f), FirstPrice = 550, IsExplained = true },
        new(4, "crate_nose", "Combat", 2, 4, 16, 1.5f, "HealPotionDropChanceFromDestructibles", .05f) { Mastery = [new("CoinDropProbability", .5f)] },
        new(5, "second_candle", "Combat", 1, 20, 8, 5, "SecondLife", 1),
        new(6, "packed_lunch", "Combat", 1, 5, 8, 2, "PowerUpOnStart", 3) { IsExplained = true },
        new(10, "haggling", "Other", 4, 6, 20, 1.4f, "CoinDropValue", .1f),
        new(11, "note_taking", "Other", 4, 7, 20, 1.5f, "GainExp", .1f),
        new(12, "lucky_pocket", "Other", 4, 10, 20, 1.5f, "MagicFind", 20),
        new(13, "patient_lid", "Other", 3, 10, 15, 2, "MagicChestTier", 1),
        new(14, "altar_manners", "Other", 2, 5, 15, 1, "AltarResetCountIncrement", 1) { Mastery = [new("CurseBonus", 25)] },
        new(15, "long_sleeves", "Other", 2, 3, 18, 1, "CollectItemRadiusIncrement", .6f),
        new(16, "blacksmithing", "Profession", 5, 14, 10, 1, "Blacksmithing", .2f) { HasBench = true, FirstPrice = 150 },
        new(17, "mining", "Profession", 5, 5, 8, .5f, "Minning", .2f)
        {
            Mark = MiningMark,
            Mastery =
            [
                new("CommonOreSpawnChanceLerpBase", .5f), new("RareOreSpawnChanceLerpBase", .5f),
                new("EpicOreSpawnChanceLerpBase", .5f), new("OreSpawnChancePercent", .25f),
            ],
        },
        new(18, "woodcutting", "Profession", 5, 5, 8, .5f, "Lumberjacking", .2f)
        {
            Mark = WoodMark,
            Mastery =
            [
                new("CommonWoodSpawnChanceLerpBase", .5f), new("RareWoodSpawnChanceLerpBase", .5f),
                new("EpicWoodSpawnChaceLerpBase", .5f), new("WoodSpawnChancePercent", .25f),
            ],
        },
        new(19, "skinning", "Profession", 5, 7, 8, .5f, "Skinning", .25f)
        {
            Mark = SkinningMark,
            Opens = new("SkinningChance", 1),
            Mastery = [new("SkinningExtraPackChance", .3f)],
        },
        new(20, "chest_sense", "Other", 2, 9, 16, 2, "ChestSpawnChancePercent", .15f)
        {
            Mastery =
            [
                new("CommonChestSpawnChanceLerpBase", .5f), new("RareChestSpawnChanceLerpBase", .5f), new("EpicChestSpawnChanceLerpBase", .5f),
            ],
        },
        new(21, "engineering", "Profession", 5, 9, 10, 1, "Engineering", .2f),
        new(22, "alchemy", "Profession", 5, 11, 10, 1, "Alchemy", .2f) { HasBench = true, FirstPrice = 150 },
        new(23, "cooking", "Profession", 5, 6, 10, 1, "Cooking", .2f) { HasBench = true, FirstPrice = 150 },
        new(30, "long_practice", "Survivor", 5, 8, 4, .5f, "SurvivorXPValue", .1f) { Mark = SurvivorMark },
        new(31, "night_manners", "Survivor", 2, 8, 4, .5f, "SurvivorAltarResetCountIncrement", 1) { Mark = SurvivorMark },
        new(32, "night_arm", "Survivor", 4, 8, 8, .5f, "DamagePercent", .1f) { Mark = SurvivorMark, Marks = 30 },
        new(33, "night_supper", "Survivor", 5, 12, 8, .5f, "HealOnLevelUp", 40) { Mark = SurvivorMark },
        new(34, "night_vision", "Survivor", 1, 10, 8, 1, "DiagonalProjectiles", 1),
    ];

    public static IEnumerable<SheetRow> Rows() =>
        from perk in All
        from rank in Enumerable.Range(0, perk.Ranks + perk.Mastery.Length)
        select Row(perk, rank);

    private static SheetRow Row(Perk perk, int rank)
    {
        var opensAt = perk.First + perk.Step * rank;
        var coins = perk.FirstPrice is { } price && rank == 0 ? price : ToTens(perk.Share * RunCoins * Coin(opensAt));
        var inMarks = perk.Mark >= 0 && rank > 0;
        var (kind, value) = perk.At(rank);
        return new(perk.ID, rank)
        {
            Note = perk.Name.Replace('_', ' '),
            Cells =
            [
                ("Title", $"perks/{perk.Name}"),
                ("Description", (perk.HasBench || perk.IsExplained) && rank == 0 ? $"perks/{perk.Name}_description" : ""),
                ("IconID", perk.ID), ("Order", perk.HasBench ? 0 : perk.First), ("Category", perk.Category),
                ("BonusType", kind), ("Value", value),
                ("PriceProductID", inMarks ? perk.Mark : Coins), ("PriceProductCount", inMarks ? perk.Marks * (rank + 1) : coins),
                ("RequiredLevel", perk.HasBench && rank == 0 ? 1 : opensAt + 1),
            ],
        };
    }

    private sealed record Perk(int ID, string Name, string Category, int Ranks, int First, int Step, float Share, string Kind, float Value)
    {
        public int? FirstPrice { get; init; }

        public int Mark { get; init; } = -1;

        /// <summary>How many of them the second rank costs by half; each further one costs as much more.</summary>
        public int Marks { get; init; } = 10;

        /// <summary>What the first rank gives, when that is something else than more of the same.</summary>
        public Gift? Opens { get; init; }

        /// <summary>The first rank has a text of its own: that of its bonus would not tell a stranger what happens.</summary>
        public bool IsExplained { get; init; }

        /// <summary>The last ranks: each brings something new, once, beside all that the others have brought.</summary>
        public Gift[] Mastery { get; init; } = [];

        /// <summary>
        /// A bench teaches the first rank to anybody who can pay, so it opens at once everywhere. The page of such a trade shows what it is good for as long
        /// as it is not learnt.
        /// </summary>
        public bool HasBench { get; init; }

        public Gift At(int rank)
        {
            if (rank >= Ranks)
                return Mastery[rank - Ranks];
            if (Opens is null)
                return new(Kind, Value * (rank + 1));
            return rank == 0 ? Opens : new(Kind, Value * rank);
        }
    }

    private sealed record Gift(string Kind, float Value);
}
