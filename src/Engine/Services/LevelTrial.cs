namespace Quendal.Engine;

/// <summary>
/// Watches how long frames take on a machine whose name says little, and asks for a lower graphics level while most of them take too long. It ends when
/// somebody else chooses a level.
/// </summary>
public sealed class LevelTrial
{
    /// <summary>In frames. The first ones of a level build what the later ones only use.</summary>
    public const int Skipped = 20, Watched = 60;

    /// <summary>Enough to see the town and a first fight.</summary>
    private const int Trials = 30;

    /// <summary>Against what a frame may take.</summary>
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
