/*
 * Serves area and projectile marks from two sets of pools, both built over the same templates in
 * the constructor. Each mark carries its own way back, a ReturnToPool that puts it under the
 * identifier it was made for.
 */
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>Hands out ground markers. The marker exists when the call returns; an unknown identifier gives none.</summary>
internal sealed class TargetFactory
{
    private const int MadeAhead = 30;

    private readonly TemplatePools<BaseAreaTarget> _areaTargetsPools;
    private readonly TemplatePools<ProjectileTarget> _projectileTargetsPools;

    public TargetFactory(SceneObjectStorage templates)
    {
        _areaTargetsPools = Pools<BaseAreaTarget>(templates);
        _projectileTargetsPools = Pools<ProjectileTarget>(templates);
    }

    public void CreateAreaTargetAsync(Vector3 position, Quaternion rotation, Action<BaseAreaTarget> completed, int poolID)
    {
        // Runs the callback before returning, despite the method's name; when Take yields null it
        // is not called at all, so callers must not wait for it.
        if (_areaTargetsPools.Take(poolID, position, rotation) is { } mark)
            completed(mark);
    }

    public void CreateProjectileTargetAsync(Vector3 position, Quaternion rotation, Action<ProjectileTarget> completed, int poolID)
    {
        if (_projectileTargetsPools.Take(poolID, position, rotation) is { } mark)
            completed(mark);
    }

    private static TemplatePools<T> Pools<T>(SceneObjectStorage templates) where T : BaseTarget
    {
        // Declared first because the lambda in Made captures the variable itself, and reads it
        // only when a mark goes back.
        TemplatePools<T> pools = null!;
        pools = new TemplatePools<T>("marker", templates)
        {
            Made = (mark, id) =>
            {
                mark.ReturnToPool = () => pools.Put(mark, id);
                mark.Hide();
            },
            Parking = mark => mark.Hide(),
        };
        pools.PrepareAll(MadeAhead);
        return pools;
    }
}
