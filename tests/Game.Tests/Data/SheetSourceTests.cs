/*
 * Checks where a Spreadsheet takes its text from for each mix of StorageType flags, with a
 * loopback server in place of the web. Read runs the download as a coroutine on an empty component
 * and steps the host until it ends. The checks build on each other: the copy that the web answer
 * leaves in the offline folder serves the later reads.
 */
using System.Diagnostics;
using Game.Tests.Online;
using Quendal.Core;

namespace Game.Tests.Data;

public sealed class SheetSourceTests : IDisposable
{
    private const string Sheet = "974147216", Address = $"/spreadsheets/d/document/export?format=csv&id=document&gid={Sheet}";

    private readonly TestHost _host = new();
    private readonly LoopbackServer _server = new();

    public void Dispose()
    {
        _host.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void A_sheet_from_the_web_is_kept_for_a_time_without_it()
    {
        const StorageType web = StorageType.Online | StorageType.OfflineFolder;
        _host.Set("Spreadsheets", _server.Address);
        Assert.Equal($"Spreadsheet {Sheet} not found", Read(web));

        _server.Answers[Address] = LoopbackServer.Says("ID,Title\n1,čaj");
        Assert.Equal("ID,Title\n1,čaj", Read(web));

        // From here on the server has nothing to give, so the same text can come only from the
        // kept copy.
        _server.Answers.Clear();
        Assert.Equal("ID,Title\n1,čaj", Read(web));
        Assert.Equal("ID,Title\n1,čaj", Read(StorageType.OfflineFolder | StorageType.Resources));
        Assert.Contains("coins", Read(StorageType.Resources));
        Assert.Equal("", Read(StorageType.None));
    }

    /// <summary>The sheet's text, or the error.</summary>
    private string Read(StorageType storage)
    {
        var answer = "";
        var sheets = new Spreadsheet { SpreadsheetID = "document", Storage = storage };
        var reading = World.Add(new SceneObject()).Add<Reader>().Run(sheets.Get(Sheet, text => answer = text, error => answer = error, "csv"));
        // The answer comes over a real connection, so the limit is in wall-clock time and not in
        // frames.
        for (var limit = Stopwatch.StartNew(); reading is { IsRunning: true }; _host.Step())
            Assert.True(limit.Elapsed.TotalSeconds < 25, "The answer did not come");
        return answer;
    }

    private sealed class Reader : Component;
}
