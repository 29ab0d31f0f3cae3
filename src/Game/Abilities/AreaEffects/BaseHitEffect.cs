namespace Quendal.Abilities;

// unfinished
/// <summary>A burst where a shot ends.</summary>
internal sealed class BaseHitEffect : Component
{
    internal Particles[] _particleSystems = [];

    public Action? ReturnToPoolAction { get; set; }

    public void PlayAnimation() { }

    public void OnAnimationFinish() => ReturnToPoolAction?.Invoke();
}
