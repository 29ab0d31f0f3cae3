using Quendal.Characters;

namespace Quendal.UI;

/// <param name="key">Of its text.</param>
internal sealed class Caption(string key, CaptionWeight weight)
{
    public string Key => key;

    public CaptionWeight Weight { get; set; } = weight;

    /// <summary>Whom it speaks of, if he is to be found among others.</summary>
    public Character? About { get; set; }

    /// <summary>The time until which it is worth reading.</summary>
    public float HoldsUntil { get; set; }

    /// <summary>It has been read in this run, or often enough in others.</summary>
    public bool IsKnown { get; set; }

    public bool IsTrue => Clock.Time < HoldsUntil;

    public bool Holds => !IsKnown && IsTrue && (About is null || About.OrNull() is { IsAlive: true });
}
