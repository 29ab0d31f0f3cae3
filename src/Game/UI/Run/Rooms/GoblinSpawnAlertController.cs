using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>Tells of a treasure goblin, unless the player does not want to know.</summary>
internal sealed class GoblinSpawnAlertController : BaseController
{
    public event Action? OnGoblinSpawned;

    public void GoblinSpawnAlert()
    {
        if (!AppSettings.IsCreated || AppSettings.Instance.GoblinAlert.Value)
            OnGoblinSpawned?.Invoke();
    }

    protected override void Initialize() => Listen(GoblinSpawnAlert, h => MapEnemiesModule.OnGoblinSpawned += h, h => MapEnemiesModule.OnGoblinSpawned -= h);
}
