using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>What only one boss does, and what his room does for him.</summary>
public sealed class BossFightTests : RealOuting
{
    private const int Court = 5, LowestLamp = 6;

    private static EnemyCharacter Boss => Living.Single(one => one.Boss);

    [Fact]
    public void The_steward_makes_his_rounds_past_the_hero_and_calls_his_household_which_falls_with_him()
    {
        Meet(Court);
        var (home, boss) = (Boss.Object.Position, Boss);
        Host.Until(() => boss.Object.Position.X < -3, limit: 20);
        Host.Until(() => boss.Object.Position.X > 3, limit: 20);
        Host.Until(() => Vector3.Distance(boss.Object.Position, home) < 1, limit: 20);
        Host.Until(() => Living.Count > 3, limit: 25);
        Kill(boss);
        Wait(0.1f);
        Assert.Empty(Living);
    }

    /// <summary>From water to water, where a red lane has shown it for a second.</summary>
    [Fact]
    public void Once_the_steward_is_wounded_carps_cross_his_hall_and_strike_who_stays_in_their_lane()
    {
        Meet(Court);
        var carp = World.ByName("Carp")!;
        var (lane, blows) = (carp.Position, Blows("Leaping carp"));
        Wait(9);
        Assert.Equal(lane, carp.Position);

        Wound(0.45f);
        Boss.Object.Position = new Vector3(0, 0, lane.Z > 6 ? 2 : 11);
        Host.Until(() => carp.Position != lane, limit: 12);
        Hero.Object.Position = new Vector3(0, 0, lane.Z);
        Host.Until(() => blows.Count > 0, limit: 3);
        Host.Until(() => Math.Abs(carp.Position.X + lane.X) < 0.1f, limit: 3);
        Assert.Single(blows);
    }

    [Fact]
    public void Each_toll_of_the_last_lamp_s_bell_is_a_wave_to_step_through_and_another_that_flies_through_its_gaps()
    {
        Meet(LowestLamp);
        Wait(10);
        Assert.Empty(Rows());

        Wound(0.6f);
        Host.Until(() => Rows().Count > 0, limit: 12);
        var first = Rows();
        Host.Until(() => Rows().Except(first).Any(), limit: 3);
        List<float> both = [.. first.Union(Rows()).Order()];
        Assert.All(both.Zip(both.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 1, 1.1f));
        Assert.All(both.Index(), row => Assert.Equal(row.Index % 2 == 0, first.Contains(row.Item)));

        static List<float> Rows() =>
            [.. ProjectileFactory.Instance.Flying.Where(shot => shot is { Owner: not Character, IsDestroyed: false }).Select(shot => shot.Object.Position.Z)];
    }

    [Fact]
    public void With_a_third_of_his_health_left_the_last_lamp_takes_the_light_and_his_end_brings_it_back()
    {
        Meet(LowestLamp);
        var light = Lighting.Current.KeyColour.Length();
        Wound(0.4f);
        Wait(3);
        Assert.Equal(light, Lighting.Current.KeyColour.Length());
        Wound(0.3f);
        Wait(3);
        Assert.InRange(Lighting.Current.KeyColour.Length(), 0, light / 4);
        Assert.Contains(Hero.Object.GetBelow<Light>(), lamp => lamp.Intensity > 2);
        Kill(Boss);
        Wait(5);
        Assert.InRange(Lighting.Current.KeyColour.Length(), light, 10);
    }

    [Fact]
    public void Whoever_falls_to_a_boss_reads_how_much_health_was_left_to_him()
    {
        Begin(new Outing(Court, Room: Outing.Arena));
        Host.Until(() => Boss.Controller.IsPlaying);
        Wound(0.024f);
        Hero.GetHit(new Hit(Boss.Controller.Modules.OfType<IHitter>().First(), default, default, 1, isHeadshot: true), out _);
        var left = $"{Localization.Get(Boss.Module<HPBarModule>().Title)} had 3% health left";
        foreach (var window in new[] { Windows.GameDeath, Windows.GameResult })
        {
            Host.Until(() => Focused == window, limit: 20);
            Assert.True(Shows(left));
        }
    }

    /// <summary>The camera is back with the hero before anything can have reached him.</summary>
    [Theory]
    [MemberData(nameof(Campaign))]
    public void A_boss_is_met_once_in_a_run(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        Wait(0.1f);
        Assert.Equal((Boss.Object, 2), (Seen(), Names()));
        Wait(1.4f);
        Assert.Equal(Hero.Object, Seen());

        Resume();
        Wait(0.1f);
        Assert.Equal((Hero.Object, 1), (Seen(), Names()));

        static SceneObject? Seen() => World.First<LookAtCameraController>()!.LookAtTransform;

        // over his bar, and large before him
        static int Names()
        {
            var name = Screen<HPBarsManager>().BossHpBarView._title!._text!.Text;
            return World.All<Label>().Count(label => label.Text == name);
        }
    }

    [Theory]
    [MemberData(nameof(Campaign))]
    public void On_hard_a_boss_has_a_move_more_and_soon_shows_it(int dungeon)
    {
        Meet(dungeon);
        var known = Boss.Module<CreatureAbilitiesModule>().Slots.Count;
        Meet(dungeon, GameDifficulty.Hard);
        var moves = Boss.Module<CreatureAbilitiesModule>().Slots;
        Assert.Equal(known + 1, moves.Count);
        Host.Until(() => moves[0].InCastingState, limit: 15);
    }

    private void Meet(int dungeon, GameDifficulty difficulty = GameDifficulty.Easy)
    {
        Begin(new Outing(dungeon, difficulty, Room: Outing.Arena));
        LetTheHeroEndureAll();
    }

    private static void Wound(float left)
    {
        var life = Boss.Module<AttributesModule>().Hits;
        life.Value = left * life.MaxValue;
    }

    /// <summary>Those that a trap of this name deals the hero from now on.</summary>
    private static List<Hit> Blows(string trap)
    {
        List<Hit> blows = [];
        Hero.Module<HitableModule>().OnAnyHit += hit =>
        {
            if (hit.hitter is TrapCombatModule { Object.Name: var name } && name == trap)
                blows.Add(hit);
        };
        return blows;
    }
}
