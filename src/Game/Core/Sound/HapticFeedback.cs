namespace Quendal.Core;

/// <summary>A vibration of the controller or device, while the player's setting allows it.</summary>
internal sealed class HapticFeedback : Component
{
    internal HapticPattern _feedbackType;

    public void Play() => Play(_feedbackType);

    public static void Play(HapticPattern type) => Outside.Haptics.Play(type);
}
