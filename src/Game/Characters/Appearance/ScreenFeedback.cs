using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>Blood on the screen, and a shaking camera, when the hero is hurt.</summary>
internal sealed class BloodVignetteModule : BaseModule
{
    /// <summary>Hit points, not a share.</summary>
    internal float _lowHealthWarning = 50;

    internal float _injuryLevel;
}

// unfinished
internal sealed class CameraShakeModule : BaseModule;

// unfinished
internal sealed class CurseVignetteModule : BaseModule
{
    internal float _curseLevel;
}
