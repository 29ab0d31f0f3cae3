/*
 * Plays real rooms of the game in a test host and checks what the player is shown there: signs,
 * bars, numbers, rings, flames and tips. A test first enters a run with Begin, or a quiet place
 * with EnterAlone, since Hero and the creatures are read from the world that this sets up. It then
 * brings about the situation by moving bodies, writing health or pressing keys, and lets game time
 * pass with Wait, Host.Step or Host.Until before it looks. The local functions search the world
 * afresh at each call, so their results hold for that moment alone. AssertPeaceUntilHeWalks is
 * shared by the two tests of a run's quiet first minute.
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

/// <summary>What a player is shown of real fights.</summary>
public sealed class FightLookTests : RealOuting
{
    /// <summary>The dungeon whose boss has two things left to show.</summary>
    private const int LastLamp = 6;

    /// <summary>
    /// Looked up at each access, so that it belongs to whoever is Hero at that moment, also after a
    /// Resume.
    /// </summary>
    private static Trait Health => Hero.Module<AttributesModule>().Hits;

    /// <summary>
    /// The index of a sign is also the number of the ailment, so that the loop can pair each
    /// condition with the one sign that must play.
    /// </summary>
    [Fact]
    public void What_the_hero_suffers_from_is_seen_on_him_for_as_long_as_it_lasts()
    {
        Begin(new Outing(1));
        var signs = Hero.Module<Ailments>()._signs;
        for (var ailment = 0; ailment < signs.Length; ailment++)
        {
            // The ailment of the former turn was added 2.5 s ago, so this also proves that its
            // sign has stopped by itself.
            Assert.DoesNotContain(signs, sign => sign.IsPlaying);
            Hero.Module<ConditionModule>().AddCondition(ailment, 1, cleansable: true);
            Wait(0.5f);
            // Single fails if a second sign plays as well, not only if the wrong one does.
            Assert.Equal(signs[ailment], signs.Single(sign => sign.IsPlaying));
            Wait(2);
        }
    }

    /// <summary>
    /// Starts from the player's stored past instead of an Outing, and has to wait for the run's
    /// scene before the hero can be asked for anything.
    /// </summary>
    [Fact]
    public void A_newcomer_s_first_minute_with_hands_off_costs_no_health()
    {
        Past.StartGame();
        WaitFor(GameScenes.Run);
        AssertPeaceUntilHeWalks();
    }

    /// <summary>
    /// The rows differ in where the run is taken up again: in the first room, in a later one, and
    /// in the arena itself.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(4, 6)]
    [InlineData(6, Outing.Arena)]
    public void Nor_does_the_first_minute_of_a_continued_run(int dungeon, int room)
    {
        Begin(new Outing(dungeon, GameDifficulty.Hard, Room: room));
        // The minute is measured after resuming, because the creatures around the hero are then
        // those of the continued run.
        Resume();
        AssertPeaceUntilHeWalks();
    }

    /// <summary>
    /// Follows one victory from the boss's name to the result screen, in the order in which the
    /// player sees it.
    /// </summary>
    [Theory]
    [InlineData(1, "Gatepost")]
    [InlineData(4, "Mother Drill")]
    public void A_boss_has_a_name_and_bursts_and_the_lamp_lights_in_sight_while_his_loot_comes_home(int dungeon, string name)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        Assert.True(Shows(name));
        var (boss, lamp) = (Living.Single(), World.First<GreatLamp>()!);
        // Body and coins are noted while he lives, to be compared after his death.
        var (body, coins) = (boss.Module<EnemyGraphicsModule>().Body!, boss.Module<LootModule>().Coins);
        // Hero and boss are put near the lamp by hand, so that the view that is measured later
        // does not depend on how the fight went.
        Hero.Object.Position = lamp.Object.Position - Vector3.UnitZ * 2;
        boss.Object.Position = new Vector3(0, 0, 4);
        Wait(2);
        Kill(boss);
        Wait(0.8f);
        Assert.True(body.ActiveInScene);
        // ToView gives a share of the screen's height, so the body has to lie clear of the upper
        // and lower edges while it is still there.
        Assert.InRange(Camera.Main!.ToView(body.Position).Y, 0.15f, 0.85f);
        // The body may go only once the lamp is lit: it was active 0.8 s after the death, and is
        // gone when this wait ends.
        Host.Until(() => lamp.IsLit);
        Assert.False(body.ActiveInScene);
        Assert.InRange(Camera.Main!.ToView(lamp.Object.Position + Vector3.UnitY * 2).Y, 0.3f, 0.95f);
        Hero.Object.Position = World.First<EndPortal>()!.Object.Position;
        Host.Until(() => Focused == Windows.GameResult);
        // At least his coins, not exactly them, since the result counts all that the run has
        // brought.
        Assert.True(Screen<GameResultController>().Products.Value.Single(stack => stack.ProductID == ProductID.Coins).Count >= coins);
    }

    /// <summary>
    /// Compares the sparks on bodies and the last ability slot before and after the boss is brought
    /// down to a share of his health.
    /// </summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void A_boss_who_has_lost_much_of_his_health_is_seen_to_change_and_does_something_new(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        var (boss, calm) = (Living.Single(), CountCracks());
        Hero.Object.Position = boss.Object.Position - 5 * Vector3.UnitZ;
        // The maximum is raised before the value, so that the health lies within its bounds at
        // each step. So much of it outlasts the whole test.
        Health.MaxValue = 1e6f;
        Health.Value = 1e6f;
        // The last slot is taken for the deed that he keeps back: it must not be cast in 8 s at
        // full health, and has to come within 20 s of his loss.
        var lastResort = boss.Module<CreatureAbilitiesModule>().Slots[^1];
        Wait(8);
        Assert.Equal((false, calm), (lastResort.InCastingState, CountCracks()));

        var life = boss.Module<AttributesModule>().Hits;
        // In dungeon 6 he drops to 0.32 at once and must show two more cracks than before;
        // elsewhere 0.49, just below half, must show one.
        life.Value = life.MaxValue * (dungeon == LastLamp ? 0.32f : 0.49f);
        Host.Until(() => lastResort.InCastingState, limit: 20); // he ends his rounds, and his room has the first turn
        Assert.Equal(calm + (dungeon == LastLamp ? 2 : 1), CountCracks());

        // the light that shields him meanwhile has sparks as well
        static int CountCracks() => World.All<BodySparks>().Count(static sparks => sparks.Object.Name != "Light");
    }

    /// <summary>
    /// Collects the names of the figures that fly: three heroes with a plain and a charged shot
    /// each make six names, and a shared look would make fewer.
    /// </summary>
    [Fact]
    public void Each_hero_has_shots_of_his_own_plain_and_charged()
    {
        var looks = new List<string>();
        for (var hero = 1; hero <= 3; hero++)
        {
            EnterAlone(new Outing(2, Hero: hero) { Piece = "Ground 0" });
            // Without somebody to aim at, the hero would not shoot his plain shots by himself.
            Dummy(Hero.Object.Position + Vector3.UnitZ * 5);
            looks.Add(Shot(Hero.Module<PlayerRangedWeaponCombatModule>()));
            Devices.Of(Key.Space).IsPressed = true;
            // The key is let go only at full progress, so that the shot comes from the charged
            // weapon.
            Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= 1);
            Devices.Of(Key.Space).IsPressed = false;
            looks.Add(Shot(Hero.Module<PlayerChargeRangedWeaponCombatModule>()));
        }

        Assert.Equal(6, looks.Distinct().Count());

        string Shot(IHitter weapon)
        {
            BaseProjectile? shot = null;
            // Shots are told apart by the weapon that fired them, so a plain one still in flight
            // is not taken for the charged one. The assignment inside the condition keeps the shot
            // that ended the wait.
            Host.Until(() => (shot = World.All<BaseProjectile>().Find(flying => flying.Hitter == weapon && !flying.IsDestroyed)) is not null);
            return shot!.Object.Get<Model>()!.Figure!.Name;
        }
    }

    /// <summary>
    /// Holding for 0.1 s counts as a tap and gives the plain bolt with a tip; 3 s give the charged
    /// bolt and no tip. The right mouse button has to behave like the key.
    /// </summary>
    [Theory]
    [InlineData("<Keyboard>/space", 0.1f, "Lamp bolt", true)]
    [InlineData("<Keyboard>/space", 3, "Charged bolt", false)]
    [InlineData("<Mouse>/rightButton", 0.1f, "Lamp bolt", true)]
    public void Where_nobody_is_the_charge_button_shoots_into_the_air_and_a_tap_learns_how_it_is_used(
        string control, float seconds, string look, bool isTold)
    {
        var button = Devices.Find(control)!;
        EnterAlone(new Outing(2));
        // A hint that was already visited would not come again, so it is struck from the list
        // first.
        Get<HintService>().VisitedHints.Remove((int)HintType.ChargeAndTapUsed);
        var tip = World.First<ChargeTipView>()!._fade;
        button.IsPressed = true;
        Wait(seconds);
        // While the button is down nobody can know yet whether it is a tap, so the tip has to stay
        // hidden.
        Assert.Equal(0, tip.Opacity);
        button.IsPressed = false;
        Wait(0.25f);
        // Height tells the shot into the air from others: it is the one above 1.5 m, and there
        // must be exactly one.
        Assert.Equal(look, World.All<ShotDress>().Single(shot => shot.Object.Position.Y > 1.5f).Object.Get<Model>()!.Figure!.Name);
        Assert.Equal(isTold, tip.Opacity > 0);
        Wait(3);
        // Neither the tip nor the shot may linger: both are gone 3 s later.
        Assert.False(tip.Opacity > 0 || World.All<ShotDress>().Exists(shot => shot.Object.Position.Y > 1.5f));
    }

    /// <summary>
    /// Points at each shown ability in turn and reads the tooltip that appears.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Both_abilities_tell_what_they_do_when_they_are_pointed_at(int hero)
    {
        EnterAlone(new Outing(2, Hero: hero));
        HashSet<string> told = [];
        foreach (var ability in World.All<AbilitySlotView>().Where(view => view.IsShowed))
        {
            Host.Point((Node)ability.Object);
            // The tooltip needs a moment of resting on the slot before it shows the new text.
            Wait(0.8f);
            told.Add(World.ByName("Tooltip")!.GetBelow<Label>(inactiveToo: false).Single().Text);
        }

        // The set drops equal texts, so two entries prove both that two slots are shown and that
        // each tells something of its own.
        Assert.Equal(2, told.Count);
        Assert.DoesNotContain("", told);
    }

    [Fact]
    public void Whoever_is_out_of_reach_has_a_grey_ring_and_dots_lead_to_where_the_hero_can_strike()
    {
        Begin(new Outing(2, Room: Outing.Arena));
        var (boss, mark) = (Living.Single(), World.First<OutOfReachMark>()!);
        // Out, in and out again, so that the mark is seen to go and also to come back.
        foreach (var (metres, isOutOfReach) in new[] { (10, true), (4, false), (10, true) })
        {
            Hero.Object.Position = boss.Object.Position - metres * Vector3.UnitZ;
            Wait(0.5f);
            // The ring and the hero's choice of an enemy exclude each other: at 10 m there is a
            // ring and no enemy, at 4 m the boss is his enemy and the ring is gone.
            Assert.Equal((isOutOfReach, !isOutOfReach), (mark._ring.ActiveInScene, Hero.Module<BaseEnemyModule>().Enemy == boss));
            Assert.Equal(isOutOfReach, mark._dots.Object.ActiveInScene);
            Assert.True(Shows("Hollow Keeper"));
        }

        Tame(boss);
        // The dots end in one mark with the shape of a ring. Standing right there has to be enough
        // to have the boss for an enemy, or the dots would lead to a useless place.
        Hero.Object.Position = mark._dots.Object.GetBelow<GroundMark>(inactiveToo: false).Single(dot => dot.Shape == EffectShape.Ring).Object.Position;
        Wait(0.3f);
        Assert.Equal(boss, Hero.Module<BaseEnemyModule>().Enemy);
    }

    /// <summary>It lies on the straight way, right where he would have to stop.</summary>
    [Theory]
    [InlineData(3, 3, "Loose roof")]
    [InlineData(4, 3, "Steam vent")]
    public void The_dots_lead_past_a_trap_and_not_into_it(int dungeon, int ground, string name)
    {
        // The hero starts 1.8 m before the middle of the trap. A dot may come nearer than the
        // trap's radius by at most 0.35 m: with a radius of 1 m it has to keep more than 0.65 m
        // away.
        const float before = 1.8f, body = 0.35f;
        Begin(new Outing(dungeon) { Piece = $"Ground {ground}" });
        LetTheHeroEndureAll();
        // Spawning stops before the living are killed, or others could take their place and be
        // aimed at instead of the dummy.
        Get<MapEnemiesModule>().StopSpawning();
        Living.ForEach(Kill);
        var (trap, reach) = (World.ByName(name)!, Hero.Module<BaseEnemyModule>().Reach);
        // Tries 72 directions in steps of 5 degrees and takes the first in which the next corner
        // of the way is its very end, which means that nothing bends it. Only then does the
        // straight line really cross the trap.
        var way = Enumerable.Range(0, 72).Select(static i => Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(i * 5))).First(way =>
            Ground.NextCorner(trap.Position - way * before, trap.Position + way * reach, out var corner) && corner == trap.Position + way * reach);
        Hero.Object.Position = trap.Position - way * before;
        Dummy(trap.Position + way * reach);
        Wait(0.6f);
        var dots = World.First<OutOfReachMark>()!._dots.Object.GetBelow<GroundMark>(inactiveToo: false).Select(static dot => dot.Object.Position).ToList();
        // Checked first, because Assert.All is content with an empty list.
        Assert.NotEmpty(dots);
        Assert.All(dots, dot => Assert.True(Vector3.Distance(dot, trap.Position) > trap.Get<Hazard>()!.Radius - body, $"{dot} in {name}"));
    }

    /// <summary>The steward shoots nothing: he serves at his tables.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(6)]
    public void Whoever_has_beaten_a_boss_is_not_hurt_by_his_last_shots(int dungeon)
    {
        // The number of the dungeon whose boss is awaited by his threatening abilities instead of
        // by his shots.
        const int steward = 5;
        Begin(new Outing(dungeon, Room: Outing.Arena));
        var boss = Living.Single();
        Hero.Module<RootsModule>()._long = float.MaxValue; // whoever stays there meets another deed
        Hero.Object.Position = boss.Object.Position - 6 * Vector3.UnitZ;
        // A hundredfold health keeps the hero alive until there is enough in the air.
        Health.MaxValue *= 100;
        Health.Value = Health.MaxValue;
        // The boss falls at the worst moment: with at least three of his shots still flying, or
        // with a threat of the steward's under way.
        Host.Until(() => dungeon == steward ? boss.Module<CreatureAbilitiesModule>().Threatens : CountShots() > 2, limit: 40);
        Kill(boss);
        // Taken right after the kill; from here on health may rise but not sink.
        var health = Health.Value;
        // The check sits inside the condition, so that it is made again and again until the room
        // counts as cleared, and not just at the end.
        Host.Until(() =>
        {
            Assert.InRange(Health.Value, health, float.MaxValue);
            return Get<MapEventsModule>().IsRoomCleared;
        });

        int CountShots() => World.All<BaseProjectile>().Count(shot => shot.Owner == boss && !shot.IsDestroyed);
    }

    /// <summary>
    /// Lures each boss toward six places by the walls and keeps the smallest room that the ground
    /// ever left around him.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void No_boss_gets_into_the_stone_however_the_hero_hugs_the_walls(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        // He is moved by the test alone and must not do anything of his own accord.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var boss = Living.Single().Object;
        var feet = boss.Get<GroundAgent>()!;
        // The middle is where the boss stands at first; it is kept, since he will walk away from
        // it.
        var (middle, least) = (boss.Position, float.MaxValue);
        for (var corner = 0; corner < 6; corner++)
        {
            // Three directions 120 degrees apart, then three more turned by 50: 60, 180 and 300,
            // then 110, 230 and 350. The whole-number division makes the turn 0 for the first
            // three and 50 for the others.
            Assert.True(Ground.Nearest(middle + Vector3.Transform(Vector3.UnitZ * 9, Turn.ByYaw(60 + corner * 120 + corner / 3 * 50)), 9, out var place));
            for (var frame = 0; frame < 500; frame++)
            {
                // Place and health are set anew in each frame, so that neither a push nor a wound
                // can end the lure.
                Hero.At(place.X, place.Z);
                Health.Value = Health.MaxValue;
                Host.Step();

                // through the rock she may go
                if (feet.Enabled)
                    least = Math.Min(least, Ground.RoomAt(boss.Position));
            }
        }
        // The middle of his body has to keep more than 0.6 of his radius from the edge: a boss
        // with a radius of 1 m may lean over it by less than 0.4 m.
        Assert.True(least > 0.6f * feet.Radius, $"{least} of {feet.Radius}");
    }

    /// <summary>A red ring is a blow that is still to come, and purple flames would be taken for plants.</summary>
    [Theory]
    [InlineData(11)]
    [InlineData(13)]
    [InlineData(21)]
    public void Whatever_burns_on_has_warm_flames_and_no_ring_and_goes_out_as_it_ceases_to_hurt(int effect)
    {
        EnterAlone(new Outing(6));
        // The fire comes through the callback below and is null until then. It hurts for a short
        // time only, so that its end can be seen too.
        var (fire, data) = ((BaseAOE?)null, new AOEData { EffectID = effect, Range = 1, ChannellingTime = 0.3f });
        Get<AOEFactory>().CreateAOEAsync(data, Hero.Object.Position + 4 * Vector3.UnitZ, Quaternion.Identity, made => (fire = made).ApplyAOE(data));
        // The condition reads the fire at once, so the factory must have handed it over by now.
        Host.Until(() => fire!.IsBurning, limit: 1);
        Wait(0.5f);
        Assert.NotEmpty(Floor());
        Assert.DoesNotContain(Floor(), mark => mark.Shape is EffectShape.Ring or EffectShape.Zone);
        Assert.NotEmpty(Flames());
        // Red above green above blue is a warm colour; purple fails, as it has more blue than
        // green.
        Assert.All(Flames(), flame => Assert.True(flame.Color.R > flame.Color.G && flame.Color.G > flame.Color.B));
        Host.Until(() => !fire!.IsBurning, limit: 4);
        // A quarter of a second is all that marks and flames get to vanish once it has stopped
        // burning.
        Wait(0.25f);
        Assert.Empty(Floor());
        Assert.Empty(Flames());

        List<GroundMark> Floor() => [.. fire!.Object.GetBelow<GroundMark>(inactiveToo: false)];
        // Only emitters with living particles count as flames, so one that is active but has run
        // dry is no flame.
        List<Particles> Flames() => [.. fire!.Object.GetBelow<Particles>(inactiveToo: false).Where(part => part.Living.Length > 0)];
    }

    [Fact]
    public void What_the_fallen_leave_is_small_while_the_fight_goes_on()
    {
        Begin(new Outing(5));
        LetTheHeroEndureAll();
        // Somebody with coins on him is chosen, or there might be nothing to look at.
        Kill(Living.First(one => one.Module<LootModule>().Coins > 0));
        Wait(1.5f);
        // Coins that lay in the room from the start are left out: only dropped ones have to be
        // small.
        var coins = World.All<CoinsMapObject>().FindAll(coin => coin.IsDropped);
        Assert.NotEmpty(coins);
        Assert.All(coins, coin => Assert.InRange(coin.Object.LocalScale.X, 0.4f, 0.7f));
        // Skulls may be missing here, and then this holds as well; those that lie there have to be
        // as small as the coins.
        Assert.All(World.All<SkullMapObject>(), skull => Assert.InRange(skull.Object.LocalScale.X, 0.4f, 0.7f));
    }

    /// <summary>
    /// Heaps up texts around the hero within one moment, then looks at which of them are fully
    /// opaque and where they stand.
    /// </summary>
    [Fact]
    public void In_the_thick_of_a_fight_no_text_hides_the_hero()
    {
        EnterAlone(new Outing(5));
        var (numbers, own) = (Screen<InjuriesController>(), Hero.Module<InjuryModule>().Anchor);
        for (var i = 0; i < 5; i++)
        {
            // Five creatures stand around him at 1 m, 72 degrees apart, so that their numbers
            // crowd him from all sides.
            var way = Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(i * 72));
            numbers.Show(Outing.Summon(DustPage, Hero.Object.Position + way).Module<InjuryModule>().Anchor, 169, DamageType.Physical, InjuryType.Damage);
            numbers.ShowDodge(own);
            numbers.ShowCorruption(own, 3);
        }

        numbers.Show(own, 30, DamageType.Physical, InjuryType.Damage);
        Wait(0.15f);
        // Time stands still from here, so that the texts do not float on while they are measured.
        Clock.Scale = 0;
        Host.Step();
        var clear = World.All<InjuryController>().FindAll(text => text.Object.ActiveInScene && text._veil.Opacity == 1);
        // The five corruptions of 3 have to appear as a single +15 beside his wound of 30, and
        // none of the dodges may be clear. The creatures' own numbers may be clear or not, so they
        // are left out.
        Assert.Equal(["+15", "-30"], clear.Select(text => text.Value.Value).Where(text => text != "-169"));

        var canvas = new WorldFollower(WorldFollower.RootOf(clear[0]));
        // A point 1 m above his feet is turned into the units of the canvas, since the places of
        // the texts are given in those.
        var chest = canvas.ToCanvas(Hero.Object.Position + Vector3.UnitY);
        Assert.All(clear, text => Assert.True(Vector2.Distance(chest, text._place.Offset + text._floated()) > 50, text.Value.Value));
    }

    [Fact]
    public void What_a_charged_shot_does_to_a_boss_right_behind_the_hero_is_seen()
    {
        Begin(new Outing(2, Room: Outing.Arena));
        LetTheHeroEndureAll();
        var boss = Tame(Living.Single());
        Wait(5);
        Hero.Object.Position = boss.Object.Position - Vector3.UnitZ * 1.8f;
        // The shot is fired by hand with full strength, so that neither charging nor aiming plays
        // a part.
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().Shot(Hero.Object.Position + Vector3.UnitY, Quaternion.Identity, 1, 0, 0);
        Host.Until(() => Numbers().Count > 0, limit: 0.5f);
        Wait(0.3f);
        // Exactly one wound may be shown, and 0.3 s after it came it must still be fully opaque.
        Assert.Equal(1, Assert.Single(Numbers())._veil.Opacity);

        // Wounds have a negative amount, which keeps other texts out.
        static List<InjuryController> Numbers() => World.All<InjuryController>().FindAll(text => text.Object.ActiveInScene && text.Amount < 0);
    }

    /// <summary>
    /// Announces a find in the midst of a fight and follows its title: hidden, then shown, then
    /// gone.
    /// </summary>
    [Fact]
    public void The_names_of_found_things_come_when_the_fight_is_over()
    {
        const int Wood = 2;
        Begin(new Outing(5));
        // A bare object at the hero's place is enough for a thing, as the title only needs
        // something to belong to.
        var (thing, names) = (World.Add(new SceneObject { Position = Hero.Object.Position }), World.First<ItemTitlesView>()!);
        Screen<ItemTitlesController>().Show(thing, new ProductStack(Wood, 77));
        Wait(3);
        // The time spent in the fight must not use the title up: it is still hidden after 3 s and
        // comes later all the same.
        Assert.Equal(0, names._fade.Opacity);
        ClearRoom();
        Host.Until(() => Shows("x77") && names._fade.Opacity == 1, limit: 2); // his last blows are read first
        Wait(7);
        Assert.False(Shows("x77"));
    }

    /// <summary>
    /// Checks the bars and signs of one creature next to the hero and of one 6 m away; only the
    /// near one may ever give way.
    /// </summary>
    [Fact]
    public void Bars_and_signs_at_arm_s_length_make_room_while_something_is_going_to_strike_the_hero()
    {
        EnterAlone(new Outing(5));
        var elite = Tame(Outing.Summon(Rootboar, Hero.Object.Position + Vector3.UnitX, CreatureQuality.Elite));
        var deed = elite.Object.GetBelow<DeedSign>().Single()._picture;
        // The order counts: Clearness gives the elite first and the distant dummy second, for bars
        // and again for signs.
        EnemyCharacter[] creatures = [elite, Dummy(Hero.Object.Position + Vector3.UnitZ * 6)];
        foreach (var one in creatures)
        {
            // A wound and a slowdown give each of them a bar and an hourglass to look at.
            one.Module<AttributesModule>().Hits.Value *= 0.9f;
            one.Slowdown("Test", 0.2f, 9);
        }

        Assert.Equal([1, 1, 1, 1], Clearness());
        BaseAreaTarget? mark = null;
        // A full circle with a radius of 1 m around the hero announces the blow. Its values have
        // to be set before Show.
        Get<TargetFactory>().CreateAreaTargetAsync(Hero.Object.Position, Quaternion.Identity, made =>
        {
            (mark, made.Range, made.Angle, made.Remaining) = (made, 1, 360, 1);
            made.Show();
        }, AimMarkers.Circle);
        // In the order of Clearness: the elite's bar fades to 0.15 and his hourglass to 0, while
        // both of the dummy's stay at 1.
        Assert.Equal([0.15f, 1, 0, 1], Clearness());
        Assert.Equal(0, deed.Color.A);
        mark!.Hide();
        Assert.Equal([1, 1, 1, 1], Clearness());

        // nothing strikes him, but they would lie on him
        elite.Object.Position = Hero.Object.Position - Vector3.UnitZ;
        // The same fading without any blow, brought about by his place alone; on the other side of
        // the hero it ends again.
        Assert.Equal([0.15f, 1, 0, 1], Clearness());
        elite.Object.Position = Hero.Object.Position + Vector3.UnitZ;
        Assert.Equal([1, 1, 1, 1], Clearness());

        // a leader has his deed in words in his bar
        Assert.True(deed is { Enabled: true, Color.A: 1 });
        // Meeting the elite makes him the leader with the large bar, and the picture of his deed
        // overhead is switched off.
        Get<MapEnemiesModule>().Meet(elite);
        Host.Step();
        Assert.False(deed.Enabled);

        float[] Clearness()
        {
            // Fading takes a moment, so each reading waits before it looks.
            Wait(0.2f);
            return
            [
                .. creatures.Select(one => World.All<HPBarView>().Single(bar => bar.Anchor?.GetAbove<Character>() == one)._fade!.Opacity),
                .. creatures.Select(one => one.Object.GetBelow<WorldSprite>().First(sign => sign.Sprite == Icons.Hourglass).Color.A),
            ];
        }
    }

    /// <summary>
    /// Three conditions of different length are followed until each has run out, and the last is
    /// cut short by death.
    /// </summary>
    [Fact]
    public void Whoever_is_slowed_or_burns_has_a_sign_overhead_that_shrinks_until_it_is_over()
    {
        EnterAlone(new Outing(2));
        var creature = Dummy(Hero.Object.Position + Vector3.UnitZ * 12);
        // The hero's slowdown and the creature's fire last 2 s, the creature's slowdown 4 s. After
        // 2.5 s only the last may still have a sign.
        Hero.Slowdown("Test", 0.2f, 2);
        creature.Module<FireDOTModule>().Add("Test", 1, 2);
        creature.Slowdown("Test", 0.2f, 4);
        Host.Step();
        Assert.Equal([Icons.Hourglass], SignsOf(Hero).Select(sign => sign.Sprite));
        Assert.Equal([Icons.Fire, Icons.Hourglass], SignsOf(creature).Select(sign => sign.Sprite));
        var height = SignsOf(Hero)[0].Height;
        Wait(1);
        // One of two seconds is over, so the sign must be smaller than at the start.
        Assert.True(SignsOf(Hero)[0].Height < height);
        Wait(1.5f);
        Assert.Empty(SignsOf(Hero));
        Assert.Equal([Icons.Hourglass], SignsOf(creature).Select(sign => sign.Sprite));
        // His slowdown has about 1.5 s left, so it is death that has to take the sign away.
        Kill(creature);
        Wait(0.1f);
        Assert.Empty(SignsOf(creature));

        // Other pictures hang on a character too; those of conditions are known by the name of
        // their object.
        static List<WorldSprite> SignsOf(Character character) =>
            [.. character.Object.GetBelow<WorldSprite>(inactiveToo: false).Where(sign => sign.Object.Name == "Condition")];
    }

    [Fact]
    public void The_mouse_charges_a_shot_by_holding_the_disc_and_does_not_walk_there()
    {
        Begin(new Outing(2));
        Wait(1);
        var (charge, place) = (Hero.Module<ChargeAttackModule>().Progress, Hero.Object.Position);
        // The mouse is given as a share of the screen, so the middle of the button is divided by
        // the screen's size.
        Host.HoldMouse(((Node)World.First<ScreenButton>()!.Object).Corners.Center / Quendal.Engine.Screen.Size);
        Host.Until(() => charge.Value >= 1, limit: 4);
        // The hero may not have moved at all, since a held mouse elsewhere would make him walk.
        Assert.Equal(place, Hero.Object.Position);
        Host.HoldMouse(null);
        // Letting go has to spend the charge, or it would stay full.
        Host.Until(() => charge.Value == 0, limit: 1);
    }

    [Fact]
    public void An_elite_s_bonuses_are_named_once_and_fit_in_every_language()
    {
        Begin(new Outing(5, GameDifficulty.Hard));
        ClearRoom();
        var (bar, view) = (Screen<HPBarsManager>().MinionHpBarController, Screen<HPBarsManager>().MinionHpBarView);
        bar.Deed.Value = ""; // the last elite of the room may have left his there
        // Long names make the hard case: if these fit, shorter ones do too.
        BonusType[] longest = [BonusType.MeleeDamageReduction, BonusType.RangedDamageReduction, BonusType.MovementSpeed, BonusType.AttackSpeed];
        foreach (var _ in Tongue.Each())
        {
            view.Show();
            // The first bonus is given twice: of five entries only four lines may remain.
            bar.SetBonuses([.. longest, longest[0]]);
            Host.Step();
            Assert.Equal(longest.Length, view._bonusTypes!.Text.Split('\n').Length);
            // A letter size equal to that of the font means that the text did not have to be
            // shrunk to fit.
            Assert.Equal(view._bonusTypes.Font.Size, view._bonusTypes.LetterSize);
        }
    }

    [Fact]
    public void A_strong_hero_is_warned_below_three_tenths_of_his_health()
    {
        Begin(new Outing(6, GameDifficulty.Hard));
        ClearRoom();
        // The warning is a property of the camera's effects, so it is read there and not from a
        // view.
        var screen = Camera.Main!.Object.Get<PostEffects>()!;
        // One share on either side of 0.3, the higher one first, so that the warning is seen to
        // come on as health sinks.
        foreach (var (share, warns) in ((float, bool)[])[(0.32f, false), (0.28f, true)])
        {
            Health.Value = Health.MaxValue * share;
            Wait(4);
            Assert.Equal(warns, screen.Blood);
        }
    }

    [Fact]
    public void Creatures_of_quality_are_told_apart_by_their_edge_and_their_size()
    {
        EnterAlone(new Outing(2));
        CreatureQuality[] ranks = [CreatureQuality.Common, CreatureQuality.Minion, CreatureQuality.Elite];
        // They stand side by side 1 m apart and are the same kind of creature, so that rank alone
        // makes the difference.
        var bodies = ranks.Select((rank, i) => Outing.Summon(Rootboar, Hero.Object.Position + new Vector3(i - 1, 0, 3), rank))
            .Select(creature => creature.Module<EnemyGraphicsModule>().Body!).ToList();
        Assert.Distinct(bodies.Select(body => body.GetBelow<Model>().First().Contour));
        var sizes = bodies.ConvertAll(body => body.LocalScale.X / bodies[0].LocalScale.X);
        // Sizes are relative to the common one, which is 1. With 1.15 and 1.3 the ranks pass; 1.15
        // and 1.2 would be too close together.
        Assert.True(sizes[1] > 1.1f && sizes[2] > sizes[1] + 0.1f, string.Join(", ", sizes));
    }

    /// <summary>
    /// Leaves the hero alone for a minute and then makes him walk, which shows that the peace was
    /// not due to an empty room.
    /// </summary>
    private void AssertPeaceUntilHeWalks()
    {
        var before = (Health.Value, Fighters());
        // 600 steps of 0.1 s make the 60 seconds.
        Host.Step(600, 0.1f);
        Assert.Equal(before, (Health.Value, Fighters()));

        // The key stays down: within 3 s of walking some creature must have taken him for its
        // enemy.
        Devices.Of(Key.W).IsPressed = true;
        Host.Until(() => Living.Exists(creature => creature.Module<BaseEnemyModule>().Enemy is not null), limit: 3);

        // a pocketer leaves when he has waited long enough
        static int Fighters() => Living.Count(creature => !creature.IgnoreSpawnCount);
    }
}
