namespace Quendal.Engine;

/// <summary>How small motions run from 0 to 1.</summary>
internal static class Ease
{
    /// <summary>Fast first, then slower.</summary>
    public static float Out(float share) => 1 - (1 - share) * (1 - share) * (1 - share);

    /// <summary>Goes a little too far and comes back.</summary>
    public static float Back(float share)
    {
        const float beyond = 1.7f;
        var left = share - 1;
        return 1 + (beyond + 1) * left * left * left + beyond * left * left;
    }
}
