using System.Numerics;

namespace Quendal.Engine;

/// <summary>Where a scene is seen from: at its object, looking along its forward.</summary>
public sealed class Camera : Component, IRegistered
{
    private Lens _lens;
    private (Vector3 Position, Quaternion Rotation, float Size, float FieldOfView, float Aspect, float Near, float Far, float DrawnBack) _lensIsFor;

    int IRegistered.Place { get; set; } = -1;

    /// <summary>The camera of the window: the one tagged "MainCamera", or else the first that draws into no texture.</summary>
    public static Camera? Main
    {
        get
        {
            Camera? found = null;
            for (var i = 0; i < Stage.Cameras.Count; i++)
            {
                var camera = Stage.Cameras[i];
                if (camera.Target is not null)
                    continue;
                if (camera.Object.Tag == "MainCamera")
                    return camera;
                found ??= camera;
            }
            return found;
        }
    }

    /// <summary>Vertical, in degrees.</summary>
    public float FieldOfView { get; set; } = 37;

    /// <summary>Half of the height that is seen, in metres, without perspective; 0 for perspective.</summary>
    public float OrthographicSize { get; set; }

    public float Near { get; set; } = 1;

    public float Far { get; set; } = 90;

    public Layers Mask { get; set; } = Layers.All;

    /// <summary>Metres that it has drawn back from where its light is meant to be seen: fog begins so much later.</summary>
    public float DrawnBack { get; set; }

    /// <summary>Draws into this instead of the window.</summary>
    public Texture? Target { get; set; }

    /// <summary>It hardly ever moves, so that what never does either is kept from one picture to the next.</summary>
    public bool Rests { get; set; }

    /// <summary>What shows where nothing stands; null leaves the target transparent.</summary>
    public Color? Background { get; set; } = "#150f26";

    /// <summary>Light of its own, for a figure in a panel; null takes that of the scene.</summary>
    public Lighting? Lighting { get; set; }

    /// <summary>The aspect ratio of what it draws into.</summary>
    public float Aspect => Target is { } target ? target.Width / (float)target.Height : Screen.Size.X / Math.Max(1, Screen.Size.Y);

    /// <summary>Kept until something about the camera changes: every bar and number of a fight asks for it.</summary>
    internal ref readonly Lens Lens
    {
        get
        {
            var (position, rotation, _) = Object.DrawnPose;
            var now = (position, rotation, OrthographicSize, FieldOfView, Aspect, Near, Far, DrawnBack);
            if (now == _lensIsFor)
                return ref _lens;
            _lensIsFor = now;
            _lens = OrthographicSize > 0
                ? Lens.Orthographic(position, rotation, OrthographicSize, Aspect, Near, Far)
                : Lens.Perspective(position, rotation, FieldOfView, Aspect, Near, Far) with { DrawnBack = DrawnBack };
            return ref _lens;
        }
    }

    /// <summary>Place of a world point, 0 to 1 from the lower left corner, and its distance ahead. Not clamped.</summary>
    public Vector3 ToView(Vector3 point) => Lens.ToView(point);

    /// <summary>Whether a world point lies in the window.</summary>
    public bool Shows(Vector3 point) => ToView(point) is { X: > 0 and < 1, Y: > 0 and < 1 };

    /// <summary>From the eye through a place of the window, in pixels from its lower left corner.</summary>
    public (Vector3 From, Vector3 Direction) RayAt(Vector2 pointer) => Lens.RayAt(pointer / Vector2.Max(Vector2.One, Screen.Size));

    /// <summary>What lies under a place of the window on a floor of that height; null where one looks over it.</summary>
    public Vector3? FloorAt(Vector2 pointer, float height)
    {
        var (from, direction) = RayAt(pointer);
        var distance = (height - from.Y) / direction.Y;
        return distance > 0 ? from + direction * distance : null;
    }

    internal override void Joined() => Stage.Cameras.Add(this);

    internal override void Left() => Stage.Cameras.Remove(this);
}
