/*
 * Settles when an ObservableProperty tells its listeners. An ordinary assignment announces only a
 * value that differs from the current one, and the loud, silent and hooked paths are checked
 * against that rule. The Heard helper assigns a series of values and returns those that were
 * announced.
 */
using Quendal.Core;

namespace Game.Tests.Core;

public class ObservablePropertyTests
{
    [Fact]
    public void Only_a_different_value_is_announced()
    {
        Assert.Equal([5], Heard(0, 0, 5, 5));
        Assert.Equal([float.NaN], Heard(0f, float.NaN, float.NaN));
        // Strings are compared by content: the second "a" is a separate instance and still counts
        // as unchanged.
        Assert.Equal(["a"], Heard(null, "a", new string('a', 1), "a"));
        Assert.Equal(["a", null], Heard(null, "a", null, null));
        Assert.Equal([0], Heard(default(int?), null, 0, 0));
        // DateTime equality looks at ticks and ignores the kind, so the local value with 5 ticks
        // is no change.
        Assert.Equal([new DateTime(5, DateTimeKind.Utc)], Heard(default, new DateTime(5, DateTimeKind.Utc), new DateTime(5, DateTimeKind.Local)));
        Assert.Equal([new Vector3(1, 2, 3), new Vector3(1, 2, 3.000001f)], Heard(default, new Vector3(1, 2, 3), new Vector3(1, 2, 3.000001f)));
        // Unlike a single float NaN, a vector of NaN never counts as equal to itself, so both
        // assignments are announced.
        Assert.Equal(2, Heard(default, new Vector3(float.NaN), new Vector3(float.NaN)).Count);
    }

    [Fact]
    public void Loud_silent_and_repeated_announcements()
    {
        var health = new ObservableProperty<int>();
        List<int> heard = [];
        health.OnValueChanged += heard.Add;

        health.SetValueLaudly(0);
        health.SetValueSilently(7);
        Assert.Equal([0], heard);

        health.NotifyChange();
        Assert.Equal([0, 7], heard);
    }

    [Fact]
    public void A_hooked_property_follows_changes_but_takes_nothing_over()
    {
        var (source, copy) = (new ObservableProperty<int> { Value = 3 }, new ObservableProperty<int>());
        copy.HookTo(source);
        Assert.Equal(0, copy.Value);

        List<int> heard = [];
        copy.OnValueChanged += heard.Add;
        // The source announces 0 loudly, but the copy already holds 0 and stays quiet. Only the 4
        // passes on, as the 5 comes after unhooking.
        source.SetValueLaudly(0);
        source.Value = 4;
        copy.UnhookFrom(source);
        source.Value = 5;
        Assert.Equal([4], heard);
    }

    private static List<T> Heard<T>(T start, params T[] values)
    {
        var property = new ObservableProperty<T>();
        // Set silently before anyone listens, so the start value never appears in the result.
        property.SetValueSilently(start);
        List<T> heard = [];
        property.OnValueChanged += heard.Add;
        foreach (var value in values)
            property.Value = value;
        return heard;
    }
}
