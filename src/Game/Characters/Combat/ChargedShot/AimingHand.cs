namespace Quendal.Characters;

/// <summary>Which hand the player aims with, and where he points while it is on the mouse.</summary>
internal sealed class AimingHand
{
    /// <summary>Degrees by which a stick, and pixels by which a mouse, moves without being meant to.</summary>
    private const float StickTremble = 20, MouseTremble = 12;

    /// <summary>Seconds for which a hand stays on the mouse after it has moved it. The other hand walks meanwhile, which is not meant for the shot.</summary>
    private const float OnTheMouse = 6;

    private Vector3 _steered;
    private float _leavesMouse;

    /// <summary>He points with the mouse, which can tell more ways than keys do.</summary>
    public bool Points { get; private set; }

    /// <summary>Where in the window, in pixels from its lower left corner.</summary>
    public Vector2 Place { get; private set; } = Input.MousePosition;

    /// <summary>Whether he has just pointed somewhere else. Call it each frame, with where he steers.</summary>
    public bool HasPointed(Vector3 steering)
    {
        var hasSteered = steering != default && (_steered == default || Turn.Angle(steering, _steered) >= StickTremble);
        if (hasSteered || steering == default)
            _steered = steering;

        var hasPointed = Vector2.Distance(Input.MousePosition, Place) > MouseTremble;
        if (hasPointed)
            Place = Input.MousePosition;
        if (hasPointed || Input.SecondaryHeld)
            _leavesMouse = Clock.Time + OnTheMouse;

        var pointed = Points;
        Points = Clock.Time < _leavesMouse || (Points && !hasSteered);
        return Points && (hasPointed || !pointed);
    }

    /// <summary>To where the mouse points.</summary>
    public Vector3 WayFrom(Vector3 place) => Camera.Main?.FloorAt(Place, place.Y) is { } floor ? (floor - place) with { Y = 0 } : default;
}
