using System.Text;

namespace Quendal.Dungeon;

/// <summary>A file that lists finished runs, for whoever balances the game. Failures are thrown; a file that cannot be read is never replaced.</summary>
internal sealed class Report
{
    public static string Path => System.IO.Path.Combine(Files.UserFolder, "GameProgressReport.json");

    public List<Adventure> Adventures { get; set; } = [];

    /// <summary>An empty report while there is no file.</summary>
    public static Report GetReport() => Files.Exists(Path) ? Json.ReadComplete<Report>(Encoding.UTF8.GetString(Files.ReadWhole(Path))) : new();

    public static void SaveAdventure(Adventure adventure)
    {
        var report = GetReport();
        report.Adventures.Add(adventure);
        Files.WriteWhole(Path, Encoding.UTF8.GetBytes(Json.Write(report)));
    }
}
