using System.Text.Json;
using Quendal.Core;
using Quendal.Online;

namespace Quendal.Data;

/// <summary>
/// What can be tuned from outside. Everything is null until the first answer, and again when an answer lacks it; readers then use their own settings.
/// </summary>
internal sealed class QuendalRemoteConfig : RemoteConfig, IDisposable
{
    public QuendalRemoteConfig(float fetchInterval)
        : base(QuendalApp.Instance, fetchInterval) => QuendalApp.Instance.OnPause += HandlePause;

    public ObservableProperty<SeasonConfigData?> Season { get; } = new();

    public ObservableProperty<BoardConfigData?> Board { get; } = new();

    public ObservableProperty<RateAppConfigData?> RateApp { get; } = new();

    public ObservableProperty<AdsConfigData?> Ads { get; } = new();

    public ObservableProperty<AdaptiveDifficultyConfigData?> AdaptiveDifficulty { get; } = new();

    /// <summary>The newest version of the game.</summary>
    public ObservableProperty<string?> Version { get; } = new();

    public void Dispose()
    {
        Outside.Remote.Fetched -= Fetched;
        if (QuendalApp.IsCreated)
            QuendalApp.Instance.OnPause -= HandlePause;
    }

    protected override void ApplyDefaultData()
    {
        base.ApplyDefaultData();
        ApplyAppConfig();
    }

    protected override void ApplyCachedData()
    {
        base.ApplyCachedData();
        ApplyAppConfig();
    }

    protected override void ApplyRemoteData()
    {
        base.ApplyRemoteData();
        ApplyAppConfig();
    }

    private void ApplyAppConfig()
    {
        ApplyConfigData(Season, "Season");
        ApplyConfigData(Board, "Board");
        ApplyConfigData(RateApp, "RateApp");
        ApplyConfigData(Ads, "Ads");
        ApplyAdsConfig(Ads.Value);
        ApplyConfigData(AdaptiveDifficulty, "AdaptiveDifficulty");
        Version.Value = Outside.Remote.Text("AppVersion");
    }

    private static void ApplyAdsConfig(AdsConfigData? data)
    {
        if (data is null || !Advertisement.IsCreated)
            return;
        if (data.FirstAdShowInterval > 0)
            Advertisement.Instance.FirstAdShowInterval = data.FirstAdShowInterval;
        if (data.NextAdShowInterval > 0)
            Advertisement.Instance.NextAdShowInterval = data.NextAdShowInterval;
    }

    private static void ApplyConfigData<T>(ObservableProperty<T?> property, string key)
        where T : class
    {
        try
        {
            var json = Outside.Remote.Json(key);
            property.Value = json is "" or "{}" ? null : Json.Read<T>(json);
        }
        catch (JsonException)
        {
            property.Value = null;
        }
    }

    /// <summary>Coming back to the main menu may bring a new season or board. A clock that was put right may end a season anywhere.</summary>
    private void HandlePause(bool paused)
    {
        if (!paused && (Scenes.Active == "MainMenu" || Season.Value?.IsValid(Clock.UtcNow) == false))
            Fetch(force: false);
    }
}
