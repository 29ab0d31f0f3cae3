/*
 * Checks that preferences outlast a restart and that no file is lost when it is broken, foreign or
 * cannot be written. The tests set values through Preferences, meddle with Preferences.json behind
 * its back, and use Restart to make it read from disk again. The host's lines show how often the
 * log was told.
 */
namespace Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    private readonly TestHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Values_survive_a_restart_under_their_last_kind()
    {
        Preferences.Set("Language", 7);
        Preferences.Set("SoundVolume", 1f);
        Preferences.Set("APP_VERSION", 3);
        // A key has one kind at a time: the text takes the place of the 3, and Int gives 0 for it
        // below.
        Preferences.Set("APP_VERSION", "1.0");
        Preferences.Set("Gone", "x");
        Preferences.Remove("Gone");

        _host.Restart();

        Assert.Equal((7, 1f, "1.0"), (Preferences.Int("Language"), Preferences.Float("SoundVolume"), Preferences.Text("APP_VERSION")));
        // A key of another kind and a removed one both read as the default of the kind asked for.
        Assert.Equal((0, 0f, null), (Preferences.Int("APP_VERSION"), Preferences.Float("Language"), Preferences.Text("Gone")));
        Assert.True(Preferences.Has("SoundVolume"));
        Assert.False(Preferences.Has("Gone"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("""{"Ints":{"Language":7""")]
    [InlineData("null")]
    public void A_file_that_cannot_be_read_is_put_aside(string broken)
    {
        // The file has to be there before the first use of Preferences in this test, which is the
        // read below.
        Files.WriteWhole("Preferences.json", System.Text.Encoding.UTF8.GetBytes(broken));

        Assert.Equal(0, Preferences.Int("Language"));
        Preferences.Set("Language", 10);
        _host.Restart();

        Assert.Equal(10, Preferences.Int("Language"));
        // The broken text is kept letter for letter under another name, while the new value goes
        // to the usual file.
        Assert.Equal(broken, File.ReadAllText(Path.Combine(Files.UserFolder, "Preferences.unreadable.json")));
        Assert.Single(_host.Lines);
    }

    [Fact]
    public void Those_of_a_disk_that_was_connected_late_are_put_aside()
    {
        Preferences.Set("Language", 7);
        var ofThatDisk = """{"Ints":{"Language":10},"Floats":{},"Texts":{}}""";
        // Written past Preferences, so the file now differs from what is held in memory.
        Files.WriteWhole("Preferences.json", System.Text.Encoding.UTF8.GetBytes(ofThatDisk));

        Preferences.Set("SoundVolume", 0.5f);
        // This second change must neither put the file aside again, which would replace the found
        // text by our own, nor add a line to the log.
        Preferences.Set("SoundVolume", 0.6f);
        _host.Restart();

        Assert.Equal((7, 0.6f), (Preferences.Int("Language"), Preferences.Float("SoundVolume")));
        Assert.Equal(ofThatDisk, File.ReadAllText(Path.Combine(Files.UserFolder, "Preferences.found.json")));
        Assert.Single(_host.Lines);
    }

    [Fact]
    public void In_a_folder_that_takes_nothing_values_hold_until_it_takes_them_and_the_log_tells_once()
    {
        // A plain file stands where the path needs a folder, so the user folder below it cannot be
        // created.
        Files.WriteWhole("file", "in the way"u8);
        Files.UserFolder = Path.Combine(Files.UserFolder, "file", "below");
        _host.ExpectError("Preferences.json could not be written");

        Preferences.Set("SoundVolume", 0.5f);
        Preferences.Set("SoundVolume", 0.6f);

        Assert.Equal(0.6f, Preferences.Float("SoundVolume"));
        Assert.Single(_host.Lines);

        // the disk has room again, and the game ends with nothing else to remember
        File.Delete(Path.GetDirectoryName(Files.UserFolder)!);
        // The value equals the one in memory, yet it has to be written, because the earlier
        // attempts never reached the disk.
        Preferences.Set("SoundVolume", 0.6f);
        Assert.Contains("0.6", File.ReadAllText(Path.Combine(Files.UserFolder, "Preferences.json")));
    }
}
