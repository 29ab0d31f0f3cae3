using System.Numerics;
using Raylib_cs;
using SkiaSharp;

namespace Quendal.Engine.Desktop;

/// <summary>Takes pictures of figures for the interface: larger than needed, then scaled down, on a clear ground.</summary>
internal sealed class PortraitCamera(SceneRenderer renderer)
{
    private const int Finer = 3, MostPixels = 1536;

    private static readonly Lighting Studio = new()
    {
        FogStart = 900,
        DarkBelow = -99,
        Vignette = 0,
        RimColour = new Vector3(0.42f, 0.5f, 0.85f),
        Exposure = 1.08f,
    };

    private readonly List<DrawItem> items = [];

    public unsafe SKImage? Take(Portrait portrait, int side)
    {
        var pixels = Math.Min(side * Finer, MostPixels);
        Rlgl.DrawRenderBatchActive();
        var target = Raylib.LoadRenderTexture(pixels, pixels);
        var (lens, lighting, focus, size) = Arrange(portrait);
        (Vector3, float, Vector3)[] lamps = [(focus + new Vector3(-0.7f, 0.4f, -0.7f) * size, size * 3, new Vector3(1, 0.5f, 0.2f) * 0.8f)];
        renderer.DrawAlone(items, target.Id, pixels, lens, lighting, focus, lamps);

        var image = Raylib.LoadImageFromTexture(target.Texture);
        var info = new SKImageInfo(pixels, pixels, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var upsideDown = SKImage.FromPixelCopy(info, (nint)image.Data);
        Raylib.UnloadImage(image);
        Raylib.UnloadRenderTexture(target);

        using var surface = SKSurface.Create(info.WithSize(side, side));
        surface.Canvas.Scale(1, -1, 0, side / 2f);
        surface.Canvas.DrawImage(upsideDown, new SKRect(0, 0, side, side), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return surface.Snapshot();
    }

    private (Lens Lens, Lighting Lighting, Vector3 Focus, float Size) Arrange(Portrait portrait)
    {
        items.Clear();
        var world = Matrix4x4.CreateRotationZ(float.DegreesToRadians(portrait.Roll)) * Matrix4x4.CreateRotationY(float.DegreesToRadians(180 - portrait.Yaw));
        var figure = portrait.Figure;
        var body = new DrawItem(figure.Mesh, figure.PartCount);
        figure.Solve(world, portrait.Pose is { } pose ? figure.Fit(pose) : default, body.Parts);
        items.Add(body);
        foreach (var (mount, thing) in portrait.Holds)
        {
            var held = new DrawItem(thing.Mesh, thing.PartCount);
            thing.Solve(figure.Place(mount, body.Parts), default, held.Parts);
            items.Add(held);
        }

        var (min, max) = figure.Measure(body.Parts);
        foreach (var (i, (_, thing)) in portrait.Holds.Index())
        {
            var (low, high) = thing.Measure(items[i + 1].Parts);
            (min, max) = (Vector3.Min(min, low), Vector3.Max(max, high));
        }
        var focus = portrait.Centre is { } centre ? Vector3.Transform(centre, world) : (min + max) / 2;
        var size = portrait.Size > 0 ? portrait.Size : Math.Max(max.Y - min.Y, max.X - min.X) * 1.12f;
        foreach (var item in items)
            (item.Centre, item.Radius) = (focus, 50);
        var turn = Quaternion.CreateFromYawPitchRoll(0, float.DegreesToRadians(14), 0);
        var lens = Lens.Perspective(focus - Vector3.Transform(Vector3.UnitZ, turn) * size * 2.9f, turn, 20, 1, size * 0.5f, size * 8);
        return (lens, Studio with { ShadowReach = Math.Max(0.6f, size) }, focus, size);
    }
}
