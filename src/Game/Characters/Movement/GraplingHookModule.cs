using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

// unfinished
/// <summary>The hero's hook: a charged shot may carry a line, and what it hits is dragged to him.</summary>
internal sealed class GraplingHookModule : BaseModule, IProjectilePuller
{
    internal float _pullingDuration = 0.1f, _pullToDistance = 2.5f;
    internal Template<GraplingHook>? _hookTemplate;

    public bool CanPull => true;

    public Vector3 PullDirection => -Controller.Object.Forward;

    public float PullDistance => 1;

    public bool TryPull(IPullable pullable, BaseProjectile? projectile) => false;

    public void RegisterProjectile(BaseProjectile? projectile) { }

    public void UnregisterProjectile(BaseProjectile? projectile) { }

    public void StopPulling(IPullable pullable) { }
}
