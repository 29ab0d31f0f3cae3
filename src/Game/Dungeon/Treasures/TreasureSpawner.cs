using Quendal.Abilities;

namespace Quendal.Dungeon;

/// <summary>A place in a room where chance may put something valuable.</summary>
internal abstract class TreasureSpawner : BaseSpawner, IGift
{
    private LootModule? _loot;
    private bool _isEmpty;

    /// <summary>Also where chance has put nothing.</summary>
    public bool IsTaken => _loot is not { IsTaken: false };

    public void Empty() => _isEmpty = true;

    protected void Spawn(SpawnChance chosen, Action<SceneObject> completed)
    {
        if (_isEmpty)
            return;
        Template = chosen.Template;
        Spawn(treasure =>
        {
            if ((_loot = treasure.Get<LootModule>()) is { } loot)
                (loot.Seed, loot.LootProductPackID) = (Seed, chosen.LootProductPackID);
            completed(treasure);
        });
    }
}
