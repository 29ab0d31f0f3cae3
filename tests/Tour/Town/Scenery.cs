using Playing;
using SkiaSharp;

namespace Tour;

/// <summary>Without a graphics card the town's scenery is drawn once and kept while it rests: it must look as it does while it changes.</summary>
internal sealed class Scenery : Stop
{
    /// <summary>The tour's window smooths edges, which the windows that keep their scenery do not.</summary>
    private const double Edges = 0.08;

    public override void Visit(Guide guide)
    {
        guide.Town(Past.Beginner);
        var (level, speed) = (Host.Level, Clock.Scale);
        (Host.Level, Clock.Scale) = (0, 0);
        Compare(guide, 1280, 720);
        Compare(guide, 720, 1280);
        (Host.Level, Clock.Scale) = (level, speed);
    }

    private void Compare(Guide guide, int width, int height)
    {
        guide.Resize(width, height);

        // as if something were built in each of two frames: while it changes it is not kept
        Stage.StillVersion++;
        Take(guide, $"drawn-{width}x{height}").Dispose();
        Stage.StillVersion++;
        using var drawn = Take(guide, $"drawn-{width}x{height}");
        using var kept = Take(guide, $"kept-{width}x{height}");
        var other = drawn.Pixels.Zip(kept.Pixels).Count(pair => Differ(pair.First, pair.Second)) / (double)drawn.Pixels.Length;
        if (other > Edges)
            Log.Error($"The scenery changes once it is kept, at {width} x {height}: {other:P0} of the picture");
    }

    private SKBitmap Take(Guide guide, string name)
    {
        var path = Choice.PathOf($"{Name}-{name}");
        guide.Keep(path);
        return SKBitmap.Decode(path);
    }

    private static bool Differ(SKColor one, SKColor other) =>
        Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue) > 12;
}
