using Quendal.Core;

namespace Quendal.Content;

/// <summary>
/// A line that somebody before the gate says, above his head. When a window opens before it could be read, it is said again afterwards.
/// </summary>
internal sealed class SpeechBubble : Component
{
    private const float Width = 400, Gap = 30, Edge = 16, TailSide = 34;

    /// <summary>How near to the bubble's side its tail may come.</summary>
    private const float Corner = 50;

    private readonly LocalizeText _words = Kit.Words("", Fonts.Text, "#3a2458").Label.Localized();
    private readonly FadeGroup _fade = new() { Opacity = 0, TakesInput = false };
    private readonly Node _tail = Kit.Paint(Kit.Layer(Shapes.Box(6), Tones.Edge), Kit.Layer(Shapes.Box(4), Tones.Knob.Lower, 4)).Named("Tail").Free();

    private Node? _speaker;
    private float _time, _length;

    /// <summary>False while something lies over the town.</summary>
    internal required Func<bool> IsHeard { get; init; }

    public bool IsSpeaking => _speaker is not null;

    public static Node Build(Func<bool> isHeard)
    {
        var bubble = new SpeechBubble { IsHeard = isHeard };
        bubble._tail.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 4);
        return new Node
        {
            Name = "Speech",
            Anchor = new Anchor(Vector2.Zero, Vector2.Zero, new Vector2(0.5f, 0)),
            Components = { bubble._fade, new ColumnLayout(), bubble },
            Children =
            {
                bubble._tail.Sized(TailSide, TailSide).At(Anchor.Bottom, 0, -TailSide / 3),
                new Node
                {
                    Name = "Words",
                    Components =
                    {
                        Kit.Layer(Shapes.Box(24), Tones.Edge), Kit.Layer(Shapes.Box(20), Tones.Knob, 4), new ColumnLayout { Padding = new Margins(24, 16) },
                    },
                    Children = { bubble._words.Object },
                }.Sized(Width, 0),
            },
        };
    }

    /// <summary>Longer texts stay longer.</summary>
    /// <param name="text">The key of what he says.</param>
    public void Say(Node speaker, string text)
    {
        (_speaker, _words.LocID) = (speaker, text);
        (_time, _length) = (0, 2.5f + _words.Text!.Text.Length * 0.06f);
    }

    protected override void EachFrame()
    {
        if (!IsSpeaking)
            return;
        _time = IsHeard() ? _time + Clock.RealDelta : 0;
        var share = Math.Min(_time / _length, 1);
        _fade.Opacity = Math.Clamp(Math.Min(share * 20, (1 - share) * 12), 0, 1);
        Object.LocalScale = new Vector3(0.85f + 0.15f * Curve.Back.At(Math.Min(share * 16, 1)));
        if (share == 1)
            _speaker = null;
    }

    /// <summary>Above the speaker, but never over the edge of the window.</summary>
    protected override void EachFrameLate()
    {
        if (_fade.Opacity == 0 || !_speaker.Exists())
            return;
        var (bubble, room) = ((Node)Object, ((Node)Object.Parent!).Rect.Size);
        var half = Width / 2 + Edge;
        var x = Math.Clamp(_speaker.Offset.X, half, room.X - half);
        bubble.Offset = new Vector2(x, Math.Min(_speaker.Offset.Y + _speaker.Size.Y + Gap, room.Y - bubble.Rect.Height - Edge));
        _tail.Offset = new Vector2(Math.Clamp(_speaker.Offset.X - x, Corner - Width / 2, Width / 2 - Corner), -TailSide / 3);
    }
}
