namespace Quendal.Content;

/// <summary>How something looks and sounds that breaks at the first blow. What is in it does not depend on that.</summary>
internal sealed record Breakable(Func<Figure> Look, SoundEffect Sound, Color Splinters)
{
    private static readonly Color Wood = "#a4672f";

    public static readonly Breakable
        Crate = new(() => PropModels.Crate, Sounds.CrateBreak, Wood),
        Barrel = new(() => PropModels.Barrel, Sounds.BarrelBreak, Wood);

    /// <summary>The two kinds of each land.</summary>
    public static readonly Breakable[]
        Plain = [Crate, Barrel],
        Forest = [new(() => PropModels.Basket, Sounds.CrateBreak, "#b98a4c"), new(() => PropModels.HollowStump, Sounds.BarrelBreak, "#c49c6c")],
        Mine = [new(() => PropModels.OreTub, Sounds.TubBreak, "#8a90a4"), new(() => PropModels.ToolSack, Sounds.CrateBreak, "#a4784c")],
        Deep = [new(() => PropModels.BoneUrn, Sounds.ClayBreak, "#a8b4c0"), new(() => PropModels.StoneEgg, Sounds.ClayBreak, "#9cd8d8")],
        Castle = [new(() => PropModels.MusicBox, Sounds.MusicBoxBreak, "#944c5c"), new(() => PropModels.Vase, Sounds.GlassBreak, "#d8e0f0")],
        Lamp = [new(() => PropModels.LightJar, Sounds.GlassBreak, "#ffe8a0"), new(() => PropModels.BrokenGlobe, Sounds.GlassBreak, "#8090d0")];
}
