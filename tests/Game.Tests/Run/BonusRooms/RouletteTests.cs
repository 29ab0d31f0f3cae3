/*
 * Spins the wheel and checks what it gives, how long it turns and what it costs. Tests in the room
 * start with EnterWheelRoom, which has each later find noted in _found. SeedOf then looks for a
 * seed that lands on a wanted product, and this has to be set on Region before the hero comes
 * near, because coming near starts the free spin. When the wheel stops, the rewards window opens,
 * and Accept has to deal with it before a second spin can follow.
 */
using Quendal.Abilities;
using Quendal.Content;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>The wheel in its room.</summary>
public sealed class RouletteTests : RealBonusRoom
{
    private const int DailyQuest = 9, SecondSpinQuest = 1515;

    private readonly List<ProductStack> _found = [];

    private static OpenRouletteRegion Region => World.First<OpenRouletteRegion>()!;

    private static DungeonRouletteController Window => Screen<DungeonRouletteController>();

    /// <summary>
    /// The last two numbers bound the length of the spin in real seconds: 2 to 5 when it is played
    /// out, at most 0.6 when it is skipped.
    /// </summary>
    [Theory]
    [InlineData(false, 2, 5)]
    [InlineData(true, 0, 0.6f)]
    public void The_free_spin_starts_by_itself_and_gives_what_stands_under_the_pin(bool skips, float least, float most)
    {
        EnterWheelRoom();
        AppSettings.Instance.SkipRouletteAnimation.Value = skips;
        Region.FirstSpinSeed = SeedOf(ProductID.Gems);
        Hero.Object.Position = Region.Object.Position - Vector3.UnitZ * 1.5f;
        Host.Until(() => Window.IsSpinning);
        var start = Clock.RealTime;
        Host.Until(() => !Window.IsSpinning);

        Assert.InRange(Clock.RealTime - start, least, most);
        var wheel = World.First<RouletteView>()!;
        // The pin is at the top, so the slot whose centre is highest has won. Its X must also be
        // within 0.5 of the wheel's centre, or the wheel would have stopped between two slots.
        var top = wheel._slots.MaxBy(slot => ((Node)slot.Object).Corners.Center.Y)!;
        Assert.Equal(((Node)wheel._center).Corners.Center.X, ((Node)top.Object).Corners.Center.X, 0.5f);
        Assert.Equal((SheetIcons.Product(ProductID.Gems), 5), (top.Item.Value.Icon, top.Item.Value.Count));
        Assert.Equal([(ProductID.Gems, 5)], _found.Select(stack => (stack.ProductID, stack.Count)));
        Assert.Equal(MainMenuWindows.Rewards, Focused);
    }

    [Fact]
    public void A_press_of_the_pad_while_it_turns_hurries_this_spin_and_leaves_the_setting()
    {
        EnterWheelRoom();
        Tap("<Gamepad>/buttonSouth");
        WalkUpTo<OpenRouletteRegion>();
        Host.Until(() => Window.IsSpinning);
        Wait(1.1f);
        Assert.True(Window.IsSpinning);
        Tap("<Gamepad>/buttonSouth");
        var pressed = Clock.RealTime;
        Host.Until(() => !Window.IsSpinning);
        // The press came after more than a second of turning. The spin still needs at least 0.3
        // seconds to run out, so it is shortened and not cut off.
        Assert.InRange(Clock.RealTime - pressed, 0.3, 1.2);
        Assert.False(AppSettings.Instance.SkipRouletteAnimation.Value);
    }

    [Fact]
    public void The_second_spin_waits_for_its_advert_gives_double_and_is_the_last()
    {
        EnterWheelRoom();
        Region.FirstSpinSeed = Region.SecondSpinSeed = SeedOf(ProductID.Skull);
        var (gems, quests, side) = (Count(ProductID.Gems), Get<DailyQuestService>().QuestSystem, Get<DungeonQuestSystem>());
        WalkUpTo<OpenRouletteRegion>();
        Assert.False(quests.QuestIsWaitingForReward(DailyQuest));
        Host.Until(() => !Window.IsSpinning);
        Accept();
        Assert.True(quests.QuestIsWaitingForReward(DailyQuest));
        // The wheel's window is back after the first reward but stands still: the second spin
        // waits for a click, and its own quest is not yet fulfilled.
        Assert.Equal((Windows.DungeonRoulette, false, false), (Focused, Window.IsSpinning, side.QuestIsWaitingForReward(SecondSpinQuest)));

        Wait(0.6f);
        Back();
        Assert.Null(Focused);
        Assert.Equal("ui/roulette_second_spin", Region.Object.GetAbove<Offer>()!.Promise);
        WalkUpTo<OpenRouletteRegion>();
        // Two quick clicks may start only one spin. The finds prove it below: 75 from the first
        // spin, double that from the second, and nothing more.
        DoubleClick("ui/roulette_spin");
        Host.Until(() => Focused == MainMenuWindows.Rewards, limit: 30);
        Accept();
        Assert.Equal([75, 150], _found.Select(stack => stack.Count));
        Assert.Equal((gems, true), (Count(ProductID.Gems), side.QuestIsWaitingForReward(SecondSpinQuest)));

        WalkUpTo<OpenRouletteRegion>();
        Assert.Null(Focused);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void A_spin_for_gems_takes_them_once_and_does_not_turn_for_too_few(int missing, int spins)
    {
        EnterWheelRoom();
        Get<ProductService>().AddProduct(new ProductStack(ProductID.Gems, 60));
        var gems = Count(ProductID.Gems);
        // With one gem missing the price is all he has plus 1, which he cannot pay. Otherwise it
        // is 30, which the 60 gems added above cover.
        var price = new ProductStack(ProductID.Gems, missing > 0 ? gems + missing : 30);
        Window.InitializeToSpin(1, Region.GetSpinData(1)!.Rewards, new RouletteSpinPrice { Main = price }, SeedOf(ProductID.Skull), null, null);
        Manager.Open(Windows.DungeonRoulette);
        Wait(0.6f);

        Click("ui/roulette_spin");
        // Orders the spin again right after the click. A wheel that took both orders would charge
        // 60 instead of 30.
        Window.SpinCommand(SpintType.Paid);
        Wait(6);
        Assert.Equal((gems - spins * price.Count, spins), (Count(ProductID.Gems), _found.Count));
    }

    /// <summary>Whoever looks away saves, and may lose the game then.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Gems_for_a_spin_are_gone_only_together_with_what_it_has_won(bool hasStopped)
    {
        EnterWheelRoom();
        Region.FirstSpinSeed = Region.SecondSpinSeed = SeedOf(ProductID.Skull);
        Get<ProductService>().AddProduct(new ProductStack(ProductID.Gems, 60));
        var (gems, skulls) = (Count(ProductID.Gems), Skulls());
        WalkUpTo<OpenRouletteRegion>();
        Host.Until(() => !Window.IsSpinning);
        Accept();
        Window.SpinCommand(SpintType.Paid);
        Wait(1);
        if (hasStopped)
            Host.Until(() => Focused == MainMenuWindows.Rewards);

        // The loss of focus has to come before the kill, as it writes the save that Resume starts
        // from.
        Host.Focus(false);
        Resume(isKilled: true);
        // Stopped in time, the save holds both sides of the bargain: 30 gems less, 75 and 150
        // skulls more, and no spin left. Still turning, it holds neither: only the 75 of the free
        // spin are there, and the paid spin can be made again.
        Assert.Equal(
            hasStopped ? (gems - 30, skulls + 75 + 150, false) : (gems, skulls + 75, true), (Count(ProductID.Gems), Skulls(), Region.CanSecondarySpin));

        static int Skulls() => Get<DungeonInventory>().CommonProductCount(ProductID.Skull);
    }

    [Fact]
    public void A_wheel_without_data_says_so_and_offers_nothing()
    {
        EnterWheelRoom();
        // The error has to be announced before the region enters the world, since that is when it
        // is logged.
        Host.ExpectError("Missing roulette data in OpenRouletteRegion");
        var bare = new OpenRouletteRegion();
        // It is put where the hero stands, so its trigger touches him at once and would open the
        // window if there were anything to spin for.
        World.Add(new SceneObject { Position = Hero.Object.Position, Components = { new SphereCollider { IsTrigger = true }, bare } });
        Wait(0.2f);
        Assert.Contains(Host.Lines, line => line.Contains("Missing roulette data"));
        Assert.Equal((false, null), (bare.CanSpin, Focused));
    }

    [Fact]
    public void A_wheel_that_is_closed_while_it_turns_gives_its_reward_at_once_and_once()
    {
        EnterWheelRoom();
        Region.FirstSpinSeed = SeedOf(ProductID.Skull);
        WalkUpTo<OpenRouletteRegion>();
        Back();
        Assert.Equal([MainMenuWindows.Rewards], Manager.OpenedWindows.Select(window => window.ID));
        // A full spin takes at most 5 seconds, so a second reward from the interrupted one would
        // have arrived by then.
        Wait(5);
        Assert.Single(_found);
    }

    [Fact]
    public void A_scene_that_ends_while_the_wheel_turns_ends_quietly()
    {
        EnterWheelRoom();
        WalkUpTo<OpenRouletteRegion>();
        Scenes.Load(GameScenes.MainMenu);
        WaitFor(GameScenes.MainMenu);
        Assert.Empty(_found);
    }

    [Fact]
    public void A_developer_spins_each_spin_once_without_the_window()
    {
        EnterWheelRoom();
        Region.FirstSpinSeed = Region.SecondSpinSeed = SeedOf(ProductID.Skull);
        Get<MapController>().SpinRoulettes();
        Get<MapController>().SpinRoulettes();
        Assert.Equal([75, 150], _found.Select(stack => stack.Count));
        Assert.Equal((false, null), (Region.CanSpin, Focused));
    }

    [Fact]
    public void Rewards_come_by_their_weights_and_the_first_has_one_chance_more()
    {
        var rewards = new[] { 0, 0, 1, 2 }.Select(weight => new RouletteSpinRewardData { ProductStack = new(1, 1), Probability = weight }).ToList();
        var draws = Enumerable.Range(0, 4000).Select(seed => DungeonRouletteController.GetRewardIndex(rewards, seed)).ToList();
        // The weights 0, 0, 1, 2 behave like 1, 0, 1, 2, which add up to 4, so 4000 draws give
        // about 1000 for each point of weight. Rounding to whole thousands absorbs the scatter.
        Assert.Equal([1, 0, 1, 2], Enumerable.Range(0, 4).Select(index => (int)MathF.Round(draws.Count(draw => draw == index) / 1000f)));
    }

    private void EnterWheelRoom()
    {
        Enter("Roulette");
        // What still lies in the room has to be picked up before the handler is added, or it would
        // be counted among the wheel's rewards.
        Host.Until(() => Get<CollectItemsModule>().HasAll);
        Get<DungeonInventory>().OnPutted += _found.Add;
    }

    /// <summary>
    /// Tries the seeds from 0 to 999 on the rewards of the first spin and returns the first that
    /// lands on the product; First throws if none does. It needs the region, so the room must have
    /// been entered.
    /// </summary>
    private static int SeedOf(int product)
    {
        var rewards = Region.GetSpinData(0)!.Rewards;
        return Enumerable.Range(0, 1000).First(seed => rewards[DungeonRouletteController.GetRewardIndex(rewards, seed)].ProductStack.ProductID == product);
    }
}
