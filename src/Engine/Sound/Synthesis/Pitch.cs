using System.Globalization;

namespace Quendal.Engine.Synthesis;

/// <summary>Note names and numbers: "C4" is 60.</summary>
internal static class Pitch
{
    public static double Hertz(double midi) => 440 * Math.Pow(2, (midi - 69) / 12);

    /// <summary>Without an octave the result is 0 to 11.</summary>
    public static int Midi(string name)
    {
        var step = name.Length > 0 ? "C D EF G A B".IndexOf(name[0]) : -1;
        if (step < 0 || name[0] == ' ')
            throw new FormatException($"\"{name}\" is no note.");
        var i = 1;
        for (; i < name.Length && name[i] is '#' or 'b'; i++)
            step += name[i] == '#' ? 1 : -1;
        return i < name.Length ? step + 12 * (int.Parse(name.AsSpan(i), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture) + 1) : (step + 12) % 12;
    }
}
