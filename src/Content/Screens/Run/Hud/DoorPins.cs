using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>
/// In a cleared room the signs of the doors never leave the picture: where they would, they stop at its edge and point at their door. Whoever comes near a door
/// reads below its sign what waits behind it, and whoever comes near an altar or the like what it gives: Enter or the pad's button then opens it.
/// </summary>
internal sealed class DoorPins : Component
{
    /// <summary>Units that pins keep from the sides: where they stand between the corners of the display, and where below them.</summary>
    private const float Corner = 570, Side = DoorPinNode.Side / 2 + 44;

    private const float Apart = DoorPinNode.Side + 24;

    /// <summary>Metres from a door at which its promise is read.</summary>
    private const float Near = 5;

    /// <summary>Metres from an altar or a chest at which it is meant, though a door's promise is read, and at which its own is read in place of that.</summary>
    private const float ArmsLength = 3, Beside = 1.8f;

    /// <summary>From the middle of a sign to that of the words below it: metres in the room, units on the screen.</summary>
    private const float BelowPlaque = 1.05f, BelowPin = 84;

    /// <summary>The words over an altar, in metres.</summary>
    private const float Above = 2.9f;

    /// <summary>Units on the screen: so near to the hero a pin begins to fade, and so far below his feet the words go.</summary>
    private const float Clear = 60;

    private const float Faint = 0.2f;

    private readonly DoorPinNode[] _pins = [new(), new()];
    private readonly LocalizeText _words;
    private readonly Node _promise;
    private List<DoorSign> _signs = [];
    private List<Offer> _offers = [];
    private SceneObject? _hero;
    private string _promised = "";

    /// <summary>The fight is over, so the pad's button for it is free.</summary>
    private static bool IsAsking => Workflow.Instance.DIContainer.Get<WindowManager>() is { FocusedWindow: null }
        && (Input.WentDown(Key.Enter) || (Devices.LastUsed == InputDevice.Pad && InputManager.InputActions.Gameplay.Charge.PressedNow));

    private DoorPins()
    {
        var tag = Kit.Tag("", Tones.Neutral, 44);
        (_promise, _words) = (tag.Named("Promise").Hidden(), tag.Label.Localized(""));
    }

    public static Node Build()
    {
        var pins = new DoorPins();
        var fromTop = new Anchor(new Vector2(0.5f, 1), new Vector2(0.5f, 1), new Vector2(0.5f));
        return Kit.Box(pins._pins.Append(pins._promise).Select(node => node.At(fromTop))).Named("Door pins").With(pins).Sized(DoorPinNode.Side);
    }

    protected override void WhenCreated()
    {
        MapEventsModule.OnRoomCleared += FindSigns;
        MapEventsModule.OnDestroyLevelScene += ForgetSigns;
        Canvas.BeforeDraw += Place;
    }

    protected override void WhenDestroyed()
    {
        MapEventsModule.OnRoomCleared -= FindSigns;
        MapEventsModule.OnDestroyLevelScene -= ForgetSigns;
        Canvas.BeforeDraw -= Place;
    }

    private void FindSigns()
    {
        (_signs, _offers) = ([.. World.All<DoorSign>().OrderBy(sign => sign.Object.Position.X).Take(_pins.Length)], World.All<Offer>());
        if (RunScreens.Get<InjuriesController>() is { } numbers && !numbers.Signs.Contains(_promise))
            numbers.Signs.Add(_promise);
    }

    private void ForgetSigns()
    {
        _signs.Clear();
        _offers.Clear();
        _promise.Active = false;
        foreach (var pin in _pins)
            pin.Active = false;
    }

    private void Place()
    {
        if (_signs.Count == 0 || Camera.Main is not { } camera)
            return;
        _hero ??= World.First<PlayerCharacter>()?.Object;
        var (unit, corners) = (Screen.Unit, ((Node)Object).Corners);
        var (top, half) = ((corners.UpperLeft + corners.UpperRight) / 2, Screen.Size.X / unit / 2);
        var reach = half - (SideColumn.IsInUse ? Corner : Side);
        for (var i = 0; i < _signs.Count; i++)
        {
            var aim = FromTop(_signs[i].Object.Position);
            _pins[i].Active = aim.Y > -DoorPinNode.Side / 2 || MathF.Abs(aim.X) > half - DoorPinNode.Side / 2;
            _signs[i].Eye.Enabled = !_pins[i].Active;
            _signs[i].Plaque?.Enabled = !_pins[i].Active;
            var across = Math.Clamp(aim.X, -reach + Apart * i, reach - Apart * (_signs.Count - 1 - i));
            _pins[i].Show(_signs[i], new Vector2(across, Math.Min(aim.Y, -DoorPinNode.Side / 2)), aim);
            var pin = _pins[i].Corners.Area;
            _pins[i].Fade(float.Lerp(Faint, 1, _hero is null ? 1 : Math.Clamp(Sight.Between(pin, _hero, camera) / (Clear * unit), 0, 1)));
            _signs[i].Door.FarSign = _pins[i].Active ? pin : default;
        }

        var pointed = PointedSign(camera, unit);
        var near = pointed >= 0 ? pointed : NearSign();
        var offer = pointed >= 0 ? null : NearOffer(near < 0 ? Offer.Near : Beside);
        if (IsAsking)
            (offer ?? NearOffer(ArmsLength))?.Call();
        _promise.Active = near >= 0 || offer is not null;
        if (!_promise.Active)
            return;
        var promise = offer?.Promise ?? _signs[near].Promise;
        var words = offer is null ? _signs[near].Words : promise;
        if (_promised != promise || _words.LocID != words)
        {
            _words.SetParam("gift", _promised = promise, translation: true);
            _words.LocID = words;
        }

        var place = offer is not null ? FromTop(offer.Object.Position + Above * Vector3.UnitY)
            : _pins[near].Active ? _pins[near].Offset - BelowPin * Vector2.UnitY
            : FromTop(_signs[near].Object.Position - BelowPlaque * Vector3.UnitY);
        var aside = half - _promise.Rect.Width / 2;
        _promise.Offset = place with { X = Math.Clamp(place.X, -aside, aside) };

        // where they would cover him, he has them at his feet
        if (_hero is not null && Sight.Between(_promise.Corners.Area, _hero, camera) <= 0)
            _promise.Offset = _promise.Offset with { Y = FromTop(_hero.Position).Y - Clear };

        Vector2 FromTop(Vector3 point) => (Sight.Of(point, camera) - top) / unit;
    }

    private Offer? NearOffer(float distance)
    {
        foreach (var offer in _offers)
            if (_hero is not null && offer.IsOpen && Vector3.Distance(_hero.Position, offer.Object.Position) < distance)
                return offer;
        return null;
    }

    /// <summary>The sign under the mouse, in the room or at the picture's edge; -1 for none.</summary>
    private int PointedSign(Camera camera, float unit)
    {
        for (var i = 0; i < _signs.Count && Devices.LastUsed == InputDevice.Mouse; i++)
        {
            var seen = camera.ToView(_signs[i].Object.Position);
            var isPointed = _pins[i].Active
                ? _signs[i].Door.FarSign.Contains(Pointer.Position)
                : Vector2.Distance(new Vector2(seen.X, seen.Y) * Screen.Size, Pointer.Position) < DoorPinNode.Side / 2 * unit;
            if (isPointed)
                return i;
        }

        return -1;
    }

    /// <summary>The door that the hero has come near to; -1 for none. The way home is read from anywhere.</summary>
    private int NearSign()
    {
        var (nearest, found) = (_signs[0].Plaque?.Sprite == DoorSigns.WayOutPlaque ? float.MaxValue : Near, -1);
        for (var i = 0; i < _signs.Count && _hero is not null; i++)
        {
            var away = Vector3.Distance(_hero.Position, _signs[i].Door.Object.Position);
            if (away < nearest)
                (nearest, found) = (away, i);
        }
        return found;
    }
}
