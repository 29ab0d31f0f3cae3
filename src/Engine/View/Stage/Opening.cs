using System.Numerics;

namespace Quendal.Engine;

/// <summary>
/// Where bodies let somebody be seen who stands behind them. A small one opens no farther than he is wide, so that it is seen itself; a large one opens
/// wide, since it would also hide the marks and traps beside him. By default nothing opens.
/// </summary>
/// <param name="Middle">As <c>uOpening</c> in the shader.</param>
/// <param name="Before">As <c>uBefore</c>.</param>
internal readonly record struct Opening(Vector4 Middle, Vector4 Before)
{
    /// <summary>Metres around his middle.</summary>
    private const float HalfWidth = 0.55f, HalfHeight = 0.85f;

    /// <summary>So many metres before him a body begins to open, and is open.</summary>
    private const float From = 0.2f, Open = 0.5f;

    /// <summary>So many metres nearer than he is he himself counts as standing.</summary>
    private const float Nearer = 0.8f;

    /// <summary>The radius of a large body, and how much of it is left out.</summary>
    private const float Large = 2.2f, Share = 0.45f;

    /// <summary>As if all that is drawn stood before the hero, and were seen by half.</summary>
    public static Opening Veil => new(default, new Vector4(2, 0, 1e3f, 0)) { IsGlass = true, Kept = 0.6f };

    /// <summary>Whether that part of them is drawn through which he is seen, or only the rest.</summary>
    public bool IsGlass { get; init; }

    /// <summary>How much is seen of a body where it opens; null for what is usual.</summary>
    public float? Kept { get; private init; }

    /// <summary>So much nearer than it is, in depth, a body counts as standing.</summary>
    public float Lift { get; private init; }

    /// <summary>For himself: no limb runs through his body of whoever is too close to him to open.</summary>
    public Opening OfHimself => Before.Z > 0 ? new() { Lift = 2 * Nearer / ((Open - From) * Before.Z) } : default;

    /// <summary>For the band round him: it lies on those beside him, and never runs over himself.</summary>
    public Opening AroundHimself => OfHimself with { Lift = OfHimself.Lift / 2 };

    /// <param name="pixels">Corner and size of the picture.</param>
    public static Opening Round(Vector3 middle, in Lens lens, Vector4 pixels)
    {
        var (here, above, beside) = (See(middle, lens), See(middle + Vector3.UnitY, lens), See(middle + lens.Right, lens));
        var metre = here.Z - See(middle - Vector3.Normalize(middle - lens.Eye), lens).Z;
        var wide = beside.X - here.X;
        return new Opening(
            new Vector4(here.X, here.Y, 1 / (HalfWidth * wide), 1 / (HalfHeight * wide)),
            new Vector4(here.Z - From * metre, (above.Z - here.Z) / (above.Y - here.Y), 1 / ((Open - From) * metre), 0));

        Vector3 See(Vector3 place, in Lens through)
        {
            var seen = Vector4.Transform(new Vector4(place, 1), through.Both);
            var (x, y, z) = (seen.X / seen.W / 2 + 0.5f, seen.Y / seen.W / 2 + 0.5f, seen.Z / seen.W / 2 + 0.5f);
            return new Vector3(pixels.X + x * pixels.Z, pixels.Y + y * pixels.W, z);
        }
    }

    /// <summary>Whether a body may hide somebody there, or what lies at his feet. What lies on the floor hides nobody.</summary>
    public static bool IsNeeded(Vector3 hidden, Vector3 body, float radius, in Lens lens)
    {
        const float Level = 0.2f, Flat = 0.15f;
        var (sight, way) = (Vector3.Normalize(hidden - lens.Eye), body - hidden);
        var reach = radius + (radius > Large ? 2 * HalfHeight : HalfHeight);
        return body.Y > Flat && Vector3.Dot(way, Vector3.Normalize(lens.Forward with { Y = 0 })) < Level
            && (way - sight * Vector3.Dot(way, sight)).LengthSquared() < reach * reach;
    }

    /// <summary>Whether the hero hides most of a body that stands close behind him.</summary>
    public static bool IsVeiled(Vector3 body, Vector3 hero, in Lens lens)
    {
        const float Behind = 0.15f, Covered = 0.75f;
        var (sight, way) = (Vector3.Normalize(hero - lens.Eye), body - hero);
        return Vector3.Dot(way, Vector3.Normalize(lens.Forward with { Y = 0 })) > Behind
            && (way - sight * Vector3.Dot(way, sight)).LengthSquared() < Covered * Covered;
    }

    /// <summary>What is seen of the place where a body of that radius opens.</summary>
    /// <param name="pixels">Corner and size of the picture.</param>
    public Lens Through(in Lens lens, Vector4 pixels, float radius)
    {
        // so many times as wide and high as itself, as the shader says
        const float Small = 1.3f, Wide = 2.83f;
        var half = new Vector2(1 / Middle.Z, 1 / Middle.W) * (radius > Large ? Wide : Small);
        var (corner, size) = (new Vector2(pixels.X, pixels.Y), new Vector2(pixels.Z, pixels.W));
        return lens.Through(new Rect((new Vector2(Middle.X, Middle.Y) - half - corner) / size, 2 * half / size));
    }

    /// <summary>What of it is for a body of that radius.</summary>
    public Vector4 For(float radius) => radius > Large ? Before with { W = Share } : Before;
}
