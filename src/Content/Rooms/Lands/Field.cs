/*
 * Samples a costly function once on a grid 0.4 m apart and answers from the stored numbers. The
 * constructor fills the grid, the indexer blends the four samples round a point, and Slope
 * compares the indexer's answers on either side along both axes.
 */
namespace Quendal.Content;

/// <summary>A distance field: a distance that is costly to compute, sampled once on a grid.</summary>
internal sealed class Field
{
    private const float Step = 0.4f;

    private readonly float[,] _values;
    private readonly Vector2 _min;

    public Field(Vector2 min, Vector2 max, Func<Vector2, float> measure)
    {
        _min = min;
        _values = new float[(int)((max.X - min.X) / Step) + 2, (int)((max.Y - min.Y) / Step) + 2];
        for (var i = 0; i < _values.GetLength(0); i++)
            for (var j = 0; j < _values.GetLength(1); j++)
                _values[i, j] = measure(min + new Vector2(i, j) * Step);
    }

    public float this[Vector2 point]
    {
        get
        {
            // A point outside gets the value at the border. The 1.001 keeps i + 1 and j + 1 inside
            // the array.
            var at = Vector2.Clamp((point - _min) / Step, Vector2.Zero, new Vector2(_values.GetLength(0) - 1.001f, _values.GetLength(1) - 1.001f));
            var (i, j) = ((int)at.X, (int)at.Y);
            return float.Lerp(float.Lerp(_values[i, j], _values[i + 1, j], at.X - i), float.Lerp(_values[i, j + 1], _values[i + 1, j + 1], at.X - i), at.Y - j);
        }
    }

    /// <summary>The gradient: the direction in which the distance grows fastest.</summary>
    public Vector2 Slope(Vector2 point)
    {
        Vector2 x = new(Step, 0), z = new(0, Step), rise = new(this[point + x] - this[point - x], this[point + z] - this[point - z]);
        // On flat ground there is no direction to normalise.
        return rise.LengthSquared() < 1e-6f ? -Vector2.UnitY : Vector2.Normalize(rise);
    }
}
