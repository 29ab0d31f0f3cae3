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
            Strike<PlayerRangedWeaponCombatModule>();
            Assert.Equal(mark, life.Progress, 0.001f);
            Assert.Contains("combat/block", words);
            Host.Until(() => !abilities.IsTurning, limit: 2);
            Wait(0.2f);

            // nobody has broken it
            Assert.InRange(life.Progress, mark + 0.05f, mark + 0.081f);
            life.Value = mark * life.MaxValue;
            Strike();
            Assert.InRange(life.Progress, mark - 0.1f, mark - 0.03f);
        }

        Wait(0.2f);
        life.Value = 0.01f * life.MaxValue;
        Strike();
        Assert.False(boss.IsAlive);

        void Strike() => TurningPointTests.Strike<PlayerChargeRangedWeaponCombatModule>();
    }

    /// <summary>Nobody has to watch him. He is open at once, and what is new comes after his stars all the same.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void A_charged_shot_breaks_the_light_around_a_boss_who_changes_and_he_sees_stars(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium, Room: Outing.Arena));
        LetTheHeroEndureAll();
        var (life, abilities, daze) = (Boss.Module<AttributesModule>().Hits, Boss.Module<CreatureAbilitiesModule>(), Boss.Module<DazeModule>());
        var (mark, news) = (1 - 1f / abilities.Parts, abilities.Slots[^(abilities.Parts - 1)]);
        life.Value = mark * life.MaxValue;
        Host.Until(() => abilities.TimesRoused == 1, limit: 12);
        Wait(0.6f);
        Strike<PlayerRangedWeaponCombatModule>();
        Assert.Equal((true, false, mark), (abilities.IsTurning, daze.SeesStars, life.Progress));
        Strike<PlayerChargeRangedWeaponCombatModule>();
        Assert.Equal((false, true, mark), (abilities.IsTurning, daze.SeesStars, life.Progress));
        Strike<PlayerRangedWeaponCombatModule>();
        Assert.InRange(life.Progress, 0, mark - 0.001f);
        Host.Until(() => abilities.IsCasting, limit: 8);
        Assert.True(news.InCastingState);
    }

    /// <summary>A root, a pan, dishes and wicks. Whoever sets out half a second after he has cried gets there, by keys, and no shot is good for that.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(5)]
    [InlineData(6)]
    public void The_light_of_some_bosses_hangs_on_something_to_which_the_hero_has_to_run(int dungeon)
    {
        Begin(new Outing(dungeon, GameDifficulty.Medium, Room: Outing.Arena));
        LetTheHeroEndureAll();
        var (life, abilities, light) = (Boss.Module<AttributesModule>().Hits, Boss.Module<CreatureAbilitiesModule>(), Boss.Module<FloorLightModule>());
        var mark = 1 - 1f / abilities.Parts;
        Host.Until(() => abilities.IsCasting, limit: 12); // until then his name is read
        life.Value = mark * life.MaxValue;
        Host.Until(() => abilities.TimesRoused == 1, limit: 12);
        Wait(0.6f);
        Strike<PlayerChargeRangedWeaponCombatModule>();
        Assert.Equal((true, true, mark), (abilities.IsTurning, Shows(Localization.Get(light.Light!.Words)), life.Progress));
        Host.Until(() =>
        {
            var way = light.Places.Count == 0 ? default : light.Places[0] - Hero.Object.Position;
            Hold(Key.D, way.X);
            Hold(Key.A, -way.X);
            Hold(Key.W, way.Z);
            Hold(Key.S, -way.Z);
            return !abilities.IsTurning;
        }, limit: 5);
        Assert.True(Boss.Module<DazeModule>().SeesStars);
        Assert.InRange(life.Progress, 0, mark);

        static void Hold(Key key, float metres) => Devices.Of(key).IsPressed = metres > 0.3f;
    }

    /// <summary>
    /// From the first moment of the light to the last: a charge takes longer than it takes to read what it is good for. He drops where he stands, in reach.
    /// </summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(1.8f)]
    public void Whoever_begins_to_charge_while_a_boss_is_in_his_light_breaks_it(float after)
    {
        Begin(new Outing(1, GameDifficulty.Medium, Room: Outing.Arena));
        var boss = Boss;
        Hero.Harden();
        boss.Module<AttributesModule>().Hits.Value *= 0.5f;
        Host.Until(() => boss.Module<CreatureAbilitiesModule>().TimesRoused == 1, limit: 12);
        Hero.At(boss.Object.Position.X, boss.Object.Position.Z - 5);
        Wait(after);
        Devices.Of(Key.Space).IsPressed = true;
        Host.Until(() => Hero.Module<ChargeAttackModule>().Progress.Value >= 1, limit: 3);
        Devices.Of(Key.Space).IsPressed = false;
        Host.Until(() => boss.Module<DazeModule>().SeesStars, limit: 1);
        var place = boss.Object.Position;
        Wait(1);
        Assert.Equal(place, boss.Object.Position);
    }

    private static void Strike<T>() where T : WeaponCombatModule =>
        Boss.GetHit(new Hit(Hero.Module<T>(), default, default, Boss.Module<AttributesModule>().Hits.MaxValue), out _);

    /// <summary>
    /// Waiting is no fight, also for a novice, who does not know how to break it: he cries, begins at once, and can be hurt as soon as that comes down. His
    /// room leaves him the first turn.
    /// </summary>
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
        var (life, abilities, player) = (Boss.Module<AttributesModule>().Hits, Boss.Module<CreatureAbilitiesModule>(), new Player { Skill = Skill.Novice });
        var daze = Boss.Module<DazeModule>();
        for (var (part, parts) = (1, abilities.Parts); part < parts; part++)
        {
            var (mark, news) = (1 - (float)part / parts, abilities.Slots[^(parts - part)]);
            Fight(8, mark + 0.02f, () => false);
            life.Value = mark * life.MaxValue;

            // he may break it unawares, as he runs
            var begins = Fight(9, mark, () => news.InCastingState || daze.SeesStars);
            Assert.InRange(begins, daze.SeesStars ? 0 : 1.4f, 3);
            Assert.InRange(Fight(9, mark, () => !abilities.IsTurning), 0, 3.4f); // a shot that is charged meanwhile may break it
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

    /// <summary>Or he would be safe from whoever strikes from afar. Nobody is told to break what is gone.</summary>
    [Fact]
    public void A_boss_who_finds_nobody_to_show_it_to_is_hurt_again_after_a_while()
    {
        Begin(new Outing(2, Room: Outing.Arena));
        var (boss, abilities) = (Boss, Boss.Module<CreatureAbilitiesModule>());
        abilities.Slots.ForEach(slot => slot.Ability.MaxDistanceForCast = 0);
        boss.Module<AttributesModule>().Hits.Value *= 0.49f;
        Host.Until(() => abilities.TimesRoused == 1, limit: 12);
        Assert.True(abilities.IsTurning);
        var (way, wasTold) = (Localization.Get(boss.Module<FloorLightModule>().Light!.Words), false);
        Host.Until(() =>
        {
            wasTold |= Shows(way);
            if (abilities.IsTurning)
                Strike<PlayerRangedWeaponCombatModule>();
            return !abilities.IsTurning;
        }, limit: 3.1f);
        Wait(0.3f);
        Assert.Equal((true, false), (wasTold, Shows(way)));
    }
}
