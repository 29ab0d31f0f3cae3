using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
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
        var isArmed = comesBack || state != "";
        Assert.Equal(isArmed, Shows("Strikes back: tap only as it winds up!"));
        Assert.Equal(isArmed, HasThorn());
        if (state == "winds up")
            creature.Module<RangedWeaponCombatModule>().Attack(Hero);
        if (state == "dazed")
            creature.Module<DazeModule>().Stumble();
        Host.Step(3);
        Assert.Equal(comesBack, HasThorn());
        Host.Press(Key.Space);
        Host.Until(() => creature.Health() < health, limit: 1);
        Wait(0.2f);
        Assert.Equal(comesBack, Hero.Health() < hero);
        Assert.Equal(comesBack, place.Z - Hero.Object.Position.Z > 1);
        Assert.Equal(comesBack, World.First<StrikerView>()!._name.Text.EndsWith(", struck back"));

        static bool HasThorn() => World.All<WorldSprite>().Exists(static sign => sign.Object is { Name: "Thorn", ActiveInScene: true });
    }

    [Theory]
    [InlineData(Footman, GameDifficulty.Easy, 1)]
    [InlineData(Footman, GameDifficulty.Medium, 2)]
    [InlineData(Footman, GameDifficulty.Hard, 3)]
    [InlineData(DustPage, GameDifficulty.Hard, 1)]
    public void However_hard_it_is_a_tap_fells_the_small_and_wounds_the_strong_from_Medium_on(int kind, GameDifficulty difficulty, int taps)
    {
        var creature = Face(kind, difficulty);
        var health = creature.Module<AttributesModule>().Hits;
        (health.MaxValue, health.Value) = (20, 20);
        var struck = 0;
        for (; creature.IsAlive && struck < 5; struck++)
        {
            creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 1.6f;
            var before = health.Value;
            Host.Press(Key.Space);
            Host.Until(() => health.Value < before, limit: 1);
            Wait(0.8f);
        }

        Assert.Equal(taps, struck);
    }

    /// <summary>Beside him, and he does not shoot.</summary>
    private EnemyCharacter Face(int kind, GameDifficulty difficulty)
    {
        EnterAlone(new Outing(5, difficulty) { Piece = "Ground 0" });
        LeaveNothingToChance();
        LetTheHeroEndureAll();
        Hero.Module<RootsModule>()._long = float.MaxValue; // nobody tells him to move
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var creature = Tame(Outing.Summon(kind, Hero.Object.Position + Vector3.UnitZ * 1.6f));
        Wait(2);
        creature.Module<ArmorModule>().Hits.Value = 0;
        creature.Object.Position = Hero.Object.Position + Vector3.UnitZ * 1.6f;
        Host.Step();
        return creature;
    }
}
