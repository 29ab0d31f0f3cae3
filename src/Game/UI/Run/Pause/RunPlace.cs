using Quendal.Data;

namespace Quendal.UI;

/// <summary>Where a run stands.</summary>
/// <param name="Dungeon">The key of its name.</param>
/// <param name="Difficulty">Null where there is no choice.</param>
/// <param name="Behind">How many rooms lie behind the hero; in a long night, how many waves have come.</param>
/// <param name="Last">How many lie before the last room, or how many waves there are.</param>
internal readonly record struct RunPlace(string Dungeon, GameDifficulty? Difficulty, int Behind, int Last, bool IsNight = false);
