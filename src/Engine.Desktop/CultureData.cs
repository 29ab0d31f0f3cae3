using System.Runtime.InteropServices;

namespace Quendal.Engine.Desktop;

/// <summary>On Linux the runtime takes its cultures from the system's ICU library, and aborts at their first use when there is none.</summary>
public static class CultureData
{
    /// <summary>The library's name holds its version.</summary>
    private const int OldestVersion = 50, NewestVersion = 130;

    /// <summary>Call it before anything else. Without the library the loader then fails like any other start, and the player reads why.</summary>
    public static void Check()
    {
        if (!OperatingSystem.IsLinux())
            return;
        for (var version = OldestVersion; version <= NewestVersion; version++)
            if (NativeLibrary.TryLoad("libicui18n.so." + version, out _))
                return;
        AppContext.SetSwitch("System.Globalization.Invariant", true);
    }
}
