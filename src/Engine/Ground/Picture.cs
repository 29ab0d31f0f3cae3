using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// How far apart two look to a player who looks down at an angle, along the Z axis: of two who stand one behind the other one hides the other.
/// </summary>
public static class Picture
{
    /// <summary>What is seen of a metre that leads away from the player.</summary>
    internal const float Depth = 0.6f;

    public static float Between(Vector3 one, Vector3 other) => new Vector2(one.X - other.X, (one.Z - other.Z) * Depth).Length();
}
