using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;

namespace Tour;

/// <summary>Each kind of trap in its room, warning and then striking, and last the cinders that fall on the hardest difficulties.</summary>
internal sealed class TrapRooms : RoomStop
{
    private static readonly (int Dungeon, string Ground, float Warning)[] Kinds =
    [
        (1, "Cells", 0.6f), (2, "Ground 5", 0.6f), (2, "Ground 3", 1.9f), (2, "Ground 0", 0), (2, "Ground 7", 0), (3, "Ground 3", 1),
        (3, "Ground 0", 1.9f), (4, "Ground 3", 0.9f), (4, "Ground 0", 1.1f), (4, "Ground 7", 2), (5, "Ground 0", 0.6f), (5, "Ground 2", 1.2f),
        (6, "Ground 3", 0.6f), (6, "Ground 5", 0.7f), (6, "Ground 8", 0),
    ];

    public override string Name => "traps";

    public override void Visit(Guide guide)
    {
        using var film = new Film(2, 800, 450);
        foreach (var (dungeon, ground, warning) in Kinds)
        {
            Enter(guide, new Outing(dungeon) { Piece = ground });
            Stand(World.First<Trap>()!.Object.Position with { X = 1.4f } - Vector3.UnitZ * 1.8f);
            if (warning > 0)
                guide.Until(() => World.ByName(TrapParts.Warning) is not null);
            guide.Shoot(film, 1, 0.4f);
            guide.Shoot(film, 1, warning - 0.2f);
        }
        ShowLamp(guide, film);
        ShowCinders(guide, film);
        Keep(film, "all");
    }

    /// <summary>The light below it, its fall, and what is left.</summary>
    private static void ShowLamp(Guide guide, Film film)
    {
        Enter(guide, new Outing(5) { Piece = "Ground 8" });
        var lamp = World.ByName("Hanging lamp")!.Position;
        Stand(lamp - Vector3.UnitZ * 3);
        guide.Shoot(film, 1, 0.4f);
        Stand(lamp);
        guide.Shoot(film, 1, 0.7f);
        Stand(lamp - Vector3.UnitZ * 2.4f);
        guide.Shoot(film, 2, 0.4f);
    }

    private static void ShowCinders(Guide guide, Film film)
    {
        Enter(guide, new Outing(5, GameDifficulty.Nightmare1));
        // none fall on an easier difficulty that the command line asks for
        if (World.First<TargetPlayerAbilityCaster>() is not { IsActive: true })
            return;
        Stand(new Vector3(0, 0, 6));

        // some creatures throw cinders too; the room goes on waiting for one, so that it is not cleared
        var enemies = Session.Get<MapEnemiesModule>();
        enemies.StopSpawning();
        enemies.RemainingEnemyCount++;
        Living.ForEach(creature => creature.Object.Destroy());
        guide.Until(() => World.First<LandingProjectile>() is not null, most: 15);
        guide.Shoot(film, 2, 0.55f);
    }
}
