using Quendal.Data;

namespace Quendal.UI;

/// <summary>The three rewards of one level.</summary>
internal sealed class SeasonRewardsRowCells : Component
{
    public required SeasonRewardsCellController IAPCell { get; init; }
    public required SeasonRewardsCellController AdCell { get; init; }
    public required SeasonRewardsCellController FreeCell { get; init; }

    public void SetData(SeasonRewardsRow row)
    {
        IAPCell.SetData(row.IAPCell);
        AdCell.SetData(row.AdCell);
        FreeCell.SetData(row.FreeCell);
    }
}
