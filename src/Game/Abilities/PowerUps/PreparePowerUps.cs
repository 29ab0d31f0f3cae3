using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Abilities;

/// <summary>
/// Registers the power-up factory, and an empty entry for the generator: that is made after the
/// hero, and his container only finds types that were known when it was copied.
/// </summary>
internal sealed class PreparePowerUps : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        var scene = Workflow.DIContainer;
        if (scene.Get<PowerUpFactory>() is not null)
            yield break;
        scene.Set(
            new PowerUpFactory(scene.Get<GameDesignDatabase>()!.AltarPowerUps.ToDictionary(entry => entry.Key, IPowerUpFactoryData (entry) => entry.Value)));
        scene.Set<PowerUpGenerator>(null);
    }
}

/// <summary>
/// Registers the services that draw power-ups for altars, trainers and the start of a run. Must run after the steps for the hero and the map.
/// </summary>
internal sealed class PrepareAltarServices : BaseWorkflowComponent
{
    public override IEnumerator IE_Execute()
    {
        var scene = Workflow.DIContainer;
        if (scene.Get<AttributeAltarService>() is not null)
            yield break;
        var generator = new PowerUpGenerator(
            scene.Get<GameDesignDatabase>()!.AltarPowerUps.ToDictionary(entry => entry.Key, IPowerUpGeneratorData (entry) => entry.Value),
            scene.Get<BonusesModule>(DIConstants.Player)!,
            scene.Get<LevelSystem>(DIConstants.Player)!,
            scene.Get<DungeonService>()!);
        scene.Set(generator);
        scene.Set(new AttributeAltarService(generator, scene.Get<MapDataModule>()!, scene.Get<GameDesignDatabase>()!));
    }
}
