/*
 * Plays a chest's lock through the real prompt and lockpicking windows, by clicks, key presses and
 * waiting. Most tests start with WalkUpToLockedChest, which enters the treasure room, places a
 * chest that comes out locked, counts openings in _opened and leaves the hero in front of the
 * prompt. From there Press or Hold waits until Pin stands where a hit or a miss needs it, and
 * OpenParts tells how many hits have counted. The two tests of the back door start in that dungeon
 * instead and lock its chest by hand.
 */
using Playing;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>Locked chests in the treasure room.</summary>
public sealed class LockTests : RealBonusRoom
{
    private const int BackDoor = 1003;

    /// <summary>
    /// xUnit builds a new instance for each test, so this starts at 0; the handler added in
    /// WalkUpToLockedChest raises it.
    /// </summary>
    private int _opened;

    private static UserInteractionController Pin => Screen<UserInteractionController>();

    private static int OpenParts => Screen<LockpickingController>().FinishedParts.Value;

    [Fact]
    public void Three_hits_open_the_chest_a_miss_costs_a_breath_and_giving_up_loses_the_hits()
    {
        WalkUpToLockedChest();
        Assert.Equal((Windows.OpenLockpicking, 1), (Focused, Clock.Scale));
        Click("ui/lockpicking");
        Assert.Equal((Windows.Lockpicking, 0), (Focused, Clock.Scale));
        // The miss takes no finished part away, but the press that follows it does not count
        // either. So the parts run 1, 1, 1 and only the fourth press makes them 2.
        Press(hit: true);
        Press(hit: false);
        Press(hit: true);
        Assert.Equal(1, OpenParts);
        Press(hit: true);
        Assert.Equal(2, OpenParts);

        Back();
        Assert.Equal((Windows.OpenLockpicking, 0), (Focused, _opened));
        Click("ui/lockpicking");
        // Two parts were done before he left. Two more hits still open nothing, so the count began
        // again and the third is needed.
        Press(hit: true);
        Press(hit: true);
        Assert.Equal(0, _opened);
        Press(hit: true);
        Assert.Equal((null, 1), (Focused, _opened));

        // a click too many leads nobody away
        var place = Hero.Object.Position;
        Host.Click();
        Wait(0.5f);
        Assert.Equal(place, Hero.Object.Position);
        // A click half a second later does move him, so he is held back only briefly after the
        // lock opens.
        Host.Click();
        Wait(0.5f);
        Assert.NotEqual(place, Hero.Object.Position);
        Host.Until(() => World.First<CollectibleMapObject>() is not null);

        WalkUpTo<LockModule>();
        Assert.Equal((null, 1), (Focused, _opened));
    }

    [Fact]
    public void One_key_picks_a_lock_from_the_prompt_on_also_after_a_miss()
    {
        WalkUpToLockedChest();
        Host.Press(Key.F1);
        Wait(1);
        // Each pair is the range in which Enter is pressed: anywhere to accept the prompt, a hit,
        // a miss near the end, anywhere for the press that does not count after a miss, then the
        // two hits still lacking.
        foreach (var (from, to) in new[] { (0, 1), (0.48f, 0.52f), (0.95f, 1), (0, 1), (0.48f, 0.52f), (0.48f, 0.52f) })
        {
            Host.Until(() => Pin.Value.Value >= from && Pin.Value.Value <= to);
            Host.Press(Key.Enter);
            Wait(0.6f);
        }

        Assert.Equal((null, 1), (Focused, _opened));
    }

    [Theory]
    [InlineData("<Mouse>/leftButton")]
    [InlineData("<Keyboard>/enter")]
    [InlineData("<Gamepad>/buttonSouth")]
    public void The_moment_of_the_press_counts_and_that_of_letting_go_does_not(string control)
    {
        WalkUpToLockedChest();
        Click("ui/lockpicking");
        Devices.MousePosition = Hands.ButtonsFor("ui/now").Single().Node.Corners.Center;
        if (!control.StartsWith("<Mouse>", StringComparison.Ordinal))
            Host.Press(Key.F1);
        Wait(1);

        // Pressed at 0.48 it makes one part. Let go at 0.9 and pressed at 0.05 it adds none, and
        // letting go at 0.48, where a press would hit, adds none either.
        Hold(true, from: 0.48f);
        Assert.Equal(1, OpenParts);
        Hold(false, from: 0.9f);
        Hold(true, from: 0.05f);
        Hold(false, from: 0.48f);
        Assert.Equal(1, OpenParts);

        void Hold(bool isHeld, float from)
        {
            Host.Until(() => Pin.Value.Value > from && Pin.Value.Value < from + 0.04f);
            Devices.Find(control)!.IsPressed = isHeld;
            Host.Step(2);
        }
    }

    /// <summary>It opened again and again before whoever had business at the altar beside the chest.</summary>
    [Fact]
    public void A_prompt_that_was_closed_stays_away_until_the_hero_comes_back_from_afar_and_leaves_with_him()
    {
        WalkUpToLockedChest();
        Back();
        // He stands 1.5 from the chest, so these steps take him to 4 and back, which is too near
        // to bring the prompt again. WalkUpTo starts from 6 away, and that is far enough.
        foreach (var step in new[] { -2.5f, 2.5f })
        {
            Hero.Object.Position += Vector3.UnitZ * step;
            Wait(1);
            Assert.Null(Focused);
        }

        WalkUpTo<LockModule>();
        Assert.Equal(Windows.OpenLockpicking, Focused);
        Hero.Object.Position -= Vector3.UnitZ * 5;
        Wait(0.1f);
        Assert.Equal((null, 0), (Focused, _opened));
    }

    [Fact]
    public void The_pin_sweeps_in_a_second_and_misses_on_the_bounds_themselves()
    {
        WalkUpToLockedChest();
        Click("ui/lockpicking");
        Host.Until(() => Pin.Value.Value == 0);
        Wait(0.5f);
        Assert.Equal(0.5f, Pin.Value.Value, 0.01f);
        // The bounds lie outside the band: 0.35 leaves the count at 0 while 0.351 raises it, and
        // 0.649 is still inside.
        foreach (var (place, parts) in new[] { (0.35f, 0), (0.65f, 0), (0.351f, 1), (0.649f, 2) })
        {
            Pin.Value.Value = place;
            Pin.Interact();
            Assert.Equal(parts, OpenParts);
        }
    }

    [Theory]
    [InlineData(0, 0.49f, true)]
    [InlineData(0, 0.51f, false)]
    [InlineData(0.2f, 0.24f, true)]
    [InlineData(0.2f, 0.26f, false)]
    [InlineData(0.9f, 0, false)]
    public void Half_of_the_epic_chests_are_locked_a_quarter_of_the_rare_and_no_common_one(float drop, float lockValue, bool isLocked)
    {
        Enter("Treasure");
        // The pattern is also false for a chest that has no LockModule at all, so both kinds count
        // as not locked.
        Assert.Equal(isLocked, PlaceChest(drop, lockValue).Get<LockModule>() is { IsLocked: true });
    }

    /// <summary>Its chest is all that he has paid his entry for.</summary>
    [Fact]
    public void Nobody_gets_past_the_chest_of_the_back_door_by_mistake()
    {
        Begin(new Outing(BackDoor));
        World.First<LockModule>()!.IsLocked = true;
        ClearRoom();
        Wait(1);
        Hero.Object.Position = World.First<EndPortal>()!.Object.Position;
        Wait(2);
        Assert.Equal((false, true), (World.First<EndPortal>()!.IsOpen, MapEventsModule.IsRoomPrepared));

        // Open goes straight to the chest, past the lock. The hero already stands in the portal,
        // so once it is open the room ends without another step.
        World.First<ChestModule>()!.Open();
        Assert.True(World.First<EndPortal>()!.IsOpen);
        Host.Until(() => !MapEventsModule.IsRoomPrepared);
    }

    [Fact]
    public void Who_leaves_the_chest_of_the_back_door_locked_is_sent_back_to_it_and_gets_on()
    {
        Begin(new Outing(BackDoor));
        World.First<LockModule>()!.IsLocked = true;
        Settle();
        WalkUpTo<LockModule>();
        Back();
        Wait(1);
        Assert.Equal((null, true), (Focused, World.First<EndPortal>()!.WaitsForChest));

        var player = new Player();
        Host.Until(() =>
        {
            player.Turn();
            return !MapEventsModule.IsRoomPrepared;
        }, limit: 60);
        player.LetGo();
    }

    private void WalkUpToLockedChest()
    {
        Enter("Treasure");
        PlaceChest(drop: 0, lockValue: 0);
        ChestModule.OnOpened += _ => _opened++;
        WalkUpTo<LockModule>();
    }

    private SceneObject PlaceChest(float drop, float lockValue)
    {
        var chest = Outing.PlaceChest(drop, lockValue);
        Host.Step();
        return chest;
    }

    private void Press(bool hit)
    {
        // A hit counts between 0.35 and 0.65 and the pin sweeps once a second, so a click sent
        // before 0.52 has more than a tenth of a second to arrive.
        Host.Until(() => hit ? Pin.Value.Value is > 0.48f and < 0.52f : Pin.Value.Value > 0.95f);
        Click("ui/now");
    }
}
