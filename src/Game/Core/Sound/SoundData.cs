namespace Quendal.Core;

/// <summary>One numbered sound of a <see cref="SoundController"/>: any of its clips, each as loud as it should be.</summary>
internal sealed record SoundData(params AudioClipSettings[] AudioClipsSettings);

/// <summary>Volumes up to 1.5 help clips that are too soft.</summary>
internal readonly record struct AudioClipSettings(SoundClip? Clip, float Volume = 1);
