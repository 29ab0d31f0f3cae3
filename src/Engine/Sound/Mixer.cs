using Quendal.Engine.Synthesis;

namespace Quendal.Engine;

/// <summary>
/// Everything that sounds comes together here. With a sound device its thread asks for samples; without one clips pass unheard
/// in the time they would have taken. Sound follows real time, never the time scale.
/// </summary>
public sealed class Mixer
{
    /// <summary>Decibels at which nothing is heard.</summary>
    public const float Silent = -100;

    /// <summary>Levels, fades and the music's ducking change in blocks of this many frames.</summary>
    internal const int Block = 256;

    private readonly Lock _gate = new();
    private readonly List<Voice> _voices = new(64);
    private readonly Stack<Voice> _idle = new(64);
    private readonly VoiceLimits _limits = new();
    private readonly Ducking _ducking = new();
    private long _now;
    private double _silentUntil;

    static Mixer() => Statics.OnReset(() => Main.Reset());

    /// <summary>The mixer that the sound device plays.</summary>
    public static Mixer Main { get; } = new();

    public MixerGroup Sound { get; } = new("Sound");

    public MixerGroup Music { get; } = new("Music");

    /// <summary>Tells of each clip that begins or is about to: for tests and the sound lab. Ends with the game.</summary>
    internal event Action<Voice>? OnPlayed;

    /// <summary>True while a sound device asks for samples.</summary>
    internal bool IsHeard { get; private set; }

    /// <summary>How many clips are playing or about to, of this name or in all.</summary>
    internal int Playing(string? name = null)
    {
        CatchUp();
        lock (_gate)
            return _voices.Count(v => !v.HasEnded && !v.IsStopping && (name is null || v.Clip.Name == name));
    }

    /// <summary>Sets "SoundVolume" or "MusicVolume" in decibels, -100 to 0; other names have no effect.</summary>
    public void SetLevel(string name, float decibels)
    {
        if (GroupOf(name) is { } group)
            group.Level = decibels;
    }

    /// <summary>The level of "SoundVolume" or "MusicVolume"; -100 for other names.</summary>
    public float Level(string name) => GroupOf(name)?.Level ?? Silent;

    /// <summary>Begins a clip after <paramref name="delay"/> real seconds. Null when there are too many sounds already.</summary>
    /// <param name="isLoose">Whether the caller leaves the voice to itself. It then plays other clips later, since a fight begins several each second.</param>
    internal Voice? Play(
        SoundClip clip, MixerGroup? output, float volume = 1, float pan = 0, bool loop = false, float delay = 0, float position = 0, bool isLoose = false)
    {
        if (!clip.CanBePlayed)
            return null;
        CatchUp();
        clip.Prepare();
        lock (_gate)
        {
            var startsAt = _now + (long)(Math.Max(0, delay) * Synth.Rate);
            if (position == 0 && !_limits.Admit(clip, loop, startsAt, _voices))
                return null;
            var voice = isLoose && _idle.TryPop(out var idle) ? idle : new Voice { IsLoose = isLoose };
            voice.Begin(clip, _limits.NextVariation(clip, startsAt));
            (voice.Output, voice.Volume, voice.Pan, voice.Loop, voice.StartsAt) = (output, volume, pan, loop, startsAt);
            voice.Position = (int)(position % clip.Seconds * Synth.Rate);
            _voices.Add(voice);
            OnPlayed?.Invoke(voice);
            return voice;
        }
    }

    internal bool IsPlaying(Voice voice)
    {
        CatchUp();
        return !voice.HasEnded && !voice.IsStopping;
    }

    /// <summary>From now on a device calls <see cref="Mix"/>, or, if <paramref name="heard"/> is false, no longer does.</summary>
    internal void SetHeard(bool heard)
    {
        CatchUp();
        IsHeard = heard;
        _silentUntil = Clock.RealTime;
    }

    /// <summary>Fills <paramref name="stereo"/> with what comes next, left and right in turn. Allocates nothing.</summary>
    internal void Mix(Span<float> stereo)
    {
        stereo.Clear();
        lock (_gate)
            for (var done = 0; done < stereo.Length; done += 2 * Block)
                MixBlock(stereo.Slice(done, Math.Min(2 * Block, stereo.Length - done)));
        // Soft clipping: a busy fight adds up to more than full scale. The decibel above is for what a converter makes between the samples.
        foreach (ref var sample in stereo)
            sample = Signal.Round(sample, 0.6f, 0.84f);
    }

    private void MixBlock(Span<float> stereo)
    {
        var frames = stereo.Length / 2;
        var music = _ducking.Next(_voices, _now, frames);
        foreach (var voice in _voices)
        {
            var wait = voice.StartsAt - _now;
            if (wait >= frames)
                continue;
            var level = (voice.Output?.Gain ?? 1) * (voice.Output == Music ? music : 1);
            voice.Mix(stereo[(2 * (int)Math.Max(0, wait))..], VoiceLimits.IsDrowned(voice, _voices) ? 0 : level);
        }
        _now += frames;
        RemoveEnded();
    }

    /// <summary>Without a device nobody asks for samples, so the clips are moved on whenever somebody asks about them.</summary>
    private void CatchUp()
    {
        if (IsHeard)
            return;
        lock (_gate)
        {
            _silentUntil = Math.Min(_silentUntil, Clock.RealTime);            // the clock begins anew with the engine
            var passed = (long)((Clock.RealTime - _silentUntil) * Synth.Rate);
            if (passed <= 0)
                return;
            _silentUntil += passed / (double)Synth.Rate;
            foreach (var voice in _voices)
                if (_now + passed - voice.StartsAt is > 0 and var heard)
                    voice.Skip(Math.Min(passed, heard));
            _now += passed;
            RemoveEnded();
        }
    }

    private void RemoveEnded()
    {
        for (var i = _voices.Count - 1; i >= 0; i--)
        {
            if (_voices[i] is not { HasEnded: true } voice)
                continue;
            _voices.RemoveAt(i);

            // whoever is told of voices may keep them
            if (voice.IsLoose && OnPlayed is null)
                _idle.Push(voice);
        }
    }

    private MixerGroup? GroupOf(string level) => level switch
    {
        "SoundVolume" => Sound,
        "MusicVolume" => Music,
        _ => null,
    };

    private void Reset()
    {
        lock (_gate)
        {
            foreach (var voice in _voices)
                voice.IsStopping = true;
            if (!IsHeard)
                _voices.Clear();
            _limits.Reset();
            OnPlayed = null;
            Sound.Level = Music.Level = 0;
            _silentUntil = Clock.RealTime;
        }
    }
}
