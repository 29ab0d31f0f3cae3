using Playing;

namespace Tour;

/// <summary>The first quiet room of twelve runs in a row through each dungeon: all that it can be.</summary>
internal sealed class Rests : RoomStop
{
    private const int Runs = 12;

    public override void Visit(Guide guide)
    {
        for (var dungeon = 2; dungeon <= 6; dungeon++)
        {
            using var film = new Film(3, 640, 360);
            for (var run = 0; run < Runs; run++)
            {
                var room = new Outing(dungeon, Room: Outing.Arena).RoomsTo($"{dungeon}", run).FindIndex(room => room.IsRest);
                Enter(guide, new Outing(dungeon, Room: room) { Run = run });
                guide.Shoot(film, 1, 1);
            }

            Keep(film, $"{dungeon}");
        }
    }
}
