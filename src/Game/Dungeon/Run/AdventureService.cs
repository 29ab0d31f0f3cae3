using Quendal.Abilities;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;

namespace Quendal.Dungeon;

/// <summary>
/// Owns the record of the run in progress. Checkpoints write it anew; in between it stays as it is, for who comes back begins the fight again. Only with a
/// boss, who keeps his wounds, the hero keeps his too, and never comes back better off than at his last checkpoint. A fall is noted everywhere.
/// </summary>
internal sealed class AdventureService
{
    /// <summary>The saved value for a full bar.</summary>
    private const float Full = -1;

    private readonly RandomizeService _randomizeService;
    private float _healthLimit = float.MaxValue, _armorLimit = float.MaxValue, _holyShieldLimit = float.MaxValue;

    public AdventureService(AdventureData? data, RandomizeService randomizeService)
    {
        _randomizeService = randomizeService;
        (Data, IsContinued) = (data, data is not null);
        if (data is not null)
            (_healthLimit, _armorLimit, _holyShieldLimit) = (LimitOf(data.Health), LimitOf(data.Armor), LimitOf(data.HolyShield));
    }

    public AdventureData? Data { get; set; }

    /// <summary>Whether the run was read from the save rather than begun in this session.</summary>
    public bool IsContinued { get; private set; }

    public bool ExistAdventure => Data is not null;

    private static DIContainer Scene => Workflow.Instance.DIContainer;

    /// <summary>An unfinished run is lost: ask the player first.</summary>
    public void CreateAdventure(DungeonData dungeon, int difficulty, List<AdventureBoosterSaveData>? boosters = null)
    {
        Data = new AdventureData { DungeonID = dungeon.ID, Difficulty = difficulty, Health = Full, Armor = Full, HolyShield = Full };
        Data.Seed = RunTurn.Take(Data.Seed, dungeon.ID);
        LeaderDeeds.BeginRun();
        GuaranteedRandom.BeginRun();
        IsContinued = false;
        if (boosters is not null)
            Data.AdventureBoosters = boosters;
        _healthLimit = _armorLimit = _holyShieldLimit = float.MaxValue;
        Commit();
    }

    /// <summary>Records the state of the run and saves. On the way to the next room, unlike between two waves, new seeds are drawn.</summary>
    public void ReachCheckpoint(bool roomCleared)
    {
        if (Data is not { } run)
            return;
        run.RoomID = Scene.Get<MapDataModule>()!.CurrentRoomID;
        run.WaveID = roomCleared ? 0 : Scene.Get<MapEnemiesModule>()!.WaveEnemySpawner?.WaveIndex ?? 0;
        NoteState(run);
        if (roomCleared)
            DrawSeeds(run);
        Commit();
    }

    /// <summary>Records the run within a room that is won. All seeds stay, so that what was not taken yet comes again as it was.</summary>
    /// <param name="wave">From <see cref="WonRoom"/>.</param>
    public void KeepWonRoom(int wave)
    {
        if (Data is not { } run)
            return;
        run.WaveID = wave;
        NoteState(run);
        SaveSystem.Save();
    }

    /// <summary>The next save stores it, together with what the hero has lost to him.</summary>
    public void NoteBoss(float healthLeft)
    {
        if (Data is not { } run)
            return;
        var isFirstWound = !HurtBoss.Is(run.WaveID);
        run.WaveID = HurtBoss.ToWave(healthLeft);
        if (!isFirstWound)
            return;
        if (Scene.Get<AttributesModule>(DIConstants.Player) is { } attributes)
            UpdateHealth(attributes.Hits.Value);
        if (Scene.Get<ArmorModule>(DIConstants.Player) is { } armor)
            UpdateArmor(armor.Hits.Value);
        if (Scene.Get<HolyShieldModule>(DIConstants.Player) is { } shield)
            UpdateHolyShield(shield.Hits.Value);
    }

    /// <summary>Records which revives are used up and the hero's current state; the next save stores them.</summary>
    public void CheckRevive()
    {
        if (Data is not { } run)
            return;
        var revive = Scene.Get<ReviveModule>(DIConstants.Player)!;
        (run.ReviveUsed, run.SecondLifeUsed, run.ExtraReviveForSkullsUsed) = (revive.RevivedByAdOrGems, revive.RevivedBySecondLife, revive.RevivedBySkulls);
        NoteDefences(run);
    }

    /// <summary>Updates the run's curse totals, so that the last room counts too, though no checkpoint follows it.</summary>
    public void NoteCurseFigures()
    {
        if (Data is not { } run || Scene.Get<CurseModule>() is not { } curses)
            return;
        run.MaxCountOfCurses = curses.MaxCountOfCurses;
        run.MaxValueOfCorruption = (int)curses.MaxValueOfCorruption;
        run.CountOfCleanseUsed = curses.CountOfCleanseUsed;
    }

    public void UpdateHealth(float value)
    {
        Data?.Health = value <= 0 ? value : Kept(value, _healthLimit);
    }

    public void UpdateArmor(float value)
    {
        Data?.Armor = Kept(value, _armorLimit);
    }

    public void UpdateHolyShield(float value)
    {
        Data?.HolyShield = Kept(value, _holyShieldLimit);
    }

    /// <summary>The run stays in the save file until the next save.</summary>
    public void ClearAdventure() => Data = null;

    /// <summary>The player gives the run up. Saved at once, or a kill would bring it back.</summary>
    public void GiveUp()
    {
        ClearAdventure();
        SaveSystem.Save();
    }

    /// <summary>The upper limit that a saved value sets; a full one sets none.</summary>
    private static float LimitOf(float saved) => saved == Full ? float.MaxValue : saved;

    private float Kept(float value, float limit) =>
        Data is { WaveID: var wave } && HurtBoss.Is(wave) ? Math.Min(value, limit) : limit == float.MaxValue ? Full : limit;

    private void NoteState(AdventureData run)
    {
        NoteDefences(run);
        NoteProgress(run);
        NoteCurses(run);
    }

    private static void NoteProgress(AdventureData run)
    {
        if (Scene.Get<PlayerLevelUpModule>() is { } levels)
            (run.Experiences, run.Level) = (levels.XP, levels.Level);
        if (Scene.Get<PowerUpModule>() is { } powerUps)
        {
            run.PowerUps = [.. powerUps.ActivePowerUps.Select(powerUp => powerUp.PowerUpID)];
            run.PowerUpsRerollUseCount = powerUps.RerollUseCount;
        }

        if (Scene.Get<DungeonInventory>() is { } inventory)
            run.Inventory = inventory.GetAll();
    }

    private void NoteCurses(AdventureData run)
    {
        NoteCurseFigures();
        if (Scene.Get<CurseModule>() is not { } curses)
            return;
        run.OpenedCurseSlots = curses.OpenedCurseSlots;
        run.Corruption = (int)curses.Corruption.Value;
        run.Curses = [.. curses.Curses.Select(curse => curse.ID)];
        run.CleanseRerollUseCount = curses.RerollUseCount;
    }

    private static void DrawSeeds(AdventureData run)
    {
        run.CurseGeneratorSeed = AdventureData.GenerateSeed();
        Scene.Get<CurseService>()?.Seed = run.CurseGeneratorSeed;
        run.AltarGeneratorSeed = AdventureData.GenerateSeed();
        Scene.Get<PowerUpModule>()?.Seed = run.AltarGeneratorSeed;
        run.RoomGeneratorSeed = AdventureData.GenerateRoomSeed(run.Seed, 0);
    }

    private void NoteDefences(AdventureData run)
    {
        if (Scene.Get<AttributesModule>(DIConstants.Player) is { } attributes)
        {
            run.Health = _healthLimit = attributes.Hits.Value;
            CrackedHealth.Note(run, attributes.Cracks);
        }

        if (Scene.Get<ArmorModule>(DIConstants.Player) is { } armor)
            run.Armor = _armorLimit = armor.Hits.Value;
        if (Scene.Get<HolyShieldModule>(DIConstants.Player) is { } shield)
            run.HolyShield = _holyShieldLimit = shield.Hits.Value;
    }

    private void Commit()
    {
        _randomizeService.CommitGuaranteedCounters();
        SaveSystem.Save();
    }
}
