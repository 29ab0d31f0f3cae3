using Playing;
using Quendal.Abilities;
using Quendal.Dungeon;

namespace Tour;

/// <summary>
/// Doors with their signs, shut and open: a choice of two, the boss's, and two under the curses of barricades and murk.
/// Then the same from the middle of the room.
/// </summary>
internal sealed class Exits : RoomStop
{
    private const int CorruptedDoors = 9;

    public override void Visit(Guide guide)
    {
        using var film = new Film(2, 800, 450);
        using var far = new Film(2, 640, 360);
        foreach (var (dungeon, room, isCursed) in ((int, int, bool)[])[(2, 0, false), (3, 8, false), (5, 9, false), (4, 5, true)])
        {
            Enter(guide, InTurn(dungeon, room));
            var doors = World.All<EndPortal>();
            if (isCursed)
            {
                Hero.CurseModule!.AddCurse(Session.Get<CurseService>().GetCurse(CorruptedDoors), show: false);
                doors.Find(door => !door._corruption!.CanApplyCorruption)!.SetBlocker(true);
            }
            Stand(doors[0].Object.Position with { X = 0 } - Vector3.UnitZ * 5.5f);
            guide.Shoot(film, 1, 1.2f);
            FirstDungeon.Clear(guide);
            guide.Shoot(film, 1, 1.2f);
            Stand(new Vector3(dungeon < 4 ? 0 : 6, 0, doors[0].Object.Position.Z / 2));
            guide.Shoot(far, 1, 1.2f);
        }
        Stand(new Vector3(0, 0, 3));
        guide.Pass(1);
        guide.Picture("far", 720, 1280);
        Keep(film, "all");
        Keep(far, "far");
    }
}
