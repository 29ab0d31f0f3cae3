using System.Collections;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.Abilities;

/// <summary>What makes power-ups live. The place of the generator, which needs the hero, is opened here, so that his container finds it later.</summary>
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

/// <summary>What draws power-ups for altars, trainers and the start of a run; after the hero and the map.</summary>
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
        scene.Set(new AttributeAltarService(generator, scene.Get<MapDataModule>()!));
    }
}
