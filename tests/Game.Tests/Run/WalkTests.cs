/*
 * Plays real rooms with a simulated mouse, keys and stick, and checks where the hero ends up. Most
 * tests enter an outing, clear or tame what lives there, put the hero on a chosen spot, give the
 * input and let the game run until something happens or a time is over. A click is a press of a
 * tenth of a second, a longer press counts as holding. Mouse positions are fractions of the view,
 * so places in the world go through Camera.Main first. MapEventsModule.IsRoomPrepared turning
 * false is the sign that he has gone through a door.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Where clicks and keys lead the hero: up to things, round them and through doors.</summary>
public sealed class WalkTests : RealOuting
{
    /// <summary>
    /// The button is pressed and let go during the change of rooms, and the hero must not carry
    /// that order into the new one.
    /// </summary>
    [Fact]
    public void A_click_into_the_dark_does_not_send_the_hero_off_in_the_next_room()
    {
        Begin(new Outing(2));
        ClearRoom();
        // Puts him straight into the doorway, with the height set to zero to keep him on the
        // floor.
        Hero.Object.Position = World.First<EndPortal>()!.Object.Position with { Y = 0 };
        Host.Until(() => !MapEventsModule.IsRoomPrepared);
        Host.HoldMouse(new Vector2(0.6f, 0.65f));
        Host.Until(() => World.First<ScreenFader>()!.Opacity < 1);
        Host.HoldMouse(null);
        Host.Until(() => MapEventsModule.IsRoomPrepared);
        // Taken once the new room is ready, since the change of rooms moves him as well.
        var start = Hero.Object.Position;
        Wait(0.5f);
        // Compared without tolerance: the smallest step would fail.
        Assert.Equal(start, Hero.Object.Position);
    }

    /// <summary>
    /// The wait at the end is the check: after one short click he has to come within 14 metres of
    /// the door, measured along Z, before the limit runs out.
    /// </summary>
    [Fact]
    public void One_click_beyond_a_brook_and_a_crate_leads_over_the_bridge_up_to_the_crate()
    {
        Begin(new Outing(1));
        ClearRoom();
        var door = World.First<EndPortal>()!.Object.Position;
        var place = Camera.Main!.ToView(Hero.Object.Position + Vector3.UnitZ * 9);
        // A spot nine metres ahead may lie beyond the upper edge of the view, so the click is kept
        // just inside it.
        Host.HoldMouse(new Vector2(place.X, MathF.Min(place.Y, 0.98f)));
        Wait(0.1f);
        Host.HoldMouse(null);
        Host.Until(() => Hero.Object.Position.Z > door.Z - 14, limit: 8);
    }

    /// <summary>
    /// He should stop about five metres from his prey. From 5 metres away he may move 0 to 0.1,
    /// from 10 metres 0.7 to 5.1.
    /// </summary>
    [Theory]
    [InlineData(5, 0)]
    [InlineData(10, 0.7f)]
    public void A_click_on_a_creature_leads_him_within_reach_of_it_and_no_nearer(float away, float least)
    {
        EnterAlone(new Outing(1));
        var (start, prey) = (Hero.Object.Position, Dummy(Hero.Object.Position + Vector3.UnitZ * away));
        prey.Object.Get<GroundAgent>()!.Enabled = false; // there may be a brook
        // Aims half a metre above the ground, at the body and not at the feet.
        var place = Camera.Main!.ToView(prey.Object.Position + Vector3.UnitY * 0.5f);
        Host.HoldMouse(new Vector2(place.X, place.Y));
        Wait(0.1f);
        Host.HoldMouse(null);
        var health = prey.Health();
        // The first wound shows that he has come within reach and strikes.
        Host.Until(() => prey.Health() < health, limit: 5);
        Assert.InRange(Vector3.Distance(start, Hero.Object.Position), least, away - 5 + 0.1f);
        var end = Hero.Object.Position;
        // The prey is set ten metres off to show that the click is used up: he must not go after
        // it.
        prey.Object.Position = end + Vector3.UnitZ * 10;
        Wait(1);
        Assert.Equal(end, Hero.Object.Position);
    }

    /// <summary>Behind what one presses on there is no floor: the way leads as near as it can.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_mouse_held_on_an_open_door_or_on_the_sign_over_it_leads_through(bool isSign)
    {
        Begin(new Outing(5));
        ClearRoom();
        // The second target lies one metre before the door, on the side from which the hero comes.
        var pointed = isSign ? World.First<DoorSign>()!.Object.Position : World.First<EndPortal>()!.Object.Position - Vector3.UnitZ;
        // The aim is worked out anew at each check, because the same place moves across the view
        // as he walks. The button stays down until he is through.
        Host.Until(() =>
        {
            var place = Camera.Main!.ToView(pointed);
            Host.HoldMouse(new Vector2(place.X, place.Y));
            return !MapEventsModule.IsRoomPrepared;
        }, limit: 15);
        Host.HoldMouse(null);
    }

    [Fact]
    public void A_walk_after_a_click_ends_where_giants_hold_him_up_and_he_fights()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        var start = Hero.Object.Position;
        // Eight bosses stand in a ring of three metres, one every 45 degrees, which leaves about
        // 2.3 metres between the middles of neighbours. ToList matters: the query is lazy, and
        // each later sum would otherwise summon eight more.
        var around = Enumerable.Range(0, 8).Select(i =>
            Tame(Outing.Summon(Gatepost, start + Vector3.Transform(Vector3.UnitZ * 3, Turn.ByYaw(45 * i)), CreatureQuality.Boss))).ToList();
        // Six metres ahead is well beyond the ring, so the goal of the walk cannot be reached.
        var place = Camera.Main!.ToView(start + Vector3.UnitZ * 6);
        Host.HoldMouse(new Vector2(place.X, place.Y));
        Wait(0.1f);
        Host.HoldMouse(null);
        Wait(2);
        // Read after two seconds of pushing, so the loss awaited next shows that he fights now and
        // has given up walking.
        var health = around.Sum(creature => creature.Health());
        Host.Until(() => around.Sum(creature => creature.Health()) < health, limit: 2);
        Assert.True(Vector3.Distance(start, Hero.Object.Position) < 3);
    }

    /// <summary>The first door of all: logs and a crate lie before it.</summary>
    [Theory]
    [InlineData(-4, false)]
    [InlineData(4, false)]
    [InlineData(4, true)]
    public void One_click_on_the_door_or_on_the_crate_before_it_leads_to_the_crate_and_through(float aside, bool isCrate)
    {
        Past.StartGame();
        WaitFor(GameScenes.Run);
        ClearRoom();
        var crate = World.All<DestructibleMapObject>().Single(thing => thing.Object.Name == "Tutorial crate").Object;
        var reached = false;
        EndPortal.OnEndPortalReached += _ => reached = true;
        Hero.Object.Position = crate.Position + new Vector3(aside, 0, -3);
        Wait(1);
        var place = Camera.Main!.ToView(isCrate ? crate.Position : World.First<EndPortal>()!.Object.Position);
        Host.HoldMouse(new Vector2(place.X, place.Y));
        Wait(0.1f);
        Host.HoldMouse(null);
        // True if the crate has lost its module as well as if it is no longer alive.
        Host.Until(() => crate.Get<AttributesModule>() is not { IsAlive: true }, limit: 6);
        // A click on the crate is fulfilled when it breaks; just a click on the door has to lead
        // on through.
        if (!isCrate)
            Host.Until(() => reached, limit: 6);
    }

    /// <summary>
    /// The sign over the door is pressed until he stands within two metres of the crate. After the
    /// button is let go, the crate still has to break.
    /// </summary>
    [Fact]
    public void The_mouse_held_on_a_shut_door_leads_up_to_what_shuts_it()
    {
        Past.StartGame();
        WaitFor(GameScenes.Run);
        ClearRoom();
        var crate = World.All<DestructibleMapObject>().Single(thing => thing.Object.Name == "Tutorial crate").Object;
        Host.Until(() =>
        {
            var place = Camera.Main!.ToView(World.First<DoorSign>()!.Object.Position);
            Host.HoldMouse(new Vector2(place.X, place.Y));
            return Vector3.Distance(Hero.Object.Position, crate.Position) < 2;
        }, limit: 6);
        Host.HoldMouse(null);
        Host.Until(() => crate.Get<AttributesModule>() is not { IsAlive: true }, limit: 5);
    }

    /// <summary>
    /// First a press of 0.1 seconds, after which he must walk on for more than two metres by
    /// himself; then one of 0.4 seconds, after which he must stand.
    /// </summary>
    [Fact]
    public void A_click_leads_all_the_way_and_a_held_button_only_while_it_is_held()
    {
        Begin(new Outing(2));
        ClearRoom();
        var start = Hero.Object.Position;
        Host.HoldMouse(new Vector2(0.5f, 0.7f));
        Wait(0.1f);
        Host.HoldMouse(null);
        Wait(1.5f);
        Assert.True(Vector3.Distance(start, Hero.Object.Position) > 2);

        Host.HoldMouse(new Vector2(0.5f, 0.2f));
        Wait(0.4f);
        Host.HoldMouse(null);
        // Leaves him a moment to come to a halt before his place is noted.
        Wait(0.1f);
        var place = Hero.Object.Position;
        Wait(0.5f);
        Assert.Equal(place, Hero.Object.Position);
    }

    /// <summary>
    /// He starts 1.1 metres to one side and walks straight ahead. To end within 0.6 of the middle
    /// he must have been pushed at least half a metre sideways.
    /// </summary>
    [Theory]
    [InlineData(-1.1f)]
    [InlineData(1.1f)]
    public void Whoever_walks_up_to_a_door_with_half_his_body_before_the_post_gets_in(float aside)
    {
        Begin(new Outing(1));
        ClearRoom();
        var door = World.First<EndPortal>()!.Object.Position;
        Hero.At(door.X + aside, door.Z - 3);
        Devices.Of(Key.W).IsPressed = true;
        Host.Until(() => !MapEventsModule.IsRoomPrepared, limit: 3);
        Wait(0.2f);
        Assert.InRange(MathF.Abs(Hero.Object.Position.X - door.X), 0, 0.6f);
    }

    /// <param name="aside">Metres to the right of the right door's middle.</param>
    /// <param name="slant">Degrees from straight ahead to the right.</param>
    [Theory]
    [InlineData("the wall between both doors", -2.15f, 0)]
    [InlineData("the post behind the door", 0.8f, 60)]
    [InlineData("the post behind the door, almost along the wall", 0.3f, 70)]
    public void Whoever_walks_against_something_beside_a_door_slides_in(string what, float aside, float slant)
    {
        Begin(new Outing(2));
        ClearRoom();
        var doors = World.All<EndPortal>().ConvertAll(door => door.Object.Position);
        Assert.Equal(2, doors.Count);
        // The right door is the one with the greater X. The distance of 1.8 metres is taken from
        // the first door in the list, which counts on both standing in one line.
        Hero.At(doors.Max(door => door.X) + aside, doors[0].Z - 1.8f);
        // Turns the slant into a direction: 60 degrees give about 0.87 to the right and 0.5 ahead.
        // Keys could not give such an angle, so the stick is used.
        var way = Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(slant));
        Devices.Find("<Gamepad>/leftStick")!.Stick = new Vector2(way.X, way.Z);
        Wait(2);
        Assert.False(MapEventsModule.IsRoomPrepared, $"{what} keeps him at {Hero.Object.Position}");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-0.5f)]
    public void Whoever_walks_against_the_short_end_of_a_table_slides_round_it(float aside)
    {
        Begin(new Outing(5, Room: Outing.Arena));
        LetTheHeroEndureAll();
        Tame(Living.Single());
        // Of the tables on the left side of the plan, the second from below. The Y of the plan is
        // the Z of the world, counted from the place of the arena.
        var end = CastlePlans.Throne.Find(Signs.Table).Where(at => at.X < 0).OrderBy(at => at.Y).ElementAt(1);
        var table = World.ByName("Arena")!.Position + new Vector3(end.X, 0, end.Y);
        // Starts 1.6 metres beyond the table and walks back towards it; passing its Z within a
        // second means he got round.
        Hero.At(table.X + aside, table.Z + 1.6f);
        Devices.Of(Key.S).IsPressed = true;
        Wait(1);
        Assert.True(Hero.Object.Position.Z < table.Z);
    }

    /// <summary>Bosses and pits held him, and in corners he trembled.</summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void Whoever_holds_a_key_gets_round_a_boss_and_where_the_way_ends_he_stands_still(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var boss = Tame(Living.Single(one => one.Boss));
        Wait(1);
        foreach (var (key, way) in new[] { (Key.W, Vector3.UnitZ), (Key.S, -Vector3.UnitZ), (Key.A, -Vector3.UnitX), (Key.D, Vector3.UnitX) })
        {
            // Three metres before the boss, seen in the direction of the walk, and taken from
            // where the boss stands now.
            var start = boss.Object.Position - 3 * way;
            Hero.At(start.X, start.Z);
            Hold(key, 2.5f);
            // The product measures how far he is past the boss along his way, whatever he strayed
            // sideways: from -3 it has to rise above 2.
            Assert.True(Vector3.Dot(Hero.Object.Position - boss.Object.Position, way) > 2, $"{key} leads to {Hero.Object.Position}");
        }

        // Two keys at once drive him slantwise into each corner in turn.
        foreach (var keys in (Key[][])[[Key.S, Key.A], [Key.S, Key.D], [Key.W, Key.A], [Key.W, Key.D]])
        {
            Array.ForEach(keys, static key => Devices.Of(key).IsPressed = true);
            Wait(7);
            var end = Hero.Object.Position;
            // Each frame is compared with the same first place, so slow creeping shows up as well
            // as trembling; two millimetres are allowed.
            for (var frame = 0; frame < 20; frame++, Host.Step())
                Assert.InRange(Vector3.Distance(end, Hero.Object.Position), 0, 0.002f);
            // Without this the next pair would be pressed together with the last one.
            Array.ForEach(keys, static key => Devices.Of(key).IsPressed = false);
        }
    }

    /// <summary>As wide as the pits beside the way to the root in the hollow tree.</summary>
    [Theory]
    [InlineData(Key.W, 4, 5)]
    [InlineData(Key.A, 7.8f, 10)]
    public void Whoever_walks_straight_at_a_wide_pit_gets_past_it(Key key, float x, float z)
    {
        Begin(new Outing(2, Room: Outing.Arena));
        LetTheHeroEndureAll();
        Tame(Living.Single());
        // These are places in the world itself, not distances from a door as in the tests above.
        Hero.At(x, z);
        Hold(key, 2.5f);
        // With W he has to get from Z 5 beyond 12, with A from X 7.8 below 4; standing at the edge
        // of the pit satisfies neither.
        Assert.True(key == Key.W ? Hero.Object.Position.Z > 12 : Hero.Object.Position.X < 4, $"{Hero.Object.Position}");
    }
}
