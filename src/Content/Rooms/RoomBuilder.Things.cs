/*
 * Adds single props to a piece: still figures, torches with their fire, banners, grass and
 * pebbles. What never changes is written straight into the things mesh, while whatever has
 * components is kept as a function that runs when the finished piece is placed. Torch joins both
 * ways, with Put for its body and Flame for its fire and light. The methods return the builder so
 * that calls can be chained.
 */
namespace Quendal.Content;

internal sealed partial class RoomBuilder
{
    /// <summary>A figure that never moves; <paramref name="foot"/> is half the width that it shades the floor with.</summary>
    public RoomBuilder Put(Figure figure, float x, float z, float yaw = 180, float scale = 1, float foot = 0, float y = 0, Pose? pose = null)
    {
        // Scale, turn and move apply in this order; a move placed earlier would be scaled and
        // swung around the origin as well.
        _things.Add(figure, Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(float.DegreesToRadians(yaw)) * Matrix4x4.CreateTranslation(x, y, z), pose);
        if (foot > 0)
            Block(x, z, foot, foot, 0.8f);
        return this;
    }

    /// <summary>Something that is not static: a door, a chest, whatever has components. It is made anew each time that the piece is placed.</summary>
    public RoomBuilder Add(Func<SceneObject> thing)
    {
        _objects.Add(thing);
        return this;
    }

    /// <summary>A torch on a wall that looks along <paramref name="yaw"/>.</summary>
    public RoomBuilder Torch(float x, float y, float z, float yaw, float strength = 1)
    {
        Put(PropModels.Torch, x, z, yaw, 1.15f, y: y);
        // The offsets are metres in the room and do not follow the scale of 1.15, so a change of
        // that scale needs new ones. A torch at y = 0.2 burns at 1.38, and 0.28 m ahead of its
        // foot.
        var flame = new Vector3(x, y + 1.18f, z) + Vector3.Transform(new Vector3(0, 0, 0.28f), Turn.ByYaw(yaw));
        return Flame(flame, strength * 0.95f);
    }

    /// <summary>
    /// Size, brightness and reach all grow with strength: a torch of 0.85 passes on about 0.81,
    /// which gives a range of 5.2 m. The function makes new components on each call, so copies of a
    /// piece do not share a fire.
    /// </summary>
    public RoomBuilder Flame(Vector3 at, float strength) => Add(() => new SceneObject
    {
        Name = "Flame",
        Position = at,
        Components =
        {
            new Fire { Size = strength, Color = _theme.Flame },
            new Light { Color = new Color(1, 0.52f, 0.19f), Intensity = 2.8f * strength, Range = 6.5f * strength, Flicker = 0.5f },
        },
    });

    /// <summary>Hangs on a wall that looks along <paramref name="yaw"/>, from its rod down.</summary>
    public RoomBuilder Banner(float x, float y, float z, float yaw, float scale = 1)
    {
        // built as seen from the front
        _things.Group(x, y, z, 0, yaw, 0, scale, wall => wall.Mirrored(m =>
        {
            m.Paint("#8a5a34").At(-0.46f, 0, 0, 0, 0, -90).Lathe(6, (0.03f, 0), (0.03f, 0.92f));
            m.Both(q => q.Paint(Paints.Gold, 0.8f).At(0.47f).Ball(0.05f, 0.05f, 0.05f, 4, 2));
            m.At().Paint(_theme.Cloth).Cloth(4, 4, Hanging, _theme.Cloth, 0.015f);
            // The trim runs through the same curve from 0.9 to 1.01 of the length, so it keeps to
            // the folds; it lies 12 mm in front and ends just below the cloth.
            m.Paint(Paints.Gold, 0.3f).Cloth(4, 1, (u, v) => Hanging(u, 0.9f + v * 0.11f) + new Vector3(0, 0, 0.012f), Paints.Gold, 0.015f);
            m.Paint(Paints.Gold, 0.4f).At(0, -0.55f, 0.065f)
                .Ridge(0.03f, (0, -0.02f), (0, 0.04f), (0, -0.16f), (0.11f, 0.02f), (0.06f, 0.13f), (0, 0.07f), (-0.06f, 0.13f), (-0.11f, 0.02f));
        }));
        return this;

        // The cloth is 1.05 long at its sides and 1.27 in the middle, which gives the point. Its
        // folds stay between 0.008 and 0.052 in front of the wall, so they neither sink into it
        // nor reach the emblem at 0.065.
        static Vector3 Hanging(float u, float v) =>
            new((u - 0.5f) * 0.72f, -v * (1.05f + 0.22f * (1 - MathF.Abs(u - 0.5f) * 2)), 0.03f + MathF.Sin(u * 9 + v * 2) * 0.022f);
    }

    public RoomBuilder Grass(float x, float z, float size = 1)
    {
        for (var i = 0; i < 5; i++)
        {
            float height = Between(0.16f, 0.32f) * size, half = 0.036f * size;
            _things.Paint(Chance(0.5f) ? _theme.GrassDark : _theme.GrassLight)
                .At(x + Between(-0.1f, 0.1f) * size, 0, z + Between(-0.1f, 0.1f) * size, Between(10, 32), Between(0, 360));
            Vector3 left = new(-half, 0, 0), right = new(half, 0, 0), tip = new(0, height, 0), fold = new(0, height * 0.3f, half * 0.7f);
            // Two faces meet in a fold at the front and a third closes the back, so a blade can be
            // seen from all around.
            _things.Face(left, fold, tip).Face(fold, right, tip).Face(right, left, tip);
        }
        return this;
    }

    public RoomBuilder Pebbles(float x, float z, int count = 4)
    {
        for (var i = 0; i < count; i++)
        {
            var size = Between(0.05f, 0.15f);
            // The middle lies at a quarter of the size, so a quarter of the stone is below the
            // floor and its tilt leaves no gap.
            _things.Paint(Tone(_theme.Pillar) * Between(0.8f, 1.05f))
                .At(x + Between(-0.35f, 0.35f), size * 0.25f, z + Between(-0.3f, 0.3f), Between(-20, 20), Between(0, 90), Between(-15, 15))
                .Box(size * 1.4f, size, size * 1.2f, size * 0.3f, 0.8f, 0.8f);
        }
        return this;
    }
}
