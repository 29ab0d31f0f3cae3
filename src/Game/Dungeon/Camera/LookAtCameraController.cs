using System.Collections;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>
/// The rig that the camera hangs on. Its root glides after a point ahead of the hero, within the bounds of the room; below it one object tilts the view,
/// and one more is pushed back by the zoom.
/// </summary>
internal sealed class LookAtCameraController : Component
{
    /// <summary>Where a companion is in view anyway, around the hero. Farther ahead his head would be behind his own bar.</summary>
    private static readonly Box InView = new(new Vector3(-6, 0, -3.5f), new Vector3(6, 0, 7));

    /// <summary>For each metre that a companion is outside of that, the rig goes so far towards him and draws back so far.</summary>
    private const float GoesAfter = 0.6f, DrawsBack = 0.8f;

    /// <summary>The same for each metre that the hero keeps it from going ahead until a companion's head is seen, and the most of that.</summary>
    private const float DrawsBackForHead = 3.7f, MostBack = 10;

    private const float FarthestFromHero = 8;

    /// <summary>The farthest that the rig stays behind the hero at the far end of a boss's room: the boss's bar covers the picture's upper edge.</summary>
    private const float MostBehind = 3.7f;

    /// <summary>How far ahead of the hero the rig aims.</summary>
    internal float _offset;

    /// <summary>The farthest that the rig may be ahead of the hero. Its bounds give way to this, so that he is seen whole at the near end of a room.</summary>
    internal float _mostAhead = float.MaxValue;

    /// <summary>The share of the window's height below which a companion's head has to be: above it lies his bar.</summary>
    internal float _belowBar = 1;

    /// <summary>So many metres more than its bounds say the rig keeps from the near and from the far end of a room.</summary>
    internal Vector2 _fromEnds;

    /// <summary>So many metres it stays from the near end of its bounds, wherever the hero is: else the picture would show where the land ends.</summary>
    internal float _aboveEdge = float.MinValue;

    /// <summary>So many metres more it keeps from both sides.</summary>
    internal float _fromSides;

    /// <summary>Metres a second.</summary>
    internal float _speed = 10;

    internal bool _instantMovement, _ignoreX, _ignoreZ;
    internal float _defaultZoom, _zoomBonus;
    internal required SceneObject _elevate, _zoom;
    internal BoxVolume? _cameraConstraints;

    private Routine? _zoomRoutine;

    /// <summary>The window has changed its size: gliding would leave the hero out of a narrow picture for a moment.</summary>
    internal bool _mustJump;

    /// <summary>What the rig follows; while it is null or destroyed the rig stands still.</summary>
    public SceneObject? LookAtTransform { get; set; }

    /// <summary>Somebody who should stay in the picture too, such as a boss.</summary>
    public SceneObject? Companion { get; set; }

    /// <summary>From his feet to what of him is seen highest in the picture: it looks down, so that is his back rather than his face.</summary>
    public Vector3 CompanionsTop { get; set; }

    /// <summary>The width of the camera's bounds; the next property is their width while zoomed out.</summary>
    public float CameraConstrainWidth { get; set; }

    public float CameraConstrainZoomWidth { get; set; }

    /// <summary>For a window that shows the whole width of a room: the rig does not follow sideways.</summary>
    public bool KeepsToMiddle { get; set; }

    /// <summary>Metres that it is drawn towards the near end of the room, as by a fight behind the hero.</summary>
    public float Lean { get; set; }

    /// <summary>So many metres less it may be ahead of the hero: he lies there, and something covers the foot of the picture.</summary>
    public float Raised { get; set; }

    /// <summary>The farthest that it may be ahead of a hero who fights: whoever stands lower in the picture than he does has to be seen, too.</summary>
    public float MostAheadOfFight { get; set; } = float.MaxValue;

    public float DefaultZoom => _defaultZoom;

    public float GetCurrentZoom() => -_zoom.LocalPosition.Z;

    public void SetOffset(float offset) => _offset = offset;

    public void SetElevate(float degrees) => _elevate.LocalRotation = Turn.ByPitch(degrees);

    /// <summary>A <paramref name="duration"/> of 0 zooms at once. Always ends a zoom that is under way.</summary>
    public void SetZoom(float zoom, float duration)
    {
        var (from, to) = (GetCurrentZoom(), zoom + _zoomBonus);
        _zoomRoutine?.Stop();
        if (MathF.Abs(to - from) < 1e-6f * Math.Max(MathF.Abs(to), MathF.Abs(from)))
            return;
        if (duration <= 0)
            Show(to);
        else
            _zoomRoutine = Run(Zoom(from, to, duration));
    }

    public void SetDefaultZoom(float duration) => SetZoom(_defaultZoom, duration);

    protected override void WhenCreated() => MapEventsModule.OnRoomCleared += HandleRoomCleared;

    protected override void WhenDestroyed() => MapEventsModule.OnRoomCleared -= HandleRoomCleared;

    protected override void EachFrameLate()
    {
        if (!LookAtTransform.Exists())
            return;
        var now = Object.Position;
        var missing = WayToCompanion(LookAtTransform.Position);
        var away = MathF.Min(missing.Length() * GoesAfter, FarthestFromHero);
        var aim = LookAtTransform.Position + Vector3.UnitZ * (_offset - Lean) + Turn.Unit(missing) * away;
        if (_cameraConstraints is { } constraints)
            aim = Within(constraints.Box, aim);
        aim.Z = MathF.Min(aim.Z, LookAtTransform.Position.Z + MathF.Min(_mostAhead - Raised, MostAheadOfFight));
        if (_cameraConstraints is { } built)
            aim.Z = MathF.Max(aim.Z, built.Box.Min.Z + _aboveEdge - Raised);
        if (Companion.Exists())
            aim.Z = MathF.Max(aim.Z, LookAtTransform.Position.Z - MostBehind - away);
        aim -= _elevate.Forward * (missing.Length() * DrawsBack);
        if (Companion.Exists())
        {
            var higher = HeadAboveBar((Companion.Position with { Y = 0 }) + CompanionsTop + now - aim);
            var ahead = Math.Clamp(LookAtTransform.Position.Z + _mostAhead - Raised - aim.Z, 0, higher);
            aim.Z += ahead;
            aim -= _elevate.Forward * MathF.Min((higher - ahead) * DrawsBackForHead, MostBack);
        }

        if (!_instantMovement && !_mustJump)
            aim = Glide.Towards(now, aim, _speed * Clock.Delta);
        _mustJump = false;
        if (_ignoreX)
            aim.X = now.X;
        else if (_ignoreZ)
            aim.Z = now.Z;
        Object.Position = aim;
    }

    private Vector3 Within(Box bounds, Vector3 aim)
    {
        var aside = KeepsToMiddle ? 0 : MathF.Max(bounds.Size.X / 2 - _fromSides, 0);
        aim = bounds.Closest(aim) with { X = Math.Clamp(aim.X, bounds.Centre.X - aside, bounds.Centre.X + aside) };

        // a short room ends soon after its far bound
        const float Past = 1.6f;
        var near = MathF.Min(bounds.Min.Z + _fromEnds.X, bounds.Max.Z + Past);
        return aim with { Z = MathF.Max(MathF.Min(aim.Z, bounds.Max.Z - _fromEnds.Y), near) };
    }

    /// <summary>Zero while the companion is in view anyway, and else from the edge of that.</summary>
    private Vector3 WayToCompanion(Vector3 hero)
    {
        if (!Companion.Exists())
            return default;
        var away = (Companion.Position - hero) with { Y = 0 };
        return away - InView.Closest(away);
    }

    /// <returns>The metres that the rig would have to go ahead for that head to be seen.</returns>
    private float HeadAboveBar(Vector3 head)
    {
        if (Camera.Main is not { } camera || camera.ToView(head).Y is var seen && seen <= _belowBar)
            return 0;
        var lower = seen - camera.ToView(head - Vector3.UnitZ).Y;
        return lower > 0 ? (seen - _belowBar) / lower : 0;
    }

    private void HandleRoomCleared() => SetDefaultZoom(2);

    private void Show(float zoom) => _zoom.LocalPosition = new Vector3(0, 0, -zoom);

    private IEnumerator Zoom(float from, float to, float duration)
    {
        var started = Clock.Time;
        var (widthFrom, widthTo) = (CameraConstrainWidth, CameraConstrainZoomWidth);
        if (_defaultZoom == MathF.Abs(to))
            (widthFrom, widthTo) = (widthTo, widthFrom);
        while (true)
        {
            var share = Math.Clamp((Clock.Time - started) / duration, 0, 1);
            Show(float.Lerp(from, to, share));
            if (widthFrom != widthTo)
                SetBoundsWidth(float.Lerp(widthFrom, widthTo, share));
            if (share >= 1)
                yield break;
            yield return null;
        }
    }

    private void SetBoundsWidth(float width)
    {
        if (_cameraConstraints is not { } bounds)
            return;
        var (centre, half) = (bounds.Box.Centre, new Vector3(width, 1, bounds.Box.Size.Z) / 2);
        bounds.Box = new Box(centre - half, centre + half);
    }
}
