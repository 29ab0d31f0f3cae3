/*
 * Shakes the camera for each damaging hit that the character's HitableModule reports, from
 * Initialize to Deinitialize. A subclass that overrides either has to call the base method, or the
 * shake is missing or the handler stays attached.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Jolts the camera with every blow that hurts.</summary>
internal abstract class HitShakeModule : BaseModule
{
    private HitableModule? _hitableModule;

    public override void Initialize()
    {
        _hitableModule = Controller.GetModule<HitableModule>();
        _hitableModule?.OnHit += Shake;
    }

    public override void Deinitialize() => _hitableModule?.OnHit -= Shake;

    private static void Shake(Hit hit)
    {
        // Hits with zero damage do nothing; a critical one shakes at 1.5, others at 1.
        if (hit.damage > 0 && CameraShake.IsCreated)
            CameraShake.Instance.Shake(hit.isCritical ? 1.5f : 1);
    }
}

/// <summary>For characters without a <see cref="BloodVignetteModule"/>.</summary>
internal sealed class CameraShakeModule : HitShakeModule;
