using System.Collections;

namespace Quendal.Core;

/// <summary>Blends from one piece of music to the next, on real time.</summary>
internal sealed class AmbientMusicPlayer : Component
{
    internal required SoundSource _audioSource;
    internal float _blendDuration = 1;

    /// <summary>Volume over the blend: the old music fades in the first half, the new one comes in the second.</summary>
    internal Curve _blendVolumeCurve = new((0, 1), (0.5f, 0), (1, 1));

    private Routine? _blend;
    private SoundClip? _target;

    /// <summary>A null clip fades the music out. The last request wins, also over a blend that has not reached its clip yet.</summary>
    public void Play(SoundClip? clip)
    {
        if (clip == (_blend is { IsRunning: true } ? _target : _audioSource.Clip))
            return;
        clip?.Prepare();
        _blend?.Stop();
        _target = clip;
        _blend = Run(Blend(clip));
    }

    private IEnumerator Blend(SoundClip? clip)
    {
        var started = Clock.RealTime;
        var startVolume = _audioSource.Volume;

        // nothing to fade out
        var start = _audioSource.Clip is null ? 0.5f : 0;

        // into a fight or out of it: the song goes on, only its instruments change
        var goesOn = clip is not null && _audioSource.Clip is { } current && clip.Continues(current);
        var changed = false;
        for (var position = start; position <= 1;)
        {
            position = start + (float)(Clock.RealTime - started) / _blendDuration;
            _audioSource.Volume = goesOn
                ? float.Lerp(startVolume, 1, Math.Min(1, position))
                : _blendVolumeCurve.At(position) * (position < 0.5f ? startVolume : 1);
            if (position > 0.5f && !changed)
            {
                changed = true;
                _audioSource.Clip = clip;
                if (!_audioSource.IsPlaying)
                    _audioSource.Play();
            }

            yield return null;
        }
    }
}
