/*
 * Follows one SeasonRewardsCell at a time and republishes its content and state, so that a view
 * can stay bound while SetData swaps the cell beneath it. A click asks the season service whether
 * the cell can be claimed; if so, Claim gets Grant as its callback, and otherwise the details are
 * shown.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>One reward of the season: a press claims it while it waits, and tells about it otherwise.</summary>
internal sealed class SeasonRewardsCellController : BaseController
{
    [Controller] internal RewardsController _rewardsController = null!;
    [Inject] internal SeasonService _seasonService = null!;
    [Inject(DIConstants.Player)] internal LevelSystem _levelSystem = null!;

    private readonly Subscriptions _followed = new();
    /// <summary>
    /// Written by Claim through its out parameter and read in Grant, so Claim has to set it before
    /// it calls back.
    /// </summary>
    private bool _rewardIsChestContent;

    public SeasonRewardsCell? Data { get; private set; }

    /// <summary>The reward, scaled by the account's level.</summary>
    public ObservableProperty<ProductStack?> Content { get; } = new();

    public ObservableProperty<SeasonRewardsCellState> State { get; } = new();
    public Action? ShowContentDetail { get; set; }
    public Action ClickCommand => HandleClick;

    public void SetData(SeasonRewardsCell? cell)
    {
        Preinitialize();
        // Ends the previous cell's subscriptions first; otherwise the old cell would go on
        // overwriting Content and State.
        _followed.End();
        Data = cell;
        if (cell is null)
            return;
        UpdateContent();
        State.Value = cell.State.Value;
        _followed.Add(cell.Content, _ => UpdateContent());
        _followed.Add(cell.State, state => State.Value = state);
    }

    /// <summary>
    /// The amount depends on the account's level, so a level-up recalculates it though the cell is
    /// unchanged.
    /// </summary>
    protected override void Initialize() =>
        Listen((int _, List<ProductStack> _) => UpdateContent(), h => _levelSystem.OnLevelUp += h, h => _levelSystem.OnLevelUp -= h);

    protected override void Deinitialize() => _followed.End();

    private void UpdateContent() => Content.Value = Data?.Content.Value is { } stack ? ProductPackData.GetRawProductStack(stack, 0) : null;

    private void HandleClick()
    {
        if (Data is { } cell && _seasonService.CanClaim(cell.Row, cell.Type))
            _seasonService.Claim(cell.Row, cell.Type, Grant, out _rewardIsChestContent);
        else
            ShowContentDetail?.Invoke();
    }

    private void Grant(List<ProductStack>? rewards)
    {
        // A null or empty list grants nothing.
        if (rewards is { Count: > 0 })
            _rewardsController.Grant(rewards, isChestContent: _rewardIsChestContent);
    }
}
