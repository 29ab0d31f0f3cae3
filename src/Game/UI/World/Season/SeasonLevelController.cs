using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>The marker of one level of the season. The one in the window's head also sells the level in progress.</summary>
internal sealed class SeasonLevelController : BaseController
{
    [Inject] internal SeasonService _seasonService = null!;

    private bool _offersSkip;

    /// <summary>Counted from 0.</summary>
    public ObservableProperty<int> Level { get; } = new();

    /// <summary>The level is completed, and its rewards are open.</summary>
    public ObservableProperty<bool> Reached { get; } = new();

    /// <summary>The player is collecting this level's points.</summary>
    public ObservableProperty<bool> InProgress { get; } = new();

    public ObservableProperty<bool> ShowSkip { get; } = new();
    public ObservableProperty<PaymentData> SkipPrice { get; } = new();

    /// <summary>The track is done: further levels bring only the repeatable reward.</summary>
    public ObservableProperty<bool> ShowRepeatableReward => _seasonService.MaxLevelReached;

    public Action SkipCommand => Skip;

    public void SetShowSkip(bool show)
    {
        Preinitialize();
        _offersSkip = show;
        UpdateSkip();
    }

    protected override void Initialize()
    {
        Listen(_seasonService.SkipPrice, _ => UpdateSkip());
        Listen(_seasonService.CurrentLevel, _ => UpdateStanding());
        Listen(Level, _ => UpdateStanding());
        UpdateStanding();
    }

    private void UpdateStanding()
    {
        Reached.Value = Level.Value < _seasonService.CurrentLevel.Value;
        InProgress.Value = Level.Value == _seasonService.CurrentLevel.Value;
    }

    private void UpdateSkip()
    {
        ShowSkip.Value = _offersSkip && _seasonService.SkipIsAvailable();
        if (ShowSkip.Value)
            SkipPrice.Value = new PaymentData(PaymentType.Product, _seasonService.SkipPrice.Value);
    }

    private void Skip()
    {
        if (_seasonService.CanSkip())
            _seasonService.Skip();
    }
}
