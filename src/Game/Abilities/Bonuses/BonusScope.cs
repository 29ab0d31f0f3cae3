namespace Quendal.Abilities;

/// <summary>Which bonuses a query counts: the lasting ones, those of the run, or both.</summary>
[Flags]
public enum BonusScope { None = 0, Menu = 1, Adventure = 2, All = Menu | Adventure }
