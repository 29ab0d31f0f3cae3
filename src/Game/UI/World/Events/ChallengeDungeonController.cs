using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The card of one challenge dungeon: what the next entry costs, how many are left, and when there are new ones.</summary>
internal sealed class ChallengeDungeonController : BaseController
{
    internal EnterChallengeDungeonBadgeController? _enterBadgeController;

    [Inject] internal ChallengeDungeonService _challengeDungeonService = null!;
    [Inject] internal DungeonService _dungeonService = null!;
    [Inject] internal GearAdviser _adviser = null!;

    public ObservableProperty<ChallengeDungeonData?> DungeonData { get; } = new();
    public ObservableProperty<PaymentData> EnterPrice { get; } = new();

    /// <summary>The entries that are left today.</summary>
    public ObservableProperty<int> Entries { get; } = new();

    /// <summary>0 for any number.</summary>
    public ObservableProperty<int> EntriesMax { get; } = new();

    public ObservableProperty<bool> ShowShop { get; } = new();
    public ObservableProperty<bool> CanEnter { get; } = new();

    /// <summary>Of those that the player has never entered it is the one that has opened last.</summary>
    public ObservableProperty<bool> IsNew { get; } = new();

    /// <summary>The hero would go in with gear that he has long outgrown.</summary>
    public ObservableProperty<bool> IsGearBehind { get; } = new();

    /// <summary>Null while nothing is counted down.</summary>
    public ObservableProperty<DateTime?> EndOfCountdown { get; } = new();

    public Action? EnterCommand { get; set; }
    public Action? ShopCommand { get; set; }

    public void SetData(ChallengeDungeonData dungeon)
    {
        Preinitialize();
        DungeonData.Value = dungeon;
        EntriesMax.Value = dungeon.EntriesLimit;
        ShowShop.Value = dungeon.IsShopAvailable;
        Validate(dungeon);
        _enterBadgeController?.SetData(dungeon);
    }

    protected override void Initialize()
    {
        Listen(Validate, h => _challengeDungeonService.OnChanged += h, h => _challengeDungeonService.OnChanged -= h);
        Listen(LookAtGear, h => _adviser.OnChanged += h, h => _adviser.OnChanged -= h);
        LookAtGear();
    }

    private void LookAtGear() => IsGearBehind.Value = _adviser.IsGearBehind();

    private void Validate(ChallengeDungeonData dungeon)
    {
        if (dungeon != DungeonData.Value)
            return;
        EnterPrice.Value = _challengeDungeonService.GetEnterCosts(dungeon) is { } cost
            ? new PaymentData(PaymentType.Product, cost)
            : new PaymentData(dungeon.AdsEntries ? PaymentType.Ad : PaymentType.Free);
        Entries.Value = dungeon.EntriesLimit - _challengeDungeonService.GetEntries(dungeon);
        CanEnter.Value = _challengeDungeonService.CanEnter(dungeon);
        IsNew.Value = CanEnter.Value && dungeon == _challengeDungeonService.ActiveDungeons.Value
            .Where(open => !_dungeonService.IsVisited(open.ID, open.MinDifficulty)).MaxBy(open => open.UnlockAtLevel);
        EndOfCountdown.Value = _challengeDungeonService.GetEndOfCountdown(dungeon);
    }
}
