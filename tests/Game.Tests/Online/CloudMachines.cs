/*
 * Keeps two installations of the game, each in its own folder below one root, against a single
 * cloud folder. The constructor leaves the desk closed with 1000 coins, and derived tests begin
 * from there. Only one machine runs at a time: Launch points the host at its folder, and the game
 * has to be closed or killed before the next start. Tests compare Coins in the running game with
 * CoinsIn, which reads a save file straight from disk.
 */
using Playing;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;
using Quendal.UI;

namespace Game.Tests.Online;

/// <summary>Two installations of the real game on one cloud folder. Each one's progress is told by its coins.</summary>
public abstract class CloudMachines : RealGame
{
    private protected const string Desk = "desk", Laptop = "laptop";

    private readonly string _root;

    protected CloudMachines()
    {
        _root = Files.UserFolder;
        Install(Desk);
        Start(Desk);
        Assert.Equal(DataConflictResult.None, Cloud.LastConflictResult);
        SetCoins(1000);
        Close();
    }

    private protected static CloudSaveService Cloud => DIContainer.Application!.Get<MobileGameService>()!.CloudSaveService;

    private protected static int Coins => Count(ProductID.Coins);

    private protected static bool LoaderAsks =>
        Scenes.Active == GameScenes.Loader && Workflow.Instance.State == WorkflowState.Done && Focused == CloudSaveConflictDialog.WindowID;

    private protected string CloudFolder => Path.Combine(_root, "cloud");

    private protected string CloudData => Path.Combine(CloudFolder, "SaveData.entry");

    private protected string CloudSummary => Path.Combine(CloudFolder, "SaveSummary.entry");

    private protected static int CoinsIn(string file)
    {
        var save = new SaveBinaryData();
        save.Load(File.ReadAllBytes(file));
        return save.ProductsCount[ProductID.Coins];
    }

    private protected string SaveOf(string machine, string file = SaveGameStorage.FileName) =>
        Path.Combine(FolderOf(machine), SaveGameStorage.Folder, file);

    private protected string FolderOf(string machine) => Path.Combine(_root, machine);

    /// <summary>
    /// "newer" raises the first byte of the data and the SaveVersion in the summary by one
    /// together; the summary must hold that text without blanks for the replacement to match.
    /// Another kind cuts the last 30 bytes off the data and leaves the summary alone.
    /// </summary>
    private protected void Spoil(string kind)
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
    private protected void Install(string machine, int coins = 0)
    {
        Files.UserFolder = FolderOf(machine);
        new Past { Coins = coins }.Save(Host);
        Files.UserFolder = FolderOf(machine);
    }

    /// <summary>
    /// Returns without waiting for a scene, so that a test can watch the loader. Both settings must
    /// be in place before the game starts.
    /// </summary>
    private protected void Launch(string machine, bool hasCloud = true)
    {
        Files.UserFolder = FolderOf(machine);
        Host.Set("CloudFolder", hasCloud ? CloudFolder : "");
        Past.StartGame();
    }

    private protected void Start(string machine)
    {
        Launch(machine);
        WaitFor(GameScenes.MainMenu);
    }

    private protected void Close()
    {
        Host.CloseWindow();
        Host.Restart();
    }

    private protected void PlayOn(string machine, int coins)
    {
        Start(machine);
        SetCoins(coins);
        Close();
    }

    /// <summary>An evening without the cloud.</summary>
    private protected void PlayOffline(int coins)
    {
        Launch(Desk, hasCloud: false);
        WaitFor(GameScenes.MainMenu);
        SetCoins(coins);
        Close();
    }

    /// <summary>
    /// Adds the difference, which is negative when coins are to go: from 1000 to 1500 it adds 500.
    /// The save here is a plain one, which does not ask for an upload.
    /// </summary>
    private protected void SetCoins(int coins)
    {
        Get<ProductService>().AddProduct(ProductID.Coins, coins - Coins);
        SaveSystem.Save();
        Host.Step(3);
    }
}
