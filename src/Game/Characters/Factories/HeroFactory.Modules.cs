/*
 * Fills the hero's modules from his level's row, his equipment and, if there is one, the saved
 * run. SetUp is the way in: it writes the values of a fresh hero first and lays those of the run
 * over them. Much of what was saved goes into startup properties beside the live values. During
 * play, changes of health, armour and holy shield go back to the adventure service through
 * commands that are handed over here. Modules that are missing are passed over, except for the
 * three weapons, which must be there.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Characters;

internal sealed partial class HeroFactory
{
    /// <summary>Charging takes that many ranged attacks.</summary>
    private const float ChargingTimeMultiplier = 1.5f;

    /// <summary>
    /// Replaces the 0 that Arm writes, for the plain ranged weapon only; the charged one keeps 0.
    /// </summary>
    private const float MinRangedAttackRange = 1.5f;

    /// <summary>What a potion gives back at least, a share of the health that his level brings: it has to be felt by whoever has grown, too.</summary>
    internal static float Draught(HeroLevelData row) => MathF.Round(0.15f * row.Health);

    /// <summary>
    /// A layer without equipment gives null, and the hero then fights with the values of his row.
    /// </summary>
    private void SetUp(ModulesController modules, HeroData hero, HeroLevelData row, Dictionary<EquipLayer, EquipItem> equipment)
    {
        modules.GetModule<MovementModule>()?.MovementSpeed = row.MovementSpeed;
        // The same speed as the movement module's: whoever changes one must change both.
        modules.GetModule<GraceModule>()?.Pace = row.MovementSpeed;
        SetHealth(modules, row);
        if (modules.GetModule<ArmorModule>() is { } armor)
            ContinueLayer(armor, adventureService.Data?.Armor, adventureService.UpdateArmor);
        if (modules.GetModule<HolyShieldModule>() is { } holyShield)
            ContinueLayer(holyShield, adventureService.Data?.HolyShield, adventureService.UpdateHolyShield);
        SetWeapons(modules, hero, row, equipment.GetValueOrDefault(EquipLayer.MeleeWeapon), equipment.GetValueOrDefault(EquipLayer.RangedWeapon));
        // The speed is added as a bonus and not worked into the weapons' attack time. The charging
        // time has to reckon with it by itself, in SetWeapons.
        modules.GetModule<BonusesModule>()?.AddMod("HeroPace", BonusType.AttackSpeed, row.AttackSpeed);
        // With 120 health a potion gives back at least 18.
        modules.GetModule<BonusesModule>()?.AddMod("HeroDraught", BonusType.HealPotion, Draught(row));
        modules.GetModule<PlayerAbilitiesModule>()?.SetAbilities(hero.Abilities, 0);
        modules.GetModule<DodgingModule>()?.SetDodgeProbability(row.DodgeProbability);
        if (modules.GetModule<InjuryReductionModule>() is { } reduction)
        {
            (reduction.BaseReductionPhysical, reduction.BaseReductionFire) = (row.DamageReductionPhysical, row.DamageReductionFire);
            (reduction.BaseReductionFreeze, reduction.BaseReductionLightning) = (row.DamageReductionFreeze, row.DamageReductionLightning);
            (reduction.BaseReductionPoison, reduction.BaseReductionDark) = (row.DamageReductionPoison, row.DamageReductionDark);
        }

        ContinueRun(modules, adventureService.Data);
        if (adventureService.IsContinued)
            modules.GetModule<SparksModule>()?.LightAll(); // the save does not tell how many there were: nobody loses any by a break
        // Measured by the row's range, whichever bow he carries.
        modules.GetModule<BaseEnemyModule>()?.DetectionRange = BaseEnemyModule.SightFor(row.RangedAttackRange);
    }

    /// <summary>
    /// Full health comes first, and a saved value replaces it. Maximum before value, as the trait
    /// clamps.
    /// </summary>
    private void SetHealth(ModulesController modules, HeroLevelData row)
    {
        if (modules.GetModule<AttributesModule>() is { } attributes)
        {
            (attributes.Hits.MaxValue, attributes.Hits.Value) = (row.Health, row.Health);
            if (adventureService.Data is { } run)
            {
                attributes.HitsChangedCommand = adventureService.UpdateHealth;
                attributes.Cracks = CrackedHealth.Of(run);
                // A negative number means that none was saved, and he stays at full health; 0 is a
                // saved value. If more was saved than the row's maximum, the live value is cut
                // down to it, while the startup value keeps the whole number.
                if (run.Health >= 0)
                    (attributes.Hits.Value, attributes.HitsOnStartup) = (run.Health, run.Health);
            }

            // Added after the values are written, so that neither filling nor restoring counts as
            // a change for analytics.
            attributes.Hits.OnValueChanged += HandleHealthChanged;
            attributes.IgnoreHealthChangesForAnalyticsChanged = ignored => _ignoreHealthChangesForAnalytics = ignored;
        }

        // Hits are counted even for a hero without the attributes module.
        modules.GetModule<HitableModule>()?.OnHit += CountHit;
    }

    private void HandleHealthChanged(Trait health, TraitValueChangeEventArgs change)
    {
        // The flag belongs to the factory and is switched by the attributes module through the
        // callback set in SetHealth.
        if (!_ignoreHealthChangesForAnalytics)
            AnalyticsOnPlayerHPChanged?.Invoke(change.Points);
    }

    /// <summary>
    /// Asks for the run at each hit, so it counts for the one that is current then, and not at all
    /// without one.
    /// </summary>
    private void CountHit(Hit hit)
    {
        if (adventureService.Data is { } run)
            run.CountOfHits++;
    }

    /// <summary>Gives the layer its saved value. It stays empty until play begins and it computes its maximum.</summary>
    private void ContinueLayer(HitsLayerModule layer, float? saved, Action<float> note)
    {
        (layer.Hits.MaxValue, layer.Hits.Value) = (0, 0);
        // Null, as when there is no run: the layer is emptied, but gets no command and so reports
        // to nobody.
        if (saved is null)
            return;
        layer.HitsChangedCommand = note;
        // As with health, a negative number means nothing saved, and 0 is kept.
        if (saved >= 0)
            layer.HitsOnStartup = saved;
    }

    /// <summary>
    /// Melee, ranged and charged weapon are needed without exception: a template lacking one of
    /// them fails here. The bow serves both the ranged and the charged weapon, with a projectile
    /// for each.
    /// </summary>
    private static void SetWeapons(ModulesController modules, HeroData hero, HeroLevelData row, EquipItem? blade, EquipItem? bow)
    {
        var melee = modules.GetModule<MeleeWeaponCombatModule>()!;
        Arm(melee, blade, row.MeleeDamage, row.MeleeAttackTime, row.MeleeAttackRange, row);
        (melee as PlayerMeleeWeaponCombatModule)?.Kind = hero.Blade;

        var ranged = modules.GetModule<PlayerRangedWeaponCombatModule>()!;
        Arm(ranged, bow, row.RangedDamage, row.RangedAttackTime, row.RangedAttackRange, row);
        // Must come after Arm, which sets it to 0.
        ranged.MinAttackRange = MinRangedAttackRange;
        // Load tells whether there was a projectile, so a bow whose number is not found cannot
        // shoot.
        ranged.CanCreateProjectile = Load(ranged, bow is null ? hero.Projectile : Find(bow.Data.GetLevelData(bow.Level).ProjectileID));

        var charged = modules.GetModule<PlayerChargeRangedWeaponCombatModule>()!;
        Arm(charged, bow, row.RangedDamage, row.RangedAttackTime, row.RangedAttackRange, row);
        Load(charged, bow is null ? hero.Projectile : Find(bow.Data.GetLevelData(bow.Level).ChargeProjectileID));
        charged.Kind = hero.ChargedShot;
        charged.CanCreateProjectile = hero.Projectile is not null;
        // Needs the attack time that Arm has just written, which is the bow's if he has one. If
        // 0.8 is left after hastening, charging takes 1.2.
        modules.GetModule<ChargeAttackModule>()?.ChargingTime = WeaponCombatModule.Hasten(charged.AttackTime, row.AttackSpeed) * ChargingTimeMultiplier;
    }

    /// <summary>A weapon adds the hero's own strength to its damage and strikes at its own pace.</summary>
    private static void Arm(WeaponCombatModule module, EquipItem? weapon, float damage, float attackTime, float attackRange, HeroLevelData row)
    {
        // Own damage of 10 and a weapon of 20 with a rarity factor of 1.5 make 40: rarity raises
        // only the weapon's part. Range and critical chance stay the hero's. Without a weapon the
        // module's type is left as it is.
        if (weapon is not null)
        {
            var level = weapon.Data.GetLevelData(weapon.Level);
            damage += level.Damage * weapon.Rarity.MultiplicationValue();
            (attackTime, module.WeaponType) = (level.AttackTime, weapon.WeaponType);
        }

        (module.DamageMin, module.DamageMax, module.AttackTime) = (damage, damage, attackTime);
        (module.MinAttackRange, module.AttackRange, module.BaseCriticalHitProbability) = (0, attackRange, row.CriticalHitProbability);
    }

    /// <summary>Without a projectile the template's values stay.</summary>
    private static bool Load(RangedWeaponCombatModule weapon, ProjectileData? projectile)
    {
        if (projectile is null)
            return false;
        weapon.Load(projectile);
        return true;
    }

    /// <summary>
    /// Null if the database is missing or does not know the number; Load then returns false.
    /// </summary>
    private static ProjectileData? Find(int projectileID) =>
        Workflow.Instance.DIContainer.Get<GameDesignDatabase>()?.Projectiles.GetValueOrDefault(projectileID);

    /// <summary>
    /// The run may be null. Power-ups and curses are then set to their beginnings, while inventory,
    /// level and revivals are left untouched.
    /// </summary>
    private static void ContinueRun(ModulesController modules, AdventureData? run)
    {
        if (modules.GetModule<PowerUpModule>() is { } powerUps)
        {
            (powerUps.StartupPowerups, powerUps.RerollUseCount) = (run?.PowerUps, run?.PowerUpsRerollUseCount ?? 0);
            // A continued run keeps its seed; without one a new seed is made.
            powerUps.Seed = run?.AltarGeneratorSeed ?? AdventureData.GenerateSeed();
        }

        if (run is not null)
            modules.GetModule<DungeonInventory>()?.Put(run.Inventory, ignoreAnalytics: true);
        if (run is not null && modules.GetModule<PlayerLevelUpModule>() is { } levels)
            (levels.XPOnStartup, levels.LevelOnStartup) = (run.Experiences, run.Level);
        if (run is not null && modules.GetModule<ReviveModule>() is { } revive)
            (revive.RevivedByAdOrGems, revive.RevivedBySecondLife, revive.RevivedBySkulls) = (run.ReviveUsed, run.SecondLifeUsed, run.ExtraReviveForSkullsUsed);
        // Ends the method, so steps for other modules belong above this line.
        if (modules.GetModule<CurseModule>() is not { } curses)
            return;
        // Zeros and null are written on purpose of a fresh start: each value here has a fallback
        // for a missing run.
        curses.OpenedCurseSlotsOnStartup = run?.OpenedCurseSlots ?? 0;
        (curses.Corruption.Value, curses.CorruptionOnStartup) = (run?.Corruption ?? 0, run?.Corruption ?? 0);
        curses.RerollUseCount = run?.CleanseRerollUseCount ?? 0;
        curses.StartupCurses = run?.Curses;
        (curses.MaxCountOfCurses, curses.MaxValueOfCorruption) = (run?.MaxCountOfCurses ?? 0, run?.MaxValueOfCorruption ?? 0);
        curses.CountOfCleanseUsed = run?.CountOfCleanseUsed ?? 0;
    }
}
