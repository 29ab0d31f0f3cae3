using System.Globalization;
using System.Text;

namespace Quendal.Engine;

/// <summary>
/// Copies the log, and exceptions that nobody caught, into the user folder. A full file becomes the old one and the next begins, so the two never take more
/// than twice <see cref="MostBytes"/>. A disk that cannot be written does not stop the game.
/// </summary>
public sealed class LogFile : IDisposable
{
    public const string Name = "Quendal.log", OldName = "Quendal.old.log";
    public const int MostBytes = 512 * 1024;

    private const int LongestEntry = 8000;

    private readonly string _path = Path.Combine(Files.UserFolder, Name), _oldPath = Path.Combine(Files.UserFolder, OldName);
    private readonly Lock _gate = new();

    private LogFile()
    {
        Log.Written += Add;
        AppDomain.CurrentDomain.UnhandledException += AddUnhandled;
        TaskScheduler.UnobservedTaskException += AddUnobserved;
        Add(LogLevel.Info, $"Quendal {Host.Version} starts on {Host.Platform}");
    }

    /// <summary>The game never disposes it, so that it hears of a crash in the very last lines too.</summary>
    public static LogFile Open() => new();

    public void Dispose()
    {
        Log.Written -= Add;
        AppDomain.CurrentDomain.UnhandledException -= AddUnhandled;
        TaskScheduler.UnobservedTaskException -= AddUnobserved;
    }

    private void AddUnhandled(object sender, UnhandledExceptionEventArgs crash) => Add(LogLevel.Error, $"Unhandled: {crash.ExceptionObject}");

    private void AddUnobserved(object? sender, UnobservedTaskExceptionEventArgs crash) => Add(LogLevel.Error, $"Unhandled: {crash.Exception}");

    /// <summary>Each entry is flushed at once: the last ones before a crash matter most.</summary>
    private void Add(LogLevel level, string text)
    {
        var time = DateTime.UtcNow.ToString("u", CultureInfo.InvariantCulture);
        var entry = Encoding.UTF8.GetBytes($"{time} {level}: {text[..Math.Min(text.Length, LongestEntry)]}{Environment.NewLine}");
        lock (_gate)
        {
            try
            {
                if (new FileInfo(_path) is { Exists: true } file && file.Length + entry.Length > MostBytes)
                    file.MoveTo(_oldPath, overwrite: true);
                File.AppendAllBytes(_path, entry);
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                // there is no place left to tell it but the error stream, which has the entry already
            }
        }
    }
}
