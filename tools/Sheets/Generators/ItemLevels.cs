using static Quendal.Sheets.Curves;

namespace Quendal.Sheets;

/// <summary>
/// Level rows of the equipment. The seven bonuses of a row open with the item's rarity. Levels raise what a piece is worn for, rarity adds the rest, so an
/// upgrade changes one number; a ring's changes two, since its damage alone would grow by less than anybody notices. Ordinary items end at Legendary, so only
/// set pieces and artifacts have the last two. What opens with Epic always raises one of the numbers below the hero, and so does each rarity before it on
/// all that has plain numbers; rings have shares instead, which rarity does not raise, and get theirs with Rare.
/// </summary>
internal static class ItemLevels
{
    /// <summary>The bonuses that open with these rarities. Most ordinary items have their own there: something that is seen in the fight.</summary>
    private const int Rare = 2, Epic = 3, Legendary = 4;

    /// <summary>
    /// Rarity multiplies the plain numbers of ordinary pieces, up to 1.4 for Legendary, but not those of sets and artefacts. Whoever can make one must not lose
    /// by wearing it.
    /// </summary>
    private const float OfSets = 1.4f, OfArtefacts = 1.6f;

    /// <summary>Bonuses of each type of item.</summary>
    private static readonly Dictionary<string, Bonus[]> Kinds = new()
    {
        ["MeleeWeapon"] =
        [
            new("MeleeDamageReduction", .04f), new("CriticalHitChance", .05f), new("AttackSpeed", .1f), new("DamagePercent", .04f),
            new("LifestealOnMeleeKill", .4f), new("MovementSpeed", .05f),
        ],
        ["RangedWeapon"] =
        [
            new("CriticalHitChance", .03f), new("DamagePercent", .06f), new("ChargingSpeed", .15f), new("AttackSpeed", .05f),
            new("CriticalHitDamage", .2f), new("Headshot", .01f),
        ],
        ["Armor"] =
        [
            new("ArmorIncrement", 16) { Grows = true }, new("HealthPercent", .06f), new("RangedDamageReduction", .08f), new("ArmorPercent", .12f),
            new("DamageReduction", .04f), new("DamageReflect", .3f),
        ],
        ["Helmet"] =
        [
            new("ArmorIncrement", 10) { Grows = true }, new("HealthIncrement", 10) { Grows = true }, new("MeleeDamageReduction", .05f),
            new("HealthPercent", .02f), new("MagicFind", 10), new("CorruptedDamageReduction", .25f),
        ],
        ["Boots"] =
        [
            new("ArmorIncrement", 10) { Grows = true }, new("MovementSpeed", .1f), new("Dodge", .05f), new("ArmorPercent", .08f),
            new("StandingDamageReduction", .05f), new("CollectItemRadiusIncrement", .5f),
        ],
        ["Ring"] =
        [
            new("DamagePercent", .05f, .15f, .25f), new("CriticalHitDamage", .1f, .2f, 1.1f), new("AttackSpeed", .03f), new("AttackBoost", .1f),
            new("SkullDropValue", .1f), new("CoinDropValue", .1f),
        ],
        ["Amulet"] =
        [
            new("HealthIncrement", 14) { Grows = true }, new("CriticalHitChance", .04f), new("GainExp", .1f), new("HealthPercent", .03f),
            new("DamageReduction", .15f), new("Lifesteal", 1),
        ],
    };

    private static readonly Bonus NoBonus = new("None", 0);

    private static readonly Item[] Items =
    [
        new(1001001, "MeleeWeapon", "woodsman's axe", .75f) { Rare = new("ArmorIgnore", .3f), Legendary = new("SpeedBoostAfterEnemyKilled", .2f) },
        new(1001002, "MeleeWeapon", "guild sword", .6f) { Rare = new("Dodge", .06f), Legendary = new("FrostBurn", .25f) },
        new(1001003, "MeleeWeapon", "bell mace", 1) { Rare = new("DamageReflect", .3f), Legendary = new("HolyCondemn", 1) },
        new(1001004, "MeleeWeapon", "trimming knife", .5f) { Rare = new("DamageReflect", .2f), Legendary = new("GraplingHookCharge", .5f) },
        new(1001013, "MeleeWeapon", "choir mace", 1) { Own = [new("ArmorIgnore", .25f)] },
        new(1001015, "MeleeWeapon", "quarry pick", .8f) { Own = [new("DrawBerserkerRage", .5f)] },
        new(1001005, "RangedWeapon", "lamp staff", .6f) { Projectile = 1, Rare = new("BackProjectile", 1), Legendary = new("Powerup_MeteorLightning", 1) },
        new(1001006, "RangedWeapon", "thorn bow", .65f) { Projectile = 3, Rare = new("Headshot", .025f), Legendary = new("ProjectileTargets", 1) },
        new(1001007, "RangedWeapon", "peel knives", .45f) { Projectile = 4, Rare = new("SideProjectiles", 1), Legendary = new("DisplacementCharge", .2f) },
        new(1001008, "RangedWeapon", "hatchet brace", .8f) { Projectile = 5, Rare = new("ArmorIgnore", .3f), Legendary = new("FrostBurn", .25f) },
        new(1001016, "RangedWeapon", "First Lamp", .6f) { IsArtefact = true, Projectile = 1, Own = [new("MeteorAllCollected", 1)] },
        new(1001017, "RangedWeapon", "Patient Bow", .65f)
        {
            IsArtefact = true,
            Projectile = 3,
            Own = [new("RangedAttackRadius", 10), new("Powerup_Headshot", 1)],
        },
        new(1002001, "Armor", "work coat")
        {
            Rare = new("HealPotionDropChanceFromDestructibles", .05f),
            Legendary = new("DamageReductionBasedOnHealthMissing", 1),
        },
        new(1002002, "Armor", "riveted mail") { Rare = new("DamageReflect", .3f), Legendary = new("HolyShieldOnStart", 1) },
        new(1002003, "Armor", "bell plate") { Rare = new("StandingDamageReduction", .1f), Legendary = new("DamageReflect", 1) },
        new(1002011, "Armor", "night coat") { Own = [new("ExpPerKill", 1)] },
        new(1002012, "Armor", "choir mail") { Own = [new("RangedDamageReductionInWhirlwind", .3f)] },
        new(1002014, "Armor", "sky watch cloak") { Own = [new("DrawMeteors", .5f)] },
        new(1002015, "Armor", "quarry apron") { Own = [new("DamageReductionPhysical", .08f)] },
        new(1003001, "Helmet", "felt cap") { Rare = new("Heal", 2) { Grows = true }, Legendary = new("Powerup_HealingBandage", 1) },
        new(1003002, "Helmet", "miner's lamp") { Rare = new("Headshot", .02f), Legendary = new("LivingFlame", 1) },
        new(1003003, "Helmet", "iron visor") { Rare = new("CorruptedDamageReduction", .25f), Legendary = new("StandingDamageReduction", .15f) },
        new(1003011, "Helmet", "night hood") { Own = [new("DamagePercentBasedOnCurrentSkullsCount", .03f)] },
        new(1003012, "Helmet", "choir mask") { Own = [new("DamageReductionPerSkullsCount", .02f)] },
        new(1003014, "Helmet", "sky watch cap") { Own = [new("DrawOrbs", .5f)] },
        new(1003015, "Helmet", "quarry helmet") { Own = [new("DrawCriticalHit", .5f)] },
        new(1003016, "Helmet", "Drake Visor") { IsArtefact = true, Own = [new("DragonHelmetAbilityCast", 1)] },
        new(1004001, "Boots", "clogs") { Rare = new("StandingDamageReduction", .08f), Legendary = new("BackProjectile", 1) },
        new(1004002, "Boots", "runners") { Rare = new("SpeedBoostAfterEnemyKilled", .2f), Legendary = new("Dodge", .08f) },
        new(1004003, "Boots", "iron soles") { Rare = new("DamageReflect", .2f), Legendary = new("StandingDamageReduction", .15f) },
        new(1004011, "Boots", "night shoes") { Own = [new("SpeedBoostAfterEnemyKilled", .2f)] },
        new(1004015, "Boots", "quarry boots") { Own = [new("InsigniaDropValue", .25f)] },
        new(1005001, "Ring", "wick ring") { Element = "Lightning", Epic = new("DamageIncrement", 2) { Strikes = true }, Legendary = new("LightningStrike", 3) },
        new(1005002, "Ring", "ember ring") { Element = "Fire", Epic = new("HealthPercent", .03f), Legendary = new("LivingFlame", 1) },
        new(1005003, "Ring", "salt ring") { Element = "Freeze", Epic = new("ArmorPercent", .1f), Legendary = new("FrostBurn", .15f) },
        new(1005012, "Ring", "choir ring") { Element = "Holy", Own = [new("HealthPercent", .03f), new("Heal", 2) { Grows = true }] },
        new(1005014, "Ring", "sky watch ring") { Element = "Lightning", Own = [new("DamageIncrement", 2) { Strikes = true }, new("DrawFireOrbs", .5f)] },
        new(1005016, "Ring", "Debtor's Ring")
        {
            IsArtefact = true,
            Element = "Dark",
            Legendary = new("ArmorPercent", .1f),
            Own = [new("ConvertSkullsToCoins", 2)],
        },
        new(1006001, "Amulet", "glass amulet") { Element = "Fire", Rare = new("HealPotion", 15) { Grows = true } },
        new(1006002, "Amulet", "bone amulet") { Element = "Dark", Rare = new("LifestealOnMeleeKill", .2f) },
        new(1006003, "Amulet", "bell amulet") { Element = "Poison", Rare = new("HolyShieldOnStart", 1) },
        new(1006004, "Amulet", "firefly jar") { Element = "Fire", Rare = new("Powerup_OrbsFire", 1) },
        new(1006011, "Amulet", "night amulet") { Element = "Lightning", Own = [new("ArmorPercent", .08f)] },
        new(1006014, "Amulet", "sky watch amulet") { Element = "Freeze", Own = [new("DrawMeteorLightning", .5f)] },
        new(1006016, "Amulet", "Nurse's Locket") { IsArtefact = true, Element = "Physical", Own = [new("Powerup_HealingBandage", 1)] },
    ];

    public static IEnumerable<SheetRow> Rows(params string[] types) =>
        from type in types
        from item in Items
        where item.Type == type
        from level in KeyLevels
        select Row(item, level);

    private static SheetRow Row(Item item, int level)
    {
        SheetRow row = new(item.ID, level / 10)
        {
            Note = item.Name,
            Cells =
            [
                ("ProjectileID", item.Projectile), ("ChargeProjectileID", item.Projectile < 0 ? -1 : ChargedBolt),
                ("Damage", item.Strength * Damage(item) * Power(level)), ("AttackTime", item.AttackTime),
            ],
        };
        Bonus[] bonuses = item.Own.Length == 0 ? [.. Kinds[item.Type][..^1], NoBonus, NoBonus] : [.. Kinds[item.Type][..^(item.Own.Length - 1)], .. item.Own];
        (bonuses[Rare], bonuses[Epic], bonuses[Legendary]) =
            (item.Rare ?? bonuses[Rare], item.Epic ?? bonuses[Epic], item.Legendary ?? bonuses[Legendary]);
        foreach (var (i, bonus) in bonuses.Index())
        {
            var kind = bonus.Kind is "AttackBoost" || (bonus.Kind is "DamageReduction" && item.Element.Length > 0) ? bonus.Kind + item.Element : bonus.Kind;
            row.With(($"Bonus{i}", kind), ($"Value{i}", (bonus.IsPlain ? item.Strength : 1) * bonus.At(level)));
        }

        return row;
    }

    private const int ChargedBolt = 2;

    /// <summary>Together with the hero's own damage every weapon deals the same per second; the slow ones hit harder.</summary>
    private static float Damage(Item item) => item.Type switch
    {
        "MeleeWeapon" => 52 * item.AttackTime - 14,
        "RangedWeapon" => 40 * item.AttackTime - 10,
        _ => 0,
    };

    /// <summary>A share that grows by the same step up to level 10, and from there to level 100.</summary>
    private sealed record Bonus(string Kind, float First, float Tenth, float Last)
    {
        public Bonus(string kind, float value) : this(kind, value, value, value)
        {
        }

        /// <summary>Plain numbers keep up with the health of heroes.</summary>
        public bool Grows { get; init; }

        /// <summary>Plain numbers that keep up with the damage of heroes.</summary>
        public bool Strikes { get; init; }

        public bool IsPlain => Grows || Strikes;

        public float At(int level) =>
            Grows ? First * Body(level) : Strikes ? First * Power(level) : level == 0 ? First : Tenth + (Last - Tenth) * (level - 10) / 90;
    }

    private sealed record Item(int ID, string Type, string Name, float AttackTime = 0)
    {
        /// <summary>A factor on all plain numbers.</summary>
        public float Strength => IsArtefact ? OfArtefacts : Own.Length > 0 ? OfSets : 1;

        public bool IsArtefact { get; init; }

        public int Projectile { get; init; } = -1;

        /// <summary>What a ring strikes with and an amulet keeps off.</summary>
        public string Element { get; init; } = "";

        /// <summary>What it has in place of its type's bonus for that rarity.</summary>
        public Bonus? Rare { get; init; }

        public Bonus? Epic { get; init; }

        /// <summary>The same. This one changes how its owner fights.</summary>
        public Bonus? Legendary { get; init; }

        /// <summary>The last bonuses, which only sets and artifacts have. One joins all those of the type; a second takes the place of the last.</summary>
        public Bonus[] Own { get; init; } = [];
    }
}
