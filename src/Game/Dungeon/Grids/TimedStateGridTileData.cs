namespace Quendal.Dungeon;

/// <summary>The frames in which one tile is on. Frame 64 is frame 0 again.</summary>
internal sealed class TimedStateGridTileData
{
    private ulong _enabledFrameMask;

    public bool IsEnabledInFrame(int frame) => (_enabledFrameMask & Bit(frame)) != 0;

    public void SetEnableStateInFrame(int frame, bool state) => _enabledFrameMask = state ? _enabledFrameMask | Bit(frame) : _enabledFrameMask & ~Bit(frame);

    private static ulong Bit(int frame) => 1UL << ((frame + 1) % 64);
}
