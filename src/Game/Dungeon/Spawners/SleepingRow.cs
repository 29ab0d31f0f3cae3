using Quendal.Characters;

namespace Quendal.Dungeon;

/// <summary>
/// One wave lies asleep in a row that leads away from the hero, out of his bow's reach: whatever he charges flies along it. He strikes none of them by himself,
/// so that the player can read how in peace. They wake as soon as one of them is struck, or hears him come near. Until then nobody else is in the room.
/// </summary>
internal sealed class SleepingRow : Component
{
    /// <summary>Metres from the hero to the first, from one to the next, and from which they hear him.</summary>
    private const float Away = 9.3f, Apart = 1.15f, Hearing = 4;

    /// <summary>Metres that stay free at the ends of the room, and that the row needs ahead of the hero, where he sees farther than behind him.</summary>
    private const float Margin = 4, Ahead = 9;

    internal required WaveEnemySpawner _waves;
    internal required int _wave;
    internal required SceneObject[] _beds;

    /// <summary>Metres from this to the far end of the room.</summary>
    internal required float _length;

    protected override void WhenCreated() => _waves.OnWaveSpawned += Prepare;

    private void Prepare(int wave)
    {
        if (wave != _wave || World.First<PlayerCharacter>() is not { } hero)
            return;
        var row = new Camp(Hearing);
        _waves.GetWave(wave)!.PreparedSpawns.ForEach(spawn => spawn.Camp = row);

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
}
