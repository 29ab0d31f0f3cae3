using Quendal.Data;

namespace Quendal.UI;

/// <summary>The rewards of one level: three, or only the pass's where that is everybody's.</summary>
internal sealed class SeasonRewardsRowCells : Component
{
    public required SeasonRewardsCellController IAPCell { get; init; }
    public SeasonRewardsCellController? AdCell { get; init; }
    public SeasonRewardsCellController? FreeCell { get; init; }

    public void SetData(SeasonRewardsRow row)
    {
        IAPCell.SetData(row.IAPCell);
        AdCell?.SetData(row.AdCell);
        FreeCell?.SetData(row.FreeCell);
    }
}
