using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>How the fights with the last three bosses are paced: one thing after the other, each worth to be heeded, and the end in the middle.</summary>
public sealed class BossRhythmTests : BossOuting
{
    /// <summary>Whatever the hero wears and the dungeon makes of other blows: three mistakes are to make him sweat, and no moment is his end.</summary>
    [Theory]
    [InlineData(DeepWorkings, 2, GameDifficulty.Easy, 0.08f, 0.14f, 0.4f)]
    [InlineData(DeepWorkings, 2, GameDifficulty.Medium, 0.1f, 0.16f, 0.5f)]
    [InlineData(DeepWorkings, 3, GameDifficulty.Hard, 0.13f, 0.2f, 0.6f)]
    [InlineData(Court, 3, GameDifficulty.Medium, 0.085f, 0.16f, 0.5f)]
    public void Each_blow_that_mother_drill_and_the_steward_announce_costs_any_hero_as_much(
        int dungeon, int hero, GameDifficulty difficulty, float least, float most, float mostAtOnce)
    {
        const float moment = 0.5f;
        Begin(new Outing(dungeon, difficulty, hero, Outing.Arena));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Hero.Module<RootsModule>()._harder = 1;
        var (life, shares, all) = (Hero.Module<AttributesModule>().Hits, new Dictionary<int, float>(), new List<(float At, float Share)>());
        Hero.Module<HitableModule>().OnHit += hit =>
        {
            all.Add((Clock.Time, hit.damage / life.MaxValue));
            if (hit.hitter is StrikingAbility { Owner: EnemyCharacter { Boss: true } } deed)
                shares[deed.ID] = hit.damage / life.MaxValue;
        };
        for (var end = Clock.Time + 45; Clock.Time < end; Host.Step())
        {
            Heal();
            Wound(0.4f);
        }

        Assert.InRange(shares.Count, 3, 9);
        Assert.All(shares.Values, share => Assert.InRange(share, least, most));
        Assert.InRange(all.Max(blow => all.Where(other => other.At >= blow.At && other.At < blow.At + moment).Sum(other => other.Share)), least, mostAtOnce);
    }

    /// <summary>He lost a tenth for standing there, and a quarter to her rush before he could have moved.</summary>
    [Fact]
    public void Who_stands_still_is_not_bitten_for_it_just_before_mother_drill_strikes_him()
    {
        Begin(new Outing(DeepWorkings, GameDifficulty.Hard, Room: Outing.Arena));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var (bitten, bites, paid, step) = (float.PositiveInfinity, 0, new List<float>(), 1.5f);
        Hero.Module<RootsModule>().OnBitten += _ => (bitten, bites) = (Clock.Time, bites + 1);
        Hero.Module<HitableModule>().OnHit += _ => paid.Add(Clock.Time - bitten);
        for (var end = Clock.Time + 60; Clock.Time < end; Host.Step())
        {
            Heal();
            if (Clock.Time < bitten + 0.75f)
                continue;
            Hero.At(step = -step, Hero.Object.Position.Z);
            bitten = float.PositiveInfinity;
        }

        Assert.True(bites > 3);
        Assert.True(paid.Count > 5);
        Assert.DoesNotContain(paid, seconds => seconds is > 0 and < 0.68f);
    }

    /// <summary>Nobody can read two warnings that lie over each other.</summary>
    [Theory]
    [InlineData(DeepWorkings, 1)]
    [InlineData(Court, 3)]
    public void What_the_room_does_for_a_wounded_boss_and_what_he_does_come_one_after_the_other(int dungeon, int kinds)
    {
        Meet(dungeon, GameDifficulty.Medium);
        Wait(4);
        var (traps, turns, casts, wasBusy) = (new HashSet<SceneObject>(), 0, 0, false);
        for (var end = Clock.Time + 75; Clock.Time < end; Host.Step())
        {
            Wound(0.45f);
            var marks = TrapMark.Shown.ConvertAll(mark => mark.Object);
            Assert.InRange(marks.Count, 0, 1);
            Assert.False(marks.Count > 0 && Abilities.IsBusy);
            turns += marks.Count(traps.Add);
            casts += Abilities.IsBusy && !wasBusy ? 1 : 0;
            wasBusy = Abilities.IsBusy;
        }

        Assert.Equal(kinds, turns);
        Assert.InRange(casts, 5, 40);
    }

    /// <summary>His bell, his tapers and he himself came all at once, and nobody could tell what had struck him.</summary>
    [Fact]
    public void The_last_lamp_s_bell_rests_while_tapers_bear_its_light_and_they_strike_one_after_the_other()
    {
        Meet(LowestLamp, GameDifficulty.Hard);
        Wait(4);
        Wound(0.66f);
        Host.Until(() => Abilities.TimesRoused == 1, limit: 12);
        var (striking, blows) = (new List<EnemyCharacter>(), 0);
        for (var end = Clock.Time + 20; Clock.Time < end; Host.Step())
        {
            Wound(0.6f);
            Assert.Empty(TrapMark.Shown);
            striking.Clear();
            Warnings.FindStrikers(striking);
            striking.RemoveAll(static one => one.Boss);
            Assert.InRange(striking.Count, 0, 1);
            blows += striking.Count;
        }

        Assert.True(blows > 0);
        FellServants();
        Host.Until(() => TrapMark.Shown.Count > 0, limit: 16);
    }

    /// <summary>For a minute the same few blows came, and the hall had nothing else to offer.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, false)]
    [InlineData(GameDifficulty.Medium, true)]
    public void From_Medium_on_one_of_the_steward_s_later_deeds_joins_at_three_quarters_of_his_health(GameDifficulty difficulty, bool joins)
    {
        Meet(Court, difficulty);
        var later = Abilities.Slots[^1];
        Assert.False(IsSeen(0.8f, 30));
        Assert.Equal(joins, IsSeen(0.74f, 15));
        Assert.Equal(0, Abilities.TimesRoused);

        bool IsSeen(float health, float seconds)
        {
            var isSeen = false;
            for (var end = Clock.Time + seconds; Clock.Time < end; Host.Step())
            {
                Wound(health);
                isSeen |= later.InCastingState;
            }

            return isSeen;
        }
    }

    /// <summary>After the first the player knew the second. What he did long ago he may do again, if there was nothing else to do.</summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void No_boss_does_the_same_twice_in_a_row(int dungeon)
    {
        Meet(dungeon, GameDifficulty.Medium);
        var (player, deeds, before, endedAt) = (new Player(), new List<AbilitySlot>(), (AbilitySlot?)null, 0f);
        for (var end = Clock.Time + 70; Clock.Time < end; Host.Step())
        {
            player.Turn();
            Wound(end - Clock.Time < 40 ? 0.4f : 0.9f);
            var now = Abilities.Slots.Find(deed => deed.InCastingState);
            if (now is not null && now != before)
            {
                Assert.False(deeds.LastOrDefault() == now && Clock.Time < endedAt + 4, $"ability {now.Ability.ID} again");
                deeds.Add(now);
            }

            (before, endedAt) = (now, now is null ? endedAt : Clock.Time);
        }

        Assert.InRange(deeds.Distinct().Count(), 3, 9);
        Assert.InRange(deeds.Count, 7, 60); // some go on for ten seconds
    }

    /// <summary>The band round him is white as long as nothing can hurt him: so one sees why the light does not.</summary>
    [Fact]
    public void The_last_lamp_s_light_takes_the_same_from_whoever_stands_in_it_each_time_and_spares_him_visibly()
    {
        Begin(new Outing(LowestLamp, GameDifficulty.Medium, Room: Outing.Arena));
        var (life, shares, body) = (Hero.Module<AttributesModule>(), new List<float>(), Hero.Module<HeroPaint>()._graphicsParent.GetBelow<Model>().First());
        Hero.Module<HitableModule>().OnHit += hit => shares.AddRange(hit.hitter is LanesAbility ? [hit.damage / life.Hits.MaxValue] : []);
        var light = Abilities.Slots.Find(slot => slot.Ability is LanesAbility { Turning: > 0 })!;
        Hero.Module<RootsModule>()._long = float.MaxValue; // whoever stays there meets another deed
        Host.Until(() => Heal() && light.InCastingState, limit: 30);
        var unseen = 0f;
        Host.Until(() =>
        {
            // with one of his two beams
            var (boss, beam) = (Boss.Object.Position, Vector3.Transform(Boss.Object.Forward, Turn.ByYaw(90)));
            if (light.InCastingState)
                Hero.At(boss.X + 4 * beam.X, boss.Z + 4 * beam.Z);
            unseen = life.IsSpared && body.Alarm != Color.White ? unseen + Clock.Delta : 0;
            Assert.InRange(unseen, 0, 0.1f);
            return Heal() && shares.Count == 3;
        }, limit: 60);
        Assert.All(shares, share => Assert.Equal(shares[0], share, 0.01f));
    }

    /// <summary>Some of his deeds took nothing, and others all. Only his turning light is dearer, and his tapers strike as creatures do.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    public void Each_blow_of_the_last_lamp_takes_about_a_tenth_of_any_hero(int hero)
    {
        Begin(new Outing(LowestLamp, GameDifficulty.Medium, hero, Outing.Arena));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Hero.Module<RootsModule>()._harder = 1;
        var (life, blows) = (Hero.Module<AttributesModule>().Hits, new List<(int Deed, float Share)>());
        Hero.Module<HitableModule>().OnHit += hit =>
        {
            if (hit.hitter is StrikingAbility deed and not LanesAbility { Turning: not 0 } && Abilities.Slots.Exists(slot => slot.Ability == deed))
                blows.Add((deed.ID, hit.damage / life.MaxValue));
        };
        for (var end = Clock.Time + 60; Clock.Time < end; Host.Step())
        {
            Heal();
            Wound(0.6f);
        }

        Assert.InRange(blows.DistinctBy(blow => blow.Deed).Count(), 2, 4);
        Assert.All(blows, blow => Assert.InRange(blow.Share, 0.075f, 0.145f));
    }

    /// <summary>He was seen to spend half of his fight at the parapet.</summary>
    [Fact]
    public void The_last_lamp_comes_back_to_the_middle_from_wherever_he_was_pushed_and_is_there_for_his_last_part()
    {
        Meet(LowestLamp, GameDifficulty.Medium);
        var (home, edge) = (Boss.Object.Position, World.ByName("Arena")!.Position + new Vector3(-6.4f, 0, 8.5f));
        Boss.At(edge.X, edge.Z);
        Host.Until(() => Away() < 1, limit: 20);

        Boss.At(edge.X, edge.Z);
        Wound(0.3f);
        Host.Until(() => Abilities.TimesRoused == 2, limit: 25);
        Wait(2.5f);
        Assert.InRange(Away(), 0, 1);

        float Away() => ((Boss.Object.Position - home) with { Y = 0 }).Length();
    }

    /// <summary>
    /// Only his stars are a rest, until a shot bursts them, and his light, and what he leaves to whoever has just been struck. The first seconds belong to his
    /// entrance.
    /// </summary>
    [Theory]
    [InlineData(OldGate, 0.9f, GameDifficulty.Medium)]
    [InlineData(OldGate, 0.7f, GameDifficulty.Medium)]
    [InlineData(OldGate, 0.4f, GameDifficulty.Hard)]
    [InlineData(Lanternwood, 0.9f, GameDifficulty.Hard)]
    [InlineData(Lanternwood, 0.7f, GameDifficulty.Medium)]
    [InlineData(NearWorkings, 0.9f, GameDifficulty.Hard)]
    [InlineData(NearWorkings, 0.4f, GameDifficulty.Medium)]
    [InlineData(DeepWorkings, 0.9f, GameDifficulty.Hard)]
    [InlineData(Court, 0.4f, GameDifficulty.Medium)]
    [InlineData(LowestLamp, 0.83f, GameDifficulty.Medium)]
    [InlineData(LowestLamp, 0.5f, GameDifficulty.Medium)]
    [InlineData(LowestLamp, 0.5f, GameDifficulty.Hard)]
    [InlineData(LowestLamp, 0.17f, GameDifficulty.Medium)]
    public void A_boss_always_has_something_under_way(int dungeon, float left, GameDifficulty difficulty)
    {
        Begin(new Outing(dungeon, difficulty, Room: Outing.Arena));
        var (player, daze, pause, longest) = (new Player(), Boss.Module<DazeModule>(), 0f, 0f);
        Hero.Harden();
        for (var (start, end) = (Clock.Time + 4, Clock.Time + 60); Clock.Time < end; Host.Step())
        {
            player.Turn();
            Wound(left);
            var isOver = Clock.Time < start || DazeModule.SeesStars(Boss) || Abilities.IsTurning || daze.Threatens || TrapMark.Shown.Count > 0
                || Hero.Module<AttributesModule>().IsSpared
                || World.All<BaseProjectile>().Exists(shot => !shot.IsDestroyed && shot.Owner is not PlayerCharacter);
            longest = Math.Max(longest, pause = isOver ? 0 : pause + Clock.Delta);
        }

        Assert.InRange(longest, 0, 1.5f);
    }

    [Fact]
    public void In_the_dark_the_last_lamp_s_light_has_one_beam_more_each_time_up_to_four()
    {
        Meet(LowestLamp, GameDifficulty.Easy);
        Hero.Module<RootsModule>()._long = float.MaxValue; // whoever stays there meets another deed
        Wound(0.3f);
        Host.Until(() => Abilities.TimesRoused == 2, limit: 25);
        var light = Abilities.Slots[^1];
        List<int> beams = [];
        while (beams.Count < 4)
        {
            Host.Until(() => light.InCastingState, limit: 60);
            Wait(0.5f);
            beams.Add(World.All<ProjectileTarget>().Count(mark => mark.IsShowed));
            Host.Until(() =>
            {
                Wound(0.3f);
                return !light.InCastingState;
            }, limit: 12);
        }

        Assert.Equal([2, 3, 4, 4], beams);
    }
}
