/*
 * Goes over the labels in the world and reports those drawn too small or spilling out of their
 * node. Faults is lazy, so it reads the world as it is while the caller enumerates. Labels that
 * draw nothing or sit in a faded group are skipped, and one label can yield both faults.
 */
namespace Tour;

/// <summary>Finds texts that a player could not read: smaller than 13 pixels, or larger than their place.</summary>
internal static class Legibility
{
    private const float LeastPixels = 12.9f;

    public static IEnumerable<string> Faults()
    {
        foreach (var label in World.All<Label>())
        {
            var node = (Node)label.Object;
            if (label.Text == "" || label.Color.A == 0 || label.Letters.Length == 0 || !IsSeen(node))
                continue;
            var pixels = label.LetterSize * Screen.Unit;
            if (pixels < LeastPixels)
                yield return $"{pixels:N1} pixels: {Name(node)} \"{label.Text}\"";
            if (Overflows(label, node.Rect))
                yield return $"No room: {Name(node)} \"{label.Text}\"";
        }
    }

    /// <summary>
    /// Climbs until a parent isn't a Node; one group below 0.1 hides the text. Opacities aren't
    /// multiplied, so 0.2 inside 0.2 counts as seen.
    /// </summary>
    private static bool IsSeen(Node node)
    {
        for (var at = node; at is not null; at = at.Parent as Node)
            if (at.Components.OfType<FadeGroup>().Any(fade => fade.Opacity < 0.1f))
                return false;
        return true;
    }

    private static bool Overflows(Label label, Rect room)
    {
        // Eases the left and bottom edges alone: at letter size 20, 5 past the left passes and 1
        // past the right is a fault.
        var slack = label.LetterSize * 0.3f;
        foreach (var letter in label.Letters)
            if (letter.At.X < room.Left - slack || letter.At.X > room.Right || letter.At.Y < room.Bottom - slack || letter.At.Y > room.Top)
                return true;
        return false;
    }

    /// <summary>
    /// Root first, cut to the innermost five names.
    /// </summary>
    private static string Name(Node node) => string.Join('/', Above(node).Reverse().TakeLast(5));

    private static IEnumerable<string> Above(Node? node)
    {
        for (; node is not null; node = node.Parent as Node)
            yield return node.Name;
    }
}
