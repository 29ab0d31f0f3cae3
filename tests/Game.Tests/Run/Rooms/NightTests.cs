/*
 * Plays the dungeon with ID 1001 through the game's own services and screens, and checks its
 * waves, clock, altars, prizes, records and bosses. A test opens the room with Begin, BeginAlone
 * or ReachWave, drives it with helpers such as Win, Kill and Wait, and lets Host.Until run the
 * game until a condition holds. Progress is set directly on the services, after which GoOn starts
 * another night that is compared with the one before. The spawner counts in two ways: GetWave
 * takes an index from 0, while WavesBegun is 1 as soon as the first wave has begun.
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

/// <summary>What makes one long night differ from the next.</summary>
public sealed class NightTests : QuietRoom
{
    /// <summary>
    /// The wins and records given to DungeonService must carry the same ID as the outing, or the
    /// next night would not reflect them.
    /// </summary>
    private const int LongNight = 1001;

    private static readonly Outing Out = new(LongNight, Room: Outing.Arena);

    /// <summary>
    /// Looked up on each use, so after GoOn it gives the spawner of the room that is open then. It
    /// needs an open room; ReachWave therefore asks World.First itself, where null is allowed.
    /// </summary>
    private static WaveEnemySpawner Waves => World.First<WaveEnemySpawner>()!;

    private static string Rule => Screen<RoomActivityInfoController>().Description.Value;

    [Fact]
    public void Four_nights_have_four_rules_and_no_two_waves_alike()
    {
        List<(string Rule, List<string> Crowds)> nights = [];
        Begin(Out);
        for (var i = 0; i < 4; i++)
        {
            // The rule and the crowds are read before GoOn, because both properties show only the
            // present night.
            nights.Add((Rule, [.. Enumerable.Range(0, Waves.WavesCount).Select(Crowd)]));
            Assert.Distinct(nights[i].Crowds);
            GoOn(Out);
        }

        // Four nights were left behind in the loop, so this is the fifth, and it must bring back
        // the rule of the first.
        Assert.Equal(nights[0].Rule, Rule);
        Assert.Distinct(nights.Select(night => night.Rule));
        // Two nights may share at most two crowds. The tuples differ by their list references, so
        // a night is left out of its own comparison only.
        Assert.All(nights, night => Assert.All(nights.Where(other => other != night), other => Assert.True(night.Crowds.Intersect(other.Crowds).Count() < 3)));

        // Reduces a wave to its kinds of creature: IDs 7, 3, 7 become "3 7". Two waves with the
        // same kinds in other numbers therefore count as alike.
        static string Crowd(int wave) => string.Join(' ', Waves.GetWave(wave)!.PreparedSpawns.Select(spawn => spawn.CreatureData.ID).Distinct().Order());
    }

    [Fact]
    public void Each_night_that_was_won_makes_the_next_one_longer_and_harder_and_its_master_comes_last()
    {
        Begin(Out);
        List<(int Waves, int LastLevel)> nights = [Met()];
        for (var i = 0; i < 4; i++)
        {
            // Counts a win without playing the night; the following GoOn opens the night that
            // takes it into account.
            Get<DungeonService>().IncreaseDungeonFinished(LongNight, difficulty: 0);
            GoOn(Out);
            nights.Add(Met());
        }

        // Each win adds three waves until 21. The fourth adds none, yet the level of the last wave
        // must still rise by 1 to 15.
        Assert.Equal([12, 15, 18, 21, 21], nights.Select(night => night.Waves));
        Assert.All(nights.Zip(nights.Skip(1)), pair => Assert.InRange(pair.Second.LastLevel, pair.First.LastLevel + 1, pair.First.LastLevel + 15));

        static (int Waves, int LastLevel) Met()
        {
            var packs = Enumerable.Range(0, Waves.WavesCount).Select(i => Waves.GetWave(i)!.PreparedSpawns).ToList();
            // FindIndex gives the first wave with a boss, so this also proves that no earlier wave
            // has one. Without a boss it gives -1 and the check fails.
            Assert.Equal(packs.Count - 1, packs.FindIndex(pack => pack.Exists(spawn => spawn.CreatureData.Boss)));
            return (packs.Count, packs[^1][0].CreatureLevel);
        }
    }

    [Fact]
    public void After_a_gentle_beginning_each_wave_is_stronger_and_takes_more_of_the_hero()
    {
        Begin(Out);
        var levels = Enumerable.Range(0, Waves.WavesCount).Select(i => Waves.GetWave(i)!.PreparedSpawns[0].CreatureLevel).ToList();
        Assert.Equal(levels[0], levels[1]);
        // Leaves out the first wave, which only equals the second, and the last, which belongs to
        // the master. Between the others the level must climb by 1 to 9 each time.
        var later = levels[1..^1];
        Assert.All(later.Zip(later.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 1, 9));
        // The crowd is counted before Blow runs, since Blow lets seconds pass. Both numbers belong
        // to the first wave and are the measure for the eleventh.
        var (together, blow) = (Living.Count, Blow());
        Host.Until(() =>
        {
            Win();
            return Waves.WavesBegun == 11;
        }, limit: 120);
        // WavesBegun can reach 11 before the whole crowd stands there, so the blow is measured
        // only once it has more than doubled.
        Host.Until(() => Living.Count > 2 * together, limit: 10);
        Assert.InRange(Blow(), blow * 1.4f, blow * 2.5f);

        // Gives the share of the hero's life that one fixed hit takes: 0.2 if he is left with four
        // fifths. As the hit is the same each time, a change comes from the wave that is running.
        float Blow()
        {
            var life = Hero.Controller.GetModule<AttributesModule>()!;
            life.Spare(3);
            Wait(3);
            Host.Until(() => // whoever has just been struck is safe for a moment
            {
                // Life is filled up before each try, so that the result holds the one hit that got
                // through and no earlier wounds.
                life.Hits.Value = life.Hits.MaxValue;
                Hero.GetHit(new Hit(null, Vector3.Zero, Vector3.Zero, 1e5f), out _);
                return life.Hits.Progress < 1;
            }, limit: 2);
            return 1 - life.Hits.Progress;
        }
    }

    [Fact]
    public void Wounds_last_in_a_night_potions_heal_less_and_never_lie_about_in_heaps()
    {
        // An ordinary room gives the measure first; the same potion must heal 30 to 70 percent of
        // that amount in the night.
        BeginAlone(new Outing(2, Room: 1));
        var elsewhere = Drink();
        BeginAlone(Out);
        Assert.InRange(Drink(), elsewhere * 0.3f, elsewhere * 0.7f);
        Bonuses.AddMod("Luck", BonusType.HealPotionDropChanceFromDestructibles, 1.1f);
        for (var i = 0; i < 3; i++)
        {
            var creature = Outing.Summon(Rootboar, Hero.Object.Position + Vector3.UnitX * 5);
            creature.Controller.GetModule<LootModule>()!._applyHealPotionDropChangeFromDestructibles = true;
            Kill(creature);
            Wait(1);
        }

        // Three creatures have died with the drop chance raised by 1.1, yet exactly one potion may
        // lie there. None at all would fail as well.
        Assert.Single(World.All<HealingPotionMapObject>());

        static float Drink()
        {
            var health = Hero.Controller.GetModule<AttributesModule>()!.Hits;
            // Starts at a tenth of full life, which leaves the potion room to heal before the
            // maximum cuts it off. The result is an amount of life, not a share.
            var wounded = health.Value = health.MaxValue * 0.1f;
            Hero.Controller.GetModule<HealModule>()!.HealFromPotion();
            return health.Value - wounded;
        }
    }

    [Fact]
    public void Who_has_won_nights_meets_a_stronger_first_wave_and_sooner_one_that_comes_into_another()
    {
        Begin(Out);
        var first = Met();
        for (var i = 0; i < 3; i++)
            Get<DungeonService>().IncreaseDungeonFinished(LongNight, difficulty: 0);
        GoOn(Out);
        var later = Met();
        Assert.InRange(later.Level - first.Level, 5, 15);
        // Storm is the lowest number for which ComesIntoFight holds, so a smaller one means that
        // the first rest is lost earlier in the night.
        Assert.True(later.Storm < first.Storm);

        static (int Level, int Storm) Met() => (
            Waves.GetWave(0)!.PreparedSpawns[0].CreatureLevel,
            Enumerable.Range(1, Waves.WavesCount).First(wave => Waves.Night!.ComesIntoFight(wave)));
    }

    /// <summary>Every first morning after a longer night brings another piece of one set, and more marks.</summary>
    [Theory]
    [InlineData(0, 1004011, 10)]
    [InlineData(3, 1006011, 60)]
    public void The_first_morning_after_each_length_has_a_prize_of_its_own(int won, int piece, int marks)
    {
        Begin(Out);
        // With 0 wins the loop does nothing and the shortest night is tested; 3 wins make it the
        // longest, of 21 waves.
        for (var i = 0; i < won; i++)
            Get<DungeonService>().IncreaseDungeonFinished(LongNight, difficulty: 0);
        GoOn(Out);
        ClearRoom();
        // Read after the room is cleared, so that marks gained during the fight do not count
        // towards the prize.
        var before = Carried(ProductID.SurvivorPerkCurrency);
        Host.Until(() => Carried(piece) == 1 && Carried(ProductID.SurvivorPerkCurrency) >= before + marks, limit: 10);
    }

    /// <summary>The fifth wave comes into the fourth, and is called out before. All are beaten before the sixth.</summary>
    [Fact]
    public void The_clock_of_the_waves_keeps_its_word()
    {
        Begin(Out);
        var shown = Screen<WavesController>();
        Host.Until(() =>
        {
            Win();
            return Waves.WavesBegun == 4;
        }, limit: 60);
        Wait(0.2f);
        Host.Until(() => shown.CountdownIsShowed.Value, limit: 30);
        // While the crowd lives the clock is long. Killing all but one cuts it to 3 seconds at
        // most, without starting the fifth wave at once.
        Assert.InRange(shown.NextWave.Value, 15, 60);
        Living.Skip(1).ToList().ForEach(Kill);
        Wait(0.2f);
        Assert.InRange(shown.NextWave.Value, 1.5f, 3);
        Assert.True(Shows("Few left: next wave in 3s"));
        Assert.Equal(4, Waves.WavesBegun);
        Host.Until(() =>
        {
            // Cards are taken on each pass, because an open altar holds back the next wave.
            TakeCards();
            return Waves.WavesBegun == 5 && Living.Count > 3;
        }, limit: 15);
        Wait(0.2f);
        Assert.Equal((false, true), (shown.CountdownIsShowed.Value, shown.QuietIsNext.Value));
        Hero.Controller.GetModule<AttributesModule>()!.Spare(60);
        var last = Living[0].Controller.GetModule<AttributesModule>()!.Hits;
        // The maximum is assigned first, then the value, so the new life is not bound by the old
        // maximum. One survivor that hardly can fall keeps the fight going.
        last.Value = last.MaxValue = 1e6f;
        // The hero is spared for 60 seconds, longer than this wait, so neither side ends the
        // fight. If the sixth wave came by the clock alone, it would show here.
        Wait(45);
        Assert.Equal(5, Waves.WavesBegun);
    }

    [Fact]
    public void The_altar_waits_for_quiet_and_the_next_wave_for_the_altar()
    {
        Begin(Out);
        var module = Get<PlayerLevelUpModule>();
        Assert.False(Shows("Altar once it is quiet"));
        // Enough experience for more than one choice, so the loop below can check that a second
        // altar also opens before the second wave.
        module.AddExperiences(module.LevelSystem!.NextLevelExperiences * 3);
        Hero.Controller.GetModule<AttributesModule>()!.Spare(30);
        Wait(6);
        // Six seconds with creatures alive must not open the altar; only the notice may appear.
        Assert.Null(Focused);
        Assert.True(Shows("Altar once it is quiet"));
        for (var choices = 0; choices < 2; choices++)
        {
            Host.Until(() =>
            {
                // Killing is repeated on each pass, since creatures may still arrive after the
                // first round.
                Living.ForEach(Kill);
                return Focused == Windows.AttributeAltar;
            }, limit: 20);
            Assert.Equal(1, Waves.WavesBegun);
            Wait(0.6f);
            Click("ui/take");
        }
    }

    [Fact]
    public void The_pause_tells_the_wave()
    {
        Begin(Out);
        Host.Until(() => Living.Count > 0, limit: 20);
        Back();
        Assert.True(Shows($"The Long Night, wave: 1/{Waves.WavesCount}"));
    }

    /// <summary>After the third wave two come without a rest between them.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 2)]
    public void The_altar_shows_who_comes_next(int wave, int coming)
    {
        Begin(Out);
        Host.Until(() =>
        {
            // Wins only until the wanted wave has begun; one more Win would beat the very wave
            // whose altar is to be seen.
            if (Waves.WavesBegun < wave)
                Win();
            return Waves.WavesBegun == wave && Living.Count > 0;
        }, limit: 40);
        var levels = Get<PlayerLevelUpModule>();
        levels.AddExperiences(levels.LevelSystem!.NextLevelExperiences);
        Host.Until(() =>
        {
            Living.ForEach(Kill);
            return Focused == Windows.AttributeAltar;
        }, limit: 20);
        // With wave 3 and coming 2 the range gives indexes 3 and 4, the fourth and fifth waves.
        // Both sides are sets, so the order of the faces and repeated creatures do not matter.
        Assert.Equal(
            Enumerable.Range(wave, coming).SelectMany(next => Waves.GetWave(next)!.PreparedSpawns)
                .Select(spawn => CreatureFaces.Of(spawn.CreatureData.BodyID)).ToHashSet(),
            World.ByName("Next come")!.GetBelow<Image>().Select(face => face.Sprite).ToHashSet());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_morning_brings_a_prize_and_the_result_tells_how_long_the_night_was(bool leavesAtOnce)
    {
        Begin(Out);
        var guild = Get<UserProfileService>().LevelSystem;
        // The guild level must be set before the room is cleared, because the set piece in the
        // result is expected to be of level 20.
        while (guild.CurrentLevel < 20)
            guild.LevelUp();
        var night = Brightness();
        ClearRoom();
        var marks = Carried(ProductID.SurvivorPerkCurrency);
        // A hero who leaves at once skips the wait for marks and light, but the checks of the
        // result below hold for him too.
        if (!leavesAtOnce)
        {
            Host.Until(() => Carried(ProductID.SurvivorPerkCurrency) >= marks + 10, limit: 10);
            Wait(3);
            Assert.True(Brightness() > night * 1.4f);
        }

        Hero.Object.Position = World.First<EndPortal>()!.Object.Position with { Y = 0 };
        Host.Until(() => Focused == Windows.GameResult, limit: 20);
        Assert.Contains(Screen<GameResultController>().Products.Value, find => find is { Rarity: ItemRarity.Set, Level: 20 });
        Assert.Equal(ProductID.SurvivorPerkCurrency, Screen<GameResultController>().Products.Value[0].ProductID);
        Wait(1);
        Assert.True(Shows("Morning!"));
        var seconds = Screen<GameResultController>().WonNight!.Value.Seconds;
        Assert.InRange(seconds, 30, 300);
        // The text is built from the same seconds that the result holds, so it fits whatever time
        // the run took. The 12 is the length of a night without earlier wins.
        Assert.True(World.All<Label>().Exists(label => label.Text.StartsWith($"Waves: 12. Time: {TextFormat.TimeSpan(seconds, TimeSpanFormat.Minutes)}.")));

        static float Brightness() => Lighting.Current.KeyColour.Length();
    }

    /// <summary>Neither the gate nor the near edge is a place to hold out in: the clearing is as wide there as elsewhere, and they come for him.</summary>
    [Fact]
    public void Whoever_stands_at_an_edge_of_the_clearing_is_struck_there_in_every_night()
    {
        Begin(Out);
        for (var night = 0; night < 4; night++)
        {
            EmptyRoom();
            LetTheHeroEndureAll();
            var gate = World.All<EndPortal>(inactiveToo: true)[0].Object.Position with { Y = 0 };
            // Each place comes with the side the boar charges from: ten before the gate, or ten
            // inwards from the near edge. The sign of that number points into the clearing.
            foreach (var (place, from) in ((Vector3, float)[])[(gate - 1.5f * Vector3.UnitZ, -10), (new Vector3(0, 0, 1), 10)])
            {
                Assert.True(Ground.Nearest(place, 1, out var floor));
                // Checks the width five to each side and a little inwards: for a floor at Z 1 and
                // from 10 this asks for ground near Z 2.6.
                foreach (var side in (float[])[-5, 5])
                    Assert.True(Ground.Nearest(floor with { X = side, Z = floor.Z + MathF.Sign(from) * 1.6f }, 0.8f, out _));
                Stand(floor);
                var boar = Outing.Summon(Rootboar, floor + from * Vector3.UnitZ);
                var blows = Blows();
                Host.Until(() => blows.Count > 0, limit: 12);
                // Removed before the next place is tried, so that the next blow comes from a boar
                // summoned there.
                boar.Object.Destroy();
            }

            GoOn(Out);
        }
    }

    /// <summary>The room is as strong as the guild. In the night that would be over at once for one hero, and lost for another.</summary>
    [Theory]
    [InlineData(40, 1, 0, 25, 40, true)]
    [InlineData(0, 60, 0, 25, 40, true)]
    [InlineData(0, 1, 30, -20, -10, false)]
    public void A_strong_hero_meets_strong_creatures_without_a_rest_and_a_weak_one_meets_weak_ones(
        int level, int gear, int guild, int least, int most, bool comeWithoutRest)
    {
        Begin(Out);
        var (heroes, account) = (Get<HeroService>(), Get<UserProfileService>().LevelSystem);
        // Before anything is changed the first wave is exactly at the room's level and the next
        // one waits; the rows are measured against this.
        Assert.Equal((0, false), (Above(), Waves.Night!.ComesIntoFight(1)));
        while (heroes.GetHeroLevel(heroes.SelectedHeroID) < level)
            heroes.Upgrade(heroes.SelectedHeroID);
        while (account.CurrentLevel < guild)
            account.LevelUp();
        // The gear is changed after Begin and before the first Host.Step, so it is in place while
        // the room is being prepared. Empty slots are passed over.
        Out.Begin();
        foreach (var item in Get<EquipService>().Slots.Values)
            item?.Level = gear;
        Host.Step();
        Host.Until(() => MapEventsModule.IsRoomPrepared);
        Assert.InRange(Above(), least, most);
        Assert.Equal(comeWithoutRest, Waves.Night!.ComesIntoFight(1));

        // How far the first creature stands above the room's own level; below zero for a hero who
        // is weaker than his guild.
        static int Above() => Waves.GetWave(0)!.PreparedSpawns[0].CreatureLevel - Get<MapDataModule>().CurrentContentLevel;
    }

    /// <summary>On Easy no elite learns how to send back one tap after the other.</summary>
    [Theory]
    [InlineData(38, false)]
    [InlineData(39, true)]
    public void The_guests_of_a_guild_that_has_come_to_Hard_fight_as_on_Medium(int level, bool areWise)
    {
        Begin(Out);
        var guild = Get<UserProfileService>().LevelSystem;
        while (guild.CurrentLevel < level)
            guild.LevelUp();
        // The guild level is raised first and a new night opened after it, so that its creatures
        // are made for that level.
        GoOn(Out);
        LetTheHeroEndureAll();
        // The wave before the master's, which has elites among it. Levels 38 and 39 lie on either
        // side of the step at which they learn taps.
        ReachWave(Waves.WavesCount - 1);
        Host.Until(() => Living.Exists(one => one.Quality == CreatureQuality.Elite), limit: 10);
        Assert.Equal(areWise, Living.First(one => one.Quality == CreatureQuality.Elite).Module<RebuffModule>().LearnsTaps);
    }

    /// <summary>Gatepost ends the first night and the first dungeon.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_night_ends_with_another_boss_than_the_last_run(bool comesBackLater)
    {
        Begin(Out);
        Assert.Equal(Gatepost, Master());
        // Another dungeon with the same boss becomes the last run. Each of the four nights after
        // it must then end with someone else, also after a Resume.
        GoOn(new Outing(1, Room: Outing.Arena));
        Assert.Contains(Living, one => one.ID == Gatepost);
        if (comesBackLater)
            Resume();
        for (var night = 0; night < 4; night++)
        {
            GoOn(Out);
            Assert.NotEqual(Gatepost, Master());
        }

        static int Master() => Waves.GetWave(Waves.WavesCount - 1)!.PreparedSpawns.Find(spawn => spawn.CreatureData.Boss)!.CreatureData.ID;
    }

    /// <summary>Whoever silences it has more time for each step.</summary>
    [Fact]
    public void Gatepost_brings_a_bell_to_his_night_and_his_gates_follow_each_other_faster_while_it_rings()
    {
        const int gate = 14;
        Begin(Out);
        LetTheHeroEndureAll();
        ReachWave(Waves.WavesCount);
        var boss = Living.First(one => one.Boss);
        var bell = Living.First(one => one.Quality == CreatureQuality.Bearer);
        // Only the boss and the bell remain, so that no other creature disturbs the two
        // measurements.
        Living.FindAll(one => one != boss && one != bell).ForEach(Kill);
        Host.Until(() => bell.Module<Drummer>().Hastened.Contains(boss), limit: 10);
        // The hastened gate has to be timed first, since killing the bell cannot be undone.
        // Without it the gate must take 8 to 40 percent longer.
        var hurried = TimeOfGate();
        Kill(bell);
        Assert.InRange(TimeOfGate() / hurried, 1.08f, 1.4f);

        float TimeOfGate()
        {
            var abilities = boss.Module<CreatureAbilitiesModule>();
            abilities.StopCasting();
            // The hero stands five before the boss each time, so the distance is the same in both
            // measurements.
            Hero.At(boss.Object.Position.X, boss.Object.Position.Z - 5);
            var (slot, start) = (abilities.Slots.Find(one => one.Ability.ID == gate)!, Clock.Time);
            slot.Cast();
            Host.Until(() => !slot.InCastingState, limit: 14);
            return Clock.Time - start;
        }
    }

    [Fact]
    public void The_farthest_wave_is_shown_and_passing_it_is_a_record_also_in_a_lost_night()
    {
        Begin(Out);
        // The record is written first and a new night opened after it. Reaching wave 3 then passes
        // the 2, and the record counts although the map is finished as lost.
        Get<DungeonService>().SetReachedWave(LongNight, difficulty: 0, 2);
        GoOn(Out);
        Wait(0.5f);
        Assert.True(Shows("Your best: wave 2"));
        ReachWave(3);
        Wait(0.5f);
        Assert.True(Shows("Farther than ever"));
        Screen<GameResultController>().FinishMap(gameOver: true);
        Wait(1);
        Assert.True(Shows("New record!"));
    }

    [Theory]
    [InlineData(true, "Your gear is far behind your hero: improve it under Heroes.")]
    [InlineData(false, "The Night Shop on the event's card takes night marks.")]
    public void Whoever_loses_a_night_while_his_gear_lies_in_the_bag_is_told_so(bool ownsGear, string advice)
    {
        Begin(Out);
        Get<InventoryService>().Equipments.Value.Clear();
        foreach (var type in (ItemType[])[ItemType.Armor, ItemType.Helmet, ItemType.Boots, ItemType.Amulet])
        {
            // The four slots are emptied in both cases. Only the bag differs, so the advice
            // depends on whether there is something to put on.
            Get<EquipService>().Unequip(EquipService.GetCompatibleSlots(type)[0]);
            var design = Get<GameDesignDatabase>().EquipItems.Values.First(design => design.ItemType == type);
            if (ownsGear)
                Get<InventoryService>().Add(new EquipItem(design, 0, ItemRarity.Rare));
        }

        Screen<GameResultController>().FinishMap(gameOver: true);
        Wait(1);
        Assert.EndsWith(advice, World.First<GameResultView>()!._advice.Text!.Text);
    }

    [Theory]
    [InlineData(1000, true)]
    [InlineData(5, false)]
    public void A_won_night_has_a_time_to_beat(int shortest, bool isBeaten)
    {
        Begin(Out);
        // All 12 waves count as reached already, so only the time can make a record: 1000 seconds
        // are beaten, 5 are not.
        Get<DungeonService>().SetReachedWave(LongNight, difficulty: 0, 12);
        Get<DungeonService>().NoteNight(LongNight, waves: 12, shortest);
        GoOn(Out);
        Wait(1);
        Assert.Contains(World.All<Label>(), label => label.Text.EndsWith($", best {TextFormat.TimeSpan(shortest, TimeSpanFormat.Minutes)}"));
        ClearRoom();
        Host.Until(() => Focused == Windows.GameResult, limit: 20);
        Wait(1);
        Assert.Equal(isBeaten, Shows("New record!"));
    }

    [Fact]
    public void A_longer_night_has_a_record_of_its_own()
    {
        Begin(Out);
        var nights = Get<DungeonService>();
        Assert.Equal(200, nights.NoteNight(LongNight, waves: 12, seconds: 200));
        Assert.Equal(300, nights.NoteNight(LongNight, waves: 15, seconds: 300));
        // NoteNight returns the best time for that number of waves. The slower 250 leaves the 200
        // standing, and the 300 for 15 waves has not replaced it.
        Assert.Equal(200, nights.NoteNight(LongNight, waves: 12, seconds: 250));
    }

    [Fact]
    public void No_altar_opens_while_a_charge_is_held()
    {
        BeginAlone(Out);
        var module = Get<PlayerLevelUpModule>();
        var space = Devices.Of(Key.Space);
        space.IsPressed = true;
        Wait(1);
        module.AddExperiences(module.LevelSystem!.NextLevelExperiences);
        // As long as the limit after the release, so an altar that was merely slow would have
        // opened by now.
        Wait(12);
        Assert.NotEqual(Windows.AttributeAltar, Focused);
        space.IsPressed = false;
        Host.Until(() => Focused == Windows.AttributeAltar, limit: 12);
    }

    [Fact]
    public void Shots_pass_the_lamp_post_in_the_middle()
    {
        BeginAlone(Out);
        var chest = World.All<ChestModule>(inactiveToo: true)[0].Object.Position with { Y = 0 };
        // Walks from the chest in steps of 0.1 to the first point without ground, which is where
        // the post stands. First throws if there is none within 3.9.
        var lamp = Enumerable.Range(0, 40).Select(i => new Vector3(0, 0, chest.Z + 0.1f * i)).First(place => !Ground.Nearest(place, 0.05f, out _));
        Stand(lamp - Vector3.UnitX * 2.5f);
        Wait(0.2f);
        var sight = Hero.Object.GetBelow<LineOfSight>().First();
        // The hero is 2.5 to one side and the target 2.5 to the other, so the line of the shot
        // runs straight through the post.
        Assert.False(sight.StopsShots(lamp + new Vector3(2.5f, 1, 0)));
    }

    [Fact]
    public void Other_carts_run_in_the_next_wave()
    {
        Begin(Out);
        GoOn(Out);
        var carts = World.All<TrapMovementModule>().ConvertAll(cart => cart.Controller.GetModule<ActivateTrapModule>()!);
        // A copy of the states as they are now; the modules themselves change with the next wave.
        // Each cart must then be the reverse: one that ran stands still, and the other way round.
        var first = carts.ConvertAll(cart => cart.CanActivate);
        Assert.Equal(4, carts.Count);
        Assert.Equal(2, first.Count(runs => runs));
        Host.Until(() =>
        {
            Win();
            return Waves.WavesBegun == 2;
        }, limit: 30);
        Assert.Equal(first, carts.Select(cart => !cart.CanActivate));
    }

    [Fact]
    public void A_night_begins_at_the_chest_before_the_clearing()
    {
        Begin(new Outing(LongNight) { IsFresh = true });
        Assert.Single(World.All<ChestModule>());
        Assert.DoesNotContain(World.All<DungeonProductController>(), counter => counter._productID == ProductID.Skull); // nobody leaves any
        Assert.Empty(Living);
        LeaveRoom();
        Assert.NotEmpty(Living);
        Assert.Equal(1, Waves.WavesBegun);
    }

    /// <summary>A name and a bar promise a duel.</summary>
    [Fact]
    public void Elites_lead_the_waves_before_the_master_and_nobody_with_a_name_falls_to_one_blow()
    {
        ReachWave(10);
        var leaders = Living.FindAll(one => one.Controller.GetModule<HPBarModule>()!.CreatureQuality == CreatureQuality.Elite);
        Assert.NotEmpty(leaders);
        leaders.ForEach(leader => leader.GetHit(new Hit(Hero.Controller.GetModule<PlayerChargeRangedWeaponCombatModule>(), default, default, 1e6f), out _));
        Assert.All(leaders, leader => Assert.True(leader.IsAlive));
        for (var night = 0; night < 4; night++)
        {
            var ranks = Enumerable.Range(0, Waves.WavesCount).Select(i => Waves.GetWave(i)!.PreparedSpawns.ConvertAll(spawn => spawn.CreatureQuality)).ToList();
            // The two waves before the last: indexes 9 and 10 in a night of 12.
            Assert.All(ranks[^3..^1], wave => Assert.Contains(CreatureQuality.Elite, wave));
            Assert.DoesNotContain(CreatureQuality.Minion, ranks.SelectMany(wave => wave));
            GoOn(Out);
        }
    }

    /// <summary>The fifth wave would come into the fourth.</summary>
    [Fact]
    public void An_earned_altar_comes_before_the_next_wave_however_slow_he_is()
    {
        ReachWave(4);
        Wait(1);
        // One creature is left with a huge life, so there is no quiet. In 45 seconds neither the
        // fifth wave nor its countdown may start while the altar is owed.
        Living.Skip(1).ToList().ForEach(Kill);
        Hero.Controller.GetModule<AttributesModule>()!.Spare(60);
        var last = Living[0].Controller.GetModule<AttributesModule>()!.Hits;
        last.Value = last.MaxValue = 1e6f;
        var levels = Get<PlayerLevelUpModule>();
        levels.AddExperiences(levels.LevelSystem!.NextLevelExperiences);
        Wait(45);
        Assert.Equal((4, false), (Waves.WavesBegun, Screen<WavesController>().CountdownIsShowed.Value));
        Host.Until(() =>
        {
            Living.ForEach(Kill);
            return Focused == Windows.AttributeAltar;
        }, limit: 10);
        Assert.Equal(4, Waves.WavesBegun);
        Wait(0.6f);
        Host.Until(() =>
        {
            TakeCards();
            return Waves.WavesBegun == 5;
        }, limit: 10);
    }

    /// <summary>Later waves are more than twice as large. Each kill heals, but not so that the fullest wave is the safest.</summary>
    [Fact]
    public void A_late_wave_heals_no_more_than_an_early_one()
    {
        const int HealingBandage = 2006;
        ReachWave(2);
        Get<PowerUpModule>().AddPowerUp(new PowerUpID(HealingBandage, 0), ignoreAnalytics: true);
        var early = HealedByWave();
        ReachWave(10);
        Assert.InRange(HealedByWave(), 0.01f, early);

        // Estimates the healing of a whole wave: the share of life that one kill gives, times the
        // number of creatures. With 0.01 for each of 20 creatures it gives 0.2.
        float HealedByWave()
        {
            var health = Hero.Controller.GetModule<AttributesModule>()!.Hits;
            health.Value = health.MaxValue * 0.1f;
            var before = health.Value;
            Hero.Controller.GetModule<LifestealModule>()!.Lifesteal(Living[0], null, 1);
            // WavesBegun less one is the index of the present wave. PreparedSpawns gives its full
            // size, however many have fallen already.
            return (health.Value - before) / health.MaxValue * Waves.GetWave(Waves.WavesBegun - 1)!.PreparedSpawns.Count;
        }
    }

    /// <summary>
    /// Opens the night only if no spawner is there, so a second call goes on in the same night. It
    /// can only go forward: with more waves begun than asked for, the condition never holds.
    /// </summary>
    private void ReachWave(int wave)
    {
        if (World.First<WaveEnemySpawner>() is null)
            Begin(Out);
        Host.Until(() =>
        {
            if (Waves.WavesBegun < wave)
                Win();
            // Also waits for more than two living creatures, so that callers find a crowd and not
            // just a wave that has been counted.
            return Waves.WavesBegun == wave && Living.Count > 2;
        }, limit: 120);
    }

    [Fact]
    public void Each_altar_offers_one_against_many_one_against_the_strong_and_one_to_survive_and_hardly_a_bare_number()
    {
        Begin(Out);
        var altar = Get<AttributeAltarService>();
        var cards = Get<GameDesignDatabase>().AltarPowerUps;
        // Sixty seeds stand for many altars, each with an empty list as the first argument, so the
        // rules must hold whatever the draw.
        for (var seed = 0; seed < 60; seed++)
        {
            var offer = altar.GetPowerUpsOffer([], seed).ConvertAll(card => cards[card.ID]);
            Assert.Contains(offer, card => card.Rarity == PowerUpRarity.Rare);
            Assert.DoesNotContain(offer, card => card.ID is 1009 or 1010);
            // No two cards of an offer may share a role. The role is judged by the bonus of the
            // card's first level.
            Assert.Distinct(offer.ConvertAll(card => PowerUpRoles.Of(card.Levels[0].BonusType)));
            Assert.InRange(offer.Count(card => PowerUpRoles.IsPlain(card.Levels[0].BonusType)), 0, 1);
        }
    }
}
