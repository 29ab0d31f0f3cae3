using System.Globalization;

namespace Quendal.Engine;

/// <summary>The performance overlay: frame rate and memory.</summary>
public interface IOverlay
{
    bool ShowsFrameRate { get; set; }

    bool ShowsMemory { get; set; }
}

/// <summary>Whoever draws the screen draws these texts; an empty one is not shown.</summary>
public sealed class TextOverlay : IOverlay
{
    public bool ShowsFrameRate { get; set; }

    public bool ShowsMemory { get; set; }

    /// <summary>The frame rate as a text, from the current frame.</summary>
    public string FrameRate => ShowsFrameRate && Clock.RealDelta > 0 ? (1 / Clock.RealDelta).ToString("0 'frames/s'", CultureInfo.InvariantCulture) : "";

    public string Memory => ShowsMemory ? $"{Environment.WorkingSet >> 20} MB" : "";
}
