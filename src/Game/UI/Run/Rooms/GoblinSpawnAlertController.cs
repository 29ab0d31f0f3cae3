using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>Tells of a treasure goblin and what became of it, unless the player does not want to know.</summary>
internal sealed class GoblinSpawnAlertController : BaseController
{
    public event Action? OnGoblinSpawned;

    /// <inheritdoc cref="TreasureGoblinModule.OnGone"/>
    public event Action<int?>? OnGoblinGone;

    public static bool IsWanted => !AppSettings.IsCreated || AppSettings.Instance.GoblinAlert.Value;

    public void GoblinSpawnAlert()
    {
        if (IsWanted)
            OnGoblinSpawned?.Invoke();
    }

    protected override void Initialize()
    {
        Listen(GoblinSpawnAlert, h => MapEnemiesModule.OnGoblinSpawned += h, h => MapEnemiesModule.OnGoblinSpawned -= h);
        Listen(HandleGone, h => TreasureGoblinModule.OnGone += h, h => TreasureGoblinModule.OnGone -= h);
    }

    private void HandleGone(int? coins)
    {
        if (IsWanted)
            OnGoblinGone?.Invoke(coins);
    }
}
