/*
 * Turns each image into quads of the batch. Write chooses the way: a camera's texture directly, a
 * stretching sprite as nine slices, another sprite as one picture, and no sprite as plain colour.
 * Pictures come from the atlas, which is searched by sprite and pixel size and painted into when
 * nothing is found. A full atlas yields a cell of width 0, for which nothing is added; the
 * renderer then makes room and writes the whole frame again. Areas known to be opaque are reported
 * to the overdraw just before their quads are added.
 */
using System.Diagnostics;
using System.Numerics;
using SkiaSharp;

namespace Quendal.Engine.Desktop;

/// <summary>Puts images into the batch: plain colour, pictures, stretched frames, parts of all of these, and textures that cameras draw into.</summary>
internal sealed class ImageWriter(Atlas atlas, CanvasBatch batch, Overdraw overdraw, PaintingTime time)
{
    /// <summary>The side in pixels at which soft sprites, like glows, are painted, whatever their size on the screen.</summary>
    private const int SoftSide = 96;

    /// <summary>
    /// One white cell for all plain colour; the tint comes from the corners of the quad.
    /// </summary>
    private static readonly Sprite Plain = new("plain", 4, 4, canvas => canvas.Clear(SKColors.White));

    public void Write(in DrawnGraphic drawn, Image image)
    {
        var grid = new PixelGrid(drawn.ToWindow);
        // Without a lower colour both ends are the same, and the image is flat.
        var piece = new Piece(grid, new Ink(drawn), image.Color, image.LowerColor ?? image.Color);
        if (image.Texture is { } texture)
        {
            // a camera draws with its first row at the bottom
            batch.Use(RenderTarget.Of(texture).Loaded.Texture.Id, isPlain: false);
            Fill(piece, image, grid.Snap(image.PlaceIn(drawn.Rect), default), new Vector2(0, 1), new Vector2(1, 0));
            return;
        }
        // A soft sprite is painted at a fixed size and stretched, so its pixels do not match the
        // window's and it cannot go into a plain run.
        batch.Use(atlas.Texture, grid.Resting && piece.Ink.IsPlain && image.Sprite is not { IsSoft: true });
        if (image.Sprite is { Stretches: true } frame)
            WriteFrame(piece, image, frame, grid.Snap(drawn.Rect, image.Inset));
        else if (image.Sprite is { } sprite)
            WritePicture(piece, image, sprite, image.PlaceIn(drawn.Rect));
        else if (CellFor(Plain, 4, 4) is { Width: > 0 } cell)
            WriteColour(piece, image, cell, grid.Snap(drawn.Rect, image.Inset));
    }

    private void WriteColour(in Piece piece, Image image, in AtlasCell cell, Rect place)
    {
        // The count of quads is the index the next one will get, so this has to come before Fill.
        if (piece.IsOpaque && image.Fill >= 1)
            overdraw.Cover(batch.Quads, place, piece.Ink.Start);
        // Samples only the inner pixels of the 4 by 4 cell, from 1 to 3, so that smoothing does
        // not reach its edge.
        Fill(piece, image, place, Share(cell, 1, 1), Share(cell, 3, 3));
    }

    private void WritePicture(in Piece piece, Image image, Sprite sprite, Rect room)
    {
        // Window pixels are reckoned with the overhang. A sprite 100 wide with 10 over on each
        // side, in a room of 50, has scale 0.5 and size 60; at a grid scale of 2 that makes 120
        // pixels.
        var scale = room.Size / sprite.Size;
        var size = room.Size + new Vector2(sprite.Overhang.Across, sprite.Overhang.Down) * scale;
        var (width, height) = ((int)MathF.Round(size.X * piece.Grid.Scale), (int)MathF.Round(size.Y * piece.Grid.Scale));
        if (width <= 0 || height <= 0)
            return;
        // A soft sprite has one cell for all its sizes, others have one for each size in pixels.
        var key = sprite.IsSoft ? new AtlasKey(sprite, SoftSide, SoftSide) : new AtlasKey(sprite, width, height);
        // When painting is put off, the cell keeps its width of 0 and the picture is left out of
        // this frame.
        if (!atlas.Find(key, out var cell) && !time.PutsOff(image))
            cell = Paint(key, sprite);
        if (cell.Width == 0)
            return;
        time.Drew(image);
        // Rounded to whole pixels, so that a picture painted at its exact size is not blurred by
        // lying between them.
        var at = piece.Grid.Place(room.Min - new Vector2(sprite.Overhang.Left, sprite.Overhang.Bottom) * scale);
        Fill(piece, image, new Rect(MathF.Round(at.X), MathF.Round(at.Y), width, height), Share(cell, 0, 0), Share(cell, cell.Width, cell.Height));
    }

    /// <summary>
    /// Draws a nine-slice frame: corners keep their size, edges and middle stretch. Where they have too little room, the whole frame is painted smaller.
    /// </summary>
    private void WriteFrame(in Piece piece, Image image, Sprite sprite, Rect place)
    {
        var (border, overhang) = (sprite.Border, sprite.Overhang);
        // The least length is two round ends: with a border of 10, a scale of 2 and a height of
        // 60, it is min(30, 20) * 2 = 40 pixels.
        if (image.Fill < 1)
            place = Shorten(place, image, MathF.Min(place.Height / 2, border.Left * piece.Grid.Scale) * 2);
        if (place.IsEmpty)
            return;
        var scale = piece.Grid.Scale;
        // Borders of 20 at scale 2 need 40 pixels; in a place 30 wide the scale drops to 1.5. The
        // height is then tested with the scale already lowered, so the tighter side decides.
        if (border.Across * scale > place.Width)
            scale = place.Width / border.Across;
        if (border.Down * scale > place.Height)
            scale = place.Height / border.Down;
        var whole = (sprite.Size + new Vector2(overhang.Across, overhang.Down)) * scale;
        // At least 3 pixels each way, one for each corner and one between them.
        var (width, height) = (Math.Max(3, (int)MathF.Round(whole.X)), Math.Max(3, (int)MathF.Round(whole.Y)));
        if (CellFor(sprite, width, height) is not { Width: > 0 } cell)
            return;

        var (left, right) = Corners(border.Left + overhang.Left, border.Right + overhang.Right, scale, width);
        var (top, bottom) = Corners(border.Top + overhang.Top, border.Bottom + overhang.Bottom, scale, height);
        var outer = Rect.Between(
            place.Min - new Vector2(MathF.Round(overhang.Left * scale), MathF.Round(overhang.Bottom * scale)),
            place.Max + new Vector2(MathF.Round(overhang.Right * scale), MathF.Round(overhang.Top * scale)));
        // Corners are not stretched, so a rim that lies within them keeps its width on the screen
        // and all inside it is opaque. A wider rim would reach into the stretched parts, where its
        // width is no longer known.
        if (piece.IsOpaque && !sprite.IsSoft && cell.Rim is { } rim && rim <= Math.Min(Math.Min(left, right), Math.Min(top, bottom)))
            overdraw.Cover(batch.Quads, new Rect(outer.X + rim, outer.Y + rim, outer.Width - 2 * rim, outer.Height - 2 * rim), piece.Ink.Start);
        var (xLeft, xRight) = Meet(outer.Left, outer.Right, left, right);
        var (yBottom, yTop) = Meet(outer.Bottom, outer.Top, bottom, top);
        // Window heights grow upwards but rows of the texture downwards, so y is listed from the
        // top to pair with v.
        Span<float> x = [outer.Left, xLeft, xRight, outer.Right], y = [outer.Top, yTop, yBottom, outer.Bottom];
        Span<float> u = [0, left, width - right, width], v = [0, top, height - bottom, height];
        for (var row = 0; row < 3; row++)
        {
            // Colours are taken from the height in the whole place, so a gradient runs on through
            // all three rows.
            var (high, low) = (piece.At(place, y[row]), piece.At(place, y[row + 1]));
            for (var column = 0; column < 3; column++)
            {
                batch.Add(piece.Grid, piece.Ink.Start, Rect.Between(new Vector2(x[column], y[row + 1]), new Vector2(x[column + 1], y[row])),
                    Share(cell, u[column], v[row]), Share(cell, u[column + 1], v[row + 1]), high, low);
            }
        }
    }

    /// <summary>Corners end on whole pixels, and something is left between them to stretch.</summary>
    private static (int First, int Last) Corners(float first, float last, float scale, int size)
    {
        // If the corners fill the size, each is cut to less than half: at size 9 to at most 4,
        // which leaves 1 to stretch.
        var (a, b) = ((int)MathF.Ceiling(first * scale), (int)MathF.Ceiling(last * scale));
        return a + b < size ? (a, b) : (Math.Min(a, (size - 1) / 2), Math.Min(b, (size - 1) / 2));
    }

    /// <summary>
    /// When the corners overlap on the screen, both inner edges move to one point between them:
    /// from 0 to 10 with corners 8 and 6, that is (8 + 4) / 2 = 6. The middle slice then has no
    /// width.
    /// </summary>
    private static (float First, float Last) Meet(float from, float to, int first, int last)
    {
        if (from + first <= to - last)
            return (from + first, to - last);
        var middle = MathF.Round((from + first + to - last) / 2);
        return (middle, middle);
    }

    /// <summary>The part that is shown. A bar keeps its round end, however little is left.</summary>
    private static Rect Shorten(Rect place, Image image, float least)
    {
        var (width, height) = (Length(place.Width), Length(place.Height));
        return image.FillFrom switch
        {
            FillFrom.Left => place with { Width = width },
            FillFrom.Right => place with { X = place.Right - width, Width = width },
            FillFrom.Bottom => place with { Height = height },
            FillFrom.Top => place with { Y = place.Top - height, Height = height },
            _ => place,
        };

        // Whole pixels, never more than the full length: 200 at a fill of 0.25 gives 50, or the
        // least length if that is more.
        float Length(float whole) => MathF.Min(whole, MathF.Max(least, MathF.Round(whole * image.Fill)));
    }

    private void Fill(in Piece piece, Image image, Rect place, Vector2 from, Vector2 to)
    {
        // Relies on the order of FillFrom: the radial ways start at Clockwise, and the straight
        // ones have to stay before it.
        if (image.Fill < 1 && image.FillFrom >= FillFrom.Clockwise)
        {
            FillRound(piece, image, place, from, to);
            return;
        }
        var (part, share) = (place, image.Fill);
        var (first, last) = (Vector2.Zero, Vector2.One);
        if (share < 1)
        {
            part = Shorten(place, image, 0);
            // The texture is cut, not squeezed: filled from the right by 0.25, a place 200 wide
            // begins at 150 and its texture at 0.75. Vertical shares count from the top, as
            // texture rows do.
            first = new Vector2((part.Left - place.Left) / place.Width, (place.Top - part.Top) / place.Height);
            last = new Vector2((part.Right - place.Left) / place.Width, (place.Top - part.Bottom) / place.Height);
        }
        batch.Add(piece.Grid, piece.Ink.Start, part, from + (to - from) * first, from + (to - from) * last,
            piece.At(place, part.Top), piece.At(place, part.Bottom));
    }

    /// <summary>A radial fill from the top: triangles from the middle to the rim, split at the corners.</summary>
    private void FillRound(in Piece piece, Image image, Rect place, Vector2 from, Vector2 to)
    {
        var (grid, ink) = (piece.Grid, piece.Ink);
        var way = image.FillFrom == FillFrom.Clockwise ? 1 : -1;
        for (float at = 0, next; at < image.Fill; at = next)
        {
            // Stops at the corners of the square, at 0.125, 0.375, 0.625 and 0.875 of a turn. A
            // fill of 0.5 goes 0, 0.125, 0.375, 0.5. The small surplus over 1 keeps a start just
            // below a corner from yielding that corner again, which would stall the loop.
            next = MathF.Min(image.Fill, at < 0.125f ? 0.125f : MathF.Floor((at - 0.125f) * 4 + 1.0001f) / 4 + 0.125f);
            var (a, b) = (Rim(at * way), Rim(next * way));
            Corner(piece, default);
            Corner(piece, a);
            Corner(piece, b);
            // The batch counts four corners to a quad, so the triangle repeats its last one.
            Corner(piece, b);
        }

        void Corner(in Piece piece, Vector2 spot)
        {
            // Brings the spot from the range -1 to 1 into 0 to 1; the height is then turned over
            // for the texture.
            var share = spot / 2 + new Vector2(0.5f);
            var point = place.Min + share * place.Size;
            batch.Corner(grid, ink.Start, point, from + (to - from) * new Vector2(share.X, 1 - share.Y), piece.At(place, point.Y));
        }

        // on the square round the middle, 1 away from it
        static Vector2 Rim(float turn)
        {
            // Sine comes first, so turn 0 points straight up and 0.25 to the right; negative turns
            // go left. Dividing by the longer part moves the point from the circle to the square:
            // 0.125 becomes (1, 1).
            var (x, y) = MathF.SinCos(turn * MathF.Tau);
            return new Vector2(x, y) / MathF.Max(MathF.Abs(x), MathF.Abs(y));
        }
    }

    /// <summary>
    /// Paints a missing cell at once; unlike WritePicture, it does not ask whether that can wait.
    /// </summary>
    private AtlasCell CellFor(Sprite sprite, int width, int height)
    {
        var key = new AtlasKey(sprite, width, height);
        return atlas.Find(key, out var cell) ? cell : Paint(key, sprite);
    }

    private AtlasCell Paint(in AtlasKey key, Sprite sprite)
    {
        var (width, height, start) = (key.A, key.B, Stopwatch.GetTimestamp());
        var cell = atlas.Add(key, new AtlasCell(0, 0, width, height), canvas =>
        {
            var (overhang, size) = (sprite.Overhang, sprite.Size);
            // Each axis has its own scale, as a soft sprite fills a square cell whatever its
            // shape. The shift comes after the scaling and so is in the sprite's own units; it
            // makes room for the overhang at the left and top.
            canvas.Scale(width / (size.X + overhang.Across), height / (size.Y + overhang.Down));
            canvas.Translate(overhang.Left, overhang.Top);
            sprite.Paint(canvas);
        }, isFrame: sprite.Stretches);
        // Painting in CellFor is charged to the frame's time as well, though it is not put off.
        time.SpentSince(start);
        return cell;
    }

    /// <summary>
    /// Depends on the atlas's present side. When the atlas grows, older shares are wrong, which is
    /// why the renderer then writes all images anew.
    /// </summary>
    private Vector2 Share(in AtlasCell cell, float x, float y) => new Vector2(cell.X + x, cell.Y + y) / atlas.Side;

    /// <summary>What all parts of one image have in common.</summary>
    private readonly struct Piece(in PixelGrid grid, in Ink ink, Color upper, Color lower)
    {
        public PixelGrid Grid { get; } = grid;

        public Ink Ink { get; } = ink;

        /// <summary>Whether the image is pixel-aligned and nothing shows through where its picture is opaque and no mask cuts it off.</summary>
        public bool IsOpaque => Grid.Resting && (Ink.Of(upper) & Ink.Of(lower)) >> 24 == byte.MaxValue;

        /// <summary>The colour at that height.</summary>
        public uint At(Rect place, float y) => Ink.Of(upper == lower ? upper : Mix.Between(upper, lower, (place.Top - y) / place.Height));
    }
}
