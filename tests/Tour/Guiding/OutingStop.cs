using Playing;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Tour;

/// <summary>A stop in real runs, which the scripted player plays. His hero is healed in every frame.</summary>
internal abstract class OutingStop : Stop
{
    private Player _player = new();

    protected static PlayerCharacter Hero => Session.Get<PlayerCharacter>();

    protected static List<EnemyCharacter> Living => World.All<EnemyCharacter>().FindAll(creature => creature.IsAlive);

    /// <summary>Over the six dungeons every hero comes once on Easy and once on Hard.</summary>
    protected static Outing InTurn(int dungeon, int room = 0) =>
        new(dungeon, dungeon % 2 == 0 ? GameDifficulty.Hard : GameDifficulty.Easy, 1 + (dungeon - 1) % 3, room);

    /// <summary>Ends as the room begins to fade in.</summary>
    protected void Begin(Guide guide, Outing outing)
    {
        LetGo();
        _player = new Player();
        if (!Workflow.IsCreated)
            guide.Town(Past.Beginner);
        Dice.Rules.Seed(outing.Dungeon);
        Choice.Of(outing).Begin();
        guide.Run(0.1f);
        guide.Until(() => Outing.CanBegin && Living.Count > 0 && World.First<ScreenFader>() is { Opacity: < 1 });
    }

    protected void Play(Guide guide, Func<bool> happened) => guide.Until(() =>
    {
        var health = Health(Hero);
        health.Value = Math.Max(health.Value, health.MaxValue * 0.7f);
        _player.Turn();
        return happened();
    }, most: 120);

    protected void Play(Guide guide, float seconds)
    {
        var end = Clock.RealTime + seconds;
        Play(guide, () => Clock.RealTime > end);
    }

    /// <summary>Nothing takes more than half of his health.</summary>
    protected static void KeepHeroAlive()
    {
        var health = Health(Hero);
        health.OnValueChanged += (_, _) => health.Value = Math.Max(health.Value, health.MaxValue / 2);
    }

    protected static void LetGo() => new Hands().LetGo();

    protected static Trait Health(Character character) => character.Controller.GetModule<AttributesModule>()!.Hits;

    /// <summary>One more creature, so far from the hero.</summary>
    protected static EnemyCharacter Summon(int id, float x, float z, CreatureQuality quality = CreatureQuality.Common) =>
        Outing.Summon(id, Hero.Object.Position + new Vector3(x, 0, z), quality);
}
