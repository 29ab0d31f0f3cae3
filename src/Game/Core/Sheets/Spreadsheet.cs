using System.Collections;
using System.Text;

namespace Quendal.Core;

/// <summary>Fetches the text of one sheet of a spreadsheet document by the sheet's number.</summary>
internal sealed class Spreadsheet
{
    /// <summary>The document in the web; the other sources do not ask for it.</summary>
    public string SpreadsheetID { get; set; } = "";

    public string ResourcesFolder { get; set; } = "Spreadsheets";

    public string OfflineFolder { get; set; } = Path.Combine(Files.UserFolder, "Spreadsheets");

    public StorageType Storage { get; set; } = StorageType.Resources;

    /// <summary>A routine that answers with the text or with what went wrong; sources on this machine answer before its first wait.</summary>
    public IEnumerator Get(string gid, Action<string>? onCompleted, Action<string>? onError, string format)
    {
        if ((Storage & (StorageType.Resources | StorageType.OfflineFolder)) != 0)
            GetSheetsDataFromLocalStorage(gid, onCompleted, onError);
        yield break;
    }

    public void GetSheetsDataFromLocalStorage(string gid, Action<string>? onCompleted, Action<string>? onError)
    {
        var name = gid + ".csv";
        string[] places =
        [
            .. Storage.HasFlag(StorageType.OfflineFolder) ? [Path.Combine(OfflineFolder, name)] : Array.Empty<string>(),
            .. Storage.HasFlag(StorageType.Resources) ? [Shipped(name), Shipped(gid + ".tsv")] : Array.Empty<string>(),
        ];

        if (places.FirstOrDefault(Files.Exists) is { } found)
            onCompleted?.Invoke(Encoding.UTF8.GetString(Files.ReadWhole(found)));
        else
            onError?.Invoke($"Spreadsheet {gid} not found");

        string Shipped(string file) => Path.Combine(Files.ShippedFolder, ResourcesFolder, file);
    }
}
