using Playing;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.UI;

namespace Game.Tests.Run;

/// <summary>The scripted player in each bonus room. He comes hurt and murky, and finds the room's creatures dead.</summary>
public sealed class BonusRoomTests : RealBonusRoom
{
    private readonly List<string> _windows = [];

    private Standing? _afterFight;

    private static int Skulls => Get<DungeonInventory>().CommonProductCount(ProductID.Skull);

    [Theory]
    [InlineData("Well", "Health Murk", Windows.HealingAltar)]
    [InlineData("Cleansing altar", "Murk", Windows.CleanseCorruption)]
    [InlineData("Trainer", "Growth", Windows.Trainer)]
    [InlineData("Altar", "Growth", Windows.AttributeAltar)]
    [InlineData("Relic altar", "Growth", Windows.RelicAltar)]
    [InlineData("Grindstone", "Growth", Windows.WeaponUpgradeAltar)]
    [InlineData("Roulette", "Bag", "DungeonRoulette Rewards DungeonRoulette Rewards")]
    [InlineData("Treasure", "Bag", "OpenLockpicking Lockpicking")]
    public void A_room_gives_what_its_sign_promised_and_a_crash_neither_loses_nor_doubles_it(string piece, string gifts, string windows)
    {
        Begin(Outing.To(piece));
        Health.Value = Health.MaxValue / 2;
        Curses.TryCorrupt(10);
        Runs.ReachCheckpoint(roomCleared: false);
        var (room, entered) = (Get<MapDataModule>().CurrentRoomID, Belongings);

        // killed with the gift in his hands, he finds the room as he entered it
        Play(piece, () => _windows.Count > 0 && Focused is null && HasAll(gifts));
        Resume(isKilled: true);
        Assert.Equal(entered, Belongings);

        Play(piece, () => Runs.Data!.RoomID != room);
        Assert.StartsWith(windows, string.Join(' ', _windows)); // chance may have put a locked chest there, too
        Assert.True(HasAll(gifts));

        // killed in the next room, he keeps it
        var left = Belongings;
        Resume(isKilled: true);
        Assert.Equal(left, Belongings);
    }

    [Fact]
    public void The_urns_of_a_skull_room_give_skulls_and_a_crash_neither_loses_nor_doubles_them()
    {
        Enter("Skulls");
        var found = BreakUrns();

        Resume(isKilled: true);
        Assert.Equal(0, Skulls);
        Settle();
        Assert.Equal(found, BreakUrns());

        LeaveRoom();
        var left = Skulls;
        Resume(isKilled: true);
        Assert.Equal(left, Skulls);
    }

    [Theory]
    [InlineData("Relic altar", 0, 0, 1)]
    [InlineData("Grindstone", 1, 1, 1)]
    public void Two_cards_of_a_forgotten_altar_are_free_and_the_urns_beside_a_grindstone_pay_for_one(string piece, params int[] prices)
    {
        Enter(piece);
        if (piece == "Grindstone")
            BreakUrns();
        var skulls = Skulls;
        WalkUpTo<AltarRegion>();
        var view = World.All<AltarView>().Single(view => view._controller.ID == Focused);
        var cards = Enumerable.Range(0, 3).Select(i => ControllerLocator.Get<PowerUpController>(view._cardsView.GetItemController(i)!)!).ToList();
        Assert.Equal(prices, cards.Select(card => card.ShowCoins.Value || card.ShowCurse.Value ? 1 : 0));
        Assert.Equal([false, false, true], cards.Select(card => card.ShowCurse.Value));

        view._cards.OnItemSelect(0);
        Wait(0.7f);
        Assert.Equal((skulls - cards[0].Coins.Value, 0f, null), (Skulls, Curses.Corruption.Value, Focused));
        Assert.Contains(Get<PowerUpModule>().ActivePowerUps, owned => owned.PowerUpID == cards[0].PowerUpID);

        // it has given what it had
        WalkUpTo<AltarRegion>();
        Assert.Null(Focused);
    }

    [Theory]
    [InlineData("Hold the lamp")]
    [InlineData("Walk the grate")]
    [InlineData("Quick hands")]
    [InlineData("Hold out")]
    [InlineData("Wave after wave")]
    public void The_chests_of_a_challenge_are_neither_lost_nor_doubled_by_a_crash(string piece)
    {
        Begin(Outing.To(piece));
        CrashBeforeAndBehindTheDoor(() =>
        {
            var activity = World.First<MapRoomActivityController>()!;
            Host.Until(() => activity.IsRunning);
            activity.SetPoints(activity.PointsMax);
            activity.Finish();
            Wait(6);
        });
    }

    [Fact]
    public void A_curse_is_back_after_a_crash_at_its_altar_and_stays_washed_off_behind_the_door()
    {
        Enter("Cleansing altar");
        Curses.Set(nameof(CurseModule.OpenedCurseSlots), 1);
        Curses.AddCurse(Get<CurseService>().GetCurse(1), show: false);
        CrashBeforeAndBehindTheDoor(() =>
        {
            Settle();
            WalkUpTo<AltarRegion>();
            Click("ui/cleanse");
        });
        Assert.Empty(Curses.Curses);
    }

    /// <summary>The deed changes what the hero has. A crash in its room takes it back, so that it can be done again; one in the next room does not.</summary>
    private void CrashBeforeAndBehindTheDoor(Action deed)
    {
        Runs.ReachCheckpoint(roomCleared: false);
        var entered = Belongings;
        deed();
        Assert.NotEqual(entered, Belongings);
        Resume(isKilled: true);
        Assert.Equal(entered, Belongings);

        deed();
        Assert.NotEqual(entered, Belongings);
        LeaveRoom();
        var left = Belongings;
        Resume(isKilled: true);
        Assert.Equal(left, Belongings);
    }

    /// <summary>Returns how many skulls they gave.</summary>
    private int BreakUrns()
    {
        Wait(5);
        var before = Skulls;
        var urns = World.All<DestructibleMapObject>().FindAll(thing => thing.Object.Name == "Skull urn");
        foreach (var urn in urns)
        {
            Hero.Object.Position = urn.Object.Position - Vector3.UnitZ * 0.9f;
            Host.Until(() => !urn.CanBeHit(null));
        }

        Wait(5);
        Assert.True(Skulls > before);
        return Skulls - before;
    }

    private void Play(string piece, Func<bool> isOver)
    {
        Settle();
        if (piece == "Treasure")
            Outing.PlaceChest(drop: 0, lockValue: 0);
        Wait(3);
        _afterFight = Belongings;
        var player = new Player();
        _windows.Clear();
        Manager.OnOpened += window => _windows.Add(window.ID);
        Host.Until(() =>
        {
            player.Turn();
            return isOver();
        }, limit: 90);
        new Hands().LetGo();
    }

    /// <param name="gifts">Names of the parts of a <see cref="Standing"/> that the room has changed since its fight.</param>
    private bool HasAll(string gifts) =>
        gifts.Split(' ').Select(typeof(Standing).GetProperty).All(part => !Equals(part!.GetValue(_afterFight), part.GetValue(Belongings)));
}
