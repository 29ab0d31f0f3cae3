/*
 * Builds leaves and leafy lumps into the room's shared mesh; the leaves of a lump are fronds
 * rooted close to its surface.
 */
namespace Quendal.Content;

internal abstract partial class Land
{
    /// <summary>
    /// Two triangles share the line from root to tip. A positive pitch lifts the tip, and width is
    /// a share of the length.
    /// </summary>
    protected void Frond(Vector3 root, float yaw, float pitch, float length, Vector3 tone, float width = 0.26f)
    {
        Vector3 tip = new(0, 0, length), below = new(0, -1, 0);
        Mesh.Paint(tone).At(root.X, root.Y, root.Z, -pitch, yaw)
            .FaceFrom(below, default, new Vector3(-width, 0.07f, 0.45f) * length, tip).FaceFrom(below, default, new Vector3(width, 0.07f, 0.45f) * length, tip);
    }

    /// <summary>A lump of foliage, with single leaves that break its outline.</summary>
    protected void Foliage(Vector3 at, float radius, float height, Vector3 tone, int leaves)
    {
        var first = Mesh.Count;
        Mesh.Roundness = 0.55f;
        Mesh.Paint(tone).At(at.X, at.Y, at.Z, Between(-12, 12), Between(0, 360))
            .Lathe(6, (radius * 0.7f, -height * 0.6f), (radius, 0), (radius * 0.72f, height * 0.68f), (0, height));
        Mesh.Roundness = 0;
        for (var i = 0; i < leaves; i++)
        {
            // Steps of 137 degrees and the square root spread the leaves evenly. Those in the
            // middle point up by about 22 degrees, the outermost droop by up to 14.
            var (yaw, out01) = (i * 137 + Between(0, 40), MathF.Sqrt((i + 0.5f) / leaves) * 0.85f);
            var root = at + Up(Towards(yaw) * radius * out01, height * MathF.Sqrt(1 - out01 * out01) * 0.93f);
            Frond(root, yaw + Between(-25, 25), 22 - out01 * 42, 0.3f + radius * 0.3f, tone * Between(1, 1.16f), 0.33f);
        }
        Mesh.Shade(0.5f, 1.16f, first);
    }
}
