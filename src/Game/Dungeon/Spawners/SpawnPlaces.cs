using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>The places of a wave: first those kept for one creature, then those of its kind in random order, then any for close combat.</summary>
internal sealed class SpawnPlaces
{
    private readonly Dictionary<int, SpawnersGroup> _reserved = [];
    private readonly Dictionary<CreatureType, SpawnersGroup> _groups = Enum.GetValues<CreatureType>().ToDictionary(type => type, _ => new SpawnersGroup());

    public SpawnPlaces(List<EnemySpawner> spawners)
    {
        foreach (var spawner in spawners)
        {
            var group = _groups[spawner.CreatureType];
            if (spawner.CreatureID > 0 && !_reserved.TryGetValue(spawner.CreatureID, out group))
                _reserved[spawner.CreatureID] = group = new SpawnersGroup();
            group.AddSpawner(spawner);
        }

        foreach (var group in _groups.Values)
            group.Shuffle();
    }

    public EnemySpawner? Next(CreatureData creature) =>
        _reserved.GetValueOrDefault(creature.ID)?.GetSpawner() ?? _groups[creature.CreatureType].GetSpawner() ?? _groups[CreatureType.Melee].GetSpawner();
}
