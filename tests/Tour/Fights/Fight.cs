using Playing;

namespace Tour;

/// <summary>One real fight in a strip of moments, the cleared room last: to see what "--powerup 3001" does.</summary>
internal sealed class Fight : OutingStop
{
    public override bool IsOnTheTour => false;

    public override void Visit(Guide guide)
    {
        using var film = new Film(3, 800, 450);
        Begin(guide, new Outing(2));
        Play(guide, 3);
        LetGo();
        guide.Shoot(film, 9, 0.2f);
        FirstDungeon.Clear(guide);
        guide.Shoot(film, 3, 0.2f);
        film.Save(Name);
    }
}
