using Quendal.Characters;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>What a scene needs so that heroes and creatures can be made in it.</summary>
internal static class FighterFactories
{
    /// <summary>Start-up steps, after the one that makes the adventure service.</summary>
    public static List<BaseWorkflowComponent> Steps =>
    [
        .. HeroSteps,
        new PrepareCreatureFactory
        {
            _templates = CreatureTemplates.All,
            _bodies = FighterBodies.Creatures,
            _bossChestEffect = FightEffects.BossChest,
            _eliteDeeds = EliteDeeds.All,
            _roles = WaveRoles.All,
        },
    ];

    /// <summary>The start-up steps for a scene that shows heroes but has no fights.</summary>
    public static List<BaseWorkflowComponent> HeroSteps =>
    [
        new PrepareItemGraphicsFactory { _models = EquipmentModels.All },
        new PrepareHeroFactory { _templates = [HeroTemplate.Template], _bodies = FighterBodies.Heroes },
    ];
}
