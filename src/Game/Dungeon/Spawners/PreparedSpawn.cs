using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>A creature that will come, and where.</summary>
internal sealed class PreparedSpawn
{
    private EnemyCharacter? _one;
    private bool _isCalled;

    public required EnemySpawner Spawner { get; set; }
    public required CreatureData CreatureData { get; init; }
    public int CreatureLevel { get; set; }
    public float SpawnWarningTime { get; set; }
    public int Seed { get; set; }
    public GameDifficulty Difficulty { get; set; }
    public CreatureQuality CreatureQuality { get; set; }
    public bool CreatureQualityDrop { get; set; }
    public bool EnemyLongDistance { get; init; }

    /// <summary>It leaves as much as so many of its kind: the others have stayed away.</summary>
    public int Purses { get; set; } = 1;

    /// <summary>With whom it stands until they notice the hero; null for whoever looks for him.</summary>
    public Camp? Camp { get; set; }

    /// <summary>It keeps blows from the captain of its room.</summary>
    public bool IsGuard { get; set; }

    /// <summary>It comes to help the others from afar.</summary>
    public bool KeepsPost => CreatureQuality == CreatureQuality.Bearer && Camp is null && WaveRole.KeepsPost(CreatureData.Role);

    /// <summary>The creature exists.</summary>
    public bool IsThere { get; private set; }

    /// <summary>It is announced, or has not fallen yet.</summary>
    public bool Stands => _isCalled && (!IsThere || _one.OrNull() is { IsAlive: true });

    /// <summary>What it throws bursts on the floor.</summary>
    public bool ThrowsBombs => CreatureData.Projectile is { ProjectileType: ProjectileType.Bomb or ProjectileType.Grenade };

    /// <summary>How many will break out of it.</summary>
    public int Parts => CreatureData.GetLevelData(CreatureLevel).BreakupCreatureCount;

    public void Spawn(Action<SceneObject> completed)
    {
        Spawner.CreatureData = CreatureData;
        Spawner.CreatureLevel = CreatureLevel;
        Spawner.Difficulty = Difficulty;
        Spawner.CreatureQuality = CreatureQuality;
        Spawner.CreatureQualityDrop = CreatureQualityDrop;
        Spawner.SpawnWarningTime = SpawnWarningTime;
        Spawner.Seed = Seed;
        Spawner.EnemyLongDistanceDetection = EnemyLongDistance;
        _isCalled = true;
        Spawner.Spawn(creature =>
        {
            IsThere = true;
            _one = creature.Get<EnemyCharacter>();
            creature.Get<ModulesController>()?.GetModule<LootModule>()?.Multiply(Purses);
            if (_one is not null)
                Camp?.Join(_one);
            completed(creature);
        });
    }

    public void StopSpawn() => Spawner.StopSpawn();
}
