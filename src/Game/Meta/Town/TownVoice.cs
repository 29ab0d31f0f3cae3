namespace Quendal.Meta;

/// <summary>Who speaks before the gate. Heroes have their own numbers.</summary>
public enum TownVoice { Lamplighter = 1, Delver, Bellringer, OldLamplighter, Smith, Trader, Child, Cat, Miner, Baker }
