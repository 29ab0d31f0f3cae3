/*
 * Paints each public field of Icons on a cleared bitmap of its own size, so that a broken path
 * throws here.
 */
using Quendal.Content;
using SkiaSharp;

namespace Game.Tests.Content;

public sealed class IconTests
{
    /// <summary>Icon paths are strings that are parsed only when they are painted.</summary>
    [Fact]
    public void Every_drawn_icon_can_be_painted_and_shows()
    {
        var icons = typeof(Icons).GetFields().Select(field => (Sprite)field.GetValue(null)!);

        Assert.All(icons, icon =>
        {
            using var bitmap = new SKBitmap((int)icon.Size.X, (int)icon.Size.Y);
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear();
            icon.Paint(canvas);
            // One fully opaque pixel is enough; an icon that paints nothing, or only faintly,
            // fails.
            Assert.Contains(bitmap.Pixels, pixel => pixel.Alpha == byte.MaxValue);
        });
    }
}
