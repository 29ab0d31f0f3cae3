using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>Knows all curses and draws the next one. Each draw also fixes the seed of the one after it.</summary>
internal sealed class CurseService(Dictionary<int, CurseData> curses, DungeonService dungeonService)
{
    private readonly CurseFactory _curseFactory = new();

    public int Seed { get; set; } = DrawSeed();

    public CurseData GetCurseData(int id) => curses[id];

    public BaseCurse? GetCurse(int id) => _curseFactory.Create(GetCurseData(id));

    /// <summary>
    /// Draws a curse for the slot with that index; null when none is left for it. The ignored curse, which the player has just got rid of, is half as likely.
    /// </summary>
    public BaseCurse? GenerateNextCurse(int dungeonID, int slot, int difficulty, List<int>? activeCurses, int optionalyIgnoredCurse)
    {
        var row = dungeonService.GetDungeon(dungeonID)?.Difficulties?.ElementAtOrDefault(difficulty);
        List<CurseData> candidates = [.. curses.Values.Where(IsCandidate)];
        if (candidates.Count > 1 && Dice.Rules.Unit() < 0.5f && candidates.Find(curse => curse.ID == optionalyIgnoredCurse) is { } ignored)
            candidates.Remove(ignored);

        candidates.Shuffle(Seed);
        Seed = DrawSeed();
        return candidates is [var drawn, ..] ? _curseFactory.Create(drawn) : null;

        bool IsCandidate(CurseData curse) =>
            activeCurses?.Contains(curse.ID) != true && IsAvailable(curse) && curse.SlotMin <= slot && slot <= curse.SlotMax;

        bool IsAvailable(CurseData curse) => row?.CurseListContains(curse) == true
            ? row.IsAvailableCurse(curse)
            : (int)curse.DifficultyMin <= difficulty && difficulty <= (int)curse.DifficultyMax;
    }

    private static int DrawSeed() => Dice.Rules.Int(0, int.MaxValue);
}
