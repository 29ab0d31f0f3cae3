using System.Numerics;
using System.Runtime;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Lets the runtime note which methods a start needs, and compile them on a spare processor at the next one, in that order. The runtime trusts its notes
/// blindly, and a single wrong byte can end the program. So they are used only with their checksum beside them, and each checksum only for one start: one that
/// does not come through has no successor that fails likewise, only a slower one.
/// </summary>
public static class StartProfile
{
    private const string Name = "Start.profile", SumName = "Start.profile.sum";

    private static string? _swift;

    public static void Begin()
    {
        try
        {
            if (!IsSound())
                Files.Delete(Name);
            Files.Delete(SumName);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"This start is not prepared: {failure.Message}");
            return;
        }
        ProfileOptimization.SetProfileRoot(Files.UserFolder);
        ProfileOptimization.StartProfile(Name);
    }

    /// <summary>Writes the file, which counts once it is sealed.</summary>
    public static void End()
    {
        if (!OperatingSystem.IsWindows())
            LeadToSwiftPlace();
        ProfileOptimization.StartProfile(null);
    }

    public static void Seal()
    {
        if (_swift is not null)
            BringHome(_swift);
        Files.WriteWhole(SumName, Sum());
    }

    /// <summary>
    /// The runtime writes thousands of small pieces, and compiles nothing meanwhile: where the user folder is slow, as on a network, the game would stand still
    /// for as long.
    /// </summary>
    private static void LeadToSwiftPlace()
    {
        try
        {
            _swift = Path.GetTempFileName();
            Files.Delete(Name);
            File.CreateSymbolicLink(Path.Combine(Files.UserFolder, Name), _swift);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // a folder that takes no link takes no notes either
        }
    }

    private static void BringHome(string notes)
    {
        try
        {
            Files.Copy(notes, Name);
        }
        finally
        {
            File.Delete(notes);
        }
    }

    private static bool IsSound() => Files.Exists(Name) && Files.Exists(SumName) && Sum().AsSpan().SequenceEqual(Files.ReadWhole(SumName));

    private static byte[] Sum()
    {
        var sum = 0u;
        foreach (var part in Files.ReadWhole(Name))
            sum = BitOperations.Crc32C(sum, part);
        return BitConverter.GetBytes(sum);
    }
}
