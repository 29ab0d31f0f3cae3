using System.Collections;

namespace Quendal.Abilities;

/// <summary>An effect that abilities show at a muzzle or around their caster.</summary>
internal abstract class BaseVFXController : Component
{
    /// <summary>Seconds after which the effect is removed; 0 for never.</summary>
    internal float _lifetime;

    public Action? ReturnToPool { get; set; }

    public SceneObject CachedTransform => Object;

    public abstract void Play();

    public virtual void Show()
    {
        Object.Active = true;
        if (_lifetime > 0)
            Run(IE_Live());
    }

    public virtual void Hide() => Object.Active = false;

    private IEnumerator IE_Live()
    {
        yield return After.Seconds(_lifetime);
        ReturnToPool?.Invoke();
    }
}

internal sealed class SceneObjectVFXController : BaseVFXController
{
    internal required SceneObject _sceneObject;

    public override void Play() => _sceneObject.Active = true;
}
