/*
 * Compares what the screens of the town show while the game goes on with what they show after a
 * new start, to find screens that miss a change. WalkTown opens the screens and notes their labels
 * and buttons as lines of text; WalkFreshTown walks, starts again through VisitAgain, walks once
 * more and fails on any difference. The tests change the town in between, through Happen or
 * Tongue.Change, and also check that the change was visible at all.
 */
using System.Text.RegularExpressions;
using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Town;

public sealed partial class FreshnessTests() : RealTown(Past.Beginner with { Dungeons = 3, Level = 12, Coins = 90_000, Gems = 900, Items = 40, Materials = 60 })
{
    /// <summary>What these show depends on the moment when they are opened.</summary>
    private static readonly string[] NotCompared = [CloudSaveConflictDialog.WindowID, Windows.LevelUp];

    [Fact]
    public void Whatever_happens_in_town_each_screen_shows_it_as_it_would_after_a_new_start()
    {
        var before = WalkTown();
        Happen();
        var after = WalkFreshTown();
        string[] changed = ["page-0", MainMenuWindows.HeroDetail, MainMenuWindows.Season, MainMenuWindows.Quests];
        // Without this, a Happen that changed nothing would let the comparison pass.
        Assert.All(changed, screen => Assert.NotEqual(before[screen], after[screen]));
    }

    [Fact]
    public void Another_language_reaches_each_text_of_the_town()
    {
        var before = WalkTown();
        Tongue.Change();
        Assert.DoesNotContain(World.All<Label>(), label => EnglishTime().IsMatch(label.Text));
        // Screens without lines are left out, among them those in NotCompared, which are recorded
        // as empty.
        Assert.All(WalkFreshTown(), screen => Assert.True(screen.Value.Count == 0 || !before[screen.Key].SequenceEqual(screen.Value), screen.Key));
    }

    /// <summary>Fails unless it looks just as it does after a new start.</summary>
    private Dictionary<string, List<string>> WalkFreshTown()
    {
        Wait(1);
        Dismiss();
        var town = WalkTown();
        VisitAgain();
        Dismiss();
        // Compares in both directions, so missing lines and leftover ones are both reported.
        // Except works on sets: order and repeated lines make no difference.
        var differences = WalkTown().SelectMany(screen => screen.Value
            .Except(town[screen.Key]).Select(line => $"{screen.Key} should have: {line}")
            .Concat(town[screen.Key].Except(screen.Value).Select(line => $"{screen.Key} still has: {line}"))).ToList();
        Assert.True(differences.Count == 0, string.Join('\n', differences));
        return town;
    }

    private static void Happen()
    {
        var (account, heroes, perks) = (Get<UserProfileService>().LevelSystem, Get<HeroService>(), Get<PlayerPerksService>());
        // One point more than is needed, so that LevelUp can follow: with 200 of 500 reached, 301
        // are added.
        Get<ProductService>().AddProduct(ProductID.XPAccount, account.NextLevelExperiences + 1 - account.Experiences);
        account.LevelUp();
        heroes.Upgrade(heroes.SelectedHeroID);
        heroes.Unlock(2);
        heroes.UnlockSkin(2, 1);
        perks.UpgradePerk(perks.Perks.Find(perks.UpgradeIsAvailable)!);
        Get<EquipService>().Slots[EquipLayer.MeleeWeapon]!.Level++;
        Get<DungeonQuestSystem>().GetCurrentDungeonQuests(includeLowerDifficulties: false)[0].Complete();
        Get<DailyQuestService>().QuestSystem.GetActiveQuests()[0].Complete();
        Get<SeasonService>().AddPoints(200);
        Get<DungeonService>().SelectDifficulty((int)GameDifficulty.Medium);
        Get<NoAdsService>().SetActiveState(true);
        Own(ProductID.Coins, 70);
        Give(1001001, 2, ItemRarity.Rare);
    }

    /// <summary>What can be read and pressed on each page and in each window, but for what people say.</summary>
    private Dictionary<string, List<string>> WalkTown()
    {
        Get<MagicChestService>().Full();
        Get<BoosterService>().ShowBadge.Value = false; // the walk itself would see to it half way
        var screens = new Dictionary<string, List<string>>();
        new ScreenWalk(seconds => Host.Step((int)(seconds / 0.1f), 0.1f))
        {
            // A screen that is visited again overwrites its earlier lines. Without a focused
            // window, Shown reads the whole world, which is how the pages themselves are recorded.
            Seen = (screen, _) => screens[screen] = NotCompared.Contains(screen) ? [] : Shown(Manager.FocusedWindow?.Object),
        }.WalkOnce();
        return screens;
    }

    // A line joins the path of the node to its text or to lit or grey, so a label that moved
    // elsewhere counts as a difference. Times are cut out, because they run on between two walks.
    private static List<string> Shown(SceneObject? window) =>
    [
        .. (window?.GetBelow<Label>(inactiveToo: false) ?? World.All<Label>())
            .Where(label => label.Object.GetAbove<SpeechBubble>() is null)
            .Select(label => $"{label.Object.Path} \"{Time().Replace(label.Text, "")}\""),
        .. (window?.GetBelow<Button>(inactiveToo: false) ?? World.All<Button>())
            .Select(button => $"{button.Object.Path} {(button.Interactable ? "lit" : "grey")}"),
    ];

    // Removes a whole chain of times: "Ends in 3h 20min" becomes "Ends in".
    [GeneratedRegex(@"(\s?\d+\s?([dhms]|min)\b)+")]
    private static partial Regex Time();

    // Finds a digit directly before an English unit, as in 5h or 20m, but not 20min, since the
    // letter must end the word.
    [GeneratedRegex(@"\d[dhms]\b")]
    private static partial Regex EnglishTime();
}
