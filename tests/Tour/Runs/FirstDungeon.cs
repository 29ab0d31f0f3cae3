using Playing;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Tour;

/// <summary>The first dungeon from door to door. The hero watches each fight for a while, and then everybody falls over.</summary>
internal sealed class FirstDungeon : Stop
{
    public override string Name => "dungeon";

    public override void Visit(Guide guide)
    {
        Enter(guide, dungeon: 1);
        for (var room = 1; room <= 4; room++)
        {
            guide.Run(2);
            guide.Picture($"{room}-fight", 1280, 720);
            Clear(guide);
            World.First<PlayerCharacter>()!.Object.Position = World.First<EndPortal>()!.Object.Position with { Y = 0 } - Vector3.UnitZ * 2.5f;
            guide.Run(2);
            guide.Picture($"{room}-exit", room == 1 ? 1080 : 1280, room == 1 ? 1920 : 720);
            if (room < 4)
                Leave(guide);
        }
    }

    /// <summary>From the town into the first room of a run.</summary>
    public static void Enter(Guide guide, int dungeon)
    {
        guide.Town(Past.Beginner);
        var services = DIContainer.Application!;
        services.Get<AdventureService>()!.CreateAdventure(services.Get<DungeonService>()!.GetDungeon(dungeon)!, 0);
        Scenes.Load(GameScenes.Run);
        guide.Run(0.1f);
        guide.Until(() => MapEventsModule.IsRoomPrepared);
    }

    /// <summary>A room that is won already, or has nobody to fight, stays as it is. A trial goes on until its time is up.</summary>
    public static void Clear(Guide guide)
    {
        const float longest = 90;
        for (var end = Clock.RealTime + longest; !Session.Get<MapEventsModule>().IsRoomCleared; guide.Run(0.5f))
        {
            if (Clock.RealTime > end)
                throw new TimeoutException($"the room is not won; open: {Session.Get<WindowManager>().FocusedWindow?.ID ?? "no window"}");
            if (Session.Get<WindowManager>().IsFocusedWindow(Windows.PowerUpSelection))
                World.First<PowerUpSelectionView>()!.Object.GetBelow<SelectableController>().First().Turn();
            foreach (var creature in World.All<EnemyCharacter>())
                creature.Controller.GetModule<AttributesModule>()!.Hits.Value = 0;
        }
    }

    /// <summary>Through a door of a cleared room into the next one.</summary>
    public static void Leave(Guide guide)
    {
        World.First<PlayerCharacter>()!.Object.Position = World.First<EndPortal>()!.Object.Position with { Y = 0 };
        guide.Until(() => !MapEventsModule.IsRoomPrepared);
        guide.Until(() => MapEventsModule.IsRoomPrepared);
    }
}
