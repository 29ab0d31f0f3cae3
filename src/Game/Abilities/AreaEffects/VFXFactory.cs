/*
 * Lends out effects by ID from pools that are filled ahead; an effect is hidden when made and when
 * parked, and comes back through its own ReturnToPool.
 */
using Quendal.Core;

namespace Quendal.Abilities;

internal sealed class VFXFactory
{
    private const int MadeAhead = 2;

    private readonly TemplatePools<BaseVFXController> _pools;

    public VFXFactory(SceneObjectStorage templates)
    {
        _pools = new("VFX", templates)
        {
            Made = (effect, id) =>
            {
                // Reads _pools only when the effect is returned, by which time the constructor has
                // set it.
                effect.ReturnToPool = () => _pools!.Put(effect, id);
                effect.Hide();
            },
            Parking = effect => effect.Hide(),
        };
        _pools.PrepareAll(MadeAhead);
    }

    /// <summary>Despite the name, the effect exists when the call returns; show it, then play it.</summary>
    public void CreateAsync(int vfxID, Vector3 position, Quaternion rotation, Action<BaseVFXController>? completed)
    {
        if (_pools.Take(vfxID, position, rotation) is { } effect)
            completed?.Invoke(effect);
    }
}
