namespace Quendal.Abilities;

/// <summary>A burst where a shot ends. It is removed once all its particles have ended.</summary>
internal sealed class BaseHitEffect : Component
{
    internal Particles[] _particleSystems = [];

    private bool _begins;

    public Action? ReturnToPoolAction { get; set; }

    public void PlayAnimation()
    {
        _begins = true;
        foreach (var particles in _particleSystems)
            if (!particles.IsPlaying)
                particles.Play();
    }

    public void OnAnimationFinish() => ReturnToPoolAction?.Invoke();

    protected override void EachFrame()
    {
        if (!_begins && !IsPlaying())
            OnAnimationFinish();
        _begins = false;
    }

    private bool IsPlaying()
    {
        foreach (var particles in _particleSystems)
            if (particles.IsPlaying)
                return true;
        return false;
    }
}
