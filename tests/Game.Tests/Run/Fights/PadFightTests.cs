/*
 * Presses pad buttons and keys in a running fight and checks what the hero does and what the
 * screen shows. FaceSomebody prepares each test with a dummy straight ahead at a chosen distance,
 * which decides whether the blade, the shot or an ability has a target. Tests then make abilities
 * ready by setting the time since their last cast, send input and read the slots, modules or
 * labels after some steps. Whether abilities go off by themselves is a setting that outlasts a
 * run, and pressing an ability's button can change it.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>In a fight each of the pad's buttons does one thing, where keys and mouse have one for two.</summary>
public sealed class PadFightTests : QuietRoom
{
    private const string Trigger = "<Gamepad>/rightTrigger", West = "<Gamepad>/buttonWest", South = "<Gamepad>/buttonSouth";
    private const string TakenOver = "combat/taken_over";

    /// <summary>A creature stands close enough for the blade.</summary>
    [Theory]
    [InlineData(West, 0.05f, true, false)]
    [InlineData(West, 2, true, false)]
    [InlineData(Trigger, 0.05f, false, false)]
    [InlineData(Trigger, 0.5f, false, false)]
    [InlineData(Trigger, 2, false, true)]
    [InlineData(South, 0.05f, true, false)]
    [InlineData(South, 2, false, true)]
    public void One_button_strikes_and_another_one_shoots(string button, float seconds, bool strikes, bool shoots)
    {
        FaceSomebody(2);
        var (blade, charge) = (Hero.Module<PlayerMeleeWeaponCombatModule>(), Hero.Module<ChargeAttackModule>());
        var (hasStruck, hasShot) = (false, false);
        var control = Devices.Find(button)!;
        control.IsPressed = true;
        // Runs 0.3 seconds longer than the button is held, so that a shot released at the end is
        // still seen: a press of 2 seconds is watched for 2.3.
        for (var end = Clock.Time + seconds + 0.3f; Clock.Time < end; Host.Step())
        {
            // Once the time is up this stays false, so the button is released once and not pressed
            // again.
            control.IsPressed &= Clock.Time < end - 0.3f;
            // Both flags have to hold in the same frame: a swing that nobody asked for does not
            // count. The result is kept, since the swing may be over before the loop ends.
            hasStruck |= blade is { IsAttacking: true, IsAsked: true };
            hasShot |= charge is { IsChargeAttackRequested: true, IsFull: true };
        }

        Assert.Equal((strikes, shoots), (hasStruck, hasShot));
    }

    /// <summary>By himself he would wait until he stands.</summary>
    [Theory]
    [InlineData("<Gamepad>/rightShoulder", 0)]
    [InlineData("<Gamepad>/leftShoulder", 1)]
    [InlineData("<Keyboard>/q", 1)]
    public void Each_ability_has_a_button_that_casts_it_while_he_walks(string button, int slot)
    {
        FaceSomebody(4);
        var abilities = Hero.Module<PlayerAbilitiesModule>().Slots;
        // The stick stays tilted until the end of the test, so he is walking when the button is
        // tapped.
        Devices.Find("<Gamepad>/leftStick")!.Stick = Vector2.UnitX;
        Wait(0.2f);
        abilities.ForEach(one => one.ElapsedTimeFromLastCast = one.Ability.Cooldown + PlayerAbilitiesModule.FirstSay);
        Wait(0.2f);
        // Both abilities are ready by now, yet neither has gone off, so whatever is used below is
        // due to the button.
        Assert.DoesNotContain(abilities, IsUsed);
        Tap(button);
        Wait(0.1f);
        Assert.Equal([abilities[slot]], abilities.FindAll(IsUsed));

        // Shortly after the tap a cast may still be going on or already be cooling down, and
        // either counts as used.
        static bool IsUsed(AbilitySlot one) => one.InCastingState || one.GetCooldownTime() > 0;
    }

    /// <summary>The gust blows whoever he fights away, though the other ability is ready before it.</summary>
    [Theory]
    [InlineData("<Gamepad>/leftShoulder")]
    [InlineData("<Keyboard>/q")]
    public void Whoever_saves_his_abilities_switches_off_that_they_go_off_by_themselves(string button)
    {
        FaceSomebody(3);
        var (abilities, target) = (Hero.Module<PlayerAbilitiesModule>().Slots, Living[0].Object);
        Assert.True(Shows("auto"));
        Manager.Open(MainMenuWindows.Settings);
        Wait(1);
        Click(World.First<AppSettingsView>()!._abilitiesAutoCast);
        Manager.Close(MainMenuWindows.Settings);
        Wait(1);
        target.Position = Hero.Object.Position + Vector3.UnitZ * 3;
        // Both are made more than ready, so that one going off by itself would show up as a
        // cooldown.
        abilities.ForEach(one => one.ElapsedTimeFromLastCast = one.Ability.Cooldown + PlayerAbilitiesModule.FirstSay);
        // He walks a little and then stands for a second, which is when abilities would go off
        // unasked.
        Hold(Key.D, 0.2f);
        Wait(1);
        Assert.All(abilities, one => Assert.Equal(0, one.GetCooldownTime()));
        Assert.False(Shows("auto"));

        // Measured anew, as he has walked since the dummy was placed; the gust must add more than
        // 2 units to it.
        var away = Vector3.Distance(target.Position, Hero.Object.Position);
        Tap(button);
        Wait(0.5f);
        Assert.True(abilities[1].GetCooldownTime() > 0);
        Assert.True(Vector3.Distance(target.Position, Hero.Object.Position) > away + 2);
    }

    /// <summary>Each run began with both going off unasked.</summary>
    [Fact]
    public void Whoever_presses_a_button_for_the_first_time_keeps_his_abilities_for_himself_until_he_switches_that_on_again()
    {
        FaceSomebody(3);
        Tap("<Keyboard>/q");
        Wait(0.1f);
        Assert.False(Shows("auto"));
        Assert.Equal(TakenOver, RunScreens.Get<CaptionController>()!.Now?.Key);
        // The next run begins without any button pressed, so abilities that still wait show that
        // the choice was carried over.
        GoOn(new Outing(2));
        Assert.False(Hero.Module<PlayerAbilitiesModule>().GoByThemselves);
        // After he has switched it on by hand, the same tap no longer takes it over and no caption
        // says so.
        AppSettings.Instance.AbilitiesAutoCast.Value = true;
        Tap("<Keyboard>/q");
        Wait(0.1f);
        Assert.True(Hero.Module<PlayerAbilitiesModule>().GoByThemselves);
        Assert.NotEqual(TakenOver, RunScreens.Get<CaptionController>()!.Now?.Key);
    }

    [Theory]
    [InlineData(12, true)]
    [InlineData(3, false)]
    public void A_ready_ability_is_lit_but_shines_only_for_somebody_and_is_not_cast_at_whoever_comes_next(float away, bool isInVain)
    {
        FaceSomebody(away);
        var gust = Hero.Module<PlayerAbilitiesModule>().Slots[1];
        // Exactly the cooldown, without the FirstSay that other tests add to it.
        gust.ElapsedTimeFromLastCast = gust.Ability.Cooldown;
        Wait(0.1f);
        var icon = World.All<AbilitySlotView>().Single(view => view._controller._slot == 1)._icon!;
        var shine = icon.Object.Components.OfType<Image>().First();
        // The icon is fully opaque in both cases; only the shine depends on somebody being in
        // reach.
        Assert.Equal((1, !isInVain), (icon.Color.A, shine.Enabled));
        Tap("<Keyboard>/q");
        // The dummy comes close only after the tap. With 12 units the tap was in vain and must not
        // be remembered, so the ability stays ready and lit; with 3 it was cast at once and is
        // cooling down.
        Living[0].Object.Position = Hero.Object.Position + Vector3.UnitZ * 3;
        Wait(0.1f);
        Assert.Equal((isInVain, isInVain), (gust.GetCooldownTime() == 0, icon.Color.A == 1));
    }

    /// <summary>The disc of the shot names the button of what it shows.</summary>
    [Fact]
    public void Whoever_holds_a_pad_reads_its_buttons_on_what_they_do()
    {
        FaceSomebody(8);
        // A press on the pad makes the signs name pad buttons, and the tap on a key further down
        // turns them back to keys.
        Tap(South);
        Wait(1);
        Assert.Equal((1, 1, 1, 0), (Signs("RT"), Signs("RB"), Signs("LB"), Signs("E")));
        Living[0].Object.Position = Hero.Object.Position + Vector3.UnitZ * 2;
        Wait(0.2f);
        // At two units the blade is in reach, and the sign of the shot goes.
        Assert.Equal(0, Signs("RT"));
        Tap("<Keyboard>/q");
        Assert.Equal((0, 0, 1), (Signs("RB"), Signs("LB"), Signs("E")));

        static int Signs(string name) => World.All<Label>().Count(label => label.Text == name);
    }

    private void FaceSomebody(float away)
    {
        BeginAlone(new Outing(2) { Piece = "Ground 0" });
        Dummy(Hero.Object.Position + Vector3.UnitZ * away);
        LetTheHeroEndureAll();
        // Gives the outing time to settle before any input is sent.
        Wait(2.5f);
    }
}
