/*
 * Casts abilities in a simulated arena and checks what comes of them. Most tests open a Shooter,
 * whose hero serves as the target, and let Caster build an enemy with 100 health and a weapon that
 * does 10. They cast through its CreatureAbilitiesModule, move the clock on with Wait and read
 * health, positions or the shots found in World. Nova and Fan supply rows of ability data, and
 * Ability wraps a row into the AbilityData that the modules take. The seconds of a test with a
 * Caster add up from the 0.04 that Caster itself has spent.
 */
using Game.Tests.Characters;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Game.Tests.Abilities;

public class AbilityTests
{
    /// <summary>
    /// Shared by the tests, so those that need other values change the result of Lerp and leave
    /// this object alone. A hit does DamageMultiplier times the weapon's 10, hence the 20 per shot
    /// expected below.
    /// </summary>
    private static readonly MultishotData Fan = new()
    {
        ClassType = "Multishot",
        Cooldown = 0,
        MaxDistanceForCast = 20,
        ProjectileID = 1,
        ProjectileCount = 1,
        ProjectileBurstCount = 1,
        ProjectileHitsToDestroy = 1,
        DamageMultiplier = 2,
    };

    /// <summary>
    /// Half the cooldowns are 2 s for slot 0 and 1 s for slot 1, so slot 1 comes first. Caster's
    /// 0.04 plus 0.96 is just not enough, and 0.08 more is. After another 1.1 s the clock stands at
    /// 2.18: slot 0 is ready while slot 1, cast at 1.08, still cools until 3.08, so the second cast
    /// must fall to slot 0.
    /// </summary>
    [Fact]
    public void Abilities_are_cast_in_turn_each_after_half_its_cooldown_at_first()
    {
        using var range = new Shooter();
        var abilities = Caster(range, Nova(cooldown: 4), Nova(cooldown: 2)).Module<CreatureAbilitiesModule>();
        range.Wait(0.96f);
        Assert.False(abilities.CanCast());
        range.Wait(0.08f);
        Assert.True(abilities.CanCast());
        abilities.Cast();
        Assert.Equal(1, abilities.GetCooldownProgress(1));
        range.Wait(1.1f);
        Assert.True(abilities.CanCast());
        abilities.Cast();
        Assert.Equal(1, abilities.GetCooldownProgress(0));
    }

    /// <summary>
    /// Four shots share the circle, 90 degrees apart, and one of them meets the hero. At speed 20 a
    /// range of 7 takes 0.35 s out and as long back. By 0.3 s he has lost 7 once, and by 1.3 s a
    /// second time, with all shots gone.
    /// </summary>
    [Fact]
    public void A_nova_strikes_on_its_way_out_and_on_its_way_home()
    {
        using var range = new Shooter();
        var abilities = Caster(range, Nova(cooldown: 0)).Module<CreatureAbilitiesModule>();
        range.Wait(0.1f);
        abilities.Cast();
        Assert.Equal([0, 90, 180, 270], World.All<LightningNovaProjectile>().Select(shot => MathF.Round(shot.Object.Yaw)));
        range.Wait(0.3f);
        Assert.Equal(93, range.Hero.Health());
        range.Wait(1);
        Assert.Equal(86, range.Hero.Health());
        Assert.Empty(World.All<LightningNovaProjectile>());
    }

    /// <summary>
    /// The line is shown for 0.5 s and the rush takes 0.6 s, so 0.4 s falls in the announcement and
    /// 1.2 s after the end. Ramming does 1.3 times the weapon's 10, which leaves 87.
    /// </summary>
    [Theory]
    [InlineData(false, 87)]
    [InlineData(true, 100)]
    public void A_charge_shows_its_way_and_rams_who_stands_there(bool dies, float left)
    {
        using var range = new Shooter();
        Arena.Floor(30);
        var data = new ChargeData { ClassType = "Charge", DamageMultiplier = 1.3f, Distance = 6, Duration = 0.6f, Width = 1.2f, TargetDuration = 0.5f };
        var creature = Caster(range, data);
        creature.Module<CreatureAbilitiesModule>().Cast();
        range.Wait(0.4f);
        // The line reaches further than the 6 units of the rush: half the width, 0.6, and the rim
        // are added at its end.
        Assert.Equal([new Vector3(0, 0, 0), new Vector3(0, 0, -6 - data.Width / 2 - Rim.Width)], Assert.Single(World.All<Polyline>()).Points);
        Assert.Equal(0, creature.Object.Position.Z);
        // A blow of 100 kills the caster while he still aims. The rush must then not happen, and
        // the line must vanish all the same.
        if (dies)
            creature.Strike(100);
        range.Wait(0.8f);
        Assert.DoesNotContain(World.All<ProjectileTarget>(), line => line.IsShowed);
        Assert.Equal(left, range.Hero.Health());
        Assert.Equal(dies ? 0 : -6, creature.Object.Position.Z, 0.4f);
    }

    /// <summary>
    /// One rush of 9 units takes 0.5 s. The creature is at -9 after the first and back at 0 after
    /// the second, at 1.0 s. The rest of 1 s counts as casting, so it is still busy at 1.9 s and
    /// free at 2.1 s.
    /// </summary>
    [Fact]
    public void Who_rushes_twice_turns_round_and_then_gets_his_breath_back()
    {
        using var range = new Shooter();
        Arena.Floor(30);
        var data = new ChargeData { ClassType = "Charge", Distance = 9, Duration = 0.5f, Width = 1, Rushes = 2, RestDuration = 1 };
        var creature = Caster(range, data);
        creature.Module<CreatureAbilitiesModule>().Cast();
        foreach (var (seconds, place, isBusy) in new[] { (0.5f, -9, true), (0.5f, 0, true), (0.9f, 0, true), (0.2f, 0, false) })
        {
            range.Wait(seconds);
            Assert.Equal(place, creature.Object.Position.Z, 0.6f);
            Assert.Equal(isBusy, creature.Module<CreatureAbilitiesModule>().IsCasting);
        }
    }

    /// <summary>
    /// Unhindered, the dash would end at -6. On a floor of size 8 it has to stop between -4 and -3,
    /// and the collider of the ChargeModule must be off again once the dash is over.
    /// </summary>
    [Fact]
    public void A_dash_ends_at_the_edge_of_the_ground()
    {
        using var range = new Shooter();
        Arena.Floor(8);
        var creature = Caster(range, new ChargeData { ClassType = "Charge", Distance = 6, Duration = 0.6f, Width = 1 });
        creature.Module<CreatureAbilitiesModule>().Cast();
        range.Wait(1);
        Assert.InRange(creature.Object.Position.Z, -4, -3);
        Assert.False(creature.Module<ChargeModule>().Object.Get<SphereCollider>()!.Enabled);
    }

    /// <summary>
    /// Without an interval all three bursts leave in the frame of the cast. With 0.2 s between them
    /// one leaves at once and the others at about 0.2 and 0.4 s, so the caster is busy until then
    /// and 0.43 s covers them all. Zero bursts are allowed: nothing flies and nobody is kept busy.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, 0)]
    [InlineData(3, 0, 3, 3, 1)]
    [InlineData(3, 0.2f, 1, 3, 1)]
    public void Bursts_follow_each_other_and_turn_further_each_time(int bursts, float interval, int atOnce, int total, int struck)
    {
        using var range = new Shooter();
        var data = (MultishotData)Fan.Lerp(Fan, 0);
        (data.ProjectileBurstCount, data.ProjectileBurstInterval) = (bursts, interval);
        (data.ProjectileAngleOffset, data.BurstProjectileAngleOffset) = (2, true);
        var abilities = Caster(range, data).Module<CreatureAbilitiesModule>();
        abilities.Cast();
        Assert.Equal((atOnce, total > atOnce), (World.All<Projectile>().Count(), abilities.IsCasting));
        range.Wait(0.43f);
        // The offset of 2 degrees applies from the first burst on, so the shots head for 182, 184
        // and 186 rather than starting at 180.
        Assert.Equal(Enumerable.Range(1, total).Select(burst => 180f + 2 * burst), World.All<Projectile>().Select(shot => MathF.Round(shot.Object.Yaw)));
        Assert.False(abilities.IsCasting);
        range.Wait(1);
        Assert.Equal(100 - 20 * struck, range.Hero.Health());
    }

    /// <summary>
    /// Lines are up for 0.5 s. At 0.4 s there are three of them and no shot yet; at 0.6 s the shots
    /// are out, unless the caster died in between.
    /// </summary>
    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 0)]
    public void An_announced_volley_flies_along_the_lines_that_it_showed(bool dies, int shots)
    {
        using var range = new Shooter();
        var data = (MultishotData)Fan.Lerp(Fan, 0);
        (data.ProjectileCount, data.ProjectileAngle, data.TargetDuration) = (3, 20, 0.5f);
        var creature = Caster(range, data);
        creature.Module<CreatureAbilitiesModule>().Cast();
        range.Wait(0.4f);
        // The directions are taken now, because the lines are hidden later and the hero is about
        // to step aside. Shots that aimed at his new place would fail the comparison below.
        var ways = World.All<Polyline>().ConvertAll(line => Turn.Unit(line.Points[1] - line.Points[0]));
        Assert.Equal((3, 0), (ways.Count, World.All<Projectile>().Count));
        range.Hero.At(5, 5);
        if (dies)
            creature.Strike(100);
        range.Wait(0.2f);
        Assert.DoesNotContain(World.All<ProjectileTarget>(), line => line.IsShowed);
        var flying = World.All<Projectile>();
        Assert.Equal(shots, flying.Count);
        // Two unit vectors that point the same way have a dot product of 1. When the caster has
        // died there are no pairs, and the count above is what decides.
        Assert.All(flying.Zip(ways), pair => Assert.Equal(1, Vector3.Dot(pair.First.Object.Forward, pair.Second), 0.001f));
    }

    /// <summary>
    /// Twelve shots make a full ring, and the hero stands 0.3 from the centre of a boss whose
    /// radius is 1.1. All twelve hits of 20 would kill him; at least 60 health left means two hits
    /// at most. The nova may strike going out and coming back, 7 each time, so 72 allows four hits.
    /// </summary>
    [Theory]
    [InlineData(false, 60)]
    [InlineData(true, 72)]
    public void Who_stands_against_a_boss_is_not_struck_by_his_whole_ring_of_shots(bool returns, int least)
    {
        using var range = new Shooter();
        var (ring, nova) = ((MultishotData)Fan.Lerp(Fan, 0), Nova(cooldown: 0));
        (ring.ProjectileCount, ring.ProjectileAngle, nova.ProjectilesCount) = (12, 30, 12);
        var creature = Caster(range, returns ? nova : ring);
        creature.Quality = CreatureQuality.Boss;
        creature.Object.Get<CharacterCapsule>()!.Radius = 1.1f;
        range.Hero.At(0, 0.3f);
        range.Wait(0.1f);
        creature.Module<CreatureAbilitiesModule>().Cast();
        range.Wait(2);
        Assert.InRange(range.Hero.Health(), least, 100);
    }

    /// <summary>
    /// Of 100 health, the wounds leave 100, 51 and then 49. Only the last is below half, and there
    /// the held back Fan must be the next cast. It is recognised by its Projectile, which the shots
    /// of the nova do not count as.
    /// </summary>
    [Fact]
    public void What_a_boss_keeps_back_comes_first_once_half_of_his_health_is_gone()
    {
        using var range = new Shooter();
        var creature = Caster(range);
        var abilities = creature.Module<CreatureAbilitiesModule>();
        abilities.SetAbilities([Ability(Nova(cooldown: 0))], [Ability(Fan)], 0);
        // Caster was given no rows and so initialized no slots; the slots set here have to be
        // initialized by the test.
        foreach (var slot in abilities.Slots)
            slot.Ability.Initialize();
        foreach (var (wound, shots) in new[] { (0, 0), (49, 0), (2, 1) })
        {
            if (wound > 0)
                creature.Strike(wound);
            range.Wait(0.1f);
            abilities.Cast();
            range.Wait(0.1f);
            Assert.Equal(shots, World.All<Projectile>().Count);
        }
    }

    /// <summary>
    /// Being ready to cast and reaching the hero are separate matters. The frost nova is not ready
    /// at a distance of 5 yet pushes him if cast, while the wave is ready at (4, 4), about 5.7
    /// away, and does not move him. The cast is therefore made whatever CanCast says.
    /// </summary>
    [Theory]
    [InlineData("FrostNova", 2, 0, true, 4)]
    [InlineData("FrostNova", 0, 5, false, 4)]
    [InlineData("FrostNova", 0, 7, false, 0)]
    [InlineData("WaveOfForce", 2, 3, true, 4)]
    [InlineData("WaveOfForce", 4, 4, true, 0)]
    public void Novas_and_waves_push_away_who_is_near(string kind, float x, float z, bool ready, float pushed)
    {
        using var range = new Shooter(new KnockbackModule());
        Arena.Floor(40);
        range.Hero.At(x, z);
        var slot = Caster(range, kind == "FrostNova" ? new FrostNovaData { ClassType = kind } : new WaveOfForceData { ClassType = kind })
            .Module<CreatureAbilitiesModule>().Slots[0];
        Assert.Equal(ready, slot.Ability.CanCast());
        slot.Ability.ShowTarget();
        slot.Ability.UpdateTarget();
        slot.Ability.HideTarget();
        slot.Cast();
        range.Wait(0.3f);
        var place = new Vector3(x, 0, z);
        // The push goes straight away from the centre, so it adds to the distance: from (2, 3),
        // about 3.6 away, he ends at about 7.6.
        Assert.Equal(place.Length() + pushed, range.Hero.Object.Position.Length(), 0.1f);
    }

    /// <summary>
    /// Half the cooldown of 2 s and FirstSay have to pass before the mark appears, so there is none
    /// at 0.9 s plus FirstSay and one half a second later.
    /// </summary>
    [Fact]
    public void The_hero_aims_while_he_moves_and_casts_when_he_stops()
    {
        var (abilities, movement) = (new PlayerAbilitiesModule(), new MovementModule());
        using var range = new Shooter(abilities, movement);
        abilities.SetAbilities([Ability(new WaveOfForceData { ClassType = "WaveOfForce", Cooldown = 2 }, targetable: true)], 0);
        abilities.Slots[0].Ability.Initialize();
        range.Wait(0.9f + PlayerAbilitiesModule.FirstSay);
        Assert.Empty(Shooter.Marks);
        range.Wait(0.5f);
        Assert.Equal(5, Assert.Single(Shooter.Marks).Range);
        // He moves one unit every 0.02 s. While this goes on the ability stays uncast, with no
        // cooldown running, and the mark keeps up with him to within a step.
        for (var i = 0; i < 5; i++)
        {
            range.Hero.Object.Position += Vector3.UnitX;
            range.Wait(0.02f);
        }

        Assert.Equal(0, abilities.GetCooldownTime(0));
        Assert.InRange(Assert.Single(Shooter.Marks).Object.Position.X, 4, 5);
        range.Wait(0.06f);
        Assert.Empty(Shooter.Marks);
        Assert.Equal(2, abilities.GetCooldownTime(0), 0.1f);

        // In a cleared room the cooldown stands still: 3 s would otherwise have used up its 2 s.
        range.ClearRoom();
        range.Wait(3);
        Assert.Equal(2, abilities.GetCooldownTime(0), 0.1f);
    }

    /// <summary>
    /// The entry names melee and ranged attacks and asks for the helmet bonus. Without the bonus
    /// nothing is cast, and just after the grant the ability is not ready yet.
    /// </summary>
    [Fact]
    public void Bonuses_add_abilities_to_the_attacks_they_name()
    {
        var entry = new CastAbilityData(CastType.Melee | CastType.Ranged, [new Requiremets(BonusType.DragonHelmetAbilityCast, 1)], 5, 0, 1);
        var (blade, charged) = (new MeleeWeaponCombatModule(), new PlayerChargeRangedWeaponCombatModule());
        var casting = new CastAbilityOnAttack { _data = [entry] };
        using var range = new Shooter(new PlayerRangedWeaponCombatModule(), charged, blade, casting, new NearestEnemyModule { _enemyTags = ["Enemy"] });
        casting._gdd = new GameDesignDatabase { Abilities = { [5] = Ability(Nova(cooldown: 1)) } };

        Assert.False(Casts(blade));
        range.Hero.Grant(BonusType.DragonHelmetAbilityCast, 1);
        Assert.False(Casts(blade));
        range.Wait(0.6f);
        // The charged weapon is asked before the others, while the ability is ready. Its refusal
        // thus comes from the kind of attack and not from a cooldown, as the blade's does two
        // lines on.
        Assert.False(Casts(charged));
        Assert.True(Casts(range.Weapon));
        Assert.False(Casts(blade));
        range.Wait(1.1f);
        Assert.True(Casts(blade));
        range.Hero.Module<BonusesModule>().RemoveMod($"{BonusType.DragonHelmetAbilityCast}");
        // The cooldown of 1 s is waited out first, so that the missing bonus is the one reason
        // left for a refusal.
        range.Wait(1.1f);
        Assert.False(Casts(blade));

        static bool Casts(WeaponCombatModule weapon)
        {
            // Shots of an earlier cast may still be in flight, so a cast shows as a growing count,
            // not as a count above zero.
            var before = World.All<LightningNovaProjectile>().Count();
            weapon.InvokeOnAttackEvent();
            return World.All<LightningNovaProjectile>().Count() > before;
        }
    }

    /// <summary>
    /// The damage of 7 stands by itself and is not multiplied by the weapon's 10.
    /// </summary>
    private static LightningNovaData Nova(float cooldown) => new()
    {
        ClassType = "LightningNova",
        Cooldown = cooldown,
        ProjectileGraphicsID = 1,
        ProjectileHitEffectID = -1,
        ProjectilesCount = 4,
        ProjectileDamage = 7,
        ProjectileSpeed = 20,
        ProjectileRange = 7,
    };

    /// <summary>A creature in the middle that sees the hero, with a weapon that does 10.</summary>
    private static EnemyCharacter Caster(Shooter range, params AbilityLevelData[] rows)
    {
        // Fan refers to its projectile by ID 1, so the database must hold that entry before a shot
        // is fired.
        Workflow.Instance.DIContainer.Set(new GameDesignDatabase { Projectiles = { [1] = new ProjectileData { ProjectileGraphicsID = 1, Speed = 5 } } });
        var abilities = new CreatureAbilitiesModule();
        var creature = Arena.Creature(
            100, new RangedWeaponCombatModule { DamageMin = 10, DamageMax = 10, _ignoredLayers = [0] }, abilities,
            new NearestEnemyModule { _enemyTags = ["Player"], _areaTargetsMask = Layers.Of(GameLayers.Player) },
            new AttackAreaModule(), new ChargeModule { _validTargetTags = ["Player"] }, new MovementModule());
        abilities.SetAbilities([.. rows.Select(row => Ability(row))], 0);
        foreach (var slot in abilities.Slots)
            slot.Ability.Initialize();
        range.Wait(0.04f);
        return creature;
    }

    private static AbilityData Ability(AbilityLevelData row, bool targetable = false)
    {
        var data = new AbilityData { Targetable = targetable };
        // The same row is entered for all levels from 0 to KeyRows.Last, hence the + 1, so the
        // level in use makes no difference to the values.
        data.SetLevelsData([.. Enumerable.Repeat(row, KeyRows.Last + 1)]);
        return data;
    }
}
