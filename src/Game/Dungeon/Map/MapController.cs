using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Dungeon;

// unfinished
/// <summary>The map of the run, an actor made of modules like the fighters in it.</summary>
internal sealed class MapController : Actor
{
    public ModulesController ModulesController => Controller;

    public void StopSpawning() => Controller.GetModule<MapEnemiesModule>()?.StopSpawning();

    public void KillAllEnemies(bool includeBreakUpEnemies) => Controller.GetModule<MapEnemiesModule>()?.KillAllEnemies(includeBreakUpEnemies);
}
