namespace Quendal.Core;

/// <summary>Fades the music out.</summary>
internal sealed class StopAmbientMusic : Component
{
    public void Stop() => Workflow.Instance.DIContainer.Get<AmbientMusicPlayer>()?.Play(null);
}
