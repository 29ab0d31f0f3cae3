/*
 * Damages a copy of a file's bytes by chance drawn from the caller's Random, so the same bytes and
 * seed give the same damage again. OneBit keeps the length and always changes something. Several
 * applies its accidents one after another, each to what the last one left, so the length may grow
 * or shrink.
 */
namespace Quendal.SaveTorture;

/// <summary>What can happen to the bytes of a file. Each returns a damaged copy.</summary>
internal static class Accidents
{
    public static byte[] OneBit(byte[] good, Random random)
    {
        byte[] bytes = [.. good];
        bytes[random.Next(bytes.Length)] ^= (byte)(1 << random.Next(8));
        return bytes;
    }

    /// <summary>One to four accidents: bits turned, bytes lost, doubled or overwritten, counts and lengths made huge, the end missing.</summary>
    public static byte[] Several(byte[] good, Random random)
    {
        List<byte> bytes = [.. good];
        // With eight bytes or fewer left it stops early, which keeps the range for the position
        // below above zero.
        for (var accidents = random.Next(1, 5); accidents > 0 && bytes.Count > 8; accidents--)
        {
            // At most Count - 5, so the four bytes of Put always fit.
            var at = random.Next(bytes.Count - 4);
            var length = Math.Min(random.Next(1, 200), bytes.Count - at);
            switch (random.Next(7))
            {
                case 0:
                    bytes[at] ^= (byte)(1 << random.Next(8));
                    break;
                case 1:
                    bytes.RemoveRange(at, length);
                    break;
                case 2:
                    // GetRange copies first, so the piece may overlap the place where it goes in.
                    bytes.InsertRange(at, bytes.GetRange(random.Next(bytes.Count - length), length));
                    break;
                case 3:
                    for (var i = at; i < at + length; i++)
                        bytes[i] = (byte)random.Next(256);
                    break;
                case 4:
                    Put(at, random.Next(2) == 0 ? int.MaxValue : random.Next(int.MinValue, int.MaxValue));
                    break;
                case 5:
                    Put(0, random.Next(-2, 60)); // another version
                    break;
                default:
                    bytes.RemoveRange(at, bytes.Count - at);
                    break;
            }
        }

        return [.. bytes];

        void Put(int at, int value)
        {
            // Lowest byte first: 258 becomes 2, 1, 0, 0.
            for (var i = 0; i < 4; i++)
                bytes[at + i] = (byte)(value >> (8 * i));
        }
    }
}
