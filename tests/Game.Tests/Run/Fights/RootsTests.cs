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

/// <summary>A mark on the floor is a warning, and from Medium on whoever only stands there pays for it.</summary>
public sealed class RootsTests : QuietRoom
{
    private const int Picker = 202;

    /// <summary>Its number takes the place of the one before it, and must not stand beside that one's name.</summary>
    [Fact]
    public void A_light_wound_after_a_heavy_one_has_its_own_name()
    {
        BeginAlone(new Outing(4));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Hero.Module<ArmorModule>().Hits.Value = 0;
        var picker = Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 6));
        var trap = World.All<TrapCombatModule>()[0];
        var name = World.First<StrikerView>()!;
        Strike(picker.Module<MeleeWeaponCombatModule>(), 0.3f);
        Assert.Equal(Localization.Get("creatures/picker"), name._name.Text);
        Wait(0.6f);
        Strike(trap, 0.05f);
        Assert.Equal((true, "A trap, steam"), (name._place.Active, name._name.Text));

        void Strike(IHitter hitter, float share)
        {
            Hero.GetHit(new Hit(hitter, Hero.Object.Position, Vector3.UnitY, share * Health.MaxValue), out _);
            Host.Step();
        }
    }

    [Theory]
    [InlineData(GameDifficulty.Easy, false)]
    [InlineData(GameDifficulty.Medium, true)]
    public void Roots_grow_at_his_feet_until_he_steps_away(GameDifficulty difficulty, bool grow)
    {
        BeginAlone(new Outing(3, difficulty));
        LetTheHeroEndureAll();
        var (roots, place) = (Hero.Module<RootsLook>()._roots, Hero.Object.Position);
        Tame(Outing.Summon(Picker, place + Vector3.UnitZ * 5));
        Stand(place + Vector3.UnitZ * 3);
        Wait(1);
        Assert.Equal(0, roots.Growth);
        Wait(2);
        var half = roots.Growth;
        Wait(2);
        Assert.Equal((grow, grow), (half is > 0 and < 1, roots.Growth == 1));
        Stand(place);
        Wait(0.25f);
        Assert.Equal(0, roots.Growth);
    }

    /// <summary>In the longest of all languages, too.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void The_reason_of_a_wound_is_read_at_both_sides_of_the_window(int side)
    {
        BeginAlone(new Outing(4));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Hero.Module<ArmorModule>().Hits.Value = 0;
        var picker = Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 6));
        var name = World.First<StrikerView>()!;
        Hero.GetHit(new Hit(picker.Module<MeleeWeaponCombatModule>(), Hero.Object.Position, Vector3.UnitY, 0.3f * Health.MaxValue), out _);
        name._name.Text = "Zündschnurhüter, Bombe: du bleibst stehen, und das schon lange";
        Hero.Object.Position += Vector3.UnitX * side * 6;
        Host.Step(2);
        Assert.True(name._place.Active);
        Assert.InRange(name._place.Corners.LowerLeft.X, 0, Quendal.Engine.Screen.Size.X);
        Assert.InRange(name._place.Corners.UpperRight.X, 0, Quendal.Engine.Screen.Size.X);
    }

    [Theory]
    [InlineData(0.04f, false)]
    [InlineData(0.3f, true)]
    public void Whoever_strikes_him_hard_is_named_beside_him_and_outlined(float share, bool isNamed)
    {
        BeginAlone(new Outing(3));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        Hero.Module<ArmorModule>().Hits.Value = 0;
        var picker = Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 6));
        var weapon = picker.Module<MeleeWeaponCombatModule>();
        weapon.DamageMin = weapon.DamageMax = share * Health.MaxValue;
        weapon.BaseCriticalHitProbability = 0;
        weapon.TryHit(weapon, Hero);
        Wait(0.2f);
        var name = World.First<StrikerView>()!;
        Assert.Equal(isNamed, name._place.Active);
        Assert.Equal(isNamed, picker.Module<CreaturePaint>()._graphicsParent.GetBelow<Model>().First().Alarm.A > 0);
        Assert.Equal(isNamed ? Localization.Get("creatures/picker") : "", name._name.Text);
        Wait(2);
        Assert.False(name._place.Active);
    }

    [Theory]
    [InlineData(GameDifficulty.Easy, false, 0.9f, 1.1f)]
    [InlineData(GameDifficulty.Medium, false, 1.35f, 2.4f)]
    [InlineData(GameDifficulty.Hard, false, 1.25f, 2.4f)]
    [InlineData(GameDifficulty.Medium, true, 0.9f, 1.1f)]
    public void Each_blow_on_the_same_spot_costs_more_until_he_steps_away(GameDifficulty difficulty, bool steps, float least, float most)
    {
        BeginAlone(new Outing(3, difficulty));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var weapon = Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 6)).Module<MeleeWeaponCombatModule>();
        weapon.DamageMin = weapon.DamageMax;
        weapon.BaseCriticalHitProbability = 0;
        var (words, place, isAside) = (0, Hero.Object.Position, false);
        RunScreens.Get<InjuriesController>()!.OnShowWord += (_, word) => words += word == "combat/keep_moving" ? 1 : 0;

        var (first, name) = (Cost(), World.First<StrikerView>()!._name);
        Assert.Equal(Localization.Get("creatures/picker"), name.Text);
        var isTold = most > 1.5f;
        Cost();
        Assert.Equal($"{Localization.Get("creatures/picker")}{(isTold ? ": you stand still" : "")}", name.Text);
        for (var i = 0; i < 2; i++)
            Cost();
        Assert.InRange(Cost() / first, least, most);
        Assert.Equal(isTold ? 1 : 0, words);

        // whoever does so again and again knows it
        for (var blow = 0; blow < 12 && !steps; blow++)
        {
            place += blow % 4 == 0 ? Vector3.UnitZ * (blow % 8 == 0 ? 3 : -3) : default;
            Cost();
        }

        Assert.Equal(isTold ? 2 : 0, words);

        float Cost()
        {
            isAside = steps && !isAside;
            Stand(place + (isAside ? Vector3.UnitZ * 3 : default));
            Wait(3);
            (Health.Value, Hero.Module<ArmorModule>().Hits.Value) = (Health.MaxValue, 0);
            weapon.TryHit(weapon, Hero);
            return 1 - Health.Progress;
        }
    }

    /// <summary>Blow upon blow: as long as he moves only a little of his health goes each second, however many strike.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0.8f, 1.2f)]
    [InlineData(GameDifficulty.Medium, 2, 6)]
    [InlineData(GameDifficulty.Hard, 2, 6)]
    public void A_hail_of_blows_costs_him_far_more_once_he_has_taken_root(GameDifficulty difficulty, float least, float most)
    {
        BeginAlone(new Outing(5, difficulty));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var (place, weapon) = (Hero.Object.Position, Tame(Outing.Summon(Picker, Hero.Object.Position + Vector3.UnitZ * 6)).Module<MeleeWeaponCombatModule>());
        weapon.DamageMin = weapon.DamageMax = 0.3f * Health.MaxValue;
        weapon.BaseCriticalHitProbability = 0;
        var whileHeMoves = Cost(3);
        Cost(0);
        Assert.InRange(Cost(0) / whileHeMoves, least, most);

        float Cost(float step)
        {
            var lost = 0f;
            for (var i = 0; i < 12; i++)
            {
                Stand(place + i % 2 * step * Vector3.UnitZ);
                Wait(0.6f);
                (Health.Value, Hero.Module<ArmorModule>().Hits.Value) = (Health.MaxValue, 0);
                weapon.TryHit(weapon, Hero);
                lost += 1 - Health.Progress;
            }

            return lost;
        }
    }

    /// <summary>They wait for each other's blows, and rest after their own, only as long as he moves.</summary>
    [Theory]
    [InlineData(GameDifficulty.Easy, 0.6f, 1.35f)]
    [InlineData(GameDifficulty.Medium, 1.5f, 4)]
    public void Who_never_leaves_his_spot_is_no_longer_spared(GameDifficulty difficulty, float least, float most)
    {
        const int Thornling = 101;
        BeginAlone(new Outing(2, difficulty) { Piece = "Ground 0" });
        LetTheHeroEndureAll();
        var (place, blows) = (new Vector3(0, 0, 5), 0);
        Stand(place);
        for (var i = 0; i < 5; i++)
        {
            var one = Outing.Summon(Thornling, place + new Vector3(i - 2, 0, 4));
            var health = one.Module<AttributesModule>().Hits;
            health.Value = health.MaxValue = 1e6f;
            one.Module<MeleeWeaponCombatModule>().OnAttack += () => blows++;
        }

        var whileHeMoves = Count(2.5f);
        Assert.InRange(Count(0) / (float)whileHeMoves, least, most);

        int Count(float step)
        {
            blows = 0;
            for (var i = 0; i < 8; i++)
            {
                Stand(place + i % 2 * step * Vector3.UnitZ);
                Wait(3);
            }

            return blows;
        }
    }
}
