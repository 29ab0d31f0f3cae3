using System.Collections;

namespace Quendal.Core;

/// <summary>
/// Values that can be tuned without a new version. Subclasses read their keys in the apply operation of the answer's origin, after the base's. The client
/// outlives its scene, so the component that runs its routines must too.
/// </summary>
internal abstract class RemoteConfig : BaseRemoteConfig
{
    private readonly Component _routineHolder;
    private readonly float _fetchInterval;
    private double _lastFetched;
    private Routine? _fetching;

    protected RemoteConfig(Component routineHolder, float fetchInterval)
    {
        (_routineHolder, _fetchInterval, _lastFetched) = (routineHolder, fetchInterval, -fetchInterval);
        Outside.Remote.Fetched += Fetched;
    }

    /// <summary>Raised after each answer has been applied.</summary>
    public event Action? OnFetched;

    public bool DEBUG { get; set; }

    /// <summary>Environment, user and the attributes of game and player; sent with every fetch.</summary>
    public RemoteRequest Request { get; set; } = new();

    public ObservableProperty<bool> IsRemote { get; } = new();

    public bool IsReadyToFetch => _fetching is not { IsRunning: true } && Clock.TotalTime - _lastFetched >= _fetchInterval;

    /// <summary>Does nothing within the interval after the last answer, unless forced.</summary>
    public override void Fetch(bool force)
    {
        if (force || IsReadyToFetch)
            _fetching = _routineHolder.Run(IE_Fetch());
    }

    protected virtual void Fetched(RemoteOrigin origin)
    {
        Say("FETCHED");
        _lastFetched = Clock.TotalTime;
        switch (origin)
        {
            case RemoteOrigin.Remote: ApplyRemoteData(); break;
            case RemoteOrigin.Cached: ApplyCachedData(); break;
            case RemoteOrigin.Default: ApplyDefaultData(); break;
        }

        IsFetched = true;
        OnFetched?.Invoke();
    }

    protected virtual void ApplyDefaultData() => Apply(nameof(ApplyDefaultData));

    protected virtual void ApplyCachedData() => Apply(nameof(ApplyCachedData));

    protected virtual void ApplyRemoteData() => Apply(nameof(ApplyRemoteData));

    private void Apply(string origin)
    {
        IsRemote.Value = true;
        Say(origin);
    }

    /// <summary>The answer arrives later, through <see cref="Fetched"/>.</summary>
    private IEnumerator IE_Fetch()
    {
        IsFetched = false;
        if (!Outside.Remote.IsSignedIn)
            yield return Outside.Remote.SignIn();
        if (Outside.Remote.IsSignedIn)
            Outside.Remote.Fetch(Request);
    }

    private void Say(string text)
    {
        if (DEBUG)
            Log.Info(text);
    }
}
