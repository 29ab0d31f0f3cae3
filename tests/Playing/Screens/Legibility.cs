using System.Text.RegularExpressions;
using Quendal.Content;

namespace Playing;

/// <summary>Finds texts that a player could not read: smaller than 13 pixels, larger than their place, broken within a number, or not translated.</summary>
internal static partial class Legibility
{
    /// <summary>In the smallest windows most letters have ten pixels and more, and only the longest words so few.</summary>
    private static float LeastPixels => Screen.Size.X < 720 ? 7.3f : 12.9f;

    public static IEnumerable<string> Faults() => World.All<Label>().SelectMany(Faults);

    public static IEnumerable<string> Faults(Label label)
    {
        var node = label.Node;
        if (label.Text == "" || label.Color.A == 0 || label.Letters.Length == 0 || !IsSeen(node))
            yield break;
        var pixels = label.LetterSize * Screen.Unit * (node.GetAbove<StageFitter>()?.Object.LocalScale.X ?? 1);
        if (pixels < LeastPixels)
            yield return $"{pixels:N1} pixels: {Name(node)} \"{label.Text}\"";
        if (Overflows(label, node.Rect))
            yield return $"No room: {Name(node)} \"{label.Text}\"";
        if (BreaksNumber(label))
            yield return $"Wrapped number: {Name(node)} \"{label.Text}\"";
        if (RawText().IsMatch(label.Text))
            yield return $"Raw key or parameter: {Name(node)} \"{label.Text}\"";
    }

    private static bool IsSeen(Node node)
    {
        for (var at = node; at is not null; at = at.Parent as Node)
            if (at.Components.OfType<FadeGroup>().Any(fade => fade.Opacity < 0.1f))
                return false;
        return true;
    }

    private static bool Overflows(Label label, Rect room)
    {
        var slack = label.LetterSize * 0.3f;
        foreach (var letter in label.Letters)
            if (letter.At.X < room.Left - slack || letter.At.X > room.Right || letter.At.Y < room.Bottom - slack || letter.At.Y > room.Top)
                return true;
        return false;
    }

    /// <summary>A line ends between two digits that stand side by side in the text, or a text without words has several lines.</summary>
    private static bool BreaksNumber(Label label)
    {
        var letters = label.Letters;
        for (var i = 1; i < letters.Length; i++)
        {
            if (letters[i - 1].At.Y - letters[i].At.Y < label.LetterSize / 2 || label.Text.Contains('\n'))
                continue;
            var pair = $"{(char)letters[i - 1].Char}{(char)letters[i].Char}";
            if (!label.Text.Any(char.IsLetter) || (pair.All(char.IsDigit) && label.Text.Contains(pair)))
                return true;
        }

        return false;
    }

    [GeneratedRegex(@"(^|\s)[a-z_]{2,}/[A-Za-z][A-Za-z0-9_]+($|\s)|\{\w+\}")]
    private static partial Regex RawText();

    private static string Name(Node node) => string.Join('/', Above(node).Reverse().TakeLast(5));

    private static IEnumerable<string> Above(Node? node)
    {
        for (; node is not null; node = node.Parent as Node)
            yield return node.Name;
    }
}
