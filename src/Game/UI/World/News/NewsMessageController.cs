using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>One message of the news, with its gift if it has one.</summary>
internal sealed class NewsMessageController : BaseRedeemController
{
    [Inject] internal TimeService _timeService = null!;

    private NewsMessageRedeemCode? _code;

    public ObservableProperty<string> Title { get; } = new() { Value = "" };

    public ObservableProperty<string> Message { get; } = new() { Value = "" };

    public ObservableProperty<DateTime> Released { get; } = new();

    /// <summary>Null for a message without a gift.</summary>
    public ObservableProperty<List<ProductStack>?> Rewards { get; } = new();

    /// <summary>True when the gift was claimed, and for a message without one.</summary>
    public ObservableProperty<bool> Claimed { get; } = new();

    public Action ClaimCommand => Claim;

    public void SetData(NewsMessage message)
    {
        _code = message.RedeemCode;
        Title.Value = message.Title;
        Message.Value = message.Message;
        Released.Value = message.Released;
        Rewards.Value = _code is null ? null : _redeemCodeService.Acceptable(_code.Rewards);
        Claimed.Value = _code is null || _redeemCodeService.IsUsedCode(_code.Code) || _timeService.GetCurrentTime() >= _code.RedeemCodeExpirationDate;
    }

    private void Claim()
    {
        if (_code is not { } code)
            return;
        Claimed.Value = true;
        Redeem(code.Code, null, error =>
        {
            // the row may show another message by now
            if (error == RedeemCodeService.ErrorCode.ConnectionError && _code?.Code == code.Code)
                Claimed.Value = false;
        });
    }
}
