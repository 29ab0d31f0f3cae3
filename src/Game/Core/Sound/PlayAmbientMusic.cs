namespace Quendal.Core;

/// <summary>Starts a random one of its pieces of music.</summary>
internal sealed class PlayAmbientMusic : Component
{
    internal List<SoundClip> _clips = [];

    public void Play()
    {
        if (_clips.Count > 0)
            Workflow.Instance.DIContainer.Get<AmbientMusicPlayer>()?.Play(_clips[Dice.Looks.Int(0, _clips.Count)]);
    }
}
