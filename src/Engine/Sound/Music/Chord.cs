using System.Text.RegularExpressions;

namespace Quendal.Engine.Synthesis;

/// <summary>The tones of a chord from the root upwards and its bass, each 0 to 11.</summary>
internal sealed partial record Chord(int[] Tones, int Bass)
{
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["dim"] = [0, 3, 6],
        ["sus4"] = [0, 5, 7],
        ["sus2"] = [0, 2, 7],
        ["7sus4"] = [0, 5, 7, 10],
        ["add9"] = [0, 2, 4, 7],
        ["m7b5"] = [0, 3, 6, 10],
    };

    /// <summary>Reads a name such as "Am7/G".</summary>
    public static Chord Named(string name)
    {
        var parts = NameParts().Match(name).Groups;
        var root = Pitch.Midi(parts[1].Value);
        return new Chord([.. Kinds[parts[2].Value].Select(tone => (root + tone) % 12)], parts[3].Value == "" ? root : Pitch.Midi(parts[3].Value));
    }

    [GeneratedRegex("^([A-G][#b]?)([^/]*)/?(.*)$")]
    private static partial Regex NameParts();
}
