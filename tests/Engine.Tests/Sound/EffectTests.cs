/*
 * Renders the effects of SoundLibrary.Effects and checks loudness, clean edges, length and
 * independence from other renders. The last test feeds SoundBook.Read recipes with a wrong
 * property, note or wave, and expects an exception for each.
 */
using Quendal.Engine.Synthesis;

namespace Engine.Tests;

public class EffectTests
{
    [Fact]
    public void Every_effect_is_as_loud_as_its_role_asks_and_starts_and_ends_without_a_click()
    {
        var book = SoundLibrary.Effects;
        var faults = new List<string>();
        // The callback may run on several threads at once, hence the lock around the list.
        // Gathering the faults shows all of them in one failure.
        book.RenderAll((name, variation, sound) =>
        {
            foreach (var fault in SoundCheck.Faults(sound, book.Effects[name], book.RoleOf(name)))
                lock (faults)
                    faults.Add($"{name} {variation}: {fault}");
        });
        Assert.Empty(faults);
    }

    [Fact]
    public void Sounds_that_are_made_at_once_do_not_mix()
    {
        var book = SoundLibrary.Effects;
        var names = book.Effects.Keys.Where(name => book.Effects[name].Role == "combat").ToList();
        var alone = names.ConvertAll(name => book.Render(name, 0).ToArray());
        // AsOrdered keeps the results in the order of the names, so that index i means the same
        // effect in both lists.
        var together = names.AsParallel().AsOrdered().Select(name => book.Render(name, 0).ToArray()).ToList();
        for (var i = 0; i < names.Count; i++)
            Assert.True(alone[i].AsSpan().SequenceEqual(together[i]), names[i]);
    }

    [Fact]
    public void The_written_length_covers_what_is_heard()
    {
        foreach (var name in new[] { "click", "pay", "reward_rare", "coin", "charge_hold" })
        {
            var heard = SoundLibrary.Effects.Render(name, 0).Frames / (float)Synth.Rate;
            // A stated length of 1 second allows between 0.2 and 1.001 seconds of rendered sound.
            Assert.InRange(heard, 0.2f * new SoundEffect(name).Seconds, new SoundEffect(name).Seconds + 0.001f);
        }
    }

    [Theory]
    [InlineData("""{ "roles": {}, "effects": { "x": { "layers": [ { "wave": "sine", "pich": 3 } ] } } }""")]
    [InlineData("""{ "roles": {}, "effects": { "x": { "layers": [ { "wave": "sine", "pitch": "H4" } ] } } }""")]
    [InlineData("""{ "roles": {}, "effects": { "x": { "layers": [ { "wave": "sinus" } ] } } }""")]
    public void A_misspelt_recipe_is_refused(string text) => Assert.ThrowsAny<Exception>(() => SoundBook.Read(text));
}
