/*
 * Stages attacks on the hero and reads back how their warnings are drawn: the strength of marks
 * and lines, the outlines of bodies and the rings round shots. Each test enters a dungeon first,
 * since the hero and the world are used from then on. It then shows marks by hand through
 * TargetFactory or AttackAreaModule, or has a creature strike or shoot. A short wait lets the look
 * follow before it is compared, mostly as a ratio or a range. Where blows would disturb the scene
 * the hero is made to endure them, or the creature is tamed.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>What tells the player where and when he is going to be struck: marks, aim lines, outlines and rings.</summary>
public sealed class WarningLookTests : RealOuting
{
    [Fact]
    public void A_mark_is_quiet_while_there_is_time_and_loud_just_before_its_blow_wherever_the_hero_stands()
    {
        EnterAlone(new Outing(5));
        var here = Hero.Object.Position;
        // With a radius of 1 the first two hold the hero, who stands at 0. Those at 4 and 5
        // overlap each other, and the one at 8 is alone and has time left.
        BaseAreaTarget[] marks = [Show(-0.5f, 1), Show(0.5f, 0.3f), Show(4, 0.3f), Show(5, 0.1f), Show(8, 0.8f)];
        Wait(0.2f);
        var heights = marks.Select(mark => ((CircleAreaTarget)mark)._rangeCircle!.Get<GroundMark>()!.Prominence).ToArray();
        // Time left keeps both quiet, although he stands in the first and far from the last.
        Assert.Equal([0, 0], [heights[0], heights[4]]);
        Assert.InRange(heights[1], 0.7f, 1); // he stands in this one
        Assert.InRange(heights[2], 0.2f, heights[3] - 0.3f); // these two touch each other
        Assert.InRange(heights[3], 0.7f, 1);

        // of those with time left the next one that means him is seen over whoever stands on it, and its colour too
        marks[1].Hide();
        Wait(0.2f);
        // With the urgent mark gone, the first is the next that holds him. It has to be seen, yet
        // Loudness stays 0, as its blow is not close; the one at 8 gets neither.
        Assert.Equal([true, false], new[] { marks[0], marks[4] }.Select(mark => mark is { Prominence: > 0.3f, Loudness: 0 }));
        Assert.Equal([true, false], new[] { marks[0], marks[4] }.Select(mark => ((CircleAreaTarget)mark)._rangeCircle!.Get<GroundMark>()!.Veil > 0.1f));

        // The mark is handed back without awaiting anything, so this relies on the callback having
        // run by the time the call returns.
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
        // All three have a radius of 1.2 and lie within 0.8 of each other, so they overlap on the
        // hero's spot. By time the order is first, third, second.
        BaseAreaTarget[] marks = [Show(whelp, 0, 0.8f), Show(whelp, 0.8f, 1.2f), Show(other, 0.4f, 1)];
        Wait(0.2f);
        Assert.True(Brightness(0) > 2 * Brightness(2), $"{Brightness(0)} and {Brightness(2)}");
        // Each of the whelp's two marks is asked for its edge at the centre of the other, 0.8 away
        // and inside the radius of 1.2. Neither may draw one there, or the joint shape would be
        // cut up.
        Assert.Equal([0, 0], [marks[0].EdgeAt(marks[1].Object.Position), marks[1].EdgeAt(here)]);
        marks[0].Hide();
        marks[1].Hide();
        Wait(0.2f);
        // Nothing is due before the third mark any more, so it takes over the brightness.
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

    /// <summary>Among many marks he has to find at a glance the one that takes a third of his health.</summary>
    [Fact]
    public void The_heavier_a_blow_the_bolder_is_its_mark_and_light_ones_are_pale()
    {
        EnterAlone(new Outing(5, GameDifficulty.Medium));
        // Place aside, the three differ in the quality of the striker and in whether the blow is
        // great, so a difference in the edge comes from the weight of the blow.
        var (light, usual, great) = (Edge(-4, CreatureQuality.Common, false), Edge(0, CreatureQuality.Elite, false), Edge(4, CreatureQuality.Common, true));
        Wait(0.2f);
        Assert.True(light.Breadth < usual.Breadth && usual.Breadth < great.Breadth, $"{light.Breadth}, {usual.Breadth} and {great.Breadth}");
        Assert.True(light.Density < 0.7f * usual.Density, $"{light.Density} and {usual.Density}");

        static GroundMark Edge(float aside, CreatureQuality quality, bool isGreat)
        {
            var striker = Tame(Outing.Summon(Footman, Hero.Object.Position + new Vector3(aside, 0, 5), quality));
            for (var i = 0; i < 2; i++)
                striker.Module<AttackAreaModule>().ShowArea(1.5f, 180, 0.2f, 1, isGreat);
            // Single also demands that the two calls above share one mark and do not leave two
            // behind.
            return striker.Object.GetBelow<FOVAreaTarget>().Single()._rangeCircle!;
        }
    }

    /// <summary>Beside whoever throws them their edges were a knot of red bars.</summary>
    [Fact]
    public void Plates_that_fly_out_together_have_one_outline_until_they_part()
    {
        const int plates = 143;
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        LevelFloor();
        Hero.At(0, 8);
        var page = Tame(Outing.Summon(DustPage, new Vector3(0, 0, 9.6f)));
        // The cast is forced by hand, so he must have found his enemy first.
        Host.Until(() => page.Module<BaseEnemyModule>().Enemy is not null, limit: 3);
        page.Module<CreatureAbilitiesModule>().Slots.Find(static slot => slot.Ability.ID == plates)!.Cast();
        Wait(0.3f);
        var lanes = BaseTarget.Shown.OfType<ProjectileTarget>().Where(static mark => mark.IsShowed).ToList();
        // A lane has two edges. Near the thrower just the two outermost of the whole fan may be
        // left, and farther out both of each lane: five lanes would give 2 at 1.5 and 10 at 5.
        Assert.Equal((2, 2 * lanes.Count), (CountEdges(1.5f), CountEdges(5)));

        int CountEdges(float far) => lanes.Sum(lane =>
        {
            // The point lies far along the first stretch of the lane, then half a width to either
            // side. Turning (0, 0, 1) by this rule gives (1, 0, 0), which is at right angles to it
            // on the floor.
            var (from, way) = (lane._lineRenderer.Points[0], Turn.Unit(lane._lineRenderer.Points[1] - lane._lineRenderer.Points[0]));
            var aside = new Vector3(way.Z, 0, -way.X) * lane._lineRenderer.Width / 2;
            return new[] { aside, -aside }.Count(edge => lane.EdgeAt(from + far * way + edge) > 0);
        });
    }

    /// <summary>A bomb that takes a third of his health must not be the pale circle under the bright lane of a web.</summary>
    [Theory]
    [InlineData(0.4f, 0.8f, true)]
    [InlineData(0.4f, 3, false)]
    public void Of_marks_under_the_hero_the_deadlier_one_stands_out_unless_it_comes_much_later(float lane, float bomb, bool isBombFirst)
    {
        EnterAlone(new Outing(2));
        var here = Hero.Object.Position;
        var (spider, thrower) = (Outing.Summon(Grit, here + Vector3.UnitX * 5), Outing.Summon(Fusekeeper, here + Vector3.UnitZ * 7));
        // Without a behaviour they start no attacks of their own, and the two marks made below are
        // the ones compared.
        foreach (var one in new[] { spider, thrower })
            one.Module<EnemyBehaviourTreeModule>().Current = null;
        // The lane runs from x = 3 to x = -1 beside him, so it passes under his feet, where the
        // bomb's circle also lies.
        spider.Module<AttackAreaModule>().ShowLine([here + Vector3.UnitX * 3, here - Vector3.UnitX], 1, lane, null, times: 0.8f);
        BaseAreaTarget circle = null!;
        Get<TargetFactory>().CreateAreaTargetAsync(here, Quaternion.Identity, mark =>
        {
            (circle, mark.Range, mark.Angle, mark.Remaining, mark.Striker) = (mark, 1.5f, 360, bomb, thrower);
            mark.Show();
        }, AimMarkers.Circle);
        Wait(0.2f);
        var strand = spider.Object.GetBelow<ProjectileTarget>().Single();
        // The bomb wins when it falls at 0.8 against 0.4 for the lane, and loses when it falls at
        // 3.
        Assert.Equal((isBombFirst, !isBombFirst), (circle.IsForemost, strand.IsForemost));
        // Due is a rank rather than a plain moment: the bomb that falls 0.4 later has the higher
        // value, the one that falls 2.6 later the lower.
        Assert.Equal(isBombFirst, circle.Due > strand.Due);
        Assert.Equal(isBombFirst, ((CircleAreaTarget)circle)._rangeCircle!.Get<GroundMark>()!.Color.A > strand._lineRenderer.Strength);
    }

    /// <summary>Among forty of them he must see at once which are meant for him.</summary>
    [Fact]
    public void Marks_that_cannot_meet_the_hero_are_faint_until_he_walks_there_and_live_shots_stay_bright()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        var rim = MarkBeside();
        var thrower = Tame(Outing.Summon(Gloomwing, new Vector3(0, 0, 9))).Module<RangedWeaponCombatModule>();
        // The first star flies straight sideways from the thrower and cannot meet the hero; the
        // second is aimed at his place.
        var (past, at) = (Shoot(new Vector3(-7, 0, 9)), Shoot(Hero.Object.Position));
        Wait(0.2f);
        var faint = rim.Color.A;
        // Even the star that goes past keeps 0.7 of its strength, unlike a mark on the floor,
        // which may turn faint.
        Assert.Equal((1, 0.7f), (at._bead.Strength, past._bead.Strength));

        // He is walked there by the key and not set down, so the mark has to brighten as he comes
        // nearer.
        Devices.Of(Key.D).IsPressed = true;
        Wait(0.3f);
        Devices.Of(Key.D).IsPressed = false;
        Assert.InRange(Hero.Object.Position.X, 0.5f, 2); // the mark is still before him
        Assert.True(rim.Color.A > 2 * faint, $"{rim.Color.A} and {faint}");

        ClosingRing Shoot(Vector3 place)
        {
            // The first star may still fly when the second is shot, so the new one is found as the
            // one that was not in the world before.
            var before = World.All<ZigZagProjectile>();
            thrower.ShotTo(place);
            return World.All<ZigZagProjectile>().Except(before).Single().Object.Get<ClosingRing>()!;
        }
    }

    /// <summary>Nothing else floats over the floor: whoever sees a shot knows that it can strike him.</summary>
    [Fact]
    public void A_shot_that_has_missed_the_hero_is_soon_gone_and_one_that_comes_from_afar_arrives()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        var thrower = Tame(Outing.Summon(Lampmoth, new Vector3(0, 0, 11))).Module<RangedWeaponCombatModule>();
        // At this speed the 8 from the thrower to the hero take two seconds, long enough to look
        // at the shot on its way.
        thrower.ProjectileSpeed = 4;
        thrower.ShotTo(Hero.Object.Position);
        var shot = World.All<Projectile>().Single(one => !one.IsDestroyed);
        Host.Until(() => shot.Object.Position.Z < 5, limit: 3);
        Assert.False(shot.IsDestroyed);
        // He now stands behind the shot, which flies on towards smaller z and has therefore missed
        // him. It must be gone within a second, before it comes below z = 2.
        Hero.At(1.5f, 9);
        Host.Until(() => shot.IsDestroyed, limit: 1);
        Assert.InRange(shot.Object.Position.Z, 2, 5);
    }

    [Fact]
    public void Of_many_aim_lines_the_one_that_fires_next_stands_out()
    {
        EnterAlone(new Outing(5));
        var (far, beside) = (Hero.Object.Position + Vector3.UnitZ * 5, Hero.Object.Position + Vector3.UnitX * 1.2f);
        // The archers stand 2 apart and aim at one spot 1.2 beside the hero, so the lines differ
        // in their time and not in whether they meet him.
        var lines = new[] { 1.5f, 0.8f, 2 }.Select((seconds, i) =>
        {
            var archer = Dummy(far + Vector3.UnitX * (i - 1) * 2);
            archer.Module<AttackAreaModule>().ShowLine([archer.Object.Position, beside], AimLines.Width, seconds, null);
            return archer.Object.GetBelow<ProjectileTarget>().Single()._lineRenderer;
        }).ToArray();
        Wait(0.2f);
        // Those at 1.5 and 2 seconds look alike: strength does not fall off step by step with
        // time, it sets the next one apart from the rest.
        Assert.Equal(lines[0].Strength, lines[2].Strength);
        Assert.True(lines[1].Strength > 3 * lines[0].Strength, $"{lines[1].Strength} and {lines[0].Strength}");
    }

    /// <summary>Two who shot all round drew a tangle, and the hero did not find the line that led to him.</summary>
    [Fact]
    public void An_aim_line_that_cannot_meet_the_hero_takes_no_turn_from_the_one_that_can()
    {
        EnterAlone(new Outing(5));
        var far = Hero.Object.Position + Vector3.UnitZ * 5;
        // The line that goes past would fire first, at 0.8 against 1.5, but it runs sideways 5
        // away from him. Time alone would therefore favour the wrong one.
        var (past, at) = (Line(far + Vector3.UnitX * 2, far + new Vector3(6, 0, 0), 0.8f), Line(far, Hero.Object.Position, 1.5f));
        Wait(0.2f);
        Assert.True(at.Strength > 4 * past.Strength, $"{at.Strength} and {past.Strength}");

        static Polyline Line(Vector3 from, Vector3 to, float seconds)
        {
            var archer = Dummy(from);
            archer.Module<AttackAreaModule>().ShowLine([from, to], AimLines.Width, seconds, null);
            return archer.Object.GetBelow<ProjectileTarget>().Single()._lineRenderer;
        }
    }

    /// <summary>It looked the same before and after.</summary>
    [Fact]
    public void A_web_that_has_caught_the_hero_is_gone_at_once()
    {
        const int web = 140;
        EnterAlone(new Outing(3));
        LetTheHeroEndureAll();
        // The hero must neither walk off nor dodge, or the web would not catch him and the wait
        // below would run out.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Hero.Module<DodgingModule>().SetDodgeProbability(-1);
        var (grit, isStruck) = (Tame(Outing.Summon(Grit, Hero.Object.Position + Vector3.UnitZ * 4)), false);
        Host.Until(() => grit.Module<BaseEnemyModule>().Enemy is not null, limit: 3);
        // The handler is added before the cast, so that the hit cannot be missed.
        Hero.Module<HitableModule>().OnAnyHit += _ => isStruck = true;
        grit.Module<CreatureAbilitiesModule>().Slots.Find(static slot => slot.Ability.ID == web)!.Cast();
        Host.Until(() => isStruck, limit: 3);
        // The lane must still be there in the step of the hit; otherwise its absence a moment
        // later would show nothing.
        Assert.Contains(World.All<ProjectileTarget>(), static lane => lane.IsShowed);
        Wait(0.2f);
        Assert.DoesNotContain(World.All<ProjectileTarget>(), static lane => lane.IsShowed);
    }

    /// <summary>Whoever flees from it may run into the shot.</summary>
    [Fact]
    public void An_aim_line_raises_no_alarm_and_fades_as_its_shot_leaves()
    {
        EnterAlone(new Outing(5));
        var (archer, hero) = (Dummy(Hero.Object.Position + Vector3.UnitZ * 5), Hero.Module<HeroPaint>()._graphicsParent.GetBelow<Model>().First());
        // The id is known once ShowLine has called back, and HideLine needs it to find the line
        // again.
        var (area, id) = (archer.Module<AttackAreaModule>(), -1);
        area.ShowLine([archer.Object.Position, Hero.Object.Position], AimLines.Width, 0.3f, shown => id = shown);
        // Of 0.3 seconds 0.05 are left, the time at which an alarm would be most likely, and still
        // there must be none.
        Wait(0.25f);
        var line = archer.Object.GetBelow<ProjectileTarget>().Single();
        Assert.Equal(0, hero.Alarm.A);
        Assert.True(hero.Hush > 0); // or the line would run over him
        area.HideLine(id);
        // Read before another step runs, so it is the strength from which the fading starts. After
        // 0.1 seconds between a fifth and four fifths of it must be left, and 0.25 seconds later
        // the line is switched off.
        var strength = line._lineRenderer.Strength;
        Wait(0.1f);
        Assert.InRange(line._lineRenderer.Strength, 0.2f * strength, 0.8f * strength);
        Wait(0.25f);
        Assert.False(line.Object.ActiveInScene);
    }

    [Fact]
    public void The_only_ring_of_a_shot_that_comes_back_lies_right_below_it_and_a_line_leads_to_who_catches_it_past_the_hero()
    {
        EnterAlone(new Outing(5));
        var thrower = Outing.Summon(Footman, Hero.Object.Position + Vector3.UnitZ * 4);
        var life = thrower.Module<AttributesModule>().Hits;
        // He has to live through the throw and the way back, whatever the hero does to him.
        life.Value = life.MaxValue = 1e6f;
        ReturningProjectile? tray = null;
        Host.Until(() => (tray = ProjectileFactory.Instance.Flying.OfType<ReturningProjectile>().FirstOrDefault()) is not null, limit: 12);
        // The rings are a query that is run anew at each use, so the loop below sees those of the
        // current step and would notice a second one.
        var (line, rings) = (tray!.Object.Get<WayBack>()!._line, tray.Object.GetBelow<GroundMark>().Where(mark => mark.Shape == EffectShape.Ring));
        // Out of the way of the shot, so that it can fly on to its turning point.
        Hero.Object.Position += Vector3.UnitX * 3;
        while (!tray.HasTurned)
        {
            Host.Step();
            Assert.Equal(tray.Object.Position, Assert.Single(rings).Object.Position);
        }

        // Half way between the two the hero stands right on the way back, and the line has to
        // reach past him to the thrower.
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
        // The coat is the reverse of the tint: the two who do not strike next wear it, and he does
        // not.
        Assert.Equal([true, false, true], around.Select(static one => Body(one).Coat.A > 0.2f));
        Assert.Equal([false, false, false], around.Select(Flashes));
        // The same blow is now announced with 0.03 seconds left, which turns the quiet tint into a
        // flash.
        Announce(around[1], 0.03f);
        Wait(0.08f);
        Assert.Equal([false, true, false], around.Select(Flashes));
        around[1].Module<AttackAreaModule>().HideArea();
        Wait(0.2f);
        // The outline passes to the first, whose blow was announced at 1.2 seconds and still has
        // about 0.7 to go.
        Assert.Equal([true, false, false], around.Select(IsOutlined));
        Kill(around[0]);
        Assert.False(IsOutlined(around[0]));

        static void Announce(EnemyCharacter striker, float seconds)
        {
            for (var call = 0; call < 2; call++) // the first one only fetches the mark
                striker.Module<AttackAreaModule>().ShowArea(3, 360, 0.2f, seconds, isGreat: false);
        }

        // The green part tells this outline from the hero's own alarm, which the tests below want
        // with less than 0.2 of it.
        static bool IsOutlined(EnemyCharacter one) => Body(one).Alarm is { A: > 0, G: > 0.4f };

        static bool Flashes(EnemyCharacter one) => Body(one).SeenTint() is { R: > 0.9f, G: < 0.4f, A: > 0.3f };

        static Model Body(EnemyCharacter one) => one.Module<CreaturePaint>()._graphicsParent.GetBelow<Model>().First();
    }

    [Fact]
    public void Who_runs_in_to_strike_is_outlined_before_he_raises_his_weapon()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        LetTheHeroEndureAll(); // whoever has struck him hard keeps his outline
        Hero.At(0, 5);
        var runner = Outing.Summon(Thornling, new Vector3(0, 0, 9));
        var (life, blade) = (runner.Module<AttributesModule>().Hits, runner.Module<MeleeWeaponCombatModule>());
        // He must survive the whole twelve seconds, or there would be too few attacks to average.
        life.Value = life.MaxValue = 1e6f;
        var (lit, heads) = (0f, new List<float>());
        // Each attack notes for how long the outline had been on without a break up to then.
        blade.OnAttack += () => heads.Add(lit);
        for (var end = Clock.Time + 12; Clock.Time < end; Host.Step())
            lit = runner.Module<CreaturePaint>()._graphicsParent.GetBelow<Model>().First().Alarm.A > 0 ? lit + Clock.Delta : 0;
        Assert.InRange(heads.Count, 3, 20);
        // The outline must come before the channelling: for a ChannellingTime of 0.5 the average
        // has to lie between 0.6 and 2 seconds.
        Assert.InRange(heads.Average(), blade.ChannellingTime + 0.1f, blade.ChannellingTime + 1.5f);
    }

    [Fact]
    public void Who_is_going_to_leap_at_the_hero_from_afar_is_outlined_and_tied_to_his_mark()
    {
        EnterAlone(new Outing(5));
        var (here, leaper) = (Hero.Object.Position, Outing.Summon(Lampfrog, Hero.Object.Position + Vector3.UnitZ * 5));
        var life = leaper.Module<AttributesModule>().Hits;
        life.Value = life.MaxValue = 1e6f;
        Assert.False(IsTied());
        Host.Until(() =>
        {
            // Set back in each step until he casts, since he would otherwise walk up and have no
            // need to leap from afar.
            leaper.Object.Position = here + Vector3.UnitZ * 5;
            return leaper.Module<CreatureAbilitiesModule>().IsCasting;
        }, limit: 10);
        Wait(0.3f);
        var line = leaper.Object.GetBelow<Polyline>().Single(one => one.Object.Name == "Tether");
        Assert.True(line.On && leaper.Module<CreaturePaint>()._graphicsParent.GetBelow<Model>().First().Alarm.A > 0);
        // The far end of the line lies near the place where the hero stood, not at the leaper.
        Assert.InRange(Vector3.Distance(line.Points[^1], here), 0, 3);
        Kill(leaper);
        Assert.False(IsTied());

        // Any also covers the time before he has a tether at all, when Single would throw.
        bool IsTied() => leaper.Object.GetBelow<Polyline>().Any(one => one.Object.Name == "Tether" && one.On);
    }

    [Fact]
    public void The_hero_s_outline_tells_him_to_move_only_in_the_last_moment_before_a_blow_falls_where_he_stands()
    {
        EnterAlone(new Outing(5));
        var (here, body) = (Hero.Object.Position, Hero.Module<HeroPaint>()._graphicsParent.GetBelow<Model>().First());
        var usual = body.Contour;
        BaseAreaTarget blow = null!;
        // The centre is half a step beside him and the radius is 1, so he stands inside with a
        // second to go.
        Get<TargetFactory>().CreateAreaTargetAsync(here + Vector3.UnitX / 2, Quaternion.Identity, mark =>
        {
            (blow, mark.Range, mark.Angle, mark.Remaining) = (mark, 1, 360, 1);
            mark.Show();
        }, AimMarkers.Circle);
        Wait(0.2f);
        Assert.Equal((usual, 0), (body.Contour, body.Alarm.A));
        Assert.InRange(body.Hush, 0.5f, 0.9f); // but his own lights no longer hide the mark
        // The time is cut short by hand. After the wait below about 0.25 seconds are left, and the
        // alarm has to be full by then.
        blow.Remaining = 0.4f;
        Wait(0.15f);
        Assert.Equal(usual, body.Contour); // light lines all over him would hide him
        Assert.True(body.Alarm is { R: > 0.9f, G: < 0.2f, A: 1 });

        // This puts him 1.05 from the centre, just beyond the radius of 1.
        Hero.Object.Position = here - Vector3.UnitX * 0.55f; // his feet are out of it, but not all of his body
        Wait(0.2f);
        Assert.Equal((usual, 0), (body.Contour, body.Alarm.A));

        // Back on the same spot but without the blow: the alarm and the hush belong to the mark
        // and must not linger after it.
        Hero.Object.Position = here;
        blow.Hide();
        Wait(0.2f);
        Assert.Equal((usual, 0, 0), (body.Contour, body.Alarm.A, body.Hush));

        // A trap mark raises the alarm with a delay: none after 0.15 seconds, and full after 0.4.
        World.Add(new SceneObject { Position = here, Components = { new TrapMark(), new GroundMark() } });
        Wait(0.15f);
        Assert.Equal(0, body.Alarm.A);
        Wait(0.25f);
        Assert.Equal(1, body.Alarm.A);
    }

    /// <summary>From close by the shot is there as soon as it leaves, and its line lay below two bodies.</summary>
    [Theory]
    [InlineData(1.6f, true)]
    [InlineData(7, false)]
    public void For_as_long_as_somebody_aims_at_the_hero_from_close_by_he_is_outlined_red_and_the_line_is_seen_behind_both(float distance, bool isClose)
    {
        EnterAlone(new Outing(6) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        var body = Hero.Module<HeroPaint>()._graphicsParent.GetBelow<Model>().First();
        var thrower = Tame(Outing.Summon(Draught, new Vector3(0, 0, 3 + distance)));
        // Without his abilities the shot ordered below is the attack under test, and a single line
        // is expected.
        thrower.Module<CreatureAbilitiesModule>().Enabled = false;
        Wait(2);
        // He may have moved during the wait, and the distance is what the two cases differ in.
        thrower.Object.Position = Hero.Object.Position + Vector3.UnitZ * distance;
        thrower.Module<RangedWeaponCombatModule>().Attack(Hero);
        Wait(0.15f);
        var line = Assert.Single(BaseTarget.Shown.OfType<ProjectileTarget>(), static mark => mark.IsShowed);
        // The lower bound makes sure that the loop below, which ends at 0.2, runs at all.
        Assert.InRange(line.Remaining, 0.3f, 2);
        while (line.Remaining > 0.2f)
        {
            // Checked in each step, so a flicker fails as well. From 1.6 away both signs are on,
            // from 7 neither is.
            Assert.Equal((isClose, isClose), (IsRed(), line._lineRenderer.Tail > 1));
            Host.Step();
        }

        // Two to the side he is off the line, and even the close thrower must no longer turn him
        // red.
        Hero.At(2, 3);
        Wait(0.15f);
        Assert.Equal((false, 0), (IsRed(), line._lineRenderer.Tail));

        bool IsRed() => body.Alarm is { R: > 0.9f, G: < 0.2f, A: > 0.9f };
    }

    [Fact]
    public void A_ring_closes_in_on_a_slow_star_that_is_about_to_strike_the_hero_and_tells_him_to_move()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        Outing.Summon(Gloomwing, new Vector3(0, 0, 9));
        Host.Until(() => ClosingRing.Shown.Count > 0);
        var star = ClosingRing.Shown[0];
        // The ring has to appear while the star is still on its way: not upon him, but not across
        // the room either.
        Assert.InRange(Vector3.Distance(star.Object.Position, Hero.Object.Position), 1, 4);
        var first = star._bead.Closing;
        Wait(0.1f);
        // Closing rises towards 1 as the blow comes nearer, by at least 0.1 within a tenth of a
        // second.
        Assert.InRange(star._bead.Closing, first + 0.1f, 1);
        Assert.True(Hero.Module<HeroPaint>()._graphicsParent.GetBelow<Model>().First().Alarm.A > 0);

        // Once he is out of its way the ring goes almost at once, though the star itself flies on.
        Hero.At(3, 3);
        Wait(0.05f);
        Assert.Equal(0, star._bead.Closing);
        Assert.Empty(ClosingRing.Shown);
    }

    /// <summary>Such a star sways from side to side: it may be beside him, or already past his middle, just before it strikes.</summary>
    [Fact]
    public void The_ring_round_a_weaving_star_stays_until_it_strikes()
    {
        const int fewestBlows = 10, fewestSteps = 10;
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        var thrower = Tame(Outing.Summon(Gloomwing, new Vector3(0, 0, 9))).Module<RangedWeaponCombatModule>();
        var (shown, warned) = (0, new List<int>());
        // Notes at each blow for how many looks in a row the ring had been on, so a ring that went
        // out just before counts as little or nothing.
        Character.OnCharacterStruck += () => warned.Add(shown);
        // From 3 to 7.75 by quarters, which is twenty shots. The star sways, so each distance
        // meets him at another point of its swing.
        for (var distance = 3f; distance < 8; distance += 0.25f)
        {
            Hero.At(0, 9 - distance);
            thrower.ShotTo(Hero.Object.Position);
            var star = World.All<ZigZagProjectile>().Single(shot => !shot.IsDestroyed);
            // The wait comes after each look, which makes ten looks about 0.2 seconds of warning.
            // One look without a ring starts the count again at 0.
            for (shown = 0; !star.IsDestroyed && star.Elapsed < 2; Wait(0.02f))
                shown = star.Object.Get<ClosingRing>()!._bead.Closing > 0 ? shown + 1 : 0;
            // A star that missed has to go, or Single would find two in the next round.
            star.DestroyProjectile(false, false);
        }

        // At least half of the twenty shots must strike, or the check below would rest on too
        // little.
        Assert.InRange(warned.Count, fewestBlows, 20);
        Assert.All(warned, steps => Assert.InRange(steps, fewestSteps, 30));
    }

    /// <summary>It sways, but it is aimed at him.</summary>
    [Fact]
    public void A_weaving_star_flies_round_nobody_who_stands_still()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LevelFloor();
        LetTheHeroEndureAll();
        var thrower = Tame(Outing.Summon(Gloomwing, new Vector3(0, 0, 9))).Module<RangedWeaponCombatModule>();
        var struck = 0;
        Character.OnCharacterStruck += () => struck++;
        var missed = new List<float>();
        for (var distance = 3f; distance < 8; distance += 0.25f)
        {
            struck = 0;
            Hero.At(0, 9 - distance);
            // Aimed at the place the weapon itself picks for the hero, not at his bare position.
            thrower.ShotTo(thrower.PlaceOf(Hero));
            // The shot has to be over before the next round sets the count back, or a late blow
            // would be put down to the wrong distance.
            Wait(2);
            if (struck == 0)
                missed.Add(distance);
        }

        // Comparing the whole list and not each shot shows at which distances he was missed.
        Assert.Empty(missed);
    }

    /// <summary>While nothing hurts him: one that flew on would seem to have missed him from right before him.</summary>
    [Fact]
    public void A_shot_breaks_on_a_hero_who_is_spared()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        var thrower = Tame(Outing.Summon(Lampmoth, new Vector3(0, 0, 8))).Module<RangedWeaponCombatModule>();
        var (life, struck) = (Hero.Module<AttributesModule>(), false);
        Character.OnCharacterStruck += () => struck = true;
        // Spared for five seconds, longer than the three the shot is given, so the protection
        // cannot end before it arrives.
        life.Spare(5);
        thrower.ShotTo(Hero.Object.Position);
        var shot = World.All<BaseProjectile>().First(shot => !shot.IsDestroyed);
        Host.Until(() => shot.IsDestroyed, limit: 3);
        // Height is taken out, as the shot flies above the floor. Together with the check below it
        // shows that the shot ended at him without counting as a blow.
        Assert.InRange(Vector3.Distance(shot.Object.Position with { Y = 0 }, Hero.Object.Position), 0, 1);
        Assert.False(struck);
    }

    [Fact]
    public void The_line_of_a_weaving_star_shows_its_true_way()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.At(0, 1);
        var thrower = Tame(Outing.Summon(Gloomwing, new Vector3(0, 0, 9)));
        Wait(2.5f);
        var weapon = thrower.Module<RangedWeaponCombatModule>();
        // Turned at once, so that the line is not drawn while he is still coming round.
        thrower.Module<MovementModule>().LookTo(weapon.PlaceOf(Hero), instant: true);
        weapon.Attack(Hero);
        Vector3[] line = [];
        Host.Until(() =>
        {
            // The line may be gone in the step in which the star appears, so the last points seen
            // are kept until then.
            line = BaseTarget.Shown.OfType<ProjectileTarget>().FirstOrDefault(mark => mark.IsShowed)?._lineRenderer.Points.ToArray() ?? line;
            return World.All<ZigZagProjectile>().Exists(shot => !shot.IsDestroyed);
        }, limit: 3);
        var star = World.All<ZigZagProjectile>().Single(shot => !shot.IsDestroyed);
        var (farthest, widest) = (0f, 0f);
        for (; !star.IsDestroyed && star.Elapsed < 1; Host.Step())
        {
            var place = star.Object.Position;
            // Distance on the floor from the star to the nearest point of the line, with the
            // height left out. The largest over the flight is what counts.
            farthest = Math.Max(farthest, line.Min(point => (point - place with { Y = point.Y }).Length()));
            // Thrower and hero both stand at x = 0, so x alone tells how far the star has swung.
            widest = Math.Max(widest, MathF.Abs(place.X));
        }

        // The star must really sway by 0.4 or more; on a straight flight any straight line would
        // pass.
        Assert.InRange(widest, 0.4f, 2);
        Assert.InRange(farthest, 0, 0.3f);
    }

    /// <summary>Five rings lay on one spot, and only one of them was about to strike.</summary>
    [Fact]
    public void Beside_a_mark_at_the_hero_s_feet_the_ring_of_whom_he_aims_at_is_faint()
    {
        EnterAlone(new Outing(5));
        LetTheHeroEndureAll();
        var here = Hero.Object.Position;
        // One stands right beside the coming mark, which has a radius of 1, and the other 7 away
        // as the measure for what must not change.
        SceneObject[] aims = [.. new[] { 1.5f, 7 }.Select(far => Dummy(here + far * Vector3.UnitZ).Module<HitableModule>()._isTargetedIndicator!)];
        var before = See();
        Get<TargetFactory>().CreateAreaTargetAsync(here, Quaternion.Identity, static mark =>
        {
            (mark.Range, mark.Angle, mark.Remaining) = (1, 360, 2);
            mark.Show();
        }, AimMarkers.Circle);
        var after = See();
        Assert.InRange(after[0] / before[0], 0.1f, 0.5f);
        // The far ring keeps exactly its colour, so the fading depends on the mark being near.
        Assert.Equal(before[1], after[1]);

        float[] See()
        {
            // The indicators are switched on again before each step, so that they stay lit until
            // their colours are read.
            for (var end = Clock.Time + 0.4f; Clock.Time < end; Host.Step())
                Array.ForEach(aims, static aim => aim.Active = true);
            return [.. aims.Select(static aim => aim.Get<GroundMark>()!.Color.A)];
        }
    }

    /// <summary>Marks are not all that he must see then.</summary>
    [Fact]
    public void What_the_hero_lets_flash_steps_back_while_something_flies_at_him()
    {
        EnterAlone(new Outing(2) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.At(0, 3);
        var restraint = Hero.Module<Restraint>();
        Wait(0.5f);
        // The measure for the end: with nothing near him he holds nothing back.
        Assert.Equal(1, restraint.Share);
        var shooter = Outing.Summon(Glint, new Vector3(0, 0, 9));
        Host.Until(() => World.All<BaseProjectile>().Exists(shot => shot.Owner == shooter && !shot.IsDestroyed && IsNear(shot)));
        Wait(0.05f);
        // No mark is counted round him, so the drop in Share below comes from the shot in the air.
        Assert.Equal(0, Warnings.CountAround(Hero.Object.Position, 1.6f));
        Assert.InRange(restraint.Share, 0, 0.9f);

        static bool IsNear(BaseProjectile shot) => Vector3.Distance(shot.Object.Position, Hero.Object.Position) < 3.3f;
    }
}
