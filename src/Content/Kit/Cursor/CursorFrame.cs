using Quendal.Core;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// The white frame round the control that keys and pad point at; gold ones mark what is chosen. It takes the arrow's place, which would lie over the
/// control's picture.
/// </summary>
internal sealed class CursorFrame : Component
{
    private const float Gap = 9, Radius = 34, Width = 6;

    internal required VirtualCursor _cursor;
    internal required CursorHome _home;

    private readonly FadeGroup _fade = new() { Opacity = 0, TakesInput = false };

    /// <summary>The control's own one again, which the frame would else cut through.</summary>
    private readonly BadgeNode _badge = new();

    private Selectable? _framed;
    private BadgeView? _badgeOfFramed;

    public static Node Build(VirtualCursor cursor, CursorHome home)
    {
        var frame = new CursorFrame { _cursor = cursor, _home = home };
        return Kit.Box(Look().With(frame, frame._fade).At(Anchor.Center), frame._badge.At(Anchor.Center)).With(new FadeGroup { TakesInput = false }).Over();
    }

    /// <summary>For the only button of a screen that the cursor cannot reach.</summary>
    public static Node Around() => Look().Over(-Gap);

    private static Node Look() => Kit.Paint(
        Kit.Layer(Shapes.Frame(Radius + 3, Width + 6), Tones.Edge, -3),
        Kit.Layer(Shapes.Frame(Radius, Width), ("#ffffff", "#fff0bf"))).Named("Frame");

    protected override void EachFrameLate()
    {
        // also for the moment after a window has closed, in which the cursor is nowhere yet: an arrow would look like the mouse's
        if (CursorHome.KeysInUse && !_cursor.IsRoaming)
            _cursor._graphic.Enabled = false;
        var isPointing = CursorHome.KeysInUse && _cursor.Enabled && _home.HasBegun;
        if (!isPointing || CanvasInput.Hovered is not { } control || NextSelectable.IsGround(control))
        {
            _fade.Opacity = 0;
            _badge.State = ShowState.None;
            return;
        }

        var window = new Rect(default, Screen.Size).Shrink((Gap + Width / 2) * Screen.Unit);
        var (node, place) = ((Node)Object, FramedPart.Around(control).Within(window));
        node.Size = Vector2.Max(place.Size / Screen.Unit + new Vector2(2 * Gap), new Vector2(2 * Radius + Gap));
        node.Offset = (place.Center - Screen.Size / 2) / Screen.Unit;
        _fade.Opacity = 0.85f + 0.15f * MathF.Sin((float)Clock.RealTime * 5);
        CoverWithBadge(control);
    }

    private void CoverWithBadge(Selectable control)
    {
        if (control != _framed)
            (_framed, _badgeOfFramed) = (control, control.Object.FirstBelow<BadgeView>(inactiveToo: true));
        if (_badgeOfFramed is { Object: { ActiveInScene: true, Children: [BadgeNode badge, ..] } })
            _badge.CoverExactly(badge);
        else
            _badge.State = ShowState.None;
    }
}
