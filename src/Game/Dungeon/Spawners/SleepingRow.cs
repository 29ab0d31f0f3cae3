using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>
/// One wave lies asleep in a row that leads away from the hero, out of his bow's reach: whatever he charges flies along it. All wake as soon as one of them is
/// struck, or hears him come near. Until then nobody else is in the room.
/// </summary>
internal sealed class SleepingRow : Component
{
    /// <summary>Metres from the hero to the first, from one to the next, and from which they hear him.</summary>
    private const float Away = 9.3f, Apart = 1.15f, Hearing = 6;

    /// <summary>Metres that stay free at the ends of the room, and that the row needs ahead of the hero, where he sees farther than behind him.</summary>
    private const float Margin = 4, Ahead = 9;

    internal required WaveEnemySpawner _waves;
    internal required int _wave;
    internal required SceneObject[] _beds;

    /// <summary>Metres from this to the far end of the room.</summary>
    internal required float _length;

    private readonly List<EnemyCharacter> _around = [], _row = [];
    private PlayerCharacter? _hero;
    private bool _isAsleep;

    protected override void WhenCreated() => _waves.OnWaveSpawned += Prepare;

    protected override void EachFrame()
    {
        if (!_isAsleep)
            return;
        World.FindAll(_around);
        foreach (var one in _around)
            if (one.IsAlive && !_row.Contains(one))
                _row.Add(one);
        _row.ForEach(Sleep);
        if (_row.Exists(IsDisturbed))
            Wake();
    }

    private static void Sleep(EnemyCharacter one)
    {
        one.Aggressive = false;
        if (one.Controller.GetModule<BaseEnemyModule>() is { } senses)
            (senses.DetectionRange, senses.Enemy) = (0, null);
    }

    private bool IsDisturbed(EnemyCharacter one) =>
        one.Controller.GetModule<AttributesModule>() is { } life && life.Hits.Value < life.Hits.MaxValue
        || _hero.OrNull() is { } hero && Vector3.Distance(hero.Object.Position, one.Object.Position) < Hearing;

    private void Prepare(int wave)
    {
        _isAsleep = wave == _wave;
        if (!_isAsleep || (_hero = World.First<PlayerCharacter>()) is not { } hero)
            return;

        // whoever has spent his sparks on the first creature could light no others: these lie out of reach
        hero.Controller.GetModule<SparksModule>()?.LightAll();
        var here = hero.Object.Position;
        var far = Object.Position + (_length - Margin) * Vector3.UnitZ;
        var goal = far.Z - here.Z > Ahead ? far : Object.Position + Margin * Vector3.UnitZ;
        var way = (goal - here) with { Y = 0 };
        var first = Math.Min(Away, way.Length() - Apart * (_beds.Length - 1));
        for (var i = 0; i < _beds.Length; i++)
            _beds[i].Position = here + Turn.Unit(way) * (first + Apart * i);
    }

    private void Wake()
    {
        _isAsleep = false;
        foreach (var one in _row)
        {
            one.Aggressive = true;
            one.Controller.GetModule<BaseEnemyModule>()?.ApplyLongDetectionRange();
        }
    }
}
