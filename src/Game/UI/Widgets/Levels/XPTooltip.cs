using Quendal.Core;
using Quendal.Data;
using Quendal.Meta;

namespace Quendal.UI;

/// <summary>Tells how far the account is on its way to the next level.</summary>
internal sealed class XPTooltip : Component
{
    public void ShowXPtooltip()
    {
        if (Workflow.Instance.DIContainer.Get<LevelSystem>(DIConstants.Player) is { } levels)
            Workflow.Instance.ControllerLocator.Get<InfoMessageController>()?.ShowMessage(
                $"{levels.Experiences}/{levels.NextLevelExperiences}", Object);
    }
}
