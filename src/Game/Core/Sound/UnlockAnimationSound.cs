namespace Quendal.Core;

/// <summary>The sounds of a breaking padlock; its animation calls them at the right moments.</summary>
internal sealed class UnlockAnimationSound : Component
{
    internal required SoundSource _audioSource;
    internal required SoundClip _crack, _falldown;

    public void Crack() => _audioSource.PlayOnce(_crack);

    public void Falldown() => _audioSource.PlayOnce(_falldown);
}
