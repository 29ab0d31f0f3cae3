/*
 * Lets a simulated player play whole runs and checks what he has won, lost and kept. Session.Until
 * plays on until a condition holds, and between two such calls the tests read services or change
 * the player's state. Session.Kill and Session.Close end the game in the middle, and the next
 * Until has to bring it up again from what was saved. Seeds are fixed because the expected hints
 * and dungeons belong to one particular course of play.
 */
using Playing;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>Somebody really plays: with keys and mouse, from the first start to the last door and back.</summary>
public class JourneyTests
{
    [Fact]
    public void A_new_player_comes_through_the_first_dungeon_and_finds_his_loot_and_a_new_level_in_town()
    {
        using var session = new Session(seed: 1);
        session.Until(() => MapEventsModule.IsRoomPrepared);
        // Taken before anything is found, this is the base of the sums below: first the loot is
        // added, then the gift for the new level.
        var before = Coins();
        // The service may not be there yet while scenes change; comparing with true makes a null
        // count as "not yet".
        session.Until(() => Session.Get<HintService>()?.VisitedHints.Contains((int)HintType.Traps) == true);
        Assert.Equal((false, "hints/traps"), (Session.Get<MapEventsModule>().IsRoomCleared, RunScreens.Get<CaptionController>()!.Now?.Key));
        session.Until(() => Session.Get<WindowManager>()?.IsFocusedWindow(Windows.GameResult) == true);
        var hints = Session.Get<HintService>().VisitedHints.Distinct().Select(hint => (HintType)hint);
        // The order counts as well as the content: these hints must have been met in just this
        // sequence.
        Assert.Equal(
            [
                HintType.MovementAndAttack, HintType.Charge, HintType.Doors, HintType.Sparks, HintType.Abilities, HintType.AltarSkulls, HintType.Traps,
                HintType.Stars,
            ],
            hints.Where(hint => hint < HintType.OpeningsUsed // what he has done
                && hint is not (HintType.Corruption or HintType.Murk or HintType.Mistakes
                    or HintType.Openings or HintType.Retorts))); // not everybody meets these
        // Read while the result is still open, since the next step plays on into town.
        var found = RunScreens.Get<GameResultController>()!.Products.Value.Single(stack => stack.ProductID == ProductID.Coins).Count;
        session.Until(() => Session.IsInTown);
        Assert.True(found > 0);
        Assert.Equal(before + found, Coins());
        // The stock is right at once, but the label gets up to 3 s to show the new sum.
        session.Host.Until(() => World.All<Label>().Exists(label => label.Text == TextFormat.Number(before + found)), limit: 3);
        Assert.Equal(1, Session.Get<DungeonService>().GetDungeonFinishedCount(1, 0));

        var levels = Session.Get<UserProfileService>().LevelSystem;
        session.Until(() => Session.Get<WindowManager>().IsFocusedWindow(Windows.LevelUp));
        // The gift is read from the open window, and the coins are compared once the level has
        // gone up.
        var gift = RunScreens.Get<LevelUpController>()!.Rewards.Single(stack => stack.ProductID == ProductID.Coins).Count;
        session.Until(() => levels.CurrentLevel == 1);
        Assert.Equal(before + found + gift, Coins());

        // After the kill, level and coins can come from the save alone, and no run may be left to
        // go on with.
        session.Kill();
        session.Until(() => Session.IsInTown);
        Assert.Equal((1, before + found + gift), (Session.Get<UserProfileService>().LevelSystem.CurrentLevel, Coins()));
        Assert.Null(Session.Get<AdventureService>().Data);
    }

    [Fact]
    public void From_the_first_altar_on_a_new_player_hits_harder_and_it_sells_him_no_second_card()
    {
        using var session = new Session(seed: 1);
        session.Until(() => MapEventsModule.IsRoomPrepared);
        var (talents, damage) = (Session.Get<PowerUpModule>().ActivePowerUps.Count, MoreDamage());
        // A thousand skulls let the player pay at the altar; the next Until waits for the card he
        // gets there.
        Session.Get<DungeonInventory>().Put(ProductID.Skull, 1000, ItemRarity.Common, ignoreAnalytics: true);
        session.Until(() => Session.Get<PowerUpModule>().ActivePowerUps.Count > talents);
        Assert.Equal(damage + 0.25f, MoreDamage(), 0.001f);
        Assert.All(World.All<AltarRegion>(), altar => Assert.True(altar.IsTaken));

        static float MoreDamage() => Session.Get<BonusesModule>(DIConstants.Player).GetBonusValue(BonusType.DamagePercent);
    }

    [Fact]
    public void A_run_cut_short_goes_on_from_its_last_checkpoint_with_its_curse_and_its_wave()
    {
        Assert.StartsWith("went on in dungeon 2,", Interruption.Closed(seed: 1));
        Assert.StartsWith("went on in dungeon 1001,", Interruption.Killed(seed: 2));
        Assert.StartsWith("went on in dungeon 1000,", Interruption.Killed(seed: 7));
        // The text in the middle may vary, but the dungeon, the start of the murk entry and the
        // ending "set back" may not.
        Assert.Matches(@"^went on in dungeon 3 \(Well\).*murk 0 in 2, 1 \d+; set back$", Interruption.Closed(seed: 58));
    }

    [Fact]
    public void Two_machines_and_a_cloud_lose_nothing_between_them() => Assert.Contains("heaps of coins", TwoMachines.Run(seed: 2));

    [Fact]
    public void Nobody_cheats_death_by_closing_the_window()
    {
        using var session = new Session(seed: 3);
        session.Player.IsTiredOfLife = true;
        session.Until(IsDying);
        // Closed with the death window open, the game must lead back to that window. Until then
        // the player clings to life; letting go afterwards takes him to town, where no run may be
        // left.
        session.Close();
        session.Until(IsDying);
        session.Player.ClingsToLife = false;
        session.Until(() => Session.IsInTown);
        Assert.Null(Session.Get<AdventureService>().Data);

        // Workflow.IsCreated is asked first, because between closing and starting again there may
        // be no game to get a service from.
        static bool IsDying() => Workflow.IsCreated && Session.Get<WindowManager>()?.IsFocusedWindow(Windows.GameDeath) == true;
    }

    /// <summary>
    /// Fetches the service anew at each call, so it also reads the right stock after the game has
    /// been restarted.
    /// </summary>
    private static int Coins() => Session.Get<ProductService>().GetProductCount(ProductID.Coins);
}
