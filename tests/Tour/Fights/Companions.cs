using Playing;
using Quendal.Abilities;

namespace Tour;

/// <summary>The three heroes in the same room, a shot of each second: whoever sees only what happens there should tell them apart.</summary>
internal sealed class Companions : OutingStop
{
    private const int Heroes = 3, Seconds = 10;

    public override void Visit(Guide guide)
    {
        for (var hero = 1; hero <= Heroes; hero++)
        {
            using var film = new Film(5, 640, 360);
            Begin(guide, new Outing(2, Hero: hero));
            Play(guide, 3);
            for (var second = 0; second < Seconds; second++)
            {
                Play(guide, 1);
                Play(guide, () => World.All<Projectile>().Exists(shot => shot.Owner == Hero && !shot.IsDestroyed));
                guide.Shoot(film, 1, interval: 0.1f);
            }

            film.Save($"companions-{hero}");
        }
    }
}
