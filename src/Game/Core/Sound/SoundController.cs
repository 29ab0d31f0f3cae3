namespace Quendal.Core;

/// <summary>Plays numbered sounds over each other.</summary>
internal class SoundController : Component
{
    internal required SoundSource _audioSource;
    internal float _defaultDelay;
    internal List<SoundData> _sounds = [];

    /// <summary>Silent for a number without a sound.</summary>
    public virtual void Play(int type)
    {
        if ((uint)type >= _sounds.Count || _sounds[type].AudioClipsSettings is not { Length: > 0 } choices)
            return;
        var (clip, volume) = choices.Length == 1 ? choices[0] : choices[Dice.Looks.Int(0, choices.Length)];
        if (clip is not null)
            _audioSource.PlayOnce(clip, volume);
    }

    public virtual void PlayDelayed(int type) => PlayDelayed(type, _defaultDelay);

    /// <summary>Plays after <paramref name="delay"/> seconds of game time.</summary>
    public virtual void PlayDelayed(int type, float delay)
    {
        if (delay > 0)
            this.DelayedAction(delay, () => Play(type));
        else if (Enabled)
            Play(type);
    }
}
