namespace Engine.Tests;

public class LogFileTests
{
    [Fact]
    public void A_flood_keeps_its_newest_lines_in_two_files_of_limited_size()
    {
        using var host = new TestHost();
        using var log = LogFile.Open();
        for (var i = 0; i < 1500; i++)
            Log.Warning($"line {i} {new string('x', 1000)}");

        var files = Directory.GetFiles(Files.UserFolder, "*.log");
        Assert.Equal(2, files.Length);
        Assert.All(files, file => Assert.InRange(new FileInfo(file).Length, 1, LogFile.MostBytes));
        Assert.Contains("Warning: line 1499 ", File.ReadAllText(Path.Combine(Files.UserFolder, LogFile.Name)));
    }
}
