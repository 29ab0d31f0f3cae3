using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The hero's level in a survivor dungeon. In all others nothing raises it, and the bar is hidden.</summary>
internal sealed class SurvivorLevelAndXPBarController : LevelAndXPBarController
{
    [Inject] internal PlayerLevelUpModule? _levelUpModule;
    [Inject] internal MapDataModule? _mapDataModule;

    protected override LevelSystem? LevelSystem => _levelUpModule?.LevelSystem;

    protected override void Initialize()
    {
        base.Initialize();
        Object.Active = _mapDataModule is { CurrentDungeon.Survivor: true };
    }
}
