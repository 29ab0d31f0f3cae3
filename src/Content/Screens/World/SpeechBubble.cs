using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// A line that somebody before the gate says, above his head and beside the town's buttons. A window that opens before it could be read only interrupts it.
/// </summary>
internal sealed class SpeechBubble : Component
{
    private const float Width = 400, Gap = 30, Edge = 16, TailSide = 34;

    /// <summary>How near to the bubble's side its tail may come.</summary>
    private const float Corner = 50;

    /// <summary>Seconds after which he looks again whether a button has come into his way.</summary>
    private const float Glance = 0.25f;

    /// <summary>Whoever has had this share of the time has read the line.</summary>
    private const float Read = 0.4f;

    private readonly LocalizeText _words = Kit.Words("", Fonts.Text, "#3a2458").Label.Localized();
    private readonly FadeGroup _fade = new() { Opacity = 0, TakesInput = false };
    private readonly Node _tail = Kit.Paint(Kit.Layer(Shapes.Box(6), Tones.Edge), Kit.Layer(Shapes.Box(4), Tones.Knob.Lower, 4)).Named("Tail").Free();

    private Node? Speaker
    {
        get;
        set
        {
            field.OrNull()?.Get<FigureControl>()?.Speaks = false;
            field = value;
            field?.Get<FigureControl>()?.Speaks = true;
        }
    }

    private InfoBoardView? _notices;
    private Rect _wanted, _place;
    private float _nextLook;
    private float _time, _length;

    /// <summary>False while something lies over the town.</summary>
    internal required Func<bool> IsHeard { get; init; }

    public bool IsSpeaking => Speaker is not null;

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
    /// <param name="value">The number in it.</param>
    public void Say(Node speaker, string text, int value = 0)
    {
        _words.SetParam("value", TextFormat.Number(value));
        (Speaker, _words.LocID) = (speaker, text);
        (_notices, _nextLook) = (World.First<InfoBoardView>(), 0);
        (_time, _length) = (0, 2.5f + _words.Text!.Text.Length * 0.06f);
    }

    /// <summary>What was being said is no longer true.</summary>
    public void Hush() => (Speaker, _fade.Opacity) = (null, 0);

    protected override void EachFrame()
    {
        if (!IsSpeaking)
            return;
        var isHeard = IsHeard();
        _time += isHeard ? Clock.RealDelta : 0;
        var share = Math.Min(_time / _length, 1);
        _fade.Opacity = isHeard ? Math.Clamp(Math.Min(share * 20, (1 - share) * 12), 0, 1) : 0;
        Object.LocalScale = new Vector3(0.85f + 0.15f * Curve.Back.At(Math.Min(share * 16, 1)));
        if (share == 1 || (!isHeard && share > Read))
            Speaker = null;
    }

    protected override void EachFrameLate()
    {
        if (_fade.Opacity == 0 || !Speaker.Exists())
            return;
        var (bubble, room) = ((Node)Object, ((Node)Object.Parent!).Rect.Size);
        var (half, head) = (Width / 2 + Edge, (Speaker.Corners.UpperLeft + Speaker.Corners.UpperRight) / 2 / Screen.Unit);
        var x = Math.Clamp(head.X, half, room.X - half);
        var y = Math.Min(head.Y + Gap, room.Y - bubble.Rect.Height - Edge);
        var wanted = new Rect(x - Width / 2, y, Width, bubble.Rect.Height);
        if (wanted != _wanted || _time > _nextLook)
            (_wanted, _nextLook, _place) = (wanted, _time + Glance, ClearOfButtons(wanted));
        bubble.Offset = new Vector2(_place.Center.X, _place.Bottom);
        _tail.Offset = new Vector2(Math.Clamp(head.X - _place.Center.X, Corner - Width / 2, Width / 2 - Corner), -TailSide / 3);
    }

    private Rect ClearOfButtons(Rect place)
    {
        var controls = CanvasInput.Selectables;
        for (var i = 0; i < controls.Count; i++)
        {
            var button = controls[i];
            if (button.Navigation != Navigation.None && button is not FigureControl && ClearOf(WithName(button), place) is var free && free != place
                && NextSelectable.IsInFront(button.Node))
                place = free;
        }

        return _notices?._board is Node { ActiveInScene: true } board ? ClearOf(board.Corners.Area, place) : place;
    }

    /// <summary>The pixels of a button and of the name beside it, as far as that is written.</summary>
    private static Rect WithName(Selectable control)
    {
        var own = control.Node.Corners.Area;
        if (control.Object.Get<FramedPart>() is not { Part: TextNode { ActiveInScene: true } name })
            return own;
        var (least, most) = (float.MaxValue, 0f);
        foreach (var letter in name.Label.Letters)
            (least, most) = (MathF.Min(least, letter.At.X), MathF.Max(most, letter.At.X));
        var written = name.Corners.Area;
        var width = ByShape.IsWide ? MathF.Max(most - least, 0) + name.Label.LetterSize : name.Rect.Width;
        return Rect.Between(Vector2.Min(own.Min, written.Min), Vector2.Max(own.Max, new Vector2(written.Min.X + width * Screen.Unit, written.Max.Y)));
    }

    /// <summary>Beside what stands at a side of the window, and above or below what is wide.</summary>
    private Rect ClearOf(Rect pixels, Rect place)
    {
        var town = (Node)Object.Parent!;
        var corner = town.Corners.LowerLeft;
        var taken = Rect.Between((pixels.Min - corner) / Screen.Unit, (pixels.Max - corner) / Screen.Unit).Shrink(-Edge);
        if (taken.Within(place).IsEmpty)
            return place;
        if (taken.Width > place.Width)
            return place with { Y = place.Center.Y > taken.Center.Y ? taken.Top : taken.Bottom - place.Height };
        return place with { X = taken.Center.X > town.Rect.Width / 2 ? taken.Left - place.Width : taken.Right };
    }
}
