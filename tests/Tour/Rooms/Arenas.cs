using Playing;

namespace Tour;

/// <summary>The six arenas with their landmarks: the great lamp dead, and lit after the boss has fallen.</summary>
internal sealed class Arenas : RoomStop
{
    public override void Visit(Guide guide)
    {
        using var dead = new Film(2, 800, 450);
        using var lit = new Film(2, 800, 450);
        using var tall = new Film(6, 360, 640);
        for (var dungeon = 1; dungeon <= 6; dungeon++)
        {
            Enter(guide, InTurn(dungeon, Outing.Arena));
            Stand(new Vector3(0, 0, 7.5f));
            Wait(guide, 1.5f);
            guide.Shoot(tall, 1, 0.1f);
            guide.Shoot(dead, 1, 0.1f);
            Living.ForEach(creature => Health(creature).Value = 0);
            Wait(guide, 3);
            guide.Shoot(lit, 1, 0.1f);
        }
        Keep(dead, "dead");
        Keep(lit, "lit");
        Keep(tall, "tall");
    }
}
