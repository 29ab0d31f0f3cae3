/*
 * Checks the services that outlive a scene: save storage, cloud saves, remote settings and design
 * data. The constructor starts the application in Terms, adds a fake cloud and then loads Loader,
 * whose workflow steps make the services. Tests fetch services from the application's container,
 * and some reload the app or the scene to see which instances are replaced and which stay. Time
 * and pauses are driven by the shared host, which Dispose ends after each test.
 */
using Quendal.Core;
using Quendal.Data;

namespace Game.Tests.Data;

public sealed class ApplicationTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly FakeCloud _cloud = new();

    public ApplicationTests()
    {
        Scenes.Define("Terms", 0, () => [new SceneObject { Name = "Application", Components = { new QuendalApp(), new SaveSystem() } }]);
        Scenes.Define("Loader", 1, () => [Loader(new PrepareSaveGameStorage(), new PrepareQuendalRemoteConfig { _fetchIntervalInSeconds = 600 })]);
        _host.Load("Terms");
        Scenes.Keep(QuendalApp.Instance.Object);
        // Registered before Loader so that its steps can find the cloud, and protected from
        // clearing so that the same fake survives ReloadApp and goes on counting.
        QuendalApp.Instance.DIContainer.Set<ICloudSave>(_cloud, preventFromClear: true);
        _host.Load("Loader");
        _host.Step(3);
    }

    /// <summary>
    /// Asks the container each time, since a reload puts new instances into it; a variable filled
    /// earlier keeps the old one.
    /// </summary>
    private static DIContainer Services => QuendalApp.Instance.DIContainer;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_reload_makes_the_services_anew_and_leaves_none_of_the_old_at_work()
    {
        var (storage, config) = (Services.Get<SaveGameStorage>(), Services.Get<QuendalRemoteConfig>()!);
        QuendalApp.ReloadApp();
        _host.Step(5);

        Assert.NotSame(storage, Services.Get<SaveGameStorage>());
        Assert.Same(_cloud, Services.Get<ICloudSave>());
        SaveSystem.Save();
        // One save must reach the cloud once. If the old storage were still registered, there
        // would be two.
        Assert.Single(_cloud.Saves);

        Assert.Equal(2, _cloud.Syncs);
        // An absence of 59 seconds starts no sync, one of 61 does. If a sync is already running,
        // the new one waits and comes within the frames after it has ended.
        BeAway(59);
        Assert.Equal(2, _cloud.Syncs);
        _cloud.IsSyncing = true;
        BeAway(61);
        Assert.Equal(2, _cloud.Syncs);
        _cloud.IsSyncing = false;
        _host.Step(20);
        Assert.Equal(3, _cloud.Syncs);

        var answers = 0;
        config.OnFetched += () => answers++;
        // config is the instance from before the reload; it must stay silent when the new one
        // fetches.
        Services.Get<QuendalRemoteConfig>()!.Fetch(force: true);
        _host.Step(3);
        Assert.Equal(0, answers);
    }

    [Fact]
    public void Deleted_progress_does_not_come_back_from_the_backup()
    {
        SaveSystem.Save(invokeCloudSave: true);
        // A new storage reads what was really written, not what another instance holds in memory.
        Assert.NotNull(new SaveGameStorage().Load());
        Preferences.Set("seen", 1);

        QuendalApp.DeleteProgress();
        QuendalApp.DeleteProgress(); // nothing is left to delete, which is fine

        Assert.Null(new SaveGameStorage().Load());
        Assert.False(Preferences.Has("seen"));
    }

    [Fact]
    public void A_test_save_takes_the_place_of_the_players_and_a_missing_one_leaves_it_alone()
    {
        var shipped = Path.Combine(Files.ShippedFolder, QuendalApp.TestSave);
        // Makes sure the test save is missing, so that the first attempt has to log an error and
        // keep the level 0 just saved.
        File.Delete(shipped);
        SaveSystem.Save();
        _host.ExpectError(QuendalApp.TestSave);

        QuendalApp.ApplyTestSave();
        Assert.Equal(0, new SaveGameStorage().Load()!.Level);

        File.WriteAllBytes(shipped, new SaveBinaryData { Level = 14 }.Serialize());
        QuendalApp.ApplyTestSave();
        Assert.Equal(14, new SaveGameStorage().Load()!.Level);
    }

    [Fact]
    public void Remote_values_fill_records_and_broken_ones_empty_them()
    {
        var remote = new FakeRemote
        {
            ["Season"] = """{"SeasonID": 2, "Start": "2025-01-01T00:00:00Z", "End": "2025-02-01T00:00:00Z"}""",
            ["RateApp"] = """{"Enabled": false}""",
            ["AppVersion"] = "1.2",
        };
        // The fake is put in place before the config is made, and Answer then plays the part of a
        // finished fetch.
        Outside.Remote = remote;
        using var config = new QuendalRemoteConfig(0);

        remote.Answer();
        var season = config.Season.Value!;
        // The end of a season is exclusive: it is no longer valid at the very moment of End.
        Assert.Equal((2, true, false), (season.SeasonID, season.IsValid(_host.UtcNow), season.IsValid(new DateTime(2025, 2, 1))));
        // MinStars does not appear in the JSON and keeps its default of 4.
        Assert.Equal((false, 4), (config.RateApp.Value?.Enabled, config.RateApp.Value?.MinStars));
        Assert.Equal("1.2", config.Version.Value);
        Assert.Null(config.Ads.Value);

        // Neither an array nor an object without fields makes a record, so the earlier values are
        // replaced by null and not kept.
        remote["Season"] = "[1]";
        remote["RateApp"] = "{}";
        remote.Answer();
        Assert.Equal((null, null), (config.Season.Value, config.RateApp.Value));
    }

    [Fact]
    public void The_design_data_is_read_once_for_the_whole_run()
    {
        // Replaces the Loader of the constructor with one that has only the design data step.
        Scenes.Define("Loader", 1, () => [Loader(new PrepareGameDesignDatabase())]);
        _host.Load("Loader");
        _host.Step();
        var data = Services.Get<GameDesignDatabase>();
        Assert.Equal("items/coins", data?.Products[ProductID.Coins].Title);

        _host.Load("Loader");
        _host.Step();
        Assert.Same(data, Services.Get<GameDesignDatabase>());
    }

    /// <summary>
    /// The clock moves between pause and resume, so the app learns of the absence only on its
    /// return.
    /// </summary>
    private void BeAway(float seconds)
    {
        _host.Pause(true);
        _host.Sleep(TimeSpan.FromSeconds(seconds));
        _host.Pause(false);
    }

    private static SceneObject Loader(params BaseWorkflowComponent[] steps)
    {
        var workflow = new Workflow { _automaticStart = true, _mergeAppDIContainer = true, _modelsComponents = [.. steps] };
        return new SceneObject { Name = "Workflow", Components = { workflow, steps } };
    }

    private sealed class FakeRemote : Dictionary<string, string>, IRemoteSettings
    {
        public event Action<RemoteOrigin>? Fetched;

        public bool IsSignedIn => true;

        public void Answer() => Fetched?.Invoke(RemoteOrigin.Remote);

        /// <summary>
        /// IsSignedIn is true, so a sign-in would be a mistake, and the exception makes it visible.
        /// </summary>
        public IOperation SignIn() => throw new NotSupportedException();

        public void Fetch(RemoteRequest request) { }

        /// <summary>
        /// A missing key gives an empty object, which the config turns into null, as with Ads.
        /// </summary>
        public string Json(string key) => this.GetValueOrDefault(key, "{}");

        public string Text(string key) => this.GetValueOrDefault(key, "");
    }
}
