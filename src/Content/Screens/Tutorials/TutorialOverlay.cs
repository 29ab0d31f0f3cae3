using Quendal.Core;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>Night over the whole town but for one control, a glove that taps on it, and a few words beside it.</summary>
internal sealed class TutorialOverlay : Component
{
    private const float Air = 14, Radius = 36, GloveSide = 120, TapTime = 0.8f, NightFall = 0.35f, Dawn = 0.1f, Far = 6000;
    private const float WordsWidth = 720, WordsHeight = 132, WordsAway = GloveSide + 100;

    /// <summary>In a tall window Play and what belongs to it stand above the tabs: an offer's words leave them free.</summary>
    private const float AbovePlay = 530;

    private static readonly Color Night = Tones.Dark.Fade(0.5f);

    private readonly Node _root = Kit.Box().Named("Opening").At(Anchor.Center).Hidden();
    private readonly Node _night = Kit.Box().Named("Night");
    private readonly Node _glove = Kit.Icon(Icons.Glove, GloveSide).Named("Glove");
    private readonly Node _words = Kit.Box().Named("Words").Sized(WordsWidth, WordsHeight);
    private readonly FadeGroup _fade = new();
    private readonly Image _ring = Kit.Layer(Shapes.Frame(Radius, 6), ("#fff3b8", "#ffb52e"));

    private double _left = double.MinValue;

    /// <param name="captions">Of <see cref="Caption"/>; at most one is shown at a time.</param>
    public static Node Build(params Node[] captions)
    {
        var overlay = new TutorialOverlay();
        overlay._night.Over().Hidden().Holding(
            Shade(new(0, 1), new(1, 1), new(2 * Far, Far), new(0, Far / 2 + Air)),
            Shade(new(0, 0), new(1, 0), new(2 * Far, Far), new(0, -Far / 2 - Air)),
            Shade(new(0, 0), new(0, 1), new(Far, 2 * Air), new(-Far / 2 - Air, 0)),
            Shade(new(1, 0), new(1, 1), new(Far, 2 * Air), new(Far / 2 + Air, 0)),
            // the margin round the control would let presses through to its neighbours
            Guard(new(0, 1), new(1, 1), new(2 * Air, Air), new(0, Air / 2)),
            Guard(new(0, 0), new(1, 0), new(2 * Air, Air), new(0, -Air / 2)),
            Guard(new(0, 0), new(0, 1), new(Air, 0), new(-Air / 2, 0)),
            Guard(new(1, 0), new(1, 1), new(Air, 0), new(Air / 2, 0)),
            Kit.Paint(Kit.Layer(Shapes.Hole(Radius), Night)).Over(-Air));
        overlay._root.With(overlay, overlay._fade).Holding(
            overlay._night,
            Kit.Paint(overlay._ring).Over(-Air),
            overlay._words.Holding(captions),
            overlay._glove);
        var view = new TutorialHandView { _root = overlay._root, _hand = overlay._glove, _night = overlay._night };
        return Parts.Part("Tutorial hand", [new TutorialHandController(), view], overlay._root).Over();
    }

    public static Node Caption(BaseView view, Sprite icon, string text) =>
        Parts.Part(text, [view],
            Kit.Paint(Kit.PanelLayers(Tones.Window, "#a78ad8", 34)).Over(),
            Kit.Icon(icon, 92).At(Anchor.Left, 24),
            Kit.Words(text, Fonts.Text, Color.White, Align.Left).Over(new Margins(136, 14, 28, 14))).Over().Unshown();

    protected override void WhenActive()
    {
        Arrange();

        // from one control to the next it stays dark; and it is never quite clear, or the town would take presses
        if (Clock.RealTime - _left > Dawn)
            Gesture.Play(_root, nameof(Night), NightFall, share => _fade.Opacity = MathF.Max(share, 0.01f));
    }

    protected override void WhenInactive() => _left = Clock.RealTime;

    protected override void EachFrameLate() => Arrange();

    /// <summary>Glove and words stand below the control, where no tooltip covers them, unless there is no room.</summary>
    private void Arrange()
    {
        var room = ((Node)_root.Parent!).Rect;
        var edge = _root.Size.Y / 2;
        var away = _root.Offset.Y - edge - WordsAway - WordsHeight < room.Bottom ? 1 : -1;
        var lift = 0.5f + 0.5f * MathF.Cos((float)(Clock.RealTime % TapTime) / TapTime * MathF.Tau);
        var reach = MathF.Max(0, (room.Width - WordsWidth) / 2 - Sizes.Margin);
        _glove.LocalScale = new Vector3(1, -away, 1);
        _glove.Offset = new Vector2(14, away * (edge + GloveSide / 2 + 4 + 26 * lift));
        var beyond = away > 0 && !_night.Active ? AbovePlay : WordsAway;
        _words.Offset = new Vector2(Math.Clamp(_root.Offset.X, -reach, reach) - _root.Offset.X, away * (edge + beyond));
        _ring.Inset = -6 * lift;
        _ring.Enabled = !CursorHome.KeysInUse; // the cursor of keys and pad has a frame of its own
    }

    private static Node Shade(Vector2 from, Vector2 to, Vector2 size, Vector2 offset) => Guard(from, to, size, offset).With(Kit.Layer(null, Night));

    private static Node Guard(Vector2 from, Vector2 to, Vector2 size, Vector2 offset) =>
        new() { AnchorMin = from, AnchorMax = to, Size = size, Offset = offset, Components = { new ClickArea() } };
}
