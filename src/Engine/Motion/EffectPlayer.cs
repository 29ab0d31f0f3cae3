namespace Quendal.Engine;

/// <summary>Plays its effects, each at its time. Time is counted in whole ticks from the call, so a length of 0.2 s is ten frames of 0.02 s.</summary>
public abstract class EffectPlayer : Moving
{
    private readonly EffectRun _run;
    private long _started;

    private protected EffectPlayer() => _run = new EffectRun(this);

    public List<Effect> Effects { get; init; } = [];

    /// <summary>Begins anew at each end, until stopped.</summary>
    public bool Loop { get; set; }

    /// <summary>Plays by itself each time it becomes active.</summary>
    public bool AtOnce { get; set; }

    /// <summary>Stands still while the game does.</summary>
    public bool GameTime { get; set; }

    public Action? Ended { get; set; }

    public bool IsPlaying { get; private set; }

    private long Now => GameTime ? Clock.GameTicks : Clock.WaitTicks;

    /// <summary>Begins anew. A player with nothing to play, or on an inactive object, has ended when the call returns.</summary>
    public void Play()
    {
        _run.Rewind(Effects);
        _started = Now;
        IsPlaying = true;
        if (Enabled && Object is { ActiveInScene: true })
            Advance();
        else
            End();
    }

    /// <summary>Goes on as if so many seconds more had passed.</summary>
    public void Skip(float seconds)
    {
        _started -= (long)(seconds * TimeSpan.TicksPerSecond);
        if (IsPlaying)
            Advance();
    }

    /// <summary>Jumps to the end of what is playing.</summary>
    public void Finish()
    {
        if (IsPlaying && _run.Follow(Effects, float.MaxValue))
            End();
    }

    /// <summary>Leaves everything where it is, and calls no callback.</summary>
    public void Stop()
    {
        IsPlaying = false;
        _run.Rewind(Effects);
    }

    /// <summary>The first effect of a kind, to give it another destination.</summary>
    public T? Find<T>() where T : Effect => Effects.OfType<T>().FirstOrDefault();

    protected override void WhenActive()
    {
        if (AtOnce)
            Play();
    }

    internal override void Move()
    {
        if (IsPlaying)
            Advance();
    }

    internal override void Left()
    {
        base.Left();
        if (IsPlaying)
            Stop();
    }

    private void Advance()
    {
        var time = (Now - _started) / (float)TimeSpan.TicksPerSecond;
        if (!_run.Follow(Effects, time) || !Effects.TrueForAll(static effect => effect.IsDone))
            return;
        if (!Loop || Effects.TrueForAll(static effect => effect.At + effect.Length <= 0))
        {
            End();
            return;
        }
        _run.Rewind(Effects);
        _started = Now;
    }

    private void End()
    {
        IsPlaying = false;
        Ended?.Invoke();
    }
}

/// <summary>An authored sequence of small effects that answers the player. It runs on real time, because nearly every open window stops the game's.</summary>
public sealed class Feedback : EffectPlayer;

/// <summary>A scene that plays by itself, on game time. Its animator tracks are bound by name to whoever plays the part.</summary>
public sealed class Timeline : EffectPlayer
{
    public Timeline() => GameTime = true;

    /// <summary>False when there is no track of that name.</summary>
    public bool Bind(string track, Animator animator)
    {
        var found = false;
        foreach (var effect in Effects)
        {
            if (effect is not AnimatorEffect part || part.Track != track)
                continue;
            part.Animator = animator;
            found = true;
        }
        return found;
    }
}
