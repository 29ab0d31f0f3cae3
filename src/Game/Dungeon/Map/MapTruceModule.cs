using System.Collections;
using Quendal.Characters;
using Quendal.Core;

namespace Quendal.Dungeon;

/// <summary>
/// After a saved run is continued the room is at rest: nobody sees anybody and no further wave comes, until the hero walks or charges a shot.
/// </summary>
internal sealed class MapTruceModule : BaseModule
{
    [Inject] internal MapEnemiesModule _mapEnemiesModule = null!;
    [Inject] internal AdventureService? _adventureService;

    public override void Initialize()
    {
        base.Initialize();
        if (_adventureService is { IsContinued: true })
            Listen(HandleRoomPrepared, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
    }

    private void HandleRoomPrepared()
    {
        StopListening();
        if (_mapEnemiesModule.WaveEnemySpawner is { SpawnOnLevelLoad: true, IsHeld: false } waves && World.First<PlayerCharacter>() is { } hero)
            Run(IE_Truce(waves, hero));
    }

    private static IEnumerator IE_Truce(WaveEnemySpawner waves, PlayerCharacter hero)
    {
        // the fighters hear of the room after this module
        yield return null;
        var eyes = World.All<BaseEnemyModule>().FindAll(one => one.RoundIsActive);
        var (place, charge) = (hero.Object.Position, hero.Controller.GetModule<ChargeAttackModule>());
        var remaining = World.All<EnemyCharacter>();
        Hold(true);
        while (Turn.Same(hero.Object.Position, place) && charge is not { Progress.Value: > 0 } && remaining.TrueForAll(creature => creature.IsAlive))
            yield return null;
        Hold(false);

        void Hold(bool isHeld)
        {
            waves.IsHeld = isHeld;
            eyes.ForEach(one => one.RoundIsActive = !isHeld);
        }
    }
}
