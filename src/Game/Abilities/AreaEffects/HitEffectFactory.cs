using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
internal sealed class HitEffectFactory(SceneObjectStorage templates, SceneObject effectsParent)
{
    /// <summary>The effect plays and goes by itself.</summary>
    public void CreateAsync(int effectID, Vector3 position, Quaternion rotation, Action<SceneObject>? completed) => _ = (templates, effectsParent);

    public void ReturnToPool(BaseHitEffect hitEffect, int effectID) { }
}
