/*
 * Lets cantors sing at the hero and checks whom the bars strike, what an interruption ends and how
 * a choir takes turns. BeginBefore sets up the same level room for each test, and Bars tells from
 * the marks on the floor how far a verse has come. The tests wait on that count before they move
 * the hero or break off the song.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>A cantor's song comes over the floor in three bars, and the hero crosses them.</summary>
public sealed class VerseTests : QuietRoom
{
    /// <summary>
    /// Marks that merely announce, and those without an enemy as striker, are left out.
    /// </summary>
    private static int Bars => World.All<ProjectileTarget>().Count(static mark => mark is { IsShowed: true, OnlyAnnounces: false, Striker: EnemyCharacter });

    /// <param name="way">Where he goes from the moment in which the first bar has sounded, and for how many seconds.</param>
    [Theory]
    [InlineData(null, 0, true)]
    [InlineData(Key.A, 0.3f, true)]
    [InlineData(Key.S, 0.3f, true)]
    [InlineData(Key.W, 0.3f, false)]
    public void It_strikes_whoever_stays_steps_aside_or_back_but_not_who_steps_into_the_bar_that_has_sounded(Key? way, float seconds, bool isStruck)
    {
        var singer = BeginBefore(new Vector3(0, 0, 9));
        var blows = Blows();
        Host.Until(() => Bars == 2, limit: 8);
        Wait(0.5f);
        // He sets off half a second after two bars are counted; a null key leaves him standing.
        if (way is { } key)
            Hold(key, seconds);
        Host.Until(() => Bars == 0, limit: 3);
        Wait(0.2f);
        Assert.Equal(isStruck, blows.Exists(static blow => blow.Hit is { hitter: VerseAbility, corruption: > 0 }));
        // The singer stumbles in just the case in which his verse struck nobody.
        Assert.Equal(!isStruck, singer.Module<DazeModule>().Stumbles);
    }

    [Fact]
    public void Whoever_breaks_it_off_hears_nothing_more_of_it()
    {
        var singer = BeginBefore(new Vector3(0, 0, 9));
        var blows = Blows();
        Host.Until(() => Bars == 2, limit: 8);
        Assert.True(singer.Module<DazeModule>().Interrupt(Vector3.UnitZ));
        // No step is run in between, so the bars must go within the call itself.
        Assert.Equal(0, Bars);
        Wait(1.5f);
        Assert.Empty(blows);
    }

    /// <summary>There is time for a charged shot between two verses.</summary>
    [Fact]
    public void Of_a_choir_one_sings_at_a_time_and_each_has_his_turn()
    {
        BeginBefore(new Vector3(-3, 0, 9));
        // These stand at x = -1, 1 and 3, which makes four with the one at -3.
        for (var i = 0; i < 3; i++)
            Outing.Summon(Cantor, new Vector3(2 * i - 1, 0, 9));
        var (sung, last) = (new List<(float At, EnemyCharacter Who)>(), default(EnemyCharacter));
        for (var end = Clock.Time + 26; Clock.Time < end; Host.Step())
        {
            Hero.At(3 * MathF.Sin(Clock.Time), 4);
            var singers = Living.FindAll(static one => one.Module<CreatureAbilitiesModule>().Threatens);
            Assert.InRange(singers.Count, 0, 1);
            // A pause sets last to null, so the same cantor counts again when he starts anew.
            if (singers.FirstOrDefault() is { } now && now != last)
                sung.Add((Clock.Time, now));
            last = singers.FirstOrDefault();
        }

        Assert.InRange(sung.Count, 5, 9);
        // Measured from start to start, not from the end of a verse.
        Assert.All(sung.Zip(sung.Skip(1), static (one, next) => next.At - one.At), static apart => Assert.InRange(apart, 2.6f, 10));
        Assert.Equal(4, sung.DistinctBy(static one => one.Who).Count());
    }

    private EnemyCharacter BeginBefore(Vector3 place)
    {
        BeginAlone(new Outing(2, GameDifficulty.Medium) { Piece = "Ground 0" });
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Hero.At(0, 4);
        return Outing.Summon(Cantor, place);
    }
}
