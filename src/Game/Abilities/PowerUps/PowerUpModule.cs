using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.Meta;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>
/// The power-ups of the run. They come from altars, trainers and offers, from the run that is
/// continued, and by themselves when a talent or perk switches one on.
/// </summary>
internal sealed class PowerUpModule : BaseModule
{
    private const int CardsOnLevelUp = 3;

    /// <summary>Real seconds in which the player sees what he has chosen.</summary>
    private const float TimeToSeeChoice = 0.5f;

    /// <summary>Seconds without blows after the choice.</summary>
    private const float Breath = 1;

    /// <summary>Stands before each card that the last run began with.</summary>
    private const string BeganWith = "Began with ";

    private const string HeadshotTalent = "TALENT_HEADSHOT_INCREMENT";

    [Inject] internal BonusesModule _bonusesModule = null!;
    [Inject] internal PowerUpFactory _powerUpFactory = null!;
    [Inject] internal WindowManager? _windowManager;
    [Inject] internal MapDataModule? _mapDataModule;
    [Inject] internal AdventureService? _adventureService;
    [Inject] internal HeroService? _heroService;

    private List<PowerUpID> _drawnPowerUps = [];
    private int _newLevelUpsCount;
    private bool _levelUp;

    static PowerUpModule() => Statics.OnReset(() => AnalyticsOnPlayerPowerUpAdded = null);

    public static event Action<IPowerUp>? AnalyticsOnPlayerPowerUpAdded;

    public event Action<PowerUpID>? OnPowerupAdded;

    /// <summary>The power-ups that a continued run starts with.</summary>
    public List<PowerUpID>? StartupPowerups { get; set; }

    /// <summary>Rerolls at altars in this run.</summary>
    public int RerollUseCount { get; set; }

    /// <summary>In the order in which they came.</summary>
    public List<IPowerUp> ActivePowerUps { get; } = [];

    public List<PowerUpID> ActiveIDs => ActivePowerUps.ConvertAll(powerUp => powerUp.PowerUpID);

    /// <summary>The seed of the next altar's offer.</summary>
    public int Seed { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        _bonusesModule.Follow(BonusType.PowerupsCountToHeadshot, _ => UpdateHeadshotTalent());
        foreach (var (bonus, id) in StartupPowerUps.ByBonus)
            _bonusesModule.Follow(bonus, change => Grant(id, change));
    }

    public override void InitializeDependencies()
    {
        base.InitializeDependencies();
        foreach (var powerUp in StartupPowerups ?? [])
            AddPowerUp(powerUp, ignoreAnalytics: false);
    }

    public override void Deinitialize()
    {
        base.Deinitialize();
        ActivePowerUps.ForEach(powerUp => powerUp.Deactivate());
        ActivePowerUps.Clear();
    }

    /// <summary>Replaces an earlier level of the same power-up.</summary>
    public void AddPowerUp(PowerUpID powerUpID, bool ignoreAnalytics)
    {
        RemovePowerUp(powerUpID);
        var powerUp = _powerUpFactory.CreatePowerUp(powerUpID, _bonusesModule);
        powerUp.Activate();
        ActivePowerUps.Add(powerUp);
        OnPowerupAdded?.Invoke(powerUpID);
        if (!ignoreAnalytics)
            AnalyticsOnPlayerPowerUpAdded?.Invoke(powerUp);

        UpdateHeadshotTalent();
    }

    /// <summary>How many levels he has of what gives him that bonus.</summary>
    public int CountLevels(BonusType bonus) =>
        ActivePowerUps.OfType<PowerUp>().Where(powerUp => powerUp.Mods.ContainsKey(bonus)).Sum(powerUp => powerUp.PowerUpID.Level + 1);

    /// <summary>Removes the power-up at whatever level it is.</summary>
    public void RemovePowerUp(PowerUpID powerUpID)
    {
        foreach (var powerUp in ActivePowerUps.FindAll(active => active.PowerUpID.ID == powerUpID.ID))
        {
            powerUp.Deactivate();
            ActivePowerUps.Remove(powerUp);
        }
    }

    /// <summary>
    /// Begins a run with so many cards, of which the player picks one. Each hero has his own in each run, and none that the last run began with, as long as
    /// there are others.
    /// </summary>
    public void TriggerDrawNewPowerUp(int selectionCount)
    {
        var (run, place, hero) = (_adventureService?.Data?.Seed ?? 0, _mapDataModule?.CurrentDungeon.ID ?? 0, _heroService?.SelectedHeroID ?? 0);
        using var _ = new SeededDice(run + 8191 * place + 131 * hero);
        var last = GuaranteedRandom.Counters.Keys.Where(static key => key.StartsWith(BeganWith, StringComparison.Ordinal)).ToList();
        _levelUp = false;
        Offer([.. Draw(selectionCount + last.Count).OrderBy(card => last.Contains(BeganWith + card.ID)).Take(selectionCount)]);
        last.ForEach(key => GuaranteedRandom.Counters.Remove(key));
        _drawnPowerUps.ForEach(static card => GuaranteedRandom.Counters[BeganWith + card.ID] = 1);
    }

    /// <summary>One offer for each level; they come one after the other.</summary>
    public void OnLevelUp(int level)
    {
        if (_newLevelUpsCount++ == 0)
            DrawNewPowerUp(CardsOnLevelUp, levelUp: true);
    }

    public void DrawNewPowerUp(int count, bool levelUp)
    {
        _levelUp = levelUp;
        Offer(Draw(count));
    }

    private List<PowerUpID> Draw(int count) => DIContainer.Get<PowerUpGenerator>()!.DrawRandom(
        _mapDataModule?.CurrentDungeon.ID ?? 0, _mapDataModule?.CurrentDifficulty ?? 0, count, PowerUpRarity.Common, ActiveIDs);

    private void Offer(List<PowerUpID> cards)
    {
        _drawnPowerUps = cards;
        if (RunScreens.Get<PowerUpSelectionController>() is { } selection)
        {
            selection.PowerUpSelectedCommand = PowerUpSelected;
            selection.SetData(_drawnPowerUps, 1, Localization.Get("ui/choose_powerup"));
        }

        _windowManager?.Open(Windows.PowerUpSelection);
    }

    private void PowerUpSelected(List<int> indexes)
    {
        Run(CloseSelection());
        foreach (var index in indexes)
            if (index >= 0 && index < _drawnPowerUps.Count)
                AddPowerUp(_drawnPowerUps[index], ignoreAnalytics: false);
        _drawnPowerUps = [];
    }

    private IEnumerator CloseSelection()
    {
        yield return After.RealSeconds(TimeToSeeChoice);
        _windowManager?.Close(Windows.PowerUpSelection);
        if (_levelUp && --_newLevelUpsCount > 0)
            DrawNewPowerUp(CardsOnLevelUp, levelUp: true);
        else
            CreatureAbilitiesModule.LetLookRound(Controller, Breath);
    }

    private void UpdateHeadshotTalent()
    {
        if (ActivePowerUps.Count > 0 && _bonusesModule.GetBonusValue(BonusType.PowerupsCountToHeadshot) is > 0 and var chance)
            _bonusesModule.AddMod(HeadshotTalent, BonusType.Headshot, chance * ActivePowerUps.Sum(active => active.PowerUpID.Level + 1));
    }

    private void Grant(int id, float change)
    {
        if (change != 0 && !ActivePowerUps.Exists(active => active.PowerUpID.ID == id))
            AddPowerUp(new PowerUpID(id, 0), ignoreAnalytics: false);
    }
}
