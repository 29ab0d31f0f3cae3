namespace Quendal.Engine.Synthesis;

/// <summary>Where the strikes of one sound or song come together. A loop wraps round: its end rings on into its start.</summary>
internal sealed class StrikeMix(int frames, bool loop)
{
    /// <summary>Below this nothing is heard any more; a sound ends there.</summary>
    private const float Silence = 4e-4f;

    public float[] Left { get; } = new float[frames];

    public float[] Right { get; } = new float[frames];

    public void Add(Strike strike, int at, double gain, double pan)
    {
        var angle = (Math.Clamp(strike.Pan + pan, -1, 1) + 1) * Math.PI / 4;
        var left = (float)(gain * strike.Gain * Math.Cos(angle));
        var right = (float)(gain * strike.Gain * Math.Sin(angle));
        at += strike.At;
        if (loop)
            at = (at % frames + frames) % frames;
        for (var done = 0; done < strike.Sound.Length && at < frames; at = loop ? 0 : frames)
        {
            var part = strike.Sound.AsSpan(done, Math.Min(strike.Sound.Length - done, frames - at));
            Signal.Add(part, Left.AsSpan(at, part.Length), left);
            Signal.Add(part, Right.AsSpan(at, part.Length), right);
            done += part.Length;
        }
    }

    /// <summary>
    /// Adds the room, which hears <paramref name="send"/> or else this mix, and removes what lies below hearing.
    /// A loop first runs through its own end, so that its seam is even.
    /// </summary>
    public void Finish(Reverb? room, float wet, StrikeMix? send = null)
    {
        var heard = send ?? this;
        float lastLeft = 0, lastRight = 0, left = 0, right = 0;
        for (var i = loop ? -Math.Min(frames, 4 * Synth.Rate) : 0; i < frames; i++)
        {
            var at = i < 0 ? i + frames : i;
            var (inLeft, inRight) = (Left[at], Right[at]);
            if (room != null)
            {
                var (echoLeft, echoRight) = room.Next(heard.Left[at], heard.Right[at]);
                inLeft += wet * echoLeft;
                inRight += wet * echoRight;
            }
            left = 0.9965f * left + inLeft - lastLeft;                // 25 Hz
            right = 0.9965f * right + inRight - lastRight;
            (lastLeft, lastRight) = (inLeft, inRight);
            if (i >= 0)
                (Left[at], Right[at]) = (left, right);
        }
    }

    /// <summary>Brings the sound to its loudness, rounds off what would pass the peak, cuts the silent end.</summary>
    public Samples Level(double loudness, double peak, double window, int channels)
    {
        if (channels == 1)
            for (var i = 0; i < frames; i++)
                Left[i] = Right[i] = (Left[i] + Right[i]) * 0.7071f;
        var ceiling = (float)Signal.Gain(peak);
        var top = Math.Max(Signal.Peak(Left), Signal.Peak(Right));
        var gain = (float)Math.Min(Signal.Gain(loudness - Loudness.Of(Left, Right, window)), 1.5 * ceiling / top);

        var end = frames;
        while (!loop && end > 1 && Math.Max(Math.Abs(Left[end - 1]), Math.Abs(Right[end - 1])) * gain < Silence)
            end--;
        var fade = loop ? 0 : Math.Min(end, Synth.Rate / 100);
        var data = new float[end * channels];
        for (var i = 0; i < data.Length; i++)
        {
            var at = i / channels;
            var fading = at < end - fade ? 1 : (end - 1f - at) / fade;
            data[i] = Signal.Round((i % channels == 0 ? Left : Right)[at] * gain * fading, 0.6f * ceiling, ceiling);
        }
        return new Samples(data, channels);
    }
}
