namespace Quendal.Abilities;

/// <summary>A bonus type with its value, as authored lists hold it.</summary>
internal readonly record struct BonusData(BonusType Bonus, float Value);

/// <summary>A list of bonuses that creatures of a quality get on one difficulty.</summary>
internal sealed record BonusModStorage(params BonusData[] BonusMods);
