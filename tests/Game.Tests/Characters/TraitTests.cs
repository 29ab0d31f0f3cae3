/*
 * Checks that a Trait keeps what is written to its value between zero and its maximum, and that
 * its event tells of real changes only.
 */
using Quendal.Characters;

namespace Game.Tests.Characters;

public class TraitTests
{
    [Theory]
    [InlineData(50, -20, 0, true)]
    [InlineData(50, 120, 100, true)]
    [InlineData(100, 120, 100, true)]
    [InlineData(50, 50, 50, false)]
    public void Values_stay_between_nothing_and_the_maximum(float before, float written, float after, bool tells)
    {
        var health = new Trait(100, before);
        List<TraitValueChangeEventArgs> changes = [];
        health.OnValueChanged += (_, change) => changes.Add(change);
        health.Value = written;

        Assert.Equal(after, health.Value);
        Assert.Equal(tells ? [new TraitValueChangeEventArgs(before, after)] : [], changes);
    }

    /// <summary>
    /// The value stays at 80 under a maximum of 50, so Progress is 80 / 50 = 1.6; writing 70 then
    /// cuts it to 50, which is full.
    /// </summary>
    [Fact]
    public void A_lower_maximum_leaves_the_value_until_it_is_written()
    {
        var health = new Trait(100, 80);
        // The first number is the current value, 80, and not the old maximum of 100.
        health.OnMaxValueChanged += (_, change) => Assert.Equal(new TraitValueChangeEventArgs(80, 50), change);
        health.MaxValue = 50;
        Assert.Equal(1.6f, health.Progress);

        health.Value = 70;
        Assert.True(health.IsFull);
    }

    [Fact]
    public void Armour_of_nothing_is_empty_and_full_and_shows_no_progress()
    {
        var armour = new Trait();
        Assert.True(armour is { IsEmpty: true, IsFull: true, Progress: 0 });
    }
}
