/*
 * Adds echoes to a stereo stream, one pair of samples per call of Next, and returns only the
 * echoes, without the dry sound. Each side is first smeared by two scatterers, then enters four of
 * the eight delay lines. What leaves the lines is mixed across all of them, dulled, weakened and
 * written back, so the sides blend over time. All state lives in the instance, so one stream needs
 * one instance.
 */
namespace Quendal.Engine.Synthesis;

/// <summary>A reverb: eight delay lines that feed each other and lose their brightness.</summary>
internal sealed class Reverb
{
    private const int Ways = 8;

    private readonly float[][] _ways;
    private readonly float[][] _scatterers = [new float[142], new float[379], new float[107], new float[277]];
    private readonly float[] _keep = new float[Ways], _dull = new float[Ways], _now = new float[Ways];
    private readonly int[] _at = new int[Ways], _scattererAt = new int[4];

    /// <param name="seconds">Until the reverb is silent.</param>
    public Reverb(double seconds)
    {
        ReadOnlySpan<int> lengths = [1123, 1327, 1511, 1747, 1973, 2203, 2411, 2633];
        _ways = new float[Ways][];
        for (var i = 0; i < Ways; i++)
        {
            _ways[i] = new float[(int)(lengths[i] * Math.Clamp(seconds, 0.3, 1.2))];
            // Each pass loses just enough that the sound is down by 60 dB after the given seconds,
            // so longer lines lose more per pass. The root of 8 undoes the gain of the mix in
            // FeedEachOther; without it the loop would grow.
            _keep[i] = (float)(Math.Pow(10, -3.0 * _ways[i].Length / Synth.Rate / seconds) / Math.Sqrt(Ways));
        }
    }

    public (float Left, float Right) Next(float left, float right)
    {
        left = Scatter(1, Scatter(0, left));
        right = Scatter(3, Scatter(2, right));
        for (var i = 0; i < Ways; i++)
            _now[i] = _ways[i][_at[i]];
        // Read before FeedEachOther, which overwrites these values.
        var echoLeft = _now[0] - _now[2] + _now[4] - _now[6];
        var echoRight = _now[1] - _now[3] + _now[5] - _now[7];
        FeedEachOther();
        for (var i = 0; i < Ways; i++)
        {
            // A low pass inside the loop: treble fades a little more on every round, while the
            // lowest tones keep the full ring time.
            _dull[i] += 0.55f * (_now[i] * _keep[i] - _dull[i]);
            _ways[i][_at[i]] = _dull[i] + (i % 2 == 0 ? left : right);
            if (++_at[i] == _ways[i].Length)
                _at[i] = 0;
        }
        return (echoLeft * 0.5f, echoRight * 0.5f);
    }

    /// <summary>A Hadamard mix: every line gets an equal share of all, in three rounds of sums and differences.</summary>
    private void FeedEachOther()
    {
        for (var half = 1; half < Ways; half *= 2)
            for (var i = 0; i < Ways; i++)
                if ((i & half) == 0)
                    (_now[i], _now[i + half]) = (_now[i] + _now[i + half], _now[i] - _now[i + half]);
    }

    /// <summary>
    /// An all-pass: it spreads a click into a train of echoes but leaves the balance of frequencies
    /// alone, which needs the same 0.6 in both places.
    /// </summary>
    private float Scatter(int i, float sample)
    {
        var line = _scatterers[i];
        var old = line[_scattererAt[i]];
        var into = line[_scattererAt[i]] = sample - 0.6f * old;
        if (++_scattererAt[i] == line.Length)
            _scattererAt[i] = 0;
        return old + 0.6f * into;
    }
}
