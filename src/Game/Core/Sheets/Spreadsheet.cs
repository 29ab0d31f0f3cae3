using System.Collections;
using System.Globalization;
using System.Text;

namespace Quendal.Core;

/// <summary>Fetches the text of one sheet of a spreadsheet document by the sheet's number.</summary>
internal sealed class Spreadsheet
{
    private const string SpreadsheetsUrl = "/spreadsheets/d/{0}/export?format={2}&id={0}&gid={1}";

    /// <summary>The identifier of the online document; the other sources do not need it.</summary>
    public string SpreadsheetID { get; set; } = "";

    public string ResourcesFolder { get; set; } = "Spreadsheets";

    public string OfflineFolder { get; set; } = Path.Combine(Files.UserFolder, "Spreadsheets");

    public StorageType Storage { get; set; } = StorageType.Resources;

    /// <summary>A routine that calls back with the text or an error; local sources call back before its first wait.</summary>
    public IEnumerator Get(string gid, Action<string>? onCompleted, Action<string>? onError, string format)
    {
        var isLocal = (Storage & (StorageType.Resources | StorageType.OfflineFolder)) != 0;
        if (Storage.HasFlag(StorageType.Online))
        {
            var fallBack = isLocal ? _ => GetSheetsDataFromLocalStorage(gid, onCompleted, onError) : onError;
            yield return Download(gid, text => KeepAndDeliver(gid, text, onCompleted, onError), fallBack, format);
        }
        else if (isLocal)
            GetSheetsDataFromLocalStorage(gid, onCompleted, onError);
    }

    /// <summary>Tries only the online source. The address of the service is a setting of the machine, "Spreadsheets".</summary>
    public IEnumerator Download(string gid, Action<string>? onCompleted, Action<string>? onError, string format)
    {
        var request = Http.Get(Host.Setting("Spreadsheets") + string.Format(CultureInfo.InvariantCulture, SpreadsheetsUrl, SpreadsheetID, gid, format));
        yield return request;
        (request.Outcome == HttpOutcome.Success ? onCompleted : onError)?.Invoke(request.Text);
    }

    public void GetSheetsDataFromLocalStorage(string gid, Action<string>? onCompleted, Action<string>? onError)
    {
        if (Storage.HasFlag(StorageType.OfflineFolder) && Files.Exists(CopyOf(gid)))
            onCompleted?.Invoke(Encoding.UTF8.GetString(Files.ReadWhole(CopyOf(gid))));
        else if (Storage.HasFlag(StorageType.Resources) && Assets.Text($"{ResourcesFolder}/{gid}") is { } text)
            onCompleted?.Invoke(text);
        else
            onError?.Invoke($"Spreadsheet {gid} not found");
    }

    private void KeepAndDeliver(string gid, string text, Action<string>? onCompleted, Action<string>? onError)
    {
        try
        {
            if (Storage.HasFlag(StorageType.OfflineFolder))
                Files.WriteWhole(CopyOf(gid), Encoding.UTF8.GetBytes(text));
            onCompleted?.Invoke(text);
        }
        catch (Exception failure)
        {
            onError?.Invoke(failure.Message);
        }
    }

    private string CopyOf(string gid) => Path.Combine(OfflineFolder, gid + ".csv");
}
