using System.Collections;
using Quendal.Core;
using Quendal.Meta;

namespace Quendal.Content;

/// <summary>Where no notice is asked for it, the game is as fast as the player has chosen last. The step comes after the one that makes the service.</summary>
internal sealed class ChosenSpeed : BaseWorkflowComponent
{
    private const string Chosen = "GameSpeed";

    public override IEnumerator IE_Execute()
    {
        if (Workflow.DIContainer.Get<GameSpeedService>() is not { } service)
            yield break;

        // each run applies it when it begins; the town has its own pace
        if (!GuildNotices.AreOn)
            service.CurrentSpeedIndex.Value = Math.Clamp(Preferences.Int(Chosen), 0, GameSpeedService.Speeds.Count - 1);
        service.CurrentSpeedIndex.OnValueChanged += index =>
        {
            if (!GuildNotices.AreOn)
                Preferences.Set(Chosen, index);
        };
    }
}
