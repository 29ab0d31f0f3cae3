using static Quendal.Sheets.Curves;

namespace Quendal.Sheets;

/// <summary>Level rows of all creatures: a class gives the shares of a normal creature's values, the creature what is its own.</summary>
internal static class CreatureLevels
{
    private const float Health = 90, Damage = 11.6f, Coins = 1.28f, Experience = 2.58f;

    /// <summary>Each creature's skulls are rounded by themselves: of fewer, a bonus of a tenth would add none.</summary>
    private const int Skulls = 5;

    /// <summary>Both grow slower than a run's income: deeper down chests, elites and the player's own bonuses bring more and more of it.</summary>
    private const float CoinsPerLevel = .032f, ExperiencePerLevel = .043f;

    /// <summary>
    /// Factor on the curve of damage, by level row. It follows how far the player is ahead: not at all in the tutorial, far after the gifts and quests
    /// of his first days, less around level 50, and more and more once rarer ones heal him.
    /// Measured with the campaign of tests/Playing, as are the families' and the bosses' own factors.
    /// </summary>
    private static readonly float[] Lead = [2f, 2.3f, 6f, 7f, 4.6f, 7.5f, 9f, 6f, 6.8f, 8f, 8f];

    /// <summary>That factor for bosses: a beginner learns from their blows, and on Hard they are the peak of a run.</summary>
    private const float BossLead = 1.4f, BossLeadPerLevel = .03f, BossLeadOnHard = .01f;

    /// <summary>The level from which the player's lead over bosses grows no more.</summary>
    private const int LastLead = 60;

    /// <summary>
    /// Every wave comes with small creatures, more of them the deeper it lies. The others leave them some of their health, coins and experience and
    /// keep this share, so that a fight takes as long and pays as much as it would without.
    /// </summary>
    public const float Forest = .87f, Mine = .73f, Castle = .62f;

    /// <summary>The first of the bosses' loot packs. From level 40 on the last one has two of his own behind them.</summary>
    private const int BossLoot = 120;

    /// <summary>His own packs hold a smaller purse: his dungeon takes a third of the time.</summary>
    private const int GatepostLoot = 150;

    /// <summary>None of their strengths takes the answer away that an elite's deed asks for: no resistance, and no faster steps.</summary>
    private static readonly Class
        Small = new(.3f, .5f, .4f, .39f, 0, ("HealthPercent", .15f), ("DamagePercent", .15f), ("AttackSpeed", .15f)),
        Normal = new(1, 1, 1, 1, 1, ("HealthPercent", .15f), ("DamagePercent", .15f), ("AttackSpeed", .15f)),
        Ranged = new(.8f, .9f, 1, 1, 1, ("AttackSpeed", .15f), ("DamagePercent", .15f), ("HealthPercent", .15f)),
        Tough = new(1.4f, 1.25f, 1.6f, 1.6f, 2, ("ArmorPercent", .3f), ("HealthPercent", .15f), ("DamagePercent", .15f)) { Armor = .3f },
        Boss = new(32, 1.8f, 15, 16, 10, ("HealthPercent", .15f), ("AttackSpeed", .15f), ("DamagePercent", .15f));

    /// <summary>Without armour a share of it would be worth nothing.</summary>
    private static readonly Class Unarmoured =
        new(1.4f, 1.25f, 1.6f, 1.6f, 2, ("AttackSpeed", .15f), ("HealthPercent", .15f), ("DamagePercent", .15f));

    /// <summary>
    /// Nobody strikes from farther than every hero sees (<see cref="HeroLevels"/>), and bosses strike often rather than hard: "tries" of tests/Playing
    /// tells how much goes at once.
    /// </summary>
    private static readonly Creature[] Creatures =
    [
        new(101, "thornling", Small with { Damage = .45f }, 4.2f, 1.2f, 1.45f),
        new(102, "rootboar", Normal with { Damage = .72f }, 3, 1.8f, 1.5f),
        new(103, "spore jar", Ranged with { Damage = .5f }, 2.2f, 2.9f, 7),
        new(104, "stumpwarden", Tough with { Damage = .92f }, 1.8f, 2.1f, 2.2f),
        new(105, "lampmoth", Ranged with { Damage = .65f }, 4, 1.9f, 6),
        new(106, "puffcap", Normal with { Health = .6f }, 2.4f, 1.6f, 1.45f) { BreaksInto = 107 },
        new(107, "sporeling", Small with { Coins = 0, Experience = 0 }, 4.6f, 1.2f, 1.45f) { Loot = _ => -1, Skin = -1 },
        new(108, "lampfrog", Small with { Damage = .42f }, 4, 1.6f, 1.45f),
        new(109, "lantern stag", Normal with { Damage = .72f }, 3.2f, 1.8f, 1.5f),
        new(112, "thornbell", Ranged with { Damage = .5f }, 2.2f, 2.6f, 7),
        new(201, "grit", Small with { Health = .37f, Damage = .54f, Coins = .2f, Experience = .34f }, 4.7f, .55f, 1.45f),
        new(202, "picker", Normal with { Damage = 1, Coins = .6f }, 3.7f, .8f, 1.6f),
        new(203, "fusekeeper", Ranged with { Health = .9f, Damage = 1.25f, Coins = .3f, Experience = .45f }, 2.8f, 2.4f, 6),
        new(204, "door-bearer", Tough with { Damage = 1.1f, Coins = 1.1f }, 2.4f, 1.3f, 1.8f) { Shield = .6f },
        new(205, "gloomwing", Ranged with { Damage = .72f }, 4.4f, 3.1f, 6),
        new(206, "glint", Ranged with { Health = 1, Damage = .52f }, 1.6f, 3.4f, 7),
        new(207, "powder keg", Normal with { Health = .9f, Damage = 1.05f, Coins = .4f, Experience = .45f }, 4.7f, 2.4f, 1),
        new(208, "overseer", Unarmoured with { Damage = 1.05f }, 3.8f, 2, 1.5f),
        new(209, "drillet", Small with { Damage = .36f }, 5, 1.6f, 1.45f),
        new(210, "bonewhelp", Normal with { Damage = .9f }, 3.7f, 1.1f, 1.5f),
        new(301, "dust page", Small with { Health = .3f, Damage = .32f }, 4.6f, .9f, 1.45f) { Slowdown = (.25f, 1), Shield = .35f },
        new(302, "footman", Normal with { Health = 1.2f, Damage = .36f }, 3.4f, 1.3f, 4.6f),
        new(303, "cantor", Ranged with { Health = 1, Damage = .45f }, 2, 6, 7) { Corruption = 4 },
        new(304, "halberd", Tough with { Damage = 1.1f }, 2.8f, 1.8f, 3.4f),
        new(305, "draught", Ranged with { Health = 1.15f, Damage = .6f, Coins = .6f }, 4.8f, 1.5f, 5) { Slowdown = (.35f, 1.5f) },
        new(306, "mirror", Ranged with { Health = 1.1f, Damage = .7f, Coins = .6f }, 1.6f, 2, 7),
        new(307, "court carp", Normal with { Damage = .58f }, 3.3f, 1.5f, 1.5f),
        new(308, "snuffer", Tough with { Damage = 1.1f, Coins = 1 }, 2.4f, 1.8f, 2),
        new(309, "taper", Small with { Damage = .45f, Coins = .2f }, 4.8f, 1, 1.45f) { Burn = (.15f, 3) },
        new(310, "dishwarden", Unarmoured with { Health = 1.7f, Damage = .72f }, 2.3f, 2.2f, 1.7f),
        new(313, "torchbearer", Normal with { Health = 1.2f, Damage = .17f }, 3, 3, 5),
        new(314, "lampglass", Normal with { Health = 1.1f, Damage = 1, Coins = .5f, Experience = 1.1f }, 3, 1.5f, 1.5f) { BreaksInto = 309, Pieces = 1 },
        new(110, "gatepost", Boss with { Health = 58, Damage = 1.5f, Coins = 10 }, 2, 2.4f, 2.4f)
        {
            Loot = level => GatepostLoot + LootBand(level + 10), // each difficulty begins with him, a little below the level from which loot improves
        },
        new(111, "hollow keeper", Boss with { Health = 41, Damage = .28f, Coins = 15 }, 2.6f, 1.5f, 7.5f)
        {
            Fierce = level => level switch { < 20 => 1, < 40 => 1.8f, _ => 1.1f },
        },
        new(211, "weighbridge", Boss with { Health = 54, Damage = 1.6f }, 3.8f, 1, 2.8f)
        {
            Fierce = level => level is >= 20 and <= 40 ? 1.5f : 1, // she is met just before level 40
        },
        new(212, "mother drill", Boss with { Health = 55, Damage = .6f }, 2.8f, 3.7f, 7.5f),
        new(311, "steward", Boss with { Health = 48, Damage = .67f, Coins = 10 }, 3, 2.45f, 7.5f)
        {
            Fierce = OnMedium,
            Stout = level => level < 60 ? 1 : 1.13f, // whoever comes to him on Hard had him at half his health before he had laid his tables
        },
        new(312, "last lamp", Boss with { Health = 48, Damage = .38f, Coins = 15 }, 2.6f, 1.5f, 7.5f)
        {
            Fierce = OnMedium,

            // the story ends there on Easy, and from Hard on it is the peak of everything
            Loot = level => level <= 20 ? BossLoot + 6 : (level < 40 ? BossLoot : BossLoot + 2) + LootBand(level),
        },
        Pocketer(1000000, "hoarder", 4, 4, 101),
        Pocketer(1000001, "bag-carrier", 2.5f, 3.6f),
        Pocketer(1000002, "purse-runner", 1.5f, 5),
        Pocketer(1000003, "pocketer", 1.5f, 4.5f),
    ];

    /// <summary>By then a hero has armour and shields, and whoever stands in a boss's signs must not outlast him.</summary>
    private static float OnMedium(int level) => level is >= 20 and < 40 ? 1.4f : 1;

    public static IEnumerable<SheetRow> Rows() =>
        from creature in Creatures
        from level in KeyLevels
        select Row(creature, level);

    private static SheetRow Row(Creature c, int level)
    {
        var isBoss = c.Class.Health > 10;
        var share = isBoss ? 1 : (c.ID / 100) switch { 1 => Forest, 2 => Mine, 3 => Castle, _ => 1 };
        var health = share * c.Class.Health * Health * Curves.Tough(level) * Stamina(level, isBoss) * (c.Stout?.Invoke(level) ?? 1);
        var fierce = isBoss ? 1 : (c.ID / 100) switch { 1 => 1.14f, 2 => 1.27f, 3 => 1.4f, _ => 1 };
        var lead = isBoss ? BossLead + BossLeadPerLevel * Math.Min(level, LastLead) + BossLeadOnHard * Math.Clamp(level - 40, 0, 20) : Lead[level / 10];
        var damage = (c.Fierce?.Invoke(level) ?? 1) * fierce * lead * c.Class.Damage * Damage * Sharp(level);
        var coins = share * c.Class.Coins * Coins * (1 + CoinsPerLevel * level);
        var purse = c.Purse is { } p ? (p.Min * Coin(level), p.Max * Coin(level)) : coins > 0 ? (.7f * coins, 1.3f * coins + 1) : (0, 0);
        var row = new SheetRow(c.ID, level / 10)
        {
            Cells =
            [
                ("Rank", level),
                ("HealthMin", .9f * health), ("HealthMax", 1.1f * health),
                ("DamageMin", .9f * damage), ("DamageMax", 1.1f * damage),
                ("Armor", share * c.Class.Armor * Health * Curves.Tough(level)),
                ("Corruption", c.Corruption),
                ("AttackInterval", Rest(level, isBoss) * c.Interval), ("AttackRange", c.Range),
                ("CoinsMin", Rounded(purse.Item1)), ("CoinsMax", Rounded(purse.Item2)),
                ("LootProductPackID", c.Loot?.Invoke(level) ?? (isBoss ? BossLoot : 110) + LootBand(level)),
                ("SkinningProductPackID", c.Skin ?? (isBoss ? -1 : 129 + c.ID / 100)),
                ("Exp", share * c.Class.Experience * Experience * (1 + ExperiencePerLevel * level)),
                ("Skulls", Skulls * c.Class.Skulls),
                ("MovementSpeed", c.Speed),
                ("DotDamage", c.Burn.Share * damage), ("DotTickCount", c.Burn.Seconds),
                ("SlowdownRatio", c.Slowdown.Ratio), ("SlowdownDuration", c.Slowdown.Seconds),
                ("ShieldHP", c.Shield * health),
                ("BreakupCreatureID", c.BreaksInto), ("BreakupCreatureLevel", level), ("BreakupCreatureCount", c.BreaksInto < 0 ? 0 : c.Pieces),
            ],
        };
        foreach (var (i, (kind, value)) in c.Class.Bonuses.Index())
            row.With(($"BonusType{i}", kind), ($"BonusValue{i}", value));
        return row.With(("Note", level == 0 ? c.Name : ""));
    }

    /// <summary>The seconds between a creature's attacks on that level, as a share of those on a beginner's.</summary>
    private static float Rest(int level, bool isBoss) =>
        isBoss ? Math.Max(.65f, 1 - level * .0125f) : .85f - .35f * Math.Min(level / 20f, 1) - .12f * Math.Clamp((level - 40) / 10f, 0, 1);

    /// <summary>
    /// From Medium on the hero's power-ups are many, and more so on Hard: fights last longer there, so that he feels them without any harder blow, and
    /// everybody lives long enough to show what he does.
    /// </summary>
    private static float Stamina(int level, bool isBoss) =>
        1 + .5f * Math.Clamp((level - 10) / 10f, 0, 1) + (isBoss ? .5f : .25f) * Math.Clamp((level - 40) / 10f, 0, 1);

    /// <summary>Loot improves with the level rows 20, 40 and 70.</summary>
    private static int LootBand(int level) => level switch { < 20 => 0, < 40 => 1, < 70 => 2, _ => 3 };

    /// <summary>Pocketers never strike; they lose coins at every hit.</summary>
    private static Creature Pocketer(int id, string name, float health, float speed, int loot = 100) =>
        new(id, name, Normal with { Health = health, Damage = 0 }, speed, 2, 1) { Purse = (5, 12), Loot = _ => loot, Skin = -1 };

    private sealed record Class(float Health, float Damage, float Coins, float Experience, int Skulls, params (string Kind, float Value)[] Bonuses)
    {
        public float Armor { get; init; }
    }

    private sealed record Creature(int ID, string Name, Class Class, float Speed, float Interval, float Range)
    {
        public float Corruption { get; init; }

        /// <summary>How many times as hard it strikes on a level, beside all others.</summary>
        public Func<int, float>? Fierce { get; init; }

        /// <summary>How many times as much it endures on a level.</summary>
        public Func<int, float>? Stout { get; init; }

        public float Shield { get; init; }
        public (float Ratio, float Seconds) Slowdown { get; init; }

        /// <summary>What its blow does once a second afterwards, as a share of the blow.</summary>
        public (float Share, int Seconds) Burn { get; init; }

        public (float Min, float Max)? Purse { get; init; }
        public int BreaksInto { get; init; } = -1;
        public int Pieces { get; init; } = 3;
        public Func<int, int>? Loot { get; init; }
        public int? Skin { get; init; }
    }
}
