/*
 * Checks that power-ups gained in a run show on the hero: in the size, colour and parts of his
 * shots, in his blade, in the signs he wears and in the prize he holds up. Each test starts an
 * outing with Begin or EnterAlone, adds power-ups through Gain and then looks at him, often
 * comparing before with after. Shoot fires the bow module directly and returns the shot's object,
 * so looks can be compared without waiting for him to find a target. Hero, world and clock belong
 * to the running outing, so it has to be started before any helper is called.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;

namespace Game.Tests.Run;

/// <summary>What the hero has gained in a run is seen on him.</summary>
public sealed class GainsTests : RealOuting
{
    private const int SteadyHand = 1000, LongNeedle = 2007;
    private const int LivingFlame = 3001, LightningStrike = 3003, Frostburn = 3004, VenomFangs = 3018, DarkGrasp = 3019, Condemn = 3020;

    [Fact]
    public void Shots_grow_with_his_strength_but_hit_no_more_than_before()
    {
        Begin(new Outing(2, Hero: 2));
        // Width fires a shot of its own, so it measures a second one. It multiplies the collider's
        // radius by the scale: a shot drawn 1.2 times as big passes only if its radius has shrunk
        // by the same factor.
        var (plain, width) = (Shoot().LocalScale.X, Width());
        Gain(SteadyHand);
        Assert.True(Shoot().LocalScale.X > plain * 1.15f);
        Assert.Equal(width, Width(), 3);

        float Width() => Shoot() is var shot ? shot.Get<SphereCollider>()!.Radius * shot.LocalScale.X : 0;
    }

    [Fact]
    public void A_needle_runs_through_shots_that_pass_through_their_targets_and_goes_with_them()
    {
        Begin(new Outing(2));
        Assert.DoesNotContain(Shoot().GetBelow<Model>(), IsNeedle);
        Gain(LongNeedle);
        var shot = Shoot();
        var needle = shot.GetBelow<Model>().Single(IsNeedle);
        Assert.True(needle.Enabled);
        shot.Get<BaseProjectile>()!.DestroyProjectile(false, false);
        Assert.False(needle.Enabled);

        static bool IsNeedle(Model part) => part.Figure == ShotModels.Needle;
    }

    [Theory]
    [InlineData(LivingFlame)]
    [InlineData(LightningStrike)]
    [InlineData(Frostburn)]
    [InlineData(VenomFangs)]
    [InlineData(DarkGrasp)]
    [InlineData(Condemn)]
    public void An_element_colours_shots_and_blade_and_none_like_a_hostile_shot(int element)
    {
        Begin(new Outing(2, Hero: 2));
        var (plain, hostile) = (Colour(), ShotLooks.Thorn().Get<Bead>()!.Color);
        Gain(element);
        Assert.NotEqual(plain, Colour());
        // The colours are compared as points in space, so a clear difference in one channel or
        // smaller ones in several will do: red 1 against red 0.6 with the rest alike is 0.4 apart
        // and would fail.
        Assert.True(Vector3.Distance(Colour().Rgb, hostile.Rgb) > 0.5f);

        Dummy(Hero.Object.Position + Vector3.UnitZ);
        var blade = Hero.Module<PlayerMeleeWeaponCombatModule>();
        blade.HandleInput();
        Host.Until(() => blade.IsAttacking);
        Wait(0.2f);
        Assert.Equal(Colour(), blade._slash!.Get<Slash>()!.Edge);

        Color Colour() => Shoot().Get<Trail>()!.Color;
    }

    [Fact]
    public void He_wears_his_three_best_power_ups_as_long_as_he_lives()
    {
        Begin(new Outing(2));
        // Four are gained but three signs are expected, so one has to give way, and the strike
        // must not be the one that does.
        foreach (var powerUp in (int[])[Frostburn, SteadyHand, LightningStrike, Condemn])
            Gain(powerUp);
        Assert.Equal(3, Signs.Count);
        Assert.Contains(SheetIcons.PowerUp(LightningStrike), Signs);
        Kill(Hero);
        Wait(0.1f);
        Assert.Empty(Signs);
    }

    private static List<Sprite?> Signs => [.. World.All<WorldSprite>().Where(sign => sign.Object.Parent?.Name == "Signs").Select(sign => sign.Sprite)];

    /// <summary>Not those that he brings along.</summary>
    [Theory]
    [InlineData(SteadyHand, 1.25f)]
    [InlineData(LightningStrike, 1.6f)]
    public void The_hero_holds_up_each_new_power_up_and_a_rare_one_longer(int powerUp, float seconds)
    {
        EnterAlone(new Outing(2));
        var (prize, body) = (Hero.Object.Children.First(part => part.Name == "New power-up"), Hero.Module<CharacterAnimator>().Animator!);
        Assert.False(prize.Active);
        Gain(powerUp);
        // The prize has to be up at the given time and gone 0.3 seconds later: for the steady hand
        // at 1.25 and 1.55 seconds, for the strike at 1.6 and 1.9.
        Wait(seconds);
        Assert.Equal((true, "cheer"), (prize.Active, body.State));
        Wait(0.3f);
        Assert.Equal((false, "idle"), (prize.Active, body.State));
    }

    [Fact]
    public void Whoever_gains_a_power_up_reads_what_it_does()
    {
        EnterAlone(new Outing(2));
        Gain(SteadyHand);
        Wait(1);
        Assert.Contains(World.All<Label>(), label => label.Object.ActiveInScene && label.Text.Contains("more damage"));
    }

    /// <summary>It would hide his foes.</summary>
    [Fact]
    public void In_a_fight_a_new_power_up_is_a_small_sign_and_soon_gone()
    {
        Begin(new Outing(2));
        var prize = Hero.Object.Children.First(part => part.Name == "New power-up");
        Gain(LightningStrike);
        Wait(0.3f);
        Assert.True(prize.Active);
        Assert.InRange(prize.LocalScale.X, 0.3f, 0.5f);
        // By now 0.9 seconds have passed, while outside a fight the same power-up is still held up
        // after 1.6.
        Wait(0.6f);
        Assert.False(prize.Active);
    }

    private static void Gain(int powerUp) => Get<PowerUpModule>().AddPowerUp(new PowerUpID(powerUp, 0), ignoreAnalytics: true);

    private static SceneObject Shoot()
    {
        SceneObject shot = null!;
        var bow = Hero.Module<PlayerRangedWeaponCombatModule>();
        // The handler is attached for this one call, so other shots of the hero cannot replace the
        // result. Shot has to raise OnShot before it returns, or null would be handed back.
        bow.OnShot += Take;
        bow.Shot(Hero.Object.Position + Vector3.UnitY, Quaternion.Identity, 1, 0, 0);
        bow.OnShot -= Take;
        return shot;

        void Take(BaseProjectile flying) => shot = flying.Object;
    }
}
