using System.Numerics;

namespace Quendal.Engine;

/// <summary>Red, green, blue and opacity, 0 to 1, not premultiplied. Written as text where that reads best: <c>Color = "#ffd35a"</c>.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    public Vector3 Rgb => new(R, G, B);

    /// <summary>"#rrggbb" or "#rrggbbaa"</summary>
    public static Color Hex(string hex) => TryHex(hex, out var color) ? color : throw new FormatException($"\"{hex}\" is no colour");

    public static bool TryHex(ReadOnlySpan<char> hex, out Color color)
    {
        color = default;
        var digits = hex.TrimStart('#');
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, System.Globalization.NumberStyles.HexNumber, null, out var value))
            return false;
        if (digits.Length == 6)
            value = (value << 8) | 255;
        color = new Color((value >> 24) / 255f, ((value >> 16) & 255) / 255f, ((value >> 8) & 255) / 255f, (value & 255) / 255f);
        return true;
    }

    public static implicit operator Color(string hex) => Hex(hex);

    /// <summary>The same colour, that much less opaque.</summary>
    public Color Fade(float share) => this with { A = A * share };
}
