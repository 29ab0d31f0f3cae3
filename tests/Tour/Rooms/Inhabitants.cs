using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Dungeon;

namespace Tour;

/// <summary>Creatures that fight in a way of their own, in the dungeon that they live in: from the moment that they show what they are about to do.</summary>
internal sealed class Inhabitants : RoomStop
{
    private static readonly (int Dungeon, int Creature, float Distance)[] Kinds = [(3, 207, 1.6f), (4, 208, 4.5f), (5, 307, 4.5f), (6, 308, 2.6f)];

    public override void Visit(Guide guide)
    {
        using var film = new Film(3, 640, 360);
        foreach (var (dungeon, id, distance) in Kinds)
        {
            Enter(guide, new Outing(dungeon) { Piece = "Ground 1" });
            Stand(new Vector3(0, 0, 5));
            World.First<WaveEnemySpawner>()!.StopSpawning();
            World.All<EnemyCharacter>().ForEach(static other => other.Object.Active = false); // they would take its turns
            var creature = Outing.Summon(id, new Vector3(0.6f, 0, 5 + distance));
            var health = creature.Controller.GetModule<AttributesModule>()!.Hits;
            health.Value = health.MaxValue = 1e6f;
            guide.Until(() => creature.Controller.GetModule<CreatureAbilitiesModule>()!.IsCasting);
            guide.Shoot(film, 6, 0.3f);
        }
        Keep(film, "all");
    }
}
