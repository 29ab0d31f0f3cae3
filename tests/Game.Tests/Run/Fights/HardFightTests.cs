using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;
using static Playing.Creatures;

namespace Game.Tests.Run;

/// <summary>On Hard it is the number of creatures and their places that make a fight dangerous, and no blow that nobody could foresee.</summary>
public sealed class HardFightTests : QuietRoom
{
    /// <summary>In shares of the health of a hero who fits the dungeon.</summary>
    [Theory]
    [InlineData(Grit, 3, 0.08f, 0.12f, false)]
    [InlineData(DustPage, 5, 0.08f, 0.12f, false)]
    [InlineData(Taper, 6, 0.08f, 0.12f, false)]
    [InlineData(Footman, 5, 0.08f, 0.12f, false)] // he throws
    [InlineData(Picker, 3, 0.13f, 0.19f, false)]
    [InlineData(DoorBearer, 3, 0.21f, 0.3f, true)]
    [InlineData(Halberd, 5, 0.21f, 0.3f, true)]
    public void The_size_of_a_creature_tells_what_its_blow_costs_and_great_ones_glow(int id, int dungeon, float least, float most, bool glows)
    {
        BeginAlone(new Outing(dungeon, GameDifficulty.Hard));
        Hero.Module<GraceModule>()._danger = 1; // each dungeon has its own
        Get<MapController>().DeactivateAllTraps();
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var creature = Outing.Summon(id, Hero.Object.Position + Vector3.UnitZ * 1.1f);
        creature.Module<CreatureAbilitiesModule>().Enabled = false;
        var (before, hasGlowed) = (Health.Value, false);
        Host.Until(() =>
        {
            hasGlowed |= BaseTarget.Shown.Exists(mark => mark.IsGreat);
            return Health.Value < before;
        }, limit: 12);
        Assert.InRange((before - Health.Value) / Health.MaxValue, least, most);
        Assert.Equal(glows, hasGlowed);
    }

    /// <summary>He could not tell what a bomb, a web, a swing and a beam on one spot asked of him.</summary>
    [Fact]
    public void Of_four_kinds_around_the_hero_hardly_ever_more_than_two_strike_at_a_time()
    {
        BeginAlone(new Outing(4, GameDifficulty.Hard));
        LetTheHeroEndureAll();
        Get<MapController>().DeactivateAllTraps();
        int[] kinds = [Glint, Overseer, Footman, Fusekeeper];
        for (var i = 0; i < 12; i++)
            Outing.Summon(kinds[i % 4], Hero.Object.Position + new Vector3(i % 4 * 1.5f - 2.2f, 0, 2 + i / 4));
        List<EnemyCharacter> strikers = [];
        var (heaped, seen) = (0f, new HashSet<int>());
        for (var end = Clock.Time + 20; Clock.Time < end; Host.Step())
        {
            strikers.Clear();
            Warnings.FindStrikers(strikers);
            seen.UnionWith(strikers.Select(static one => one.ID));
            heaped += strikers.DistinctBy(static one => one.ID).Count() > 2 ? Clock.Delta : 0;
        }

        Assert.InRange(heaped, 0, 0.4f);
        Assert.InRange(seen.Count, 3, kinds.Length);
    }

    /// <summary>
    /// Or whoever stands about in a large room would leave it healthier than he came. Those that give him nothing, as shots do who has oiled his blade, do not
    /// count.
    /// </summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 10)]
    [InlineData(GameDifficulty.Medium, 5)]
    [InlineData(GameDifficulty.Hard, 3)]
    public void Few_kills_heal_in_a_room(GameDifficulty difficulty, int most)
    {
        const int healingOil = 2003;
        BeginAlone(new Outing(4, difficulty));
        Get<PowerUpModule>().AddPowerUp(new PowerUpID(healingOil, 0), ignoreAnalytics: true);
        var (prey, healing) = (Tame(Outing.Summon(Grit, new Vector3(0, 0, 9))), 0);
        Hero.Module<HealModule>().OnHealed += _ => healing++;
        Kill(Hero.Module<PlayerRangedWeaponCombatModule>());
        Assert.Equal(0, healing);
        Kill(Hero.Module<PlayerMeleeWeaponCombatModule>());
        Assert.Equal(most, healing);

        void Kill(WeaponCombatModule weapon)
        {
            for (var kill = 0; kill < 14; kill++)
                Hero.Module<LifestealModule>().Lifesteal(prey, weapon, 1);
        }
    }

    [Fact]
    public void Nobody_is_sent_a_whole_wave_on_top_of_one_that_he_still_fights()
    {
        const float longerThanAWave = 26;
        var waves = BeginFight(6, FightShape.Steps, GameDifficulty.Hard);
        LetTheHeroEndureAll();
        Hero.Module<BoldnessModule>().Enabled = false; // upon whoever is never hurt they do come

        // while so many stand, it is still that wave which he fights, or there is no room for another, however small it is
        var fought = Math.Min(waves.GetWave(0)!.PreparedSpawns.Count, waves.Limits.MostAtOnce - 1);
        Host.Until(() => Living.Count >= fought);
        for (var second = 0f; second < longerThanAWave; second += Clock.Delta)
        {
            Living.Skip(fought).ToList().ForEach(Kill);
            Living.ForEach(creature => Tame(creature));

            // for whoever stands about nobody waits
            Hero.Object.Position += Vector3.UnitX * (second % 2 < 1 ? 0.02f : -0.02f);
            Host.Step();
        }

        Assert.Equal(1, waves.WavesBegun);
        Host.Until(() =>
        {
            Living.Skip(1).ToList().ForEach(Kill);
            return waves.WavesBegun == 2;
        }, limit: 20);
    }
}
