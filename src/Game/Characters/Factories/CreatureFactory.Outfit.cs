/*
 * Writes the design values of one creature into whichever modules its template carries. The
 * factory adds an elite's deed or a bearer's role, seeds the dice, builds an outfit, calls PutOn
 * and only then initialises the character. PutOn looks each module up and passes over those that
 * are missing; larger ones go to a Set method of their own. What belongs to the kind comes from
 * the creature data, what grows with the level from its row, and difficulty, quality and deed
 * switch single features on or off. Health is drawn from the shared dice before coins, so moving a
 * step can change what a seed gives.
 */
using System.Diagnostics.CodeAnalysis;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Characters;

internal sealed partial class CreatureFactory
{
    /// <summary>Writes the design values into the modules of one creature. The order of the steps fixes the order of the random draws.</summary>
    private sealed class Outfit(EnemyCharacter character, CreatureData creature, int level, GameDifficulty difficulty, int seed)
    {
        /// <summary>On Easy they come on together, and part only around their enemy.</summary>
        private const float FarthestOnEasy = 3;

        /// <summary>Degrees between two who come on side by side. On Easy one shot strikes most of a row.</summary>
        private const float Shoulder = 16, ShoulderOnEasy = 6;

        /// <summary>Metres at which whoever throws strikes by hand instead.</summary>
        private const float ArmsLength = 1.5f;

        /// <summary>With this leap whoever strikes at arm's length answers a hero who keeps away, if he leads a room.</summary>
        private const int Answer = 85;

        /// <summary>Metres that others leave elites and bearers, against those that they leave each other.</summary>
        private const float Presence = 1.4f;

        /// <summary>
        /// Names under which the bonuses are added, by their place after shuffling and not by their
        /// column in the row. There is one for each of the row's three bonuses, so the index cannot
        /// run past the end.
        /// </summary>
        private static readonly string[] Granted = ["Creature_Bonus0", "Creature_Bonus1", "Creature_Bonus2"];

        /// <summary>
        /// Read once, so that all steps work with the same level.
        /// </summary>
        private readonly CreatureLevelData _row = creature.GetLevelData(level);

        /// <summary>
        /// Counts only for the role module that fits the creature's quality; see SetRole.
        /// </summary>
        public bool QualityDrop { get; init; }
        /// <summary>
        /// Chooses between the standing and the moving behaviour tree, nothing else.
        /// </summary>
        public bool StayOnPosition { get; init; }
        /// <summary>
        /// The factory sets it for bosses, unless its caller wants no loot decorator.
        /// </summary>
        public bool LeavesChest { get; init; }
        /// <summary>
        /// Read only if a chest is left; may be null.
        /// </summary>
        public Template? ChestEffect { get; init; }

        /// <summary>
        /// To be called once for a character: health and armour get handlers here, and a second
        /// call would report each change twice. The deed and the shield bearer's module must have
        /// been added before, since the steps look them up in the controller.
        /// </summary>
        public void PutOn()
        {
            // Seed 5 gives remainder 0 and a pace of 0.96, seed 7 gives 1, seed 9 gives 1.04. The
            // cast to uint keeps a negative seed from giving a negative remainder and so a pace
            // below 0.96.
            if (Has(out MovementModule? movement))
                movement.MovementSpeed = _row.MovementSpeed * Pace;
            if (Has(out AttributesModule? attributes))
                SetHealth(attributes);
            if (Has(out MeleeWeaponCombatModule? blade))
                SetBlade(blade);
            if (Has(out RangedWeaponCombatModule? bow))
                SetShots(bow);
            if (Has(out ArmorModule? armor))
                SetArmor(armor);
            if (Has(out EnemyBehaviourTreeModule? trees))
                trees.SetTree(ChooseTree());
            if (Has(out BaseEnemyModule? eyes))
                eyes.DetectionRange = creature.AggressionRange;
            if (Has(out LootModule? loot))
                SetLoot(loot);
            if (Has(out SkinableModule? skin))
                (skin.Seed, skin.SkinningProductPackID) = (seed, _row.SkinningProductPackID);
            if (Has(out ShieldModule? shield))
                SetShield(shield);

            // whoever has a mirror is struck with the blade: he does not send that back, too
            if (Has(out RebuffModule? rebuff))
                (rebuff.IsArmed, rebuff.LearnsTaps) = (creature.Rebuffs && Deed is not ShotsTurnedBack && difficulty > GameDifficulty.Easy,
                    character.Quality == CreatureQuality.Elite && difficulty > GameDifficulty.Easy);
            // Bearers and minions stand below Elite in the enum, so they may brace as common ones
            // do.
            if (Has(out BraceModule? brace))
                brace.IsWise = creature.Braces && difficulty > GameDifficulty.Easy && character.Quality < CreatureQuality.Elite;
            if (Has(out EnemyFleeModule? flee))
                flee.FleeDistance = creature.FleeDistance;
            if (Has(out HPBarModule? bar))
                (bar.CreatureQuality, bar.Title, bar.Deed) = (character.Quality, creature.Name, Deed);
            if (Has(out FlankModule? flank))
                SetFlank(flank);
            if (Has(out FormationModule? others))
                others.Formation = creature.Formation;
            if (Has(out PatrolModule? patrol))
                SetPatrol(patrol);
            if (Has(out BreakupCreatureModule? breakup))
                SetBreakup(breakup);
            // The purse gets the range itself, while SetLoot has drawn one number from the same
            // range.
            if (Has(out TreasureGoblinModule? purse))
                (purse.CoinsMin, purse.CoinsMax) = (_row.CoinsMin, _row.CoinsMax);
            // Entries of the list may be null. A boss's medium ability is handed over in one place
            // only: on Medium it is the news and missing from the list, on Hard it is in the list
            // and the hard ability is the news. Other creatures have it in the list from Medium
            // upwards, and no news.
            if (Has(out CreatureAbilitiesModule? abilities))
                abilities.SetAbilities(
                    [Learned, MayLead ? Find(Answer) : null, IsHard || !creature.Boss ? Later : null, .. creature.Abilities], creature.KeptBack, level, News,
                    creature.TurnAbility, creature.TouchAbility);
            if (Has(out BonusesModule? bonuses))
                GrantDifficultyBonuses(bonuses);
            // A template may carry both role modules. Both are filled, and the quality decides
            // which of them applies.
            if (Has(out MinionModule? minion))
                SetRole(minion, CreatureQuality.Minion);
            if (Has(out EliteModule? elite))
                SetRole(elite, CreatureQuality.Elite);
            // Added even when there is no such module to ask; the percentage is then 0.
            bonuses?.AddMod(
                "AddaptiveDifficulty_HealhPercent", BonusType.HealthPercent,
                Workflow.Instance.DIContainer.Get<AddaptiveDifficultyModule>()?.EnemyHealthPercent ?? 0);
        }

        /// <summary>Each has its own, a few percent apart: who sets out abreast does not arrive as one.</summary>
        private float Pace => creature.Boss ? 1 : 1 + 0.02f * ((uint)seed % 5 - 2f);

        /// <summary>
        /// Looked up anew at each use. It is null for a creature without a deed, and the type tests
        /// on it are then false.
        /// </summary>
        private EliteDeed? Deed => character.Controller.GetModule<EliteDeed>();

        /// <summary>Unless all of its kind can do that.</summary>
        private AbilityData? Learned =>
            Deed is { AbilityID: > 0 and var id } && !creature.Abilities.Exists(known => known?.ID == id) ? Find(id) : null;

        /// <summary>
        /// A boss fails the first test, since its quality is Boss and not Elite.
        /// </summary>
        private bool MayLead => character.Quality == CreatureQuality.Elite && creature is { KeepsAway: false, Flying: false };

        /// <summary>
        /// Any difficulty above Hard counts as hard, too.
        /// </summary>
        private bool IsHard => difficulty >= GameDifficulty.Hard;

        private AbilityData? Later => difficulty > GameDifficulty.Easy ? creature.MediumAbility : null;

        /// <summary>What a boss shows to whoever has won on the difficulty below.</summary>
        private AbilityData? News =>
            !creature.Boss ? null : IsHard ? creature.HardAbility : difficulty == GameDifficulty.Medium ? creature.MediumAbility : null;

        /// <summary>
        /// Null if the database is not registered or does not know the number.
        /// </summary>
        private static AbilityData? Find(int ability) => Workflow.Instance.DIContainer.Get<GameDesignDatabase>()?.Abilities.GetValueOrDefault(ability);

        /// <summary>Templates leave out modules that a creature does not need.</summary>
        private bool Has<T>([NotNullWhen(true)] out T? module) where T : BaseModule => (module = character.Controller.GetModule<T>()) is not null;

        /// <summary>
        /// Draws the health, fills it up and passes later changes on to the factory's static event.
        /// </summary>
        private void SetHealth(AttributesModule attributes)
        {
            // The maximum has to be written first: a clamping trait cuts its value down to the
            // maximum, so a value written before it would end at 0.
            attributes.Hits.MaxValue = Dice.Rules.Float(_row.HealthMin, _row.HealthMax);
            attributes.Hits.Value = attributes.Hits.MaxValue;
            // Shared by the two lambdas below: the first switches it, the second asks it at each
            // change. It starts as true, so changes are reported until the module asks for
            // silence.
            var isSetUp = true;
            attributes.IgnoreHealthChangesForAnalyticsChanged = ignored => isSetUp = !ignored;
            // Added after the value was filled, so that the filling itself is not reported as a
            // change.
            attributes.Hits.OnValueChanged += (_, change) =>
            {
                // Points are signed and whole: a fall from 40 to 27.4 is reported as -13.
                if (isSetUp)
                    OnEnemyHPChanged?.Invoke(change.Points);
            };
        }

        /// <summary>
        /// Armour has no switch for silence as health has: each change of its value is reported.
        /// </summary>
        private void SetArmor(ArmorModule armor)
        {
            armor.BaseArmorIncrement = _row.Armor;
            armor.Hits.OnValueChanged += (_, change) => OnEnemyArmorChanged?.Invoke(change.Points);
        }

        /// <summary>
        /// What blade and bow have in common. SetBlade and SetShots call it first, because they
        /// then overwrite or add to what it wrote.
        /// </summary>
        private void SetWeapon(WeaponCombatModule weapon)
        {
            (weapon.DamageMin, weapon.DamageMax) = (_row.DamageMin, _row.DamageMax);
            weapon.Corruption = _row.Corruption;
            // An interval of 2 on a map with a rest of 1.5 becomes 3. Without map data the factor
            // is 1 and the row's interval stays.
            weapon.AttackTime = _row.AttackInterval * (Workflow.Instance.DIContainer.Get<MapDataModule>()?.RestBetweenBlows ?? 1);
            weapon.AttackRange = _row.AttackRange;
            (weapon.Knockback, weapon.KnockbackDistance, weapon.KnockbackDuration) =
                (creature.Knockback, creature.KnockbackDistance, creature.KnockbackDuration);
            (weapon.Channelling, weapon.ChannellingTime, weapon.ChannellingOffset) =
                (creature.Channelling, creature.ChannellingTime, creature.ChannellingOffset);
            weapon.TargetingTime = creature.TargetingTime;
            weapon.DamageType = creature.DamageType;
            (weapon.DotDamage, weapon.DotCount) = (_row.DotDamage, _row.DotTickCount);
            (weapon.SlowdownRatio, weapon.SlowdownDuration) = (_row.SlowdownRatio, _row.SlowdownDuration);
            weapon.IgnoreLOS = creature.IgnoreLOS;
        }

        /// <summary>Whoever throws where a line has shown it strikes by hand those who stand upon the line's beginning. Bosses have room for theirs.</summary>
        private void SetBlade(MeleeWeaponCombatModule weapon)
        {
            SetWeapon(weapon);
            // The row's range belongs to the bow of those who keep away. Their blade gets 1.5 if
            // they channel and are no bosses, otherwise 0, and in both cases strikes without
            // targeting time. This must follow SetWeapon, which writes the row's range.
            if (creature.KeepsAway)
                (weapon.AttackRange, weapon.TargetingTime) = (creature is { Boss: false, Channelling: true } ? ArmsLength : 0, 0);
        }

        private void SetShots(RangedWeaponCombatModule weapon)
        {
            SetWeapon(weapon);
            if (creature.Projectile is { } projectile)
            {
                weapon.Load(projectile);
                (weapon.DamageOnHit, weapon.HitEffectID) = (projectile.DamageOnHit, projectile.HitEffectID);
                // Only a projectile with an area gets this data. The share of damage is passed as
                // a function, so it is read from the projectile when asked for and not fixed here.
                if (projectile.AOE)
                    weapon.AOEData = new AOEData
                    {
                        EffectID = projectile.AOEEffectID,
                        Range = projectile.AOERange,
                        ChannellingTime = projectile.AOEChannellingTime,
                        GetDamageCoeff = () => projectile.AOEDamageCoeficient,
                    };
            }

            // Without a projectile the weapon still has its damage and range, but may not shoot.
            weapon.CanCreateProjectile = creature.Projectile is not null;
            // Number, spread and bursts of the shots belong to the creature, so two kinds can
            // share a projectile and shoot it differently.
            weapon.ProjectileCount = creature.ProjectileCount;
            weapon.ProjectileTargetOffset = creature.ProjectileTargetOffset;
            weapon.ProjectileAngle = creature.ProjectileAngle;
            weapon.ProjectileAngleOffset = creature.ProjectileAngleOffset;
            weapon.ProjectileRandomAngleOffset = creature.ProjectileRandomAngleOffset;
            weapon.ProjectileBurstCount = creature.ProjectileBurstCount;
            weapon.ProjectileBurstInterval = creature.ProjectileBurstInterval;
            weapon.ProjectileHitsToDestroy = creature.ProjectileHitsToDestroy;
            weapon.ProjectileBounces = creature.ProjectileBounces;
            weapon.ProjectileNotAiming = creature.ProjectileNotAiming;
        }

        /// <summary>
        /// Whether it keeps away decides between ranged and melee, whether it stays decides on the
        /// standing form. The last arm is left for those who do neither.
        /// </summary>
        private BehaviourTreeType ChooseTree() => (creature.KeepsAway, StayOnPosition) switch
        {
            (true, true) => BehaviourTreeType.RangedStand,
            (true, false) => BehaviourTreeType.Ranged,
            (false, true) => BehaviourTreeType.MeleeStand,
            _ => BehaviourTreeType.Melee,
        };

        private void SetLoot(LootModule loot)
        {
            // Drawn from the dice after health: another draw put between them would change the
            // coins that a seed gives.
            loot.Coins = Dice.Rules.Int(_row.CoinsMin, _row.CoinsMax);
            (loot.Skulls, loot.Exp, loot.LootProductPackID, loot.Seed) = (_row.Skulls, _row.Exp, _row.LootProductPackID, seed);
            if (!LeavesChest)
                return;
            // The chest is added to the creature's own object. It knows the loot as its source,
            // and the loot knows it as its decorator, so both links are needed.
            var chest = character.Object.Add<LootModuleBossDecorator>();
            (chest.Source, chest.Effect) = (loot, ChestEffect);
            loot.LootDecorator = chest;
        }

        /// <summary>
        /// Whoever turns shots back may block even if his kind has no shield. A row with 0 shield
        /// points makes the shield indestructible, not broken.
        /// </summary>
        private void SetShield(ShieldModule shield)
        {
            (shield.UseBlock, shield.IsDestructible, shield.MaxHP) = (creature.Shield || Deed is ShotsTurnedBack, _row.ShieldHP > 0, _row.ShieldHP);
            // Has to follow the general values, which it replaces: a bearer's shield has a single
            // point and yields to a charged shot, whatever the row says.
            if (character.Controller.GetModule<ShieldBearer>() is not null)
                (shield.UseBlock, shield.IsDestructible, shield.YieldsToCharge, shield.MaxHP) = (true, true, true, 1);
            if (!creature.Shield || _row.ShieldHP <= 0)
                shield.Deactivate();
        }

        /// <summary>Of those who part from afar, every second one cuts his enemy off, and takes another way where it is narrow and others are on it.</summary>
        private void SetFlank(FlankModule flank)
        {
            // A range of 6 becomes 3 on Easy; one of 2 stays 2.
            flank.Range = difficulty > GameDifficulty.Easy ? creature.FlankingRange : Math.Min(creature.FlankingRange, FarthestOnEasy);
            flank.Shoulder = difficulty > GameDifficulty.Easy ? Shoulder : ShoulderOnEasy;
            // On Easy the range is never above 3, so nobody cuts off there.
            flank.CutsOff = flank.Range > FarthestOnEasy && seed % 2 == 0;
            flank.FearsShots = difficulty > GameDifficulty.Easy && flank.Range > 0 && character.Quality < CreatureQuality.Elite;
            // The flank module is complete by now; the rest is for those with a ground agent.
            if (character.Object.Get<GroundAgent>() is not { } feet)
                return;
            // Asks for the designed range and not the capped one, so this holds on Easy, too.
            feet.AvoidsQueues = creature.FlankingRange > FarthestOnEasy && seed % 2 == 0;
            feet.Flies = creature.Flying && character.Quality < CreatureQuality.Elite;
            // Bosses get 1 like common creatures.
            feet.Presence = character.Quality is CreatureQuality.Elite or CreatureQuality.Bearer ? Presence : 1;
        }

        private void SetPatrol(PatrolModule patrol)
        {
            (patrol.PatrollingIsAvailable, patrol.PatrollAfterAttack) = (creature.Patrolling, creature.PatrolAfterAttack);
            (patrol.PatrolPointMinDistance, patrol.PatrolPointMaxDistance) = (creature.PatrolRangeMin, creature.PatrolRangeMax);
            (patrol.PatrolPointMinWaitTime, patrol.PatrolPointMaxWaitTime) = (creature.PatrolStandMin, creature.PatrolStandMax);
        }

        private void SetBreakup(BreakupCreatureModule breakup)
        {
            (breakup.BreakupCreature, breakup.BreakupCreatureLevel, breakup.BreakupCreatureCount) =
                (_row.BreakupCreature, _row.BreakupCreatureLevel, _row.BreakupCreatureCount);
            // The pieces get a seed of their own instead of the creature's.
            breakup.Seed = AdventureData.GenerateSeed();
        }

        /// <summary>Grants random bonuses of the row, as many as the difficulty's number.</summary>
        private void GrantDifficultyBonuses(BonusesModule bonuses)
        {
            List<(BonusType Type, float Value)> choice =
                [(_row.BonusType0, _row.BonusValue0), (_row.BonusType1, _row.BonusValue1), (_row.BonusType2, _row.BonusValue2)];
            // Empty columns go before the shuffle, or one of them could use up a grant.
            choice.RemoveAll(static bonus => bonus.Type == BonusType.None);
            choice.Shuffle();
            // With a difficulty number of 2, a row with three bonuses grants two and a row with
            // one grants that one. With 0 there are none.
            for (var i = 0; i < Math.Min((int)difficulty, choice.Count); i++)
            {
                bonuses.AddMod(Granted[i], choice[i].Type, choice[i].Value);
                bonuses.HighlightedBonuses.Add(choice[i].Type);
            }
        }

        /// <summary>
        /// Called for the minion and the elite module alike. For a common creature or a boss
        /// neither applies its bonuses.
        /// </summary>
        private void SetRole(BaseMinionModule role, CreatureQuality quality)
        {
            role.ApplyBonuses = character.Quality == quality;
            // Reads what the line before has set: a drop is given only by the module whose quality
            // fits.
            role.ApplyDrop = QualityDrop && role.ApplyBonuses;
            role.Seed = AdventureData.GenerateSeed();
            role.Difficulty = difficulty;
        }
    }
}
