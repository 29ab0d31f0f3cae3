using Quendal.Characters;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>Casts at a random one of the places where the room's creatures appear.</summary>
internal sealed class TargetSpawnerAbilityCaster : MapAbilityCaster
{
    /// <summary>The first muzzle of the map's ranged weapon.</summary>
    internal required SceneObject _muzzle;

    private List<EnemySpawner> _spawners = [];

    protected override bool HasTarget => _spawners.Count > 0;

    public override void Initialize(GameDesignDatabase gdd, Actor caster, MapAdventureBoosterModule boosters, MapEnemiesModule enemies)
    {
        base.Initialize(gdd, caster, boosters, enemies);
        FindSpawners();
    }

    public override void RoundStart()
    {
        base.RoundStart();
        FindSpawners();
    }

    public override void RoundEnd() => _spawners = [];

    public override void BeforeCast() => _muzzle.Position = _spawners[Dice.Rules.Int(0, _spawners.Count)].Object.Position;

    private void FindSpawners()
    {
        if (_spawners.Count == 0)
            _spawners = World.All<EnemySpawner>();
    }
}
