/*
 * Holds the sound names declared as static fields and the entries of the shipped JSON tables to
 * the same set, so that a name missing on either side fails; both lists are sorted ordinally to be
 * compared one by one.
 */
using System.Text.Json;
using Quendal.Content;

namespace Game.Tests;

public class SoundTableTests
{
    [Fact]
    public void Every_name_has_a_recipe_and_every_recipe_a_name()
    {
        Assert.Equal(Written("effects", "effects"), Named(typeof(Sounds)));
        Assert.Equal(Written("music", "songs"), Named(typeof(Songs)));
    }

    /// <summary>
    /// A clip named with " (fight)" shares the entry of the plain name, so the suffix is cut and
    /// Distinct folds the two into one.
    /// </summary>
    private static string[] Named(Type table) =>
        [.. table.GetFields().Select(f => f.GetValue(null)).OfType<SoundClip>()
            .Select(clip => clip.Name.Replace(" (fight)", "")).Distinct().Order(StringComparer.Ordinal)];

    private static string[] Written(string file, string part)
    {
        var text = File.ReadAllText(Path.Combine(Files.ShippedFolder, "Sound", file + ".json"));
        using var json = JsonDocument.Parse(text, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        return [.. json.RootElement.GetProperty(part).EnumerateObject().Select(e => e.Name).Order(StringComparer.Ordinal)];
    }
}
