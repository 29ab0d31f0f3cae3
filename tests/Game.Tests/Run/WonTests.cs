/*
 * Plays real outings through RealOuting and checks what a won room or a death leads to: which
 * window opens, what the hero takes home, and what can still hurt him. Most tests begin an outing,
 * let creatures appear, fell them with BeatEverybody or Kill, and then step the host until a
 * window, a cleared room or a time limit ends the wait. The order matters: dangers are set up
 * before the last creature falls where the win must remove them, and after it where the win must
 * blunt them.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;
using static Playing.Creatures;

namespace Game.Tests.Run;

public sealed class WonTests : RealOuting
{
    /// <summary>
    /// LongNight is handed to Outing as its dungeon number, BurstingCorpses to CurseService as the
    /// number of a curse.
    /// </summary>
    private const int LongNight = 1001, BurstingCorpses = 6;

    /// <summary>
    /// Each danger strikes at another moment: the curse must be there before the creatures die,
    /// since it works through their corpses, while poison and the blow are added once everybody is
    /// beaten.
    /// </summary>
    [Theory]
    [InlineData(6, "poison")]
    [InlineData(6, "a corpse that bursts")]
    [InlineData(6, "a blow that was on its way")]
    [InlineData(LongNight, "poison")]
    [InlineData(LongNight, "a corpse that bursts")]
    public void Nothing_takes_the_victory_from_whoever_has_beaten_the_last_creature(int dungeon, string danger)
    {
        var died = false;
        Begin(new Outing(dungeon, Room: Outing.Arena));
        Wait(1);
        if (danger == "a corpse that bursts")
            Get<CurseModule>().AddCurse(Get<CurseService>().GetCurse(BurstingCorpses), show: false);
        BeatEverybody();

        GameDeathController.OnPlayerDeath += () => died = true;
        var health = Get<AttributesModule>(DIConstants.Player).Hits;
        // Health is set to a known 40 after the victory, so the last check can tell that none of
        // it was lost.
        health.Value = 40;
        if (danger == "poison")
            Hero.Module<PoisonDOTModule>().Add("spore", 5, 5, 8);
        if (danger == "a blow that was on its way")
            Hero.GetHit(new Hit(null, Vector3.Zero, Vector3.Zero, 1, isHeadshot: true), out _);
        // The wait ends on either window. A defeat therefore shows up below as the wrong window
        // beside the other two values, and not just as a wait that ran out.
        Host.Until(() => Focused is Windows.GameResult or Windows.GameDeath, limit: 30);
        Assert.Equal((false, Windows.GameResult, false), (died, Focused, Screen<GameResultController>().GameOver.Value));
        Assert.True(health.Value >= 40); // a level that he reaches meanwhile heals
    }

    /// <summary>
    /// Four ways lead home from a beaten boss. They share the walk in the arena at the start and
    /// the result window at the end, and differ only in the switch between them.
    /// </summary>
    [Theory]
    [InlineData("by the door")]
    [InlineData("by the menu")]
    [InlineData("by the door on the next day")]
    [InlineData("by standing still for long")]
    public void Whoever_has_beaten_the_boss_looks_round_for_as_long_as_he_likes_and_goes_home_with_all_he_has_found(string way)
    {
        Begin(new Outing(2, Room: Outing.Arena));
        Wait(1);
        BeatEverybody();
        // Even steps hold A and odd steps hold D, ten of each, so he keeps moving to and fro.
        // Focused is checked after each step, so a result window that opens by itself during the
        // walk fails the test.
        for (var step = 0; step < 20; step++)
        {
            Devices.Of(step % 2 == 0 ? Key.A : Key.D).IsPressed = true;
            Wait(1);
            Devices.Of(step % 2 == 0 ? Key.A : Key.D).IsPressed = false;
            Assert.Null(Focused);
        }

        Assert.True(Shows("The way home"));
        if (way == "by the door on the next day")
            Resume(isKilled: true);
        // This also covers the resumed outing: a boss that was beaten before Resume must not stand
        // there again.
        Assert.Empty(Living);
        // Straight after Resume the lamp may still be dark. That way runs into the default branch
        // below, which demands the light once the door is open.
        Assert.True(World.First<GreatLamp>()!.IsLit || way == "by the door on the next day");
        switch (way)
        {
            case "by the menu":
                Back();
                Click("ui/exit_run");
                break;
            case "by standing still for long":
                Wait(16);
                break;
            default:
                // The door has to be open before he is put into it, so the move waits for IsOpen.
                Host.Until(() => World.First<EndPortal>()!.IsOpen);
                Assert.True(World.First<GreatLamp>()!.IsLit);
                Hero.Object.Position = World.First<EndPortal>()!.Object.Position;
                break;
        }

        Host.Until(() => Focused == Windows.GameResult, limit: 1);
        Assert.False(Screen<GameResultController>().GameOver.Value);
        // Single also demands that the coins come as one stack and not as several.
        Assert.True(Screen<GameResultController>().Products.Value.Single(find => find.ProductID == ProductID.Coins).Count >= 130);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void A_boss_leaves_coins_gems_and_a_rare_piece_that_is_better_than_all_that_the_hero_has_for_its_place(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        var adviser = Get<GearAdviser>();
        // Worn pieces are set to level 5 and the bag gets an Uncommon piece of level 6 for each
        // common design, so the prize has to beat both what he wears and what he carries.
        foreach (var worn in adviser.Worn)
            worn.Level = 5;
        foreach (var known in Get<GameDesignDatabase>().EquipItems.Values.Where(known => known.RarityMin == ItemRarity.Common))
            Get<InventoryService>().Add(new EquipItem(known, 6, ItemRarity.Uncommon));
        // The list is copied before the fight, so the prize cannot be among the pieces it is
        // compared with.
        var owned = Get<InventoryService>().Equipments.Value.ToList();
        Wait(1);
        BeatEverybody();
        Host.Until(() => Focused == Windows.GameResult, limit: 30);
        var finds = Screen<GameResultController>().Products.Value;
        var design = Get<GameDesignDatabase>().EquipItems;
        // Coins and gems are among the finds too; only products with an entry in EquipItems can be
        // made into a piece.
        var prize = finds.First(find => find.Rarity >= ItemRarity.Rare && design.ContainsKey(find.ProductID));
        var piece = new EquipItem(design[prize.ProductID], prize.Level, prize.Rarity);
        Assert.DoesNotContain(piece.Data.ItemType, new[] { ItemType.Boots, ItemType.Amulet });
        Assert.True(piece.Level > adviser.GetWornLevel(piece.Data.ItemType));
        Assert.True(adviser.IsImprovement(piece));
        // Same asks for this very object, so an owned piece that is merely as good would not pass
        // as the best.
        Assert.Same(piece, adviser.FindBest([.. owned.Where(item => item.Data.ItemType == piece.Data.ItemType), piece]));
        Assert.InRange(Count(ProductID.Coins), dungeon == 1 ? 80 : 200, 10_000);
        Assert.InRange(Count(ProductID.Gems), dungeon == 1 ? 4 : 8, 1000);

        // Sums over the stacks, since the finds may hold one product more than once: stacks of 50
        // and 40 coins would count as 90 and pass the 80 of dungeon 1.
        int Count(int product) => finds.Where(find => find.ProductID == product).Sum(find => find.Count);
    }

    [Fact]
    public void The_red_edge_of_low_health_goes_with_the_boss()
    {
        Begin(new Outing(2, Room: Outing.Arena));
        Wait(1);
        // A fifth of his health is left, and the wait gives the red edge time to appear. Without
        // the check that it is there, its absence after the victory would prove nothing.
        Hero.Module<AttributesModule>().Hits.Value *= 0.2f;
        Wait(4);
        Assert.True(World.First<PostEffects>()!.Blood);
        BeatEverybody();
        Wait(0.1f);
        Assert.False(World.First<PostEffects>()!.Blood);
    }

    [Fact]
    public void The_bombs_of_a_fallen_boss_do_not_go_off()
    {
        Begin(new Outing(4, Room: Outing.Arena));
        // He has to live until the first bomb lies there, however long the boss takes within the
        // limit.
        LetTheHeroEndureAll();
        Host.Until(() => World.All<BaseAOE>().Count > 0, limit: 30);
        // He stands on the bomb, so that it would reach him if it went off.
        Hero.Object.Position = World.First<BaseAOE>()!.Object.Position;
        Kill(Living.Single());
        var blows = 0;
        // Counting starts only after the boss is dead, which leaves out the blows of the fight
        // itself.
        Hero.Module<HitableModule>().OnAnyHit += _ => blows++;
        Wait(0.1f);
        Assert.Empty(World.All<BaseAOE>());
        Wait(3);
        Assert.Equal(0, blows);
    }

    /// <summary>
    /// The hero dies in the arena or in room 1 of the same dungeon, and only FellToBoss may differ
    /// in the news that reaches the town.
    /// </summary>
    [Theory]
    [InlineData(Outing.Arena, true)]
    [InlineData(1, false)]
    public void Those_at_home_hear_whether_it_was_the_boss(int room, bool isBoss)
    {
        Begin(new Outing(3, Room: room));
        Kill(Hero);
        Host.Until(() => Focused == Windows.GameResult, limit: 30);
        Assert.Equal(new Homecoming(3, IsWon: false, LitLamp: false, FellToBoss: isBoss, FoundTreasure: false), Get<TownTalk>().News);
    }

    [Fact]
    public void What_the_last_creatures_of_a_room_have_thrown_hurts_nobody_but_its_traps_soon_do()
    {
        Begin(new Outing(2));
        Wait(1);
        BeatEverybody();
        // The same strike of 20 is tried twice: right after the victory it must do nothing, and
        // some time after the room is cleared it must hurt again.
        Assert.Equal(0, Hero.Strike(20));
        Host.Until(() => Get<MapEventsModule>().IsRoomCleared);
        Wait(2);
        Assert.NotEqual(0, Hero.Strike(20));
    }

    /// <summary>Burning, poison and traps included. In the next room he is as mortal as ever.</summary>
    [Fact]
    public void As_the_last_creature_falls_a_ring_of_light_sets_out_and_reaches_the_door_as_it_opens()
    {
        Begin(new Outing(2));
        Wait(1);
        LetTheHeroEndureAll();
        var (wave, rooms) = (World.First<RoomCheer>()!._wave, Get<MapEnemiesModule>());
        // The condition is polled again and again, and the radius is checked before Win is called.
        // So the ring has to stay at zero until the poll in which the last creature falls.
        Host.Until(() =>
        {
            Assert.Equal(0, wave.Radius);
            Win();
            return rooms.RemainingEnemyCount <= 0;
        }, limit: 60);
        Host.Step(3);
        Assert.InRange(wave.Radius, 0.5f, 2);
        Host.Until(() => Get<MapEventsModule>().IsRoomCleared, limit: 2);
        // The farthest door sets the measure. With a door 12 away, the radius must lie between 10
        // and 14 when the room counts as cleared.
        var door = World.All<EndPortal>().Max(one => Vector3.Distance(one.Object.Position, Hero.Object.Position));
        Assert.InRange(wave.Radius, door - 2, door + 2);
    }

    [Fact]
    public void Nobody_dies_in_a_room_that_is_won()
    {
        Begin(new Outing(2));
        Wait(1);
        var (health, fire) = (Hero.Module<AttributesModule>().Hits, Hero.Module<FireDOTModule>());
        fire.Add("embers", 5, 5, 20);
        // Makes sure that the fire has really taken hold, or else the empty list after the victory
        // would mean nothing.
        Assert.NotEmpty(Hero.Module<ConditionModule>().Conditions);
        BeatEverybody();
        Assert.Empty(Hero.Module<ConditionModule>().Conditions);
        Host.Until(() => Get<MapEventsModule>().IsRoomCleared);
        Wait(2);
        // Both fire and strike are far beyond his health. In a won room they may take him down to
        // one point, but not further.
        fire.Add("embers", 5000, 5000, 3);
        Hero.Strike(5000);
        Wait(4);
        Assert.Equal(1, health.Value);
        LeaveRoom();
        Host.Until(() => Living.Count > 0);
        // In the next room the protection must be gone. The strike is repeated within a short
        // limit until one kills him.
        Host.Until(() =>
        {
            Hero.Strike(50_000); // he may dodge one
            return !Hero.IsAlive;
        }, limit: 0.5f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_bomb_of_the_last_creature_does_not_outlive_it(bool hasLanded)
    {
        Begin(new Outing(3));
        Wait(1);
        var enemies = Get<MapEnemiesModule>();
        enemies.StopSpawning();
        LetTheHeroEndureAll();
        var thrower = Outing.Summon(Fusekeeper, Hero.Object.Position + new Vector3(3, 0, 0));
        // The summoned thrower has to count among those who remain. With IgnoreSpawnCount off and
        // the number raised by one, the room is won only when he falls, which makes him the last
        // creature once the others are killed.
        thrower.IgnoreSpawnCount = false;
        enemies.RemainingEnemyCount++;
        Living.FindAll(creature => creature != thrower).ForEach(Kill);
        // Waits for the state in question: a blast already on the ground, or a bomb still in the
        // air.
        Host.Until(() => hasLanded ? World.All<BaseAOE>().Count > 0 : World.All<ThrowableProjectile>().Exists(bomb => !bomb.IsDestroyed), limit: 30);

        var health = Hero.Module<AttributesModule>().Hits;
        health.Value = 1;
        Kill(thrower);
        Host.Step();
        // Destroyed projectiles may still be listed for a while, so only those that are not
        // destroyed count.
        Assert.DoesNotContain(World.All<BaseProjectile>(), shot => !shot.IsDestroyed && shot.Owner == thrower);
        Assert.DoesNotContain(World.All<BaseAOE>(), blast => blast.IsComing);
        Host.Until(() => Get<MapEventsModule>().IsRoomCleared);
        Wait(4);
        Assert.Equal(1, health.Value);
    }

    [Fact]
    public void The_dead_gain_no_level()
    {
        Begin(new Outing(LongNight));
        Wait(1);
        Kill(Hero);
        // The experience comes after his death. If it still gave a level, a window for that could
        // open first; the first window to appear must be that of his death.
        Get<PlayerLevelUpModule>().AddExperiences(10_000);
        Host.Until(() => Focused is not null);
        Assert.Equal(Windows.GameDeath, Focused);
    }

    /// <summary>The hero stands beside the one who dies last.</summary>
    private void BeatEverybody()
    {
        // Creatures take a while to appear, and the next line would fail on an empty list.
        Host.Until(() => Living.Count > 0);
        Hero.Object.Position = Living[^1].Object.Position;
        var enemies = Get<MapEnemiesModule>();
        // Spawning stops before the killing, so that no newcomer keeps the room from being won.
        enemies.StopSpawning();
        enemies.KillAllEnemies(includeBreakUpEnemies: true);
    }
}
