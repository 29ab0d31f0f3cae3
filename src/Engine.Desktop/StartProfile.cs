using System.Runtime;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Lets the runtime note which methods a start needs, and compile them on a spare processor at the next one, in that order. A file that is missing,
/// damaged or made by another version only makes that one start slower.
/// </summary>
public static class StartProfile
{
    private const string Name = "Start.profile";

    public static void Begin()
    {
        ProfileOptimization.SetProfileRoot(Files.UserFolder);
        ProfileOptimization.StartProfile(Name);
    }

    /// <summary>Writes the file.</summary>
    public static void End() => ProfileOptimization.StartProfile(null);
}
