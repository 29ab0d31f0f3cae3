using System.Text.Json.Serialization;

namespace Quendal.Engine.Synthesis;

/// <summary>All songs and the instruments that play them, as they stand in the file.</summary>
internal sealed record Score(Dictionary<string, Instrument> Instruments, Dictionary<string, Song> Songs) : IJsonOnDeserialized
{
    void IJsonOnDeserialized.OnDeserialized()
    {
        foreach (var (name, song) in Songs)
            if (song.Like != "")
                Songs[name] = song.Over(Songs[song.Like]);
    }
}

internal sealed record Instrument
{
    public SoundLayer[] Layers { get; init; } = [];

    /// <summary>Decibels.</summary>
    public double Level { get; init; }

    public double Pan { get; init; }

    /// <summary>The share sent to the song's reverb.</summary>
    public double Room { get; init; }

    /// <summary>The lowest note of its range; chords are placed in it.</summary>
    public string Low { get; init; } = "C3";

    public string High { get; init; } = "C5";

    /// <summary>How many notes a chord has.</summary>
    public int Voices { get; init; } = 4;
}

internal sealed record Song
{
    private const string Music = "music";

    /// <summary>The song that this one varies: its own are only the tempo and some tracks.</summary>
    public string Like { get; init; } = "";

    /// <summary>How loud it is outside fights.</summary>
    public string Role { get; init; } = Music;

    /// <summary>Beats a minute.</summary>
    public double Tempo { get; init; } = 100;

    /// <summary>Seconds until its reverb is silent.</summary>
    public double Room { get; init; } = 1.6;

    /// <summary>Beats in a bar.</summary>
    public int Beats { get; init; } = 4;

    /// <summary>The sections in the order they are played: "A B A2".</summary>
    public string Order { get; init; } = "";

    /// <summary>
    /// For each section, its chords and a track for each instrument. Tracks named "+..." play only in fights, "-..." only outside them; what a section lacks it
    /// takes from the one it is "like".
    /// </summary>
    public Dictionary<string, Dictionary<string, string>> Sections { get; init; } = [];

    /// <summary>In fights music is louder. A boss's always is.</summary>
    public string RoleIn(bool fight) => fight && Role == Music ? "fight" : Role;

    /// <summary>Whether it is played differently in fights.</summary>
    public bool HasFight => Sections.Values.Any(section => section.Keys.Any(track => track[0] is '+' or '-'));

    public double SecondsOfBeat => 60 / Tempo;

    public int Frames => (int)(InOrder().Sum(section => Bars(section["chords"]).Length) * Beats * SecondsOfBeat * Synth.Rate);

    /// <summary>The tracks of each section as it is played.</summary>
    public IEnumerable<Dictionary<string, string>> InOrder() => Order.Split(' ').Select(name =>
    {
        var tracks = Sections[name];
        while (tracks.TryGetValue("like", out var model))
            tracks = Join(tracks.Where(track => track.Key != "like"), Sections[model]);
        return tracks;
    });

    /// <summary>The model's bars, with this song's tempo and whatever tracks it has itself.</summary>
    public Song Over(Song model) => model with
    {
        Tempo = Tempo,
        Sections = model.Sections.ToDictionary(section => section.Key, section => Join(Sections.GetValueOrDefault(section.Key) ?? [], section.Value)),
    };

    /// <summary>Bars are parted by |, the tokens of a bar by spaces.</summary>
    public static string[][] Bars(string text) => [.. text.Split('|').Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))];

    private static Dictionary<string, string> Join(IEnumerable<KeyValuePair<string, string>> own, Dictionary<string, string> others) =>
        new(own.UnionBy(others, track => track.Key));
}

/// <summary>A note of a song; beats count from its start. Drums have no pitch (0).</summary>
internal sealed record Note(string Instrument, double Beat, double Beats, int Midi, double Level);
