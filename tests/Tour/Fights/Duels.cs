namespace Tour;

/// <summary>Every creature and boss against the three heroes in turn: a row of moments for each creature, six creatures to a picture.</summary>
internal sealed class Duels : FightStop
{
    private const int Moments = 6, Rows = 6, Heroes = 3;

    public override void Visit(Guide guide)
    {
        Open(guide, Place);
        foreach (var creatures in Data.Creatures.Keys.Chunk(Rows).ToArray())
        {
            using var film = new Film(Moments, 400, 400);
            foreach (var (row, id) in creatures.Index())
            {
                Meet(guide, 1 + row % Heroes, id);
                guide.Pass(2.4f);
                guide.Shoot(film, Moments, 0.4f);
            }

            film.Save($"duels-{creatures[0]}");
        }
    }
}
