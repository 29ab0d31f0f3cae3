/*
 * Starts the real game on save files that are damaged, locked, newer, missing or unwritable, and
 * checks what it loads, keeps and tells the player. The constructor writes a main file and a
 * backup that differ by one coin, so a count of 501 or 500 reveals which of them was loaded. A
 * test spoils the folder first, announces the expected error, starts the game and waits for a
 * scene: the town if a save was usable, the first run if none was. Tells then closes the windows
 * while looking for a notice, so it changes what is on screen.
 */
using System.Collections;
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Game.Tests.Town;

/// <summary>The real game on a folder that something has happened to. The backup holds 500 coins, the main file one more.</summary>
public sealed class SaveSafetyTests : RealGame
{
    private readonly byte[] _backup, _main;

    public SaveSafetyTests()
    {
        Past.Beginner.Save(Host);
        var save = new SaveBinaryData();
        save.Load(File.ReadAllBytes(Main));
        save.ProductsCount[ProductID.Coins] = 500;
        File.WriteAllBytes(Backup, _backup = save.Serialize());
        save.ProductsCount[ProductID.Coins] = 501;
        File.WriteAllBytes(Main, _main = save.Serialize());
    }

    /// <summary>
    /// Worked out anew at each use, so it follows Files.UserFolder when that changes.
    /// </summary>
    private static string Main => InFolder("Data.save");

    private static string Backup => InFolder("Data_backup.save");

    /// <summary>
    /// Ordinal order puts the main file's copies before the backup's, because a dot sorts before an
    /// underscore. Only files are listed, not folders.
    /// </summary>
    private static string[] PutAside => [.. Directory.GetFiles(InFolder(""), "*.damaged-*").Order(StringComparer.Ordinal)];

    [Fact]
    public void The_backup_follows_a_good_save_once_the_town_stands_and_nobody_is_bothered()
    {
        Past.StartGame();
        // The scene is active here but not yet ready. The backup must still be the old one, since
        // a start that fails from here on would need it.
        Host.Until(() => Scenes.Active == GameScenes.MainMenu);
        Assert.Equal(_backup, File.ReadAllBytes(Backup));

        WaitFor(GameScenes.MainMenu);
        Assert.Equal(_main, File.ReadAllBytes(Backup));
        Assert.Equal((501, false), (Count(ProductID.Coins), Tells("ui/save_backup_used_title")));
    }

    /// <summary>
    /// The bytes can be read, but the services fail on the doubled key. The game must then start
    /// again from the backup, leave that file as it is and keep the bad one aside.
    /// </summary>
    [Fact]
    public void A_save_that_the_services_cannot_start_from_gives_way_to_the_backup()
    {
        var bad = WithOneDungeonTwice(_main);
        File.WriteAllBytes(Main, bad);
        Host.ExpectError("same key");

        Past.StartGame();
        WaitFor(GameScenes.MainMenu);

        Assert.Equal((500, true), (Count(ProductID.Coins), Tells("ui/save_backup_used_title")));
        Assert.Equal(_backup, File.ReadAllBytes(Backup));
        Assert.Equal(bad, File.ReadAllBytes(Assert.Single(PutAside)));
    }

    /// <summary>
    /// Each damage hits both files, so no save is left and the game begins with a first run. A
    /// zeroed file is recognized without an error being logged, hence the null.
    /// </summary>
    [Theory]
    [InlineData("cut short", "EndOfStream")]
    [InlineData("zeroed", null)]
    [InlineData("one dungeon twice", "same key")]
    public void Two_useless_files_are_kept_beside_those_of_an_earlier_accident_and_the_new_player_is_told(string damage, string? error)
    {
        var (main, backup) = (Spoil(_main), Spoil(_backup));
        File.WriteAllBytes(Main, main);
        File.WriteAllBytes(Backup, backup);
        // The number 1 is taken by an earlier accident; the new copy has to take another and leave
        // this one's single byte alone.
        File.WriteAllBytes(InFolder("Data.damaged-1.save"), [1]);
        if (error is not null)
            Host.ExpectError(error);

        Past.StartGame();
        WaitFor(GameScenes.Run);
        Assert.True(Tells("ui/save_damaged_title"));
        Host.CloseWindow();

        Assert.Equal([[1], main, backup], PutAside.Select(File.ReadAllBytes));
        // The new player's own save must have been written, with the run in it.
        Assert.NotNull(new SaveGameStorage().Load()?.Adventure);

        byte[] Spoil(byte[] good) => damage switch
        {
            "cut short" => good[..100],
            "zeroed" => new byte[good.Length],
            _ => WithOneDungeonTwice(good),
        };
    }

    /// <summary>
    /// A locked file may be perfectly good, so the backup must not replace it: the game ends and
    /// names the user's file as the cause.
    /// </summary>
    [Fact]
    public void A_save_that_cannot_be_opened_stops_the_start_and_stays_as_it_is()
    {
        Host.ExpectError("Data.save");
        using (File.Open(Main, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Past.StartGame();
            Host.Until(() => Quendal.Engine.Host.HasEnded);
        }

        Assert.Equal(FailureCause.UserFile, Quendal.Engine.Host.FailureCause);
        // Stands after the using block because the files can be read again only when the lock is
        // released.
        AssertUntouched();
    }

    [Theory]
    [InlineData("a folder")]
    [InlineData("3 GB")]
    public void A_save_that_nobody_could_read_gives_way_to_the_backup_and_is_kept(string inItsPlace)
    {
        File.Delete(Main);
        if (inItsPlace == "a folder")
            Directory.CreateDirectory(Main);
        else
            using (var file = File.Create(Main))
                file.SetLength(3L << 30);
        Host.ExpectError("Data.save");

        Past.StartGame();
        WaitFor(GameScenes.MainMenu);

        Assert.Equal((500, true), (Count(ProductID.Coins), Tells("ui/save_backup_used_title")));
        // Saving proves that the place is free again: File.Exists is false for a folder, while
        // Path.Exists accepts the kept item in either form.
        SaveSystem.Save();
        Assert.Equal((true, true), (File.Exists(Main), Path.Exists(InFolder("Data.damaged-1.save"))));
    }

    [Fact]
    public void A_save_of_a_newer_game_is_copied_before_this_one_writes_it_in_its_own_form()
    {
        // The first byte stands one above this game's own, and two bytes follow that it does not
        // know. The rest still loads, so the player keeps his 501 coins.
        byte[] newer = [(byte)(_main[0] + 1), .. _main[1..], 7, 7];
        File.WriteAllBytes(Main, newer);

        Past.StartGame();
        WaitFor(GameScenes.MainMenu);
        Assert.Equal((501, true), (Count(ProductID.Coins), Tells("ui/save_newer_title")));
        SaveSystem.Save();

        Assert.Equal(newer, File.ReadAllBytes(InFolder("Data.newer-1.save")));
        // Only after the copy was made may the main file go back to this game's first byte; the
        // next start then has nothing to tell.
        Assert.Equal(_main[0], File.ReadAllBytes(Main)[0]);
        ComeBack();
        Assert.False(Tells("ui/save_newer_title"));
    }

    /// <summary>The folder's disk is connected while a new player's first run goes on.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_save_that_appears_after_the_start_is_put_aside_with_its_backup_and_told(bool asHeQuits)
    {
        var folder = Path.GetDirectoryName(Main)!;
        var away = folder + "-away";
        Directory.Move(folder, away);
        // The link points to a name that does not exist yet, so the folder can be neither read nor
        // written and the game takes the player for a new one.
        Directory.CreateSymbolicLink(folder, away + "-yet");
        Host.ExpectError("Save");
        Past.StartGame();
        WaitFor(GameScenes.Run);
        SaveSystem.Save();

        // Now the link leads somewhere, and the old files suddenly lie where the game is about to
        // write. They must be moved aside, not overwritten.
        Directory.Move(away, away + "-yet");
        if (asHeQuits)
            ComeBack(GameScenes.Run);
        else
            SaveSystem.Save();
        Assert.True(Tells("ui/save_found_title"));
        Assert.Equal([_main, _backup], [File.ReadAllBytes(InFolder("Data.found-1.save")), File.ReadAllBytes(InFolder("Data_backup.found-1.save"))]);
        SaveSystem.Save(invokeCloudSave: true);
        ComeBack(GameScenes.Run);
        Assert.False(Tells("ui/save_found_title"));
    }

    /// <summary>
    /// The step breaks with a good save as with a bad one, so the failure says nothing about the
    /// files: the game ends with exit code 1 instead of trying the backup or putting anything
    /// aside.
    /// </summary>
    [Theory]
    [InlineData(GameScenes.Loader)]
    [InlineData(GameScenes.MainMenu)]
    public void A_start_that_fails_whatever_the_save_blames_neither_file(string scene)
    {
        Host.ExpectError("broken step");
        Past.StartGame();
        Scenes.Define(scene, 9, () => WithBrokenStep([.. scene == GameScenes.Loader ? LoaderScene.Build() : MainMenuScene.Build()]));

        Host.Until(() => Quendal.Engine.Host.HasEnded);

        Assert.Equal(1, Quendal.Engine.Host.ExitCode);
        AssertUntouched();
    }

    [Fact]
    public void A_disk_that_takes_nothing_is_told_once_and_again_when_it_does()
    {
        Past.StartGame();
        WaitFor(GameScenes.MainMenu);
        Host.ExpectError("UnauthorizedAccess");
        // A folder with this name makes saving fail while the main file itself stays readable.
        var inTheWay = Directory.CreateDirectory(Main + ".new");

        Assert.True(SavingTells("ui/save_fails_title"));
        Assert.False(SavingTells("ui/save_fails_title"));
        inTheWay.Delete();
        // The test does not save here; the game has to try again by itself and report the success.
        Host.Until(() => Shows(Localization.Get("ui/save_works_again")), limit: 11);
    }

    /// <summary>Were it waited for, the test would never end.</summary>
    [Fact]
    public void A_disk_that_keeps_the_game_waiting_stops_no_frame_and_gets_the_newest_save()
    {
        Past.StartGame();
        WaitFor(GameScenes.MainMenu);
        // Called only to close the windows that are open; the result is not used.
        Tells("");
        var before = File.ReadAllBytes(Main);

        Host.HoldDisk = true;
        for (var payment = 0; payment < 3; payment++)
        {
            Get<ProductService>().AddProduct(ProductID.Coins, 100);
            SaveSystem.Save(invokeCloudSave: true);
            Wait(0.2f);
        }
        Back();
        // While the write hangs, neither text may appear, because the game cannot know yet whether
        // the progress is saved.
        Assert.Equal((false, false), (Shows(Localization.Get("ui/quit_text")), Shows(Localization.Get("ui/quit_unsaved"))));
        Assert.Equal(before, File.ReadAllBytes(Main));

        Host.HoldDisk = false;
        Wait(0.1f);
        Assert.True(Tells("ui/quit_text"));
        // 501 coins and three payments of 100 make 801; the held-up saves must end with the newest
        // state, in both files.
        Assert.Equal([801, 801], ((string[])[Main, Backup]).Select(file => SaveBinaryData.Read(File.ReadAllBytes(file))!.ProductsCount[ProductID.Coins]));
    }

    [Fact]
    public void A_disk_that_never_answers_is_told_and_holds_nobody_who_wants_to_leave()
    {
        Past.StartGame();
        WaitFor(GameScenes.MainMenu);
        Tells("");
        Host.HoldDisk = true;
        SaveSystem.Save();
        // Long enough for the game to treat the silent disk as a failure.
        Wait(32);
        Assert.True(Tells("ui/save_fails_title"));

        Back();
        Wait(11);
        Assert.True(Tells("ui/quit_unsaved"));

        // With no patience left, closing the window does not wait for the disk but goes straight
        // to the question, and only the button ends the game.
        Host.DiskPatience = TimeSpan.Zero;
        Host.CloseWindow();
        Wait(0.7f);
        Assert.Equal((false, true), (Quendal.Engine.Host.HasEnded, Shows(Localization.Get("ui/quit_unsaved"))));
        Click("ui/quit");
        Assert.True(Quendal.Engine.Host.HasEnded);
        Host.HoldDisk = false;
    }

    [Fact]
    public void The_longest_name_of_a_folder_stays_within_its_message()
    {
        Past.StartGame();
        WaitFor(GameScenes.MainMenu);
        Tells("");
        // 220 letters without a space cannot wrap between words, so the label has to fit them in
        // some other way.
        Files.UserFolder = Path.Combine(Files.UserFolder, new string('m', 220));

        SaveNotices.Tell(SaveNotice.CannotSave);
        Wait(0.7f);

        var text = World.All<Label>().Find(label => label.Text.Contains("mmm", StringComparison.Ordinal))!.Node;
        Assert.InRange(text.Rect.Size.X, 1, ((Node)text.Parent!).Rect.Size.X);
    }

    [Fact]
    public void Closing_the_window_over_a_full_disk_asks_first()
    {
        Past.StartGame();
        WaitFor(GameScenes.MainMenu);
        Tells("");
        Host.ExpectError("UnauthorizedAccess");
        var inTheWay = Directory.CreateDirectory(Main + ".new");

        Host.CloseWindow();
        Wait(0.7f);
        Assert.Equal((false, true), (Quendal.Engine.Host.HasEnded, Shows(Localization.Get("ui/quit_unsaved"))));
        // Going back answers the question with staying. The player who then closes the window
        // twice in a row must get out, even though the disk still fails.
        Click("ui/back");
        Host.CloseWindow();
        Host.CloseWindow(); // he has read it
        Assert.True(Quendal.Engine.Host.HasEnded);

        // The counterpart: with the obstacle gone, one closing is enough and no question holds the
        // player up.
        Host.Restart();
        inTheWay.Delete();
        Past.StartGame();
        WaitFor(GameScenes.MainMenu);
        Host.CloseWindow();
        Assert.True(Quendal.Engine.Host.HasEnded);
    }

    [Fact]
    public void The_question_before_quitting_calls_the_progress_saved_only_when_it_is()
    {
        Past.StartGame();
        WaitFor(GameScenes.MainMenu);
        Host.ExpectError("UnauthorizedAccess");
        Tells("");
        var inTheWay = Directory.CreateDirectory(Main + ".new");

        Back();
        // Shows must come first in the pair, because Tells closes the question.
        Assert.Equal((false, true), (Shows(Localization.Get("ui/quit_text")), Tells("ui/quit_unsaved")));
        inTheWay.Delete();
        Back();
        Assert.Equal((true, false), (Shows(Localization.Get("ui/quit_text")), Tells("ui/quit_unsaved")));

        // With saving switched off and the main file gone, nothing on the disk holds the progress,
        // although no write has failed.
        SaveSystem.Disabled = true;
        File.Delete(Main);
        Back();
        Assert.True(Tells("ui/quit_unsaved"));
    }

    [Fact]
    public void The_dice_are_seeded_before_the_first_run_is_made_and_afresh_in_the_town()
    {
        File.Delete(Main);
        File.Delete(Backup);
        // Two different chances must give two different runs; a seed drawn too late would be the
        // same both times.
        Assert.NotEqual(FirstRunSeed(chance: 1), FirstRunSeed(chance: 2));

        var draws = 0;
        // Counts how often chance is asked for; loading the town again has to ask at least once.
        Host.Chance = () => (ulong)++draws;
        Scenes.Load(GameScenes.MainMenu);
        WaitFor(GameScenes.MainMenu);
        Assert.NotEqual(0, draws);

        int FirstRunSeed(ulong chance)
        {
            Host.Restart();
            // Otherwise the second call could find the run that the first one saved and return its
            // seed.
            File.Delete(Main);
            Host.Chance = () => chance;
            Past.StartGame();
            WaitFor(GameScenes.Run);
            return Runs.Data!.Seed;
        }
    }

    private static string InFolder(string file) => Path.Combine(Files.UserFolder, "Save", file);

    /// <summary>
    /// Needs a save with at least one dungeon. The result is well formed, so the damage shows only
    /// when something builds a table keyed by dungeon.
    /// </summary>
    private static byte[] WithOneDungeonTwice(byte[] good)
    {
        var save = new SaveBinaryData();
        save.Load(good);
        save.DungeonsProgress.Add(save.DungeonsProgress[0]);
        return save.Serialize();
    }

    /// <summary>
    /// Expects the workflow on the first object of the scene. The step goes to the front of its
    /// list so that it breaks before the others there have run.
    /// </summary>
    private static SceneObject[] WithBrokenStep(SceneObject[] scene)
    {
        var workflow = scene[0].Get<Workflow>()!;
        workflow._showViewsComponents.Insert(0, scene[0].Add<BrokenStep>());
        return scene;
    }

    /// <summary>
    /// Leaves the windows open after the restart, so that a test can still look for a notice.
    /// </summary>
    private void ComeBack(string scene = GameScenes.MainMenu)
    {
        Host.CloseWindow();
        Host.Restart();
        Past.StartGame();
        WaitFor(scene);
    }

    private bool SavingTells(string key)
    {
        SaveSystem.Save();
        return Tells(key);
    }

    /// <summary>Whether the text is shown while the player closes one window after the other.</summary>
    private bool Tells(string key)
    {
        // Looked for before the first closing and again after each one, since a notice may wait
        // behind another window. One closing is tried even if no window has the focus, and
        // questions are closed too. It ends only when nothing is focused.
        var isShown = Shows(Localization.Get(key));
        do
        {
            Manager.Close(Manager.FocusedWindow);
            Wait(0.4f);
            isShown |= Shows(Localization.Get(key));
        }
        while (Focused is not null);
        return isShown;
    }

    private void AssertUntouched()
    {
        Assert.Equal([_main, _backup], [File.ReadAllBytes(Main), File.ReadAllBytes(Backup)]);
        Assert.Empty(PutAside);
    }

    private sealed class BrokenStep : BaseWorkflowComponent
    {
        /// <summary>
        /// Saves before it throws, to prove that even a save asked for during a failing start
        /// leaves both files alone. Without a yield this is a plain method, so the exception comes
        /// from the call itself, not from the first step of the enumeration.
        /// </summary>
        public override IEnumerator IE_Execute()
        {
            SaveSystem.Save(invokeCloudSave: true);
            throw new InvalidOperationException("broken step");
        }
    }
}
