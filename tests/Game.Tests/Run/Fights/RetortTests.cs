/*
 * Sets one creature against the hero in a running game and checks how his abilities answer a
 * wind-up. Face builds the scene: a lone outing, the creature 1.6 in front of him, and each
 * ability still on cooldown. A test then makes slots ready through ElapsedTimeFromLastCast, lets
 * the creature attack, waits a moment for RetortModule to take notice and presses a key. Results
 * are read from cooldowns, events and what the screen shows. Face has to come first, since Slots
 * and the modules belong to the hero of the outing it begins.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>An ability that the player keeps for the moment in which somebody winds up is worth more.</summary>
public sealed class RetortTests : QuietRoom
{
    /// <summary>
    /// Asked of the current hero at each use, so nothing is kept from an earlier outing. Key.E
    /// casts slot 0 and Key.Q slot 1.
    /// </summary>
    private static List<AbilitySlot> Slots => Hero.Module<PlayerAbilitiesModule>().Slots;

    [Theory]
    [InlineData(1, Key.E)]
    [InlineData(1, Key.Q)]
    [InlineData(2, Key.E)]
    [InlineData(2, Key.Q)]
    [InlineData(3, Key.E)]
    [InlineData(3, Key.Q)]
    public void Pressed_into_a_wind_up_it_breaks_the_blow_off_harms_more_and_is_back_in_half_its_time(int hero, Key key)
    {
        // The parts of a tuple are evaluated from left to right, so Face has begun the outing
        // before Blows is called.
        var (creature, blows, interrupted, hardest) = (Face(hero), Blows(), 0, 0f);
        creature.Module<DazeModule>().OnInterrupted += () => interrupted++;
        // Keeps the strongest single hit and not the sum, so an ability that hits several times is
        // compared by its best one.
        creature.Module<HitableModule>().OnAnyHit += hit => hardest = Math.Max(hardest, hit.damage);
        var slot = Slots[key == Key.E ? 0 : 1];
        // The plain press gives the measure for the timely one: its harm and its full cooldown.
        var (harm, rest) = Press(windsUp: false);
        Assert.Equal(0, interrupted);
        Assert.Equal(slot.Ability.Cooldown, rest, 0.2f);
        var timely = Press(windsUp: true);
        Assert.Equal((1, 0), (interrupted, blows.Count));
        // With a plain hit of 10, the timely one has to do more than 19.
        Assert.True(timely.Harm > 1.9f * harm, $"{timely.Harm} after {harm}");
        // A cooldown of 8 seconds has to read between 3.8 and 4.2 here.
        Assert.Equal(rest / 2, timely.Rests, 0.2f);

        (float Harm, float Rests) Press(bool windsUp)
        {
            // Both presses start from the same distance, whatever the first one did to the
            // creature's place; else their harm could not be compared.
            creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 1.6f;
            // Only the tested slot is ready. The others start their cooldown at 0, so that no
            // second ability adds a hit to the measure.
            Slots.ForEach(one => one.ElapsedTimeFromLastCast = one == slot ? one.Ability.Cooldown : 0);
            if (windsUp)
                creature.Module<MeleeWeaponCombatModule>().Attack(Hero);
            Wait(0.2f);
            Assert.Equal(windsUp ? creature : null, Hero.Module<RetortModule>().Invited);
            // Cleared just before the key, so that only hits from the press onwards count.
            hardest = 0;
            Host.Press(key);
            // A cooldown above 0 is the sign that the cast has begun. It is read at once, because
            // the 1.5 seconds of waiting below would be missing from it.
            Host.Until(() => slot.GetCooldownTime() > 0, limit: 0.5f);
            var rests = slot.GetCooldownTime();
            Wait(1.5f);
            return (hardest, rests);
        }
    }

    /// <summary>Whoever charges is run at, and has an answer that costs him nothing of his charge.</summary>
    [Fact]
    public void It_goes_off_while_a_shot_is_charged()
    {
        var creature = Face(hero: 1);
        // Space stays down for the rest of the test, so the charge goes on while E is pressed.
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value > 0.5f, limit: 3);
        creature.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Wait(0.2f);
        // Taken right before the press. An answer that used up or restarted the charge would leave
        // less than this; a full charge may stay equal.
        var charge = Hero.Module<ChargeAttackModule>().Progress.Value;
        Host.Press(Key.E);
        Wait(0.1f);
        Assert.True(Slots[0].GetCooldownTime() > 0);
        Assert.True(Hero.Module<ChargeAttackModule>().Progress.Value >= charge);
    }

    /// <summary>
    /// The number is how many of two wind-ups may be broken. With i &lt; times, an elite gives true
    /// and then false, a boss false both times.
    /// </summary>
    [Theory]
    [InlineData(CreatureQuality.Elite, 1)]
    [InlineData(CreatureQuality.Boss, 0)]
    public void An_elite_is_stopped_once_in_a_while_and_a_boss_never_and_nobody_is_told_otherwise(CreatureQuality quality, int times)
    {
        var (creature, interrupted) = (Face(hero: 2, quality), 0);
        creature.Module<DazeModule>().OnInterrupted += () => interrupted++;
        for (var i = 0; i < 2; i++)
        {
            creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 1.6f;
            // Made ready in both rounds, so that a refusal by Suits cannot come from a cooldown.
            Slots.ForEach(static slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown);
            creature.Module<MeleeWeaponCombatModule>().Attack(Hero);
            Wait(0.2f);
            // Asked before the key is pressed, as a cast puts the slot on cooldown and would
            // change the question.
            Assert.Equal(i < times, Hero.Module<RetortModule>().Suits(Slots[0]));
            Host.Press(Key.E);
            Wait(1.5f);
        }

        Assert.Equal(times, interrupted);
    }

    [Fact]
    public void What_the_player_leaves_ready_goes_off_by_itself_only_after_some_seconds()
    {
        Face(hero: 1);
        // Face leaves the slots unready, so without this line a silent ability would prove
        // nothing.
        Slots.ForEach(static slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown);
        Step();
        // The slots were ready, so a cooldown of 0 means that none has been cast.
        Assert.All(Slots, static slot => Assert.Equal(0, slot.GetCooldownTime()));
        Wait(PlayerAbilitiesModule.FirstSay);
        Step();
        Assert.Contains(Slots, static slot => slot.GetCooldownTime() > 0);

        // The same movement before and after the wait, so that only the time passed tells the two
        // apart.
        void Step()
        {
            Hold(Key.D, 0.2f);
            Wait(0.5f);
        }
    }

    [Fact]
    public void The_word_over_a_ring_goes_once_he_has_answered_and_the_key_after_ten_times()
    {
        var creature = Face(hero: 1);
        var hints = Get<HintService>();
        // Forgets an earlier answer, else the word might not be shown even the first time.
        hints.VisitedHints.RemoveAll(static hint => (HintType)hint is HintType.RetortsUsed);
        Slots.ForEach(static slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown);
        // A wind-up of 2 seconds is still going on when the screen is looked at after 0.3.
        creature.Module<MeleeWeaponCombatModule>().ChannellingTime = 2;
        creature.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Wait(0.3f);
        Assert.True(Shows("Now!"));
        Host.Press(Key.E);
        Wait(3);
        Assert.True(hints.HasSeen(HintType.RetortsUsed));
        // The answer has used slot 0; without a ready ability there would be no key to show.
        Slots.ForEach(static slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown);
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 1.6f;
        creature.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Wait(0.3f);
        Assert.Equal((creature, false, true), (Hero.Module<RetortModule>().Invited, Shows("Now!"), ShowsKey()));
        // Nine lessons, from 1 to 9, which together with the answer above make ten.
        for (var times = 1; times < 10; times++)
            GuaranteedRandom.Teach(OpeningView.ByAbility);
        Host.Step();
        // The creature is still invited, so the key is gone because it has been learnt and not
        // because the wind-up has ended.
        Assert.Equal((creature, false), (Hero.Module<RetortModule>().Invited, ShowsKey()));

        static bool ShowsKey() => World.First<OpeningView>()!._signs.Any(static sign => sign.Card.Active);
    }

    /// <summary>The word was read as "N", an arrow and "w!".</summary>
    [Fact]
    public void The_arrow_of_a_sentence_makes_room_for_the_word_over_a_ring()
    {
        var creature = Face(hero: 1);
        Get<HintService>().VisitedHints.RemoveAll(static hint => (HintType)hint is HintType.RetortsUsed);
        Slots.ForEach(static slot => slot.ElapsedTimeFromLastCast = slot.Ability.Cooldown);
        // Held for 9 seconds, so the sentence cannot run out by itself before the last check.
        Screen<CaptionController>().Tell("combat/role_mender", CaptionWeight.Boss, creature, holds: 9);
        var arrow = World.First<CaptionView>()!._arrow;
        // The arrow has to be seen first, else its absence below would say nothing.
        Host.Until(() => arrow.Active, limit: 2);
        creature.Module<MeleeWeaponCombatModule>().ChannellingTime = 2;
        creature.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Wait(0.3f);
        // Only the arrow gives way; the sentence it belongs to is still the current one.
        Assert.Equal((true, false, "combat/role_mender"), (Shows("Now!"), arrow.Active, Screen<CaptionController>().Now?.Key));
    }

    /// <summary>Neither of the two ever falls, and it strikes only when it is told to.</summary>
    private EnemyCharacter Face(int hero, CreatureQuality quality = CreatureQuality.Common)
    {
        BeginAlone(new Outing(2, Hero: hero) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        // A chance below zero keeps random critical hits out of the harm that is compared.
        Hero.Controller.GetBow()!.BaseCriticalHitProbability = -1;
        // Nothing is ready until a test says so, and no ability goes off by itself in the
        // meantime.
        Slots.ForEach(static slot => slot.ElapsedTimeFromLastCast = 0);
        var seed = quality == CreatureQuality.Elite ? SeedOf<BurningSteps>(Grit) : 0; // others defend themselves
        var creature = Tame(Outing.Summon(Grit, Hero.Object.Position + Vector3.UnitZ * 1.6f, quality, seed));
        creature.Strike(1); // nobody is surprised later
        // Lets the effects of that strike pass before the caller subscribes to events and starts
        // counting.
        Wait(1);
        return creature;
    }
}
