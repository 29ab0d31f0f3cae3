using System.Globalization;
using System.Text;

namespace Quendal.Engine;

/// <summary>
/// Copies the log, and exceptions that nobody caught, into the user folder. A full file becomes the old one and the next begins, so the two never take more
/// than twice <see cref="MostBytes"/>. A disk that is slow, or cannot be written, does not stop the game: lines are written beside the frames, also those for
/// the error stream, which may end in a file or in a terminal that stands still.
/// </summary>
public sealed class LogFile : IDisposable
{
    public const string Name = "Quendal.log", OldName = "Quendal.old.log";
    public const int MostBytes = 512 * 1024;

    private const int LongestEntry = 8000;

    /// <summary>How long the end of the program waits for its last lines.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    private readonly string _path = Path.Combine(Files.UserFolder, Name), _oldPath = Path.Combine(Files.UserFolder, OldName);
    private readonly Errands _file = new(), _stream = new();
    private readonly TextWriter? _output = Log.Output;

    private LogFile()
    {
        Log.Output = null;
        Log.Written += Add;
        AppDomain.CurrentDomain.UnhandledException += AddUnhandled;
        AppDomain.CurrentDomain.ProcessExit += Finish;
        TaskScheduler.UnobservedTaskException += AddUnobserved;
        Add(LogLevel.Info, $"Quendal {Host.Version} starts on {Host.Platform}");
    }

    /// <summary>The game never disposes it, so that it hears of a crash in the very last lines too.</summary>
    public static LogFile Open() => new();

    public void Dispose()
    {
        Log.Written -= Add;
        AppDomain.CurrentDomain.UnhandledException -= AddUnhandled;
        AppDomain.CurrentDomain.ProcessExit -= Finish;
        TaskScheduler.UnobservedTaskException -= AddUnobserved;
        Finish(null, EventArgs.Empty);
        Log.Output = _output;
    }

    private void AddUnhandled(object sender, UnhandledExceptionEventArgs crash)
    {
        Add(LogLevel.Error, $"Unhandled: {crash.ExceptionObject}");
        Finish(sender, crash);
    }

    private void AddUnobserved(object? sender, UnobservedTaskExceptionEventArgs crash) => Add(LogLevel.Error, $"Unhandled: {crash.Exception}");

    private void Finish(object? sender, EventArgs end)
    {
        _file.Settle(Patience);
        _stream.Settle(Patience);
    }

    private void Add(LogLevel level, string text)
    {
        var time = DateTime.UtcNow.ToString("u", CultureInfo.InvariantCulture);
        var entry = Encoding.UTF8.GetBytes($"{time} {level}: {text[..Math.Min(text.Length, LongestEntry)]}{Environment.NewLine}");
        _file.Send(() => Write(entry));
        if (_output is { } output)
            _stream.Send(() => Log.Write(output, level, text));
    }

    /// <summary>Each entry is flushed at once: the last ones before a crash matter most.</summary>
    private void Write(byte[] entry)
    {
        try
        {
            if (new FileInfo(_path) is { Exists: true } file && file.Length + entry.Length > MostBytes)
                file.MoveTo(_oldPath, overwrite: true);
            File.AppendAllBytes(_path, entry);
        }
        catch (Exception)
        {
            // there is no place left to tell it but the error stream, which has the entry already
        }
    }
}
