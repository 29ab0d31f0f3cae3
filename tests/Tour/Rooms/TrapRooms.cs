using Playing;
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Data;
using Quendal.Dungeon;

namespace Tour;

/// <summary>Each kind of trap in its room, warning and then striking, and last the cinders that fall on the hardest difficulties.</summary>
internal sealed class TrapRooms : RoomStop
{
    private static readonly (int Dungeon, char Sign, float Warning)[] Kinds =
    [
        (2, Signs.Thorns, 0.6f), (2, Signs.Trunk, 1.9f), (2, Signs.Tar, 0), (2, Signs.Nettles, 0), (3, Signs.LooseRoof, 1), (3, Signs.Cart, 1.9f),
        (4, Signs.SteamVent, 0.9f), (4, Signs.SteamPipe, 1.1f), (4, Signs.Mill, 2), (5, Signs.Spikes, 0.6f), (5, Signs.SpikeRow, 1.2f),
        (6, Signs.Blade, 0.6f), (6, Signs.Darts, 0.7f), (6, Signs.Coals, 0),
    ];

    public override string Name => "traps";

    public override void Visit(Guide guide)
    {
        using var film = new Film(2, 800, 450);
        foreach (var (dungeon, sign, warning) in Kinds)
        {
            Enter(guide, new Outing(dungeon) { Piece = GroundSearch.GroundWith(dungeon, sign) });
            var trap = World.First<Trap>()!.Object.Position;
            Stand(trap); // some lie still until he steps on them
            if (warning > 0)
                guide.Until(() => World.ByName(TrapParts.Warning) is not null);
            Stand(trap with { X = 1.4f } - Vector3.UnitZ * 1.8f);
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
        Enter(guide, new Outing(5) { Piece = GroundSearch.GroundWith(5, Signs.HangingLamp) });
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
