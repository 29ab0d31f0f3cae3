using System.Runtime.InteropServices;

namespace Quendal.Engine.Synthesis;

/// <summary>Where the strikes of one sound or song come together. A loop wraps round: its end rings on into its start.</summary>
internal sealed class StrikeMix(int frames, bool loop) : IDisposable
{
    /// <summary>Below this nothing is heard any more; a sound ends there.</summary>
    private const float Silence = 4e-4f;

    private readonly SampleBuffer _left = new(frames), _right = new(frames);

    public int Frames => frames;

    public Span<float> Left => _left.Span;

    public Span<float> Right => _right.Span;

    public void Add(Strike strike, int at, double gain, double pan)
    {
        var angle = (Math.Clamp(strike.Pan + pan, -1, 1) + 1) * Math.PI / 4;
        var leftGain = (float)(gain * strike.Gain * Math.Cos(angle));
        var rightGain = (float)(gain * strike.Gain * Math.Sin(angle));
        at += strike.At;
        if (loop)
            at = (at % frames + frames) % frames;
        for (var done = 0; done < strike.Sound.Length && at < frames; at = loop ? 0 : frames)
        {
            var part = strike.Sound.Span.Slice(done, Math.Min(strike.Sound.Length - done, frames - at));
            Signal.Add(part, Left.Slice(at, part.Length), leftGain);
            Signal.Add(part, Right.Slice(at, part.Length), rightGain);
            done += part.Length;
        }
    }

    /// <summary>
    /// Adds the reverb, fed by <paramref name="send"/> or else by this mix, and filters out subsonic
    /// frequencies. A loop first runs through its own end, so that its seam is even.
    /// </summary>
    public void Finish(Reverb? room, float wet, StrikeMix? send = null)
    {
        Span<float> left = Left, right = Right, heardLeft = (send ?? this).Left, heardRight = (send ?? this).Right;
        float lastLeft = 0, lastRight = 0, outLeft = 0, outRight = 0;
        for (var i = loop ? -Math.Min(frames, 4 * Synth.Rate) : 0; i < frames; i++)
        {
            var at = i < 0 ? i + frames : i;
            var (inLeft, inRight) = (left[at], right[at]);
            if (room is not null)
            {
                var (echoLeft, echoRight) = room.Next(heardLeft[at], heardRight[at]);
                inLeft += wet * echoLeft;
                inRight += wet * echoRight;
            }
            outLeft = 0.9965f * outLeft + inLeft - lastLeft; // a high pass at 25 Hz
            outRight = 0.9965f * outRight + inRight - lastRight;
            (lastLeft, lastRight) = (inLeft, inRight);
            if (i >= 0)
                (left[at], right[at]) = (outLeft, outRight);
        }
    }

    /// <summary>Brings the sound to its loudness, soft-clips what would pass the peak, cuts the silent end.</summary>
    /// <param name="step">Samples become multiples of it. A coarse one takes less memory, and adds noise.</param>
    public Samples Level(double loudness, double peak, double window, int channels, int step = 1)
    {
        Span<float> left = Left, right = Right;
        if (channels == 1)
            for (var i = 0; i < frames; i++)
                left[i] = right[i] = (left[i] + right[i]) * 0.7071f;
        var ceiling = (float)Signal.Gain(peak);
        var top = Math.Max(Signal.Peak(left), Signal.Peak(right));
        var gain = (float)Math.Min(Signal.Gain(loudness - Loudness.Of(left, right, window)), 1.5 * ceiling / top);

        var end = frames;
        while (!loop && end > 1 && Math.Max(Math.Abs(left[end - 1]), Math.Abs(right[end - 1])) * gain < Silence)
            end--;
        var fade = loop ? 0 : Math.Min(end, Synth.Rate / 100);

        // a song's samples are large: they take the place of the left side, of which only what comes later is still needed
        var data = MemoryMarshal.Cast<float, short>(left)[..(end * channels)];
        for (var at = 0; at < end; at++)
        {
            var fading = at < end - fade ? 1 : (end - 1f - at) / fade;
            data[at * channels] = Finish(left[at] * gain * fading);
            if (channels == 2)
                data[2 * at + 1] = Finish(right[at] * gain * fading);
        }
        return new Samples(data, channels);

        short Finish(float sample) => (short)(step * Samples.Round(Signal.Round(sample, 0.6f * ceiling, ceiling) / step));
    }

    public void Dispose()
    {
        _left.Dispose();
        _right.Dispose();
    }
}
