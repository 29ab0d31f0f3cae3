using static Quendal.Sheets.Curves;

namespace Quendal.Sheets;

/// <summary>
/// Talents of the three heroes, in reading order: three a line, five lines a hero. The sixth line of each follows after all those, since saves know talents
/// by their place in this list.
/// </summary>
internal static class Talents
{
    private const int PerLine = 3, FirstLines = 5, FirstOfLastLines = 45, Coins = 1;

    /// <summary>Hero levels at which the lines open, as the sheet of the trees has them.</summary>
    private static readonly int[] LineLevels = [0, 2, 12, 22, 35, 50];

    private static readonly Talent[] All =
    [
        new("inner_flame", "Powerup_LivingFlame"), new("trimmed_wick", "DamagePercent", .03f), new("lamp_oil_supper", "HealthPercent", .03f),
        new("staff_school", "StaffDamagePercent", .04f), new("quick_spark", "ChargingSpeed", .06f), new("coin_lid", "MagicChest_CoinsByLevel", .15f),
        new("fire_lesson", "AttackBoostFire", .08f), new("flame_friend", "DrawLivingFlame", .3f), new("warm_flask", "HealPotion", 10),
        new("first_meteor", "Powerup_MeteorFire"), new("led_by_light", "MeteorFollowTarget"), new("bright_spot", "CriticalHitDamage", .08f),
        new("clear_view", "PowerupsCountToHeadshot", .002f), new("ember_sky", "MeteorFireOverride") { Skin = 1 }, new("two_lanterns", "Powerup_OrbsFire"),

        new("whetstone_oil", "Powerup_HealingOil"), new("thin_seam", "CriticalHitChance", .02f), new("tunnel_steps", "Dodge", .02f),
        new("light_knives", "DaggerMovementSpeed", .04f), new("cave_snake", "DrawVenomFangs", .3f), new("pocket_ore", "MagicChest_RandomCraftMaterial", .25f),
        new("swinging_hook", "GraplingHookCharge", .1f), new("bad_air", "AttackBoostPoison", .08f), new("bone_sieve", "SkullDropValue", .1f),
        new("deep_vein", "Powerup_CriticalDamage"), new("hard_shoulder", "DisplacementCharge", .08f), new("weak_joint", "ArmorIgnore", .05f),
        new("dark_pull", "Powerup_DarkGrasp"), new("whirling_picks", "WhirlwindAddsRangedDamage", .2f), new("second_shift", "DamagePercentAfterRevive", .15f),

        new("last_word", "Powerup_HolyCondemn"), new("bronze_lining", "ArmorPercent", .05f), new("steady_stance", "StandingDamageReduction", .04f),
        new("long_vow", "HolyShieldPercent", .1f), new("brisk_ringing", "AttackSpeed", .03f), new("soul_box", "MagicChest_HeroSoulShardByLevel", .15f),
        new("clear_tone", "AttackBoostHoly", .08f), new("blessed_flask", "HealPotionToHolyShield"),
        new("collection_plate", "MagicChest_RandomInsigniaByLevel", .15f),
        new("storm_bell", "Powerup_LightningStrikes"), new("slow_echo", "HolyShieldSlowAttenuation", .1f), new("thick_walls", "DamageReduction", .02f),
        new("morning_bell", "HolyShieldOnStart"), new("sky_hammer", "Powerup_MeteorLightning"),
        new("paid_return", "ExtraReviveForSkulls", 300) { Switch = true },

        new("dry_tinder", "Powerup_DrawMeteorFire"), new("tight_orbit", "OrbsDamagePercent", .12f), new("night_reading", "MagicChest_XPByLevel", .15f),
        new("eye_for_cracks", "Powerup_CriticalHit"), new("cold_seam", "DrawFrostBurn", .3f), new("loose_gem", "MagicChest_Gems", .34f),
        new("firewood_duty", "AxeAttackSpeed", .05f), new("spare_linen", "DrawHealingBandage", .3f),
        new("guest_book", "MagicChest_RandomHeroCard", .5f),
    ];

    public static IEnumerable<SheetRow> Rows() =>
        from entry in All.Index()
        from rank in Enumerable.Range(0, entry.Item.Switch ? 1 : 3)
        select Row(entry.Item, entry.Index, rank);

    private static SheetRow Row(Talent talent, int place, int rank)
    {
        var line = place < FirstOfLastLines ? place / PerLine % FirstLines : FirstLines;
        var free = line == 0 && place % PerLine == 0;
        var isBeginners = line < 2 && rank == 0; // for these the coins of a run are enough, cards come later
        return new(place + 1, rank)
        {
            Note = talent.Name.Replace('_', ' '),
            Cells =
            [
                ("Title", $"talents/{talent.Name}"), ("IconID", place + 1), ("RequiredSkinID", talent.Skin),
                ("BonusType", talent.Kind), ("Value", talent.Value * (rank + 1)),
                ("HeroCardCount", free || isBeginners ? 0 : 2 * (rank + 1) * (line + 1)),
                ("PriceProductID", Coins), ("PriceProductCount", free ? 0 : ToTens(100 * (rank + 1) * Coin(LineLevels[line]))),
            ],
        };
    }

    private sealed record Talent(string Name, string Kind, float Value)
    {
        /// <summary>On or off: one rank only.</summary>
        public Talent(string name, string kind) : this(name, kind, 1) => Switch = true;

        public bool Switch { get; init; }

        /// <summary>Place of the skin that the talent asks for.</summary>
        public int Skin { get; init; } = -1;
    }
}
