namespace Quendal.Dungeon;

/// <summary>The sounds of a machine that rolls through a room like a bulldozer.</summary>
internal sealed class BuldozerController : Component
{
    internal required SoundSource _hornAudioSource;
    internal required SoundSource _engineAudioSource;
    internal AudioSourceData[] _grinderAudioSources = [];

    public void Horn() => _hornAudioSource.Play();

    public void Engine(bool active)
    {
        if (active)
            _engineAudioSource.Play();
        else
            _engineAudioSource.Stop();
    }

    public void Grinder(bool active)
    {
        foreach (var (source, delay) in _grinderAudioSources)
        {
            if (active)
                source.PlayAfter(delay);
            else
                source.Stop();
        }
    }

    /// <param name="Delay">Seconds after the grinder is switched on.</param>
    internal sealed record AudioSourceData(SoundSource AudioSource, float Delay);
}
