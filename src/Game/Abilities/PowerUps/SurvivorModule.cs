using Quendal.Characters;
using Quendal.Core;
using Quendal.Dungeon;
using Quendal.UI;

namespace Quendal.Abilities;

/// <summary>In survivor mode each new level opens the altar; taking a power-up there claims the level.</summary>
internal sealed class SurvivorModule : BaseModule
{
    /// <summary>Whoever reads cards in the middle of a fight has lost sight of it: for so many seconds afterwards nothing hurts him.</summary>
    private const float Breath = 1.2f;

    /// <summary>Seconds between the last blow of a fight and the altar: he sees it land, and the last experience flies to him.</summary>
    private const float AfterFight = 0.7f;

    internal float _intervalBetweenLevelUps = 1;

    [Inject] internal WindowManager? _windowsManager;
    [Inject] internal MapEventsModule? _mapEventsModule;
    [Inject] internal MapEnemiesModule? _mapEnemiesModule;

    private PlayerLevelUpModule? _levelUpModule;
    private AttributesModule? _attributes;
    private ChargeAttackModule? _charge;
    private BaseCombatModule? _blade, _bow;
    private float _lastLevelUpTime, _lastFight;

    /// <summary>A new level waits for the altar, which comes as soon as nobody is left to fight.</summary>
    public ObservableProperty<bool> Waits { get; } = new();

    /// <summary>After the last fight there is no use for a new level.</summary>
    private bool IsWaiting => _levelUpModule?.LevelSystem is { LevelUpIsAvailable: true } && _mapEnemiesModule?.WaveEnemySpawner is not { IsMastersWave: true };

    /// <summary>It waits for nothing else: whoever holds a charge or strikes wants something else first.</summary>
    public bool IsDue => IsWaiting && !IsFighting && !IsBusy;

    private bool IsBusy => _charge is { IsAiming: true } || _blade is { IsAttacking: true } || _bow is { IsAttacking: true };

    private bool IsFighting => _mapEnemiesModule?.WaveEnemySpawner is { IsQuiet: false };

    public override void Initialize()
    {
        base.Initialize();
        _levelUpModule = Controller.GetModule<PlayerLevelUpModule>();
        _attributes = Controller.GetModule<AttributesModule>();
        _charge = Controller.GetModule<ChargeAttackModule>();
        (_blade, _bow) = (Controller.GetModule<PlayerMeleeWeaponCombatModule>(), Controller.GetBow());
        Listen(_levelUpModule, OnExperiencesChanged, (it, h) => it.OnXPChanged += h, (it, h) => it.OnXPChanged -= h);
        Listen(_levelUpModule, OnLevelUp, (it, h) => it.OnLevelUp += h, (it, h) => it.OnLevelUp -= h);
    }

    /// <summary>Waits also while any window is open, on the way to the next room, and for a dead hero to get up.</summary>
    public void CheckLevelUp()
    {
        Waits.Value = IsWaiting;
        if (IsFighting)
            _lastFight = Clock.Time;
        if (IsDue && Clock.Time >= Math.Max(_lastLevelUpTime + _intervalBetweenLevelUps, _lastFight + AfterFight)
            && _attributes is not { IsAlive: false } && _windowsManager is { FocusedWindow: null } && Clock.Scale > 0
            && _mapEventsModule is not { IsRoomFinished: true })
            OpenAltar();
    }

    protected override void EachFrame() => CheckLevelUp();

    private void OnExperiencesChanged(int xp) => CheckLevelUp();

    private void OnLevelUp(int level)
    {
        _lastLevelUpTime = Clock.Time;
        this.DelayedAction(_intervalBetweenLevelUps + 0.05f, CheckLevelUp);
    }

    private void OpenAltar()
    {
        var scene = Workflow.Instance.DIContainer;
        if (scene.Get<PowerUpModule>() is not { } powerUps || RunScreens.Get<AltarController>(Windows.AttributeAltar) is not { } altar)
            return;
        altar.SetPowerups(scene.Get<AttributeAltarService>()!.DrawOthers(powerUps, altar.Powerups.Value), this);
        altar.SetBuyCallback(() =>
        {
            _levelUpModule!.LevelSystem!.LevelUp();
            CreatureAbilitiesModule.LetLookRound(Controller, Breath);
        });
        _windowsManager!.Open(Windows.AttributeAltar);
    }
}
