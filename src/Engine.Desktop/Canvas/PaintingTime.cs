using System.Diagnostics;

namespace Quendal.Engine.Desktop;

/// <summary>
/// Spreads the painting of a window's pictures over its first frames, so that it opens without a stutter. Only an image that has just appeared waits for its
/// turn: one that is seen already would blink.
/// </summary>
internal sealed class PaintingTime
{
    /// <summary>No further picture is begun in a frame that has painted for so long.</summary>
    private static readonly TimeSpan Most = TimeSpan.FromMilliseconds(8);

    private long _frame = 1;
    private TimeSpan _spent;
    private bool _isLimited;

    /// <summary>False when a picture was left out of this frame.</summary>
    public bool WasEnough { get; private set; }

    /// <param name="whole">This frame must show everything, however long that takes.</param>
    public void BeginFrame(bool whole) => (_frame, _spent, _isLimited, WasEnough) = (_frame + 1, TimeSpan.Zero, !whole, true);

    /// <summary>Whether the image's picture is left for a later frame.</summary>
    public bool PutsOff(Image image)
    {
        var waits = _isLimited && _spent >= Most && image.DrawnIn < _frame - 1;
        WasEnough &= !waits;
        return waits;
    }

    public void SpentSince(long timestamp) => _spent += Stopwatch.GetElapsedTime(timestamp);

    public void Drew(Image image) => image.DrawnIn = _frame;
}
