namespace SoundLab;

/// <summary>What a strict teacher would mark in a score. Some of it is meant; none of it should come as a surprise.</summary>
internal sealed class Counterpoint(Score score, Song song, bool fight)
{
    public static void Run(string[] names)
    {
        var score = SoundLibrary.Songs;
        foreach (var (name, song) in score.Songs.Where(s => names.Length == 0 || names.Contains(s.Key)))
        {
            Console.WriteLine($"{name}, {song.Frames / Synth.Rate} s");
            foreach (var fault in new Counterpoint(score, song, false).Faults().Union(new Counterpoint(score, song, true).Faults()))
                Console.WriteLine($"    {fault}");
        }
    }

    private const int Fifth = 7;

    private readonly List<Note> _notes = Arranger.Notes(score, song, fight).FindAll(note => note.Midi > 0);
    private readonly List<string> _chords = [.. song.InOrder().SelectMany(section => Song.Bars(section["chords"])).SelectMany(Halves)];

    /// <summary>Where the second half of a bar begins; five beats are three and two.</summary>
    private int SecondHalf => song.Beats - song.Beats / 2;

    public IEnumerable<string> Faults() => [.. StrongBeats(), .. Parallels(), .. Ranges()];

    /// <summary>A chord holds for a whole bar, or two of them share it.</summary>
    private static string[] Halves(string[] bar) => [bar[0], bar[^1]];

    private static string Name(int midi) => $"{"C C# D Eb E F F# G Ab A Bb B".Split(' ')[midi % 12]}{midi / 12 - 1}";

    private IEnumerable<string> StrongBeats()
    {
        for (var half = 0; half < _chords.Count; half++)
        {
            var (chord, place) = (Chord.Named(_chords[half]), $"bar {half / 2 + 1}{(half % 2 == 0 ? "" : ", second half")}, {_chords[half]}");
            var sounding = At(half / 2 * song.Beats + half % 2 * SecondHalf).ToList();
            foreach (var note in sounding.Where(note => !chord.Tones.Contains(note.Midi % 12) && note.Midi % 12 != chord.Bass))
                yield return $"{place}: {note.Instrument} has {Name(note.Midi)}, which is not in the chord";
            foreach (var low in sounding)
                foreach (var high in sounding.Where(high => high.Midi - low.Midi is 1 or 13 && !_chords[half].Contains("maj7")))
                    yield return $"{place}: {low.Instrument} {Name(low.Midi)} rubs against {high.Instrument} {Name(high.Midi)}";
        }
    }

    /// <summary>What sounds on a beat. Short notes pass, and a suspension may stand against the chord: it began before and falls by a step.</summary>
    private IEnumerable<Note> At(double beat) =>
        _notes.Where(note => note.Beat <= beat + 0.01 && note.Beat + note.Beats > beat + 0.01 && note.Beats >= 1 && !(note.Beat < beat - 0.01 && Falls(note)));

    private bool Falls(Note note) =>
        _notes.Exists(next => next.Instrument == note.Instrument && Math.Abs(next.Beat - note.Beat - note.Beats) < 0.01 && note.Midi - next.Midi is 1 or 2);

    /// <summary>Two voices that move the same way from one octave, or one fifth, into the next sound like one.</summary>
    private IEnumerable<string> Parallels()
    {
        // instruments that play one note at a time, and never figures of a chord; the bass first, since it counts as the lower voice
        List<List<Note>> voices = [.. _notes.Where(note => note.Instrument is "bass" or "flute" or "reed" or "horn" or "viol" or "box")
            .GroupBy(note => note.Instrument).OrderBy(voice => voice.Key != "bass").ThenBy(voice => voice.Key, StringComparer.Ordinal)
            .Select(voice => voice.OrderBy(note => note.Beat).ToList())];
        return voices.Index().SelectMany(low => voices.Skip(low.Index + 1).SelectMany(high => Parallels(low.Item, high)));
    }

    private IEnumerable<string> Parallels(List<Note> lows, List<Note> highs)
    {
        for (var i = 1; i < lows.Count; i++)
        {
            var (from, to) = (lows[i - 1], lows[i]);
            var next = highs.FindIndex(note => Math.Abs(note.Beat - to.Beat) < 0.01);
            if (next < 1 || highs[next - 1].Beat + highs[next - 1].Beats < to.Beat - 0.01 || from.Beat + from.Beats < to.Beat - 0.01)
                continue;
            var (was, now) = (highs[next - 1], highs[next]);
            var interval = Math.Abs(now.Midi - to.Midi) % 12;
            var goAlike = Math.Sign(to.Midi - from.Midi) * Math.Sign(now.Midi - was.Midi) > 0;
            if (interval is 0 or Fifth && interval == Math.Abs(was.Midi - from.Midi) % 12 && goAlike)
                yield return $"bar {(int)(to.Beat / song.Beats) + 1}: {to.Instrument} {Name(from.Midi)} {Name(to.Midi)} and {now.Instrument} "
                    + $"{Name(was.Midi)} {Name(now.Midi)} in parallel {(interval == 0 ? "octaves" : "fifths")}";
        }
    }

    private IEnumerable<string> Ranges()
    {
        foreach (var voice in _notes.GroupBy(note => note.Instrument))
        {
            var (low, high) = (score.Instruments[voice.Key].Low, score.Instruments[voice.Key].High);
            var outside = voice.Select(note => note.Midi).Where(midi => midi < Pitch.Midi(low) || midi > Pitch.Midi(high)).Distinct().Select(Name).ToList();
            if (outside.Count > 0)
                yield return $"{voice.Key} has {string.Join(", ", outside)} outside {low} to {high}";
        }
    }
}
