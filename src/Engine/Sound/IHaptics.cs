namespace Quendal.Engine;

public enum HapticPattern { Selection, Success, Warning, Failure, Light, Medium, Heavy }

/// <summary>Pulses that the player feels in the hand.</summary>
public interface IHaptics
{
    /// <summary>Off, nothing is felt whatever is played.</summary>
    bool Enabled { get; set; }

    void Play(HapticPattern pattern);
}

/// <summary>A desktop machine has nothing to shake.</summary>
public sealed class NoHaptics : IHaptics
{
    public bool Enabled { get; set; } = true;

    public void Play(HapticPattern pattern) { }
}
