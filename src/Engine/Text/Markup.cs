using System.Text;

namespace Quendal.Engine;

/// <summary>
/// Reads a text with its tags: <c>&lt;color=#B4B4B4&gt;</c>, <c>&lt;color="green"&gt;</c> and <c>&lt;nobr&gt;</c>, nested in each other. Whatever else
/// stands between angle brackets is text.
/// </summary>
internal ref struct Markup(ReadOnlySpan<char> text, Stack<Color> colors)
{
    private ReadOnlySpan<char> _rest = text;
    private int _unbroken;

    /// <summary>The colour of the innermost tag; null outside all tags.</summary>
    public readonly Color? Tint => colors.Count > 0 ? colors.Peek() : default(Color?);

    /// <summary>True where a line must not end.</summary>
    public readonly bool IsUnbroken => _unbroken > 0;

    /// <summary>The next character to show.</summary>
    public bool Next(out int letter)
    {
        while (_rest.Length > 0 && _rest[0] == '<' && TakeTag()) { }
        if (_rest.Length == 0)
        {
            letter = 0;
            return false;
        }
        Rune.DecodeFromUtf16(_rest, out var rune, out var length);
        _rest = _rest[length..];
        letter = rune.Value;
        return true;
    }

    private bool TakeTag()
    {
        var end = _rest.IndexOf('>');
        if (end < 0 || !Apply(_rest[1..end]))
            return false;
        _rest = _rest[(end + 1)..];
        return true;
    }

    private bool Apply(ReadOnlySpan<char> tag)
    {
        switch (tag)
        {
            case "nobr":
                _unbroken++;
                return true;
            case "/nobr":
                _unbroken = Math.Max(0, _unbroken - 1);
                return true;
            case "/color":
                colors.TryPop(out _);
                return true;
        }
        if (!tag.StartsWith("color=") || Named(tag[6..].Trim('"')) is not { } color)
            return false;
        colors.Push(color);
        return true;
    }

    private static Color? Named(ReadOnlySpan<char> name) => name switch
    {
        "white" => "#ffffff",
        "black" => "#000000",
        "grey" or "gray" => "#808080",
        "red" => "#ff5a4a",
        "green" => "#7ddb45",
        "blue" => "#63bdf7",
        "yellow" => "#ffd95a",
        "orange" => "#ff9a3c",
        "purple" => "#c879ff",
        _ => Color.TryHex(name, out var color) ? color : default(Color?),
    };
}
