/*
 * Renders all variations of the chosen effects, prints one row of measurements per effect, and
 * writes a wave file for each variation and one picture of them together. Length, peak, loudness
 * and brightness in the row come from the first variation only, while faults are looked for in
 * each.
 */
namespace SoundLab;

internal static class Effects
{
    public static void Run(string folder, string[] names)
    {
        var book = SoundLibrary.Effects;
        Console.WriteLine($"{"",-18}{"role",-10}{"s",6}{"peak dB",9}{"LUFS",7}{"bright Hz",11}");
        // A name matches anywhere inside a key, so "shot" also picks "charged_shot"; without names
        // all effects are taken.
        foreach (var (name, recipe) in book.Effects.Where(e => names.Length == 0 || names.Any(e.Key.Contains)))
        {
            var sounds = Enumerable.Range(0, recipe.Variations).Select(i => book.Render(name, i)).ToArray();
            var first = sounds[0];
            var peak = SoundCheck.Decibels(SoundCheck.Peak(first.ToArray()));
            var loudness = SoundCheck.LoudnessOf(first, Synth.EffectWindow);
            Console.WriteLine(
                $"{name,-18}{recipe.Role,-10}{first.Frames / (double)Synth.Rate,6:f2}{peak,9:f1}{loudness,7:f1}{Spectrum.Brightness(first),11:f0}");
            for (var i = 0; i < sounds.Length; i++)
            {
                foreach (var fault in SoundCheck.Faults(sounds[i], recipe, book.RoleOf(name)))
                    Console.WriteLine($"    variation {i + 1}: {fault}");
                WaveFile.Write(Path.Combine(folder, sounds.Length > 1 ? $"{name}-{i + 1}.wav" : $"{name}.wav"), sounds[i]);
            }
            Picture.Save(Path.Combine(folder, name + ".png"), sounds);
        }
    }
}
