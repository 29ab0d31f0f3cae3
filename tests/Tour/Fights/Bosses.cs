using Playing;
using Quendal.Abilities;
using Quendal.Characters;

namespace Tour;

/// <summary>
/// Each boss in his arena at 640 x 360: how he wakes and opens the fight, two of his volleys, what he does as he loses health, and how he ends.
/// </summary>
internal sealed class Bosses : OutingStop
{
    private const int Stills = 2;

    /// <summary>A volley leaves from one point: a still is taken so many seconds later, when it has fanned out.</summary>
    private const float Fanning = 0.4f;

    /// <summary>So many shots are waited for, by dungeon.</summary>
    private static readonly int[] Shots = [4, 6, 6, 10, 5, 10];

    public override void Visit(Guide guide)
    {
        for (var dungeon = 1; dungeon <= Shots.Length; dungeon++)
        {
            using Film film = new(3, 640, 360), opening = new(3, 640, 360), stills = new(Stills, 640, 360), roused = new(3, 640, 360);
            Begin(guide, InTurn(dungeon, Outing.Arena));
            KeepHeroAlive();
            guide.Run(0.3f);
            guide.Shoot(film, 3, 0.3f);
            guide.Shoot(opening, 18, 0.4f);
            opening.Save($"bosses-{dungeon}-opening");

            var boss = Living[0];
            for (var still = 1; still <= Stills; still++)
            {
                AwaitVolley(guide, boss, Shots[dungeon - 1]);
                guide.Shoot(stills, 1, 0);
                Console.WriteLine($"  boss {dungeon}, still {still}: {HostileShots().Count(IsInView)} hostile shots in view");
            }

            LetGo();
            foreach (var left in (float[])[0.49f, 0.3f])
            {
                Health(boss).Value = Health(boss).MaxValue * left;
                guide.Shoot(roused, 9, 0.6f);
            }
            Health(boss).Value = 0;
            guide.Shoot(film, 4, 0.27f);
            guide.Shoot(film, 2, 1.1f);
            film.Save($"bosses-{dungeon}");
            stills.Save($"bosses-{dungeon}-shots");
            roused.Save($"bosses-{dungeon}-roused");
        }
    }

    /// <summary>Plays until the boss, who is healed meanwhile, has fired anew and so many of his shots are in view.</summary>
    private void AwaitVolley(Guide guide, EnemyCharacter boss, int shots)
    {
        var (known, fired, most) = (HostileShots(), float.MaxValue, Clock.Time + 40);
        Play(guide, () =>
        {
            Health(boss).Value = Math.Max(Health(boss).Value, Health(boss).MaxValue / 2);
            var flying = HostileShots();
            if (flying.Except(known).Any())
                fired = Clock.Time;
            known = flying;
            return Clock.Time > most || (Clock.Time - fired > Fanning && flying.Count(IsInView) >= shots);
        });
    }

    private static List<BaseProjectile> HostileShots() =>
        World.All<BaseProjectile>().FindAll(shot => shot is { Owner: EnemyCharacter, _collider.Enabled: true });

    private static bool IsInView(BaseProjectile shot) => Camera.Main!.ToView(shot.Object.Position) is { X: > 0 and < 1, Y: > 0 and < 1 };
}
