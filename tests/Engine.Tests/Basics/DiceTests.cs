/*
 * Checks a random number source by its results: a fixed sequence for a fixed seed, an even spread
 * over ranges, disc and sphere, and a state that moves on alike whatever the arguments are. The
 * spread tests count a large sample and accept a band around the expected share. The two shared
 * sources are compared inside a TestHost, by the state of one before and after a draw from the
 * other.
 */
namespace Engine.Tests;

public class DiceTests
{
    [Fact]
    public void The_sequence_of_a_seed_is_the_same_for_ever()
    {
        var dice = new Dice();
        dice.Seed(12345);

        Assert.Equal([300, 869, 553, 331, 760], Enumerable.Range(0, 5).Select(_ => dice.Int(0, 1000)));
    }

    [Fact]
    public void Every_whole_number_can_be_drawn_as_a_seed()
    {
        var dice = new Dice();
        dice.Seed(1);
        var draws = Enumerable.Range(0, 1000).Select(_ => dice.Int(int.MinValue, int.MaxValue)).ToList();

        Assert.InRange(draws.Count(draw => draw < 0), 400, 600);
        // Half of the range lies beyond 2^30 on either side, so about 500 of 1000 are due. The
        // cast to long comes first because Math.Abs throws on int.MinValue.
        Assert.InRange(draws.Count(draw => Math.Abs((long)draw) > 1 << 30), 400, 600);
    }

    /// <summary>An aim line and the shot that follows it must draw the same numbers.</summary>
    [Fact]
    public void Arguments_never_shift_later_draws()
    {
        var (one, other) = (new Dice(), new Dice());
        one.Seed(7);
        other.Seed(7);

        // An empty or reversed range gives its first argument and still uses up a draw, or the
        // states below would differ.
        Assert.Equal((5, 5), (one.Int(5, 5), one.Int(5, 2)));
        _ = (one.Float(0, 0), one.Unit(), one.InDisc(), one.InSphere());
        _ = (other.Int(0, 9), other.Int(0, 90), other.Float(-5, 5), other.Unit(), other.InDisc(), other.InSphere());

        Assert.Equal(other.State, one.State);
    }

    [Fact]
    public void Decoration_never_changes_the_rules()
    {
        using var host = new TestHost(seed: 3);
        var before = Dice.Rules.State;

        Dice.Looks.InSphere();

        Assert.Equal(before, Dice.Rules.State);
    }

    [Fact]
    public void Points_fill_disc_and_sphere_evenly()
    {
        var dice = new Dice();
        var discs = Enumerable.Range(0, 4000).Select(_ => dice.InDisc()).ToList();
        var spheres = Enumerable.Range(0, 4000).Select(_ => dice.InSphere()).ToList();

        // a quarter of a disc and an eighth of a sphere lie within half the radius
        Assert.InRange(discs.Count(point => point.Length() < 0.5f), 900, 1100);
        Assert.InRange(spheres.Count(point => point.Length() < 0.5f), 430, 570);
        Assert.InRange(spheres.Count(point => point.Y > 0), 1880, 2120);
        Assert.All(discs, point => Assert.InRange(point.Length(), 0, 1.00001f));
        Assert.All(spheres, point => Assert.InRange(point.Length(), 0, 1.00001f));
    }
}
