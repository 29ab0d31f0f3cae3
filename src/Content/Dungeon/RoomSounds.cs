using Quendal.Core;

namespace Quendal.Content;

/// <summary>For things that make one sound. It is heard from where they stand, so its source goes onto the thing as well.</summary>
internal static class RoomSounds
{
    public static SoundController Only(SoundClip clip, float volume = 1) => new()
    {
        _audioSource = FighterParts.Source(),
        _sounds = [new SoundData(new AudioClipSettings(clip, volume))],
    };
}
