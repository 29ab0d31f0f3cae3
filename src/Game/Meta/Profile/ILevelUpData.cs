using Quendal.Data;

namespace Quendal.Meta;

/// <summary>A level of a level system.</summary>
internal interface ILevelUpData
{
    /// <summary>All experience needed since the first level.</summary>
    int RequiredExperiences { get; }

    ProductPackData? Rewards { get; }
}
