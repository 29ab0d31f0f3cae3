/*
 * Plays real outings to check the level bar and the choice of cards that a new level brings.
 * Experience goes in through PlayerLevelUpModule, measured by what its level system asks for the
 * next level, so the tests hold whatever that amount is.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.UI;

namespace Game.Tests.Run;

public class LevelBarTests : RealOuting
{
    private const int Lanternwood = 2, LongNight = 1001;

    private static LevelAndXPBarView Bar => Screen<SurvivorLevelAndXPBarController>().Object.Get<LevelAndXPBarView>()!;

    [Fact]
    public void In_the_long_night_the_bar_fills_with_the_experience_of_the_run()
    {
        Begin(new Outing(LongNight, 0));
        var module = Get<PlayerLevelUpModule>();
        // Half of what the next level needs leaves the level at 1 and the bar near its middle.
        module.AddExperiences(module.LevelSystem!.NextLevelExperiences / 2);
        Assert.True(Bar.Object.ActiveInScene);
        Assert.InRange(Bar._progressBar!.Value, 0.3f, 0.7f);
        Assert.Equal("1", Bar._levelText!.Text);
    }

    [Fact]
    public void A_new_level_in_the_long_night_offers_cards_to_take()
    {
        Begin(new Outing(LongNight, Room: Outing.Arena));
        var module = Get<PlayerLevelUpModule>();
        module.AddExperiences(module.LevelSystem!.NextLevelExperiences);
        Wait(2);
        Assert.Null(Focused); // not in the middle of a fight
        // The altar opens only after the room's creatures are dead, so they are killed before the
        // wait for its window.
        Living.ForEach(Kill);
        Host.Until(() => Focused == Windows.AttributeAltar);
        Wait(0.5f);
        var altar = World.All<AltarView>().Single(view => view._controller.ID == Focused);
        Assert.Equal(3, altar.Object.GetBelow<Label>(inactiveToo: false).Count(label => label.Text == "Take"));
        var owned = Get<PowerUpModule>().ActivePowerUps.Count;
        // Taking one card closes the window and adds exactly one power-up.
        Click("ui/take");
        Assert.Null(Focused);
        Assert.Equal(owned + 1, Get<PowerUpModule>().ActivePowerUps.Count);
    }

    [Fact]
    public void Where_nothing_raises_the_level_there_is_no_bar()
    {
        Begin(new Outing(Lanternwood, 0));
        Host.Step(2);
        Assert.False(Bar.Object.ActiveInScene);
    }
}
