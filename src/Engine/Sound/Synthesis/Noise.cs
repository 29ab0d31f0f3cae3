namespace Quendal.Engine.Synthesis;

/// <summary>A fast generator of its own, so that a recipe gives the same samples on every machine whatever else draws random numbers.</summary>
internal sealed class Noise(uint seed)
{
    private uint _state = seed * 747796405 + 2891336453 | 1;

    /// <summary>From 0 up to 1.</summary>
    public float Unit()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (_state >> 8) / 16777216f;
    }

    /// <summary>From -1 to 1.</summary>
    public float Spread() => 2 * Unit() - 1;
}
