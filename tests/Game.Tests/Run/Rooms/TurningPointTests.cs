using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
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
            Strike();
            Assert.Equal(mark, life.Progress, 0.001f);
            Assert.True(Hero.Module<SparksModule>().AreFull);

            // his air is full of light until he has begun and ended what is new
            var news = abilities.Slots[^(parts - part)];
            Host.Until(() => abilities.TimesRoused == part, limit: 12);
            Host.Until(() => news.InCastingState, limit: 12);
            Strike();
            Assert.Equal(mark, life.Progress, 0.001f);
            Assert.Contains("combat/wrapped", words);
            Host.Until(() => !news.InCastingState, limit: 20);
            Wait(0.1f);
        }

        Strike();
        Assert.False(boss.IsAlive);

        void Strike()
        {
            var blow = new Hit(Hero.Module<PlayerChargeRangedWeaponCombatModule>(), default, default, life.MaxValue);
            boss.GetHit(blow, out _);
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
        Host.Until(() => !abilities.IsTurning, limit: 11);
    }
}
