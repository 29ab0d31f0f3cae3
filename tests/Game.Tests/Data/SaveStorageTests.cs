/*
 * Checks SaveGameStorage against real files: a main save and its backup in the user folder. A test
 * saves or loads through `_storage`, then reads the disk itself or asks a second SaveGameStorage,
 * so that a value left in memory cannot pass for a saved one. Save(true) brings the backup up to
 * date, while Save(false) leaves it as it was. Damaged files and a disk that refuses to write are
 * set up by hand before the call under test.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Data;

public sealed class SaveStorageTests : IDisposable
{
    private readonly TestHost _host = new(utc: new DateTime(SaveLayout.Date));
    private readonly SaveGameStorage _storage = new();

    private static string Main => Path.Combine(Files.UserFolder, "Save", "Data.save");

    private static string Backup => Path.Combine(Files.UserFolder, "Save", "Data_backup.save");

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_player_without_saves_begins_one_and_keeps_it()
    {
        Assert.Null(_storage.Load());
        _storage.Save(false);
        _storage.Current!.Level = 7; // by a service that the next scene lacks
        _storage.Save(false);

        Assert.False(File.Exists(Backup));
        _storage.Save(true);
        Assert.True(File.Exists(Backup));
        Assert.Equal(7, new SaveGameStorage().Load()?.Level);
        Assert.Equal(File.ReadAllBytes(Main), File.ReadAllBytes(Backup));
    }

    [Fact]
    public void Saving_asks_the_services_of_the_scene()
    {
        DIContainer.Application = new DIContainer();
        DIContainer.Application.Set(new RandomizeService(new() { ["Elite"] = 0.5f }));
        // The file must hold the 0.5 that the service was given, so the effect of this roll must
        // not get into the save.
        GuaranteedRandom.RollValue("Elite", 1, 0.25f); // after the last checkpoint

        _storage.Save(false);

        Assert.Equal(0.5f, new SaveGameStorage().Load()?.GuaranteedRandomCounters["Elite"]);
    }

    /// <summary>
    /// Computed on each call, when `Damage` is already filled. An initialised static field here
    /// would run before the dictionary below it and find null.
    /// </summary>
    public static TheoryData<string> Damages => [.. Damage.Keys];

    /// <summary>
    /// The theory receives just the names and looks the function up by them. For a version below 0,
    /// the fourth byte becomes 0x80, which sets the sign bit of a little-endian int.
    /// </summary>
    private static readonly Dictionary<string, Func<byte[], byte[]>> Damage = new()
    {
        ["cut short"] = bytes => bytes[..100],
        ["empty"] = _ => [],
        ["zeros"] = bytes => new byte[bytes.Length],
        ["as many zeros as the oldest version has bytes"] = _ => new byte[32],
        ["a version below 0"] = bytes => [.. bytes[..3], 0x80, .. bytes[4..]],
        ["something behind it"] = bytes => [.. bytes, 0],
    };

    [Theory, MemberData(nameof(Damages))]
    public void A_damaged_save_gives_way_to_its_backup(string damage)
    {
        var good = SaveLayout.Block(SaveBinaryData.SERIALIZE_VERSION);
        Directory.CreateDirectory(Path.GetDirectoryName(Main)!);
        File.WriteAllBytes(Backup, good);
        var bad = Damage[damage](good);
        File.WriteAllBytes(Main, bad);
        // These two run out of bytes while they are read, so the host must know of the error
        // beforehand. The other damages have to be noticed without it.
        if (damage is "cut short" or "empty")
            _host.ExpectError("EndOfStream");

        Assert.Equal(500, _storage.Load()?.ProductsCount[1]);
        Assert.Equal(good, _storage.CurrentData);
        Assert.Equal(bad, File.ReadAllBytes(Main.Replace(".save", ".damaged-1.save")));
        Assert.Equal(good, File.ReadAllBytes(Backup));
    }

    [Fact]
    public void The_backup_follows_saves_to_the_cloud_that_reached_the_disk()
    {
        var cloud = new FakeCloud();
        _storage.Connect(cloud);

        _storage.Save(true);
        var first = File.ReadAllBytes(Main);
        _host.Step();
        _storage.Save(false);
        Assert.Equal(first, File.ReadAllBytes(Backup));

        // A folder that has the name of the file to be written makes the write fail. The cloud
        // still hears of this save, but the backup must stay at the first one.
        Directory.CreateDirectory(Main + ".new"); // nothing can be written now
        _host.ExpectError("UnauthorizedAccess");
        _storage.Save(true);
        Assert.Equal(first, File.ReadAllBytes(Backup));
        Assert.Equal([true, false, true], cloud.Saves);
    }
}
