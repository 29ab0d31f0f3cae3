/*
 * Walks one run through rooms 1 to 10 and notes the current room index each time the host opens an
 * advert. Without the booster the list has to stay empty; with it, it has to hold room 6 alone.
 */
using Game.Tests.Run;
using Playing;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Game.Tests.Online;

/// <summary>Adverts between the rooms of a real run. Creatures die as they come, and each room takes a minute of the clock.</summary>
public sealed class RoomAdvertTests : RealOuting
{
    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "6")]
    public void They_come_only_with_their_booster_late_and_seldom_and_the_run_goes_on(bool boosterIsOn, string rooms)
    {
        Begin(new Outing(4));
        if (boosterIsOn)
            SwitchBoosterOn();
        List<int> shownIn = [];
        // Subscribed before the first room, so an advert that came too early would appear in the
        // list and fail the comparison.
        Host.Adverts.Opened += _ => shownIn.Add(Get<MapDataModule>().CurrentRoomIndex);

        var player = new Player { WatchesAdverts = false };
        for (var room = 1; room <= 10; room++)
        {
            Host.Sleep(TimeSpan.FromMinutes(1));
            // The kill is repeated on each check, because a room can send further creatures after
            // the first are dead.
            Host.Until(() =>
            {
                Living.ForEach(Kill);
                player.Turn();
                return Get<MapDataModule>().CurrentRoomIndex == room && MapEventsModule.IsRoomPrepared;
            }, limit: 120);
        }

        Assert.Equal(rooms, string.Join(' ', shownIn));
        Assert.Equal(0, Mixer.Main.Level("MusicVolume"));
    }

    private static void SwitchBoosterOn()
    {
        var booster = Get<BoosterService>().GetBooster(BoosterService.INTERSTICIAL_AD_BOOSTER_ID)!;
        Outside.Network = new Connected();
        booster.IgnoreEffect = false;
        booster.TryToApplyEffect();
    }
}
