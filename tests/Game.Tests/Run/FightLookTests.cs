/*
 * Plays through rooms and boss arenas and checks what the player sees and suffers there: peace
 * before he moves, names, bars, warnings and the end of a boss. Begin opens the wanted dungeon and
 * room, then the test changes the hero or a creature and lets frames pass. Health reads the
 * current hero's trait on each access, so it can be used before and after a new start.
 */
using Game.Tests.Characters;
using Playing;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>What a player is shown of real fights.</summary>
public sealed class FightLookTests : RealOuting
{
    private static Trait Health => Hero.Module<AttributesModule>().Hits;

    [Fact]
    public void A_newcomer_s_first_minute_with_hands_off_costs_no_health()
    {
        Past.StartGame();
        WaitFor(GameScenes.Run);
        AssertPeaceUntilHeWalks();
    }

    /// <summary>
    /// The run is begun and then resumed, so the peace must hold in ordinary rooms and in the arena
    /// after a return too.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(4, 6)]
    [InlineData(6, Outing.Arena)]
    public void Nor_does_the_first_minute_of_a_continued_run(int dungeon, int room)
    {
        Begin(new Outing(dungeon, GameDifficulty.Hard, Room: room));
        Resume();
        AssertPeaceUntilHeWalks();
    }

    [Theory]
    [InlineData(1, "Gatepost")]
    [InlineData(4, "Mother Drill")]
    public void A_boss_has_a_name_and_bursts_and_the_lamp_lights_in_sight_while_his_loot_comes_home(int dungeon, string name)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        Assert.True(Shows(name));
        var (boss, lamp) = (Living.Single(), World.First<GreatLamp>()!);
        // Body and coins are taken before the kill, as both are needed when the boss is already
        // gone.
        var (body, coins) = (boss.Module<EnemyGraphicsModule>().Body!, boss.Module<LootModule>().Coins);
        Kill(boss);
        Wait(0.5f);
        Assert.True(body.ActiveInScene);
        Host.Until(() => lamp.IsLit);
        Assert.False(body.ActiveInScene);
        Assert.InRange(Camera.Main!.ToView(lamp.Object.Position + Vector3.UnitY * 2).Y, 0.3f, 0.95f);
        Host.Until(() => Focused == Windows.GameResult);
        Assert.True(Screen<GameResultController>().Products.Value.Single(stack => stack.ProductID == ProductID.Coins).Count >= coins);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(4)]
    public void No_boss_gets_into_the_stone_however_the_hero_hugs_the_walls(int dungeon)
    {
        Begin(new Outing(dungeon, Room: Outing.Arena));
        Hero.Module<PlayerBehaviourTreeModule>().Current!.Enabled = false;
        var boss = Living.Single().Object;
        var (middle, least) = (boss.Position, float.MaxValue);
        // Six places around the middle: the integer division turns the second three by 50 degrees,
        // which gives 60, 180, 300, then 110, 230 and 350.
        for (var corner = 0; corner < 6; corner++)
        {
            Assert.True(Ground.Nearest(middle + Vector3.Transform(Vector3.UnitZ * 9, Turn.ByYaw(60 + corner * 120 + corner / 3 * 50)), 9, out var place));
            for (var frame = 0; frame < 500; frame++)
            {
                // The hero is pinned and healed in each frame, so the boss keeps pressing towards
                // the wall for all 500 frames. The smallest room around the boss must stay above
                // three quarters of his radius.
                Hero.At(place.X, place.Z);
                Health.Value = Health.MaxValue;
                Host.Step();
                least = Math.Min(least, Ground.RoomAt(boss.Position));
            }
        }
        Assert.True(least > 0.75f * boss.Get<GroundAgent>()!.Radius, $"{least} of {boss.Get<GroundAgent>()!.Radius}");
    }

    [Fact]
    public void An_elite_s_bonuses_are_named_once_and_fit_in_every_language()
    {
        Begin(new Outing(5, GameDifficulty.Hard));
        var (bar, view) = (Screen<HPBarsManager>().MinionHpBarController, Screen<HPBarsManager>().MinionHpBarView);
        BonusType[] longest = [BonusType.MeleeDamageReduction, BonusType.RangedDamageReduction, BonusType.MovementSpeed, BonusType.AttackSpeed];
        for (var i = 0; i < 8; i++)
        {
            AppSettings.Instance.Language.Value = Localization.Neighbour(AppSettings.Instance.Language.Value, 1);
            view.Show();
            // The first bonus is passed twice, so five entries must yield four names. Equal font
            // and letter sizes then show that the text was not shrunk to fit.
            bar.SetBonuses([.. longest, longest[0]]);
            Host.Step();
            Assert.Equal(longest.Length, view._bonusTypes!.Text.Split(", ").Length);
            Assert.Equal(view._bonusTypes.Font.Size, view._bonusTypes.LetterSize);
        }
    }

    /// <summary>
    /// The room is cleared first so that no blow shifts the health during the 4 s. The shares lie
    /// just either side of 0.3.
    /// </summary>
    [Fact]
    public void A_strong_hero_is_warned_below_three_tenths_of_his_health()
    {
        Begin(new Outing(6, GameDifficulty.Hard));
        ClearRoom();
        var screen = Camera.Main!.Object.Get<PostEffects>()!;
        foreach (var (share, warns) in ((float, bool)[])[(0.32f, false), (0.28f, true)])
        {
            Health.Value = Health.MaxValue * share;
            Wait(4);
            Assert.Equal(warns, screen.Blood);
        }
    }

    private void AssertPeaceUntilHeWalks()
    {
        var (health, creatures) = (Health.Value, Living.Count);
        // 600 steps of 0.1 s make one minute.
        Host.Step(600, 0.1f);
        Assert.Equal((health, creatures), (Health.Value, Living.Count));

        Devices.Of(Key.W).IsPressed = true;
        // A creature must notice him within 3 s of walking, which proves that the peace did not
        // come from creatures unable to fight.
        Host.Until(() => Living.Exists(creature => creature.Module<BaseEnemyModule>().Enemy is not null), limit: 3);
    }
}
