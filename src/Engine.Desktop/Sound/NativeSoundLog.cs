using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Quendal.Engine.Desktop;

/// <summary>On a Linux machine without a sound card the system's library writes dozens of lines to the console; our log says it in one.</summary>
internal static unsafe partial class NativeSoundLog
{
    private const string Library = "libasound.so.2";

    public static void Silence()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad(Library, out _))
            SetErrorHandler(&Ignore);
    }

    [LibraryImport(Library, EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetErrorHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }
}
