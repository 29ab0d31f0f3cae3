/*
 * Plays short staged fights to check when the hero reads "Dodged!" and when "Lucky: no harm". A
 * test begins an outing, puts the hero and a striker, shot or mark in place, then moves the clock
 * with Wait, Host.Step or Host.Until and looks at the texts on the screen. The first text, with
 * one lit spark, belongs to a step out of a mark shortly before it runs out; the second comes from
 * a Dodge bonus.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>The player can tell his skill from his luck.</summary>
public sealed class DodgeTests : QuietRoom
{
    /// <summary>In the last moment, long before the blow, or not at all; and somebody who is always lucky, but not there.</summary>
    [Theory]
    [InlineData(Stumpwarden, 0.3f, false, "Dodged!")]
    [InlineData(Stumpwarden, 0.8f, false, null)]
    [InlineData(Stumpwarden, 0, false, null)]
    [InlineData(Stumpwarden, 0, true, null)]
    [InlineData(Picker, 0, true, null)]
    [InlineData(Stumpwarden, 0.3f, false, null, true)]
    public void Only_who_steps_out_of_a_mark_in_time_has_dodged(int kind, float left, bool isLucky, string? word, bool isWounded = false)
    {
        BeginAlone(new Outing(2));
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        var creature = Tame(Outing.Summon(kind, Hero.Object.Position + Vector3.UnitZ * 1.3f));
        if (isLucky)
            Bonuses.AddMod("Lucky", BonusType.Dodge, 3);
        Wait(2.5f);
        var weapon = creature.Module<MeleeWeaponCombatModule>();
        if (isWounded) // by what that one did just before
            Hero.GetHit(new Hit(weapon, Hero.Object.Position, Vector3.UnitY, 1), out _);
        weapon.Attack(Hero);
        // The first wait ends when the creature's mark appears, the second when it has run down to
        // the given rest or is gone. With 0.8 the hero leaves too early for praise, with 0.3 in
        // time, and with 0 he stays where he is.
        Host.Until(() => Mark() is { Remaining: > 0 }, limit: 1);
        Host.Until(() => Mark() is not { } mark || mark.Remaining <= left, limit: 3);
        if (left > 0)
            Stand(Hero.Object.Position + Vector3.UnitX * 3);
        HashSet<string> told = [];
        // The texts are looked for on each step of 1.5 seconds, as they need not still show at the
        // end. The set counts a text once, and a second, unexpected text fails the comparison.
        for (var end = Clock.Time + 1.5f; Clock.Time < end; Host.Step())
            foreach (var text in new[] { "Dodged!", "Lucky: no harm" })
                if (Shows(text))
                    told.Add(text);
        Assert.Equal(word is null ? [] : [word], told);
        Assert.Equal(word == "Dodged!" ? 1 : 0, Hero.Module<SparksModule>().Lit.Value);

        BaseTarget? Mark() => BaseTarget.Shown.Find(mark => mark.IsShowed && mark.Striker == creature);
    }

    /// <summary>He had been lucky in one circle, and was struck in the next while he still read so.</summary>
    [Theory]
    [InlineData(Lampmoth, true)]
    [InlineData(Fusekeeper, false)]
    public void Luck_is_for_shots_and_not_for_what_comes_down_on_a_mark(int kind, bool isSpared)
    {
        BeginAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Bonuses.AddMod("Lucky", BonusType.Dodge, 3);
        Outing.Summon(kind, Hero.Object.Position + Vector3.UnitZ * 5);
        var (health, isLucky) = (Health.Value, false);
        // Ends at whichever comes first, the lucky text or a loss of health, so a later shot
        // cannot blur the result.
        Host.Until(() => (isLucky |= Shows("Lucky: no harm")) || Health.Value < health, limit: 12);
        Assert.Equal((isSpared, isSpared), (isLucky, Health.Value == health));
    }

    [Fact]
    public void Whoever_is_lucky_is_so_for_the_rest_of_a_volley()
    {
        BeginAlone(new Outing(2));
        LetTheHeroEndureAll();
        var shot = new Projectile();
        World.Add(new SceneObject { Components = { shot } });
        Bonuses.AddMod("Lucky", BonusType.Dodge, 3);
        Assert.False(IsStruck());
        // -9 outweighs the 3 from before, so a fresh roll would now fail. The same shot still
        // spares him 0.3 seconds after the first hit, and strikes at 1.2 seconds.
        Bonuses.AddMod("Clumsy", BonusType.Dodge, -9);
        Wait(0.3f);
        Assert.False(IsStruck());
        Wait(0.9f);
        Assert.True(IsStruck());

        bool IsStruck() => Hero.GetHit(new Hit(hitter: null, Hero.Object.Position, Vector3.UnitY, 1, damageSource: shot), out _);
    }

    /// <summary>Of two blows of one moment luck spares him only one.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_loses_health_does_not_read_that_he_came_to_no_harm(bool isLuckFirst)
    {
        BeginAlone(new Outing(2));
        var (numbers, chest) = (Screen<InjuriesController>(), Hero.Module<InjuryModule>().Anchor);
        if (isLuckFirst)
            numbers.ShowDodge(chest);
        Wait(0.1f);
        numbers.Show(chest, 30, DamageType.Physical, InjuryType.Damage);
        if (!isLuckFirst)
            numbers.ShowDodge(chest);
        Wait(0.1f);
        Assert.Equal((true, false), (Shows("-30"), Shows("Lucky: no harm")));
        Wait(2);
        numbers.ShowDodge(chest);
        Wait(0.1f);
        Assert.True(Shows("Lucky: no harm"));
    }

    [Fact]
    public void Nobody_is_praised_while_he_stands_in_the_next_mark()
    {
        BeginAlone(new Outing(2));
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        // The centres are 3 apart and each circle reaches 1.2, so they do not overlap: the step
        // out of the first ends in the middle of the second.
        var (first, second) = (MarkAt(Hero.Object.Position), MarkAt(Hero.Object.Position + Vector3.UnitX * 3));
        first.Remaining = 0.3f;
        Host.Step();
        Stand(Hero.Object.Position + Vector3.UnitX * 3);
        first.Remaining = 0.05f;
        Host.Step();
        first.Hide();
        for (var end = Clock.Time + 0.6f; Clock.Time < end; Host.Step())
            Assert.False(Shows("Dodged!"));
        // The spark is lit at once; only the word waits until he stands clear of the second mark.
        Assert.Equal(1, Hero.Module<SparksModule>().Lit.Value);
        Stand(Hero.Object.Position + Vector3.UnitZ * 3);
        Host.Step(2);
        Assert.True(Shows("Dodged!"));
        second.Hide();

        static BaseTarget MarkAt(Vector3 place)
        {
            BaseAreaTarget made = null!;
            // The callback has to run before this call returns, since the next line already uses
            // what it stored.
            Get<TargetFactory>().CreateAreaTargetAsync(place, Quaternion.Identity, mark => made = mark, AimMarkers.Circle);
            (made.Range, made.Angle, made.Remaining) = (1.2f, 360, 2);
            made.Show();
            return made;
        }
    }
}
