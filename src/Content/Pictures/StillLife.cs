namespace Quendal.Content;

/// <summary>Puts models together for a picture. Nothing is built before the picture is first shown.</summary>
internal static class StillLife
{
    private const float Side = 300;

    /// <summary>Widths of the dark line, as shares of the side: the smaller a picture is shown, the stronger its line.</summary>
    public const float SceneInk = 0.012f, PropInk = 0.018f, TileInk = 0.026f;

    /// <summary>What <paramref name="build"/> arranges, turned by <paramref name="yaw"/> degrees and as large as fits.</summary>
    public static Sprite Of(string name, float yaw, Action<MeshBuilder> build, float ink = SceneInk) =>
        new Portrait(Figure.Solid(name, build, 1, 1.05f)) { Yaw = yaw }.Inked(name, ink);

    public static Sprite Inked(this Portrait portrait, string name, float ink = SceneInk) => portrait.ToSprite(name, Side).Inked(ink);

    /// <summary>A finished figure is in the game's axes, so it is mirrored back into those that scenes are composed in.</summary>
    public static MeshBuilder Stand(this MeshBuilder b, Figure figure, float x, float z, float yaw = 0, float scale = 1, float y = 0, Pose? pose = null) =>
        b.Group(x, y, z, 0, yaw, 0, scale, place => place.Mirrored(mirror => mirror.Add(figure, Matrix4x4.Identity, pose)));

    /// <summary>Pickups piled up in a spiral, the first on top.</summary>
    public static MeshBuilder Heap(this MeshBuilder b, Figure piece, float x, float z, int count, float scale, float y = 0)
    {
        const float PickupHeight = 0.3f, GoldenAngle = 2.4f;
        for (var i = 0; i < count; i++)
        {
            var away = MathF.Sqrt(i) * scale * 0.26f;
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            var height = (MathF.Sqrt(count - 1) - MathF.Sqrt(i) + 1) * scale * 0.2f;
            b.Add(piece, Matrix4x4.CreateTranslation(0, -PickupHeight, 0) * Matrix4x4.CreateScale(scale)
                * Matrix4x4.CreateFromYawPitchRoll(sin * 0.5f, -0.2f - i % 3 * 0.25f, cos * 0.4f)
                * Matrix4x4.CreateTranslation(x + cos * away, y + height, z + sin * away * 0.7f));
        }
        return b;
    }

    /// <summary>An open chest, heaped with pickups.</summary>
    public static MeshBuilder Filled(this MeshBuilder b, TownChest chest, Figure piece, float x = 0, float z = 0, float yaw = 0, float scale = 1) =>
        b.Group(x, 0, z, 0, yaw, 0, scale, place => place.Stand(chest.Figure, 0, 0, pose: TownChest.ThrownOpen)
            .Heap(piece, -0.22f, 0.06f, 8, 0.33f, 0.4f)
            .Heap(piece, 0.22f, 0.06f, 8, 0.33f, 0.4f)
            .Heap(piece, 0, -0.02f, 12, 0.36f, 0.46f));

    /// <summary>A floating piece of ground, three metres across.</summary>
    public static MeshBuilder Island(this MeshBuilder b, string ground)
    {
        b.Paint(ground).At().Lathe(11, (1.55f, -0.14f), (1.6f, -0.05f), (1.5f, 0));
        return b.Paint("#4a3c62").At().Lathe(11, (0.9f, -0.5f), (1.4f, -0.34f), (1.52f, -0.14f));
    }
}
