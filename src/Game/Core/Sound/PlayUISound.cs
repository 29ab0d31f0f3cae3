using Quendal.Data;

namespace Quendal.Core;

/// <summary>Plays a sound of the interface: when code asks for it and, on the node of a button, when the player clicks that.</summary>
internal sealed class PlayUISound : Component, ITakesClick
{
    public UISoundType Sound { get; set; }

    public void Play()
    {
        if (Workflow.IsCreated)
            Workflow.Instance.DIContainer.Get<SoundController>(DIConstants.UI)?.Play((int)Sound);
    }

    void ITakesClick.WhenClicked()
    {
        if (Object.Get<Button>() is { Interactable: true })
            Play();
    }
}
