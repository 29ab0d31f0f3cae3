namespace Quendal.Dungeon;

/// <summary>Puts its waves together from a list of choices, and waits for the room's activity to begin them.</summary>
internal sealed class ChallengeWaveEnemySpawner : WaveEnemySpawner
{
    internal List<Wave> uncommonWaves = [];
    internal List<ChallengeWave> _challengeWaves = [];

    public override bool SpawnOnLevelLoad => false;

    protected override List<Wave> GenerateWaves()
    {
        List<Wave> generated = [];
        foreach (var choice in _challengeWaves)
        {
            var designs = choice.Uncommon ? uncommonWaves : waves;
            var index = choice.WaveIndex < 0 ? Dice.Rules.Int(0, designs.Count) : choice.WaveIndex;
            if (index < designs.Count)
                generated.Add(designs[index].Copy(choice.DurationMultiplier));
        }

        return generated;
    }
}

/// <summary>A wave out of the common or the uncommon list; a negative index draws one at random.</summary>
internal sealed record ChallengeWave(bool Uncommon = false, int WaveIndex = -1, float DurationMultiplier = 1);
