/*
 * Plays the dungeon's traps in simulated time and checks when they warn, whom they strike and what
 * a blow costs. A test begins an outing on a piece of ground that holds the trap in question, puts
 * the hero or a dummy creature on or beside it, and steps the host until a time or a condition is
 * reached. Blows are gathered from the moment Blows() is called, so that call has to come before
 * the wait that is examined. Many tests then announce that the room is cleared and check that the
 * trap has come to rest.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using static Playing.Creatures;

namespace Game.Tests.Run;

public class TrapTests : QuietRoom
{
    /// <summary>
    /// Looked up afresh at each read by the level of the room the hero is in just then, so it has a
    /// meaning only after an outing has begun, and it changes with the room.
    /// </summary>
    private static float RoomDamage => Get<GameDesignDatabase>().TrapDamageOnLevel[Get<MapDataModule>().CurrentRoomLevel];

    /// <summary>What the dungeon makes of all that harms the hero there.</summary>
    private static float Danger => Hero.Module<GraceModule>()._danger;

    /// <summary>Both at once left no floor to stand on.</summary>
    [Fact]
    public void No_wind_rises_while_a_mirror_fills_the_air()
    {
        BeginAlone(new Outing(6, GameDifficulty.Hard) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        // The mark is searched for among inactive objects too, because it may be resting now. The
        // loop below takes its Active flag for the wind.
        var sign = World.All<TrapMark>(inactiveToo: true).Find(static mark => mark.Object.Children.Any(static part => part.Name == "Arrows"))!.Object;
        // The two stand at x = -2 and x = 2 from the hero, both four metres ahead of him.
        var mirrors = Enumerable.Range(0, 2).Select(static i => Outing.Summon(Mirror, Hero.Object.Position + new Vector3(4 * i - 2, 0, 4))).ToList();
        // Value and maximum are raised together so that neither mirror can die within the forty
        // seconds that are watched.
        foreach (var life in mirrors.ConvertAll(static one => one.Module<AttributesModule>().Hits))
            life.Value = life.MaxValue = 1e6f;
        var (gusts, volleys) = (0, 0);
        // A gust or a volley is counted at the step where it begins: blew and shot hold what the
        // step before has seen. Off, on, on, off, on counts two.
        for (var (end, blew, shot) = (Clock.Time + 40, false, false); Clock.Time < end; Host.Step())
        {
            var (blows, shoots) = (sign.Active, mirrors.Exists(static one => one.Module<CreatureAbilitiesModule>().IsCasting));
            // Checked at each step and not only at the beginnings, so an overlap at the tail of
            // one of them fails as well.
            Assert.False(blows && shoots);
            (gusts, volleys) = (gusts + (blows && !blew ? 1 : 0), volleys + (shoots && !shot ? 1 : 0));
            (blew, shot) = (blows, shoots);
        }

        // The lower bounds matter most: if neither wind nor volley had come at all, the check in
        // the loop would have passed without showing anything.
        Assert.InRange(gusts, 1, 8);
        Assert.InRange(volleys, 2, 12);
    }

    /// <summary>The hero stands so many metres before the trap. Flying and rolling take their time after the warning.</summary>
    [Theory]
    [InlineData(2, Signs.Thorns, "Thorns", 0, 2.6f, 2, 1)]
    [InlineData(2, Signs.Trunk, "Rolling trunk", 6.5f, 4, 6, 1.5f)]
    [InlineData(3, Signs.LooseRoof, "Loose roof", 0, 3, 3.2f, 1)]
    [InlineData(4, Signs.SteamVent, "Steam vent", 0, 2.8f, 3.5f, 1)]
    [InlineData(4, Signs.SteamPipe, "Steam pipe", 3, 2.9f, 3.5f, 1)]
    [InlineData(5, Signs.Spikes, "Spike trap", 0, 2.6f, 2, 1)]
    [InlineData(5, Signs.SpikeRow, "Spike row", 0, 2.6f, 4, 1)]
    [InlineData(6, Signs.Darts, "Dart turret", 3, 2.9f, 2.5f, 1)]
    public void A_trap_warns_and_then_strikes_once_a_period_until_the_room_is_cleared(
        int dungeon, char sign, string name, float ahead, float first, float period, float multiplier)
    {
        // The numbers of a case are metres along the trap's forward direction, seconds until the
        // first blow, seconds between blows, and the blow as a multiple of the room's damage.
        BeginAlone(new Outing(dungeon) { Piece = GroundSearch.GroundWith(dungeon, sign) });
        // The damage is compared with plain multiples of RoomDamage further down, so this has to
        // be set before the first blow.
        LetEachBlowCountWhole();
        var trap = World.ByName(name)!;
        Stand(trap.Position + trap.Forward * ahead);
        var blows = Blows();
        var health = Health.Value;

        // The earliest first blow of these cases comes at 2.6 seconds, so after 2.2 the warning
        // has to be seen and nothing may have struck yet.
        Wait(2.2f);
        Assert.Empty(blows);
        // Some traps warn with a spot on the ground and others with a lane, so either kind of mark
        // will do, as long as it is both striped and red.
        Assert.Contains(trap.GetBelow<SceneEffect>(), mark => mark is GroundMark { IsStriped: true, Color: var spot } && IsRed(spot)
            || mark is Polyline { IsStriped: true, Color: var lane } && IsRed(lane));

        // Together with the 2.2 seconds above this ends 0.2 after the second blow is due. For the
        // thorns: blows at 2.6 and 4.6, the end at 4.8, and a third would come only at 6.6.
        Wait(first - 2 + period);
        Assert.Equal(2, blows.Count);
        Assert.Equal(first, blows[0].Time, 0.15f);
        Assert.Equal(period, blows[1].Time - blows[0].Time, 0.1f);
        // he resists fire a little
        Assert.InRange((health - Health.Value) / (2 * multiplier * RoomDamage), 0.89f, 1.001f);

        // He goes on standing where he was struck twice, so it is the clearing alone that keeps
        // the next two blows from coming.
        Get<MapEventsModule>().InvokeRoomCleared();
        Wait(2 * period);
        Assert.Equal(2, blows.Count);

        // Strictly more than twice as much red as green, so black does not pass for red, and
        // neither does an orange with half as much green.
        static bool IsRed(Color colour) => colour.R > 2 * colour.G;
    }

    /// <summary>He has so much health that their strength alone would not be felt. Nettles are a small price, and stay one.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 5, Signs.Spikes, "Spike trap", 0, 0.05f)]
    [InlineData(GameDifficulty.Medium, 5, Signs.Spikes, "Spike trap", 0, 0.1f)]
    [InlineData(GameDifficulty.Medium, 3, Signs.LooseRoof, "Loose roof", 0, 0.1f)]
    [InlineData(GameDifficulty.Medium, 6, Signs.Blade, "Swinging blade", 1.2f, 0.16f)]
    [InlineData(GameDifficulty.Medium, 2, Signs.Nettles, "Nettles", 0, 0)]
    public void A_trap_costs_a_share_of_his_health_whatever_he_wears(
        GameDifficulty difficulty, int dungeon, char sign, string name, float aside, float share)
    {
        BeginAlone(new Outing(dungeon, difficulty) { Piece = GroundSearch.GroundWith(dungeon, sign) });
        // Against a hundred thousand points a fixed amount of damage nearly vanishes, and what is
        // left of the quotient below is the part that grows with his health.
        Health.Value = Health.MaxValue = 1e5f;
        // Recording begins before he steps there, so a blow that falls at once is not missed.
        var blows = Blows();
        Stand(World.ByName(name)!.Position + Vector3.UnitX * aside);
        Host.Until(() => blows.Count > 0, limit: 6);
        // The tolerance is one percent of his health, here a thousand points. Nettles with their
        // share of 0 may therefore cost something, but no noticeable share.
        Assert.Equal(share, blows[0].Hit.damage / Health.MaxValue, 0.01f);
    }

    /// <summary>A star, a shot and a blow took half of his health in two seconds.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void While_a_trap_strikes_the_hero_nobody_else_begins_but_it_shelters_nobody_who_stays(bool hasStruck)
    {
        BeginAlone(new Outing(4, GameDifficulty.Medium) { Piece = GroundSearch.GroundWith(4, Signs.SteamVent) });
        LetTheHeroEndureAll();
        // The room's own traps are silenced because the test deals the blows itself, at moments it
        // has chosen.
        Get<MapController>().DeactivateAllTraps();
        // The vent has just been switched off, so its module is looked for among inactive objects
        // too. The counter is shared by the creatures' handlers and by Count, which sets it back
        // to zero.
        var (place, trap, blows) = (Hero.Object.Position, World.ByName("Steam vent")!.FirstBelow<TrapCombatModule>(inactiveToo: true)!, 0);
        for (var i = 0; i < 4; i++)
        {
            // They stand in a row at x = -2, -1, 0 and 1 from his place, four metres ahead.
            var one = Outing.Summon(Thornling, place + new Vector3(i - 2, 0, 4));
            var health = one.Module<AttributesModule>().Hits;
            health.Value = health.MaxValue = 1e6f;
            one.Module<MeleeWeaponCombatModule>().OnAttack += () => blows++;
        }

        // First without a trap: they do attack him here, or the zero expected further down would
        // say nothing.
        Assert.True(Count(isStruck: false) > 0);
        // The two cases shelter him in different ways. With hasStruck the mark covers nothing and
        // blows of the trap have to do it; without, a mark of nine metres lies around him and only
        // the single blow below falls.
        var sign = new SceneObject { Position = place, Components = { new TrapMark(), new GroundMark { Radius = hasStruck ? 0 : 9 } } };
        World.Add(sign);
        trap.Hit(Hero);
        // Attacks that began before the shelter took hold fall into this time. Count starts from
        // zero afterwards and does not see them.
        Wait(0.7f);
        Assert.Equal(0, Count(isStruck: hasStruck));
        // Now he no longer changes his place, while blow or mark go on as before. The counter runs
        // on from the zero just checked, so one attack within these nine seconds is enough.
        for (var end = Clock.Time + 9; Clock.Time < end; Wait(0.5f))
            if (hasStruck)
                trap.Hit(Hero);
        Assert.True(blows > 0);

        // Watches twelve times half a second, six seconds in all, and gives the number of attacks
        // that began in them.
        int Count(bool isStruck)
        {
            blows = 0;
            for (var i = 0; i < 12; i++)
            {
                // He moves every 1.5 seconds between his place and a spot 2.5 metres beside it: i
                // = 0 gives 0, i = 3 gives 2.5, i = 6 gives 0 again. So he counts as somebody who
                // does not stay.
                if (i % 3 == 0)
                    Stand(place + i / 3 % 2 * 2.5f * Vector3.UnitX);
                if (isStruck)
                    trap.Hit(Hero);
                Wait(0.5f);
            }

            return blows;
        }
    }

    /// <summary>What blinks in the corners of a fight would be taken for an attack.</summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(5, false)]
    public void Only_a_hero_who_is_near_sees_where_a_trap_is_about_to_strike(float away, bool isSeen)
    {
        BeginAlone(new Outing(2) { Piece = GroundSearch.GroundWith(2, Signs.Thorns) });
        var thorns = World.ByName("Thorns")!;
        Stand(thorns.Position - Vector3.UnitZ * away);
        // A creature that is after the hero stands on the thorns, so they have somebody to strike
        // even when he himself is five metres away.
        Dummy(thorns.Position).Module<BaseEnemyModule>().Enemy = Hero;
        Host.Until(() => thorns.GetBelow<TrapMark>().Any(), limit: 4);
        // The trap is warning in both cases, as the wait has shown. What differs is only whether
        // the striped mark is drawn.
        Assert.Equal(isSeen, thorns.GetBelow<GroundMark>().Single(mark => mark.IsStriped).Enabled);
    }

    [Theory]
    [InlineData(2, Signs.Thorns, "Thorns")]
    [InlineData(5, Signs.Spikes, "Spike trap")]
    public void Stripes_mean_that_spikes_are_about_to_rise_and_go_as_they_strike(int dungeon, char sign, string name)
    {
        BeginAlone(new Outing(dungeon) { Piece = GroundSearch.GroundWith(dungeon, sign) });
        LetTheHeroEndureAll();
        var (trap, blows) = (World.ByName(name)!, Blows());
        Stand(trap.Position);
        // The order is what is tested: stripes first and no blow yet, then the blow, and at that
        // same step the stripes are gone.
        Host.Until(IsStriped, limit: 6);
        Assert.Empty(blows);
        Host.Until(() => blows.Count > 0, limit: 2);
        Assert.False(IsStriped());

        // Inactive marks are left out, because a mark that is merely put away keeps its stripes.
        bool IsStriped() => trap.GetBelow<GroundMark>(inactiveToo: false).Any(mark => mark.IsStriped);
    }

    /// <summary>Nobody found the blow that was meant for him among those of several creatures and of the room.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void A_trap_beside_the_hero_rests_while_two_creatures_strike_there(int strikers, bool warns)
    {
        BeginAlone(new Outing(5) { Piece = GroundSearch.GroundWith(5, Signs.Spikes) });
        LetTheHeroEndureAll();
        var (trap, hasWarned) = (World.ByName("Spike trap")!, false);
        Stand(trap.Position);
        // Each striker shows a line one metre wide right across the trap. Its twenty seconds
        // outlast the six that are watched, so the place stays claimed throughout.
        for (var i = 0; i < strikers; i++)
            Dummy(trap.Position + new Vector3(i, 0, 3)).Module<AttackAreaModule>()
                .ShowLine([trap.Position - Vector3.UnitX, trap.Position + Vector3.UnitX], width: 1, seconds: 20, null);
        // These spikes strike every two seconds when nothing holds them back, so six seconds are
        // long enough for a warning to appear. Each step is looked at, since a mark may be gone
        // again at the end.
        for (var end = Clock.Time + 6; Clock.Time < end; Host.Step())
            hasWarned |= trap.GetBelow<TrapMark>().Any();
        Assert.Equal(warns, hasWarned);
    }

    [Theory]
    [InlineData(-0.06f, true)]
    [InlineData(0.04f, false)]
    public void Thorns_strike_whoever_stands_on_their_red_and_nobody_beside_it(float beyond, bool strikes)
    {
        BeginAlone(new Outing(2) { Piece = GroundSearch.GroundWith(2, Signs.Thorns) });
        var trap = World.ByName("Thorns")!;
        Wait(2.2f);
        // The radius is read from the mark itself, so the test compares what is shown with what
        // strikes and holds no number of its own. The mark may be inactive at this moment.
        var red = trap.GetBelow<GroundMark>(inactiveToo: true).First(mark => mark.Object.Name == TrapParts.Warning);
        // He stands six centimetres inside the edge in one case and four outside it in the other.
        Stand(trap.Position + (red.Radius + beyond) * Vector3.UnitX);
        var blows = Blows();
        // More than two periods of the thorns, so a missing blow cannot be a matter of timing.
        Wait(5);
        Assert.Equal(strikes, blows.Count > 0);
    }

    /// <summary>
    /// Whoever leads somebody there is to see it pay each time, and to have something to lead the next one into. It does little for whoever stands behind it.
    /// </summary>
    [Theory]
    [InlineData(2, Signs.Thorns, "Thorns")]
    [InlineData(3, Signs.LooseRoof, "Loose roof")]
    [InlineData(4, Signs.SteamVent, "Steam vent")]
    [InlineData(5, Signs.Spikes, "Spike trap")]
    [InlineData(5, Signs.Spikes, "Spike trap", false)]
    public void A_trap_waits_for_whoever_follows_the_hero_over_it_and_strikes_him_alone(int dungeon, char sign, string name, bool leads = true)
    {
        const float Pace = 4;
        BeginAlone(new Outing(dungeon) { Piece = GroundSearch.GroundWith(dungeon, sign) });
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var (trap, blows) = (World.ByName(name)!, Blows());
        // The hero alone, two metres from the trap, does not make it warn in four seconds.
        // Whatever it does later is due to the hunter.
        Stand(trap.Position + 2 * Vector3.UnitZ);
        Wait(4);
        Assert.False(Warns());

        // The hunter starts 1.5 metres behind him on the same line, so the straight way to the
        // hero leads over the trap.
        var hunter = Outing.Summon(Thornling, trap.Position + 3.5f * Vector3.UnitZ);
        var health = hunter.Module<AttributesModule>().Hits;
        health.Value = health.MaxValue = 1e5f;
        // If he leads, he walks from 2 metres before the trap to 3 beyond it, 5 metres at 4 a
        // second, which takes 1.25 seconds. If not, z stays at -3 and he waits there until the
        // hunter stumbles.
        for (var z = leads ? 2f : -3; leads ? z > -3 : !hunter.Module<DazeModule>().Stumbles; z -= leads ? Pace * Clock.Delta : 0)
        {
            Hero.At(trap.Position.X, trap.Position.Z + z);
            Host.Step();
        }

        Host.Until(() => hunter.Module<DazeModule>().Stumbles, limit: 4);
        // Led over it, the hunter loses about 35 percent of his health; if the hero only stands
        // behind the trap, about 14.
        Assert.Equal(leads ? 0.65f : 0.86f, health.Progress, 0.05f);
        // The hunter may well have struck the hero meanwhile. Only blows whose hitter is a trap
        // would be wrong.
        Assert.DoesNotContain(blows, blow => blow.Hit.hitter is BaseTrapCombatModule);

        bool Warns() => trap.GetBelow<TrapMark>().Any();
    }

    [Fact]
    public void The_vault_s_spikes_strike_only_who_stays_on_them()
    {
        BeginAlone(new Outing(1000));
        var (trap, blows) = (World.ByName("Spring trap")!.Position, Blows());
        // Five seconds with nobody on them, then 0.3 seconds on them and away: neither may lead to
        // a blow. Staying for a whole second does, so the spikes need some time between the two.
        Wait(5);
        Stand(trap);
        Wait(0.3f);
        Stand(trap + 2 * Vector3.UnitX);
        Wait(2);
        Assert.Empty(blows);

        Stand(trap);
        Wait(1);
        Assert.Single(blows);
        // He is still standing on them, so without the clearing another blow could come within
        // five seconds.
        Get<MapEventsModule>().InvokeRoomCleared();
        Wait(5);
        Assert.Single(blows);
    }

    /// <summary>Creatures come at the account's level, and what else is there must not be left behind.</summary>
    [Fact]
    public void The_vault_s_spikes_and_crates_are_worth_as_much_as_in_the_campaign_at_the_level_of_its_creatures()
    {
        // The level and the worth are taken from a campaign room first. The account is then set to
        // that level before the vault begins, since its room takes its worth from there.
        Begin(new Outing(2, GameDifficulty.Medium));
        var worth = Worth();
        Get<UserProfileService>().LevelSystem.Set(nameof(LevelSystem.CurrentLevel), Get<MapDataModule>().CurrentRoomLevel);
        GoOn(new Outing(1000));
        Assert.Equal(worth, Worth());

        // Damage of the first trap and coins for the room's level are compared as one pair, so a
        // vault that gets only one of them right fails.
        static (float, int) Worth() => (
            World.First<BaseTrapCombatModule>()!.GetBaseTrapDamage(), Get<ProductService>().GetCountByRoomLevel(ProductID.CoinsByRoomLevel, 100, 0));
    }

    [Fact]
    public void A_trunk_that_was_about_to_roll_stays_put_and_its_lane_goes_when_the_room_is_cleared()
    {
        BeginAlone(new Outing(2) { Piece = GroundSearch.GroundWith(2, Signs.Trunk) });
        var trap = World.ByName("Rolling trunk")!;
        // The lane is drawn before the trunk moves, so stopping as it appears catches the trap
        // between warning and rolling.
        Host.Until(() => trap.GetBelow<Polyline>().Any());
        Get<MapEventsModule>().InvokeRoomCleared();
        // No step lies between the clearing and this check: the lane has to go in the call itself
        // and not at the next update.
        Assert.Empty(trap.GetBelow<Polyline>());
        Wait(1.5f);
        // The place is relative to the trunk's parent, so exactly zero means that it has not moved
        // at all.
        Assert.Equal(Vector3.Zero, trap.Get<TrapMovementModule>()!._cachedTransform.LocalPosition);
    }

    /// <summary>What it costs does not ask what he wears. Whoever stays on the rails is pushed along, and pays again only when it comes back.</summary>
    [Theory]
    [InlineData(3, Signs.Cart, "Runaway cart", "Runaway cart", 1, 8)]
    [InlineData(4, Signs.Mill, "Ore mill", "Mill's way", 1, 10)]
    public void What_runs_over_the_hero_marks_its_whole_way_in_red_and_takes_a_fifth_of_his_health_once(
        int dungeon, char sign, string name, string rails, float warned, float ahead)
    {
        BeginAlone(new Outing(dungeon) { Piece = GroundSearch.GroundWith(dungeon, sign) });
        var (way, blows) = (World.ByName(rails)!, Blows());
        // The lane is found while it is still inactive. For the mill it hangs on an object of its
        // own, which is why the rails have a name apart from what runs on them.
        var lane = way.GetBelow<Polyline>(inactiveToo: true).Single();
        var moves = World.ByName(name)!.Get<TrapMovementModule>()!._cachedTransform;
        Host.Until(() => lane.Object.Active, limit: 6);
        var (start, health, since) = (moves.Position, Health.Value, Clock.Time);
        // The lane of what runs is plain red. Stripes are the sign of things that strike on the
        // spot, so they must not appear here.
        Assert.Equal((true, false, true), (lane.Enabled, lane.IsStriped, lane.Color.R > 2 * lane.Color.G));
        // A point far ahead, 8 or 10 metres on, is covered before anything has moved, so the whole
        // way is marked from the start and not bit by bit.
        Assert.True(lane.Covers(start + way.Forward * ahead, 0));
        Host.Until(() => moves.Position != start, limit: 3);
        Assert.Equal(warned, Clock.Time - since, 0.1f);

        // He is put onto the runner for a quarter of a second and then four metres ahead of it for
        // another, over and over. It meets him many times on one run, and still only a single blow
        // may be counted.
        for (var end = Clock.Time + 4; Clock.Time < end; Host.Step())
            Hero.Object.Position = moves.Position + moves.Forward * (Clock.Time % 0.5f < 0.25f ? 0 : 4);
        // A fifth of his full health, give or take one point.
        Assert.Equal(0.2f * Health.MaxValue, Assert.Single(blows).Hit.damage, 1f);
        Assert.True(Health.Value < health);
    }

    [Fact]
    public void Behind_a_cart_its_lane_is_free_again()
    {
        BeginAlone(new Outing(3) { Piece = GroundSearch.GroundWith(3, Signs.Cart) });
        var trap = World.ByName("Runaway cart")!;
        var cart = trap.Get<TrapMovementModule>()!._cachedTransform;
        // Past five metres the cart is well on its way. The lane then has to end at the cart: two
        // metres behind it is free, two metres ahead is still covered.
        Host.Until(() => cart.LocalPosition.Length() > 5, limit: 6);
        var lane = trap.GetBelow<TrapMark>().Single();
        Assert.Equal((false, true), (lane.Covers(cart.Position - 2 * cart.Forward, 0), lane.Covers(cart.Position + 2 * cart.Forward, 0)));
    }

    [Fact]
    public void A_charged_shot_sends_a_cart_off_and_it_runs_over_creatures_but_spares_the_hero()
    {
        BeginAlone(new Outing(3) { Piece = GroundSearch.GroundWith(3, Signs.Cart) });
        Hero.Harden();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var (trap, blows) = (World.ByName("Runaway cart")!, Blows());
        trap.Get<ActivateTrapModule>()!.HasToWait = static () => true; // it would set out by itself
        var cart = trap.Get<TrapMovementModule>()!._cachedTransform;
        var (start, way) = (cart.Position, cart.Forward);
        Hero.At(start.X + 4 * way.X, start.Z);
        // The creature is after the hero, because one that merely waits is spared by carts.
        var creature = Dummy(start + 7 * way);
        creature.Module<BaseEnemyModule>().Enemy = Hero;
        Wait(2); // the camera has to come along first
        Assert.Equal(start, cart.Position);

        // The aim is projected only now, after the camera has settled. Taken earlier, the same
        // point in the world would lie elsewhere on the screen.
        Devices.MousePosition = Project(start);
        // Holding the key for two seconds charges the shot, and letting it go looses it.
        Devices.Of(Key.Space).IsPressed = true;
        Wait(2);
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => cart.Position != start, limit: 1);
        Wait(3);
        Assert.Empty(blows);
        // The creature has to be badly hurt and yet alive: between 1 and 60 percent of its health
        // may be left.
        Assert.InRange(creature.Health() / creature.Module<AttributesModule>().Hits.MaxValue, 0.01f, 0.6f);
    }

    [Fact]
    public void Nobody_stands_in_a_cart_that_waits_and_once_the_room_is_won_its_place_is_free()
    {
        BeginAlone(new Outing(3) { Piece = GroundSearch.GroundWith(3, Signs.Cart) });
        var cart = World.ByName("Runaway cart")!.Get<TrapMovementModule>()!._cachedTransform;
        // While the cart waits, no ground is found within 0.2 metres of its starting place. The
        // parent marks that place and does not move with the cart.
        Assert.False(HasRoom());
        Host.Until(() => cart.LocalPosition != Vector3.Zero, limit: 6);
        Wait(0.5f);
        Assert.True(HasRoom());
        Get<MapEventsModule>().InvokeRoomCleared();
        Wait(1);
        // Now the place where the cart has come to rest is asked for, not the one it set out from.
        Assert.True(HasRoom(cart.Position));

        bool HasRoom(Vector3? at = null) => Ground.Nearest(at ?? cart.Parent!.Position, 0.2f, out _);
    }

    [Fact]
    public void A_cart_strikes_no_sparks_any_more_when_the_room_is_cleared_on_its_way()
    {
        BeginAlone(new Outing(3) { Piece = GroundSearch.GroundWith(3, Signs.Cart) });
        var sparks = World.ByName("Runaway cart")!.GetBelow<Particles>().Single();
        Host.Until(() => sparks.IsPlaying);
        Get<MapEventsModule>().InvokeRoomCleared();
        Wait(1);
        Assert.False(sparks.IsPlaying);
    }

    /// <summary>Its first and its last lane, and what it does to a creature that has come there by itself.</summary>
    [Fact]
    public void The_organ_plays_up_and_then_down_and_blows_through_each_lane_in_its_turn()
    {
        // Beat is the time from one lane to the next, Period from one run to the next, and First
        // is when the lane of the hero is blown through.
        const float Beat = 0.4f, Period = 7.5f, First = 5.2f;
        BeginAlone(new Outing(5) { Piece = "Landmark" });
        var (organ, blows) = (World.ByName("Lanes")!, Blows());
        var (first, creature) = (Before(2), Dummy(Before(-2)));
        creature.Module<BaseEnemyModule>().Enemy = Hero;
        // He is put back at each step, so a blow that pushes him cannot carry him out of his lane.
        for (var end = Clock.Time + 16; Clock.Time < end; Host.Step())
            Hero.At(first.X, first.Z);
        Assert.Equal(2, blows.Count);
        Assert.Equal(First, blows[0].Time, 0.2f);
        // His lane comes first in one run and last in the next, as the order turns round. So it
        // waits a period and four beats, 7.5 + 1.6 = 9.1 seconds. Blows come at about 5.2 and
        // 14.3, both within the 16 that are watched.
        Assert.Equal(Period + 4 * Beat, blows[1].Time - blows[0].Time, 0.1f);
        Assert.InRange(creature.Health() / creature.Module<AttributesModule>().Hits.MaxValue, 0.4f, 0.9f);

        Host.Until(() => World.ByName("Lanes")!.GetBelow<Polyline>().Any());
        // Cleared while lanes are shown, with the hero still standing in his. The count has to
        // stay at two.
        Get<MapEventsModule>().InvokeRoomCleared();
        Wait(4);
        Assert.Empty(World.ByName("Lanes")!.GetBelow<Polyline>());
        Assert.Equal(2, blows.Count);

        // A place 5.8 metres before the given lane, counted from the middle one. It is turned with
        // the organ, so it holds whichever way the landmark faces.
        Vector3 Before(int lane) => organ.Position + Vector3.Transform(new Vector3(lane * Plan.Cell, 0, 5.8f), organ.Rotation);
    }

    [Fact]
    public void A_lamp_falls_once_on_whoever_walks_below_it_and_on_the_creature_behind_him()
    {
        BeginAlone(new Outing(5) { Piece = GroundSearch.GroundWith(5, Signs.HangingLamp) });
        LetEachBlowCountWhole();
        var lamp = World.ByName("Hanging lamp")!;
        var (creature, blows) = (Dummy(lamp.Position + Vector3.UnitX), Blows());
        creature.Module<BaseEnemyModule>().Enemy = Hero;
        // A creature stands one metre from the spot all this time and does not bring the lamp
        // down; only the hero below it does.
        Wait(4);
        Assert.Empty(blows);

        Stand(lamp.Position);
        Wait(0.6f);
        Assert.Contains(lamp.GetBelow<Component>(), part => part.Object.Name == TrapParts.Warning);
        Assert.Empty(blows);
        Wait(5);
        // Five more seconds of standing there bring no second fall. The narrow range around 1.5
        // times the room's damage is possible only because each blow counts whole.
        Assert.InRange(Assert.Single(blows).Hit.damage / RoomDamage, 1.49f, 1.51f);
        Assert.True(creature.Health() < creature.Module<AttributesModule>().Hits.MaxValue);
    }

    [Fact]
    public void Nettles_sting_whoever_steps_into_them_once_each_time()
    {
        BeginAlone(new Outing(2) { Piece = GroundSearch.GroundWith(2, Signs.Nettles) });
        // The entrance is where he stands at the beginning, so it has to be read before he is
        // moved.
        var (entrance, nettles, blows) = (Hero.Object.Position, World.ByName("Nettles")!.Position, Blows());
        Stand(nettles);
        Wait(4);
        // Four seconds among them cost one sting. The limit is scaled by Danger, because here
        // blows have not been set to count whole.
        Assert.True(Assert.Single(blows).Hit.damage < 0.29f * Danger * RoomDamage);
        Stand(entrance);
        Wait(0.2f);
        Stand(nettles);
        Wait(2);
        Assert.Equal(2, blows.Count);
    }

    [Fact]
    public void A_turret_stops_aiming_at_once_when_the_room_is_cleared()
    {
        BeginAlone(new Outing(6) { Piece = GroundSearch.GroundWith(6, Signs.Darts) });
        Host.Until(() => World.ByName("Dart turret")!.GetBelow<Polyline>().Any());
        Get<MapEventsModule>().InvokeRoomCleared();
        // Looked for at once and among the marks of all traps in the room, since a line that
        // lingers for one step would already be seen.
        Assert.Empty(World.All<Trap>().SelectMany(trap => trap.Object.GetBelow<Polyline>()));
    }

    [Theory]
    [InlineData(1.2f, 2)]
    [InlineData(1.8f, 0)]
    public void The_blade_strikes_once_a_turn_and_only_inside_its_circle(float distance, int hits)
    {
        BeginAlone(new Outing(6) { Piece = GroundSearch.GroundWith(6, Signs.Blade) });
        Stand(World.ByName("Swinging blade")!.Position + Vector3.UnitX * distance);
        var blows = Blows();
        // Two turns of 2.4 seconds. At 1.2 metres he is struck once in each, at 1.8 the blade does
        // not reach him.
        Wait(2 * 2.4f);
        Assert.Equal(hits, blows.Count);
    }

    [Theory]
    [InlineData(5, Signs.Spikes, "Spike trap", 0)]
    [InlineData(3, Signs.Cart, "Runaway cart", 4)]
    public void A_creature_that_is_after_the_hero_runs_into_traps_and_one_that_waits_is_spared(int dungeon, char sign, string name, float ahead)
    {
        BeginAlone(new Outing(dungeon) { Piece = GroundSearch.GroundWith(dungeon, sign) });
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var trap = World.ByName(name)!;
        var creature = Dummy(trap.Position + trap.Forward * ahead);
        var (health, eyes) = (creature.Module<AttributesModule>().Hits, creature.Module<BaseEnemyModule>());
        Stand(Vector3.UnitZ * 2);
        // Whom the creature sees is set again at each step, so its own search for an enemy cannot
        // spoil either half of the test.
        Watch(seconds: 9, seen: null);
        Assert.Equal(health.MaxValue, health.Value);
        Watch(seconds: 9, Hero);
        // It may die of it, hence the lower bound of 0, but it has to lose at least a tenth.
        Assert.InRange(health.Value, 0, health.MaxValue * 0.9f);

        void Watch(float seconds, Character? seen)
        {
            for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
                eyes.Enemy = seen;
        }
    }

    [Fact]
    public void The_mill_starts_with_the_fight_and_crushes_creatures_but_only_pushes_the_hero_ahead()
    {
        BeginAlone(new Outing(4) { Piece = GroundSearch.GroundWith(4, Signs.Mill) });
        var (mill, way) = (World.ByName("Mill")!, World.ByName("Mill's way")!.Forward);
        // The creature stands six metres ahead of the mill and the hero ten, so the creature is
        // reached first.
        var victim = Dummy(mill.Position + way * 6);
        var (start, blows) = (mill.Position, Blows());
        Stand(start + way * 10);
        Host.Until(() => !victim.IsAlive, limit: 6);

        Host.Until(() => blows.Count > 0, limit: 4);
        Wait(0.4f);
        // Only the way along the rails is measured. He has been pushed about three metres on from
        // the place where he was put.
        Assert.Equal(3, Vector3.Dot(Hero.Object.Position - (start + way * 10), way), 0.3f);
        Assert.True(Hero.IsAlive);

        // at the other wall it turns round
        Stand(start - Vector3.UnitZ * 3);
        // The product of its direction with the first one turns negative as soon as it faces back.
        Host.Until(() => Vector3.Dot(mill.Forward, way) < 0, limit: 8);
        Host.Until(() => Vector3.Distance(mill.Position, start) < 4, limit: 12);
        Get<MapEventsModule>().InvokeRoomCleared();
        // Read right after the clearing with no step between, so even a short roll to a halt would
        // be noticed four seconds later.
        var stopped = mill.Position;
        Wait(4);
        Assert.Equal(stopped, mill.Position);
        Assert.DoesNotContain(mill.GetBelow<SoundSource>(), source => source.IsPlaying);
    }

    [Fact]
    public void Tar_slows_whoever_stands_in_it_until_he_leaves_or_the_room_is_cleared()
    {
        BeginAlone(new Outing(2) { Piece = GroundSearch.GroundWith(2, Signs.Tar) });
        var (entrance, tar) = (Hero.Object.Position, World.ByName("Tar")!.Position);
        // The three places are visited in the order in which they are written: in, out and in
        // again. The 0 in the middle shows that leaving ends it, and the last value that it begins
        // anew.
        Assert.Equal([-0.4f, 0, -0.4f], [SpeedAt(tar), SpeedAt(entrance), SpeedAt(tar)]);

        Get<MapEventsModule>().InvokeRoomCleared();
        Wait(0.5f);
        Assert.Equal(SpeedAt(entrance), SpeedAt(tar));

        float SpeedAt(Vector3 place)
        {
            Stand(place);
            Wait(0.4f);
            return Bonuses.GetBonusValue(BonusType.MovementSpeed);
        }
    }

    /// <param name="share">Of his health that the first step costs at least. From then on they burn as little as on Easy.</param>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0)]
    [InlineData(GameDifficulty.Medium, 0.05f)]
    [InlineData(GameDifficulty.Hard, 0.06f)]
    public void Coals_quicken_whoever_runs_over_them_for_one_burn_and_go_on_burning_who_stays(GameDifficulty difficulty, float share)
    {
        BeginAlone(new Outing(6, difficulty) { Piece = GroundSearch.GroundWith(6, Signs.Coals), ShowsOtherFace = true });
        var (entrance, coals, blows) = (Hero.Object.Position, World.ByName("Coals")!.Position, Blows());
        Assert.False(Ground.IsSafe(entrance, coals)); // a light that called him lay half on them
        Stand(coals);
        Wait(0.3f);
        Stand(entrance);
        // After 0.3 seconds he has paid with one burn and strikes 40 percent faster.
        Assert.Equal((0.4f, 1), (Bonuses.GetBonusValue(BonusType.AttackSpeed), blows.Count));
        Assert.True(Shows("Faster strikes"));
        // On Easy the share is 0 and the limit scaled by Danger decides. On the harder ones the
        // burn is at least the share of his health and may pass it by one percent at most, unless
        // the other limit is higher.
        Assert.InRange(blows[0].Hit.damage, share * Health.MaxValue, Math.Max(1.01f * share * Health.MaxValue, 0.27f * Danger * RoomDamage));
        Wait(5);
        Assert.Equal((0, 1), (Bonuses.GetBonusValue(BonusType.AttackSpeed), blows.Count));

        Stand(coals);
        Wait(3.5f);
        // One burn from before and four from these 3.5 seconds.
        Assert.Equal(5, blows.Count);
        // The first two are left out: each was the first step of a visit and may cost the greater
        // share.
        Assert.All(blows[2..], blow => Assert.True(blow.Hit.damage < 0.27f * Danger * RoomDamage));
        Get<MapEventsModule>().InvokeRoomCleared();
        Wait(3);
        Assert.Equal(5, blows.Count);
    }

    /// <summary>What glows for all to see is no snare: a fight beside coals is no row of dazed creatures.</summary>
    [Fact]
    public void Coals_burn_a_creature_that_steps_on_them_once_and_do_not_daze_it()
    {
        BeginAlone(new Outing(6) { Piece = GroundSearch.GroundWith(6, Signs.Coals), ShowsOtherFace = true });
        var (creature, coals) = (Dummy(Hero.Object.Position + 2 * Vector3.UnitZ), World.ByName("Coals")!.Position);
        List<Hit> burns = [];
        // Other hits on the creature are left out, so the list holds burns by a trap alone.
        creature.Module<HitableModule>().OnHit += hit => burns.AddRange(hit.hitter is TrapCombatModule ? [hit] : []);
        Wait(1);
        Assert.Empty(burns);
        creature.At(coals.X, coals.Z);
        // The daze is checked at the very moment of the burn. Later it could have come and gone
        // unnoticed.
        Host.Until(() => burns.Count > 0, limit: 0.5f);
        Assert.False(creature.Module<DazeModule>().Stumbles);
        Wait(2);
        Assert.InRange(Assert.Single(burns).damage / creature.Module<AttributesModule>().Hits.MaxValue, 0.05f, 0.12f);
    }

    [Fact]
    public void The_first_trap_of_all_costs_nothing_and_is_seen_to_warn_before_anybody_gets_there()
    {
        BeginAlone(new Outing(1) { Piece = "Cells" });
        var (trap, blows, health, hasWarned) = (World.ByName("Thorns")!, Blows(), Health.Value, false);
        Hero.Controller.GetModule<MovementModule>()!.MoveTo(trap.Position);
        // The condition also gathers: it looks for the warning at each step on his way and ends
        // the wait when he is within 1.2 metres.
        Host.Until(() =>
        {
            hasWarned |= trap.GetBelow<SceneEffect>().Any(mark => mark.Object.Name == TrapParts.Warning);
            return Vector3.Distance(Hero.Object.Position, trap.Position) < 1.2f;
        });
        Assert.True(hasWarned);
        Wait(4);
        Assert.NotEmpty(blows);
        // Blows have landed, as the line before shows, and yet his health is exactly what it was.
        Assert.Equal(health, Health.Value);
    }

    [Fact]
    public void A_powder_keg_minds_no_plain_shot_but_a_charged_one_sets_it_off_under_all_creatures_around_and_not_the_hero()
    {
        BeginAlone(new Outing(1) { Piece = "Barricade" });
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var keg = World.ByName("Powder keg")!;
        // One stands right behind the keg in the line of fire, one about 2.1 metres from it, and
        // the next a full 5 metres, out of reach of the blast.
        var (aimed, beside) = (Dummy(keg.Position + Vector3.UnitZ), Dummy(keg.Position + new Vector3(-1.6f, 0, 1.4f)));
        var apart = Dummy(keg.Position + new Vector3(4, 0, 3));
        var blows = Blows();
        Stand(keg.Position - 3 * Vector3.UnitZ);
        // Plain shots come first. They wound the creature behind the keg, and the keg itself has
        // to survive them.
        Host.Until(() => Lost(aimed) > 0, limit: 4);
        Wait(1);
        Assert.True(keg.Get<AttributesModule>()!.IsAlive);
        Devices.Of(Key.Space).IsPressed = true;
        Wait(1.6f);
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => !keg.Get<AttributesModule>()!.IsAlive, limit: 1);
        Wait(0.3f);
        Assert.All([aimed, beside], creature => Assert.True(Lost(creature) >= 4 * RoomDamage));
        // The farther creature has lost nothing and the hero, three metres from the keg, has not
        // been struck.
        Assert.Equal((0, 0), (Lost(apart), blows.Count));

        static float Lost(EnemyCharacter creature) => creature.Module<AttributesModule>().Hits.MaxValue - creature.Health();
    }

    [Theory]
    [InlineData(GameDifficulty.Nightmare1, -0.1f)]
    [InlineData(GameDifficulty.Nightmare2, -0.15f)]
    public void The_murk_lies_heaviest_on_the_last_difficulty(GameDifficulty difficulty, float health)
    {
        Begin(new Outing(2, difficulty));
        Assert.Equal(health, Get<AdventureBoosterService>().ActiveBoosters.Value[0].GetBonusValue(BonusType.HealthPercent));
    }

    [Theory]
    [InlineData(GameDifficulty.Hard, false)]
    [InlineData(GameDifficulty.Nightmare1, true)]
    public void Under_its_booster_cinders_fall_around_the_hero_and_hurt_until_the_room_is_cleared(GameDifficulty difficulty, bool falls)
    {
        BeginAlone(new Outing(5, difficulty));
        // With the room's traps off, the blows that are gathered come from what falls.
        Get<MapController>().DeactivateAllTraps();
        Stand(new Vector3(0, 0, 8));
        var blows = Blows();
        // He is made whole after each hit, so he lives through the half minute however much falls.
        Get<HitableModule>(DIConstants.Player).OnHit += _ => Health.Value = Health.MaxValue;
        Wait(30);
        Assert.Equal(falls, blows.Count > 0);
        // This holds by itself when nothing has fallen; in that case the line before is the one
        // that counts.
        Assert.All(blows, blow => Assert.True(blow.Hit.damage > RoomDamage / 2));

        Get<MapEventsModule>().InvokeRoomCleared();
        // What was already in the air may still come down in this second. Only then is the list
        // emptied and watched again.
        Wait(1);
        blows.Clear();
        Wait(30);
        Assert.Empty(blows);
    }

    [Fact]
    public void Stones_fall_on_whoever_stands_where_creatures_come_from_also_when_the_room_is_cleared()
    {
        BeginAlone(new Outing(4, GameDifficulty.Nightmare1) { Piece = "Ground 0" });
        Get<MapController>().DeactivateAllTraps();
        Get<MapEventsModule>().InvokeRoomCleared();
        Stand(new Vector3(0, 0, 4));
        // The places where creatures come from are moved to one known spot: one dummy stands on
        // it, the other 3.5 metres beside it.
        World.All<EnemySpawner>().ForEach(place => place.Object.Position = new Vector3(0, 0, 10));
        var (there, elsewhere) = (Dummy(new Vector3(0, 0, 10)), Dummy(new Vector3(3.5f, 0, 10)));
        var whole = elsewhere.Health();
        // Both dummies begin with the same health, so the untouched one's serves as the measure
        // for the other.
        Host.Until(() => there.Health() < whole, limit: 12);
        Assert.Equal(whole, elsewhere.Health());

        GoOn(new Outing(4, GameDifficulty.Nightmare1) { Piece = "Well" });
        Wait(12);
        Assert.Empty(World.All<LandingProjectile>());
    }

    /// <summary>
    /// Used where damage is compared with plain multiples of RoomDamage. The limits for nettles and
    /// coals are scaled by Danger instead. It belongs after the outing has begun and before the
    /// first blow.
    /// </summary>
    private static void LetEachBlowCountWhole() => Hero.Module<GraceModule>().LetAllThrough();
}
