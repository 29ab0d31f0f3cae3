/*
 * Films a row of creatures in each of the six dungeons, and in three of them also the hero with a
 * creature standing in front of him. The creatures already there are hidden and all behaviour is
 * stopped, so that the row holds still.
 */
using Playing;
using Quendal.Characters;
using Quendal.Data;

namespace Tour;

/// <summary>Every creature on its own floor at 640 x 360, in colour and in grey. Then the hero behind the tough one of each family.</summary>
internal sealed class Figures : OutingStop
{
    /// <summary>
    /// An index into the row, not an id: the family needs at least four creatures.
    /// </summary>
    private const int Tough = 3;

    public override void Visit(Guide guide)
    {
        using Film film = new(2, 640, 360), hidden = new(3, 640, 360);
        for (var dungeon = 1; dungeon <= 6; dungeon++)
        {
            Begin(guide, InTurn(dungeon, room: dungeon == 1 ? 2 : 0));
            guide.Run(1.2f);
            Living.ForEach(creature => creature.Object.Active = false);
            Hero.Controller.GetModule<PlayerBehaviourTreeModule>()!.Current!.Enabled = false;
            // Two dungeons share a family: 1 and 2 take ids 100 to 109, 3 and 4 take 200 to 209, 5
            // and 6 take 300 to 309.
            var family = Session.Get<GameDesignDatabase>().Creatures.Keys.Where(id => id / 100 == (dungeon + 1) / 2 && id % 100 < 10).ToArray();
            // Index 3 stands at x 0, and every second creature is 1.4 further back.
            var row = family.Select((id, i) => Summon(id, (i - 3) * 1.65f, 2.2f + i % 2 * 1.4f)).ToList();
            row.ForEach(creature => creature.Controller.GetModule<EnemyBehaviourTreeModule>()!.Current = null);
            guide.Shoot(film, 1, 0.3f);
            if (dungeon % 2 == 0)
                continue;
            row[Tough].Object.Position = Hero.Object.Position + new Vector3(0.3f, 0, -1);
            guide.Shoot(hidden, 1, 0.1f);
        }
        hidden.Save("figures-hidden");
        film.Save("figures");
        film.Save("figures-grey", inGrey: true);
    }
}
