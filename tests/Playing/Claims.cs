namespace Playing;

/// <summary>
/// Shares tests or stops among processes that are given the same folder in TEST_CLAIMS: each takes the next one that nobody has claimed there, so all end
/// together, however long a test takes. A process without such a folder takes all.
/// </summary>
internal static class Claims
{
    private static readonly string? Folder = Environment.GetEnvironmentVariable("TEST_CLAIMS");

    /// <summary>True for the first process that asks for that name.</summary>
    public static bool Take(string name)
    {
        if (Folder is null)
            return true;
        try
        {
            using var claim = new FileStream(Path.Combine(Folder, name), FileMode.CreateNew);
            return true;
        }
        catch (IOException) when (Directory.Exists(Folder))
        {
            return false;
        }
    }
}
