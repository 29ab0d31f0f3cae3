using System.Collections;
using Quendal.Characters;
using Quendal.Core;
using Quendal.Data;
using Quendal.Dungeon;

namespace Quendal.Abilities;

/// <summary>At the beginning of a run, a choice of power-ups for those whose perks earn one.</summary>
internal sealed class PlayerPowerUpRegion : Component, IGift
{
    /// <summary>Seconds in which the player sees where he is. Nobody strikes meanwhile, nor does the hero: no fight is to be interrupted.</summary>
    private const float LookRound = 0.8f;

    [Inject(DIConstants.Player)] internal BonusesModule? _bonuses;
    [Inject(DIConstants.Player)] internal PowerUpModule? _powerUps;

    public bool IsTaken { get; private set; }

    public void Empty() => IsTaken = true;

    protected override void WhenEntered(Collider collider)
    {
        if (IsTaken || collider.Object.Tag != Tags.Player)
            return;
        IsTaken = true;
        var cards = (int)MathF.Round(_bonuses?.GetBonusValue(BonusType.PowerUpOnStart) ?? 0);
        if (cards > 0 && _powerUps is not null)
            Run(Offer(_powerUps, cards));
    }

    private static IEnumerator Offer(PowerUpModule powerUps, int cards)
    {
        CreatureAbilitiesModule.LetLookRound(powerUps.Controller, LookRound);
        foreach (var module in powerUps.Controller.Modules)
            (module as WeaponCombatModule)?.Wait(LookRound);
        yield return After.Seconds(LookRound);
        powerUps.TriggerDrawNewPowerUp(cards);
    }
}
