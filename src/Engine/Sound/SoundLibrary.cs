using System.Text.Json;
using Quendal.Engine.Synthesis;

namespace Quendal.Engine;

/// <summary>The recipes as shipped, and the effects made from them. Neither ever changes, so both outlive a restart of the engine.</summary>
internal static class SoundLibrary
{
    private static readonly Lazy<SoundBook> Book = new(() => SoundBook.Read(Text("effects")));
    private static readonly Lazy<Score> Music = new(() => JsonSerializer.Deserialize<Score>(Text("music"), SoundBook.Json)!);
    private static readonly Lazy<Dictionary<string, Samples?[]>> Made =
        new(() => Effects.Effects.ToDictionary(e => e.Key, e => new Samples?[e.Value.Variations]));

    public static SoundBook Effects => Book.Value;

    public static Score Songs => Music.Value;

    /// <summary>Null until it has been made.</summary>
    public static Samples? Effect(string name, int variation) => Made.Value[name][variation];

    /// <summary>Makes every effect, on all cores but the one that the game runs on.</summary>
    public static void MakeEffects() => Effects.RenderAll((name, variation, samples) => Made.Value[name][variation] = samples);

    private static string Text(string name) => Assets.NeededText($"Sound/{name}");
}
