namespace Quendal.Engine;

/// <summary>
/// Watches how long frames take on a machine whose graphics card is unknown, and asks for a lower graphics level while most of them take too long. It ends when
/// somebody else chooses a level.
/// </summary>
public sealed class LevelTrial
{
    /// <summary>Counts of frames. The first ones at a level are skipped, because they fill caches.</summary>
    public const int Skipped = 20, Watched = 60;

    /// <summary>The number of measurements: enough to cover the town and a first fight.</summary>
    private const int Trials = 30;

    /// <summary>A frame counts as too long from this multiple of its budget on.</summary>
    private const float TooLong = 1.35f;

    private int level = Host.Level, frames, slow, trials;

    /// <param name="frame">What the last frame took, waiting for the screen included.</param>
    public void Add(TimeSpan frame)
    {
        if (trials == Trials || Host.FrameRate == 0)
            return;
        if (Host.Level != level)
        {
            trials = Trials;
            return;
        }
        if (++frames <= Skipped)
            return;
        if (frame.TotalSeconds * Host.FrameRate > TooLong)
            slow++;
        if (frames < Skipped + Watched)
            return;
        if (slow > Watched / 2 && level > 0)
        {
            Host.LevelFound?.Invoke(level - 1);
            level = Host.Level;
        }
        (frames, slow, trials) = (0, 0, trials + 1);
    }
}
