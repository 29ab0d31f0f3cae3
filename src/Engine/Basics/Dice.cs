using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// Seeded random numbers. Saved runs store seeds, not results, so the sequence of a seed never changes again. Every call takes a fixed number of steps whatever
/// its arguments: a preview and the event that follows it draw the same numbers.
/// </summary>
public sealed class Dice
{
    static Dice() => Statics.OnReset(() =>
    {
        Rules.Seed(0);
        Looks.Seed(0);
        Chance = MachineChance;
    });

    /// <summary>Shared by all rules of the game; anyone may seed it anew.</summary>
    public static Dice Rules { get; } = new();

    /// <summary>Decoration only: drawing from it never changes what happens.</summary>
    public static Dice Looks { get; } = new();

    /// <summary>Where <see cref="SeedAfresh"/> takes a state from. Null keeps the sequences going, for tests that must come out the same every time.</summary>
    internal static Func<ulong>? Chance { get; set; } = MachineChance;

    /// <summary>The generator's state; save and restore it where a seeded stretch must not affect later draws.</summary>
    public ulong State { get; set; }

    /// <summary>Seeds both generators anew, so that nothing drawn before, in this start or another, predicts them.</summary>
    public static void SeedAfresh()
    {
        if (Chance is { } chance)
            (Rules.State, Looks.State) = (chance(), chance());
    }

    public void Seed(int seed) => State = (uint)seed * 0xD1342543DE82EF95ul + 0x2545F4914F6CDD1Dul;

    /// <summary>From <paramref name="min"/> up to, not including, <paramref name="maxExclusive"/>; an empty range gives <paramref name="min"/>.</summary>
    public int Int(int min, int maxExclusive)
    {
        var draw = Next();
        var span = (long)maxExclusive - min;
        return span <= 0 ? min : (int)(min + (long)Math.BigMul(draw, (ulong)span, out _));
    }

    public float Float(float min, float max) => min + (max - min) * Unit();

    /// <summary>From 0 to 1, both possible.</summary>
    public float Unit() => (Next() >> 40) / (float)0xFFFFFF;

    public Vector2 InDisc()
    {
        var radius = MathF.Sqrt(Unit());
        var (sin, cos) = MathF.SinCos(MathF.Tau * Unit());
        return new Vector2(cos, sin) * radius;
    }

    public Vector3 InSphere()
    {
        var radius = MathF.Cbrt(Unit());
        var height = 2 * Unit() - 1;
        var (sin, cos) = MathF.SinCos(MathF.Tau * Unit());
        var level = MathF.Sqrt(1 - height * height);
        return new Vector3(cos * level, height, sin * level) * radius;
    }

    private static ulong MachineChance() => (ulong)Random.Shared.NextInt64();

    private ulong Next()
    {
        var z = State += 0x9E3779B97F4A7C15ul;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9ul;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EBul;
        return z ^ (z >> 31);
    }
}
