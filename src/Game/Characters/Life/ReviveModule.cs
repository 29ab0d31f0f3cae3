using System.Collections;
using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Knows which revives the run has used up, and carries out a revive.</summary>
internal sealed class ReviveModule : BaseModule
{
    private const string DAMAGE_PERCENT_AFTER_REVIVE_NAME = "DamagePercentAfterRevive";
    private const float SecondLifeDelay = 2;

    /// <summary>Whoever stands so near is thrown so far, in metres, in so many seconds.</summary>
    private const float Near = 5, ThrownDistance = 4.5f, ThrownTime = 0.3f;

    /// <summary>
    /// Seconds for which all others stand, and then aim anew; for which nobody falls to a single blow, since what getting up sets off ends no fight; and for
    /// which nobody else comes.
    /// </summary>
    private const float Dazed = 1.5f, Firm = 2, Alone = 3;

    [Inject] internal AdventureService? _adventureService;
    [Inject] internal MapDataModule? _mapDataModule;
    [Inject] internal MapEnemiesModule? _mapEnemiesModule;

    /// <summary>What every hero pays to get up once in a run; talents lower it.</summary>
    internal int _skullPrice;

    internal Timeline? _reviveEffect;
    internal float _reviveDelayAfterStartEffect;

    private readonly List<Character> _near = [];
    private BonusesModule? _bonusesModule;
    private BaseEnemyModule? _enemyModule;

    public enum ReviveType { AdOrGems, SecondLife, Skulls }

    public event Action? OnRevived;

    /// <summary>The death is final.</summary>
    public event Action? OnNotRevived;

    public bool RevivedByAdOrGems { get; set; }
    public bool RevivedBySkulls { get; set; }
    public bool RevivedBySecondLife { get; set; }

    public bool IsRevived => RevivedByAdOrGems || RevivedBySkulls || RevivedBySecondLife;

    public override void Initialize()
    {
        base.Initialize();
        _bonusesModule = Controller.GetModule<BonusesModule>();
        _enemyModule = Controller.GetModule<BaseEnemyModule>();
        if (_mapDataModule is not { CurrentDungeon.Survivor: true }) // nothing leaves skulls there
            _bonusesModule?.AddMod("SkullsToGetUp", BonusType.ExtraReviveForSkulls, _skullPrice);
    }

    public override void Play()
    {
        base.Play();
        ApplyDamageBonus();
    }

    /// <summary>Any number of times on Easy, else once.</summary>
    public bool CanReviveForAdOrGems() => !RevivedByAdOrGems || _adventureService?.Data is { Difficulty: (int)GameDifficulty.Easy };

    /// <summary>The guild has helped him for nothing. From Medium on a second life counts as that, too: one rescue a run is free.</summary>
    public bool IsFreeHelpSpent =>
        RevivedByAdOrGems || (RevivedBySecondLife && _adventureService?.Data is { Difficulty: >= (int)GameDifficulty.Medium });

    public bool CanReviveForSkulls() => !RevivedBySkulls;

    public void Revive(ReviveType type)
    {
        switch (type)
        {
            case ReviveType.AdOrGems:
                RevivedByAdOrGems = true;
                break;
            case ReviveType.Skulls:
                RevivedBySkulls = true;
                break;
            case ReviveType.SecondLife:
                RevivedBySecondLife = true;
                break;
        }

        Run(IE_Revive(type == ReviveType.SecondLife ? SecondLifeDelay : 0));
    }

    /// <summary>The player declined, or there is nothing left to offer.</summary>
    public void CancelRevive() => OnNotRevived?.Invoke();

    private IEnumerator IE_Revive(float delay)
    {
        yield return After.Seconds(delay);
        _reviveEffect?.Play();
        yield return After.Seconds(_reviveDelayAfterStartEffect);
        OnRevived?.Invoke();
        ThrowBack();
        _adventureService?.CheckRevive();
        SaveSystem.Save(); // or it could be had again after a crash
        ApplyDamageBonus();
    }

    /// <summary>He would rise in the midst of those who felled him, and could not leave.</summary>
    private void ThrowBack()
    {
        _mapEnemiesModule?.WaveEnemySpawner?.HoldFor(Alone);
        foreach (var one in World.All<EnemyCharacter>())
        {
            one.Controller.GetModule<DazeModule>()?.Falter(Dazed);
            one.Controller.GetModule<AttributesModule>()?.Spare(ThrownTime);
            one.Controller.GetModule<NewcomerModule>()?.Arrive(Firm);
        }

        _enemyModule?.FindEnemiesInArea(_near, Controller.Object.Position, Vector3.UnitZ, Near, 360);
        foreach (var one in _near)
        {
            one.Knockback(one.Object.Position - Controller.Object.Position, ThrownDistance, ThrownTime);
            one.Controller.GetModule<DazeModule>()?.Stand(Dazed);
        }
    }

    private void ApplyDamageBonus()
    {
        if (!IsRevived || _bonusesModule?.GetBonusValue(BonusType.DamagePercentAfterRevive) is not { } bonus || bonus == 0)
            return;
        _bonusesModule.AddMod(DAMAGE_PERCENT_AFTER_REVIVE_NAME, BonusType.DamagePercent, bonus);
    }
}
