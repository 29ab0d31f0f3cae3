/*
 * Checks what luck adds to a blow: whom a headshot may kill outright, when it is only a stronger
 * hit, and which factor counts when several apply. One test sends a real shot from the hero's bow
 * and reads the target's health; another hands a ready-made hit to GetHit, so aim and flight play
 * no part. Dodge stages the narrow escape that one of the cases needs.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Luck makes a blow a great one. It ends nobody whom the hero has not earned, and nobody whom he should remember.</summary>
public sealed class LuckTests : HeroOuting
{
    /// <summary>
    /// Kind and quality are varied separately: a Footman fails with another quality, and a Halberd
    /// or Torchbearer fails although it is common.
    /// </summary>
    [Fact]
    public void No_luck_fells_whoever_has_a_name_a_task_or_a_scene_of_his_own()
    {
        EnterAlone(new Outing(5, GameDifficulty.Medium));
        (int Kind, CreatureQuality Quality, bool Can)[] all =
        [
            (Footman, CreatureQuality.Common, true), (Footman, CreatureQuality.Bearer, false), (Footman, CreatureQuality.Minion, false),
            (Footman, CreatureQuality.Elite, false), (Halberd, CreatureQuality.Common, false), (Torchbearer, CreatureQuality.Common, false),
        ];
        Assert.All(all, one => Assert.Equal(one.Can, Outing.Summon(one.Kind, Hero.Object.Position + Vector3.UnitZ * 9, one.Quality).CanGetHeadshot));
    }

    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    [InlineData(false, false, true)]
    public void A_headshot_finishes_sleepers_and_the_dazed_and_anybody_after_a_dodge_and_is_a_great_blow_else(bool sleeps, bool isDazed, bool dodges)
    {
        EnterAlone(new Outing(2));
        LeaveNothingToChance();
        LetTheHeroEndureAll();
        // Keeps him from shooting by himself, so the hit that is measured is the one fired below.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Hero.Grant(BonusType.Headshot, 2);
        var (way, bow) = (StandBeforeLane(), Hero.Module<PlayerRangedWeaponCombatModule>());
        if (dodges)
            Dodge(way);
        // Placed only after the dodge, which moves the hero 2 metres along the same way; set
        // earlier, the target would be that much nearer.
        var target = Dummy(Hero.Object.Position + way * 4);
        if (sleeps)
            target.Module<RestModule>().Rest();
        if (isDazed)
            target.Module<DazeModule>().Stumble();

        // no shot wakes a sleeper unless the player has chosen him
        Devices.MousePosition = Project(target.Object.Position + Vector3.UnitY / 2);
        Devices.Find("<Mouse>/leftButton")!.IsPressed = true;
        Wait(0.1f);
        Hero.Object.Rotation = Turn.Along(way);
        bow.ShotTo(target.Object.Position);
        Host.Until(() => target.Health() < 1e5f, limit: 1);
        Assert.Equal(sleeps || isDazed || dodges, !target.IsAlive);
        // Without any of the three the target lives and loses 2 to 2.5 times the usual strength:
        // 100 to 125 for a bow of 50.
        if (target.IsAlive)
            Assert.InRange((1e5f - target.Health()) / bow.UsualStrength, 2, 2.5f);
    }

    /// <summary>Else one blow would do twenty times as much as the next, and nobody would know why.</summary>
    [Theory]
    [InlineData(false, false, false, 1)]
    [InlineData(true, false, false, 2)]
    [InlineData(false, false, true, DazeModule.Harm)]
    [InlineData(true, false, true, 2)]
    [InlineData(false, true, false, RestModule.Harm)]
    [InlineData(true, true, false, RestModule.Harm)]
    public void Of_luck_stars_and_sleep_only_the_best_makes_a_blow_greater(bool isCritical, bool sleeps, bool isDazed, float times)
    {
        EnterAlone(new Outing(2));
        var (bow, target) = (Hero.Module<PlayerRangedWeaponCombatModule>(), Dummy(Hero.Object.Position + Vector3.UnitZ * 9));
        target.Module<ArmorModule>().Hits.Value = 0;
        if (sleeps)
            target.Module<RestModule>().Rest();
        if (isDazed)
            target.Module<DazeModule>().Stumble();
        // The doubling of a critical hit is already in the 200 passed here. On a dazed target 200
        // has to stay 200, and on a sleeper the result is 100 times RestModule.Harm, not 200 times
        // it.
        target.GetHit(bow.CreateHit(null!, target, default, default, isCritical ? 200 : 100, isCritical), out var taken);
        Assert.Equal(100 * times, taken, 1f);
    }

    /// <summary>He leaves a mark in the last moment.</summary>
    private void Dodge(Vector3 way)
    {
        BaseAreaTarget mark = null!;
        // The callback has to have run before the next line, which already uses the mark.
        Get<TargetFactory>().CreateAreaTargetAsync(Hero.Object.Position, Quaternion.Identity, made => mark = made, AimMarkers.Circle);
        (mark.Range, mark.Angle, mark.Remaining) = (1.2f, 360, 0.3f);
        mark.Show();
        Host.Step();
        // Two metres take him out of the range of 1.2, after one step in which he still stood
        // inside it.
        Hero.Object.Position += way * 2;
        mark.Remaining = 0.05f;
        Host.Step();
        mark.Hide();
        Wait(0.4f);
    }
}
