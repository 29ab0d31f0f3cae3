/*
 * Checks the shield that some kinds raise while the hero charges a shot: who raises it, how much
 * it takes off, what lowers it, and whom the shot then seeks. Face sets up one creature without
 * armour, Charge holds or lets go of the key, and Shoot deals the charged hit directly and returns
 * the health it cost. Charge(true) returns with the key still down, so whatever follows happens
 * during the charge.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>Three shots and a charged one won every room: one kind of each land has an answer to it.</summary>
public sealed class BraceTests : QuietRoom
{
    /// <summary>
    /// The last two rows are the counterproof: the Picker raises none on Easy, and Grit none even
    /// on Medium.
    /// </summary>
    [Theory]
    [InlineData(2, Stumpwarden, GameDifficulty.Medium, true)]
    [InlineData(3, Picker, GameDifficulty.Medium, true)]
    [InlineData(4, Glint, GameDifficulty.Hard, true)]
    [InlineData(5, Footman, GameDifficulty.Medium, true)]
    [InlineData(6, Mirror, GameDifficulty.Hard, true)]
    [InlineData(3, Picker, GameDifficulty.Easy, false)]
    [InlineData(3, Grit, GameDifficulty.Medium, false)]
    public void Whoever_raises_a_shield_as_the_hero_charges_bears_the_shot_until_the_blade_has_met_him(
        int dungeon, int kind, GameDifficulty difficulty, bool raises)
    {
        var one = Face(dungeon, kind, difficulty);
        // Taken before the charge, this is the damage without a shield, by which the later shots
        // are divided.
        var usual = Shoot(one);
        Charge(true);
        Assert.Equal(raises, one.Module<BraceModule>().IsUp);
        // If the usual shot costs 200, one on the shield has to cost between 56 and 64.
        Assert.Equal(raises ? 0.3f : 1, Shoot(one) / usual, 0.02f);
        Wait(0.2f);
        Assert.Equal(raises, Shows("He expects the next charged shot: use the blade, or wait for his blow"));

        Charge(false);
        // One hit by the blade between two charges is enough: during the second the shot does its
        // full damage again.
        one.GetHit(new Hit(Hero.Module<PlayerMeleeWeaponCombatModule>(), one.Object.Position, Vector3.UnitY, 1), out _);
        Charge(true);
        Assert.Equal(1, Shoot(one) / usual, 0.02f);
    }

    /// <summary>Nobody need come near him for that.</summary>
    [Fact]
    public void His_own_blow_lowers_it_too_and_afterwards_he_raises_it_again()
    {
        var picker = Face(3, Picker, GameDifficulty.Medium);
        var brace = picker.Module<BraceModule>();
        Charge(true);
        Assert.True(brace.IsUp);
        picker.Module<MeleeWeaponCombatModule>().Attack(Hero);
        Host.Until(() => !brace.IsUp, limit: 0.5f);
        // The key has been down all the while, so the shield comes back within the same charge.
        Host.Until(() => brace.IsUp, limit: 2);
    }

    /// <summary>The shot that he cannot turn by hand does not seek out the one who is ready for it.</summary>
    [Fact]
    public void By_itself_the_shot_goes_to_somebody_who_does_not_expect_it()
    {
        var picker = Face(3, Picker, GameDifficulty.Medium);
        // Grit stands 5 away and to the side, the Picker 3 away and straight ahead, so the aim has
        // to pass over the nearer one.
        var grit = Tame(Outing.Summon(Grit, Hero.Object.Position + new Vector3(3, 0, 4)));
        Charge(true);
        Wait(0.8f);
        Assert.NotEqual(picker, Hero.Module<ChargeAimModule>().Target);
        Assert.Equal(grit, Hero.Module<ChargeAimModule>().Target);
    }

    /// <summary>It hung over the bare floor as long as the hero charged against the others.</summary>
    [Fact]
    public void Its_shield_falls_with_it()
    {
        var (picker, other) = (Face(3, Picker, GameDifficulty.Medium), Tame(Outing.Summon(Grit, Hero.Object.Position + new Vector3(3, 0, 4))));
        Charge(true);
        Assert.True(IsSeen());
        Kill(picker);
        Host.Step();
        Host.Step();
        // The other creature has to be alive still, so that the fight and the charge go on and the
        // shield's end is due to the Picker's death alone.
        Assert.Equal((false, true), (IsSeen(), other.IsAlive));

        // A sprite that is still active but wholly transparent does not count as seen.
        bool IsSeen() => picker.Object.GetBelow<WorldSprite>().Any(static one => one.Sprite == Icons.Shield && one.Object.ActiveInScene && one.Color.A > 0);
    }

    private EnemyCharacter Face(int dungeon, int kind, GameDifficulty difficulty)
    {
        BeginAlone(new Outing(dungeon, difficulty) { Piece = "Ground 0" });
        LevelFloor();
        Hero.Module<PlayerAbilitiesModule>().Enabled = false;
        LetTheHeroEndureAll();
        Hero.Module<RootsModule>().Enabled = false; // he stands there for long
        Hero.At(0, 3);
        var one = Tame(Outing.Summon(kind, Hero.Object.Position + Vector3.UnitZ * 3));
        Wait(2.5f);
        // Without armour, the shield is what makes one shot differ from another.
        one.Module<ArmorModule>().Hits.Value = 0;
        return one;
    }

    private void Charge(bool holds)
    {
        Devices.Of(Key.Space).IsPressed = holds;
        // Letting go takes longer, 1.5 s, so that the shot is over before the next step of a test.
        Wait(holds ? 0.4f : 1.5f);
    }

    private static float Shoot(EnemyCharacter one)
    {
        var before = one.Health();
        one.GetHit(new Hit(Hero.Module<PlayerChargeRangedWeaponCombatModule>(), one.Object.Position, Vector3.UnitY, 1000), out _);
        return before - one.Health();
    }
}
