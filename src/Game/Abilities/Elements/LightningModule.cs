/*
 * Spreads a lightning hit from its first target to others near it. HandleLightningHit searches
 * once around the hit point, then lets GetNearest pick each next target from where the last one
 * stands. The first target is not hit again here; it only begins the path, which is drawn at the
 * end in one go.
 */
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Abilities;

/// <summary>Lets lightning jump from its target to others close by, at half the damage each time.</summary>
internal sealed class LightningModule : BaseModule
{
    private const int MostJumps = 3;
    private const float SearchRange = 9, JumpRange = 3, ShareOfEachJump = 0.5f;

    private LightningEffectsModule? _lightningEffectsModule;
    private BaseCombatModule? _combatModule;

    public override void Initialize()
    {
        base.Initialize();
        _lightningEffectsModule = Controller.GetModule<LightningEffectsModule>();
        _combatModule = Controller.GetBow();
    }

    public void HandleLightningHit(IHitable target, Hit hit)
    {
        if (_combatModule is null)
            return;
        // The range of 9 is three jumps of 3, so one search serves the whole chain.
        var near = _combatModule.GetAreaTargets(hit.point, Vector3.UnitZ, SearchRange, 360);
        var (damage, path) = (hit.damage, new List<SceneObject> { target.HitableTransform });
        near.RemoveAll(other => other == target);
        // The path already holds the first target, so this allows three jumps; a hit of 100 deals
        // 50, 25 and 12.5.
        while (path.Count <= MostJumps && GetNearest(near, path[^1].Position, hit.hitter) is { } next)
        {
            // Taken out of the list, a struck target cannot be chosen again, so the chain never
            // turns back.
            near.RemoveAll(other => other == next);
            path.Add(next.HitableTransform);
            damage *= ShareOfEachJump;
            next.GetHit(new Hit(
                hit.hitter, next.HitableTransform.Position, Vector3.UnitY, damage, hit.damageType,
                    canBeDodged: false, canBeReflected: hit.canBeReflected), out _);
        }

        _lightningEffectsModule?.Chainglighting(path, showBodyLightning: true);
    }

    /// <summary>Among equally near targets the first wins.</summary>
    private static IHitable? GetNearest(List<IHitable> targets, Vector3 from, IHitter? hitter)
    {
        // Distances are compared squared, and a target exactly 3 away is out of reach.
        var (nearest, least) = (default(IHitable), JumpRange * JumpRange);
        foreach (var target in targets)
        {
            var distance = Vector3.DistanceSquared(from, target.HitableTransform.Position);
            if (distance < least && target.CanBeHit(hitter))
                (nearest, least) = (target, distance);
        }

        return nearest;
    }
}
