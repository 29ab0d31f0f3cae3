namespace Quendal.Abilities;

/// <summary>Bonuses that a developer gives a character to try them out; see <see cref="BonusesModule.ApplyTestBonuses"/>.</summary>
internal sealed record TestBonusesStorage(params TestBonus[] Bonuses);

internal sealed record TestBonus(string ID, BonusType Bonus, float Value, bool AdventureOnly = false);
