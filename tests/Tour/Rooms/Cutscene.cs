/*
 * Films the cutscene twice, once left to play and once with Space held down to skip it; Begin
 * enters the room afresh for both.
 */
using Playing;
using Quendal.Dungeon;

namespace Tour;

/// <summary>The cutscene before a curse, played to its end, and skipped.</summary>
internal sealed class Cutscene : RoomStop
{
    public override void Visit(Guide guide)
    {
        using var film = new Film(3, 640, 360);
        Begin(guide);
        guide.Shoot(film, 4, 0.4f);
        guide.Picture("", 720, 1280);
        guide.Shoot(film, 2, 0.8f);

        Begin(guide);
        guide.Shoot(film, 1, 0.4f);
        Devices.Of(Key.Space).IsPressed = true;
        guide.Shoot(film, 2, 0.4f);
        Devices.Of(Key.Space).IsPressed = false;
        Keep(film, "played-and-skipped");
    }

    /// <summary>
    /// The room is cleared and corruption added before the hero is put at the portal, at floor
    /// height; the wait ends when an InstantiateCurrentCharacter is in the world.
    /// </summary>
    private static void Begin(Guide guide)
    {
        Enter(guide, new Outing(2));
        FirstDungeon.Clear(guide);
        Hero.CurseModule!.TryCorrupt(100);
        Wait(guide, 0.5f);
        Hero.Object.Position = World.First<EndPortal>()!.Object.Position with { Y = 0 };
        guide.Until(() => World.First<InstantiateCurrentCharacter>() is not null);
    }
}
