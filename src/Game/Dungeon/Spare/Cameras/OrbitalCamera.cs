using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>A rig that circles a point: its root glides to the point, below it one object turns, one tilts and one holds the camera.</summary>
internal sealed class OrbitalCamera : Component
{
    private Camera? _camera;
    private float _orthographicSize = 5;

    public required SceneObject RootTransform { get; init; }

    public required SceneObject PolarTransform { get; init; }

    public required SceneObject ElevateTransform { get; init; }

    public required SceneObject ZoomTransform { get; init; }

    /// <summary>While not null, its position is the <see cref="TargetPosition"/>.</summary>
    public SceneObject? Target { get; set; }

    public Vector3 TargetPosition { get; set; }

    /// <summary>The rig jumps to a point that is farther away than this.</summary>
    public float JumpDistance { get; init; }

    /// <summary>This and the next two are null for no limit.</summary>
    public (float Min, float Max)? PolarRange { get; init; }

    public (float Min, float Max)? ElevateRange { get; init; }

    public (float Min, float Max)? ZoomRange { get; init; }

    /// <summary>Metres a second.</summary>
    public float MoveSpeed { get; init; } = 20;

    /// <summary>Degrees a frame.</summary>
    public float AngleSpeed { get; init; } = 5;

    /// <summary>Metres a frame.</summary>
    public float ZoomSpeed { get; init; } = 5;

    /// <summary>The yaw that it turns to.</summary>
    public float Polar { get; set; }

    /// <summary>The pitch that it tilts to.</summary>
    public float Elevate { get; set; }

    /// <summary>The distance that it moves to.</summary>
    public float Zoom { get; set; }

    public void ApplySettings(OrbitalSettings settings)
    {
        Polar = settings.Polar;
        Elevate = settings.Elevate;
        if (settings.Orthographic)
            _orthographicSize = settings.Zoom ?? _orthographicSize;
        else
            Zoom = settings.Zoom ?? Zoom;
        _camera?.OrthographicSize = settings.Orthographic ? _orthographicSize : 0;
    }

    /// <summary>Brings the three wanted values into their ranges.</summary>
    public void Validate()
    {
        Polar = Within(Polar, PolarRange);
        Elevate = Within(Elevate, ElevateRange);
        Zoom = Within(Zoom, ZoomRange);
    }

    protected override void WhenCreated()
    {
        _camera = Object.FirstBelow<Camera>();
        if (_camera is { OrthographicSize: > 0 })
            _orthographicSize = _camera.OrthographicSize;
        Polar = PolarTransform.Yaw;
        Elevate = Turn.Pitch(ElevateTransform.LocalRotation);
        Zoom = -ZoomTransform.LocalPosition.Z;
        TargetPosition = (Target ?? RootTransform).Position;
    }

    protected override void EachFrameLate()
    {
        if (Target.Exists())
            TargetPosition = Target.Position;
        Validate();
        var isFar = Vector3.Distance(RootTransform.Position, TargetPosition) > JumpDistance;
        RootTransform.Position = isFar ? TargetPosition : Glide.Towards(RootTransform.Position, TargetPosition, MoveSpeed * Clock.Delta);
        PolarTransform.LocalRotation = Turn.Towards(PolarTransform.LocalRotation, Turn.ByYaw(Polar), AngleSpeed);
        ElevateTransform.LocalRotation = Turn.Towards(ElevateTransform.LocalRotation, Turn.ByPitch(Elevate), AngleSpeed);
        ZoomTransform.LocalPosition = Glide.Towards(ZoomTransform.LocalPosition, new Vector3(0, 0, -Zoom), ZoomSpeed);
    }

    private static float Within(float value, (float Min, float Max)? range) => range is var (min, max) ? Math.Clamp(value, min, max) : value;
}
