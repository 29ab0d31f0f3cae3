using Playing;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Tour;

/// <summary>A stop that goes from room to room of real runs and keeps many moments in one picture.</summary>
internal abstract class RoomStop : OutingStop
{
    /// <summary>Enters the room and waits until its curtain is open. The hero cannot die.</summary>
    protected static void Enter(Guide guide, Outing outing)
    {
        LetGo();
        if (!Workflow.IsCreated)
            guide.Town(Past.Beginner);
        Host.BuildsAhead = false; // most of these runs end in the room where they begin
        Choice.Of(outing).Begin();
        guide.Run(0.1f);
        guide.Until(() => MapEventsModule.IsRoomPrepared && ScreenFader.LoadingDone);
        KeepHeroAlive();
    }

    protected static void Wait(Guide guide, float seconds)
    {
        var end = Clock.RealTime + seconds;
        guide.Until(() => Clock.RealTime >= end, seconds + 1);
    }

    protected static void Stand(Vector3 place) => Hero.Controller.GetModule<TeleportModule>()!.TeleportTo(place with { Y = 0 }, 0);

    protected void Keep(Film film, string name, bool inGrey = false) => film.Save($"{Name}-{name}", inGrey);
}
