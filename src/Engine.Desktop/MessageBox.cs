using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Quendal.Engine.Desktop;

/// <summary>The system's own message window, for what the game cannot draw itself. macOS always can.</summary>
internal static partial class MessageBox
{
    private const uint Error = 0x10;

    /// <summary>Of the usual Linux desktops; one of them mostly is there.</summary>
    private static readonly string[][] Programs = [["zenity", "--error", "--no-markup", "--text"], ["kdialog", "--error"], ["xmessage"]];

    /// <summary>Returns when the player has closed it.</summary>
    public static void Show(string text)
    {
        if (OperatingSystem.IsWindows())
            Show(0, text, "Quendal", Error);
        else if (OperatingSystem.IsLinux())
            _ = Array.Exists(Programs, program => Runs([.. program, text]));
    }

    private static bool Runs(string[] command)
    {
        try
        {
            using var window = Process.Start(command[0], command[1..]);
            window.WaitForExit();
            return true;
        }
        catch (Win32Exception)
        {
            // it is not installed
            return false;
        }
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int Show(nint owner, string text, string title, uint kind);
}
