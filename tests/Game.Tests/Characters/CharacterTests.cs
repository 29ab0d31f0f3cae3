/*
 * Checks the life of a character from entering to death, and which of its modules are told what
 * and when. Diary is a module that writes down each call it gets, so the tests compare its entries
 * with the expected order. Two tests hold back the start of the scene and invoke OnLoaded by hand,
 * to separate the start of play from the start of rounds.
 */
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Game.Tests.Characters;

public class CharacterTests
{
    [Fact]
    public void Modules_start_with_the_scene_and_rounds_with_the_room()
    {
        using var arena = new Arena(started: false);
        var log = new Diary();
        Arena.Creature(100, log);
        // The room is already prepared, so the round starts on entry, but play waits for the scene
        // to load.
        Assert.Equal(["round"], log.Entries);

        Workflow.Instance.OnLoaded!();
        arena.Map.InvokeRoomPrepared();
        Assert.Equal(["round", "play", "round"], log.Entries);
    }

    [Fact]
    public void A_character_that_goes_while_the_scene_still_starts_never_plays()
    {
        using var arena = new Arena(started: false);
        var log = new Diary();
        Arena.Creature(100, log).Destroy();
        arena.Wait(0.02f);
        // Called with a null check, unlike above, because nobody may be listening once the
        // character is gone.
        Workflow.Instance.OnLoaded?.Invoke();
        arena.Map.InvokeRoomPrepared();
        Assert.Equal(["round", "end"], log.Entries);
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(0, true)]
    public void An_exit_ends_the_round_only_when_no_creature_is_left(int toCome, bool ends)
    {
        using var arena = new Arena();
        // The counting module is initialised and registered before any creature enters.
        var (enemies, log) = (new MapEnemiesModule(), new Diary());
        enemies.Initialize();
        Workflow.Instance.DIContainer.Set(enemies);
        Arena.Creature(100, new BreakupCreatureModule { BreakupCreature = new CreatureData(), BreakupCreatureCount = toCome });
        // It names no creature to break up into, so its 5 adds nothing and the count equals
        // toCome.
        Arena.Creature(100, new BreakupCreatureModule { BreakupCreatureCount = 5 });
        Assert.Equal(toCome, enemies.RemainingEnemyCount);

        Arena.Hero(100, log);
        var door = new SphereCollider { Radius = 1, IsTrigger = true };
        World.Add(new SceneObject { Components = { door, new EndPortal() } });
        // The collider is switched on once the portal is in the world; the hero stands at the same
        // spot and touches it at once.
        door.Enabled = true;
        arena.Wait(0.1f);
        Assert.Equal(ends, log.Entries.Contains("round over"));
    }

    [Fact]
    public void Everyone_hears_of_a_death_before_the_dead_ones_own_modules()
    {
        using var arena = new Arena();
        var log = new Diary();
        var creature = Arena.Creature(100, log);
        Character.OnCharacterDeath += dead => log.Entries.Add(dead == creature ? "announced" : "somebody else");
        arena.Wait(3);
        creature.Strike(100);
        // Only the last two entries matter, as earlier ones come from the start of play and round.
        Assert.Equal(["announced", "dead"], log.Entries[^2..]);
        Assert.Equal(3, creature.TimeOfLife, 0.001f);
    }

    /// <summary>
    /// Either reason is enough to refuse: elite quality, or being a goblin even at common quality.
    /// </summary>
    [Theory]
    [InlineData(CreatureQuality.Minion, false, true)]
    [InlineData(CreatureQuality.Elite, false, false)]
    [InlineData(CreatureQuality.Common, true, false)]
    public void Only_lesser_creatures_lose_their_head(CreatureQuality quality, bool goblin, bool can) =>
        Assert.Equal(can, new EnemyCharacter { Quality = quality, IsTreasureGoblin = goblin }.CanGetHeadshot);

    /// <summary>Writes down what its character is told.</summary>
    private sealed class Diary : BaseModule
    {
        public List<string> Entries { get; } = [];

        /// <summary>
        /// Needs an AttributesModule beside it, which Arena.Enter adds to every fighter.
        /// </summary>
        public override void Initialize() => Controller.GetModule<AttributesModule>()!.OnDeath += () => Entries.Add("dead");

        public override void Deinitialize() => Entries.Add("end");

        public override void Play() => Entries.Add("play");

        public override void RoundStarted() => Entries.Add("round");

        public override void RoundEnded() => Entries.Add("round over");
    }
}
