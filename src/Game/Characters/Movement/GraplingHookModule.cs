/*
 * Ties a pooled line from the hero to a shot and hands it on to what the shot pulls.
 * RegisterProjectile files a hook under the projectile, and TryPull moves it to the target's key.
 * StopPulling, UnregisterProjectile or the end of the round puts it back into the pool. A hook in
 * use stands in _hooks under one key, which is what gets it returned once.
 */
using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Characters;

/// <summary>The hero's grappling hook: a charged shot may carry a line, and what it hits is dragged to him.</summary>
internal sealed class GraplingHookModule : BaseModule, IProjectilePuller
{
    internal float _pullingDuration = 0.1f, _pullToDistance = 2.5f;
    internal Template<GraplingHook>? _hookTemplate;

    /// <summary>Keyed by the shot that carries the hook, or by the target that is dragged.</summary>
    private readonly Dictionary<object, GraplingHook> _hooks = [];

    private ComponentPool<GraplingHook>? _hooksPool;
    private Character? _character;

    public bool CanPull => true;

    public Vector3 PullDirection => -Controller.Object.Forward;

    public float PullDistance => 1;

    public override void Initialize()
    {
        base.Initialize();
        _character = Controller.Object.Get<Character>();
        if (_hookTemplate is null)
            return;
        _hooksPool = new ComponentPool<GraplingHook>(_hookTemplate)
        {
            GetAction = hook => hook.Object.Active = true,
            PutAction = hook => hook.Object.Active = false,
        };
    }

    public override void RoundEnded()
    {
        base.RoundEnded();
        foreach (var hook in _hooks.Values)
            _hooksPool?.Put(hook);
        _hooks.Clear();
    }

    /// <summary>Lets the shot carry a line.</summary>
    public void RegisterProjectile(BaseProjectile? projectile)
    {
        // A shot that has a hook is passed over: a second one would overwrite the entry, and the
        // first would not get back to the pool.
        if (!projectile.Exists() || _hooks.ContainsKey(projectile) || _hooksPool is null || _character is null)
            return;
        projectile.Puller = this;
        var hook = _hooksPool.Get(null);
        hook.Tie(_character.HitableTransform, projectile.Object);
        _hooks[projectile] = hook;
    }

    public void UnregisterProjectile(BaseProjectile? projectile)
    {
        if (projectile is null)
            return;
        projectile.Puller = null;
        // After a successful pull the hook is filed under the target, so nothing is found here and
        // the line stays on whoever is dragged.
        Release(projectile);
    }

    public bool TryPull(IPullable pullable, BaseProjectile? projectile)
    {
        // Remove stands last because it changes the dictionary: a target turned down by the
        // earlier checks leaves the shot its hook.
        if (projectile is null || _hooks.ContainsKey(pullable) || !pullable.CanBePulled(this) || !_hooks.Remove(projectile, out var hook))
            return false;
        if (!pullable.PullToDistance(this, Controller.Object.Position, _pullToDistance, _pullingDuration))
        {
            // The shot's entry is gone by now, so the hook has to go back here.
            _hooksPool!.Put(hook);
            return false;
        }

        if (pullable is IHitable dragged)
            hook.Tie(_character!.HitableTransform, dragged.HitableTransform);
        _hooks[pullable] = hook;
        return true;
    }

    public void StopPulling(IPullable pullable) => Release(pullable);

    private void Release(object carrier)
    {
        if (_hooks.Remove(carrier, out var hook))
            _hooksPool!.Put(hook);
    }
}
