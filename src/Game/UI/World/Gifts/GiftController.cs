using Quendal.Core;
using Quendal.Data;

namespace Quendal.UI;

/// <summary>A window with one thing to claim. Whoever opens it can be told when the player is done with it.</summary>
internal abstract class GiftController : BaseController
{
    [Controller] internal RewardsController _rewardsController = null!;

    private bool _isClaiming;

    /// <summary>Runs once for each opening: after the claim, or when the window closes without one.</summary>
    public Action? CloseOrClaimCommand { get; set; }

    public abstract void Refresh();

    /// <summary>Called by the view when it hides.</summary>
    public void Close()
    {
        if (!_isClaiming)
            CloseOrClaimCommand?.Invoke();
    }

    /// <summary>Gives the rewards and shows them. When they are accepted, the gift's window closes if it has not done so yet.</summary>
    protected void Claim(List<ProductStack> rewards, Action mark, bool isChestContent, int? chest = null)
    {
        if (_isClaiming)
            return;
        _isClaiming = true;
        _rewardsController.Grant(rewards, mark, isChestContent: isChestContent, chest: chest, then: () =>
        {
            Refresh();
            CloseWindow();
            _isClaiming = false;
            AfterClaim(Close);
        });
    }

    /// <summary>Lets a subclass ask the player something before it calls <paramref name="goOn"/>.</summary>
    protected virtual void AfterClaim(Action goOn) => goOn();
}
