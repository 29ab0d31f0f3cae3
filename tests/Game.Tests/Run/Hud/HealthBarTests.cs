/*
 * Checks the bars that HPBarsManager makes for the hero and for creatures, and its two standing
 * bars for a boss and a minion. A bar is made over an anchor and fed through SetNumber,
 * SetProgress and Weight; what comes of it is read from the part's texts or from the bar's view.
 * Places, fades and removal are checked only after the run has waited, whereas numbers and instant
 * progress are read at once.
 */
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.UI;

namespace Game.Tests.Run;

public class HealthBarTests
{
    /// <summary>The hero's is read in his corner: two would not agree.</summary>
    [Fact]
    public void No_bar_has_a_number_until_the_player_wants_those_of_creatures()
    {
        using var run = new RunStage();
        var bars = RunStage.Get<HPBarsManager>();
        // The hero's bar gets a number too, yet it is missing from the texts even after the
        // setting is on.
        bars.InstantiateHPBar(Hud.HeroBar, RunStage.Anchor()).SetNumber(49.6f);
        var creature = bars.InstantiateHPBar(Hud.CreatureBar, RunStage.Anchor());
        creature.SetNumber(7);
        Assert.Empty(run.Texts("Health bars"));
        // The setting reaches bars that already exist: the 7 given earlier appears without another
        // SetNumber.
        AppSettings.Instance.ShowEnemyHPNumber.Value = true;
        Assert.Equal(["7"], run.Texts("Health bars"));
        creature.SetNumber(3);
        Assert.Equal(["3"], run.Texts("Health bars"));
    }

    /// <summary>
    /// The number is rounded up: 49.2 gives 50 and 0.2 gives 1, while whole numbers such as 49 and
    /// 0 stay as they are.
    /// </summary>
    [Theory]
    [InlineData(49.2f, "50")]
    [InlineData(49, "49")]
    [InlineData(0.2f, "1")]
    [InlineData(0, "0")]
    public void The_number_is_the_next_whole_one_as_in_the_town_and_never_0_for_the_living(float health, string shown)
    {
        using var run = new RunStage();
        AppSettings.Instance.ShowEnemyHPNumber.Value = true;
        var bar = RunStage.Get<HPBarsManager>().InstantiateHPBar(Hud.CreatureBar, RunStage.Anchor());
        bar.SetNumber(100);
        bar.SetNumber(health);
        Assert.Equal([shown], run.Texts("Health bars"));
    }

    /// <summary>
    /// An empty share and one that is not a number, such as 0 / 0, both end at 0.0001 instead of
    /// reaching the bar as they are.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 0.3f)]
    [InlineData(0, 0.0001f)]
    [InlineData(float.NaN, 0.0001f)]
    public void A_layer_keeps_a_sliver(float share, float fill)
    {
        using var run = new RunStage();
        var bar = RunStage.Get<HPBarsManager>().InstantiateHPBar(Hud.CreatureBar, RunStage.Anchor());
        bar.SetProgress(BarType.Heath, share, instant: true);
        Assert.Equal(fill, bar.Object.Get<HPBarView>()!._healthProgressBar!.Value);
    }

    [Fact]
    public void Bars_stay_over_their_characters_and_go_with_the_scene()
    {
        using var run = new RunStage();
        var (bars, anchor) = (RunStage.Get<HPBarsManager>(), RunStage.Anchor());
        var bar = bars.InstantiateHPBar(Hud.CreatureBar, anchor);
        var other = bars.InstantiateHPBar(Hud.CreatureBar, anchor);
        anchor.Position = new Vector3(1, 0.5f, 0);
        run.Wait(0.02f);
        var view = Camera.Main!.ToView(anchor.Position);
        // The camera's view gives shares of the screen, so they are multiplied by its size before
        // they are compared, to one decimal.
        Assert.Equal(view.X * Screen.Size.X, bar.Object.Position.X, 1);
        Assert.Equal(view.Y * Screen.Size.Y, bar.Object.Position.Y, 1);

        bars.DestroyHPBar(bar);
        // Destroying a bar twice, or passing null, must neither throw nor take the other bar
        // along.
        bars.DestroyHPBar(bar);
        bars.DestroyHPBar(null);
        run.Wait(0.02f);
        Assert.Equal((false, true), (bar.Exists(), other.Exists()));
        bars.TryDeinitialize();
        run.Wait(0.02f);
        Assert.False(other.Exists());
    }

    [Fact]
    public void Of_creatures_bars_on_one_spot_only_the_one_that_matters_most_is_seen_whole()
    {
        using var run = new RunStage();
        var bars = RunStage.Get<HPBarsManager>();
        // The first three bars crowd together at 3, 3.1 and 3.2 and the last is alone at 8. Of the
        // crowd the second is whole: it outweighs the first by 30 to 10 and is preferred to the
        // third, which has the same weight. The last has no rival, so its low weight does not
        // matter.
        var shown = new[] { (3, 10), (3.1f, 30), (3.2f, 30), (8, 10) }.Select(one =>
        {
            var bar = bars.InstantiateHPBar(Hud.CreatureBar, RunStage.Anchor(one.Item1));
            bar.SetProgress(BarType.Heath, 0.5f, instant: true);
            bar.Weight = one.Item2;
            return bar;
        }).ToArray();
        Assert.Equal([false, true, false, true], AreWhole());
        shown[0].Weight = float.MaxValue;
        Assert.Equal([true, false, false, true], AreWhole());
        // Once the heaviest is gone the second is whole again; the list is now one shorter, as
        // AreWhole skips destroyed bars.
        bars.DestroyHPBar(shown[0]);
        Assert.Equal([true, false, true], AreWhole());

        IEnumerable<bool> AreWhole()
        {
            // Half a second lets the fades end, since only an opacity of exactly 1 counts as
            // whole.
            run.Wait(0.5f);
            return shown.Where(bar => bar.Exists()).Select(bar => bar.Object.Get<HPBarView>()!._fade!.Opacity == 1);
        }
    }

    [Fact]
    public void A_boss_and_a_minion_are_shown_side_by_side_with_what_makes_them_special()
    {
        using var run = new RunStage(scene => scene.Set(new BonusStorage
        {
            Bonuses = [new() { Type = BonusType.Dodge, LocalizeShortText = "dodge" }, new() { Type = BonusType.MagicFind, LocalizeShortText = "find" }],
        }));
        var bars = RunStage.Get<HPBarsManager>();
        Assert.False(bars.BossHpBarView.IsShowed || bars.MinionHpBarView.IsShowed);
        bars.BossHpBarController.SetBonuses([BonusType.Dodge, BonusType.MagicFind]);
        bars.BossHpBarView.Show();
        bars.MinionHpBarView.Show();
        // Each short text gets the prefix bonus/ and a line of its own, in the order in which the
        // bonuses were passed.
        Assert.Equal(["<nobr>bonus/dodge\nbonus/find</nobr>"], run.Texts("Boss"));
        // Null clears the texts of the bonuses shown before.
        bars.BossHpBarController.SetBonuses(null);
        Assert.Empty(run.Texts("Boss"));
        Assert.True(bars.MinionHpBarView.IsShowed);
    }
}
