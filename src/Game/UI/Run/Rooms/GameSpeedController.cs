using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Lets the player choose how fast the run goes, once he has finished the first dungeon. Shows the service's own values.</summary>
internal sealed class GameSpeedController : BaseController
{
    [Inject] internal GameSpeedService? _gameSpeedService;
    [Inject] internal DungeonService? _dungeonService;

    public ObservableProperty<bool> ShowAd { get; private set; } = new();

    public ObservableProperty<bool> ShowCountdown { get; private set; } = new();

    public ObservableProperty<int> SpeedIndex { get; private set; } = new();

    public ObservableProperty<DateTime> ExpireTime { get; private set; } = new();

    public Action? OnClickCommand { get; private set; }

    protected override void Initialize()
    {
        if (_dungeonService is null || !_dungeonService.IsFinished(DungeonService.FirstDungeonID, (int)GameDifficulty.Easy))
            Object.Active = false;
        OnClickCommand = ChangeSpeed;
        if (_gameSpeedService is not { } service)
            return;
        (ShowAd, ShowCountdown) = (service.AdConfirmRequired, service.CoundownIsRunning);
        (ExpireTime, SpeedIndex) = (service.NoAdsExpireTime, service.CurrentSpeedIndex);

        // the speed outlives the run, but every scene begins at the normal one, and no moment is stretched beyond its own
        service.Slow(1);
    }

    private void ChangeSpeed() => _gameSpeedService?.TryToChangeSpeed();
}
