namespace Quendal.Abilities;

/// <summary>A burst where a shot ends. It is removed once all its particles have ended.</summary>
internal sealed class BaseHitEffect : Component
{
    internal Particles[] _particleSystems = [];

    private bool _begins;

    public Action? ReturnToPoolAction { get; set; }

    /// <summary>Whom it stays with while it plays; null for a place.</summary>
    public SceneObject? Bearer { get; set; }

    public void PlayAnimation()
    {
        (_begins, Bearer) = (true, null);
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
        if (Bearer.OrNull() is { } bearer)
            Object.Position = bearer.Position;
    }

    private bool IsPlaying()
    {
        foreach (var particles in _particleSystems)
            if (particles.IsPlaying)
                return true;
        return false;
    }
}
