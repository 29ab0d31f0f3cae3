namespace Quendal.Characters;

/// <summary>A bearer is common but for its <see cref="CreatureRole"/>.</summary>
public enum CreatureQuality { Common, Bearer, Minion, Elite, Boss }
