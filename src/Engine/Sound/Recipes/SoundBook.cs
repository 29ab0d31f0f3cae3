using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Quendal.Engine.Synthesis;

/// <summary>All effects as they stand in the file.</summary>
internal sealed record SoundBook(Dictionary<string, SoundRole> Roles, Dictionary<string, SoundRecipe> Effects)
{
    /// <summary>Recipes are written by hand: comments are welcome, an unknown field is an error.</summary>
    public static readonly JsonSerializerOptions Json = new()
    {
        PropertyNameCaseInsensitive = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new JsonStringEnumConverter() },
    };

    public static SoundBook Read(string text) => JsonSerializer.Deserialize<SoundBook>(text, Json)!;

    public SoundRole RoleOf(string effect) => Roles[Effects[effect].Role];

    public Samples Render(string effect, int variation) => Synth.Render(effect, Effects[effect], RoleOf(effect), variation);

    /// <summary>Renders every variation of every effect on all cores, the slow ones first.</summary>
    public void RenderAll(Action<string, int, Samples> done)
    {
        var jobs = Effects.SelectMany(e => Enumerable.Range(0, e.Value.Variations).Select(variation => (Name: e.Key, Variation: variation)))
            .OrderByDescending(job => Effects[job.Name].Size);
        Parallel.ForEach(Partitioner.Create(jobs, EnumerablePartitionerOptions.NoBuffering),
            job => done(job.Name, job.Variation, Render(job.Name, job.Variation)));
    }
}
