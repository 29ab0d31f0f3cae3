namespace Quendal.Engine;

/// <summary>
/// A text with markup: <c>&lt;color=#B4B4B4&gt;</c>, <c>&lt;color="green"&gt;</c> and <c>&lt;nobr&gt;</c>. It breaks into lines where its node is too
/// narrow, and grows smaller where a single word is.
/// </summary>
public sealed class Label : Graphic
{
    private readonly TextLines _lines = new();
    private bool _isRead, _isPlaced;
    private Rect _placedIn;
    private float _least;

    /// <summary>For a text from outside: whatever looks like a tag in it is shown as it is written.</summary>
    public static string Literal(string text) => text.Replace("<", "<<nobr></nobr>");

    public string Text
    {
        get;
        set
        {
            value ??= "";
            if (field == value)
                return;
            field = value;
            _isRead = _isPlaced = false;
            ContentChanged();
        }
    } = "";

    public required Font Font
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _isRead = _isPlaced = false;
            ContentChanged();
        }
    }

    public Align Align
    {
        get;
        set
        {
            field = value;
            _isPlaced = false;
        }
    } = Align.Center;

    /// <summary>Makes the letters smaller until the whole text fits into the node, not only each word.</summary>
    public bool Shrinks
    {
        get;
        set
        {
            field = value;
            _isPlaced = false;
        }
    }

    /// <summary>The share of its longest word's width that a tight row has to leave it; below 1 the letters shrink before the row overflows.</summary>
    public float LeastShare { get; set; } = 1;

    /// <summary>For a text from outside: a word that is too long for a line goes on in the next one, and the letters keep their size.</summary>
    public bool BreaksWords
    {
        get;
        set
        {
            field = value;
            _isRead = _isPlaced = false;
            ContentChanged();
        }
    }

    /// <summary>What to draw, in the node's units.</summary>
    public ReadOnlySpan<Letter> Letters
    {
        get
        {
            Prepare(Node.Rect);
            return _lines.Letters;
        }
    }

    /// <summary>The size to draw the letters at, in units.</summary>
    public float LetterSize
    {
        get
        {
            Prepare(Node.Rect);
            return _lines.LetterSize;
        }
    }

    internal override bool IsVisible => Color.A > 0 && Text != "";

    /// <summary>A label takes pointer input only where its own node handles it.</summary>
    internal override bool IsSolid => TakesInput && CanvasInput.Handles(Node);

    internal override (float Least, float Wanted) WantsWidth()
    {
        Read();
        return (_lines.LeastWidth * LeastShare, _lines.Width);
    }

    internal override float WantsHeight(float width)
    {
        Read();
        return _lines.HeightFor(width);
    }

    internal override void Prepare(Rect room)
    {
        Read();
        if (_isPlaced && _placedIn == room)
            return;
        _lines.Place(room, Align, Shrinks);
        (_isPlaced, _placedIn) = (true, room);
    }

    private void Read()
    {
        if (_isRead && _least == Screen.LeastLetter)
            return;
        (_isRead, _isPlaced, _least) = (true, false, Screen.LeastLetter);
        _lines.Read(Text, Font, BreaksWords, _least);
    }
}
