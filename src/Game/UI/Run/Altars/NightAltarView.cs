using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>In the long night an altar asks for nothing. In place of what the hero could pay with, it tells who comes next.</summary>
internal sealed class NightAltarView : BaseView
{
    internal required SceneObject _purse;

    /// <summary>With the parameter "value".</summary>
    internal required LocalizeText _coming;

    [Inject] internal MapDataModule? _mapDataModule;
    [Inject] internal MapEnemiesModule? _mapEnemiesModule;

    protected override void Showed()
    {
        base.Showed();
        var isNight = _mapDataModule is { CurrentDungeon.Survivor: true };
        var names = isNight ? _mapEnemiesModule?.WaveEnemySpawner?.Coming.Select(creature => Localization.Get(creature.Name)).ToList() : null;
        _purse.Active = !isNight;
        _coming.Object.Active = names is { Count: > 0 };
        _coming.SetParam("value", string.Join(", ", names ?? []));
    }
}
