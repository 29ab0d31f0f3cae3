using System.Numerics;

namespace Quendal.Engine.Synthesis;

/// <summary>Small signal functions that all parts of the synthesiser need.</summary>
internal static class Signal
{
    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);

    /// <summary>The largest sample, never quite 0, so that it can be divided by.</summary>
    public static float Peak(ReadOnlySpan<float> samples)
    {
        var top = 1e-9f;
        foreach (var sample in samples)
            top = Math.Max(top, Math.Abs(sample));
        return top;
    }

    public static void Add(ReadOnlySpan<float> from, Span<float> to, float gain)
    {
        var i = 0;
        for (; i <= from.Length - Vector<float>.Count; i += Vector<float>.Count)
            (new Vector<float>(from[i..]) * gain + new Vector<float>(to[i..])).CopyTo(to[i..]);
        for (; i < from.Length; i++)
            to[i] += from[i] * gain;
    }

    /// <summary>
    /// Soft clipping: leaves what is below <paramref name="knee"/> as it is and bends the rest towards <paramref name="ceiling"/>, which it never passes.
    /// </summary>
    public static float Round(float sample, float knee, float ceiling)
    {
        var size = Math.Abs(sample);
        return size <= knee ? sample : Math.Sign(sample) * (knee + (ceiling - knee) * Tanh((size - knee) / (ceiling - knee)));
    }

    /// <summary>Close to the hyperbolic tangent, exactly 1 from 3 on, and much faster.</summary>
    public static float Tanh(float x)
    {
        x = Math.Clamp(x, -3, 3);
        return x * (27 + x * x) / (27 + 9 * x * x);
    }

    /// <summary>Smoothstep from 0 to 1.</summary>
    public static double Smooth(double x)
    {
        x = Math.Clamp(x, 0, 1);
        return x * x * (3 - 2 * x);
    }
}
