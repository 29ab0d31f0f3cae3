namespace Quendal.Core;

/// <summary>A pulse in the hand, while the player's setting allows it.</summary>
internal sealed class HapticFeedback : Component
{
    internal HapticPattern _feedbackType;

    public void Play() => Play(_feedbackType);

    public static void Play(HapticPattern type) => Outside.Haptics.Play(type);
}
