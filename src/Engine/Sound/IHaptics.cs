namespace Quendal.Engine;

public enum HapticPattern { Selection, Success, Warning, Failure, Light, Medium, Heavy }

/// <summary>Haptic feedback: vibrations of a controller or device.</summary>
public interface IHaptics
{
    /// <summary>While false, nothing is felt whatever is played.</summary>
    bool Enabled { get; set; }

    void Play(HapticPattern pattern);
}

/// <summary>A desktop machine has no haptics.</summary>
public sealed class NoHaptics : IHaptics
{
    public bool Enabled { get; set; } = true;

    public void Play(HapticPattern pattern) { }
}
