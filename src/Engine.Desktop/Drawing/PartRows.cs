using System.Numerics;

namespace Quendal.Engine.Desktop;

/// <summary>Uploads the matrices of a figure's parts to a shader: three rows each, since the fourth is constant.</summary>
internal sealed class PartRows
{
    private readonly Vector4[] _rows = new Vector4[Figure.MostParts * 3];

    public void Send(int place, Matrix4x4[] parts)
    {
        for (var i = 0; i < parts.Length; i++)
        {
            ref readonly var part = ref parts[i];
            _rows[i * 3] = new Vector4(part.M11, part.M21, part.M31, part.M41);
            _rows[i * 3 + 1] = new Vector4(part.M12, part.M22, part.M32, part.M42);
            _rows[i * 3 + 2] = new Vector4(part.M13, part.M23, part.M33, part.M43);
        }
        Shader.Set(place, _rows.AsSpan(0, parts.Length * 3));
    }
}
