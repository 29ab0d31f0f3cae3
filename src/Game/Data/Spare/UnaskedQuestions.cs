namespace Quendal.Data;

/// <summary>What the game's data could answer and nobody asks at present.</summary>
internal static class UnaskedQuestions
{
    public static CreaturePackData GetRandomPack(this CreaturePackCollectionData collection) =>
        collection.CreaturePacks[Dice.Rules.Int(0, collection.CreaturePacks.Count)];

    public static bool PowerupListContains(this DungeonDifficultyData difficulty, int powerupID, int level) =>
        difficulty.PowerupsList?.Exists(entry => entry.PowerupID == powerupID && entry.Level == level) == true;

    /// <summary>Whether the terms are not yet marked as accepted on this machine.</summary>
    public static bool CanShow(this TermsController terms) => Preferences.Int(terms._termsKey) == 0;
}
