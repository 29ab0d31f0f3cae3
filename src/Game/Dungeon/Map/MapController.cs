using System.Collections;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>The map of the run, an actor made of modules like the fighters in it. The modules know the rules.</summary>
internal sealed class MapController : Actor
{
    public ModulesController ModulesController => Controller;

    private LevelLoaderModule Loader => Controller.GetModule<LevelLoaderModule>()!;

    /// <summary>Lets the rest of the scene find the map's modules.</summary>
    public void SetAllModulesToDIContainer(DIContainer container)
    {
        Controller.FindModules();
        foreach (var module in Controller.Modules)
            container.Set((object)module);
    }

    public void Initialize() => Controller.Initialize(new DIContainer(Workflow.Instance.DIContainer));

    public void Deinitialize() => Controller.Deinitialize();

    /// <summary>Call while the scene is starting, before the hero exists.</summary>
    public IEnumerator IE_LoadFirstLevel() => Loader.IE_LoadCurrentRoom();

    /// <summary>Call once the scene is complete.</summary>
    public void StartMap() => Run(IE_StartMap());

    public void StopSpawning() => Controller.GetModule<MapEnemiesModule>()?.StopSpawning();

    /// <inheritdoc cref="MapEnemiesModule.KillAllEnemies"/>
    public void KillAllEnemies(bool includeBreakUpEnemies) => Controller.GetModule<MapEnemiesModule>()?.KillAllEnemies(includeBreakUpEnemies);

    public void DeactivateAllTraps() => World.All<DeactivateTrapModule>().ForEach(trap => trap.Deactivate());

    /// <summary>Veins are broken only for a hero who has learnt to gather them.</summary>
    public void DestroyAllDestructibles()
    {
        foreach (var modules in World.All<DestructibleMapObject>().Select(thing => thing.Controller))
        {
            modules?.GetModule<VeinModule>()?.TryGather();
            if (modules?.GetModule<MapObjectHitableModule>() is { CanNotBeHitted: false })
                modules.GetModule<AttributesModule>()?.Hits.Value = 0;
        }
    }

    /// <summary>Gives both spins of every wheel, without their window.</summary>
    public void SpinRoulettes()
    {
        foreach (var wheel in World.All<OpenRouletteRegion>())
        {
            wheel.DebugSpin(0);
            wheel.DebugSpin(1);
        }
    }

    public void OpenAllChests() => World.All<ChestModule>().ForEach(chest => chest.Open());

    private IEnumerator IE_StartMap()
    {
        // the first room was built before the hero, so what needs him there is injected again
        Controller.GetModule<MapRoomGeneratorModule>()!.InjectRoom();
        yield return Loader.SpawnPlayer();
        yield return Loader.PostLoad();
    }
}
