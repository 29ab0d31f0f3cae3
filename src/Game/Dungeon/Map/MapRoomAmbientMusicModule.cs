using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Bosses have music of their own; after the last one it is silent.</summary>
internal sealed class MapRoomAmbientMusicModule : BaseModule
{
    internal SoundClip? _idle, _combat;

    /// <summary>Replaces <see cref="_idle"/>, for the environments that have a song of their own.</summary>
    internal Dictionary<EnvironmentType, SoundClip> _idleByEnvironment = [];

    /// <summary>Replaces <see cref="_combat"/> in the same way.</summary>
    internal Dictionary<EnvironmentType, SoundClip> _combatByEnvironment = [];

    /// <summary>For an idle song, the same one with the instruments that join in while creatures are left.</summary>
    internal Dictionary<SoundClip, SoundClip> _fightVersions = [];

    [Inject] internal MapDataModule _mapDataModule = null!;
    [Inject] internal MapEnemiesModule _mapEnemiesModule = null!;
    [Inject] internal AmbientMusicPlayer? _musicPlayer;

    public override void Initialize()
    {
        base.Initialize();
        Listen(HandleRoomPrepared, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
        Listen(HandleRoomCleared, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
    }

    public void HandleAmbientMusic() =>
        _musicPlayer?.Play(_mapDataModule.CurrentRoom is { Boss: true } ? Here(_combatByEnvironment) ?? _combat : GetIdleClip());

    public SoundClip? GetIdleClip() => Here(_idleByEnvironment) ?? _idle;

    private void HandleRoomPrepared()
    {
        var isOrdinaryFight = _mapEnemiesModule.RemainingEnemyCount > 0 && _mapDataModule.CurrentRoom is { Boss: false };
        if (isOrdinaryFight && GetIdleClip() is { } song && _fightVersions.TryGetValue(song, out var fight))
            _musicPlayer?.Play(fight);
    }

    private void HandleRoomCleared() => _musicPlayer?.Play(_mapDataModule.CurrentRoomIsLast ? null : GetIdleClip());

    private SoundClip? Here(Dictionary<EnvironmentType, SoundClip> songs) =>
        _mapDataModule.CurrentRoom is { } room ? songs.GetValueOrDefault(room.Environment) : null;
}
