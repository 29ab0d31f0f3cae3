using System.Collections;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>A place where creatures appear, one at a time, behind a warning if there is time for one.</summary>
internal sealed class EnemySpawner : BaseSpawner
{
    [Inject] internal CreatureFactory? _creatureFactory;

    /// <summary>Shown on the ground before the creature is there.</summary>
    internal SceneObject? _spawnWarningObject;

    /// <summary>Shows how whoever was announced comes out of the ground.</summary>
    internal Action<EnemyCharacter>? _comesUp;

    private readonly List<EnemyCharacter> _allSpawnedCharacters = [];

    /// <summary>Spawns under way whose creature is not there yet.</summary>
    private int _pendingSpawns;

    private float _announcedAt;

    /// <summary>What kind of creature belongs here.</summary>
    public CreatureType CreatureType { get; set; }

    /// <summary>Above 0 the place is kept for that creature.</summary>
    public int CreatureID { get; init; }

    public bool StayOnPosition { get; init; }
    public bool IgnoreLootDecorator { get; init; }

    /// <summary>So much more health has whoever appears here, as a share.</summary>
    public float Toughness { get; set; }

    /// <summary>This and the settings below describe the next spawn. While null, nothing appears.</summary>
    public CreatureData? CreatureData { get; set; }

    public GameDifficulty Difficulty { get; set; }
    public CreatureQuality CreatureQuality { get; set; }
    public bool CreatureQualityDrop { get; set; }
    public int CreatureLevel { get; set; }
    public bool EnemyLongDistanceDetection { get; set; }

    /// <summary>0 for no warning.</summary>
    public float SpawnWarningTime { get; set; }

    /// <summary>Somebody is about to appear here.</summary>
    public bool IsAnnounced => _pendingSpawns > 0;

    /// <summary>Somebody is announced here, or has not left yet.</summary>
    public bool IsTaken
    {
        get
        {
            if (IsAnnounced)
                return true;
            foreach (var one in _allSpawnedCharacters)
                if (one.Exists() && one.IsAlive && Vector3.DistanceSquared(one.Object.Position, Object.Position) < 1)
                    return true;
            return false;
        }
    }

    public bool IsAnySpawnedCharacterAlive => _pendingSpawns > 0 || _allSpawnedCharacters.Exists(static creature => creature.Exists() && creature.IsAlive);

    public override void Spawn(Action<SceneObject>? completed = null, float delay = 0)
    {
        if (CreatureData is null)
            return;
        _pendingSpawns++;
        base.Spawn(completed, delay);
    }

    /// <summary>Cancels the spawns that are still pending, and returns how many.</summary>
    public int StopSpawn()
    {
        var calledOff = _pendingSpawns;
        StopRoutines();
        _pendingSpawns = 0;
        _spawnWarningObject?.Active = false;
        return calledOff;
    }

    /// <summary>Makes another spawner on the same spot, free for any creature.</summary>
    public EnemySpawner MakeAnother(string name, SceneObject parent)
    {
        var other = new EnemySpawner
        {
            _creatureFactory = _creatureFactory,
            _spawnWarningObject = _spawnWarningObject,
            _comesUp = _comesUp,
            SpawnWarningTime = SpawnWarningTime,
        };
        parent.Children.Add(new SceneObject { Name = name, Components = { other } });
        (other.Object.Position, other.Object.Rotation) = (Object.Position, Object.Rotation);
        return other;
    }

    /// <summary>Whoever is announced here will appear there, and is announced anew. The two places are exchanged.</summary>
    public void MoveTo(EnemySpawner free)
    {
        (Object.Position, free.Object.Position) = (free.Object.Position, Object.Position);
        _announcedAt = Clock.Time;
    }

    protected override IEnumerator IE_Spawn(Action<SceneObject>? completed, float delay)
    {
        if (delay > 0)
            yield return After.Seconds(delay);
        if (SpawnWarningTime > 0)
        {
            _spawnWarningObject?.Active = true;
            for (_announcedAt = Clock.Time; Clock.Time - _announcedAt < SpawnWarningTime;)
                yield return null;
            _spawnWarningObject?.Active = false;
        }

        yield return _creatureFactory!.IE_Create(
            CreatureData!, CreatureLevel, Difficulty, Seed, Object.Position, Object.Rotation, Arrived, CreatureQuality, CreatureQualityDrop, StayOnPosition,
            IgnoreLootDecorator);

        void Arrived(EnemyCharacter creature)
        {
            _allSpawnedCharacters.Add(creature);
            _pendingSpawns--;
            if (Toughness > 0)
                creature.Controller.GetModule<BonusesModule>()?.AddMod("Place", BonusType.HealthPercent, Toughness, adventureOnly: true);
            if (SpawnWarningTime > 0)
                _comesUp?.Invoke(creature);
            if (EnemyLongDistanceDetection)
                creature.Controller.GetModule<BaseEnemyModule>()?.ApplyLongDetectionRange();
            completed?.Invoke(creature.Object);
        }
    }
}
