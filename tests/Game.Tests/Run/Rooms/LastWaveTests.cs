using Playing;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>Each wave of a room asks for something else, and the last one for the most.</summary>
public class LastWaveTests : RealOuting
{
    [Theory]
    [InlineData(2, GameDifficulty.Hard, 2)]
    [InlineData(3, GameDifficulty.Hard, 2)]
    [InlineData(5, GameDifficulty.Medium, 7)]
    [InlineData(6, GameDifficulty.Easy, 9)]
    public void An_elite_leads_the_last_wave(int dungeon, GameDifficulty difficulty, int room)
    {
        Begin(new Outing(dungeon, difficulty, Room: room));
        var spawner = Get<MapEnemiesModule>().WaveEnemySpawner!;
        var waves = Enumerable.Range(0, spawner.WavesCount).Select(i => spawner.GetWave(i)!.PreparedSpawns).ToList();
        Assert.Equal(CreatureQuality.Elite, waves[^1][0].CreatureQuality);
        Assert.Distinct(waves.ConvertAll(wave => string.Join(' ', wave.Select(spawn => spawn.CreatureData.ID).Distinct().Order())));
    }
}
