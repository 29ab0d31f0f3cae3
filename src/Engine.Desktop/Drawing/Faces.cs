using Raylib_cs;

namespace Quendal.Engine.Desktop;

/// <summary>Face culling. The game's view matrices mirror, so front faces wind the other way than usual.</summary>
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
