using static Quendal.Sheets.Curves;

namespace Quendal.Sheets;

/// <summary>
/// Talents of the three heroes. Saves know them by their place in this list, so new ones go to its end; where each stands in its tree is told by the sheet of
/// the trees. The first lines give a hero something that he did not have, or more of what only he has. Shares of damage and health come later.
/// </summary>
internal static class Talents
{
    private const int Coins = 1;

    private static readonly string[] Places = ["FirstTalentID", "SecondTalentID", "ThirdTalentID"];

    private static readonly Talent[] All =
    [
        new("inner_flame", "Powerup_LivingFlame"), new("trimmed_wick", "LivingFlame", .4f), new("lamp_oil_supper", "HealthPercent", .03f),
        new("staff_school", "StaffDamagePercent", .06f), new("quick_spark", "ChargingSpeed", .08f), new("coin_lid", "MagicChest_CoinsByLevel", .15f),
        new("fire_lesson", "AttackBoostFire", .2f), new("flame_friend", "DrawLivingFlame", .3f), new("warm_flask", "HealPotion", 10),
        new("first_meteor", "Powerup_MeteorFire"), new("led_by_light", "MeteorFollowTarget"), new("bright_spot", "CriticalHitDamage", .08f),
        new("clear_view", "PowerupsCountToHeadshot", .002f), new("ember_sky", "MeteorFireOverride") { Skin = 1 }, new("two_lanterns", "Powerup_OrbsFire"),

        new("whetstone_oil", "Powerup_HealingOil"), new("second_coat", "LifestealOnMeleeKill", .2f), new("tunnel_steps", "SpeedBoostAfterEnemyKilled", .2f, 1),
        new("light_knives", "DaggerMovementSpeed", .08f), new("cave_snake", "DrawVenomFangs", .3f), new("pocket_ore", "MagicChest_RandomCraftMaterial", .25f),
        new("swinging_hook", "GraplingHookCharge", .15f), new("bad_air", "AttackBoostPoison", .08f), new("bone_sieve", "SkullDropValue", .1f),
        new("deep_vein", "Powerup_CriticalDamage"), new("hard_shoulder", "DamageReflect", .1f), new("weak_joint", "ArmorIgnore", .05f),
        new("dark_pull", "Powerup_DarkGrasp"), new("whirling_picks", "WhirlwindAddsRangedDamage", .2f), new("second_shift", "DamagePercentAfterRevive", .15f),

        new("last_word", "Powerup_HolyCondemn"), new("bronze_lining", "ArmorPercent", .05f), new("steady_stance", "StandingDamageReduction", .08f),
        new("long_vow", "HolyShieldPercent", .25f), new("brisk_ringing", "AttackSpeed", .03f), new("soul_box", "MagicChest_HeroSoulShardByLevel", .15f),
        new("clear_tone", "AttackBoostHoly", .08f), new("blessed_flask", "HealPotionToHolyShield"),
        new("collection_plate", "MagicChest_RandomInsigniaByLevel", .15f),
        new("storm_bell", "Powerup_LightningStrikes"), new("slow_echo", "HolyShieldSlowAttenuation", .1f), new("thick_walls", "DamageReduction", .02f),
        new("morning_bell", "HolyShieldOnStart"), new("sky_hammer", "Powerup_MeteorLightning"), new("paid_return", "ExtraReviveForSkulls", -100, 1),

        new("dry_tinder", "Powerup_DrawMeteorFire"), new("tight_orbit", "OrbsDamagePercent", .12f), new("night_reading", "MagicChest_XPByLevel", .15f),
        new("eye_for_cracks", "Powerup_CriticalHit"), new("cold_seam", "DrawFrostBurn", .3f), new("loose_gem", "MagicChest_Gems", .34f),
        new("firewood_duty", "AxeAttackSpeed", .05f), new("spare_linen", "DrawHealingBandage", .3f),
        new("guest_book", "MagicChest_RandomHeroCard", .5f),
    ];

    public static IEnumerable<SheetRow> Rows()
    {
        var lines = SheetFile.Read(Catalogue.Find("TalentTrees")).SelectMany(line => Places.Select(place => (ID: line.Int(place), line)))
            .ToDictionary(entry => entry.ID, entry => entry.line);
        return from entry in All.Index()
               from rank in Enumerable.Range(0, entry.Item.Ranks)
               select Row(entry.Item, entry.Index + 1, rank, lines[entry.Index + 1]);
    }

    private static SheetRow Row(Talent talent, int id, int rank, SheetRow line)
    {
        var isFree = line.Index == 0 && line.Int(Places[0]) == id;
        var isBeginners = line.Index < 3 && rank == 0; // for these the coins of a run are enough, cards come later
        var share = talent.Ranks == 1 ? 3 : rank + 1; // the only rank brings as much as three others
        return new(id, rank)
        {
            Note = talent.Name.Replace('_', ' '),
            Cells =
            [
                ("Title", $"talents/{talent.Name}"), ("IconID", id), ("RequiredSkinID", talent.Skin),
                ("BonusType", talent.Kind), ("Value", talent.Value * (rank + 1)),
                ("HeroCardCount", isFree || isBeginners ? 0 : 2 * (rank + 1) * (line.Index + 1)),
                ("PriceProductID", Coins), ("PriceProductCount", isFree ? 0 : ToTens(100 * share * Coin(line.Int("RequiredLevel")))),
            ],
        };
    }

    private sealed record Talent(string Name, string Kind, float Value, int Ranks = 3)
    {
        /// <summary>On or off.</summary>
        public Talent(string name, string kind) : this(name, kind, 1, 1)
        {
        }

        /// <summary>Place of the skin that the talent asks for.</summary>
        public int Skin { get; init; } = -1;
    }
}
