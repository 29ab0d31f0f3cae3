/*
 * Checks that the log file stays within its size under a flood and that a stuck output delays
 * nobody. Both tests read the files after LogFile.Open's result is disposed, when the lines have
 * to be on disk.
 */
namespace Engine.Tests;

public class LogFileTests
{
    [Fact]
    public void A_flood_keeps_its_newest_lines_in_two_files_of_limited_size()
    {
        using var host = new TestHost();
        // About 1.5 million characters go through the log, and the last line must still be found
        // in the current file.
        using (LogFile.Open())
            for (var i = 0; i < 1500; i++)
                Log.Warning($"line {i} {new string('x', 1000)}");

        var files = Directory.GetFiles(Files.UserFolder, "*.log");
        Assert.Equal(2, files.Length);
        Assert.All(files, file => Assert.InRange(new FileInfo(file).Length, 1, LogFile.MostBytes));
        Assert.Contains("Warning: line 1499 ", File.ReadAllText(Path.Combine(Files.UserFolder, LogFile.Name)));
    }

    [Fact]
    public void A_stream_that_does_not_answer_holds_up_neither_the_game_nor_the_file()
    {
        using var host = new TestHost();
        using var stuck = new StuckStream();
        Log.Output = stuck;
        using (LogFile.Open())
        {
            Log.Info("first");
            Log.Info("second");
            Assert.Equal("", stuck.Written);
            // The output has to be released inside the block, so that closing finds it able to
            // take the waiting lines.
            stuck.Answers.Set();
        }

        Assert.EndsWith("firstsecond", stuck.Written);
        Assert.Contains("second", File.ReadAllText(Path.Combine(Files.UserFolder, LogFile.Name)));
    }

    private sealed class StuckStream : StringWriter
    {
        public ManualResetEventSlim Answers { get; } = new();

        public string Written { get; private set; } = "";

        public override void WriteLine(string? line)
        {
            // Blocks whichever thread writes until the test sets Answers; a logger that wrote on
            // the calling thread would hang the test.
            Answers.Wait();
            Written += line;
        }
    }
}
