/*
 * Builds the camera as a chain of nested objects, LookAt, Tilt, Zoom, Shake and Camera, so that
 * following, pitch, distance and shaking each move an object of their own and do not overwrite one
 * another. The constructor works from the inside out, because each holder needs its child. Rig is
 * the outermost object, and Follower steers the tilt and the zoom within Bounds.
 */
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The camera of a run: it looks down on the hero from the near side, never turns, and keeps him a little below the middle.</summary>
internal sealed class RunCamera
{
    /// <summary>
    /// Used twice, for where the zoom holder starts and for the follower's default zoom, so that
    /// both agree from the first frame.
    /// </summary>
    private const float Distance = 25.5f;

    private static readonly TallPicture.View Wide = new(Ahead: 1.2f, MostAhead: 6, Pitch: 54, BelowBar: 0.83f);

    private static readonly TallPicture.View Tall = new(Ahead: 6, MostAhead: 9.5f, Pitch: 60, BelowBar: 0.74f, FromEnds: new(7, 7), FromSides: 0.5f);

    /// <summary>From 3:2 on, the widest floor leaves room for the display at its sides.</summary>
    private static readonly List<AspectRatioFOV> ViewAngles = [new(0.5625f, 52), new(1, 40), new(1.5f, 42.5f), new(1.7778f, 33)];

    public RunCamera()
    {
        // The shake has a holder of its own below the zoom, so its jolts add to the distance and
        // do not replace it.
        var shaken = new SceneObject
        {
            Name = "Shake",
            Children =
            {
                new SceneObject
                {
                    Name = "Camera",
                    Tag = "MainCamera",
                    Components =
                    {
                        Camera,
                        new PostEffects(),
                        new BloodVignetteEffect(),
                        new CurseVignetteEffect { _cursedWarningSpeed = 1 },
                        new CameraFOVBasedOnAspectRatio { _camera = Camera, _aspectRatioFOVs = ViewAngles },
                    },
                },
            },
        };
        var holder = new SceneObject { Name = "Zoom", Position = new Vector3(0, 0, -Distance), Children = { shaken } };
        var tilt = new SceneObject { Name = "Tilt", Children = { holder } };
        // It starts with the wide view's reach; TallPicture holds both views and this follower.
        Follower = new LookAtCameraController
        {
            _elevate = tilt,
            _zoom = holder,
            _defaultZoom = Distance,
            _speed = 12,
            _mostAhead = Wide.MostAhead,
            _cameraConstraints = Bounds,
        };
        Rig = new SceneObject
        {
            Name = "LookAt",
            Components =
            {
                new TallPicture { _camera = Camera, _follower = Follower, _wide = Wide, _tall = Tall, _width = 22.5f },
                Follower,
                new CameraPlatformSettings { _cameraController = Follower, Mobile = new(Wide.Ahead, 0, Wide.Pitch) },
                new LeanToFoes { _follower = Follower },
                new ByShape { From = SideColumn.From, Arrange = isWide => Follower.KeepsToMiddle = isWide },
                new CameraShake { _cameraTransform = shaken },
            },
            Children = { tilt },
        };
    }

    /// <summary>
    /// Initialised before the constructor's body runs, which already puts it into the chain.
    /// </summary>
    public Camera Camera { get; } = new() { Near = 3, Far = 70 };

    public SceneObject Rig { get; }

    public LookAtCameraController Follower { get; }

    /// <summary>What the rig stays within. Each room sets it anew.</summary>
    public BoxVolume Bounds { get; } = new();
}
