using System.Numerics;

namespace Quendal.Engine;

/// <summary>A view and projection: the only place where the game's left-handed axes are mirrored into those of the graphics card.</summary>
internal readonly struct Lens
{
    public readonly Matrix4x4 View, Projection, Both;

    public readonly Vector3 Eye, Right, Up, Forward;

    /// <summary>So many metres later fog begins.</summary>
    public float DrawnBack { get; init; }

    private readonly Vector4 _left, _right, _bottom, _top, _near;

    private Lens(Vector3 eye, Quaternion turn, Matrix4x4 projection)
    {
        Eye = eye;
        Right = Vector3.Transform(Vector3.UnitX, turn);
        Up = Vector3.Transform(Vector3.UnitY, turn);
        Forward = Vector3.Transform(Vector3.UnitZ, turn);

        // x to the right, y up, and -z ahead: flipping one axis does the mirroring
        View = new Matrix4x4(
            Right.X, Up.X, -Forward.X, 0,
            Right.Y, Up.Y, -Forward.Y, 0,
            Right.Z, Up.Z, -Forward.Z, 0,
            -Vector3.Dot(Right, eye), -Vector3.Dot(Up, eye), Vector3.Dot(Forward, eye), 1);
        Projection = projection;
        Both = View * projection;
        (_left, _right, _bottom, _top, _near) = Sides(Both);
    }

    private Lens(in Lens whole, Matrix4x4 part)
    {
        this = whole;
        (Projection, Both) = (whole.Projection * part, whole.Both * part);
        (_left, _right, _bottom, _top, _near) = Sides(Both);
    }

    public static Lens Perspective(Vector3 eye, Quaternion turn, float verticalDegrees, float aspect, float near, float far)
    {
        var f = 1 / MathF.Tan(float.DegreesToRadians(verticalDegrees) / 2);
        return new Lens(eye, turn, new Matrix4x4(
            f / aspect, 0, 0, 0,
            0, f, 0, 0,
            0, 0, (far + near) / (near - far), -1,
            0, 0, 2 * far * near / (near - far), 0));
    }

    /// <param name="size">Half of the height that is seen, in metres.</param>
    public static Lens Orthographic(Vector3 eye, Quaternion turn, float size, float aspect, float near, float far) =>
        new(eye, turn, new Matrix4x4(
            1 / (size * aspect), 0, 0, 0,
            0, 1 / size, 0, 0,
            0, 0, -2 / (far - near), 0,
            0, 0, -(far + near) / (far - near), 1));

    /// <summary>What is seen in a part of the picture, given as shares of it from its lower left corner.</summary>
    public Lens Through(Rect part)
    {
        var (size, middle) = (part.Size, part.Center * 2 - Vector2.One);
        return new Lens(this, new Matrix4x4(
            1 / size.X, 0, 0, 0,
            0, 1 / size.Y, 0, 0,
            0, 0, 1, 0,
            -middle.X / size.X, -middle.Y / size.Y, 0, 1));
    }

    public bool Sees(Vector3 centre, float radius) =>
        Outside(_left, centre) < radius && Outside(_right, centre) < radius && Outside(_bottom, centre) < radius &&
        Outside(_top, centre) < radius && Outside(_near, centre) < radius;

    /// <summary>Whether an axis-aligned box may be in view.</summary>
    public bool Sees(Vector3 centre, Vector3 halfSize)
    {
        return Reaches(_left) && Reaches(_right) && Reaches(_bottom) && Reaches(_top) && Reaches(_near);

        bool Reaches(Vector4 plane) => Outside(plane, centre) < Vector3.Dot(Vector3.Abs(plane.AsVector3()), halfSize);
    }

    /// <summary>0 to 1 from the lower left corner of what is seen, and how far ahead; not clamped.</summary>
    public Vector3 ToView(Vector3 point)
    {
        var seen = Vector4.Transform(new Vector4(point, 1), Both);
        var w = seen.W == 0 ? 1e-6f : seen.W;
        return new Vector3(seen.X / w * 0.5f + 0.5f, seen.Y / w * 0.5f + 0.5f, Vector3.Dot(point - Eye, Forward));
    }

    /// <summary>From the eye through a place of the view, 0 to 1 from the lower left corner.</summary>
    public (Vector3 From, Vector3 Direction) RayAt(Vector2 view)
    {
        var (x, y) = ((view.X * 2 - 1) / Projection.M11, (view.Y * 2 - 1) / Projection.M22);
        return Projection.M44 == 0
            ? (Eye, Vector3.Normalize(Forward + Right * x + Up * y))
            : (Eye + Right * x + Up * y, Forward);
    }

    private static (Vector4 Left, Vector4 Right, Vector4 Bottom, Vector4 Top, Vector4 Near) Sides(in Matrix4x4 both)
    {
        var x = new Vector4(both.M11, both.M21, both.M31, both.M41);
        var y = new Vector4(both.M12, both.M22, both.M32, both.M42);
        var w = new Vector4(both.M14, both.M24, both.M34, both.M44);
        return (Plane(w + x), Plane(w - x), Plane(w + y), Plane(w - y), Plane(new Vector4(both.M13, both.M23, both.M33, both.M43) + w));
    }

    private static Vector4 Plane(Vector4 plane) => plane / new Vector3(plane.X, plane.Y, plane.Z).Length();

    private static float Outside(Vector4 plane, Vector3 point) => -(plane.X * point.X + plane.Y * point.Y + plane.Z * point.Z + plane.W);
}
