/*
 * Drives a CurseModule on a RunStage and reads the meter back as the player would see it: its
 * texts and its lights. The module is handed to the scene while the stage is built, and after that
 * a test just sets Corruption.Value and lets time pass. The timing tests rest on two spans after a
 * full meter: 0.5 s of real time in which changes are ignored, and 0.75 s of game time for which
 * it stays in view.
 */
using Quendal.Abilities;
using Quendal.UI;

namespace Game.Tests.Run;

public class CorruptionTests
{
    private const string Part = "Corruption";

    [Theory]
    [InlineData(37.6f, "37")]
    [InlineData(0, "0")]
    [InlineData(300, "100")]
    public void The_meter_shows_whole_points(float corruption, string text)
    {
        // Fractions are cut, not rounded (37.6 reads 37), and a value above the maximum reads as
        // the maximum (300 reads 100).
        var curses = new CurseModule();
        using var run = new RunStage(scene => scene.Set(curses));
        curses.Corruption.Value = corruption;
        Assert.Equal([text, "/", "100"], run.Texts(Part));
    }

    /// <summary>At speed 1.5 the 0.75 s of game time are exactly the 0.5 s of real time in which changes are ignored.</summary>
    [Theory]
    [InlineData(1, 100)]
    [InlineData(1.5f, 100)]
    [InlineData(1, 125)]
    public void A_full_meter_is_seen_before_it_is_taken_off(float speed, float size)
    {
        var curses = new CurseModule();
        curses.Corruption.MaxValue = size;
        using var run = new RunStage(scene => scene.Set(curses));
        Clock.Scale = speed;
        curses.Corruption.Value = 80;
        curses.Corruption.Value = size;
        // The 0 comes at 0.2 s and the 7 at 0.5 s; neither may replace the full number yet. Half a
        // second later the meter has caught up with the latest value, 7, without another change.
        run.Wait(0.2f);
        curses.Corruption.Value = 0;
        run.Wait(0.3f);
        curses.Corruption.Value = 7;
        Assert.Equal($"{size}", run.Texts(Part)[0]);
        run.Wait(0.5f);
        Assert.Equal("7", run.Texts(Part)[0]);
    }

    [Fact]
    public void A_change_late_in_the_wait_ends_it()
    {
        var curses = new CurseModule();
        using var run = new RunStage(scene => scene.Set(curses));
        curses.Corruption.Value = 100;
        curses.Corruption.Value = 0;
        // 0.6 s is past the 0.5 s of ignored changes but short of the 0.75 s wait, so the 12 must
        // show at once.
        run.Wait(0.6f);
        curses.Corruption.Value = 12;
        Assert.Equal("12", run.Texts(Part)[0]);
    }

    /// <summary>Which light plays tells the player where the murk came from.</summary>
    [Theory]
    [InlineData("found", true, false, false)]
    [InlineData("paid", false, true, false)]
    [InlineData("cleansed", false, false, true)]
    [InlineData("taken off", false, false, false)]
    public void Each_way_to_change_has_its_effect(string how, bool incoming, bool paid, bool cleansed)
    {
        var curses = new CurseModule();
        using var run = new RunStage(scene => scene.Set(curses));
        curses.Corruption.Value = 20;
        // The light of this first rise has to be over, or "taken off" would find it still playing.
        run.Wait(1);
        var (bar, view) = (RunStage.Get<CurseBarController>(), run.Part(Part).Get<CurseBarView>()!);
        (bar.HandleBuyForCorruption, bar.HandleCleanseCorruption) = (how == "paid", how == "cleansed");
        // The flags are set before the value, because the change itself picks the light by them.
        curses.Corruption.Value = how switch { "cleansed" or "taken off" => 0, _ => 60 };
        var played = new[] { view._inputCorruptionEffects, view._inputCorruptionEffectsFromBuy, view._cleanseCorruptionEffect }
            .Select(effects => effects[0].IsPlaying);
        Assert.Equal([incoming, paid, cleansed], played);
        // One change uses the flag up; left standing, it would colour the next one.
        Assert.False(bar.HandleBuyForCorruption || bar.HandleCleanseCorruption);
    }

    [Fact]
    public void What_a_continued_run_begins_with_is_no_news()
    {
        var curses = new CurseModule { CorruptionOnStartup = 40 };
        using var run = new RunStage(scene => scene.Set(curses));
        var light = run.Part(Part).Get<CurseBarView>()!._inputCorruptionEffects[0];
        // Play brings in the 40 without a light; the rise to 45 then proves that the light does
        // work.
        curses.Play();
        Assert.Equal(("40", false), (run.Texts(Part)[0], light.IsPlaying));
        curses.Corruption.Value = 45;
        Assert.True(light.IsPlaying);
    }
}
