using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Content;

/// <summary>In a cleared room the signs of the doors never leave the picture: where they would, they stop at its upper edge, each above its door.</summary>
internal sealed class DoorPins : Component
{
    /// <summary>Pins keep Corner units from the sides, clear of the heads-up display, but may always stand LeastReach units from the middle.</summary>
    private const float Corner = 570, LeastReach = 250;

    private const float Apart = DoorPinNode.Side + 24;

    private readonly DoorPinNode[] _pins = [new(), new()];
    private List<DoorSign> _signs = [];

    public static Node Build()
    {
        var pins = new DoorPins();
        return Kit.Box(pins._pins.Select(pin => pin.At(Anchor.Center))).Named("Door pins").With(pins).Sized(2 * LeastReach);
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

    /// <summary>Skips arenas: the run ends with the boss, so nobody has to find the way out.</summary>
    private void FindSigns()
    {
        if (World.First<GreatLamp>() is null)
            _signs = [.. World.All<DoorSign>().OrderBy(sign => sign.Object.Position.X).Take(_pins.Length)];
    }

    private void ForgetSigns()
    {
        _signs.Clear();
        foreach (var pin in _pins)
            pin.Active = false;
    }

    private void Place()
    {
        if (_signs.Count == 0 || Camera.Main is not { } camera)
            return;
        var (corners, room) = (((Node)Object).Corners, ((Node)Object).Rect);
        var unit = (corners.UpperRight.X - corners.UpperLeft.X) / room.Width;
        var width = Screen.Size.X / unit;
        var (reach, edge) = (Math.Max(LeastReach, width / 2 - Corner), (corners.UpperLeft.Y - DoorPinNode.Side / 2 * unit) / Screen.Size.Y);
        for (var i = 0; i < _signs.Count; i++)
        {
            var seen = camera.ToView(_signs[i].Object.Position);
            _pins[i].Active = seen.Y > edge;
            _signs[i].Eye.Enabled = !_pins[i].Active;
            _signs[i].Plaque?.Enabled = !_pins[i].Active;
            _pins[i].Show(_signs[i], Math.Clamp((seen.X - 0.5f) * width, -reach + Apart * i, reach - Apart * (_signs.Count - 1 - i)));
            _signs[i].Door.FarSign = _pins[i].Active ? Rect.Between(_pins[i].Corners.LowerLeft, _pins[i].Corners.UpperRight) : default;
        }
    }
}
