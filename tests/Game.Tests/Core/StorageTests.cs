/*
 * Checks that BinaryStorage returns records with their bytes, and that a failed save, load or copy
 * is logged and does not damage what was stored before.
 */
using Quendal.Core;

namespace Game.Tests.Core;

public class StorageTests
{
    private readonly BinaryStorage _storage = new("Save");

    [Fact]
    public void A_record_comes_back_with_its_bytes()
    {
        using var host = new TestHost();
        Assert.True(_storage.Save("a", new Purse { Coins = 7 }));
        _storage.Copy("a", "b");
        _storage.Delete("a");

        Assert.False(_storage.TryLoad<Purse>("a", out _, out _));
        Assert.True(_storage.TryLoad<Purse>("b", out var purse, out var bytes));
        Assert.Equal((7, 1), (purse.Coins, bytes.Length));
        Assert.Empty(host.Lines);
    }

    [Fact]
    public void What_fails_is_logged_and_leaves_the_old_file_whole()
    {
        using var host = new TestHost();
        host.ExpectError("Exception");
        _storage.Save("a", [7]);

        // The checked cast cannot hold -1 in a byte, so serialising throws.
        Assert.False(_storage.Save("a", new Purse { Coins = -1 }));
        // A folder with this name blocks the save of "a", so the file keeps its 7.
        Directory.CreateDirectory(Path.Combine(Files.UserFolder, "Save", "a.new"));
        Assert.False(_storage.Save("a", [8]));
        Assert.Equal(2, host.Lines.Count);
        // Null bytes count as success and leave the file as it is.
        Assert.True(_storage.Save("a", (byte[]?)null));
        Assert.Equal([7], File.ReadAllBytes(Path.Combine(Files.UserFolder, "Save", "a")));

        _storage.Save("broken", []);
        Assert.False(_storage.TryLoad<Purse>("broken", out var purse, out var bytes));
        Assert.Equal((null, null), (purse, bytes));
        _storage.Copy("missing", "b");
        // Load fails on data[0] of an empty record and the copy lacks its source, which brings two
        // logged errors to four.
        Assert.Equal(4, host.Lines.Count);
    }

    private sealed class Purse : IBinaryData
    {
        public int Coins { get; set; }

        public int SerializeVersion => 1;

        public byte[] Serialize() => [checked((byte)Coins)];

        public void Load(byte[] data) => Coins = data[0];
    }
}
