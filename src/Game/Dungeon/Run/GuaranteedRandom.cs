namespace Quendal.Dungeon;

/// <summary>
/// Chance rolls that cannot fail for ever. Each identifier has a counter: a miss uses up the chance of the roll, and the miss that empties it hits.
/// </summary>
internal static class GuaranteedRandom
{
    /// <summary>Identifiers that begin with this are forgotten when a new run begins.</summary>
    public const string OfRun = "Run: ";

    /// <summary>What the player has read bears this before its name.</summary>
    public const string Taught = "Taught: ";

    private const float Max = 1;

    static GuaranteedRandom() => Statics.OnReset(() => Counters = []);

    public static Dictionary<string, float> Counters { get; private set; } = [];

    /// <summary>Uses the given dictionary itself, not a copy.</summary>
    public static void Init(Dictionary<string, float>? counters) => Counters = counters ?? [];

    public static void BeginRun()
    {
        foreach (var id in Counters.Keys.Where(id => id.StartsWith(OfRun, StringComparison.Ordinal)).ToList())
            Counters.Remove(id);
    }

    /// <summary>False until that was noted in this run.</summary>
    public static bool WasNoted(string id) => Counters.ContainsKey(OfRun + id);

    public static void Note(string id, float what = Max) => Counters[OfRun + id] = what;

    /// <summary>How often the player has read that: a sentence counts once in a run.</summary>
    public static int TimesTaught(string id) => (int)Counters.GetValueOrDefault(Taught + id);

    public static void Teach(string id)
    {
        Note(id);
        Counters[Taught + id] = TimesTaught(id) + 1;
    }

    /// <summary>He has not understood it: it is told again.</summary>
    public static void Unteach(string id)
    {
        Counters.Remove(OfRun + id);
        Counters.Remove(Taught + id);
    }

    /// <summary>What was noted there last in this run; 0 before that.</summary>
    public static float LastNoted(string id) => Counters.GetValueOrDefault(OfRun + id);

    public static void Reset(string id)
    {
        if (Counters.ContainsKey(id))
            Counters[id] = Max;
    }

    /// <summary>A counter that has not been used yet starts full.</summary>
    public static float GetCounterValue(string id) => Counters[id] = Counters.GetValueOrDefault(id, Max);

    /// <summary>True when this miss empties the counter, which is then full again.</summary>
    public static bool Consume(string id, float value)
    {
        var left = GetCounterValue(id) - value;
        Counters[id] = left > 0 ? left : Max;
        return left <= 0;
    }

    /// <summary>For what shall change each time, without chance: counts up to <paramref name="count"/>, a power of two, and begins again at 0.</summary>
    /// <param name="first">With which it begins for a new player.</param>
    public static int NextTurn(string id, int count, int first = 0)
    {
        Counters.TryAdd(id, Max - (float)first / count);
        var turn = (int)((Max - GetCounterValue(id)) * count);
        Consume(id, Max / count);
        return turn;
    }

    /// <summary>Remembers what has come, and tells whether it was the same the last time, in this run or an earlier one.</summary>
    public static bool HasComeAgain(string id, int what)
    {
        var last = Counters.GetValueOrDefault(id);
        Counters[id] = what;
        return last == what;
    }

    public static bool RollValue(string id, float chance) => RollValue(id, Dice.Rules.Unit(), chance);

    public static bool RollValue(string id, float roll, float chance)
    {
        if (roll > chance)
            return Consume(id, chance);
        Reset(id);
        return true;
    }
}
