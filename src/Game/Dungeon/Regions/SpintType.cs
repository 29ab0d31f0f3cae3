namespace Quendal.Dungeon;

/// <summary>The spin type: how a spin of the roulette was paid for.</summary>
public enum SpintType { Free, Ad, Paid }
