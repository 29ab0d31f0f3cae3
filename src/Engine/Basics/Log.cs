namespace Quendal.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>The game's one log. Keys, receipts, codes and device identifiers never go in.</summary>
public static class Log
{
    /// <summary>Raised for each line; the test host and the tour collect errors here.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>The stream that lines are written to; null on the test host.</summary>
    public static TextWriter? Output { get; set; } = Console.Error;

    public static void Info(string text) => Write(LogLevel.Info, text);

    public static void Warning(string text) => Write(LogLevel.Warning, text);

    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>A failure of <paramref name="where"/>: the first lines of the trace tell which call it was.</summary>
    public static void Error(string where, Exception failure) =>
        Error($"{where}: {failure.GetType().Name}: {failure.Message}\n{Trace(failure)}");

    private static string Trace(Exception failure) => string.Join('\n', (failure.StackTrace ?? "").Split('\n').Take(8));

    internal static void Write(TextWriter output, LogLevel level, string text)
    {
        try
        {
            lock (output)
                output.WriteLine(level == LogLevel.Info ? text : $"{level}: {text}");
        }
        catch (IOException)
        {
            // the terminal that started the game has been closed
        }
    }

    private static void Write(LogLevel level, string text)
    {
        if (Output is { } output)
            Write(output, level, text);
        Written?.Invoke(level, text);
    }
}
