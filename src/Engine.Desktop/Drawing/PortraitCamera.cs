/*
 * Turns a portrait into a picture that shows only the figure and what it holds. Take has Arrange
 * place the items and choose lens and light, lets the scene renderer draw them into a texture,
 * reads that back and scales it down with Skia. Where the portrait leaves out centre or size, Fit
 * measures the placed vertices. The list of items is shared by these steps and refilled for each
 * picture, so pictures are taken one at a time.
 */
using System.Numerics;
using Raylib_cs;
using SkiaSharp;

namespace Quendal.Engine.Desktop;

/// <summary>Takes pictures of figures for the interface: larger than needed, then scaled down, on a transparent background.</summary>
internal sealed class PortraitCamera(SceneRenderer renderer)
{
    /// <summary>Pictures up to this side are drawn three times as large, the others twice: their edges matter less, and they cost more.</summary>
    private const int SmallSide = 128;

    private const int MostPixels = 1536;

    /// <summary>The camera's distance, as a multiple of the picture's side.</summary>
    private const float Distance = 2.9f;

    /// <summary>How much larger than its subject a fitted picture is: room for an outline.</summary>
    private const float Margin = 1.09f;

    private static readonly Quaternion LookingDown = Turn.ByPitch(14);

    private static readonly Lighting Studio = new()
    {
        FogStart = 900,
        DarkBelow = -99,
        Vignette = 0,
        RimColour = new Vector3(0.42f, 0.5f, 0.85f),
        Exposure = 1.08f,
    };

    private readonly List<DrawItem> _items = [];

    public unsafe SKImage Take(Portrait portrait, int side)
    {
        // A side of 128 is drawn with 384 pixels, 129 with 258, and 1000 with 1536 instead of
        // 2000.
        var pixels = Math.Min(side * (side <= SmallSide ? 3 : 2), MostPixels);
        // What raylib has batched must go out while its own target is still bound.
        Rlgl.DrawRenderBatchActive();
        var target = Raylib.LoadRenderTexture(pixels, pixels);
        var (lens, lighting, focus, size) = Arrange(portrait);
        (Vector3, float, Vector3)[] lamps = [(focus + new Vector3(-0.7f, 0.4f, -0.7f) * size, size * 3, new Vector3(1, 0.5f, 0.2f) * 0.8f)];
        renderer.DrawAlone(_items, target.Id, pixels, lens, lighting, focus, lamps);

        var image = Raylib.LoadImageFromTexture(target.Texture);
        var info = new SKImageInfo(pixels, pixels, SKColorType.Rgba8888, SKAlphaType.Premul);
        // The pixels are copied, so the native image can be unloaded at once.
        using var upsideDown = SKImage.FromPixelCopy(info, (nint)image.Data);
        Raylib.UnloadImage(image);
        Raylib.UnloadRenderTexture(target);

        using var surface = SKSurface.Create(info.WithSize(side, side));
        // OpenGL's first row is the lowest; mirrored about the middle, y becomes side - y.
        surface.Canvas.Scale(1, -1, 0, side / 2f);
        // A linear filter blends two pixels each way, enough for a half; for a third it would skip
        // some, hence the mipmaps.
        var sampling = new SKSamplingOptions(SKFilterMode.Linear, pixels > side * 2 ? SKMipmapMode.Linear : SKMipmapMode.None);
        surface.Canvas.DrawImage(upsideDown, new SKRect(0, 0, side, side), sampling);
        return surface.Snapshot();
    }

    private (Lens Lens, Lighting Lighting, Vector3 Focus, float Size) Arrange(Portrait portrait)
    {
        _items.Clear();
        var world = Matrix4x4.CreateRotationZ(float.DegreesToRadians(portrait.Roll)) * Matrix4x4.CreateRotationY(float.DegreesToRadians(180 - portrait.Yaw));
        var figure = portrait.Figure;
        var body = new DrawItem(figure.Mesh, figure.PartCount);
        figure.Solve(world, portrait.Pose is { } pose ? figure.Fit(pose) : default, body.Parts);
        _items.Add(body);
        foreach (var (mount, thing) in portrait.Holds)
        {
            var held = new DrawItem(thing.Mesh, thing.PartCount);
            // Needs the solved parts of the body, as the mount moves with them.
            thing.Solve(figure.Place(mount, body.Parts), default, held.Parts);
            _items.Add(held);
        }

        // Measured unless both are given; one that is given alone still replaces its measured
        // value below.
        var (focus, size) = portrait is { Centre: not null, Size: > 0 } ? default : Fit();
        if (portrait.Centre is { } centre)
            focus = Vector3.Transform(centre, world);
        if (portrait.Size > 0)
            size = portrait.Size;
        // One wide sphere around the focus keeps tests against the view from dropping an item.
        foreach (var item in _items)
            (item.Centre, item.Radius) = (focus, 50);
        var lens = Lens.Perspective(focus - Vector3.Transform(Vector3.UnitZ, LookingDown) * size * Distance, LookingDown, 20, 1, size * 0.5f, size * 8);
        return (lens, Studio with { ShadowReach = Math.Max(0.6f, size) }, focus, size);
    }

    /// <summary>Where to look and how much to show so that the items fill the picture; refined, as perspective depends on the answer.</summary>
    private (Vector3 Focus, float Size) Fit()
    {
        var toView = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(LookingDown));
        List<Vector3> points = [];
        foreach (var item in _items)
        {
            foreach (ref readonly var vertex in item.Mesh.Vertices)
                points.Add(Vector3.Transform(Vector3.Transform(vertex.Position, item.Parts[vertex.Part]), toView));
        }
        // Throws when there is no vertex at all.
        var (least, most) = (points.Aggregate(Vector3.Min), points.Aggregate(Vector3.Max));
        var (focus, size) = ((least + most) / 2, Vector3.Distance(least, most));
        for (var round = 0; round < 3; round++)
        {
            Vector2 min = new(float.MaxValue), max = new(float.MinValue);
            foreach (var point in points)
            {
                // Perspective relative to the focus: a point 0.29 sizes nearer is divided by 0.9,
                // so 0.5 beside the middle counts as 0.56.
                var seen = (point - focus).AsVector2() / (1 + (point.Z - focus.Z) / (size * Distance));
                (min, max) = (Vector2.Min(min, seen), Vector2.Max(max, seen));
            }
            // Moves only within the picture's plane; the depth stays that of the box's middle.
            focus += new Vector3((min + max) / 2, 0);
            size = Math.Max(max.X - min.X, max.Y - min.Y) * Margin;
        }
        return (Vector3.Transform(focus, LookingDown), size);
    }
}
