using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>How a saved run remembers how cracked the hero is: among its boosters stands one that no sheet has, with the number as its level.</summary>
internal static class CrackedHealth
{
    private const int ID = -2;

    public static int Of(AdventureData run) => run.AdventureBoosters.Find(IsIt)?.BoosterLevel ?? 0;

    public static void Note(AdventureData run, int cracks)
    {
        run.AdventureBoosters.RemoveAll(IsIt);
        if (cracks > 0)
            run.AdventureBoosters.Add(new AdventureBoosterSaveData { BoosterID = ID, BoosterLevel = cracks });
    }

    private static bool IsIt(AdventureBoosterSaveData booster) => booster.BoosterID == ID;
}
