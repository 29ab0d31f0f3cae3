using System.Diagnostics;
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Online;

/// <summary>Two installations of the real game on one cloud folder. Each one's progress is told by its coins.</summary>
public sealed class CloudSaveTests : RealGame
{
    private const string Desk = "desk", Laptop = "laptop";

    private readonly string _root;

    public CloudSaveTests()
    {
        _root = Files.UserFolder;
        Install(Desk);
        Start(Desk);
        Assert.Equal(DataConflictResult.None, Cloud.LastConflictResult);
        SetCoins(1000);
        Close();
    }

    private static CloudSaveService Cloud => DIContainer.Application!.Get<MobileGameService>()!.CloudSaveService;

    private static int Coins => Count(ProductID.Coins);

    private static bool LoaderAsks =>
        Scenes.Active == GameScenes.Loader && Workflow.Instance.State == WorkflowState.Done && Focused == CloudSaveConflictDialog.WindowID;

    private string CloudFolder => Path.Combine(_root, "cloud");

    private string CloudData => Path.Combine(CloudFolder, "SaveData.entry");

    private string CloudSummary => Path.Combine(CloudFolder, "SaveSummary.entry");

    [Fact]
    public void A_new_machine_takes_over_what_the_other_saved_as_it_closed()
    {
        Start(Laptop);
        Assert.Equal((1000, DataConflictResult.UseCloudData, null), (Coins, Cloud.LastConflictResult, Focused));
        Host.Kill();
        Start(Laptop);
        Assert.Equal((1000, DataConflictResult.None), (Coins, Cloud.LastConflictResult));
    }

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
        Assert.Equal((coins, coins), (Coins, CoinsIn(CloudData)));
        SetCoins(coins + 1);
        Assert.Equal(coins + 1, CoinsIn(SaveOf(Desk)));
    }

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
        Launch(Desk, hasCloud: false);
        WaitFor(GameScenes.MainMenu);
        SetCoins(1500);
        Close();
        Start(Desk);
        Assert.Equal((DataConflictResult.UseLocalData, 1500), (Cloud.LastConflictResult, CoinsIn(CloudData)));
        Close();

        Directory.Delete(CloudFolder, recursive: true);
        Start(Desk);
        Assert.Equal((DataConflictResult.UseLocalData, 1500), (Cloud.LastConflictResult, CoinsIn(CloudData)));
    }

    [Fact]
    public void Progress_of_another_machine_is_not_lost_to_a_later_evening_without_the_cloud()
    {
        PlayOn(Laptop, 2000);
        Launch(Desk, hasCloud: false);
        WaitFor(GameScenes.MainMenu);
        SetCoins(1001);
        Close();
        Launch(Desk);
        Host.Until(() => LoaderAsks);
        Assert.Equal(2000, CoinsIn(CloudData));
    }

    [Fact]
    public void A_machine_that_lost_its_preferences_does_not_lose_newer_progress_to_the_cloud()
    {
        Launch(Desk, hasCloud: false);
        WaitFor(GameScenes.MainMenu);
        SetCoins(1500);
        Close();
        File.WriteAllText(Path.Combine(_root, Desk, "Preferences.json"), "{");

        Launch(Desk);
        Host.Until(() => LoaderAsks);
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
        Assert.Equal((DataConflictResult.None, 1500), (Cloud.LastConflictResult, Coins));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_clouds_save_makes_good_for_damaged_files_however_late_it_comes(bool hasCloud)
    {
        foreach (var file in (string[])[SaveGameStorage.FileName, SaveGameStorage.BackupFileName])
            File.WriteAllBytes(SaveOf(Desk, file), File.ReadAllBytes(SaveOf(Desk, file))[..^30]);
        Host.ExpectError("EndOfStream");
        Launch(Desk, hasCloud);
        if (!hasCloud)
        {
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
        Assert.True(File.Exists(SaveOf(Desk, "Data.damaged-1.save")));
    }

    [Fact]
    public void Who_goes_on_from_an_old_backup_does_not_replace_the_clouds_newer_save()
    {
        Start(Desk);
        Host.Step(16, seconds: 20);
        SetCoins(1500);
        Host.Kill();
        File.WriteAllText(SaveOf(Desk), "");
        Host.ExpectError("EndOfStream");
        Launch(Desk, hasCloud: false);
        WaitFor(GameScenes.MainMenu);
        Assert.Equal(1000, Coins);
        Close();

        Launch(Desk);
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
            File.WriteAllBytes(CloudData, kept);
        }
        else if (state == "missing")
            File.Delete(half == "save" ? CloudData : CloudSummary);
        else
        {
            File.WriteAllText(CloudSummary, "{{{");
            File.WriteAllBytes(CloudData, half == "both" ? kept = kept[..^30] : kept);
        }

        Launch(Desk);
        if (half == "summary")
        {
            Host.Until(() => LoaderAsks);
            Wait(1);
            Assert.True(Shows("2000"));
        }
        else
        {
            WaitFor(GameScenes.MainMenu);
            Host.Until(() => Shows(Localization.Get("ui/cloud_unusable")));
            SetCoins(1001);
        }

        Close();
        Assert.Equal(half == "save" ? [] : kept, File.Exists(CloudData) ? File.ReadAllBytes(CloudData) : []);
    }

    [Fact]
    public void A_new_machine_that_cannot_write_the_clouds_save_leaves_it_there_and_has_it_the_next_time()
    {
        var inTheWay = Directory.CreateDirectory(SaveOf(Laptop) + ".new");
        Host.ExpectError("UnauthorizedAccess");
        Launch(Laptop);
        WaitFor(GameScenes.Run);
        inTheWay.Delete();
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
        var inTheWay = Directory.CreateDirectory(SaveOf(Desk) + ".new");
        Host.ExpectError("UnauthorizedAccess");
        Click("ui/cloud_side_cloud");
        Click("ui/yes");
        WaitFor(GameScenes.MainMenu);
        Host.Until(() => Shows(Localization.Get("ui/save_fails_title")));
        inTheWay.Delete();
        SetCoins(1001);
        if (then == "the next start")
        {
            Close();
            Launch(Desk);
            Host.Until(() => LoaderAsks);
        }
        else
        {
            for (Wait(1); Focused is { } notice; Wait(1))
                Manager.Close(notice);
            Click("ui/settings");
            Click("ui/settings_cloud");
            Click("ui/cloud_sync");
            Host.Until(() => Focused == CloudSaveConflictDialog.WindowID);
        }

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
        Host.HttpTimeLimit = TimeSpan.FromSeconds(0.5);

        await Task.Run(() =>
        {
            Start(Desk);
            SetCoins(1001);
            SaveSystem.Save(invokeCloudSave: true);
            Close();
        }).WaitAsync(TimeSpan.FromMinutes(1));
        Assert.Equal((1001, 1000), (CoinsIn(SaveOf(Desk)), CoinsIn(CloudData)));

        File.Delete(share);
        Start(Desk);
        Assert.Equal((1001, 1001), (Coins, CoinsIn(CloudData)));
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

        Start(Laptop);
        Assert.True(Get<NoAdsService>().IsActive.Value);
    }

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
        var own = CoinsIn(SaveOf(Laptop));
        Preferences.Set("CLOUD_SAVE_USER_ID", "somebody else");
        if (!hasCloudSave)
            Directory.Delete(CloudFolder, recursive: true);
        Launch(Laptop);
        WaitFor(hasCloudSave ? GameScenes.MainMenu : GameScenes.Run);
        Host.Until(() => Manager.IsDialogOpened);

        Assert.Equal(hasCloudSave ? DataConflictResult.UseCloudData : DataConflictResult.CreateNewSave, Cloud.LastConflictResult);
        Assert.InRange(Coins, hasCloudSave ? 1000 : 0, 1000);
        Assert.Equal(own, CoinsIn(SaveOf(Laptop, SaveGameStorage.PreviousFileName)));

        // it happens again, and the first copy is still there
        Preferences.Set("CLOUD_SAVE_USER_ID", "a third one");
        Close();
        Launch(Laptop);
        Host.Until(() => File.Exists(SaveOf(Laptop, "Data_previous.earlier-1.save")));
        Assert.Equal(own, CoinsIn(SaveOf(Laptop, "Data_previous.earlier-1.save")));
    }

    [Theory]
    [InlineData("damaged")]
    [InlineData("newer")]
    public void An_unusable_cloud_save_neither_replaces_a_new_machines_nor_is_replaced(string kind)
    {
        Spoil(kind);
        var spoilt = File.ReadAllBytes(CloudData);
        Install(Laptop, coins: 77_000);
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
        if (accident == "replaced")
            File.WriteAllText(CloudFolder, "");

        SetCoins(1500);
        Host.Focus(false);
        Host.Focus(true);
        Assert.Equal((1500, 1500), (Coins, CoinsIn(SaveOf(Desk))));
        Close();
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
        Assert.Equal(kind == "newer", !Playing.Hands.ButtonsFor("ui/cloud_side_cloud").Any());
        Click(kind == "newer" ? "ui/cloud_side_local" : "ui/cloud_side_cloud");
        Click("ui/yes");
        WaitFor(GameScenes.MainMenu);
        Assert.Equal(1000, Coins);
    }

    [Fact]
    public void A_cloud_that_comes_into_reach_late_is_read_before_it_is_written_and_the_town_asks()
    {
        PlayOn(Laptop, 2000);
        Directory.Move(CloudFolder, CloudFolder + "-away");
        File.WriteAllText(CloudFolder, "no folder");
        Start(Desk);
        File.Delete(CloudFolder);
        Directory.Move(CloudFolder + "-away", CloudFolder);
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
        Files.UserFolder = Path.Combine(_root, Desk);
        Host.Set("CloudFolder", CloudFolder);
        List<(int Local, int Cloud)> questions = [];
        var early = new CloudSaveService("SaveSummary", "SaveData", () => Assert.Fail("Reloaded"), TimeSpan.Zero)
        {
            ResolverConflictHandler = (local, cloud, _) => questions.Add((local.Coins, cloud.Coins)),
        };
        early.Synchronize(null);
        Host.Step(3);
        Assert.Equal([(0, 1000)], questions);
        Assert.Equal((true, 1000), (early.WaitForResolveConflict, CoinsIn(CloudData)));
    }

    private static int CoinsIn(string file)
    {
        var save = new SaveBinaryData();
        save.Load(File.ReadAllBytes(file));
        return save.ProductsCount[ProductID.Coins];
    }

    private string SaveOf(string machine, string file = SaveGameStorage.FileName) => Path.Combine(_root, machine, SaveGameStorage.Folder, file);

    private void Spoil(string kind)
    {
        var bytes = File.ReadAllBytes(CloudData);
        if (kind == "newer")
        {
            bytes[0]++;
            const int newest = SaveBinaryData.SERIALIZE_VERSION;
            File.WriteAllText(CloudSummary, File.ReadAllText(CloudSummary).Replace($"\"SaveVersion\":{newest}", $"\"SaveVersion\":{newest + 1}"));
        }

        File.WriteAllBytes(CloudData, kind == "newer" ? bytes : bytes[..^30]);
    }

    /// <summary>Gives the machine a save that has never met the cloud.</summary>
    private void Install(string machine, int coins = 0)
    {
        Files.UserFolder = Path.Combine(_root, machine);
        new Past { Coins = coins }.Save(Host);
        Files.UserFolder = Path.Combine(_root, machine);
    }

    private void Launch(string machine, bool hasCloud = true)
    {
        Files.UserFolder = Path.Combine(_root, machine);
        Host.Set("CloudFolder", hasCloud ? CloudFolder : "");
        Past.StartGame();
    }

    private void Start(string machine)
    {
        Launch(machine);
        WaitFor(GameScenes.MainMenu);
    }

    private void Close()
    {
        Host.CloseWindow();
        Host.Restart();
    }

    private void PlayOn(string machine, int coins)
    {
        Start(machine);
        SetCoins(coins);
        Close();
    }

    private void SetCoins(int coins)
    {
        Get<ProductService>().AddProduct(ProductID.Coins, coins - Coins);
        SaveSystem.Save();
        Host.Step(3);
    }
}
