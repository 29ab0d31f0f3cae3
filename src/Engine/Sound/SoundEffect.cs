using Quendal.Engine.Synthesis;

namespace Quendal.Engine;

/// <summary>A sound from the effects' recipes. Those with several variations never play the same one twice running.</summary>
public sealed class SoundEffect(string name) : SoundClip(name)
{
    private SoundRecipe? _recipe;
    private float? _seconds;

    public override float Seconds => _seconds ??= (float)Recipe.Seconds;

    internal override bool Repeats => Recipe.Loop > 0;

    internal override int Variations => Recipe.Variations;

    internal override bool GivesWay => Recipe.Role is "step" or "pickup";

    internal override bool DucksMusic => Recipe.Role is "big" or "reward";

    private SoundRecipe Recipe => _recipe ??= SoundLibrary.Effects.Effects[Name];

    internal override Samples? Samples(int variation) => SoundLibrary.Effect(Name, variation);
}
