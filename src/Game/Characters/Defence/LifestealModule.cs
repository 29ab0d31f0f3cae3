using Quendal.Abilities;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Characters;

/// <summary>Heals its character for kills, unless he has taken root. In a room with many creatures he is not to leave healthier than he came.</summary>
internal sealed class LifestealModule : BaseModule
{
    /// <summary>So many kills heal him in a room, by difficulty. A long night has a measure of its own.</summary>
    private static readonly int[] MostInRoom = [10, 5, 3];

    [Inject] internal MapEnemiesModule? _mapEnemiesModule;
    [Inject] internal AdventureService? _adventureService;

    private BonusesModule? _bonusesModule;
    private HealModule? _healModule;

    /// <summary>The kills in this room that have healed him.</summary>
    private int _kills;

    public override void Initialize()
    {
        base.Initialize();
        _bonusesModule = Controller.GetModule<BonusesModule>();
        _healModule = Controller.GetModule<HealModule>();
    }

    public override void RoundStarted()
    {
        base.RoundStarted();
        _kills = 0;
    }

    public void Lifesteal(IHitable target, IHitter? hitter, float injury)
    {
        if (target is not ILifestealable { LifeCanBeStealed: true } || _bonusesModule is null || _healModule is null)
            return;
        var each = Math.Max(_bonusesModule.GetBonusValue(BonusType.Lifesteal), 0);
        var byBlade = hitter is IMelee ? Math.Max(_bonusesModule.GetBonusValue(BonusType.LifestealOnMeleeKill), 0) : 0;
        var waves = _mapEnemiesModule?.WaveEnemySpawner;
        if (each + byBlade == 0
            || Controller.GetModule<RootsModule>() is { HasTakenRoot: true }
            || (waves?.Night is null && ++_kills > MostInRoom.On(_adventureService?.Data?.Difficulty)))
            return;
        foreach (var strength in (ReadOnlySpan<float>)[each, byBlade])
            if (strength > 0)
                _healModule.HealLevelBased(strength * (waves?.HealingByKills ?? 1));
    }
}
