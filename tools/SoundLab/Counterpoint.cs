namespace SoundLab;

/// <summary>What a strict teacher would mark in a score. Some of it is meant; none of it should come as a surprise.</summary>
internal sealed class Counterpoint(Score score, Song song, bool fight)
{
    private const int Fifth = 7;

    /// <summary>Instruments that play one note at a time.</summary>
    private static readonly string[] Singers = ["bass", "box", "flute", "horn", "reed", "viol"];

    private readonly List<Note> _notes = Arranger.Notes(score, song, fight).FindAll(note => note.Midi > 0);
    private readonly List<string> _chords = [.. song.InOrder().SelectMany(section => Song.Bars(section["chords"])).SelectMany(Halves)];

    /// <summary>Where the second half of a bar begins; five beats are three and two.</summary>
    private int SecondHalf => song.Beats - song.Beats / 2;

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

    private IEnumerable<string> Faults() => [.. StrongBeats(), .. Parallels(), .. Ranges()];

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
        var voices = Singers.Select(singer => _notes.Where(note => note.Instrument == singer).OrderBy(note => note.Beat).ToList()).ToList();
        return
            from low in voices
            from high in voices.SkipWhile(voice => voice != low).Skip(1)
            from lower in Steps(low)
            from higher in Steps(high)
            where Math.Abs(lower.To.Beat - higher.To.Beat) < 0.01 && AreParallel(lower, higher)
            select $"bar {(int)(lower.To.Beat / song.Beats) + 1}: {Told(lower)} and {Told(higher)} in parallel";
    }

    private static IEnumerable<(Note From, Note To)> Steps(List<Note> voice) =>
        voice.Zip(voice.Skip(1)).Where(step => step.First.Beat + step.First.Beats > step.Second.Beat - 0.01);

    private static bool AreParallel((Note From, Note To) lower, (Note From, Note To) higher)
    {
        var (before, after) = (Math.Abs(higher.From.Midi - lower.From.Midi) % 12, Math.Abs(higher.To.Midi - lower.To.Midi) % 12);
        return before == after && (after is 0 or Fifth) && (lower.To.Midi - lower.From.Midi) * (higher.To.Midi - higher.From.Midi) > 0;
    }

    private static string Told((Note From, Note To) step) => $"{step.From.Instrument} {Name(step.From.Midi)} {Name(step.To.Midi)}";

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
