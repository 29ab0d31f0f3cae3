/*
 * Starts the first dungeon at three difficulties and tells by the creatures' IDs who lives in its
 * first room; where there are guests, no hint may be shown.
 */
using Playing;
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Run;

/// <summary>The first dungeon, for whoever has lit the last lamp.</summary>
public sealed class SnowRoadTests : RealOuting
{
    private const int FirstFromBelow = 200;

    [Theory]
    [InlineData(GameDifficulty.Easy, false)]
    [InlineData(GameDifficulty.Medium, true)]
    [InlineData(GameDifficulty.Hard, true)]
    public void Its_first_room_belongs_to_guests_from_below_who_teach_nothing(GameDifficulty difficulty, bool hasGuests)
    {
        Begin(new Outing(1, difficulty));
        // He has to outlive eight seconds among creatures that nobody kills.
        LetTheHeroEndureAll();
        var lessons = 0;
        // Subscribed before the first creature appears, so that a hint on its arrival is counted
        // too.
        Get<HintService>().OnShow += _ => lessons++;
        Host.Until(() => Living.Count > 0, limit: 10);
        Assert.All(Living, one => Assert.Equal(hasGuests, one.ID > FirstFromBelow));
        if (!hasGuests)
            return;
        Wait(8);
        Assert.Equal(0, lessons);
    }
}
