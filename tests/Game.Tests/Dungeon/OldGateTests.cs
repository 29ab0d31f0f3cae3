/*
 * Plays dungeon 1 from the loading scene to the end of the map without a player. In each room it
 * takes all hits from the enemies until the room is cleared, then puts the hero on the portal and
 * waits for the next room. Progress is read from the static events and the IsRoomPrepared flag of
 * MapEventsModule.
 */
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Dungeon;

/// <summary>The real first dungeon, with its real creatures, from the loader on.</summary>
public class OldGateTests
{
    [Fact]
    public void A_hero_who_strikes_down_everybody_gets_through_to_the_end()
    {
        using var host = new TestHost();
        GameScenes.Define();
        host.Load(GameScenes.Terms);
        host.Until(() => Scenes.Active == GameScenes.MainMenu && Workflow.Instance.State == WorkflowState.Done);
        var services = DIContainer.Application!;
        services.Get<AdventureService>()!.CreateAdventure(services.Get<DungeonService>()!.GetDungeon(1)!, 0);
        Scenes.Load(GameScenes.Run);
        var isFinished = false;
        host.Until(() => MapEventsModule.IsRoomPrepared);
        MapEventsModule.OnMapFinished += () => isFinished = true;
        for (var room = 0; room < 4; room++)
        {
            var isCleared = false;
            MapEventsModule.OnRoomCleared += () => isCleared = true;
            // Enemies are struck down again every ten steps until the event comes, so those that
            // appear later are caught too.
            while (!isCleared)
            {
                foreach (var creature in World.All<EnemyCharacter>())
                    creature.Controller.GetModule<AttributesModule>()!.Hits.Value = 0;
                host.Step(10);
            }

            if (room == 3)
                break;
            foreach (var thing in World.All<DestructibleMapObject>())
                thing.Object.Destroy();
            var hero = World.First<PlayerCharacter>()!.Object;
            hero.Position = World.First<EndPortal>()!.Object.Position with { Y = 0 };
            // The flag is still true from the room just left; waiting for true alone would return
            // at once, before the change of rooms.
            host.Until(() => !MapEventsModule.IsRoomPrepared);
            host.Until(() => MapEventsModule.IsRoomPrepared);
        }

        host.Until(() => isFinished);
    }
}
