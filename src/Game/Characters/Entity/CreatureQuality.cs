namespace Quendal.Characters;

/// <summary>A bearer is common but for its <see cref="CreatureRole"/>.</summary>
public enum CreatureQuality { Bearer = -1, Common, Minion, Elite, Boss }
