using System.Numerics;

namespace Quendal.Engine;

/// <summary>The window's inner area, in pixels. The window writes it; a test may.</summary>
public static class Screen
{
    private static Vector2 size;

    static Screen()
    {
        Begin();
        Statics.OnReset(Begin);
    }

    public static Vector2 Size
    {
        get => size;
        set
        {
            if (size == value)
                return;
            size = value;
            SafeArea = new Rect(Vector2.Zero, value);
            Canvas.Resize();
        }
    }

    /// <summary>What nothing covers; the whole window unless someone says otherwise after setting the size.</summary>
    public static Rect SafeArea { get; set; }

    public static float DotsPerInch { get; set; }

    /// <summary>Pixels per canvas unit: there is always room for 1080 x 1200 units.</summary>
    public static float Unit => MathF.Max(MathF.Min(size.X / 1080, size.Y / 1200), 0.01f);

    private static void Begin()
    {
        size = new Vector2(1920, 1200);
        SafeArea = new Rect(Vector2.Zero, size);
        DotsPerInch = 96;
    }
}
