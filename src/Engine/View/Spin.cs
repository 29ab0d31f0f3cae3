using System.Numerics;

namespace Quendal.Engine;

/// <summary>Turns its object for ever, on game time.</summary>
public sealed class Spin : Moving
{
    /// <summary>Degrees a second about each of its axes.</summary>
    public Vector3 Speed { get; set; } = new(0, 90, 0);

    internal override void Move()
    {
        var turn = Speed * (Clock.Delta * MathF.PI / 180);
        Object.LocalRotation = Quaternion.Normalize(Object.LocalRotation * Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z));
    }
}
