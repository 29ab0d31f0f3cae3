/*
 * Checks the feedback that fighting gives the player: health bars, injury numbers and the blood on
 * the screen's edge. The first two tests play on a RunStage and read its managers, while the blood
 * tests put the effects into a plain Arena and read PostEffects. Each one changes health or
 * targeting, lets time pass where an effect needs it, and compares what is shown.
 */
using Game.Tests.Run;
using Quendal.Characters;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Characters;

/// <summary>What players see and hear of a fighter.</summary>
public sealed class AppearanceTests
{
    [Fact]
    public void A_boss_keeps_its_bar_while_the_hero_aims_at_a_minion()
    {
        using var run = new RunStage();
        var bars = RunStage.Get<HPBarsManager>();
        var (boss, minion, other) = (Foe(CreatureQuality.Boss), Foe(CreatureQuality.Minion), Foe(CreatureQuality.Minion));
        Assert.Equal((true, false), Shown());

        // The minion's bar comes with being targeted, while the boss's bar was there before. From
        // 100 each, the blows leave 75 and 50.
        minion.MarkTargeted(null, true);
        boss.Strike(25);
        minion.Strike(50);
        Assert.Equal((true, true), Shown());
        Assert.Equal((75, 50), (bars.BossHpBarController.Number.Value, bars.MinionHpBarController.Number.Value));

        // The new target is marked before the old one is let go, so the late release must not hide
        // the bar. The bar now belongs to the other minion, and the blow of 10 leaves it at 100.
        other.MarkTargeted(null, true);
        minion.MarkTargeted(null, false);
        minion.Strike(10);
        Assert.Equal((true, true), Shown());
        Assert.Equal(100, bars.MinionHpBarController.Number.Value);

        // The boss has 75 left, so this blow kills it and its bar goes too.
        boss.Strike(75);
        other.MarkTargeted(null, false);
        Assert.Equal((false, false), Shown());

        (bool, bool) Shown() => (bars.BossHpBarView.IsShowed, bars.MinionHpBarView.IsShowed);
        static EnemyCharacter Foe(CreatureQuality quality) => Arena.Creature(100, new HPBarModule { CreatureQuality = quality });
    }

    /// <summary>
    /// The expected kinds add up from 1: a critical blow adds 32 and armour 128, so both make 161.
    /// A headshot adds 64 in place of the critical's 32, and the warded row gives 513 with no 32
    /// although the blow is critical.
    /// </summary>
    [Theory]
    [InlineData(false, false, 0, 1)]
    [InlineData(true, false, 0, 33)]
    [InlineData(true, true, 0, 65)]
    [InlineData(false, false, 100, 129)]
    [InlineData(true, false, 100, 161)]
    [InlineData(true, false, 0, 513, 60)]
    public void Numbers_tell_what_kind_of_blow_it_was(bool critical, bool headshot, float armour, int kind, float warded = 0)
    {
        using var run = new RunStage();
        List<(float, int)> shown = [];
        RunStage.Get<InjuriesController>().OnShowInjury += (_, value, _, type) => shown.Add((value, (int)type));
        var creature = Arena.Creature(100, new InjuryModule(), new ArmorModule { BaseArmorIncrement = armour });
        var blow = FighterExtensions.Blow(20);
        (blow.isCritical, blow.isHeadshot, blow.Warded) = (critical, headshot, warded);
        creature.GetHit(blow, out _);
        // The number is the blow, not the health lost: 100 armour soaks up all 20 and 20 is still
        // shown. A headshot shows the whole health of 100.
        Assert.Equal([(headshot ? 100 : 20, kind)], shown);
    }

    /// <summary>With fewer than 50 points left the screen pulses; above, each loss flashes once.</summary>
    [Theory]
    [InlineData(55, 52, true, false)]
    [InlineData(60, 45, true, true)]
    [InlineData(45, 30, true, true)]
    [InlineData(30, 55, false, false)]
    public void Blood_tells_how_the_hero_is(float from, float to, bool soon, bool later)
    {
        using var arena = new Arena();
        var effects = new PostEffects();
        World.Add(new SceneObject { Components = { effects, new BloodVignetteEffect() } });
        var health = Arena.Hero(100, new BloodVignetteModule()).Module<AttributesModule>().Hits;
        health.Value = from;
        // Lets the flash from the first drop fade, so that blood seen later comes from the second
        // change or from low health.
        arena.Wait(4);
        health.Value = to;
        arena.Wait(0.1f);
        Assert.Equal(soon, effects.Blood);
        arena.Wait(4);
        Assert.Equal(later, effects.Blood);
    }

    /// <summary>The flash of a single wound is weaker by then.</summary>
    [Theory]
    [InlineData(15, false)]
    [InlineData(30, true)]
    public void Much_lost_at_once_pulses_for_a_moment_however_much_is_left(float blow, bool pulses)
    {
        using var arena = new Arena();
        var effects = new PostEffects();
        World.Add(new SceneObject { Components = { effects, new BloodVignetteEffect() } });
        // Blows of 15 and 30 leave 85 and 70 health, both above 50, so the pulse for low health
        // plays no part here.
        var hero = Arena.Hero(100, new BloodVignetteModule(), new GraceModule { _mostAtOnce = [0.4f], _perSecond = 0.1f });
        arena.Wait(4);
        hero.Strike(blow);
        arena.Wait(0.3f);
        Assert.Equal(pulses, effects.BloodAmount >= 0.5f);
        arena.Wait(4);
        Assert.False(effects.Blood);
    }
}
