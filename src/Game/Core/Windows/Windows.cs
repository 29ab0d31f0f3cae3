/*
 * Holds window identifiers as compile-time constants, each equal to its own name through nameof.
 * WindowManager takes such a string, looks the window up in the workflow's view locator, and
 * compares it with the ID of the windows on its stack. The dialog's identifier is kept apart, in
 * WindowManager itself.
 */
namespace Quendal.Core;

/// <summary>Identifiers of the windows that several scenes share.</summary>
internal static class Windows
{
    /// <summary>
    /// The value is the text "GameResult". Renaming a constant changes its text too, so the ID of
    /// the matching view has to change with it.
    /// </summary>
    public const string GameResult = nameof(GameResult);
    public const string GameDeath = nameof(GameDeath);
    public const string PowerUpSelection = nameof(PowerUpSelection);
    public const string Settings = nameof(Settings);
    public const string LevelUp = nameof(LevelUp);
    public const string DungeonRoulette = nameof(DungeonRoulette);
    public const string AttributeAltar = nameof(AttributeAltar);
    public const string HealingAltar = nameof(HealingAltar);
    public const string RelicAltar = nameof(RelicAltar);
    public const string WeaponUpgradeAltar = nameof(WeaponUpgradeAltar);
    public const string GainCurse = nameof(GainCurse);
    public const string CleanseCurse = nameof(CleanseCurse);
    public const string CleanseCorruption = nameof(CleanseCorruption);
    public const string OpenLockpicking = nameof(OpenLockpicking);
    public const string Lockpicking = nameof(Lockpicking);
    public const string Trainer = nameof(Trainer);
    /// <summary>
    /// Written with a small u, unlike PowerUpSelection; the manager's ID comparison is
    /// case-sensitive, so the spelling counts.
    /// </summary>
    public const string PowerupDetail = nameof(PowerupDetail);
    public const string CloudSave = nameof(CloudSave);
    public const string Credits = nameof(Credits);
    public const string Hint = nameof(Hint);
    public const string Help = nameof(Help);
    public const string PerkDetail = nameof(PerkDetail);
    public const string ConfirmPayment = nameof(ConfirmPayment);
    public const string GetMoreGems = nameof(GetMoreGems);
    public const string GetMoreCoins = nameof(GetMoreCoins);
    public const string GetMoreHeroCoupons = nameof(GetMoreHeroCoupons);
    public const string AdsStack = nameof(AdsStack);
}
