/*
 * Chooses a picture for a bonus by asking six switches in turn, from Attack to Trades, until one
 * gives something other than null. Each switch answers null for kinds outside its theme, and that
 * null is what passes the question on; if all six do so, the caller gets null. No kind is named in
 * two switches, so the order of the chain does not affect the result now. The compiler rejects a
 * kind repeated within one switch, but not one repeated across two, where the earlier switch would
 * win.
 */
using Quendal.Abilities;
using static Quendal.Abilities.BonusType;
using static Quendal.Content.SheetIcons;

namespace Quendal.Content;

/// <summary>The icon of each kind of bonus. A family shares its main sign; a small one in the corner tells its members apart.</summary>
internal static class BonusIcons
{
    /// <summary>Null for a kind without an icon.</summary>
    public static Sprite? Of(BonusType kind) => Attack(kind) ?? Defence(kind) ?? Life(kind) ?? Powers(kind) ?? Spoils(kind) ?? Trades(kind);

    /// <summary>
    /// The first argument of With is the large ground and the second the small corner mark, so
    /// swapping them changes the family a picture belongs to. AttackSpeed puts Wind at 0.54 size
    /// around (47,47) over a Dagger at 0.94; AxeAttackSpeed keeps the mark and changes only the
    /// weapon. The projectile kinds borrow pictures by power-up number, so a bonus and its power-up
    /// stay alike when that picture is redrawn. Those numbers must follow any renumbering of the
    /// power-ups.
    /// </summary>
    private static Sprite? Attack(BonusType kind) => kind switch
    {
        DamagePercent or DamageIncrement => Icons.Sword,
        DamagePercentBasedOnCurrentSkullsCount => With(Icons.Sword, Icons.Skull),
        DamagePercentAfterRevive => With(Icons.Sword, Icons.Candle),
        StaffDamagePercent => Icons.Staff,
        AttackSpeed => With(Icons.Dagger, Icons.Wind),
        AxeAttackSpeed => With(Icons.Axe, Icons.Wind),
        CriticalHitChance or Powerup_CriticalHit or DrawCriticalHit => Icons.Target,
        CriticalHitDamage or Powerup_CriticalDamage or DrawCriticalDamage => With(Icons.Sword, Icons.Claws),
        ArmorIgnore => With(Icons.Plate, Icons.Claws),
        RangedAttackRadius => Icons.Bow,
        ChargingSpeed or CooldownReduction => Icons.Hourglass,
        DisplacementCharge => Icons.Charge,
        GraplingHookCharge => Icons.Hook,
        AttackBoostFire => Icons.Fire,
        AttackBoostFreeze => Icons.Freeze,
        AttackBoostLightning => Icons.Lightning,
        AttackBoostPoison => Icons.Poison,
        AttackBoostDark => Icons.Dark,
        AttackBoostHoly => Icons.Holy,
        FrontProjectilesCount => PowerUp(2000),
        BackProjectile => PowerUp(2001),
        SideProjectiles => PowerUp(2002),
        DiagonalProjectiles => PowerUp(2004),
        Bounce => PowerUp(2005),
        ProjectileTargets => PowerUp(2007),
        Ricochet => PowerUp(2008),
        BurstProjectiles => PowerUp(3002),
        _ => null,
    };

    /// <summary>
    /// Here the shield is the ground and the mark says what the protection is against or depends
    /// on: DamageReductionFire is a shield with a small flame, while AttackBoostFire in Attack is
    /// the bare flame. General DamageReduction shows Plate instead, which keeps it apart from
    /// ArmorIncrement and ArmorPercent. Kinds about movement are answered here too, with Dash as
    /// their ground, so a new speed bonus has its relatives in this switch.
    /// </summary>
    private static Sprite? Defence(BonusType kind) => kind switch
    {
        ArmorIncrement or ArmorPercent => Icons.Shield,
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
    /// Heal, Lifesteal and the two healing bandage kinds share one picture and cannot be told apart
    /// by icon alone. LifestealOnMeleeKill goes with Powerup_HealingOil instead and takes the
    /// picture of power-up 2003. A potion is the ground where the bonus changes the potion itself,
    /// as in PotionDurationIncrement, and the mark where it comes out of something, as from the
    /// crate. The candle of SecondLife returns as the corner mark of DamagePercentAfterRevive in
    /// Attack.
    /// </summary>
    private static Sprite? Life(BonusType kind) => kind switch
    {
        HealthPercent or HealthIncrement => Icons.Heart,
        Heal or Lifesteal or Powerup_HealingBandage or DrawHealingBandage => With(Icons.Heart, Icons.Plus),
        HealOnLevelUp => With(Icons.Heart, Icons.Experience),
        LifestealOnMeleeKill or Powerup_HealingOil => PowerUp(2003),
        HealPotion => Icons.Potion,
        HealPotionDropChanceFromDestructibles => With(Icons.Crate, Icons.Potion),
        PotionDurationIncrement => With(Icons.Potion, Icons.Clock),
        SecondLife => Icons.Candle,
        ExtraReviveForSkulls => With(Icons.Heart, Icons.Skull),
        _ => null,
    };

    /// <summary>What switches a power-up on, or draws it more often, looks like that power-up.</summary>
    private static Sprite? Powers(BonusType kind) => kind switch
    {
        LivingFlame or Powerup_LivingFlame or DrawLivingFlame => Icons.Fire,
        LightningStrike or Powerup_LightningStrikes => Icons.Lightning,
        FrostBurn or DrawFrostBurn => With(Icons.Freeze, Icons.Fire),
        VenomFangs or DrawVenomFangs => Icons.Fangs,
        Headshot or Powerup_Headshot or PowerupsCountToHeadshot => With(Icons.Skull, Icons.Target),
        BerserkerRage or Powerup_BerserkerRage or DrawBerserkerRage => Icons.Rage,
        HolyCondemn or Powerup_HolyCondemn => Icons.Holy,
        DarkGrasp or Powerup_DarkGrasp => Icons.Grasp,
        DarkGraspDurationIncrement => With(Icons.Grasp, Icons.Clock),
        Whirldwind => Icons.Whirl,
        WhirlwindAddsRangedDamage => With(Icons.Whirl, Icons.Bow),
        DragonHelmetAbilityCast => Icons.DrakeVisor,
        OrbsFire or Powerup_OrbsFire or DrawOrbs or DrawFireOrbs => Icons.Orbs,
        OrbsFrost => PowerUp(3008),
        OrbsLightning => PowerUp(3010),
        OrbsPoison => Tinted(Icons.Orbs, 85),
        OrbsDark => Tinted(Icons.Orbs, 250),
        OrbsHoly => With(Icons.Orbs, Icons.Holy, Pale),
        OrbsSpeed => With(Icons.Orbs, Icons.Wind),
        OrbsDamagePercent => With(Icons.Orbs, Icons.Sword),
        MeteorFire or Powerup_MeteorFire or DrawMeteors or DrawMeteorFire => Icons.Meteor,
        MeteorFrost => PowerUp(3014),
        MeteorLightning or Powerup_MeteorLightning or DrawMeteorLightning => PowerUp(3016),
        MeteorPoison => Tinted(Icons.Meteor, 75),
        MeteorDark => With(Icons.Meteor, Icons.Dark, new IconTint(270, 0, 0.2f)),
        MeteorHoly => With(Icons.Meteor, Icons.Holy, Pale),
        MeteorFollowTarget => With(Icons.Meteor, Icons.Target),
        MeteorFireOverride => With(Icons.Meteor, Icons.Fire),
        MeteorAllCollected => With(Icons.Meteor, Icons.Lantern),
        Powerup_DrawMeteorFire => PowerUp(3021),
        PowerUpOnStart => Icons.Altar,
        AltarResetCountIncrement or SurvivorAltarResetCountIncrement or ResetAltarForFreeOnEveryAdventure => With(Icons.Altar, Icons.Reroll),
        RouletteOnStart => Icons.Wheel,
        CurseBonus => Icons.Curse,
        _ => null,
    };

    /// <summary>
    /// Clover stands for chance: alone for DropChance and MagicFind, and as a mark on the coin for
    /// CoinDropProbability, while CoinDropValue shows stacks of coins. The four chest chance kinds
    /// share the bare chest, so their grade has to be told by text. The MagicChest kinds add a mark
    /// for the contents, or Sparkle for the tier. Product takes a product number, so 200 and 1002
    /// must stay in step with the product pictures.
    /// </summary>
    private static Sprite? Spoils(BonusType kind) => kind switch
    {
        GainGold or CoinDropValue => Icons.CoinStacks,
        CoinDropProbability => With(Icons.Coin, Icons.Clover),
        ConvertSkullsToCoins => With(Icons.Skull, Icons.Coin),
        SkullDropValue => Icons.Skull,
        GainExp or ExpPerKill => Icons.Experience,
        SurvivorXPValue => Product(200),
        UpgHeroDropValue => Icons.SoulShard,
        InsigniaDropValue => Product(1002),
        DropChance or MagicFind => Icons.Clover,
        CollectItemRadiusIncrement => Icons.Magnet,
        PlayWithoutAds => Icons.NoAdverts,
        CommonChestSpawnChanceLerpBase or RareChestSpawnChanceLerpBase or EpicChestSpawnChanceLerpBase or ChestSpawnChancePercent => Icons.Chest,
        MagicChestTier => With(Icons.Chest, Icons.Sparkle),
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
    /// Asked last, so its null is the final answer of Of, and a kind added to BonusType without an
    /// arm in any switch ends here. Ore and wood chances show the material without its grade. Odd
    /// spellings such as Minning and EpicWoodSpawnChaceLerpBase are the enum's own member names and
    /// compile only in that form.
    /// </summary>
    private static Sprite? Trades(BonusType kind) => kind switch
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
    /// Shared by OrbsHoly and MeteorHoly so that both grounds get the same tint. With applies it to
    /// the ground only, so the Holy mark keeps its own colours.
    /// </summary>
    private static IconTint Pale => new(30, 0.5f, -0.4f);
}
