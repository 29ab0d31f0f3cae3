using Playing;
using Quendal.Characters;
using Quendal.Data;
using Quendal.Dungeon;

namespace Tour;

/// <summary>The middle of ordinary fights with the whole display: each hero, Easy and Hard, the last with an elite.</summary>
internal sealed class Skirmish : OutingStop
{
    private const int Halberd = 304;

    public override void Visit(Guide guide)
    {
        Begin(guide, new Outing(2));
        Play(guide, 4);
        guide.Picture("forest", 1280, 720);
        var level = Host.Level;
        Host.Level = 0;
        guide.Picture("forest-low", 1280, 720);
        Host.Level = level;

        Begin(guide, new Outing(4, GameDifficulty.Hard, Hero: 2));
        Play(guide, () => World.All<EnemySpawner>().Exists(place => place.PendingSpawns > 0) && MapEventsModule.IsRoomPrepared);
        Play(guide, 0.6f);
        guide.Picture("mine", 1280, 720);

        Begin(guide, new Outing(6, GameDifficulty.Hard, Hero: 3));
        Play(guide, 4);
        Living.ForEach(creature => Health(creature).Value = 0);
        LetGo();
        var elite = Summon(Halberd, 0, 2.6f, CreatureQuality.Elite);
        guide.Until(() => Health(elite).Progress < 1);
        Health(Hero).Value = Health(Hero).MaxValue * 0.13f;
        guide.Run(0.7f);
        guide.Picture("elite", 1280, 720);
        guide.Picture("elite", 720, 1280);
    }
}
