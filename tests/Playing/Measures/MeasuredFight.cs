using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;

namespace Playing;

/// <summary>A fight of dungeons 2 to 6 on Medium and Hard, as it begins. Seeds that follow each other take turns with dungeon, difficulty and hero.</summary>
internal sealed class MeasuredFight : IDisposable
{
    private readonly string _name;

    /// <summary>An early, two middle and a late one in any 40 seeds in a row.</summary>
    public MeasuredFight(int seed)
    {
        var (dungeon, difficulty, room) = (2 + seed % 5, seed / 5 % 2 == 0 ? GameDifficulty.Medium : GameDifficulty.Hard, 1 + 2 * (seed / 10 % 4));
        _name = $"dungeon {dungeon} {difficulty}, room {room}";
        Session = new Session(seed, Past.Beginner, () => new Player());
        Session.Until(() => Outing.CanBegin);
        var outing = new Outing(dungeon, difficulty, Hero: 1 + seed % 3, room);
        outing.Begin();
        Session.Until(() => MapEventsModule.IsRoomPrepared && Session.Get<MapEnemiesModule>().RemainingEnemyCount > 0);
        outing.TakeWhatWasOffered();
        (Creatures, Health) = (Session.Get<MapEnemiesModule>(), Session.Get<AttributesModule>(DIConstants.Player).Hits);
    }

    public Session Session { get; }

    public MapEnemiesModule Creatures { get; }

    public Trait Health { get; }

    public WaveEnemySpawner Waves => Creatures.WaveEnemySpawner!;

    public bool IsOver => Creatures.RemainingEnemyCount <= 0;

    public override string ToString() => _name;

    public void Dispose() => Session.Dispose();
}
