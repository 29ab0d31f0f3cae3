/*
 * Plays out the elemental power-ups on a small range: lightning, dark grasp, meteors, orbs and the
 * whirlwind. A test hands the modules to the hero, switches them on by granting bonuses, lets time
 * pass and then compares the health of those struck with worked-out numbers. Distances matter
 * throughout, as positions are chosen just inside or outside a module's reach. The helpers at the
 * end build a breakable crate and an orb module whose pairs can be inspected.
 */
using Game.Tests.Characters;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Abilities;

/// <summary>The power-ups of the elements. The hero's weapon does 10 points of damage, and he stands at z = -5.</summary>
public class ElementTests
{
    /// <summary>
    /// Keys of the projectile table. The meteor test puts them both into the module's list and into
    /// the table, and the two have to agree.
    /// </summary>
    private const int FireMeteor = 21, FrostMeteor = 22;

    [Theory]
    [InlineData(new float[] { 0, 2, 4, 6, 8 }, new float[] { 40, 20, 10, 5, 0 })]
    [InlineData(new float[] { 0, 2, -2.5f, 6 }, new float[] { 40, 20, 0, 0 })]
    [InlineData(new float[] { 0, 3.5f }, new float[] { 40, 0 })]
    public void Lightning_jumps_three_times_and_halves_each_time(float[] places, float[] losses)
    {
        var lightning = new LightningModule();
        using var range = new Shooter(lightning);
        // A jump starts from the creature struck last: 40, 20, 10, 5, and a fifth creature gets
        // nothing. In the second row the chain stops at 2, because -2.5 is 4.5 away from there and
        // 6 is 4 away. In the third row 3.5 is already too far.
        List<EnemyCharacter> row = [.. places.Select(x => Arena.Creature(100).At(x, 0))];
        row[0].GetHit(new Hit(range.Weapon, Vector3.Zero, Vector3.UnitY, 40, DamageType.Lightning, lightning: lightning), out _);
        Assert.Equal(losses, row.Select(creature => 100 - creature.Health()));
    }

    /// <summary>The second strike on a crate lands after it is gone.</summary>
    [Fact]
    public void Strikes_break_what_stands_within_the_bonus()
    {
        var eyes = new LightningStrikeMapObjectModule { _mapObjectTags = [Tags.Destructible] };
        using var range = new Shooter(new LightningStrikeModule(), eyes);
        var reach = new SphereCollider { IsTrigger = true, Radius = 0 };
        range.Hero.Object.Components.Add(reach);
        // Seen from the hero at z = -5 the crates are 2.5 and 4.5 away, so a bonus of 3 reaches
        // the near one only, and 5 is enough for both.
        var (near, far) = (Crate(-2.5f), Crate(-0.5f));
        range.Hero.Grant(BonusType.LightningStrike, 3);
        range.Wait(0.2f);
        // A strike needs time to land: the crate still stands after 0.2 seconds and is broken by
        // 0.7.
        Assert.True(near.Exists());
        range.Wait(0.5f);
        Assert.Equal((false, true), (near.IsAlive, far.IsAlive));

        range.Hero.Grant(BonusType.LightningStrike, 5);
        range.Wait(0.6f);
        Assert.False(far.IsAlive);
        // Grant files a bonus under the name of its type, so that name takes it away again, and
        // the trigger shrinks back to 0.
        range.Hero.Module<BonusesModule>().RemoveMod($"{BonusType.LightningStrike}");
        Assert.Equal(0, reach.Radius);
    }

    [Theory]
    [InlineData(20, 0, false, 20, 100)]
    [InlineData(21, 0, true, 1, 80)]
    [InlineData(100, 1.5f, true, 80, 80)]
    public void A_grasp_costs_both_until_it_ends(float health, float longer, bool works, float left, float leftToTarget)
    {
        using var arena = new Arena();
        // The hero pays 20 points and must have some left over: 20 is too few, 21 leaves him 1.
        // The target loses 20 as well, but it alone gets them back when the 3 seconds, plus the
        // granted extra, are over.
        var grasp = new DarkGraspModule();
        var (hero, target) = (Arena.Hero(100, grasp), Arena.Creature(100, new DarkGraspModule()));
        hero.Module<AttributesModule>().Hits.Value = health;
        hero.Grant(BonusType.DarkGraspDurationIncrement, longer);
        Assert.Equal(works, grasp.TryCastGraspTo(target));
        // A second try fails in all three cases, either because the first grasp still holds or
        // because the hero is still too weak.
        Assert.False(grasp.TryCastGraspTo(target));
        // This stops 0.1 seconds before the end of the grasp, and the next wait goes 0.1 past it.
        arena.Wait(2.9f + longer);
        Assert.Equal((left, leftToTarget), (hero.Health(), target.Health()));
        arena.Wait(0.2f);
        Assert.Equal((left, 100), (hero.Health(), target.Health()));
    }

    [Fact]
    public void Nobody_pays_for_a_grasp_that_would_take_nothing()
    {
        using var arena = new Arena();
        var grasp = new DarkGraspModule();
        var (hero, target) = (Arena.Hero(100, grasp), Arena.Creature(100, new DarkGraspModule()));
        // While the target is spared the cast has to be refused before the hero pays. Once the
        // second is over the same cast works.
        target.Module<AttributesModule>().Spare(1);
        Assert.False(grasp.TryCastGraspTo(target));
        arena.Wait(1);
        Assert.Equal(100, hero.Health());
        Assert.True(grasp.TryCastGraspTo(target));
    }

    /// <summary>The weaker one dies of the grasp itself. Whom nothing hurts at that moment pays nothing, and gets no more back.</summary>
    [Theory]
    [InlineData(100, false)]
    [InlineData(15, false)]
    [InlineData(100, true)]
    public void A_target_that_dies_in_the_grasp_pays_the_hero_back(float health, bool isSpared)
    {
        const float before = 60;
        using var arena = new Arena();
        var grasp = new DarkGraspModule();
        var (hero, target) = (Arena.Hero(100, grasp), Arena.Creature(100, new DarkGraspModule()));
        // From 60 the hero falls to 40 and is paid back to 60 when the target dies. A target with
        // 15 points dies of the 20 it loses to the grasp, before the blow below. A spared hero
        // stays at 60 throughout, and a wrong refund would show as 80.
        hero.Module<AttributesModule>().Hits.Value = before;
        target.Module<AttributesModule>().Hits.Value = health;
        if (isSpared)
            hero.Module<AttributesModule>().Spare(1);
        grasp.TryCastGraspTo(target);
        target.Strike(100);
        Assert.Equal(before, hero.Health());
        // Four seconds outlast the grasp, so its regular end must neither heal the dead target nor
        // pay the hero a second time.
        arena.Wait(4);
        Assert.Equal((before, 0), (hero.Health(), target.Health()));
        Assert.True(grasp.CanCastDarkGrasp());
    }

    [Theory]
    [InlineData(BonusType.None, "Freeze 0, Fire 2.5, Freeze 5, Fire 7.5")]
    [InlineData(BonusType.MeteorFireOverride, "Fire 0, Fire 2.5, Fire 5, Fire 7.5")]
    [InlineData(BonusType.MeteorAllCollected, "Freeze 0, Fire 0.1, Freeze 2.5, Fire 2.6, Freeze 5, Fire 5.1, Freeze 7.5, Fire 7.6")]
    public void Meteors_fall_in_waves_of_all_kinds(BonusType talent, string expected)
    {
        // A wave comes every 2.5 seconds. Without a talent it drops a single kind, taking turns in
        // the order of this list. The override makes them all fire, and the third talent drops
        // both kinds in each wave, 0.1 seconds apart.
        var meteors = new MeteorsModule
        {
            _firstWaveDelay = 1,
            _meteorsData = [new(DamageType.Freeze, BonusType.MeteorFrost, FrostMeteor), new(DamageType.Fire, BonusType.MeteorFire, FireMeteor)],
        };
        using var range = new Shooter(meteors, new NearestEnemyModule { _areaTargetsMask = Layers.Except(GameLayers.Player) });
        meteors._gdd = new GameDesignDatabase();
        foreach (var id in (int[])[FireMeteor, FrostMeteor])
            meteors._gdd.Projectiles[id] = new ProjectileData { ProjectileType = ProjectileType.Meteor, ProjectileGraphicsID = 1, Speed = 12 };
        var target = Arena.Creature(100).At(0, 0);
        if (talent != BonusType.None)
            range.Hero.Grant(talent, 1);
        range.Hero.Grant(BonusType.MeteorFrost, 1);
        range.Hero.Grant(BonusType.MeteorFire, 1);
        range.Hero.Controller.RoundStarted();

        HashSet<MeteorProjectile> seen = [];
        List<string> fallen = [];
        // 480 frames are 9.6 seconds. The last meteor of the longest case appears at 1 + 7.6 = 8.6
        // seconds, which leaves it one second to land.
        for (var frame = 0; frame < 480; frame++)
        {
            // A meteor is noted when it shows up above 9.7. The 50 frames taken off are the first
            // wave's delay of 1 second, so frame 175 is written as (175 - 50) * 0.02 = 2.5.
            foreach (var meteor in World.All<MeteorProjectile>().Where(meteor => meteor.Object.Position.Y > 9.7f))
                if (seen.Add(meteor))
                    fallen.Add(FormattableString.Invariant($"{meteor.DamageType} {MathF.Round((frame - 50) * 0.02f, 1):0.#}"));
            // Meteors that have come down are forgotten, so that one used again for a later wave
            // is counted again.
            seen.RemoveWhere(meteor => meteor.Object.Position.Y < 9);
            range.Wait(0.02f);
        }

        Assert.Equal(expected, string.Join(", ", fallen));
        // Each meteor takes 1 point, a tenth of the weapon's 10, so the health shows that all
        // those noted have also landed.
        Assert.Equal(100 - fallen.Count, target.Health());
    }

    [Fact]
    public void Each_level_of_orbs_brings_a_pair_and_all_keep_their_distance()
    {
        using var range = new Shooter(Orbs(out var pairs));
        range.Hero.Grant(BonusType.OrbsFire, 1);
        Assert.Equal([0], Angles());
        range.Hero.Grant(BonusType.OrbsFrost, 1);
        // The pairs share out half a turn and not a whole one: two stand 90 degrees apart, three
        // 60. A new pair therefore makes those already there move, as 0, 90 becomes 0, 60, 120.
        Assert.Equal([0, 90], Angles());
        range.Hero.Grant(BonusType.OrbsFire, 1);
        Assert.Equal([0, 60, 120], Angles());

        int[] Angles() => [.. pairs.Children.Select(pair => (int)MathF.Round(pair.Yaw))];
    }

    [Theory]
    [InlineData(0.8f, 0, 98)]
    [InlineData(1.1f, 0, 96)]
    [InlineData(0.8f, 1, 96)]
    public void An_orb_strikes_the_same_creature_once_a_second(float until, float stronger, float left)
    {
        using var range = new Shooter(Orbs(out _));
        // An orb does a tenth of the weapon's damage: 20 gives 2, and a bonus of 1 doubles that to
        // 4.
        range.Weapon.DamageMin = range.Weapon.DamageMax = 20;
        range.Hero.Grant(BonusType.OrbsDamagePercent, stronger);
        range.Hero.Grant(BonusType.OrbsFire, 1);
        var creature = Arena.Creature(100).At(0, 2);
        range.Wait(0.02f);
        // Moved out of the orbit and back, the creature is spared after 0.8 seconds and struck
        // again after 1.1. The 96 of the third case is one strike of 4, not two of 2.
        creature.At(0, 9);
        range.Wait(until);
        creature.At(0, 2);
        range.Wait(0.02f);
        Assert.Equal(left, creature.Health());
    }

    [Theory]
    [InlineData(0, 85)]
    [InlineData(2, 82)]
    public void A_whirlwind_takes_all_sparks_strikes_behind_too_and_waits_until_the_charge_is_let_go(int sparks, float left)
    {
        var button = new ChargeControllerModule();
        var thumb = new VirtualButtonChargeModule();
        var charge = new ChargeAttackModule { ChargingTime = 1 };
        var (whirl, lights) = (new WhirldwindModule(), new SparksModule());
        var blade = new PlayerMeleeWeaponCombatModule { _areaTargetsMask = Layers.All, DamageMin = 10, DamageMax = 10, AttackRange = 2 };
        using var range = new Shooter(button, charge, whirl, lights, blade, new NearestEnemyModule { _enemyTags = ["Enemy"] });
        // 1.5 behind the hero and so within the range of 2. The blade's 10 points grow by half to
        // 15, and two sparks raise that to 18.
        var behind = Arena.Creature(100).At(0, -6.5f);
        range.Hero.Grant(BonusType.Whirldwind, 1);
        range.Hero.Grant(BonusType.WhirlwindAddsRangedDamage, 0.5f);
        range.Wait(2.1f);
        lights.Lit.Value = sparks;

        button.StartCharging(thumb);
        range.Wait(1.6f);
        // The charge is full after 1 second and then has to wait at 1: as long as the button is
        // held nothing spins and nobody is hurt.
        Assert.Equal((1, false, 100), (charge.Progress.Value, whirl.IsWhirlwindActive, behind.Health()));

        button.StopCharging(thumb);
        range.Wait(0.4f);
        Assert.Equal((true, 0, left), (whirl.IsWhirlwindActive, lights.Lit.Value, behind.Health()));

        // Together with the 0.4 seconds above this outlasts the whirlwind. Its full circle and its
        // added damage have to go with it, or ordinary blows would stay too wide and too strong.
        range.Wait(whirl._duration);
        Assert.Equal((false, false, false), (whirl.IsWhirlwindActive, blade.FullCircleArea, charge.IsChargeAttackRequested));
        var bonuses = range.Hero.Module<BonusesModule>();
        Assert.Equal((0, 0), (bonuses.GetBonusValue(BonusType.DamageIncrement), bonuses.GetBonusValue(BonusType.DamagePercent)));
    }

    /// <summary>
    /// With a single point of health the crate breaks at the first strike. The attributes are
    /// returned, and not the object, because the tests ask them whether it still stands.
    /// </summary>
    private static AttributesModule Crate(float z)
    {
        var (hits, body) = (new AttributesModule { Hits = new Trait(1, 1) }, new CapsuleCollider { Radius = 0.2f, Height = 1 });
        World.Add(new SceneObject
        {
            Tag = Tags.Destructible,
            Position = new Vector3(0, 0, z),
            Components = { new DestructibleMapObject(), new ModulesController(), hits, new MapObjectHitableModule { _collider = body }, body },
        });
        return hits;
    }

    /// <summary>
    /// Both elements share one template. The parent of the pairs is handed out so that a test can
    /// read their angles; it hangs below the rotator and turns with it.
    /// </summary>
    private static OrbsModule Orbs(out SceneObject pairs)
    {
        pairs = new SceneObject();
        var template = new Template<ElementalOrb>("Orb", () => new SceneObject
        {
            Components =
            {
                new SphereCollider { IsTrigger = true, Radius = 0.5f }, new ElementalOrb { _type = DamageType.Physical, _targetLayerMask = Layers.All },
            },
        });
        return new OrbsModule
        {
            _orbitRadius = 2,
            _rotator = new SceneObject { Children = { pairs } },
            _orbsParent = pairs,
            _orbs = [new(BonusType.OrbsFire, template), new(BonusType.OrbsFrost, template)],
        };
    }
}
