using Quendal.Core;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Shows the magic chest full until it is claimed or closed, unless the player has looked into it already.</summary>
internal sealed class FillAndShowMagicChest : BaseTutorialStep
{
    public override void Activate()
    {
        var chest = Service<MagicChestService>();
        if (chest.LastOffered != DateTime.MinValue)
        {
            base.Activate();
            Complete();
            return;
        }

        chest.Full();
        Workflow.Instance.ControllerLocator.Get<MagicChestController>()!.CloseOrClaimCommand = Complete;
        WindowManager.Open(MainMenuWindows.MagicChest);
        base.Activate();
    }
}
