/*
 * Damages, removes or blocks the files of a machine or of the cloud folder, and checks that no
 * progress is silently lost. Desk and Laptop have a save folder each and share one cloud folder;
 * the number of coins tells whose save is whose, with 1000 on Desk and in the cloud at the
 * beginning. After Launch a test waits either for a scene or for LoaderAsks, the loader's question
 * which side to keep. Accidents are mostly arranged between two launches, and the files are read
 * again at the end, since the screen alone does not show what was written.
 */
using System.Diagnostics;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Online;

/// <summary>What is damaged, full, half there or does not answer costs nobody his progress.</summary>
public sealed class CloudAccidentTests : CloudMachines
{
    [Fact]
    public void A_machine_that_lost_its_preferences_does_not_lose_newer_progress_to_the_cloud()
    {
        // Played without the cloud, Desk gets ahead: 1500 coins against the cloud's 1000.
        Launch(Desk, hasCloud: false);
        WaitFor(GameScenes.MainMenu);
        SetCoins(1500);
        Close();
        // A lone brace is not valid JSON, so nothing can be read from the preferences at the next
        // start.
        File.WriteAllText(Path.Combine(FolderOf(Desk), "Preferences.json"), "{");

        Launch(Desk);
        Host.Until(() => LoaderAsks);
        // Killed with the question still open, the game must ask it again and not take it for
        // answered.
        Host.Kill();
        Launch(Desk);
        Host.Until(() => LoaderAsks);
        Wait(1);
        Click("ui/cloud_side_local");
        Click("ui/yes");
        WaitFor(GameScenes.MainMenu);
        Assert.Equal((1500, 1500), (Coins, CoinsIn(CloudData)));

        Close();
        Start(Desk);
        // The answer has settled the matter: both sides are equal and the next start finds no
        // conflict.
        Assert.Equal((DataConflictResult.None, 1500), (Cloud.LastConflictResult, Coins));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_clouds_save_makes_good_for_damaged_files_however_late_it_comes(bool hasCloud)
    {
        // Cuts the last 30 bytes off the save and its backup, so that neither can stand in for the
        // other.
        foreach (var file in (string[])[SaveGameStorage.FileName, SaveGameStorage.BackupFileName])
            File.WriteAllBytes(SaveOf(Desk, file), File.ReadAllBytes(SaveOf(Desk, file))[..^30]);
        Host.ExpectError("EndOfStream");
        Launch(Desk, hasCloud);
        if (!hasCloud)
        {
            // With no usable save and no cloud the game begins a first run. That leaves a new save
            // on Desk, so the later launch has two sides to choose from.
            WaitFor(GameScenes.Run);
            Close();
            Launch(Desk);
            Host.Until(() => LoaderAsks);
            Wait(0.7f);
            Click("ui/cloud_side_cloud");
            Click("ui/yes");
        }

        WaitFor(GameScenes.MainMenu);
        Assert.Equal((1000, 1000), (Coins, CoinsIn(CloudData)));
        if (hasCloud)
            Host.Until(() => Shows(Localization.Get("ui/save_backup_used_title")));
        // The damaged save is put aside under another name and not deleted.
        Assert.True(File.Exists(SaveOf(Desk, "Data.damaged-1.save")));
    }

    [Fact]
    public void Who_goes_on_from_an_old_backup_does_not_replace_the_clouds_newer_save()
    {
        Start(Desk);
        Host.Step(16, seconds: 20);
        SetCoins(1500);
        Host.Kill();
        // Only the save is emptied; the backup still holds the 1000 coins from before, while the
        // cloud already has 1500.
        File.WriteAllText(SaveOf(Desk), "");
        Host.ExpectError("EndOfStream");
        Launch(Desk, hasCloud: false);
        WaitFor(GameScenes.MainMenu);
        Assert.Equal(1000, Coins);
        Close();

        Launch(Desk);
        // The question alone is the proof: the older progress is not uploaded without asking.
        Host.Until(() => LoaderAsks);
        Assert.Equal(1500, CoinsIn(CloudData));
    }

    /// <summary>An upload writes the summary first, and may break off there. A folder that is carried between machines may bring one file alone.</summary>
    [Theory]
    [InlineData("summary", "missing")]
    [InlineData("summary", "unreadable")]
    [InlineData("summary", "newer than the save")]
    [InlineData("save", "missing")]
    [InlineData("both", "unreadable")]
    public void Half_a_cloud_save_is_not_overwritten_and_the_question_shows_what_would_be_taken(string half, string state)
    {
        PlayOn(Laptop, 2000);
        var kept = File.ReadAllBytes(CloudData);
        if (state == "newer than the save")
        {
            PlayOn(Laptop, 3000);
            // The summary now speaks of 3000 coins while the save beside it holds 2000.
            File.WriteAllBytes(CloudData, kept);
        }
        else if (state == "missing")
            File.Delete(half == "save" ? CloudData : CloudSummary);
        else
        {
            File.WriteAllText(CloudSummary, "{{{");
            // For "both" the shortened bytes also become kept, so the comparison at the end
            // expects the damaged save unchanged.
            File.WriteAllBytes(CloudData, half == "both" ? kept = kept[..^30] : kept);
        }

        Launch(Desk);
        if (half == "summary")
        {
            // The save itself is readable in these cases, so its 2000 coins are shown, even where
            // the summary says 3000.
            Host.Until(() => LoaderAsks);
            Wait(1);
            Assert.True(Shows("2000"));
        }
        else
        {
            // Without a usable save there is nothing to choose. The game goes on with Desk's own
            // progress, and the change to 1001 gives it something to upload.
            WaitFor(GameScenes.MainMenu);
            Host.Until(() => Shows(Localization.Get("ui/cloud_unusable")));
            SetCoins(1001);
        }

        Close();
        // A missing save counts as empty, so for "save" this demands that none was put in its
        // place.
        Assert.Equal(half == "save" ? [] : kept, File.Exists(CloudData) ? File.ReadAllBytes(CloudData) : []);
    }

    [Fact]
    public void A_new_machine_that_cannot_write_the_clouds_save_leaves_it_there_and_has_it_the_next_time()
    {
        // A folder by the name of the file that is written first makes each attempt to save fail.
        var inTheWay = Directory.CreateDirectory(SaveOf(Laptop) + ".new");
        Host.ExpectError("UnauthorizedAccess");
        Launch(Laptop);
        WaitFor(GameScenes.Run);
        inTheWay.Delete();
        // Saving works again and an upload is asked for, yet the first run just begun must not
        // replace the cloud's 1000 coins.
        SaveSystem.Save(invokeCloudSave: true);
        Close();
        Assert.Equal(1000, CoinsIn(CloudData));

        Start(Laptop);
        Assert.Equal(1000, Coins);
    }

    [Theory]
    [InlineData("the next start")]
    [InlineData("a synchronisation by hand")]
    public void A_full_disk_does_not_undo_the_choice_of_the_clouds_save(string then)
    {
        PlayOn(Laptop, 2000);
        Launch(Desk);
        Host.Until(() => LoaderAsks);
        Wait(0.7f);
        // Put there once the question is open, so that it is the chosen save that cannot be
        // written.
        var inTheWay = Directory.CreateDirectory(SaveOf(Desk) + ".new");
        Host.ExpectError("UnauthorizedAccess");
        Click("ui/cloud_side_cloud");
        Click("ui/yes");
        WaitFor(GameScenes.MainMenu);
        Host.Until(() => Shows(Localization.Get("ui/save_fails_title")));
        inTheWay.Delete();
        // Saving works again, so the game now keeps progress of its own that differs from the
        // cloud's 2000.
        SetCoins(1001);
        if (then == "the next start")
        {
            Close();
            Launch(Desk);
            Host.Until(() => LoaderAsks);
        }
        else
        {
            // Closes one notice after the other; the second between them lets the next one open
            // before the loop looks again.
            for (Wait(1); Focused is { } notice; Wait(1))
                Manager.Close(notice);
            Click("ui/settings");
            Click("ui/settings_cloud");
            Click("ui/cloud_sync");
            Host.Until(() => Focused == CloudSaveConflictDialog.WindowID);
        }

        // As the chosen save never reached the disk, the choice is still open: the cloud's save is
        // untouched and can be taken now.
        Assert.Equal(2000, CoinsIn(CloudData));
        Wait(0.7f);
        Click("ui/cloud_side_cloud");
        Click("ui/yes");
        WaitFor(GameScenes.MainMenu);
        Assert.Equal(2000, Coins);
    }

    /// <summary>A dead network share keeps whoever opens a file waiting for ever. So does a pipe that nobody writes to.</summary>
    [Fact]
    public async Task A_cloud_folder_that_does_not_answer_holds_up_neither_the_start_nor_a_save_nor_the_end()
    {
        var share = Path.Combine(CloudFolder, "Dead.entry");
        using (var made = Process.Start("mkfifo", [share]))
            await made.WaitForExitAsync();
        // Keeps the waiting short at the start, the save and the end.
        Host.HttpTimeLimit = TimeSpan.FromSeconds(0.5);

        // A blocked call could not be ended from within, so the game runs on another thread and
        // the test gives up after a minute.
        await Task.Run(() =>
        {
            Start(Desk);
            SetCoins(1001);
            SaveSystem.Save(invokeCloudSave: true);
            Close();
        }).WaitAsync(TimeSpan.FromMinutes(1));
        // The progress is safe on the machine although the cloud still has the old one. With the
        // pipe gone, the next start brings it up.
        Assert.Equal((1001, 1000), (CoinsIn(SaveOf(Desk)), CoinsIn(CloudData)));

        File.Delete(share);
        Start(Desk);
        Assert.Equal((1001, 1001), (Coins, CoinsIn(CloudData)));
    }

    [Theory]
    [InlineData("damaged")]
    [InlineData("newer")]
    public void An_unusable_cloud_save_neither_replaces_a_new_machines_nor_is_replaced(string kind)
    {
        Spoil(kind);
        var spoilt = File.ReadAllBytes(CloudData);
        Install(Laptop, coins: 77_000);
        // The second start finds a save of its own and the memory of the first, and must still
        // leave the cloud's bytes as they are.
        for (var start = 0; start < 2; start++)
        {
            Start(Laptop);
            Host.Until(() => Shows(Localization.Get("ui/cloud_unusable")));
            Assert.True(Coins >= 77_000);
            Close();
            Assert.Equal(spoilt, File.ReadAllBytes(CloudData));
        }
    }

    [Theory]
    [InlineData("deleted")]
    [InlineData("emptied")]
    [InlineData("replaced")]
    [InlineData("damaged")]
    public void Whatever_becomes_of_the_clouds_folder_while_the_game_runs_the_progress_goes_up_again(string accident)
    {
        Start(Desk);
        if (accident == "damaged")
            File.WriteAllBytes(CloudData, File.ReadAllBytes(CloudData)[..^30]);
        else
            Directory.Delete(CloudFolder, recursive: true);
        if (accident == "emptied")
            Directory.CreateDirectory(CloudFolder);
        // A file where the folder should be, so that the folder cannot simply be made again.
        if (accident == "replaced")
            File.WriteAllText(CloudFolder, "");

        SetCoins(1500);
        // Leaving the game and coming back must neither fail on the broken folder nor bring older
        // progress back.
        Host.Focus(false);
        Host.Focus(true);
        Assert.Equal((1500, 1500), (Coins, CoinsIn(SaveOf(Desk))));
        Close();
        // Makes room for the folder; the other accidents have to mend without help.
        if (accident == "replaced")
            File.Delete(CloudFolder);

        Start(Desk);
        Assert.Equal((1500, 1500), (Coins, CoinsIn(CloudData)));
    }

    [Theory]
    [InlineData("damaged")]
    [InlineData("newer")]
    public void An_unusable_cloud_save_cannot_be_chosen(string kind)
    {
        PlayOn(Laptop, 2000);
        Spoil(kind);
        Launch(Desk);
        Host.Until(() => LoaderAsks);
        Wait(0.7f);
        // A save from a newer version has no button at all. A damaged one still has it, and
        // choosing it must end with Desk's own 1000 coins.
        Assert.Equal(kind == "newer", !Playing.Hands.ButtonsFor("ui/cloud_side_cloud").Any());
        Click(kind == "newer" ? "ui/cloud_side_local" : "ui/cloud_side_cloud");
        Click("ui/yes");
        WaitFor(GameScenes.MainMenu);
        Assert.Equal(1000, Coins);
    }
}
