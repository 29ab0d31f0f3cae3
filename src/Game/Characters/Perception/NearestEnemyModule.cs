namespace Quendal.Characters;

// unfinished
/// <summary>Chooses the nearest enemy in sight.</summary>
internal sealed class NearestEnemyModule : BaseEnemyModule
{
    internal List<string> _enemyTags = [];
    internal float _updateInterval = 0.2f;

    /// <summary>Without one it senses through walls.</summary>
    internal LineOfSight? _LOS;

    public void FindAndApplyNearestEnemy() { }
}
