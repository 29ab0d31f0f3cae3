/*
 * Packs layer numbers into a mask, one bit each, which queries compare with the bit of each
 * collider's layer.
 */
namespace Quendal.Engine;

/// <summary>A set of the 32 layers.</summary>
public readonly record struct Layers(uint Bits)
{
    public static Layers All => new(uint.MaxValue);

    /// <summary>
    /// No numbers give the empty set and repeats change nothing; 0 and 3 give 1 | 8 = 9.
    /// </summary>
    public static Layers Of(params ReadOnlySpan<int> numbers)
    {
        var bits = 0u;
        foreach (var number in numbers)
            bits |= Bit(number);
        return new Layers(bits);
    }

    /// <summary>Every layer but these.</summary>
    public static Layers Except(params ReadOnlySpan<int> numbers) => ~Of(numbers);

    public bool Has(int number) => (Bits & Bit(number)) != 0;

    public static Layers operator |(Layers a, Layers b) => new(a.Bits | b.Bits);

    public static Layers operator &(Layers a, Layers b) => new(a.Bits & b.Bits);

    public static Layers operator ~(Layers layers) => new(~layers.Bits);

    /// <summary>
    /// The range check matters because C# takes shift counts modulo 32: layer 32 would otherwise
    /// pass as layer 0.
    /// </summary>
    internal static uint Bit(int number) =>
        number is >= 0 and < 32 ? 1u << number : throw new ArgumentOutOfRangeException(nameof(number), number, "Layers go from 0 to 31.");
}
