/*
 * Keeps one scale matrix for each of five body regions, in three ready sets, where the identity
 * set leaves a garment as it was built.
 */
namespace Quendal.Content;

/// <summary>How garments are stretched for a hero's body, against the Lamplighter's.</summary>
internal sealed record Measures(Matrix4x4 Head, Matrix4x4 Body, Matrix4x4 Hips, Matrix4x4 Arm, Matrix4x4 Foot)
{
    public static readonly Measures Lamplighter = new(Matrix4x4.Identity, Matrix4x4.Identity, Matrix4x4.Identity, Matrix4x4.Identity, Matrix4x4.Identity);

    /// <summary>
    /// The arm alone is lengthened, by 1.05; the body grows more in depth, 1.26, than in width,
    /// 1.14.
    /// </summary>
    public static readonly Measures Delver = new(
        Wider(1.04f, 1, 1.02f), Wider(1.14f, 1, 1.26f), Wider(1.08f, 1, 1.16f), Wider(1.16f, 1.05f, 1.16f), Wider(1.08f, 1, 1));

    public static readonly Measures Bellringer = new(
        Wider(1.06f, 1, 1.04f), Wider(1.11f, 1.02f, 1.18f), Wider(1.06f, 1, 1.1f), Wider(1.14f, 1.02f, 1.14f), Wider(1.06f, 1, 1.04f));

    private static Matrix4x4 Wider(float x, float y, float z) => Matrix4x4.CreateScale(x, y, z);
}
