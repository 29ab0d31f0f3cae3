namespace Quendal.Engine.Synthesis;

/// <summary>A reverb: eight delay lines that feed each other and lose their brightness.</summary>
internal sealed class Reverb
{
    private const int Ways = 8;

    private readonly float[][] ways;
    private readonly float[][] scatterers = [new float[142], new float[379], new float[107], new float[277]];
    private readonly float[] keep = new float[Ways], dull = new float[Ways], now = new float[Ways];
    private readonly int[] at = new int[Ways], scattererAt = new int[4];

    /// <param name="seconds">Until the reverb is silent.</param>
    public Reverb(double seconds)
    {
        ReadOnlySpan<int> lengths = [1123, 1327, 1511, 1747, 1973, 2203, 2411, 2633];
        ways = new float[Ways][];
        for (var i = 0; i < Ways; i++)
        {
            ways[i] = new float[(int)(lengths[i] * Math.Clamp(seconds, 0.3, 1.2))];
            keep[i] = (float)(Math.Pow(10, -3.0 * ways[i].Length / Synth.Rate / seconds) / Math.Sqrt(Ways));
        }
    }

    public (float Left, float Right) Next(float left, float right)
    {
        left = Scatter(1, Scatter(0, left));
        right = Scatter(3, Scatter(2, right));
        for (var i = 0; i < Ways; i++)
            now[i] = ways[i][at[i]];
        var echoLeft = now[0] - now[2] + now[4] - now[6];
        var echoRight = now[1] - now[3] + now[5] - now[7];
        FeedEachOther();
        for (var i = 0; i < Ways; i++)
        {
            dull[i] += 0.55f * (now[i] * keep[i] - dull[i]);
            ways[i][at[i]] = dull[i] + (i % 2 == 0 ? left : right);
            if (++at[i] == ways[i].Length)
                at[i] = 0;
        }
        return (echoLeft * 0.5f, echoRight * 0.5f);
    }

    /// <summary>A Hadamard mix: every line gets an equal share of all, in three rounds of sums and differences.</summary>
    private void FeedEachOther()
    {
        for (var half = 1; half < Ways; half *= 2)
            for (var i = 0; i < Ways; i++)
                if ((i & half) == 0)
                    (now[i], now[i + half]) = (now[i] + now[i + half], now[i] - now[i + half]);
    }

    private float Scatter(int i, float sample)
    {
        var line = scatterers[i];
        var old = line[scattererAt[i]];
        var into = line[scattererAt[i]] = sample - 0.6f * old;
        if (++scattererAt[i] == line.Length)
            scattererAt[i] = 0;
        return old + 0.6f * into;
    }
}
