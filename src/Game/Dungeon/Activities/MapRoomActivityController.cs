using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.UI;

namespace Quendal.Dungeon;

/// <summary>
/// The task of a room, with a time limit and points. It counts and announces; the room binds the rules: what finishes it, what fails it, and what is
/// cleared away at its end.
/// </summary>
internal class MapRoomActivityController : Component, IGift
{
    /// <summary>Whoever is announced is fought: in so many last seconds nobody is, and who has beaten all others by then has beaten everybody.</summary>
    private const float LastCall = 8;

    /// <summary>Seconds; 0 or less for no limit.</summary>
    internal float _lifetime;

    [Inject] internal MapController? _map;
    [Inject] internal PlayerCharacter? _hero;
    [Inject(DIConstants.Player)] internal HitableModule? _playerHitableModule;

    private bool _started, _hasCalledWaves, _isContinued;
    private float _elapsed;
    private WaveEnemySpawner? _spawner;

    public MapRoomActivityInfo? Info { get; init; }

    /// <summary>Starts as soon as the room is prepared.</summary>
    public bool StartAutomatically { get; init; }

    /// <summary>Seconds before the start; below 0 it does not even wait a frame.</summary>
    public float StartDelay { get; init; }

    /// <summary>So many seconds before the start the first creatures are announced: they come as its clock begins to run.</summary>
    public float WavesAhead { get; init; }

    /// <summary>While it says so its clock stands still.</summary>
    public Func<bool>? Waits { get; set; }

    /// <summary>For the room's own use: the activity does not read it.</summary>
    public float SpawnDelay { get; init; }

    public float Lifetime => _lifetime;

    public bool ShowTimer { get; init; }

    public SceneObject? SafePoint { get; set; }

    public bool NoRewardsOnFail { get; init; }

    /// <summary>The rewards hear of the points only at the end.</summary>
    public bool IgnoreReachRewardsDuringActivity { get; init; }

    public int PointsMax { get; init; }

    public int PointsOnStart { get; init; }

    public int PointsPerKill { get; init; }

    public int PointsPerWave { get; init; }

    public float PointsPerSecond { get; init; }

    public bool ShowRewards { get; init; }

    public List<MapRoomActivityReward> Rewards { get; init; } = [];

    public Action? OnStarted { get; set; }

    public Action? OnLifetimeExpired { get; set; }

    public Action? OnSuccess { get; set; }

    public Action? OnFail { get; set; }

    /// <summary>Called after success and after failure; for a hero who has fallen, when he gets up: nothing is won around him until then.</summary>
    public Action? OnCompleted { get; set; }

    /// <summary>Called when the hero is hit, also by a blow that did no harm.</summary>
    public Action? OnPlayerHit { get; set; }

    public Action? OnPlayerDeath { get; set; }

    public Action? OnRoomCleared { get; set; }

    public ObservableProperty<float> RemainingLifetime { get; } = new();

    /// <summary>The share of the lifetime that has passed.</summary>
    public ObservableProperty<float> LifetimeProgress { get; } = new();

    public ObservableProperty<int> Points { get; } = new();

    public MapRoomActivityRewards RewardsHandler { get; } = new();

    public bool IsFailed { get; private set; }

    public bool IsFinished { get; private set; }

    public bool IsRunning => _started && !IsFinished;

    public bool IsTaken => IsFinished;

    private bool HasHeroFallen => _hero.OrNull() is { IsAlive: false };

    private static BaseView? LifetimeView => Workflow.Instance.ViewLocator.Get<RoomActivityLifetimeView>();

    private static BaseView? RewardsView => Workflow.Instance.ViewLocator.Get<RoomActivityRewardsView>();

    /// <summary>It was over before the run was continued. Only its prizes stay, as far as the hero has not had them.</summary>
    public void Empty()
    {
        IsFinished = _isContinued = true;
        foreach (var part in Object.Children)
            part.Active = Rewards.Exists(reward => reward.RewardController.Object == part);
    }

    public virtual void StartDelayed()
    {
        if (StartDelay < 0)
            StartImmediately();
        else
            this.DelayedAction(StartDelay, StartImmediately);
        if (StartDelay >= WavesAhead && WavesAhead > 0)
            this.DelayedAction(StartDelay - WavesAhead, CallWaves);
    }

    public virtual void StartImmediately()
    {
        _started = true;
        IsFailed = false;
        if (_lifetime > 0)
            Run(IE_Lifetime());
        if (!_hasCalledWaves)
            CallWaves();
        OnStarted?.Invoke();
        SetPoints(PointsOnStart);
        ShowUI();
    }

    /// <summary>Does nothing unless the activity is running.</summary>
    public virtual void Finish() => Complete(isFailed: false);

    /// <inheritdoc cref="Finish"/>
    public virtual void Fail() => Complete(isFailed: true);

    /// <summary>Does nothing unless the activity is running. Listeners are notified even when the points stay the same.</summary>
    public void SetPoints(int points)
    {
        if (IsRunning)
            Points.SetValueLaudly(Math.Max(0, Math.Min(points, PointsMax)));
    }

    public void AddPoints(int points) => SetPoints(Points.Value + points);

    /// <summary>Whoever has beaten everybody has won what the rest of the time would bring.</summary>
    public void WinRest()
    {
        AddPoints((int)(RemainingLifetime.Value * PointsPerSecond));
        Finish();
    }

    public void ResetPoints() => Points.Value = 0;

    /// <summary>
    /// For a hero who has fallen: it waits until he is up again, and he pays with points and a share of the time that has passed. It fails if he stays down.
    /// </summary>
    /// <param name="isUp">Called as soon as he stands again.</param>
    public void AwaitHero(int points, float lostTime = 0, Action? isUp = null)
    {
        if (!IsRunning)
            return;
        _elapsed *= 1 - lostTime;
        AddPoints(-points);
        Run(IE_AwaitHero(isUp));
    }

    public void StopSpawning() => _map?.StopSpawning();

    public void KillAllEnemies() => _map?.KillAllEnemies(includeBreakUpEnemies: true);

    public void DeactivateAllTraps() => _map?.DeactivateAllTraps();

    public void TeleportPlayerToSafePoint()
    {
        if (SafePoint is { } point)
            _hero.OrNull()?.Controller.GetModule<TeleportModule>()?.TeleportTo(point.Position, point.Yaw);
    }

    /// <summary>The hero has lost a reward that he had earned.</summary>
    public void TellOfLoss()
    {
        if (_hero.OrNull()?.Controller.GetModule<InjuryModule>() is { Anchor: var place })
            RunScreens.Get<InjuriesController>()?.ShowWord(place, "combat/chest_lost");
    }

    public void ShowUI()
    {
        if (ShowTimer && _lifetime > 0)
            Switch(LifetimeView, on: true);
        if (ShowRewards && Rewards.Count > 0)
            Switch(RewardsView, on: true);
    }

    public void HideUI()
    {
        Switch(LifetimeView, on: false);
        Switch(RewardsView, on: false);
    }

    public void ShowActivityInfo()
    {
        if (Info is { } info)
            Announce(info);
    }

    /// <summary>Shows the banner, also where a room has rules of its own but no activity.</summary>
    public static void Announce(MapRoomActivityInfo info)
    {
        if (RunScreens.Get<RoomActivityInfoController>() is not { } banner)
            return;
        banner.SetInfo(info);
        Workflow.Instance.ViewLocator.Get<RoomActivityInfoView>()?.Show(info.ShowDuration);
    }

    protected override void WhenCreated()
    {
        RewardsHandler.Initialize(this);
        MapEventsModule.OnRoomPrepared += HandleRoomPrepared;
        MapEventsModule.OnRoomCleared += HandleRoomCleared;
        Character.OnCharacterDeath += HandleDeath;
    }

    protected override void WhenDestroyed()
    {
        RewardsHandler.Deinitialize();
        MapEventsModule.OnRoomPrepared -= HandleRoomPrepared;
        MapEventsModule.OnRoomCleared -= HandleRoomCleared;
        Character.OnCharacterDeath -= HandleDeath;
        _spawner?.OnWaveSpawned -= HandleWave;
        _playerHitableModule?.OnAnyHit -= HandlePlayerHit;
    }

    private static void Switch(BaseView? view, bool on)
    {
        view?.Object.Active = on;
        view?.SetShowState(on);
    }

    private void CallWaves()
    {
        _hasCalledWaves = true;
        _spawner?.Spawn(this);
    }

    private void Complete(bool isFailed)
    {
        if (!IsRunning)
            return;
        IsFinished = true;
        IsFailed = isFailed;
        (isFailed ? OnFail : OnSuccess)?.Invoke();
        HideUI();
        if (HasHeroFallen)
            Run(IE_CompleteWhenHeIsUp());
        else
            OnCompleted?.Invoke();
    }

    private IEnumerator IE_AwaitHero(Action? isUp)
    {
        _spawner?.IsHeld = true;
        while (HasHeroFallen)
            yield return null;
        _spawner?.IsHeld = false;
        if (_hero.OrNull() is null)
            Fail();
        else
            isUp?.Invoke();
    }

    private IEnumerator IE_CompleteWhenHeIsUp()
    {
        while (HasHeroFallen)
            yield return null;
        OnCompleted?.Invoke();
    }

    private void HandleRoomPrepared()
    {
        if (IsFinished)
            return;
        _spawner = World.First<WaveEnemySpawner>();
        _spawner?.OnWaveSpawned += HandleWave;
        _playerHitableModule?.OnAnyHit += HandlePlayerHit;
        ShowActivityInfo();
        if (StartAutomatically)
            StartDelayed();
    }

    private void HandleRoomCleared()
    {
        OnRoomCleared?.Invoke();
        if (_isContinued)
            Rewards.ForEach(reward => reward.RewardController.MakeGood());
    }

    private void HandlePlayerHit(Hit hit) => OnPlayerHit?.Invoke();

    private void HandleWave(int wave)
    {
        if (PointsPerWave != 0)
            AddPoints(PointsPerWave);
    }

    private void HandleDeath(Character dead)
    {
        if (dead is PlayerCharacter)
            OnPlayerDeath?.Invoke();
        else if (dead is EnemyCharacter && PointsPerKill != 0)
            AddPoints(PointsPerKill);
    }

    /// <summary>Pays at most one point a frame, and catches up after a long frame. No time passes for a hero who lies on the floor.</summary>
    private IEnumerator IE_Lifetime()
    {
        var paid = 0;
        for (_elapsed = 0; _elapsed <= _lifetime; _elapsed += HasHeroFallen || Waits?.Invoke() == true ? 0 : Clock.Delta)
        {
            LifetimeProgress.Value = _elapsed / _lifetime;
            RemainingLifetime.Value = _lifetime - _elapsed;
            if (IsRunning && RemainingLifetime.Value < LastCall && _spawner is { } waves)
            {
                waves.IsHeld = true;
                if (waves.Standing <= 0)
                    OnRoomCleared?.Invoke();
            }

            if (paid < (int)(_elapsed * PointsPerSecond))
            {
                paid++;
                AddPoints(1);
            }

            yield return null;
        }

        OnLifetimeExpired?.Invoke();
    }
}
