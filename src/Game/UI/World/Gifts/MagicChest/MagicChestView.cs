using System.Collections;
using Quendal.Core;

namespace Quendal.UI;

internal sealed class MagicChestView : BaseView
{
    internal required Label _elapsedTime;

    /// <summary>Says when the chest is full, with the parameter "duration", or that it is.</summary>
    internal required LocalizeText _maxTime;

    internal required ProgressBar _progress;
    internal required ProductStacksController _rewards, _extraRewards;

    /// <summary>Stands in the place of the rewards while there are none.</summary>
    internal required SceneObject _emptyParent;

    /// <summary>The first is shown while a claim is allowed, the second until then.</summary>
    internal required SceneObject _claimParent, _countdownParent;

    /// <summary>The double claim with its advert, and without.</summary>
    internal required SceneObject _normalModeParent, _noAdsModeParent;

    internal required SceneObject _noAdsInfo;

    /// <summary>The plain claim, which nobody would choose while the double one costs nothing.</summary>
    internal SceneObject? _singleClaim;

    /// <summary>Paints the chest by whether a claim is allowed.</summary>
    internal Action<bool>? _chest;

    [Controller] internal MagicChestController _controller = null!;

    private Routine? _refreshing;

    static MagicChestView() => Statics.OnReset(() => OnShowed = null);

    public static event Action? OnShowed;

    public void UI_ClaimRewardClick() => _controller.ClaimRewardClickCommand();

    public void UI_ClaimDoubleRewardClick() => _controller.ClaimDoubleRewardClickCommand();

    public void UI_NoAdsInfoClick() => _controller.NoAdsInfoClickCommand();

    public override void Hide()
    {
        base.Hide();
        _refreshing?.Stop();
        _controller.Close();
    }

    protected override void Initialize()
    {
        const TimeSpanFormat hoursAndMinutes = TimeSpanFormat.Hours | TimeSpanFormat.Minutes;
        Bind(_controller.ElapsedTime, seconds => _elapsedTime.Text = TextFormat.TimeSpan(seconds, hoursAndMinutes | TimeSpanFormat.Seconds));
        Bind(_controller.MaxTime, seconds => _maxTime.SetParam("duration", TextFormat.TimeSpan(seconds, hoursAndMinutes)));
        Bind(_controller.Progress, progress =>
        {
            _progress.Value = progress;
            _maxTime.LocID = progress < 1 ? "ui/magic_chest_duration" : "ui/magic_chest_full";
        });
        Bind(_controller.Rewards, stacks =>
        {
            _rewards.SetData(stacks);
            _emptyParent.Active = stacks.Count == 0;
        });
        Bind(_controller.ExtraRewards, _extraRewards.SetData);
        Bind(_controller.NoAdsMode, _ => UpdateButtons());
        Bind(_controller.ClaimIsAvailable, _ => UpdateButtons());
    }

    protected override void Showing()
    {
        _refreshing?.Stop();
        _refreshing = Run(IE_Refresh());
        OnShowed?.Invoke();
    }

    private IEnumerator IE_Refresh()
    {
        _controller.Refresh();
        for (var second = After.Seconds(1); ;)
        {
            yield return second;
            _controller.FollowTime();
        }
    }

    private void UpdateButtons()
    {
        var available = _controller.ClaimIsAvailable.Value;
        var noAds = _controller.NoAdsMode.Value;
        _claimParent.Active = available;
        _countdownParent.Active = !available;
        _normalModeParent.Active = !noAds;
        _noAdsModeParent.Active = noAds;
        _singleClaim?.Active = !noAds;
        _noAdsInfo.Active = available && !noAds;
        _chest?.Invoke(available);
    }
}
