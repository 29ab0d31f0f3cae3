/*
 * Sets the footer button's lock from the current level at the start, then lets a level-up break
 * it. SayRequiredLevel tells the player which level is needed.
 */
using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Keeps the tab of the events locked until the account has the level for them.</summary>
internal sealed class EventsButtonController : BaseController
{
    internal required FooterMenuButton _footerButton;

    /// <summary>Counted from 0.</summary>
    internal int _requiredAccountLevel = 4;

    [Inject(DIConstants.Player)] internal LevelSystem _levelSystem = null!;
    [Controller] internal InfoMessageController _infoMessageController = null!;

    /// <summary>
    /// Levels count from 0 inside the code, so a required level of 4 is told to the player as 5.
    /// </summary>
    public void SayRequiredLevel() =>
        _infoMessageController.ShowMessage(BonusText.Fill("ui/required_level", TextFormat.Number(_requiredAccountLevel + 1), "level"));

    protected override void Initialize()
    {
        Listen(HandleLevelUp, h => _levelSystem.OnLevelUp += h, h => _levelSystem.OnLevelUp -= h);
        // At level 3 the button starts locked, at level 4 it starts open.
        _footerButton.HandleLock(_levelSystem.CurrentLevel < _requiredAccountLevel);
    }

    private void HandleLevelUp(int level, List<ProductStack> rewards)
    {
        // Only the level-up that reports the required level breaks the lock; later ones do not
        // match and leave the button alone.
        if (level == _requiredAccountLevel)
            _footerButton.BreakLock();
    }
}
