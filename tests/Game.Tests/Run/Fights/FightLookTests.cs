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

namespace Game.Tests.Run;

/// <summary>What a player is shown of real fights.</summary>
public sealed class FightLookTests : RealOuting
{
    /// <summary>The dungeon whose boss has two things left to show.</summary>
    private const int LastLamp = 6;

    private static Trait Health => Hero.Module<AttributesModule>().Hits;

    [Fact]
    public void What_the_hero_suffers_from_is_seen_on_him_for_as_long_as_it_lasts()
    {
        Begin(new Outing(1));
        var signs = Hero.Module<Ailments>()._signs;
        for (var ailment = 0; ailment < signs.Length; ailment++)
        {
            Assert.DoesNotContain(signs, sign => sign.IsPlaying);
            Hero.Module<ConditionModule>().AddCondition(ailment, 1, cleansable: true);
            Wait(0.5f);
            Assert.Equal(signs[ailment], signs.Single(sign => sign.IsPlaying));
            Wait(2);
        }
    }

    [Fact]
    public void A_newcomer_s_first_minute_with_hands_off_costs_no_health()
    {
        Past.StartGame();
        WaitFor(GameScenes.Run);
        AssertPeaceUntilHeWalks();
    }

    [Theory]
    [InlineData(2, 0)]
    [InlineData(4, 6)]
    [InlineData(6, Outing.Arena)]
    public void Nor_does_the_first_minute_of_a_continued_run(int dungeon, int room)
    {
        Begin(new Outing(dungeon, GameDifficulty.Hard, Room: room));
        Resume();
        AssertPeaceUntilHeWalks();
    }

    [Theory]
    [InlineData(1, "Gatepost")]
    [InlineData(4, "Mother Drill")]
    public void A_boss_has_a_name_and_bursts_and_the_lamp_lights_in_sight_while_his_loot_comes_home(int dungeon, string name)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        Assert.True(Shows(name));
        var (boss, lamp) = (Living.Single(), World.First<GreatLamp>()!);
        var (body, coins) = (boss.Module<EnemyGraphicsModule>().Body!, boss.Module<LootModule>().Coins);
        Hero.Object.Position = lamp.Object.Position - Vector3.UnitZ * 2;
        boss.Object.Position = new Vector3(0, 0, 4);
        Wait(2);
        Kill(boss);
        Wait(0.8f);
        Assert.True(body.ActiveInScene);
        Assert.InRange(Camera.Main!.ToView(body.Position).Y, 0.15f, 0.85f);
        Host.Until(() => lamp.IsLit);
        Assert.False(body.ActiveInScene);
        Assert.InRange(Camera.Main!.ToView(lamp.Object.Position + Vector3.UnitY * 2).Y, 0.3f, 0.95f);
        Hero.Object.Position = World.First<EndPortal>()!.Object.Position;
        Host.Until(() => Focused == Windows.GameResult);
        Assert.True(Screen<GameResultController>().Products.Value.Single(stack => stack.ProductID == ProductID.Coins).Count >= coins);
    }

    [Theory]
    [MemberData(nameof(Campaign))]
    public void A_boss_who_has_lost_much_of_his_health_is_seen_to_change_and_does_something_new(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        var (boss, calm) = (Living.Single(), CountCracks());
        Hero.Object.Position = boss.Object.Position - 5 * Vector3.UnitZ;
        Health.MaxValue = 1e6f;
        Health.Value = 1e6f;
        var lastResort = boss.Module<CreatureAbilitiesModule>().Slots[^1];
        Wait(8);
        Assert.Equal((false, calm), (lastResort.InCastingState, CountCracks()));

        var life = boss.Module<AttributesModule>().Hits;
        life.Value = life.MaxValue * (dungeon == LastLamp ? 0.32f : 0.49f);
        Host.Until(() => lastResort.InCastingState, limit: 20); // he ends his rounds, and his room has the first turn
        Assert.Equal(calm + (dungeon == LastLamp ? 2 : 1), CountCracks());

        // the light that shields him meanwhile has sparks as well
        static int CountCracks() => World.All<BodySparks>().Count(static sparks => sparks.Object.Name != "Light");
    }

    [Fact]
    public void Each_hero_has_shots_of_his_own_plain_and_charged()
    {
        var looks = new List<string>();
        for (var hero = 1; hero <= 3; hero++)
        {
            EnterAlone(new Outing(2, Hero: hero) { Piece = "Ground 0" });
            Dummy(Hero.Object.Position + Vector3.UnitZ * 5);
            looks.Add(Shot(Hero.Module<PlayerRangedWeaponCombatModule>()));
            Devices.Of(Key.Space).IsPressed = true;
            Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= 1);
            Devices.Of(Key.Space).IsPressed = false;
            looks.Add(Shot(Hero.Module<PlayerChargeRangedWeaponCombatModule>()));
        }

        Assert.Equal(6, looks.Distinct().Count());

        string Shot(IHitter weapon)
        {
            BaseProjectile? shot = null;
            Host.Until(() => (shot = World.All<BaseProjectile>().Find(flying => flying.Hitter == weapon && !flying.IsDestroyed)) is not null);
            return shot!.Object.Get<Model>()!.Figure!.Name;
        }
    }

    [Theory]
    [InlineData("<Keyboard>/space", 0.1f, "Lamp bolt", true)]
    [InlineData("<Keyboard>/space", 3, "Charged bolt", false)]
    [InlineData("<Mouse>/rightButton", 0.1f, "Lamp bolt", true)]
    public void Where_nobody_is_the_charge_button_shoots_into_the_air_and_a_tap_learns_how_it_is_used(
        string control, float seconds, string look, bool isTold)
    {
        var button = Devices.Find(control)!;
        EnterAlone(new Outing(2));
        Get<HintService>().VisitedHints.Remove((int)HintType.ChargeAndTapUsed);
        var tip = World.First<ChargeTipView>()!._fade;
        button.IsPressed = true;
        Wait(seconds);
        Assert.Equal(0, tip.Opacity);
        button.IsPressed = false;
        Wait(0.25f);
        Assert.Equal(look, World.All<ShotDress>().Single(shot => shot.Object.Position.Y > 1.5f).Object.Get<Model>()!.Figure!.Name);
        Assert.Equal(isTold, tip.Opacity > 0);
        Wait(3);
        Assert.False(tip.Opacity > 0 || World.All<ShotDress>().Exists(shot => shot.Object.Position.Y > 1.5f));
    }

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
            Wait(0.8f);
            told.Add(World.ByName("Tooltip")!.GetBelow<Label>(inactiveToo: false).Single().Text);
        }

        Assert.Equal(2, told.Count);
        Assert.DoesNotContain("", told);
    }

    [Fact]
    public void Whoever_is_out_of_reach_has_a_grey_ring_and_dots_lead_to_where_the_hero_can_strike()
    {
        Begin(new Outing(2, Room: Outing.Arena));
        var (boss, mark) = (Living.Single(), World.First<OutOfReachMark>()!);
        foreach (var (metres, isOutOfReach) in new[] { (10, true), (4, false), (10, true) })
        {
            Hero.Object.Position = boss.Object.Position - metres * Vector3.UnitZ;
            Wait(0.5f);
            Assert.Equal((isOutOfReach, !isOutOfReach), (mark._ring.ActiveInScene, Hero.Module<BaseEnemyModule>().Enemy == boss));
            Assert.Equal(isOutOfReach, mark._dots.Object.ActiveInScene);
            Assert.True(Shows("Hollow Keeper"));
        }

        Tame(boss);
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
        const float before = 1.8f, body = 0.35f;
        Begin(new Outing(dungeon) { Piece = $"Ground {ground}" });
        LetTheHeroEndureAll();
        Get<MapEnemiesModule>().StopSpawning();
        Living.ForEach(Kill);
        var (trap, reach) = (World.ByName(name)!, Hero.Module<BaseEnemyModule>().Reach);
        var way = Enumerable.Range(0, 72).Select(static i => Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(i * 5))).First(way =>
            Ground.NextCorner(trap.Position - way * before, trap.Position + way * reach, out var corner) && corner == trap.Position + way * reach);
        Hero.Object.Position = trap.Position - way * before;
        Dummy(trap.Position + way * reach);
        Wait(0.6f);
        var dots = World.First<OutOfReachMark>()!._dots.Object.GetBelow<GroundMark>(inactiveToo: false).Select(static dot => dot.Object.Position).ToList();
        Assert.NotEmpty(dots);
        Assert.All(dots, dot => Assert.True(Vector3.Distance(dot, trap.Position) > trap.Get<Hazard>()!.Radius - body, $"{dot} in {name}"));
    }

    /// <summary>The steward shoots nothing: he serves at his tables.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(6)]
    public void Whoever_has_beaten_a_boss_is_not_hurt_by_his_last_shots(int dungeon)
    {
        const int steward = 5;
        Begin(new Outing(dungeon, Room: Outing.Arena));
        var boss = Living.Single();
        Hero.Module<RootsModule>()._long = float.MaxValue; // whoever stays there meets another deed
        Hero.Object.Position = boss.Object.Position - 6 * Vector3.UnitZ;
        Health.MaxValue *= 100;
        Health.Value = Health.MaxValue;
        Host.Until(() => dungeon == steward ? boss.Module<CreatureAbilitiesModule>().Threatens : CountShots() > 2, limit: 40);
        Kill(boss);
        var health = Health.Value;
        Host.Until(() =>
        {
            Assert.InRange(Health.Value, health, float.MaxValue);
            return Get<MapEventsModule>().IsRoomCleared;
        });

        int CountShots() => World.All<BaseProjectile>().Count(shot => shot.Owner == boss && !shot.IsDestroyed);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void No_boss_gets_into_the_stone_however_the_hero_hugs_the_walls(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var boss = Living.Single().Object;
        var feet = boss.Get<GroundAgent>()!;
        var (middle, least) = (boss.Position, float.MaxValue);
        for (var corner = 0; corner < 6; corner++)
        {
            Assert.True(Ground.Nearest(middle + Vector3.Transform(Vector3.UnitZ * 9, Turn.ByYaw(60 + corner * 120 + corner / 3 * 50)), 9, out var place));
            for (var frame = 0; frame < 500; frame++)
            {
                Hero.At(place.X, place.Z);
                Health.Value = Health.MaxValue;
                Host.Step();

                // through the rock she may go
                if (feet.Enabled)
                    least = Math.Min(least, Ground.RoomAt(boss.Position));
            }
        }
        Assert.True(least > 0.6f * feet.Radius, $"{least} of {feet.Radius}");
    }

    [Fact]
    public void A_mark_is_quiet_while_there_is_time_and_loud_just_before_its_blow_wherever_the_hero_stands()
    {
        EnterAlone(new Outing(5));
        var here = Hero.Object.Position;
        BaseAreaTarget[] marks = [Show(-0.5f, 1), Show(0.5f, 0.3f), Show(4, 0.3f), Show(5, 0.1f), Show(8, 0.8f)];
        Wait(0.2f);
        var heights = marks.Select(mark => ((CircleAreaTarget)mark)._rangeCircle!.Get<GroundMark>()!.Prominence).ToArray();
        Assert.Equal([0, 0], [heights[0], heights[4]]);
        Assert.InRange(heights[1], 0.7f, 1); // he stands in this one
        Assert.InRange(heights[2], 0.2f, heights[3] - 0.3f); // these two touch each other
        Assert.InRange(heights[3], 0.7f, 1);

        // of those with time left the next one that means him is seen over whoever stands on it
        marks[1].Hide();
        Wait(0.2f);
        Assert.Equal([true, false], new[] { marks[0], marks[4] }.Select(mark => mark is { Prominence: > 0.3f, Loudness: 0 }));

        BaseAreaTarget Show(float beside, float remaining)
        {
            BaseAreaTarget shown = null!;
            Get<TargetFactory>().CreateAreaTargetAsync(here + beside * Vector3.UnitX, Quaternion.Identity, mark =>
            {
                (shown, mark.Range, mark.Angle, mark.Remaining) = (mark, 1, 360, remaining);
                mark.Show();
            }, AimMarkers.Circle);
            return shown;
        }
    }

    [Fact]
    public void Of_marks_on_one_spot_only_the_next_is_bright_and_what_one_creature_strikes_is_one_shape()
    {
        EnterAlone(new Outing(5));
        var here = Hero.Object.Position;
        var (whelp, other) = (Dummy(here + Vector3.UnitZ * 5), Dummy(here + Vector3.UnitZ * 7));
        BaseAreaTarget[] marks = [Show(whelp, 0, 0.8f), Show(whelp, 0.8f, 1.2f), Show(other, 0.4f, 1)];
        Wait(0.2f);
        Assert.True(Brightness(0) > 2 * Brightness(2), $"{Brightness(0)} and {Brightness(2)}");
        Assert.Equal([0, 0], [marks[0].EdgeAt(marks[1].Object.Position), marks[1].EdgeAt(here)]);
        marks[0].Hide();
        marks[1].Hide();
        Wait(0.2f);
        Assert.InRange(Brightness(2), 0.6f, 1);

        float Brightness(int mark) => ((CircleAreaTarget)marks[mark])._rangeCircle!.Get<GroundMark>()!.Color.A;

        BaseAreaTarget Show(EnemyCharacter striker, float beside, float remaining)
        {
            BaseAreaTarget shown = null!;
            Get<TargetFactory>().CreateAreaTargetAsync(here + beside * Vector3.UnitX, Quaternion.Identity, mark =>
            {
                (shown, mark.Range, mark.Angle, mark.Remaining, mark.Striker) = (mark, 1.2f, 360, remaining, striker);
                mark.Show();
            }, AimMarkers.Circle);
            return shown;
        }
    }

    /// <summary>A bomb that takes a third of his health must not be the pale circle under the bright lane of a web.</summary>
    [Theory]
    [InlineData(0.4f, 0.8f, true)]
    [InlineData(0.4f, 3, false)]
    public void Of_marks_under_the_hero_the_deadlier_one_stands_out_unless_it_comes_much_later(float lane, float bomb, bool isBombFirst)
    {
        const int Grit = 201, Fusekeeper = 203;
        EnterAlone(new Outing(2));
        var here = Hero.Object.Position;
        var (spider, thrower) = (Outing.Summon(Grit, here + Vector3.UnitX * 5), Outing.Summon(Fusekeeper, here + Vector3.UnitZ * 7));
        foreach (var one in new[] { spider, thrower })
            one.Module<EnemyBehaviourTreeModule>().Current = null;
        spider.Module<AttackAreaModule>().ShowLine([here + Vector3.UnitX * 3, here - Vector3.UnitX], 1, lane, null, times: 0.8f);
        BaseAreaTarget circle = null!;
        Get<TargetFactory>().CreateAreaTargetAsync(here, Quaternion.Identity, mark =>
        {
            (circle, mark.Range, mark.Angle, mark.Remaining, mark.Striker) = (mark, 1.5f, 360, bomb, thrower);
            mark.Show();
        }, AimMarkers.Circle);
        Wait(0.2f);
        var strand = spider.Object.GetBelow<ProjectileTarget>().Single();
        Assert.Equal((isBombFirst, !isBombFirst), (circle.IsForemost, strand.IsForemost));
        Assert.Equal(isBombFirst, circle.Due > strand.Due);
        Assert.Equal(isBombFirst, ((CircleAreaTarget)circle)._rangeCircle!.Get<GroundMark>()!.Color.A > strand._lineRenderer.Strength);
    }

    /// <summary>Among forty of them he must see at once which are meant for him.</summary>
    [Fact]
    public void Marks_that_cannot_meet_the_hero_are_faint_until_he_walks_there_and_live_shots_stay_bright()
    {
        const int gloomwing = 205;
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        GroundMark rim = null!;
        Get<TargetFactory>().CreateAreaTargetAsync(new Vector3(4, 0, 3), Quaternion.Identity, mark =>
        {
            rim = ((CircleAreaTarget)mark)._rangeCircle!.Get<GroundMark>()!;
            (mark.Range, mark.Angle, mark.Remaining) = (1, 360, 2);
            mark.Show();
        }, AimMarkers.Circle);
        var thrower = Tame(Outing.Summon(gloomwing, new Vector3(0, 0, 9))).Module<RangedWeaponCombatModule>();
        var (past, at) = (Shoot(new Vector3(-7, 0, 9)), Shoot(Hero.Object.Position));
        Wait(0.2f);
        var faint = rim.Color.A;
        Assert.Equal((1, 0.7f), (at._bead.Strength, past._bead.Strength));

        Devices.Of(Key.D).IsPressed = true;
        Wait(0.3f);
        Devices.Of(Key.D).IsPressed = false;
        Assert.InRange(Hero.Object.Position.X, 0.5f, 2); // the mark is still before him
        Assert.True(rim.Color.A > 2 * faint, $"{rim.Color.A} and {faint}");

        ClosingRing Shoot(Vector3 place)
        {
            var before = World.All<ZigZagProjectile>();
            thrower.ShotTo(place);
            return World.All<ZigZagProjectile>().Except(before).Single().Object.Get<ClosingRing>()!;
        }
    }

    /// <summary>Nothing else floats over the floor: whoever sees a shot knows that it can strike him.</summary>
    [Fact]
    public void A_shot_that_has_missed_the_hero_is_soon_gone_and_one_that_comes_from_afar_arrives()
    {
        const int lampmoth = 105;
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        var thrower = Tame(Outing.Summon(lampmoth, new Vector3(0, 0, 11))).Module<RangedWeaponCombatModule>();
        thrower.ProjectileSpeed = 4;
        thrower.ShotTo(Hero.Object.Position);
        var shot = World.All<Projectile>().Single(one => !one.IsDestroyed);
        Host.Until(() => shot.Object.Position.Z < 5, limit: 3);
        Assert.False(shot.IsDestroyed);
        Hero.At(1.5f, 9);
        Host.Until(() => shot.IsDestroyed, limit: 1);
        Assert.InRange(shot.Object.Position.Z, 2, 5);
    }

    [Fact]
    public void Of_many_aim_lines_the_one_that_fires_next_stands_out()
    {
        EnterAlone(new Outing(5));
        var far = Hero.Object.Position + Vector3.UnitZ * 5;
        var lines = new[] { 1.5f, 0.8f, 2 }.Select((seconds, i) =>
        {
            var archer = Dummy(far + Vector3.UnitX * (i - 1) * 2);
            archer.Module<AttackAreaModule>().ShowLine([archer.Object.Position, archer.Object.Position + Vector3.UnitZ * 4], AimLines.Width, seconds, null);
            return archer.Object.GetBelow<ProjectileTarget>().Single()._lineRenderer;
        }).ToArray();
        Wait(0.2f);
        Assert.Equal(lines[0].Strength, lines[2].Strength);
        Assert.True(lines[1].Strength > 3 * lines[0].Strength, $"{lines[1].Strength} and {lines[0].Strength}");
    }

    /// <summary>Whoever flees from it may run into the shot.</summary>
    [Fact]
    public void An_aim_line_raises_no_alarm_and_fades_as_its_shot_leaves()
    {
        EnterAlone(new Outing(5));
        var (archer, hero) = (Dummy(Hero.Object.Position + Vector3.UnitZ * 5), Hero.Module<HeroPaint>()._graphicsParent.GetBelow<Model>().First());
        var (area, id) = (archer.Module<AttackAreaModule>(), -1);
        area.ShowLine([archer.Object.Position, Hero.Object.Position], AimLines.Width, 0.3f, shown => id = shown);
        Wait(0.25f);
        var line = archer.Object.GetBelow<ProjectileTarget>().Single();
        Assert.Equal(0, hero.Alarm.A);
        area.HideLine(id);
        var strength = line._lineRenderer.Strength;
        Wait(0.1f);
        Assert.InRange(line._lineRenderer.Strength, 0.2f * strength, 0.8f * strength);
        Wait(0.25f);
        Assert.False(line.Object.ActiveInScene);
    }

    [Fact]
    public void The_only_ring_of_a_shot_that_comes_back_lies_right_below_it_and_a_line_leads_to_who_catches_it_past_the_hero()
    {
        const int footman = 302;
        EnterAlone(new Outing(5));
        var thrower = Outing.Summon(footman, Hero.Object.Position + Vector3.UnitZ * 4);
        var life = thrower.Module<AttributesModule>().Hits;
        life.Value = life.MaxValue = 1e6f;
        ReturningProjectile? tray = null;
        Host.Until(() => (tray = ProjectileFactory.Instance.Flying.OfType<ReturningProjectile>().FirstOrDefault()) is not null, limit: 12);
        var (line, rings) = (tray!.Object.Get<WayBack>()!._line, tray.Object.GetBelow<GroundMark>().Where(mark => mark.Shape == EffectShape.Ring));
        Hero.Object.Position += Vector3.UnitX * 3;
        while (!tray.HasTurned)
        {
            Host.Step();
            Assert.Equal(tray.Object.Position, Assert.Single(rings).Object.Position);
        }

        Hero.Object.Position = (tray.Object.Position + thrower.Object.Position) / 2;
        Host.Step(3);
        Assert.True(line.On);
        Assert.InRange(Vector3.Distance(line.Points[^1], thrower.Object.Position), 0, 0.6f);
    }

    [Fact]
    public void Of_those_around_the_hero_the_one_who_strikes_next_has_an_outline_of_another_colour_than_his()
    {
        EnterAlone(new Outing(5));
        EnemyCharacter[] around =
            [.. Enumerable.Range(0, 3).Select(i => Dummy(Hero.Object.Position + Vector3.Transform(Vector3.UnitZ * 1.6f, Turn.ByYaw(120 * i))))];
        Announce(around[0], 1.2f);
        Announce(around[1], 0.6f);
        Wait(0.2f);
        Assert.Equal([false, true, false], around.Select(IsOutlined));
        Assert.Equal([false, true, false], around.Select(static one => Body(one).SeenTint().A > 0.2f));
        Assert.Equal([true, false, true], around.Select(static one => Body(one).Coat.A > 0.2f));
        Assert.Equal([false, false, false], around.Select(Flashes));
        Announce(around[1], 0.03f);
        Wait(0.08f);
        Assert.Equal([false, true, false], around.Select(Flashes));
        around[1].Module<AttackAreaModule>().HideArea();
        Wait(0.2f);
        Assert.Equal([true, false, false], around.Select(IsOutlined));
        Kill(around[0]);
        Assert.False(IsOutlined(around[0]));

        static void Announce(EnemyCharacter striker, float seconds)
        {
            for (var call = 0; call < 2; call++) // the first one only fetches the mark
                striker.Module<AttackAreaModule>().ShowArea(3, 360, 0.2f, seconds, isGreat: false);
        }

        static bool IsOutlined(EnemyCharacter one) => Body(one).Alarm is { A: > 0, G: > 0.4f };

        static bool Flashes(EnemyCharacter one) => Body(one).SeenTint() is { R: > 0.9f, G: < 0.4f, A: > 0.3f };

        static Model Body(EnemyCharacter one) => one.Module<CreaturePaint>()._graphicsParent.GetBelow<Model>().First();
    }

    [Fact]
    public void Who_runs_in_to_strike_is_outlined_before_he_raises_his_weapon()
    {
        const int thornling = 101;
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        LetTheHeroEndureAll(); // whoever has struck him hard keeps his outline
        Hero.At(0, 5);
        var runner = Outing.Summon(thornling, new Vector3(0, 0, 9));
        var (life, blade) = (runner.Module<AttributesModule>().Hits, runner.Module<MeleeWeaponCombatModule>());
        life.Value = life.MaxValue = 1e6f;
        var (lit, heads) = (0f, new List<float>());
        blade.OnAttack += () => heads.Add(lit);
        for (var end = Clock.Time + 12; Clock.Time < end; Host.Step())
            lit = runner.Module<CreaturePaint>()._graphicsParent.GetBelow<Model>().First().Alarm.A > 0 ? lit + Clock.Delta : 0;
        Assert.InRange(heads.Count, 3, 20);
        Assert.InRange(heads.Average(), blade.ChannellingTime + 0.1f, blade.ChannellingTime + 1.5f);
    }

    [Fact]
    public void Who_is_going_to_leap_at_the_hero_from_afar_is_outlined_and_tied_to_his_mark()
    {
        const int lampfrog = 108;
        EnterAlone(new Outing(5));
        var (here, leaper) = (Hero.Object.Position, Outing.Summon(lampfrog, Hero.Object.Position + Vector3.UnitZ * 5));
        var life = leaper.Module<AttributesModule>().Hits;
        life.Value = life.MaxValue = 1e6f;
        Assert.False(IsTied());
        Host.Until(() =>
        {
            leaper.At(here.X, here.Z + 5);
            return leaper.Module<CreatureAbilitiesModule>().IsCasting;
        }, limit: 10);
        Wait(0.3f);
        var line = leaper.Object.GetBelow<Polyline>().Single(one => one.Object.Name == "Tether");
        Assert.True(line.On && leaper.Module<CreaturePaint>()._graphicsParent.GetBelow<Model>().First().Alarm.A > 0);
        Assert.InRange(Vector3.Distance(line.Points[^1], here), 0, 3);
        Kill(leaper);
        Assert.False(IsTied());

        bool IsTied() => leaper.Object.GetBelow<Polyline>().Any(one => one.Object.Name == "Tether" && one.On);
    }

    [Fact]
    public void The_hero_s_outline_tells_him_to_move_only_in_the_last_moment_before_a_blow_falls_where_he_stands()
    {
        EnterAlone(new Outing(5));
        var (here, body) = (Hero.Object.Position, Hero.Module<HeroPaint>()._graphicsParent.GetBelow<Model>().First());
        var usual = body.Contour;
        BaseAreaTarget blow = null!;
        Get<TargetFactory>().CreateAreaTargetAsync(here + Vector3.UnitX / 2, Quaternion.Identity, mark =>
        {
            (blow, mark.Range, mark.Angle, mark.Remaining) = (mark, 1, 360, 1);
            mark.Show();
        }, AimMarkers.Circle);
        Wait(0.2f);
        Assert.Equal((usual, 0), (body.Contour, body.Alarm.A));
        Assert.InRange(body.Hush, 0.5f, 0.9f); // but his own lights no longer hide the mark
        blow.Remaining = 0.4f;
        Wait(0.15f);
        Assert.True(body.Contour is { R: > 0.9f, G: > 0.9f, B: > 0.7f });
        Assert.True(body.Alarm is { R: > 0.9f, G: < 0.2f, A: 1 });

        Hero.Object.Position = here - Vector3.UnitX * 0.55f; // his feet are out of it, but not all of his body
        Wait(0.2f);
        Assert.Equal((usual, 0, 0), (body.Contour, body.Alarm.A, body.Hush));

        Hero.Object.Position = here;
        blow.Hide();
        Wait(0.2f);
        Assert.Equal((usual, 0), (body.Contour, body.Alarm.A));

        World.Add(new SceneObject { Position = here, Components = { new TrapMark(), new GroundMark() } });
        Wait(0.15f);
        Assert.Equal(0, body.Alarm.A);
        Wait(0.25f);
        Assert.Equal(1, body.Alarm.A);
    }

    [Fact]
    public void A_ring_closes_in_on_a_slow_star_that_is_about_to_strike_the_hero_and_tells_him_to_move()
    {
        const int gloomwing = 205;
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        Outing.Summon(gloomwing, new Vector3(0, 0, 9));
        Host.Until(() => ClosingRing.Shown.Count > 0);
        var star = ClosingRing.Shown[0];
        Assert.InRange(Vector3.Distance(star.Object.Position, Hero.Object.Position), 1, 4);
        var first = star._bead.Closing;
        Wait(0.1f);
        Assert.InRange(star._bead.Closing, first + 0.1f, 1);
        Assert.True(Hero.Module<HeroPaint>()._graphicsParent.GetBelow<Model>().First().Alarm.A > 0);

        Hero.At(3, 3);
        Wait(0.05f);
        Assert.Equal(0, star._bead.Closing);
        Assert.Empty(ClosingRing.Shown);
    }

    /// <summary>Such a star sways from side to side: it may be beside him, or already past his middle, just before it strikes.</summary>
    [Fact]
    public void The_ring_round_a_weaving_star_stays_until_it_strikes()
    {
        const int gloomwing = 205, fewestBlows = 10, fewestSteps = 10;
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        var thrower = Tame(Outing.Summon(gloomwing, new Vector3(0, 0, 9))).Module<RangedWeaponCombatModule>();
        var (shown, warned) = (0, new List<int>());
        Character.OnCharacterStruck += () => warned.Add(shown);
        for (var distance = 3f; distance < 8; distance += 0.25f)
        {
            Hero.At(0, 9 - distance);
            thrower.ShotTo(Hero.Object.Position);
            var star = World.All<ZigZagProjectile>().Single(shot => !shot.IsDestroyed);
            for (shown = 0; !star.IsDestroyed && star.Elapsed < 2; Wait(0.02f))
                shown = star.Object.Get<ClosingRing>()!._bead.Closing > 0 ? shown + 1 : 0;
            star.DestroyProjectile(false, false);
        }

        Assert.InRange(warned.Count, fewestBlows, 20);
        Assert.All(warned, steps => Assert.InRange(steps, fewestSteps, 30));
    }

    /// <summary>It sways, but it is aimed at him.</summary>
    [Fact]
    public void A_weaving_star_flies_round_nobody_who_stands_still()
    {
        const int gloomwing = 205;
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LevelFloor();
        LetTheHeroEndureAll();
        var thrower = Tame(Outing.Summon(gloomwing, new Vector3(0, 0, 9))).Module<RangedWeaponCombatModule>();
        var struck = 0;
        Character.OnCharacterStruck += () => struck++;
        var missed = new List<float>();
        for (var distance = 3f; distance < 8; distance += 0.25f)
        {
            struck = 0;
            Hero.At(0, 9 - distance);
            thrower.ShotTo(thrower.PlaceOf(Hero));
            Wait(2);
            if (struck == 0)
                missed.Add(distance);
        }

        Assert.Empty(missed);
    }

    /// <summary>While nothing hurts him: one that flew on would seem to have missed him from right before him.</summary>
    [Fact]
    public void A_shot_breaks_on_a_hero_who_is_spared()
    {
        const int lampmoth = 105;
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        var thrower = Tame(Outing.Summon(lampmoth, new Vector3(0, 0, 8))).Module<RangedWeaponCombatModule>();
        var (life, struck) = (Hero.Module<AttributesModule>(), false);
        Character.OnCharacterStruck += () => struck = true;
        life.Spare(5);
        thrower.ShotTo(Hero.Object.Position);
        var shot = World.All<BaseProjectile>().First(shot => !shot.IsDestroyed);
        Host.Until(() => shot.IsDestroyed, limit: 3);
        Assert.InRange(Vector3.Distance(shot.Object.Position with { Y = 0 }, Hero.Object.Position), 0, 1);
        Assert.False(struck);
    }

    [Fact]
    public void The_line_of_a_weaving_star_shows_its_true_way()
    {
        const int gloomwing = 205;
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.At(0, 1);
        var thrower = Tame(Outing.Summon(gloomwing, new Vector3(0, 0, 9)));
        Wait(2.5f);
        var weapon = thrower.Module<RangedWeaponCombatModule>();
        thrower.Module<MovementModule>().LookTo(weapon.PlaceOf(Hero), instant: true);
        weapon.Attack(Hero);
        Vector3[] line = [];
        Host.Until(() =>
        {
            line = BaseTarget.Shown.OfType<ProjectileTarget>().FirstOrDefault(mark => mark.IsShowed)?._lineRenderer.Points.ToArray() ?? line;
            return World.All<ZigZagProjectile>().Exists(shot => !shot.IsDestroyed);
        }, limit: 3);
        var star = World.All<ZigZagProjectile>().Single(shot => !shot.IsDestroyed);
        var (farthest, widest) = (0f, 0f);
        for (; !star.IsDestroyed && star.Elapsed < 1; Host.Step())
        {
            var place = star.Object.Position;
            farthest = Math.Max(farthest, line.Min(point => (point - place with { Y = point.Y }).Length()));
            widest = Math.Max(widest, MathF.Abs(place.X));
        }

        Assert.InRange(widest, 0.4f, 2);
        Assert.InRange(farthest, 0, 0.3f);
    }

    /// <summary>Marks are not all that he must see then.</summary>
    [Fact]
    public void What_the_hero_lets_flash_steps_back_while_something_flies_at_him()
    {
        const int glint = 206;
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        var restraint = Hero.Module<Restraint>();
        Wait(0.5f);
        Assert.Equal(1, restraint.Share);
        var shooter = Outing.Summon(glint, new Vector3(0, 0, 9));
        Host.Until(() => World.All<BaseProjectile>().Exists(shot => shot.Owner == shooter && !shot.IsDestroyed && IsNear(shot)));
        Wait(0.05f);
        Assert.Equal(0, Warnings.CountAround(Hero.Object.Position, 1.6f));
        Assert.InRange(restraint.Share, 0, 0.9f);

        static bool IsNear(BaseProjectile shot) => Vector3.Distance(shot.Object.Position, Hero.Object.Position) < 3.3f;
    }

    /// <summary>A red ring is a blow that is still to come, and purple flames would be taken for plants.</summary>
    [Theory]
    [InlineData(11)]
    [InlineData(13)]
    [InlineData(21)]
    public void Whatever_burns_on_has_warm_flames_and_no_ring_and_goes_out_as_it_ceases_to_hurt(int effect)
    {
        EnterAlone(new Outing(6));
        var (fire, data) = ((BaseAOE?)null, new AOEData { EffectID = effect, Range = 1, ChannellingTime = 0.3f });
        Get<AOEFactory>().CreateAOEAsync(data, Hero.Object.Position + 4 * Vector3.UnitZ, Quaternion.Identity, made => (fire = made).ApplyAOE(data));
        Host.Until(() => fire!.IsBurning, limit: 1);
        Wait(0.5f);
        Assert.NotEmpty(Floor());
        Assert.DoesNotContain(Floor(), mark => mark.Shape is EffectShape.Ring or EffectShape.Zone);
        Assert.NotEmpty(Flames());
        Assert.All(Flames(), flame => Assert.True(flame.Color.R > flame.Color.G && flame.Color.G > flame.Color.B));
        Host.Until(() => !fire!.IsBurning, limit: 4);
        Wait(0.25f);
        Assert.Empty(Floor());
        Assert.Empty(Flames());

        List<GroundMark> Floor() => [.. fire!.Object.GetBelow<GroundMark>(inactiveToo: false)];
        List<Particles> Flames() => [.. fire!.Object.GetBelow<Particles>(inactiveToo: false).Where(part => part.Living.Length > 0)];
    }

    [Fact]
    public void What_the_fallen_leave_is_small_while_the_fight_goes_on()
    {
        Begin(new Outing(5));
        LetTheHeroEndureAll();
        Kill(Living.First(one => one.Module<LootModule>().Coins > 0));
        Wait(1.5f);
        var coins = World.All<CoinsMapObject>().FindAll(coin => coin.IsDropped);
        Assert.NotEmpty(coins);
        Assert.All(coins, coin => Assert.InRange(coin.Object.LocalScale.X, 0.4f, 0.7f));
        Assert.All(World.All<SkullMapObject>(), skull => Assert.InRange(skull.Object.LocalScale.X, 0.4f, 0.7f));
    }

    [Fact]
    public void In_the_thick_of_a_fight_no_text_hides_the_hero()
    {
        const int Footman = 301;
        EnterAlone(new Outing(5));
        var (numbers, own) = (Screen<InjuriesController>(), Hero.Module<InjuryModule>().Anchor);
        for (var i = 0; i < 5; i++)
        {
            var way = Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(i * 72));
            numbers.Show(Outing.Summon(Footman, Hero.Object.Position + way).Module<InjuryModule>().Anchor, 169, DamageType.Physical, InjuryType.Damage);
            numbers.ShowDodge(own);
            numbers.ShowCorruption(own, 3);
        }

        numbers.Show(own, 30, DamageType.Physical, InjuryType.Damage);
        Wait(0.15f);
        Clock.Scale = 0;
        Host.Step();
        var clear = World.All<InjuryController>().FindAll(text => text.Object.ActiveInScene && text._veil.Opacity == 1);
        Assert.Equal([Localization.Get("combat/dodge"), "+15", "-30"], clear.Select(text => text.Value.Value).Where(text => text != "-169"));

        var canvas = new WorldFollower(WorldFollower.RootOf(clear[0]));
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
        Hero.Module<PlayerChargeRangedWeaponCombatModule>().Shot(Hero.Object.Position + Vector3.UnitY, Quaternion.Identity, 1, 0, 0);
        Host.Until(() => Numbers().Count > 0, limit: 0.5f);
        Wait(0.3f);
        Assert.Equal(1, Assert.Single(Numbers())._veil.Opacity);

        static List<InjuryController> Numbers() => World.All<InjuryController>().FindAll(text => text.Object.ActiveInScene && text.Amount < 0);
    }

    [Fact]
    public void The_names_of_found_things_come_when_the_fight_is_over()
    {
        const int Wood = 2;
        Begin(new Outing(5));
        var (thing, names) = (World.Add(new SceneObject { Position = Hero.Object.Position }), World.First<ItemTitlesView>()!);
        Screen<ItemTitlesController>().Show(thing, new ProductStack(Wood, 77));
        Wait(3);
        Assert.Equal(0, names._fade.Opacity);
        ClearRoom();
        Host.Until(() => Shows("x77") && names._fade.Opacity == 1, limit: 2); // his last blows are read first
        Wait(7);
        Assert.False(Shows("x77"));
    }

    [Fact]
    public void Bars_and_signs_at_arm_s_length_make_room_while_something_is_going_to_strike_the_hero()
    {
        EnterAlone(new Outing(5));
        var elite = Tame(Outing.Summon(102, Hero.Object.Position + Vector3.UnitX, CreatureQuality.Elite));
        var deed = elite.Object.GetBelow<DeedSign>().Single()._picture;
        EnemyCharacter[] creatures = [elite, Dummy(Hero.Object.Position + Vector3.UnitZ * 6)];
        foreach (var one in creatures)
        {
            one.Module<AttributesModule>().Hits.Value *= 0.9f;
            one.Slowdown("Test", 0.2f, 9);
        }

        Assert.Equal([1, 1, 1, 1], Clearness());
        BaseAreaTarget? mark = null;
        Get<TargetFactory>().CreateAreaTargetAsync(Hero.Object.Position, Quaternion.Identity, made =>
        {
            (mark, made.Range, made.Angle, made.Remaining) = (made, 1, 360, 1);
            made.Show();
        }, AimMarkers.Circle);
        Assert.Equal([0.15f, 1, 0.15f, 1], Clearness());
        Assert.Equal(0.15f, deed.Color.A);
        mark!.Hide();
        Assert.Equal([1, 1, 1, 1], Clearness());

        // nothing strikes him, but they would lie on him
        elite.Object.Position = Hero.Object.Position - Vector3.UnitZ;
        Assert.Equal([0.15f, 1, 0.15f, 1], Clearness());
        elite.Object.Position = Hero.Object.Position + Vector3.UnitZ;
        Assert.Equal([1, 1, 1, 1], Clearness());

        // a leader has his deed in words in his bar
        Assert.True(deed is { Enabled: true, Color.A: 1 });
        Get<MapEnemiesModule>().Meet(elite);
        Host.Step();
        Assert.False(deed.Enabled);

        float[] Clearness()
        {
            Wait(0.2f);
            return
            [
                .. creatures.Select(one => World.All<HPBarView>().Single(bar => bar.Anchor?.GetAbove<Character>() == one)._fade!.Opacity),
                .. creatures.Select(one => one.Object.GetBelow<WorldSprite>().First(sign => sign.Sprite == Icons.Hourglass).Color.A),
            ];
        }
    }

    [Fact]
    public void Whoever_is_slowed_or_burns_has_a_sign_overhead_that_shrinks_until_it_is_over()
    {
        EnterAlone(new Outing(2));
        var creature = Dummy(Hero.Object.Position + Vector3.UnitZ * 12);
        Hero.Slowdown("Test", 0.2f, 2);
        creature.Module<FireDOTModule>().Add("Test", 1, 2);
        creature.Slowdown("Test", 0.2f, 4);
        Host.Step();
        Assert.Equal([Icons.Hourglass], SignsOf(Hero).Select(sign => sign.Sprite));
        Assert.Equal([Icons.Fire, Icons.Hourglass], SignsOf(creature).Select(sign => sign.Sprite));
        var height = SignsOf(Hero)[0].Height;
        Wait(1);
        Assert.True(SignsOf(Hero)[0].Height < height);
        Wait(1.5f);
        Assert.Empty(SignsOf(Hero));
        Assert.Equal([Icons.Hourglass], SignsOf(creature).Select(sign => sign.Sprite));
        Kill(creature);
        Wait(0.1f);
        Assert.Empty(SignsOf(creature));

        static List<WorldSprite> SignsOf(Character character) =>
            [.. character.Object.GetBelow<WorldSprite>(inactiveToo: false).Where(sign => sign.Object.Name == "Condition")];
    }

    [Fact]
    public void The_mouse_charges_a_shot_by_holding_the_disc_and_does_not_walk_there()
    {
        Begin(new Outing(2));
        Wait(1);
        var (charge, place) = (Hero.Module<ChargeAttackModule>().Progress, Hero.Object.Position);
        Host.HoldMouse(((Node)World.First<ScreenButton>()!.Object).Corners.Center / Quendal.Engine.Screen.Size);
        Host.Until(() => charge.Value >= 1, limit: 4);
        Assert.Equal(place, Hero.Object.Position);
        Host.HoldMouse(null);
        Host.Until(() => charge.Value == 0, limit: 1);
    }

    [Fact]
    public void An_elite_s_bonuses_are_named_once_and_fit_in_every_language()
    {
        Begin(new Outing(5, GameDifficulty.Hard));
        ClearRoom();
        var (bar, view) = (Screen<HPBarsManager>().MinionHpBarController, Screen<HPBarsManager>().MinionHpBarView);
        bar.Deed.Value = ""; // the last elite of the room may have left his there
        BonusType[] longest = [BonusType.MeleeDamageReduction, BonusType.RangedDamageReduction, BonusType.MovementSpeed, BonusType.AttackSpeed];
        foreach (var _ in Tongue.Each())
        {
            view.Show();
            bar.SetBonuses([.. longest, longest[0]]);
            Host.Step();
            Assert.Equal(longest.Length, view._bonusTypes!.Text.Split(", ").Length);
            Assert.Equal(view._bonusTypes.Font.Size, view._bonusTypes.LetterSize);
        }
    }

    [Fact]
    public void A_strong_hero_is_warned_below_three_tenths_of_his_health()
    {
        Begin(new Outing(6, GameDifficulty.Hard));
        ClearRoom();
        var screen = Camera.Main!.Object.Get<PostEffects>()!;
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
        const int rootboar = 102;
        EnterAlone(new Outing(2));
        CreatureQuality[] ranks = [CreatureQuality.Common, CreatureQuality.Minion, CreatureQuality.Elite];
        var bodies = ranks.Select((rank, i) => Outing.Summon(rootboar, Hero.Object.Position + new Vector3(i - 1, 0, 3), rank))
            .Select(creature => creature.Module<EnemyGraphicsModule>().Body!).ToList();
        Assert.Distinct(bodies.Select(body => body.GetBelow<Model>().First().Contour));
        var sizes = bodies.ConvertAll(body => body.LocalScale.X / bodies[0].LocalScale.X);
        Assert.True(sizes[1] > 1.1f && sizes[2] > sizes[1] + 0.1f, string.Join(", ", sizes));
    }

    private void AssertPeaceUntilHeWalks()
    {
        var before = (Health.Value, Fighters());
        Host.Step(600, 0.1f);
        Assert.Equal(before, (Health.Value, Fighters()));

        Devices.Of(Key.W).IsPressed = true;
        Host.Until(() => Living.Exists(creature => creature.Module<BaseEnemyModule>().Enemy is not null), limit: 3);

        // a pocketer leaves when he has waited long enough
        static int Fighters() => Living.Count(creature => !creature.IgnoreSpawnCount);
    }
}
