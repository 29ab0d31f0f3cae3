using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;

namespace Tour;

/// <summary>Each kind of trap in its room, warning and then striking, and last the cinders that fall on the hardest difficulties.</summary>
internal sealed class TrapRooms : RoomStop
{
    private static readonly (int Dungeon, int Ground, float Warning)[] Kinds =
        [(2, 5, 0.6f), (3, 3, 0.8f), (5, 3, 0.6f), (5, 5, 0.7f), (2, 3, 1.9f), (2, 0, 0)];

    public override string Name => "traps";

    public override void Visit(Guide guide)
    {
        using var film = new Film(2, 800, 450);
        foreach (var (dungeon, ground, warning) in Kinds)
        {
            Enter(guide, new Outing(dungeon) { Piece = $"Ground {ground}" });
            Stand(World.First<Trap>()!.Object.Position with { X = 0 } - Vector3.UnitZ * 1.8f);
            if (warning > 0)
                guide.Until(() => World.ByName(TrapParts.Warning) is not null);
            guide.Shoot(film, 1, 0.4f);
            guide.Shoot(film, 1, warning - 0.2f);
        }
        ShowCinders(guide, film);
        Keep(film, "all");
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
