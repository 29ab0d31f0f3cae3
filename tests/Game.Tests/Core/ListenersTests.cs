/*
 * Checks that Listeners may be changed by a listener while they are being told: a round under way
 * keeps the members it began with.
 */
using Quendal.Core;

namespace Game.Tests.Core;

public class ListenersTests
{
    [Fact]
    public void Who_leaves_or_joins_while_they_are_told_counts_from_the_next_time_on()
    {
        var (listeners, heard) = (new Listeners<Action>(), new List<string>());
        Action late = () => heard.Add("late"), second = () => heard.Add("second");
        Action first = () =>
        {
            heard.Add("first");
            listeners.Remove(second);
            listeners.Add(late);
        };
        listeners.Add(first);
        listeners.Add(second);

        Tell();
        Assert.Equal(["first", "second"], heard);

        // Without this, first would be heard again in the second round and repeat its Remove and
        // Add.
        listeners.Remove(first);
        Tell();
        Assert.Equal(["first", "second", "late"], heard);

        void Tell()
        {
            foreach (var listener in listeners.Now)
                listener();
        }
    }
}
