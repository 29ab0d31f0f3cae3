/*
 * Plays evenings on a desk and a laptop in turn and checks which save wins when they meet in the
 * cloud. A start ends in one of a few ways: nothing to settle, the cloud's save taken, the local
 * one sent up, or a question to the player when both sides have moved on. The coin counts tell the
 * saves apart, and LastConflictResult tells how the game decided. Later tests let the cloud
 * change, vanish or return while the game runs, where the question has to wait for the town.
 */
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Online;

/// <summary>Which progress counts where two machines share a cloud.</summary>
public sealed class CloudSaveTests : CloudMachines
{
    [Fact]
    public void A_new_machine_takes_over_what_the_other_saved_as_it_closed()
    {
        Start(Laptop);
        Assert.Equal((1000, DataConflictResult.UseCloudData, null), (Coins, Cloud.LastConflictResult, Focused));
        // Killed and not closed: the second start must find the 1000 coins and nothing left to
        // settle, without the help of an orderly exit.
        Host.Kill();
        Start(Laptop);
        Assert.Equal((1000, DataConflictResult.None), (Coins, Cloud.LastConflictResult));
    }

    /// <summary>
    /// The laptop brings 2000 to the cloud while the desk still has 1000, so the desk has to ask.
    /// Waiting and going back must not answer for the player. The side not wanted is clicked first
    /// and refused with "no", which has to lead back to the same dialog.
    /// </summary>
    [Theory]
    [InlineData(true, 1000)]
    [InlineData(false, 2000)]
    public void The_loader_waits_until_the_player_has_chosen_and_confirmed(bool keepsLocal, int coins)
    {
        PlayOn(Laptop, 2000);
        Launch(Desk);
        Host.Until(() => LoaderAsks);
        Wait(3);
        Back();
        Assert.True(Shows("1000") && Shows("2000"));
        Click(keepsLocal ? "ui/cloud_side_cloud" : "ui/cloud_side_local");
        Click("ui/no");
        Assert.Equal((GameScenes.Loader, CloudSaveConflictDialog.WindowID), (Scenes.Active, Focused));

        Click(keepsLocal ? "ui/cloud_side_local" : "ui/cloud_side_cloud");
        Click("ui/yes");
        WaitFor(GameScenes.MainMenu);
        // The choice counts for both places: keeping the local 1000 also replaces the 2000 in the
        // cloud.
        Assert.Equal((coins, coins), (Coins, CoinsIn(CloudData)));
        SetCoins(coins + 1);
        Assert.Equal(coins + 1, CoinsIn(SaveOf(Desk)));
    }

    /// <summary>
    /// Left and then right end on the cloud's side, Enter opens the confirmation, and the second
    /// left with Enter agrees to it. The 2000 coins at the end prove that the cloud's side was the
    /// one chosen.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_choice_can_be_made_with_keys_or_a_pad_alone(bool byPad)
    {
        PlayOn(Laptop, 2000);
        Launch(Desk);
        Host.Until(() => LoaderAsks);
        Wait(1);
        var (cross, south) = (Devices.Find("<Gamepad>/dpad")!, Devices.Find("<Gamepad>/buttonSouth")!);
        foreach (var key in (Key[])[Key.LeftArrow, Key.RightArrow, Key.Enter, Key.LeftArrow, Key.Enter])
        {
            if (!byPad)
                Host.Press(key);
            else if (key == Key.Enter)
                south.IsPressed = true;
            else
                cross.Stick = key == Key.LeftArrow ? -Vector2.UnitX : Vector2.UnitX;
            // The pad's controls are held for this one frame and then released, so that each round
            // counts as a new press.
            Host.Step();
            (cross.Stick, south.IsPressed) = (default, false);
            Wait(0.8f);
        }

        WaitFor(GameScenes.MainMenu);
        Assert.Equal(2000, Coins);
    }

    [Fact]
    public void Progress_made_out_of_the_clouds_reach_goes_up_without_a_question()
    {
        // The cloud still holds the 1000 that the desk itself left there, so only one side has
        // moved on. The 1500 must have gone up by the time the town is reached.
        PlayOffline(1500);
        Start(Desk);
        Assert.Equal((DataConflictResult.UseLocalData, 1500), (Cloud.LastConflictResult, CoinsIn(CloudData)));
        Close();

        // With the cloud's folder gone there is nothing to compare with; the local save goes up
        // again and the folder is made anew.
        Directory.Delete(CloudFolder, recursive: true);
        Start(Desk);
        Assert.Equal((DataConflictResult.UseLocalData, 1500), (Cloud.LastConflictResult, CoinsIn(CloudData)));
    }

    [Fact]
    public void It_does_so_too_when_the_clock_was_ahead_at_the_last_meeting()
    {
        // The 1400 are saved with the clock thirty days ahead, so the 1500 made afterwards carry
        // an earlier time. Choosing the later time stamp would bring back the 1400.
        Host.Sleep(TimeSpan.FromDays(30));
        PlayOn(Desk, 1400);
        Host.Sleep(-TimeSpan.FromDays(30));
        PlayOffline(1500);

        Start(Desk);
        Assert.Equal((DataConflictResult.UseLocalData, 1500), (Cloud.LastConflictResult, CoinsIn(CloudData)));
    }

    [Fact]
    public void Progress_of_another_machine_is_not_lost_to_a_later_evening_without_the_cloud()
    {
        // The desk's 1001 are saved last but grew out of the old 1000, not out of the laptop's
        // 2000. Being later must not be enough to win, and the cloud must stay untouched while the
        // question is open.
        PlayOn(Laptop, 2000);
        PlayOffline(1001);
        Launch(Desk);
        Host.Until(() => LoaderAsks);
        Assert.Equal(2000, CoinsIn(CloudData));
    }

    [Fact]
    public void What_was_bought_for_money_is_owned_on_every_machine()
    {
        Start(Desk);
        Host.Store.Asks = null;
        Get<ShopService>().Buy(ShopCatalogue.NoAds, PayType.IAP, null);
        Host.Step(5);
        SaveSystem.Save(invokeCloudSave: true);
        Close();

        // The laptop has no save of its own and takes the desk's from the cloud, and the purchase
        // comes with it.
        Start(Laptop);
        Assert.True(Get<NoAdsService>().IsActive.Value);
    }

    /// <summary>
    /// Four steps of 20 seconds make 80, too few for the plain save of 1100 to go up. Twelve more
    /// make 320, past the 300 of five minutes, so 1200 goes up. 1300 follows at once and would have
    /// to wait again, but losing the focus sends it.
    /// </summary>
    [Fact]
    public void Plain_saves_go_up_every_five_minutes_and_the_one_on_leaving_at_once()
    {
        Start(Desk);
        Host.Step(4, seconds: 20);
        SetCoins(1100);
        Assert.Equal(1000, CoinsIn(CloudData));
        Host.Step(12, seconds: 20);
        SetCoins(1200);
        Assert.Equal(1200, CoinsIn(CloudData));
        SetCoins(1300);
        Host.Focus(false);
        Host.Step(2);
        Assert.Equal(1300, CoinsIn(CloudData));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Another_account_replaces_the_save_but_keeps_a_copy_and_says_so(bool hasCloudSave)
    {
        Install(Laptop, coins: 77_000);
        // Read back from the file, so that the copies below are compared with what was really
        // saved.
        var own = CoinsIn(SaveOf(Laptop));
        Preferences.Set("CLOUD_SAVE_USER_ID", "somebody else");
        if (!hasCloudSave)
            Directory.Delete(CloudFolder, recursive: true);
        Launch(Laptop);
        WaitFor(hasCloudSave ? GameScenes.MainMenu : GameScenes.Run);
        Host.Until(() => Manager.IsDialogOpened);

        Assert.Equal(hasCloudSave ? DataConflictResult.UseCloudData : DataConflictResult.CreateNewSave, Cloud.LastConflictResult);
        // With a cloud save the range is 1000 to 1000, an exact match; a new save may have
        // anything from 0 to 1000, which still rules out the other account's coins.
        Assert.InRange(Coins, hasCloudSave ? 1000 : 0, 1000);
        Assert.Equal(own, CoinsIn(SaveOf(Laptop, SaveGameStorage.PreviousFileName)));

        // it happens again, and the first copy is still there
        Preferences.Set("CLOUD_SAVE_USER_ID", "a third one");
        Close();
        Launch(Laptop);
        Host.Until(() => File.Exists(SaveOf(Laptop, "Data_previous.earlier-1.save")));
        Assert.Equal(own, CoinsIn(SaveOf(Laptop, "Data_previous.earlier-1.save")));
    }

    [Fact]
    public void A_cloud_that_comes_into_reach_late_is_read_before_it_is_written_and_the_town_asks()
    {
        PlayOn(Laptop, 2000);
        // A plain file takes the place of the folder, because a folder that is merely missing
        // would be created by the game. Here the start must go on without a cloud.
        Directory.Move(CloudFolder, CloudFolder + "-away");
        File.WriteAllText(CloudFolder, "no folder");
        Start(Desk);
        File.Delete(CloudFolder);
        Directory.Move(CloudFolder + "-away", CloudFolder);
        // This save is the first after the cloud has come back. It must find the laptop's 2000 and
        // ask, not write 1001 over them.
        SetCoins(1001);

        Host.Until(() => Focused == CloudSaveConflictDialog.WindowID);
        Wait(0.7f);
        Click("ui/cloud_side_cloud");
        Click("ui/yes");
        WaitFor(GameScenes.MainMenu);
        Assert.Equal(2000, Coins);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_machine_that_slept_asks_in_the_town_before_it_saves_over_what_another_brought_to_the_cloud(bool inARun)
    {
        // The cloud is put back to its state before the laptop's evening, so that the desk starts
        // without a conflict. The laptop's files are then laid under the running game, as if they
        // had arrived while the machine slept.
        var before = Entries();
        PlayOn(Laptop, 2000);
        var after = Entries();
        Bring(before);
        Start(Desk);
        if (inARun)
        {
            Click("ui/play");
            WaitFor(GameScenes.Run);
        }

        Bring(after);
        Host.Sleep(TimeSpan.FromHours(9));
        if (inARun)
        {
            // A save in the middle of a run finds the conflict too, but the question is only
            // expected once the town is back.
            SaveSystem.Save(invokeCloudSave: true);
            Wait(1);
            Scenes.Load(GameScenes.MainMenu);
            Host.Step(2);
            WaitFor(GameScenes.MainMenu);
            SaveSystem.Save();
        }

        Host.Until(() => Focused == CloudSaveConflictDialog.WindowID);
        Assert.Equal(2000, CoinsIn(CloudData));

        // a run that was about to begin takes the question away, but not for good
        Scenes.Load(GameScenes.MainMenu);
        // The scene being left is a town as well, so two frames pass first; otherwise WaitFor
        // could take the old one for the new.
        Host.Step(2);
        WaitFor(GameScenes.MainMenu);
        SaveSystem.Save();
        Host.Until(() => Focused == CloudSaveConflictDialog.WindowID);

        Dictionary<string, byte[]> Entries() => Directory.EnumerateFiles(CloudFolder).ToDictionary(file => file, File.ReadAllBytes);

        static void Bring(Dictionary<string, byte[]> entries)
        {
            foreach (var (file, bytes) in entries)
                File.WriteAllBytes(file, bytes);
        }
    }

    /// <summary>
    /// After the deletion even a save that asks for an upload writes only the local file. The sync
    /// button brings the copy back with 1400. With automatic sync off, 1500 stays local, and
    /// switching it on again sends it up without another save.
    /// </summary>
    [Fact]
    public void A_deleted_copy_stays_away_until_asked_for_and_saving_goes_on()
    {
        Start(Desk);
        Click("ui/settings");
        Click("ui/settings_cloud");
        Click("ui/cloud_delete");
        Click("ui/yes");
        SetCoins(1400);
        SaveSystem.Save(invokeCloudSave: true);
        Host.Step(3);
        Assert.Equal((false, 1400), (File.Exists(CloudData), CoinsIn(SaveOf(Desk))));
        Click("ui/cloud_sync");
        Assert.Equal(1400, CoinsIn(CloudData));

        var automatic = World.First<CloudSaveView>()!._autoSync;
        Click(automatic);
        SetCoins(1500);
        SaveSystem.Save(invokeCloudSave: true);
        Host.Step(3);
        Assert.Equal((false, 0, 1400), (automatic.IsOn, Preferences.Int("CLOUD_SAVE_AUTO_SYNC"), CoinsIn(CloudData)));
        Click(automatic);
        Assert.Equal((true, 1500), (automatic.IsOn, CoinsIn(CloudData)));
    }

    [Fact]
    public void A_cloud_that_answers_before_the_save_is_read_is_left_to_the_player()
    {
        Files.UserFolder = FolderOf(Desk);
        Host.Set("CloudFolder", CloudFolder);
        List<(int Local, int Cloud)> questions = [];
        // A service of its own, without a running game: no local save has been read, so its side
        // counts 0 coins against the cloud's 1000. It must neither reload nor upload, only hand
        // both summaries to the handler and keep waiting.
        var early = new CloudSaveService("SaveSummary", "SaveData", () => Assert.Fail("Reloaded"), TimeSpan.Zero)
        {
            ResolverConflictHandler = (local, cloud, _) => questions.Add((local.Coins, cloud.Coins)),
        };
        early.Synchronize(null);
        Host.Step(3);
        Assert.Equal([(0, 1000)], questions);
        Assert.Equal((true, 1000), (early.WaitForResolveConflict, CoinsIn(CloudData)));
    }
}
