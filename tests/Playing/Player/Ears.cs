namespace Playing;

/// <summary>Remembers what is heard from now on, until the game ends.</summary>
internal sealed class Ears
{
    public Ears() => Mixer.Main.OnPlayed += voice =>
    {
        if (voice.Output is not { Gain: 0 })
            Heard.Add(voice.Clip.Name);
    };

    /// <summary>The names of sounds and songs in the order in which they began.</summary>
    public List<string> Heard { get; } = [];

    public int Count(string name) => Heard.Count(heard => heard == name);
}
