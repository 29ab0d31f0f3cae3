namespace Quendal.Dungeon;

/// <summary>
/// Keeps the counters of <see cref="GuaranteedRandom"/> as of the run's start or its last checkpoint. Only these are saved, so quitting and coming
/// back does not better the odds.
/// </summary>
internal sealed class RandomizeService
{
    private Dictionary<string, float> _commitedGuaranteedRandomCounters = [];

    public RandomizeService(Dictionary<string, float>? counters)
    {
        GuaranteedRandom.Init(counters);
        CommitGuaranteedCounters();
    }

    /// <summary>For what nobody could better by quitting: it is in the next save, whatever becomes of the run.</summary>
    public void Keep(string id, float what) => _commitedGuaranteedRandomCounters[id] = GuaranteedRandom.Counters[id] = what;

    public void CommitGuaranteedCounters() => _commitedGuaranteedRandomCounters = new(GuaranteedRandom.Counters);

    public Dictionary<string, float> GetGuaranteedRandomCounters() => _commitedGuaranteedRandomCounters;
}
