using Quendal.Core;

namespace Game.Tests.Core;

public sealed class StorageTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quendal").FullName;
    private readonly List<string> _logged = [];
    private readonly BinaryStorage _storage;

    public StorageTests()
    {
        Files.UserFolder = _folder;
        Log.Written += Listen;
        _storage = new BinaryStorage("Save");
    }

    public void Dispose()
    {
        Log.Written -= Listen;
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_record_comes_back_with_its_bytes()
    {
        Assert.True(_storage.Save("a", new Purse { Coins = 7 }));
        _storage.Copy("a", "b");
        _storage.Delete("a");

        Assert.False(_storage.TryLoad<Purse>("a", out _, out _));
        Assert.True(_storage.TryLoad<Purse>("b", out var purse, out var bytes));
        Assert.Equal((7, 1), (purse.Coins, bytes.Length));
        Assert.Empty(_logged);
    }

    [Fact]
    public void What_fails_is_logged_and_leaves_the_old_file_whole()
    {
        _storage.Save("a", [7]);

        Assert.False(_storage.Save("a", new Purse { Coins = -1 }));
        Directory.CreateDirectory(Path.Combine(_folder, "Save", "a.new"));
        Assert.False(_storage.Save("a", [8]));
        Assert.Equal(2, _logged.Count);
        Assert.True(_storage.Save("a", (byte[]?)null));
        Assert.Equal([7], File.ReadAllBytes(Path.Combine(_folder, "Save", "a")));

        _storage.Save("broken", []);
        Assert.False(_storage.TryLoad<Purse>("broken", out var purse, out var bytes));
        Assert.Equal((null, null), (purse, bytes));
        _storage.Copy("missing", "b");
        Assert.Equal(4, _logged.Count);
    }

    private void Listen(LogLevel level, string text) => _logged.Add(text);

    private sealed class Purse : IBinaryData
    {
        public int Coins { get; set; }

        public int SerializeVersion => 1;

        public byte[] Serialize() => [checked((byte)Coins)];

        public void Load(byte[] data) => Coins = data[0];
    }
}
