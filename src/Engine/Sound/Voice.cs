using System.Numerics;
using Quendal.Engine.Synthesis;

namespace Quendal.Engine;

/// <summary>One clip being played. The game's thread sets its parameters; the mixer's thread advances it.</summary>
internal sealed class Voice
{
    private Samples? _samples;
    private Vector2 _gain;
    private float _fade;
    private int _variation;
    private bool _isSounding;

    public SoundClip Clip { get; private set; } = null!;

    public float Volume { get; set; } = 1;

    /// <summary>From the left, -1, to the right, 1.</summary>
    public float Pan { get; set; }

    public bool Loop { get; set; }

    /// <summary>Null plays past both groups, at full level.</summary>
    public MixerGroup? Output { get; set; }

    /// <summary>In frames of the mixer.</summary>
    public long StartsAt { get; set; }

    /// <summary>In frames of the clip.</summary>
    public int Position { get; set; }

    /// <summary>From the clip's start.</summary>
    public float Seconds => Position / (float)Synth.Rate;

    /// <summary>Once set it stays: the voice falls silent within a few blocks.</summary>
    public bool IsStopping { get; set; }

    public bool HasEnded { get; private set; }

    /// <summary>Nobody keeps it, so it may play another clip after this one.</summary>
    public bool IsLoose { get; init; }

    /// <summary>
    /// What stops, or begins in the middle, is faded over this many blocks, or it would click. Songs take 0.3 s: one version gives way to the other unnoticed.
    /// </summary>
    private int FadeBlocks => Clip is SongClip ? 52 : 4;

    private int Frames => _samples?.Frames ?? Math.Max(1, (int)(Clip.Seconds * Synth.Rate));

    /// <summary>Takes up a clip, and forgets the last one.</summary>
    public void Begin(SoundClip clip, int variation)
    {
        (Clip, _variation) = (clip, variation);
        (_samples, _gain, _fade, _isSounding) = (null, default, 0, false);
        (IsStopping, HasEnded) = (false, false);
    }

    /// <summary>The same sound from its start, to be heard by itself.</summary>
    public Voice Again()
    {
        var again = new Voice { Volume = Volume, Pan = Pan };
        again.Begin(Clip, _variation);
        return again;
    }

    /// <summary>Lets time pass unheard.</summary>
    public void Skip(long frames)
    {
        if (IsStopping)
            HasEnded = true;
        else
            Advance(frames);
    }

    /// <summary>Adds one block to <paramref name="stereo"/>. <paramref name="level"/> is what groups and limits make of it.</summary>
    public void Mix(Span<float> stereo, float level)
    {
        var frames = stereo.Length / 2;
        _samples ??= Clip.Samples(_variation);
        if (_samples is null)
        {
            // An effect that comes too late is missed; a song waits for its first note.
            if (IsStopping || Clip is SoundEffect)
                Skip(frames);
            return;
        }
        if (!Loop && Clip.Repeats && Frames - Position <= FadeBlocks * frames)
            IsStopping = true;
        // a loop has no attack: its first sample goes on from its last
        var isBeginning = !_isSounding && Position == 0 && (Clip is SongClip || !Clip.Repeats);
        _isSounding = true;
        _fade = isBeginning ? 1 : Math.Clamp(_fade + (IsStopping ? -1f : 1f) / FadeBlocks, 0, 1);
        var target = Volume * level * _fade * Sides(Pan);
        if (isBeginning)
            _gain = target; // no fade-in, so that the attack stays sharp
        Add(stereo, target);
        HasEnded |= _fade == 0;
    }

    private void Add(Span<float> stereo, Vector2 target)
    {
        var frames = stereo.Length / 2;
        var (channels, right) = (_samples!.Channels, _samples.Channels - 1);
        Span<short> room = stackalloc short[Samples.Room];
        var level = _gain / short.MaxValue;
        var step = (target - _gain) / short.MaxValue / frames;
        for (var done = 0; done < frames && !HasEnded;)
        {
            var count = Math.Min(frames - done, Frames - Position);
            var data = _samples.Read(Position, count, room);
            for (int i = 2 * done, end = 2 * (done + count), at = 0; i < end; i += 2, at += channels)
            {
                stereo[i] += data[at] * level.X;
                stereo[i + 1] += data[at + right] * level.Y;
                level += step;
            }
            done += count;
            Advance(count);
        }
        _gain = target;
    }

    /// <summary>Equal-power panning: the loudness of both sides together stays the same.</summary>
    private static Vector2 Sides(float pan)
    {
        var (right, left) = MathF.SinCos((Math.Clamp(pan, -1, 1) + 1) * MathF.PI / 4);
        return pan == 0 ? Vector2.One : MathF.Sqrt(2) * new Vector2(left, right);
    }

    private void Advance(long frames)
    {
        var next = Position + frames;
        HasEnded |= !Loop && next >= Frames;
        Position = HasEnded ? Frames : (int)(next % Frames);
    }
}
