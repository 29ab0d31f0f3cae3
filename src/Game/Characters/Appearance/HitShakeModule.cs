/*
 * Turns the hits that HitableModule reports into camera shakes: a critical one passes 1.5 instead
 * of 1, the hit's way over the floor gives the direction, and zero damage shakes nothing.
 */
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Every blow that hurts pushes the camera along its way.</summary>
internal abstract class HitShakeModule : BaseModule
{
    public override void Initialize()
    {
        var hitableModule = Controller.GetModule<HitableModule>();
        Listen(hitableModule, Shake, (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
    }

    private void Shake(Hit hit)
    {
        if (hit.damage > 0 && CameraShake.IsCreated)
            CameraShake.Instance.Shake(hit.isCritical ? 1.5f : 1, hit.WayOverFloor(Controller.Object.Position));
    }
}
