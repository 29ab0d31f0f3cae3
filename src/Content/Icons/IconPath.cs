/*
 * Turns the text of an icon into one SkiaSharp path. Read goes through it from left to right,
 * passes ordinary path data to Skia and each lettered shape with its numbers to Add, which leaves
 * stars and cogs to AddRound. All shapes gather in one builder, so their directions and its fill
 * type together decide what is solid.
 */
using System.Globalization;
using SkiaSharp;

namespace Quendal.Content;

/// <summary>
/// Reads the shapes of icons: ordinary path data, and between it <c>E(x,y,rx,ry)</c> ellipse, <c>O(x,y,rx,ry,width)</c> ring,
/// <c>R(x,y,width,height,radius)</c> box, <c>S(x,y,outer,inner,points)</c> star and <c>G(x,y,outer,inner,teeth)</c> cog.
/// </summary>
internal static class IconPath
{
    /// <summary>
    /// The caller owns the path and has to dispose of it. Empty text gives an empty path.
    /// </summary>
    public static SKPath Read(string text)
    {
        // With winding fill, overlapping shapes of one direction stay solid, and one that runs the
        // other way cuts a hole.
        using var path = new SKPathBuilder { FillType = SKPathFillType.Winding };
        while (text.Length > 0)
        {
            var open = text.IndexOf('(');
            // The letter stands right before its bracket, so plain data ends one earlier: "M0
            // 0h9zE(32,32,5,5)" gives "M0 0h9z" and then E.
            var plain = open < 0 ? text : text[..(open - 1)];
            if (!string.IsNullOrWhiteSpace(plain))
            {
                using var part = SKPath.ParseSvgPathData(plain) ?? throw new FormatException($"An icon has a broken path: {plain}");
                path.AddPath(part);
            }
            if (open < 0)
                break;
            var close = text.IndexOf(')');
            // The comma parts the numbers, so decimals need a point, whatever the language of the
            // system.
            var numbers = text[(open + 1)..close].Split(',').Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
            Add(path, text[open - 1], numbers);
            text = text[(close + 1)..];
        }
        return path.Detach();
    }

    private static void Add(SKPathBuilder path, char shape, float[] n)
    {
        switch (shape)
        {
            case 'E':
                path.AddOval(new SKRect(n[0] - n[2], n[1] - n[3], n[0] + n[2], n[1] + n[3]));
                break;
            case 'O':
                path.AddOval(new SKRect(n[0] - n[2], n[1] - n[3], n[0] + n[2], n[1] + n[3]));
                // The width goes inwards: O(32,32,20,20,4) fills from 16 to 20 around its middle.
                // The opposite direction makes the hole.
                path.AddOval(new SKRect(n[0] - n[2] + n[4], n[1] - n[3] + n[4], n[0] + n[2] - n[4], n[1] + n[3] - n[4]), SKPathDirection.CounterClockwise);
                break;
            case 'R':
                // No more than half the shorter side: a box of 10 by 4 with radius 5 gets 2.
                var radius = MathF.Min(n[4], MathF.Min(n[2], n[3]) / 2);
                path.AddRoundRect(new SKRoundRect(new SKRect(n[0], n[1], n[0] + n[2], n[1] + n[3]), radius));
                break;
            case 'S':
                AddRound(path, n, [(0, n[2]), (0.5f, n[3])]);
                break;
            case 'G':
                // One tooth in shares of a step: with 8 teeth a step is 45 degrees, the foot 27
                // wide and the top 17.1.
                AddRound(path, n, [(-0.3f, n[3]), (-0.19f, n[2]), (0.19f, n[2]), (0.3f, n[3])]);
                break;
            default:
                throw new FormatException($"Icons know no shape {shape}");
        }
    }

    /// <summary>Repeats a few corners, given by their share of a step and their distance, all the way round.</summary>
    private static void AddRound(SKPathBuilder path, float[] n, ReadOnlySpan<(float Step, float Away)> corners)
    {
        var isFirst = true;
        for (var i = 0; i < (int)n[4]; i++)
        {
            foreach (var (step, away) in corners)
            {
                // The quarter turn taken off puts step 0 at the top, since y grows downwards.
                // SinCos gives the sine first, hence y before x.
                var (y, x) = MathF.SinCos((i + step) / (int)n[4] * MathF.Tau - MathF.PI / 2);
                var corner = new SKPoint(n[0] + x * away, n[1] + y * away);
                if (isFirst)
                    path.MoveTo(corner);
                else
                    path.LineTo(corner);
                isFirst = false;
            }
        }
        path.Close();
    }
}
