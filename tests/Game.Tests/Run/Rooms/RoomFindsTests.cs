/*
 * Plays short pieces of real outings and checks what the hero can gather, drink, open, read or
 * hear in a room. A test starts with Begin or BeginAlone, brings about one situation by placing
 * the hero, setting his health or adding a bonus, lets game time run through Wait or Host, and
 * then looks at the world. Many tests turn on whether the room counts as cleared: it does not
 * after BeginAlone, until InvokeRoomCleared announces it. The order of steps therefore matters, as
 * does the time waited before an assertion.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>What real rooms hold besides creatures and traps.</summary>
public class RoomFindsTests : QuietRoom
{
    /// <summary>
    /// The first two are perk IDs for GetPerkByID, the next two are IDs whose carried amount is
    /// counted, and LongNight goes to Outing in the place of a dungeon number.
    /// </summary>
    private const int Mining = 17, Lumberjacking = 18, IronOre = 900101, AshWood = 900111, LongNight = 1001;

    /// <summary>
    /// Lets a test hold the key down for a stretch of time by setting IsPressed, where Host.Press
    /// gives a single press.
    /// </summary>
    private static readonly DeviceControl Space = Devices.Of(Key.Space);

    /// <summary>
    /// Looks for the sentence about Mining alone, so a hint that named another perk would not
    /// count.
    /// </summary>
    private static bool IsToldToLearnMining => Shows("You need the perk Mining to gather this.");

    /// <summary>The Delver has been a miner all his life.</summary>
    [Theory]
    [InlineData(3, Mining, IronOre, true)]
    [InlineData(2, Lumberjacking, AshWood, true)]
    [InlineData(3, Lumberjacking, IronOre, false)]
    [InlineData(3, Lumberjacking, IronOre, true, 2)]
    public void The_hero_gathers_a_vein_that_he_stands_at_if_he_has_learnt_how(int dungeon, int perk, int material, bool gathers, int hero = 1)
    {
        // Level 0 already counts as learnt: the first row sets Mining to 0 and iron is gathered,
        // while the third gives Lumberjacking only and iron is refused. Hero 2 gathers iron in the
        // last row although he too is given Lumberjacking only.
        BeginAlone(new Outing(dungeon, Hero: hero) { Piece = "Ground 0" });
        Get<PlayerPerksService>().GetPerkByID(perk)!.CurrentLevel.Value = 0;
        Stand(BesideVein());
        Wait(2);
        // Hint and harvest exclude each other. It is asked before MoveOn, while he still stands at
        // the vein.
        Assert.Equal(!gathers, IsToldToLearnMining);
        MoveOn();
        Assert.Equal(gathers, Carried(material) >= 3);
    }

    [Fact]
    public void Only_who_stops_at_ore_with_nobody_and_no_window_about_hears_what_he_has_not_learnt()
    {
        // The hint is held back by three things in turn, a living creature, movement and an open
        // window, and only when all are gone may it appear.
        BeginAlone(new Outing(3));
        var (start, vein) = (Hero.Object.Position, BesideVein());
        var creature = Outing.Summon(Thornling, start);
        Stand(vein);
        Wait(0.5f);
        Assert.False(IsToldToLearnMining);
        // He leaves the vein before the creature dies, so that he is not already standing at the
        // ore when the room falls quiet.
        Stand(start);
        Wait(0.5f);
        Kill(creature);
        // Walks him past the vein, 0.05 a frame from X -1 through 0 at step 20 to 0.95 at step 39.
        // He is near the ore all the while but never at rest, so no hint may come.
        for (var step = 0; step < 40; step++)
        {
            Hero.Object.Position = vein + Vector3.UnitX * (0.05f * (step - 20));
            Host.Step();
            Assert.False(IsToldToLearnMining);
        }

        // Opened straight after the last step, before he has stood still for long. The same half
        // second that brings nothing here is enough once the window is closed, so it was the
        // window that held the hint back.
        Manager.Open(Windows.HealingAltar);
        Wait(0.5f);
        Assert.False(IsToldToLearnMining);
        Manager.CloseFocusedWindow(tryOpenDefault: false, tryOpenClose: false);
        Wait(0.5f);
        Assert.True(IsToldToLearnMining);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Crates_of_the_first_room_and_of_a_continued_one_know_the_heros_luck(bool isContinued)
    {
        BeginAlone(new Outing(2));
        if (isContinued)
            Resume();
        // The bonus comes after the room has been built or resumed, so a crate cannot rely on a
        // chance fixed when it was made. At 1.1 the chance is above certainty, which keeps the
        // roll from deciding the test.
        Bonuses.AddMod("Luck", BonusType.HealPotionDropChanceFromDestructibles, 1.1f);
        Get<MapController>().DestroyAllDestructibles();
        Wait(0.4f);
        Assert.NotEmpty(World.All<HealingPotionMapObject>());
    }

    /// <param name="health">The share that he has left: from Medium on wounds last as long as the fight does.</param>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0.95f, true)]
    [InlineData(GameDifficulty.Medium, 0.5f, false)]
    [InlineData(GameDifficulty.Medium, 0.3f, true)]
    public void In_a_fight_a_potion_waits_until_the_hero_is_hurt_or_in_need(GameDifficulty difficulty, float health, bool heals)
    {
        BeginAlone(new Outing(2, difficulty));
        // It falls at the feet of an unhurt hero and must still lie there after three seconds.
        Get<CollectibleMapObjectFactory>().Create<HealingPotionMapObject>(Hero.Object.Position + Vector3.UnitX)!.Drop(Hero.Object.Position);
        Wait(3);
        var potion = World.First<HealingPotionMapObject>()!;
        Assert.False(potion.IsCollected);
        // On Easy the loss of a twentieth is enough. On Medium he leaves the potion at half his
        // health and takes it at 0.3, so the limit lies somewhere between.
        Health.Value = health * Health.MaxValue;
        Wait(0.5f);
        Assert.Equal(heals, potion.IsCollected);
        // The end of the fight lifts the restriction: in the row with half his health the potion
        // is collected only now.
        Get<MapEventsModule>().InvokeRoomCleared();
        Wait(2);
        Assert.True(potion.IsCollected);
    }

    /// <summary>Far into the campaign it gave back three hundredths of his health.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(6)]
    public void A_potion_is_felt_by_whoever_has_grown(int dungeon)
    {
        Begin(new Outing(dungeon));
        // Starting from a tenth leaves room for the whole effect: even the largest gain allowed,
        // 0.3, ends at 0.4, so the maximum cannot cut it short. The gain is measured as a share of
        // the maximum, which makes one range fit both dungeons.
        var wounded = Health.Value = 0.1f * Health.MaxValue;
        Hero.Module<HealModule>().HealFromPotion();
        Assert.InRange((Health.Value - wounded) / Health.MaxValue, 0.1f, 0.3f);
    }

    /// <summary>Else the floor is littered with what looks like shots. A potion that would heal him now is to be seen.</summary>
    [Fact]
    public void Loot_is_small_and_dim_until_the_last_creature_has_fallen_and_a_potion_only_while_it_is_of_no_use()
    {
        BeginAlone(new Outing(2, GameDifficulty.Medium));
        var (coins, potion) = (Drop<CoinsMapObject>(), Drop<HealingPotionMapObject>());
        Wait(2);
        Assert.Equal((true, true), (IsDim(coins), IsDim(potion)));
        // Now the potion would heal him and must stand out, while the coins stay dim because the
        // fight goes on.
        Health.Value = 0.3f * Health.MaxValue;
        Wait(0.5f);
        Assert.Equal((true, false), (IsDim(coins), IsDim(potion)));
        Get<MapEventsModule>().InvokeRoomCleared();
        Wait(0.4f);
        // The potion is not asked again, since a wounded hero draws it to himself once the room is
        // cleared.
        Assert.False(IsDim(coins));

        // Both signs are required, the small scale and the strong tint, so a find with just one of
        // them counts as not dim. Single also demands exactly one model below the find.
        static bool IsDim(CollectibleMapObject find) => find.Object.LocalScale.X < 0.7f && find.Object.GetBelow<Model>().Single().Material!.Tint.A > 0.5f;

        T Drop<T>() where T : CollectibleMapObject
        {
            // Four units off, and dropped on the spot where it was made, so that the find lies
            // apart from the hero while its look is checked.
            var place = Hero.Object.Position + Vector3.UnitX * 4;
            var made = Get<CollectibleMapObjectFactory>().Create<T>(place)!;
            made.Drop(place);
            return made;
        }
    }

    [Fact]
    public void After_the_fight_only_those_potions_fly_to_the_hero_that_he_needs()
    {
        Begin(new Outing(2));
        var health = Get<AttributesModule>(DIConstants.Player).Hits;
        ClearRoom();
        // Three potions are added by hand, but the cleared room may hold others, hence the count
        // of at least three below and the comparison with that count afterwards.
        for (var i = 0; i < 3; i++)
            Get<CollectibleMapObjectFactory>().Create<HealingPotionMapObject>(Hero.Object.Position + Vector3.UnitX * 3)!.Drop(Hero.Object.Position);
        Wait(3);
        var lying = Lying();
        // With full health he draws none of them, and HasAll is true all the same: potions he does
        // not need are not waited for.
        Assert.Equal((true, true), (lying >= 3, Get<CollectItemsModule>().HasAll));
        // One potion makes good a loss of 5, so exactly one may fly to him and the rest stay where
        // they are.
        health.Value -= 5;
        Wait(2);
        Assert.Equal((lying - 1, health.MaxValue), (Lying(), health.Value));

        static int Lying() => World.All<HealingPotionMapObject>().Count(potion => !potion.IsCollected);
    }

    [Fact]
    public void A_potion_is_there_to_be_drunk_in_the_long_night_too()
    {
        BeginAlone(new Outing(LongNight));
        // Added before MoveOn, so the bonus has to outlast the change of room and reach the crates
        // of the next one.
        Bonuses.AddMod("Luck", BonusType.HealPotionDropChanceFromDestructibles, 1.1f);
        MoveOn();
        Get<MapController>().DestroyAllDestructibles();
        Wait(0.4f);
        Assert.NotEmpty(World.All<HealingPotionMapObject>());
    }

    [Theory]
    [InlineData(ItemRarity.Common, ItemRarity.Common)]
    [InlineData(ItemRarity.Legendary, ItemRarity.Rare)]
    public void Equipment_in_a_challenge_is_as_far_upgraded_as_what_the_hero_wears_and_hardly_less_rare(ItemRarity worn, ItemRarity least)
    {
        BeginAlone(new Outing(LongNight));
        // Everything worn gets the same level and rarity, which leaves a single standard for the
        // finds to be measured by.
        foreach (var piece in Get<GearAdviser>().Worn)
            (piece.Level, piece.Rarity) = (6, worn);
        List<ProductStack> found = [];
        // Forty pieces give the extremes room to turn up. The range passed in allows Common, so a
        // higher minimum has to come from what the hero wears.
        Get<ProductService>().GenerateProductContent(new ProductStack(ProductID.RandomEquipItem, 40), found, ItemRarity.Common, ItemRarity.Epic);
        // Equality works both ways: some piece reaches level 6 and none exceeds it, and the least
        // rarity occurs but nothing below it. With Legendary worn the finds thus begin at Rare.
        Assert.Equal((6, least), (found.Max(piece => piece.Level), found.Min(piece => piece.Rarity)));
    }

    /// <summary>The game is closed after the room was emptied, and gives nothing more when it is opened again.</summary>
    [Theory]
    [InlineData("Treasure", BonusChunkType.Treasure, ProductID.Coins, 10, 400)]
    [InlineData("Skulls", BonusChunkType.Skull, ProductID.Skull, 180, 270)]
    public void A_detour_gives_what_its_sign_promised_once(string piece, BonusChunkType sign, int product, int least, int most)
    {
        BeginAlone(new Outing(2) { Piece = piece });
        var promised = Get<MapDataModule>().CurrentRoom!.BonusChunk;
        Assert.True(promised == sign || promised == BonusChunkType.Random); // a question mark promises anything
        var found = Empty();
        Assert.InRange(found, least, most);

        // What he carried must survive the resumption, and emptying the same detour again must
        // leave the amount unchanged.
        Resume();
        Assert.Equal(found, Carried(product));
        Assert.Equal(found, Empty());

        int Empty()
        {
            // Looked up at each call, because Resume lies between the two calls.
            var detour = World.ByName(piece)!;
            // Fresh lists are taken in each pass, so whatever the first pass brings forth is met
            // by the second. ToList keeps the walk steady while chests and urns change the scene.
            for (var attempt = 0; attempt < 2; attempt++)
            {
                detour.GetBelow<ChestModule>().ToList().ForEach(chest => chest.Open());
                detour.GetBelow<DestructibleMapObject>().ToList().ForEach(urn => urn.GetHit(new Hit(null, default, default, 99), out _));
            }
            // Clearing the room lets the loot come to the hero, and the five seconds give it time
            // to arrive before it is counted.
            Get<MapEventsModule>().InvokeRoomCleared();
            Wait(5);
            return Carried(product);
        }
    }

    [Theory]
    [InlineData(0, "#b45cff")]
    [InlineData(0.9f, "#c8d0e0")]
    public void Light_in_the_colour_of_its_rarity_stands_for_a_moment_over_an_opened_chest(float roll, string colour)
    {
        BeginAlone(Outing.To("Treasure"));
        var chest = Outing.PlaceChest(roll, lockValue: 1);
        chest.Get<ChestModule>()!.Open();
        Wait(0.5f);
        var light = chest.GetBelow<Polyline>().Single();
        Assert.Equal(colour, light.Color);
        // Two points make the line, and the second lies more than 2 above the first, so the light
        // stands upright.
        Assert.True(light.Width > 1 && light.Points[1].Y > light.Points[0].Y + 2);
        Wait(2);
        // It goes out by losing its width while the line itself remains: visible after 0.5
        // seconds, gone after 2.5.
        Assert.Equal(0, light.Width);
    }

    [Fact]
    public void Who_has_a_nose_for_crates_finds_one_more_at_the_entrance()
    {
        BeginAlone(new Outing(2));
        Assert.Null(Hidden());
        // Even a bonus as small as 0.02 has to bring the crate. It is added before MoveOn so that
        // the next room is made with it.
        Bonuses.AddMod("Nose", BonusType.HealPotionDropChanceFromDestructibles, 0.02f);
        MoveOn();
        // There is ground within 0.1 of the hero but none that close to the barrel, so the crate
        // stands off the ground he starts on.
        Assert.True(Ground.Nearest(Hero.Object.Position, 0.1f, out _) && !Ground.Nearest(Hidden()!.Object.Position, 0.1f, out _));

        // A smaller Z than that of the hero, who has just entered, means behind him. The answer is
        // null if no barrel is there.
        static DestructibleMapObject? Hidden() =>
            World.All<DestructibleMapObject>().Find(crate => crate.Object.Position.Z < Hero.Object.Position.Z && crate.Object.Name == "Barrel");
    }

    [Theory]
    [InlineData("Treasure", Windows.OpenLockpicking)]
    [InlineData("Altar", Windows.AttributeAltar)]
    public void Between_two_waves_nothing_holds_the_hero_up(string piece, string window)
    {
        BeginAlone(Outing.To(piece));
        // Uses the altar if the room has one, and otherwise places a chest, so that both rows
        // share the steps below.
        var place = World.First<AltarRegion>()?.Object ?? Outing.PlaceChest(drop: 0, lockValue: 0);
        Stand(place.Position - Vector3.UnitZ * 1.5f);
        Wait(2);
        Assert.Null(Focused);

        // He does not move between the two assertions, so the window has to open for someone who
        // was already standing there when the room was cleared.
        Get<MapEventsModule>().InvokeRoomCleared();
        Wait(1);
        Assert.Equal(window, Focused);
    }

    [Fact]
    public void The_signs_show_what_lies_behind_the_doors()
    {
        // Names the sprite expected for each kind of room. A kind that is missing here makes the
        // lookup throw, and so fails the test.
        Dictionary<BonusChunkType, string> names = new()
        {
            [BonusChunkType.None] = "Sword",
            [BonusChunkType.Roulette] = "Wheel",
            [BonusChunkType.Altars] = "Altar",
            [BonusChunkType.Challenge] = "Hourglass",
            [BonusChunkType.Healing] = "Heart",
            [BonusChunkType.Treasure] = "Chest",
            [BonusChunkType.Skull] = "Skulls",
            [BonusChunkType.Random] = "Question",
        };
        BeginAlone(new Outing(2));
        while (!Get<MapDataModule>().CurrentRoomIsLast)
        {
            foreach (var sign in World.All<DoorSign>())
            {
                var next = Get<MapDataModule>().GetNextRoom(sign.Door.LeftDoor)!;
                // A boss goes before the bonus of its room and shows "Skull", not to be confused
                // with "Skulls" for the bonus. The crown is a sprite below the same sign and is
                // left out, or Single would find two.
                Assert.Equal(next.Boss ? "Skull" : names[next.BonusChunk], sign.Object.GetBelow<WorldSprite>().Single(face => face != sign.Crown).Object.Name);
            }

            MoveOn();
        }
    }

    [Theory]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(6)]
    public void The_way_to_the_doors_belongs_to_its_room_and_has_another_shape_than_the_last_one(int dungeon)
    {
        BeginAlone(new Outing(dungeon));
        List<(int Room, string Shape)> ways = [];
        for (; !Get<MapDataModule>().NextRoomIsBoss; MoveOn())
        {
            // Compares only rooms of exactly four chunks whose first landmark has a figure, is not
            // made alive, and stands at least 6 from the middle line. Others are passed over,
            // which leaves gaps in the room numbers.
            if (World.All<MapChunk>() is not [_, var ground, var way, _]
                || GroundDesign.Current?.Plan.Landmarks is not [{ About: not null, MakeAlive: null } landmark, ..] || MathF.Abs(landmark.At.X) < 6)
                continue;
            Assert.Contains(way.Object.Children, thing => thing.Name == landmark.Figure().Name);
            // Positions are taken relative to the way and rounded to one decimal, so equal shapes
            // give equal text wherever the way lies.
            var shape = way.Object.Children.Where(thing => thing.Name is "Edge" or "Pit").Select(thing => $"{thing.Position - way.Object.Position:0.0}");
            ways.Add((Get<MapDataModule>().CurrentRoomIndex, string.Join(' ', shape)));
        }

        Assert.InRange(ways.DistinctBy(way => way.Shape).Count(), 3, 8);
        // Lowering the second room number by one makes the pair equal only for neighbouring rooms
        // of the same shape: rooms 4 and 5 with one shape fail, rooms 4 and 6 pass.
        Assert.All(ways.Zip(ways.Skip(1)), pair => Assert.False(pair.First == pair.Second with { Room = pair.Second.Room - 1 }));
    }

    /// <summary>Straight on, to the left, to the right, or to both sides.</summary>
    [Theory]
    [MemberData(nameof(AfterTheFirst))]
    public void No_two_rooms_in_a_row_have_their_doors_in_the_same_places(int dungeon)
    {
        BeginAlone(new Outing(dungeon));
        List<string> ends = [];
        // A room counts if it has exactly two doors. Their rounded X values are put in order, so
        // that "-2 2" reads the same whichever door is listed first.
        for (; !Get<MapDataModule>().NextRoomIsBoss; MoveOn())
            if (World.All<EndPortal>() is { Count: 2 } doors)
                ends.Add(string.Join(' ', doors.Select(door => $"{door.Object.Position.X:0}").Order()));
        Assert.All(ends.Zip(ends.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
        // Doors two units to either side of the middle may be neither rare nor the rule. The cast
        // keeps the share from being cut to a whole number.
        Assert.InRange(ends.Count(end => end == "-2 2") / (float)ends.Count, 0.2f, 0.65f);
    }

    [Fact]
    public void Milestones_have_the_number_that_the_display_shows()
    {
        Begin(new Outing(2, Room: 6));
        List<string?> read = [Number()];
        for (var room = 0; room < 2; room++)
        {
            ClearRoom();
            LeaveRoom();
            read.Add(Number());
        }
        // Read on arrival in three rooms in a row: the first two have a milestone, and the third
        // has none, which Number reports as null.
        Assert.Equal(["6", "7", null], read);

        static string? Number() => World.All<RoomNumber>().Find(sign => sign._isMilestone)?._number!.Text;
    }

    [Theory]
    [InlineData(1, "road")]
    [InlineData(2, "forest")]
    [InlineData(3, "mine")]
    [InlineData(4, "deep")]
    [InlineData(5, "castle")]
    [InlineData(6, "lamp")]
    public void Each_place_has_its_song_with_more_instruments_until_the_room_is_cleared(int dungeon, string song)
    {
        Begin(new Outing(dungeon));
        // Held across the clearing: the clip is exchanged on this same source, so both names are
        // read from it.
        var source = Get<AmbientMusicPlayer>()._audioSource;
        Wait(1);
        Assert.Equal($"{song} (fight)", source.Clip!.Name);
        ClearRoom();
        Wait(1);
        Assert.Equal(song, source.Clip.Name);
    }

    [Fact]
    public void A_fight_tells_how_often_creatures_still_come_and_none_come_after_the_last()
    {
        Begin(new Outing(3)); // a run begins with wave after wave
        var waves = Screen<WavesController>();
        Wait(1);
        Assert.Equal((true, 1), (waves.IsShowed.Value, waves.Current.Value));
        // Kills whatever is alive at each check until the last wave is reached. The assertion
        // comes before the killing, so an empty floor between two waves must not have counted as a
        // cleared room.
        Host.Until(() =>
        {
            Assert.False(Get<MapEventsModule>().IsRoomCleared);
            Living.ForEach(Kill);
            return waves.Current.Value == waves.Max.Value;
        }, limit: 60);
        Wait(0.1f);
        var last = Get<MapEnemiesModule>().WaveEnemySpawner!.GetWave(waves.Max.Value - 1)!;
        Assert.True(Shows($"Wave {waves.Max.Value}/{waves.Max.Value}"));
        // Killing is repeated here too, since creatures of the last wave need not all be there at
        // once.
        Host.Until(() =>
        {
            Living.ForEach(Kill);
            return Get<MapEventsModule>().IsRoomCleared;
        }, limit: 30);
        Wait(0.5f);
        // The display hides but keeps its last number, so the count must not run past the maximum.
        Assert.Equal((waves.Max.Value, false), (waves.Current.Value, waves.IsShowed.Value));

        GoOn(new Outing(3, Room: Outing.Arena));
        Assert.False(Screen<WavesController>().IsShowed.Value);
    }

    [Fact]
    public void The_long_night_goes_on_with_its_wave_and_remembers_the_farthest()
    {
        Begin(new Outing(LongNight, Room: Outing.Arena));
        Host.Until(() =>
        {
            Win();
            return Runs.Data!.WaveID == 2;
        }, limit: 30);

        Resume();
        var waves = World.First<WaveEnemySpawner>()!;
        // Waves count from 0: WaveID 2 is the third, and after resuming only that one of the two
        // may have creatures. The farthest wave is remembered as 3, one more than WaveID.
        Assert.Equal((false, true), (HasCome(1), HasCome(2)));
        Assert.Equal(3, Get<DungeonService>().GetReachedDungeonWaveIndex(LongNight, 0));

        // A wave has come as soon as one of its prepared spawns is there.
        bool HasCome(int wave) => waves.GetWave(wave)!.PreparedSpawns.Exists(spawn => spawn.IsThere);
    }

    [Fact]
    public void A_chest_with_marks_stands_on_the_way_into_the_long_night()
    {
        Begin(new Outing(LongNight));
        var marks = Carried(ProductID.SurvivorPerkCurrency);
        World.All<ChestModule>().Single().Open();
        // Waits for exactly five marks more than before, and leaves only when they have been
        // received.
        Host.Until(() => Carried(ProductID.SurvivorPerkCurrency) == marks + 5);
        LeaveRoom();
        Assert.Equal(12, World.First<WaveEnemySpawner>()!.WavesCount);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(1.2f)]
    public void Who_charges_on_takes_no_card_that_he_has_not_seen(float rest)
    {
        BeginAlone(new Outing(LongNight, Room: Outing.Arena));
        var module = Get<PlayerLevelUpModule>();
        // Gives just the experience that the next level asks for, which brings up the window with
        // the cards.
        module.AddExperiences(module.LevelSystem!.NextLevelExperiences);
        Host.Until(() => Focused == Windows.AttributeAltar);
        // Nine charges, each holding the key for 0.7 seconds, must not take a card. A rest of 1.2
        // seconds is longer than the pause before the single press below, which does take one, so
        // a long rest alone does not make a charge count.
        for (var i = 0; i < 9; i++)
        {
            Wait(rest);
            Space.IsPressed = true;
            Wait(0.7f);
            Space.IsPressed = false;
        }

        Assert.Equal(Windows.AttributeAltar, Focused);
        Wait(1);
        Host.Press(Key.Space);
        Wait(1);
        Assert.Null(Focused);
    }

    [Fact]
    public void Whoever_has_read_the_cards_of_a_night_has_a_moment_to_look_about()
    {
        BeginAlone(new Outing(LongNight, Room: Outing.Arena));
        var module = Get<PlayerLevelUpModule>();
        module.AddExperiences(module.LevelSystem!.NextLevelExperiences);
        Host.Until(() => Focused == Windows.AttributeAltar);
        Wait(0.5f);
        Click("ui/take");
        Wait(0.7f);
        // A blow 0.7 seconds after the choice costs nothing, and one 0.6 seconds later hurts, so
        // the respite ends between 0.7 and 1.3 seconds.
        Assert.Equal(0, Blow());
        Wait(0.6f);
        Assert.NotEqual(0, Blow());

        // Strikes the hero for 20 and returns the health he really lost, so 0 means that the blow
        // had no effect.
        static float Blow()
        {
            var health = Hero.Module<AttributesModule>().Hits;
            var before = health.Value;
            Hero.GetHit(new Hit(null, Vector3.Zero, Vector3.Zero, 20), out _);
            return before - health.Value;
        }
    }

    [Fact]
    public void All_stands_still_as_the_boss_falls_then_time_flows_again_and_the_great_lamp_lights()
    {
        Begin(new Outing(1, Room: Outing.Arena));
        // The lighting is kept from before the boss falls, to be compared with that of the lit
        // lamp.
        var (lamp, cold) = (World.First<GreatLamp>()!, Lighting.Current);
        // An ordinary creature dies first, to show that not just any death lights the lamp.
        Kill(Outing.Summon(Thornling, Vector3.UnitZ * 6));
        Wait(2);
        Assert.False(lamp.IsLit);

        Kill(Living.Single(creature => creature.Boss));
        // Two frames after the death time stands still. It is back to between 0.2 and 0.5 after
        // another 0.2 seconds and at full speed 1.7 seconds later, so Wait has to get on even
        // while the scale is 0.
        Host.Step(2);
        Assert.Equal(0, Clock.Scale);
        Wait(0.2f);
        Assert.InRange(Clock.Scale, 0.2f, 0.5f);
        Wait(1.7f);
        Assert.Equal(1, Clock.Scale);

        ClearRoom();
        Wait(1);
        Assert.True(lamp.IsLit && Lighting.Current.KeyColour.X > cold.KeyColour.X);
    }

    /// <summary>Makes a common vein, and says where to stand for it.</summary>
    private static Vector3 BesideVein()
    {
        var place = World.First<VeinSpawner>()!;
        // Spawns again until the result is named "Vein" or "Log", removing each other kind first.
        // The count is tested before the index, because the spawner may still be empty.
        while (place.Object.Children.Count == 0 || place.Object.Children[0].Name is not ("Vein" or "Log"))
        {
            place.Object.Children.FirstOrDefault()?.Destroy();
            place.Spawn(difficulty: 0, dropValue: 0.1f, bonuses: null);
        }

        return place.Object.Position - Vector3.UnitZ * 1.5f;
    }
}
