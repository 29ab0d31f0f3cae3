namespace Quendal.Content;

/// <summary>In the last rooms before a boss somebody has set him up in stone, each time larger, with a light at his feet.</summary>
internal static class Likenesses
{
    private const int Rooms = 3;

    /// <summary>Metres, in the room before him. Whatever stands behind a taller one would be hidden.</summary>
    private const float Tallest = 1.35f, Widest = 1.8f;

    private static readonly Color Stone = "#8a8ca0", Light = "#ff8a4a";

    /// <summary>Nothing in the first half of the way, nor where the boss is still far away.</summary>
    public static IEnumerable<SceneObject> Place(Palette palette, float x, float z)
    {
        if (palette.Boss is not { } boss || RunDepth.Share < 0.5f || RunDepth.RoomsToBoss is not (> 0 and <= Rooms and var left))
            yield break;
        var figure = boss();
        var size = (1.15f - 0.15f * left) * Math.Min(Tallest / figure.Bounds.Max.Y, Widest / figure.Bounds.Size.X);
        yield return new SceneObject
        {
            Name = "Likeness",
            Position = new Vector3(x, 0, z),
            Components =
            {
                new Obstacle { Size = new Vector2(0.8f) }, // any wider, and it would shut the way to what lies beside the entrance
                new Model(PropModels.Milestone) { Coat = Stone },
                new GroundMark { Shape = EffectShape.Glow, Color = Light.Fade(0.6f), Radius = 2.4f, Add = 1 },
            },
            Children =
            {
                // he leans back, so that his face is seen from above
                new SceneObject
                {
                    Name = "Look",
                    Position = new Vector3(0, 0.3f, 0),
                    Rotation = Turn.ByYaw(180) * Turn.ByPitch(-25),
                    LocalScale = new Vector3(size),
                    Components = { new Model(figure) { Coat = Stone.Fade(0.8f) } },
                },
                new SceneObject { Name = "Flame", Position = new Vector3(0, 0.1f, -0.9f), Components = { new Fire { Size = 0.6f, Color = Light } } },
            },
        };
    }
}
