namespace Quendal.Core;

/// <summary>One numbered sound of a <see cref="SoundController"/>: a random one of its clips, each with its own volume.</summary>
internal sealed record SoundData(params AudioClipSettings[] AudioClipsSettings);

/// <summary>Volumes up to 1.5 help clips that are too soft.</summary>
internal readonly record struct AudioClipSettings(SoundClip? Clip, float Volume = 1);
