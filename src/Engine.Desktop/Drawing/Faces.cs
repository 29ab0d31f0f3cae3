using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Which faces are drawn. The game's views mirror, so what looks towards the eye winds the other way than usual.</summary>
internal static class Faces
{
    private const int Front = 0, Back = 1;

    public static void TowardsEye()
    {
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(Front);
    }

    public static void AsUsual() => Rlgl.SetCullFace(Back);
}
