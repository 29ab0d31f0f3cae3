/*
 * Builds a figure for a staged picture, with a ground mark and whatever it holds, and moves it
 * along its forward each frame. At speed 0 the component stays on the object but leaves it where
 * it was put.
 */
using Quendal.Content;

namespace Tour;

/// <summary>Somebody or something in a picture that moves straight on.</summary>
internal sealed class Actor : Component
{
    /// <summary>Metres a second along its forward.</summary>
    public float Speed { get; init; }

    public static SceneObject Of(Figure figure, float x, float z, float yaw, float scale = 1, Figure? right = null, Figure? left = null, float speed = 0)
    {
        var body = new Model(figure);
        var actor = new SceneObject
        {
            Name = figure.Name,
            Position = new Vector3(x, 0, z),
            Rotation = Turn.ByYaw(yaw),
            LocalScale = new Vector3(scale),
            Components =
            {
                body,
                new Actor { Speed = speed },
                new GroundMark { Shape = EffectShape.Blob, Color = "#12081fa0", Radius = 0.52f },
            },
        };
        if (right is not null)
            body.Hold(right);
        if (left is not null)
            body.Hold(left, left: true);
        // Only a moving figure needs a rig; one without it fails here.
        if (speed > 0)
            body.Rig!.Play("run");
        return actor;
    }

    /// <summary>
    /// Scaled by the frame's time: speed 3 covers 1.5 metres in half a second at any frame rate.
    /// </summary>
    protected override void EachFrame() => Object.Position += Object.Forward * Speed * Clock.Delta;
}
