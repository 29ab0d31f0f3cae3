using Quendal.Core;
using Quendal.Data;
using Quendal.Online;

namespace Quendal.Meta;

/// <summary>The cells of the three tracks. What is claimed is stored in the bits of the save record; the cells' states only follow those.</summary>
internal sealed partial class SeasonService
{
    private readonly RewardedAdvert _advert = new(AdPlacement.SeasonReward);

    /// <summary>Null outside a season, and a new list with each answer of the remote configuration.</summary>
    public ObservableProperty<List<SeasonRewardsRow>?> Rewards { get; } = new();

    /// <summary>The next of the rewards that follow the last row on the advert track; null outside a season.</summary>
    public ObservableProperty<SeasonRewardsCell?> RepeatableReward { get; } = new();

    /// <summary>How many repeatable rewards can be claimed; negative before the last row is reached.</summary>
    public ObservableProperty<int> RepeatableRewardClaims { get; } = new();

    public ObservableProperty<bool> AnyToClaim { get; } = new();

    /// <summary>Whether a reward waits that asks for nothing, not even an advert.</summary>
    public ObservableProperty<bool> AnyAvailable { get; } = new();

    private List<SeasonRewardsRow> Rows => Rewards.Value ?? [];

    private IEnumerable<SeasonRewardsCell> Cells =>
        Rows.SelectMany(row => (SeasonRewardsCell?[])[row.IAPCell, row.AdCell, row.FreeCell]).Append(RepeatableReward.Value).OfType<SeasonRewardsCell>();

    public bool CanClaim(int row, RewardsCellType type) => GetCell(row, type)?.IsReadyToClaim() == true;

    /// <summary>Marks a cell as claimed, after an advert where it asks for one. Ask <see cref="CanClaim"/> first.</summary>
    /// <param name="onCompleted">Has to grant the rolled content and save. It gets null when the advert was not watched.</param>
    public void Claim(int row, RewardsCellType type, Action<List<ProductStack>?> onCompleted, out bool isChestContent)
    {
        var cell = GetCell(row, type);
        isChestContent = cell?.Content.Value is { } content && _productService.IsChest(content.ProductID);
        if (cell is null)
        {
            onCompleted([]);
            return;
        }

        var rewards = Roll([cell]);
        var season = SeasonNumber;
        if (cell.State.Value == SeasonRewardsCellState.AvailableForVideo)
            _advert.Claim(Complete);
        else
            Complete(true);

        void Complete(bool earned)
        {
            // an advert that ends after its season still pays, but marks nothing in the next season
            if (earned && season == SeasonNumber)
                MarkClaimed(cell.Type, Bit(cell.Row));
            onCompleted(earned ? rewards : null);
        }
    }

    /// <summary>Marks all cells as claimed that ask for nothing.</summary>
    /// <returns>Their rolled content, which the caller has to grant and save.</returns>
    public List<ProductStack> ClaimAvailable()
    {
        List<ProductStack> rewards = [];
        while (Cells.FirstOrDefault(cell => cell.State.Value == SeasonRewardsCellState.Available) is { } cell)
            Claim(cell.Row, cell.Type, rolled => rewards.AddRange(rolled!), out _);
        return rewards;
    }

    /// <summary>A whole track before any roll, added up, the rarest first.</summary>
    public List<ProductStack> GetRawRewards(RewardsCellType type) =>
    [
        .. Rows.Select(row => row.GetCell(type).Content.Value).OfType<ProductStack>()
            .Select(stack => ProductPackData.GetRawProductStack(stack, 0))
            .GroupBy(raw => (raw.ProductID, raw.Rarity))
            .Select(same => new RawProductStack(
                same.Key.ProductID, same.Sum(raw => raw.RawCountMin), same.Sum(raw => raw.RawCountMax), same.Key.Rarity, 0))
            .OrderByDescending(raw => raw.Rarity),
    ];

    public List<ProductStack> GetRawSeasonPassRewards() => GetRawRewards(RewardsCellType.IAP);

    public List<ProductStack> GetSeasonPassRewards() =>
        Roll(Rows.Select(row => row.IAPCell).Where(cell => cell.State.Value != SeasonRewardsCellState.Claimed));

    public void SeasonPassRewardsClaimed() => MarkClaimed(RewardsCellType.IAP, Bit(Rows.Count) - 1);

    private static ulong Bit(int row) => 1UL << row;

    private SeasonRewardsCell? GetCell(int row, RewardsCellType type) => row < Rows.Count ? Rows[row].GetCell(type) : RepeatableReward.Value;

    private List<ProductStack> Roll(IEnumerable<SeasonRewardsCell> cells)
    {
        List<ProductStack> content = [];
        foreach (var cell in cells)
            _productService.GenerateProductContent(cell.Content.Value, content, ItemRarity.Common, ItemRarity.Common);
        return content;
    }

    private void MarkClaimed(RewardsCellType type, ulong rows)
    {
        if (type == RewardsCellType.IAP)
            _progress.IAPClaimed |= rows;
        else if (type == RewardsCellType.Ad)
            _progress.AdClaimed |= rows;
        else
            _progress.FreeClaimed |= rows;

        if (RepeatableReward.Value is { } repeatable && IsClaimed(repeatable.Row, repeatable.Type))
            OfferRepeatableReward();
        ValidateCellsState();
    }

    private bool IsClaimed(int row, RewardsCellType type) => (Bit(row) & type switch
    {
        RewardsCellType.IAP => _progress.IAPClaimed,
        RewardsCellType.Ad => _progress.AdClaimed,
        _ => _progress.FreeClaimed,
    }) != 0;

    private SeasonRewardsCellState GetCellState(int row, RewardsCellType type) => type switch
    {
        _ when IsClaimed(row, type) => SeasonRewardsCellState.Claimed,
        RewardsCellType.IAP when _sellsPass => SeasonPassActivated.Value ? SeasonRewardsCellState.Available : SeasonRewardsCellState.Locked,
        _ when row >= CurrentLevel.Value => SeasonRewardsCellState.Locked,
        RewardsCellType.Ad or RewardsCellType.Free when !_sellsPass && row < MaxLevel.Value => SeasonRewardsCellState.Locked,
        RewardsCellType.Ad when !_noAdsService.IsActive.Value => SeasonRewardsCellState.AvailableForVideo,
        _ => SeasonRewardsCellState.Available,
    };

    private SeasonRewardsCell NewCell(int row, RewardsCellType type, ProductStack? content) => new(row, type, content, GetCellState(row, type));

    private void BuildRewards()
    {
        ValidateLevelsAndProgress();
        Rewards.Value = _table?.Rows.Select((row, index) => new SeasonRewardsRow
        {
            IAPCell = NewCell(index, RewardsCellType.IAP, row.IAP),
            AdCell = NewCell(index, RewardsCellType.Ad, row.Ad),
            FreeCell = NewCell(index, RewardsCellType.Free, row.Free),
        }).ToList();
        OfferRepeatableReward();
        ValidateCellsState();
    }

    /// <summary>When all are taken, the last one stays as claimed.</summary>
    private void OfferRepeatableReward()
    {
        var row = Rows.Count;
        while (row < Rows.Count + REPEATABLE_REWARD_CLAIMS_LIMIT - 1 && IsClaimed(row, RewardsCellType.Ad))
            row++;
        var chest = new ProductStack(ProductID.SeasonChestRepeatable, 1, ItemRarity.Legendary);
        RepeatableReward.Value = _table is null ? null : NewCell(row, RewardsCellType.Ad, chest);
        ValidateRepeatableRewardClaims();
    }

    private void ValidateRepeatableRewardClaims()
    {
        if (RepeatableReward.Value is { } cell)
            RepeatableRewardClaims.Value = CurrentLevel.Value - cell.Row;
    }

    private void ValidateCellsState()
    {
        var cells = Cells.ToList();
        cells.ForEach(cell => cell.State.Value = GetCellState(cell.Row, cell.Type));
        AnyToClaim.Value = cells.Exists(cell => cell.IsReadyToClaim());
        AnyAvailable.Value = cells.Exists(cell => cell.State.Value == SeasonRewardsCellState.Available);
    }
}
