using System.Numerics;

namespace Quendal.Engine;

/// <summary>The gain and pan of a sound that comes from a place in the scene.</summary>
internal readonly record struct Whereabouts(float Gain, float Pan)
{
    /// <summary>The widest pan: even at the picture's edge both sides still hear the sound.</summary>
    private const float Widest = 0.6f;

    public static readonly Whereabouts Centre = new(1, 0);

    private static readonly Whereabouts BehindTheEye = new(0.5f, 0);

    /// <summary>Left and right as in the picture. What lies outside it is softer: half as loud half a picture beyond its edge.</summary>
    public static Whereabouts Of(Vector3 point)
    {
        if (Camera.Main is not { } camera)
            return Centre;
        var view = camera.ToView(point);
        if (view.Z <= 0)
            return BehindTheEye;
        var (x, y) = (2 * view.X - 1, 2 * view.Y - 1);
        var beyond = Math.Max(0, Math.Max(Math.Abs(x), Math.Abs(y)) - 1);
        return new Whereabouts(1 / (1 + beyond), Widest * Math.Clamp(x, -1, 1));
    }
}
