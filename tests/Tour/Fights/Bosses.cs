using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Data;

namespace Tour;

/// <summary>Each boss in his arena at 640 x 360: how he wakes, the most that he shoots, and how he ends.</summary>
internal sealed class Bosses : OutingStop
{
    private const int Stills = 2;

    /// <summary>So many shots are waited for, by dungeon.</summary>
    private static readonly int[] Shots = [5, 6, 10, 10, 5, 12];

    public override void Visit(Guide guide)
    {
        using var stills = new Film(Stills, 640, 360);
        for (var dungeon = 1; dungeon <= Shots.Length; dungeon++)
        {
            using var film = new Film(3, 640, 360);
            Begin(guide, new Outing(dungeon, dungeon % 2 == 0 ? GameDifficulty.Hard : GameDifficulty.Easy, 1 + (dungeon - 1) % 3, Outing.Arena));
            guide.Run(0.3f);
            guide.Shoot(film, 3, 0.3f);

            var boss = Living[0];
            var most = Clock.RealTime + 40;
            Play(guide, () => HostileShots() >= Shots[dungeon - 1] || Clock.RealTime > most || Health(boss).Progress < 0.2f);
            for (var i = 0; i < Stills; i++)
            {
                guide.Shoot(stills, 1, 0.3f);
                Console.WriteLine($"  boss {dungeon}, still {i + 1}: {HostileShots()} hostile shots are under way");
            }

            Health(boss).Value = 0;
            guide.Shoot(film, 4, 0.27f);
            guide.Shoot(film, 2, 1.1f);
            if (dungeon == 1)
                ShowWin(guide);
            film.Save(Path.Combine("out", "tour", $"bosses-{dungeon}.png"));
        }
        stills.Save(Path.Combine("out", "tour", "bosses-shots.png"));
    }

    private static void ShowWin(Guide guide)
    {
        guide.Run(4.5f);
        guide.Picture("won", 1280, 720);
        guide.Picture("won", 720, 1280);
    }

    private static int HostileShots() => World.All<BaseProjectile>().Count(shot => shot is { Owner: EnemyCharacter, _collider.Enabled: true });
}
