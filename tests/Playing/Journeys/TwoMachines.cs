/*
 * Plays evenings of one player on two machines that share a cloud folder, and fails as soon as a
 * save loses coins without leave. Each heap is one bit of the coin count, so plain bit arithmetic
 * tells what a save holds, lacks or was made to give up. Play runs an evening: it picks machine
 * and reach, starts the game, does some deeds and ends it by closing or killing. Step advances the
 * host by a frame, lets Watch compare the three saves with what they held before, and answers the
 * conflict dialog through Choose.
 */
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Playing;

/// <summary>
/// One player with two machines and a cloud folder that is out of reach now and then. Each heap of coins that he earns has a size of its own, so the count in a
/// save tells which of them it holds. No save, here or in the cloud, may give way to one that lacks any, unless he chose so or a copy is kept.
/// </summary>
internal sealed class TwoMachines : IDisposable
{
    /// <summary>
    /// Heap n is 1 &lt;&lt; n coins, so 28 heaps come to 268,435,455 at most, which fits an int
    /// with the coins of the beginning.
    /// </summary>
    private const int Evenings = 14, MostEarned = 28;

    /// <summary>
    /// The repeated entry makes a cloud in reach the likeliest draw.
    /// </summary>
    private static readonly string[] Machines = ["desk", "laptop"], Reaches = ["in reach", "in reach", "in reach", "switched off", "out of reach"];

    private readonly Dice _dice = new();
    private readonly TestHost _host;
    private readonly string _root;
    /// <summary>
    /// The heaps last seen in each save, by its path.
    /// </summary>
    private readonly Dictionary<string, int> _known = [];
    private readonly List<string> _story = [];
    private readonly int _coinsAtFirst;
    /// <summary>
    /// The number of heaps earned is also the bit of the next one. What was given up is a set of
    /// bits that only grows.
    /// </summary>
    private int _earned, _givenUp, _questions;
    private string _machine = "desk";

    private TwoMachines(int seed)
    {
        _dice.Seed(seed);
        _host = new TestHost(seed);
        // Kept before the loop turns the user folder to each machine in turn, since everything
        // else is found from this root.
        _root = Files.UserFolder;
        foreach (var machine in Machines)
        {
            Files.UserFolder = Path.Combine(_root, machine);
            Past.Beginner.Save(_host);
        }

        // Read from the desk but subtracted for both machines and the cloud, so they must begin
        // with the same coins. Coins that came or went by other ways would garble the bits.
        _coinsAtFirst = Coins(SaveOf("desk"))!.Value;
    }

    private static bool IsReady => Workflow.IsCreated && Workflow.Instance.State == WorkflowState.Done;

    private string CloudFolder => Path.Combine(_root, "cloud");

    private string CloudSave => Path.Combine(CloudFolder, "SaveData.entry");

    public static string Run(int seed)
    {
        using var machines = new TwoMachines(seed);
        try
        {
            for (var evening = 0; evening < Evenings; evening++)
                machines.Play();
            return $"{machines._earned} heaps of coins, {machines._questions} questions";
        }
        catch (Exception failure)
        {
            // The evenings hang on the dice, so the last steps are told along with the failure,
            // which stays attached.
            throw new InvalidOperationException($"{failure.Message}\n  {string.Join("\n  ", machines._story.TakeLast(12))}", failure);
        }
    }

    public void Dispose() => _host.Dispose();

    private void Play()
    {
        _machine = _dice.OneOf(Machines);
        var reach = _dice.OneOf(Reaches);
        _story.Add($"{_machine}, the cloud is {reach}");
        if (reach == "out of reach")
            Hide();
        Files.UserFolder = Path.Combine(_root, _machine);
        _host.Set("CloudFolder", reach == "switched off" ? "" : CloudFolder);
        Past.StartGame();
        GoToTown();
        for (var deeds = _dice.Int(0, 4); deeds > 0; deeds--)
        {
            Act();
            GoToTown();
        }

        // The cloud is back before the game ends, so that closing can reach it and Watch can read
        // its save again.
        Show();
        var isKilled = _dice.Int(0, 3) == 0;
        _story.Add(isKilled ? "killed" : "closed");
        if (!isKilled)
            _host.CloseWindow();
        // What closing wrote is checked before the restart can write over it.
        Watch();
        if (isKilled)
            _host.Kill();
        else
            _host.Restart();
        Show();
        Watch();
    }

    /// <summary>Also after a deed: the cloud's save may have come in, and the game starts anew from it.</summary>
    private void GoToTown()
    {
        for (var frames = 0; !(IsReady && Scenes.Active == GameScenes.MainMenu && ScreenFader.LoadingDone); frames++)
        {
            if (frames > 2000)
                throw new TimeoutException("The town does not come");
            Step();
        }
    }

    private void Act()
    {
        if (_earned < MostEarned && _dice.Int(0, 3) > 0)
        {
            _story.Add($"earns heap {_earned}");
            // The fourth heap has index 3 and is worth 8 coins; the count moves on only after the
            // shift.
            Session.Get<ProductService>().AddProduct(ProductID.Coins, 1 << _earned++);
        }

        if (_dice.Int(0, 3) == 0)
            Show();
        SaveSystem.Save(invokeCloudSave: _dice.Int(0, 2) == 0);
        for (var frames = _dice.Int(1, 60); frames > 0; frames--)
            Step();
        _host.Sleep(TimeSpan.FromMinutes(_dice.Int(0, 9)));
    }

    /// <summary>The folder's place is taken by something that is none.</summary>
    private void Hide()
    {
        if (!Directory.Exists(CloudFolder))
            return;
        // The folder must leave first, or its name would not be free for the file.
        Directory.Move(CloudFolder, CloudFolder + "-away");
        File.WriteAllText(CloudFolder, "");
    }

    private void Show()
    {
        // The folder that was set aside is itself the sign that the cloud is hidden; without it
        // nothing may be deleted.
        if (!Directory.Exists(CloudFolder + "-away"))
            return;
        File.Delete(CloudFolder);
        Directory.Move(CloudFolder + "-away", CloudFolder);
    }

    private void Step()
    {
        _host.Step();
        Watch();
        if (IsReady && Session.Get<WindowManager>() is { FocusedWindow.ID: CloudSaveConflictDialog.WindowID })
            Choose();
    }

    private void Choose()
    {
        var choosesCloud = _dice.Int(0, 2) == 0;
        _host.Step(40);
        // Both saves are read before the first click, while the side that will lose still has its
        // heaps. A save that is missing holds none.
        var (here, there) = (Coins(SaveOf(_machine)) ?? 0, Coins(CloudSave) ?? 0);
        // Only what the chosen side lacks is given up. With 0111 here and 1101 there, the cloud
        // costs 0010 and this machine's save costs 1000.
        _givenUp |= choosesCloud ? here & ~there : there & ~here;
        _questions++;
        _story.Add($"chooses {(choosesCloud ? "the cloud's" : "this machine's")}");
        foreach (var button in (string[])[choosesCloud ? "ui/cloud_side_cloud" : "ui/cloud_side_local", "ui/yes"])
        {
            // These steps go to the host directly, so Watch does not look until the choice is
            // complete.
            _host.Click(Hands.ButtonsFor(button).First());
            _host.Step(20);
        }
    }

    private void Watch()
    {
        foreach (var file in (string[])[SaveOf("desk"), SaveOf("laptop"), CloudSave])
        {
            // A save that is hidden or cannot be read keeps its last known heaps, and is measured
            // against them when it is back.
            if (Coins(file) is not { } now)
                continue;
            // If 0111 was known and 0101 is there now, 0010 is lost, unless the player gave it up.
            var lost = _known.GetValueOrDefault(file) & ~now & ~_givenUp;
            _known[file] = now;
            // A loss in the cloud always fails. A machine's save may lose heaps if the previous
            // save of the machine in play holds them all at this moment; if there is none, the
            // comparison with null fails too.
            if (lost != 0 && (file == CloudSave || (Coins(SaveOf(_machine, SaveGameStorage.PreviousFileName)) & lost) != lost))
                throw new InvalidOperationException($"{Path.GetRelativePath(_root, file)} lost heaps {lost:b} of {_earned}, unasked");
        }
    }

    private string SaveOf(string machine, string file = SaveGameStorage.FileName) => Path.Combine(_root, machine, SaveGameStorage.Folder, file);

    /// <summary>The heaps in a save, a bit for each.</summary>
    private int? Coins(string file) => File.Exists(file) && SaveBinaryData.Read(File.ReadAllBytes(file)) is { } save
        ? save.ProductsCount[ProductID.Coins] - _coinsAtFirst
        : null;
}
