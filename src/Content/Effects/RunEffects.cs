using Quendal.Abilities;
using Quendal.Core;

namespace Quendal.Content;

/// <summary>What a scene needs so that its fights can shoot, mark and burst.</summary>
internal static class RunEffects
{
    /// <summary>Start-up steps, before those that make fighters.</summary>
    public static List<BaseWorkflowComponent> Steps =>
    [
        new PrepareAOEFactory { _templates = AreaEffects.All },
        new PrepareHitEffectFactory { _templates = HitEffects.All },
        new PrepareTargetFactory { _templates = AimMarkers.All },
        new PrepareVFXFactory { _templates = VisualEffects.All },
    ];

    public static SceneObject Shots => new() { Name = "Shots", Components = { new ProjectileFactory { _projectiles = Content.Shots.All } } };
}
