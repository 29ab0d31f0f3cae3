/*
 * Plays short fights in a running outing and checks the numbers, words and names that appear: what
 * they say, how large they are, where they lie and how clearly they show. A test first starts the
 * outing with Begin or EnterAlone, then places creatures, then lands a real hit or hands a number
 * straight to InjuriesController, and lets the host step before it reads the screen. Hero, World,
 * Clock and Host are shared by all of these steps, so their order matters. Several tests set
 * Clock.Scale to 0, so that a number stays where it is while bodies are moved around it.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>The numbers and words of real fights: each is read beside its owner, and hides nothing that matters more.</summary>
public sealed class FightTextTests : RealOuting
{
    /// <summary>A boss seemed to heal himself, and the hero's own health went without a word.</summary>
    [Fact]
    public void A_dark_grasp_tells_what_the_hero_pays_and_why_its_target_gets_health_back()
    {
        Begin(new Outing(2));
        var enemies = Get<MapEnemiesModule>();
        enemies.RemainingEnemyCount++; // the room is not won
        enemies.StopSpawning();
        Living.ForEach(Kill);
        // Maximum and value are both 100, so the cost of 20 reads as "-20" and leaves the bar at
        // 0.8. The tuple is assigned from left to right: the maximum is in place before the value
        // is set.
        var health = Hero.Module<AttributesModule>().Hits;
        (health.MaxValue, health.Value) = (100, 100);
        var foe = Dummy(Hero.Object.Position + 12 * Vector3.UnitZ);
        Assert.True(Hero.Module<DarkGraspModule>().TryCastGraspTo(foe));
        Host.Step(2);
        Assert.True(Shows("-20") && Shows("Dark Grasp"));

        // its bar shows what is only lent, and how that comes back
        var bar = World.All<HPBarView>().Select(static view => view._healthProgressBar).Single(static bar => bar is { Lent.Enabled: true })!;
        // Value is what the hero still has, 80 of 100, while the lent part reaches up to 1, where
        // the bar will stand once the grasp lets go.
        Assert.Equal((0.8f, 1), (bar.Value, bar.Lent!.Fill));
        Wait(1.5f);
        // Half of the three seconds have passed, so the fill should be about midway between 0.8
        // and 1. The range around 0.9 leaves room for the length of a step.
        Assert.InRange(bar.Loss!.Fill, 0.85f, 0.95f);
        Wait(1.5f);
        Assert.True(Shows("Dark Grasp lets go"));
        Assert.Equal((1, false), (bar.Value, bar.Lent.Enabled));
    }

    /// <summary>
    /// The word is started right behind the leader's bar, the worst place for it, and must be moved
    /// to below the bar.
    /// </summary>
    [Fact]
    public void No_word_of_a_fight_is_hidden_by_the_bar_of_a_leader()
    {
        EnterAlone(new Outing(5));
        var leader = Tame(Outing.Summon(Rootboar, Hero.Object.Position + Vector3.UnitZ * 3, CreatureQuality.Elite));
        Get<MapEnemiesModule>().Meet(leader);
        Wait(2);
        Assert.True(World.First<HPBarsManager>()!.BossHpBarView.IsShowed);
        var bar = ((Node)World.First<HPBarsManager>()!.BossHpBarView.Object).Corners;
        var place = World.Add(new SceneObject { Position = Hero.Object.Position });
        // Lifts an empty object in small steps until its projection reaches the middle height of
        // the bar. The view height is multiplied by the screen height because the bar's corners
        // are in screen pixels.
        while (Camera.Main!.ToView(place.Position).Y * Quendal.Engine.Screen.Size.Y < (bar.LowerLeft.Y + bar.UpperLeft.Y) / 2)
            place.Position += Vector3.UnitZ * 0.1f;
        Screen<InjuriesController>().ShowWord(place, "combat/too_early");
        // Looks after every step for half a second, since a word that starts clear of the bar
        // could still float into it.
        for (var end = Clock.Time + 0.5f; Clock.Time < end;)
        {
            Host.Step();
            var word = World.All<InjuryController>().Single(text => text.Object.ActiveInScene && text.Target == place);
            // The place and the way floated so far are in canvas units; Screen.Unit turns them
            // into the pixels of the corners. The text must stay 5 to 150 below the bar's lower
            // edge: clear of it, yet not far away.
            Assert.InRange((word._place.Offset.Y + word._floated().Y) * Quendal.Engine.Screen.Unit, bar.LowerLeft.Y - 150, bar.LowerLeft.Y - 5);
        }
    }

    [Fact]
    public void A_word_and_the_number_of_the_same_blow_never_lie_on_each_other()
    {
        EnterAlone(new Outing(5));
        var chest = Dummy(Hero.Object.Position + Vector3.UnitZ * 4).Module<InjuryModule>().Anchor;
        Screen<InjuriesController>().ShowWord(chest, "combat/unawares");
        Screen<InjuriesController>().Show(chest, 835, DamageType.Physical, InjuryType.Damage | InjuryType.Critical);
        for (var end = Clock.Time + 0.5f; Clock.Time < end;)
        {
            Host.Step();
            // Offset is where the text was placed and _floated() how far it has moved since, so
            // the sum is where it is at this step.
            var places = World.All<InjuryController>().FindAll(text => text.Target == chest && text.Object.ActiveInScene)
                .ConvertAll(text => text._place.Offset + text._floated());
            Assert.Equal(2, places.Count);
            // One gap is enough. Texts 30 apart in height may share a column, and texts on one
            // line must be more than 150 apart.
            Assert.True(MathF.Abs(places[0].Y - places[1].Y) > 25 || MathF.Abs(places[0].X - places[1].X) > 150, $"{places[0]} and {places[1]}");
        }
    }

    /// <summary>What makes his loss so great: two blows in one number, or that he stood still.</summary>
    [Theory]
    [InlineData(1, false, "Rootboar: blow")]
    [InlineData(2, false, "Rootboar: blow ×2")]
    [InlineData(1, true, "Rootboar: you stood still")]
    [InlineData(1, false, "Rootboar {trait}: blow", CreatureQuality.Elite)]
    [InlineData(1, true, "Rootboar {trait}: you stood still", CreatureQuality.Elite)]
    public void Beside_a_wound_stands_what_has_made_it_so_great(int times, bool stoodStill, string words, CreatureQuality quality = CreatureQuality.Common)
    {
        EnterAlone(new Outing(5));
        LetTheHeroEndureAll();
        var striker = Tame(Outing.Summon(Rootboar, Hero.Object.Position + Vector3.UnitZ * 4, quality));
        var weapon = striker.Module<MeleeWeaponCombatModule>();
        // A creature without an EliteDeed has no trait and leaves this empty. The expected words
        // hold {trait} because the name is known only after the summoning.
        var trait = striker.Controller.GetModule<EliteDeed>() is { } deed ? Localization.Get(deed.Name) : "";
        for (var i = 0; i < times; i++)
        {
            Hero.GetHit(new Hit(weapon, Hero.Object.Position, Vector3.UnitY, 300) { IsTimely = stoodStill }, out _);
            // So short a pause keeps two blows within one number, which is what the "×2" case
            // needs.
            Wait(0.1f);
        }

        Assert.Equal(words.Replace("{trait}", trait), World.First<StrikerView>()!._name.Text);
    }

    /// <summary>After that a red outline shows who it was.</summary>
    [Fact]
    public void Whoever_hurts_the_hero_is_named_until_it_has_been_read_twice_and_whoever_stood_still_is_told_so_each_time()
    {
        EnterAlone(new Outing(5));
        LetTheHeroEndureAll();
        var weapon = Dummy(Hero.Object.Position + Vector3.UnitZ * 4).Module<MeleeWeaponCombatModule>();
        List<bool> named = [];
        // Blows land about 1.7 seconds apart, so that one name is gone before the next is looked
        // for. The first two are named, the third is not, as the name has been read twice by then,
        // and the fourth is told because the hero stood still.
        for (var blow = 0; blow < 4; blow++)
        {
            Hero.GetHit(new Hit(weapon, Hero.Object.Position, Vector3.UnitY, 300) { IsTimely = blow == 3 }, out _);
            Wait(0.1f);
            named.Add(Shows(blow == 3 ? "Rootboar: you stood still" : "Rootboar: blow"));
            Wait(1.6f);
        }

        Assert.Equal([true, true, false, true], named);
    }

    [Fact]
    public void What_a_sign_tells_too_needs_no_word_after_a_few_times_and_praise_always_has_one()
    {
        EnterAlone(new Outing(5));
        var place = World.Add(new SceneObject { Position = Hero.Object.Position + Vector3.UnitX * 3 });
        List<bool> told = [];
        // Both texts are shown in turn, with time for one to vanish before the next.
        // "Interrupted!" is checked in all eight rounds, while "Hold longer" is merely noted down.
        for (var times = 0; times < 8; times++)
        {
            Screen<InjuriesController>().ShowWord(place, "combat/too_early");
            Wait(0.1f);
            told.Add(Shows("Hold longer"));
            Wait(1.2f);
            // The amount is 0: the type alone makes this a word and not a number.
            Screen<InjuriesController>().Show(place, 0, DamageType.Physical, InjuryType.Interrupted);
            Wait(0.1f);
            Assert.True(Shows("Interrupted!"));
            Wait(1.2f);
        }

        // Compares the first round with the last and leaves open after how many times the word
        // falls silent, so that count can change, up to seven, without breaking the test.
        Assert.Equal((true, false), (told[0], told[^1]));
    }

    [Fact]
    public void No_excuse_is_read_while_the_hero_s_shots_fly()
    {
        EnterAlone(new Outing(5));
        LetTheHeroEndureAll();
        var chest = Hero.Module<InjuryModule>().Anchor;
        Screen<InjuriesController>().ShowWord(chest, "combat/no_clear_shot");
        Host.Step();
        Assert.True(Shows("No clear shot"));
        Hero.Module<PlayerRangedWeaponCombatModule>().Attack(Dummy(Hero.Object.Position + Vector3.UnitZ * 5));
        // Attack does not put a shot in the air at once. Without this wait the second word would
        // be asked for before anything flies, and would rightly be shown.
        Host.Until(() => World.All<BaseProjectile>().Exists(shot => shot.Owner == Hero && !shot.IsDestroyed), limit: 3);
        Host.Step(2);
        Screen<InjuriesController>().ShowWord(chest, "combat/no_clear_shot");
        Host.Step();
        Assert.False(Shows("No clear shot"));
    }

    /// <summary>
    /// One creature stands left of the hero and one right, so that a push to either side would be
    /// noticed.
    /// </summary>
    [Theory]
    [InlineData(-4)]
    [InlineData(4)]
    public void What_a_creature_loses_stands_above_it(float x)
    {
        EnterAlone(new Outing(5));
        // The wished spot may not be ground one can stand on; the nearest such place within 3 is
        // taken, and the test fails here if there is none.
        Assert.True(Ground.Nearest(Hero.Object.Position + new Vector3(x, 0, 4), 3, out var place));
        var chest = Dummy(place).Module<InjuryModule>().Anchor;
        Screen<InjuriesController>().Show(chest, 835, DamageType.Physical, InjuryType.Damage);
        Host.Step(2);
        var number = World.All<InjuryController>().Single(text => text.Target == chest && text.Object.ActiveInScene);
        // Built from the root of the number itself, so that world positions are turned into the
        // same canvas units in which the number is placed.
        var canvas = new WorldFollower(WorldFollower.RootOf(number));
        var away = number._place.Offset + number._floated() - canvas.ToCanvas(chest.Position);
        // Nearly no shift sideways, and 60 to 120 canvas units above the projected chest: over the
        // creature, but not far from it.
        Assert.InRange(away.X, -5, 5);
        Assert.InRange(away.Y, 60, 120);
    }

    /// <summary>A creature falls, and he runs to where its number still stands.</summary>
    [Fact]
    public void No_number_of_a_creature_lies_on_the_hero_wherever_he_runs_meanwhile()
    {
        EnterAlone(new Outing(5));
        LevelFloor();
        var chest = Dummy(Hero.Object.Position + Vector3.UnitZ * 5).Module<InjuryModule>().Anchor;
        var place = chest.Position with { Y = 0 };
        Screen<InjuriesController>().Show(chest, 2364, DamageType.Physical, InjuryType.Damage | InjuryType.Critical);
        Host.Step();
        // With time stopped the number neither rises nor runs out, so one number serves for all
        // the places the hero is put.
        Clock.Scale = 0;
        var number = World.All<InjuryController>().Single(text => text.Target == chest && text.Object.ActiveInScene);
        var canvas = new WorldFollower(WorldFollower.RootOf(number));
        // Nine values of x and nine of z make 81 places around the creature's spot. Halves are
        // exact in floating point, so the upper ends 2 and 3 are reached.
        for (var x = -2f; x <= 2; x += 0.5f)
            for (var z = -1f; z <= 3; z += 0.5f)
            {
                Hero.Object.Position = place + new Vector3(x, 0, z);
                Host.Step(2);
                var body = canvas.ToCanvas(Hero.Object.Position + Vector3.UnitY);
                var (text, apart) = (number.Lines, Vector2.Abs(number.Lines.Middle - body));
                // Passes if the number is fully veiled, or if it is clear of the hero along one
                // axis: its half width plus 20, or its half height plus 40. His middle is taken
                // one unit above his feet.
                Assert.True(number._veil.Opacity == 0 || apart.X > text.Half.X + 20 || apart.Y > text.Half.Y + 40, $"It lies on him at {x}, {z}");
            }
    }

    [Fact]
    public void Burning_is_named_as_it_begins_to_hurt_and_not_again_while_it_lasts()
    {
        EnterAlone(new Outing(5));
        LetTheHeroEndureAll();
        var name = World.First<StrikerView>()!;
        // The second round proves that the silence belongs to one burning: a new one is named
        // again.
        for (var times = 0; times < 2; times++)
        {
            Hero.Module<FireDOTModule>().Add("Test", 20, 20, duration: 4);
            Host.Until(() => name._place.Active, limit: 1.2f);
            Assert.Equal(Quendal.Core.Localization.Get("combat/burning"), name._name.Text);
            Host.Until(() => !name._place.Active, limit: 2);
            // Five seconds outlast the burning's four, so the name must stay away to its end, and
            // the next round begins with no fire left.
            for (var end = Clock.Time + 5; Clock.Time < end; Host.Step())
                Assert.False(name._place.Active);
        }
    }

    [Fact]
    public void In_a_crowd_every_number_ends_nearer_to_its_owner_than_to_a_neighbour()
    {
        Begin(new Outing(5));
        Living.ForEach(Kill);
        // Two rows of three, one unit apart: i % 3 - 1 gives x from -1 to 1 and the whole-number i
        // / 3 gives the row, so number 4 stands at x 0, z 4.
        var crowd = Enumerable.Range(0, 6).Select(i => Outing.Summon(DustPage, Hero.Object.Position + new Vector3(i % 3 - 1, 0, 3 + i / 3))).ToList();
        Host.Step();
        Clock.Scale = 0;
        var chests = crowd.ConvertAll(creature => creature.Module<InjuryModule>()._injuryTransform!);
        // The list is joined to itself so that each creature is healed twice. Heals stay separate
        // here, hence the 12 numbers below.
        foreach (var chest in chests.Concat(chests))
            Screen<InjuriesController>().ShowHeal(chest, 30);

        var view = World.First<InjuriesView>()!;
        var canvas = new WorldFollower(WorldFollower.RootOf(view));
        var numbers = World.All<InjuryController>().FindAll(number => chests.Contains(number.Target!));
        Assert.Equal(12, numbers.Count);
        Assert.All(numbers, number =>
        {
            // The clock stands still, so the end of the way is reckoned: the place, the number's
            // own shift, and the full rise of the view.
            var end = number._place.Offset + new Vector2(number.Offset.Value.X, number.Offset.Value.Y + view._rise);
            Assert.Same(number.Target, chests.MinBy(chest => Vector2.Distance(canvas.ToCanvas(chest.Position), end)));
        });
    }

    /// <summary>
    /// The same number is a scratch to one and the end of another. What the hero does by himself stays small all the same: many such numbers stand round him.
    /// </summary>
    [Fact]
    public void A_number_is_as_large_as_the_share_of_the_health_that_it_takes_and_largest_for_a_charged_shot()
    {
        EnterAlone(new Outing(5));
        // The shares are 2%, about 14%, about 43% and 100% of the health, and then 100% again by a
        // charged shot.
        var sizes = new[] { Size(100, 5000), Size(100, 700), Size(300, 700), Size(700, 700), Size(700, 700, InjuryType.ChargedShot) };
        // Equal to its own sorted copy means that no size is smaller than the one before it; equal
        // neighbours would pass.
        Assert.Equal(sizes.Order(), sizes);
        Assert.True(sizes[0] < 0.8f && sizes[^2] < 0.9f && sizes[^1] > 2 * sizes[0], string.Join(", ", sizes));

        float Size(int blow, float health, InjuryType type = InjuryType.Damage)
        {
            // A new creature for each size, so that a number has its target to itself and is not
            // added to an earlier one. They stand behind the hero, away from the fight.
            var creature = Dummy(Hero.Object.Position - Vector3.UnitZ * 9);
            creature.Module<AttributesModule>().Hits.MaxValue = health;
            var chest = creature.Module<InjuryModule>().Anchor;
            Screen<InjuriesController>().Show(chest, blow, DamageType.Physical, type);
            return World.All<InjuryController>().Single(number => number.Target == chest && number.Object.ActiveInScene).Size.Value;
        }
    }

    [Fact]
    public void Where_a_crowd_leaves_no_room_no_number_lies_on_another_and_the_critical_one_stays()
    {
        Begin(new Outing(5));
        Living.ForEach(Kill);
        // Three rows of three; crowd[4] is the one in the middle, at x 0, z 4, with neighbours on
        // all sides.
        var crowd = Enumerable.Range(0, 9).Select(i => Outing.Summon(DustPage, Hero.Object.Position + new Vector3(i % 3 - 1, 0, 3 + i / 3))).ToList();
        Host.Step();
        foreach (var creature in crowd)
            Screen<InjuriesController>().Show(
                creature.Module<InjuryModule>().Anchor, 2101, DamageType.Physical, creature == crowd[4] ? InjuryType.Critical : InjuryType.Shield);
        Wait(0.2f);

        // Numbers that found no room are not active and drop out here, so the count is left open
        // and just the critical one is demanded.
        var numbers = World.All<InjuryController>().FindAll(number => number.Amount < 0 && number.Object.ActiveInScene);
        Assert.Contains(numbers, number => number is { Value.Value: "-2101", Icon.Value: null });
        var places = numbers.ConvertAll(number => number._place.Offset + number._floated());
        // A place is at distance 0 from itself, so exactly one match within 25 means that no other
        // number is that near.
        Assert.All(places, place => Assert.Single(places, other => Vector2.Distance(place, other) < 25));
    }

    /// <summary>His wound on one side of him, what he does on the other, and the name of the striker under the wound.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    [InlineData(180)]
    [InlineData(270)]
    public void What_happens_to_somebody_right_beside_the_hero_is_told_neither_over_him_nor_over_his_wound(float yaw)
    {
        EnterAlone(new Outing(5));
        LevelFloor();
        LetTheHeroEndureAll();
        Hero.At(0, 6);
        Wait(1);
        // At 0.7 from the hero the two bodies nearly share one place on the screen, and the four
        // turns put the creature on each side of him.
        var creature = Dummy(Hero.Object.Position + Vector3.Transform(Vector3.UnitZ * 0.7f, Turn.ByYaw(yaw)));
        Hero.GetHit(new Hit(creature.Module<MeleeWeaponCombatModule>(), Hero.Object.Position, Vector3.UnitY, 3e5f, DamageType.Physical), out _);
        Host.Step(2);
        // The striker's name takes up room under the wound, so it has to be up before the second
        // number looks for its place.
        Assert.True(World.First<StrikerView>()!._place.Active);
        Screen<InjuriesController>().Show(creature.Module<InjuryModule>().Anchor, 1234, DamageType.Physical, InjuryType.Damage | InjuryType.Critical);
        Wait(0.2f);
        Clock.Scale = 0;
        Host.Step();
        var canvas = new WorldFollower(WorldFollower.RootOf(World.First<InjuriesView>()!));
        var numbers = World.All<InjuryController>().FindAll(number => number.Object.ActiveInScene && number.Amount < 0);
        Assert.Equal(2, numbers.Count);
        var (hero, wound, blow) = (canvas.ToCanvas(Hero.Object.Position), PlaceOf(numbers[0]), PlaceOf(numbers[1]));
        // The product is below zero just when the two lie on opposite sides of him: -100 and 120
        // pass, 100 and 120 do not.
        Assert.True((wound.X - hero.X) * (blow.X - hero.X) < 0, $"{wound} and {blow} beside {hero}");
        // Beside him by more than 80, or lower than the point where he stands.
        Assert.All([wound, blow], place => Assert.True(MathF.Abs(place.X - hero.X) > 80 || place.Y < hero.Y, $"{place} on {hero}"));
        // Keeps the rule from being met by simply hiding a number.
        Assert.All(numbers, number => Assert.Equal(1, number._veil.Opacity));

        static Vector2 PlaceOf(InjuryController number) => number._place.Offset + number._floated();
    }

    [Fact]
    public void Names_of_things_at_the_hero_s_feet_lie_neither_on_him_nor_on_each_other()
    {
        EnterAlone(new Outing(5));
        var places = new[] { new Vector3(0, 0, 0.2f), new(0.3f, 0, 0), new(-0.3f, 0, 0.4f), new(0.1f, 0, 1), new(1, 0, -0.2f) };
        // Each stack has another amount, from 2 to 6, and its own object to hang on, all within
        // about one unit of the hero.
        for (var i = 0; i < places.Length; i++)
            Screen<ItemTitlesController>().Show(World.Add(new SceneObject { Position = Hero.Object.Position + places[i] }), new ProductStack(2 + i, 77));
        Wait(0.2f);
        var canvas = new WorldFollower(WorldFollower.RootOf(World.First<ItemTitlesView>()!));
        var (feet, head) = (canvas.ToCanvas(Hero.Object.Position), canvas.ToCanvas(Hero.Object.Position + 2 * Vector3.UnitY));
        var names = World.All<ItemTitleController>().FindAll(name => name.Object.ActiveInScene).ConvertAll(name => name._place.Corners);
        Assert.Equal(places.Length, names.Count);
        // A box from his feet to two units above them, 30 canvas units wide to either side.
        // Screen.Unit brings it to the pixels of the names' corners.
        var body = (Low: (feet - Vector2.UnitX * 30) * Quendal.Engine.Screen.Unit, High: (head + Vector2.UnitX * 30) * Quendal.Engine.Screen.Unit);
        for (var i = 0; i < names.Count; i++)
        {
            Assert.False(Touch(body, (names[i].LowerLeft, names[i].UpperRight)), $"{names[i]} lies on the hero");
            for (var j = 0; j < i; j++)
                Assert.False(Touch((names[j].LowerLeft, names[j].UpperRight), (names[i].LowerLeft, names[i].UpperRight)), $"{names[i]} and {names[j]}");
        }

        // Two boxes overlap when they do so on both axes; boxes that merely share an edge do not
        // count.
        static bool Touch((Vector2 Low, Vector2 High) one, (Vector2 Low, Vector2 High) other) =>
            one.Low.X < other.High.X && other.Low.X < one.High.X && one.Low.Y < other.High.Y && other.Low.Y < one.High.Y;
    }

    [Fact]
    public void One_number_at_a_time_tells_what_the_hero_has_lost()
    {
        EnterAlone(new Outing(5));
        var own = Hero.Module<InjuryModule>().Anchor;
        // 30, 31 and 32 come within about 0.2 seconds and make 93, though fire is among them.
        // After another 0.25 seconds the 7 starts anew, and the old number must be gone, since all
        // active numbers on the hero are compared.
        Hurt(30, DamageType.Physical);
        Hurt(31, DamageType.Fire);
        Wait(0.2f);
        Hurt(32, DamageType.Physical);
        Assert.Equal(["-93"], Numbers());
        Wait(0.25f);
        Hurt(7, DamageType.Poison);
        Assert.Equal(["-7"], Numbers());

        void Hurt(float blow, DamageType type)
        {
            Screen<InjuriesController>().Show(own, blow, type, InjuryType.Damage);
            Host.Step();
        }

        IEnumerable<string> Numbers() =>
            World.All<InjuryController>().Where(number => number.Target == own && number.Object.ActiveInScene).Select(number => number.Value.Value);
    }

    /// <summary>Whoever only read what his health has lost would take a heavy blow for a scratch.</summary>
    [Theory]
    [InlineData(434, 223, true)]
    [InlineData(60, 223, false)]
    public void The_hero_s_number_tells_the_whole_blow_with_a_shield_where_shields_took_most(float armour, float rest, bool hasShield)
    {
        EnterAlone(new Outing(5));
        LetTheHeroEndureAll();
        var (own, health, plates) = (Hero.Module<InjuryModule>().Anchor, Hero.Module<AttributesModule>().Hits, Hero.Module<ArmorModule>().Hits);
        // Without the holy shield the blow is shared by armour and health alone, which the sums
        // below rely on.
        Hero.Module<HolyShieldModule>().Hits.Value = 0;
        // The chain runs from right to left, so the maximum is raised before the value. The armour
        // takes 434 of 657 in the first case, well over half, and 60 of 283 in the second, so only
        // the first shows a shield.
        plates.Value = plates.MaxValue = armour;
        var before = health.Value + armour;
        Hero.GetHit(new Hit(null, Hero.Object.Position, Vector3.UnitY, armour + rest), out _);
        // The loss is measured on health and armour together and not taken from the hit. It must
        // exceed the armour, or nothing would have reached his health and the case would prove
        // nothing.
        var lost = before - health.Value - plates.Value;
        Assert.True(lost > armour);
        Host.Step();
        var number = World.All<InjuryController>().Single(number => number.Target == own && number.Object.ActiveInScene);
        Assert.Equal(-lost, number.Amount, 0.5f);
        Assert.Equal(hasShield, number.Icon.Value is not null);
    }

    [Fact]
    public void What_a_shield_takes_in_the_hero_s_place_does_not_look_like_a_wound()
    {
        EnterAlone(new Outing(5));
        var (numbers, own) = (Screen<InjuriesController>(), Hero.Module<InjuryModule>().Anchor);
        var warded = Look(51, InjuryType.HolyShield);
        // Comes at once after the 51, so both make one number of 81. As soon as some of it is a
        // real wound, it must no longer look like the warded one.
        var wound = Look(30, InjuryType.None);
        Assert.Equal(("-51", "-81"), (warded.Text, wound.Text));
        Assert.NotEqual(warded.Edge, wound.Edge);
        Assert.NotEqual(warded.Color, wound.Color);

        (string Text, Color Edge, Color Color) Look(float taken, InjuryType layer)
        {
            numbers.Show(own, taken, DamageType.Physical, InjuryType.Damage | layer);
            Host.Step();
            var label = World.All<InjuryController>().Single(number => number.Target == own && number.Object.ActiveInScene).Object.GetBelow<Label>().First();
            // Read out right away, because the next blow changes what stands over the hero.
            return (label.Text, label.Font.OutlineColor, label.Color);
        }
    }

    [Fact]
    public void Healing_tells_what_has_really_come()
    {
        EnterAlone(new Outing(5));
        var health = Hero.Module<AttributesModule>().Hits;
        // Eight short of the maximum, so of the 61 healed only 8 can count.
        health.Value = health.MaxValue - 8;
        Hero.Module<HealModule>().Heal(61);
        Host.Step();
        Assert.True(Shows("+8"));
    }

    /// <summary>What comes within a moment adds up, and later only what is slight beside it; a shield tells that little came through.</summary>
    [Theory]
    [InlineData("-300", false, 100, 200)]
    [InlineData("-500", false, 100, 0, 500)]
    [InlineData("-540", false, 500, 0, 40)]
    [InlineData("-100", true, -100)]
    [InlineData("-400", false, -100, 300)]
    [InlineData("-400", true, 100, -300)]
    public void One_number_tells_what_a_creature_has_lost(string text, bool isWarded, params int[] blows)
    {
        EnterAlone(new Outing(5));
        var chest = Dummy(Hero.Object.Position - Vector3.UnitZ * 9).Controller.GetModule<InjuryModule>()!.Anchor;
        // The cases are written as bare numbers: a negative one is a blow taken by a shield, and 0
        // is a pause of 0.45 seconds followed by a blow of nothing. After the pause 500 replaces
        // 100, but a slight 40 is still added to 500.
        foreach (var blow in blows)
        {
            if (blow == 0)
                Wait(0.45f);
            // Multiples of 200 come as fire, so 100 and 200 differ in kind and still make one
            // number of 300.
            Screen<InjuriesController>().Show(
                chest, Math.Abs(blow), blow % 200 == 0 ? DamageType.Fire : DamageType.Physical, InjuryType.Damage | (blow < 0 ? InjuryType.Shield : 0));
            Host.Step();
        }

        var number = World.All<InjuryController>().Single(number => number.Target == chest && number.Object.ActiveInScene);
        // The icon stands where shields took the greater part: 300 of 400 has it, 100 of 400 does
        // not.
        Assert.Equal((text, isWarded), (number.Value.Value, number.Icon.Value is not null));
    }

    [Fact]
    public void No_name_of_a_found_thing_lies_over_the_end_of_a_leader()
    {
        EnterAlone(new Outing(5));
        var (leader, names) = (Dummy(Hero.Object.Position + Vector3.UnitZ * 3), World.First<ItemTitlesView>()!);
        leader.IgnoreSpawnCount = false;
        Get<MapEnemiesModule>().Meet(leader);
        Kill(leader);
        Screen<ItemTitlesController>().Show(World.Add(new SceneObject { Position = leader.Object.Position }), new ProductStack(2, 77));
        Wait(1.5f);
        // The title was asked for right after the death, but the view of all titles is still faded
        // out. A second later it is back, and the name with it.
        Assert.Equal(0, names._fade.Opacity);
        Wait(1);
        Assert.True(Shows("x77") && names._fade.Opacity == 1);
    }

    [Fact]
    public void A_number_draws_back_from_somebody_who_walks_up_to_it()
    {
        Begin(new Outing(5));
        Living.ForEach(Kill);
        var (owner, other) = (Outing.Summon(DustPage, new Vector3(0, 0, 10)), Outing.Summon(DustPage, new Vector3(5, 0, 10)));
        Host.Step();
        var (own, others) = (owner.Module<InjuryModule>().Anchor, other.Module<InjuryModule>().Anchor);
        Screen<InjuriesController>().ShowHeal(own, 30);
        Wait(0.3f);
        Clock.Scale = 0;
        var number = World.All<InjuryController>().First(entry => entry.Target == own);
        var canvas = new WorldFollower(WorldFollower.RootOf(number));
        // Twelve spots on a circle of one unit around the owner. The clock is stopped, so the
        // number can only answer to where the other stands, not to time.
        for (var yaw = 0; yaw < 360; yaw += 30)
        {
            other.Object.Position = owner.Object.Position + Vector3.Transform(Vector3.UnitZ, Turn.ByYaw(yaw));
            Host.Step();
            var text = number._place.Offset + number._floated();
            Assert.True(Vector2.Distance(text, canvas.ToCanvas(own.Position)) < Vector2.Distance(text, canvas.ToCanvas(others.Position)), $"from {yaw}°");
        }
    }

    /// <summary>He has stepped out of its way, but may well step back: he has to see it come.</summary>
    [Fact]
    public void No_number_of_what_the_hero_deals_lies_over_somebody_who_rushes_past_him()
    {
        Begin(new Outing(5));
        LevelFloor();
        Living.ForEach(Kill);
        LetTheHeroEndureAll();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        var picker = Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 5);
        // So much health that he cannot fall before he rushes, which may take up to 20 seconds.
        picker.Module<AttributesModule>().Hits.MaxValue = picker.Module<AttributesModule>().Hits.Value = 1e6f;
        Host.Until(() => picker.Module<ChargeModule>().IsRushing, limit: 20);
        Hero.Object.Position += Vector3.UnitX;
        Host.Step(2);
        Clock.Scale = 0;
        var place = World.Add(new SceneObject { Position = picker.Object.Position + Vector3.UnitY });
        Screen<InjuriesController>().Show(place, 300, DamageType.Physical, InjuryType.None);
        var number = World.All<InjuryController>().Single(number => number.Target == place);
        // Without its shift the number lies right on its anchor, one unit above the rushing
        // creature, and so surely in the way.
        number.Offset.Value = default;
        Host.Step();
        Assert.Equal(0, number._veil.Opacity);
        // CopySign takes just the sign of the second value: if the creature is 0.9 to the left of
        // the hero, the place moves 4 to the left.
        place.Position += Vector3.UnitX * MathF.CopySign(4, picker.Object.Position.X - Hero.Object.Position.X); // away from both
        Host.Step();
        Assert.Equal(1, number._veil.Opacity);
    }

    [Fact]
    public void A_number_in_front_of_a_shot_lets_it_shine_through()
    {
        Begin(new Outing(5));
        Living.ForEach(Kill);
        Outing.Summon(Mirror, Hero.Object.Position + new Vector3(0, 0, 5));
        BaseProjectile? shot = null;
        // Waits for an enemy's shot whose collider is on, and keeps it in shot for the lines
        // below.
        Host.Until(() => (shot = World.All<BaseProjectile>().Find(flying => flying is { Owner: EnemyCharacter, _collider.Enabled: true })) is not null);
        Clock.Scale = 0;
        var place = World.Add(new SceneObject { Position = shot!.Object.Position });
        Screen<InjuriesController>().ShowHeal(place, 30);
        World.All<InjuryController>().Single(number => number.Target == place).Offset.Value = default;
        // Dimmed but not gone: the shot is seen through the number, which can still be read. Three
        // units to the side it is full again.
        Assert.InRange(Opacity(), 0.1f, 0.4f);
        place.Position += new Vector3(3, 0, 0);
        Assert.Equal(1, Opacity());

        float Opacity()
        {
            Host.Step();
            // Takes the opacity from what is collected for drawing, not from a field of the
            // number, so whatever dims the label on the way is counted. The step before it lets
            // the number answer to its new place.
            return CanvasView.Collect().ToArray().Single(drawn => drawn.Graphic is Label { Text: "+30" }).Opacity;
        }
    }
}
