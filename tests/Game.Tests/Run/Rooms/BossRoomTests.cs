/*
 * Checks what surrounds a boss fight: what a break keeps of it, the well in the room before, the
 * curses drawn in the arena, and the traps that go when the boss falls. Health is written straight
 * into the Trait through Wound, so a test can set up any state without dealing a hit. Resume then
 * stands for leaving and coming back, with or without the game having been killed, and the health
 * properties are read again afterwards.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;

namespace Game.Tests.Run;

/// <summary>The way to a boss, and the way back to him after a break.</summary>
public sealed class BossRoomTests : RealOuting
{
    private const int Lanternwood = 2;

    /// <summary>
    /// Looked up anew at each access, so after Resume it reads the boss of that moment. Single
    /// throws unless exactly one living boss is there.
    /// </summary>
    private static Trait BossHealth => Living.Single(one => one.Boss).Module<AttributesModule>().Hits;

    private static Trait Health => Hero.Module<AttributesModule>().Hits;

    [Fact]
    public void After_a_break_the_boss_is_as_wounded_as_the_hero_left_him_and_so_is_the_hero()
    {
        Begin(new Outing(Lanternwood, Room: Outing.Arena));
        Wound(BossHealth, 0.6f);
        Wound(Health, 0.5f);
        // The second round shows that what was loaded is itself saved again without loss.
        for (var days = 0; days < 2; days++)
        {
            Resume();
            Assert.Equal((0.6f, 0.5f), (MathF.Round(BossHealth.Progress, 2), MathF.Round(Health.Progress, 2)));
        }

        // killed, the game knows only its last save, of him as of his boss
        Wound(BossHealth, 0.2f);
        // These lower values come after the last save, so a killed game must bring back 0.6 and
        // 0.5 instead.
        Wound(Health, 0.1f);
        Resume(isKilled: true);
        Assert.Equal((0.6f, 0.5f), (MathF.Round(BossHealth.Progress, 2), MathF.Round(Health.Progress, 2)));
    }

    [Fact]
    public void After_a_break_any_other_fight_begins_again_as_at_the_door_but_not_for_the_fallen()
    {
        Begin(new Outing(Lanternwood));
        Wound(Health, 0.5f);
        Resume();
        Assert.Equal((1, SparksModule.Most), (Health.Progress, Hero.Module<SparksModule>().Lit.Value));
        // Health of zero is the exception to the fresh start: the fallen hero must come back
        // fallen and not healed.
        Wound(Health, 0);
        Resume();
        Assert.Equal(0, Health.Value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whose_game_ends_over_a_beaten_boss_has_one_more_blow_to_strike_and_then_has_won(bool isKilled)
    {
        Begin(new Outing(Lanternwood, Room: Outing.Arena));
        Kill(Living.Single(one => one.Boss));
        Wait(0.1f);
        Resume(isKilled);
        // The beaten boss returns with a sliver of health, between 0.1 and 2 percent, so the room
        // still has to be cleared before the result window opens.
        Assert.InRange(BossHealth.Progress, 0.001f, 0.02f);
        ClearRoom();
        Host.Until(() => Focused == Quendal.Core.Windows.GameResult, limit: 20);
        Assert.Null(Runs.Data);
    }

    [Theory]
    [MemberData(nameof(AfterTheFirst))]
    public void Before_each_boss_stands_a_well_that_waits_until_the_room_is_won(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        // The arena is entered first only to learn its index; the room before it is that index
        // less one.
        var arena = Get<MapDataModule>().CurrentRoomIndex;
        GoOn(new Outing(dungeon, Room: arena - 1));
        Assert.True(Get<MapDataModule>().NextRoomIsBoss);
        var well = World.All<AltarRegion>().Single(altar => altar._type == AltarType.Healing);
        Wound(Health, 0.5f);
        ClearRoom();
        Hero.Object.Position = well.Object.Position - Vector3.UnitZ * 1.5f;
        Wait(0.7f);
        Assert.Equal(Quendal.Core.Windows.HealingAltar, Focused);
    }

    /// <summary>Murk is no cheap way to heal before him.</summary>
    [Fact]
    public void Over_a_boss_comes_no_curse_that_asks_for_its_price_later()
    {
        string[] biting = ["BlindedChargeCurse", "ItHurtsCurse", "ExplodedCorpseCurse", "ReinforcementEnemiesCurse", "DeathThroesCurse"];
        Begin(new Outing(Lanternwood, Room: Outing.Arena));
        for (var draws = 0; draws < 20; draws++)
        {
            Assert.True(Hero.CurseModule!.GenerateNextCurse());
            Assert.Contains(Hero.CurseModule.Curses[^1].GetType().Name, biting);
            // Curses are removed after each second draw, so draws happen in turn with none and
            // with one already held. ToList copies the list, because removing from it while
            // walking through it would fail.
            if (draws % 2 == 1)
                Hero.CurseModule.Curses.ToList().ForEach(Hero.CurseModule.RemoveCurse);
        }
    }

    /// <summary>The room is won a moment later: nobody shall run from the crown of a steward who has fallen.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(5)]
    public void What_a_boss_s_room_has_announced_for_him_goes_as_he_falls(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        LetTheHeroEndureAll();
        var boss = Living.Single(one => one.Boss);
        Host.Until(() => boss.Module<BaseEnemyModule>() is { Enemy: not null });
        // Just under half, the share below which the boss is roused and his room joins in.
        Wound(boss.Module<AttributesModule>().Hits, 0.49f);
        Host.Until(IsMarked, limit: 40);
        Kill(boss);
        Host.Step();
        Assert.False(IsMarked());
        // A second look one second later catches a mark that would only be set after his fall.
        Wait(1);
        Assert.False(IsMarked());

        static bool IsMarked() =>
            TrapMark.Shown.Exists(static mark => mark.Object.GetAbove<ModulesController>()?.GetModule<BossTrapModule>() is { _isNews: true });
    }

    private static void Wound(Trait health, float left) => health.Value = left * health.MaxValue;
}
