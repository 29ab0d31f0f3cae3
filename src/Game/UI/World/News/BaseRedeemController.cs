using Quendal.Core;
using Quendal.Online;

namespace Quendal.UI;

/// <summary>Sends a code to the server, and shows the player its rewards or why there are none.</summary>
internal abstract class BaseRedeemController : BaseController
{
    [Inject] internal RedeemCodeService _redeemCodeService = null!;
    [Controller] internal InfoMessageController _infoMessage = null!;
    [Controller] internal RewardsController _rewardsController = null!;

    /// <param name="accepted">Runs before the rewards are shown.</param>
    protected void Redeem(string code, Action? accepted, Action<RedeemCodeService.ErrorCode> refused) => _redeemCodeService.HandleRedeemCode(
        code,
        rewards =>
        {
            accepted?.Invoke();
            _rewardsController.Grant(rewards, isChestContent: true);
        },
        error =>
        {
            refused(error);
            _infoMessage.ShowMessage(Localization.Get(error switch
            {
                RedeemCodeService.ErrorCode.AlreadyUsed => "redeem_code/already_used_code",
                RedeemCodeService.ErrorCode.ConnectionError => "redeem_code/connection_error",
                RedeemCodeService.ErrorCode.NewerGame => "redeem_code/newer_game",
                _ => "redeem_code/wrong_code",
            }));
        });
}
