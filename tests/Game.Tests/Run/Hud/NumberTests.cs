/*
 * Strikes anchors placed in the world through InjuriesController and checks which damage, heal and
 * corruption numbers the display then shows. A test builds its own RunStage, lets frames pass
 * where time matters, and reads the part called "Numbers", either as visible label texts or as the
 * positions of the InjuryController entries in it. Time advances through run.Wait alone, in frames
 * of 0.02 s, so nothing moves or expires between two calls.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.UI;

namespace Game.Tests.Run;

public class NumberTests
{
    private const string Part = "Numbers";

    /// <summary>
    /// The rows fix the rounding, 12.2 giving "-13", and the single caption that is left when
    /// several flags meet: Dazed or Caught wins over Critical, AllSparks over ChargedShot. Headshot
    /// expects its caption without "-40".
    /// </summary>
    [Theory]
    [InlineData(12.2f, DamageType.Physical, InjuryType.Damage | InjuryType.Critical, "-13", "combat/critical")]
    [InlineData(9, DamageType.Physical, InjuryType.Damage | InjuryType.Critical | InjuryType.Dazed, "-9", "combat/dazed")]
    [InlineData(9, DamageType.Physical, InjuryType.Damage | InjuryType.Critical | InjuryType.Caught, "-9", "combat/off_guard")]
    [InlineData(900, DamageType.Physical, InjuryType.Damage | InjuryType.ChargedShot | InjuryType.AllSparks, "-900", "combat/all_sparks")]
    [InlineData(5, DamageType.Fire, InjuryType.Damage, "-5")]
    [InlineData(3, DamageType.Physical, InjuryType.Damage | InjuryType.Armor, "-3")]
    [InlineData(40, DamageType.Physical, InjuryType.Damage | InjuryType.Headshot, "combat/headshot")]
    [InlineData(0, DamageType.Physical, InjuryType.Charge, "combat/charge")]
    public void A_blow_shows_what_it_did(float damage, DamageType type, InjuryType injury, params string[] texts)
    {
        using var run = new RunStage();
        RunStage.Get<InjuriesController>().Show(RunStage.Anchor(), damage, type, injury);
        Assert.Equal(texts, run.Texts(Part));
    }

    [Fact]
    public void Healing_rounds_up_and_nothing_is_no_news()
    {
        using var run = new RunStage();
        var numbers = RunStage.Get<InjuriesController>();
        // A frame passes after the heal of 0, so that a number appearing late would be caught too.
        numbers.ShowHeal(RunStage.Anchor(), 0);
        run.Wait(0.02f);
        Assert.Empty(run.Texts(Part));
        numbers.ShowHeal(RunStage.Anchor(), 0.01f);
        numbers.ShowCorruption(RunStage.Anchor(), 10);
        Assert.Equal(["+1", "+10"], run.Texts(Part));
    }

    [Fact]
    public void A_number_goes_after_its_time_or_with_its_target_and_stands_still_while_the_game_does()
    {
        using var run = new RunStage();
        var (numbers, gone) = (RunStage.Get<InjuriesController>(), RunStage.Anchor());
        numbers.Show(RunStage.Anchor(), 1, DamageType.Physical, InjuryType.Damage);
        numbers.Show(gone, 2, DamageType.Physical, InjuryType.Damage);
        // The target goes before the first frame, so its "-2" has to vanish long before its time
        // is up.
        gone.Destroy();
        run.Wait(0.04f);
        Assert.Equal(["-1"], run.Texts(Part));
        // Three seconds of frames at scale 0 must not age the number. Back at scale 1, 0.04 + 0.64
        // = 0.68 s of running time has to be enough to remove it.
        Clock.Scale = 0;
        run.Wait(3);
        Assert.Equal(["-1"], run.Texts(Part));
        Clock.Scale = 1;
        run.Wait(0.64f);
        Assert.Empty(run.Texts(Part));
    }

    [Fact]
    public void Numbers_of_one_moment_can_all_be_read()
    {
        using var run = new RunStage();
        var target = RunStage.Anchor();
        for (var i = 0; i < 4; i++)
            RunStage.Get<InjuriesController>().ShowHeal(target, 30);
        var ends = run.Part(Part).GetBelow<InjuryController>(inactiveToo: false).Select(entry => entry.Offset.Value).ToArray();
        Assert.Equal(4, ends.Length);
        // With j below i the four numbers make six pairs, and a pair passes if it is far enough
        // apart in one direction.
        for (var i = 0; i < ends.Length; i++)
            for (var j = 0; j < i; j++)
                Assert.True(MathF.Abs(ends[i].X - ends[j].X) > 100 || MathF.Abs(ends[i].Y - ends[j].Y) > 40);
    }

    /// <summary>More than are made ahead, and again with those that have been used.</summary>
    [Fact]
    public void However_many_are_struck_each_has_its_number_over_it()
    {
        const int Many = 60, InRow = 12;
        using var run = new RunStage();
        for (var round = 0; round < 2; round++)
        {
            // Twelve in a row and five rows: i = 0 stands at (-3.3, -1.4), i = 59 at (3.3, 1.4).
            for (var i = 0; i < Many; i++)
                RunStage.Get<InjuriesController>().Show(
                    RunStage.Anchor(0.6f * (i % InRow - 5.5f), 0.7f * (i / InRow - 2)), i + 1, DamageType.Physical, InjuryType.Damage);
            run.Wait(0.02f);
            var numbers = run.Part(Part).GetBelow<InjuryController>(inactiveToo: false).ToArray();
            Assert.Equal(Enumerable.Range(1, Many).Select(value => $"-{value}"), run.Texts(Part));
            Assert.All(numbers, number => Assert.Equal(Camera.Main!.ToView(number.Target!.Position).X * Screen.Size.X, number._place.Position.X, 1));
            // The first round must be gone by now, or the second would read 120 texts instead of
            // 60.
            run.Wait(1.1f);
        }
    }
}
