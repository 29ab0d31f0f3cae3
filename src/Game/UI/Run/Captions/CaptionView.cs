using Quendal.Characters;
using Quendal.Core;

namespace Quendal.UI;

/// <summary>
/// The sentence that is read now, at the upper edge between the corners of the display, where nobody fights. Only while the hero or a crowd is there it
/// stands at the lower edge. In a tall window it is the other way round: doors and altars are above. Whom it speaks of has an arrow over him.
/// </summary>
internal sealed class CaptionView : BaseView
{
    /// <summary>The change of opacity in a second, and how much of it is left while a fighter or a shot is behind it.</summary>
    private const float Slope = 6, Veil = 0.45f;

    /// <summary>Units over the head of whom it speaks of.</summary>
    private const float Above = 76;

    /// <summary>Units that stay free around it.</summary>
    private const float Gap = 6;

    internal required Node _plate, _arrow;
    internal required LocalizeText _words;
    internal required Image _picture;
    internal required FadeGroup _fade;

    /// <summary>For the key of a text.</summary>
    internal required Func<string, Sprite> _pictureOf;

    /// <summary>The corners of the display.</summary>
    internal required Node[] _corners;

    /// <summary>What else may stand in its place, each with the group that fades it.</summary>
    internal required IReadOnlyList<(Node Card, FadeGroup Fade)> _notices;

    /// <summary>The signs of the doors, once the room is won. They stop at the upper edge, and it stands below them.</summary>
    internal required IReadOnlyList<Node> _signs;

    [Inject] internal PlayerCharacter? _hero;
    [Controller(localTransform: true)] internal CaptionController _controller = null!;
    [Controller] internal HPBarsManager? _bars;
    [Controller] internal InjuriesController? _numbers;

    private readonly NumberPlaces _places = new(rise: 0);
    private readonly List<NumberPlaces.Box> _shots = [];
    private WorldFollower _follower = null!;
    private NumberSurroundings _around = null!;
    private Caption? _shown;
    private Vector2 _window;
    private float _ceiling;

    /// <summary>How high up there is room for it.</summary>
    private float Ceiling
    {
        get
        {
            var free = Screen.Size.Y / Screen.Unit;
            foreach (var sign in _signs)
                if (sign.ActiveInScene)
                    free = Math.Min(free, sign.Corners.LowerLeft.Y / Screen.Unit - _plate.Rect.Height / 2 - Gap);
            return free;
        }
    }

    protected override void Initialize()
    {
        _follower = new WorldFollower(WorldFollower.RootOf(this));
        _around = new NumberSurroundings(_follower, _hero, _bars, null, _corners);
        _plate.Active = _arrow.Active = false;
        Listen(Follow, h => Canvas.BeforeDraw += h, h => Canvas.BeforeDraw -= h);
    }

    private void Follow()
    {
        if (_shown != _controller.Now && _fade.Opacity == 0)
            Write(_controller.Now);
        if (_shown is null)
            return;
        var (aim, change) = (_shown != _controller.Now ? 0 : HidesSomebody() ? Veil : 1, Slope * Clock.Delta);
        _fade.Opacity = Math.Clamp(aim, _fade.Opacity - change, _fade.Opacity + change);
        if (_window != Screen.Size || _ceiling != Ceiling || (_around.Hero is { } hero && hero.Touches(Taken(_plate.Offset))))
            FindPlace();
        _arrow.Active = _shown.About.OrNull() is { IsAlive: true };
        if (_arrow.Active && _shown.About!.Controller.GetModule<HPBarModule>()?._hpBarPositionParent is { Position: var head })
            _arrow.Offset = KeepOff(_follower.ToCanvas(head) + Vector2.UnitY * Above);
        _arrow.Active &= !IsOverSign();
    }

    /// <summary>The key that is to be pressed, over whoever winds up, shows already whom it is about.</summary>
    private bool IsOverSign()
    {
        var arrow = new NumberPlaces.Box(_arrow.Offset, new Vector2(_arrow.Rect.Width) / 2);
        foreach (var sign in _numbers?.Signs ?? [])
            if (sign.ActiveInScene && NumberPlaces.Box.Of(sign).Touches(arrow))
                return true;
        return false;
    }

    /// <summary>Of whoever is so tall that his arrow would lie on the sentence it is seen below that.</summary>
    private Vector2 KeepOff(Vector2 place)
    {
        var (away, half) = (place - _plate.Offset, (new Vector2(_plate.Rect.Width, _plate.Rect.Height) + new Vector2(_arrow.Rect.Width)) / 2);
        return MathF.Abs(away.X) < half.X && MathF.Abs(away.Y) < half.Y ? place with { Y = _plate.Offset.Y - half.Y } : place;
    }

    private bool HidesSomebody()
    {
        _around.FindAll(_places.Figures, default);
        _shots.Clear();
        _around.AddShots(_shots);
        _places.Display.Clear();
        return Taken(_plate.Offset) is var place && (place.TouchesAny(_shots) || _places.CountHidden(place, _around.Hero) > 0);
    }

    private void Write(Caption? caption)
    {
        (_shown, _plate.Active, _arrow.Active) = (caption, caption is not null, false);
        if (caption is null)
            return;
        (_words.LocID, _picture.Sprite) = (caption.Key, _pictureOf(caption.Key));
        FindPlace();
    }

    private void FindPlace()
    {
        (_window, _ceiling) = (Screen.Size, Ceiling);
        _around.FindDisplay(_places.Display);
        foreach (var (card, fade) in _notices)
            if (card.ActiveInScene && fade.Opacity > 0)
                _places.Display.Add(NumberSurroundings.ToCorner(card));
        _around.FindAll(_places.Figures, default);
        var (window, least) = (Screen.Size / Screen.Unit, int.MaxValue);
        var (first, second) = window.X < window.Y ? (0f, _ceiling) : (_ceiling, 0f);
        foreach (var place in (ReadOnlySpan<Vector2>)[Free(new Vector2(window.X / 2, first)), Free(new Vector2(window.X / 2, second))])
        {
            if (_places.CountHidden(Taken(place), _around.Hero) is var hidden && hidden < least)
                (least, _plate.Offset) = (hidden, place);
        }

        Vector2 Free(Vector2 edge) => edge + _places.WayIntoTheClear(Taken(edge), window);
    }

    private NumberPlaces.Box Taken(Vector2 place) => new(place, new Vector2(_plate.Rect.Width, _plate.Rect.Height) / 2 + new Vector2(Gap));
}
