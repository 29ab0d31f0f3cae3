using System.Runtime.InteropServices;

namespace Quendal.Content;

/// <summary>
/// What the camera of a run can see of a place, wherever it stands: it looks from the near side, never turns and hardly leaves the middle. What others always
/// hide is found on maps of what is highest, each drawn along one slope on which the camera looks.
/// </summary>
internal sealed class RunSight
{
    /// <summary>Metres that it goes to either side, how high above the floor it stands, and how high it may.</summary>
    private const float Aside = 1.7f, Usual = 20.6f, Lowest = 14, Highest = 45;

    /// <summary>Metres that it stands nearer for each metre of height: at the far edge of a picture, and at the near edge of a tall one.</summary>
    private const float Flattest = 1.6f, Steepest = 0.07f;

    /// <summary>From where it is tried: those metres, and how far it stands aside.</summary>
    private static readonly (float Slope, float Eye)[] Looks =
    [
        (0.75f, 0), (1.3f, 0), (0.4f, 0), (1, Aside), (1, -Aside), (0.55f, 0), (Flattest, 0), (Steepest, 0), (0.6f, Aside), (0.6f, -Aside),
        (1.15f, 0), (0.9f, 0),
    ];

    /// <summary>Pixels of a map for each metre, and half of its width in metres. What lies farther out counts as seen.</summary>
    private const float Fineness = 16, HalfWidth = 26;

    private const int Width = (int)(2 * HalfWidth * Fineness);

    /// <summary>So many metres higher something hides what is below.</summary>
    private const float Margin = 0.012f;

    /// <summary>So many pixels across, or fewer, a face may hide between their middles: it counts as seen where something beside it is.</summary>
    private const float Narrow = 2.2f;

    private readonly float[] _highest;
    private readonly float _near;
    private readonly int _length;

    private RunSight(float near, float far)
    {
        (_near, _length) = (near, (int)((far - near) * Fineness) + 1);
        _highest = new float[Width * _length];
    }

    /// <summary>Tells for each face, given by three corners, whether it can be seen.</summary>
    public static bool[] FindSeen(List<Vector3> corners)
    {
        var seen = new bool[corners.Count / 3];
        if (seen.Length == 0)
            return seen;
        var sight = new RunSight(corners.Min(at => at.Z), corners.Max(at => at.Z));
        var shown = new Vector3[corners.Count];
        for (var i = 0; i < Looks.Length; i++)
            sight.Look(CollectionsMarshal.AsSpan(corners), shown, Looks[i], i / (float)Looks.Length, seen);
        for (var i = 0; i < seen.Length; i++)
            seen[i] &= Turns(corners[3 * i], Vector3.Cross(corners[3 * i + 1] - corners[3 * i], corners[3 * i + 2] - corners[3 * i]));
        return seen;
    }

    /// <summary>Whether a face there ever turns towards the camera.</summary>
    private static bool Turns(Vector3 at, Vector3 normal)
    {
        float left = -Aside - at.X, right = Aside - at.X, low = Lowest - at.Y, high = Highest - at.Y;
        var across = Math.Max(normal.X * Math.Min(left / low, left / high), normal.X * Math.Max(right / low, right / high));
        return normal.Y + across + Math.Max(-normal.Z * Flattest, -normal.Z * Steepest) > 0;
    }

    /// <param name="shift">A part of a pixel, another one each time, so that no joint between two boards lies between pixels on all maps.</param>
    private void Look(ReadOnlySpan<Vector3> corners, Span<Vector3> shown, (float Slope, float Eye) from, float shift, bool[] seen)
    {
        Array.Fill(_highest, float.MinValue);
        for (var i = 0; i < corners.Length; i++)
        {
            var at = corners[i];
            var x = at.X + (at.X - from.Eye) * at.Y / Math.Max(1, Usual - at.Y);
            shown[i] = new Vector3((x + HalfWidth) * Fineness - shift, at.Y, (at.Z + from.Slope * at.Y - _near) * Fineness - shift);
        }
        for (var i = 0; i < corners.Length; i += 3)
            new Face(shown[i], shown[i + 1], shown[i + 2]).Draw(_highest, _length);
        for (var i = 0; i < seen.Length; i++)
            seen[i] = seen[i] || new Face(shown[3 * i], shown[3 * i + 1], shown[3 * i + 2]).Shows(_highest, _length);
    }

    /// <summary>One on the map: x and z are pixels, y is its height in metres.</summary>
    private readonly struct Face
    {
        /// <summary>Its corners, the nearest first.</summary>
        private readonly Vector3 _a, _b, _c;

        private readonly Vector3 _min, _max;
        private readonly float _perX, _perZ;
        private readonly bool _isTurned, _isNarrow;

        public Face(Vector3 a, Vector3 b, Vector3 c)
        {
            var normal = Vector3.Cross(b - a, c - a);
            _isTurned = normal.Y > 1e-6f;
            if (!_isTurned)
                return;
            (_min, _max) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
            _isNarrow = normal.Y < Narrow * Math.Max(_max.X - _min.X, _max.Z - _min.Z);
            (_perX, _perZ) = (-normal.X / normal.Y, -normal.Z / normal.Y);
            if (a.Z > b.Z)
                (a, b) = (b, a);
            if (b.Z > c.Z)
                (b, c) = (c, b);
            (_a, _b, _c) = a.Z > b.Z ? (b, a, c) : (a, b, c);
        }

        public void Draw(float[] highest, int length)
        {
            if (!_isTurned)
                return;
            for (var z = Math.Max(0, (int)MathF.Ceiling(_min.Z)); z <= Math.Min(length - 1, (int)MathF.Floor(_max.Z)); z++)
            {
                var (from, to) = Row(z);
                for (var x = Math.Max(0, (int)MathF.Ceiling(from)); x <= Math.Min(Width - 1, (int)MathF.Floor(to)); x++)
                    highest[z * Width + x] = Math.Max(highest[z * Width + x], Height(x, z));
            }
        }

        /// <summary>Whether nothing higher lies on any of its pixels, or for a narrow one on those beside them.</summary>
        public bool Shows(float[] highest, int length)
        {
            if (!_isTurned)
                return false;
            if (_min.X < 1 || _min.Z < 1 || _max.X > Width - 2 || _max.Z > length - 2)
                return true;
            var beside = _isNarrow ? 1 : 0;
            for (var z = (int)MathF.Ceiling(_min.Z) - beside; z <= (int)MathF.Floor(_max.Z) + beside; z++)
            {
                var (from, to) = Row(Math.Clamp(z, _min.Z, _max.Z));
                for (var x = (int)MathF.Ceiling(from) - beside; x <= (int)MathF.Floor(to) + beside; x++)
                    if (highest[z * Width + x] <= Height(x, z) + Margin)
                        return true;
            }
            return false;
        }

        private float Height(int x, int z) => Math.Min(Math.Max(_a.Y + (x - _a.X) * _perX + (z - _a.Z) * _perZ, _min.Y), _max.Y);

        /// <summary>Where a row of pixels enters and leaves it: on its longest side, and on one of the others.</summary>
        private (float From, float To) Row(float z)
        {
            var one = Cross(_a, _c, z);
            var other = z <= _b.Z && _a.Z < _b.Z ? Cross(_a, _b, z) : Cross(_b, _c, z);
            return one < other ? (one, other) : (other, one);
        }

        private static float Cross(Vector3 near, Vector3 far, float z) => near.X + (far.X - near.X) * (z - near.Z) / (far.Z - near.Z);
    }
}
