using Quendal.Abilities;
using Quendal.Core;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Jolts the camera with every blow that hurts.</summary>
internal abstract class HitShakeModule : BaseModule
{
    public override void Initialize()
    {
        var hitableModule = Controller.GetModule<HitableModule>();
        Listen(hitableModule, Shake, (it, h) => it.OnHit += h, (it, h) => it.OnHit -= h);
    }

    private static void Shake(Hit hit)
    {
        if (hit.damage > 0 && CameraShake.IsCreated)
            CameraShake.Instance.Shake(hit.isCritical ? 1.5f : 1);
    }
}
