/*
 * Tests the dangers that ask something of the hero: to hold still under the eye of a DoorBearer,
 * or to come into the light of a LanternStag or a Halberd. Most tests call BeginIdle, summon a
 * caller before the hero and let AwaitBidding run until BiddingAbility.Now is set, which is the
 * state they share with the game while somebody bids. Then they walk, stand or wait, and look at
 * the list of blows once Now is null again. Blows are gathered from the call of Blows on, so it
 * has to come before the danger strikes.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Some dangers ask for another answer than a step aside: an eye that sees whoever moves, and a light outside of which everything is struck.</summary>
public sealed class BiddingTests : QuietRoom
{
    /// <summary>What the hero does from the beginning on, and once it counts. He was lucky the first time, and thought that the eye does no harm.</summary>
    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    [InlineData(false, true, true)]
    public void The_eye_strikes_whoever_walks_while_it_is_open(bool walksFirst, bool walksOn, bool isStruck)
    {
        BeginIdle(3);
        // Even with so much luck in dodging he has to be struck if he walks, or a lucky one would
        // learn the wrong thing.
        Bonuses.AddMod("Lucky", BonusType.Dodge, 2);
        var (bearer, blows) = (Summon(DoorBearer, 5), Blows());
        AwaitBidding(bearer);
        var key = Devices.Of(Key.A);
        key.IsPressed = walksFirst;
        // The first 0.75 seconds are only a warning: in the second case he walks during them and
        // stops in time. What he does in the 1.2 seconds after that decides.
        Wait(0.75f);
        Assert.Equal(walksFirst, World.First<BiddingLight>()!.IsWrong); // it is red before it strikes
        key.IsPressed = walksOn;
        Wait(1.2f);
        key.IsPressed = false;
        Assert.Equal(isStruck ? 1 : 0, blows.Count(blow => blow.Hit.hitter is GazeAbility));
        // The total is compared as well, so that no other blow can pass unnoticed beside that of
        // the eye.
        Assert.Equal(isStruck ? 1 : 0, blows.Count);
    }

    /// <summary>It looks over a cart, as its light does.</summary>
    [Fact]
    public void A_cart_in_between_does_not_save_whoever_walks_under_the_eye()
    {
        BeginIdle(3);
        var (bearer, blows) = (Summon(DoorBearer, 5), Blows());
        AwaitBidding(bearer);
        // It lies two fifths of the way from the bearer to the hero, three to either side, on the
        // low layer: it is in the way on the ground, but the eye must see over it.
        World.Add(new SceneObject
        {
            Layer = GameLayers.Low,
            Position = Vector3.Lerp(bearer.Object.Position, Hero.Object.Position, 0.4f) + Vector3.UnitY / 2,
            Components = { new BoxCollider { Size = new Vector3(6, 1.4f, 0.5f) } },
        });
        Wait(1);
        Devices.Of(Key.A).IsPressed = true;
        Wait(0.9f);
        Devices.Of(Key.A).IsPressed = false;
        Assert.Single(blows, blow => blow.Hit.hitter is GazeAbility);
    }

    /// <summary>It is no step of his own.</summary>
    [Fact]
    public void The_eye_spares_whoever_is_pushed_and_his_shots_get_past_the_door_meanwhile()
    {
        BeginIdle(3);
        var (bearer, blows) = (Summon(DoorBearer, 5), Blows());
        AwaitBidding(bearer);
        Wait(1);
        // The push moves him while the eye is open, without a key being pressed. So moving alone
        // must not count, only walking.
        Hero.Knockback(Vector3.UnitX, 1.5f, 0.3f);
        // The direction is that of a shot flying into its face, the side from which its shield
        // would otherwise be asked to stop it.
        Assert.False(bearer.Module<ShieldModule>().Stops(-bearer.Object.Forward));
        Wait(0.8f);
        Assert.Empty(blows);
    }

    [Theory]
    [InlineData(LanternStag, 2, 5.5f, true)]
    [InlineData(LanternStag, 2, 1.8f, false)]
    [InlineData(Halberd, 5, 5.5f, true)]
    [InlineData(Halberd, 5, 1.8f, false)]
    public void Beyond_the_light_everything_is_struck_and_beside_its_bearer_one_finds_him_open(int kind, int dungeon, float distance, bool isStruck)
    {
        BeginIdle(dungeon);
        var (caller, blows, words) = (Summon(kind, 5), Blows(), new List<string>());
        RunScreens.Get<InjuriesController>()!.OnShowWord += (_, said) => words.Add(said);
        AwaitBidding(caller);
        var light = World.First<BiddingLight>()!;
        // The marks must not be smaller than the light that really protects, and they must not
        // have the default colour of a danger mark, which tells him to get out.
        Assert.All(light.Object.Components.OfType<GroundMark>(), mark => Assert.True(mark.Radius >= light.Range && mark.Color != new GroundMark().Color));
        Stand(caller.Object.Position - Vector3.UnitZ * distance);
        Host.Until(() => BiddingAbility.Now is null, limit: 3);
        // The blow is looked for a little after the bidding has ended, so one that lands late is
        // counted too.
        Wait(0.6f);
        Assert.Equal(isStruck ? 1 : 0, blows.Count(blow => blow.Hit.hitter is RefugeAbility));
        Assert.Equal(!isStruck, caller.Module<DazeModule>().Stumbles);
        Assert.Equal(!isStruck, words.Contains("combat/safe"));
    }

    /// <summary>Whoever runs is in the light in time, from as far away as it is ever raised: it waits for him on his last metres.</summary>
    [Theory]
    [InlineData(LanternStag, 2, 0.6f)]
    [InlineData(Halberd, 5, 0.6f)]
    [InlineData(Halberd, 5, 1.1f)]
    public void From_wherever_it_is_asked_there_is_time_to_come(int kind, int dungeon, float hesitation)
    {
        BeginIdle(dungeon);
        var (caller, place) = (Summon(kind, 9), Hero.Object.Position);
        // It comes nearer by 0.02 with each step, from 9 on, so it bids from almost the greatest
        // distance at which it ever does. That is the hardest case for whoever has to run.
        for (var far = 9f; BiddingAbility.Now is null; far -= 0.02f)
        {
            caller.Object.Position = place + Vector3.UnitZ * far;
            Host.Step();
        }

        var blows = Blows();
        Wait(hesitation);
        // The place of the light is read anew before each step, as that of a halberd moves. He
        // stops once he is a fifth of its range inside the near edge.
        for (; BiddingAbility.Now is RefugeAbility light; Host.Step())
            Devices.Of(Key.W).IsPressed = Hero.Object.Position.Z < light.Place.Z - 0.8f * light.Range;
        Devices.Of(Key.W).IsPressed = false;
        Assert.Empty(blows);
    }

    /// <summary>In the castle one keeps step: it is lit round the hero, and leaves whoever stays.</summary>
    [Fact]
    public void The_light_of_a_halberd_goes_from_the_hero_to_it()
    {
        BeginIdle(5);
        var (caller, blows) = (Summon(Halberd, 6), Blows());
        AwaitBidding(caller);
        var light = Assert.IsType<RefugeAbility>(BiddingAbility.Now);
        Assert.InRange(Vector3.Distance(light.Place, Hero.Object.Position), 0, 0.5f);
        Wait(1);
        // He has not moved, so the distance is the way that the light has gone in one second. As
        // he stays behind, the one blow at the end is his due.
        Assert.InRange(Vector3.Distance(light.Place, Hero.Object.Position), 2, 4);
        Host.Until(() => BiddingAbility.Now is null, limit: 3);
        Assert.Single(blows);
    }

    /// <summary>The hero's own shots throw its bearer back, and it went with him just as the hero arrived.</summary>
    [Fact]
    public void The_light_stays_where_it_was_lit()
    {
        BeginIdle(5);
        var (caller, blows) = (Summon(Halberd, 5), Blows());
        AwaitBidding(caller);
        // This is the place where it stood when the light was lit; everything below is measured
        // from there and not from where it is thrown.
        var place = caller.Object.Position;
        Wait(1);
        caller.Knockback(Vector3.UnitZ, 4, 0.3f);
        // It is thrown back by about 4 and he stands 1.5 before its old place, so about 5.5 lie
        // between them. At that distance he is struck if the light is still around its bearer.
        Stand(place - Vector3.UnitZ * 1.5f);
        Host.Until(() => BiddingAbility.Now is null, limit: 3);
        Wait(0.6f);
        // This makes sure that it really was thrown, as otherwise the missing blow would prove
        // nothing.
        Assert.InRange(Vector3.Distance(caller.Object.Position, place), 3, 5);
        Assert.Empty(blows);
    }

    /// <summary>In shares of the health of a hero who fits the dungeon: no more than a blow that everybody sees coming may.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy)]
    [InlineData(GameDifficulty.Medium)]
    [InlineData(GameDifficulty.Hard)]
    public void To_walk_under_the_eye_costs_what_a_middle_blow_does(GameDifficulty difficulty)
    {
        BeginIdle(3, difficulty);
        Hero.Module<GraceModule>()._danger = 1; // each dungeon has its own
        Assert.InRange(CostOfMissing(DoorBearer), 0.12f, 0.23f);
    }

    /// <summary>Also for whoever has just lost much, and has armour.</summary>
    [Theory]
    [InlineData(LanternStag, 2, GameDifficulty.Easy, 0.12f, 0.23f)]
    [InlineData(LanternStag, 2, GameDifficulty.Medium, 0.23f, 0.29f)]
    [InlineData(LanternStag, 2, GameDifficulty.Hard, 0.28f, 0.35f)]
    [InlineData(Halberd, 5, GameDifficulty.Medium, 0.23f, 0.29f)]
    [InlineData(Halberd, 5, GameDifficulty.Hard, 0.28f, 0.35f)]
    public void To_miss_the_light_is_dear_in_every_dungeon(int kind, int dungeon, GameDifficulty difficulty, float least, float most)
    {
        BeginIdle(dungeon, difficulty);
        Assert.InRange(CostOfMissing(kind, () =>
        {
            // Armour of a tenth and a wound of three tenths of his health come before the blow
            // that is measured. CostOfMissing reads his health only after this, so the wound
            // itself is not part of the result.
            Hero.Module<ArmorModule>().Hits.Value = Hero.Module<ArmorModule>().Hits.MaxValue = 0.1f * Health.MaxValue;
            Hero.GetHit(new Hit(null, Hero.Object.Position, Vector3.UnitY, 0.3f * Health.MaxValue, DamageType.Physical, isCritical: false), out _);
        }), least, most);
    }

    [Theory]
    [InlineData(DoorBearer, 3)]
    [InlineData(LanternStag, 2)]
    [InlineData(Halberd, 5)]
    public void Whoever_is_interrupted_does_not_strike(int kind, int dungeon)
    {
        BeginIdle(dungeon);
        var (caller, blows) = (Summon(kind, 5), Blows());
        AwaitBidding(caller);
        Assert.Single(World.All<BiddingLight>(), light => light.Object.Active);
        Wait(0.5f);
        // The interruption comes after half a second, and only then does he walk. Under an eye, or
        // away from a light, that would cost him a blow if the bidding still ran.
        Assert.True(caller.Module<DazeModule>().Interrupt(Vector3.UnitZ));
        Devices.Of(Key.A).IsPressed = true;
        Wait(0.6f);
        Assert.Null(BiddingAbility.Now);
        Assert.DoesNotContain(World.All<BiddingLight>(), light => light.Object.Active);
        Assert.False(Shows("Into the light!") || Shows("Dance with the light!") || Shows("Hold still!"));
        Wait(1);
        Devices.Of(Key.A).IsPressed = false;
        Assert.Empty(blows);
    }

    /// <summary>Nobody could answer two of them, and whoever has to stand still must not have to walk.</summary>
    [Fact]
    public void One_bids_at_a_time_and_all_others_hold_back_until_he_was_answered()
    {
        BeginIdle(3);
        // He is kept on one spot for 45 seconds among five of them and has to live through it.
        LetTheHeroEndureAll();
        foreach (var (kind, distance) in ((int, float)[])[(DoorBearer, 5), (DoorBearer, 6), (Picker, 3), (Picker, 4), (Picker, 7)])
            Summon(kind, distance);
        List<float> begun = [];
        var place = Hero.Object.Position;
        BiddingAbility? last = null;
        for (var end = Clock.Time + 45; Clock.Time < end; Host.Step())
        {
            Stand(place);
            // A bidding counts when it differs from that of the step before. Since last falls back
            // to null in between, the same creature is counted again when it bids a second time.
            if (BiddingAbility.Now is { } now && now != last)
                begun.Add(Clock.Time);
            last = BiddingAbility.Now;
            // While one bids, no other warning may lie under the hero, or he would be asked for
            // two answers at once.
            Assert.True(last is null || Warnings.CountBelow(Hero) == 0);
        }

        // The numbers fit together: six have five gaps of at least 8 between them, which makes 40
        // of the 45 seconds.
        Assert.InRange(begun.Count, 3, 6);
        Assert.All(begun.Zip(begun.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 8, 21));
    }

    /// <summary>He was told to stand there.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_stood_still_for_the_eye_does_not_pay_for_standing_on_one_spot(bool isSeen)
    {
        BeginIdle(3, GameDifficulty.Medium);
        var place = Hero.Object.Position;
        var weapon = Tame(Outing.Summon(Picker, place + Vector3.UnitZ * 6)).Module<MeleeWeaponCombatModule>();
        // The damage is made the same each time and cannot be critical, so that two costs differ
        // only by how long he has stood there.
        weapon.DamageMin = weapon.DamageMax;
        weapon.BaseCriticalHitProbability = 0;
        var first = Cost();
        // These raise the price by keeping him on his spot for three seconds before each blow.
        // Their own results are not needed.
        for (var i = 0; i < 3; i++)
            Cost();
        if (isSeen)
        {
            var bearer = Summon(DoorBearer, 5);
            AwaitBidding(bearer);
            Host.Until(() => BiddingAbility.Now is null, limit: 4);
            // It must not bid again while the last blow is measured.
            bearer.Object.Destroy();
        }

        // Below 1.2 times the first blow the standing counts as forgotten. Whoever saw no eye must
        // pay at least that much.
        Assert.Equal(isSeen, Cost() / first < 1.2f);

        float Cost()
        {
            Stand(place);
            Wait(3);
            (Health.Value, Hero.Module<ArmorModule>().Hits.Value) = (Health.MaxValue, 0);
            weapon.TryHit(weapon, Hero);
            return 1 - Health.Progress;
        }
    }

    [Fact]
    public void Whoever_is_told_to_hold_still_reads_nowhere_that_he_should_move()
    {
        const string move = "combat/rooted";
        BeginIdle(3);
        var (bearer, captions) = (Summon(DoorBearer, 5), Screen<CaptionController>());
        AwaitBidding(bearer);
        Host.Until(() => BiddingAbility.Now is null, limit: 4);
        // This is the counterpart: once nobody bids, the same caption is accepted. Without it the
        // check below would also pass if the caption never showed at all.
        Host.Until(() =>
        {
            captions.Tell(move, CaptionWeight.Danger);
            return captions.Now?.Key == move;
        }, limit: 4);
        AwaitBidding(bearer);
        // Two steps are left for the screen to react to the new bidding. After that the caption is
        // offered again on each step and must be refused each time.
        for (Host.Step(2); BiddingAbility.Now is not null; Host.Step())
        {
            captions.Tell(move, CaptionWeight.Danger);
            Assert.Null(captions.Now);
        }
    }

    [Theory]
    [InlineData(DoorBearer, 3, "combat/hold_still", "ui/blow_gaze")]
    [InlineData(LanternStag, 2, "combat/come_close", "ui/blow_refuge")]
    [InlineData(Halberd, 5, "combat/dance", "ui/blow_refuge")]
    public void Each_one_says_what_to_do_and_the_last_card_what_was_missed(int kind, int dungeon, string word, string means)
    {
        BeginIdle(dungeon);
        List<string> words = [];
        RunScreens.Get<InjuriesController>()!.OnShowWord += (_, said) => words.Add(said);
        var caller = Summon(kind, 5);
        for (var i = 0; i < 2; i++)
        {
            // The list is emptied before each of the two biddings, so the word has to be said anew
            // the second time.
            words.Clear();
            AwaitBidding(caller);
            Assert.Contains(word, words);
            // Only the first is waited for to its end. The second is still running when the loop
            // is left, and it is the one that kills him below.
            if (i == 0)
                Host.Until(() => BiddingAbility.Now is null, limit: 4);
            Health.Value = Health.MaxValue;
        }

        (Health.Value, Hero.Module<ArmorModule>().Hits.Value) = (1, 0);
        Devices.Of(Key.A).IsPressed = true;
        Host.Until(() => !Hero.IsAlive, limit: 4);
        Devices.Of(Key.A).IsPressed = false;
        Assert.Equal(means, RunScreens.Get<GameDeathController>()!.MeansOfLastBlow);
    }

    /// <summary>A word that was gone after a second left others in the dark.</summary>
    [Fact]
    public void Until_he_has_come_into_the_light_he_reads_for_as_long_that_he_should_and_after_two_times_nothing()
    {
        BeginIdle(2);
        var caller = Summon(LanternStag, 5);
        // The order of these calls is the test: missing the light does not use up the lesson, but
        // after he has come twice it is no longer shown. What one call teaches carries over to the
        // next.
        Assert.True(IsReadToTheEnd(comes: false));
        Assert.True(IsReadToTheEnd(comes: true));
        Assert.True(IsReadToTheEnd(comes: true));
        Assert.False(IsReadToTheEnd(comes: false));

        bool IsReadToTheEnd(bool comes)
        {
            Health.Value = Health.MaxValue;
            Stand(caller.Object.Position - Vector3.UnitZ * 5);
            AwaitBidding(caller);
            // The text is looked for late in the bidding, 1.8 seconds after its beginning, where a
            // short one would have gone.
            Wait(1.8f);
            var isRead = World.All<InjuryController>().Exists(text => text.Object.ActiveInScene && text.Value.Value == "Into the light!");
            // He goes into the light only after the text was looked for, because coming may end
            // it.
            if (comes)
                Stand(caller.Object.Position - Vector3.UnitZ);
            Host.Until(() => BiddingAbility.Now is null, limit: 3);
            Wait(0.2f);
            return isRead;
        }
    }

    /// <summary>Whoever came there was struck by all of them.</summary>
    [Fact]
    public void Nobody_calls_the_hero_into_a_light_in_the_middle_of_a_pack()
    {
        BeginIdle(5);
        LetTheHeroEndureAll();
        var caller = Summon(Halberd, 5);
        var place = caller.Object.Position;
        // One stands on each side and one behind the caller, while the side towards the hero stays
        // free. So it is the crowd that holds it back and not a blocked way.
        Vector3[] around = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ];
        EnemyCharacter[] pack = [.. around.Select(way => Dummy(place + way))];
        // Twelve seconds of silence are checked step by step, with all of them put back in place
        // each time, since the pack would leave it otherwise.
        for (var end = Clock.Time + 12; Clock.Time < end; Host.Step())
        {
            caller.At(place.X, place.Z);
            foreach (var (one, way) in pack.Zip(around))
                one.Object.Position = place + way;
            Assert.Null(BiddingAbility.Now);
        }

        // With two left it must bid again, which shows that it was able to all the time.
        Kill(pack[0]);
        AwaitBidding(caller);
    }

    /// <summary>A saw turned on the way that the arrows showed, and one would have in the light itself.</summary>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(1)]
    public void Nobody_calls_the_hero_through_a_trap_or_into_one(float along)
    {
        BeginIdle(5);
        var caller = Summon(Halberd, 5);
        var place = caller.Object.Position;
        var trap = World.Add(new SceneObject
        {
            Position = Vector3.Lerp(Hero.Object.Position, place, along),
            Components = { new Hazard { Radius = 1.8f } },
        });
        for (var end = Clock.Time + 12; Clock.Time < end; Host.Step())
        {
            caller.At(place.X, place.Z);
            Assert.Null(BiddingAbility.Now);
        }

        trap.Destroy();
        // The trap was the only hindrance: once it is gone the bidding has to come.
        AwaitBidding(caller);
    }

    /// <summary>Half of it lay outside the room.</summary>
    [Fact]
    public void The_light_of_whoever_stands_at_a_wall_lies_beside_him_on_the_floor()
    {
        const float away = 1.4f;
        BeginIdle(2);
        var caller = Summon(LanternStag, 5);
        var wall = caller.Object.Position.Z + away;
        World.Add(new SceneObject
        {
            Position = caller.Object.Position with { Z = wall + 0.5f },
            Components = { new BoxCollider { Size = new Vector3(12, 2, 1) }, new Obstacle() },
        });
        AwaitBidding(caller);
        var light = Assert.IsType<RefugeAbility>(BiddingAbility.Now);
        // The middle has to be at least one range from the wall, so that the whole light lies on
        // the floor. The next line keeps it near enough for its bearer to stand in it.
        Assert.InRange(wall - light.Place.Z, light.Range, 2 * light.Range);
        Assert.InRange(Vector3.Distance(caller.Object.Position, light.Place), 0, light.Range);
    }

    /// <summary>It may lie behind a crowd, or outside the picture.</summary>
    [Fact]
    public void Arrows_lead_the_hero_into_the_light_until_he_stands_in_it()
    {
        BeginIdle(2);
        var caller = Summon(LanternStag, 5);
        AwaitBidding(caller);
        Wait(0.1f);
        var way = World.All<ArrowRow>().Single(row => row.Object.ActiveInScene);
        Assert.True(way.Color.A > 0);
        // A positive product means that the arrows point towards the caller, within 90 degrees,
        // and not away from it.
        Assert.True(Vector3.Dot(way.To - way.From, caller.Object.Position - Hero.Object.Position) > 0);
        Stand(caller.Object.Position - Vector3.UnitZ);
        Wait(0.05f);
        Assert.Equal(0, way.Color.A);
    }

    private void BeginIdle(int dungeon, GameDifficulty difficulty = GameDifficulty.Easy)
    {
        BeginAlone(new Outing(dungeon, difficulty) { Piece = "Ground 0" });
        // He neither shoots nor moves by himself, so what happens to him depends only on the keys
        // and places that a test chooses.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        LevelFloor();
        Stand(new Vector3(0, 0, 3));
        Host.Step();
    }

    /// <summary>The share of his health that goes at one blow.</summary>
    /// <param name="before">What happens to him a second earlier.</param>
    private float CostOfMissing(int kind, Action? before = null)
    {
        AwaitBidding(Summon(kind, 5));
        before?.Invoke();
        // He walks aside, which misses both kinds of bidding: the eye sees him, and he leaves the
        // light.
        Devices.Of(Key.A).IsPressed = true;
        var health = Health.Value;
        // The wait ends with the step in which his health first falls, so one blow is measured and
        // no second one is added.
        Host.Until(() => Health.Value < health, limit: 4);
        Devices.Of(Key.A).IsPressed = false;
        return (health - Health.Value) / Health.MaxValue;
    }

    /// <summary>Before the hero, who cannot fell it.</summary>
    private static EnemyCharacter Summon(int kind, float distance)
    {
        var creature = Outing.Summon(kind, Hero.Object.Position + Vector3.UnitZ * distance);
        // The maximum is set first, as the right-hand assignment runs first.
        creature.Module<AttributesModule>().Hits.Value = creature.Module<AttributesModule>().Hits.MaxValue = 1e6f;
        return creature;
    }

    /// <summary>It is kept where it is until then, and the hero counts as somebody who moves, or he would be told to go first.</summary>
    private void AwaitBidding(EnemyCharacter creature)
    {
        var place = creature.Object.Position;
        Host.Until(() =>
        {
            Hero.Module<MovementModule>().ForgetSpot();
            // It is put back only until the bidding begins; from then on it may move, as the test
            // on knocking it back needs.
            if (BiddingAbility.Now is null)
                creature.At(place.X, place.Z);
            return BiddingAbility.Now is not null;
        }, limit: 30);
    }
}
