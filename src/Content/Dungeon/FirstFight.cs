using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>
/// The very first room is a lesson without a teacher. One boar shows what red ground means, and lives until it has. Then others lie asleep
/// in a row, too far away for a plain shot: one charged shot takes them all. The third wave asks for both.
/// </summary>
internal static class FirstFight
{
    private const int Boar = 54, Sleepers = 55, Crowd = 52, SleeperCount = 4;

    /// <summary>Whoever only stands and shoots is still struck by it once.</summary>
    private const float BoarToughness = 2.6f;

    /// <summary>Just out of the boar's sight: the fight begins when the player has found out how to walk.</summary>
    private static readonly Vector2 BoarPlace = new(-1.2f, 13.4f);

    public static IEnumerable<SceneObject> In(PlannedChunk chunk)
    {
        var boar = Waves.Place(CreatureType.Melee, BoarPlace.X, BoarPlace.Y);
        boar.Get<EnemySpawner>()!.Toughness = BoarToughness;
        SceneObject[] beds = [.. Enumerable.Range(0, SleeperCount).Select(i => Waves.Place(CreatureType.Melee, 0, BoarPlace.Y + i))];
        var crowd = Waves.Places(chunk);
        var waves = new WaveEnemySpawner { waves = [Wave(Boar, [boar]), Wave(Sleepers, beds), Wave(Crowd, crowd)], AreAllCommon = true };
        var row = new SleepingRow { _waves = waves, _wave = 1, _length = chunk.Length, _beds = beds };
        var group = Waves.Heard("near", waves);
        group.Components.Add(row);
        var rest = new SceneObject { Name = "Own deeds", Components = { new DisableIfForestTutorialIsDone(), new AbilitiesRest() } };
        return [boar, .. beds, .. crowd, group, rest];

        static Wave Wave(int pack, IEnumerable<SceneObject> places) =>
            new() { CreaturePack = pack, Spawners = [.. places.Select(place => place.Get<EnemySpawner>()!)], Duration = Waves.Never };
    }
}
