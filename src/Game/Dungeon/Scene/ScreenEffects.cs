using Quendal.Core;

namespace Quendal.Dungeon;

// unfinished
/// <summary>Blood over the picture: a flash for a wound, a pulse while little health is left.</summary>
internal sealed class BloodVignetteEffect : SceneSingleton<BloodVignetteEffect>
{
    public void StartLowHealth() { }

    public void StopLowHealth() { }

    public void ShowInjury(float healthProgress) { }
}

// unfinished
internal sealed class CurseVignetteEffect : SceneSingleton<CurseVignetteEffect>
{
    public void ShowCorruption(float corruption) { }
}

// unfinished
internal sealed class CameraShake : SceneSingleton<CameraShake>
{
    public void Shake(float intensity) { }
}
