using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>Bosses have music of their own, which grows once they are wounded; after the last one it is silent.</summary>
internal sealed class MapRoomAmbientMusicModule : BaseModule
{
    internal SoundClip? _idle, _combat;

    /// <summary>Replaces <see cref="_idle"/>, for the environments that have a song of their own.</summary>
    internal Dictionary<EnvironmentType, SoundClip> _idleByEnvironment = [];

    /// <summary>Replaces <see cref="_combat"/> in the same way.</summary>
    internal Dictionary<EnvironmentType, SoundClip> _combatByEnvironment = [];

    /// <summary>For a song, the same one with the instruments that join in while creatures are left, or once the boss is wounded.</summary>
    internal Dictionary<SoundClip, SoundClip> _fightVersions = [];

    [Inject] internal MapDataModule _mapDataModule = null!;
    [Inject] internal MapEnemiesModule _mapEnemiesModule = null!;
    [Inject] internal AmbientMusicPlayer? _musicPlayer;

    public override void Initialize()
    {
        base.Initialize();
        Listen(HandleRoomPrepared, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
        Listen(HandleRoomCleared, h => MapEventsModule.OnRoomCleared += h, h => MapEventsModule.OnRoomCleared -= h);
        Listen(HandleRoused, h => CreatureAbilitiesModule.OnRoused += h, h => CreatureAbilitiesModule.OnRoused -= h);
    }

    public void HandleAmbientMusic() =>
        _musicPlayer?.Play(_mapDataModule.CurrentRoom is { Boss: true } ? GetBossClip() : GetIdleClip());

    public SoundClip? GetIdleClip() => Here(_idleByEnvironment) ?? _idle;

    private SoundClip? GetBossClip() => Here(_combatByEnvironment) ?? _combat;

    private void HandleRoomPrepared()
    {
        var isOrdinaryFight = _mapEnemiesModule.RemainingEnemyCount > 0 && _mapDataModule.CurrentRoom is { Boss: false };
        if (isOrdinaryFight && GetIdleClip() is { } song && _fightVersions.TryGetValue(song, out var fight))
            _musicPlayer?.Play(fight);
    }

    private void HandleRoused(CreatureAbilitiesModule boss)
    {
        if (GetBossClip() is { } song && _fightVersions.TryGetValue(song, out var wounded))
            _musicPlayer?.Play(wounded);
    }

    private void HandleRoomCleared() => _musicPlayer?.Play(_mapDataModule.CurrentRoomIsLast ? null : GetIdleClip());

    private SoundClip? Here(Dictionary<EnvironmentType, SoundClip> songs) =>
        _mapDataModule.CurrentRoom is { } room ? songs.GetValueOrDefault(room.Environment) : null;
}
