using Quendal.Core;

namespace Quendal.Abilities;

// unfinished
/// <summary>What a skilled hero gets off a dead creature besides its loot.</summary>
internal sealed class SkinableModule : BaseModule
{
    internal float _delay;

    public float BaseSkinningChance { get; set; }
    public float BaseSkinningExtraPackChance { get; set; }
    public int SkinningProductPackID { get; set; }
    public int SkinningExtraProductPackID { get; set; }
    public int Seed { get; set; }
}
