/*
 * Plays short fights in a quiet room and checks two things that cling to the hero: the chain that
 * an Overseer throws and the bomb, a Parcel, that a Torchbearer throws. A test first sets the room
 * with BeginIdle, itself or through Bind or Receive, then summons creatures and lets Host run the
 * game until a condition holds. Bound and Receive hand over once the hero is chained or carries
 * the bomb, so that the tests begin from there. ClingingAbility.Now tells whether something clings
 * to him at the moment, and the tests read it to compare what creatures do during that time and
 * after it.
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
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Two dangers that go with the hero: to step aside is no answer to either.</summary>
public sealed class ClingingTests : QuietRoom
{
    [Fact]
    public void A_chain_tightens_strikes_whoever_does_nothing_and_drags_him_along()
    {
        var (overseer, chain) = Bind();
        var blows = Blows();
        var before = Distance(overseer);
        // The first blow comes while the chain is whole and its owner steady, so the pull measured
        // below belongs to a chain that has run its course. The distance was taken before the
        // wait, hence a positive difference means that he came nearer: from 6 to 3 would give 3.
        Host.Until(() => blows.Count > 0, limit: 4);
        Assert.InRange(blows[0].Time, 2, 3);
        Assert.Equal((false, false), (chain.IsTorn, overseer.Module<DazeModule>().Stumbles));
        Wait(0.5f);
        Assert.InRange(before - Distance(overseer), 2, 4);
    }

    /// <summary>It pays, too: the one who has thrown it sees stars.</summary>
    [Theory]
    [InlineData("rock")]
    [InlineData("another creature")]
    [InlineData("long way")]
    [InlineData("blade")]
    [InlineData("charged shot")]
    public void Five_things_tear_a_chain(string answer)
    {
        var (overseer, chain) = Bind();
        // Halfway between the two is where a rock or a creature crosses the line of the chain.
        // Recording of blows starts before the answer is given, so that none slips by.
        var (blows, middle) = (Blows(), (overseer.Object.Position + Hero.Object.Position) / 2);
        var other = answer == "another creature" ? Dummy(middle) : null;
        switch (answer)
        {
            case "rock":
                PutRock(middle);
                break;
            case "long way":
                // At 11 units, against the 6 at which Bound summons the overseer, distance alone
                // has to tear the chain.
                overseer.Object.Position = Hero.Object.Position + Vector3.UnitZ * 11;
                break;
            case "blade":
                var blade = Hero.Module<PlayerMeleeWeaponCombatModule>();
                // The hit is handed over directly, as is the interruption below, so the result
                // hangs on neither aim nor timing.
                blade.HandleHit(overseer, new Hit(blade, overseer.Object.Position, Vector3.UnitY, 1));
                break;
            case "charged shot":
                overseer.Module<DazeModule>().Interrupt(Vector3.UnitZ);
                break;
        }

        Host.Until(() => chain.IsTorn, limit: 0.5f);
        Assert.True(overseer.Module<DazeModule>().Stumbles);
        // A chain left alone strikes after 2 to 3 seconds, so 4 are enough to see that this one
        // does not. Only hits by ChainAbility count here; the overseer may do other things
        // meanwhile.
        Wait(4);
        Assert.DoesNotContain(blows, blow => blow.Hit.hitter is ChainAbility);
        // A dummy starts with 1e5 health, so the creature that got in the way must have less than
        // 70,000 left. In the other four cases there is none, and the check passes.
        Assert.True(other is null || other.Health() < 0.7f * 1e5f);
    }

    /// <summary>It was all that he is known for, and one shot broke it before anybody had seen what it does.</summary>
    [Fact]
    public void A_captain_s_first_chain_bears_a_charged_shot_and_the_next_one_does_not()
    {
        BeginIdle(GameDifficulty.Medium);
        var captain = Tough(Outing.Summon(Overseer, Hero.Object.Position + Vector3.UnitZ * 5, CreatureQuality.Elite, SeedOf<LearnedDeed>(Overseer)));
        Get<MapEnemiesModule>().Meet(captain);
        // The value is the answer expected of Interrupt: false for the first chain, true for the
        // second. The wait at the end of each round keeps the second from finding the first chain
        // still there; an unbroken one gets 4 seconds to end, a torn one must be gone within 0.1.
        foreach (var tears in (bool[])[false, true])
        {
            Host.Until(() => World.All<Chain>().Exists(static chain => chain is { Held: not null, Progress: > 0.1f }), limit: 20);
            Assert.Equal(tears, captain.Module<DazeModule>().Interrupt(Vector3.UnitZ));
            Host.Until(() => ClingingAbility.Now is null, limit: tears ? 0.1f : 4);
        }
    }

    /// <summary>A chain, a swing and a steam vent at a time were too much to read.</summary>
    [Fact]
    public void While_a_chain_holds_him_below_Hard_nobody_of_another_kind_begins_anything()
    {
        Bind();
        // They stand at x -1.4, 0 and 1.4 and a little behind him, while the overseer is in front.
        // None is thus between the two, where a creature would tear the chain.
        var places = Enumerable.Range(0, 3).Select(static i => Hero.Object.Position + new Vector3(1.4f * (i - 1), 0, -1.2f));
        var pickers = places.Select(static at => Tough(Outing.Summon(Picker, at))).ToList();
        // The condition does the checking too: it is asked again and again while the game runs,
        // and ends the wait when nothing clings to him any more.
        Host.Until(() =>
        {
            Assert.False(ClingingAbility.Now is not null && pickers.Exists(Threatens));
            return ClingingAbility.Now is null;
        }, limit: 4);
        // Without this, pickers that could not strike at all would pass as well.
        Host.Until(() => pickers.Exists(Threatens), limit: 3);
    }

    /// <summary>A bomb, arrows at his feet, a shot and a blow at a time were too much to read, but nothing at all would be a rest.</summary>
    [Fact]
    public void While_he_bears_a_bomb_nobody_aims_at_him_nor_does_anything_close_in_on_his_feet_and_whoever_is_beside_him_strikes_on()
    {
        BeginIdle(GameDifficulty.Medium);
        var place = Hero.Object.Position;
        Ready(Tough(Outing.Summon(Torchbearer, place + Vector3.UnitZ * 6)));
        Host.Until(() => ClingingAbility.Now is not null, limit: 12);
        // These two come only when the bomb is already in play, the shooter at a distance and the
        // picker within 1.4 units, since the rule differs for far and near.
        var shooter = Tough(Outing.Summon(Glint, place + new Vector3(-3, 0, 5)));
        var picker = Tough(Outing.Summon(Picker, place + new Vector3(1.4f, 0, 0)));
        var hasStruck = false;
        Host.Until(() =>
        {
            if (ClingingAbility.Now is null)
                return true;
            // One threat at any moment is enough, so it is gathered over the whole time, whereas
            // the shooter and the roots must keep still at each check.
            hasStruck |= Threatens(picker);
            Assert.Equal((false, 0), (Threatens(shooter), Hero.Module<RootsModule>().Share));
            return false;
        }, limit: 6);
        Assert.True(hasStruck);
        // Both dangers have to come back once he is rid of the bomb, which shows that it was the
        // bomb that held them off.
        Host.Until(() => Threatens(shooter), limit: 3);
        Host.Until(() => RootsModule.Hold(Hero), limit: 4.5f);
    }

    [Fact]
    public void Who_has_struck_him_is_never_read_over_the_bomb_that_he_bears()
    {
        BeginIdle();
        var thrower = Ready(Tough(Outing.Summon(Torchbearer, Hero.Object.Position + Vector3.UnitZ * 6)));
        Host.Until(() => World.All<Parcel>().Exists(static parcel => parcel.Carrier == Hero), limit: 12);
        var (blade, name) = (thrower.Module<MeleeWeaponCombatModule>(), World.First<StrikerView>()!);
        // The blow names the thrower's weapon as its source, which brings up the name of the
        // striker. Its place is measured only when it is fully visible, and the bomb's place is
        // turned into canvas coordinates so that the two can be compared.
        Hero.GetHit(new Hit(blade, Hero.Object.Position, Vector3.UnitY, 0.2f * Health.Value), out _);
        Host.Until(() => name._place.Active && name._fade.Opacity == 1, limit: 1);
        var canvas = new WorldFollower(WorldFollower.RootOf(name));
        var (words, bomb) = (NumberPlaces.Box.Of(name._place), canvas.ToCanvas(Hero.Object.Position + Vector3.UnitY * Parcel.OverHead));
        Assert.False(words.Touches(new(bomb, new Vector2(40))), $"{words} lies on the bomb at {bomb}");
    }

    /// <summary>It lay half in a wall, or leapt to the other side of the room while he ran there.</summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(4, 1)]
    [InlineData(0, 11)]
    [InlineData(-4, 8)]
    public void The_ring_of_a_chain_lies_where_he_can_run_and_stays_there_and_whoever_touches_it_is_free(float x, float z)
    {
        BeginIdle();
        // He is moved between BeginIdle and Bound, because the first puts him at a fixed place and
        // the second summons the overseer relative to where he stands. Bind would undo the move.
        Hero.At(x, z);
        var (overseer, chain) = Bound();
        var place = chain.Shelter;
        Assert.Equal(("elites/line_of_light", 0), (chain.Words, chain.Strain));
        Assert.InRange(Ground.RoomAt(place), Chain.Ring, 3);
        // The overseer shifts by one unit towards the middle of the room, or to the right from x
        // 0, and the ring must stay exactly where it was.
        overseer.Object.Position += new Vector3(x > 0 ? -1 : 1, 0, 0.5f);
        Host.Step(2);
        Assert.Equal((false, place), (chain.IsTorn, chain.Shelter));
        Host.Until(() =>
        {
            // The keys are set anew at each check from the way that is left, so he corrects his
            // course as he runs. Within 0.1 on an axis neither key is down: a way of (2, 0, -0.05)
            // presses D alone.
            var way = place - Hero.Object.Position;
            (Devices.Of(Key.D).IsPressed, Devices.Of(Key.A).IsPressed) = (way.X > 0.1f, way.X < -0.1f);
            (Devices.Of(Key.W).IsPressed, Devices.Of(Key.S).IsPressed) = (way.Z > 0.1f, way.Z < -0.1f);
            return chain.IsTorn;
        }, limit: 2);
        Assert.True(overseer.Module<DazeModule>().Stumbles);
    }

    /// <summary>It lay round his head as the player saw it, and he was struck all the same.</summary>
    [Fact]
    public void Whoever_seems_to_stand_in_the_ring_tears_the_chain_at_once()
    {
        BeginIdle();
        var overseer = Ready(Tough(Outing.Summon(Overseer, Hero.Object.Position + Vector3.UnitZ * 6)));
        // Unlike Bound, this does not wait for the chain to make progress: he steps into the ring
        // as soon as it holds him.
        Host.Until(() => World.All<Chain>().Exists(static chain => chain.Held is not null), limit: 12);
        var chain = World.All<Chain>().Find(static chain => chain.Held is not null)!;
        Stand(chain.Shelter - Vector3.UnitZ * 1.3f);
        Host.Until(() => chain.IsTorn, limit: 0.1f);
        Assert.True(overseer.Module<DazeModule>().Stumbles);
    }

    [Fact]
    public void Whoever_has_nowhere_to_run_to_is_not_chained()
    {
        BeginIdle();
        // Left, right and back are blocked 1.3 units away; the only open side leads to the
        // overseer.
        foreach (var (x, z) in new[] { (-1.3f, 0f), (1.3f, 0f), (0f, -1.3f) }) // water
            World.Add(new SceneObject { Position = Hero.Object.Position + new Vector3(x, -3, z), Components = { new Obstacle { IsOpenAbove = true } } });
        Ready(Tough(Outing.Summon(Overseer, Hero.Object.Position + Vector3.UnitZ * 6)));
        // Absence has to be checked at each step for the full 8 seconds. The overseer's cooldowns
        // are over from the start, so they are not what keeps it from throwing.
        for (var end = Clock.Time + 8; Clock.Time < end; Host.Step())
            Assert.DoesNotContain(World.All<Chain>(), static chain => chain.Held is not null);
    }

    /// <summary>That is what its leader's panel says, whatever stands in the room.</summary>
    [Fact]
    public void Whoever_runs_from_a_chain_at_once_breaks_it()
    {
        BeginIdle();
        Hero.At(0, 11);
        // The overseer stands 4 units further along Z, and S takes him the other way, straight off
        // from it.
        var chain = Bound(away: 4).Chain;
        Devices.Of(Key.S).IsPressed = true;
        Host.Until(() => chain.IsTorn, limit: 4);
    }

    [Fact]
    public void Plain_shots_glance_off_whoever_holds_a_chain()
    {
        var (overseer, chain) = Bind();
        var bound = Shoot();
        Kill(overseer, chain);
        // The first shot fell while the chain held, this one after it is gone. Were the free shot
        // to take 100, the bound one would have to take between 1 and 30: weakened, but not
        // without effect.
        Assert.InRange(bound, 1, 0.3f * Shoot());

        float Shoot()
        {
            var (bow, before) = (Hero.Module<PlayerRangedWeaponCombatModule>(), overseer.Health());
            bow.HandleHit(overseer, new Hit(bow, overseer.Object.Position, Vector3.UnitY, 100));
            return before - overseer.Health();
        }

        void Kill(EnemyCharacter one, Chain its)
        {
            // Nobody dies here: it ends the cast, then waits until the chain is torn and the daze
            // is over, so that the second shot meets a creature that is neither bound nor dazed.
            one.Module<CreatureAbilitiesModule>().StopCasting();
            Host.Until(() => its.IsTorn && !one.Module<DazeModule>().Stumbles, limit: 4);
        }
    }

    [Fact]
    public void Whoever_keeps_a_bomb_pays_for_it()
    {
        // Receive runs before the health is read, so the loss is counted from the moment he has
        // the bomb. Since is negative until the bomb bursts.
        var (others, before) = (Receive(company: 1), Health.Value);
        Host.Until(() => World.All<Parcel>().Exists(parcel => parcel.Since >= 0), limit: 5);
        Host.Step(2);
        Assert.True(Health.Value < before);
        // The dummy stands 5 units off and keeps its health to the last point: the burst hurts
        // those near the bearer only.
        Assert.Equal(1e5f, others[0].Health());
    }

    /// <summary>He touched them and struck them, and kept it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_first_whom_he_touches_has_the_bomb_and_it_bursts_on_that_one_and_those_around_even_if_he_falls_before(bool falls)
    {
        var (others, before) = (Receive(company: 3), Health.Value);
        var (parcel, words) = (World.All<Parcel>().Find(static one => one.Carrier == Hero)!, Localization.Get("combat/take_it_back"));
        Host.Until(() => Shows(words), limit: 1);
        // The three stand at x -1.5, 0 and 1.5, so running straight ahead brings him to the middle
        // one, others[1]. He is then set 3 units back, clear of the burst.
        Devices.Of(Key.W).IsPressed = true;
        Host.Until(() => parcel.Carrier != Hero, limit: 2);
        Devices.Of(Key.W).IsPressed = false;
        Assert.Same(others[1], parcel.Carrier);
        Stand(Hero.Object.Position - Vector3.UnitZ * 3);
        Wait(0.5f);
        Assert.False(Shows(words));
        Assert.Null(ClingingAbility.Now);
        Assert.InRange(Vector3.Distance(parcel.Object.Position, others[1].Object.Position + Vector3.UnitY * Parcel.OverHead), 0, 0.3f);
        if (falls)
            Kill(others[1]);
        // If the bearer falls, the bomb bursts at once instead of running its time.
        Host.Until(() => parcel.Since >= 0, limit: falls ? 0.2f : 4);
        Host.Step(2);
        Assert.Equal(before, Health.Value);
        Assert.All(others, one => Assert.InRange(one.Health(), 0, 0.3f * 1e5f));
        // One who fell before the burst is not counted among its victims: 2 of the three then,
        // otherwise 3.
        Assert.True(Shows($"{(falls ? 2 : 3)} at one blow!"));
    }

    /// <summary>A carp flew over him, and he kept it.</summary>
    [Fact]
    public void Whoever_comes_right_over_him_has_the_bomb_even_if_he_stands()
    {
        Receive(company: 1);
        var parcel = World.All<Parcel>().Find(static parcel => parcel.Carrier == Hero)!;
        // He presses no key and the dummy is 5 units away, so only the carp can take the bomb from
        // him.
        var carp = Tame(Outing.Summon(CourtCarp, Hero.Object.Position + 0.6f * Vector3.UnitX));
        Host.Until(() => parcel.Carrier == carp, limit: 0.3f);
    }

    [Fact]
    public void Whoever_only_stands_among_them_keeps_the_bomb_until_he_strikes_one_with_the_blade()
    {
        var one = Receive(company: 1)[0];
        var parcel = World.All<Parcel>().Find(static parcel => parcel.Carrier == Hero)!;
        // Two units are too far for a touch to pass the bomb on, yet near enough for the blade.
        Stand(one.Object.Position - Vector3.UnitZ * 2);
        Wait(0.4f);
        for (var end = Clock.Time + 0.5f; Clock.Time < end; Host.Step()) // it showed the way by going there, and seemed to be theirs
            Assert.InRange(Vector3.Distance(World.ByName("Thing")!.Position, Hero.Object.Position + Vector3.UnitY * Parcel.OverHead), 0, 1);
        Assert.Same(Hero, parcel.Carrier);
        Host.Press(Key.Space);
        Host.Until(() => parcel.Carrier == one, limit: 0.5f);
    }

    [Fact]
    public void Of_many_who_can_only_one_throws_something_that_clings_and_the_first_of_a_run_tells_what_to_do()
    {
        BeginIdle();
        for (var i = -1; i <= 1; i++)
            Ready(Tough(Outing.Summon(Torchbearer, Hero.Object.Position + new Vector3(2 * i, 0, 5))));
        List<float> times = [];
        var before = false;
        HashSet<int> told = [];
        Host.Until(() =>
        {
            var now = World.All<Parcel>().FindAll(parcel => parcel is { Object.ActiveInScene: true, Since: < 0 });
            Assert.InRange(now.Count, 0, 1);
            // Only the change from none to one counts as a throw, so a bomb that stays in play for
            // many steps is noted once, with the time it began.
            if (now.Count == 1 && !before)
                times.Add(Clock.Time);
            // It notes how many throws there had been whenever the advice was on screen. A set of
            // just 1 means that it came with the first bomb and was gone before the second.
            if (Screen<CaptionController>().Now?.Key == "combat/take_it_back")
                told.Add(times.Count);
            before = now.Count == 1;
            return times.Count == 3;
        }, limit: 40);
        Assert.Equal([1], told);
        // The gaps run from start to start and the second must be longer: throws at 5, 15 and 31
        // seconds give 10 and 16, and pass.
        Assert.InRange(times[1] - times[0], 8, 13);
        Assert.InRange(times[2] - times[1], 14, 19); // again and again is a chore
    }

    /// <returns>Those who stand together some steps away from him as he gets a bomb.</returns>
    private List<EnemyCharacter> Receive(int company)
    {
        BeginIdle();
        var thrower = Ready(Tough(Outing.Summon(Torchbearer, Hero.Object.Position + Vector3.UnitZ * 6)));
        Host.Until(() => World.All<Parcel>().Exists(parcel => parcel.Carrier == Hero), limit: 12);
        // The thrower goes as soon as he has the bomb, so it can neither throw another nor be
        // struck by this one. The dummies come after that, in a row 1.5 units apart around his x:
        // -1.5, 0 and 1.5 for three, 0 for one.
        thrower.Object.Destroy();
        return [.. Enumerable.Range(0, company).Select(i => Dummy(Hero.Object.Position + new Vector3(1.5f * (i - company / 2), 0, 5)))];
    }

    private (EnemyCharacter Overseer, Chain Chain) Bind()
    {
        BeginIdle();
        return Bound();
    }

    private (EnemyCharacter Overseer, Chain Chain) Bound(float away = 6)
    {
        var overseer = Ready(Tough(Outing.Summon(Overseer, Hero.Object.Position + Vector3.UnitZ * away)));
        // Progress above 0.1 means that the chain has already begun to tighten when a test gets
        // it.
        Host.Until(() => World.All<Chain>().Exists(chain => chain is { Held: not null, Progress: > 0.1f }), limit: 12);
        return (overseer, World.All<Chain>().Find(chain => chain.Held == Hero)!);
    }

    /// <summary>
    /// The box is 2 high and its centre 1 above the place, so it stands on the ground there and
    /// blocks the line at the height of a body.
    /// </summary>
    private static void PutRock(Vector3 place) => World.Add(new SceneObject
    {
        Layer = GameLayers.Obstacle,
        Position = place,
        Components = { new BoxCollider { Size = new Vector3(1, 2, 1), Centre = Vector3.UnitY } },
    });

    /// <summary>
    /// Call it before summoning or moving anybody: it begins the outing, then stills the hero's
    /// abilities and the traps, so that only what a test adds can act, and puts him at (0, 0, 3).
    /// </summary>
    private void BeginIdle(GameDifficulty difficulty = GameDifficulty.Easy)
    {
        BeginAlone(new Outing(3, difficulty) { Piece = "Ground 0" });
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        Get<MapController>().DeactivateAllTraps();
        LetTheHeroEndureAll();
        Stand(new Vector3(0, 0, 3));
    }

    private static EnemyCharacter Tough(EnemyCharacter creature)
    {
        var health = creature.Module<AttributesModule>().Hits;
        // The maximum is assigned first, then the value, so the health is full at 1e6 and the
        // blows of a test do not end the creature early.
        health.Value = health.MaxValue = 1e6f;
        return creature;
    }

    private static EnemyCharacter Ready(EnemyCharacter creature)
    {
        // Each ability counts as having waited out its own cooldown. The creature still chooses
        // when to use it, which is why the tests wait up to 12 seconds for a throw.
        creature.Module<CreatureAbilitiesModule>().Slots.ForEach(slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown);
        return creature;
    }

    private static bool Threatens(EnemyCharacter one) => one.Module<DazeModule>().Threatens;

    private static float Distance(EnemyCharacter other) => Vector3.Distance(Hero.Object.Position, other.Object.Position);
}
