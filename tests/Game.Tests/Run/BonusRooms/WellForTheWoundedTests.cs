/*
 * Wins rooms with a chosen share of health and compares what the doors promise before and after.
 * WinWith sets the health at the moment of victory, Signs reads the promises, and LeaveRoom takes
 * one of the two doors. The left door comes first in Signs, so lists can be compared as they are
 * and the first entry tells which way to go.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Run.BonusRooms;

/// <summary>Whoever is nearly done for and has won a room is shown to a well.</summary>
public sealed class WellForTheWoundedTests : RealOuting
{
    /// <summary>
    /// False sorts before true, so negating LeftDoor puts the left door first.
    /// </summary>
    private static List<string> Signs => [.. World.All<DoorSign>().OrderBy(sign => !sign.Door.LeftDoor).Select(sign => sign.Promise)];

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void A_hero_with_little_health_finds_healing_behind_one_of_the_next_doors_also_after_a_restart(int dungeon)
    {
        Begin(new Outing(dungeon));
        var promised = Signs;
        Assert.DoesNotContain("ui/door_healing", promised);
        WinWith(0.3f);
        var signs = Signs;
        Assert.Single(signs, "ui/door_healing");
        // Only one door has changed its promise; the other still says what it said before the
        // fight.
        Assert.Single(signs.Intersect(promised));

        // what he takes now is saved at once, and his health with it
        Wait(3);
        // With full health a new decision would promise no healing. That the signs are the same
        // after the restart shows that they come from the save.
        SetHealth(1);
        Get<DungeonInventory>().Put(ProductID.Skull, 5, ItemRarity.Common, ignoreAnalytics: true);
        Wait(1);
        Resume();
        Host.Until(() => Get<MapEventsModule>().IsRoomCleared);
        Assert.Equal(signs, Signs);

        LeaveRoom(left: signs[0] == "ui/door_healing");
        Resume(isKilled: true);
        Host.Until(() => Get<MapEventsModule>().IsRoomCleared);
        Assert.NotNull(World.ByName("Well"));
        Assert.Equal(1, Get<MapDataModule>().CurrentRoomIndex);
    }

    [Fact]
    public void Who_is_well_enough_or_has_just_been_shown_to_one_goes_on_as_the_map_says()
    {
        Begin(new Outing(2));
        var promised = Signs;
        WinWith(0.5f);
        Assert.Equal(promised, Signs);
        LeaveRoom();
        WinWith(0.2f);
        Assert.Contains("ui/door_healing", Signs);
        for (var room = 0; room < 2; room++)
        {
            // He passes by the door with the well, if there is one, and stays at 0.2. The doors
            // still keep to the map in both rooms that follow.
            LeaveRoom(left: Signs[0] != "ui/door_healing");
            promised = Signs;
            WinWith(0.2f);
            Assert.Equal(promised, Signs);
        }
    }

    /// <summary>He takes each way that leads past a fight.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void No_two_rooms_in_a_row_are_without_a_fight_and_none_has_two_wells(int dungeon)
    {
        Begin(new Outing(dungeon));
        var map = Get<MapDataModule>();
        // Goes left if a room of rest lies there and right otherwise, so a rest behind either door
        // is taken. A missing room on the left counts as no rest.
        for (var wasRest = false; !map.CurrentRoomIsLast; LeaveRoom(left: map.GetNextRoom(leftDoor: true) is { IsRest: true }))
        {
            Assert.False(wasRest && map.CurrentRoom!.IsRest, $"room {map.CurrentRoomIndex}");
            Assert.InRange(World.All<AltarRegion>().Count(altar => altar.CanStillHeal), 0, 1);
            wasRest = map.CurrentRoom!.IsRest;
            WinWith(0.2f);
        }
    }

    /// <summary>So little health would not outlast a blow of those who are still to come.</summary>
    private void WinWith(float health)
    {
        Hero.Harden();
        Host.Until(() =>
        {
            // One win may not clear the room, so it is repeated until the room counts as cleared.
            // The health is set after each win, so that it is low when the doors are decided.
            Win();
            SetHealth(health);
            return Get<MapEventsModule>().IsRoomCleared;
        }, limit: 60);
    }

    private static void SetHealth(float share)
    {
        var health = Hero.Module<AttributesModule>().Hits;
        health.Value = share * health.MaxValue;
    }
}
