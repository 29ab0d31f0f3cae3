using System.Globalization;
using System.Numerics;

namespace Quendal.Engine;

/// <summary>How one part is turned (degrees, about z, then x, then y), shifted and scaled against its rest.</summary>
public record struct PartPose(Vector3 Turn, Vector3 Shift, Vector3 Scale)
{
    public static readonly PartPose Rest = new(Vector3.Zero, Vector3.Zero, Vector3.One);

    public static PartPose Mix(in PartPose from, in PartPose to, float share) =>
        new(Vector3.Lerp(from.Turn, to.Turn, share), Vector3.Lerp(from.Shift, to.Shift, share), Vector3.Lerp(from.Scale, to.Scale, share));
}

/// <summary>
/// Turns, shifts and scales of a body's parts, written as text: <c>"armR x-80 z10; body y15 py0.05 s1.1"</c>. x, y and z turn, px, py and pz shift,
/// sx, sy, sz and s scale. Like figures, a pose is written as one looks at it from the front.
/// </summary>
public sealed class Pose
{
    private readonly Dictionary<string, PartPose> _parts = [];

    public Pose(string text)
    {
        foreach (var part in text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var words = part.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            _parts[words[0]] = words.Skip(1).Aggregate(PartPose.Rest, Change);
        }
    }

    public static implicit operator Pose(string text) => new(text);

    internal PartPose Of(string part) => _parts.GetValueOrDefault(part, PartPose.Rest);

    // seen from the front x runs the other way than the figure's own: turns about y and z change their sign with it
    private static PartPose Change(PartPose pose, string word)
    {
        var name = word.TrimEnd('.', '-', '0', '1', '2', '3', '4', '5', '6', '7', '8', '9');
        var value = float.Parse(word.AsSpan(name.Length), CultureInfo.InvariantCulture);
        return name switch
        {
            "x" => pose with { Turn = pose.Turn with { X = value } },
            "y" => pose with { Turn = pose.Turn with { Y = -value } },
            "z" => pose with { Turn = pose.Turn with { Z = -value } },
            "px" => pose with { Shift = pose.Shift with { X = -value } },
            "py" => pose with { Shift = pose.Shift with { Y = value } },
            "pz" => pose with { Shift = pose.Shift with { Z = value } },
            "sx" => pose with { Scale = pose.Scale with { X = value } },
            "sy" => pose with { Scale = pose.Scale with { Y = value } },
            "sz" => pose with { Scale = pose.Scale with { Z = value } },
            "s" => pose with { Scale = new Vector3(value) },
            _ => throw new FormatException($"\"{word}\" is no part of a pose"),
        };
    }
}
