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

    /// <summary>For so many seconds a new level waits for the end of a fight.</summary>
    private const float Patience = 8;

    internal float _intervalBetweenLevelUps = 1;

    [Inject] internal WindowManager? _windowsManager;
    [Inject] internal MapEventsModule? _mapEventsModule;
    [Inject] internal MapEnemiesModule? _mapEnemiesModule;

    private PlayerLevelUpModule? _levelUpModule;
    private AttributesModule? _attributes;
    private ChargeAttackModule? _charge;
    private float _lastLevelUpTime;

    /// <summary>When the fight began to keep him from his new level; null while it does not.</summary>
    private float? _waitsSince;

    /// <summary>Nobody reads cards while a boss stands over him, and a charge that he holds would be lost.</summary>
    private bool IsBusy => _charge is { IsAiming: true } || (IsFighting && _mapEnemiesModule?.WaveEnemySpawner is { IsMastersWave: true });

    private bool IsFighting => _mapEnemiesModule?.WaveEnemySpawner is { Standing: > 0 };

    public override void Initialize()
    {
        base.Initialize();
        _levelUpModule = Controller.GetModule<PlayerLevelUpModule>();
        _attributes = Controller.GetModule<AttributesModule>();
        _charge = Controller.GetModule<ChargeAttackModule>();
        Listen(_levelUpModule, OnExperiencesChanged, (it, h) => it.OnXPChanged += h, (it, h) => it.OnXPChanged -= h);
        Listen(_levelUpModule, OnLevelUp, (it, h) => it.OnLevelUp += h, (it, h) => it.OnLevelUp -= h);
    }

    /// <summary>
    /// Waits while any window is open, on the way to the next room, for a dead hero to get up, for a charge to leave and for a boss to fall, and for a
    /// while until nobody is left to fight.
    /// </summary>
    public void CheckLevelUp()
    {
        if (_levelUpModule?.LevelSystem is not { LevelUpIsAvailable: true } || !IsFighting)
            _waitsSince = null;
        else if (Clock.Time < (_waitsSince ??= Clock.Time) + Patience)
            return;
        if (_levelUpModule?.LevelSystem is { LevelUpIsAvailable: true } && Clock.Time >= _lastLevelUpTime + _intervalBetweenLevelUps
            && _attributes is not { IsAlive: false } && _windowsManager is { FocusedWindow: null } && Clock.Scale > 0
            && _mapEventsModule is not { IsRoomFinished: true } && !IsBusy)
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
            _attributes?.Spare(Breath);
        });
        _windowsManager!.Open(Windows.AttributeAltar);
    }
}
