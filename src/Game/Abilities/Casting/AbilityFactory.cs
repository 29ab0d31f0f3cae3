using Quendal.Data;

namespace Quendal.Abilities;

// unfinished
internal sealed class AbilityFactory
{
    /// <summary>None for missing data or a class that no ability has.</summary>
    public BaseAbility? Create(AbilityData? data, int level) => null;
}
