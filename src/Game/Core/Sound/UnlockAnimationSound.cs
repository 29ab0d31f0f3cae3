namespace Quendal.Core;

/// <summary>What a padlock sounds like that breaks; its animation calls at the right moments.</summary>
internal sealed class UnlockAnimationSound : Component
{
    internal required SoundSource _audioSource;
    internal required SoundClip _crack, _falldown;

    public void Crack() => _audioSource.PlayOnce(_crack);

    public void Falldown() => _audioSource.PlayOnce(_falldown);
}
