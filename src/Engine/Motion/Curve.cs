namespace Quendal.Engine;

/// <summary>A point of a curve with its slopes on the way in and out; flat when only time and value are given.</summary>
public readonly record struct CurveKey(float Time, float Value, float In = 0, float Out = 0)
{
    public static implicit operator CurveKey((float Time, float Value) flat) => new(flat.Time, flat.Value);
}

/// <summary>A value over time, bent smoothly between its keys and constant outside them.</summary>
public sealed class Curve
{
    private readonly CurveKey[] _keys;

    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        _keys = keys.ToArray();
        for (var i = 1; i < keys.Length; i++)
        {
            if (!(keys[i].Time > keys[i - 1].Time))
                throw new ArgumentException($"Key {i} of a curve does not come after the one before it");
        }
    }

    /// <summary>Leaves and arrives at rest.</summary>
    public static Curve Smooth { get; } = new((0, 0), (1, 1));

    public static Curve Straight { get; } = new(new CurveKey(0, 0, 1, 1), new CurveKey(1, 1, 1, 1));

    /// <summary>Fast first, then slower.</summary>
    public static Curve Out { get; } = new(new CurveKey(0, 0, 0, 3), (1, 1));

    /// <summary>Goes a little too far and comes back.</summary>
    public static Curve Back { get; } = new(new CurveKey(0, 0, 0, 4.7f), (1, 1));

    public float At(float time)
    {
        if (_keys.Length == 0)
            return 0;
        if (!(time > _keys[0].Time))
            return _keys[0].Value;
        for (var i = 1; i < _keys.Length; i++)
        {
            if (time < _keys[i].Time)
                return Between(_keys[i - 1], _keys[i], time);
        }
        return _keys[^1].Value;
    }

    private static float Between(in CurveKey a, in CurveKey b, float time)
    {
        var length = b.Time - a.Time;
        var t = (time - a.Time) / length;
        var rest = 1 - t;
        return rest * rest * ((1 + 2 * t) * a.Value + t * length * a.Out)
             + t * t * ((1 + 2 * rest) * b.Value - rest * length * b.In);
    }
}
