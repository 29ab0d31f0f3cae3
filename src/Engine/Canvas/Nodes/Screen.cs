using System.Numerics;

namespace Quendal.Engine;

/// <summary>The window's inner area, in pixels. The window writes it; a test may.</summary>
public static class Screen
{
    /// <summary>What small letters grow to in a small window. Screens that shrink as a whole take a tenth of it.</summary>
    private const float LeastPixels = 12.2f;

    /// <summary>In canvas units. No font is smaller.</summary>
    private const float SmallestFont = 22;

    private static Vector2 _size;

    static Screen()
    {
        Begin();
        Statics.OnReset(Begin);
    }

    public static Vector2 Size
    {
        get => _size;
        set
        {
            if (_size == value)
                return;
            _size = value;
            SafeArea = new Rect(Vector2.Zero, value);
            Canvas.Resize();
        }
    }

    /// <summary>What nothing covers; the whole window unless someone says otherwise after setting the size.</summary>
    public static Rect SafeArea { get; set; }

    public static float DotsPerInch { get; set; }

    /// <summary>Pixels per canvas unit.</summary>
    public static float Unit => UnitIn(_size);

    /// <summary>The size, in canvas units, that letters grow to in a small window where their place has the room.</summary>
    public static float LeastLetter => MathF.Max(LeastPixels / Unit, SmallestFont);

    /// <summary>So that there is always room for 1080 x 1200 units.</summary>
    public static float UnitIn(Vector2 pixels) => MathF.Max(MathF.Min(pixels.X / 1080, pixels.Y / 1200), 0.01f);

    private static void Begin()
    {
        _size = new Vector2(1920, 1200);
        SafeArea = new Rect(Vector2.Zero, _size);
        DotsPerInch = 96;
    }
}
