using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Fills the magic chest, unless the player has looked into it already.</summary>
internal sealed class FillMagicChest : BaseTutorialStep
{
    public override void Activate()
    {
        base.Activate();
        if (Service<MagicChestService>() is var chest && chest.LastOffered == DateTime.MinValue)
            chest.Full();
        Complete();
    }
}
