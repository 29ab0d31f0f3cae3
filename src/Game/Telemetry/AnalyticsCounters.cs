/*
 * Adds up game events in four Counts objects: installation, session, run and room. Subscribe ties
 * handlers to the events, and the counting ones go through Add, which raises the same field in all
 * four. AddAndSave then also stores the total as JSON in the preferences and copies the run's
 * counts into its record; session and room counts stay in memory. The constructor loads what was
 * stored, and entering a dungeon loads the run's counts again.
 */
using System.Globalization;
using System.Text.Json;
using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Telemetry;

/// <summary>
/// Running totals for the analytics, in four scopes at once. Those of the installation are kept in the preferences, those of the run in its record.
/// What changes many times a second is written only together with something rarer.
/// </summary>
internal sealed partial class AnalyticsCounters
{
    private const string TotalKey = "AnalyticsCounter_total", LastDayKey = "AnalyticsCounter_lastUsedDate";
    private const int SecondsBetweenSaves = 60;

    private readonly AdventureService _adventureService;

    public AnalyticsCounters(AdventureService adventureService)
    {
        _adventureService = adventureService;
        LoadTotal();
        LoadDungeon();
    }

    public Counts TotalCounts { get; } = new();

    /// <summary>
    /// Neither loaded nor reset here, so it covers the lifetime of this object.
    /// </summary>
    public Counts SessionCounts { get; } = new();

    /// <summary>
    /// A working copy of the counts in the run's record. Values are copied both ways, so the two
    /// remain separate objects and the record lags behind until the next save.
    /// </summary>
    public Counts DungeonCounts { get; } = new();

    /// <summary>
    /// Cleared when a room is prepared, not when it is finished, so the results of a finished room
    /// stay readable until the next one.
    /// </summary>
    public Counts RoomCounts { get; } = new();

    /// <summary>Once for each start of the program.</summary>
    public void CountStart()
    {
        var today = Clock.LocalNow.ToString("yyyyMMdd", CultureInfo.InvariantCulture);
        // Compares for inequality, so any other day counts as a new one, and a second start on the
        // same day adds only a session.
        if (Preferences.Text(LastDayKey) != today)
        {
            // Add is enough here, because the session counted below saves both.
            Add(1, static (counts, n) => counts.DaysPlayed += n);
            Preferences.Set(LastDayKey, today);
        }

        AddAndSave(1, static (counts, n) => counts.SessionsPlayed += n);
    }

    /// <summary>
    /// The record is overwritten too; otherwise the next LoadDungeon would bring the old figures
    /// back.
    /// </summary>
    public void ResetDungeon()
    {
        DungeonCounts.Reset();
        SaveDungeon();
    }

    /// <summary>
    /// Delegates run in the order they were added. Where AnalyticsEvents listens to the same game
    /// event, the order of the two Subscribe calls decides whether its figures already include that
    /// event.
    /// </summary>
    public void Subscribe(Subscriptions to, DIContainer services)
    {
        var products = services.Get<ProductService>()!;
        var account = services.Get<UserProfileService>()!.LevelSystem;
        var perks = services.Get<PlayerPerksService>()!;
        var heroes = services.Get<HeroService>()!;
        to.Add(IncrementMenuTime, h => AnalyticsCounterTimer.OnMenuTimerUpdate += h, h => AnalyticsCounterTimer.OnMenuTimerUpdate -= h);
        to.Add(IncrementPlayTime, h => AnalyticsCounterTimer.OnPlayTimerUpdate += h, h => AnalyticsCounterTimer.OnPlayTimerUpdate -= h);
        to.Add(RoomCounts.Reset, h => MapEventsModule.OnRoomPrepared += h, h => MapEventsModule.OnRoomPrepared -= h);
        to.Add(IncrementRoomsFinished, h => MapEventsModule.OnRoomFinished += h, h => MapEventsModule.OnRoomFinished -= h);
        // Replaces the run's counts with those in the record of the run being entered: zeros for a
        // fresh record, earlier figures for a continued one.
        to.Add((int _) => LoadDungeon(), h => PreprareDungeon.OnDungeonEntered += h, h => PreprareDungeon.OnDungeonEntered -= h);
        to.Add(IncrementDungeonsFinished, h => MapEventsModule.OnMapFinished += h, h => MapEventsModule.OnMapFinished -= h);
        to.Add((int _) => IncrementDungeonsUnlocked(), h => DungeonService.OnDungeonUnlocked += h, h => DungeonService.OnDungeonUnlocked -= h);
        to.Add(CountHeroHealth, h => HeroFactory.AnalyticsOnPlayerHPChanged += h, h => HeroFactory.AnalyticsOnPlayerHPChanged -= h);
        to.Add(CountDamage, h => CreatureFactory.OnEnemyHPChanged += h, h => CreatureFactory.OnEnemyHPChanged -= h);
        to.Add(CountDamage, h => CreatureFactory.OnEnemyArmorChanged += h, h => CreatureFactory.OnEnemyArmorChanged -= h);
        to.Add(IncrementLivesLost, h => GameDeathController.OnPlayerDeath += h, h => GameDeathController.OnPlayerDeath -= h);
        to.Add(CountSpending, h => products.OnProductCountChanged += h, h => products.OnProductCountChanged -= h);
        to.Add(CountFind, h => DungeonInventory.AnalyticsOnDungeonInventoryPut += h, h => DungeonInventory.AnalyticsOnDungeonInventoryPut -= h);
        to.Add(IncrementXPAccountEarned, h => account.OnExperiencesChanged += h, h => account.OnExperiencesChanged -= h);
        to.Add(IncrementXPDungeonEarned, h => PlayerLevelUpModule.AnalyticsOnPlayerXPGained += h, h => PlayerLevelUpModule.AnalyticsOnPlayerXPGained -= h);
        to.Add(CountPowerUp, h => PowerUpModule.AnalyticsOnPlayerPowerUpAdded += h, h => PowerUpModule.AnalyticsOnPlayerPowerUpAdded -= h);
        to.Add(CountPerk, h => perks.OnPerkBoughtUpgraded += h, h => perks.OnPerkBoughtUpgraded -= h);
        to.Add((Hero _) => IncrementHeroesBought(), h => heroes.OnHeroUnlocked += h, h => heroes.OnHeroUnlocked -= h);
        to.Add((Hero _) => IncrementHeroUpgradesBought(), h => heroes.OnHeroUpgraded += h, h => heroes.OnHeroUpgraded -= h);
    }

    private void IncrementRoomsFinished() => AddAndSave(1, static (counts, n) => counts.RoomsFinished += n);

    private void IncrementDungeonsFinished() => AddAndSave(1, static (counts, n) => counts.DungeonsFinished += n);

    private void IncrementDungeonsUnlocked() => AddAndSave(1, static (counts, n) => counts.DungeonsUnlocked += n);

    private void IncrementLivesLost() => AddAndSave(1, static (counts, n) => counts.LivesLost += n);

    private void IncrementHeroesBought() => AddAndSave(1, static (counts, n) => counts.HeroesBought += n);

    private void IncrementHeroUpgradesBought() => AddAndSave(1, static (counts, n) => counts.HeroUpgradesBought += n);

    private void IncrementXPAccountEarned(int gain) => AddAndSave(gain, static (counts, n) => counts.XPAccountEarned += n);

    /// <summary>
    /// Not saved at once; the gain reaches storage with the next count that saves.
    /// </summary>
    private void IncrementXPDungeonEarned(int gain) => Add(gain, static (counts, n) => counts.XPDungeonEarned += n);

    private void IncrementMenuTime(int seconds)
    {
        Add(seconds, static (counts, n) => counts.MenuTime += n);
        // Saves when the installation's total lands on a multiple of 60: a step of 1 from 119
        // gives 120 and saves, the next gives 121 and does not.
        if (TotalCounts.MenuTime % SecondsBetweenSaves == 0)
            Save();
    }

    private void IncrementPlayTime(int seconds)
    {
        Add(seconds, static (counts, n) => counts.PlayTime += n);
        if (TotalCounts.PlayTime % SecondsBetweenSaves == 0)
            Save();
    }

    private void CountPowerUp(IPowerUp powerUp) => AddAndSave(1, static (counts, n) => counts.PowerUpsAdded += n);

    /// <summary>
    /// Takes changes of both health and armor. A change of -12 counts as 12 damage; a rise of 5
    /// becomes -5, which Add ignores.
    /// </summary>
    private void CountDamage(int change) => Add(-change, static (counts, n) => counts.DamageGiven += n);

    /// <summary>
    /// Offers the change with both signs and lets Add drop the one that is not positive: -7 adds 7
    /// to HPLost only, 4 adds 4 to HPEarned only, and 0 adds nothing.
    /// </summary>
    private void CountHeroHealth(int change)
    {
        Add(change, static (counts, n) => counts.HPEarned += n);
        Add(-change, static (counts, n) => counts.HPLost += n);
    }

    private void CountSpending(ProductCountChangeArgs change)
    {
        // From 100 to 70 counts 30 as spent. A growing stock gives a negative amount and is
        // ignored, since earnings are counted by CountFind. Other products are not counted.
        if (change.ProductID == ProductID.Coins)
            AddAndSave(change.From - change.To, static (counts, n) => counts.CoinsSpent += n);
        else if (change.ProductID == ProductID.Gems)
            AddAndSave(change.From - change.To, static (counts, n) => counts.GemsSpent += n);
    }

    private void CountFind(int productID, int change)
    {
        if (productID == ProductID.Coins)
            Add(change, static (counts, n) => counts.CoinsEarned += n);
        else if (productID == ProductID.Gems)
            Add(change, static (counts, n) => counts.GemsEarned += n);
    }

    private void CountPerk(Perk perk)
    {
        // Level 0 is taken as the purchase itself, any other level as an upgrade.
        if (perk.CurrentLevel.Value == 0)
            AddAndSave(1, static (counts, n) => counts.PerksBought += n);
        else
            AddAndSave(1, static (counts, n) => counts.PerkUpgradesBought += n);
    }

    /// <summary>Counts only ever rise: an amount below 1 is ignored.</summary>
    private void Add(int amount, Action<Counts, int> add)
    {
        if (amount <= 0)
            return;
        add(TotalCounts, amount);
        add(SessionCounts, amount);
        add(DungeonCounts, amount);
        add(RoomCounts, amount);
    }

    private void AddAndSave(int amount, Action<Counts, int> add)
    {
        Add(amount, add);
        // Repeats Add's condition so that an ignored amount does not cause a write.
        if (amount > 0)
            Save();
    }

    private void Save()
    {
        Preferences.Set(TotalKey, Json.Write(TotalCounts));
        SaveDungeon();
    }

    /// <summary>
    /// Does nothing without a current run. Otherwise it changes the record in memory only.
    /// </summary>
    private void SaveDungeon() => _adventureService.Data?.AnalyticsCounts.CopyFrom(DungeonCounts);

    /// <summary>
    /// Without a current run the counts become zero.
    /// </summary>
    private void LoadDungeon() => DungeonCounts.CopyFrom(_adventureService.Data?.AnalyticsCounts ?? new Counts());

    private void LoadTotal()
    {
        try
        {
            // ReadOver fills the existing object, as TotalCounts has no setter. A missing or empty
            // text leaves it at zero.
            if (Preferences.Text(TotalKey) is { Length: > 0 } json)
                Json.ReadOver(json, TotalCounts);
        }
        catch (JsonException)
        {
            // Reading may have filled some fields before it failed, so all go back to zero rather
            // than mixing old and missing values.
            TotalCounts.Reset();
        }
    }
}
