/*
 * Checks the signs over the doors of a cleared room: where they are drawn, what they promise and
 * whether the next room keeps it. A door has a DoorSign in the room and, while that is out of
 * sight, a pin in the picture whose place in pixels is FarSign; once the door is in sight FarSign
 * is empty and the plaque itself is judged. The words of a promise stand in a TagNode beside the
 * pins. The signs light up when the room is won, so the tests clear it and mostly wait before they
 * look.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;
using Sight = Quendal.Content.Sight;

namespace Game.Tests.Run;

public sealed class DoorSignTests : RealOuting
{
    [Fact]
    public void The_signs_of_a_cleared_room_s_doors_stand_at_the_upper_edge_until_the_doors_are_in_sight()
    {
        Quendal.Engine.Screen.Size = new Vector2(1280, 720);
        Begin(new Outing(2));
        Wait(1);
        Assert.Empty(Pins());
        ClearRoom();
        Wait(1);
        var signs = World.All<DoorSign>().OrderBy(sign => sign.Object.Position.X).ToList();
        // A sign also has a crown among its sprites; what remains without it is the one plaque
        // whose picture the pin has to repeat.
        var plaques = signs.Select(sign => sign.Object.GetBelow<WorldSprite>(inactiveToo: false).Single(sprite => sprite != sign.Crown).Sprite).ToList();
        Assert.Equal(2, plaques.Distinct().Count());
        Assert.Equal(plaques, Pins().OrderBy(pin => pin.Offset.X).Select(pin => pin.Plaque));
        // In pixels counted from below: over 600 of 720 is the uppermost sixth of the window.
        Assert.All(signs, sign => Assert.True(sign.Door.FarSign.Top > 600));
        MoveMouse(300);
        // The pointer rests on neither sign, so no words are shown.
        Assert.Null(Promise());
        foreach (var sign in signs)
        {
            Devices.MousePosition = sign.Door.FarSign.Center;
            Host.Step(2);
            Assert.StartsWith(Localization.Get(sign.Promise), Promise());
            var room = Get<MapDataModule>().GetNextRoom(sign.Door.LeftDoor)!;
            var danger = RunDepth.IsLed(room) ? "captain" : "fight";
            // Rooms with a challenge or a random bonus are let through. For others the words name
            // the danger exactly when the room is no rest: at a rest room Contains has to be
            // false, which differs from IsRest being true.
            Assert.True(room.BonusChunk is BonusChunkType.Challenge or BonusChunkType.Random || Promise()!.Contains(danger) != room.IsRest, Promise());
        }

        MoveMouse(300);
        Hero.Object.Position = signs[0].Object.Position with { Y = 0 } - Vector3.UnitZ * 2;
        Wait(2);
        Assert.Empty(Pins());
        // Two metres before a door both signs are in sight, so the plaques take over from the
        // pins.
        Assert.All(signs, sign => Assert.True(sign.Plaque!.Enabled && sign.Door.FarSign.IsEmpty));
        // The pointer is off the signs again, so these words come from the hero's nearness to the
        // first door.
        Assert.StartsWith(Localization.Get(DoorSigns.Legend.Single(look => look.Plaque == plaques[0]).Promise), Promise());

        static string? Promise() => World.First<DoorPins>()!.Object.Children.OfType<TagNode>().SingleOrDefault(tag => tag.Active)?.Label.Text;

        static IEnumerable<DoorPinNode> Pins() => World.First<DoorPins>()!.Object.Children.OfType<DoorPinNode>().Where(pin => pin.Active);
    }

    /// <summary>He takes the door that promises what he has seen least of. The words hold until he has left.</summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void Behind_each_door_is_what_its_sign_says_and_a_fight_only_where_it_says_so(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Hard));
        Dictionary<string, int> seen = [];
        // Nothing is counted up here, as going through a door changes the current room of the same
        // map.
        for (var map = Get<MapDataModule>(); !map.CurrentRoomIsLast;)
        {
            Hero.Harden();
            ClearRoom();
            // Keeps the curse and its scene from coming between two rooms.
            Get<CurseModule>().Corruption.Value = 0;
            // In rooms 0, 3, 6 and so on he is left with a fifth of his hits, so 500 become 100;
            // elsewhere they stay as they are.
            Hero.Module<AttributesModule>().Hits.Value *= map.CurrentRoomIndex % 3 == 0 ? 0.2f : 1;
            Wait(1);
            // Takes the open door whose promise he has followed least often, the first of them if
            // several are equal, so that many kinds get their turn.
            var sign = World.All<DoorSign>().Where(sign => !sign.Door.IsBlocked).MinBy(sign => seen.GetValueOrDefault(sign.Promise))!;
            var promise = sign.Promise;
            seen[promise] = seen.GetValueOrDefault(promise) + 1;
            // Gathers every different text shown on the way out. Assert.Single then fails if there
            // was none, or if the words changed before he had left.
            HashSet<string> told = [];
            Hero.Object.Position = sign.Door.Object.Position with { Y = 0 };
            Host.Step(2);
            // Waits for the old room to end before the next wait looks for the new one; otherwise
            // that would be met at once by the room he is still in.
            Host.Until(() =>
            {
                TakeCards();
                if (World.First<DoorPins>()?.Object.Children.OfType<TagNode>().SingleOrDefault(tag => tag.Active) is { } tag)
                    told.Add(tag.Label.Text);
                return !MapEventsModule.IsRoomPrepared;
            });
            Host.Until(() => MapEventsModule.IsRoomPrepared);
            var (words, isFight) = (Assert.Single(told), Get<MapEnemiesModule>().WaveEnemySpawner is not null);
            Assert.StartsWith(Localization.Get(promise), words);
            Assert.True(Gives(promise), $"room {map.CurrentRoomIndex}: {words}");
            // These three promises are not held to the words for a fight or a captain.
            if (promise is "ui/door_boss" or "ui/door_challenge" or DoorSigns.Surprise)
                continue;
            var isLed = Get<MapEnemiesModule>().WaveEnemySpawner is { HasCaptain: true };
            // A led fight has to say captain and not fight, a plain one fight and not captain, and
            // a quiet room neither.
            Assert.Equal((isFight && !isLed, isLed), (words.Contains("fight"), words.Contains("captain")));
        }

        Assert.True(seen.Count > 3);

        // Looks in the room just entered for what was promised. Any key not named here has to be
        // the promise of an offer lying there.
        static bool Gives(string promise) => promise switch
        {
            "ui/door_fight" or DoorSigns.Surprise => true,
            "ui/door_boss" => Get<MapDataModule>().CurrentRoom!.Boss,
            "ui/door_challenge" => World.First<MapRoomActivityController>() is not null,
            "ui/door_treasure" => World.First<ChestModule>() is not null,
            "ui/door_skulls" => World.ByName("Skull urn") is not null,
            _ => World.All<Offer>().Exists(offer => offer.Promise == promise),
        };
    }

    /// <summary>He takes each way that leads past a fight. A trial may be one, too, and where two rooms were quiet it is.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void Nobody_finds_three_rooms_in_a_row_without_a_fight(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium));
        var map = Get<MapDataModule>();
        for (var run = 0; run < 6; run++)
        {
            GoOn(new Outing(dungeon, GameDifficulty.Medium));
            map = Get<MapDataModule>();
            // The step of the loop leaves the room: by the left door if a quiet room is behind it,
            // else by the right one.
            for (var quiet = 0; !map.CurrentRoomIsLast; LeaveRoom(left: IsQuiet(map.GetNextRoom(leftDoor: true))))
            {
                // Counts rooms without a spawner in a row: quiet, quiet, fight gives 1, 2, 0, and
                // a third quiet one would give 3 and fail.
                quiet = Get<MapEnemiesModule>().WaveEnemySpawner is null ? quiet + 1 : 0;
                Assert.InRange(quiet, 0, 2);
                Hero.Harden();
                ClearRoom();
            }
        }

        // A challenge is counted as a way past a fight, although the room may turn out to have
        // one.
        static bool IsQuiet(MapRoomData? room) => room is { IsRest: true } or { BonusChunk: BonusChunkType.Challenge };
    }

    /// <summary>They stood close together in the middle, below the wrong doors, and what he had just found lay on one of them.</summary>
    [Theory]
    [InlineData(400, 800)]
    [InlineData(540, 960)]
    [InlineData(800, 600)]
    public void Below_each_door_hangs_its_own_sign_whole_and_free_wherever_the_hero_stands(int width, int height)
    {
        Begin(new Outing(2));
        ClearRoom();
        World.All<OpenWindowRegion>().ForEach(static region => region.Empty());
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        var signs = World.All<DoorSign>();
        Assert.Equal(2, signs.Count);
        var cap = Get<GameDesignDatabase>().EquipItems.Values.First(item => item.ItemType == ItemType.Helmet).ID;
        // Side is in units of the display, and Screen.Unit turns it into pixels of this window.
        var half = DoorPinNode.Side / 2 * Quendal.Engine.Screen.Unit;
        foreach (var away in (float[])[4, 8, 14])
            foreach (var x in (float[])[-6, 0, 6])
            {
                Hero.At(x, signs[0].Door.Object.Position.Z - away);
                // Put in anew at every stand, so that the notice of a found thing is up whenever
                // the signs are measured.
                Get<DungeonInventory>().Put(cap, 1, ItemRarity.Epic, ignoreAnalytics: true);
                Wait(1);
                Assert.Contains(World.All<CollectedItemView>(), found => found._forHome!.ActiveInScene);
                foreach (var sign in signs)
                {
                    var plaque = Sight.Of(sign.Object.Position, Camera.Main!);
                    // When the door is in sight there is no pin, so a square of the same size
                    // around the plaque is judged instead.
                    var place = sign.Door.FarSign.IsEmpty ? new Rect(plaque - new Vector2(half), new Vector2(2 * half)) : sign.Door.FarSign;
                    var where = $"{place} of a door at {plaque} as he stands {away} m away at {x}";
                    Assert.True(place.Left >= -1 && place.Right <= width + 1, where);
                    // A sign hangs right below its door unless that is near or beyond the edge.
                    // With a width of 400 and a half of 30, a plaque at 200 allows 199 to 201,
                    // while one at 500 allows 339 to 501, so the sign can be drawn in and stay
                    // whole.
                    Assert.InRange(place.Center.X, Math.Min(plaque.X, width - 2 * half) - 1, Math.Max(plaque.X, 2 * half) + 1);
                    Assert.All(World.All<CollectedItemView>(), found => Assert.True(found._forHome!.Corners.Area.Within(place).IsEmpty, where));
                }
            }
    }

    [Fact]
    public void In_a_tall_window_neither_the_sign_nor_its_words_hide_who_stands_before_a_door()
    {
        EnterAlone(new Outing(2));
        Quendal.Engine.Screen.Size = new Vector2(640, 960);
        var door = World.All<EndPortal>().Find(door => door.LeftDoor)!.Object.Position with { Y = 0 };
        var pins = World.First<DoorPins>()!.Object.Children;
        for (var away = 6f; away > 1.5f; away -= 0.25f)
        {
            Hero.Object.Position = door - Vector3.UnitZ * away;
            Wait(0.5f);
            var head = Camera.Main!.ToView(Hero.Object.Position + 2 * Vector3.UnitY);
            // The place of his head as a fraction, times the window, gives pixels: 0.5 and 0.5
            // become 320 and 480.
            var place = new Vector2(head.X, head.Y) * Quendal.Engine.Screen.Size;
            var over = pins.OfType<Node>().Where(node => node.Active && node.Corners.Area.Contains(place));
            // A node over his head has to be faded below 0.3. One without a FadeGroup fails as
            // well, since null is not less than anything.
            Assert.All(over, node => Assert.True(node.Get<FadeGroup>()?.Opacity < 0.3f, $"{node.Name} hides him {away} m from the door"));
        }
        // Fading is meant for what hides him: at the last stand exactly one pin is still fully
        // drawn.
        Assert.Single(pins.OfType<DoorPinNode>(), pin => pin.Active && pin.Get<FadeGroup>()!.Opacity == 1);
    }

    /// <summary>Wherever he stands as he gets it: far off, where the signs are at the upper edge, or right before a door.</summary>
    [Theory]
    [InlineData(9)]
    [InlineData(5)]
    [InlineData(3)]
    [InlineData(1.5f)]
    public void A_new_power_up_that_the_hero_holds_up_covers_no_door_s_sign(float away)
    {
        Quendal.Engine.Screen.Size = new Vector2(1280, 720);
        Begin(new Outing(2));
        ClearRoom();
        Wait(1);
        var signs = World.All<DoorSign>();
        Hero.Object.Position = signs[0].Door.Object.Position with { Y = 0 } - Vector3.UnitZ * away;
        Wait(2);
        Get<PowerUpModule>().AddPowerUp(new PowerUpID(2005, 1), ignoreAnalytics: true);
        Host.Step(2);
        var prize = Hero.Object.Children.Single(static thing => thing.Name == "New power-up");
        // Looked at in every frame for 0.8 seconds, as the prize may move while he holds it up.
        for (var end = Clock.Time + 0.8f; Clock.Time < end; Host.Step())
        {
            Assert.True(prize.Active);
            // The width of the prize in pixels, found by projecting its middle and a point one
            // LocalScale.X to the right of it.
            var half = Sight.Of(prize.Position + Vector3.UnitX * prize.LocalScale.X, Camera.Main!).X - Sight.Of(prize.Position, Camera.Main!).X;
            foreach (var sign in signs)
            {
                var place = sign.Door.FarSign.IsEmpty ? Sight.Of(sign.Object.Position, Camera.Main!) : sign.Door.FarSign.Center;
                var way = Sight.Of(prize.Position, Camera.Main!) - place;
                // It is enough to be clear along one axis. With a half of 40 a distance of 80
                // across and 10 up passes, as 80 is more than 70.
                Assert.True(Math.Max(MathF.Abs(way.X), MathF.Abs(way.Y)) > half + 30, $"{way} from a sign");
            }
        }
    }

    [Fact]
    public void One_click_on_the_sign_of_a_far_door_leads_through_that_door()
    {
        Quendal.Engine.Screen.Size = new Vector2(1280, 720);
        EnterAlone(new Outing(2));
        World.First<OpenWindowRegion>()!.Empty();
        Hero.Object.Position = Vector3.UnitZ * 4;
        Wait(1);
        EndPortal? reached = null;
        // Keeps the first door he reaches, so a later one cannot cover up that he went wrong.
        EndPortal.OnEndPortalReached += door => reached ??= door;
        var right = World.All<EndPortal>().Find(door => !door.LeftDoor)!;
        Devices.MousePosition = right.FarSign.Center;
        Devices.Find("<Mouse>/leftButton")!.IsPressed = true;
        Wait(0.1f);
        // The button is let go after a tenth of a second, so the rest of the way has to follow
        // from that one click.
        Devices.Find("<Mouse>/leftButton")!.IsPressed = false;
        Host.Until(() => reached is not null, limit: 8);
        Assert.Same(right, reached);
    }

    [Fact]
    public void The_sign_of_a_choice_lights_up_when_the_room_is_won_and_whoever_stands_in_the_doorway_is_seen_through_it()
    {
        Begin(new Outing(2));
        var sign = World.First<DoorSign>()!;
        // Before the room is won the plaque is wholly transparent, even from a distance at which
        // it shows fully later.
        Assert.Equal(0, SeenFrom(3));
        ClearRoom();
        Wait(0.6f);
        Assert.Equal(1, SeenFrom(3));
        Assert.True(SeenFrom(0.8f) < 0.3f);

        // Moves the hero before the door and gives the sign two frames to answer, then reads how
        // opaque its plaque is, from 0 to 1.
        float SeenFrom(float distance)
        {
            Hero.Object.Position = sign.Door.Object.Position with { Y = 0 } - Vector3.UnitZ * distance;
            Host.Step(2);
            return sign.Plaque!.Color.A;
        }
    }
}
