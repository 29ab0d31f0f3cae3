/*
 * Builds one display entry for each bonus kind except None: its icon, its text keys and the format
 * of its number. Entry puts the kind to Gift and then to the themed lookups, and the first that
 * does not return null decides the look. A bare icon in a lookup turns into a percentage through
 * the conversion on Look, while Amount and Measure mark plain numbers. The entries are built when
 * the type is initialised, so what the lookups read must be ready by then.
 */
using System.Text.RegularExpressions;
using Quendal.Abilities;
using static Quendal.Abilities.BonusType;
using static Quendal.Content.SheetIcons;

namespace Quendal.Content;

/// <summary>
/// How every kind of bonus is shown. Most are shares, in percent; an amount is counted, or measured in metres, seconds, hours, hits or skulls.
/// Families share the main sign of their icons; a small one in the corner tells their members apart.
/// </summary>
internal static partial class BonusTable
{
    /// <summary>
    /// The spread runs Entry at once, not on first use, so an exception in any lookup would surface
    /// as a type initialisation error. The icon and power-up tables that Entry reads must not read
    /// Bonuses in their own initialisers: they would find it still null.
    /// </summary>
    public static readonly BonusStorage Bonuses = new() { Bonuses = [.. Enum.GetValues<BonusType>().Where(kind => kind != None).Select(Entry)] };

    /// <summary>
    /// A property, not a field, because Bonuses is initialised first in the text: a static field
    /// written here would still hold its default value while OrbsHoly and MeteorHoly are being
    /// drawn.
    /// </summary>
    private static IconTint Pale => new(30, 0.5f, -0.4f);

    /// <summary>The kind's name in snake case, which the keys of its texts are made of.</summary>
    public static string Key(BonusType kind) => WordStart().Replace(kind.ToString(), "_").Replace("__", "_").ToLowerInvariant();

    /// <summary>
    /// Turns the look into the stored flags. The texts come from the enum name alone, so a new kind
    /// needs its two keys even if no lookup knows it. HealPotion, for example, asks for heal_potion
    /// and heal_potion_short.
    /// </summary>
    private static BonusStorageEntry Entry(BonusType kind)
    {
        // Order decides here. Gift comes first, so a kind found in StartupPowerUps.ByBonus takes
        // that power-up's icon and counts as a percentage, even if a later lookup lists it as an
        // Amount. The compiler rejects a kind listed twice in one switch but not in two, where the
        // earlier method wins. A kind that nobody lists ends as a percentage without an icon.
        var look = Gift(kind) ?? Attack(kind) ?? Defence(kind) ?? Life(kind) ?? Powers(kind) ?? Spoils(kind) ?? Trades(kind) ?? new Look(null);
        // DecimalPlaces and ShowsTenths are set independently. HealthPercent gets 0 places but
        // shows tenths, as all shares do; LivingFlame gets 1 place and no tenths; HealthIncrement
        // is an amount with 0 places that shows tenths by exception.
        return new()
        {
            Type = kind,
            Icon = look.Icon,
            LocalizeText = Key(kind),
            LocalizeShortText = $"{Key(kind)}_short",
            IsPercentValue = !look.IsAmount,
            IsMeasure = look.IsMeasure,
            DecimalPlaces = look.Places,
            ShowsTenths = !look.IsAmount || kind is ArmorIncrement or HealthIncrement,
        };
    }

    /// <summary>What gives a power-up looks like it.</summary>
    private static Look? Gift(BonusType kind) => StartupPowerUps.ByBonus.TryGetValue(kind, out var powerUp) ? PowerUp(powerUp) : null;

    /// <summary>
    /// The wrapper, not the icon, sets the number format: DamagePercent and DamageIncrement both
    /// show the sword, but only the second passes through Amount and loses its percent sign.
    /// Dropping a wrapper still compiles and silently makes the number a percentage. Null in the
    /// last arm means "not mine" and sends Entry on to Defence.
    /// </summary>
    private static Look? Attack(BonusType kind) => kind switch
    {
        DamagePercent => Icons.Sword,
        DamageIncrement => Amount(Icons.Sword),
        DamagePercentBasedOnCurrentSkullsCount => With(Icons.Sword, Icons.Skull),
        DamagePercentAfterRevive => With(Icons.Sword, Icons.Candle),
        StaffDamagePercent => Icons.Staff,
        AttackSpeed => With(Icons.Dagger, Icons.Wind),
        AxeAttackSpeed => With(Icons.Axe, Icons.Wind),
        CriticalHitChance or DrawCriticalHit => Icons.Target,
        CriticalHitDamage or DrawCriticalDamage => With(Icons.Sword, Icons.Claws),
        ArmorIgnore => With(Icons.Plate, Icons.Claws),
        RangedAttackRadius => Measure(Icons.Bow),
        ChargingSpeed or CooldownReduction => Icons.Hourglass,
        DisplacementCharge => Icons.Charge,
        GraplingHookCharge => Icons.Hook,
        AttackBoostFire => Icons.Fire,
        AttackBoostFreeze => Icons.Freeze,
        AttackBoostLightning => Icons.Lightning,
        AttackBoostPoison => Icons.Poison,
        AttackBoostDark => Icons.Dark,
        AttackBoostHoly => Icons.Holy,
        FrontProjectilesCount => Amount(PowerUp(2000)),
        BackProjectile => Amount(PowerUp(2001)),
        SideProjectiles => Amount(PowerUp(2002)),
        DiagonalProjectiles => Amount(PowerUp(2004)),
        Bounce => Amount(PowerUp(2005)),
        ProjectileTargets => Amount(PowerUp(2007)),
        Ricochet => Amount(PowerUp(2008)),
        BurstProjectiles => Amount(PowerUp(3002)),
        _ => null,
    };

    /// <summary>
    /// ArmorIncrement is the one amount here, and Entry names it again to give it tenths; the other
    /// arms are shares. A new flat bonus must be wrapped in Amount, and added to that exception too
    /// if its tenths matter.
    /// </summary>
    private static Look? Defence(BonusType kind) => kind switch
    {
        ArmorIncrement => Amount(Icons.Shield),
        ArmorPercent => Icons.Shield,
        DamageReduction => Icons.Plate,
        StandingDamageReduction => With(Icons.Shield, Icons.Pillar),
        MeleeDamageReduction => With(Icons.Shield, Icons.Sword),
        RangedDamageReduction => With(Icons.Shield, Icons.Bow),
        RangedDamageReductionInWhirlwind => With(Icons.Shield, Icons.Whirl),
        CorruptedDamageReduction => With(Icons.Shield, Icons.Curse),
        DamageReductionPerSkullsCount => With(Icons.Shield, Icons.Skull),
        DamageReductionBasedOnHealthMissing => With(Icons.Shield, Icons.BrokenHeart),
        DamageReductionPhysical => With(Icons.Shield, Icons.Physical),
        DamageReductionFire => With(Icons.Shield, Icons.Fire),
        DamageReductionFreeze => With(Icons.Shield, Icons.Freeze),
        DamageReductionLightning => With(Icons.Shield, Icons.Lightning),
        DamageReductionPoison => With(Icons.Shield, Icons.Poison),
        DamageReductionDark => With(Icons.Shield, Icons.Dark),
        HolyShieldPercent or HolyShieldOnStart => Icons.HolyShield,
        HolyShieldSlowAttenuation => With(Icons.HolyShield, Icons.Hourglass),
        HealPotionToHolyShield => With(Icons.HolyShield, Icons.Potion),
        DamageReflect => Icons.Thorns,
        Dodge => Icons.Wind,
        MovementSpeed => Icons.Dash,
        DaggerMovementSpeed => With(Icons.Dash, Icons.Dagger),
        SpeedBoostAfterEnemyKilled => With(Icons.Dash, Icons.Skull),
        _ => null,
    };

    /// <summary>
    /// Some icons are shared across formats: Heal and Lifesteal both show a heart with a plus, but
    /// Heal is an amount and Lifesteal a percentage, so only the text and the number tell them
    /// apart.
    /// </summary>
    private static Look? Life(BonusType kind) => kind switch
    {
        HealthPercent => Icons.Heart,
        HealthIncrement => Amount(Icons.Heart),
        Heal => Amount(With(Icons.Heart, Icons.Plus)),
        Lifesteal or DrawHealingBandage => With(Icons.Heart, Icons.Plus),
        HealOnLevelUp => Amount(With(Icons.Heart, Icons.Experience)),
        LifestealOnMeleeKill => PowerUp(2003),
        HealPotion => Amount(Icons.Potion),
        HealPotionDropChanceFromDestructibles => With(Icons.Crate, Icons.Potion),
        PotionDurationIncrement => Amount(With(Icons.Potion, Icons.Clock)),
        SecondLife => Amount(Icons.Candle),
        ExtraReviveForSkulls => Amount(With(Icons.Heart, Icons.Skull)),
        _ => null,
    };

    /// <summary>What draws a power-up more often looks like that power-up.</summary>
    private static Look? Powers(BonusType kind) => kind switch
    {
        LivingFlame => Amount(Icons.Fire, places: 1),
        DrawLivingFlame => Icons.Fire,
        LightningStrike => Measure(Icons.Lightning),
        FrostBurn or DrawFrostBurn => With(Icons.Freeze, Icons.Fire),
        VenomFangs => Measure(Icons.Fangs),
        DrawVenomFangs => Icons.Fangs,
        Headshot => With(Icons.Skull, Icons.Target),
        PowerupsCountToHeadshot => new(With(Icons.Skull, Icons.Target), Places: 1),
        BerserkerRage or DrawBerserkerRage => Icons.Rage,
        HolyCondemn => Icons.Holy,
        DarkGrasp => Icons.Grasp,
        DarkGraspDurationIncrement => Amount(With(Icons.Grasp, Icons.Clock), places: 1),
        Whirldwind => Icons.Whirl,
        WhirlwindAddsRangedDamage => With(Icons.Whirl, Icons.Bow),
        DragonHelmetAbilityCast => Icons.DrakeVisor,
        OrbsFire => Amount(Icons.Orbs),
        DrawOrbs or DrawFireOrbs => Icons.Orbs,
        OrbsFrost => Amount(PowerUp(3008)),
        OrbsLightning => Amount(PowerUp(3010)),
        OrbsPoison => Amount(Tinted(Icons.Orbs, 85)),
        OrbsDark => Amount(Tinted(Icons.Orbs, 250)),
        OrbsHoly => Amount(With(Icons.Orbs, Icons.Holy, Pale)),
        OrbsSpeed => With(Icons.Orbs, Icons.Wind),
        OrbsDamagePercent => With(Icons.Orbs, Icons.Sword),
        MeteorFire or DrawMeteors or DrawMeteorFire => Icons.Meteor,
        MeteorFrost => PowerUp(3014),
        MeteorLightning or DrawMeteorLightning => PowerUp(3016),
        MeteorPoison => Tinted(Icons.Meteor, 75),
        MeteorDark => With(Icons.Meteor, Icons.Dark, new IconTint(270, 0, 0.2f)),
        MeteorHoly => With(Icons.Meteor, Icons.Holy, Pale),
        MeteorFollowTarget => With(Icons.Meteor, Icons.Target),
        MeteorFireOverride => With(Icons.Meteor, Icons.Fire),
        MeteorAllCollected => With(Icons.Meteor, Icons.Lantern),
        PowerUpOnStart => Amount(Icons.Altar),
        AltarResetCountIncrement or SurvivorAltarResetCountIncrement => Amount(With(Icons.Altar, Icons.Reroll)),
        ResetAltarForFreeOnEveryAdventure => With(Icons.Altar, Icons.Reroll),
        RouletteOnStart => Icons.Wheel,
        CurseBonus => Amount(Icons.Curse),
        _ => null,
    };

    /// <summary>
    /// CollectItemRadiusIncrement goes through Amount because it carries one decimal place, which
    /// Measure has no parameter for; its IsMeasure therefore stays false, unlike that of
    /// RangedAttackRadius.
    /// </summary>
    private static Look? Spoils(BonusType kind) => kind switch
    {
        GainGold or CoinDropValue => Icons.CoinStacks,
        CoinDropProbability => With(Icons.Coin, Icons.Clover),
        ConvertSkullsToCoins => Amount(With(Icons.Skull, Icons.Coin)),
        SkullDropValue => Icons.Skull,
        GainExp => Icons.Experience,
        ExpPerKill => Amount(Icons.Experience),
        SurvivorXPValue => Product(200),
        UpgHeroDropValue => Icons.SoulShard,
        InsigniaDropValue => Product(1002),
        DropChance => Icons.Clover,
        MagicFind => Amount(Icons.Clover),
        CollectItemRadiusIncrement => Amount(Icons.Magnet, places: 1),
        PlayWithoutAds => Icons.NoNotices,
        CommonChestSpawnChanceLerpBase or RareChestSpawnChanceLerpBase or EpicChestSpawnChanceLerpBase or ChestSpawnChancePercent => Icons.Chest,
        MagicChestTier => Amount(With(Icons.Chest, Icons.Sparkle)),
        MagicChest_CoinsByLevel => With(Icons.Chest, Icons.Coin),
        MagicChest_XPByLevel => With(Icons.Chest, Icons.Star),
        MagicChest_Gems => With(Icons.Chest, Icons.Gem),
        MagicChest_RandomInsigniaByLevel => With(Icons.Chest, Icons.Insignia),
        MagicChest_HeroSoulShardByLevel => With(Icons.Chest, Icons.SoulShard),
        MagicChest_RandomCraftMaterial => With(Icons.Chest, Icons.Ore),
        MagicChest_RandomHeroCard => With(Icons.Chest, Icons.Card),
        _ => null,
    };

    /// <summary>
    /// The last lookup, so null here leads to the look without an icon. Every arm is a share. The
    /// rarities of a material share one icon, and only their texts differ. Those keys follow the
    /// enum's exact spelling: Minning asks for minning, so renaming a member also moves its texts.
    /// </summary>
    private static Look? Trades(BonusType kind) => kind switch
    {
        CommonOreSpawnChanceLerpBase or RareOreSpawnChanceLerpBase or EpicOreSpawnChanceLerpBase or OreSpawnChancePercent => Icons.Ore,
        CommonWoodSpawnChanceLerpBase or RareWoodSpawnChanceLerpBase or EpicWoodSpawnChaceLerpBase or WoodSpawnChancePercent => Icons.Log,
        Skinning or SkinningChance or SkinningExtraPackChance => Icons.Hide,
        Engineering => Icons.Settings,
        Blacksmithing => Icons.Hammer,
        Alchemy => Icons.GreenPotion,
        Cooking => Icons.Kettle,
        Jewelcrafting => Icons.Ring,
        Minning => Icons.Pickaxe,
        Lumberjacking => Icons.Axe,
        Herbalism => Icons.Moss,
        Cartography => Icons.Quests,
        TreasureHunting => With(Icons.Chest, Icons.Clover),
        Lockpicking => Icons.Key,
        _ => null,
    };

    /// <summary>
    /// IsAmount is what clears IsPercentValue in Entry. Without places the number is marked as
    /// having no decimals.
    /// </summary>
    private static Look Amount(Sprite icon, int places = 0) => new(icon, places, IsAmount: true);

    /// <summary>
    /// Sets both flags, since IsMeasure alone would leave the number marked as a percentage as
    /// well.
    /// </summary>
    private static Look Measure(Sprite icon) => new(icon, IsAmount: true, IsMeasure: true);

    /// <summary>
    /// Matches empty positions, so Replace inserts an underscore and removes no letter. The first
    /// half splits before a capital that follows a small letter or digit; the second splits a run
    /// of capitals before its last one if a small letter follows. MagicChest_XPByLevel thus becomes
    /// magic_chest_xp_by_level, with XP kept whole.
    /// </summary>
    [GeneratedRegex("(?<=[a-z0-9])(?=[A-Z])|(?<=[A-Z])(?=[A-Z][a-z])")]
    private static partial Regex WordStart();

    /// <summary>
    /// A null Look means that a lookup does not know the kind; a Look with a null Icon is a final
    /// answer without a picture. The defaults describe a whole percentage.
    /// </summary>
    private sealed record Look(Sprite? Icon, int Places = 0, bool IsAmount = false, bool IsMeasure = false)
    {
        /// <summary>
        /// Lets the switches return a bare sprite. A null sprite becomes a null Look, not an empty
        /// one, so Entry goes on to the next lookup.
        /// </summary>
        public static implicit operator Look?(Sprite? icon) => icon is null ? null : new(icon);
    }
}
