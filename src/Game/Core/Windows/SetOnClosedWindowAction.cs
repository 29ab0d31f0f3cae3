namespace Quendal.Core;

/// <summary>Sets the action that runs whenever a window closes.</summary>
internal sealed class SetOnClosedWindowAction : WindowStep
{
    internal PlayUISound? _playSound;
    internal HapticFeedback? _hapticFeedback;

    protected override void Prepare(WindowManager windows) => windows.OnClosedWindowCommand = () =>
    {
        _playSound?.Play();
        _hapticFeedback?.Play();
    };
}
