/*
 * Checks when a tap of the blade is struck back, how that is shown beforehand and how much a tap
 * achieves. Face puts one tamed creature 1.6 units before a hero who acts only on a key press,
 * with its armour at zero so that each tap shows in its health. The property Thorn finds the white
 * sign that warns of a rebuff; tests read it before the tap and compare health, place or texts
 * after it. Creatures are put back to the same distance whenever time or a blow may have moved
 * them.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>The blade wins a moment: it is no answer to everything.</summary>
public sealed class RebuffTests : HeroOuting
{
    /// <param name="state">Of the creature when the tap comes.</param>
    [Theory]
    [InlineData(Thornbell, GameDifficulty.Medium, "", true)]
    [InlineData(PowderKeg, GameDifficulty.Hard, "", true)]
    [InlineData(Bonewhelp, GameDifficulty.Hard, "", true)]
    [InlineData(Halberd, GameDifficulty.Hard, "", true)]
    [InlineData(Snuffer, GameDifficulty.Hard, "", true)]
    [InlineData(Thornbell, GameDifficulty.Easy, "", false)]
    [InlineData(Thornbell, GameDifficulty.Medium, "winds up", false)]
    [InlineData(Thornbell, GameDifficulty.Medium, "dazed", false)]
    [InlineData(Footman, GameDifficulty.Medium, "", false)]
    public void A_careless_tap_at_thorns_or_plates_comes_back(int kind, GameDifficulty difficulty, string state, bool comesBack)
    {
        var creature = Face(kind, difficulty);
        Hero.Grant(BonusType.LivingFlame, 1);
        var (hero, health, place) = (Hero.Health(), creature.Health(), Hero.Object.Position);
        // Those given a state are armed at first and lose the sign through it: a dazed Thornbell
        // on Medium goes from armed to harmless, while the one on Easy never has a sign.
        var isArmed = comesBack || state != "";
        Assert.Equal(isArmed, HasThorn());
        if (state == "winds up")
            creature.Module<RangedWeaponCombatModule>().Attack(Hero);
        if (state == "dazed")
            creature.Module<DazeModule>().Stumble();
        // The sign needs a few steps to follow the new state.
        Host.Step(3);
        Assert.Equal(comesBack, HasThorn());
        Host.Press(Key.Space);
        // The creature is hurt in every case, even when the tap comes back, so its falling health
        // marks the moment of contact.
        Host.Until(() => creature.Health() < health, limit: 1);
        Wait(0.2f);
        Assert.Equal(comesBack, Hero.Health() < hero);
        // He faces +Z, so being thrown back lowers his z, by more than one unit.
        Assert.Equal(comesBack, place.Z - Hero.Object.Position.Z > 1);
        Assert.Equal(comesBack, World.First<StrikerView>()!._name.Text.EndsWith(": struck back"));
        Assert.Equal(comesBack, Shows("Strikes back: shoot!"));

        static bool HasThorn() => Thorn is not null;
    }

    /// <summary>One who turned all shots back fell within six seconds to somebody who stood before him and tapped.</summary>
    /// <param name="pause">Seconds from tap to tap.</param>
    [Theory]
    [InlineData(Footman, GameDifficulty.Medium, 0.5f, true)]
    [InlineData(Stumpwarden, GameDifficulty.Hard, 0.5f, true)]
    [InlineData(Footman, GameDifficulty.Medium, 2.8f, false)]
    [InlineData(Footman, GameDifficulty.Easy, 0.5f, false)]
    public void An_elite_sends_about_the_third_tap_in_a_row_back_and_no_single_one(int kind, GameDifficulty difficulty, float pause, bool comesBack)
    {
        var elite = Face(kind, difficulty, CreatureQuality.Elite);
        var (back, came) = (0, new List<int>());
        // Counts rebuffs as they happen; comparing the count before and after a tap tells which
        // tap was answered.
        elite.Module<RebuffModule>().OnRebuffed += () => back++;
        for (var tap = 1; tap <= 8; tap++)
        {
            // Blows may push it away, so it is put back within reach before each tap.
            elite.Object.Position = Hero.Object.Position + Vector3.UnitZ * 1.6f;
            var before = back;
            Host.Press(Key.Space);
            Wait(pause);
            if (back > before)
                came.Add(tap);
        }

        // Of eight taps exactly two come back, three or four apart, such as the 3rd and 6th or the
        // 4th and 8th. The count is checked first, so an empty list is never indexed.
        Assert.Equal(comesBack, came.Count == 2 && came[0] is 3 or 4 && came[1] - came[0] is 3 or 4);
        // The line above would also accept a wrong rhythm where no rebuff is expected; this one
        // demands that there is none at all.
        Assert.Equal(comesBack, came.Count > 0);
    }

    /// <summary>The sign that it may not be struck came with the blow.</summary>
    [Theory]
    [InlineData(0.2f, false)]
    [InlineData(0.6f, true)]
    public void Nobody_strikes_back_who_has_not_been_seen_to_do_so_for_half_a_second(float seconds, bool comesBack)
    {
        var creature = Face(Bonewhelp, GameDifficulty.Medium);
        var place = creature.Object.Position;
        // Seven units away the sign goes out, so its time starts from nothing when the creature
        // returns.
        creature.Object.Position += 7 * Vector3.UnitZ;
        Host.Step(2);
        Assert.Null(Thorn);
        creature.Object.Position = place;
        Host.Step(2);
        Assert.NotNull(Thorn);
        // The two cases lie on either side of the half second: after 0.2 the tap is free, after
        // 0.6 it comes back.
        Wait(seconds);
        var (hero, health) = (Hero.Health(), creature.Health());
        Host.Press(Key.Space);
        Host.Until(() => creature.Health() < health, limit: 1);
        Assert.Equal(comesBack, Hero.Health() < hero);
    }

    /// <summary>He flew into the thorns with it, and was hurt by them.</summary>
    [Fact]
    public void A_tap_that_meets_a_shot_strikes_at_no_thorns()
    {
        var creature = Face(Thornbell, GameDifficulty.Medium);
        var place = Hero.Object.Position;
        var thrower = Tame(Outing.Summon(Gloomwing, place - Vector3.UnitX * 5)).Module<RangedWeaponCombatModule>();
        Wait(2);
        // Brought back within reach after the wait, so that the tap could strike the thorns if it
        // were not for the shot.
        creature.Object.Position = place + Vector3.UnitZ * 1.6f;
        thrower.ShotTo(place);
        var shot = World.All<ZigZagProjectile>().Single(static one => !one.IsDestroyed);
        // The tap has to fall into the moment when the ring round the shot closes, or it would not
        // be a parry.
        Host.Until(() => shot.Object.Get<ClosingRing>()!._bead.Closing > 0, limit: 3);
        var (hero, health) = (Hero.Health(), creature.Health());
        Host.Press(Key.Space);
        Host.Until(() => Shows("Parried!"), limit: 0.6f);
        Wait(0.3f);
        // Neither has lost anything: the blade met only the shot, and the thorns did not answer.
        Assert.Equal((hero, health), (Hero.Health(), creature.Health()));
    }

    /// <summary>He tapped, since the name of whoever had struck him hid it.</summary>
    [Fact]
    public void The_sign_of_whoever_strikes_back_is_never_behind_the_name_of_the_last_striker()
    {
        var creature = Face(PowderKeg, GameDifficulty.Hard);
        var name = World.First<StrikerView>()!;
        var (seen, hidden) = (0, new List<float>());
        // Moves the creature away in steps of 0.05, so that the sign passes through about thirty
        // places on the screen.
        for (var far = 0f; far < 1.5f; far += 0.05f)
        {
            // The name fades after a while, so a new hit by the creature brings it back.
            if (!name._place.Active)
                Hero.GetHit(new Hit(creature.Module<MeleeWeaponCombatModule>(), Hero.Object.Position, Vector3.UnitY, 500), out _);
            creature.Object.Position = Hero.Object.Position + new Vector3(0.2f, 0, far);
            Host.Step(2);
            // Distances at which the sign or the name cannot be seen say nothing and are not
            // counted.
            if (Thorn is not { } thorn || !name._place.Active || name._fade.Opacity == 0)
                continue;
            seen++;
            var (place, low, high) = (Project(thorn.Position), name._place.Corners.LowerLeft, name._place.Corners.UpperRight);
            // The sign is hidden when its projected point lies inside the rectangle of the name.
            if (place.X > low.X && place.X < high.X && place.Y > low.Y && place.Y < high.Y)
                hidden.Add(far);
        }

        // The sign and the name must have been visible together often enough, or an empty list of
        // hidden places would mean nothing.
        Assert.InRange(seen, 10, 100);
        Assert.Empty(hidden);
    }

    /// <summary>The number of a shot that had hurt it stood beside the word, and it seemed as if the tap had, too.</summary>
    [Fact]
    public void Of_a_tap_that_comes_back_one_result_is_read()
    {
        var creature = Face(Halberd, GameDifficulty.Hard);
        creature.GetHit(new Hit(Hero.Module<PlayerRangedWeaponCombatModule>(), creature.Object.Position, Vector3.UnitY, 500), out _);
        Host.Step();
        // The number of the shot has to stand there first, so that the tap has something to
        // replace.
        Assert.StartsWith("-", Assert.Single(Texts()));
        var health = creature.Health();
        Host.Press(Key.Space);
        Host.Until(() => creature.Health() < health, limit: 1);
        Host.Step();
        Assert.Equal("Blocked", Assert.Single(Texts()));

        // Evaluated anew at each call, and limited to visible texts anchored to this creature.
        IEnumerable<string> Texts() => World.All<InjuryController>()
            .Where(text => text.Object.ActiveInScene && text.Target == creature.Module<InjuryModule>().Anchor).Select(static text => text.Value.Value);
    }

    /// <summary>Those that fall are no longer meant for him.</summary>
    private static SceneObject? Thorn =>
        World.All<WorldSprite>().Find(static sign => sign.Object is { Name: "Thorn", ActiveInScene: true } && sign.Color == Color.White)?.Object;

    [Theory]
    [InlineData(Footman, GameDifficulty.Easy, 1)]
    [InlineData(Footman, GameDifficulty.Medium, 2)]
    [InlineData(Footman, GameDifficulty.Hard, 3)]
    [InlineData(DustPage, GameDifficulty.Hard, 1)]
    public void However_hard_it_is_a_tap_fells_the_small_and_wounds_the_strong_from_Medium_on(int kind, GameDifficulty difficulty, int taps)
    {
        var creature = Face(kind, difficulty);
        // Equal hits for each kind make the taps comparable: two taps mean that one takes less
        // than 20 and both together at least that.
        var health = creature.Module<AttributesModule>().Hits;
        (health.MaxValue, health.Value) = (20, 20);
        var struck = 0;
        // Stops after five taps, so a creature that will not fall gives a wrong count instead of
        // an endless loop.
        for (; creature.IsAlive && struck < 5; struck++)
        {
            creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 1.6f;
            var before = health.Value;
            Host.Press(Key.Space);
            // A tap counts only once it has landed, and the pause after it lets the swing end
            // before the next.
            Host.Until(() => health.Value < before, limit: 1);
            Wait(0.8f);
        }

        Assert.Equal(taps, struck);
    }

    /// <summary>Beside him, and he does not shoot.</summary>
    private EnemyCharacter Face(int kind, GameDifficulty difficulty, CreatureQuality quality = CreatureQuality.Common)
    {
        EnterAlone(new Outing(5, difficulty) { Piece = "Ground 0" });
        LeaveNothingToChance();
        LetTheHeroEndureAll();
        Hero.Module<RootsModule>()._long = float.MaxValue; // nobody tells him to move
        // Without his behaviour tree he neither shoots nor strikes unless a test presses a key.
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var creature = Tame(Outing.Summon(kind, Hero.Object.Position + Vector3.UnitZ * 1.6f, quality));
        Wait(2);
        // Armour would take the damage first, and the tests that wait for falling health would
        // wait in vain.
        creature.Module<ArmorModule>().Hits.Value = 0;
        // The creature may have shifted during the wait, and the step after this lets the game
        // take note of its place.
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 1.6f;
        Host.Step();
        return creature;
    }
}
