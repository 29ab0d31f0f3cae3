using System.Numerics;

namespace Quendal.Engine;

/// <summary>One mesh as a camera sees it: where its parts stand and how it is tinted. Owned by a component, or by whoever takes a picture.</summary>
internal sealed class DrawItem(MeshData mesh, int parts = 1)
{
    public MeshData Mesh = mesh;

    /// <summary>The figure, which has a coarser mesh for crowds; null for other meshes.</summary>
    public Figure? Figure;

    public Matrix4x4[] Parts = Filled(parts);

    /// <summary>A colour laid over it, and how strongly: the cream of a hit, the blue of frost.</summary>
    public Vector4 Tint;

    /// <summary>The rim light's colour; W is the strength of the mesh's glow.</summary>
    public Vector4 Outline = Vector4.UnitW;

    /// <summary>Colours with their opacity, as the <see cref="Model"/> explains them.</summary>
    public Vector4 Coat, Contour, Alarm, Silhouette;

    /// <summary>As <see cref="Model.Hush"/>.</summary>
    public float Hush;

    /// <summary>Its figure's crowd mesh is drawn; the renderer decides that for each picture.</summary>
    public bool IsCoarse;

    /// <summary>Scenery stood before it when the renderer looked last.</summary>
    public bool IsCovered;

    public int Layer;

    public bool CastsShadow = true;

    /// <summary>As <see cref="StillMesh.OnlyCastsShadow"/>.</summary>
    public bool OnlyCastsShadow;

    /// <summary>Never moves, has one part and is drawn in its mesh's own colours: its shadow is cached.</summary>
    public bool Still;

    /// <summary>As <see cref="Model.Rests"/>.</summary>
    public bool Rests;

    /// <summary>The centre of its bounding sphere, in the world.</summary>
    public Vector3 Centre;

    public float Radius;

    /// <summary>Metres from the eye of the camera that draws it now.</summary>
    public float Distance;

    /// <summary>Computes the bounding sphere from the mesh, placed as its first part is.</summary>
    public void Measure(float reach = 1)
    {
        var middle = Mesh.Bounds.Centre;
        var place = Parts[0];
        var scale = MathF.Sqrt(Math.Max(Length(place.M11, place.M12, place.M13), Length(place.M21, place.M22, place.M23)));
        Centre = Vector3.Transform(middle, place);
        Radius = (Mesh.Bounds.Max - middle).Length() * scale * reach;

        static float Length(float x, float y, float z) => x * x + y * y + z * z;
    }

    private static Matrix4x4[] Filled(int count)
    {
        var parts = new Matrix4x4[count];
        Array.Fill(parts, Matrix4x4.Identity);
        return parts;
    }
}
