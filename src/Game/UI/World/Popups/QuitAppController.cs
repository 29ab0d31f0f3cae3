using System.Collections;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>The dialog that asks whether the player wants to quit.</summary>
internal sealed class QuitAppController : BaseController
{
    public const string WindowID = "Quit";

    [Inject] internal SaveGameStorage _storage = null!;

    /// <summary>Null until the disk has answered.</summary>
    public ObservableProperty<bool?> IsSaved { get; } = new();

    public static void Quit() => Host.Quit();

    /// <summary>Saves now, so that what the question says about the player's progress is true.</summary>
    public void Save()
    {
        SaveSystem.Save();
        Run(AwaitDisk());
    }

    public void Close() => CloseWindow();

    private IEnumerator AwaitDisk()
    {
        var late = Clock.RealTime + Errands.Patience.TotalSeconds;
        for (IsSaved.Value = null; Errands.Disk.IsBusy;)
        {
            if (Clock.RealTime > late)
                IsSaved.Value = false;
            yield return null;
        }

        IsSaved.Value = SaveNotices.IsAllWritten() && _storage.ExistsData;
    }
}
