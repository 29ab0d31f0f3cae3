namespace Executable.Tests;

/// <summary>The folder that ./publish made for Linux. ./test names it, and gives these tests a screen; without it they are skipped.</summary>
internal static class Published
{
    public static readonly string? Folder = Environment.GetEnvironmentVariable("QUENDAL_PUBLISHED");

    private static string? WhySkipped => Folder is null ? "QUENDAL_PUBLISHED names no published game" : null;

    public sealed class FactAttribute : Xunit.FactAttribute
    {
        public FactAttribute() => Skip = WhySkipped;
    }

    public sealed class TheoryAttribute : Xunit.TheoryAttribute
    {
        public TheoryAttribute() => Skip = WhySkipped;
    }
}
