namespace Quendal.Engine.Synthesis;

/// <summary>Which keys an instrument presses for a token. It remembers where its hand was, so that chords move as little as they can.</summary>
internal sealed class Voicing(string name, Instrument instrument)
{
    private readonly int _low = Pitch.Midi(instrument.Low), _high = Pitch.Midi(instrument.High);
    private int[]? _last;

    /// <summary>"x" is a drum, r f o the bass's root, fifth and octave, digits voices of the chord from below, * all of them, else a note.</summary>
    public IEnumerable<int> Play(string token, Chord chord)
    {
        if (token == "x")
            return [0];
        if (token is "r" or "o" or "f")
            return [Bass(token, chord)];
        if (token != "*" && !char.IsDigit(token[0]))
            return [Pitch.Midi(token)];
        var keys = Place(chord.Tones, instrument.Voices);
        return token == "*" ? keys : token.Select(digit => keys[(digit - '1') % keys.Length]);
    }

    private int Bass(string token, Chord chord)
    {
        var root = Place([chord.Bass], 1)[0];
        var up = token == "r" ? 0 : token == "f" && chord.Tones.Contains((root + 7) % 12) ? 7 : 12;
        return root + up > _high ? root + up - 12 : root + up;
    }

    /// <summary>Of all close positions within the range the one that moves least, and among those the most central.</summary>
    private int[] Place(int[] tones, int voices) =>
        _last = Enumerable.Range(_low, _high - _low + 1).Where(key => tones.Contains(key % 12))
            .Select(lowest => Enumerable.Range(lowest, 48).Where(key => tones.Contains(key % 12)).Take(voices).ToArray())
            .Where(keys => keys[^1] <= _high)
            .MinBy(keys => (_last?.Zip(keys, (a, b) => Math.Abs(a - b)).Sum() ?? 0) + 0.3 * Math.Abs(keys.Average() - (_low + _high) / 2.0))
            ?? throw new FormatException($"{name}: no room for {voices} voices");
}
