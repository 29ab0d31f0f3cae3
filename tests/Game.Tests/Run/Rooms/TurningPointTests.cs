using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>The best part of a boss's fight is seen by whoever strikes hard, too.</summary>
public sealed class TurningPointTests : RealOuting
{
    private static EnemyCharacter Boss => Living.Single(one => one.Boss);

    [Theory]
    [MemberData(nameof(Campaign))]
    public void No_blow_carries_a_boss_past_a_part_of_his_fight_that_he_has_not_shown(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium, Room: Outing.Arena));
        LetTheHeroEndureAll();
        var (boss, words) = (Boss, new List<string>());
        var (life, abilities) = (boss.Module<AttributesModule>().Hits, boss.Module<CreatureAbilitiesModule>());
        Screen<InjuriesController>().OnShowWord += (_, word) => words.Add(word);
        for (var (part, parts) = (1, abilities.Parts); part < parts; part++)
        {
            var mark = 1 - (float)part / parts;
            Hero.Module<SparksModule>().Take();
            Wait(0.2f);
            life.Value = (mark + 0.01f) * life.MaxValue;
            Strike();
            Assert.Equal(mark, life.Progress, 0.001f);
            Assert.True(Hero.Module<SparksModule>().AreFull);

            // his air is full of light until what is new begins to strike
            var news = abilities.Slots[^(parts - part)];
            Host.Until(() => news.InCastingState, limit: 4);
            Strike();
            Assert.Equal(mark, life.Progress, 0.001f);
            Assert.Contains("combat/wrapped", words);
            Host.Until(() => !abilities.IsTurning, limit: 2);
            Wait(0.2f);
            Strike();
            Assert.InRange(life.Progress, mark - 0.1f, mark - 0.03f);
        }

        Wait(0.2f);
        life.Value = 0.01f * life.MaxValue;
        Strike();
        Assert.False(boss.IsAlive);

        void Strike()
        {
            var blow = new Hit(Hero.Module<PlayerChargeRangedWeaponCombatModule>(), default, default, life.MaxValue);
            boss.GetHit(blow, out _);
        }
    }

    /// <summary>Waiting is no fight: he cries, begins at once, and can be hurt as soon as that comes down. His room leaves him the first turn.</summary>
    [Theory]
    [InlineData(1, GameDifficulty.Hard)]
    [InlineData(2, GameDifficulty.Easy)]
    [InlineData(4, GameDifficulty.Easy)]
    [InlineData(5, GameDifficulty.Medium)]
    [InlineData(6, GameDifficulty.Easy)]
    [InlineData(6, GameDifficulty.Medium)]
    public void A_boss_who_changes_is_in_his_light_for_three_seconds(int dungeon, GameDifficulty difficulty)
    {
        Begin(new Outing(dungeon, difficulty, Room: Outing.Arena));
        LetTheHeroEndureAll();
        var (life, abilities, player) = (Boss.Module<AttributesModule>().Hits, Boss.Module<CreatureAbilitiesModule>(), new Player());
        for (var (part, parts) = (1, abilities.Parts); part < parts; part++)
        {
            var (mark, news) = (1 - (float)part / parts, abilities.Slots[^(parts - part)]);
            Fight(8, mark + 0.02f, () => false);
            life.Value = mark * life.MaxValue;
            Assert.InRange(Fight(9, mark, () => news.InCastingState), 1.4f, 3);
            Assert.InRange(Fight(9, mark, () => !abilities.IsTurning), 0, 2);
        }

        float Fight(float seconds, float least, Func<bool> isOver)
        {
            var start = Clock.Time;
            while (Clock.Time < start + seconds && !isOver())
            {
                player.Turn();
                Host.Step();
                life.Value = Math.Max(life.Value, least * life.MaxValue);
            }

            return Clock.Time - start;
        }
    }

    /// <summary>Or he would be safe from whoever strikes from afar.</summary>
    [Fact]
    public void A_boss_who_finds_nobody_to_show_it_to_is_hurt_again_after_a_while()
    {
        Begin(new Outing(2, Room: Outing.Arena));
        var (boss, abilities) = (Boss, Boss.Module<CreatureAbilitiesModule>());
        abilities.Slots.ForEach(slot => slot.Ability.MaxDistanceForCast = 0);
        boss.Module<AttributesModule>().Hits.Value *= 0.49f;
        Host.Until(() => abilities.TimesRoused == 1, limit: 12);
        Assert.True(abilities.IsTurning);
        Host.Until(() => !abilities.IsTurning, limit: 3.1f);
    }
}
