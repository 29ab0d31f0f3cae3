/*
 * Lends out bursts from pools by effect ID: CreateAsync takes one and starts it, and the burst
 * comes back through its ReturnToPoolAction once its particles have ended.
 */
using Quendal.Core;

namespace Quendal.Abilities;

internal sealed class HitEffectFactory
{
    private readonly TemplatePools<BaseHitEffect> _effectPools;

    /// <param name="madeAhead">How many instances of each effect are pooled in advance.</param>
    public HitEffectFactory(SceneObjectStorage templates, SceneObject effectsParent, int madeAhead = 0)
    {
        _effectPools = new("hitEffect", templates, effectsParent) { Made = (effect, id) => effect.ReturnToPoolAction = () => ReturnToPool(effect, id) };
        _effectPools.PrepareAll(madeAhead);
    }

    /// <summary>The effect plays and then removes itself.</summary>
    public void CreateAsync(int effectID, Vector3 position, Quaternion rotation, Action<SceneObject>? completed)
    {
        // If the pools yield no effect, nothing plays and the callback is never called.
        if (_effectPools.Take(effectID, position, rotation) is not { } effect)
            return;
        // Playing clears Bearer, so it must come before the callback, or a bearer set there would
        // be lost.
        effect.PlayAnimation();
        completed?.Invoke(effect.Object);
    }

    public void ReturnToPool(BaseHitEffect hitEffect, int effectID) => _effectPools.Put(hitEffect, effectID);
}
