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

    private int _level = Host.Level, _frames, _slow, _trials;

    /// <param name="frame">What the last frame took, waiting for the screen included.</param>
    public void Add(TimeSpan frame)
    {
        if (_trials == Trials)
            return;
        if (_trials == 0 && _frames < Skipped)
            _level = Host.Level; // what was chosen or found earlier comes with the first scene
        if (Host.Level != _level)
        {
            _trials = Trials;
            return;
        }
        if (++_frames <= Skipped)
            return;
        if (frame.TotalSeconds * Host.FrameRate > TooLong)
            _slow++;
        if (_frames < Skipped + Watched)
            return;
        if (_slow > Watched / 2 && _level > 0)
        {
            Host.LevelFound?.Invoke(_level - 1);
            _level = Host.Level;
        }
        (_frames, _slow, _trials) = (0, 0, _trials + 1);
    }
}
