using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Content;

/// <summary>The creature packs that come to a piece one after another. A map chooses among the groups of a piece by their names.</summary>
/// <param name="UntilNext">Seconds after which a pack follows the one before it, also when that is not beaten.</param>
/// <param name="LedFrom">From this difficulty on an elite leads the last pack; null for never, but by chance.</param>
/// <param name="Shape">How those packs come to the fight.</param>
internal readonly record struct WaveGroup(
    string Name, int[] Packs, float UntilNext = Waves.UntilNext, GameDifficulty? LedFrom = null, FightShape Shape = FightShape.Rising);
