using System.Runtime.InteropServices;
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>Lines on the ground where the shots of a volley are going to fly.</summary>
/// <param name="stops">What the lines end or bounce at.</param>
internal sealed class AimLines(AttackAreaModule area, Layers stops)
{
    public const float Width = 0.15f;

    /// <summary>The width for shots that spin.</summary>
    private const float SpinWidth = 0.45f;

    private const float Length = 30, OffTheWall = 0.01f;

    /// <summary>The markers of shots that weave, and of all others.</summary>
    private const int Weaving = 12, Straight = 16;

    private readonly List<int> _lines = [];
    private readonly List<Vector3> _way = [];

    /// <summary>Traces an aim line: it bends where a shot would bounce and ends where the shot would. Unused points repeat the last one.</summary>
    public static void Trace(Span<Vector3> line, Vector3 from, Vector3 direction, Layers stops, float length = Length)
    {
        line[0] = from;
        line[1..].Fill(from + direction * length);
        for (var i = 1; i < line.Length && Physics.Ray(line[i - 1] + direction * OffTheWall, direction, length, stops, out var wall); i++)
        {
            line[i..].Fill(wall.Point);
            if (!GameLayers.Reflects(wall.Collider.Object.Layer))
                return;
            direction = Vector3.Reflect(direction, wall.Normal);
        }
    }

    /// <summary>Takes the same random numbers as the volley itself; call it again to turn the lines.</summary>
    /// <param name="seconds">From the first call to the volley.</param>
    /// <param name="turnsAt">Metres after which the shots come back; 0 if they fly on.</param>
    /// <param name="look">The marker; 0 for that of shots.</param>
    /// <param name="weavingSpeed">Of shots that sway from side to side; 0 for those that fly straight.</param>
    public void Show(
        float seconds, Vector3 from, Vector3 ahead, int count, float angle, float angleOffset, float randomAngleOffset, int bounces, float turnsAt = 0,
        int look = 0, float weavingSpeed = 0)
    {
        var (length, width) = turnsAt > 0 ? (turnsAt, SpinWidth) : (Length, Width);
        Span<Vector3> line = stackalloc Vector3[bounces + 2];
        for (var i = 0; i < count; i++)
        {
            Trace(line, from, Vector3.Transform(ahead, Turn.ByYaw(Volley.Yaw(i, count, angle, angleOffset, randomAngleOffset))), stops, length);
            ReadOnlySpan<Vector3> way = line;
            if (weavingSpeed > 0)
            {
                ZigZagProjectile.Foresee(_way, line[0], line[1], weavingSpeed);
                way = CollectionsMarshal.AsSpan(_way);
                look = Weaving;
            }

            if (i < _lines.Count)
                area.UpdateLine(_lines[i], way, width);
            else
                area.ShowLine(way, width, seconds, _lines.Add, look: look > 0 ? look : Straight);
        }
    }

    public void Hide()
    {
        foreach (var line in _lines)
            area.HideLine(line);
        _lines.Clear();
    }
}
