/*
 * Checks rules shared by the boss fights: how much their signs cost, when they are roused, what
 * damage counts for, and what the screen tells the player. A fight is opened with Begin or Meet,
 * brought into the wanted state by writing health shares or dealing hits by hand, and then stepped
 * along the simulated clock. Health has to be written again on each step where it must hold, since
 * the fight goes on meanwhile. SeeWithMark serves both tests that expect a word of warning
 * together with the first mark of something new.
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

namespace Game.Tests.Run;

/// <summary>What holds for the fight with any boss.</summary>
public sealed class BossRulesTests : BossOuting
{
    /// <summary>Seconds.</summary>
    private const float Moment = 0.15f;

    /// <summary>
    /// Both fight as well as the hero does by himself. What it costs them until the boss has fallen is counted in bars of health: the one who stands would be
    /// dead long before. One slip more or less is chance, so three step aside.
    /// </summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void Whoever_steps_out_of_a_boss_s_signs_pays_little_and_who_stands_in_them_falls(int dungeon)
    {
        // Null means a hero who never steps aside. The other figure is the mean of three fights,
        // each with a different hero.
        var (stands, steps) = (Fight(null), Enumerable.Range(1, 3).Average(hero => Fight(new Player(), hero)));
        Assert.InRange(stands, 1.5f, 40);
        // The limit is a third of what standing costs, but never above 1.4 bars: if standing costs
        // 3 bars the limit is 1, and if it costs 6 it is 1.4 and not 2.
        Assert.InRange(steps, 0, Math.Min(1.4f, stands / 3));

        float Fight(Player? player, int heroID = 1)
        {
            Begin(new Outing(dungeon, Hero: heroID, Room: Outing.Arena));
            var (hero, boss, lost) = (Hero.Module<AttributesModule>().Hits, Boss.Module<AttributesModule>().Hits, 0f);
            Hero.Module<HitableModule>().OnHit += hit => lost += hit.damage / hero.MaxValue;
            // Healing on each step keeps the hero alive, so the losses can add up beyond one bar.
            // The fight stops when the boss falls or after 120 seconds.
            for (var end = Clock.Time + 120; boss.Value > 0 && Clock.Time < end; Host.Step())
            {
                Heal();
                player?.Turn();
            }

            // Scales the loss up to a whole boss when time ran out first: 2 bars lost while he
            // lost half of his health count as 4.
            return lost / (1 - boss.Value / boss.MaxValue);
        }
    }

    /// <summary>On Hard a boss has learnt so much that the first of it would be ready again before the rest had its turn.</summary>
    [Theory]
    [InlineData(OldGate)]
    [InlineData(Court)]
    public void A_boss_does_nothing_a_second_time_before_he_has_shown_all_that_he_can(int dungeon)
    {
        Meet(dungeon, GameDifficulty.Hard);
        var (moves, player) = (Boss.Module<CreatureAbilitiesModule>().Slots, new Player());
        List<AbilitySlot> shown = [];
        // The distinct count falls behind the full count as soon as a deed comes back, which ends
        // the loop at the first repetition.
        for (var end = Clock.Time + 40; Clock.Time < end && shown.Distinct().Count() == shown.Count; Host.Step())
        {
            player.Turn();
            // Held at full health, he is not roused, so the moves of his later parts do not mix
            // in.
            Wound(1);
            // One cast lasts many steps, and comparing with the last entry lists it once.
            if (moves.Find(move => move.InCastingState) is { } now && shown.LastOrDefault() != now)
                shown.Add(now);
        }

        Assert.InRange(shown.Distinct().Count(), 4, moves.Count);
    }

    /// <summary>Nobody learns what he has not seen begin.</summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void A_wounded_boss_stands_first_and_the_first_mark_of_what_is_new_brings_a_word_on_it(int dungeon)
    {
        Meet(dungeon);
        Wait(4);
        var (boss, abilities, roused) = (Boss, Boss.Module<CreatureAbilitiesModule>(), false);
        // The handler only raises a flag; the health set below is what rouses him, within twelve
        // seconds.
        CreatureAbilitiesModule.OnRoused += _ => roused = true;
        var warning = Localization.Get($"{boss.Module<HPBarModule>().Title}_roused_1_description");
        var music = World.First<AmbientMusicPlayer>()!._audioSource;
        var song = music.Clip!;
        Wound(0.49f);
        Host.Until(() => roused, limit: 12);
        // From here he has to hold his place for 1.4 seconds, neither casting nor moving, and the
        // warning must not show yet.
        var place = boss.Object.Position;
        for (var end = Clock.Time + 1.4f; Clock.Time < end; Host.Step())
            Assert.False(abilities.IsCasting || boss.Object.Position != place || Shows(warning));
        // The clip has to be another one and still carry on the same song, so a restart or an
        // unrelated tune fails.
        Assert.True(music.Clip != song && music.Clip!.Continues(song));
        Host.Until(() => abilities.IsCasting, limit: 6);
        SeeWithMark(warning);
    }

    /// <summary>Neither seconds before there is anything to see, nor once it is too late.</summary>
    private void SeeWithMark(string words)
    {
        // The condition also acts: servants are felled on each step until the words appear or 25
        // seconds are over.
        Host.Until(() =>
        {
            FellServants();
            return Shows(words);
        }, limit: 25);
        // The words must come with a fresh sign: either a trap mark younger than Moment, or a
        // target of the boss that has run through less than a fifth of its time.
        Assert.True(TrapMark.Shown.Exists(static mark => Clock.Time - mark.Since < Moment)
            || BaseTarget.Shown.Exists(static mark => mark is { IsShowed: true, Striker: EnemyCharacter { Boss: true }, Progress: < 0.2f }));
    }

    /// <summary>A fight in which nobody sees through his tricks ends all the same, but only a beginner is spared the rest of it.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 2)]
    [InlineData(GameDifficulty.Medium, 1)]
    public void In_a_long_fight_on_Easy_a_boss_grows_tired_and_blows_count_more(GameDifficulty difficulty, float times)
    {
        Meet(OldGate, difficulty);
        Hero.Module<RootsModule>()._long = float.MaxValue;
        var life = Tame(Boss).Module<AttributesModule>().Hits;
        // Measured before the long wait, as the yardstick for the same blow 55 seconds later.
        var fresh = Strike();
        // Refilled on each step, so that only the length of the fight can change what a blow
        // counts, and not his wounds.
        for (var end = Clock.Time + 55; Clock.Time < end; Host.Step())
            life.Value = life.MaxValue;
        Assert.Equal(times, Strike() / fresh, 0.05f);

        // Deals a nominal hundredth of his health and returns what he really lost, after whatever
        // the game makes of the hit.
        float Strike()
        {
            life.Value = life.MaxValue;
            Boss.GetHit(new Hit(Hero.Module<PlayerRangedWeaponCombatModule>(), default, default, 0.01f * life.MaxValue), out _);
            return life.MaxValue - life.Value;
        }
    }

    /// <summary>The half in which he is at his best is to be seen. Stars and charged shots are the way through it.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0.3f)]
    [InlineData(GameDifficulty.Medium, 0.03f)]
    [InlineData(GameDifficulty.Hard, 0.03f)]
    public void A_wounded_boss_is_not_shot_down_in_a_moment_unless_it_is_on_Easy_or_by_charged_shots(GameDifficulty difficulty, float most)
    {
        Meet(OldGate, difficulty);
        var life = Tame(Boss).Module<AttributesModule>().Hits;
        // Six shots of 5 percent are nominally 30 percent, and before he is roused nearly all of
        // it must arrive.
        Assert.InRange(Strike<PlayerRangedWeaponCombatModule>(), 0.25f, 0.3f);
        Wound(0.49f);
        Host.Until(() => Boss.Module<CreatureAbilitiesModule>() is { TimesRoused: 1, IsTurning: false }, limit: 15);
        // On Medium and Hard at most 3 of the nominal 30 percent may get through, but at least
        // 0.75, so he is never quite immune. On Easy the upper limit is the full 30.
        Assert.InRange(Strike<PlayerRangedWeaponCombatModule>(), most / 4, most);
        // Back to the same share as before, so that the charged shots start from equal conditions.
        Wound(0.49f);
        Assert.InRange(Strike<PlayerChargeRangedWeaponCombatModule>(), 0.25f, 0.3f);

        // The type argument decides which weapon the hit claims to come from; number, size and
        // spacing of the shots stay the same.
        float Strike<T>() where T : WeaponCombatModule
        {
            var before = life.Progress;
            for (var shot = 0; shot < 6; shot++, Wait(0.15f))
                Boss.GetHit(new Hit(Hero.Module<T>(), default, default, 0.05f * life.MaxValue), out _);
            return before - life.Progress;
        }
    }

    /// <summary>Its end was over in a third of the time that its beginning had taken.</summary>
    [Theory]
    [InlineData(1, 0.03f, 0.05f)]
    [InlineData(50, 0.001f, 0.01f)]
    public void Whoever_needed_long_for_the_first_half_of_a_boss_sees_as_much_of_the_second(float first, float fewest, float most)
    {
        Meet(OldGate, GameDifficulty.Medium);
        // The first half lasts one second or fifty, and this is the only difference in the setup
        // of the two cases.
        Keep(1, first);
        Wound(0.49f);
        Host.Until(() => Abilities is { TimesRoused: 1, IsTurning: false }, limit: 15);
        Keep(0.4f, 20);
        Boss.Module<BossStarsModule>().Wake();
        Wound(0.1f);
        var life = Boss.Module<AttributesModule>().Hits;
        Boss.GetHit(new Hit(Hero.Module<PlayerChargeRangedWeaponCombatModule>(), default, default, 0.04f * life.MaxValue), out _);
        // The shot is nominally 4 percent. After a quick first half about that much must arrive,
        // after a slow one no more than 1 percent.
        Assert.InRange(0.1f - life.Progress, fewest, most);

        void Keep(float left, float seconds)
        {
            for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
                Wound(left);
        }
    }

    /// <summary>He is worn down in a fight and not shot in a few seconds, however much the hero has gathered. More is still more.</summary>
    [Fact]
    public void No_charged_shot_takes_more_than_about_a_tenth_of_a_boss()
    {
        Meet(NearWorkings, GameDifficulty.Medium);
        var (boss, life) = (Tame(Boss), Boss.Module<AttributesModule>().Hits);
        // From a small shot to one worth three times his whole health.
        List<float> taken = [.. new[] { 0.03f, 0.08f, 0.2f, 3 }.Select(Shoot)];
        Assert.Equal(0.03f, taken[0], 0.001f);
        // The list must already be in ascending order: a stronger shot may be capped but never
        // takes less than a weaker one.
        Assert.Equal(taken.Order(), taken);
        Assert.InRange(taken[^1], 0.07f, 0.1f);

        float Shoot(float share)
        {
            // Each shot meets a full bar, so the four results do not depend on one another.
            life.Value = life.MaxValue;
            boss.GetHit(new Hit(Hero.Module<PlayerChargeRangedWeaponCombatModule>(), default, default, share * life.MaxValue), out _);
            Wait(0.2f);
            return 1 - life.Progress;
        }
    }

    [Theory]
    [MemberData(nameof(Campaign))]
    public void A_boss_breaks_off_what_he_does_on_the_ground_to_become_another_at_his_mark(int dungeon)
    {
        Meet(dungeon);
        var (boss, abilities) = (Boss, Boss.Module<CreatureAbilitiesModule>());
        // Waits for a deed that threatens while his GroundAgent is enabled, since the rule
        // concerns only what he does on the ground.
        Host.Until(() => abilities.Threatens && boss.Object.Get<GroundAgent>() is { Enabled: true }, limit: 20);
        Wound(0.49f);
        // Too short for waiting out a deed, so being roused by now means that he broke it off.
        Wait(0.2f);
        Assert.Equal(1, abilities.TimesRoused);
    }

    /// <summary>Whoever comes again has another task for his feet, before he can say that he has seen it all.</summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void A_boss_has_a_move_more_on_Medium_and_another_on_Hard_and_soon_shows_it_with_a_word(int dungeon)
    {
        Meet(dungeon);
        // The number of moves without a difficulty given is the base: Medium must have one more
        // and Hard two more.
        var (known, casts) = (Moves().Count, 0);
        foreach (var (difficulty, more) in new[] { (GameDifficulty.Medium, 1), (GameDifficulty.Hard, 2) })
        {
            Meet(dungeon, difficulty);
            Assert.Equal(known + more, Moves().Count);
            casts = 0;
            CreatureAbilitiesModule.OnNews += Count;
            Host.Until(() => casts > 0, limit: 22);
            SeeWithMark(Localization.Get($"{Boss.Module<HPBarModule>().Title}_learnt_{more}_description"));
            // Twelve further seconds show that the news is announced once and not at each later
            // cast.
            Wait(12);
            Assert.Equal(1, casts);
            // The event belongs to the type and outlives this fight. Left in place, the handler
            // would be there twice in the next round and count each piece of news double.
            CreatureAbilitiesModule.OnNews -= Count;
        }

        void Count(CreatureAbilitiesModule boss) => casts++;
        static List<AbilitySlot> Moves() => Boss.Module<CreatureAbilitiesModule>().Slots;
    }

    /// <summary>They stand beside his name, and are read at a glance.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0)]
    [InlineData(GameDifficulty.Medium, 1)]
    [InlineData(GameDifficulty.Nightmare1, 3)]
    public void What_a_boss_has_more_of_than_below_stands_in_two_lines_at_most(GameDifficulty difficulty, int count)
    {
        Begin(new Outing(OldGate, difficulty, Room: Outing.Arena));
        Host.Until(() => Boss.Controller.IsPlaying);
        var words = Screen<HPBarsManager>().BossHpBarView._strengths!;
        Assert.Equal(count > 0, words.Object.Active);
        // Strengths are parted by a line break or a dot, and empty pieces are dropped: "a·b" above
        // "c" makes three, and an empty text none.
        Assert.Equal(count, words.Text.Split('\n', '·').Count(static one => one != ""));
        Assert.InRange(words.Text.Split('\n').Length, 1, 2);
    }

    /// <summary>Of a name in two lines the window's edge cut off one.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2560, 1440)]
    [InlineData(720, 1280)]
    public void Every_leader_s_name_stands_whole_in_one_line_in_every_language(int width, int height)
    {
        EnterAlone(new Outing(5));
        Quendal.Engine.Screen.Size = new Vector2(width, height);
        // An elite creature brings up the bar once; the loops below then only exchange its texts.
        Get<MapEnemiesModule>().Meet(Tame(Outing.Summon(Creatures.Rootboar, Hero.Object.Position + Vector3.UnitZ * 3, CreatureQuality.Elite)));
        Wait(0.5f); // he comes in large letters
        var view = World.First<HPBarsManager>()!.BossHpBarView;
        view._controller.Deed.Value = "";
        view._controller.SetBonuses([BonusType.HealthPercent]);
        var (name, strengths) = (view._title!.Text!, view._strengths!);
        // Faults are gathered and checked at the end, so one run names every text that does not
        // fit.
        List<string> faults = [];
        foreach (var language in Tongue.Each())
            foreach (var leader in Get<GameDesignDatabase>().Creatures.Values)
                foreach (var deed in EliteDeeds.All.Select(static deed => deed.Sample).Where(deed => deed.Suits(leader)))
                {
                    (view._controller.Title.Value, view._controller.Trait.Value) = (leader.Name, deed.Name);
                    faults.AddRange(Legibility.Faults(name).Concat(Legibility.Faults(strengths)).Select(fault => $"{language}: {fault}"));
                    if (!IsInWindow(name) || !IsInWindow(strengths))
                        faults.Add($"{language}, cut off: {name.Text}, {strengths.Text}");
                    // Name and strengths take one line each, which makes two.
                    if (Lines(name) + Lines(strengths) != 2)
                        faults.Add($"{language}, more than one line: {name.Text}, {strengths.Text}");
                }

        Assert.Empty(faults);

        bool IsInWindow(Label text) => text.Node.Corners is var place && place.LowerLeft.X >= 0 && place.UpperRight.X <= width && place.UpperRight.Y <= height;

        // Letters of one line share their height, so the number of different heights is the number
        // of lines.
        static int Lines(Label text) => text.Letters.ToArray().DistinctBy(static letter => letter.At.Y).Count();
    }

    /// <summary>Nobody has to guess what he does behind his own health, or lose himself behind a word.</summary>
    [Fact]
    public void What_lies_over_a_boss_or_the_hero_stays_where_it_is_and_is_seen_through()
    {
        Meet(OldGate);
        Quendal.Engine.Screen.Size = new Vector2(1280, 720);
        var (boss, name) = (Tame(Boss), Screen<HPBarsManager>().BossHpBarView._title!.Object.GetAbove<SeeThrough>()!);
        boss.At(0, 9);
        Hero.At(0, 4);
        Wait(1);
        // Kept for comparison: later the name may fade, but it must not move.
        var place = ((Node)name.Object).Corners;
        Assert.Equal(1, name._fade.Opacity);
        World.First<LookAtCameraController>()!.Companion = null; // it would not let him get there
        // Further back he comes to stand behind his own name, which then has to let him be seen.
        boss.At(0, 16);
        Wait(1);
        Assert.InRange(name._fade.Opacity, 0.2f, 0.5f);
        Assert.Equal(place, ((Node)name.Object).Corners);

        BossEntrance.Call(Boss.Module<HPBarModule>().Title);
        var words = World.ByName("Boss's words")!.GetBelow<SeeThrough>().Single();
        Wait(0.5f);
        Assert.Equal(1, words._fade.Opacity);
        // Now the hero himself is behind the words, and they have to fade for him as the name did
        // for the boss.
        Hero.At(-5, 2);
        Wait(0.5f);
        Assert.InRange(words._fade.Opacity, 0.1f, 0.4f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_falls_to_a_boss_reads_how_much_health_was_left_to_him_and_whoever_falls_with_him_has_won_his_chest(bool both)
    {
        Begin(new Outing(Court, Room: Outing.Arena));
        Host.Until(() => Boss.Controller.IsPlaying);
        // 2.4 percent has to be read as 3, so the share is rounded up and not to the nearest.
        Wound(0.024f);
        Hero.GetHit(new Hit(Boss.Controller.Modules.OfType<IHitter>().First(), default, default, 1, isHeadshot: true), out _);
        var left = both ? "The boss fell, too" : $"{Localization.Get(Boss.Module<HPBarModule>().Title)} had 3% health left";
        // Killed right after the hero's own last blow, before the clock moves on, so that both
        // fall together.
        if (both)
            Kill(Boss);
        Host.Until(() => Focused == Windows.GameDeath);
        Assert.True(Shows(left));
        Host.Until(() => Focused == Windows.GameResult, limit: 20);
        var result = Screen<GameResultController>();
        // When both fall the run is not counted as lost, and the line about the last blow stays
        // hidden; otherwise both are there.
        Assert.Equal((!both, !both), (result.GameOver.Value, World.First<GameResultView>()!._lastBlow!.Object.ActiveInScene));
        Assert.Equal(both, result.Products.Value.Exists(find => find.ProductID == ProductID.Coins && find.Count >= 200));
    }

    /// <summary>He learns from it what to look out for the next time.</summary>
    [Theory]
    [InlineData(LowestLamp, "Bell", "Last Lamp, bell")]
    [InlineData(DeepWorkings, "Stairs", "Mother Drill, falling stairs")]
    [InlineData(Lanternwood, "Thorns", "Hollow Keeper, thorns")]
    [InlineData(NearWorkings, "Turntable", "Weighbridge, ore cart")]
    [InlineData(NearWorkings, "Runaway cart", "A trap, ore cart")]
    [InlineData(Court, "Rolling crown", "Steward, crown")]
    [InlineData(Court, "Leaping carp", "Steward, carp")]
    public void Whoever_falls_to_what_the_room_does_for_its_boss_reads_the_boss_s_name_and_what_it_was(int dungeon, string trap, string striker)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        Host.Until(() => Boss.Controller.IsPlaying);
        // The hit names the room's trap as its hitter, so the text has to find its way from the
        // trap to the boss's name.
        Hero.GetHit(new Hit(World.ByName(trap)!.Get<BaseTrapCombatModule>(), default, default, 1, isHeadshot: true), out _);
        Host.Until(() => Focused == Windows.GameDeath);
        Assert.True(Shows($"Last blow: {striker}"));
    }

    /// <summary>The camera is back with the hero before anything can have reached him.</summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void A_boss_is_met_once_in_a_run(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        Wait(0.1f);
        // At the entrance the camera looks at the boss, and his name stands on two labels.
        Assert.Equal((Boss.Object, 2), (Seen(), Names()));
        Wait(1.4f);
        Assert.Equal(Hero.Object, Seen());

        // After a break the entrance is not played again: the camera is on the hero at once, and
        // only the bar bears the name.
        Resume();
        Wait(0.1f);
        Assert.Equal((Hero.Object, 1), (Seen(), Names()));

        static SceneObject? Seen() => World.First<LookAtCameraController>()!.LookAtTransform;

        // over his bar, and large before him
        static int Names()
        {
            // The bar's own label is among those counted, so one is the least there can be while
            // it is shown.
            var name = Screen<HPBarsManager>().BossHpBarView._title!._text!.Text;
            return World.All<Label>().Count(label => label.Text == name);
        }
    }
}
