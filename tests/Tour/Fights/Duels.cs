namespace Tour;

/// <summary>Every hero against every creature and boss: a picture for each creature, a row for each hero.</summary>
internal sealed class Duels : FightStop
{
    private const int Moments = 6;

    public override void Visit(Guide guide)
    {
        Open(guide, Place);
        foreach (var id in Data.Creatures.Keys.ToArray())
        {
            using var film = new Film(Moments, 400, 400);
            for (var hero = 1; hero <= 3; hero++)
            {
                Meet(guide, hero, id);
                guide.Run(2.4f);
                guide.Shoot(film, Moments, 0.4f);
            }

            film.Save(Path.Combine("out", "tour", $"duels-{id}.png"));
        }
    }
}
