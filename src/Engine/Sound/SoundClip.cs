using Quendal.Engine.Synthesis;

namespace Quendal.Engine;

/// <summary>Something that can be played. The game keeps one object for each, so that the compiler finds a misspelt one.</summary>
public abstract class SoundClip
{
    private bool? _canBePlayed;

    private protected SoundClip(string name) => Name = name;

    public string Name { get; }

    /// <summary>How long it lasts, known before it has been made.</summary>
    public abstract float Seconds { get; }

    /// <summary>Throws when the recipes of effects or songs are missing or cannot be read.</summary>
    public static void ReadRecipes() => _ = (SoundLibrary.Effects, SoundLibrary.Songs);

    /// <summary>Whether this may take over from <paramref name="other"/> in the middle, without beginning anew.</summary>
    public virtual bool Continues(SoundClip other) => false;

    /// <summary>
    /// A song takes about a second to make: ask for it while its place loads, and it is there when it begins. Playing it asks as well.
    /// </summary>
    public virtual void Prepare() { }

    public override string ToString() => Name;

    /// <summary>False for one that the recipes do not know: it stays silent, and the log tells once.</summary>
    internal bool CanBePlayed => _canBePlayed ??= FindRecipe();

    /// <summary>Made as a loop: it has no end of its own.</summary>
    internal abstract bool Repeats { get; }

    internal virtual int Variations => 1;

    /// <summary>When there are too many sounds at once, these are the first to fall silent.</summary>
    internal virtual bool GivesWay => false;

    /// <summary>Whether the music is lowered while it plays.</summary>
    internal virtual bool DucksMusic => false;

    /// <summary>What is heard, or null while it is still being made. Called by the sound device's thread too.</summary>
    internal abstract Samples? Samples(int variation);

    private bool FindRecipe()
    {
        try
        {
            // the length is the first thing that needs the recipe
            _ = Seconds;
            return true;
        }
        catch (Exception failure)
        {
            Log.Error($"Sound {Name} stays silent: {failure.Message}");
            return false;
        }
    }
}
