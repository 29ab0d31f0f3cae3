namespace Quendal.Characters;

/// <summary>For characters without a <see cref="BloodVignetteModule"/>.</summary>
internal sealed class CameraShakeModule : HitShakeModule;
