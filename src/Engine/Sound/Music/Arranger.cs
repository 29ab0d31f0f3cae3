using System.Globalization;

namespace Quendal.Engine.Synthesis;

/// <summary>Turns written bars into notes. The tokens of a bar share it evenly; shorter tracks repeat.</summary>
internal sealed class Arranger(Score score, Song song)
{
    private readonly List<Note> _notes = [];
    private readonly Dictionary<string, Voicing> _hands = [];

    /// <summary>All notes of the song as it is played in a fight or outside one.</summary>
    public static List<Note> Notes(Score score, Song song, bool fight)
    {
        var arranger = new Arranger(score, song);
        double beat = 0;
        foreach (var section in song.InOrder())
        {
            var chords = Song.Bars(section["chords"]);
            foreach (var (track, text) in section)
                if (track != "chords" && text != "" && track[0] != (fight ? '-' : '+'))
                    arranger.AddTrack(track.TrimStart('+', '-'), Song.Bars(text), chords, beat);
            beat += chords.Length * song.Beats;
        }
        return arranger._notes;
    }

    private void AddTrack(string by, string[][] bars, string[][] chords, double start)
    {
        if (!_hands.TryGetValue(by, out var hand))
            _hands[by] = hand = new Voicing(by, score.Instruments[by]);
        double level = 0;
        var sounding = _notes.Count;                // first note of the last token, which a hold makes longer
        for (var bar = 0; bar < chords.Length; bar++)
        {
            var tokens = bars[bar % bars.Length];
            if (tokens[0][0] == '@')
            {
                level = double.Parse(tokens[0].AsSpan(1), CultureInfo.InvariantCulture);
                tokens = tokens[1..];
            }
            var length = (double)song.Beats / tokens.Length;
            for (var i = 0; i < tokens.Length; i++)
            {
                var token = tokens[i];
                if (token == "-")
                    Hold(sounding, length);
                else
                    sounding = _notes.Count;
                if (token is "-" or ".")
                    continue;
                var chord = Chord.Named(chords[bar][i * chords[bar].Length / tokens.Length]);
                foreach (var midi in hand.Play(token.TrimEnd('!', '?'), chord))
                    _notes.Add(new Note(by, start + bar * song.Beats + i * length, length, midi, level + Accent(token, i, tokens.Length)));
            }
        }
    }

    private void Hold(int from, double beats)
    {
        for (var i = from; i < _notes.Count; i++)
            _notes[i] = _notes[i] with { Beats = _notes[i].Beats + beats };
    }

    /// <summary>"!" and "?" as written; the first of a bar is a little stronger, what falls between the beats a little softer.</summary>
    private static double Accent(string token, int i, int count)
    {
        var written = token[^1] switch { '!' => 3, '?' => -5, _ => 0 };
        return written + (i == 0 ? 1 : i * 2 % count == 0 ? 0 : -1);
    }
}
