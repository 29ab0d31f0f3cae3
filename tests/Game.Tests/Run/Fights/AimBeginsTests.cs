/*
 * Checks which creature a charged shot is aimed at when pointer, nearness, crowds and guards pull
 * in different directions. Each test puts fixed creatures around a hero on known ground, holds the
 * space key to charge and reads the target of ChargeAimModule. Local Stay helpers put the hero
 * back on his place in every frame, because distances and directions decide the choice and he must
 * not drift.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>With whom a charged shot begins.</summary>
public sealed class AimBeginsTests : HeroOuting
{
    /// <summary>He saw the signs of a goat on the floor, pointed at them and charged, and the shot went to a frog.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_appears_where_he_points_is_meant_but_not_one_who_walks_there(bool appears)
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        var (place, aim) = (Hero.Object.Position, Hero.Module<ChargeAimModule>());
        var (frog, there) = (Fixed(place + Vector3.UnitX * 3), place + Vector3.UnitZ * 4);
        // The same creature serves both cases: it either does not exist yet or already stands five
        // units away on the other side.
        var goat = appears ? null : Fixed(place - Vector3.UnitX * 5);
        Devices.MousePosition = Project(there);
        Devices.Of(Key.Space).IsPressed = true;
        Stay();
        Assert.Equal(frog, aim.Target);
        // If it appears now, under the pointer and during the charge, it takes over the aim. If it
        // was there before and is merely moved to the same point, the frog stays the target.
        goat ??= Fixed(there);
        goat.Object.Position = there;
        Stay();
        Assert.Equal(appears ? goat : frog, aim.Target);

        void Stay()
        {
            for (var end = Clock.Time + 0.5f; Clock.Time < end; Host.Step())
                Hero.At(place.X, place.Z);
        }
    }

    /// <summary>He pointed a hand's breadth beside a mole that ran on, and the shot went to whoever the game thought best.</summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(3.5f, false)]
    public void Whoever_points_beside_somebody_means_him_also_when_he_has_walked_on(float beside, bool isMeant)
    {
        // Two units beside the mole still means him, while 3.5 units does not, and the aim then
        // falls to the elite.
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        var (place, aim) = (Hero.Object.Position, Hero.Module<ChargeAimModule>());
        var (elite, mole) = (Fixed(place + Vector3.UnitX * 3, CreatureQuality.Elite), Fixed(place + Vector3.UnitZ * 4));
        Stay(1);
        Devices.MousePosition = Project(mole.Object.Position - Vector3.UnitX * beside);
        Stay(0.1f);
        Assert.Equal(isMeant, mole.Module<HitableModule>()._isTargetedIndicator!.Active);
        // With 2 units beside him, the pointer rests at x -2, z 4 and the mole goes to x -5, z 2
        // from the hero. That is about 3.6 away, further than the 3.5 that is too far in the other
        // case, so only the earlier pointing can still select him.
        mole.Object.Position -= new Vector3(beside + 3, 0, 2);
        Stay(0.3f);
        Devices.Of(Key.Space).IsPressed = true;
        Stay(0.5f);
        Assert.Equal(isMeant ? mole : elite, aim.Target);
        // Pointing anew overrules the remembered choice, even in the middle of a charge.
        Devices.MousePosition = Project(elite.Object.Position);
        Stay(0.2f);
        Assert.Equal(elite, aim.Target);

        void Stay(float seconds)
        {
            for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
                Hero.At(place.X, place.Z);
        }
    }

    /// <summary>The crowd stands in a file on the other side.</summary>
    [Fact]
    public void A_shot_goes_through_a_crowd_and_not_to_a_lone_one_at_his_elbow()
    {
        // Three stand in one line at 3, 4 and 5 units, and a single one at 1.5 on the opposite
        // side. Number in line must outweigh nearness.
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LeaveNothingToChance();
        StandBeforeLane();
        Hero.Module<SparksModule>().LightAll();
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var place = Hero.Object.Position;
        var lone = Fixed(place - Vector3.UnitX * 1.5f);
        for (var i = 0; i < 3; i++)
            Fixed(place + Vector3.UnitX * (3 + i));
        Devices.Of(Key.Space).IsPressed = true;
        Wait(0.5f);
        Assert.NotEqual(lone, Hero.Module<ChargeAimModule>().Target);
    }

    /// <summary>He stands beside the hero, and his last guard a way off behind a shield: "Nobody near enough", said the keys.</summary>
    [Fact]
    public void A_captain_whom_others_guard_is_not_shot_at_and_whoever_strikes_him_is_told_to_begin_with_them()
    {
        var waves = BeginFight(3, FightShape.Captain);
        LeaveNothingToChance();
        LetTheHeroEndureAll();
        Host.Until(() => Living.Exists(static one => one.LeadsTheRoom), limit: 3);
        Wait(1);
        // The first guard is read afresh on each pass, as the list shrinks with every kill, until
        // one is left.
        while (waves.Guard.Count > 1)
            Kill(waves.Guard[0]);
        var (captain, guard, way) = (Living.Single(static one => one.LeadsTheRoom), Tame(waves.Guard[0]), StandBeforeLane());
        var (place, abilities, words) = (Hero.Object.Position, Hero.Module<PlayerAbilitiesModule>(), new List<string?>());
        Tame(captain);
        guard.Module<BraceModule>().IsWise = true;
        Screen<InjuriesController>().OnShowWord += (_, said) => words.Add(said);
        abilities.Enabled = true;
        // All abilities count as recharged, so the press of Q cannot fail because of a cooldown.
        abilities.Slots.ForEach(static slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown);
        Stay(0.2f);
        Host.Press(Key.Q);
        Stay(0.2f);
        // The player must be told to beat the guard first, and must not hear that nobody is near,
        // though the guard is nine units off.
        Assert.Equal((true, false), (words.Contains("ui/beat_guard"), words.Contains("combat/nobody_near")));
        Devices.Of(Key.Space).IsPressed = true;
        Stay(1);
        Assert.Equal(guard, Hero.Module<ChargeAimModule>().Target);

        void Stay(float seconds)
        {
            for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
            {
                // Captain and guard are put back as well as the hero: the captain 1.5 units behind
                // him, the guard 9 units ahead along the lane.
                Hero.At(place.X, place.Z);
                (captain.Object.Position, guard.Object.Position) = (place - 1.5f * way, place + 9 * way);
            }
        }
    }

    /// <summary>A great shot took less from a spider that had just come than a small one did from a mole.</summary>
    [Fact]
    public void The_one_for_whom_all_sparks_were_saved_feels_all_of_it_though_he_has_just_come_and_stands_behind_another()
    {
        EnterAlone(new Outing(2, GameDifficulty.Hard) { Piece = "Ground 0" });
        LeaveNothingToChance();
        var (way, bow) = (StandBeforeLane(), Hero.Module<PlayerChargeRangedWeaponCombatModule>());
        // Health is four fifths of what a shot with all sparks is foreseen to do, so one shot
        // kills only if at least 80 percent of it is felt.
        var (place, health) = (Hero.Object.Position, 0.8f * bow.Foresee(SparksModule.Most));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = true;
        var (first, meant) = (Fixed(place + 3 * way), Fixed(place + 5 * way));
        foreach (var one in new[] { first, meant })
        {
            (one.Module<AttributesModule>().Hits.MaxValue, one.Module<AttributesModule>().Hits.Value) = (health, health);
            one.Module<ArmorModule>().Hits.Value = 0;
            // Both have just arrived and have the same health and no armour, so the outcome
            // depends solely on which of them is meant.
            one.Module<NewcomerModule>().Arrive(9);
        }

        Devices.MousePosition = Project(meant.HitableTransform.Position);
        Hero.Module<SparksModule>().LightAll();
        Devices.Of(Key.Space).IsPressed = true;
        // Releasing the key shoots, so the test waits for the full charge and checks the target
        // first.
        Host.Until(static () => Hero.Module<ChargeAttackModule>().Progress.Value >= 1, limit: 3);
        Assert.Equal(meant, Hero.Module<ChargeAimModule>().Target);
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => !meant.IsAlive, limit: 1);
        // The nearer one stands in the way at 3 units and survives, while the one meant at 5 units
        // dies.
        Assert.True(first.IsAlive);
    }
}
