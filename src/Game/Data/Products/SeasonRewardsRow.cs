/*
 * Models the season rewards screen: a row joins one cell for each track, and a cell keeps its
 * position fixed while its reward and claim state are observable.
 */
using Quendal.Core;

namespace Quendal.Data;

public enum SeasonRewardsCellState { Locked, AvailableForVideo, Available, Claimed }

/// <summary>The three tracks of a season: bought, by adverts, free.</summary>
public enum RewardsCellType { IAP, Ad, Free }

/// <summary>A reward of a season as its screen shows it.</summary>
internal sealed class SeasonRewardsCell
{
    public SeasonRewardsCell(int row, RewardsCellType type, ProductStack? content, SeasonRewardsCellState state)
    {
        (Row, Type) = (row, type);
        // Nobody can have subscribed while the constructor runs, so the starting values need no
        // notice.
        Content.SetValueSilently(content);
        State.SetValueSilently(state);
    }

    public int Row { get; }

    public RewardsCellType Type { get; }

    public ObservableProperty<ProductStack?> Content { get; } = new();

    public ObservableProperty<SeasonRewardsCellState> State { get; } = new();

    /// <summary>
    /// Goes by the state alone, not by the content; a reward that still asks for a video counts as
    /// ready.
    /// </summary>
    public bool IsReadyToClaim() => State.Value is SeasonRewardsCellState.AvailableForVideo or SeasonRewardsCellState.Available;
}

internal sealed class SeasonRewardsRow
{
    public required SeasonRewardsCell IAPCell { get; init; }
    public required SeasonRewardsCell AdCell { get; init; }
    public required SeasonRewardsCell FreeCell { get; init; }

    /// <summary>
    /// Every value but Ad and IAP gives the free cell, so a new track needs a case here and a check
    /// in AnyToClaim.
    /// </summary>
    public SeasonRewardsCell GetCell(RewardsCellType type) => type switch
    {
        RewardsCellType.Ad => AdCell,
        RewardsCellType.IAP => IAPCell,
        _ => FreeCell,
    };

    public bool AnyToClaim() => IAPCell.IsReadyToClaim() || AdCell.IsReadyToClaim() || FreeCell.IsReadyToClaim();
}
