/*
 * Exercises the services that reach outside the game: remote settings, cloud entries, web requests
 * and analytics. They are used through the static Outside and Http classes or, for the cloud, as
 * separate FolderCloud objects. Answers come during a later _host.Step, so the tests check the
 * state before the step as well as after it. Settings such as CloudFolder and AnalyticsFile decide
 * where data goes, and files land below the host's user folder.
 */
namespace Engine.Tests;

public sealed class OnlineTests : IDisposable
{
    /// <summary>
    /// One minute before the year ends, so that sleeping two minutes crosses both a month and a
    /// year.
    /// </summary>
    private readonly TestHost _host = new(utc: new DateTime(2025, 12, 31, 23, 59, 0));

    public void Dispose() => _host.Dispose();

    private sealed record Season(int SeasonNumber, DateTime Start, DateTime End, int RewardID);

    [Fact]
    public void The_shipped_season_is_that_of_the_month()
    {
        var origins = new List<RemoteOrigin>();
        Outside.Remote.Fetched += origins.Add;

        Outside.Remote.Fetch(new RemoteRequest());
        // Until a step has completed the fetch, a JSON value reads as an empty object.
        Assert.Equal("{}", Outside.Remote.Json("Season"));
        _host.Step();
        var december = Json.ReadComplete<Season>(Shorter());
        _host.Sleep(TimeSpan.FromMinutes(2));
        Outside.Remote.Fetch(new RemoteRequest());
        _host.Step();
        var january = Json.ReadComplete<Season>(Shorter());

        Assert.Equal([RemoteOrigin.Default, RemoteOrigin.Default], origins);
        // Seasons join without a gap: December's end is January's start, and January ends at
        // midnight UTC on 1 February.
        Assert.Equal(december.End, january.Start);
        Assert.Equal(new DateTime(2026, 2, 1, 0, 0, 0, DateTimeKind.Utc), january.End);
        Assert.Equal(december.SeasonNumber + 1, january.SeasonNumber);
        Assert.NotEqual(december.RewardID, january.RewardID);
        Assert.Equal("", Outside.Remote.Text("AppVersion"));

        // Reading and writing again as Season leaves only the four properties of that record in
        // the text that ReadComplete gets.
        static string Shorter() => Json.Write(Json.Read<Season>(Outside.Remote.Json("Season")));
    }

    [Fact]
    public void A_cloud_folder_carries_entries_between_machines()
    {
        var folder = Path.Combine(Files.UserFolder, "Cloud");
        _host.Set("CloudFolder", folder);
        // Two objects over one folder play two machines; they share nothing but the files.
        var (here, there) = (new FolderCloud(), new FolderCloud());
        var changes = new List<string>();
        there.DataChanged += (reason, keys) => changes.Add($"{reason} {string.Join(',', keys)}");
        var done = 0;

        there.Synchronize(succeeded => done += succeeded ? 1 : 0);
        Assert.Equal(0, done);
        _host.Step();
        here.Set("save/data", [1, 2, 3]);
        here.Set("save/summary", "{}");
        here.Synchronize();
        _host.Step();
        // The entries are in the folder by now, but the other machine sees them only after its own
        // Synchronize.
        Assert.Equal(("", null), (there.Text("save/summary"), there.ReadCloud("save/data")));
        there.Synchronize();
        _host.Step();
        Assert.Equal(["ServerChange save/data,save/summary"], changes);
        there.Set("save/data", [4]);
        // ReadCloud still returns the three bytes of the last synchronisation, not the single byte
        // just set locally.
        Assert.Equal(("{}", 3), (there.Text("save/summary"), there.ReadCloud("save/data")!.Length));

        there.Remove("save/data");
        there.Synchronize();
        here.Synchronize();
        _host.Step();
        Assert.Null(here.ReadCloud("save/data"));
        // DataChanged reports what came from elsewhere; the machine's own Set and Remove add no
        // second entry.
        Assert.Single(changes);
    }

    [Theory]
    [InlineData("data (copy of another machine).entry")]
    [InlineData("data.sync-conflict-20260101.entry")]
    [InlineData("%64ata.entry")]
    public void What_others_leave_beside_an_entry_holds_up_no_change(string leftover)
    {
        _host.Set("CloudFolder", Path.Combine(Files.UserFolder, "Cloud"));
        var cloud = new FolderCloud();
        cloud.Set("data", [1]);
        cloud.Synchronize();
        _host.Step();
        Files.WriteWhole($"Cloud/{leftover}", [9]);

        cloud.Synchronize();
        // The new value is set while a synchronisation is pending, with the stray file already in
        // the folder. The next round must carry [2], and neither the old [1] nor the stray [9] may
        // win.
        cloud.Set("data", [2]);
        _host.Step();
        cloud.Synchronize();
        _host.Step();

        Assert.Equal([2], cloud.ReadCloud("data"));
    }

    [Fact]
    public void Without_a_folder_or_with_one_that_takes_nothing_the_cloud_says_no()
    {
        var answers = new List<bool>();
        Outside.Cloud.Synchronised += answers.Add;
        Outside.Cloud.Set("key", "text");
        Assert.Equal((false, CloudAccount.NoAccount), (Outside.Cloud.IsAvailable, Outside.Cloud.User.Account));
        Outside.Cloud.Synchronize();
        _host.Step();

        // A plain file stands where a parent folder would be needed, so the cloud folder cannot be
        // created. The answer is false, just as it is without any setting.
        Files.WriteWhole("file", "in the way"u8);
        _host.Set("CloudFolder", Path.Combine(Files.UserFolder, "file", "below"));
        Outside.Cloud.Synchronize();
        _host.Step();

        Assert.Equal([false, false], answers);
    }

    [Theory]
    [InlineData("")]
    [InlineData("/redeem/news")]
    [InlineData("ftp://example.org")]
    public void What_is_no_web_address_fails_to_connect_in_a_later_frame(string address)
    {
        var request = Http.Get(address);

        Assert.False(request.IsDone);
        _host.Step();
        Assert.Equal((true, HttpOutcome.ConnectionError), (request.IsDone, request.Outcome));
    }

    [Theory]
    [InlineData("200 OK", HttpOutcome.Success)]
    [InlineData("500 Oops", HttpOutcome.OtherFailure)]
    [InlineData(null, HttpOutcome.ConnectionError)]
    public void A_server_is_asked_without_holding_up_a_frame(string? status, HttpOutcome outcome)
    {
        // Port 0 lets the system pick a free port.
        using var server = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback, 0);
        server.Start();
        var request = Http.Get($"http://127.0.0.1:{((System.Net.IPEndPoint)server.LocalEndpoint).Port}/news");
        using (var client = server.AcceptTcpClient())
        {
            // The server has accepted but not replied, so a step that waited for the answer would
            // hang here.
            _host.Step();
            Assert.False(request.IsDone);
            server.Stop();
            if (status is not null)
            {
                // The request is read before the reply is written, since closing a socket with
                // unread data can reset the connection and lose the reply. The content length is 6
                // because Ž takes two bytes in UTF-8. With a null status the connection closes
                // without a word.
                _ = client.GetStream().Read(new byte[4096]);
                client.GetStream().Write(System.Text.Encoding.UTF8.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: 6\r\nConnection: close\r\n\r\nŽofie"));
            }
        }

        // Real network time passes here, so frames are stepped until the answer arrives, for a
        // minute at most.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            _host.Step();
            return request.IsDone;
        }, TimeSpan.FromMinutes(1)));
        Assert.Equal(outcome, request.Outcome);
        Assert.True(status is null || request.Text == "Žofie");
    }

    [Fact]
    public void Events_go_to_the_file_that_a_setting_names_in_the_order_of_their_parameters()
    {
        Outside.Analytics.Enable();
        // Analytics are enabled but no file is named yet, so this event leaves no trace in the
        // text compared below.
        Outside.Analytics.Log("unheard");
        _host.Set("AnalyticsFile", "events.txt");
        Outside.Analytics.Log("EnterDungeon", new("RoomID", 5L), new("Health", 0.5), new("Hero", "Ana"));

        Assert.Equal(
            """{"event":"EnterDungeon","time":"2025-12-31T23:59:00Z","parameters":{"RoomID":5,"Health":0.5,"Hero":"Ana"}}""" + "\n",
            System.Text.Encoding.UTF8.GetString(Files.ReadWhole("events.txt")));
    }
}
