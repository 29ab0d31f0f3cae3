namespace Quendal.Characters;

public enum CreatureQuality { Common, Minion, Elite, Boss }
