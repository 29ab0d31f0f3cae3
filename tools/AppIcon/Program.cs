/*
 * Paints one icon at several side lengths, encodes each as PNG, and packs the pictures into two
 * containers. WriteIco puts a little-endian directory before them; WriteIcns wraps each in a
 * big-endian block inside an outer one. Both get every picture from Png and replace a file that is
 * already there.
 */
using System.Buffers.Binary;
using System.Text;
using Quendal.Content;
using Quendal.Engine.Desktop;
using SkiaSharp;

if (args is not [var name])
{
    Console.WriteLine("AppIcon NAME: paints the window's icon into NAME.ico for Windows and NAME.icns for macOS");
    return 2;
}

WriteIco($"{name}.ico", [16, 24, 32, 48, 64, 256]);
WriteIcns($"{name}.icns", [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512), ("ic10", 1024)]);
return 0;

// A header, an entry for each picture, then the pictures.
static void WriteIco(string path, int[] sides)
{
    const int headerLength = 6, entryLength = 16;
    const short iconType = 1, planes = 1, bitsAPixel = 32;
    var pictures = Array.ConvertAll(sides, Png);
    using var file = new BinaryWriter(File.Create(path));
    file.Write((short)0);
    file.Write(iconType);
    file.Write((short)sides.Length);
    // Counted from the start of the file: with six sides the first picture begins at 6 + 16 * 6 =
    // 102.
    var offset = headerLength + entryLength * sides.Length;
    foreach (var (side, picture) in sides.Zip(pictures))
    {
        file.Write([(byte)side, (byte)side, 0, 0]); // a side of 256 is written as 0
        file.Write(planes);
        file.Write(bitsAPixel);
        file.Write(picture.Length);
        file.Write(offset);
        offset += picture.Length;
    }

    // Same order as the entries above, whose offsets were summed in it.
    Array.ForEach(pictures, file.Write);
}

// One block that holds a block for each picture, whose type tells its size.
static void WriteIcns(string path, (string Type, int Side)[] sizes) =>
    File.WriteAllBytes(path, Block("icns", [.. sizes.SelectMany(size => Block(size.Type, Png(size.Side)))]));

static byte[] Block(string type, byte[] content)
{
    byte[] block = [.. Encoding.ASCII.GetBytes(type), 0, 0, 0, 0, .. content];
    // The length counts its own eight bytes of type and length too: 100 bytes of content give 108.
    BinaryPrimitives.WriteInt32BigEndian(block.AsSpan(type.Length), block.Length);
    return block;
}

static byte[] Png(int side)
{
    using var bitmap = WindowIcon.Paint(Icons.Lantern, side);
    using var png = bitmap.Encode(SKEncodedImageFormat.Png, quality: 100);
    return png.ToArray();
}
