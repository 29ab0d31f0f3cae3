namespace Quendal.Meta;

/// <summary>How a run has ended, for those who wait at home.</summary>
/// <param name="LitLamp">It was the first time that this dungeon was finished.</param>
/// <param name="FellToBoss">The hero fell in the boss's room.</param>
/// <param name="FoundTreasure">He brings something rarer than all that was in his bag.</param>
/// <param name="OpenedDifficulty">From now on he may go where it is harder.</param>
internal sealed record Homecoming(int DungeonID, bool IsWon, bool LitLamp, bool FellToBoss, bool FoundTreasure, bool OpenedDifficulty = false);
