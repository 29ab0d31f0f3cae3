using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.UI;

/// <summary>In the long night an altar asks for nothing. In place of what the hero could pay with, it shows who comes next.</summary>
internal sealed class NightAltarView : BaseView
{
    internal required SceneObject _purse, _coming;

    /// <summary>As many as there is room for.</summary>
    internal required List<Image> _faces;

    /// <summary>By the number of a body.</summary>
    internal required Func<int, Sprite?> _pictureOf;

    [Inject] internal MapDataModule? _mapDataModule;
    [Inject] internal MapEnemiesModule? _mapEnemiesModule;

    protected override void Showed()
    {
        base.Showed();
        var isNight = _mapDataModule is { CurrentDungeon.Survivor: true };
        var bodies = isNight ? _mapEnemiesModule?.WaveEnemySpawner?.Coming.Select(creature => creature.BodyID).Distinct().ToList() ?? [] : [];
        (_purse.Active, _coming.Active) = (!isNight, bodies.Count > 0);
        foreach (var (i, face) in _faces.Index())
        {
            face.Object.Active = i < bodies.Count;
            face.Sprite = i < bodies.Count ? _pictureOf(bodies[i]) : null;
        }
    }
}
