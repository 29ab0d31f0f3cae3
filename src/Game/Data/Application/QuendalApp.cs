using Quendal.Core;

namespace Quendal.Data;

/// <summary>The game's application object, which stays when scenes change.</summary>
internal sealed class QuendalApp : App<QuendalApp>
{
    public const string TestSave = "MediumDifficultyTest.save";

    public override Version AppVersion => Version.Parse(Host.Version);

    /// <summary>Starts the game anew from the loader, for progress that came from elsewhere. Only services that asked for it survive.</summary>
    public static void ReloadApp()
    {
        // a scene that is still starting must not go on with services that are gone
        if (Workflow.IsCreated)
            Workflow.Instance.Abandon();
        SaveSystem.UnregisterAll();
        Instance.DIContainer.Clear();
        Scenes.Load("Loader");
    }

    /// <summary>For developers: the next start is a player's first. The copy in the cloud stays.</summary>
    public static void DeleteProgress()
    {
        Preferences.Clear();
        Errands.Disk.Finish();
        foreach (var file in new[] { SaveGameStorage.FileName, SaveGameStorage.BackupFileName })
        {
            try
            {
                Files.Delete(Path.Combine(SaveGameStorage.Folder, file));
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                // without a save there is nothing to delete
            }
        }
    }

    /// <summary>For developers: replaces the player's save with a test save from the assets. It takes effect at the next load.</summary>
    public static void ApplyTestSave()
    {
        Errands.Disk.Finish();
        try
        {
            Files.WriteWhole(Path.Combine(SaveGameStorage.Folder, SaveGameStorage.FileName), Assets.Bytes(TestSave));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error(failure.ToString());
        }
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Scenes.Keep(Object);
        Host.FrameRate = 60;
    }
}
