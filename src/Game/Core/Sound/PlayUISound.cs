namespace Quendal.Core;

/// <summary>Plays a sound of the interface when a control asks for it.</summary>
internal sealed class PlayUISound : Component
{
    public UISoundType Sound { get; set; }

    public void Play() => Workflow.Instance.DIContainer.Get<SoundController>(PrepareAudioControllers.UI)?.Play((int)Sound);
}
