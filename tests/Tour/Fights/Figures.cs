using Playing;
using Quendal.Characters;
using Quendal.Data;

namespace Tour;

/// <summary>Every creature on its own floor at 640 x 360, in colour and in grey. The hero stands behind the tough one of each family.</summary>
internal sealed class Figures : OutingStop
{
    public override void Visit(Guide guide)
    {
        using var film = new Film(2, 640, 360);
        for (var dungeon = 1; dungeon <= 6; dungeon++)
        {
            Begin(guide, new Outing(dungeon, Hero: 1 + (dungeon - 1) % 3, Room: dungeon == 1 ? 2 : 0));
            guide.Run(1.2f);
            Living.ForEach(creature => creature.Object.Active = false);
            Hero.Controller.GetModule<PlayerBehaviourTreeModule>()!.Current!.Enabled = false;
            var family = Session.Get<GameDesignDatabase>().Creatures.Keys.Where(id => id / 100 == (dungeon + 1) / 2 && id % 100 < 10).ToArray();
            foreach (var (i, id) in family.Index())
            {
                var creature = id % 100 == 4 ? Summon(id, 0.3f, -1) : Summon(id, (i - 3) * 1.9f, 2.2f + i % 2 * 1.4f);
                creature.Controller.GetModule<EnemyBehaviourTreeModule>()!.Current = null;
            }
            guide.Shoot(film, 1, 0.3f);
        }
        film.Save(Path.Combine("out", "tour", "figures.png"));
        film.Save(Path.Combine("out", "tour", "figures-grey.png"), inGrey: true);
    }
}
