/*
 * Checks that files in the user folder are written whole or not at all, and that a file held for a
 * moment is waited for. xUnit makes a new instance for each test, so each has its own TestHost,
 * which Dispose ends. The tests put obstacles in the way through the plain file system and then
 * look at what Files makes of them.
 */
namespace Engine.Tests;

public sealed class FilesTests : IDisposable
{
    private const string Save = "Save/Data.save";

    private readonly TestHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_write_never_touches_the_old_content()
    {
        Files.WriteWhole(Save, "the old run"u8);
        // Sharing Delete lets the file be replaced while this reader is open. The reader must go
        // on seeing the old bytes, which it would not if the file were overwritten in place.
        using var old = new FileStream(Path.Combine(Files.UserFolder, Save), FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);

        Files.WriteWhole(Save, "another run"u8);

        Assert.Equal("the old run", new StreamReader(old).ReadToEnd());
        Assert.Equal("another run"u8, Files.ReadWhole(Save));
        // A temporary file left beside the save would be a second one here.
        Assert.Single(Directory.GetFiles(Path.Combine(Files.UserFolder, "Save")));
    }

    [Fact]
    public void A_write_that_fails_leaves_the_old_file()
    {
        Files.WriteWhole(Save, "the old run"u8);
        // A folder by the name of the save plus ".new" makes the next write fail while the old
        // content is still in place.
        Directory.CreateDirectory(Path.Combine(Files.UserFolder, Save + ".new"));

        Assert.ThrowsAny<Exception>(() => Files.WriteWhole(Save, "another run"u8));

        Assert.Equal("the old run"u8, Files.ReadWhole(Save));
    }

    [Fact]
    public void A_file_that_is_marked_read_only_is_replaced()
    {
        Files.WriteWhole(Save, "from an archive"u8);
        File.SetAttributes(Path.Combine(Files.UserFolder, Save), FileAttributes.ReadOnly);

        Files.WriteWhole(Save, "played on"u8);

        Assert.Equal("played on"u8, Files.ReadWhole(Save));
    }

    /// <summary>As on Windows, where a virus scanner may hold the old file for a moment.</summary>
    [Fact]
    public async Task A_file_that_is_held_for_a_moment_is_written_and_one_held_for_long_stops_the_game_once()
    {
        // An empty folder by the name of the file blocks the write on every platform, and the task
        // can remove it with a plain Delete.
        var inTheWay = Directory.CreateDirectory(Path.Combine(Files.UserFolder, Save));
        Files.Patience = TimeSpan.FromSeconds(20);
        var scanner = Task.Run(async () =>
        {
            await Task.Delay(50);
            inTheWay.Delete();
        });
        Files.WriteWhole(Save, "another run"u8);
        await scanner;
        Assert.Equal("another run"u8, Files.ReadWhole(Save));

        File.Delete(Path.Combine(Files.UserFolder, Save));
        inTheWay.Create();
        // Now nobody removes the folder, so the patience runs out and the write throws.
        Files.Patience = TimeSpan.FromSeconds(0.2);
        Assert.ThrowsAny<Exception>(() => Files.WriteWhole(Save, "a third run"u8));
        // Having failed once, the next write must throw without waiting again; if it did wait,
        // this line would take ten minutes.
        Files.Patience = TimeSpan.FromMinutes(10);
        Assert.ThrowsAny<Exception>(() => Files.WriteWhole(Save, "a third run"u8));
    }

    [Fact]
    public async Task A_file_that_is_held_for_a_moment_is_read()
    {
        Files.WriteWhole(Save, "the old run"u8);
        Files.Patience = TimeSpan.FromSeconds(20);
        // FileShare.None keeps others from opening the file until the task disposes of this stream
        // after 50 ms.
        var held = new FileStream(Path.Combine(Files.UserFolder, Save), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        var scanner = Task.Run(async () =>
        {
            await Task.Delay(50);
            await held.DisposeAsync();
        });

        Assert.Equal("the old run"u8, Files.ReadWhole(Save));
        await scanner;
    }

    [Fact]
    public void A_copy_replaces_the_older_one_and_a_missing_source_leaves_it()
    {
        Files.WriteWhole(Save, "new"u8);
        Files.WriteWhole("Save/Backup.save", "a longer old one"u8);

        Files.Copy(Save, "Save/Backup.save");
        // The missing source has to be noticed before the target is touched, or the copy made
        // above would be lost.
        Assert.Throws<FileNotFoundException>(() => Files.Copy("Save/None.save", "Save/Backup.save"));

        Assert.Equal("new"u8, Files.ReadWhole("Save/Backup.save"));
    }
}
