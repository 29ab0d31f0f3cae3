namespace Quendal.Engine;

/// <summary>Plays one clip that can be stopped, and any number of others over it. Sound follows real time, whatever the time scale.</summary>
public sealed class SoundSource : Component
{
    private Voice? _voice;

    private Whereabouts Where => InScene && Object is not null ? Whereabouts.Of(Object.Position) : Whereabouts.Centre;

    /// <summary>
    /// A new clip takes over at once from one that is playing. The fight version of a song goes on where the idle one was, anything else begins anew.
    /// </summary>
    public SoundClip? Clip
    {
        get;
        set
        {
            if (field == value)
                return;
            var position = value is not null && field is not null && value.Continues(field) ? Position : 0;
            var wasPlaying = IsPlaying;
            Stop();
            field = value;
            if (wasPlaying)
                Start(0, position);
        }
    }

    /// <summary>0 to 1; up to 1.5 for what was made too soft.</summary>
    public float Volume
    {
        get;
        set
        {
            field = Loudest(value);
            Place();
        }
    } = 1;

    public bool Loop
    {
        get;
        set
        {
            field = value;
            if (_voice is not null)
                _voice.Loop = value;
        }
    }

    /// <summary>Plays its clip each time it becomes active: a fire, a saw.</summary>
    public bool PlaysWhenActive { get; set; }

    /// <summary>
    /// Heard from where its object stands in the picture, softer from outside it: for creatures, traps, chests. False for the interface and music.
    /// </summary>
    public bool InScene { get; set; }

    /// <summary>The mixer group whose level applies to it; null plays at full level.</summary>
    public MixerGroup? Output
    {
        get;
        set
        {
            field = value;
            if (_voice is not null)
                _voice.Output = value;
        }
    } = Mixer.Main.Sound;

    /// <summary>True from <see cref="Play"/> or <see cref="PlayAfter"/> until the clip's end; clips played once over it do not count.</summary>
    public bool IsPlaying => _voice is not null && Mixer.Main.IsPlaying(_voice);

    /// <summary>Seconds from the clip's start; 0 when nothing plays.</summary>
    public float Position
    {
        get => IsPlaying ? _voice!.Seconds : 0;
        set
        {
            if (IsPlaying)
                Start(0, value);
        }
    }

    /// <summary>From the start, also when it is playing already. An inactive source stays silent.</summary>
    public void Play() => Start(0, 0);

    public void PlayAfter(float realSeconds) => Start(realSeconds, 0);

    /// <summary>Plays a clip over whatever else the source plays, to its end, even if the source is gone by then.</summary>
    public void PlayOnce(SoundClip clip, float volume = 1) =>
        Mixer.Main.Play(clip, Output, Volume * Loudest(volume) * Where.Gain, Where.Pan, isLoose: true);

    /// <summary>Stops the source's clip, not those played once.</summary>
    public void Stop()
    {
        if (_voice is not null)
            _voice.IsStopping = true;
        _voice = null;
    }

    protected override void EachFrameLate()
    {
        if (InScene)
            Place();
    }

    internal override void Joined()
    {
        if (PlaysWhenActive)
            Play();
    }

    internal override void Left() => Stop();

    private void Start(float delay, float position)
    {
        Stop();
        if (Clip is not null && Enabled && Object is { ActiveInScene: true, Dying: false })
            _voice = Mixer.Main.Play(Clip, Output, Volume * Where.Gain, Where.Pan, Loop, delay, position);
    }

    private void Place()
    {
        if (_voice is null)
            return;
        (_voice.Volume, _voice.Pan) = (Volume * Where.Gain, Where.Pan);
    }

    private static float Loudest(float volume) => float.IsNaN(volume) ? 0 : Math.Clamp(volume, 0, 1.5f);
}
