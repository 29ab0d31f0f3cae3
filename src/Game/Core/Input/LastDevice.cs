namespace Quendal.Core;

/// <summary>After a start the signs speak of the device that the player had in his hand last time, until he takes one.</summary>
internal sealed class LastDevice : Component
{
    private const string Saved = "LastDevice";

    private InputDevice _noted;

    protected override void WhenStarted() => Devices.Expect((InputDevice)Preferences.Float(Saved));

    protected override void EachFrame()
    {
        if (Devices.LastPressed == _noted)
            return;
        _noted = Devices.LastPressed;
        Preferences.SetUnflushed(Saved, (float)_noted);
    }
}
